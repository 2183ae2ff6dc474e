/*
 * Drives one sanctum skill through several triggers in a staged duel and counts how often its buff
 * reaches hero a, then looks at the strip of icons. The table row gives trigger, period and limit;
 * run carries the battle on, and deaths are emitted by hand.
 */
import { expect, it } from 'vitest';
import { duel, run } from '../../../battle/testKit';
import { BATTLE_TYPE } from '../../../data/Const';
import { stripOf } from './SanctumEntranceAni';
import { SANCTUM_SKILL_TARGET, SANCTUM_SKILL_TRIGGER, SanctumSkillManager } from './SanctumSkillManager';

const { BEGIN, SECOND, BEGIN_SECOND, ENERGY_DIE } = SANCTUM_SKILL_TRIGGER;

it.each([
  { name: 'once at the begin', triggerCondition: BEGIN, seconds: 0, times: 0, fired: 1 },
  { name: 'after every period, as often as it may', triggerCondition: SECOND, seconds: 2, times: 3, fired: 3 },
  { name: 'at the begin and after a period', triggerCondition: BEGIN_SECOND, seconds: 4, times: 2, fired: 2 },
  { name: 'never without a limit', triggerCondition: SECOND, seconds: 2, times: 0, fired: 0 },
  { name: 'when an enemy falls', triggerCondition: ENERGY_DIE, seconds: 0, times: 0, fired: 1 },
])('acts $name', ({ triggerCondition, seconds, times, fired }) => {
  const skill = {
    skillUuid: 7,
    triggerCondition,
    triggerConditionNum: [seconds],
    isTriggerTimes: times,
    effectType: [1],
    target: [SANCTUM_SKILL_TARGET.FRIEND_ALL],
    buffId: [1001],
    debuffId: [0],
    isDisappear: 0,
  };
  const buff = { buffId: 1001, buffLevel: 1, duration: 99, addAttribute: ['critical'], addAttributeNum: [0.1] };
  const { battle, a } = duel({
    a: { life: 1e6 },
    b: { life: 1e6 },
    battleType: BATTLE_TYPE.SANCTUM,
    tables: { sanctumSkills: [skill], heroBuffs: [{ ...buff, onceLayer: 1 }] },
    fight: true,
  });
  let count = 0;
  const add = a.addBuff.bind(a);
  // Wrapped before the manager is built, so that a buff given right at the begin is counted too;
  // the bound original still does the work.
  a.addBuff = (request) => {
    if (request.realBId === 1001) count++;
    add(request);
  };
  // Only skill 7 has a row in the tables; 99 goes along as an id without one.
  new SanctumSkillManager(battle, [7, 99]);
  run(battle, 12);
  if (triggerCondition === ENERGY_DIE) {
    // Both camps report a death, yet one buff is expected.
    battle.events.emit('FIGHT_HERO_DIE', { camp: 1 });
    battle.events.emit('FIGHT_HERO_DIE', { camp: 2 });
  }
  expect(count).toBe(fired);
});

it('lets the strip of icons stop where it began', () => {
  const strip = stripOf('prop_dodge');
  expect(strip.slice(0, 4)).toEqual(['prop_dodge', 'prop_controlReduction', 'prop_critical', 'prop_broken']);
  // Ten different icons, then the first again at index 10, so a strip stopped there looks as it
  // did at index 0.
  expect(strip[10]).toBe('prop_dodge');
  expect(new Set(strip).size).toBe(10);
});
