import { Node, Skeleton, Sprite } from '../../engine';
import type { BaseHero } from '../BaseHero';
import { DISTINGUISH, HERO_STATE } from '../enums';
import { BuffView } from './BuffView';
import { LifeBar } from './LifeBar';
import { around, type Particles } from './Particles';
import { type Box, shapeOf } from './shape';
import { sideColors } from './sides';

/** Where the parts of a fighter are drawn, hindmost first. */
export interface FieldLayers {
  markers: Node;
  figures: Node;
}

const BACKDROP = -1000;
const DUST_STEP = 34;
/** Only for blows that take a share of the life that is worth seeing. */
const FLASH = { seconds: 0.1, pause: 0.5, strength: 0.7, share: 0.015 };
/** The bar lies before the feet, where no face can be: not the fighter's own, and nobody's who stands before him. */
const BAR_DROP = 19;
const SIGNS_DROP = 38;
/** Figures are drawn larger than the room that they take on the line. */
const FIGURE_SIZE = 1.15;
/**
 * Fighters of one line are drawn behind each other, so that each can be seen: pixels above the line by seat, the back
 * one first. Neighbours in the crush of a fight stand farthest apart.
 */
const LANES = [-52, 0, 100, -100, 52];
/** Who stands so much higher is drawn this much smaller. */
const SHRINKING = 0.0011;
/** Those who fight on one spot are drawn in a wedge behind the first of them: pixels by how many are ahead. */
const CROWD = { reach: 40, steps: [0, 54, 54, 132, 132], perSecond: 5 };
const MARKER = { width: 118, height: 38, opacity: 150 };

/** More of a giant's back need not be seen all the time. */
const WIDEST = 80;
/** A giant steps back by what its body reaches farther ahead than this, or its enemies would fight inside it. */
const GIANT_REACH = 84;
const GIANT_STEP = 150;

/** One fighter as it is seen: figure (its shadow is part of it), its effects, the dust of its steps and its bar. */
export class FighterView {
  /** Holds all that stands at the fighter's depth. */
  readonly stand = new Node('Stand');
  /** Times the size that the battle gives it. */
  readonly size: number;
  readonly isGiant: boolean;
  /** The field's own depth spreads the lanes. */
  depth = 1;
  private readonly baseLane: number;
  /** How far beside its true place it is drawn. */
  private aside = 0;
  private readonly figure = new Node('Fighter');
  private readonly marker = new Node('Marker');
  private readonly skeleton: Skeleton;
  private readonly buffs: BuffView;
  private readonly bar: LifeBar;
  private lastLife: number;
  private lastX: number;
  private walked = 0;
  private flash = 0;

  constructor(
    readonly fighter: BaseHero,
    layers: FieldLayers,
    private readonly dust: Particles,
  ) {
    this.isGiant = fighter.distinguish() === DISTINGUISH.BOSS;
    const seat = fighter.batSeatIdx > 0 ? fighter.batSeatIdx : fighter.pos + 2;
    this.baseLane = this.isGiant ? 0 : LANES[seat % LANES.length]!;
    this.size = this.isGiant ? 1 : FIGURE_SIZE * (1 - this.baseLane * SHRINKING);
    this.skeleton = this.figure.addComponent(Skeleton);
    this.skeleton.path = fighter.spinePath;
    this.marker.addComponent(Sprite).picture = 'images/windows/fight/glow';
    this.marker.setSize(MARKER.width, MARKER.height);
    this.marker.color = sideColors[fighter.camp];
    this.marker.scale = fighter.HERO_SCALE;
    this.marker.opacity = MARKER.opacity;
    layers.markers.addChild(this.marker);

    // Nobody hides behind a giant.
    layers.figures.addChild(this.stand).zIndex = this.isGiant ? BACKDROP : -this.baseLane;
    const [behind, inFront] = [new Node('Behind'), new Node('InFront')];
    this.buffs = new BuffView(fighter, behind, inFront, this.size);
    this.bar = new LifeBar(fighter);
    for (const part of [behind, this.figure, inFront, this.buffs.signs, this.bar.node]) this.stand.addChild(part);
    this.lastLife = fighter.lifeCur;
    this.lastX = fighter.x;
    this.aside = this.room([]);
    this.step(0);
  }

  /** `crowd` are the fighters of its side. */
  step(dt: number, crowd: readonly BaseHero[] = []): void {
    const { fighter, figure, marker } = this;
    this.aside += (this.room(crowd) - this.aside) * Math.min(1, CROWD.perSecond * dt);
    const { x, y } = this;
    const isSeen = fighter.isValid && fighter.isShown;
    const scale = fighter.bodyScale * this.size;
    // The real figure may have come meanwhile.
    if (this.skeleton.player !== fighter.skeleton) this.skeleton.watch(fighter.skeleton);
    this.buffs.update(dt, { x: this.aside, y: this.lane });
    figure.active = isSeen && fighter.isSkeletonShown;
    figure.setPosition(x, y);
    figure.scaleX = scale * fighter.heroDirection;
    figure.scaleY = scale;
    marker.active = isSeen && fighter.isFightStart && !fighter.realDie;
    if (marker.active) marker.setPosition(x, y + 2);

    const lost = this.lastLife - fighter.lifeCur;
    if (lost > FLASH.share * fighter.life && this.flash < -FLASH.pause) this.flash = FLASH.seconds;
    this.lastLife = fighter.lifeCur;
    this.flash -= dt;
    this.skeleton.whiteness = Math.max(0, this.flash / FLASH.seconds) * FLASH.strength;

    this.bar.node.setPosition(x, y - BAR_DROP);
    this.bar.step(dt, fighter.battleMgr.time);
    this.buffs.signs.setPosition(x, y - SIGNS_DROP);
    if (isSeen) this.raiseDust();
  }

  /** How far above the ground line its feet are drawn. */
  get lane(): number {
    return this.baseLane * this.depth;
  }

  /** Where its feet are drawn. */
  get x(): number {
    return this.fighter.x + this.aside;
  }
  get y(): number {
    return this.fighter.y + this.lane;
  }

  /** Pixels from the feet to the top of the head. */
  get headHeight(): number {
    const { heroInfo, HERO_SCALE } = this.fighter;
    return heroInfo.heroHeight * HERO_SCALE * this.size;
  }

  /** Left and right end of the figure; whoever falls lies behind his feet. */
  get span(): readonly [number, number] {
    const { heroDirection, realDie } = this.fighter;
    const { left, right } = this.drawn('whole');
    const behind = realDie ? this.headHeight : 0;
    const [ahead, back] = heroDirection === 1 ? [right - this.x, this.x - left] : [this.x - left, right - this.x];
    const tail = Math.min(WIDEST, Math.max(back, behind));
    return heroDirection === 1 ? [this.x - tail, this.x + ahead] : [this.x - ahead, this.x + tail];
  }

  /** Where a part of the standing figure is drawn. */
  drawn(part: 'whole' | 'body' | 'face'): Box {
    const { x, y } = this;
    const { left, right, bottom, top } = shapeOf(this.fighter.skeleton.data)[part];
    const scale = this.fighter.bodyScale * this.size;
    const [from, to] = this.fighter.heroDirection === 1 ? [left, right] : [-right, -left];
    return { left: x + from * scale, right: x + to * scale, bottom: y + bottom * scale, top: y + top * scale };
  }

  destroy(): void {
    this.buffs.destroy();
    for (const node of [this.stand, this.marker]) node.destroy();
  }

  private room(crowd: readonly BaseHero[]): number {
    const { fighter } = this;
    if (this.isGiant) {
      const front = shapeOf(fighter.skeleton.data).body.right * fighter.bodyScale;
      return -fighter.heroDirection * Math.max(0, Math.min(GIANT_STEP, front - GIANT_REACH));
    }
    if (!fighter.isFightStart || !fighter.isStanding) return this.aside;
    let ahead = 0;
    for (const other of crowd) {
      if (other === fighter || !other.isStanding || Math.abs(other.x - fighter.x) >= CROWD.reach) continue;
      const order =
        other.batSeatIdx - fighter.batSeatIdx ||
        other.pos - fighter.pos ||
        crowd.indexOf(other) - crowd.indexOf(fighter);
      if (order < 0) ahead++;
    }
    return (fighter.camp === 1 ? -1 : 1) * CROWD.steps[Math.min(ahead, CROWD.steps.length - 1)]!;
  }

  /** Feet that run or slide over the ground leave dust behind. */
  private raiseDust(): void {
    const { fighter, lastX, x, y } = this;
    const moved = fighter.x - lastX;
    this.lastX = fighter.x;
    this.walked += Math.abs(moved);
    if (this.walked < DUST_STEP) return;
    this.walked = 0;
    const isThrown = fighter.heroState === HERO_STATE.REPEL;
    this.dust.emit(x - Math.sign(moved) * 22, y + 8, {
      picture: 'images/windows/fight/dust',
      size: around(isThrown ? 46 : 34, 8),
      seconds: around(0.5, 0.1),
      opacity: 150,
      grow: 1.7,
      speedX: -Math.sign(moved) * around(30, 15),
      speedY: around(30, 10),
      spin: around(0, 60),
    });
  }
}
