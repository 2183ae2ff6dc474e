/*
 * Animates a digging figure that strikes at a steady interval and also whenever
 * REFRESH_LKDIG_MAPCELL arrives. Both ways lead to strike, which drops a blow that comes during
 * another. A small looping torch is offered beside it.
 */
import { LivePart } from '../../../base/LivePart';
import { EventConst } from '../../../data/EventConst';
import { HeroAnim } from '../../../data/GameEnum';
import { prefab, Skeleton, Sprite, stage } from '../../../engine';
import { shake } from '../../../module/motion';

/** Lower screens have no room for her. */
const TALL = 1500;
/** Seconds from one blow to the next. */
const REST = 3.4;

/** Digs wherever somebody explores the caves, and at once when he uncovers something. */
export class Digger extends LivePart {
  spine!: Skeleton;
  vein!: Sprite;

  protected override events() {
    return { [EventConst.REFRESH_LKDIG_MAPCELL]: this.strike };
  }

  onLoad(): void {
    // Decided once on loading: a stage of 1499 hides her, one of 1500 does not.
    this.node.active = stage.height >= TALL;
  }

  override onEnable(): void {
    this.spine.play(HeroAnim.Idle, true);
    this.schedule(this.strike, REST);
  }

  override onDisable(): void {
    // Otherwise the old timer would still be there when onEnable schedules the next one.
    this.unscheduleAll();
  }

  private strike(): void {
    if (this.spine.current === HeroAnim.AtkNear) return;
    // Going back to idle also ends the state that the check above looks for, so that later blows
    // can start.
    this.spine.play(HeroAnim.AtkNear, false, () => this.spine.play(HeroAnim.Idle, true));
    // The delay lets the vein shake during the blow and not at its start.
    shake(this.vein.node, { x: 4 }, 2, { delay: 0.4 });
  }
}

export default prefab(
  Digger,
  <node>
    <Sprite bind="vein" picture="images/windows/weekAct/ui/lkDig/ui/vein" width={170} height={130} x={150} y={50} />
    <Skeleton bind="spine" path="spine/hero/digger" />
  </node>,
);

export const Torch = (place: { x?: number; left?: number; right?: number; top?: number; bottom?: number }) => (
  <node width={10} height={10} {...place}>
    <Skeleton path="spine/windows/fair/torch" loop="loop" />
  </node>
);
