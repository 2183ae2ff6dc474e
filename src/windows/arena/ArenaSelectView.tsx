/*
 * Lets the player pick an arena opponent to fight, to beat at once without a battle, or to wait
 * for while protection lasts. The window stamps the rows of the server's answer with the list's
 * size and arrival time, and each row works out its own countdown and button from these. A refresh
 * or a refused sweep brings a new answer along the same path, which replaces the data and restarts
 * the timers. A successful sweep writes the new standing into GameData.ArenaData and then
 * announces it by events, while a real fight hands over to FightView.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { dressButton } from '../../common/dressButton';
import { Dialog, Heading, IconButton, TextButton, Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { BATTLE_TYPE, openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { PlayInfoType, ResourceType } from '../../data/GameEnum';
import { GuideEventType, GuidePvpStep } from '../../data/guide';
import { getResourceName } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { RankRow } from '../../data/state';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { getRewardShow, showPlayerInfoView } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatNum } from '../../module/tools/numbers';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { ArenaFightType, buyTickets, getWinReward, openArenaRecordView, ticketLine } from './ArenaCtl';

/**
 * A server row with what fill adds to it. total and at are the same for all rows of one answer and
 * win over fields of that name in the row; dt is 0 unless the row brings its own.
 */
interface Opponent extends RankRow {
  /** Its place in the list, for an opponent who is no player. */
  index?: number;
  /** Seconds of protection, from the list's arrival on. */
  dt: number;
  /** Opponents in the list. */
  total: number;
  /** When the list came, in epoch milliseconds. */
  at: number;
}

/**
 * The u of an opponent who is no player; the place in the list identifies him instead.
 */
const NOBODY = -1;
/**
 * Against a last opponent of power 1000 the player needs more than 1200; 1200 itself is not
 * enough.
 */
const SWEEP_LAST = 1.2;

/** Whether a win against an opponent is granted without a battle. The last one in the list falls more easily. */
export function canSweep(own: number, other: number, isLast: boolean): boolean {
  // The last one is decided here alone, so the player's level does not count against him.
  if (isLast) return own > SWEEP_LAST * other;
  const { arenaRankBattleBreak, rankBattleBreakEnemy } = DataCfg.constConfig;
  // Both conditions must hold. With a factor of 0.8, an own power of 1250 comes to exactly 1000
  // and is enough against 1000, while 1249 comes to 999.2 and is not.
  return GameData.PlayerData.roleLevel >= arenaRankBattleBreak && other <= own * rankBattleBreakEnemy;
}

/**
 * Adds up the heroes under key 1 of defendTroop. Without a troop the sum is 0, and an id without
 * hero data adds 0 instead of turning the sum into NaN.
 */
const defencePower = (): number =>
  (GameData.ArenaData.defendTroop?.[1] ?? []).reduce((sum, id) => sum + (DataProxy.getHeroDataById(id)?.power ?? 0), 0);

class Prize extends BaseItem<{ type: string; num: number }> {
  icon!: Sprite;
  num!: Label;

  override onData(): void {
    this.icon.picture = paths.getItemIcon(this.data.type);
    this.num.text = formatNum(this.data.num);
  }
}
prefab(
  Prize,
  <Layout direction="row" height={36} spacing={2} hug>
    <Sprite bind="icon" width={34} height={34} />
    <Words bind="num" size={22} />
  </Layout>,
);

/** Somebody to challenge. */
export class ArenaSelectItem extends BaseItem<Opponent> {
  plate!: PlayerPlate;
  prizes!: BaseContent;
  eChallengeBtn!: ComButton;
  timer!: Node;
  timeLab!: Label;
  /**
   * Set by setBtn along with the button's label and read on the click, so that a press does what
   * the label said.
   */
  private sweeps = false;

  /**
   * itemID has to count from 0: among 5 opponents the last is the one with itemID 4.
   */
  private get isLast(): boolean {
    return this.itemID === this.data.total - 1;
  }
  /**
   * Taken from the clock at each call, so a late tick does not make the countdown drift. With dt
   * 60 and 2.9 seconds gone it gives 60 - 2 = 58. It falls below 0 once protection is over, so
   * users compare it with 0 or clamp it.
   */
  private get protection(): number {
    return this.data.dt - Math.floor((Date.now() - this.data.at) / 1000);
  }

  override onData(): void {
    const { n, l, h, p = 0, s } = this.data;
    this.plate.init({ headName: n, lvl: t('UI_HERO_2', l ?? 1), headIcon: h, power: p, score: s });
    // The reward follows from the opponent's power; at most its first two entries are shown.
    this.prizes.setData(getWinReward(p).slice(0, 2));
    this.setBtn();
  }

  /**
   * Draws either the lock with its countdown or the button, and calls itself again a second later
   * while protection lasts. The call that finds nothing left brings up the button and ends the
   * chain.
   */
  private setBtn(): void {
    // onData can run again while a call is still pending; without this line two chains would tick
    // in the same row.
    this.unschedule(this.setBtn);
    const left = this.protection;
    this.timer.active = left > 0;
    this.eChallengeBtn.node.active = left <= 0;
    this.timeLab.text = formatTime(Math.max(0, left), TimeLabelType.HMS);
    // Worked out anew at each draw and false during protection; a missing p counts as a power of
    // 0.
    this.sweeps = left <= 0 && canSweep(defencePower(), this.data.p ?? 0, this.isLast);
    dressButton(this.eChallengeBtn, this.sweeps ? 'neutral' : 'primary', t(this.sweeps ? 'JJC_INFO_50' : 'JJC_INFO_9'));
    if (left > 0) this.scheduleOnce(this.setBtn, 1);
  }

  onClickBtnItem() {
    const { u, index } = this.data;
    // For an opponent who is no player, the index goes along as text, for example pos=3.
    return showPlayerInfoView(PlayInfoType.Arena, u, u === NOBODY ? `pos=${index}` : undefined);
  }

  /**
   * Without a ticket, sweep and battle alike end at the purchase. A battle closes this window at
   * once, whereas a sweep leaves it open until the server has accepted it.
   */
  onClickChallengeBtn(): void {
    if (DataProxy.getResourceCnt(ResourceType.ArenaTicket) <= 0) buyTickets(this);
    else if (this.sweeps) this.sweep();
    else {
      ViewManager._ins.destroyView(ViewType.ArenaSelectView);
      ViewManager._ins.showView(ViewType.FightView, {
        data: {
          battleType: BATTLE_TYPE.ARENA,
          areadChallengeId: this.data.u,
          arenaFightType: ArenaFightType.challenge,
        },
      });
    }
  }

  private sweep(): void {
    // No battle is played, so win is fixed and sweep marks the reason; last tells which of the two
    // rules in canSweep applied.
    const body = {
      win: true,
      fightType: ArenaFightType.challenge,
      op: this.data.u,
      troop: GameData.ArenaData.arenaInfo.troop,
      sweep: true,
      last: this.isLast,
    };
    act(this, {
      post: ServerMsg.arena_fight_end,
      body,
      done: (answer) => {
        const [{ s, as = 0 }] = answer.settlementList;
        getRewardShow({ ...answer, extraLabel: t('JJC_INFO_49', s, as) });
        // Stored before the events go out, because ArenaView answers REFRESH_ARENARANK by drawing
        // from GameData.ArenaData.
        Object.assign(GameData.ArenaData, { list: answer.list, myRank: answer.myRank });
        EventCenter.dispatchEvent(EventConst.REFRESH_ARENABOX);
        EventCenter.dispatchEvent(EventConst.REFRESH_ARENARANK);
        ViewManager._ins.destroyView(ViewType.ArenaSelectView);
      },
      // Somebody else has just beaten him: his protection is to be seen.
      fail: (refusal) => refusal && ViewManager._ins.getViewComponent(ViewType.ArenaSelectView)?.reload(),
    });
  }
}
prefab(
  ArenaSelectItem,
  <ComButton
    width={640}
    height={132}
    pressScale={0.98}
    onClick="onClickBtnItem"
    with={<Sprite picture="images/windows/arena/selectItemBg" />}
  >
    <PlayerPlate bind="plate" x={-130} y={8} />
    <Layout
      direction="row"
      width={240}
      height={38}
      x={190}
      y={40}
      spacing={12}
      with={<BaseContent bind="prizes" item={Prize} />}
    />
    <TextButton bind="eChallengeBtn" width={210} height={72} size={26} x={190} y={-20} onClick="onClickChallengeBtn" />
    <node bind="timer" x={190} y={-18}>
      <Sprite picture={pictures.lock} width={36} height={36} x={-70} />
      <Words bind="timeLab" size={27} x={20} />
    </node>
  </ComButton>,
);

/** Five opponents to choose from. */
export class ArenaSelectView extends BaseView<{ opponentList: RankRow[] }> {
  list!: BaseContent<Opponent>;
  ticketLab!: Label;
  refreshBtn!: ComButton;
  refreshLab!: Label;

  protected override events() {
    return { [EventConst.REFRESH_ARENAROLL]: this.drawTickets };
  }

  override onOpen(): void {
    this.fill();
    this.drawTickets();
    features.showGuide(GuideEventType.GuidePvp, GuidePvpStep.Talk_4);
  }

  /**
   * Reads the list's own array of rows; an index without a row gives undefined.
   */
  getBaseItemByIndex(index: number): ArenaSelectItem | undefined {
    return this.list._items[index] as ArenaSelectItem | undefined;
  }

  /**
   * Runs on opening and after each new answer, so the old timer is removed before another is set.
   * The direct tick comes last: it draws without waiting a second and, with no cooldown left,
   * takes the new timer off again.
   */
  private fill(): void {
    const { opponentList } = this.data;
    const rest = { total: opponentList.length, at: Date.now() };
    this.list.setData(opponentList.map((row) => ({ dt: 0, ...row, ...rest }) as Opponent));
    this.unschedule(this.tick);
    this.schedule(this.tick, 1);
    this.tick();
  }

  private get cooldown(): number {
    return Countdown.left(openViewTimeType.arenaViewOpen, GameData.ArenaData.arenaInfo.remainRefreshTime);
  }

  private tick(): void {
    // Read once, so that the grey state and the time shown rest on the same value.
    const { cooldown } = this;
    setGrey(this.refreshBtn.node, cooldown > 0);
    if (cooldown > 0) {
      this.refreshLab.text = formatTime(cooldown, TimeLabelType.HMS);
      return;
    }
    setText(this.refreshLab, 'JJC_INFO_28');
    this.unschedule(this.tick);
  }

  private drawTickets(): void {
    this.ticketLab.text = ticketLine();
  }

  onClickRefresh(): void {
    // The click tests the cooldown itself and does not rely on the button being grey.
    if (this.cooldown > 0) {
      Toast.show(t('UI_STANDARD_48'));
      return;
    }
    // The price is only shown in the question; the request sent by refresh carries none.
    const cost = DataCfg.constConfig.arenaRefreshConsumeGold;
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: t('JJC_INFO_21', `${cost} ${getResourceName(ResourceType.Gold)}`),
        useNum: cost,
        useIcon: paths.getItemIcon(ResourceType.Gold),
        btnLab: t('JJC_INFO_28'),
        callback: () => this.refresh(),
      },
    });
  }

  private refresh(): void {
    act(this, { post: ServerMsg.arena_opponent_refresh, then: (answer) => this.take(answer) });
  }

  /** The same opponents, as they are now. */
  reload(): void {
    act(this, { get: ServerMsg.arena_opponent_show, quiet: true, then: (answer) => this.take(answer) });
  }

  /**
   * Replaces the window's data and draws from it; fill also sets a new arrival time, from which
   * the rows count their protection.
   */
  private take(answer: { opponentList: RankRow[] }): void {
    this.data = answer;
    this.fill();
  }

  onClickAddChallenge(): void {
    if (GameData.ArenaData.arenaInfo.remainBuyCnt > 0) buyTickets(this);
    else Toast.show(t('JJC_INFO_3'));
  }

  onClickRecord(): void {
    openArenaRecordView();
  }
}

/**
 * The strings name a ticketLab field and an onClickAddChallenge method, which the component whose
 * prefab holds this bar must have.
 */
export const TicketBar = (place: { y?: number }) => (
  <Layout direction="row" width={240} height={52} spacing={8} {...place}>
    <Sprite picture="images/commonItem/icon_arenaTicket" width={46} height={46} />
    <Words bind="ticketLab" font="title" size={28} />
    <IconButton picture={pictures.plus} width={44} height={44} onClick="onClickAddChallenge" />
  </Layout>
);

export default prefab(
  ArenaSelectView,
  <Dialog title="JJC_INFO_9" width={690} height={960}>
    <TicketBar y={392} />
    <Layout
      direction="column"
      width={640}
      height={700}
      spacing={8}
      y={8}
      justify="start"
      with={<BaseContent bind="list" item={ArenaSelectItem} />}
    />
    <Layout direction="row" width={560} height={92} spacing={30} y={-408}>
      <TextButton text="JJC_INFO_7" kind="quiet" width={210} onClick="onClickRecord" />
      <ComButton
        bind="refreshBtn"
        width={250}
        height={88}
        onClick="onClickRefresh"
        with={<Sprite picture={pictures.button.quiet} />}
      >
        <Heading bind="refreshLab" size={30} width={220} height={50} y={4} color={colors.white} />
      </ComButton>
    </Layout>
  </Dialog>,
);
