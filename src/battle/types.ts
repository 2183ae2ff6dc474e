import type { BATTLE_TYPE } from '../data/Const';
import type { HeroSkillsRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import type { BattleManager } from './BattleManager';
import type { BUFF_ASSORT, DAMAGE_TYPE, SKILL_TARGET } from './enums';
import type { BattleProp, FighterStat } from './stats';

export type Camp = 1 | 2;
export interface Point {
  x: number;
  y: number;
}

/** Everything from which one fighter is made. */
export interface FighterInitData {
  heroId: number;
  /** 1 stands on the left and faces right, 2 on the right. */
  camp: Camp;
  direction: 1 | -1;
  prop: BattleProp;
  stars: number;
  quality: number;
  /** 0 without an artifact. */
  artiId: number;
  battleType: BATTLE_TYPE;
  /** Glyph energy affixes: name to amount. */
  energy?: Readonly<Record<string, number>>;
  heroPos: Point;
  /** The entry run leads from here … */
  startPos?: Point;
  /** … to here. */
  endPos?: Point;
  /** 5 to 1 in the order of placement; -1 for summoned units and dark-door spawns. */
  batSeatIdx: number;
  /** Place in the server's list of enemies; tells fighters of one hero apart. */
  pos?: number;
  scale?: number;
  /** Seconds that a summoned unit lives; 0 for ever. */
  summonTime?: number;
  father?: BaseHero;
  /** Extra share of damage that a summoned unit takes. */
  callAdditionalHurt?: number;
}

/** What one blow carries. Records keep it as it is, so the order of the fields is part of the wire. */
export interface DamageObject {
  hitedPhysics: number;
  hitedMagic: number;
  critical: boolean;
  isParry: boolean;
  dodge: boolean;
  hitedExtraType: number;
  hitedExtraNum: number;
  isNear: boolean;
  buffExplode: ExplosionBlock | null;
  attenuation: number;
  skillId: number;
  realPhysics: number;
  realMagic: number;
  skillBulletId: number;
  skillDamageId: number;
  /** A debuff's id + 1000000. */
  skillBuffId: number;
  skillHurt: number;
}

export interface ExplosionBlock {
  bepType: readonly number[];
  bepHurtNum: readonly number[];
  bepLimit: number;
  /** The releaser's stats; a record holds its snapshot instead. */
  bepEnemy: FighterStatView | object;
  bepEnemyProp: FighterStatView;
  bepregular: number;
  bephitedPhysics: number;
  bephitedMagic: number;
  beplifeCurPer: number;
  beplifeMaxPer: number;
  beplifeLossPer: number;
  releaserId: number;
  releaserCamp: number;
  /** Gone from the record. */
  releaser: BaseHero | null;
  buffId: number;
}

/** A blow on its way to `hited` of the fighter that it strikes. */
export interface HitInfo {
  enemy: BaseHero;
  damage: DamageObject;
  enemyProp: FighterStatView;
  damageType: DAMAGE_TYPE;
  /** May interrupt what the struck fighter does. */
  interrupt?: boolean;
  /** The attacker is a ranged fighter that fights hand to hand. */
  enemyNear?: boolean;
  isBullet?: boolean;
  /** Name of the hit spark of a bullet. */
  bulletRes?: string;
  /** Replaces the attacker's knock-back distance. */
  independRepel?: number;
  /** Defence may take the whole blow. */
  noFloor?: boolean;
  bulletSuck?: boolean;
  /** Share of the damage that becomes the attacker's life. */
  bulletTransDamage?: number;
  noEnergy?: boolean;
  hidesDodge?: boolean;
}

/** A fighter's numbers at one moment. The fighter itself serves as well, where nobody writes down boss rage. */
export interface FighterStatView extends Readonly<Record<FighterStat | 'lifeInjury', number>> {
  readonly invincible: number;
  readonly lifeCur: number;
  readonly energy: number;
  readonly shieldReduceArr: readonly ShieldReduce[];
  readonly transferAttrArr: readonly TransferAttr[];
  readonly hasBuffArr: readonly BuffSnapshot[];
  readonly lifeInjuryObj: LifeInjury;
  readonly lkBossS1?: number;
  readonly lkBossS2?: number;
  readonly lkBossLR?: number;
}

/** Stats that a fighter has lost for a while by hitting one with a reducing shield. */
export interface ShieldReduce {
  fromCamp: number;
  fromId: number;
  fromFatherId: number;
  buffId: number;
  nameArr: readonly string[];
  numArr: readonly number[];
  /** Seconds left. */
  time: number;
}

/** Stats that a fighter has taken from one that it weakened. */
export interface TransferAttr {
  nameArr: readonly string[];
  numArr: readonly number[];
  time: number;
  debuffId: number;
  fromCamp: number;
  fromId: number;
  fromFatherId: number;
}

/** The healing reduction in force; all 0 without one. */
export interface LifeInjury {
  camp: number;
  heroId: number;
  fatherId: number;
  num: number;
  time: number;
}

/** One held effect as records write it. */
export interface BuffSnapshot {
  /** A debuff's id + 1000000, a buff's as it is. */
  buffId: number;
  releaserCamp: number;
  releaserId: number;
  attenuation: number;
  fromFatherId?: number;
  time: number;
  /** Life made from damage so far; only in lists and in records of that very heal. */
  hTl?: number;
}

/** Asks a fighter to take an effect (`addBuff`), which it may refuse. */
export interface BuffRequest {
  releaser: BaseHero | BattleManager;
  buffType: BUFF_ASSORT;
  realBId: number;
  /** The levels whose rows apply. */
  id1Arr: readonly number[];
  skillInfo: HeroSkillsRow;
  /** The aura that spreads this effect. */
  mainBuff: object | null;
  /** The blow that carries it was dodged. */
  dodge: boolean;
  /** 0 when the battle itself releases it. */
  releaserCamp: number;
}

/** Makes one effect (`createBuff`); nobody refuses any more. */
export interface BuffCreateInfo {
  buffId: number;
  bearer: BaseHero | BattleManager;
  releaser: BaseHero | BattleManager;
  buffType: BUFF_ASSORT;
  buffArr: readonly number[];
  mainBuff?: object | null;
  /** Ends when its releaser has died. */
  disappear: boolean;
  skillInfo: HeroSkillsRow;
  releaserCamp: number;
  /** Place on the field; effects on a fighter stand with it. */
  pos?: Point;
  scale?: number;
  scaleX?: number;
}

/** A skill's effect that waits for the next blow or rides on its bullets. */
export interface DeferredSkillBuff {
  realId: number;
  effectTarget: readonly BaseHero[];
  target: SKILL_TARGET;
  id1Arr: readonly number[];
  skillInfo: HeroSkillsRow;
}

/** Counted for the result windows. */
export interface ResultRow {
  heroId: number;
  attack: number;
  reduceHp: number;
  recover: number;
}

export interface HeroDieEvent {
  heroId: number;
  camp: Camp;
  killById: number;
  killBySkillId: number;
  isSummon: boolean;
  /** Energy that the killer loses. */
  subEnergy: number;
}

/** Which fighter is meant. */
interface Who {
  camp: Camp;
  heroId: number;
}

declare module '../data/EventConst' {
  interface Carried {
    FIGHT_HERO_DIE: HeroDieEvent;
    /** The shares of full life and of full energy. */
    FIGHT_UPDATE_HERO_UI_HP: Who & { hp: number };
    FIGHT_UPDATE_HERO_UI_ENERGY: Who & { energy: number };
    FIGHT_HERO_ENERGY_SKILL: EnergySkillEvent;
    FIGHT_HERO_ENERGY_PRE_SKILL: Who;
  }
}

export interface EnergySkillEvent {
  camp: Camp;
  who: BaseHero;
  skillId: number;
}
