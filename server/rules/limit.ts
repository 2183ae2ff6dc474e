/** What the limited hero's visit gives for points and stars. */
import type { Amounts } from '../../src/data/state';
import type { HeroStarGiftsRow } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { heroStarGifts, SCORE_FOR_THE_HERO, standIn, visitorOf } from '../content/limit';
import { gather } from '../content/series';
import { runOf } from './events';
import { heroOf } from './stock';

export const visitorAt = (now: number): number => visitorOf(runOf('limitRecruit', now).number);

/** Stars of the visitor; nobody has any who does not own the hero. */
export const starsOf = (me: Account, now: number): number => heroOf(me, visitorAt(now))?.s ?? -1;
export const isGiftDue = (me: Account, now: number, { starCondition, productIdentifying }: HeroStarGiftsRow): boolean =>
  starsOf(me, now) >= starCondition && !me.events.limitRecruit.starGifts.includes(productIdentifying);
export const starGift = ({ freeRewardType, freeRewardNum }: HeroStarGiftsRow, visitor: number): Amounts => ({
  [standIn(freeRewardType[0]!, visitor)]: freeRewardNum[0]!,
});

/** The hero as often as the score is full, and the gifts for his stars. */
export function takeVisitPrizes(me: Account, at: number): Amounts {
  const state = me.events.limitRecruit;
  const left: Amounts = {};
  for (const row of heroStarGifts.filter((one) => isGiftDue(me, at, one))) {
    state.starGifts.push(row.productIdentifying);
    gather(left, starGift(row, visitorAt(at)));
  }
  const heroes = Math.floor(state.score / SCORE_FOR_THE_HERO);
  state.score -= heroes * SCORE_FOR_THE_HERO;
  return heroes ? gather(left, { [`hero_${visitorAt(at)}`]: heroes }) : left;
}
