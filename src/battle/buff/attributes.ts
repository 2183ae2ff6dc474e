import type { BaseHero } from '../BaseHero';
import type { FighterStat } from '../stats';

type Change = (fighter: BaseHero, value: number) => void;

const sum =
  (stat: FighterStat, least = Number.NEGATIVE_INFINITY, most = Number.POSITIVE_INFINITY): Change =>
  (fighter, value) => {
    fighter[stat] = Math.min(most, Math.max(least, fighter[stat] + value));
  };

/** A share of the base value, never below 0. */
const share =
  (stat: FighterStat): Change =>
  (fighter, value) => {
    fighter[stat] = Math.max(0, fighter[stat] + fighter[`O${stat}`] * value);
  };

/** A fighter without an attack of a kind gets none by a bonus. */
const ifAny =
  (stat: 'physicsDamage' | 'magicDamage', change: Change): Change =>
  (fighter, value) => {
    if (fighter[stat] > 0) change(fighter, value);
  };

const both =
  (...changes: Change[]): Change =>
  (fighter, value) => {
    for (const change of changes) change(fighter, value);
  };

const physicsDamage = ifAny('physicsDamage', sum('physicsDamage'));
const magicDamage = ifAny('magicDamage', sum('magicDamage'));
const physicsDamagePre = ifAny('physicsDamage', share('physicsDamage'));
const magicDamagePre = ifAny('magicDamage', share('magicDamage'));

const SECOND = 1;
const LIFE_LOSS_PER = 4;

/** What the sum of all changes of one name does to a fighter. Other names mean nothing here. */
const CHANGES = new Map<string, Change>([
  ['physicsDamage', physicsDamage],
  ['physicsDamagePre', physicsDamagePre],
  ['magicDamage', magicDamage],
  ['magicDamagePre', magicDamagePre],
  ['damage', both(physicsDamage, magicDamage)],
  ['damagePre', both(physicsDamagePre, magicDamagePre)],
  ['defense', sum('defense')],
  ['defensePre', share('defense')],
  ['attackRange', sum('attackRange')],
  ['attackRangePre', share('attackRange')],
  // Seconds between attacks: less is faster.
  ['attackSpeed', (fighter, value) => (fighter.attackSpeed -= value)],
  [
    'attackSpeedPre',
    (fighter, value) => {
      fighter.attackSpeed =
        value >= 0 ? fighter.OattackSpeed / (1 + value) : fighter.OattackSpeed * Math.min(1 - value, 2);
    },
  ],
  [
    'movingSpeed',
    (fighter, value) => {
      fighter.movingSpeed = Math.max(0.2 * fighter.OmovingSpeed, fighter.movingSpeed + value);
    },
  ],
  [
    'movingSpeedPre',
    (fighter, value) => {
      const felt = value >= 0 ? value : value * Math.max(1 - fighter.moderateResist, 0.2);
      fighter.movingSpeed = fighter.OmovingSpeed * (1 + felt);
    },
  ],
  ...(
    [
      ...['broken', 'resistWeight', 'controlReduction', 'moderateResist', 'vertigoResist', 'frostResist', 'tieResist'],
    ] as FighterStat[]
  ).map((stat) => [stat, sum(stat, 0, 1)] as const),
  ['dodge', sum('dodge', 0, 0.25)],
  ['resistDamage', sum('resistDamage', 0.5, 1)],
  ['damageReduce', sum('damageReduce', -1)],
  ['repel', sum('repel')],
  ...(
    [
      ...['repelEffectPre', 'repelResist', 'physicsResist', 'magicResist', 'critical', 'criticalHurt'],
      ...['criticalResist', 'reduceControlTime', 'cureEffect', 'lifeRecovery', 'heal', 'sucking', 'rebound'],
      ...['finalHurt', 'reduceHurt', 'nearReduce', 'remoteReduce', 'burnHurt', 'burnResist', 'methysisHurt'],
      ...['methysisResist', 'bleedingHurt', 'bleedingResist', 'electricHurt', 'electricResist'],
      ...['finalLifeRecovery', 'physicsHurt', 'magicHurt', 'nearHurt', 'remoteHurt', 'criticalHurtResist'],
    ] as FighterStat[]
  ).map((stat) => [stat, sum(stat, 0)] as const),
  ['timeEnergy', (fighter, value) => fighter.energyMgr?.dealSpecialEnergyPer(SECOND, value)],
  ['damageEnergy', (fighter, value) => fighter.energyMgr?.dealSpecialEnergyPer(LIFE_LOSS_PER, value)],
]);

/** Applied even when nothing changes them: their rules hold at any time. */
const ALWAYS = ['movingSpeed', 'timeEnergy', 'damageEnergy'];

/** All changes of a fighter's attributes, summed by name. */
export class AttributeSum {
  private readonly sums = new Map<string, number>();

  clear(): void {
    this.sums.clear();
  }

  add(name: string, value: number): void {
    this.sums.set(name, (this.sums.get(name) ?? 0) + value);
  }

  /** Adding 0 is not the same as adding nothing: some rules hold for every stat that something touches. */
  addAll(names: readonly string[], values: readonly number[], times = 1): void {
    if (times === 0) return;
    names.forEach((name, i) => {
      this.add(name, (values[i] ?? 0) * times);
    });
  }

  get(name: string): number {
    return this.sums.get(name) ?? 0;
  }

  /** Shares of the base values first; what is added flat comes on top. */
  applyTo(fighter: BaseHero): void {
    for (const name of ALWAYS) if (!this.sums.has(name)) this.sums.set(name, 0);
    for (const isShare of [true, false]) {
      for (const [name, value] of this.sums) {
        if (name.includes('Pre') === isShare) CHANGES.get(name)?.(fighter, value);
      }
    }
  }
}
