import type { ShieldReduce } from '../types';
import type { BaseBuff } from './BaseBuff';
import { BBuff } from './BBuff';
import { BDebuff } from './BDebuff';
import { CHARGE_BUFFS, CONTROL_TYPES } from './ids';

/** The most that the extra damage of all held effects adds up to, for each kind of damage. */
const MOST_EXTRA = 0.5;

export interface Rebound {
  num: number;
  range: number;
  fromCamp: number;
  fromId: number;
  fromFatherId: number;
  buffId: number;
}

export interface DamageCut {
  buffId: number;
  time: number;
  buffReduceCondition: number;
  buffReduceConditionNum: number;
}

/** What blows, skills and frames ask about the effects that a fighter holds; only joins and leaves change it. */
export interface Holdings {
  /** Every entry of `debuffType`. */
  marks: ReadonlySet<number>;
  /** One for each kind of control of each debuff. */
  controls: number;
  /** Held, silenced, or kept from both attacks and energy. */
  isHampered: boolean;
  isCharging: boolean;
  /** Debuffs that don't come through, and bullets whose effects don't. */
  immuneTo: readonly number[];
  immuneToBullets: readonly number[];
  extraHurt: number;
  extraPhysicsHurt: number;
  extraMagicHurt: number;
  energyOffAttackers: number;
  rebounds: readonly Rebound[];
  reductions: readonly ShieldReduce[];
  /** The shortest first. */
  cuts: readonly DamageCut[];
  /** The newest one that lets energy bear damage. */
  energyShield: BBuff | null;
  suckers: readonly BBuff[];
}

const none: Holdings = {
  marks: new Set(),
  controls: 0,
  isHampered: false,
  isCharging: false,
  immuneTo: [],
  immuneToBullets: [],
  extraHurt: 0,
  extraPhysicsHurt: 0,
  extraMagicHurt: 0,
  energyOffAttackers: 0,
  rebounds: [],
  reductions: [],
  cuts: [],
  energyShield: null,
  suckers: [],
};

export function holdingsOf(effects: readonly BaseBuff[]): Holdings {
  if (effects.length === 0) return none;
  const buffs = effects.filter((effect) => effect instanceof BBuff);
  const debuffs = effects.filter((effect) => effect instanceof BDebuff);
  const marks = debuffs.flatMap(({ buffInfo }) => buffInfo.debuffType);
  const controls = marks.filter((mark) => (CONTROL_TYPES as readonly number[]).includes(mark)).length;
  const extra = (field: 'additionalHurt' | 'additionalPhysicsHurt' | 'additionalMagicHurt') =>
    Math.min(
      MOST_EXTRA,
      total(debuffs, ({ buffInfo }) => buffInfo[field]),
    );
  return {
    marks: new Set(marks),
    controls,
    isHampered:
      controls > 0 || debuffs.some(({ buffInfo: row }) => row.silent1 > 0 || (row.silent2 > 0 && row.silent3 > 0)),
    isCharging: buffs.some(({ buffId }) => CHARGE_BUFFS.has(buffId)),
    immuneTo: buffs.flatMap(({ buffInfo }) => buffInfo.bkb),
    immuneToBullets: buffs.toReversed().flatMap(({ buffInfo }) => buffInfo.bkb1),
    extraHurt: extra('additionalHurt'),
    extraPhysicsHurt: extra('additionalPhysicsHurt'),
    extraMagicHurt: extra('additionalMagicHurt'),
    energyOffAttackers: total(buffs, ({ buffInfo }) => buffInfo.reduceAttackerEnergy),
    rebounds: buffs
      .filter(({ buffInfo }) => buffInfo.shieldReboundNum > 0)
      .map((buff) => ({
        num: buff.buffInfo.shieldReboundNum,
        range: buff.buffInfo.shieldReboundRange,
        ...origin(buff),
      })),
    reductions: buffs
      .filter(({ buffInfo }) => buffInfo.shieldReduceType.length > 0)
      .map((buff) => ({
        ...origin(buff),
        nameArr: buff.buffInfo.shieldReduceType,
        numArr: buff.buffInfo.shieldReduceNum,
        time: buff.buffInfo.shieldReduceTime,
      })),
    cuts: cutsOf(buffs),
    energyShield: buffs.findLast(({ buffInfo }) => buffInfo.energyBearDamage > 0) ?? null,
    suckers: buffs.filter(({ buffInfo }) => buffInfo.hurtChangeLife > 0),
  };
}

const total = <T>(items: readonly T[], value: (item: T) => number): number =>
  items.reduce((sum, item) => sum + Math.max(0, value(item)), 0);

const origin = ({ releaserCamp, releaser, buffId }: BBuff) => ({
  fromCamp: releaserCamp,
  fromId: releaser?.heroId ?? 0,
  fromFatherId: releaser?.fatherId ?? 0,
  buffId,
});

/** Copies of one buff cut a blow once. */
function cutsOf(buffs: readonly BBuff[]): DamageCut[] {
  const first = new Map<number, BBuff>();
  for (const buff of buffs) {
    if (buff.buffInfo.buffReduceCondition > 0 && !first.has(buff.buffId)) first.set(buff.buffId, buff);
  }
  return [...first.values()]
    .map(({ buffId, realDuration, buffInfo: { buffReduceCondition, buffReduceConditionNum } }) => ({
      buffId,
      time: realDuration,
      buffReduceCondition,
      buffReduceConditionNum,
    }))
    .sort((a, b) => a.time - b.time);
}
