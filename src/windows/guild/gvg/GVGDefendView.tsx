/*
 * Shows one ship of the guild war at sea: its owner and state at the head, the heroes defending it
 * in the middle, its battles below. The opener supplies everything as the view's data, and nothing
 * is requested here. GVGDefendView fills head and heroes itself and passes the battles to the
 * list, whose rows are drawn by GVGDefendItem.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CommonHero } from '../../../common/CommonHero';
import { Dialog, Panel, RowPanel, Words } from '../../../common/kit';
import { PlayerPlate } from '../../../common/PlayerPlate';
import { paths } from '../../../common/picturePaths';
import { colors } from '../../../common/theme';
import type { Defence, ShipBattle } from '../../../data/records';
import { type Label, Layout, prefab, Sprite } from '../../../engine';
import { BaseContent } from '../../../module/exList/BaseContent';
import type { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';
import { timeAgo } from '../../../module/tools/time';
import type { Ship } from './gvg';
import { Hearts, KindBadge } from './parts';

/** Picture and text of an end, by who began the battle and who won it. */
const ends = {
  defence: { won: ['defend2', 'ZCDB_WE_INFO_4'], lost: ['defend1', 'ZCDB_WE_INFO_5'] },
  attack: { won: ['atk2', 'ZCDB_WE_INFO_2'], lost: ['atk1', 'ZCDB_WE_INFO_3'] },
} as const;

/**
 * One battle of the ship, seen from its owner's side: the opponent's plate, how it ended and how
 * long ago.
 */
export class GVGDefendItem extends BaseItem<ShipBattle> {
  plate!: PlayerPlate;
  icon!: Sprite;
  endLab!: Label;
  timeLab!: Label;

  override onData(): void {
    const { name, level, avatar, power, cTime, defend, win } = this.data;
    this.plate.init({ headName: name, lvl: t('UI_HERO_14', level), headIcon: avatar, power });
    // Both flags count as set only when they are exactly 1. With defend 1 and win 0 this picks
    // ends.defence.lost, so 'defend1' and 'ZCDB_WE_INFO_5'; with defend 0 and win 1 it picks
    // 'atk2' and 'ZCDB_WE_INFO_2'.
    const [icon, text] = ends[defend === 1 ? 'defence' : 'attack'][win === 1 ? 'won' : 'lost'];
    this.icon.picture = paths.getGVGDefendResultImage(icon);
    setText(this.endLab, text);
    this.endLab.node.color = win === 1 ? colors.good : colors.bad;
    this.timeLab.text = timeAgo(cTime);
  }
}
prefab(
  GVGDefendItem,
  <Panel kind="row" width={640} height={124}>
    <PlayerPlate bind="plate" x={-126} />
    <Sprite bind="icon" width={60} height={60} x={88} />
    <Words bind="endLab" font="title" size={20} width={196} height={32} x={214} y={18} />
    <Words bind="timeLab" size={20} width={180} height={28} x={214} y={-20} color={colors.inkSoft} />
  </Panel>,
);

/**
 * The opener has to add the ship itself: the head of the dialog is drawn from playerData alone,
 * heroes and battles from the Defence fields.
 */
interface DefendedShip extends Defence {
  playerData: Ship;
}

/** A fellow member's ship, who defends it, and what it has been through. */
export class GVGDefendView extends BaseView<DefendedShip> {
  plate!: PlayerPlate;
  hull!: Sprite;
  badge!: KindBadge;
  hearts!: Hearts;
  lootLab!: Label;
  heroList!: BaseContent;
  list!: BaseList<ShipBattle>;

  override onOpen(): void {
    // A ship without battles may lack `record`; `troop` and `troopHeros` have no default and must
    // be there.
    const { record = [], troop, troopHeros, playerData } = this.data;
    const { n, lvl, a, p, kind, s, gs } = playerData;
    this.plate.init({ headName: n, lvl: t('UI_HERO_14', lvl), headIcon: a, power: p });
    this.hull.picture = paths.getGVGShipImage(kind);
    this.badge.kind = kind;
    this.hearts.left = s;
    this.lootLab.text = formatNum(gs);
    // Entry 1 of the troop lists hero ids. Ids without an entry in troopHeros are dropped: of
    // ['a', 'b'] with only 'b' known, one hero remains. The uuid is set after the spread, so it
    // wins over a field of that name.
    const heroes = (troop[1] ?? []).flatMap((uuid) => (troopHeros[uuid] ? [{ ...troopHeros[uuid], uuid }] : []));
    this.heroList.setData(heroes);
    this.list.setDataProvider(record);
  }
}

/**
 * The hero row is laid out 760 wide and scaled by 0.84 to about 638, which fits into the panel's
 * 664.
 */
export default prefab(
  GVGDefendView,
  <Dialog title="ZCDB_WE_INFO_1" width={700} spacing={16}>
    <node width={660} height={136}>
      <PlayerPlate bind="plate" x={-140} />
      <Sprite bind="hull" width={126} height={134} x={130} y={6} />
      <KindBadge bind="badge" x={46} y={24} />
      <Hearts bind="hearts" x={262} y={22} />
      <Sprite picture="images/windows/guild/gvg/gvgViewUI/icon_gvg" width={40} height={40} x={236} y={-20} />
      <Words bind="lootLab" font="title" size={27} width={80} height={38} x={298} y={-20} align="left" />
    </node>
    <Panel kind="inset" width={664} height={168}>
      <Layout
        direction="row"
        width={760}
        height={168}
        spacing={8}
        scale={0.84}
        with={<BaseContent bind="heroList" item={CommonHero} />}
      />
    </Panel>
    <RowPanel bind="list" item={GVGDefendItem} height={640} empty="UI_SUMMON_42" />
  </Dialog>,
);
