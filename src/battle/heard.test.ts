import { expect, it } from 'vitest';
import { silentScreen } from './BattleScreen';
import { duel, run } from './testKit';

const shooter = { attackRange: 600, row: { attackRange: 600 } };

it.each([{}, shooter])(
  'is heard on its way and when it lands, also from a shooter that fights hand to hand',
  (kind) => {
    const heard: string[] = [];
    const note = (what: string) => (fighter: object) =>
      fighter === a && heard.push(`${what} ${battle.time.toFixed(1)}`);
    const { battle, a, b } = duel({
      fight: true,
      screen: { ...silentScreen, swing: note('swing'), strike: note('strike') },
      constants: { remoteAttack: 300 },
      a: { x: -40, ...kind },
      b: { x: 40, life: 9000 },
    });
    // Who is struck himself may not come to it.
    b.silent2 = 1;
    run(battle, 2);
    expect(heard.slice(0, 2)).toEqual(['swing 1.3', 'strike 1.6']);
  },
);
