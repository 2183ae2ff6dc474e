/*
 * Draws a player's row in a ranking, with place, plate and honour badge, and opens his info on a
 * tap. onData sets or hides each of these parts, so a row can take another player's data without
 * showing leftovers.
 */
import { BaseItem } from '../../base/BaseItem';
import { Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { paths } from '../../common/picturePaths';
import { hasMedal } from '../../common/RankPlace';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { PlayInfoType } from '../../data/GameEnum';
import type { RankRow } from '../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { showPlayerInfoView } from '../../manager/openers';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';

/** A player on the ladder. */
export class ArenaRankItem extends BaseItem<RankRow> {
  back!: Sprite;
  medal!: Sprite;
  rankLab!: Label;
  noRank!: Node;
  plate!: PlayerPlate;
  honour!: Sprite;
  honourLab!: Label;

  override onData(): void {
    const { u, n, l, h, p, s, hn, rk = 0 } = this.data;
    this.plate.init({ headName: n, lvl: t('UI_HERO_2', l ?? 1), headIcon: h, power: p, score: s });
    // A missing rk counts as 0, which means no place: the number is blanked and the noRank text
    // stands in the same spot.
    this.rankLab.text = rk > 0 ? rk : '';
    this.noRank.active = rk <= 0;
    const isTop = hasMedal(rk);
    this.medal.node.active = isTop;
    this.medal.picture = isTop ? paths.getRankLabelBg(rk) : '';
    this.rankLab.node.color = isTop ? colors.white : colors.ink;
    this.rankLab.outline = isTop ? { color: colors.outline, width: 3 } : null;
    // The player's own row is told apart by a different background.
    this.back.picture = paths.getArenaRankItemBg(u === GameData.PlayerData.uid ? 2 : 1);
    // hn counts from 1, so hn 1 reads roleStages[0]. A zero or missing hn, or one past the table's
    // end, gives no stage.
    const stage = hn ? DataCfg.roleStages[hn - 1] : undefined;
    this.honour.node.active = !!stage;
    // The badge is hidden by now, so its old picture and text may stay.
    if (!stage) return;
    // Three stages in a row share a background: hn 1 to 3 give 1, and hn 4 gives 2.
    this.honour.picture = `images/windows/arena/honorBg${Math.ceil(hn! / 3)}`;
    this.honourLab.text = t(stage.honorName);
  }

  onClickBtnItem() {
    return showPlayerInfoView(PlayInfoType.Arena, this.data.u);
  }
}

export default prefab(
  ArenaRankItem,
  <ComButton width={690} height={124} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <Sprite bind="medal" width={78} height={78} x={-282} />
    <Words bind="rankLab" font="title" size={34} width={90} height={50} x={-282} />
    <Words bindNode="noRank" text="UI_STANDARD_65" size={24} width={90} height={40} x={-282} color={colors.inkSoft} />
    <PlayerPlate bind="plate" x={-48} />
    <Sprite bind="honour" width={150} height={44} x={244}>
      <Words
        bind="honourLab"
        font="title"
        size={21}
        width={112}
        height={32}
        y={2}
        color={colors.white}
        outline={{ color: colors.outline, width: 2 }}
      />
    </Sprite>
  </ComButton>,
);
