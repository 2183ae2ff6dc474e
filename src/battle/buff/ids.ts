import { Const } from '../../data/Const';
import { BUFF_ASSORT } from '../enums';

/** Ids that an effect may have, as ranges [first, last] and single ids. Most of them mean nothing but their row. */
const accepted: Record<BUFF_ASSORT, readonly (number | readonly [number, number])[]> = {
  [BUFF_ASSORT.BUFF]: [
    [1, 300],
    [1001, 1016],
    ...[600, 800, 1300, 1600, 1800, 2700, 3300, 3500, 3900],
    ...[4300, 4700, 4800, 5000, 5300, 5400, 5500, 5600, 5700],
  ],
  [BUFF_ASSORT.DEBUFF]: [
    [1, 300],
    [1017, 1020],
    ...[500, 800, 900, 1500, 1600, 1700, 1800, 3000, 4200, 4800, 5900, 6000, 6100, 6300, 6400],
    ...[6700, 7000, 7300, 7400, 7500, 7600, 7700, 8300, 8400, 8500, 8800, 8900, 9000, 9100],
  ],
};

export const isKnownEffect = (id: number, kind: BUFF_ASSORT): boolean =>
  accepted[kind].some((range) => (typeof range === 'number' ? id === range : id >= range[0] && id <= range[1]));

/** What a fighter counts its copies under: buff 16 and debuff 16 have nothing to do with each other. */
export const keyOf = (id: number, kind: BUFF_ASSORT): number => id + kind * Const.BUFF_FIX_FACTOR;

/** How records write an effect's id. */
export const recordIdOf = (id: number, kind: BUFF_ASSORT): number =>
  kind === BUFF_ASSORT.DEBUFF ? id + Const.BUFF_FIX_FACTOR : id;

/** Buffs that send their bearer into a charge. */
export const CHARGE_BUFFS: ReadonlySet<number> = new Set([16, 1600, 140]);
/** Buffs in which their bearer wears its other skin. */
export const SKIN_BUFFS: ReadonlySet<number> = new Set([54, 5400, 119]);
/** Debuffs whose own picture stands in for their bearer's body. */
export const BODY_DEBUFFS: ReadonlySet<number> = new Set([127, 199]);

/** What a debuff does to its bearer beside its numbers: entries of `debuffType`. */
export enum DEBUFF_EFFECT_TYPE {
  NONE,
  SPEED_LESS,
  DIZZY,
  FROZEN,
  TIE,
  BURN,
  BLEEDING,
  METHYSIS,
  PARALYSIS,
}

/** Hold a fighter so that it can do nothing. */
export const CONTROL_TYPES = [DEBUFF_EFFECT_TYPE.DIZZY, DEBUFF_EFFECT_TYPE.FROZEN, DEBUFF_EFFECT_TYPE.TIE] as const;

/** How an aura gives its effects: entries of `subBuffEffectType`. */
export enum SUB_BUFF_EFF_TYPE {
  /** While the fighter is in range. */
  IN_SCOPE = 1,
  /** Once, to whoever is in range at the start. */
  IN_SCOPE_ONCE,
}

/** To whom an aura gives them: entries of `subBuffTarget`. */
export enum SUB_BUFF_EFF_TARGET {
  NONE,
  IN_SCOPE_ALL_FRIEND,
  IN_SCOPE_ALL_ENEMY,
  /** The own side's hero 310. */
  IN_SCOPE_FRIEND_ID_310,
}

/** When an effect brings others by chance: `addBuffType` and `addDebuffType`. */
export enum BUFF_TRIGGER_BUFF {
  NONE,
  ADD_BUFF,
  DELETE_BUFF,
  /** This one and the seven after it: once the bearer holds 1 to 8 copies. */
  STOREY_1,
  STOREY_8 = 10,
}
