import { Node, Sprite } from '../../engine';
import type { FighterView } from './FighterView';
import { swell } from './moments';

const DARK = { comes: 0.08, stays: 0.38, goes: 0.2, strength: 165 };
/** Between two dark moments; a fight that blinks can't be read. */
const PAUSE_SECONDS = 2.2;
/** Wider and higher than any camera shows. */
const EVERYWHERE = 6000;
const GROWTH = 0.08;
const RAYS = { size: 330, turnPerSecond: 40 };

/** A great skill's moment: the field darkens, and who casts it stands out. */
export class Limelight {
  private readonly shade = new Node('Shade');
  private readonly rays = new Node('Rays');
  private caster: FighterView | null = null;
  private age = Number.POSITIVE_INFINITY;
  /** The caster's place among the figures. */
  private order = 0;

  constructor(
    /** Above the figures; the caster steps into it. */
    private readonly stage: Node,
    private readonly figures: Node,
  ) {
    this.shade.addComponent(Sprite).picture = 'images/windows/fight/white';
    this.shade.color = 0x140b2a;
    this.shade.setSize(EVERYWHERE, EVERYWHERE);
    this.rays.addComponent(Sprite).picture = 'images/windows/fight/rays';
    this.rays.setSize(RAYS.size, RAYS.size);
    stage.addChild(this.shade);
    stage.addChild(this.rays);
    this.clear();
  }

  /** Nobody gets it while the last moment is still fresh, unless everybody waits for him. */
  show(caster: FighterView, isAwaited = false): void {
    if (this.age < PAUSE_SECONDS && !isAwaited) return;
    this.darken();
    this.caster = caster;
    this.order = caster.stand.zIndex;
    this.stage.addChild(caster.stand).zIndex = 1;
    this.rays.active = true;
  }

  /** For what no fighter does, and what waits for nobody. */
  darken(): void {
    this.clear();
    this.age = 0;
    this.shade.active = true;
    // A battle that is halted this very moment must not stand in the dark.
    this.shade.opacity = this.rays.opacity = 0;
  }

  /** Seconds as they are read, whatever the battle's speed. */
  step(dt: number): void {
    this.age += dt;
    if (!this.shade.active) return;
    const dark = swell(this.age, DARK);
    if (dark > 0) this.light(dark);
    else this.leave();
  }

  clear(): void {
    this.leave();
    this.age = Number.POSITIVE_INFINITY;
  }

  private light(dark: number): void {
    const { caster, rays, shade } = this;
    shade.opacity = DARK.strength * dark;
    rays.opacity = 255 * dark;
    rays.angle = this.age * RAYS.turnPerSecond;
    if (!caster) return;
    const { x, y, headHeight, stand } = caster;
    rays.setPosition(x, y + headHeight / 2);
    // Grows about its feet.
    const size = 1 + GROWTH * dark;
    stand.scale = size;
    stand.setPosition(x * (1 - size), y * (1 - size));
  }

  private leave(): void {
    const { caster } = this;
    this.caster = null;
    this.shade.active = this.rays.active = false;
    if (!caster?.stand.isValid) return;
    caster.stand.scale = 1;
    caster.stand.setPosition(0, 0);
    this.figures.addChild(caster.stand).zIndex = this.order;
  }
}
