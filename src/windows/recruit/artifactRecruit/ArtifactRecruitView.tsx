/*
 * Runs the wishing screen, from the tap on the altar to the gift. A server answer takes one of
 * three ways: a run of wishes, a single card, or a plain reward display if the player has left.
 * For a run, WishRun decides what comes next and calls back into this view, which reports when an
 * answer, an opening or a gift is done. Before a wish, its shrine and the amounts owned are noted,
 * because the star's flight and the badge for new artifacts need the old state after GameData has
 * moved on.
 */
import { EventCenter } from '../../../base/EventCenter';
import { LivePart } from '../../../base/LivePart';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { CheckLine, Heading, IconButton, Scenery, TextButton } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { Rays } from '../../../common/Rays';
import { ScreenFit } from '../../../common/ScreenFit';
import { colors, pictures } from '../../../common/theme';
import { isAuditHide } from '../../../data/builds';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { GuideEventType, GuideRecruitStep } from '../../../data/guide';
import type { WishAnswer } from '../../../data/records';
import type { RewardItem } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import type { Amounts } from '../../../data/state';
import {
  instantiate,
  type Label,
  Layout,
  type Node,
  prefab,
  Skeleton,
  Sprite,
  storage,
  type TimerHandle,
  type Toggle,
  Tween,
  tween,
} from '../../../engine';
import { type Act, act, ask } from '../../../manager/act';
import { features } from '../../../manager/features';
import { getRewardShow } from '../../../manager/openers';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { i18n, t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { bob } from '../../../module/motion';
import { NotePage } from '../NotePage';
import { PointsBar, pointsText } from '../PointsBar';
import { ArtifactRecruitCell } from './ArtifactRecruitCell';
import { ArtifactRecruitItem } from './ArtifactRecruitItem';
import { AutoWishPanel } from './AutoWishPanel';
import { addGift, giftOf } from './gifts';
import { flyStar } from './starFlight';
import { WishRun } from './WishRun';

const FLY_SECONDS = 0.3;
/**
 * Delay from the star's start until the cells are redrawn.
 */
const CHANGE_SECONDS = 0.1;
/**
 * 0.3 - 0.1 = 0.2 seconds: a run moves on after the cells have changed but 0.1 seconds before the
 * star lands.
 */
const NEXT_SECONDS = FLY_SECONDS - CHANGE_SECONDS;
/** Packs of light for who has none left, the smaller one first. */
const LIGHT_DEALS = ['pay1006', 'pay1007'];
const WISH_ODDS = 4;

/**
 * Built at each use, so the switch is stored separately for each player id.
 */
const switchKey = () => `${GameData.PlayerData.uid}_artifact_recruit_auto`;

/** Wishes at the five shrines: each may light the next one. */
export class ArtifactRecruitView extends LivePart {
  eCoinContent!: BaseContent;
  cell0!: ArtifactRecruitCell;
  cell1!: ArtifactRecruitCell;
  cell2!: ArtifactRecruitCell;
  cell3!: ArtifactRecruitCell;
  cell4!: ArtifactRecruitCell;
  altar!: Node;
  altarIcon!: Sprite;
  burst!: Skeleton;
  eItemParent!: Node;
  eAutoNode!: AutoWishPanel;
  eAutoBtn!: Toggle;
  eBtnRecruit!: Node;
  eAdLab!: Label;
  eFreeNode!: Node;
  eAdNode!: Node;
  costIcon!: Sprite;
  costLab!: Label;
  points!: PointsBar;
  giftLab!: Label;
  note!: NotePage;
  /**
   * Amounts from before the latest wish; the result view tells from them whether an artifact is
   * new.
   */
  private mOldResourceData: Amounts = {};
  /**
   * Shrine of the latest wish, counted from 1. It can differ from the current shrine once the
   * answer is in.
   */
  private mLastPos = 1;
  private mFlyNode: Node | null = null;
  /**
   * Reused for one single wish after another until clearCard destroys it.
   */
  private card: ArtifactRecruitItem | null = null;
  /**
   * Pending report to the run that a gift was shown. It must be cancelled when the screen rests or
   * closes, or it would push on a run that has ended.
   */
  private next: TimerHandle | null = null;
  /**
   * The callbacks look up this.run only when they are called, so they can refer to the run that is
   * still being built here.
   */
  private readonly run = new WishRun({
    // Quiet, so that the player can stop the run while a wish is on its way.
    wish: () =>
      this.wish({
        quiet: true,
        done: (answer) => this.run.answered(answer),
        // The envelope can be missing, hence the fallback text. The run has to hear of the failure
        // as well, or it would go on waiting for an answer.
        fail: (envelope) => {
          Toast.show(envelope?.errmsg ?? t('ERROR_2'));
          this.run.failed();
        },
      }),
    // Read afresh at each call, so switching it off during a run counts.
    wantsMore: () => this.eAutoBtn.isOn,
    show: (gift) => this.layGift(gift),
    present: (gift) => this.present(gift),
    summarise: (rewards) => getRewardShow({ rewards }),
  });

  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.updateCoins,
      [EventConst.REFRESH_ARTIFACTRECRUITVIEWBTN]: this.refreshBtn,
      [EventConst.REFRESH_ARTIFACTRECRUITVIEWAUTO]: this.resumeAuto,
      [EventConst.REFRESH_ARTIFACTRECRUITVIEWSTOP]: this.closeAuto,
      [EventConst.REFRESH_ARTIFACTRECRUITVIEWPROGRESS]: this.updateProgress,
      [EventConst.REFRESH_ARTIFACTRECRUITVIEWANI]: this.aniRecruit,
    };
  }

  onLoad(): void {
    this.eAutoNode.onClose = () => {
      this.closeAuto();
    };
  }

  override onEnable(): void {
    this.mOldResourceData = GameData.ResourceData;
    this.rest();
  }

  /**
   * The close button belongs to the surrounding RecruitView, so it must be hidden explicitly. A
   * card still lying there stays until rest clears it when the view is next enabled.
   */
  override onDisable(): void {
    this.run.close(true);
    this.next?.cancel();
    this.stopStar();
    this.setRecruitViewCloseNode(false);
  }

  /** The altar waits for a wish. */
  private rest(): void {
    // Timer, card and star of the last wish are cleared before the altar returns, so nothing of
    // them overlaps it.
    this.next?.cancel();
    this.eAutoNode.node.active = false;
    setText(this.eAdLab, 'SG_ZM_INFO_1');
    this.clearCard();
    this.stopStar();
    this.setRecruitViewCloseNode(false);
    this.showAltar();
  }

  private showAltar(): void {
    const { altar } = this;
    altar.active = true;
    this.altarIcon.picture = `images/windows/recruit/artifactRecruit/artifactRecruitUI/sun_${this.shrine}`;
    // Has to precede the reset: an opening tween still running would go on to shrink the altar to
    // 0 and hide it.
    Tween.stopOf(altar);
    altar.scale = 1;
    bob(this.altarIcon.node, 22, 2);
  }

  private clearCard(): void {
    this.card?.node.destroy();
    this.card = null;
  }

  private stopStar(): void {
    // The star may already be gone, so it is destroyed only while it is valid.
    if (this.mFlyNode?.isValid) this.mFlyNode.destroy();
    this.mFlyNode = null;
  }

  private get shrine(): number {
    return GameData.ArtSummonData.temple;
  }

  private get cells(): ArtifactRecruitCell[] {
    return [this.cell0, this.cell1, this.cell2, this.cell3, this.cell4];
  }

  /**
   * The switch is compared with the text 'true', so a player with nothing stored starts with it
   * off.
   */
  init(): void {
    this.note.node.active = false;
    this.updateCoins();
    this.eAutoBtn.isOn = storage.get(switchKey()) === 'true';
    this.updateProgress();
    for (const [pos, cell] of this.cells.entries()) cell.init({ pos });
    this.showAltar();
    features.showGuide(GuideEventType.GuideArtRecruit, GuideRecruitStep.Click_RecruiyBtn);
  }

  private updateCoins(): void {
    const coins = [ResourceType.Diamond, ResourceType.HolyLight, ResourceType.CrystalLight];
    this.eCoinContent.setData(coins.map((type) => ({ type, num: 0, isNeedAdd: true })));
    // The holdings also decide the colour of the price, so the button is redrawn along with the
    // coins.
    this.refreshBtn();
  }

  private refreshBtn(): void {
    const isFree = GameData.ArtSummonData.free > 0;
    this.eFreeNode.active = isFree;
    this.eAdNode.active = !isFree;
    // Prices differ by shrine: shrine 3 reads row 2. This is why the button needs a refresh
    // whenever the light moves.
    const { material, materialNum } = DataCfg.summonArtifacts[this.shrine - 1]!;
    this.costIcon.picture = paths.getItemIcon(material);
    this.costLab.text = materialNum;
    this.costLab.node.color = DataProxy.getResourceCnt(material) < materialNum ? 0xff6b5a : colors.white;
  }

  // Points

  private get threshold(): number {
    // Without a first floor row the threshold is 0, which a score of 0 already reaches.
    return DataCfg.summonArtifactFloors[0]?.integralReward ?? 0;
  }

  private updateProgress(): void {
    const { summonScore, prayNum } = GameData.ArtSummonData;
    const { bonusPointsNum, prayAutoNum } = DataCfg.constConfig;
    this.giftLab.text = `x${bonusPointsNum}`;
    // The switch for runs appears only after enough wishes; a setting stored earlier stays in
    // place while it is hidden.
    this.eAutoBtn.node.active = prayNum >= prayAutoNum;
    this.points.show(summonScore, this.threshold);
    this.refreshBtn();
  }

  onClickBtnScore(): void {
    const { summonScore } = GameData.ArtSummonData;
    // Below the threshold a tap explains the rules instead of claiming. The text receives the
    // points of each row in order and the threshold last, so its placeholders must follow that
    // order.
    if (summonScore < this.threshold) {
      const points = DataCfg.summonArtifacts.map(({ integral }) => integral);
      const rules = i18n.t('SG_ZM_INFO_9', [...points, this.threshold]);
      this.note.open(t('UI_SUMMON_10'), rules, pointsText(summonScore, this.threshold));
      return;
    }
    // The score is redrawn after the claim, when GameData is read again.
    act(this, { post: ServerMsg.summon_artifact_score, reward: true, then: () => this.updateProgress() });
  }

  // Help and records

  onClickBtnHelp(): void {
    const odds = DataProxy.getSummonProbabilitiesCfgById(WISH_ODDS)?.weight ?? [];
    this.note.open(t('UI_SUMMON_23'), i18n.t('SG_ZM_INFO_8', odds));
  }

  onClickBtnRecord(): void {
    act(this, {
      post: ServerMsg.summon_artifact_record,
      then: (data) => ViewManager._ins.showView(ViewType.RecruitRecordView, { data }),
    });
  }

  onClickToggleAuto(on: boolean): void {
    storage.set(switchKey(), on);
  }

  // A wish

  onClickBtnRecruit() {
    // While a run is going on the tap is turned down with false and sends nothing.
    if (!this.run.isIdle) return false;
    this.wish({ done: (answer) => this.wished(answer) });
  }

  /** False when there is no light left. What it brings belongs to the player wherever he has gone meanwhile. */
  private wish(request: Pick<Act<never, typeof ServerMsg.summon_artifact>, 'done' | 'fail' | 'quiet'>): boolean {
    const { materialNum } = DataCfg.summonArtifacts[this.shrine - 1]!;
    // A free wish skips the count. Otherwise holding 9 against a price of 10 leads to the offer,
    // and no request is sent.
    if (!GameData.ArtSummonData.free && DataProxy.getResourceCnt(ResourceType.HolyLight) < materialNum) {
      this.offerLight();
      return false;
    }
    // Both are read before the request, since the answer can change the shrine and the amounts.
    const { shrine } = this;
    const owned = GameData.ResourceData;
    ask({
      post: ServerMsg.summon_artifact,
      // Noted here rather than in done, because single wishes and runs each bring their own done
      // but share this step.
      keep: () => {
        this.mLastPos = shrine;
        this.mOldResourceData = owned;
      },
      ...request,
    });
    // Means that the request was sent, not that it has succeeded.
    return true;
  }

  private wished(answer: WishAnswer): void {
    // The answer can arrive after the view was destroyed or hidden, and then no card or panel can
    // be used.
    const isHere = this.isValid && this.node.activeInHierarchy;
    // Being on is not enough: the switch must also be visible, since a stored setting can be on
    // before runs are unlocked.
    if (isHere && this.eAutoBtn.isOn && this.eAutoBtn.node.active) {
      this.startAuto(answer);
      return;
    }
    if (isHere) {
      this.updateProgress();
      this.aniRecruit(answer);
      return;
    }
    // With the screen gone, the gift is shown as an ordinary reward.
    const rewards: Amounts = {};
    addGift(rewards, giftOf(answer));
    getRewardShow({ rewards });
  }

  private offerLight(): void {
    const { dailyDealBuyMap } = GameData.ShopData;
    const deals = LIGHT_DEALS.map((id) => DataCfg.shopDailyDeals.find((row) => row.productIdentifying === id));
    // Takes the first pack with a purchase left. If the first allows 2 and 2 were bought, 2 - 2 =
    // 0 skips it; a second allowing 1 with none bought gives 1 and is offered.
    const deal = deals.find((row) => row && row.buyNum - (dailyDealBuyMap?.[row.productIdentifying] ?? 0) >= 1);
    // Without known purchase counts or a remaining pack there is nothing to offer, so the player
    // gets a short message instead.
    if (isAuditHide() || !deals[0] || !dailyDealBuyMap || !deal) {
      Toast.show(t('UI_STANDARD_15'));
      return;
    }
    ViewManager._ins.showView(ViewType.FishingBreadGiftView, {
      data: { ...deal, titleIcon: 'title_artifaceRecruit' },
      onFail: () => Toast.show(t('UI_STANDARD_15')),
    });
  }

  /** The altar opens before the first card. */
  private openAltar(onEnd: () => void): void {
    // If the altar is already hidden, onEnd runs at once within this call; otherwise it follows
    // after 0.35 + 0.15 = 0.5 seconds. Callers must cope with both.
    if (!this.altar.active) {
      onEnd();
      return;
    }
    SoundManager._ins.playEffect(SoundType.artRecruit_show);
    this.burst.play('show');
    tween(this.altar)
      .to(0.35, { scale: 1.25 }, 'sineOut')
      .to(0.15, { scale: 0 }, 'sineIn')
      .call(() => {
        this.altar.active = false;
        onEnd();
      })
      .start();
  }

  private aniRecruit(answer: WishAnswer): void {
    // One card at a time.
    const onShown = ViewManager._ins.clickMask.take(this);
    // The click mask is taken before the altar opens, so the wait covers the opening too. What
    // take returned travels with the card as its onShown.
    this.openAltar(() => {
      if (!this.card) {
        this.card = instantiate(ArtifactRecruitItem);
        this.eItemParent.addChild(this.card.node);
      }
      // Star and card start together with the same 0.3 seconds, so the card turns up as the star
      // lands.
      this.fly(this.eItemParent.toWorld({ x: 0, y: 0 }), () => undefined);
      this.card.init({ ...answer, delayTime: FLY_SECONDS, oldResourceData: this.mOldResourceData, onShown });
      this.redrawCells();
    });
  }

  private fly(to: { x: number; y: number }, onEnd: () => void): void {
    // The star leaves from the shrine where the wish was made, even if the light has moved since.
    // The offset of 40 is the height of the icon in the cell.
    const from = this.cells[this.mLastPos - 1]!.node.toWorld({ x: 0, y: 40 });
    // Only the latest star is remembered, so stopStar can remove just that one.
    this.mFlyNode = flyStar(this.node, this.mLastPos, from, to, FLY_SECONDS, onEnd);
  }

  private redrawCells(): void {
    // The light moves 0.1 seconds after the star has left, not at the moment of the answer.
    this.scheduleOnce(() => EventCenter.dispatchEvent(EventConst.REFRESH_ARTIFACTRECRUIT_CELL), CHANGE_SECONDS);
  }

  // A run of wishes

  private setRecruitViewCloseNode(shown: boolean): void {
    const screen = ViewManager._ins.getViewComponent(ViewType.RecruitView);
    // The surrounding screen may not be open, in which case there is no button to switch.
    if (screen) screen.eCloseAutoBtn.active = shown;
  }

  private startAuto(answer: WishAnswer): void {
    // The answer already received is handed to the run, so it starts with the wish the player has
    // just made.
    this.run.begin(answer);
    this.clearCard();
    this.setRecruitViewCloseNode(true);
    setText(this.eAdLab, 'SG_ZM_INFO_11');
    this.openAltar(() => {
      // The panel must be open before the run hears of it, because the gifts that follow are laid
      // into it.
      this.eAutoNode.open();
      this.run.opened();
    });
  }

  private layGift(gift: RewardItem): void {
    this.updateProgress();
    // The panel gives the gift's place at once, but reveal is called only when the star's flight
    // ends.
    const { place, reveal } = this.eAutoNode.add(gift);
    this.fly(place, reveal);
    this.redrawCells();
    this.next = this.scheduleOnce(() => this.run.shown(), NEXT_SECONDS);
  }

  private present(rewardData: RewardItem): void {
    ViewManager._ins.showView(ViewType.ArtifactRecruitResultView, {
      data: { oldResourceData: this.mOldResourceData, rewardData },
      // If the result view cannot open, its closing event never comes, so the run is resumed from
      // here instead of being left waiting.
      onFail: () => this.resumeAuto(),
    });
  }

  /**
   * Closing the result view after a single wish leads here as well, so resume is also called when
   * no run is active.
   */
  private resumeAuto(): void {
    this.run.resume();
  }

  private closeAuto(): void {
    // While the altar is up, at rest or still opening, there is no panel to close and the call is
    // ignored.
    if (this.altar.active) return;
    this.run.close();
    this.rest();
    EventCenter.dispatchEvent(EventConst.REFRESH_ARTIFACTRECRUIT_CELL);
  }
}

/**
 * Card, burst and panel lie around the altar's centre and take its place once it is hidden. The
 * bindings cell0 to cell4 must match the fields, since the star's start is looked up through them.
 */
export default prefab(
  ArtifactRecruitView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/recruit/shrines" />
    <Layout
      direction="row"
      left={20}
      top={24}
      width={620}
      height={56}
      spacing={12}
      justify="start"
      with={[<BaseContent bind="eCoinContent" item={CoinPill} />, <ScreenFit />]}
    />
    <Layout direction="row" centerX={0} top={190} width={740} height={260} spacing={0} with={<ScreenFit />}>
      {[0, 1, 2, 3, 4].map((pos) => (
        <ArtifactRecruitCell bind={`cell${pos}`} />
      ))}
    </Layout>
    <node right={16} top={92} width={250} height={80} with={<ScreenFit />}>
      <TextButton
        text="UI_SUMMON_34"
        kind="neutral"
        size={21}
        width={112}
        height={60}
        x={-20}
        onClick="onClickBtnRecord"
      />
      <IconButton picture={pictures.help} width={72} height={72} x={84} onClick="onClickBtnHelp" />
    </node>
    <node centerX={0} centerY={10}>
      <node bind="altar">
        <Rays width={620} height={620} opacity={90} />
        <Sprite picture="images/kit/plinth" width={360} height={102} y={-160} />
        <Sprite bind="altarIcon" width={290} height={290} />
      </node>
      <Skeleton bind="burst" path="spine/windows/recruit/burst" />
      <node bind="eItemParent" />
      <AutoWishPanel bind="eAutoNode" y={-10} />
    </node>
    <node centerX={0} bottom={130} width={740} height={250}>
      <PointsBar bind="points" lights={['type_3', 'type_4']} y={84} onTap="onClickBtnScore">
        <Sprite picture="images/commonItem/icon_crystalLight" width={56} height={56} x={232} />
        <Heading bind="giftLab" font="text" size={26} x={264} y={-18} />
      </PointsBar>
      <ComButton
        bindNode="eBtnRecruit"
        width={300}
        height={124}
        y={-26}
        onClick="onClickBtnRecruit"
        with={<Sprite picture={pictures.button.primary} />}
      >
        <Heading bind="eAdLab" size={32} width={260} height={46} y={24} />
        <node bind="eFreeNode">
          <Heading text="UI_SUMMON_9" size={28} y={-20} />
        </node>
        <Layout bindNode="eAdNode" direction="row" width={260} height={46} spacing={8} y={-20}>
          <Sprite bind="costIcon" width={42} height={42} />
          <Heading bind="costLab" size={30} />
        </Layout>
      </ComButton>
      <CheckLine
        bind="eAutoBtn"
        text="DY_QYK_9"
        textColor={colors.white}
        width={170}
        x={262}
        y={-26}
        onChange="onClickToggleAuto"
      />
    </node>
    <NotePage bind="note" />
  </node>,
);
