/** The wish list: a hero of the top quality for each occupation. */
import { isAwaited } from '../../data/awaited';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';

export const OCCUPATIONS = [1, 2, 3, 4] as const;
export type Wishes = Record<string, number>;

const TOP_QUALITY = 3;

/** How much the wished heroes are favoured, by the name that the server sends. */
export enum WishRateTier {
  blue = 1,
  purple,
  orange,
  red,
  color,
}
export const tierOf = (name: string): number => WishRateTier[name as keyof typeof WishRateTier] ?? 1;

/** The hero of a running limited recruitment cannot be wished for here. */
function isLimited(heroId: number): boolean {
  const { valid = 0, uuid = 0 } = GameData.LimitRecruitData ?? {};
  return valid > 0 && uuid === heroId;
}

/** A guest of the fair who has not arrived yet cannot be recruited at all. */
const isExpected = (heroId: number): boolean => !!GameData.SummonData.summonInfo.awaited?.includes(heroId);

const canBeWished = (heroId: number): boolean =>
  !isAwaited(`hero_${heroId}`) && !isLimited(heroId) && !isExpected(heroId);

export const wishCandidates = (occupation: number): number[] =>
  DataProxy.getHeroIllustrateByQuality(TOP_QUALITY)
    .map(({ uuid }) => uuid)
    .filter((id) => DataProxy.getHeroCfgById(id)?.heroType === occupation && canBeWished(id));

/** Two heroes who stand beside the box: whom the player wishes for, else such as he has not got yet. */
export function heroesOnOffer(quality: number): number[] {
  const wished = quality === TOP_QUALITY ? Object.values(GameData.SummonData.summonInfo.wishListHero ?? {}) : [];
  const others = DataProxy.getHeroIllustrateByQuality(quality)
    .map(({ uuid }) => uuid)
    .filter(canBeWished);
  const missing = others.filter((id) => !DataProxy.getHeroDataById(id));
  return [...new Set([...wished, ...missing, ...others])].slice(0, 2);
}

/** The next empty place, upwards first; none when the list is full. */
export const nextOccupation = (wishes: Wishes, current: number): number | undefined =>
  [...OCCUPATIONS.filter((o) => o >= current), ...OCCUPATIONS].find((o) => !wishes[o]);
