/*
 * Lists the attacks on the player's defence, newest first, and lets him take revenge. The view
 * stamps the records with the time of opening, and an item measures its wait from that stamp, so a
 * redraw doesn't start the wait anew. While some wait is left the item redraws itself a second
 * later; after that the revenge button may appear. The ticket line is redrawn on
 * REFRESH_ARENAROLL, which a purchase through buyTickets sends.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { Dialog, RowPanel, TextButton, Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { colors, pictures } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { PlayInfoType, ResourceType } from '../../data/GameEnum';
import type { ArenaAttack } from '../../data/records';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { showPlayerInfoView } from '../../manager/openers';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import type { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatTime, TimeLabelType, timeAgo } from '../../module/tools/time';
import { ArenaFightType, buyTickets, ticketLine } from './ArenaCtl';
import { TicketBar } from './ArenaSelectView';

/** An attack on the player's defence. */
class ArenaRecordItem extends BaseItem<ArenaAttack> {
  plate!: PlayerPlate;
  story!: Node;
  timeAgoLab!: Label;
  outcomeLab!: Label;
  scoreLab!: Label;
  revengeBtn!: Node;
  timer!: Node;
  timeLab!: Label;

  override onData(): void {
    const { n, l, h, p, at, w, s } = this.data;
    this.plate.init({ headName: n, lvl: t('UI_HERO_2', l), headIcon: h, power: p });
    this.timeAgoLab.text = timeAgo(at);
    setText(this.outcomeLab, w ? 'JJC_INFO_37' : 'JJC_INFO_36');
    this.scoreLab.text = `${w ? '+' : '-'}${s}`;
    // Outcome and score share one colour, so both are set together.
    for (const { node } of [this.outcomeLab, this.scoreLab]) node.color = w ? colors.good : colors.bad;
    this.setBtn();
  }

  /**
   * Shows the rest of the wait or the revenge button, and books its own next call while time is
   * left. It works from the clock and not by counting calls, so a late tick does no harm.
   */
  private setBtn(): void {
    // onData may come while a call is still booked; without this the old one would run beside the
    // new.
    this.unschedule(this.setBtn);
    const { dt, shownAt = Date.now(), w, r } = this.data;
    // dt is in seconds and the clock in milliseconds. With dt 90 and a stamp 30.4 seconds old, 30
    // whole seconds are taken off and 60 are left. A record without a stamp starts from now.
    const left = dt - Math.floor((Date.now() - shownAt) / 1000);
    this.timer.active = left > 0;
    this.timeLab.text = formatTime(Math.max(0, left), TimeLabelType.HMS);
    // Offered once the wait is over, and just for a record with neither w nor r set.
    this.revengeBtn.active = left <= 0 && !w && !r;
    // With nothing below it, it stands in the middle.
    this.story.y = this.timer.active || this.revengeBtn.active ? 26 : 0;
    // Stops by itself at zero; the last call has then already settled which node shows.
    if (left > 0) this.scheduleOnce(this.setBtn, 1);
  }

  onClickBtnItem() {
    return showPlayerInfoView(PlayInfoType.Arena, this.data.u);
  }

  onClickRevengeBtn(): void {
    // Without a ticket the purchase window opens instead, and the list stays, so the player can
    // try again afterwards.
    if (DataProxy.getResourceCnt(ResourceType.ArenaTicket) <= 0) {
      buyTickets(this);
      return;
    }
    // The arena's lists are taken away before the fight opens, so they don't remain on top of it
    // or behind it.
    for (const window of [ViewType.ArenaRecordView, ViewType.ArenaSelectView]) ViewManager._ins.destroyView(window);
    ViewManager._ins.showView(ViewType.FightView, {
      data: {
        battleType: BATTLE_TYPE.ARENA,
        areadChallengeId: this.data.u,
        areadChallengeUUID: this.data.ui,
        arenaFightType: ArenaFightType.revenge,
      },
    });
  }
}
prefab(
  ArenaRecordItem,
  <ComButton
    width={630}
    height={128}
    pressScale={0.98}
    onClick="onClickBtnItem"
    with={<Sprite picture="images/windows/arena/selectItemBg" />}
  >
    <PlayerPlate bind="plate" x={-124} />
    <node bindNode="story">
      <Words bind="timeAgoLab" size={20} color={colors.inkSoft} width={200} height={28} x={196} y={14} />
      <Words bind="outcomeLab" size={23} width={110} height={30} x={158} y={-12} align="right" />
      <Words bind="scoreLab" font="title" size={27} width={80} height={34} x={258} y={-12} align="left" />
    </node>
    <TextButton
      bindNode="revengeBtn"
      text="JJC_INFO_35"
      size={23}
      width={170}
      height={46}
      x={196}
      y={-25}
      onClick="onClickRevengeBtn"
    />
    <node bind="timer" x={196} y={-30}>
      <Sprite picture={pictures.lock} width={32} height={32} x={-70} />
      <Words bind="timeLab" size={25} x={16} />
    </node>
  </ComButton>,
);

/** Who has attacked the player's defence, and how that went. */
export class ArenaRecordView extends BaseView<{ recordList?: ArenaAttack[] }> {
  list!: BaseList<ArenaAttack>;
  ticketLab!: Label;

  protected override events() {
    return { [EventConst.REFRESH_ARENAROLL]: this.drawTickets };
  }

  override onOpen(): void {
    this.drawTickets();
    const shownAt = Date.now();
    // The stamp comes before the spread, so a record that brings its own shownAt keeps it. A
    // missing list becomes an empty one.
    const records = (this.data.recordList ?? []).map((record) => ({ shownAt, ...record }));
    // Sorting in place is fine here, since map made a new array and the window's data keeps its
    // order.
    this.list.setDataProvider(records.sort((a, b) => b.at - a.at));
  }

  private drawTickets(): void {
    this.ticketLab.text = ticketLine();
  }

  onClickAddChallenge(): void {
    buyTickets(this);
  }
}

export default prefab(
  ArenaRecordView,
  <Dialog title="JJC_INFO_7" width={690} spacing={16}>
    <TicketBar />
    <RowPanel bind="list" item={ArenaRecordItem} empty="JJC_INFO_19" />
  </Dialog>,
);
