/** The cards of a draw. */
import { GameData } from '../../data/GameData';
import { transResObjToList } from '../../data/rewards';
import type { Amounts } from '../../data/state';
import { isItemHero } from '../../module/tools/items';

export interface CardRecord {
  type: string;
  num: number;
  idx: number;
  /** Lies face up. */
  isBack: boolean;
  isWish?: boolean;
  isBig?: boolean;
  /** Of a thing, where the draw rates it differently than the bag does. */
  quality?: number;
}

/** A hero whom the player did not have; more than one stands for fragments. */
export const newHeroOf = ({ type, num }: { type: string; num: number }): number => (num <= 1 ? isItemHero(type) : 0);

export interface Draw {
  rewards: Amounts;
  rewardsOrder?: readonly string[];
  isNormal: boolean;
  isLimit?: boolean;
}

/** In the order of the draw, a new hero before what his further copies have turned into. */
export function dealtCards({ rewards, rewardsOrder, isNormal, isLimit }: Draw): CardRecord[] {
  const cards = transResObjToList(rewards, false, false, rewardsOrder);
  cards.forEach((card, i) => {
    const hero = isItemHero(card.type);
    if (!hero || card.num <= 1) return;
    const whole = cards.findIndex((other, k) => k > i && newHeroOf(other) === hero);
    if (whole > 0) [cards[i], cards[whole]] = [cards[whole]!, card];
  });
  const marks = !isNormal && !isLimit;
  const wished = marks ? Object.values(GameData.SummonData?.summonInfo?.wishListHero ?? {}) : [];
  return cards.map(({ type, num }, idx) => ({
    type,
    num,
    idx,
    isBack: false,
    isWish: wished.includes(isItemHero(type)),
  }));
}
