import { DataProxy } from '../../data/DataProxy';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import type { BaseHero } from '../BaseHero';
import type { NumberLook } from '../BattleScreen';
import { DISTINGUISH } from '../enums';
import { GREAT_BLOW } from './moments';

/** Real seconds before the same is heard again: blows of one moment are one blow, and what is rare says more. */
const pauses: Record<string, number> = { swing: 0.12, swing_heavy: 0.12, critical: 0.3, fall: 0.25, heal: 0.8 };
const PAUSE = 0.05;
/**
 * No more of the many small blows are heard in a second, however crowded the fight is, and fewer the faster it is: so the
 * great ones stand out. Some may come at once after a pause.
 */
const STRIKES_A_SECOND = 8;
const AT_ONCE = 4;
/** A heal that gives back less of a life is not worth a sound. */
const HEAL_SHARE = 0.04;
const HEAVY = new Set(['axe', 'blunt', 'hammer', 'stone', 'drum']);

/** A fight lasts for minutes: what is heard of it stays a little behind the music. */
const BLOW_SHARE = 0.5;
const SKILL_SHARE = 0.7;
/** Ears tell no more blows apart, and a crowd of them is noise. */
const MOST_BLOWS = 6;
/** A blow's pitch differs by up to this share. */
const VARIETY = 0.06;

/** These ring in the key of the music, and are in it a fourth higher or lower, too. */
export const ringing = new Set('bow clock drum hammer heal ice light lute petal staff star'.split(' '));
const fourths = [1, 1, 3 / 4, 4 / 3] as const;

/** What is heard of a battle. */
export class BattleSounds {
  /** How fast the battle is shown; what accompanies a movement keeps up with it. */
  pace = 1;
  private time = 0;
  /** Small blows that may be heard right now. */
  private room = AT_ONCE;
  private readonly heardAt = new Map<string, number>();
  private readonly fallen = new WeakSet<BaseHero>();

  step(dt: number, fighters: readonly BaseHero[]): void {
    this.time += dt / this.pace;
    this.room = Math.min(AT_ONCE, this.room + (STRIKES_A_SECOND * dt) / this.pace ** 1.5);
    for (const fighter of fighters) {
      if (!fighter.realDie || this.fallen.has(fighter)) continue;
      this.fallen.add(fighter);
      if (fighter.distinguish() !== DISTINGUISH.SUMMON) this.play(fallOf(fighter));
    }
  }

  /** Loads what this fighter will be heard with, while it still runs in, and how the battle ends. */
  expect(fighter: BaseHero): void {
    const { attackSound, talentType } = fighter.heroInfo;
    const skills = talentType.map((id) => DataProxy.getSkillBaseCfgById(id)?.skillSound ?? '');
    const names = [attackSound, ...skills, 'swing', 'swing_heavy', 'critical', 'heal', fallOf(fighter)];
    SoundManager._ins.preload([...names.map(pathOf), SoundType.fight_win, SoundType.fight_fail]);
  }

  swing({ heroInfo }: BaseHero): void {
    const name = HEAVY.has(heroInfo.attackSound) ? 'swing_heavy' : 'swing';
    if (this.room >= AT_ONCE / 2 && this.play(name, Math.sqrt(this.pace))) this.room -= 0.5;
  }

  /** Two with the same weapon are told apart by its pitch. */
  strike({ heroId, heroInfo }: BaseHero): void {
    const { attackSound } = heroInfo;
    const own = ringing.has(attackSound) ? fourths[Math.floor(heroId / 100) % 4]! : 1 + (((heroId * 7) % 9) - 4) * 0.03;
    if (this.room >= 1 && this.play(attackSound, own)) this.room--;
  }

  number(fighter: BaseHero, amount: number, { isCritical, isEnergy }: NumberLook): void {
    if (isCritical) this.play('critical');
    else if (!isEnergy && amount > HEAL_SHARE * fighter.life) this.play('heal');
  }

  /** Its blow is heard when it is seen, however fast the fight is; the call before it begins later, at its own pitch. */
  skill(name: string): void {
    const skip = Math.max(0, GREAT_BLOW * (1 - 1 / this.pace));
    if (this.isNew(name)) SoundManager._ins.playBlow(pathOf(name), { share: SKILL_SHARE, skip });
  }

  private play(name: string, own = 1): boolean {
    if (!this.isNew(name)) return false;
    const rate = ringing.has(name) ? own : own * (1 + VARIETY * (2 * Math.random() - 1));
    SoundManager._ins.playBlow(pathOf(name), { share: BLOW_SHARE, rate, atMost: MOST_BLOWS });
    return true;
  }

  private isNew(name: string): boolean {
    if (!name || this.time - (this.heardAt.get(name) ?? -1) < (pauses[name] ?? PAUSE)) return false;
    this.heardAt.set(name, this.time);
    return true;
  }
}

const pathOf = (name: string) => SoundManager._ins.getAttackSound(name);
const fallOf = (fighter: BaseHero) => (fighter.HERO_SCALE > 1 ? 'fall_boss' : 'fall');
