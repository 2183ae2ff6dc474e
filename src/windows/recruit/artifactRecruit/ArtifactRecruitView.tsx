import { EventCenter } from '../../../base/EventCenter';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { CheckLine, Gauge, Heading, IconButton, TextButton } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { ScreenFit } from '../../../common/ScreenFit';
import { colors, pictures } from '../../../common/theme';
import { isAuditHide } from '../../../data/builds';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { GuideEventType, GuideRecruitStep } from '../../../data/guide';
import { ServerMsg } from '../../../data/ServerMsg';
import type { Amounts } from '../../../data/state';
import {
  Component,
  instantiate,
  type Label,
  Layout,
  type Node,
  type ProgressBar,
  prefab,
  Skeleton,
  Sprite,
  storage,
  type TimerHandle,
  type Toggle,
  Tween,
  tween,
} from '../../../engine';
import { act } from '../../../manager/act';
import { features } from '../../../manager/features';
import { getRewardShow } from '../../../manager/openers';
import { playClickSound, SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { i18n, t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';
import { NotePage } from '../NotePage';
import type { RecruitView } from '../RecruitView';
import { ArtifactRecruitCell, SHRINES } from './ArtifactRecruitCell';
import { ArtifactRecruitItem, asFragments, firstReward, isPrecious, type WishAnswer } from './ArtifactRecruitItem';
import { AutoWishPanel } from './AutoWishPanel';
import { flyStar } from './starFlight';

const FLY_SECONDS = 0.3;
const CHANGE_SECONDS = 0.1;
const NEXT_SECONDS = FLY_SECONDS - CHANGE_SECONDS;
/** Packs of light for who has none left, the smaller one first. */
const LIGHT_DEALS = ['pay1006', 'pay1007'];
const WISH_ODDS = 4;

const switchKey = () => `${GameData.PlayerData.uid}_artifact_recruit_auto`;

/** Wishes at the five shrines: each may light the next one. */
export class ArtifactRecruitView extends Component {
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
  scoreBar!: ProgressBar;
  eScoreLab!: Label;
  giftLab!: Label;
  eProgressSpine!: Skeleton;
  note!: NotePage;
  private mStartAuto = false;
  private mAutoCount = 0;
  private mAutoRewardObj: Amounts = {};
  private mOldResourceData: Amounts = {};
  private mLastPos = 1;
  private mLockBtn = false;
  private mProgressSpineName = '';
  private mFlyNode: Node | null = null;
  private card: ArtifactRecruitItem | null = null;
  private next: TimerHandle | null = null;

  private readonly handlers = {
    [EventConst.UPDATE_RESOURCE]: this.updateCoins,
    [EventConst.REFRESH_ARTIFACTRECRUITVIEWBTN]: this.refreshBtn,
    [EventConst.REFRESH_ARTIFACTRECRUITVIEWAUTO]: this.resumeAuto,
    [EventConst.REFRESH_ARTIFACTRECRUITVIEWSTOP]: this.closeAuto,
    [EventConst.REFRESH_ARTIFACTRECRUITVIEWPROGRESS]: this.updateProgress,
    [EventConst.REFRESH_ARTIFACTRECRUITVIEWANI]: this.aniRecruit,
  };

  onLoad(): void {
    this.eAutoNode.onClose = () => {
      playClickSound();
      this.closeAuto();
    };
  }

  onEnable(): void {
    for (const [event, handler] of Object.entries(this.handlers)) EventCenter.onEvent(event, handler, this);
    this.mOldResourceData = GameData.ResourceData;
    this.rest();
  }

  onDisable(): void {
    for (const [event, handler] of Object.entries(this.handlers)) EventCenter.offEvent(event, handler, this);
    this.next?.cancel();
    this.stopStar();
    this.setRecruitViewCloseNode(false);
  }

  /** The altar waits for a wish. */
  private rest(): void {
    this.mLockBtn = false;
    this.mStartAuto = false;
    this.mAutoCount = 0;
    this.mAutoRewardObj = {};
    this.eAutoNode.node.active = false;
    this.clearCard();
    this.stopStar();
    this.setRecruitViewCloseNode(false);
    this.showAltar();
  }

  private showAltar(): void {
    const { altar } = this;
    altar.active = true;
    this.altarIcon.picture = `images/windows/recruit/artifactRecruit/artifactRecruitUI/sun_${this.shrine}`;
    Tween.stopOf(altar);
    altar.scale = 1;
    const icon = this.altarIcon.node;
    Tween.stopOf(icon);
    icon.y = 0;
    tween(icon)
      .forever((turn) => turn.to(2, { y: 22 }, 'sineInOut').to(2, { y: 0 }, 'sineInOut'))
      .start();
  }

  private clearCard(): void {
    this.card?.node.destroy();
    this.card = null;
  }

  private stopStar(): void {
    if (this.mFlyNode?.isValid) this.mFlyNode.destroy();
    this.mFlyNode = null;
  }

  private get shrine(): number {
    return GameData.ArtSummonData.temple;
  }

  private get cells(): ArtifactRecruitCell[] {
    return [this.cell0, this.cell1, this.cell2, this.cell3, this.cell4];
  }

  init(): void {
    this.note.node.active = false;
    this.updateCoins();
    this.eAutoBtn.isOn = storage.get(switchKey()) === 'true';
    setText(this.eAdLab, 'SG_ZM_INFO_1');
    this.updateProgress();
    for (const [pos, cell] of this.cells.entries()) cell.init({ pos });
    this.showAltar();
    features.showGuide(GuideEventType.GuideArtRecruit, GuideRecruitStep.Click_RecruiyBtn);
  }

  private updateCoins(): void {
    const coins = [ResourceType.Diamond, ResourceType.HolyLight, ResourceType.CrystalLight];
    this.eCoinContent.setData(coins.map((type) => ({ type, num: 0, isNeedAdd: true })));
    this.refreshBtn();
  }

  private refreshBtn(): void {
    const isFree = GameData.ArtSummonData.free > 0;
    this.eFreeNode.active = isFree;
    this.eAdNode.active = !isFree;
    const { material, materialNum } = DataCfg.summonArtifacts[this.shrine - 1]!;
    this.costIcon.picture = paths.getItemIcon(material);
    this.costLab.text = materialNum;
    this.costLab.node.color = DataProxy.getResourceCnt(material) < materialNum ? 0xff6b5a : colors.white;
  }

  // Points

  private get threshold(): number {
    return DataCfg.summonArtifactFloors[0]?.integralReward ?? 0;
  }

  private updateProgress(): void {
    const { summonScore, prayNum } = GameData.ArtSummonData;
    const { bonusPointsNum, prayAutoNum } = DataCfg.constConfig;
    const isFull = summonScore >= this.threshold;
    this.giftLab.text = `x${bonusPointsNum}`;
    this.eAutoBtn.node.active = prayNum >= prayAutoNum;
    this.scoreBar.progress = this.threshold ? summonScore / this.threshold : 0;
    this.eScoreLab.text = `${formatNum(summonScore)}/${this.threshold}`;
    const animation = isFull ? 'type_4' : 'type_3';
    if (animation !== this.mProgressSpineName) this.eProgressSpine.play(animation, true);
    this.mProgressSpineName = animation;
    this.refreshBtn();
  }

  onClickBtnScore(): void {
    playClickSound();
    if (GameData.ArtSummonData.summonScore < this.threshold) {
      ComButton.setLock(false);
      const points = DataCfg.summonArtifacts.map(({ integral }) => integral);
      this.note.open(t('UI_SUMMON_10'), i18n.t('SG_ZM_INFO_9', [...points, this.threshold]));
      return;
    }
    act(this, { post: ServerMsg.summon_artifact_score, reward: true, then: () => this.updateProgress() });
  }

  // Help and records

  onClickBtnHelp(): void {
    playClickSound();
    ComButton.setLock(false);
    const odds = DataProxy.getSummonProbabilitiesCfgById(WISH_ODDS)?.weight ?? [];
    this.note.open(t('UI_SUMMON_23'), i18n.t('SG_ZM_INFO_8', odds));
  }

  onClickBtnRecord(): void {
    playClickSound();
    act(this, {
      post: ServerMsg.summon_artifact_record,
      raw: true,
      then: (data) => ViewManager._ins.showView(ViewType.RecruitRecordView, { data }),
    });
  }

  onClickToggleAuto(on: boolean): void {
    playClickSound();
    storage.set(switchKey(), on);
  }

  // A wish

  onClickBtnRecruit(): void {
    if (this.mLockBtn) return;
    playClickSound();
    this.mLockBtn = true;
    this.startRecruit();
  }

  /** With `goOn` the wish belongs to a run that has begun. */
  private startRecruit(goOn?: (answer: WishAnswer) => void): void {
    const { free } = GameData.ArtSummonData;
    const { materialNum } = DataCfg.summonArtifacts[this.shrine - 1]!;
    if (!free && DataProxy.getResourceCnt(ResourceType.HolyLight) < materialNum) {
      this.mStartAuto = false;
      this.mLockBtn = false;
      ComButton.setLock(false);
      this.offerLight();
      return;
    }
    this.mLastPos = this.shrine;
    const owned = GameData.ResourceData;
    act<WishAnswer>(this, {
      post: ServerMsg.summon_artifact,
      then: (answer) => {
        this.mOldResourceData = owned;
        this.mLockBtn = false;
        if (!this.node.activeInHierarchy) return;
        if (goOn) {
          this.updateProgress();
          goOn(answer);
        } else if (this.eAutoBtn.isOn && this.eAutoBtn.node.active) this.startAuto(answer);
        else {
          this.updateProgress();
          this.aniRecruit(answer);
        }
      },
      fail: () => {
        this.mLockBtn = false;
        this.mStartAuto = false;
      },
    });
  }

  private offerLight(): void {
    const { dailyDealBuyMap } = GameData.ShopData;
    const deals = LIGHT_DEALS.map((id) => DataCfg.shopDailyDeals.find((row) => row.productIdentifying === id));
    const deal = deals.find((row) => row && row.buyNum - (dailyDealBuyMap?.[row.productIdentifying] ?? 0) >= 1);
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
    ComButton.setLock(true);
    this.openAltar(() => {
      if (!this.card) {
        this.card = instantiate(ArtifactRecruitItem);
        this.eItemParent.addChild(this.card.node);
      }
      this.fly(this.eItemParent.toWorld({ x: 0, y: 0 }), () => undefined);
      this.card.init({ ...answer, delayTime: FLY_SECONDS, oldResourceData: this.mOldResourceData });
      this.redrawCells();
    });
  }

  private fly(to: { x: number; y: number }, onEnd: () => void): void {
    const from = this.cells[this.mLastPos - 1]!.node.toWorld({ x: 0, y: 40 });
    this.mFlyNode = flyStar(this.node, this.mLastPos, from, to, FLY_SECONDS, onEnd);
  }

  private redrawCells(): void {
    this.scheduleOnce(() => EventCenter.dispatchEvent(EventConst.REFRESH_ARTIFACTRECRUIT_CELL), CHANGE_SECONDS);
  }

  // A run of wishes

  private setRecruitViewCloseNode(shown: boolean): void {
    const screen = ViewManager._ins.getViewComponent<RecruitView>(ViewType.RecruitView);
    if (screen) screen.eCloseAutoBtn.active = shown;
  }

  private startAuto(answer: WishAnswer): void {
    this.mAutoRewardObj = {};
    this.mAutoCount = 0;
    this.mStartAuto = true;
    this.mLockBtn = true;
    this.clearCard();
    this.setRecruitViewCloseNode(true);
    setText(this.eAdLab, 'SG_ZM_INFO_11');
    this.openAltar(() => {
      this.mLockBtn = false;
      this.eAutoNode.open();
      this.updateProgress();
      this.autoProcess(answer);
    });
  }

  private readonly autoProcess = (answer: WishAnswer): void => {
    // The player has stopped the run while this wish was on its way.
    if (!this.eAutoNode.node.active) return;
    const { type, num } = firstReward(answer);
    const key = asFragments(type, num) ?? type;
    this.mAutoRewardObj[key] = (this.mAutoRewardObj[key] ?? 0) + num;
    const { place, reveal } = this.eAutoNode.add(type, num);
    this.fly(place, reveal);
    this.redrawCells();
    if (isPrecious(type, num)) {
      this.mStartAuto = false;
      ViewManager._ins.showView(ViewType.ArtifactRecruitResultView, {
        data: { oldResourceData: this.mOldResourceData, rewardData: { type, num } },
      });
    }
    this.mAutoCount++;
    if (this.isRunOver) this.mStartAuto = false;
    else this.next = this.scheduleOnce(() => this.wishOn(), NEXT_SECONDS);
  };

  private get isRunOver(): boolean {
    return this.mAutoCount >= DataCfg.constConfig.prayAutoItemNum || this.shrine === SHRINES;
  }

  private wishOn(): void {
    this.mStartAuto = this.eAutoBtn.isOn && this.mStartAuto && this.eAutoNode.node.active;
    if (this.mStartAuto) this.startRecruit(this.autoProcess);
  }

  private resumeAuto(): void {
    this.mLockBtn = false;
    if (!this.eAutoBtn.isOn || this.altar.active || !this.eAutoNode.node.active || this.isRunOver) return;
    this.next?.cancel();
    this.mStartAuto = true;
    this.setRecruitViewCloseNode(true);
    this.startRecruit(this.autoProcess);
  }

  private closeAuto(): void {
    ComButton.setLock(false);
    if (this.altar.active) return;
    const rewards = this.mAutoRewardObj;
    this.next?.cancel();
    this.stopStar();
    setText(this.eAdLab, 'SG_ZM_INFO_1');
    this.rest();
    if (Object.keys(rewards).length > 0) getRewardShow({ rewards });
    EventCenter.dispatchEvent(EventConst.REFRESH_ARTIFACTRECRUIT_CELL);
  }
}

export default prefab(
  ArtifactRecruitView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite picture="images/windows/recruit/background" left={0} right={0} top={0} bottom={0} />
    <Sprite picture="images/kit/white" color={0x1a1240} opacity={110} left={0} right={0} top={0} bottom={0} />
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
        <Sprite picture="images/kit/rays" width={560} height={560} opacity={90} />
        <Sprite picture="images/kit/plinth" width={360} height={102} y={-160} />
        <Sprite bind="altarIcon" width={290} height={290} />
      </node>
      <Skeleton bind="burst" path="spine/windows/recruit/burst" />
      <node bind="eItemParent" />
      <AutoWishPanel bind="eAutoNode" y={-10} />
    </node>
    <node centerX={0} bottom={130} width={740} height={250}>
      <ComButton y={84} width={470} height={64} onClick="onClickBtnScore">
        <Gauge bind="scoreBar" width={400} height={40} tint={0xffc93c}>
          <Skeleton bind="eProgressSpine" path="spine/windows/recruit/points" />
          <Heading bind="eScoreLab" font="text" size={24} width={380} height={34} />
        </Gauge>
        <Sprite picture="images/commonItem/icon_crystalLight" width={56} height={56} x={232} />
        <Heading bind="giftLab" font="text" size={22} x={262} y={-16} />
      </ComButton>
      <ComButton
        bindNode="eBtnRecruit"
        width={300}
        height={124}
        y={-26}
        onClick="onClickBtnRecruit"
        with={<Sprite picture={pictures.button.confirm} />}
      >
        <Heading bind="eAdLab" size={32} width={260} height={46} y={24} />
        <node bind="eFreeNode">
          <Heading text="UI_SUMMON_9" size={26} y={-20} color={colors.gold} />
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
