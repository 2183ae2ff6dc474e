import type { HeroBuffsRow, HeroDebuffsRow } from '../../data/tables';
import type { BUFF_TRIGGER_BUFF } from './ids';

/** Merged rows: every field is there. */
export type BuffRow = Required<HeroBuffsRow>;
export type DebuffRow = Required<HeroDebuffsRow>;

/** What both tables say, each in its own words. */
export interface Terms {
  /** Stats that the effect changes, and by how much. */
  attributes: readonly string[];
  amounts: readonly number[];
  /** Added to the amounts while the row's condition holds. */
  extras: readonly number[];
  /** Every so many seconds the amounts shrink by `fades`; 0 keeps them. */
  fadeSeconds: number;
  fades: readonly number[];
  /** 1 goes at a blow hand to hand, 2 at low energy. */
  cancel: number;
  /** Hangs above the head: the newest one hides the others. */
  hanging: boolean;
  animation: string;
  size: number;
  storey: number;
  /** So many copies turn into the followers; 0 never. */
  layersToTurn: number;
  followers: readonly number[];
  /** Leaves its followers behind when it ends. */
  leavesFollowers: boolean;
  chance: {
    when: BUFF_TRIGGER_BUFF;
    /** Share of 1. */
    share: number;
    always: readonly number[];
    weights: readonly number[];
    choices: readonly number[];
  };
}

export const termsOfBuff = (row: BuffRow): Terms => ({
  attributes: row.addAttributes,
  amounts: row.addAttributesNum,
  extras: row.buffAdditionNum,
  fadeSeconds: row.buffAttenuationTime,
  fades: row.buffAttenuationNum,
  cancel: row.buffCancel,
  hanging: row.buffHanging === 1,
  animation: row.buffAnimation,
  size: row.buffSize,
  storey: row.buffStorey,
  layersToTurn: row.triggerBuffStorey,
  followers: row.triggerBuffId,
  leavesFollowers: row.buffDisappear > 0,
  chance: {
    when: row.addBuffType,
    share: row.addBuffTypeWeight,
    always: row.mustAddBuffId,
    weights: row.triggerBuffWeight,
    choices: row.triggerBuffWeight1,
  },
});

export const termsOfDebuff = (row: DebuffRow): Terms => ({
  attributes: row.reduceAttribute,
  amounts: row.reduceAttributeNum,
  extras: row.debuffAdditionNum,
  fadeSeconds: row.debuffAttenuationTime,
  fades: row.debuffAttenuationNum,
  cancel: row.debuffCancel,
  hanging: row.debuffHanging === 1,
  animation: row.debuffAnimation,
  size: row.debuffSize,
  storey: row.debuffStorey,
  layersToTurn: row.triggerDebuffStorey,
  followers: row.triggerDebuffId,
  leavesFollowers: row.debuffDisappear > 0,
  chance: {
    when: row.addDebuffType,
    share: row.addDebuffTypeWeight,
    always: row.mustAddDebuffId,
    weights: row.triggerDebuffWeight,
    choices: row.triggerDebuffWeight1,
  },
});
