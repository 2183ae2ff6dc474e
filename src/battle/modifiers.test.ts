/*
 * Checks what changes a fighter's stats from outside: scene bonuses, a boss's rage and the share
 * that a called unit takes from its summoner. The table calls addSpecialBuffToHero directly, while
 * the other cases build a battle with duel or field and advance it with run. Runs within a case
 * continue the same battle, so each expectation depends on the seconds before it.
 */
import { expect, it } from 'vitest';
import { BATTLE_TYPE } from '../data/Const';
import { SKILL_EFFECT_TYPE, SKILL_TRIGGER_CON1 } from './enums';
import { addSpecialBuffToHero } from './modifiers';
import { duel, field, run } from './testKit';

// The rows sit at the limits: 1 / (1 - 0.2) gives 1.25, while 1 - 1.5 is raised to 0.05 and gives
// 20. The name constructor must find nothing, which holds because the lookup goes through a Map
// and not a plain object.
it.each<[string, number, string, number, number]>([
  ['damagePre', 0.2, 'OphysicsDamage', 100, 120],
  ['damagePre', 0.2, 'OmagicDamage', 0, 0],
  ['attackSpeedPre', 0.2, 'OattackSpeed', 1, 1.25],
  ['attackSpeedPre', 1.5, 'OattackSpeed', 1, 20],
  ['movingSpeedPre', -2, 'OmovingSpeed', 100, 0],
  ['dodge', 0.2, 'Ododge', 0.1, 0.25],
  ['resistDamage', -0.4, 'OresistDamage', 0.6, 0.5],
  ['damageReduce', -3, 'OdamageReduce', 0, -1],
  ['finalLifeRecovery', 0.3, 'OfinalLifeRecovery', 1, 0.7],
  ['lifeRecovery', -0.1, 'OlifeRecovery', 0, -0.1],
  ['constructor', 1, 'Olife', 1000, 1000],
])('a scene’s %s of %d', (name, value, stat, before, after) => {
  const { a } = duel();
  (a as any)[stat] = before;
  addSpecialBuffToHero(a, name, value);
  expect((a as any)[stat]).toBeCloseTo(after);
});

it('lets a scene change both sides as they run in', () => {
  // Entries of one type are summed before they are applied, so two of 0.1 arrive as 0.2.
  const sceneBuffs = ['critical', 'critical'].map((type) => ({ type, val: 0.1 }));
  const { battle, a, b } = duel({ battleType: BATTLE_TYPE.SANCTUM, sceneBuffs, fight: true });
  run(battle, 0.9);
  expect(a.critical).toBe(0);
  run(battle, 0.2);
  expect([a.critical, b.critical]).toEqual([0.2, 0.2]);
});

it('lets a boss rage step by step', () => {
  const linkageChallengeRages = [
    {
      heroId: 2,
      addAttributeCondition1: 2,
      addAttributeCondition2: [3, 1],
      addAttributeType1: ['critical'],
      addAttributeNum1: [0.1],
    },
  ];
  const { battle, a, b } = duel({ battleType: BATTLE_TYPE.LK_BOSS, tables: { linkageChallengeRages } });
  // While the player still chooses his heroes it keeps its temper.
  b.isFightStart = false;
  // Waiting must not count towards the rage, or steps would come right after the start.
  run(battle, 60);
  b.isFightStart = true;
  run(battle, 5.1);
  // In 5.1 seconds the first kind comes at 2 and 4. The second waits 3, then 1, and repeats its
  // last wait: 3, 4 and 5.
  expect([b.lkBossS1TriggerTime, b.lkBossS2TriggerTime, a.lkBossS1TriggerTime]).toEqual([2, 3, 0]);
  expect(b.critical).toBeCloseTo(0.2);
  // About 1.1 seconds were left over, so 4.1 would cover two waits, yet one frame grants one step.
  run(battle, 3, { frame: 3 });
  expect(b.lkBossS1TriggerTime).toBe(3);
});

it('calls units one after the other, with a share of their summoner', () => {
  const heroSummoners = [
    {
      callId: 1,
      callLevel: 1,
      callType: [301, 302],
      callNum: [2, 1],
      callTimeInterval: 0.5,
      callSustainTime: 2,
      callInheritType: ['life', 'life', 'nonsense'],
      callInheritNum: [0.25, 0.25, 9],
      callAdditionType: ['life'],
      callAdditionNum: [7],
      callPosition: 100,
      callPosition1: 3,
    },
  ];
  const heroSkills = [
    {
      talentType: 1,
      skillNum: 1,
      triggerCondition: 1,
      triggerCondition1: SKILL_TRIGGER_CON1.IMMEDIATELY,
      effectType: [SKILL_EFFECT_TYPE.SUMMON],
      callId: [1],
      callId1: [1],
    },
  ];
  const hero = [301, 302].map((uuid) => ({ uuid, life: 100, typeDistinguish: 3 }));
  const { battle } = field([{}, { pos: 3, row: { talentType: [1], talentStorageNum: [1] } }], {
    tables: { hero, heroSkills, heroSummoners },
  });
  const units = () => battle.allPList.slice(2);
  run(battle, 0.1);
  // Of the 607, 100 is the unit's own and 7 the addition, which leaves 500 for the two inherited
  // quarters; the unknown type adds nothing.
  expect(units()).toMatchObject([
    { heroId: 301, x: 275, y: -40, life: 607, lifeCur: 607, fatherId: 3000002, isShown: false },
  ]);
  run(battle, 1);
  expect(units().map(({ heroId }) => heroId)).toEqual([301, 301, 302]);
  // Called units do not count among the living, by which playBattle decides the winner.
  expect(battle.living(2)).toHaveLength(1);
  run(battle, 2.6);
  // Units whose time is up stay in allPList and are only marked.
  expect(units().map(({ realDie }) => realDie)).toEqual([true, true, true]);
});
