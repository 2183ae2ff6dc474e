import { expect, it } from 'vitest';
import { Node } from '../../engine';
import { duel, give, run } from '../testKit';
import { BuffView } from './BuffView';

it.each([
  ['when its time is up', 0, 2.1],
  ['when it is broken', 500, 0.5],
])('a shield bursts for all to see %s', (_name, damage, after) => {
  const shield = {
    buffId: 7,
    buffLevel: 1,
    onceLayer: 1,
    buffRes: 'shield',
    explodeAnimation: 'boom',
    contactShield: 1,
  };
  const { battle, a } = duel({
    tables: {
      heroBuffs: [{ ...shield, duration: 2, animationTime: 2, addAttributes: ['shield3'], addAttributesNum: [0.2] }],
    },
  });
  give(a, a, { buff: 7 });
  const inFront = new Node('InFront');
  const view = new BuffView(a, new Node('Behind'), inFront);
  const play = (seconds: number) => {
    for (let left = seconds; left > 0; left -= 1 / 60) {
      run(battle, 1 / 60);
      view.update(1 / 60);
    }
    return inFront.children.filter(({ isValid }) => isValid).length;
  };
  expect(play(0.4)).toBe(1);
  a.bloodBar.takeDamage(damage);
  expect(play(after - 0.4)).toBe(1);
  expect(a.bloodBar.getShield()).toBe(0);
  expect(play(0.6)).toBe(0);
});
