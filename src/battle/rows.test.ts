/*
 * Checks how table rows become the merged rows that a battle reads, and how stats are taken from a
 * loose record. Each case writes its own small tables into DataCfg and asks through buffRow,
 * damageRow or skillOf. Nothing puts the tables back, so a case must set whatever it reads.
 */
import { describe, expect, it, vi } from 'vitest';
import { DataCfg } from '../data/DataCfg';
import type { HeroSkillsRow } from '../data/tables';
import { buffRow, damageRow, skillOf } from './rows';
import { calculateHeroProp } from './stats';

describe('rows of several levels', () => {
  it('adds what the other levels say to the base row', () => {
    const rows = [
      { buffId: 1, buffLevel: 1, duration: 3, addAttributes: ['critical', 'dodge'], addAttributesNum: [0.1, 0.2] },
      { buffId: 1, buffLevel: 2, duration: 1, addAttributes: ['heal'], addAttributesNum: [0.05, 0, 9] },
      { buffId: 1, buffLevel: 3, duration: 1, addAttributesNum: [0.1] },
    ];
    // Merged rows are cached by the list object, so a new list starts without old results.
    DataCfg.heroBuffs = rows;
    const merged = (levels: number[]) => {
      const { duration, addAttributes, addAttributesNum } = buffRow(1, levels)!;
      return [duration, addAttributes, addAttributesNum.map((n) => Math.round(n * 100) / 100)];
    };
    expect(merged([1])).toEqual([3, ['critical', 'dodge'], [0.1, 0.2]]);
    // Numbers are added by position and the level's own attribute names are ignored: critical gets
    // 0.1 + 0.05 + 0.1, and the 9 has no place to go.
    expect(merged([1, 2, 3])).toEqual([5, ['critical', 'dodge'], [0.25, 0.2]]);
    // A level that is asked for twice counts twice.
    expect(merged([1, 3, 3])).toEqual([5, ['critical', 'dodge'], [0.3, 0.2]]);
    // Merging has to work on a copy, or each further request would add to the configuration
    // itself.
    expect(rows[0]).toEqual({ ...rows[0], duration: 3, addAttributesNum: [0.1, 0.2] });
  });

  it('adds the unlocked rows of a skill, joined numbers part by part', () => {
    const base = { talentType: 7, skillNum: 1, unlockCondition: [1], unlockNum: [2] };
    const level = (unlockCondition: number[], isTriggerTimes: number, triggerConditionNum3: string[] = []) => ({
      talentType: 7,
      skillNum: 0,
      unlockNum: unlockCondition.map(() => 3),
      unlockCondition,
      isTriggerTimes,
      triggerConditionNum3,
    });
    // The artifact opens levels by this quality, not by its id.
    DataCfg.artifacts = { 1014: { artifactQuality: 3 } } as never;
    DataCfg.heroSkills = [
      { ...base, isTriggerTimes: 1, triggerConditionNum3: ['10:5', '1'] },
      { ...base, isTriggerTimes: 1000 },
      level([1], 10, ['2:1']),
      level([2], 20, ['', '4']),
      level([3], 40),
      level([9], 80),
    ] as unknown as HeroSkillsRow[];
    const times = (heroStar: number, heroQuality: number, heroArtiId: number) =>
      skillOf(7, { heroStar, heroQuality, heroArtiId })?.row.isTriggerTimes;
    // The sums show which rows joined: 31 is 1 + 10 + 20, and 41 is 1 + 40. The second base row's
    // 1000 never appears, nor does the 80 behind condition 9.
    expect([times(1, 9, 0), times(2, 0, 0), times(3, 0, 0), times(3, 0, 1014), times(2, 3, 0)]).toEqual([
      undefined,
      1,
      11,
      31,
      41,
    ]);
    // An empty text adds zero, so 10:5 grows only by 2:1, and 1 only by 4.
    expect(skillOf(7, { heroStar: 3, heroQuality: 0, heroArtiId: 1014 })!.row.triggerConditionNum3).toEqual([
      '12:6',
      '5',
    ]);
  });

  it('makes the best of rows that make no sense and tells of each once', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    DataCfg.heroHurtSkills = [{ damageId: 3, damageLevel: 1, resist: 'yes', damageMultiple: 2 }] as never;
    for (let i = 0; i < 2; i++) {
      // A single value becomes a list of one, and a field that is absent gives an empty list
      // without a warning.
      expect(damageRow(3, [1])).toMatchObject({ resist: 0, damageMultiple: [2], bonusDamageNum: [] });
      expect(damageRow(4, [1])).toBeNull();
    }
    // Texts already told are remembered for the whole module, so an earlier case that provoked the
    // same ones would lower this count.
    expect(warn).toHaveBeenCalledTimes(2);
    warn.mockRestore();
  });
});

it('takes stats from a record whatever it holds', () => {
  const prop = calculateHeroProp({ life: 1500, dodge: null, critical: '0.5', sucking: Number.NaN, name: 1 });
  expect(prop).toMatchObject({ life: 1500, lifeCurrent: 1500, dodge: 0, critical: 0, sucking: 0 });
  // Unknown names are dropped and missing stats filled in, so a new stat changes this number.
  expect(Object.keys(prop)).toHaveLength(50);
});
