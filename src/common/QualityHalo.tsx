import { Skeleton } from '../engine';
import { pop } from '../module/motion';

/** Letters of the art's animations by quality: purple, gold, red. */
const keys = ['p', 'y', 'r'];
export const qualityKey = (quality: number): string => keys[Math.max(1, Math.min(quality, keys.length)) - 1]!;

/** The light behind a card, in the colour of its quality. */
export class QualityHalo extends Skeleton {
  constructor() {
    super();
    this.path = 'spine/windows/recruit/card_light';
  }

  /** With `flares` it swells first, for a card that has just been turned; a soft one is for lesser gifts. */
  glow(quality: number, { flares = false, isSoft = false } = {}): void {
    this.node.active = true;
    this.play(`${qualityKey(quality)}_light_loop${isSoft ? '2' : ''}`, true);
    if (flares) pop(this.node, 0.13, { from: 0.6, over: 1.3, back: 0.15 });
  }
}
