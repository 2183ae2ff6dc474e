/*
 * Draws the player's ladder: standing, victory chests, reward dots and tickets, all read from
 * GameData.ArenaData. Events redraw single parts from that shared state, while refresh asks the
 * server first and then draws everything. A tick each second keeps an open reward window's
 * countdown going and tells the refetcher how long it is to the nearest deadline. Opening leaves
 * the hub and changes the music, and closing undoes both.
 */
import { FullScreen, Gauge, Heading, Panel, Way, Words } from '../../common/kit';
import { PodiumOnTop, StandingView } from '../../common/RankingView';
import { colors, pictures } from '../../common/theme';
import { trackShare } from '../../common/trackShare';
import { isAuditHide } from '../../data/builds';
import { BATTLE_TYPE, openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { EShopType, EWarOrderType, MusicType, ResourceType } from '../../data/GameEnum';
import { GuideEventType, GuidePvpStep } from '../../data/guide';
import { ServerMsg } from '../../data/ServerMsg';
import type { RankRow } from '../../data/state';
import { type Label, Layout, type Node, type ProgressBar, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { getRewardShow, leaveHub, returnToHub } from '../../manager/openers';
import { Refetch } from '../../manager/Refetch';
import { SoundManager } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';
import { ArenaBoxItem } from './ArenaBoxItem';
import { keepLadder, openArenaRecordView } from './ArenaCtl';
import { ArenaRankItem } from './ArenaRankItem';
import { ArenaRewardType } from './ArenaRewardView';

/** Chests stand here on the track, from its start. */
const BOXES = [0.2, 0.44, 0.68, 0.92];
/**
 * Width of the gauge, and the scale that turns a share into a position: the chest at 0.2 stands
 * 0.2 * 560 = 112 from the start of the track.
 */
const TRACK = 560;

/** The ladder of the player's server. */
export class ArenaView extends StandingView<RankRow, undefined> {
  winLab!: Label;
  winBar!: ProgressBar;
  boxes!: Node;
  ticketLab!: Label;
  dayDot!: Node;
  weekDot!: Node;
  fundDot!: Node;
  fundBtn!: Node;
  btnChallenge!: Node;
  /**
   * Its callback is refresh, and tick feeds it the seconds left; both the callback and the
   * countdowns work on the same arenaInfo.
   */
  private readonly refetch = new Refetch(() => this.refresh());

  /**
   * REFRESH_ARENAUI is the one event here that goes to the server; the others redraw from what
   * GameData holds, so whoever sends them must have stored the new values first.
   */
  protected override events() {
    return {
      [EventConst.REFRESH_ARENARANK]: this.drawRanks,
      [EventConst.REFRESH_ARENABOX]: this.drawBoxes,
      [EventConst.REFRESH_ARENAUI]: this.refresh,
      [EventConst.UPDATE_DOT]: this.drawDots,
    };
  }

  override onOpen(): void {
    leaveHub();
    SoundManager._ins.changeBGM(MusicType.Arena);
    // Hidden here rather than left out of the prefab, because isAuditHide is asked at each
    // opening.
    this.fundBtn.active = !isAuditHide();
    this.draw();
    this.schedule(this.tick, 1);
    this.tick();
    features.showGuide(GuideEventType.GuidePvp, GuidePvpStep.Click_Battle);
  }

  /**
   * Counterpart of onOpen: each step there that reaches beyond this window, the music and the hub,
   * is taken back here.
   */
  override onClose(): void {
    SoundManager._ins.changeBGM(MusicType.Main);
    returnToHub();
  }

  private draw(): void {
    this.drawRanks();
    this.drawBoxes();
    this.drawDots();
  }

  private drawRanks(): void {
    this.showStanding(GameData.ArenaData);
  }

  /**
   * Sets the bar and the chests from the same reward rows. trackShare bends the scale so that the
   * bar meets a chest just when its victories are reached: with marks at 5, 10, 20 and 30, 15 wins
   * lie halfway between 0.44 and 0.68, at 0.56.
   */
  private drawBoxes(): void {
    const { arenaInfo } = GameData.ArenaData;
    const rows = DataCfg.arenaSumRewards;
    this.winLab.text = formatNum(arenaInfo.winCount);
    this.winBar.progress = trackShare(
      arenaInfo.winCount,
      rows.map((row) => row.sumVictoryTime),
      BOXES,
    );
    this.boxes.children.forEach((node, i) => {
      const box = node.getComponent(ArenaBoxItem)!;
      // The prefab makes one chest for each entry of BOXES. A chest without a reward row is hidden
      // and gets no data; rows beyond the last chest are not shown.
      node.active = !!rows[i];
      box.itemID = i;
      if (rows[i]) box.data = { row: rows[i], arenaInfo };
    });
  }

  /**
   * Besides the dots this draws the ticket count, so UPDATE_DOT refreshes both. The day and week
   * dots also steer onClickReward, which reads their active state.
   */
  private drawDots(): void {
    const { arenaInfo, honorFundDot } = GameData.ArenaData;
    this.dayDot.active = !!arenaInfo.dayRewardDot;
    this.weekDot.active = !!arenaInfo.weekRewardDot;
    // Number turns a missing value into NaN, which is not above 0, so the dot stays off.
    this.fundDot.active = Number(honorFundDot) > 0;
    this.ticketLab.text = formatNum(DataProxy.getResourceCnt(ResourceType.ArenaTicket));
  }

  /**
   * Any type other than day is treated as week. Both cooldowns are counted from the same
   * arenaViewOpen mark.
   */
  private secondsLeft(type: ArenaRewardType): number {
    const { dayCooldown, weekCooldown } = GameData.ArenaData.arenaInfo;
    return Countdown.left(openViewTimeType.arenaViewOpen, type === ArenaRewardType.day ? dayCooldown : weekCooldown);
  }

  private tick(): void {
    const window = ViewManager._ins.getViewComponent(ViewType.ArenaRewardView);
    // The reward window may be closed, in which case nothing is shown; when open, it is given the
    // time for the type it displays.
    window?.showTime(this.secondsLeft(window.mType));
    // The nearer deadline counts: with 3600 seconds to the day's end and 90000 to the week's, 3600
    // is passed on.
    this.refetch.tick(Math.min(this.secondsLeft(ArenaRewardType.day), this.secondsLeft(ArenaRewardType.week)));
  }

  private refresh(): void {
    // draw reads GameData and not the answer, so keepLadder has to have stored the answer by the
    // time it runs.
    act(this, { get: ServerMsg.arena_show, keep: keepLadder, then: () => this.draw() });
  }

  /**
   * One handler for two buttons: a lit dot means there is something to claim, otherwise the reward
   * window opens. The prefab passes "0" for day and "1" for week, and these must match the numbers
   * of ArenaRewardType.
   */
  onClickReward(parameter: string): void {
    const type = Number(parameter) as ArenaRewardType;
    // The server is sent the enum member's name, found by its number; this needs a numeric enum
    // that exists at run time.
    const rewardType = ArenaRewardType[type]!;
    if (!(type === ArenaRewardType.day ? this.dayDot : this.weekDot).active) {
      ViewManager._ins.showView(ViewType.ArenaRewardView, { data: { type, endTime: this.secondsLeft(type) } });
      return;
    }
    act(this, {
      post: ServerMsg.arena_rank_reward,
      body: { rewardType },
      // Puts the claimed dot out, provided arenaInfo has been updated by then; until the dot is
      // off, another press would claim again.
      then: () => this.drawDots(),
      done: (answer) => getRewardShow({ ...answer, extraLabel: t('JJC_INFO_43', answer.rank) }),
    });
  }

  onClickChallenge(): void {
    act(this, {
      get: ServerMsg.arena_opponent_show,
      // The answer becomes the window's data as it is, so it must carry the opponentList that
      // ArenaSelectView reads.
      then: (data) => ViewManager._ins.showView(ViewType.ArenaSelectView, { data }),
    });
  }

  onClickSave(): void {
    const { defendTroop } = GameData.ArenaData;
    ViewManager._ins.showView(ViewType.ArenaSaveView, { data: { battleType: BATTLE_TYPE.ARENA, defendTroop } });
  }

  onClickRecord(): void {
    openArenaRecordView();
  }

  onClickShop(): void {
    features.openShopView({ type: EShopType.WarOrder, childType: EWarOrderType.HonorFund });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.ArenaHelpView);
  }
}

/**
 * list and ownRow are bound here without being declared in ArenaView, so they have to come from
 * StandingView. The boxes node starts at 58 - 280 = -222, the left end of a gauge 560 wide and
 * centred on 58, which lets each chest use share * TRACK as its x.
 */
export default prefab(
  ArenaView,
  <FullScreen title="JJC_INFO_5" background="images/windows/arena/background" onClickHelp="onClickHelp">
    <Panel kind="window" width={720} height={176} top={122} centerX={0}>
      <Words
        text="JJC_INFO_6"
        size={20}
        width={120}
        height={52}
        x={-288}
        y={34}
        fit="shrinkWrap"
        color={colors.inkSoft}
      />
      <Heading bind="winLab" size={46} width={120} height={60} x={-288} y={-26} color={colors.gold} />
      <Gauge bind="winBar" width={TRACK} height={26} x={58} y={-34} tint={0xffb42e} />
      <node bindNode="boxes" x={58 - TRACK / 2} y={10}>
        {BOXES.map((share) => (
          <ArenaBoxItem x={share * TRACK} />
        ))}
      </node>
    </Panel>
    <Heading text="JJC_INFO_12" font="text" size={21} width={250} height={30} top={300} left={40} />
    <Layout direction="row" width={700} height={116} spacing={14} top={332} centerX={0}>
      <Way text="JJC_INFO_11" picture="images/windows/arena/day" parameter="0" dot="dayDot" onClick="onClickReward" />
      <Way text="JJC_INFO_10" picture="images/windows/arena/week" parameter="1" dot="weekDot" onClick="onClickReward" />
      <Way text="JJC_INFO_8" picture="images/windows/arena/lineup" onClick="onClickSave" />
      <Way text="JJC_INFO_7" picture="images/windows/arena/log" onClick="onClickRecord" />
      <Way
        bindNode="fundBtn"
        text="SC_ZL_INFO_3"
        picture="images/windows/arena/fund"
        dot="fundDot"
        onClick="onClickShop"
      />
    </Layout>
    <node
      left={30}
      right={30}
      top={456}
      bottom={286}
      with={<BaseList bind="list" item={ArenaRankItem} spacing={8} bottom={12} />}
    >
      <PodiumOnTop />
    </node>
    <node width={690} height={124} bottom={152} centerX={0}>
      <ArenaRankItem bind="ownRow" />
    </node>
    <ComButton
      bindNode="btnChallenge"
      width={320}
      height={112}
      bottom={18}
      centerX={0}
      onClick="onClickChallenge"
      with={<Sprite picture={pictures.button.primary} />}
    >
      <Heading text="JJC_INFO_9" size={38} width={280} height={54} y={16} />
      <Layout direction="row" width={200} height={40} spacing={6} y={-28}>
        <Sprite picture="images/commonItem/icon_arenaTicket" width={36} height={36} />
        <Heading bind="ticketLab" size={26} />
      </Layout>
    </ComButton>
  </FullScreen>,
);
