import { Application, type Container, Sprite as PixiSprite, Texture, type ViewContainer } from 'pixi.js';
import { Node, Sprite, stage } from '../src/engine';

const COUNT = 2000;
const FRAMES = 120;

interface Mover {
  x: number;
  y: number;
  angle: number;
}

function move(movers: Mover[], frame: number): void {
  for (let i = 0; i < movers.length; i++) {
    const mover = movers[i]!;
    mover.x = 375 + 300 * Math.sin(i + frame / 20);
    mover.y = 600 + 300 * Math.cos(i * 1.3 + frame / 30);
    mover.angle = i + frame * 3;
  }
}

async function newRenderer(): Promise<Application> {
  const app = new Application();
  await app.init({ width: 375, height: 667, preference: 'webgl', autoStart: false, sharedTicker: false });
  return app;
}

/** Script milliseconds a frame, the middle one of many: a hiccup of the machine does not count. */
function measure(frame: (i: number) => void): number {
  for (let i = 0; i < 30; i++) frame(i);
  const times: number[] = [];
  for (let i = 0; i < FRAMES; i++) {
    const began = performance.now();
    frame(i);
    times.push(performance.now() - began);
  }
  return times.sort((a, b) => a - b)[FRAMES / 2]!;
}

/** Draws a frame of so many moving, turning pictures in plain PixiJS. */
async function plainScene(count: number): Promise<(i: number) => void> {
  const plain = await newRenderer();
  const sprites = Array.from({ length: count }, () => {
    const sprite = new PixiSprite(Texture.WHITE);
    sprite.anchor.set(0.5);
    sprite.setSize(20);
    plain.stage.addChild(sprite);
    return sprite;
  });
  return (i) => {
    move(sprites, i);
    plain.render();
  };
}

/** Pictures, texts and figures that a tree shows. */
export function countShown(view: Container): number {
  if (!view.visible || view.scale.x === 0) return 0;
  const own = (view as unknown as Partial<ViewContainer>).renderPipeId ? 1 : 0;
  return view.children.reduce((sum, child) => sum + countShown(child), own);
}

/** How many times as long a frame takes as one of so many plain pictures. */
export async function vsPlain(frameMs: number, count: number): Promise<number> {
  return frameMs / measure(await plainScene(count));
}

/** The same moving, turning pictures in our layer and in plain PixiJS; both in turn, so that both meet the same machine. */
export async function spritesVsPixi(): Promise<number> {
  const drawPlain = await plainScene(COUNT);
  const ours = await newRenderer();
  ours.stage.addChild(stage.root.view);
  const nodes = Array.from({ length: COUNT }, () => {
    const node = new Node();
    node.setSize(20, 20);
    stage.root.addChild(node);
    node.addComponent(Sprite).texture = Texture.WHITE;
    return node;
  });
  const ratios: number[] = [];
  for (let round = 0; round < 5; round++) {
    const base = measure(drawPlain);
    const layer = measure((i) => {
      move(nodes, i);
      stage.step(1 / 60);
      ours.render();
    });
    ratios.push(layer / base);
  }
  for (const node of nodes) node.destroy();
  stage.step(0);
  return ratios.sort((a, b) => a - b)[2]!;
}
