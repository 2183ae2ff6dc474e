/*
 * Lists the ships of a guild's members with their loot, remaining hearts and attacks. On opening,
 * getContributeList turns the members into ships, and the list gives each row its ship through
 * onData. The rows keep the order in which getContributeList returns them.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, Panel, RowPanel, Words } from '../../../common/kit';
import { PlayerPlate } from '../../../common/PlayerPlate';
import { colors } from '../../../common/theme';
import type { GVGMember } from '../../../data/state';
import { type Label, prefab } from '../../../engine';
import type { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { getContributeList, type Ship } from './gvg';
import { Hearts, KindBadge } from './parts';

export class GVGContributeItem extends BaseItem<Ship> {
  plate!: PlayerPlate;
  badge!: KindBadge;
  hearts!: Hearts;
  lootLab!: Label;
  attackLab!: Label;

  /**
   * Writes all five parts of the row on each call, so nothing of an earlier ship is left over when
   * the row is given new data.
   */
  override onData(): void {
    const { n, lvl, a, p, gs, fc, s, kind } = this.data;
    this.plate.init({ headName: n, lvl: t('UI_HERO_14', lvl), headIcon: a, power: p });
    this.badge.kind = kind;
    this.hearts.left = s;
    // Loot is a bare number beside a fixed caption, while the attacks below are put into their
    // translated sentence.
    this.lootLab.text = gs;
    this.attackLab.text = t('ZCDB_CONTRIBUTION_INFO_2', fc);
  }
}
prefab(
  GVGContributeItem,
  <Panel kind="row" width={640} height={130}>
    <PlayerPlate bind="plate" x={-134} />
    <KindBadge bind="badge" x={36} y={-22} scale={0.9} />
    <Words text="ZCDB_CONTRIBUTION_INFO_1" size={20} width={150} height={28} x={170} y={38} color={colors.inkSoft} />
    <Words bind="lootLab" font="title" size={30} width={56} height={40} x={270} y={36} />
    <Hearts bind="hearts" x={198} y={2} />
    <Words bind="attackLab" size={20} width={206} height={28} x={198} y={-34} />
  </Panel>,
);

/** Who has brought how much home. */
export class GVGContributeView extends BaseView<{ mbs?: GVGMember[] }> {
  list!: BaseList<Ship>;

  override onOpen(): void {
    // Data without members counts as an empty guild, so getContributeList is always given an
    // array.
    const ships = getContributeList(this.data.mbs ?? []);
    this.list.setDataProvider(ships);
  }
}

export default prefab(
  GVGContributeView,
  <Dialog title="ZCDB_BATTLE_BUTTON_1" width={700}>
    <RowPanel bind="list" item={GVGContributeItem} empty="ZCDB_LOG_INFO_4" />
  </Dialog>,
);
