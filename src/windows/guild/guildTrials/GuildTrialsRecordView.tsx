/*
 * Lists the blows of guild members, one row for each, with the member's plate and the damage done.
 * The view receives the blows as its data and passes them to the bound list, whose items fill
 * themselves from one GuildBlow. A click on a row opens that member's card.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, RowPanel, Words } from '../../../common/kit';
import { PlayerPlate } from '../../../common/PlayerPlate';
import { colors, pictures } from '../../../common/theme';
import type { GuildBlow } from '../../../data/records';
import { type Label, prefab, Sprite } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import type { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { showMemberCard } from '../GuildCtl';

export class GuildTrialsRecordItem extends BaseItem<GuildBlow> {
  plate!: PlayerPlate;
  hurtLab!: Label;

  override onData(): void {
    const { n, l, a, p, h } = this.data;
    // The level goes in as finished text, while the power is passed on as it came.
    this.plate.init({ headName: n, lvl: t('UI_HERO_2', l), headIcon: a, power: p });
    this.hurtLab.text = formatNum(h);
  }

  onClickItem() {
    return showMemberCard(this.data.u);
  }
}
prefab(
  GuildTrialsRecordItem,
  <ComButton width={640} height={124} pressScale={0.98} onClick="onClickItem" with={<Sprite picture={pictures.row} />}>
    <PlayerPlate bind="plate" x={-124} />
    <Words text="GUILD_127" size={21} width={180} height={30} x={204} y={24} color={colors.inkSoft} />
    <Words bind="hurtLab" font="title" size={32} width={180} height={44} x={204} y={-14} />
  </ComButton>,
);

/** Who has fought the beast today, and how hard. */
export class GuildTrialsRecordView extends BaseView<GuildBlow[] | undefined> {
  list!: BaseList<GuildBlow>;

  override onOpen(): void {
    // Anything but an array, undefined included, becomes an empty list, so the list is given a
    // provider at every opening and GUILD_121 can stand in for the rows.
    const blows = Array.isArray(this.data) ? this.data : [];
    this.list.setDataProvider(blows);
  }
}

export default prefab(
  GuildTrialsRecordView,
  <Dialog title="JJC_INFO_7" width={700}>
    <RowPanel bind="list" item={GuildTrialsRecordItem} empty="GUILD_121" />
  </Dialog>,
);
