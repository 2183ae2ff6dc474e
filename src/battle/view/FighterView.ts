import { Node, Skeleton, Sprite } from '../../engine';
import type { SkeletonData } from '../../engine/skeleton/SkeletonData';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';
import type { BaseHero } from '../BaseHero';
import { DISTINGUISH, HERO_STATE } from '../enums';
import { BuffView } from './BuffView';
import { LifeBar } from './LifeBar';
import { around, type Particles } from './Particles';
import { sideColors } from './sides';

/** Where the parts of a fighter are drawn, hindmost first. */
export interface FieldLayers {
  markers: Node;
  behind: Node;
  figures: Node;
  inFront: Node;
  bars: Node;
}

const BACKDROP = -1000;
const DUST_STEP = 34;
const FLASH = { seconds: 0.1, pause: 0.5, whiteness: 0.5 };
const BAR_RISE = 15;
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
const WIDEST = 240;

/** How far a figure reaches to both sides of its feet as it stands, in its own units. */
const spans = new WeakMap<SkeletonData, readonly [number, number]>();

function spanOf(data: SkeletonData): readonly [number, number] {
  let span = spans.get(data);
  if (!span) {
    const player = new SkeletonPlayer(data);
    player.play('idle', true);
    const xs = data.slots.flatMap(({ name }) => player.slotVertices(name).map(({ x }) => x));
    span = [Math.min(0, ...xs), Math.max(0, ...xs)];
    spans.set(data, span);
  }
  return span;
}

/** One fighter as it is seen: figure (its shadow is part of it), the dust of its steps and its bar. */
export class FighterView {
  /** How far above the ground line its feet are drawn. */
  readonly lane: number;
  /** Times the size that the battle gives it. */
  readonly size: number;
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
    const isBoss = fighter.distinguish() === DISTINGUISH.BOSS;
    const seat = fighter.batSeatIdx > 0 ? fighter.batSeatIdx : fighter.pos + 2;
    this.lane = isBoss ? 0 : LANES[seat % LANES.length]!;
    this.size = isBoss ? 1 : FIGURE_SIZE * (1 - this.lane * SHRINKING);
    this.skeleton = this.figure.addComponent(Skeleton);
    this.skeleton.path = fighter.spinePath;
    // Nobody hides behind a boss.
    layers.figures.addChild(this.figure).zIndex = isBoss ? BACKDROP : -this.lane;
    this.marker.addComponent(Sprite).picture = 'images/windows/fight/glow';
    this.marker.setSize(MARKER.width, MARKER.height);
    this.marker.color = sideColors[fighter.camp];
    this.marker.scale = fighter.HERO_SCALE;
    this.marker.opacity = MARKER.opacity;
    layers.markers.addChild(this.marker);
    this.buffs = new BuffView(fighter, layers.behind, layers.inFront, this.size);

    this.bar = new LifeBar(fighter);
    layers.bars.addChild(this.bar.node);
    this.lastLife = fighter.lifeCur;
    this.lastX = fighter.x;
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

    if (fighter.lifeCur < this.lastLife && this.flash < -FLASH.pause) this.flash = FLASH.seconds;
    this.lastLife = fighter.lifeCur;
    this.flash -= dt;
    this.skeleton.whiteness = Math.max(0, this.flash / FLASH.seconds) * FLASH.whiteness;

    this.bar.node.setPosition(x, y + this.headHeight + BAR_RISE);
    this.bar.step(dt, fighter.battleMgr.time);
    if (isSeen) this.raiseDust();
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
    const { bodyScale, heroDirection, realDie, skeleton } = this.fighter;
    const [back, front] = spanOf(skeleton.data).map((end) => end * bodyScale * this.size) as [number, number];
    const behind = Math.min(WIDEST, Math.max(-back, realDie ? this.headHeight : 0));
    return heroDirection === 1 ? [this.x - behind, this.x + front] : [this.x - front, this.x + behind];
  }

  destroy(): void {
    for (const node of [this.figure, this.marker, this.bar.node]) node.destroy();
    this.buffs.destroy();
  }

  private room(crowd: readonly BaseHero[]): number {
    const { fighter } = this;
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
