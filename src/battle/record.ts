import type { BATTLE_CHECK_TYPE } from '../data/Const';
import type { BaseHero } from './BaseHero';
import type { BuffSnapshot, FighterStatView, LifeInjury, ShieldReduce, TransferAttr } from './types';

/** One event of a battle. The server replays the battle from them, so nothing in an entry may change afterwards. */
export interface BattleEntry {
  /** Length of the record when the event began: what follows from a blow carries the blow's index. */
  index: number;
  type: BATTLE_CHECK_TYPE;
  [field: string]: unknown;
}

export interface FighterSnapshot {
  camp: number;
  heroId: number;
  attr: Record<string, number>;
  buff: readonly BuffSnapshot[];
  near: boolean;
  shieldReduceArr: readonly ShieldReduce[];
  transferAttrArr: readonly TransferAttr[];
  lifeInjuryObj: LifeInjury | Record<string, never>;
  fatherId: number;
  /** How often the boss's two timed rages have come, and the damage that it has taken. */
  m1?: number;
  m2?: number;
  lr?: number;
}

/** Under which number the record writes each stat. */
const STAT_IDS = {
  physicsDamage: 1,
  magicDamage: 3,
  defense: 5,
  life: 7,
  attackRange: 9,
  attackSpeed: 11,
  movingSpeed: 13,
  broken: 15,
  physicsResist: 16,
  magicResist: 17,
  repel: 18,
  repelEffectPre: 19,
  repelResist: 20,
  critical: 21,
  criticalHurt: 22,
  criticalResist: 23,
  dodge: 24,
  resistWeight: 25,
  resistDamage: 26,
  controlReduction: 27,
  reduceControlTime: 28,
  cureEffect: 29,
  lifeRecovery: 30,
  heal: 31,
  sucking: 32,
  rebound: 33,
  finalHurt: 34,
  reduceHurt: 35,
  nearReduce: 36,
  remoteReduce: 37,
  physicsHurt: 38,
  magicHurt: 39,
  nearHurt: 40,
  remoteHurt: 41,
  damageReduce: 42,
  moderateResist: 43,
  vertigoResist: 44,
  frostResist: 45,
  tieResist: 46,
  burnHurt: 47,
  burnResist: 48,
  methysisHurt: 49,
  methysisResist: 50,
  bleedingHurt: 51,
  bleedingResist: 52,
  electricHurt: 53,
  electricResist: 54,
  criticalHurtResist: 68,
  lifeInjury: 69,
} as const;

const stats = Object.entries(STAT_IDS) as [keyof typeof STAT_IDS, number][];
const states = ['invincible', 'lifeCur', 'energy'] as const;

function attrOf(view: FighterStatView): Record<string, number> {
  const attr: Record<string, number> = {};
  for (const [stat, id] of stats) {
    const value = view[stat];
    if (value !== 0) attr[id] = value;
  }
  for (const state of states) if (view[state] !== 0) attr[state] = view[state];
  return attr;
}

/**
 * The fighter as it stands now; `view` holds its stats where a blow brought them along. Bullets of skills leave the boss's
 * rage out.
 */
export function fighterBlock(
  fighter: BaseHero,
  near: boolean = fighter.nearState,
  view: FighterStatView = fighter,
  hasRage = true,
): FighterSnapshot {
  const block: FighterSnapshot = {
    camp: fighter.camp,
    heroId: fighter.recordId,
    attr: attrOf(view),
    buff: view.hasBuffArr,
    near,
    shieldReduceArr: view.shieldReduceArr.map((item) => ({ ...item })),
    transferAttrArr: view.transferAttrArr.map((item) => ({ ...item })),
    lifeInjuryObj: { ...view.lifeInjuryObj },
    fatherId: fighter.fatherId,
  };
  if (!hasRage) return block;
  block.m1 = fighter.lkBossS1TriggerTime;
  block.m2 = fighter.lkBossS2TriggerTime;
  block.lr = fighter.lkBossLR;
  return block;
}

/** Stands for a releaser that is no fighter. */
export const emptyBlock = (): FighterSnapshot => ({
  camp: 0,
  heroId: 0,
  attr: {},
  buff: [],
  near: false,
  shieldReduceArr: [],
  transferAttrArr: [],
  lifeInjuryObj: {},
  fatherId: 0,
  m1: 0,
  m2: 0,
  lr: 0,
});
