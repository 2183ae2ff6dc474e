/*
 * Drives the strip above the battlefield through two states. showSetup() puts up the title and the
 * powers, and with them the lives where asked; showFight() then swaps the powers for the lives and
 * the VS sign for the clock. showPowers(), showLives() and showTime() only feed numbers in, and
 * may be called again and again: lives and times that haven't changed are dropped.
 */
import { Heading } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { colors } from '../../common/theme';
import { Component, type Label, type Node, prefab, Sprite, tween } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { formatNum } from '../../module/tools/numbers';

const BAR_WIDTH = 262;
const TRAIL_SECONDS = 0.5;
/** Both lines of a side stand in the middle, or one above the other. */
const MIDDLE = 18;
const UPPER = 46;
const LOWER = -4;

export interface SideStrengths {
  mine: number;
  other: number;
}

/** The two sides over the field: their powers before the battle, their lives in it, and the clock between them. */
export class FightTop extends Component {
  title!: Label;
  titlePlate!: Node;
  powerMine!: Label;
  powerOther!: Label;
  powers!: Node;
  lives!: Node;
  bloodMine!: Node;
  bloodOther!: Node;
  trailMine!: Node;
  trailOther!: Node;
  bloodNumMine!: Label;
  bloodNumOther!: Label;
  vsNode!: Node;
  clock!: Node;
  timeLab!: Label;
  /**
   * Bar width last drawn for each side, by the name of its label's node, so that an equal share
   * costs nothing.
   */
  private shown: Record<string, number> = {};

  showSetup(title: string, showsLives: boolean): void {
    this.title.text = title;
    this.titlePlate.active = !!title;
    this.powers.active = true;
    this.lives.active = showsLives;
    this.lives.y = UPPER;
    // With lives shown they stand at 46 and the powers below at -4; alone, the powers stand at 18.
    this.powers.y = showsLives ? LOWER : MIDDLE;
    this.vsNode.active = true;
    this.clock.active = false;
    // Forgetting the widths makes the next showLives() draw both sides again.
    this.shown = {};
  }

  showFight(keepsTitle: boolean): void {
    // Can only take the plate away: one that showSetup() hid for want of a title stays hidden.
    this.titlePlate.active &&= keepsTitle;
    this.powers.active = false;
    this.lives.active = true;
    this.lives.y = MIDDLE;
    this.vsNode.active = false;
    this.clock.active = true;
  }

  showPowers({ mine, other }: SideStrengths): void {
    this.powerMine.text = formatNum(mine);
    this.powerOther.text = formatNum(other);
  }

  /** Shares of life, 0 to 1. */
  showLives({ mine, other }: SideStrengths): void {
    this.fill(this.bloodMine, this.trailMine, this.bloodNumMine, mine);
    this.fill(this.bloodOther, this.trailOther, this.bloodNumOther, other);
  }

  showTime(seconds: number): void {
    // Rounded up, so 9.2 seconds read 10, and 0 appears only when the time is up.
    const text = formatNum(Math.max(0, Math.ceil(seconds)));
    // The colour needs no check of its own: the text turns to 10 at the same moment as the seconds
    // reach 10, where the red begins.
    if (text === this.timeLab.text) return;
    this.timeLab.text = text;
    this.timeLab.node.color = seconds <= 10 ? 0xff7a6b : colors.white;
  }

  private fill(bar: Node, trail: Node, label: Label, share: number): void {
    // A share that isn't finite, such as 0 / 0, counts as 0. Half a life gives a width of 131 and
    // reads 50%.
    const width = BAR_WIDTH * Math.min(1, Math.max(0, Number.isFinite(share) ? share : 0));
    if (this.shown[label.node.name] === width) return;
    this.shown[label.node.name] = width;
    // The trail jumps up with a gain but follows a loss slowly, so what was just lost stays
    // visible for a moment. The comparison needs the bar's old width, which is why the bar is set
    // only afterwards.
    if (width > trail.width) trail.width = width;
    else if (width < bar.width) tween(trail).to(TRAIL_SECONDS, { width }, 'quadIn').start();
    bar.width = width;
    label.text = `${Math.round((width / BAR_WIDTH) * 100)}%`;
  }
}

/** A side's life runs out towards the middle of the screen. */
const LifeStrip = ({ side, tint, x }: { side: 'Mine' | 'Other'; tint: number; x: number }) => {
  // Both strips are anchored at their left edge; a scale of -1 mirrors the other side, so its bar
  // shortens from the opposite end.
  const sign = side === 'Mine' ? 1 : -1;
  const strip = (bind: string, color: number) => (
    <Sprite
      bindNode={bind}
      picture="images/windows/fight/life_fill"
      color={color}
      anchorX={0}
      x={-BAR_WIDTH / 2}
      width={BAR_WIDTH}
      height={26}
    />
  );
  // The trail comes first to lie beneath the bar. The number stands outside the mirrored node, or
  // it would read backwards.
  return (
    <node x={x}>
      <Sprite picture="images/windows/fight/life_back" width={BAR_WIDTH + 12} height={38} />
      <node scaleX={sign}>
        {strip(`trail${side}`, 0xffe9a8)}
        {strip(`blood${side}`, tint)}
      </node>
      <Heading bind={`bloodNum${side}`} name={side} size={22} width={120} height={30} />
    </node>
  );
};

const Power = ({ side, x }: { side: 'Mine' | 'Other'; x: number }) => (
  <Sprite picture="images/windows/fight/power_plate" x={x} width={240} height={56}>
    <Sprite picture="images/windows/fight/power" x={-88} width={44} height={44} />
    <Heading bind={`power${side}`} size={28} x={18} width={150} height={40} />
  </Sprite>
);

export default prefab(
  FightTop,
  <node left={0} right={0} top={16} height={150} with={<ScreenFit />}>
    <node bind="lives">
      <LifeStrip side="Mine" tint={0x63c74d} x={-220} />
      <LifeStrip side="Other" tint={0xe8503a} x={220} />
    </node>
    <node bind="powers">
      <Power side="Mine" x={-215} />
      <Power side="Other" x={215} />
    </node>
    <Sprite bindNode="vsNode" picture="images/windows/fight/vs" width={120} height={96} y={MIDDLE} />
    <Sprite bindNode="clock" picture="images/windows/fight/clock" width={104} height={104} y={MIDDLE} active={false}>
      <Heading bind="timeLab" size={36} width={84} height={48} />
    </Sprite>
    <Sprite bindNode="titlePlate" picture="images/windows/fight/title" width={250} height={46} y={-62}>
      <Heading bind="title" size={26} width={214} height={36} />
    </Sprite>
  </node>,
);

/** Round picture buttons of the battle. */
export const RoundButton = ({ picture, ...place }: { picture: string } & Record<string, any>) => (
  <ComButton width={78} height={78} {...place} with={<Sprite picture={`images/windows/fight/${picture}`} />} />
);
