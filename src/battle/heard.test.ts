import { expect, it } from 'vitest';
import type { BaseHero } from './BaseHero';
import { silentScreen } from './BattleScreen';
import { duel, run } from './testKit';

it('is heard on its way and when it lands, also from a shooter that fights hand to hand', () => {
  const heard: [what: string, who: number, at: number][] = [];
  const note = (what: string) => (fighter: BaseHero) => heard.push([what, fighter.heroId, battle.time]);
  const { battle } = duel({
    fight: true,
    screen: { ...silentScreen, swing: note('swing'), strike: note('strike') },
    constants: { remoteAttack: 300 },
    a: { x: -40, row: { attackRange: 600 } },
    b: { x: 40, life: 9000 },
  });
  run(battle, 6);
  for (const who of [1, 2]) {
    const [swing, strike] = ['swing', 'strike'].map((what) => heard.find((one) => one[0] === what && one[1] === who));
    expect(swing![2]).toBeLessThan(strike![2]);
  }
});
