import { easings, Label, Node, Sprite } from '../../engine';
import type { FighterView } from './FighterView';
import type { Lens } from './Floating';
import { sideColors } from './sides';

const DARK = { comes: 0.08, stays: 0.38, goes: 0.2, strength: 165 };
const NAME = { comes: 0.14, stays: 0.85, goes: 0.2 };
/** Between two dark moments; a fight that blinks can't be read. */
const PAUSE_SECONDS = 2.2;
/** Wider and higher than any camera shows. */
const EVERYWHERE = 6000;
const GROWTH = 0.08;
const RAYS = { size: 330, turnPerSecond: 40 };
/** Pixels of the screen. */
const BAND = { height: 76, room: 130, below: 46, travel: 260 };

/** A great skill's moment: the field darkens, who casts it stands out, and its name is written over all. */
export class Limelight {
  private readonly shade = new Node('Shade');
  private readonly rays = new Node('Rays');
  private readonly band = new Node('Band');
  private readonly title: Label;
  private caster: FighterView | null = null;
  private age = Number.POSITIVE_INFINITY;
  /** Which side the caster stands on; the name comes from there. */
  private from = 1;
  /** The caster's place among the figures. */
  private order = 0;

  constructor(
    /** Above the figures; the caster steps into it. */
    private readonly stage: Node,
    private readonly figures: Node,
    words: Node,
  ) {
    this.shade.addComponent(Sprite).picture = 'images/windows/fight/white';
    this.shade.color = 0x140b2a;
    this.shade.setSize(EVERYWHERE, EVERYWHERE);
    this.rays.addComponent(Sprite).picture = 'images/windows/fight/rays';
    this.rays.setSize(RAYS.size, RAYS.size);
    this.band.addComponent(Sprite).picture = 'images/windows/fight/cry';
    const title = new Node('Title');
    this.title = title.addComponent(Label);
    this.title.font = 'title';
    this.title.fontSize = 44;
    this.title.outline = { color: 0x241b2f, width: 8 };
    this.band.addChild(title);
    stage.addChild(this.shade);
    stage.addChild(this.rays);
    words.addChild(this.band);
    this.hide();
  }

  /** False while the last moment is still fresh. */
  show(caster: FighterView, name: string): boolean {
    if (this.age < PAUSE_SECONDS) return false;
    this.darken();
    const { camp } = caster.fighter;
    this.caster = caster;
    this.order = caster.stand.zIndex;
    this.stage.addChild(caster.stand).zIndex = 1;
    this.from = camp === 1 ? -1 : 1;
    this.title.text = name;
    this.band.setSize(this.title.node.width + BAND.room, BAND.height);
    this.band.color = sideColors[camp];
    this.rays.active = this.band.active = true;
    return true;
  }

  /** For what no fighter does, and what waits for nobody. */
  darken(): void {
    this.clear();
    this.age = 0;
    this.shade.active = true;
    // A battle that is halted this very moment must not stand in the dark.
    this.shade.opacity = this.rays.opacity = this.band.opacity = 0;
  }

  /** Seconds as they are read, whatever the battle's speed. */
  step(dt: number, lens: Lens): void {
    if (this.age === Number.POSITIVE_INFINITY) return;
    this.age += dt;
    const dark = swell(this.age, DARK);
    if (dark > 0) this.light(dark);
    else this.leave();
    this.moveBand(lens);
    if (this.age > Math.max(PAUSE_SECONDS, lengthOf(NAME))) this.hide();
  }

  clear(): void {
    this.leave();
    this.hide();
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

  private moveBand({ left, right, top }: Lens): void {
    const { band } = this;
    const share = swell(this.age, NAME);
    band.active &&= share > 0;
    if (!band.active || !Number.isFinite(top)) return;
    const comes = this.age < NAME.comes + NAME.stays;
    const aside = comes ? this.from * (1 - easings.quartOut(share)) * BAND.travel : 0;
    // A long name gets smaller before it leaves the picture.
    band.scale = Math.min(1, (right - left) / band.width);
    band.setPosition((left + right) / 2 + aside, top - BAND.below);
    band.opacity = 255 * share;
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

  private hide(): void {
    this.age = Number.POSITIVE_INFINITY;
    this.shade.active = this.rays.active = this.band.active = false;
  }
}

interface Moment {
  comes: number;
  stays: number;
  goes: number;
}

const lengthOf = ({ comes, stays, goes }: Moment) => comes + stays + goes;

/** 0 to 1 and back to 0. */
const swell = (age: number, { comes, stays, goes }: Moment): number =>
  Math.max(0, Math.min(1, age / comes, (comes + stays + goes - age) / goes));
