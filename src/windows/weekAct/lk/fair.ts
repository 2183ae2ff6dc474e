/** What the windows of the fair share. */
import { EventCenter } from '../../../base/EventCenter';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';

export const ROUNDS = 6;
/** One more comes with each of the first rounds. */
export const GUESTS = 5;

/** The running round; 0 while there is no fair. */
export const fairRound = (): number => GameData.linkageData?.linkage?.round ?? 0;

/** The guest heroes in the order in which they come. */
export const guestHeroes = (): number[] =>
  DataCfg.linkageChallenges.slice(0, GUESTS).map(({ activityHeroId }) => activityHeroId);

/** Every round has a guidebook of its own. */
export const getLKBPTitle = (round: number): string => t(textKeys.passTitle(round));

/** The fair may be another one than the open puzzles are of. */
export const renewPuzzles = (): void => EventCenter.dispatchEvent(EventConst.LK_PUZZLE_VIEW_UPDATE, true);
