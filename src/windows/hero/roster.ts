/** Who stands in the hero screen's lists, in which order, and with which dots. */
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import type { HeroRecord } from '../../data/state';
import { isShowMenuArtifactDot } from './artifact/ArtifactCtl';
import type { RosterRecord } from './HeroListItem';

/**
 * From this quality on a hero gets no dot for awakening; see `mayAwake` below.
 */
const TOP_QUALITY = 4;

/** The strongest first. */
export const sortedHeroes = (): HeroRecord[] =>
  [...(GameData.HeroData.heroes ?? [])].sort((a, b) => b.power - a.power || a.uuid - b.uuid);

/** Heroes whose fragments suffice and who are not owned yet. */
function composable(): { uuid: number; q: number; l: number; s: number; isFrag: true }[] {
  // The keys are strings, so they become numbers before they are looked up or compared. The
  // highest initial quality comes first, and the lower id wins a tie.
  return Object.keys(GameData.HeroInitialQuality)
    .map(Number)
    .filter(
      (id) =>
        !DataProxy.getHeroDataById(id) &&
        DataProxy.getResourceCnt(ResourceType.Fragment, id) >= DataCfg.constConfig.cardConvertFragment,
    )
    .map((uuid) => ({ uuid, q: DataProxy.getHeroInitQuality(uuid) ?? 1, l: 0, s: 0, isFrag: true as const }))
    .sort((a, b) => b.q - a.q || a.uuid - b.uuid);
}

export interface Roster {
  list: RosterRecord[];
  /** Owned heroes of the list that can gain a star. */
  canStarUp: number[];
}

/** `heroType` 0 shows all occupations. */
export function rosterOf(heroes: readonly HeroRecord[], chosen: number, heroType: number, isDexList: boolean): Roster {
  // Filled while the list below is mapped, so it holds only heroes that passed the filter, in list
  // order.
  const canStarUp: number[] = [];
  // A hero without a config row shows up only under 0, as an undefined type equals no other
  // number.
  const fits = ({ uuid }: { uuid: number }) => heroType === 0 || DataProxy.getHeroCfgById(uuid)?.heroType === heroType;
  // Heroes that can be composed stand before the owned ones, which keep the order they were passed
  // in.
  const list = [...composable(), ...heroes].filter(fits).map((entry): RosterRecord => {
    const isFrag = 'isFrag' in entry;
    const { uuid, q, l, s } = entry;
    const starOk = !isFrag && DataProxy.isCanHeroStarUp(uuid, s);
    const mayAwake = q < TOP_QUALITY && GameData.PlayerData.roleLevel >= DataCfg.constConfig.advancedLevel;
    // Quality 3 may get the dot once the player has reached `advancedLevel`; quality 4 fails
    // `mayAwake` at any level. An entry made of fragments skips both the star and the quality
    // check.
    const qualityOk = !isFrag && mayAwake && DataProxy.isCanHeroQualityUp(q);
    if (starOk) canStarUp.push(uuid);
    const isDot = starOk || qualityOk || isShowMenuArtifactDot(uuid);
    return { uuid, q, l, s, isFrag, isDexList, isNeedCheck: isDexList, isCheck: uuid === chosen, isDot };
  });
  return { list, canStarUp };
}
