/*
 * Shows the player's honour rank and lets him pay for the next level or, when `advance` is set,
 * for the next rank. All that is drawn comes from GameData.HonorData through refreshNum, which
 * runs on opening and on each REFRESH_HonorView. One button serves both steps: it checks the
 * costs, posts the request and leaves the redraw to that event. An advance also raises the `isUp`
 * flag, which makes the next redraw animate what changed. Heroes stroll through the hall behind it
 * all.
 */
import { BaseView } from '../../base/BaseView';
import { CoinPrice } from '../../common/CommonCoinNeedItem';
import { flyNumber } from '../../common/CommonFlyNumber';
import { FullScreen, Gauge, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { Rays } from '../../common/Rays';
import { TabBar } from '../../common/TabBar';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { isShowHonorRed } from '../../data/dots';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import {
  type Label,
  Layout,
  type Node,
  type ProgressBar,
  prefab,
  RichText,
  Skeleton,
  Sprite,
  setGrey,
} from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { appear, pop, shoot, sway } from '../../module/motion';
import { AttributeChange, type MainStats, popValue } from '../hero/AttributeChange';
import { HallWalkers } from './HallWalkers';
import { currentRank, nextRank, rankBonus } from './HonorCtl';

/**
 * Shared by the panel and the hall above it. The panel is 590 high and starts 44 below its
 * parent's edge, so it ends at 546; the hall's floor lies at 550, just clear of it. Change the two
 * offsets together.
 */
const PANEL_HEIGHT = 560;
/**
 * Seconds until the changed values pop after a new rank; the bar follows at 0.2.
 */
const WAIT = 0.1;
/** Of the bar within the panel. */
const BAR_Y = 203;
/**
 * Colour of the flying number when one payment brought more than 1 point.
 */
const LUCKY = 0xff9834;
/** Beside its prices. */
const BUTTON_X = 100;

/** The honour rank: what it gives to all heroes, and the way to the next one. */
export class HonorView extends BaseView {
  core!: Node;
  honorIcon!: Sprite;
  honorName!: Label;
  honorRed!: Node;
  upNode!: Node;
  levelRow!: Node;
  levelLab!: RichText;
  progress!: ProgressBar;
  progressLab!: Label;
  gains!: AttributeChange;
  advanceNode!: Node;
  nowIcon!: Sprite;
  nowName!: Label;
  nextIcon!: Sprite;
  nextName!: Label;
  nextDesc!: RichText;
  prices!: Node;
  badgePrice!: CoinPrice;
  goldPrice!: CoinPrice;
  button!: ComButton;
  buttonLab!: Label;
  upRed!: Node;
  panel!: Node;
  back!: Node;
  barLight!: Skeleton;
  /** The next drawing shows a new rank. */
  private isUp = false;

  protected override events() {
    return { [EventConst.REFRESH_HonorView]: this.refreshNum };
  }

  override onOpen(): void {
    // This dot isn't derived from data: an advance made in this view lights it, and opening the
    // view or visiting the wall puts it out.
    this.honorRed.active = false;
    // Cleared before the first drawing, so that the bar is filled at once and nothing pops.
    this.isUp = false;
    this.refreshNum();
    this.enter();
  }

  private enter(): void {
    appear(this.panel, 0.1);
    shoot(this.panel, { y: -100 });
    shoot(this.core, { y: 100 }, { over: 0.2 });
    pop(this.back, 0.1, { from: 0, delay: 0.4 });
    sway(this.honorIcon.node, 5, 4, { delay: 1.2 });
  }

  /**
   * Draws the whole view anew from the current data, so it may run at any time and any number of
   * times. Without a current rank it leaves everything as it is, which also keeps costs() from
   * running without one.
   */
  refreshNum(): void {
    const { advance, full, level, stageExp, currAttr, nextAttr } = GameData.HonorData;
    const rank = currentRank();
    if (!rank) return;
    this.honorIcon.picture = paths.getHonorIcon(rank.id);
    setText(this.honorName, rank.honorName);
    // Stays undefined while levels are still to be gained, and also when no rank follows. Exactly
    // one of the two nodes below is therefore visible; they share the same place in the panel.
    const next = advance ? nextRank() : undefined;
    this.upNode.active = !next;
    this.advanceNode.active = !!next;

    this.levelRow.active = !full;
    this.levelLab.text = t('LEADER_RANK_53', level, rank.stageLevel);
    // Kept as a function because a new rank delays it. It works with the values read at this call:
    // 30 of 120 points fill a quarter of the bar. At the very end the bar is simply full and
    // nothing is divided.
    const fill = () => {
      this.progress.progress = full ? 1 : stageExp / rank.stageExp;
      this.progressLab.text = full ? t('UI_STANDARD_16') : `${stageExp}/${rank.stageExp}`;
    };
    const stats = (attr: typeof currAttr) => attr as unknown as MainStats;
    // When all is reached there is nothing to compare with, so the present values are passed
    // alone; otherwise the present ones go first and the next ones second.
    this.gains.showStats(full ? null : stats(currAttr), stats(full ? currAttr : nextAttr));
    if (next) {
      this.nowIcon.picture = paths.getHonorIcon(rank.id);
      setText(this.nowName, rank.honorName);
      this.nextIcon.picture = paths.getHonorIcon(next.id);
      setText(this.nextName, next.honorName);
      this.nextDesc.text = rankBonus(next);
    }

    // Relies on the order in the table: the badge first, the gold second. canPay relies on it as
    // well.
    const [badge, gold] = this.costs();
    this.prices.active = !full;
    // Without prices at its side the button moves to the middle.
    this.button.node.x = full ? 0 : BUTTON_X;
    this.badgePrice.data = badge!;
    this.goldPrice.data = gold!;
    setText(this.buttonLab, full ? 'UI_STANDARD_16' : next ? 'UI_HERO_3' : 'UI_STANDARD_10');
    this.button.interactable = !full;
    setGrey(this.button.node, !!full);
    this.upRed.active = isShowHonorRed();
    if (!this.isUp) {
      fill();
      return;
    }
    // A new rank: everything that it changed is seen to change.
    this.isUp = false;
    // The flag is lowered first, so a further redraw fills the bar directly instead of animating
    // once more.
    this.scheduleOnce(fill, 0.2);
    popValue(this.levelLab.node, WAIT);
    this.gains.popIn(WAIT);
  }

  /** A badge and gold, for the next level or the next rank. */
  private costs() {
    const rank = currentRank()!;
    // `advance` decides here just as it does in onClickUpBtn, so the prices on show belong to the
    // request that a tap will send.
    const [types, nums] = GameData.HonorData.advance
      ? [rank.advResType, rank.advResNum]
      : [rank.upgResType, rank.upgResNum];
    return types.map((type, i) => ({ type, num: nums[i]! }));
  }

  private canPay(badgeTip: TextKey): boolean {
    // Finds the first cost that the player can't meet; -1 means that he can pay everything. If
    // both fall short only the badge is reported, because it stands at index 0; a shortage of gold
    // alone gives 'TIPS_3'.
    const missing = this.costs().findIndex(({ type, num }) => DataProxy.getResourceCnt(type) < num);
    if (missing >= 0) Toast.show(t(missing === 0 ? badgeTip : 'TIPS_3'));
    return missing < 0;
  }

  onClickUpBtn(): void {
    if (GameData.HonorData.advance) this.advance();
    else this.levelUp();
  }

  private levelUp(): void {
    if (!this.canPay('TIPS_4')) return;
    // Kept for the comparison below. That works only as long as the answer puts a new object into
    // GameData.HonorData: were this one changed in place, level and gain would show no difference.
    const before = GameData.HonorData;
    act(this, {
      post: ServerMsg.honor_upgrade,
      event: EventConst.REFRESH_HonorView,
      then: () => {
        const now = GameData.HonorData;
        const isLevel = now.level > before.level;
        const text = now.advance || now.full ? 'UI_HERO_33' : 'LEADER_RANK_50';
        // Counts only while the level stays the same. Going from 40 to 43 points gives 3, which
        // flies up small and in the lucky colour; a gain of 1 is gold. When the level rises, the
        // number is replaced by a larger text in gold.
        const gain = now.stageExp - before.stageExp;
        // Not on the bar: the last level of a rank takes that away.
        const fly = flyNumber(this.panel, '', isLevel ? t(text) : t('LEADER_RANK_49', gain), 75);
        fly.node.y = BAR_Y;
        fly.label.fontSize = isLevel ? 40 : 30;
        fly.label.node.color = !isLevel && gain > 1 ? LUCKY : colors.gold;
        SoundManager._ins.playEffect(isLevel ? SoundType.honor_upgrade : SoundType.honor_add);
        if (isLevel) this.barLight.play('show');
      },
    });
  }

  private advance(): void {
    if (!this.canPay('TIPS_5')) return;
    act(this, {
      post: ServerMsg.honor_advance,
      event: EventConst.REFRESH_HonorView,
      // The flag must be up before the redraw that REFRESH_HonorView brings, since refreshNum
      // reads and lowers it. Raised later, it would leave this redraw still and animate the next
      // one instead.
      keep: () => {
        this.isUp = true;
      },
      then: () => {
        // A new rank hangs on the wall.
        this.honorRed.active = true;
        SoundManager._ins.playEffect(SoundType.honor_upgrade);
      },
    });
  }

  onClickHonorItemBtn(): void {
    this.honorRed.active = false;
    ViewManager._ins.showView(ViewType.HonorWallView);
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.HonorAllInfoView);
  }
}

/**
 * `name` is the first part of the field names: "now" binds `nowIcon` and `nowName`, "next" the
 * other pair. Renaming those fields in the view means changing it here too.
 */
const Rank = ({ name, x }: { name: string; x: number }) => (
  <node x={x} y={70}>
    <Sprite bind={`${name}Icon`} width={130} height={130} />
    <Heading bind={`${name}Name`} size={26} width={220} height={40} y={-84} />
  </node>
);

export default prefab(
  HonorView,
  <FullScreen
    title="LEADER_RANK_52"
    background="images/windows/honor/hall"
    onClickHelp="onClickBtnHelp"
    backBind="back"
  >
    <HallWalkers centerX={0} top={376} bottom={PANEL_HEIGHT - 10} />
    <ComButton bindNode="core" width={260} height={260} centerX={0} top={112} onClick="onClickHonorItemBtn">
      <Rays width={360} height={360} opacity={130} />
      <Sprite bind="honorIcon" width={200} height={200} y={16} />
      <Heading bind="honorName" size={36} width={400} height={52} y={-112} />
      <RedDot bindNode="honorRed" right={20} top={20} />
    </ComButton>
    <Heading text="LEADER_RANK_17" size={21} right={4} top={90} width={96} height={56} fit="shrinkWrap" />
    <Panel bindNode="panel" kind="window" left={-10} right={-10} bottom={-44} height={PANEL_HEIGHT + 30}>
      <node bind="upNode" y={105}>
        <node bind="levelRow" y={146}>
          <Words text="LEADER_RANK_27" font="title" size={28} width={300} height={42} x={-130} />
          <Sprite picture={pictures.pill} width={130} height={48} x={130}>
            <RichText bind="levelLab" fontSize={30} color={colors.white} />
          </Sprite>
        </node>
        <Gauge bind="progress" width={520} height={36} y={98} tint={0xffc94d}>
          <Skeleton bind="barLight" path="spine/windows/statue/bar" />
          <Heading bind="progressLab" font="text" size={22} width={400} height={34} />
        </Gauge>
        <AttributeChange bind="gains" y={-28} />
      </node>
      <node bind="advanceNode" y={105}>
        <Rank name="now" x={-170} />
        <Sprite picture="images/kit/arrow_right" width={64} height={56} y={70} />
        <Rank name="next" x={170} />
        <RichText bind="nextDesc" fontSize={26} maxWidth={560} align="center" y={-76} color={colors.ink} />
      </node>
      <Layout bindNode="prices" direction="column" width={230} height={116} x={-190} y={-85} spacing={4}>
        <CoinPrice bind="badgePrice" />
        <CoinPrice bind="goldPrice" />
      </Layout>
      <TextButton bind="button" labelBind="buttonLab" width={300} x={BUTTON_X} y={-85} onClick="onClickUpBtn">
        <RedDot bindNode="upRed" />
      </TextButton>
    </Panel>
    <TabBar names={['LEADER_RANK_21', 'LEADER_RANK_22']} width={560} left={130} bottom={20} />
  </FullScreen>,
);
