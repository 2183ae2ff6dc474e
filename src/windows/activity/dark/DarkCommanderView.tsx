/*
 * Lists five upgradable tracks, each with its level, its effect and the price of the next level in
 * darkness coins. The list holds just the track numbers; a row looks up its level in GameData and
 * its texts and price in the configured tables whenever it is drawn. Upgrading and resetting go to
 * the server through act, and the UPDATE_DARK_COMMANDER event then makes the window redraw the
 * coins and the rows.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { Dialog, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { onPaper } from '../../../common/onPaper';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, RichText, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import type { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { i18n, t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';

/**
 * The numbers matter beyond this code: they are sent to the server as type and form the end of the
 * icon's file name.
 */
export enum CommanderSkillType {
  Hero = 1,
  Equip,
  Air,
  Skill,
  Final,
}

/**
 * Ties each track to the field that holds its level and to the table that describes its levels. A
 * new track needs an entry here and its number in tracks.
 */
const tables = {
  [CommanderSkillType.Hero]: { level: 'lHero', table: 'darkHeroNums' },
  [CommanderSkillType.Equip]: { level: 'lEquip', table: 'darkEquipPoss' },
  [CommanderSkillType.Air]: { level: 'lAir', table: 'darkSupplys' },
  [CommanderSkillType.Skill]: { level: 'lSkill', table: 'darkSkillEnforces' },
  [CommanderSkillType.Final]: { level: 'lFinal', table: 'darkFinalHurts' },
} as const;
const tracks = [1, 2, 3, 4, 5] as CommanderSkillType[];

/**
 * Gives undefined for a level that the table does not have, which is how the end of a track is
 * recognised.
 */
const rowOf = (type: CommanderSkillType, level: number) =>
  DataCfg[tables[type].table].find((row) => row.level === level);

/** One of the quartermaster's five arts. */
class DarkCommanderItem extends BaseItem<CommanderSkillType> {
  icon!: Sprite;
  nameLab!: Label;
  levelLab!: Label;
  desc!: RichText;
  coin!: Node;
  costLab!: Label;
  upgradeBtn!: ComButton;
  resetBtn!: Node;

  /**
   * Read from GameData at each use, so a row never keeps an old level after an upgrade.
   */
  private get level(): number {
    return GameData.DarkData.dark[tables[this.data].level];
  }
  /**
   * At level 3 this is the row for level 4, whose abyssCoin is the price of the step. At the last
   * level it is undefined.
   */
  private get next() {
    return rowOf(this.data, this.level + 1);
  }

  override onData(): void {
    const row = rowOf(this.data, this.level);
    // Without a row for the current level the cell is left as it was.
    if (!row) return;
    const { next } = this;
    this.icon.picture = `images/windows/activity/dark/commander/commander_icon_${this.data}`;
    this.nameLab.text = t(row.name);
    this.levelLab.text = t('UI_HERO_2', this.level);
    this.desc.text = onPaper(i18n.t(row.describe, row.displayNum));
    // With no further level the coin disappears, the button turns grey and the price gives way to
    // a fixed text.
    this.coin.active = !!next;
    setGrey(this.upgradeBtn.node, !next);
    // Level 1 is the start, so there is something to reset from level 2 on.
    this.resetBtn.active = this.level > 1;
    // With 40 coins and a price of 50 the price turns reddish; with exactly 50 it stays white.
    // Being short changes just the colour: the button is not greyed for it, and a press still
    // posts.
    const isShort = !!next && DataProxy.getResourceCnt(ResourceType.DarknessCoin) < next.abyssCoin;
    this.costLab.node.color = isShort ? 0xff8a7a : colors.white;
    if (next) this.costLab.text = next.abyssCoin;
    else setText(this.costLab, 'UI_STANDARD_16');
  }

  onClickBtnUpgrade() {
    // Nothing is posted at the last level, where there is no row to upgrade to.
    if (!this.next) return false;
    act(this, {
      post: ServerMsg.dark_upgrade,
      body: { type: this.data },
      event: EventConst.UPDATE_DARK_COMMANDER,
      done: () => Toast.show(t('LEADER_RANK_50')),
    });
  }

  /**
   * Sends the track alone. The reward flag is set here and not for an upgrade, since a reset can
   * hand something back.
   */
  onClickBtnReset(): void {
    act(this, {
      post: ServerMsg.dark_reset,
      body: { type: this.data },
      reward: true,
      event: EventConst.UPDATE_DARK_COMMANDER,
    });
  }
}
// The result is not kept: the call is made to give the class its layout, which the list below
// relies on when it creates rows.
prefab(
  DarkCommanderItem,
  <Panel kind="row" width={630} height={164}>
    <Sprite bind="icon" width={96} height={96} x={-248} y={10} />
    <Words bind="levelLab" size={20} x={-248} y={-56} color={colors.inkSoft} />
    <Words bind="nameLab" font="title" size={28} width={270} height={40} x={-46} y={48} align="left" />
    <RichText bind="desc" fontSize={22} maxWidth={290} anchorX={0} x={-181} y={-18} color={colors.ink} />
    <TextButton
      bind="upgradeBtn"
      plain=""
      kind="confirm"
      width={180}
      height={76}
      x={208}
      y={24}
      onClick="onClickBtnUpgrade"
    >
      <Sprite bindNode="coin" picture="images/commonItem/icon_darknessCoin" width={42} height={42} x={-54} y={4} />
      <Heading bind="costLab" size={25} width={112} height={40} x={18} y={4} />
    </TextButton>
    <TextButton
      bindNode="resetBtn"
      text="UI_STANDARD_8"
      kind="neutral"
      width={130}
      height={48}
      size={20}
      x={208}
      y={-46}
      onClick="onClickBtnReset"
    />
  </Panel>,
);

/** Turns the demons' coins into a stronger defence. */
export class DarkCommanderView extends BaseView {
  coins!: CoinPill;
  list!: BaseList<CommanderSkillType>;

  /**
   * A change of resources repaints the coin pill alone. The rows, with their price colours, are
   * redrawn by the commander event.
   */
  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.updateCoins, [EventConst.UPDATE_DARK_COMMANDER]: this.updateView };
  }

  override onOpen(): void {
    this.updateCoins();
    this.list.setDataProvider(tracks);
  }

  private updateView(): void {
    this.updateCoins();
    // The track numbers are the same as before, but the levels behind them have changed, so the
    // rows are refreshed in place.
    this.list.refreshItems(tracks);
  }

  private updateCoins(): void {
    // Assigning the data again is what updates the pill. The amount owned is not passed from here.
    this.coins.data = { type: ResourceType.DarknessCoin, num: 0 };
  }
}

export default prefab(
  DarkCommanderView,
  <Dialog title="UI_FUNCTION_35" width={690} height={1080}>
    <CoinPill bind="coins" y={446} />
    <Words text="UI_FUNCTION_138" size={22} width={600} height={36} y={392} color={colors.inkSoft} />
    <BaseList bind="list" item={DarkCommanderItem} width={650} height={880} spacing={8} top={4} y={-76} />
  </Dialog>,
);
