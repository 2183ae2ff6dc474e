import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { PlayInfoType } from '../../data/GameEnum';
import type { HeroRecord, RankRow } from '../../data/state';
import { showPlayerInfoView } from '../../manager/openers';

/** Seconds of the running season, or until the next one. */
export const seasonSeconds = (): number =>
  Math.max(0, GameData.ArenaCrossData.valid) || GameData.ArenaCrossRankingStartRemain || 0;

/** The heroes of the player's troop for the cross-server arena, in their seats. */
export const troopHeroes = (): HeroRecord[] =>
  (GameData.ArenaCrossData.troop?.[1] ?? []).flatMap((id) => DataProxy.getHeroDataById(id) ?? []);

export function showCard({ u, ri, rt }: RankRow) {
  return showPlayerInfoView(PlayInfoType.ArenaCross, Math.max(0, u), undefined, !!ri && !!rt);
}
