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

export const CARDS_AT_ONCE = 10;
/** Ten cards hold a hero: these are the last one's chances where the others hold none. */
export const lastCardChances = seniorChances.filter(({ quality, whole }) => whole && quality < TOP);

const rounded = (percents: number[]) => percents.map((percent) => Number(percent.toFixed(1)));

/**
 * What players are told of ten cards. A certain top hero after so many draws without one makes them more frequent than
 * their chance, a last card that has to be a hero does so with the others, and fragments are a little rarer.
 */
function published(): number[] {
  const luck = seniorChances[0]!.percent / 100;
  const top = luck / (1 - (1 - luck) ** GUARANTEE);
  const percents = seniorChances.map(({ percent }, i) => (i === 0 ? 100 * top : (percent * (1 - top)) / (1 - luck)));
  const sum = (list: readonly Chance[]) => list.reduce((all, { percent }) => all + percent, 0);
  const heroes = sum(seniorChances.filter(({ whole }) => whole)) / 100;
  const lacksHeroes = (1 - heroes) ** (CARDS_AT_ONCE - 1) / CARDS_AT_ONCE;
  return percents.map((percent, i) => {
    const chance = seniorChances[i]!;
    const last = lastCardChances.includes(chance) ? (100 * chance.percent) / sum(lastCardChances) : 0;
    return percent + lacksHeroes * (last - percent);
  });
}

export const summonProbabilities: SummonProbabilitiesRow[] = [
  { id: 1, weight: ordinaryChances.map(({ percent }) => percent) },
  { id: 2, weight: rounded(published()) },
  // The limited recruitment has the same.
  { id: 3, weight: rounded(published()) },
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
