import { Component, type Label } from '../../../engine';

const nameColors: Record<number, number> = { 1: 0x4ca5ff, 2: 0xc583ff, 3: 0xffb239, 4: 0xf35656 };
const COMMON = 0x65fff2;
const RAINBOW = 5;
const TURN_SECONDS = 4;

const channel = (hue: number) => Math.round(255 * Math.min(1, Math.max(0.45, Math.abs((hue % 6) - 3) - 1)));
const rainbow = (turn: number) => (channel(turn * 6) << 16) | (channel(turn * 6 + 4) << 8) | channel(turn * 6 + 2);

/** Lets a text run through all colours. */
class ColorCycle extends Component {
  private seconds = 0;

  update(dt: number): void {
    this.seconds += dt;
    this.node.color = rainbow((this.seconds / TURN_SECONDS) % 1);
  }
}

/** Colours the name of a thing by its worth from 1 to 5; the highest one shimmers. */
export function setWorthColor({ node }: Label, worth: number): void {
  const cycle = node.getComponent(ColorCycle) ?? (worth === RAINBOW ? node.addComponent(ColorCycle) : null);
  if (cycle) cycle.enabled = worth === RAINBOW;
  node.color = nameColors[worth] ?? COMMON;
}
