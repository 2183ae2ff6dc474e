/*
 * Steps a duel and a BuffView together, a sixtieth of a second at a time, and counts the nodes to
 * be seen at chosen moments. The duel goes first, so that the view draws what that step left.
 */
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
  // Without damage the shield lasts its two seconds; 500 break it at 0.4.
  a.bloodBar.takeDamage(damage);
  // Both cases look about 0.1 seconds after the shield's end, while its burst still plays.
  expect(play(after - 0.4)).toBe(1);
  expect(a.bloodBar.getShield()).toBe(0);
  expect(play(0.6)).toBe(0);
});

it('what only changes figures flashes up, and a sign stands for it until its end', () => {
  const might = {
    onceLayer: 3,
    layerNum: 3,
    buffRes: 'might',
    duration: 3,
    animationTime: 3,
    addAttributes: ['dodge'],
  };
  const { battle, a } = duel({
    tables: { heroBuffs: [{ ...might, buffId: 7, buffLevel: 1, addAttributesNum: [0.1] }] },
  });
  give(a, a, { buff: 7 });
  const behind = new Node('Behind');
  const view = new BuffView(a, behind, new Node('InFront'));
  const play = (seconds: number) => {
    for (let left = seconds; left > 0; left -= 1 / 60) {
      run(battle, 1 / 60);
      view.update(1 / 60);
    }
    // A picture whose flash is over stays in its layer, merely inactive, until its effect ends, so
    // validity alone would still count it.
    const seen = (nodes: readonly Node[]) => nodes.filter(({ isValid, active }) => isValid && active).length;
    return { flashes: seen(behind.children), signs: seen(view.signs.children) };
  };
  expect(play(0.4)).toEqual({ flashes: 1, signs: 1 });
  // The flash takes 0.7 + 0.25 = 0.95 seconds, and 1.2 have passed.
  expect(play(0.8)).toEqual({ flashes: 0, signs: 1 });
  // More of the same is no news.
  give(a, a, { buff: 7 });
  expect(play(0.2)).toEqual({ flashes: 0, signs: 1 });
  // The second dose came at 1.2 and lasts three seconds, so by 4.6 both are over.
  expect(play(3.2)).toEqual({ flashes: 0, signs: 0 });
});
