/*
 * Shows the player's noble level and progress above a pager that holds one PrivilegePageNode when
 * at rest. Opening, arrow taps and swipes all end in turnTo, which builds the new page, slides it
 * in when there is a direction and destroys the old one. The field page always points at the
 * newest page, and the next turn, the dots and the gift redraw go by its level. Events redraw the
 * header with the gifts, or the arrows' dots, without building a page.
 */
import { LivePart } from '../../base/LivePart';
import { Gauge, Heading, IconButton, RedDot } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import {
  Component,
  instantiate,
  type Label,
  Layout,
  type Node,
  type ProgressBar,
  prefab,
  Sprite,
  type Touch,
  tween,
} from '../../engine';
import { t } from '../../module/i18n/i18n';
import { PrivilegePageNode } from './PrivilegePageNode';
import { havePrivilegeBtnRed } from './shopDots';

/**
 * A finger has to move further than this to the side to turn the page; exactly 120 is not enough.
 */
const SWIPE = 120;
const SLIDE_SECONDS = 0.5;

/** The player's noble level, and a page for each level there is. */
export class PrivilegeView extends LivePart {
  lvLab!: Label;
  bar!: ProgressBar;
  barLab!: Label;
  needRow!: Node;
  needLab!: Label;
  goalLab!: Label;
  maxNote!: Node;
  pager!: Node;
  leftBtn!: Node;
  rightBtn!: Node;
  leftDot!: Node;
  rightDot!: Node;
  private page: PrivilegePageNode | null = null;
  /**
   * Where the current touch began, or null when no touch has begun or the touch has already turned
   * a page.
   */
  private swipeFrom: number | null = null;

  protected override events() {
    return { [EventConst.REFRESH_PRIVILGEVIEW]: this.refreshUI, [EventConst.UPDATE_DOT]: this.updateDot };
  }

  onLoad(): void {
    // Every new touch sets the start again, which also allows the next page turn.
    this.pager.on('touchstart', (touch: Touch) => (this.swipeFrom = touch.at.x), this, true);
    this.pager.on('touchmove', this.swiped, this, true);
  }

  private get top(): number {
    return DataCfg.shopPrivileges.length;
  }

  /** Begins with the level that the player can reach next. */
  onOpen(): void {
    // With 10 levels, a player at level 3 starts on page 4, and one at level 10 on min(11, 10) =
    // 10. The 0 makes the page appear without sliding.
    this.turnTo(Math.min(GameData.ShopData.privilegeLevel + 1, this.top), 0);
    this.refreshLv();
  }

  private refreshLv(): void {
    const { privilegeLevel: level, privilegeProcess } = GameData.ShopData;
    // With 30 of 120 points the bar stands at 0.25, its text is 30/120 and the row below names the
    // missing 90.
    const [points, need] = privilegeProcess;
    const isTop = level >= this.top;
    this.lvLab.text = level;
    this.bar.progress = points / need;
    this.barLab.text = isTop ? '' : `${points}/${need}`;
    // The note and the row share one place in the layout, so exactly one of them is active.
    this.maxNote.active = isTop;
    this.needRow.active = !isTop;
    this.needLab.text = need - points;
    this.goalLab.text = t('SC_GZ_INFO_7', level + 1);
  }

  private refreshUI(): void {
    // The event can arrive before onOpen has built the first page.
    if (!this.page) return;
    this.refreshLv();
    this.page.refreshReward();
  }

  /**
   * The dots depend on the page shown, so turnTo calls this as well as the event.
   */
  private updateDot(): void {
    if (!this.page) return;
    const { leftRed, rightRed } = havePrivilegeBtnRed(this.page.mPageIndex);
    this.leftDot.active = leftRed;
    this.rightDot.active = rightRed;
  }

  /** One page a touch, however far the finger goes. */
  private swiped(touch: Touch): void {
    if (this.swipeFrom === null) return;
    // Positive when the finger moves left, which leads to the next level: from 400 to 270 gives
    // 130, and its sign 1 is the step.
    const moved = this.swipeFrom - touch.at.x;
    if (Math.abs(moved) <= SWIPE) return;
    // Without this, each further move of the same touch would turn another page.
    this.swipeFrom = null;
    this.slide(Math.sign(moved));
  }

  onClickPage(by: string): void {
    this.slide(Number(by));
  }

  /**
   * A step past the first or last level is dropped, so a swipe at either end does nothing.
   */
  private slide(by: number): void {
    const level = (this.page?.mPageIndex ?? 1) + by;
    if (level >= 1 && level <= this.top) this.turnTo(level, by);
  }

  /** The new page comes in from its side and pushes the old one out. */
  private turnTo(level: number, from: number): void {
    const old = this.page;
    // One pager width to the right for a step forward, to the left for a step back, and 0 without
    // a direction.
    const way = this.pager.width * from;
    const page = instantiate(PrivilegePageNode);
    // The order matters: PageFrame reads its size from its parent, and init measures the hall
    // inside the page. So the frame goes into the pager, the page into the frame, and init comes
    // last.
    const frame = this.pager.addChild(instantiate(PageFrame).node);
    frame.addChild(page.node);
    page.init(level);
    // Set before updateDot below, which reads the level from it.
    this.page = page;
    if (from) {
      frame.x = way;
      tween(frame).to(SLIDE_SECONDS, { x: 0 }, 'quadOut').start();
    }
    // Held in a constant of this call, so the callback destroys the right frame even if the player
    // turns again during the slide.
    const oldFrame = old?.node.parent;
    if (oldFrame && from) {
      tween(oldFrame)
        .to(SLIDE_SECONDS, { x: -way }, 'quadOut')
        .call(() => oldFrame.destroy())
        .start();
    } else oldFrame?.destroy();
    this.leftBtn.active = level > 1;
    this.rightBtn.active = level < this.top;
    this.updateDot();
  }
}

/** Carries a page while it slides; the page itself holds on to the frame's edges. */
class PageFrame extends Component {
  /**
   * Copies the pager's size over the one in the prefab. The frame isn't tied to the pager's edges,
   * which leaves its x free for the slide.
   */
  onLoad(): void {
    const pager = this.node.parent!;
    this.node.setSize(pager.width, pager.height);
  }
}
prefab(PageFrame, <node width={750} height={800} />);

/**
 * The side gives the binding name, the picture and the edge that the arrow keeps 2 away from.
 */
const Arrow = ({ by, side, dot }: { by: string; side: 'left' | 'right'; dot: string }) => (
  <IconButton
    bindNode={`${side}Btn`}
    picture={`images/windows/shop/arrow_${side}`}
    onClick="onClickPage"
    parameter={by}
    isLockRepeat={false}
    width={64}
    height={92}
    {...{ [side]: 2 }}
    centerY={60}
  >
    <RedDot bindNode={dot} />
  </IconButton>
);

export default prefab(
  PrivilegeView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite picture="images/windows/shop/banner_noble" width={710} height={190} top={0} centerX={0}>
      <Sprite picture="images/windows/shop/noble" width={120} height={120} x={-270} y={8}>
        <Heading bind="lvLab" size={50} width={80} height={64} y={-6} />
      </Sprite>
      <Heading text="SC_GZ_INFO_1" size={36} width={400} height={50} x={10} y={58} align="left" />
      <Gauge bind="bar" width={390} height={34} x={5} y={10} tint={0xffb42e}>
        <Heading bind="barLab" font="text" size={21} width={300} height={32} zIndex={2} />
      </Gauge>
      <Layout bindNode="needRow" direction="row" justify="start" width={390} height={44} spacing={8} x={5} y={-44}>
        <Sprite picture="images/windows/shop/noble" width={36} height={36} />
        <Heading bind="needLab" size={25} color={colors.gold} />
        <Heading bind="goalLab" font="text" size={22} />
      </Layout>
      <Heading bindNode="maxNote" text="UI_STANDARD_16" size={25} width={390} height={40} x={5} y={-44} align="left" />
    </Sprite>
    <node bindNode="pager" left={0} right={0} top={226} bottom={10} />
    <Arrow by="-1" side="left" dot="leftDot" />
    <Arrow by="1" side="right" dot="rightDot" />
  </node>,
);
