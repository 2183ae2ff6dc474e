import { RecruitBuyType } from '../../src/data/GameEnum';
import type { SeniorSummonsRow, SummonProbabilitiesRow } from '../../src/data/tables';
import { wishOdds } from './artifacts';

/** Common recruits of a day, and the pause between two. */
export const ORDINARY_A_DAY = 5;
export const ORDINARY_PAUSE_SECONDS = 600;

/** Advanced recruits up to a hero of the top quality: the first one comes early. */
export const FIRST_GUARANTEE = 10;
export const GUARANTEE = 50;
export const WISH_LIST_FROM = 30;
/** Fragments that come in place of a hero, and in a card of fragments. */
export const FRAGMENTS_OF_A_HERO = 20;
export const FRAGMENTS_OF_A_CARD = 5;

export interface Chance {
  quality: number;
  whole: boolean;
  percent: number;
}

const TOP = 3;
/** Whole heroes of the three qualities, best first, then fragments in the same order. */
const chances = (...percents: number[]): Chance[] =>
  percents.map((percent, i) => ({ quality: TOP - (i % TOP), whole: i < TOP, percent }));

export const ordinaryChances = chances(1, 3, 12, 4, 20, 60);
export const seniorChances = chances(2, 3, 6, 5, 26, 58);

/**
 * What players are told. A certain top hero after so many draws without one makes them more frequent than their chance, and
 * everything else a little rarer.
 */
function published(list: Chance[], certainAfter = Number.POSITIVE_INFINITY): number[] {
  const luck = list[0]!.percent / 100;
  const top = luck / (1 - (1 - luck) ** certainAfter);
  return list.map(({ percent }, i) => Number((i === 0 ? 100 * top : (percent * (1 - top)) / (1 - luck)).toFixed(1)));
}

export const summonProbabilities: SummonProbabilitiesRow[] = [
  { id: 1, weight: published(ordinaryChances) },
  { id: 2, weight: published(seniorChances, GUARANTEE) },
  // The limited recruitment has the same.
  { id: 3, weight: published(seniorChances, GUARANTEE) },
  { id: 4, weight: wishOdds },
];

export const seniorSummons: SeniorSummonsRow[] = [
  {
    buyType: [RecruitBuyType.Diamond, RecruitBuyType.RecruitRoll],
    price: [240, 1],
    price10: [2200, 10],
    integralReward: 100,
  },
];
