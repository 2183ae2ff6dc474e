/** What the pages of the limited recruitment share. */
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { t } from '../../../module/i18n/i18n';

export const visitLeft = (): number => GameData.LimitRecruitData.valid;
export const visitorId = (): number => GameData.LimitRecruitData.uuid ?? 0;
/** Whether a hero is still in town: time may have run out, or somebody else may have come. */
export const isVisiting = (heroId: number): boolean => visitLeft() > 0 && visitorId() === heroId;
export const visitorName = (): string => t(DataProxy.getHeroCfgById(visitorId())?.name ?? '');

/** Two reward types stand for the visitor's own fragments and artifact. */
const TOP_ARTIFACT = 3;
export const ownReward = (type: string): string =>
  ({ herodebris: `fragment_${visitorId()}`, heroeq: `art_${visitorId()}${TOP_ARTIFACT}` })[type] ?? type;

/** Stars of the visitor, or none at all for whoever does not own the hero. */
export const visitorStar = (): number | null =>
  DataProxy.getHeroDataById(visitorId()) ? (GameData.HeroTrialData?.star ?? 0) : null;

const MOST_STARS = 25;

/** How much is done of the road to a step of the fund, from halfway to the one before, and of the road on to the next. */
export function roadShares(steps: readonly { starCondition: number }[], index: number, star: number): [number, number] {
  const here = steps[index]!.starCondition;
  const before = steps[index - 1]?.starCondition ?? 0;
  const after = steps[index + 1]?.starCondition ?? MOST_STARS;
  // Two steps may want the same.
  const share = (from: number, to: number) =>
    to > from ? Math.min(1, Math.max(0, (star - from) / (to - from))) : Number(star >= to);
  return [share((before + here) / 2, here), share(here, (here + after) / 2)];
}

export const visitDots = {
  trial: () => !!GameData.HeroTrialData?.cDot,
  fund: () => !!GameData.HeroTrialData?.sDot,
  packs: () => !!GameData.LimitRecruitData.dot,
};
