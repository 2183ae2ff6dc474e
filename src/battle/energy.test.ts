/*
 * Checks how a fighter's energy gauge fills, empties and stops at its limit. Each test builds a
 * duel whose tables hold just the rules it needs, lets something happen to the battle or the
 * gauge, and compares the energy with the starting 100 plus or minus what the rules pay.
 */
import { expect, it } from 'vitest';
import { EventConst } from '../data/EventConst';
import { ENERGY_ADD_TYPE as E } from './HeroEnergy';
import { duel, run } from './testKit';

/** A fighter whose gauge starts at 100 of 1000 and gains by the given rules. */
function gauge(rules: readonly (readonly [E, number])[], energy: Record<string, number> = {}) {
  // The rune table ties energy1 to SECOND and energy9 to INIT_ADD, so tests can add those rules by
  // affix name as well.
  const battle = duel({
    a: { row: { energyHero: 1 }, energy },
    tables: {
      heroSkillEnergies: [
        {
          heroId: 1,
          energyLevel: 1,
          initialEnergy: 100,
          energyLimit: 1000,
          energyRestoreType: rules.map(([type]) => type),
          energyRestoreNum1: rules.map(([, amount]) => amount),
        },
      ],
      glyphsEnergys: [
        { affixName: 'energy1', convert: E.SECOND },
        { affixName: 'energy9', convert: E.INIT_ADD },
      ],
    },
  });
  return { ...battle, mgr: battle.a.energyMgr! };
}
type Gauge = ReturnType<typeof gauge>;

/**
 * Makes a step that reports a death to the whole battle. Unless overridden, the dead is an enemy
 * in camp 2, no summoned unit, with no killer and nothing to subtract.
 */
const dies =
  (death: object) =>
  ({ battle }: Gauge) =>
    battle.send(EventConst.FIGHT_HERO_DIE, {
      heroId: 9,
      camp: 2,
      killById: 0,
      killBySkillId: 0,
      subEnergy: 0,
      isSummon: false,
      ...death,
    });

// Each row holds a name, the rules, what happens and the energy expected afterwards. In the first,
// 3.1 seconds hold three full ones, so 100 grows by three times 10 to 130.
it.each<[string, [E, number][], (fighters: Gauge) => void, number]>([
  ['SECOND', [[E.SECOND, 10]], ({ battle }) => run(battle, 3.1), 130],
  ['FRIEND_DIE', [[E.FRIEND_DIE, 10]], dies({ camp: 1 }), 110],
  ['FRIEND_DIE for an enemy', [[E.FRIEND_DIE, 10]], dies({}), 100],
  ['ENEMY_DIE', [[E.ENEMY_DIE, 10]], dies({ isSummon: true }), 110],
  ['ALL_DIE', [[E.ALL_DIE, 10]], dies({ camp: 1 }), 110],
  ['KILL_ENEMY', [[E.KILL_ENEMY, 10]], dies({ killById: 1 }), 110],
  ['KILL_ENEMY for a summoned unit', [[E.KILL_ENEMY, 10]], dies({ killById: 1, isSummon: true }), 100],
  ['KILL_BY_SKILL_1041', [[E.KILL_BY_SKILL_1041, 10]], dies({ killBySkillId: 1041 }), 110],
  ['KILL_BY_SKILL_3091', [[E.KILL_BY_SKILL_3091, 10]], dies({ killBySkillId: 1041 }), 100],
  ['KILL_BY_SKILL_1101', [[E.KILL_BY_SKILL_1101, 10]], dies({ killBySkillId: 1101 }), 110],
  ['DIE_ENEMY_SUB of the killed', [], dies({ killById: 1, subEnergy: 30 }), 70],
  [
    'INIT_ADD, every time',
    [
      [E.INIT_ADD, 10],
      [E.INIT_ADD, 20],
    ],
    () => {},
    130,
  ],
  ['TRIGGER_REMAIN', [[E.TRIGGER_REMAIN, 50]], ({ mgr }) => mgr.skillEnergyCost(100), 50],
  ['ATTACK_ADD', [[E.ATTACK_ADD, 10]], ({ mgr }) => mgr.updateAttackTimes(), 110],
  ['ATTACK_ADD_NORMAL', [[E.ATTACK_ADD_NORMAL, 10]], ({ mgr }) => mgr.updateNormalAttackTimes(), 110],
  ['HITED_ADD', [[E.HITED_ADD, 10]], ({ mgr }) => mgr.updateRepelTimes(), 110],
  // Five steps pay three at once, the other two come with the next loss.
  ['LIFE_LOSS_PER', [[E.LIFE_LOSS_PER, 10]], ({ mgr }) => mgr.updateBloodLossPer(0.1), 130],
  [
    'a second rule of a kind',
    [
      [E.ATTACK_ADD, 10],
      [E.ATTACK_ADD, 5],
    ],
    ({ mgr }) => mgr.updateAttackTimes(),
    115,
  ],
])('fills by %s', (_name, rules, happen, expected) => {
  const fighters = gauge(rules);
  happen(fighters);
  expect(fighters.a.energy).toBe(expected);
});

it('takes rules from runes and effects without losing what it holds', () => {
  const { a, battle, mgr } = gauge([], { energy9: 50, energy1: 10 });
  // The 50 of energy9 are added to the initial 100 at the start.
  expect(a.energy).toBe(150);
  mgr.energyNumChange(300);
  mgr.addEnergyCondition('energy1', 10);
  mgr.addEnergyCondition('energy9', 600);
  // 150, 300 and 600 would make 1050, but the gauge stops at 1000.
  expect(a.energy).toBe(1000);
  // Leaves 100, so that later gains are not hidden by the limit: the next 1.1 seconds bring 40
  // and, after the change by -0.5, one more second brings 10.
  mgr.energySub(900);
  mgr.dealSpecialEnergyPer(E.SECOND, 5);
  run(battle, 1.1);
  expect(a.energy).toBe(140);
  mgr.dealSpecialEnergyPer(E.SECOND, -0.5);
  run(battle, 1);
  expect(a.energy).toBe(150);
});

it('gains nothing in the third silence but keeps count', () => {
  const { a, battle, mgr } = gauge([
    [E.SECOND, 10],
    [E.LIFE_LOSS_PER, 100],
  ]);
  a.silent3 = 1;
  run(battle, 3);
  mgr.updateBloodLossPer(0.03);
  mgr.energySub(50);
  // Neither three seconds nor the lost life paid anything, while the subtraction still works in
  // silence: 100 less 50.
  expect(a.energy).toBe(50);
  a.silent3 = 0;
  run(battle, 0.05);
  mgr.updateBloodLossPer(0.005);
  // The 10 come from SECOND. The loss rule would have paid 100, so life lost during the silence is
  // not paid for afterwards.
  expect(a.energy).toBe(60);
});
