import { DataProxy } from '../../data/DataProxy';
import { SoundManager } from '../../manager/SoundManager';
import type { BaseHero } from '../BaseHero';
import type { NumberLook } from '../BattleScreen';
import { DISTINGUISH } from '../enums';

/** Blows that come in the same moment are heard once. */
const PAUSE_SECONDS = 0.05;
/** Rarer than blows, or they would say nothing. */
const CRITICAL_PAUSE = 0.25;
const HEAL_PAUSE = 0.8;
/** A heal that gives back less of a life is not worth a sound. */
const HEAL_SHARE = 0.04;
const HEAVY = new Set(['axe', 'blunt', 'hammer', 'stone', 'drum']);

/** What is heard of a battle. Its time is the game's, so that a battle at double speed strikes as often as it shows. */
export class BattleSounds {
  /** How fast the battle is shown; what accompanies a movement keeps up with it. */
  pace = 1;
  private time = 0;
  private readonly heardAt = new Map<string, number>();
  private readonly fallen = new WeakSet<BaseHero>();

  step(dt: number, fighters: readonly BaseHero[]): void {
    this.time += dt;
    for (const fighter of fighters) {
      if (!fighter.realDie || this.fallen.has(fighter)) continue;
      this.fallen.add(fighter);
      if (fighter.distinguish() !== DISTINGUISH.SUMMON)
        this.play(fighter.distinguish() === DISTINGUISH.BOSS ? 'fall_boss' : 'fall');
    }
  }

  /** Loads what this fighter will be heard with, while it still runs in. */
  expect({ heroInfo }: BaseHero): void {
    const skills = heroInfo.talentType.map((id) => DataProxy.getSkillBaseCfgById(id)?.skillSound ?? '');
    const names = [heroInfo.attackSound, ...skills, 'swing', 'swing_heavy', 'critical', 'heal', 'fall'];
    SoundManager._ins.preload(names.map(pathOf));
  }

  swing({ heroInfo }: BaseHero): void {
    this.play(HEAVY.has(heroInfo.attackSound) ? 'swing_heavy' : 'swing', PAUSE_SECONDS, Math.sqrt(this.pace));
  }

  strike({ heroInfo }: BaseHero): void {
    this.play(heroInfo.attackSound);
  }

  number(fighter: BaseHero, amount: number, { isCritical, isEnergy }: NumberLook): void {
    if (isCritical) this.play('critical', CRITICAL_PAUSE);
    else if (!isEnergy && amount > HEAL_SHARE * fighter.life) this.play('heal', HEAL_PAUSE);
  }

  /** Skills sing: they keep their pitch. */
  skill(name: string): void {
    if (this.isNew(name, PAUSE_SECONDS)) SoundManager._ins.playEffect(pathOf(name));
  }

  private play(name: string, pause = PAUSE_SECONDS, pace = 1): void {
    if (this.isNew(name, pause)) SoundManager._ins.playBlow(pathOf(name), pace);
  }

  private isNew(name: string, pause: number): boolean {
    if (!name || this.time - (this.heardAt.get(name) ?? -1) < pause) return false;
    this.heardAt.set(name, this.time);
    return true;
  }
}

const pathOf = (name: string) => SoundManager._ins.getAttackSound(name);
