/**
 * Shows figures side by side, for looking at them: `heroes.html?show=spine/hero/10&play=run&scale=0.37&columns=6`.
 * `show` is the beginning of their paths, `play` an animation (the next one with each tap), `skin` a skin.
 */
import { assets, Label, Node, Skeleton, stage } from '../src/engine';
import { mountStage, useWebAssets } from '../src/engine/browser';

const asked = new URLSearchParams(location.search);
const show = asked.get('show') ?? 'spine/hero/';
const scale = Number(asked.get('scale') ?? 0.37);
const columns = Number(asked.get('columns') ?? 6);

/**
 * The stage comes first because the assets need its renderer, and `assets.index` is read only
 * after both are awaited.
 */
const { renderer } = await mountStage(document.getElementById('stage')!);
await useWebAssets(renderer, '/art/');
/**
 * Several beginnings may be given, parted by commas; a figure is taken if its path starts with one
 * of them.
 */
const paths = Object.keys(assets.index.spine).filter((path) => show.split(',').some((one) => path.startsWith(one)));
const width = stage.width / columns;
const height = Number(asked.get('height') ?? 200);
const figures = paths.map((path, i) => {
  const node = stage.root.addChild(new Node(path));
  // With 6 columns and a height of 200, figure 7 stands in column 1 of row 1: x is 1.5 widths, y
  // is the stage's height less 376.
  node.setPosition(width * ((i % columns) + 0.5), stage.height - height * (Math.floor(i / columns) + 1) + 24);
  node.scale = scale;
  const figure = node.addComponent(Skeleton);
  figure.path = path;
  if (asked.has('skin')) figure.setSkin(asked.get('skin'));
  const label = stage.root.addChild(new Node()).addComponent(Label);
  label.node.setPosition(node.x, node.y - 12);
  label.fontSize = 13;
  label.text = path.replace('spine/', '');
  return figure;
});

let current = asked.get('play') ?? 'idle';
const play = () => {
  for (const figure of figures) {
    const turn = () => figure.play(figure.animations.includes(current) ? current : (figure.animations[0] ?? ''), true);
    // Data may come later than this call, so `onData` starts the figure then; `turn` reads
    // `current` only when it runs.
    if (figure.player) turn();
    figure.onData = turn;
  }
};
play();
document.body.addEventListener('pointerup', () => {
  const names = figures[0]?.animations ?? [];
  // An unknown name has index -1 and leads to the first animation; without any names `current`
  // stays.
  current = names[(names.indexOf(current) + 1) % names.length] ?? current;
  document.title = current;
  play();
});
Object.assign(window, { figures, stage });
