/*
 * Plays whole battles and checks what has to hold however they go: they end, raise no errors, and
 * repeat exactly from the same seed. The first two tests rest on the sample tables that beforeAll
 * lays into DataCfg; the last one brings rows full of mistakes and expects warnings instead of a
 * failure.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { DataCfg } from '../data/DataCfg';
import { playBattle, playRandomBattles } from './randomBattles';
import { sampleTables } from './sampleRows';
import { field, run } from './testKit';

// The sample tables are assigned after field has run, so they win wherever both set the same one.
beforeAll(() => {
  field([]);
  Object.assign(DataCfg, sampleTables);
});

it('lets everything in the tables take part, soundly and to an end', () => {
  const { unused, errors, stuck, undecided } = playRandomBattles(200, { seed: 4 });
  expect({ unused, errors, stuck, undecided }).toEqual({ unused: {}, errors: [], stuck: 0, undecided: 0 });
}, 60_000);

it('repeats itself to the letter for the same seed, troops and frames', () => {
  const troop = (from: number) => [0, 1, 2, 3, 4].map((i) => ({ heroId: from + i }));
  const record = (seed: number) => JSON.stringify(playBattle([troop(1), troop(12)], { seed }).battle.battleData);
  const first = record(7);
  // Compared as a boolean, so that a failure does not print two whole records.
  expect(record(7) === first).toBe(true);
  expect(record(8) === first).toBe(false);
});

it('ends and tells of each mistake once, whatever the rows hold', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const skill = (id: number, row: object) => ({
    talentType: id,
    skillNum: 1,
    triggerCondition: 1,
    triggerCondition1: 2,
    isTriggerTimes: 1,
    ...row,
  });
  const heroSkills = [
    skill(1, { effectType: [1, 2, 3], target: [1, 6, 0], buffId: [90], buffId1: [1], debuffId: ['x'], debuffId1: [1] }),
    skill(2, { effectType: [3], bulletSkillId: [5], bulletSkillId1: [1] }),
    skill(3, { effectType: [5], callId: [7], callId1: [1], talentAnimation: 'nothing', triggerCondition1: 3 }),
  ];
  const heroBulletSkills = [
    { bulletId: 5, bulletLevel: 1, bulletTarget: 1, bulletNum: ['many'], launch: 'fire', bulletRange: 9 },
  ];
  const heroSummoners = [{ callId: 7, callLevel: 1, callType: [404], callNum: [2] }];
  // The fighters also name skill 4, for which the skill rows above have no entry, and a word
  // stands where a range belongs.
  const row = {
    talentType: [1, 2, 3, 4],
    talentStorageNum: [1, 1, 1, 1],
    nearAttackRange: 'far',
    bulletSpeed: 0,
  } as never;
  const { battle } = field(
    [
      { row, x: -300, attackSpeed: 0 },
      { row, x: 300, movingSpeed: 0 },
      { row: { ...(row as object), attackRange: 300 }, x: 340, attackRange: 300, attackSpeed: 0 },
    ],
    { fight: true, tables: { heroSkills, heroBulletSkills, heroSummoners } as never },
  );
  run(battle, 60);
  // The product is 0 as soon as one side has nobody left; two empty sides pass as well.
  expect(battle.living(1).length * battle.living(2).length).toBe(0);
  const told = warn.mock.calls.map(([text]) => text);
  // A text told twice would make the set smaller than the list.
  expect(new Set(told).size).toBe(told.length);
  expect(told).toContain('Battle: heroBuffs has no base row 90');
  expect(told).toContain('Battle: hero 2 cannot walk: its speed is 0');
  warn.mockRestore();
});
