import type { Carrying, EventName } from '../base/EventCenter';
import type { BATTLE_TYPE } from '../data/Const';
import { EventTarget } from '../engine/EventTarget';
import { Timers } from '../engine/Timers';
import type { BaseHero } from './BaseHero';
import { type BattleScreen, silentScreen } from './BattleScreen';
import type { Bullet } from './Bullet';
import { ChargeWatch } from './contact';
import { DISTINGUISH } from './enums';
import { createHero } from './HeroFactory';
import { Picks } from './Picks';
import type { Random } from './Random';
import type { BattleEntry } from './record';
import { skeletons } from './skeletons';
import type { Camp, FighterInitData } from './types';

/** Seconds. A longer frame is taken in several steps, or bullets would jump over those whom they should strike. */
const LONGEST_STEP = 0.1;

export interface BattleOptions {
  battleType: BATTLE_TYPE;
  /** The seeded generator; the battles of one fight screen go on with its sequence. */
  radMgr: Random;
  /** What is random without deciding a blow; the same picks and frames give the same battle again. */
  picks?: Picks;
  /** Visible width of the stage; x runs from its negative half to its half. */
  width?: number;
  /** Bonuses of the scene for every fighter of both sides: stat names with amounts. */
  sceneBuffs?: readonly SceneBuff[];
  screen?: BattleScreen;
  /** The scripted prologue hears when an energy skill is near. */
  isPrologue?: boolean;
}

export interface SceneBuff {
  type: string;
  val: number;
}

/** An effect that no fighter bears. */
export interface FieldEffect {
  update(dt: number): void;
}

/**
 * One battle: its fighters, its clock and its record. Everything that waits lives in it, so that nothing of a battle can
 * reach into the next one.
 */
export class BattleManager {
  /** Tells it from a fighter where either may bear or release an effect. */
  readonly isHero = false;
  /** In order of addition, which decides between equals; who is dead stays in it until the screen takes the body away. */
  readonly allPList: BaseHero[] = [];
  readonly battleData: BattleEntry[] = [];
  readonly fieldBuffs: FieldEffect[] = [];
  readonly bullets: Bullet[] = [];
  /** What fighters tell each other: deaths and energy skills, heard in the order of subscription. */
  readonly events = new EventTarget();
  readonly timers = new Timers();
  private readonly charges = new ChargeWatch();

  readonly battleType: BATTLE_TYPE;
  readonly radMgr: Random;
  readonly picks: Picks;
  readonly width: number;
  readonly sceneBuffs: readonly SceneBuff[];
  readonly screen: BattleScreen;
  readonly isPrologue: boolean;

  /** Seconds of game time. */
  time = 0;
  /** Speed of game time; only a charge asks for it. */
  timeScale = 1;
  isOver = false;
  /** Rage steps of the guild boss. */
  bossKBN = 0;
  /** Equipment picked up in the dark door, one id a kind. */
  darkCurAirdropArr: number[] = [];
  /** The own side's level of final damage in the dark door. */
  darkFinalLevel = 0;

  constructor(options: BattleOptions) {
    const { battleType, radMgr, picks = new Picks(), width = 750, sceneBuffs = [], screen = silentScreen } = options;
    this.battleType = battleType;
    this.radMgr = radMgr;
    this.picks = picks;
    this.width = width;
    this.sceneBuffs = sceneBuffs;
    this.screen = screen;
    this.isPrologue = options.isPrologue ?? false;
  }

  /** Null for a hero without a row. */
  addFighter(init: FighterInitData): BaseHero | null {
    const fighter = createHero(init, this);
    if (fighter) this.allPList.push(fighter);
    return fighter;
  }

  /** The unit appears half a second later. */
  addSummon(init: FighterInitData): void {
    if (this.isOver) return;
    const unit = this.addFighter(init);
    if (!unit) return;
    unit.isShown = false;
    this.scheduleOnce(() => {
      if (!unit.isValid) return;
      unit.isShown = true;
      unit.summonStart();
    }, 0.5);
  }

  /** Takes a body away for good. */
  removeFighter(fighter: BaseHero): void {
    fighter.destroy();
    const place = this.allPList.indexOf(fighter);
    if (place >= 0) this.allPList.splice(place, 1);
  }

  startFight(): void {
    for (const fighter of [...this.allPList]) fighter.startFight();
  }

  /** From here on nothing happens any more; the figures still breathe. */
  endFight(): void {
    if (this.isOver) return;
    this.isOver = true;
    for (const fighter of this.allPList) fighter.endFight();
    this.timers.cancelAll();
    this.bullets.length = 0;
    this.fieldBuffs.length = 0;
  }

  /** Fighters of a side that keep the battle going: neither dead for good nor summoned. */
  living(camp: Camp): BaseHero[] {
    return this.allPList.filter(
      (fighter) =>
        fighter.isValid && fighter.camp === camp && !fighter.realDie && fighter.distinguish() !== DISTINGUISH.SUMMON,
    );
  }

  /** A frame, in seconds of game time. */
  update(dt: number): void {
    for (let left = dt; left > 1e-9; left -= LONGEST_STEP) this.step(Math.min(left, LONGEST_STEP));
  }

  private step(dt: number): void {
    this.time += dt;
    this.timers.step(dt);
    for (const fighter of this.allPList) fighter.advance(dt);
    // Whoever joins during a frame begins with the next one.
    for (let i = 0, count = this.allPList.length; i < count; i++) this.allPList[i]?.update(dt);
    if (this.isOver) return;
    this.updateBullets(dt);
    for (const effect of [...this.fieldBuffs]) effect.update(dt);
    this.charges.update(this.allPList);
  }

  private updateBullets(dt: number): void {
    const { bullets } = this;
    for (let i = 0, count = bullets.length; i < count; i++) bullets[i]?.update(dt);
    for (let i = bullets.length - 1; i >= 0; i--) if (bullets[i]!.isDelete) bullets.splice(i, 1);
  }

  /** Runs once after some game time, also when whoever asked has died meanwhile, but never after the battle. */
  scheduleOnce(callback: () => void, seconds: number): void {
    if (!this.isOver) this.timers.add(callback, seconds, 1, this);
  }

  /** To the other fighters first, then to the screen. */
  send<Name extends EventName>(event: Name, ...carried: Carrying<Name>): void {
    if (this.events.has(event)) this.events.emit(event, ...carried);
    this.screen.send(event, ...carried);
  }

  /** How long an animation lasts; 0 when there is none. */
  animationSeconds(path: string, animation: string): number {
    return skeletons.get(path).animations.get(animation)?.duration ?? 0;
  }
}
