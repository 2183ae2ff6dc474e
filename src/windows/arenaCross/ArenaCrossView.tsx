/*
 * Runs the arena's main screen: the top three, the player's grade, tickets, the season clock and
 * the ways into the other windows. Opening takes one of three paths by what GameData holds: no
 * running season leads to the settlement, a troop without heroes to the welcome, everything else
 * to the menus. Once the menus are in, a tick each second redraws the clocks and feeds the
 * refetch, whose answer either refreshes the screen or, when the season is over, opens it anew. A
 * match takes the menus away, and a failure on the way brings them back.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { HeroFigure } from '../../common/HeroFigure';
import { BackButton, Backdrop, Heading, IconButton, TextButton, TitlePlate, Way } from '../../common/kit';
import { PODIUM_HEIGHT, Podium, podiumSteps } from '../../common/Podium';
import { Rays } from '../../common/Rays';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { MusicType, ResourceType } from '../../data/GameEnum';
import { type GetPath, ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { leaveHub, returnToHub } from '../../manager/openers';
import { Refetch } from '../../manager/Refetch';
import { SoundManager } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import type { WindowPath } from '../../manager/ViewType';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { arrive, depart, settle, shrink } from '../../module/motion';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { ArenaFightType } from './ArenaCrossAnimView';
import { ArenaCrossGradeNode } from './ArenaCrossGradeNode';
import { changeOf, GradeStatusType, type GradeTriple } from './grades';
import { seasonSeconds, showCard, troopHeroes } from './season';

const PLACES = 3;
/** How the menus come in, and from where. */
const menus = [
  { name: 'bottomMainNode', from: { y: -420 }, delay: 0, ease: 'sineOut' },
  { name: 'leftNode', from: { x: -180 }, delay: 0.1, ease: 'backOut' },
  { name: 'rankNode', from: { y: 460 }, delay: 0.1, ease: 'backOut' },
] as const;
const SLIDE_SECONDS = 0.25;

/** The weekly arena in which players of several servers meet. */
export class ArenaCrossView extends BaseView {
  rankNode!: Node;
  leftNode!: Node;
  bottomMainNode!: Node;
  btnClose!: Node;
  gradeItem!: ArenaCrossGradeNode;
  podium!: Podium;
  /** For who has not put a troop together yet. */
  invitation!: Node;
  newcomer!: HeroFigure;
  seasonLab!: RichText;
  ticketLab!: Label;
  ticketTimeLab!: Label;
  rewardDot!: Node;
  /**
   * The grade as last drawn, null until the first drawing; updateGrade compares with it to choose
   * what to animate.
   */
  private shown: GradeTriple | null = null;
  /**
   * Gets the seconds until the next expected change from every tick, and calls updateData when new
   * data are due.
   */
  private readonly refetch = new Refetch(() => this.updateData());

  /**
   * The end of the troop setting goes straight to the menus, while ARENA_CROSS_START_REMAIN_END
   * runs the whole choice of onOpen again, since the season may have ended meanwhile.
   */
  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.updateTicket,
      [EventConst.ARENA_CROSS_FIRST_TROOP_SET_END]: this.enter,
      [EventConst.ARENA_CROSS_START_REMAIN_END]: this.onOpen,
      [EventConst.UPDATE_DOT]: this.updateDot,
    };
  }

  /**
   * Runs not just on opening but also on an event and after a refetch that finds the season over,
   * so it first clears what an earlier run may have left: a waiting settlement and the invitation.
   */
  override onOpen(): void {
    leaveHub();
    SoundManager._ins.changeBGM(MusicType.ArenaCross);
    const { valid, troop } = GameData.ArenaCrossData;
    this.unschedule(this.settle);
    this.invitation.active = false;
    // Written as a negation so that a missing number counts as no season too; valid <= 0 would let
    // undefined through.
    if (!(valid > 0)) {
      // Between two seasons there is nothing to ask for but the next one, and the settlement does that.
      this.unschedule(this.tick);
      this.showMainNode(false);
      this.settle();
    } else if (troop && !(troop[1] ?? []).some((id) => id > 0)) {
      // A troop of { 1: [0, 0, 0] }, or one without a list under 1, holds no hero and leads to the
      // welcome; a single id above 0 is enough for the menus. If there is no troop record at all,
      // the menus come as well.
      this.showMainNode(false);
      this.welcome();
    } else this.enter();
  }

  /** Who closes the welcome is still asked in, by a captain who waits on the sand. */
  welcome(): void {
    // The welcome may be closed after this view has gone, and then there are no nodes left to
    // invite on.
    ViewManager._ins.showView(ViewType.ArenaCrossFirstTroopView, { onClose: () => this.isValid && this.invite() });
  }

  private invite(): void {
    // With a troop he is in.
    if (this.rankNode.active) return;
    // The troop may have been put together while the welcome was open, so it is read afresh here;
    // ids without a known hero do not count.
    if (troopHeroes().length > 0) {
      this.enter();
      return;
    }
    this.invitation.active = true;
    const { headImg } = GameData.PlayerData;
    // The captain is the hero whose number is the player's portrait, else the first hero he owns,
    // else 0 for none.
    this.newcomer.heroId = (DataProxy.getHeroCfgById(Number(headImg)) ?? GameData.HeroData.heroes[0])?.uuid ?? 0;
  }

  override onClose(): void {
    SoundManager._ins.changeBGM(MusicType.Main);
    returnToHub();
  }

  /** The settlement waits until the player has closed what he was looking at. */
  private settle(): void {
    const { ArenaCrossView: hub, ArenaCrossEndView: settlement, TopCoinView } = ViewType;
    // As long as something else is in the way this asks again every half second. The method is
    // passed as it is, not wrapped in a function, so that onOpen can unschedule it.
    if (ViewManager._ins.isHasViewShow(hub, settlement, TopCoinView)) this.scheduleOnce(this.settle, 0.5);
    else ViewManager._ins.showView(settlement);
  }

  private enter(): void {
    // The invitation and the menus share the middle of the screen, so it has to go before they
    // come.
    this.invitation.active = false;
    this.showMenus();
    this.updateView();
  }

  private showMainNode(isShown: boolean): void {
    for (const { name } of menus) this[name].active = isShown;
    this.gradeItem.node.active = isShown;
    // The way back stays open even while the menus are hidden. It was shrunk by hideMenus if a
    // match was sought, so it is brought to its normal state here.
    settle(this.btnClose);
    this.btnClose.active = true;
  }

  private showMenus(): void {
    // The nodes are made active before they start to move. What is left of each entry, delay and
    // ease, goes on to arrive: leftNode starts 180 to the left, waits 0.1 seconds and slides in
    // for 0.25.
    this.showMainNode(true);
    for (const { name, from, ...course } of menus) arrive(this[name], from, SLIDE_SECONDS, course);
    this.gradeItem.actShow(0.2);
  }

  /** Only the badge stays. */
  private hideMenus(): void {
    // The offsets are the ones used for coming in, so each menu leaves to the side it came from.
    for (const { name, from, delay } of menus) depart(this[name], from, SLIDE_SECONDS, { delay });
    shrink(this.btnClose);
  }

  private updateView(): void {
    this.updateGrade();
    const top = GameData.ArenaCrossRankingTop3;
    const winners = top.map(({ h, n, z = 0 }) => ({ name: n, head: h, note: t('CBL_SZ_INFO_21', z) }));
    // The podium is filled completely or not at all: with two winners known it gets an empty list.
    this.podium.show(winners.length < PLACES ? [] : winners);
    // This method runs again after each refetch; without taking the old tick off first, the order
    // of schedule and unschedule would have to guard against two clocks at once.
    this.unschedule(this.tick);
    this.schedule(this.tick, 1);
    // Fills the labels now instead of a second later.
    this.tick();
    this.updateDot();
  }

  private updateGrade(): void {
    const now = GameData.ArenaCrossData.gradeInfo;
    const [grade, stage, stars] = now;
    // The comparison must come before shown is overwritten. From [2, 3, 1] to [2, 2, 0] it yields
    // UpStage, for a lower stage number is the better one and stars count only within the same
    // stage.
    const change = changeOf(this.shown, now);
    const isFirst = !this.shown;
    // A fresh array, so that a later change to gradeInfo in place cannot alter what the next
    // comparison starts from.
    this.shown = [grade, stage, stars];
    if (isFirst || change === GradeStatusType.None) this.gradeItem.initGrade(grade, stage, stars);
    else this.scheduleOnce(() => this.gradeItem.initGrade(grade, stage, stars, change), 0.3);
  }

  /**
   * With a limit of 10, a count of 4 reads "4/10", moved left to make room for the countdown; at
   * 10 or more the countdown is blank and the count stands in the middle.
   */
  private updateTicket(): void {
    const count = DataProxy.getResourceCnt(ResourceType.RankBattleTicket);
    const limit = DataCfg.constConfig.rankBattleTicketLimit;
    const isFull = count >= limit;
    this.ticketLab.text = `${count}/${limit}`;
    const { ticketRemainSecond } = GameData.ArenaCrossData;
    // Alone it has the whole place between the ticket and the plus.
    this.ticketLab.node.x = isFull ? 0 : -52;
    this.ticketTimeLab.text = isFull ? '' : formatTime(ticketRemainSecond, TimeLabelType.HMS);
  }

  private tick(): void {
    this.updateTicket();
    const { valid, ticketRemainSecond } = GameData.ArenaCrossData;
    const time = formatTime(seasonSeconds(), TimeLabelType.AllTimeTwo);
    this.seasonLab.text = `<outline color=#2a1f3d width=2><b>${t('XSHD_16')} <color=#ABDC78>${time}</c></b></outline>`;
    const isFull = DataProxy.getResourceCnt(ResourceType.RankBattleTicket) >= DataCfg.constConfig.rankBattleTicketLimit;
    // The nearer of two moments counts, the season's end or the next ticket: 5000 and 120 seconds
    // give 120. With full tickets none is being waited for, so the season's 5000 is used.
    this.refetch.tick(isFull ? valid : Math.min(valid, ticketRemainSecond));
  }

  private updateData(): void {
    // Neither request waits for the other; a changed ticket count reaches the label through
    // UPDATE_RESOURCE or the next tick.
    act(this, { post: ServerMsg.player_resource, quiet: true });
    act(this, {
      get: ServerMsg.ranking_show,
      quiet: true,
      // When the season has run out, onOpen stops the tick and turns to the settlement.
      then: () => (GameData.ArenaCrossData.valid > 0 ? this.updateView() : this.onOpen()),
    });
  }

  private updateDot(): void {
    const { maxGrade, gradeRewardGot = {} } = GameData.ArenaCrossData;
    // The same condition as isCanGot in the reward window; if one changes the other must follow,
    // or the dot would promise a reward that cannot be claimed there.
    this.rewardDot.active = DataCfg.rankingGradeRewards.some(
      ({ grade }) => grade <= maxGrade && !gradeRewardGot[grade],
    );
  }

  onClickBtnHead(place: string) {
    // The parameter is the index of the podium button as text, "0" to "2", and also the index in
    // the top three. A place without a player gives false.
    const row = GameData.ArenaCrossRankingTop3[Number(place)];
    return !!row && showCard(row);
  }

  onClickBtnMatch(): void {
    if (DataProxy.getResourceCnt(ResourceType.RankBattleTicket) > 0) this.initMatching();
    else {
      Toast.show(t('UI_FUNCTION_40'));
      ViewManager._ins.showView(ViewType.ArenaCrossAddTicket);
    }
  }

  private initMatching(): void {
    // The mask is taken before the menus leave, so that nothing can be pressed on their way out.
    // Both outcomes must release it, or the screen would stay blocked.
    const release = ViewManager._ins.clickMask.take(this);
    this.hideMenus();
    act(this, {
      post: ServerMsg.ranking_match,
      then: (answer) =>
        this.gradeItem.actMatching(answer.rankingEnemyInfo.h, () => {
          // On success the mask is kept until the badge has finished its matching animation; on
          // failure it is released at once.
          release();
          const _type = answer.rankingEnemyInfo.c === 1 ? ArenaFightType.Slog : ArenaFightType.Normal;
          const data = { ...answer, _type };
          // The menus are still away at this point. If the next window fails, this event leads to
          // onOpen, which brings them back.
          const back = () => EventCenter.dispatchEvent(EventConst.ARENA_CROSS_START_REMAIN_END);
          ViewManager._ins.showView(ViewType.ArenaCrossAnimView, { layer: LayerType.topLayer, data, onFail: back });
        }),
      // The answer may come while the menus are still leaving; showMenus then turns them round.
      fail: () => {
        release();
        this.showMenus();
      },
    });
  }

  onClickBtnTroop(): void {
    const data = { battleType: BATTLE_TYPE.ARENA_CROSS as const, defendTroop: GameData.ArenaCrossData.troop };
    ViewManager._ins.showView(ViewType.ArenaSaveView, { data });
  }

  onClickBtnRank(): void {
    this.openWith(ServerMsg.ranking_rank, ViewType.ArenaCrossRankView);
  }
  onClickBtnRecord(): void {
    this.openWith(ServerMsg.ranking_record, ViewType.ArenaCrossRecordView);
  }

  private openWith(path: GetPath, window: WindowPath): void {
    // The window is opened from the answer, so it has its data from the start.
    act(this, { get: path, then: (data) => ViewManager._ins.showView(window, { data }) });
  }

  onClickBtnReward(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossRewardView);
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossHelpView);
  }

  onClickBtnAddTicket(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossAddTicket);
  }

  override onClickClose(): void {
    super.onClickClose();
    // This screen opens both windows itself, so they are taken down along with it.
    ViewManager._ins.destroyView(ViewType.ArenaCrossFirstTroopView);
    ViewManager._ins.destroyView(ViewType.ArenaCrossEndView);
  }
}

export default prefab(
  ArenaCrossView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture="images/windows/arenaCross/background" />
    <node left={0} right={0} top={0} bottom={0} with={<ScreenFit />}>
      <node bind="rankNode" width={640} height={PODIUM_HEIGHT} top={104} centerX={0} scale={0.86}>
        <Podium bind="podium">
          {podiumSteps.map(({ x }, place) => (
            <ComButton width={200} height={300} x={x} parameter={String(place)} onClick="onClickBtnHead" />
          ))}
        </Podium>
      </node>
      <ArenaCrossGradeNode bind="gradeItem" centerX={0} centerY={-40} />
      <node bind="invitation" centerX={0} centerY={0} active={false}>
        <Rays width={900} height={900} y={60} opacity={90} />
        <Sprite picture="images/kit/plinth" width={420} height={118} y={-122} />
        <HeroFigure bind="newcomer" y={-104} scale={0.94} />
        <Heading text="RANK_INFO_03" size={40} width={680} height={56} y={392} color={colors.gold} />
        <Heading text="RANK_INFO_04" font="text" size={28} width={640} height={40} y={340} />
        <TextButton text="RANK_INFO_05" kind="confirm" size={40} width={340} height={112} y={-270} onClick="welcome" />
      </node>
      <Layout bindNode="leftNode" direction="column" width={116} height={480} spacing={10} left={16} centerY={0}>
        <Way picture="images/windows/arena/rank" text="UI_STANDARD_63" onClick="onClickBtnRank" />
        <Way picture="images/windows/arena/log" text="UI_SUMMON_34" onClick="onClickBtnRecord" />
        <Way picture="images/windows/arena/gifts" text="MMSS_INFO_17" onClick="onClickBtnReward" dot="rewardDot" />
        <Way picture="images/windows/arena/lineup" text="JJC_INFO_8" onClick="onClickBtnTroop" />
      </Layout>
      <node bind="bottomMainNode" left={0} right={0} bottom={0} height={380}>
        <RichText bind="seasonLab" fontSize={27} y={126} />
        <Sprite picture={pictures.pill} width={340} height={62} y={66}>
          <Sprite picture="images/commonItem/icon_rankBattleTicket" width={52} height={52} x={-132} />
          <Heading bind="ticketLab" size={29} />
          <Heading bind="ticketTimeLab" font="text" size={20} x={52} color={0xabdc78} />
          <IconButton picture={pictures.plus} width={50} height={50} x={142} onClick="onClickBtnAddTicket" />
        </Sprite>
        <TextButton text="RANK_INFO_22" size={42} width={360} height={112} y={-44} onClick="onClickBtnMatch" />
      </node>
      <node left={0} right={0} top={0} height={110}>
        <TitlePlate text="Rank_Name" width={420} top={14} />
        <IconButton picture={pictures.help} onClick="onClickBtnHelp" right={16} top={16} />
      </node>
      <BackButton bindNode="btnClose" />
    </node>
  </node>,
);
