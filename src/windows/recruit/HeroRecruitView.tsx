/*
 * Runs the recruit page with its two banners, the common and the advanced one. The chosen banner
 * index decides which buttons, heroes, box and wish list are seen, and the numbers are read from
 * the shared summon info each time. A tap ends in one request helper, which opens the result
 * window with the answer and names the update event that this page listens to for drawing itself
 * anew. A timer refreshes the remaining count or cooldown while the page is enabled.
 */
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { HeroFigure } from '../../common/HeroFigure';
import { Heading, IconButton, Panel, Scenery, TextButton, Words } from '../../common/kit';
import { EGoToPlayCardType, PlayCardNode } from '../../common/PlayCardNode';
import { ScreenFit } from '../../common/ScreenFit';
import { TabBar } from '../../common/TabBar';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { RecruitBuyType, ResourceType } from '../../data/GameEnum';
import { isHaveVIP } from '../../data/playPass';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Skeleton, Sprite } from '../../engine';
import { type Act, act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { i18n, t } from '../../module/i18n/i18n';
import { bob, breathe } from '../../module/motion';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { AdManager, type VideoResult } from '../../platform/AdManager';
import { DrawButton } from './DrawButton';
import { BOX } from './DrawShow';
import { NotePage } from './NotePage';
import { PointsBar, pointsText } from './PointsBar';
import { drawPrice } from './price';
import type { RecruitData } from './RecruitView';
import { RecruitWishNode } from './RecruitWishNode';
import { heroesOnOffer } from './wishes';

/**
 * These double as tab positions in the banner bar, so their order has to match the names given to
 * it in the prefab.
 */
const COMMON = 0;
const ADVANCED = 1;
/**
 * From this many remaining draws on, the locked wish list tells how many are left.
 */
const SOON = 10;
/** The best that a banner may bring. */
const TOP_QUALITIES = { [COMMON]: 2, [ADVANCED]: 3 };
const FLOAT = 50;
const FLOAT_SECONDS = 4;

/** Recruits heroes: one at a time for nothing or a video, or one and ten for rolls and diamonds. */
export class HeroRecruitView extends LivePart {
  coinContent!: BaseContent;
  banners!: TabBar;
  /** Runs under the chosen banner. */
  bannerLight!: Skeleton;
  heroLeft!: HeroFigure;
  heroRight!: HeroFigure;
  box!: Sprite;
  boxShadow!: Node;
  normalNode!: Node;
  normalRemain!: Label;
  btnFreeNode!: Node;
  btnFreeDot!: Node;
  btnAdNode!: Node;
  playCard!: PlayCardNode;
  highNode!: Node;
  once!: DrawButton;
  ten!: DrawButton;
  guarantee!: RichText;
  /** Stands until the first top hero has come. */
  bannerFirstTip!: Node;
  points!: PointsBar;
  btnWish!: Node;
  btnWishTip!: Node;
  btnWishTipLab!: Label;
  wishNode!: RecruitWishNode;
  note!: NotePage;
  private _idxBanner = ADVANCED;

  protected override events() {
    // A change of resources redraws the coins alone; a summon update redraws the whole banner,
    // coins included.
    return { [EventConst.UPDATE_RESOURCE]: this.drawCoins, [EventConst.RECRUIT_VIEW_UPDATE]: this.initView };
  }

  override onEnable(): void {
    // Needed because the cooldown text changes with time and no event announces it here. The same
    // method reference is handed to unschedule() in onDisable().
    this.schedule(this.updateNormalRemain, 1);
  }

  override onDisable(): void {
    this.unschedule(this.updateNormalRemain);
  }

  private get info() {
    // Read anew on each access, so no handler works with numbers from before the last answer.
    return GameData.SummonData.summonInfo;
  }

  init(data?: RecruitData): void {
    // Compared with undefined because 0 is a valid choice, the common banner. Without a choice the
    // current banner stays, which at first is the advanced one.
    if (data?.childType !== undefined) this._idxBanner = data.childType;
    this.note.node.active = false;
    this.banners.choose(this._idxBanner);
    this.initView();
    this.actBoxSpine();
  }

  private initView(): void {
    this.initBannerNode(this._idxBanner);
    this.drawCoins();
  }

  private drawCoins(): void {
    const coins = [ResourceType.Diamond, ResourceType.RecruitRoll];
    this.coinContent.setData(coins.map((type) => ({ type, num: 0, isNeedAdd: true })));
  }

  private initBannerNode(banner: number): void {
    // Stored before the rest runs, since initWishList() and the help button go by it.
    this._idxBanner = banner;
    this.normalNode.active = banner === COMMON;
    this.highNode.active = banner === ADVANCED;
    this.box.picture = `images/windows/recruit/kb_${banner === COMMON ? 'normal' : 'high'}`;
    // With fewer than two heroes on offer the empty place gets id 0 instead of undefined.
    const [left = 0, right = 0] = heroesOnOffer(TOP_QUALITIES[banner as 0 | 1]);
    this.heroLeft.heroId = left;
    this.heroRight.heroId = right;
    // Both banner indices have a tab, so the lookup finds one for either value.
    this.bannerLight.node.x = this.banners.tabAt(banner)!.x;
    // Animation names count from 1: banner 0 plays `loop1`, banner 1 plays `loop2`.
    this.bannerLight.play(`loop${banner + 1}`, true);
    if (banner === COMMON) this.initNormalNode();
    else this.initHighNode();
    this.bannerFirstTip.active = this.info.initFloor > 0;
    this.initWishList();
    this.updateProgress();
  }

  onClickBtnBanner(banner: number): void {
    this.initBannerNode(banner);
  }

  // Common recruits

  private initNormalNode(): void {
    // Three cases: a free draw shows the free button with its dot, a pass holder without one gets
    // the same button without the dot, and everyone else gets the video button.
    const videoOnly = !this.info.freeDot && !isHaveVIP();
    this.btnFreeNode.active = !videoOnly;
    this.btnAdNode.active = videoOnly;
    this.btnFreeDot.active = !!this.info.freeDot;
    // The callback runs this method again, so that the choice of buttons follows a change reported
    // by the play card.
    this.playCard.init(EGoToPlayCardType.HeroRecruitView, () => this.initNormalNode());
    this.updateNormalRemain();
  }

  private updateNormalRemain(): void {
    const { remainCount, cooldownTime } = this.info;
    this.normalRemain.text =
      remainCount > 0 && cooldownTime > 0
        ? formatTime(cooldownTime, TimeLabelType.CoolRemain)
        : t('UI_SUMMON_6', remainCount);
  }

  onClickBtnNormal(): void {
    const { remainCount, cooldownTime, freeDot } = this.info;
    // An exhausted count is named before the cooldown, in the same order as the label above. A
    // null refusal means the draw may go on.
    const refusal = remainCount <= 0 ? 'UI_STANDARD_50' : cooldownTime > 0 ? 'UI_STANDARD_48' : null;
    if (refusal) {
      // Both the free and the video button lead to this method, so the way of paying is worked out
      // here and not by which one was tapped. The free draw goes first, then the pass, then a
      // video.
      Toast.show(t(refusal));
    } else if (freeDot) this.recruitNormal({ buyType: 0 });
    else if (isHaveVIP()) this.recruitNormal({ buyType: RecruitBuyType.Ad, type: 'playCard' });
    else {
      const reward = ({ share }: VideoResult) =>
        this.isValid && this.recruitNormal({ buyType: RecruitBuyType.Ad, type: share ? 'share' : 'video' });
      AdManager.showVideo(reward, null, 'recruit');
    }
  }

  private recruitNormal(body: { buyType: number; type?: string }): void {
    // Common draws come one at a time, so `isTen` is fixed.
    this.recruit(ServerMsg.summon_ordinary, body, { isNormal: true, isTen: false });
  }

  // Advanced recruits

  private initHighNode(): void {
    const { initFloor, regularFloor } = this.info;
    // The first guarantee counts as long as it is above zero, then the regular one takes over.
    // With `initFloor` 7 and `regularFloor` 50 the text says 7; with `initFloor` 0 it says 50.
    this.guarantee.text = t('UI_SUMMON_8', initFloor > 0 ? initFloor : regularFloor);
    this.once.show(drawPrice(false));
    this.ten.show(drawPrice(true));
  }

  onClickOnce(): void {
    this.recruitHigh(false);
  }

  onClickTen(): void {
    this.recruitHigh(true);
  }

  private recruitHigh(isTen: boolean): void {
    // Hands the current wish list rate to the listeners before the request goes out.
    EventCenter.dispatchEvent(EventConst.RECRUIT_WISH_NODE_SET_QUALITY, this.info.wishListRate);
    // The price is worked out again at the tap, so the way of paying fits what the player holds
    // now and not what the button last showed.
    const { buyType } = drawPrice(isTen);
    this.recruit(ServerMsg.summon_senior, { buyType, buy10: isTen }, { isNormal: false, isTen });
  }

  private recruit(post: PostPath, body: Act['body'], kind: { isNormal: boolean; isTen: boolean }): void {
    act(this, {
      post,
      body,
      event: EventConst.RECRUIT_VIEW_UPDATE,
      done: ({ rewards, rewardsOrder }) =>
        ViewManager._ins.showView(ViewType.RecruitResultView, { data: { ...kind, rewards, rewardsOrder } }),
    });
  }

  // Wish list

  private initWishList(): void {
    const remaining = this.info.wishListUnlockRemain;
    const isAdvanced = this._idxBanner === ADVANCED;
    // On the advanced banner the locked button and the wish list exclude each other. With 12
    // remaining the button stands alone, with 10 it also has its tip, and with 0 the list takes
    // its place. The common banner shows neither.
    this.btnWish.active = isAdvanced && remaining > 0;
    // May be switched on at 0 as well, but the tip is a child of the button and is hidden along
    // with it.
    this.btnWishTip.active = remaining <= SOON;
    this.btnWishTipLab.text = t('UI_SUMMON_6', remaining);
    this.wishNode.node.active = isAdvanced && remaining <= 0;
  }

  onClickBtnWishHelp(): void {
    // The number is set into its own text first, in colour, and the result is then wrapped in
    // bold.
    this.note.open(t('XYD_1'), `<b>${t('XYD_2', `<color=#428515>${this.info.wishListUnlockRemain}</c>`)}</b>`);
  }

  // Points

  private get target(): number {
    // Taken from the first row of the table; 0 when there is no row or no value.
    return DataCfg.seniorSummons[0]?.integralReward ?? 0;
  }

  private updateProgress(): void {
    this.points.show(this.info.summonScore, this.target);
  }

  onClickBtnScore(): void {
    this.updateProgress();
    // Below the target a tap only explains the points: with 400 of 1000 the note opens and nothing
    // is sent. At 1000 or more the exchange is requested.
    if (this.info.summonScore < this.target) {
      this.note.open(t('UI_SUMMON_10'), t('UI_SUMMON_20'), pointsText(this.info.summonScore, this.target));
      return;
    }
    act(this, { post: ServerMsg.summon_exchange, reward: true, event: EventConst.RECRUIT_VIEW_UPDATE });
  }

  // Help and records

  onClickBtnHelp(): void {
    const isCommon = this._idxBanner === COMMON;
    // The rows count from 1, unlike the banners: 1 is common and 2 is advanced. Without a row the
    // text is filled from an empty list.
    const weights = DataProxy.getSummonProbabilitiesCfgById(isCommon ? 1 : 2)?.weight ?? [];
    this.note.open(t('UI_SUMMON_23'), i18n.t(isCommon ? 'UI_SUMMON_16' : 'UI_SUMMON_17', weights));
  }

  onClickBtnRecord(): void {
    act(this, {
      get: ServerMsg.summon_record,
      // The window opens only once the records have arrived, since they are its data.
      then: (data) => ViewManager._ins.showView(ViewType.RecruitRecordView, { data }),
    });
  }

  private actBoxSpine(): void {
    // Box and shadow share one duration, so the shadow breathes in step with the floating.
    bob(this.box.node, FLOAT, FLOAT_SECONDS);
    breathe(this.boxShadow, 0.8, FLOAT_SECONDS);
  }
}

/**
 * The free and the video button lie on the same spot, as do the two banner nodes, so the code
 * above has to keep just one of each pair active. The right hero uses the left one's scale with x
 * negated, which makes the two face each other.
 */
export default prefab(
  HeroRecruitView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/recruit/background" />
    <Layout
      direction="row"
      left={20}
      top={24}
      width={520}
      height={56}
      spacing={14}
      justify="start"
      with={[<BaseContent bind="coinContent" item={CoinPill} />, <ScreenFit />]}
    />
    <node right={16} top={96} width={110} height={230} with={<ScreenFit />}>
      <IconButton picture={pictures.help} width={76} height={76} y={80} onClick="onClickBtnHelp" />
      <Heading text="UI_SUMMON_24" font="text" size={20} width={112} height={30} y={26} />
      <TextButton
        text="UI_SUMMON_34"
        kind="neutral"
        size={21}
        width={112}
        height={60}
        y={-40}
        onClick="onClickBtnRecord"
      />
    </node>
    <node centerX={0} centerY={150} width={400} height={400}>
      <HeroFigure bind="heroLeft" x={-232} y={-148} scale={0.88} />
      <HeroFigure bind="heroRight" x={232} y={-148} scaleX={-0.88} scaleY={0.88} />
      <Sprite bindNode="boxShadow" picture="images/kit/plinth" width={330} height={94} y={-158} />
      <Sprite bind="box" {...BOX} y={-10} />
    </node>
    <RecruitWishNode bind="wishNode" left={16} top={96} with={<ScreenFit />} />
    <ComButton
      bindNode="btnWish"
      left={22}
      top={116}
      width={130}
      height={130}
      onClick="onClickBtnWishHelp"
      with={<ScreenFit />}
    >
      <Sprite picture="images/kit/panel_dark" width={124} height={116} />
      <Sprite picture="images/windows/recruit/wish" width={92} height={92} y={4} />
      <Sprite picture={pictures.lock} width={40} height={40} x={40} y={-30} />
      <Heading text="XYD_1" size={22} width={130} height={34} y={-58} />
      <Sprite bindNode="btnWishTip" picture={pictures.toast} width={220} height={46} x={70} y={76}>
        <Heading bind="btnWishTipLab" font="text" size={20} width={200} height={32} />
      </Sprite>
    </ComButton>
    <PointsBar bind="points" centerX={0} centerY={-78} onTap="onClickBtnScore">
      <Sprite picture="images/windows/recruit/ui/card_back" width={48} height={64} x={-206} angle={8} />
    </PointsBar>
    <node centerX={0} bottom={126} width={740} height={390}>
      <Skeleton bind="bannerLight" path="spine/windows/recruit/banner" y={188} />
      <TabBar bind="banners" names={['UI_SUMMON_1', 'UI_SUMMON_2']} width={640} y={158} onPick="onClickBtnBanner" />
      <Sprite bindNode="bannerFirstTip" picture={pictures.bubble} width={230} height={54} x={170} y={212}>
        <Words text="UI_SUMMON_7" size={21} width={210} height={34} y={6} />
      </Sprite>
      <node bind="normalNode">
        <Panel kind="row" width={420} height={54} y={78}>
          <Words bind="normalRemain" size={25} width={400} height={38} />
        </Panel>
        <TextButton
          bindNode="btnFreeNode"
          text="UI_SUMMON_9"
          width={300}
          height={100}
          y={-16}
          onClick="onClickBtnNormal"
        >
          <Sprite bindNode="btnFreeDot" picture={pictures.redDot} width={34} height={34} x={140} y={40} />
        </TextButton>
        <TextButton bindNode="btnAdNode" text="UI_SUMMON_4" width={300} height={100} y={-16} onClick="onClickBtnNormal">
          <Sprite picture="images/kit/video" width={46} height={46} x={-130} y={40} />
        </TextButton>
        <PlayCardNode bind="playCard" y={-118} />
      </node>
      <node bind="highNode">
        <Sprite picture={pictures.pill} width={680} height={56} y={78}>
          <RichText bind="guarantee" fontSize={23} color={colors.white} maxWidth={660} align="center" />
        </Sprite>
        <DrawButton bind="once" kind="quiet" text="UI_SUMMON_4" x={-165} y={-30} onDraw="onClickOnce" />
        <DrawButton bind="ten" text="UI_SUMMON_5" x={165} y={-30} onDraw="onClickTen" />
      </node>
    </node>
    <NotePage bind="note" />
  </node>,
);
