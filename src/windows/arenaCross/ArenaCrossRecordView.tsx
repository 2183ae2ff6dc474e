/*
 * Lists the season's fights with opponent, zone, score change and outcome. The view reverses the
 * received records and gives them to the list, which draws each through ArenaCrossRecordItem.
 * Whether a row reads as won or lost follows from the sign of its score alone, and a tap anywhere
 * on the row opens the opponent's card.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { Dialog, RowPanel, Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { colors } from '../../common/theme';
import type { RankRow } from '../../data/state';
import { type Label, prefab, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import type { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { showCard } from './season';

/** A fight of the season; its score is what it changed. */
class ArenaCrossRecordItem extends BaseItem<RankRow> {
  plate!: PlayerPlate;
  zoneLab!: Label;
  scoreLab!: Label;
  outcomeLab!: Label;

  override onData(): void {
    const { h, n, l, p, z, s } = this.data;
    // A change of 0 counts as lost. So 12 is shown as "+12" in the good colour, while 0 and -8 are
    // shown as they are in the bad one.
    const isWon = s > 0;
    this.plate.init({ headIcon: h, headName: n, lvl: t('UI_HERO_2', l ?? 1), power: p });
    this.zoneLab.text = t('CBL_SZ_INFO_21', z ?? 0);
    // A plus has to be added by hand, whereas a negative number brings its own sign.
    this.scoreLab.text = isWon ? `+${s}` : s;
    setText(this.outcomeLab, isWon ? 'UI_STANDARD_41' : 'UI_STANDARD_42');
    // Both labels are coloured on each call, so a row that is given another record does not keep
    // the old colour.
    for (const { node } of [this.scoreLab, this.outcomeLab]) node.color = isWon ? colors.good : colors.bad;
  }

  onClickBtnHead() {
    return showCard(this.data);
  }
}
// The whole row is the button, with onClickBtnHead as its handler, so there is no separate target
// on the head.
prefab(
  ArenaCrossRecordItem,
  <ComButton
    width={630}
    height={124}
    pressScale={0.98}
    onClick="onClickBtnHead"
    with={<Sprite picture="images/windows/arena/selectItemBg" />}
  >
    <PlayerPlate bind="plate" x={-124} />
    <Words bind="zoneLab" size={21} width={120} height={30} x={60} y={-22} color={colors.inkSoft} />
    <Words bind="outcomeLab" font="title" size={30} width={130} height={44} x={228} y={20} />
    <Words bind="scoreLab" font="title" size={28} width={130} height={40} x={228} y={-24} />
  </ComButton>,
);

/** The fights of the season, the newest first. */
export class ArenaCrossRecordView extends BaseView<{ rankingRecordList?: RankRow[] }> {
  list!: BaseList<RankRow>;

  override onOpen(): void {
    // reverse works in place, so it is applied to a copy; otherwise opening the view again with
    // the same data would flip the order back. Records 1, 2, 3 are shown as 3, 2, 1, and a missing
    // list is treated as an empty one.
    this.list.setDataProvider([...(this.data.rankingRecordList ?? [])].reverse());
  }
}

export default prefab(
  ArenaCrossRecordView,
  <Dialog title="UI_SUMMON_34" width={690} spacing={16}>
    <Words text="RANK_INFO_21" size={22} width={600} height={60} color={colors.inkSoft} fit="shrinkWrap" />
    <RowPanel bind="list" item={ArenaCrossRecordItem} empty="JJC_INFO_19" />
  </Dialog>,
);
