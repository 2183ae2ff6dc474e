import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, EmptyNote, Panel, Words } from '../../../common/kit';
import { PlayerPlate } from '../../../common/PlayerPlate';
import { colors, pictures } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { showMemberCard } from '../GuildCtl';

interface Blow {
  n: string;
  l: number;
  a: number | string;
  p: number;
  /** Damage. */
  h: number;
  u: number;
}

export class GuildTrialsRecordItem extends BaseItem<Blow> {
  plate!: PlayerPlate;
  hurtLab!: Label;

  override onData(): void {
    const { n, l, a, p, h } = this.data;
    this.plate.init({ headName: n, lvl: t('UI_HERO_2', l), headIcon: a, power: p });
    this.hurtLab.text = formatNum(h);
  }

  onClickItem(): void {
    if (this.data.u === GameData.PlayerData.uid) return;
    showMemberCard(this.data.u);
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
export class GuildTrialsRecordView extends BaseView<Blow[] | undefined> {
  list!: BaseList<Blow>;
  empty!: Node;

  override onOpen(): void {
    const blows = Array.isArray(this.data) ? this.data : [];
    this.list.setDataProvider(blows);
    this.empty.active = blows.length === 0;
  }
}

export default prefab(
  GuildTrialsRecordView,
  <Dialog title="JJC_INFO_7" width={700} height={960}>
    <Panel kind="inset" width={664} height={840} y={-10}>
      <BaseList bind="list" item={GuildTrialsRecordItem} width={656} height={824} spacing={8} top={6} bottom={6} />
      <EmptyNote bindNode="empty" text="GUILD_121" />
    </Panel>
  </Dialog>,
);
