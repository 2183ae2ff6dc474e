/*
 * Assembles the hub from its parts and keeps them current. Opening draws the parts, then settles
 * the tutorial, then looks for unlocks, while events in between refresh single parts. The first
 * tutorial divides the behaviour: until it ends, much of the screen is hidden and a check once a
 * second watches whether the tutorial got lost; `endGuide` then shows what was held back. Buttons
 * in the prefab name their handlers by string and pass string parameters, which the click methods
 * turn into a jump, a request or a window.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { CommonFuncItem } from '../../common/CommonFuncItem';
import { Heading, IconButton, RedDot } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { BATTLE_TYPE, Const } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { hasAnyDot, hasDot, hasHeroDot, hasRecruitDot } from '../../data/dots';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { GotoType, ResourceType } from '../../data/GameEnum';
import { Global, I18Global } from '../../data/Global';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import { ServerMsg } from '../../data/ServerMsg';
import { FuncMain, FuncModel, isUnlockFunction } from '../../data/unlock';
import { type Label, Layout, type Node, type NodeProps, prefab, Skeleton, Sprite, stage, Widget } from '../../engine';
import { act, ask } from '../../manager/act';
import { chat } from '../../manager/chatHooks';
import { clientFlag, setClientFlag } from '../../manager/clientFlags';
import { features } from '../../manager/features';
import { type ContactButton, host } from '../../manager/host';
import { gotoView } from '../../manager/jumps';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { grow } from '../../module/motion';
import { formatNum } from '../../module/tools/numbers';
import { MainChatNode } from '../chat/MainChatNode';
import { contactSupport } from '../setting/support';
import { EventBanners } from './EventBanners';
import { FreeSeat } from './FreeSeat';
import { FunctionGuides } from './functionGuides';
import { showDisplayWindow, ttPageGoto } from './greetings';
import { IdleChest } from './IdleChest';
import { MainMapNode } from './MainMapNode';
import { MainTaskNode } from './MainTaskNode';
import { PlayerBar } from './PlayerBar';
import { coverWithContactButton, platformButtons } from './platformButtons';
import { canMoveOn, StageRoad } from './StageRoad';
import { announceUnlocks } from './unlocks';

type Finish = () => void;

/**
 * The home screen. It stays for the whole login; full-screen windows hide it, and each time it shows itself again it
 * looks at everything anew.
 */
export class MainView extends BaseView {
  mainMapNode!: MainMapNode;
  topNode!: Node;
  playerBar!: PlayerBar;
  mainTask!: MainTaskNode;
  road!: StageRoad;
  freeSeat!: FreeSeat;
  chest!: IdleChest;
  btnHero!: Node;
  btnRecruit!: Node;
  btnRightMenu!: Node;
  btnGameClub!: Node;
  menuBottomLayout!: Node;
  adventure!: CommonFuncItem;
  match!: CommonFuncItem;
  sideButtons!: Node;
  platformRow!: Node;
  arenaTicketNum!: Label;
  ticketBadge!: Node;
  autoFishing!: Node;
  rotationBannerNode!: Node;
  arenaCrossBtn!: Node;
  mainBannerUnlock!: Node;
  mainChat!: Node;
  spineHelp!: Node;
  ttCustom!: Node;

  /**
   * Made in `onLoad`, since it needs two nodes of the prefab; `guides` needs only the view and is
   * made with it.
   */
  private banners!: EventBanners;
  private readonly guides = new FunctionGuides(this);
  /**
   * Made by `initView` at an opening and destroyed in `onClose`, so it does not outlast the time
   * the hub is open.
   */
  private ttCustomer: ContactButton | null = null;
  /**
   * Seconds in a row in which `recallGuide` found neither a guide nor another window.
   */
  private secondsAlone = 0;

  // What the tutorial points at.

  get fightBtn(): Node {
    return this.road.fightBtn;
  }
  get btnHangUp(): Node {
    return this.chest.node;
  }
  /** The gated buttons; the first two are the adventure and the arena. */
  get comFuncs(): CommonFuncItem[] {
    // Put in front by hand, because the search below promises no such places; the filter keeps the
    // two from being listed twice. The list is built anew at each read, so hold on to it rather
    // than reading it repeatedly in a loop.
    const first = [this.adventure, this.match];
    return [...first, ...this.node.getComponentsInChildren(CommonFuncItem).filter((item) => !first.includes(item))];
  }

  protected override events() {
    return {
      [EventConst.UPDATE_DOT]: this.updateDot,
      [EventConst.UPDATE_UNLOCK_FUNCTION]: this.updateFunc,
      // The arrows look up their part when the event arrives, so the parts need not be bound yet
      // when `events` is called.
      [EventConst.UPDATE_HANGUP_TIME]: () => this.chest.initHangUp(),
      [EventConst.UPDATE_RESOURCE]: () => this.playerBar.updateCoin(),
      [EventConst.UPDATE_MAIN_TASK]: () => this.mainTask.initTask(),
      [EventConst.GUIDE_FIRST_OVER]: this.endGuide,
      [EventConst.GUIDE_UNLOCK_FUNCTION_START]: ({ funcId }: { funcId: number }) => this.guides.add(funcId),
      [EventConst.REFRESH_HEAD]: () => this.playerBar.setNowHead(),
      [EventConst.REFRESH_ROTATIONBANNER]: () => void this.banners.refresh(),
      [EventConst.UPDATE_TT_BUTTON]: this.updatePlatformButtons,
      [EventConst.UPDATE_ALI_BUTTON]: this.updatePlatformButtons,
      [EventConst.GAME_CLUB_REFRESH]: this.updatePlatformButtons,
    };
  }

  onLoad(): void {
    this.banners = new EventBanners(this.rotationBannerNode, this.arenaCrossBtn);
    // The road and the free seat share one handler. The `true` merely fills the unused first
    // parameter; as no `onEnd` is passed, the fight counts as started by a tap.
    this.road.onFight = this.freeSeat.onTap = () => this.onClickFight(true);
    const overlay = { layer: LayerType.userIdLayer, noLoading: true };
    if (Global.isTTTOVA && !Global.isAudit) ViewManager._ins.showView(ViewType.RecordTTView, overlay);
    ViewManager._ins.showView(ViewType.UserIdView, overlay);
    stage.on('resize', this.placeBanners, this);
    // Called once by hand, since `resize` tells only of later changes.
    this.placeBanners();
    // The login may have left them open.
    for (const type of [ViewType.CommonTipView, ViewType.LoginFixView]) ViewManager._ins.destroyView(type);
  }

  onDestroy(): void {
    stage.off('resize', undefined, this);
  }

  /** On a low screen the heroes' heads are where the arena's badge hangs; there it goes beside the events. */
  private placeBanners(): void {
    // A height of 1400 puts the badge at 560, 20. A height of exactly 1450 no longer counts as low
    // and gives 128, -152.
    const { x, y } = stage.height < LOW_SCREEN ? { x: 560, y: 20 } : { x: 128, y: -152 };
    this.arenaCrossBtn.setPosition(x, y);
  }

  override onOpen(): void {
    // Read and lowered in one go: the greetings belong to the first opening, and later ones find
    // false unless the flag is raised again.
    const isLogin = Const.FIST_OPEN_MAINVIEW;
    Const.FIST_OPEN_MAINVIEW = false;
    // Taken before `initGuide`, which may itself end the tutorial. In that case the newcomer's
    // branch below still starts the schedule, and `recallGuide` removes itself at its first run.
    const isNewcomer = !features.isGuideEnd(GuideEventType.GuideFirst);
    if (isLogin) {
      if (!isNewcomer) void this.banners.greet();
      ttPageGoto();
    }
    this.initView();
    this.initGuide();
    // The level-up window takes the place of `updateFunc` in this pass, so unlocks are not
    // announced along with it from here; they are looked for at the next opening or on
    // `UPDATE_UNLOCK_FUNCTION`.
    if (Global.isRoleLevelUp) {
      Global.isRoleLevelUp = false;
      ViewManager._ins.showView(ViewType.RoleLevelUpView);
    } else this.updateFunc();
    if (!isNewcomer) this.showEvents();
    else {
      // Removed before it is added, so that one counter runs however often the view opens; two
      // would reach the limit too early.
      this.unschedule(this.recallGuide);
      this.schedule(this.recallGuide, 1);
    }
    showDisplayWindow(isLogin);
  }

  override onClose(): void {
    this.ttCustomer?.destroy();
    this.ttCustomer = null;
  }

  /**
   * Runs at each opening, because the data may have changed while another window hid the hub.
   */
  private initView(): void {
    this.updateDot();
    this.road.initBarrier();
    this.chest.initHangUp();
    this.playerBar.updateCoin();
    this.mainTask.initTask();
    this.playerBar.setNowHead();
    this.updatePlatformButtons();
    this.ttCustom.active = Global.isTTTOVA;
    this.ttCustomer = coverWithContactButton(this.ttCustom, this.topNode.getComponent(Widget));
  }

  // Unlocks and dots

  updateFunc(): void {
    // The buttons are refreshed during the tutorial as well; only the announcements below wait for
    // its end, when `endGuide` calls this method again.
    for (const item of this.comFuncs) item.refreshItem();
    const isTutorialOver = features.isGuideEnd(GuideEventType.GuideFirst);
    // The first tutorial's end looks for everything that has opened by then.
    if (isTutorialOver) {
      announceUnlocks({
        guide: (funcKey) => this.guides.add(funcKey),
        refreshBanners: () => void this.banners.refresh(),
        refreshArenaBanner: () => void this.banners.refreshArena(),
      });
    }
    // This node is the parent of both banner nodes, so switching it off hides them whatever their
    // own state.
    this.mainBannerUnlock.active = isTutorialOver;
    // This button is built without a `func`, so it is not among `comFuncs` and its unlock has to
    // be asked for separately.
    this.btnGameClub.active = isUnlockFunction(FuncModel.Main, FuncMain.Vornhouse);
    this.loadCrossChat();
  }

  /** What was written in the cross-server channel before it opened to the player is fetched once. */
  private loadCrossChat(): void {
    const record = Const.CHAT_UNLOCK_ZONE_ALL_RECORD;
    const level = DataCfg.constConfig.crossServerChatLevel;
    // The player's level must reach the configured one, and equal is enough: with a limit of 30,
    // level 29 stops here and level 30 goes on. A flag that is already set stops it too.
    if (GameData.PlayerData.roleLevel < level || clientFlag(record)) return;
    chat.reloadHubLines(() => EventCenter.dispatchEvent(EventConst.CHAT_MAIN_UPDATE));
    setClientFlag(record);
  }

  updateDot(): void {
    this.playerBar.setProgress();
    const dot = (button: Node, on: boolean) => {
      button.getChild('redpoint')!.active = on;
    };
    dot(this.btnHero, hasHeroDot());
    dot(this.btnRecruit, hasRecruitDot());
    dot(this.btnRightMenu, hasAnyDot(FuncModel.MainRight));
    dot(this.btnGameClub, !!I18Global.vornHouseDot);
    // The item sits on the button's own node, so `item.node` is the button that carries the dot.
    for (const item of this.comFuncs) {
      dot(item.node, hasDot(FuncModel.Main, item.funcKey));
      // Its button goes with the last gift.
      if (item.funcKey === FuncMain.NewbieGift) item.refreshItem();
    }
    this.autoFishing.active = Global.isAutoFishing;
    // While `canMoveOn()` holds, a tap on the fight button leads to the next chapter. The free
    // seat shares that handler, so it is offered only when a tap would mean a fight.
    this.freeSeat.refresh(features.isGuideEnd(GuideEventType.GuideFirst) && !canMoveOn());
    // Must follow the loop above: the loop sets the arena's dot from `hasDot`, and this call turns
    // it off again when there are tickets. In the other order the dot would come back.
    this.setArenaRed();
  }

  /** Tickets that wait to be used stand in the place of the dot. */
  private setArenaRed(): void {
    const tickets = DataProxy.getResourceCnt(ResourceType.ArenaTicket);
    // With a limit of 10, four tickets show as a number, while ten or more show the text for a
    // full stock. With none the badge is hidden and the dot stays as `updateDot` set it.
    const full = tickets >= GameData.ArenaData.arenaTicketLimit;
    this.ticketBadge.active = tickets > 0 && isUnlockFunction(FuncModel.Main, FuncMain.PVP);
    this.arenaTicketNum.text = full ? t('JJC_INFO_48') : formatNum(tickets);
    if (tickets > 0) this.match.node.getChild('redpoint')!.active = false;
  }

  private updatePlatformButtons(): void {
    const isOver = features.isGuideEnd(GuideEventType.GuideFirst);
    platformButtons.forEach(({ isShown, hasDot: isRed }, i) => {
      // Child and entry share an index because the prefab builds the row from the same array in
      // the same order, and hidden buttons remain children. Another child put into the row would
      // shift the pairs.
      const button = this.platformRow.children[i]!;
      button.active = isOver && isShown();
      // An entry without `hasDot` yields undefined here and so shows no dot.
      button.getChild('redpoint')!.active = !!isRed?.();
    });
  }

  // Tutorial

  private initGuide(): void {
    this.spineHelp.active = false;
    // Everything is shown first and hidden again below where needed, so nothing stays hidden from
    // an earlier step.
    this.showParts(true);
    if (features.isGuideEnd(GuideEventType.GuideFirst)) {
      if (Global.isNotBarrierHideMain) return;
      features.closeBegunGuides();
      this.guides.resume();
      return;
    }
    // Read before `resumeFirstGuide`, so what is shown below goes by the step at which the
    // tutorial stood on entry.
    const step = features.getGuideStep(GuideEventType.GuideFirst);
    // The end is asked for again after the call. If the tutorial is over by then though the call
    // returned false, all parts simply stay shown.
    if (features.resumeFirstGuide()) this.endGuide();
    else if (!features.isGuideEnd(GuideEventType.GuideFirst)) {
      this.showParts(false);
      // `&&=` can hide the chest but not show it: if `initHangUp` left it inactive, it stays so at
      // any step.
      this.btnHangUp.active &&= step > GuideFirstStep.Battle2_Point;
      // The comparison is strict, so at `HangUp_Point` itself the menu is still hidden.
      this.menuBottomLayout.active = step > GuideFirstStep.HangUp_Point;
    }
  }

  /** What the hand pointed at may have got lost on the way: the first tutorial takes its section up again. */
  private recallGuide(): void {
    const views = ViewManager._ins;
    if (features.isGuideEnd(GuideEventType.GuideFirst)) this.unschedule(this.recallGuide);
    else if (features.isShowGuide() || views.isCovered || views.isHasViewShow()) this.secondsAlone = 0;
    else if (++this.secondsAlone === LOST_GUIDE_SECONDS) this.initGuide();
  }

  /** What the first tutorial keeps out of sight. */
  private showParts(all: boolean): void {
    for (const node of [this.btnRightMenu, this.menuBottomLayout, this.rotationBannerNode, this.arenaCrossBtn]) {
      node.active = all;
    }
    // `isAudit` keeps the chat hidden even when all the rest is shown.
    this.mainChat.active = all && !Global.isAudit;
  }

  /** The first tutorial keeps them out of sight, and the line free for what it shows. */
  private showEvents(): void {
    this.banners.show();
    void this.banners.refreshArena();
  }

  /**
   * Reached by the event or from `initGuide`. It makes up for what `onOpen` leaves out for a
   * newcomer, and `updateFunc` can now announce the unlocks gathered during the tutorial.
   */
  private endGuide(): void {
    this.showParts(true);
    this.showEvents();
    this.updateFunc();
    this.updatePlatformButtons();
    const { uid, roleLevel } = GameData.PlayerData;
    // The `?.` lets a host without this call pass silently.
    if (Global.isWXQUILL || Global.isWXTOVA) host.api.setTutorialFinish?.({ uuid: uid, lv: roleLevel, power: 0 });
  }

  animGuideHelpShow(): void {
    grow(this.spineHelp, 0.3);
  }

  // Story

  /** By a tap, or by a jump that waits for its end. */
  onClickFight(_tap?: unknown, _data?: unknown, onEnd?: Finish): void {
    // The checks go in order: a positive `full` refuses with a message, a finished chapter moves
    // on, and otherwise the fight is prepared. Each way out must call `onEnd` when there is one,
    // failures included, or the jump that waits for it would never finish.
    if (GameData.BarrierData.full > 0) {
      Toast.show(t('UI_STANDARD_79'));
      onEnd?.();
      return;
    }
    if (canMoveOn()) {
      this.onClickNext();
      // Does not wait for the server: the jump counts as ended as soon as the move has been
      // requested.
      onEnd?.();
      return;
    }
    const open = () =>
      ViewManager._ins.showView(ViewType.FightView, {
        data: { battleType: BATTLE_TYPE.BARRIER },
        onShown: onEnd,
        onFail: onEnd,
      });
    ask({
      post: ServerMsg.barrier_clear_record,
      // A jump opens the fight directly. A tap goes through `isPopUseArenaTickView`, which is
      // handed `open` to carry on with.
      done: () => (onEnd ? open() : features.isPopUseArenaTickView(open)),
      fail: () => onEnd?.(),
    });
  }

  onClickNext(): void {
    // Noted before the request, because `HangUpData` may hold the new index once `then` runs. For
    // a move from 4 to 5 the card gets 4 as old and 5 as current.
    const oldCurrentIndex = GameData.HangUpData.currentIndex;
    act(this, {
      post: ServerMsg.barrier_next_chapter,
      then: () => {
        this.road.initBarrier();
        const data = { oldCurrentIndex, nowCurrentIndex: GameData.HangUpData.currentIndex };
        ViewManager._ins.showView(ViewType.MainChapterChangeView, { data });
        this.mainMapNode.initHeroMap();
      },
    });
  }

  // Ways to the features

  /** `parameter` is a `GotoType`. */
  onClickGoto(parameter: string): void {
    gotoView(Number(parameter), undefined, true);
  }

  onClickBtnRecruit(): void {
    act(this, { get: ServerMsg.summon_show, then: () => ViewManager._ins.showView(ViewType.RecruitView) });
  }

  onClickBtnGuild(): void {
    act(this, { get: ServerMsg.guild_show, then: () => features.openGuildView() });
  }

  onClickPlayCard(): void {
    features.openPlayCardView();
  }

  onClickNewbieGift(): void {
    features.openNewbieGift();
  }

  onClickBtnRightMenu(): void {
    // The same layer in which `MainScene` opens the hub.
    ViewManager._ins.showView(ViewType.MainRightView, { layer: LayerType.bottomLayer });
  }

  onClickBtnGameClub(): void {
    act(this, {
      get: ServerMsg.vorn_house_show,
      then: (answer) => {
        // Stored before the next two steps, since `updateDot` reads `vornHouseDot` from
        // `I18Global`.
        Object.assign(I18Global, { vornHouseDot: answer.vornHouseDot, vornHouseData: answer });
        this.updateDot();
        ViewManager._ins.showView(ViewType.VornHouseView);
      },
    });
  }

  onClickSupport(): void {
    contactSupport((data) => ViewManager._ins.showView(ViewType.CommonTipView, { data }));
  }

  /**
   * The position in `platformButtons`, as the prefab wrote it: `1` opens the window of the second
   * entry.
   */
  onClickPlatform(index: string): void {
    ViewManager._ins.showView(platformButtons[Number(index)]!.window);
  }
}

const picture = (name: string) => `images/windows/main/${name}`;

/**
 * Shares its name with the component below, which TypeScript allows because one is a type and the
 * other a value. Without `func` a button gets no `CommonFuncItem`: it is then missing from
 * `comFuncs`, and its dot and visibility have to be set by hand.
 */
interface MenuButton extends NodeProps {
  icon: string;
  text: TextKey;
  onClick: string;
  parameter?: string;
  func?: FuncMain;
}

/** Alone on the hub for so long, a newcomer has been left by the tutorial. */
const LOST_GUIDE_SECONDS = 3;
/**
 * The six buttons of `menu` with their gaps of 2 take 6 × 122 + 5 × 2 = 742 of the row. The label
 * is 6 narrower than its button, so 116.
 */
const MENU_WIDTH = 122;
const LOW_SCREEN = 1450;

/**
 * The spread comes first, so the size fixed here wins over one given in a row. The `fishing` icon
 * also brings the node bound as `autoFishing`, so one row alone should use it.
 */
const MenuButton = ({ icon, text, func, ...button }: MenuButton) => (
  <ComButton
    {...button}
    width={MENU_WIDTH}
    height={136}
    with={func && <CommonFuncItem funcModel={FuncModel.Main} funcKey={func} />}
  >
    <Sprite name="icon" picture={picture(`icon_${icon}`)} width={96} height={96} y={18} />
    <Heading text={text} size={23} width={MENU_WIDTH - 6} height={32} y={-48} />
    {icon === 'fishing' && (
      <Sprite bindNode="autoFishing" picture={picture('auto')} width={40} height={40} x={-36} y={50} active={false} />
    )}
    <RedDot right={8} top={2} />
  </ComButton>
);

/**
 * The smaller form for the column on the right. The platform buttons use it too, without `func`,
 * which is why `updatePlatformButtons` decides whether they show.
 */
const SideButton = ({ icon, text, func, ...button }: MenuButton) => (
  <ComButton
    {...button}
    width={96}
    height={112}
    with={func && <CommonFuncItem funcModel={FuncModel.Main} funcKey={func} />}
  >
    <Sprite name="icon" picture={picture(`icon_${icon}`)} width={80} height={80} y={12} />
    <Heading text={text} size={19} width={100} height={26} y={-40} />
    <RedDot right={2} top={0} />
  </ComButton>
);

/** A battle mode beside the fight button. */
const BattleButton = ({
  func,
  text,
  bind,
  ...button
}: NodeProps & { func: FuncMain; text: TextKey; parameter: string }) => (
  <ComButton
    {...button}
    width={112}
    height={126}
    onClick="onClickGoto"
    with={<CommonFuncItem bind={bind} funcModel={FuncModel.Main} funcKey={func} />}
  >
    <Sprite name="icon" picture={picture(`icon_${func}`)} width={100} height={100} y={12} />
    <Heading text={text} size={21} width={112} height={30} y={-46} />
    {func === FuncMain.PVP && (
      <Sprite bindNode="ticketBadge" picture={picture('badge')} width={56} height={36} x={36} y={52} active={false}>
        <Heading bind="arenaTicketNum" font="text" size={20} width={50} height={28} y={1} />
      </Sprite>
    )}
    <RedDot right={4} top={0} />
  </ComButton>
);

/**
 * Rows with a `bindNode` are those whose dots `updateDot` sets by name; the others carry a `func`
 * and are reached through `comFuncs`. A new row needs one of the two for its dot to be kept
 * current. The `GotoType` numbers are written as strings and turned back in `onClickGoto`.
 */
const menu: MenuButton[] = [
  { icon: 'hero', text: 'UI_MAIN_7', onClick: 'onClickGoto', parameter: `${GotoType.Hero}`, bindNode: 'btnHero' },
  { icon: 'recruit', text: 'UI_MAIN_6', onClick: 'onClickBtnRecruit', bindNode: 'btnRecruit' },
  { icon: 'shop', text: 'UI_SETTING_2', onClick: 'onClickGoto', parameter: `${GotoType.Shop}`, func: FuncMain.Shop },
  { icon: 'guild', text: 'UI_MAIN_13', onClick: 'onClickBtnGuild', func: FuncMain.Guild },
  {
    icon: 'fishing',
    text: 'UI_MAIN_8',
    onClick: 'onClickGoto',
    parameter: `${GotoType.Fishing}`,
    func: FuncMain.Fishing,
  },
  { icon: 'menu', text: 'UI_STANDARD_91', onClick: 'onClickBtnRightMenu', bindNode: 'btnRightMenu', zIndex: 100 },
];

/**
 * `BattleButton` passes `bind` on to its `CommonFuncItem`, so `adventure` and `match` are those
 * items and not the buttons themselves. The two stand one above the other: the lower ends at 222 +
 * 126 = 348 and the upper begins at 356, which leaves a gap of 8.
 */
export default prefab(
  MainView,
  <node left={0} right={0} top={0} bottom={0}>
    <MainMapNode bind="mainMapNode" />
    <Sprite picture={picture('shade_top')} left={0} right={0} top={0} height={240} />
    <Sprite picture={picture('shade_bottom')} left={0} right={0} bottom={0} height={560} />

    <node bind="topNode" left={0} right={0} top={0} height={140} with={<ScreenFit />}>
      <PlayerBar bind="playerBar" />
      <MainTaskNode bind="mainTask" left={12} top={152} />
      <IconButton picture={picture('support')} onClick="onClickSupport" width={60} height={60} right={30} top={78}>
        <node bind="ttCustom" width={60} height={60} active={false} />
      </IconButton>
      <Layout
        bindNode="sideButtons"
        direction="column"
        width={100}
        right={10}
        top={146}
        spacing={10}
        justify="start"
        hug
      >
        <SideButton icon="card" text="UI_MAIN_3" onClick="onClickPlayCard" func={FuncMain.PlayCard} />
        <SideButton icon="gift" text="UI_MAIN_2" onClick="onClickNewbieGift" func={FuncMain.NewbieGift} />
        <SideButton icon="community" text="hw_vorn_house32" onClick="onClickBtnGameClub" bindNode="btnGameClub" />
        <Layout bindNode="platformRow" direction="column" width={100} spacing={10} hug>
          {platformButtons.map(({ icon, text }, i) => (
            <SideButton icon={icon} text={text} onClick="onClickPlatform" parameter={`${i}`} />
          ))}
        </Layout>
      </Layout>
      <node bind="mainBannerUnlock" left={0} top={280} height={120}>
        <node bind="rotationBannerNode" />
        <node bind="arenaCrossBtn" scale={0.86} />
      </node>
    </node>

    <node name="bottomNode" left={0} right={0} bottom={0} height={500} with={<ScreenFit />}>
      <StageRoad bind="road" bottom={214} />
      <FreeSeat bind="freeSeat" centerX={0} bottom={496} active={false} />
      <IdleChest bind="chest" left={14} bottom={222} />
      <BattleButton
        bind="adventure"
        func={FuncMain.Activity}
        text="UI_MAIN_5"
        parameter={`${GotoType.Activity}`}
        right={14}
        bottom={222}
      />
      <BattleButton
        bind="match"
        func={FuncMain.PVP}
        text="UI_MAIN_4"
        parameter={`${GotoType.Arena}`}
        right={14}
        bottom={356}
      />
      <MainChatNode bindNode="mainChat" centerX={0} bottom={146} />
      <node bind="menuBottomLayout" left={0} right={0} bottom={0} height={146}>
        <Sprite picture={picture('dock')} left={0} right={0} bottom={-80} height={220} />
        <Layout direction="row" left={0} right={0} bottom={6} height={140} spacing={2}>
          {menu.map((button) => (
            <MenuButton {...button} />
          ))}
        </Layout>
      </node>
    </node>
    <Skeleton bindNode="spineHelp" path="spine/windows/main/help" loop="loop" x={260} y={90} active={false} />
  </node>,
);
