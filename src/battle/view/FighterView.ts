import { Node, Skeleton } from '../../engine';
import type { BaseHero } from '../BaseHero';
import { DISTINGUISH, HERO_STATE } from '../enums';
import { BuffView } from './BuffView';
import { LifeBar } from './LifeBar';
import { around, type Particles } from './Particles';

/** Where the parts of a fighter are drawn, hindmost first. */
export interface FieldLayers {
  behind: Node;
  figures: Node;
  inFront: Node;
  bars: Node;
}

const BACKDROP = -100;
const DUST_STEP = 34;
const FLASH_SECONDS = 0.12;
const BAR_RISE = 15;
/** Fighters of one line stand a little before or behind each other, so that each can be seen. */
const LANES = [0, 36, 14, 50, 26];
/** Those who fight on one spot are drawn in a loose row behind the first of them. */
const CROWD = { reach: 34, step: 30, most: 4, perSecond: 5 };

/** One fighter as it is seen: figure (its shadow is part of it), the dust of its steps and its bar. */
export class FighterView {
  /** How far above the ground line its feet are drawn. */
  readonly lane: number;
  /** How far beside its true place it is drawn. */
  private aside = 0;
  private readonly figure = new Node('Fighter');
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
    const seat = fighter.batSeatIdx > 0 ? fighter.batSeatIdx : fighter.pos + 2;
    this.lane = LANES[seat % LANES.length]!;
    this.skeleton = this.figure.addComponent(Skeleton);
    this.skeleton.path = fighter.spinePath;
    // Nobody hides behind a boss.
    layers.figures.addChild(this.figure).zIndex = fighter.distinguish() === DISTINGUISH.BOSS ? BACKDROP : -this.lane;
    this.buffs = new BuffView(fighter, layers.behind, layers.inFront);

    this.bar = new LifeBar(fighter);
    layers.bars.addChild(this.bar.node);
    this.lastLife = fighter.lifeCur;
    this.lastX = fighter.x;
    this.step(0);
  }

  /** `crowd` are the fighters of its side. */
  step(dt: number, crowd: readonly BaseHero[] = []): void {
    const { fighter, figure } = this;
    this.aside += (this.room(crowd) - this.aside) * Math.min(1, CROWD.perSecond * dt);
    const { x, y } = this;
    const isSeen = fighter.isValid && fighter.isShown;
    // The real figure may have come meanwhile.
    if (this.skeleton.player !== fighter.skeleton) this.skeleton.watch(fighter.skeleton);
    this.buffs.update(dt, { x: this.aside, y: this.lane });
    figure.active = isSeen && fighter.isSkeletonShown;
    figure.setPosition(x, y);
    figure.scaleX = fighter.bodyScale * fighter.heroDirection;
    figure.scaleY = fighter.bodyScale;

    if (fighter.lifeCur < this.lastLife) this.flash = FLASH_SECONDS;
    this.lastLife = fighter.lifeCur;
    this.flash -= dt;
    this.skeleton.whiteness = Math.max(0, this.flash / FLASH_SECONDS) * 0.7;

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
    return heroInfo.heroHeight * HERO_SCALE;
  }

  destroy(): void {
    for (const node of [this.figure, this.bar.node]) node.destroy();
    this.buffs.destroy();
  }

  private room(crowd: readonly BaseHero[]): number {
    const { fighter } = this;
    if (!fighter.isFightStart || !fighter.isStanding) return this.aside;
    const ahead = crowd.filter(
      (other) =>
        other.isStanding &&
        Math.abs(other.x - fighter.x) < CROWD.reach &&
        (other.batSeatIdx - fighter.batSeatIdx ||
          other.pos - fighter.pos ||
          crowd.indexOf(other) - crowd.indexOf(fighter)) < 0,
    );
    return (fighter.camp === 1 ? -1 : 1) * CROWD.step * Math.min(CROWD.most, ahead.length);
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
