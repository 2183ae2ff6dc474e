import {
  SKILL_TRIGGER_CON1 as CAST,
  SKILL_EFFECT_TYPE as EFFECT,
  SKILL_TARGET,
  SKILL_TRIGGER as TRIGGER,
} from '../../../src/battle/enums';
import type {
  HeroBuffsRow,
  HeroBulletSkillsRow,
  HeroDebuffsRow,
  HeroHurtSkillsRow,
  HeroRow,
  HeroSkillsRow,
  HeroSummonersRow,
} from '../../../src/data/tables';

export { SKILL_TARGET as TO } from '../../../src/battle/enums';

/**
 * The words in which the roster is written. A fighter has talents; a talent is a skill of its own or strengthens another
 * one. Effects have names here, `tables.ts` turns them into ids and levels.
 */
export interface Fighter {
  id: number;
  row: Partial<HeroRow> & Pick<HeroRow, 'heroType'>;
  /** Kinds of energy with their amounts; none without an energy gauge. */
  energy: readonly (readonly [kind: number, amount: number])[];
  /** Six talents, then what the four qualities of the artifact add. */
  talents: readonly (Talent | Boost)[];
}

/** Writes down a number of a row for the description and gives it back: shares in per cent, others as they are. */
export interface Tell {
  p(share: number): number;
  n(value: number): number;
}

type Names = (number | string)[];
/** Names of other effects of the fighter stand in lists of ids. */
type Naming<Row> = { [Field in keyof Row]?: NonNullable<Row[Field]> extends number[] ? Names : Row[Field] };
export type Buff = Naming<HeroBuffsRow>;
export type Debuff = Naming<HeroDebuffsRow>;

export interface Effect {
  type: EFFECT;
  target: SKILL_TARGET;
  name: string;
  row: Buff | Debuff | Partial<HeroHurtSkillsRow> | Partial<HeroBulletSkillsRow> | Partial<HeroSummonersRow>;
  /** An id on which behaviour hangs, instead of the next free one. */
  id?: number;
  /** Pixels from the own edge, for a place on the field. */
  at?: number;
  /** Only brought by other effects. */
  isHidden?: boolean;
}

export type Trigger = Partial<HeroSkillsRow> & Pick<HeroSkillsRow, 'triggerCondition'>;

export interface Talent {
  icon: string;
  tells(tell: Tell): readonly [Trigger, ...Effect[]];
}

export interface Boost {
  icon: string;
  /** Number of the talent that grows. */
  of: number;
  tells(tell: Tell): Gains;
}

/** What the effects of a talent gain, by their names. */
export interface Gains {
  skill?: Partial<HeroSkillsRow>;
  /** Further effects, which the talent has from then on. */
  opens?: readonly Effect[];
  [effect: string]: object | undefined;
}

export const talent = (icon: string, tells: Talent['tells']): Talent => ({ icon, tells });
export const boost = (icon: string, of: number, tells: Boost['tells']): Boost => ({ icon, of, tells });

/** What fills an energy gauge (or, at the end, empties others). */
export const GAIN = {
  second: 1,
  friendDies: 2,
  enemyDies: 3,
  /** Each 2 % of life lost. */
  lifeLost: 4,
  anyoneDies: 5,
  kill: 6,
  killBy1041: 7,
  hit: 8,
  start: 9,
  /** Given back by the energy skill. */
  rest: 10,
  struck: 11,
  drainsTarget: 12,
  drainsKiller: 13,
  killBy3091: 14,
  killBy1101: 15,
  normalHit: 16,
} as const;

// Effects

/** Who strikes everybody around reaches at least whom the longest weapon has touched; the blow would be lost. */
export const AROUND = 230;

/** Rides on the next blow hand to hand. */
export const hurt = (row: Partial<HeroHurtSkillsRow>, name = 'hurt'): Effect => ({
  type: EFFECT.DAMAGE,
  target: SKILL_TARGET.NONE,
  name,
  row: { damageRepel: 1, resist: 1, dodge: 1, ...row },
});

export const shot = (bulletRes: string, row: Partial<HeroBulletSkillsRow>, name = 'shot'): Effect => ({
  type: EFFECT.BULLET,
  target: SKILL_TARGET.NONE,
  name,
  row: { bulletRes, ...row },
});

export const call = (row: Partial<HeroSummonersRow>, name = 'call'): Effect => ({
  type: EFFECT.SUMMON,
  target: SKILL_TARGET.NONE,
  name,
  row,
});

export const buff = (name: string, target: SKILL_TARGET, row: Buff, more: Partial<Effect> = {}): Effect => ({
  type: EFFECT.BUFF,
  target,
  name,
  row,
  ...more,
});

export const debuff = (name: string, target: SKILL_TARGET, row: Debuff, more: Partial<Effect> = {}): Effect => ({
  type: EFFECT.DEBUFF,
  target,
  name,
  row,
  ...more,
});

/** Effects that only others bring. */
export const hiddenBuff = (name: string, row: Buff, more: Partial<Effect> = {}): Effect =>
  buff(name, SKILL_TARGET.NONE, row, { isHidden: true, ...more });
export const hiddenDebuff = (name: string, row: Debuff, more: Partial<Effect> = {}): Effect =>
  debuff(name, SKILL_TARGET.NONE, row, { isHidden: true, ...more });

// Triggers

const trigger = (
  triggerCondition: TRIGGER,
  triggerCondition1: CAST,
  triggerConditionNum: number[] = [],
  triggerWeight = 1,
) => ({ triggerCondition, triggerCondition1, triggerConditionNum, triggerWeight });

/** The great skill: costs the whole gauge and comes with the next attack. */
export const energy = (cost = 1000): Trigger => trigger(TRIGGER.ENERGY, CAST.ATTACK, [cost, cost]);
/** Holds from the first moment, and again after a revival. */
export const always = (): Trigger => trigger(TRIGGER.BEGIN_REVIVE, CAST.IMMEDIATELY);
export const every = (seconds: number): Trigger => trigger(TRIGGER.SECOND, CAST.IMMEDIATELY, [seconds]);
/** Waits for the next attack, whose blow or shot it rides on. */
export const onAttackEvery = (seconds: number): Trigger => trigger(TRIGGER.SECOND, CAST.ATTACK, [seconds]);
export const onAttack = (chance: number): Trigger => trigger(TRIGGER.ATTACK, CAST.ATTACK, [], chance);

export { CAST, EFFECT, TRIGGER, trigger };

// Rows that many skills share

/** Lasts as long as the fighter stands. */
export const FOREVER = 999;

/** Raises attributes; a share of the base ends in "Pre". */
export function raise(attributes: Record<string, number>, duration: number, more: Buff = {}): Buff {
  return {
    duration,
    addAttributes: Object.keys(attributes),
    addAttributesNum: Object.values(attributes),
    sureRefresh: 1,
    ...more,
  };
}

export function lower(attributes: Record<string, number>, duration: number, more: Debuff = {}): Debuff {
  return {
    duration,
    reduceAttribute: Object.keys(attributes),
    reduceAttributeNum: Object.values(attributes),
    sureRefresh: 1,
    dodge: 1,
    ...more,
  };
}

/** Holds a fighter; their resistances shorten it, and a lucky one shakes it off. */
const control =
  (debuffType: number, text: string, buffRes: string, debuffHanging = 0) =>
  (duration: number, more: Debuff = {}): Debuff => ({
    duration,
    debuffType: [debuffType],
    text: [text],
    buffRes,
    debuffHanging,
    reduceControlTime: 1,
    controlReduction: 1,
    sureRefresh: 1,
    dodge: 1,
    ...more,
  });
export const stun = control(2, 'HERO_DEBUFF_24', 'stun', 1);
export const freeze = control(3, 'HERO_DEBUFF_25', 'frozen');
export const bind = control(4, 'HERO_DEBUFF_26', 'roots');

/** Hurts every second by a share of the releaser's attack. */
const wound =
  (debuffType: number, text: string, buffRes: string) =>
  (share: number, duration: number, more: Debuff = {}): Debuff => ({
    duration,
    debuffType: [debuffType],
    text: [text],
    buffRes,
    skillTimeInterval: 1,
    continuedHurt: share,
    sureRefresh: 1,
    dodge: 1,
    ...more,
  });
export const burn = wound(5, 'HERO_DEBUFF_27', 'burn');
export const bleed = wound(6, 'HERO_DEBUFF_29', 'bleed');
export const poison = wound(7, 'HERO_DEBUFF_28', 'poison');

/** Skills that come once in a battle, at the worst moment: they get through a silence. */
const ONCE = [1024, 1045, 2013, 2074, 3013, 4034, 4044, 4062];

/** No skills but those. */
export const silence = (duration: number, more: Debuff = {}): Debuff => ({
  duration,
  silent1: 1,
  avoidSilent: ONCE,
  text: ['HERO_DEBUFF_31'],
  buffRes: 'silence',
  debuffHanging: 1,
  reduceControlTime: 1,
  sureRefresh: 1,
  dodge: 1,
  ...more,
});

export const slow = (share: number, duration: number, more: Debuff = {}): Debuff =>
  lower({ movingSpeedPre: share }, duration, { debuffType: [1], text: ['HERO_DEBUFF_6'], buffRes: 'slow', ...more });

/** Takes damage before life does; a share of the bearer's own life, unless another measure is named. */
export const shield = (share: number, duration: number, measure = 'shield3', more: Buff = {}): Buff =>
  raise({ [measure]: share }, duration, {
    text: ['HERO_BUFF_24'],
    buffRes: 'shield',
    explodeAnimation: 'boom',
    buffStorey: 1,
    contactShield: 1,
    sureRefresh: 0,
    layerNum: 3,
    ...more,
  });

/** Heals at once and every second after that, by a share of the healer's attack. */
export const mend = (share: number, duration: number, more: Buff = {}): Buff => ({
  duration,
  cureEffectInterval: 1,
  cureEffect: share,
  buffRes: 'heal',
  sureRefresh: 1,
  ...more,
});

/** Heals once. */
export const cure = (share: number, more: Buff = {}): Buff => mend(share, 0.5, more);

/** Attributes that a fighter has for good. */
export const passive = (attributes: Record<string, number>, more: Buff = {}): readonly [Trigger, Effect] => [
  always(),
  buff('self', SKILL_TARGET.OWNER, raise(attributes, FOREVER, more)),
];
