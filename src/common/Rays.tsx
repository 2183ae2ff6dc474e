import { Sprite } from '../engine';
import { spin } from '../module/motion';

/** Beams of light that turn slowly behind whoever is celebrated. */
export class Rays extends Sprite {
  override onLoad(): void {
    super.onLoad();
    this.picture ||= 'images/kit/rays';
    spin(this.node);
  }
}
