/*
 * Checks that the screen hears of a swing first and of its hit more than 0.2 later, for a plain
 * fighter and for one with a long reach.
 */
import { expect, it } from 'vitest';
import { silentScreen } from './BattleScreen';
import { duel, run } from './testKit';

const shooter = { attackRange: 600, row: { attackRange: 600 } };

it.each([{}, shooter])(
  'is heard on its way and when it lands, also from a shooter that fights hand to hand',
  (kind) => {
    const heard: { what: string; at: number }[] = [];
    // Notes only what a does. It reads a and battle when called, which must be after duel has
    // returned.
    const note = (what: string) => (fighter: object) => fighter === a && heard.push({ what, at: battle.time });
    const { battle, a, b } = duel({
      fight: true,
      screen: { ...silentScreen, swing: note('swing'), strike: note('strike') },
      constants: { remoteAttack: 300 },
      a: { x: -40, ...kind },
      b: { x: 40, life: 9000 },
    });
    // Who is struck himself may not come to it.
    b.silent2 = 1;
    run(battle, 4);
    const [swing, landing] = heard.slice(heard.findIndex(({ what }) => what === 'swing'));
    expect(landing!.what).toBe('strike');
    expect(landing!.at - swing!.at).toBeGreaterThan(0.2);
  },
);
