/*
 * Shows the tower's standing as rows with rank, player plate and score, and gives the player's own
 * standing a look of its own. The shared standing view takes the window's data and shows the rows;
 * this code adds the tower's row item and the mark for the own row. The row's layout is exported
 * with its caption left open, so that another ranking can use it.
 */
import { BaseItem } from '../../../base/BaseItem';
import { Dialog, Words } from '../../../common/kit';
import type { PlayerPlate } from '../../../common/PlayerPlate';
import { StandingTable, StandingView } from '../../../common/RankingView';
import { type RankPlace, RankRowLayout, rankPictures } from '../../../common/RankPlace';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { PlayInfoType } from '../../../data/GameEnum';
import type { RankRow } from '../../../data/state';
import { type Label, prefab, Sprite } from '../../../engine';
import { showPlayerInfoView } from '../../../manager/openers';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { StaticFunc } from '../../../module/tools/StaticFunc';

export interface TowerRankRow extends RankRow {
  /**
   * Set by asOwn on a copy of the player's row.
   */
  _isSelfStyle?: boolean;
}

const NAME_LENGTH = 14;

export class TowerRankItem extends BaseItem<TowerRankRow> {
  back!: Sprite;
  place!: RankPlace;
  plate!: PlayerPlate;
  scorePanel!: Sprite;
  scoreLab!: Label;

  override onData(): void {
    // A row without a rank counts as 0, for the pictures as well as for the place.
    const { _isSelfStyle, u, rk = 0, h, l, n, p, s } = this.data;
    // The flag and the uid must both fit: the player's row among the others carries no flag and
    // keeps the common look.
    const isOwn = !!_isSelfStyle && u === GameData.PlayerData.uid;
    const { row, panel } = rankPictures(rk, isOwn);
    this.back.picture = row;
    this.scorePanel.picture = panel;
    this.place.rank = rk;
    const headName = StaticFunc.ReplaceCharEx(n, NAME_LENGTH, '...');
    this.plate.init({ headIcon: h, headName, lvl: t('UI_HERO_2', l ?? 1), power: p });
    this.scoreLab.text = s;
  }

  onClickBtnHead() {
    return showPlayerInfoView(PlayInfoType.Tower, this.data.u);
  }
}
/**
 * The bound names scorePanel and scoreLab must exist as fields on the item class this layout is
 * registered for.
 */
export const RankItemLayout = ({ counted }: { counted: TextKey }) => (
  <RankRowLayout>
    <Words text={counted} size={20} width={120} height={30} x={236} y={32} color={colors.inkSoft} />
    <Sprite bind="scorePanel" width={110} height={52} x={236} y={-12}>
      <Words bind="scoreLab" font="title" size={28} width={100} height={40} />
    </Sprite>
  </RankRowLayout>
);
prefab(TowerRankItem, <RankItemLayout counted="UI_FUNCTION_8" />);

/** How high the others have climbed. */
export class TowerRankView extends StandingView<TowerRankRow> {
  override onOpen(): void {
    this.showStanding(this.data);
  }

  protected override asOwn(row: TowerRankRow): TowerRankRow {
    // A copy, because the same row may also stand in the list and must not be marked there.
    return { ...row, _isSelfStyle: true };
  }
}

export default prefab(
  TowerRankView,
  <Dialog title="UI_STANDARD_63" width={690} height={1100}>
    <StandingTable item={TowerRankItem} empty="UI_STANDARD_65" height={850} y={55} />
  </Dialog>,
);
