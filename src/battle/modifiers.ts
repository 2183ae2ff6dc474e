import { BATTLE_TYPE } from '../data/Const';
import type { BossRageRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import { bossRageRow } from './rows';
import type { FighterStat } from './stats';
import type { LifeInjury } from './types';

const noInjury = (): LifeInjury => ({ camp: 0, heroId: 0, fatherId: 0, num: 0, time: 0 });

/** Counts down what lowers or raises a fighter's stats for a while without being an effect of its own. */
export function ageModifiers(fighter: BaseHero, dt: number): void {
  const isReduced = age(fighter.shieldReduceArr, dt);
  const isTransferred = age(fighter.transferAttrArr, dt);
  let hasHealed = false;
  const injury = fighter.lifeInjuryObj;
  if (injury.time > 0) {
    injury.time -= dt;
    hasHealed = injury.time <= 0;
    if (hasHealed) fighter.lifeInjuryObj = noInjury();
  }
  if (isReduced || isTransferred || hasHealed) fighter.buffMgr.updateBuffList();
}

/** Tells whether anything ran out. */
function age(list: { time: number }[], dt: number): boolean {
  let hasEnded = false;
  for (let i = list.length - 1; i >= 0; i--) {
    list[i]!.time -= dt;
    if (list[i]!.time > 0) continue;
    list.splice(i, 1);
    hasEnded = true;
  }
  return hasEnded;
}

const rageTables = {
  [BATTLE_TYPE.LK_BOSS]: 'linkageChallengeRages',
  [BATTLE_TYPE.LIMIT_BOSS]: 'heroTrialSupers',
} as const;

/** How the boss of a boss mode grows stronger; null for everybody else. */
export function rageRow({ camp, battleType, heroId }: BaseHero): BossRageRow | null {
  const table = rageTables[battleType as keyof typeof rageTables];
  return table && camp === 2 ? bossRageRow(table, heroId) : null;
}

/** From the fight's begin. At most one step of either kind a frame; what is left of the wait is dropped. */
export function ageRage(fighter: BaseHero, dt: number): void {
  const row = fighter.isFightStart ? rageRow(fighter) : null;
  if (!row) return;
  fighter.lkBossS1Time += dt;
  fighter.lkBossS2Time += dt;
  const waits = row.addAttributeCondition2;
  const wait = waits[Math.min(fighter.lkBossS2TriggerTime, waits.length - 1)] ?? Infinity;
  const isFirst = row.addAttributeCondition1 > 0 && fighter.lkBossS1Time >= row.addAttributeCondition1;
  const isSecond = wait > 0 && fighter.lkBossS2Time >= wait;
  if (isFirst) {
    fighter.lkBossS1Time = 0;
    fighter.lkBossS1TriggerTime++;
  }
  if (isSecond) {
    fighter.lkBossS2Time = 0;
    fighter.lkBossS2TriggerTime++;
  }
  if (isFirst || isSecond) fighter.buffMgr.updateBuffList();
}

/** The scene's bonuses change the base stats for good, and again each time that the fighter revives. */
export function applyModeBonuses(fighter: BaseHero): void {
  const sums = new Map<string, number>();
  for (const { type, val } of fighter.battleMgr.sceneBuffs) sums.set(type, (sums.get(type) ?? 0) + val);
  for (const [name, value] of sums) addSpecialBuffToHero(fighter, name, value);
  fighter.buffMgr.updateBuffList();
}

type Change = (fighter: BaseHero, value: number) => void;

const within =
  (stat: FighterStat, from: number, to = Infinity): Change =>
  (fighter, value) => {
    fighter[`O${stat}`] = Math.min(to, Math.max(from, fighter[`O${stat}`] + value));
  };

/** The value is a share of the base stat; an attack that a fighter does not have stays away. */
const share =
  (stat: FighterStat): Change =>
  (fighter, value) => {
    fighter[`O${stat}`] = Math.max(0, fighter[`O${stat}`] * (1 + value));
  };

const physicsDamagePre = share('physicsDamage');
const magicDamagePre = share('magicDamage');

const changes: Record<string, Change> = {
  physicsDamagePre,
  magicDamagePre,
  damagePre: (fighter, value) => {
    physicsDamagePre(fighter, value);
    magicDamagePre(fighter, value);
  },
  defensePre: share('defense'),
  attackRangePre: share('attackRange'),
  movingSpeedPre: share('movingSpeed'),
  // A positive value makes the wait between attacks longer.
  attackSpeedPre: (fighter, value) => {
    fighter.OattackSpeed /= Math.max(0.05, 1 - value);
  },
  broken: within('broken', 0, 1),
  dodge: within('dodge', 0, 0.25),
  resistWeight: within('resistWeight', 0, 1),
  resistDamage: within('resistDamage', 0.5, 1),
  controlReduction: within('controlReduction', 0, 1),
  damageReduce: within('damageReduce', -1),
  lifeRecovery: within('lifeRecovery', -Infinity),
  // A positive value makes healing weaker.
  finalLifeRecovery: (fighter, value) => {
    fighter.OfinalLifeRecovery = Math.max(0, fighter.OfinalLifeRecovery - value);
  },
};

for (const stat of [
  'physicsResist',
  'magicResist',
  'repelEffectPre',
  'repelResist',
  'critical',
  'criticalHurt',
  'criticalResist',
  'reduceControlTime',
  'cureEffect',
  'heal',
  'sucking',
  'rebound',
  'finalHurt',
  'reduceHurt',
  'nearReduce',
  'remoteReduce',
  'physicsHurt',
  'magicHurt',
  'nearHurt',
  'remoteHurt',
  'criticalHurtResist',
] as const) {
  changes[stat] = within(stat, 0);
}

const byName = new Map(Object.entries(changes));

/** Names that stand for nothing here change nothing. */
export function addSpecialBuffToHero(fighter: BaseHero, name: string, value: number): void {
  if (name.includes('energy')) fighter.energyMgr?.addEnergyCondition(name, value);
  else byName.get(name)?.(fighter, value);
}
