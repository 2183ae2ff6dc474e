/*
 * Shows the pier and turns taps into calls to angling, which owns the state of a cast and answers
 * through the Pier methods. A tap on the water runs from onClickBtnForging to cast(); the server's
 * answer comes back as showCast, which plays the CastShow, and a cast by hand ends in endCast and
 * the result window. Automatic casts share showCast but skip endCast. Resources, bait, dots,
 * backdrop and tackle are redrawn from game data, mostly on events. onOpen has to build the
 * CastShow before initFish uses it, and onClose has to sign off from angling.
 */
import { BaseView } from '../../base/BaseView';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { BackButton, Backdrop, Heading, IconButton, TitlePlate, Way, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { runDots } from '../../common/runningDots';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { MusicType, ResourceType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import type { FishingData } from '../../data/state';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite, setGrey, tween } from '../../engine';
import { act } from '../../manager/act';
import { leaveHub, returnToHub } from '../../manager/openers';
import { Refetch } from '../../manager/Refetch';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import type { WindowPath } from '../../manager/ViewType';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { arrive, breathe, grow, settle, vanish } from '../../module/motion';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { dealsLeft } from '../shop/ShopCtl';
import { cast, enterPier, isCastOut, leavePier, type Pier, startAuto, stopAuto } from './angling';
import { hasCatch } from './autoRules';
import { CastShow } from './CastShow';
import { cardDot, dexDot, shelfDot, toolDot } from './dots';
import { FishingOrderNode } from './FishingOrderNode';
import { SoldCoin } from './SoldCoin';

/**
 * Highest tier dressAngler loops over; a tool with a higher tier would leave all its slots empty.
 */
const TIERS = 6;
const BREAD_PACK = 'pay1005';
const FULL = 0xb4eb83;
/**
 * A function, so that each use reads the current line from GameData instead of one remembered at
 * load time.
 */
const line = () => GameData.FishingData.smithyForgeEquipInfo;

/** The pier: one tap on the water is a cast. */
export class FishingView extends BaseView implements Pier {
  map!: Sprite;
  angler!: Skeleton;
  highNode!: Node;
  tipNode!: Node;
  lockNode!: Node;
  bubble!: Node;
  bubbleLab!: Label;
  resourceLayout!: Node;
  bread!: CoinPill;
  silver!: CoinPill;
  cast!: CoinPill;
  breadRemain!: Label;
  orders!: FishingOrderNode;
  materialIcon!: Sprite;
  materialNum!: Label;
  toolDot!: Node;
  shelfDot!: Node;
  mapDot!: Node;
  cardDot!: Node;
  dexDot!: Node;
  autoButton!: Node;
  autoLab!: Label;
  autoDots!: Label;
  autoClose!: Node;
  autoLock!: Node;
  finger!: Node;

  private show!: CastShow;
  /**
   * True only until the end of onOpen, so that later refreshes of the catch don't bring the tap
   * hint back.
   */
  private isFirstDraw = true;
  /**
   * Its callback asks for smithy_show and then redraws the pills; updateBreadRemain feeds it the
   * seconds left.
   */
  private readonly refetch = new Refetch(() =>
    act(this, { get: ServerMsg.smithy_show, then: () => this.refreshCoin() }),
  );

  protected override events() {
    return {
      [EventConst.FISHING_SALE_GOODS]: this.showSaleAni,
      [EventConst.BLACKSMITH_MATERIAL_CHANGE]: this.updateMaterial,
      [EventConst.FISHING_DEX_UPDATE_DOT]: this.upDexDot,
      [EventConst.UPDATE_DOT]: this.updateDot,
      [EventConst.FISHING_CHANGE_MAP]: this.changeMap,
      // The arrow looks up orders when the event fires, not when this table is built.
      [EventConst.FISHING_ORDER_REFRESH]: () => this.orders.draw(),
      [EventConst.UPDATE_RESOURCE]: this.refreshCoin,
      [EventConst.FISHING_FISH_REFRESH]: this.initFish,
      [EventConst.FISHING_TOOL_UPGRADE]: this.dressAngler,
    };
  }

  override hangBackdrop(): void {
    // Without an entry for the current smithy the backdrop falls back to scene 1.
    this.changeMap(DataProxy.getSmithInfoById(GameData.FishingData.smithyInfo.currentSmithy)?.scene ?? 1);
  }

  override onOpen(): void {
    leaveHub();
    SoundManager._ins.changeBGM(MusicType.Fish);
    // Has to come before initFish, which calls rest() on it. The callback lets the show speak
    // through the angler's bubble.
    this.show = new CastShow(this, this.angler, this.highNode, (text) => this.say(text));
    this.orders.draw();
    this.refreshCoin();
    this.updateDot();
    this.upDexDot();
    this.hangBackdrop();
    this.dressAngler();
    this.initFish();
    // Comes after initFish, because enterPier calls drawAuto at once, and that hides the hint
    // initFish may just have shown if automatic fishing is on. It also resumes the automatic
    // steps.
    enterPier(this);
    this.updateBreadRemain();
    this.schedule(() => this.updateBreadRemain(), 1);
    this.isFirstDraw = false;
    runDots(this.autoDots, '', [
      ['.', 0.3],
      ['..', 0.3],
      ['', 0.5],
    ]);
    tween(this.tipNode)
      .forever((hint) => hint.to(2, { opacity: 100 }).to(2, { opacity: 255 }))
      .start();
  }

  override onEffectComplete(): void {
    const strip = this.orders.node;
    arrive(strip, { x: -strip.width - 20 }, 0.2, { delay: 0.5 });
  }

  override onClose(): void {
    // Angling forgets the window first and only then ends a cast that is still showing, so endCast
    // isn't called on a closing window. Automatic fishing carries on unseen; a fish caught by hand
    // waits on the line until the next visit.
    leavePier();
    SoundManager._ins.changeBGM(MusicType.Main);
    returnToHub();
  }

  // What the screen shows.

  private refreshCoin(): void {
    const pills: [CoinPill, string][] = [
      [this.bread, ResourceType.Bread],
      [this.silver, ResourceType.Silver],
      [this.cast, ResourceType.Cast],
    ];
    for (const [pill, type] of pills) pill.data = { type, num: 0 };
    // Written after the pill's data, so that the count with its limit is what stays, such as
    // 12/30.
    this.bread.hasLab.text = `${DataProxy.getResourceCnt(ResourceType.Bread)}/${DataCfg.constConfig.breadLimit}`;
    this.updateMaterial();
  }

  private updateBreadRemain(): void {
    const left = GameData.FishingData.smithyBreadInfo.breadRemainSecond;
    // Full needs both a finished countdown and a count at the limit. With 0 seconds left but 4 of
    // 30 breads, the label still shows the timer at zero and the refetch keeps being fed.
    const isFull = left <= 0 && DataProxy.getResourceCnt(ResourceType.Bread) >= DataCfg.constConfig.breadLimit;
    this.breadRemain.text = isFull
      ? t('UI_HERO_36')
      : `${t('DIAOYU_46')} ${formatTime(Math.max(0, left), TimeLabelType.HMS)}`;
    this.breadRemain.node.color = isFull ? FULL : colors.white;
    // Gets the raw value, not the clamped one on the label, so it can also see a countdown below
    // zero.
    if (!isFull) this.refetch.tick(left);
  }

  private updateMaterial(): void {
    const { currentMaterial: typeId } = GameData.FishingData.smithyMaterialInfo;
    // Bait 1 has no count: it shows the infinity sign, in a larger font. Other types show how many
    // the player owns.
    const isEndless = typeId === 1;
    this.materialIcon.picture = paths.getItemIcon(`bait${typeId}`);
    this.materialNum.fontSize = isEndless ? 36 : 26;
    this.materialNum.text = isEndless ? '∞' : DataProxy.getResourceCnt(`bait${typeId}`);
  }

  private updateDot(): void {
    this.toolDot.active = toolDot();
    this.shelfDot.active = shelfDot();
    this.mapDot.active = !!GameData.FishingData.smithyInfo.dot;
    this.cardDot.active = cardDot();
  }

  private upDexDot(): void {
    this.dexDot.active = dexDot();
  }

  private changeMap(scene: number): void {
    this.map.picture = `images/windows/fishing/bg_${scene}`;
  }

  /** Rod, float and hook look like their tiers. */
  private dressAngler(): void {
    // The tier is the second entry of the tool's icon; a tool that is missing counts as tier 1.
    const tier = (tool: number) => GameData.FishingData.smithyToolInfo[tool]?.icon[1] ?? 1;
    const tiers = { yu_gan: tier(1), yu_piao: tier(2), yu_gou: tier(3) };
    // The rod's picture goes to two slot families, yugan and xianzhou, so both must change
    // together.
    const slots: [skin: keyof typeof tiers, stem: string, slot: (n: number) => string][] = [
      ['yu_gan', 'yugan', (n) => `yugan_${n}`],
      ['yu_gan', 'yugan', (n) => `xianzhou_${n}`],
      ['yu_piao', 'yupiao', (n) => `yupiao_${n}_1`],
      ['yu_gou', 'yugou', (n) => `yugou_${n}_1`],
    ];
    for (const [skin, stem, slot] of slots) {
      for (let n = 1; n <= TIERS; n++) {
        // Goes through every tier so that the old one is cleared too. With a rod of tier 3,
        // yugan_3 gets yu_gan/yugan_3, and yugan_1, 2, 4, 5 and 6 get null.
        this.angler.dressSlot(slot(n), n === tiers[skin] ? `${skin}/${stem}_${n}` : null);
      }
    }
  }

  private initFish(): void {
    this.show.rest();
    // The hint needs an empty line and the first draw; a catch left from an earlier visit keeps it
    // hidden.
    this.tipNode.active = !hasCatch() && this.isFirstDraw;
  }

  /**
   * Called by angling when the window enters and when automatic fishing starts or stops, and by
   * endCast, since a new catch can lift the lock.
   */
  drawAuto(): void {
    const { gotFishNum } = GameData.FishingData;
    const isLocked = gotFishNum < DataCfg.constConfig.fishingNum;
    const isOn = Global.isAutoFishing;
    setGrey(this.autoButton, isLocked);
    this.autoLock.active = isLocked;
    this.autoClose.active = isOn;
    setText(this.autoLab, isOn ? 'DY_QYK_10' : 'DY_QYK_9');
    this.autoDots.node.active = isOn;
    settle(this.autoButton);
    // While it is off, hint and lock layer are left alone: a cast by hand may be out and still
    // need the lock.
    if (!isOn) return;
    breathe(this.autoButton, 1.05, 0.6);
    this.tipNode.active = false;
    // If automatic fishing starts during a cast by hand, angling moves on to its next step without
    // calling endCast, so the lock layer has to go here or it would stay over the water.
    this.lockNode.active = false;
  }

  /** Coins fly up from a sale. */
  private showSaleAni({ t: type, n }: { t: string; n: number }): void {
    SoundManager._ins.playEffect(SoundType.lk_dig_coin);
    // Sales up to 5 fly as one coin, larger ones in several. With n = 17 and 4 pieces each coin
    // reads +4, the share being rounded down; the amounts are for show and change no balance.
    const pieces = n > 5 ? StaticFunc.randomNum(3, 5) : 1;
    // The hint serves only as a starting point, and its position can be read even while it is
    // hidden.
    for (let i = 0; i < pieces; i++) SoldCoin.fly(this.tipNode.parent!, this.tipNode, type, Math.floor(n / pieces), i);
  }

  // One cast by hand.

  onClickBtnForging() {
    if (Global.isAutoFishing) return false;
    // Stopping automatic fishing in mid-cast leaves the line out without the lock layer, so the
    // tap arrives here and gets the same answer as one on the lock.
    if (isCastOut()) return this.onClickLock();
    // A catch has to be dealt with before the next throw; this also reopens the result for a fish
    // still waiting.
    if (hasCatch()) {
      this.openResult();
      return;
    }
    const bread = DataProxy.getResourceCnt(ResourceType.Bread);
    const pack = DataCfg.shopDailyDeals.find((row) => row.productIdentifying === BREAD_PACK);
    // With no bread left, the pack is offered only if it is configured, the purchase map is there
    // and deals remain. Otherwise the toast below is the answer.
    if (bread < 1 && pack && GameData.ShopData.dailyDealBuyMap && dealsLeft(pack) > 0) {
      ViewManager._ins.showView(ViewType.FishingBreadGiftView, { data: { ...pack, titleIcon: 'title_bread' } });
      return;
    }
    if (bread < 1) {
      Toast.show(t('DIAOYU_153'));
      return;
    }
    // False means that angling is busy or fishing by itself; then hint and lock stay as they are.
    if (!cast()) return;
    this.tipNode.active = false;
    // Catches taps while the line is out. endCast removes it, also when the request fails.
    this.lockNode.active = true;
  }

  /**
   * Serves casts by hand and automatic ones alike. onEnd must be called once the show is over,
   * because angling stays busy until then; a late call for a cast already ended has no effect
   * there.
   */
  showCast(line: FishingData['smithyForgeEquipInfo'], onEnd: (isLanded: boolean) => void): void {
    this.updateMaterial();
    this.show.play(line, (isLanded) => {
      this.upDexDot();
      // An automatic cast that lands nothing never reaches endCast, so the scene is reset here.
      if (!isLanded) this.show.rest();
      onEnd(isLanded);
    });
  }

  /**
   * Only for casts by hand. False covers both an empty line and a failed request; either way the
   * player can throw again at once.
   */
  endCast(isLanded: boolean): void {
    this.lockNode.active = false;
    if (!isLanded) {
      this.show.rest();
      return;
    }
    this.openResult();
    // Redrawn because this catch may unlock the button. If fishingNum is 10, the tenth fish
    // ungreys it and the finger appears; at 11 the finger isn't brought up again.
    this.drawAuto();
    // Points there until the button is tapped.
    if (GameData.FishingData.gotFishNum === DataCfg.constConfig.fishingNum) this.finger.active = true;
  }

  private openResult(): void {
    ViewManager._ins.showView(ViewType.FishingResultView, { data: line() });
  }

  /** Patience: the float is out already. */
  onClickLock() {
    // Further taps don't restart the bubble while it is still showing.
    if (this.bubble.active) return false;
    this.say('DIAOYU_168');
  }

  /** The angler speaks beside his hat, so that nothing covers float and splash. */
  private say(text: TextKey): void {
    const { bubble } = this;
    setText(this.bubbleLab, text);
    // The delay of 1.3 seconds outlasts the growth of 0.3, so the text stands at full size for
    // about a second before it fades.
    vanish(bubble, 0.5, { delay: 1.3 });
    grow(bubble, 0.3, { from: 0.4 });
  }

  // Automatic fishing.

  onClickBtnAutoClose(): void {
    // A cast already out still finishes; its catch then waits on the line instead of being sold.
    stopAuto();
  }

  onClickBtnAuto() {
    // Goes away on the first tap, even if one of the checks below turns the tap down.
    this.finger.active = false;
    const missing = DataCfg.constConfig.fishingNum - GameData.FishingData.gotFishNum;
    // While automatic fishing has a line out the tap does nothing; the window can be opened
    // between casts.
    if (Global.isAutoFishing && isCastOut()) return false;
    if (missing > 0) {
      Toast.show(t('DY_QYK_23', missing));
      return;
    }
    // Opening the window starts nothing by itself; startAuto is handed over for it to call.
    ViewManager._ins.showView(ViewType.FishingAutoView, { data: { callback: startAuto } });
  }

  // Ways on.

  private open(window: WindowPath): void {
    ViewManager._ins.showView(window);
  }

  onClickBtnCard(): void {
    this.open(ViewType.FishingCardView);
  }
  onClickBtnScene(): void {
    this.open(ViewType.FishingChangeView);
    // Posts only while the dot is lit, so an ordinary visit sends no request.
    if (this.mapDot.active) act(this, { post: ServerMsg.smithy_smithy_dot });
  }
  onClickBtnDex(): void {
    this.open(ViewType.FishingDexView);
  }
  onClickBtnTool(): void {
    this.open(ViewType.FishingToolView);
  }
  onClickBtnShelf(): void {
    this.open(ViewType.FishingShelfView);
  }
  onClickBtnMaterial(): void {
    this.open(ViewType.FishingMaterialView);
  }
  onClickBtnHelp(): void {
    this.open(ViewType.FishingHelpView);
  }
  onClickBtnShop(): void {
    const showCoins = (on: boolean) => () => {
      // The shop's callbacks can run after this window is gone, so its nodes are touched only
      // while it is valid.
      if (this.isValid) this.resourceLayout.active = on;
    };
    ViewManager._ins.showView(ViewType.FishingShopView, { onShown: showCoins(false), onClose: showCoins(true) });
  }
}

/**
 * Names in bind and bindNode must match the fields of FishingView, and onClick its methods. The
 * order of children matters: lockNode comes after the water, orders and side buttons and covers
 * them, but before the bottom bar, so back, automatic fishing and the shop stay within reach
 * during a cast.
 */
export default prefab(
  FishingView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop bind="map" />
    <ComButton
      left={0}
      right={0}
      top={300}
      bottom={0}
      pressScale={1}
      isLockRepeat={false}
      onClick="onClickBtnForging"
    />
    <Sprite picture="images/windows/fishing/pier" width={600} height={346} centerX={0} bottom={0} />
    <node centerX={0} bottom={296} width={0} height={0}>
      <node bindNode="highNode" y={560} active={false}>
        <Skeleton path="spine/windows/fishing/high" loop="loop" />
      </node>
      <Skeleton bind="angler" path="spine/windows/fishing/angler" loop="step_0_loop" />
    </node>
    <Sprite
      bindNode="bubble"
      picture="images/windows/fishing/ui/bubble_tip"
      width={270}
      height={84}
      centerX={-70}
      bottom={558}
      active={false}
    >
      <Words bind="bubbleLab" size={25} width={240} height={44} y={5} />
    </Sprite>
    <Heading bindNode="tipNode" text="DIAOYU_45" size={30} width={640} height={44} centerX={0} bottom={690} />

    <node left={0} right={0} top={0} height={110} with={<ScreenFit />}>
      <TitlePlate text="DIAOYU_1" width={320} top={10} />
      <IconButton picture={pictures.help} onClick="onClickBtnHelp" right={16} top={14} />
    </node>
    <node bindNode="resourceLayout" left={0} right={0} top={112} height={90} with={<ScreenFit />}>
      <Layout direction="row" width={720} height={52} top={0} centerX={0} spacing={14} justify="start">
        <CoinPill bind="bread" />
        <CoinPill bind="silver" />
        <CoinPill bind="cast" />
      </Layout>
      <Sprite picture={pictures.pill} centerX={-225} top={54} width={252} height={36}>
        <Heading bind="breadRemain" font="text" size={21} width={236} height={32} />
      </Sprite>
    </node>
    <node left={14} top={220} with={<ScreenFit />}>
      <FishingOrderNode bind="orders" x={102} y={-170} />
    </node>
    <Layout direction="column" width={108} height={500} right={10} top={180} spacing={16} justify="start">
      <Way
        width={104}
        picture="images/windows/fishing/ui/main/btn_card"
        text="DY_QYK_1"
        dot="cardDot"
        onClick="onClickBtnCard"
      />
      <Way
        width={104}
        picture="images/windows/fishing/ui/main/btn_scene"
        text="DIAOYU_97"
        dot="mapDot"
        onClick="onClickBtnScene"
      />
      <Way
        width={104}
        picture="images/windows/fishing/ui/main/btn_dex"
        text="UI_HERO_5"
        dot="dexDot"
        onClick="onClickBtnDex"
      />
    </Layout>

    <ComButton
      bindNode="lockNode"
      left={0}
      right={0}
      top={0}
      bottom={0}
      pressScale={1}
      onClick="onClickLock"
      active={false}
    ></ComButton>

    <node left={0} right={0} bottom={0} height={130} with={<ScreenFit />}>
      <BackButton />
      <ComButton
        bindNode="autoButton"
        width={210}
        height={84}
        left={122}
        bottom={18}
        onClick="onClickBtnAuto"
        with={<Sprite picture="images/windows/fishing/ui/auto" />}
      >
        <Heading bind="autoLab" size={27} width={150} height={46} y={4} />
        <Heading bind="autoDots" size={27} x={78} anchorX={0} y={4} align="left" />
        <Sprite bindNode="autoLock" picture={pictures.lock} width={40} height={46} x={-84} y={26} />
        <IconButton
          bindNode="autoClose"
          picture={pictures.close}
          width={50}
          height={50}
          x={98}
          y={34}
          onClick="onClickBtnAutoClose"
        />
        <node bindNode="finger" active={false}>
          <Skeleton path="spine/windows/guide/yindao_2" loop="loop" />
        </node>
      </ComButton>
      <Layout direction="row" width={400} height={120} right={6} bottom={6} spacing={-6} justify="end">
        <ComButton width={104} height={118} onClick="onClickBtnMaterial">
          <Sprite picture="images/windows/fishing/ui/main/btn_bait" width={84} height={84} y={14}>
            <Sprite bind="materialIcon" width={58} height={58} y={2} />
          </Sprite>
          <Heading bind="materialNum" size={26} width={100} height={34} y={-38} />
        </ComButton>
        <Way
          width={104}
          picture="images/windows/fishing/ui/main/btn_tool"
          text="DIAOYU_49"
          dot="toolDot"
          onClick="onClickBtnTool"
        />
        <Way
          width={104}
          picture="images/windows/fishing/ui/main/btn_shelf"
          text="DIAOYU_50"
          dot="shelfDot"
          onClick="onClickBtnShelf"
        />
        <Way
          width={104}
          picture="images/windows/fishing/ui/main/btn_shop"
          text="UI_SETTING_2"
          onClick="onClickBtnShop"
        />
      </Layout>
    </node>
  </node>,
);
