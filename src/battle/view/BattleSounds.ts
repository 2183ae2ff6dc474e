import { DataProxy } from '../../data/DataProxy';
import { SoundManager } from '../../manager/SoundManager';
import type { BaseHero } from '../BaseHero';
import type { NumberLook } from '../BattleScreen';
import { DISTINGUISH } from '../enums';

/** Real seconds before the same is heard again: blows of one moment are one blow, and what is rare says more. */
const pauses: Record<string, number> = { swing: 0.12, swing_heavy: 0.12, critical: 0.25, heal: 0.8 };
const PAUSE = 0.05;
/** A heal that gives back less of a life is not worth a sound. */
const HEAL_SHARE = 0.04;
const HEAVY = new Set(['axe', 'blunt', 'hammer', 'stone', 'drum']);

/** What is heard of a battle. */
export class BattleSounds {
  /** How fast the battle is shown; what accompanies a movement keeps up with it. */
  pace = 1;
  private time = 0;
  private readonly heardAt = new Map<string, number>();
  private readonly fallen = new WeakSet<BaseHero>();

  step(dt: number, fighters: readonly BaseHero[]): void {
    this.time += dt / this.pace;
    for (const fighter of fighters) {
      if (!fighter.realDie || this.fallen.has(fighter)) continue;
      this.fallen.add(fighter);
      if (fighter.distinguish() !== DISTINGUISH.SUMMON) this.play(fighter.HERO_SCALE > 1 ? 'fall_boss' : 'fall');
    }
  }

  /** Loads what this fighter will be heard with, while it still runs in. */
  expect({ heroInfo }: BaseHero): void {
    const skills = heroInfo.talentType.map((id) => DataProxy.getSkillBaseCfgById(id)?.skillSound ?? '');
    const names = [heroInfo.attackSound, ...skills, 'swing', 'swing_heavy', 'critical', 'heal', 'fall'];
    SoundManager._ins.preload(names.map(pathOf));
  }

  swing({ heroInfo }: BaseHero): void {
    this.play(HEAVY.has(heroInfo.attackSound) ? 'swing_heavy' : 'swing', Math.sqrt(this.pace));
  }

  /** Two with the same weapon are told apart by its pitch. */
  strike({ heroId, heroInfo }: BaseHero): void {
    this.play(heroInfo.attackSound, 1 + (((heroId * 7) % 9) - 4) * 0.03);
  }

  number(fighter: BaseHero, amount: number, { isCritical, isEnergy }: NumberLook): void {
    if (isCritical) this.play('critical');
    else if (!isEnergy && amount > HEAL_SHARE * fighter.life) this.play('heal');
  }

  /** Skills sing: they keep their pitch. */
  skill(name: string): void {
    if (this.isNew(name)) SoundManager._ins.playEffect(pathOf(name));
  }

  private play(name: string, pace = 1): void {
    if (this.isNew(name)) SoundManager._ins.playBlow(pathOf(name), pace);
  }

  private isNew(name: string): boolean {
    if (!name || this.time - (this.heardAt.get(name) ?? -1) < (pauses[name] ?? PAUSE)) return false;
    this.heardAt.set(name, this.time);
    return true;
  }
}

const pathOf = (name: string) => SoundManager._ins.getAttackSound(name);
