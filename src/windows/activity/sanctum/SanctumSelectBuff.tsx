/*
 * Shows a held bonus effect as a framed icon and opens its description on a tap. `init` has to
 * come first, since the tap reuses both the stored record and the icon path set there. `describe`
 * also serves the cards of the selection window, so an effect reads the same in both.
 */
import type { SanctumBuff } from '../../../data/state';
import { Component, type Point, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { i18n } from '../../../module/i18n/i18n';

interface HeldEffect {
  buffInfo: SanctumBuff;
  /** Where the description appears, in the world. */
  descPos: Point;
}

export const describe = ({ des, attributeValue }: SanctumBuff): string => i18n.t(des, attributeValue);

/** A bonus effect that the player holds; a tap tells what it does. */
export class SanctumSelectBuff extends Component {
  icon!: Sprite;
  frame!: Sprite;
  private held!: HeldEffect;

  init(held: HeldEffect): void {
    this.held = held;
    this.icon.picture = `images/windows/activity/sanctum/buff/${held.buffInfo.icon}`;
    // The effect's quality chooses the frame: quality 3 gives `kuang3_4`.
    this.frame.picture = `images/windows/activity/sanctum/sanctumUI/kuang${held.buffInfo.quality}_4`;
  }

  onClick(): void {
    const { buffInfo, descPos } = this.held;
    // The bubble gets the path already on the sprite, so both show the same picture.
    const data = { iconPath: this.icon.picture, desc: describe(buffInfo), descPos };
    ViewManager._ins.showView(ViewType.SanctumSelectBuffDesc, { data });
  }
}

export default prefab(
  SanctumSelectBuff,
  <ComButton width={84} height={84} onClick="onClick">
    <Sprite bind="icon" width={76} height={76} />
    <Sprite bind="frame" width={84} height={84} />
  </ComButton>,
);
