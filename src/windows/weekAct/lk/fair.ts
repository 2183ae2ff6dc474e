/** What the windows of the fair share. */
import { EventCenter } from '../../../base/EventCenter';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData, keepWhole } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { ask } from '../../../manager/act';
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

/** Takes the fair as the server has just told it. */
export function keepFair(answer: any): void {
  keepWhole('linkageData', answer);
  GameData.linkageChallengeDot = GameData.linkageData.challengeDot;
  EventCenter.dispatchEvent(EventConst.LK_PUZZLE_VIEW_UPDATE, true);
}

/** Asks for the puzzles; the hub's dot goes with them. */
export function askPuzzles(then: () => void): void {
  ask({ get: ServerMsg.linkage_jigsaw_show, keep: keepPuzzles, then, quiet: true });
}

export function keepPuzzles(answer: any): void {
  GameData.linkageData.jigsawDot = answer.linkageJigsaw?.jigsawDot;
  DataProxy.updateData(answer);
}
