import { expect, it } from 'vitest';
import { Node } from '../../engine';
import { Limelight } from './Limelight';

const lens = { left: -300, right: 300, bottom: 0, top: 500, zoom: 1 };

function scene() {
  const [stage, figures, words] = [new Node('Stage'), new Node('Figures'), new Node('Words')];
  const light = new Limelight(stage, figures, words);
  const caster = (zIndex: number) => {
    const stand = figures.addChild(new Node('Stand'));
    stand.zIndex = zIndex;
    return { stand, fighter: { camp: 1 }, x: 40, y: 10, headHeight: 150 } as any;
  };
  return { light, stage, figures, caster };
}

it.each([
  ['by itself', (light: Limelight) => light.step(1, lens)],
  ['when the battle is cleared away', (light: Limelight) => light.clear()],
  ['when the player acts himself', (light: Limelight) => light.darken()],
])('who casts a great skill steps out of the figures and back to his own place: %s', (_name, end) => {
  const { light, stage, figures, caster } = scene();
  const hero = caster(-52);
  expect(light.show(hero, 'Gate Crash')).toBe(true);
  light.step(0.2, lens);
  expect([hero.stand.parent, hero.stand.scale > 1]).toEqual([stage, true]);
  end(light);
  expect([hero.stand.parent, hero.stand.zIndex, hero.stand.scale, hero.stand.x]).toEqual([figures, -52, 1, 0]);
});

it('leaves the next one to a caption while the last moment is fresh', () => {
  const { light, caster } = scene();
  light.show(caster(1), 'One');
  light.step(1.5, lens);
  expect(light.show(caster(2), 'Two')).toBe(false);
  light.step(1, lens);
  expect(light.show(caster(3), 'Three')).toBe(true);
});
