/** Exchanging the stars of two heroes. */
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';

export const starsOf = (heroId: number): number => DataProxy.getHeroDataById(heroId)?.s ?? 0;

/** Exchange stones for two heroes of so many stars. */
export function getCost(one: number, other: number): number {
  const [low, high] = [Math.min(one, other), Math.max(one, other)];
  const cards = DataCfg.heroStars
    .filter(({ level }) => level > low && level <= high)
    .reduce((sum, { costCard }) => sum + costCard, 0);
  return Math.floor(cards / DataCfg.constConfig.substitutionNum);
}
