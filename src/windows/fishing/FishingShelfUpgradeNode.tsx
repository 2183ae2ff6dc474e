/*
 * Shows the current and next level of the aquarium and leads the player through the upgrade. A
 * level is first paid for in silver steps, then started, then waited for, and initInfo picks the
 * matching half of the part from the stored upgradeTime. Both server actions and the refresh event
 * come back to initInfo, which redraws everything from the shelf data. While waiting, a tick each
 * second updates the clocks, and a finished level is celebrated once.
 */
import { LivePart } from '../../base/LivePart';
import { CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { Gauge, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { runDots } from '../../common/runningDots';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, type ProgressBar, prefab, Skeleton, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { shelfRow } from './dots';
import { FishTank } from './FishTank';

/**
 * The distance between two lines of the level table, which celebrate also uses to place its light.
 */
const ROW = 62;
const BAR = 520;
/**
 * As many marks as the gauge creates, so a level with more steps would have no marks for those
 * beyond the tenth.
 */
const MOST_STEPS = 10;
const GROWN = colors.good;
/**
 * Negative seconds are held at zero, so a countdown that has run over shows as finished.
 */
const clock = (seconds: number) => formatTime(Math.max(0, seconds), TimeLabelType.HMS);
/**
 * Fetched on every call instead of being kept, so handlers that run after a server answer read the
 * current shelf data.
 */
const shelf = () => GameData.FishingData.smithyShelfInfo;

const CALM = 0.7;
/** "Upgrading", with dots that come and go. */
export function startUpLabAnim(label: Label): void {
  // Each of the four texts stays for 0.7 seconds, so one round takes 2.8 seconds.
  runDots(label, t('DIAOYU_125'), [
    ['', CALM],
    ['.', CALM],
    ['..', CALM],
    ['...', CALM],
  ]);
}

/** The aquarium's next level: first its steps, then its time. */
export class FishingShelfUpgradeNode extends LivePart {
  nowTitle!: Label;
  nextTitle!: Label;
  now1!: Label;
  now2!: Label;
  now3!: Label;
  now4!: Label;
  next1!: Label;
  next2!: Label;
  next3!: Label;
  next4!: Label;
  nextNode!: Node;
  light!: Skeleton;
  stepNode!: Node;
  price!: CommonCoinNeedItem;
  priceNode!: Node;
  bar!: ProgressBar;
  /** A mark for each step that has been paid. */
  pips!: Node;
  hintLab!: Label;
  buyBtn!: Node;
  buyDot!: Node;
  upBtn!: Node;
  upLab!: Label;
  upDot!: Node;
  waitNode!: Node;
  waitLab!: Label;
  timeLab!: Label;
  lessBtn!: Node;
  coolLab!: Label;
  speedDot!: Node;

  protected override events() {
    return { [EventConst.FISHING_SHELF_UPNODE_REFRESH]: this.initInfo };
  }

  onEnable(): void {
    this.initInfo();
  }

  onDisable(): void {
    this.unscheduleAll();
  }

  /**
   * Redraws the whole part and can be called at any time. It first hides the light and drops the
   * timers of the last drawing; otherwise each call while waiting would add another tick.
   */
  private initInfo(): void {
    const { level, full, upgradeTime } = shelf();
    const row = shelfRow(level);
    // There is no next row at the highest level, and everything about the next level has to cope
    // with null from here on.
    const next = full ? null : DataProxy.getSmithBoxroomByLv(level + 1);
    this.light.node.active = false;
    this.unscheduleAll();
    this.nextNode.active = !!next;
    this.nowTitle.text = t('DIAOYU_113', next ? level : t('UI_STANDARD_16'));
    this.nextTitle.text = t('DIAOYU_114', level + 1);
    [this.now1, this.now2, this.now3, this.now4].forEach((label, i) => {
      label.text = t(textKeys.shelfLine(i), row.equipDepositLimit[i]!);
    });
    [this.next1, this.next2, this.next3, this.next4].forEach((label, i) => {
      // Without a next row the places count as 0, which is never above the current limit, so the
      // label keeps its plain colour; nextNode is hidden then anyway.
      const places = next?.equipDepositLimit[i] ?? 0;
      label.text = t('DIAOYU_119', places);
      label.node.color = places > row.equipDepositLimit[i]! ? GROWN : colors.ink;
    });
    // The two halves exclude each other: a running upgrade hides the steps and their buttons.
    const isWaiting = upgradeTime > 0;
    this.stepNode.active = !isWaiting;
    this.waitNode.active = isWaiting;
    if (isWaiting) this.drawWaiting();
    else this.drawSteps();
    // Comes last, because initInfo switches the light off at its start and celebrate switches it
    // on.
    if (shelf().animate) this.celebrate();
  }

  private drawSteps(): void {
    const { level, full, progress } = shelf();
    const { buySilverCost, timeCost } = shelfRow(level);
    // Progress counts the steps already paid and is also the index of the next price. With five
    // prices and a progress of 3, two are left, the fourth price is shown and the bar stands at
    // 0.6.
    const left = buySilverCost.length - progress;
    // Once all steps are paid there is no price at this index, and 0 stands in while the price
    // itself is hidden.
    const price = buySilverCost[progress] ?? 0;
    // Decides between the two buttons: buying while steps are left, otherwise the upgrade button,
    // which also serves as the greyed label of a full aquarium.
    const mayPay = !full && left > 0;
    this.priceNode.active = mayPay;
    this.price.data = { type: ResourceType.Silver, num: price };
    this.bar.progress = full ? 1 : progress / buySilverCost.length;
    this.pips.children.forEach((pip, step) => {
      pip.active = !full && step < progress;
      // Centres each mark in its share of the bar. With four steps the shares are 130 wide and the
      // marks sit at -195, -65, 65 and 195.
      pip.x = ((step + 0.5) / buySilverCost.length - 0.5) * BAR;
    });
    this.buyBtn.active = mayPay;
    // The dot appears only if the player's silver covers the next step.
    this.buyDot.active = mayPay && price <= DataProxy.getResourceCnt(ResourceType.Silver);
    // Three cases: full, steps left to pay, or all paid, when the hint tells how long the upgrade
    // will take.
    if (full) setText(this.hintLab, 'UI_STANDARD_16');
    else this.hintLab.text = mayPay ? t('DIAOYU_121', left) : t('DIAOYU_122', clock(timeCost));
    this.upBtn.active = !mayPay;
    setText(this.upLab, full ? 'UI_STANDARD_16' : 'UI_STANDARD_10');
    setGrey(this.upBtn, !!full);
    this.upDot.active = !full;
  }

  private drawWaiting(): void {
    this.speedDot.active = DataProxy.getResourceCnt(ResourceType.SpeedReel) > 0;
    startUpLabAnim(this.waitLab);
    // Drawn once right away, since the scheduled call comes only after a second and the labels
    // would show old text until then.
    this.tick();
    this.schedule(() => this.tick(), 1);
  }

  /**
   * Only reads the two countdowns and does not lower them. The change back to the steps is left to
   * the next initInfo.
   */
  private tick(): void {
    const { upgradeTime } = shelf();
    const cool = GameData.FishingData.shelfVideoCool;
    this.timeLab.text = clock(upgradeTime);
    this.coolLab.text = cool > 0 ? clock(cool) : '';
    setGrey(this.lessBtn, cool > 0);
  }

  /** A new level shines once, where it brought the most. */
  private celebrate(): void {
    const { level } = shelf();
    // Cleared before anything is played, so that another initInfo does not start the celebration
    // again.
    shelf().animate = 0;
    // The level reached is compared with the one below; without a row for that one there is
    // nothing to compare and no light.
    const before = DataProxy.getSmithBoxroomByLv(level - 1);
    if (!before) return;
    // Picks the last line whose limit rose. Limits going from 2, 2, 1, 0 to 3, 2, 2, 0 give index
    // 2.
    const grown = shelfRow(level).equipDepositLimit.findLastIndex((places, i) => places > before.equipDepositLimit[i]!);
    this.light.node.active = true;
    // Index 2 puts the light at 330 - 2 * 62 = 206. If no line rose the index is -1, which is
    // raised to 0 for the top line.
    this.light.node.y = 330 - Math.max(0, grown) * ROW;
    this.light.play('show', false, () => {
      this.light.node.active = false;
    });
    SoundManager._ins.playEffect(SoundType.hero_upgrade);
    act(this, { post: ServerMsg.smithy_shelf_animate });
  }

  onClickBtnBuy(): void {
    act(this, { post: ServerMsg.smithy_shelf_upgrade_buy, then: () => this.initInfo() });
  }

  onClickBtnUp() {
    // Greying does not have to block the tap, so a full aquarium is stopped here before a request
    // is posted.
    if (shelf().full) return false;
    act(this, { post: ServerMsg.smithy_shelf_upgrade, then: () => this.initInfo() });
  }

  onClickBtnLess(): void {
    const cool = GameData.FishingData.shelfVideoCool;
    // During the cooldown a tap only tells the time left, and the diamond offer is not opened.
    if (cool > 0) {
      Toast.show(t('DIAOYU_129', clock(cool)));
      return;
    }
    const data = {
      cost: ResourceType.Diamond,
      costNum: DataCfg.constConfig.fishTimeReduceDiamond,
      desc: t('DIAOYU_128'),
    };
    // Nothing is spent here; the window receives the currency, the amount and the text to show.
    ViewManager._ins.showView(ViewType.FishingTimeTipView, { data });
  }

  onClickBtnAddSpeed(): void {
    ViewManager._ins.showView(ViewType.FishingSpeedView, { data: { type: ResourceType.SpeedReel } });
  }
}

/**
 * Builds four labels whose names are the prefix and a number, such as now1 to now4, which must
 * exist as fields. A label height of 40 and a gap of 22 add up to ROW, so the light of celebrate
 * meets the lines.
 */
const Places = ({ bind, size, align }: { bind: string; size: number; align: 'left' | 'center' }) => (
  <Layout direction="column" width={260} height={4 * ROW} spacing={ROW - 40}>
    {[1, 2, 3, 4].map((kind) => (
      <Words bind={`${bind}${kind}`} size={size} width={260} height={40} align={align} />
    ))}
  </Layout>
);

/**
 * stepNode and waitNode overlap in the lower part, which works because initInfo shows one at a
 * time. The same holds for buyBtn and upBtn within the steps. The light starts inactive and is
 * moved by celebrate.
 */
export default prefab(
  FishingShelfUpgradeNode,
  <node width={660} height={920}>
    <Panel kind="inset" width={650} height={360} y={270}>
      <Words bind="nowTitle" font="title" size={26} width={300} height={40} x={-150} y={136} />
      <node x={-140} y={-24}>
        <Places bind="now" size={25} align="left" />
      </node>
      <node bindNode="nextNode">
        <Words bind="nextTitle" font="title" size={26} width={280} height={40} x={170} y={136} />
        <Sprite picture="images/kit/arrow_right" width={48} height={40} x={28} y={-24} />
        <node x={170} y={-24}>
          <Places bind="next" size={28} align="center" />
        </node>
      </node>
    </Panel>
    <Skeleton bind="light" path="spine/windows/fishing/shine" active={false} />

    <FishTank y={-46} />
    <node bindNode="stepNode">
      <Words bind="hintLab" font="title" size={26} width={540} height={42} y={-194} />
      <Gauge bind="bar" width={BAR} height={34} y={-236} tint={0x4fc3e8}>
        <node bind="pips">
          {Array.from({ length: MOST_STEPS }, () => (
            <Sprite picture={pictures.checkMark} width={28} height={25} />
          ))}
        </node>
      </Gauge>
      <node bindNode="priceNode" y={-284}>
        <CommonCoinNeedItem bind="price" />
      </node>
      <TextButton bindNode="buyBtn" text="UI_STANDARD_9" width={260} y={-354} onClick="onClickBtnBuy">
        <RedDot bindNode="buyDot" />
      </TextButton>
      <TextButton bindNode="upBtn" labelBind="upLab" width={280} y={-330} onClick="onClickBtnUp">
        <RedDot bindNode="upDot" />
      </TextButton>
    </node>

    <node bindNode="waitNode">
      <Words bind="waitLab" font="title" size={28} width={400} height={44} y={-196} />
      <Words bind="timeLab" font="title" size={38} width={400} height={52} y={-240} />
      <TextButton
        bindNode="lessBtn"
        text="DIAOYU_123"
        kind="neutral"
        size={28}
        width={260}
        x={-150}
        y={-322}
        onClick="onClickBtnLess"
      />
      <Words bind="coolLab" size={24} width={240} height={34} x={-150} y={-384} color={colors.inkSoft} />
      <TextButton text="DIAOYU_124" width={260} x={150} y={-322} onClick="onClickBtnAddSpeed">
        <RedDot bindNode="speedDot" />
      </TextButton>
    </node>
  </node>,
);
