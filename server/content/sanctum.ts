/*
 * Builds the fixed tables and formulas of a mode of ten guarded points. The bonus lists are the
 * single source for two outputs: the effect rows, and the skill rows that say when an effect comes
 * and whom it reaches, so the effect id in both is the same by construction. `bonusOf` then reads
 * the finished skill rows. The last functions hold no state and work out guardians, strength and
 * rewards from the day, the point, its kind and the stage.
 */
import type { Amounts, SanctumBuff } from '../../src/data/state';
import type { HeroBuffsRow, HeroDebuffsRow, SanctumMapsRow, SanctumSkillsRow } from '../../src/data/tables';
import { heroIds, initialQuality } from './heroes';
import { roster } from './roster';
import { oneLayer, tidy, upTo } from './series';

/**
 * Matches the ten entries in every row of `pointKinds`; change both together.
 */
export const POINTS = 10;
export const MOST_HELD = 5;
export const OFFERED = 3;
/** Heroes and their equipment fight as if they had come at least this far. */
export const LEAST_LEVEL = 100;

/** Each fights in a land of its own: the cave of lava, the Murk, the frozen bay. */
export const sanctumMaps: SanctumMapsRow[] = [11, 10, 8].map((mapName1, i) => ({ id: i + 1, mapName1 }));

/** Kinds of the ten points, one row for each map: 1 common, 2 elite, 3 boss. */
export const pointKinds = [
  [1, 1, 2, 1, 3, 1, 2, 1, 2, 3],
  [1, 2, 1, 1, 3, 2, 1, 2, 1, 3],
  [1, 1, 1, 2, 3, 1, 1, 2, 2, 3],
];

/** Attributes of a day's scene work on both sides. [text, attribute, value, figure in the text] */
const scenes: [text: number, type: string, val: number, shown: number, icon: string][] = [
  [102, 'physicsHurt', 0.3, 30, 'physicsHurt'],
  [103, 'magicHurt', 0.3, 30, 'magicHurt'],
  [104, 'critical', 0.2, 20, 'critical'],
  [106, 'broken', 0.25, 25, 'broken'],
  [201, 'energy1', 15, 15, 'energyIncrease'],
  [202, 'energy9', 300, 300, 'energySurplus'],
  [208, 'dodge', 0.1, 10, 'dodge'],
  [211, 'controlReduction', 0.25, 25, 'controlReduction'],
  [212, 'reduceControlTime', 0.3, 30, 'reduceControlTime'],
  [307, 'resistWeight', 0.2, 20, 'resistWeight'],
];
/**
 * `attrType` carries the figure for the text here, not a type. The hundreds of the text number
 * give the scene type: 208 becomes type 2 with the text `MMSS_CJ_MS_208`.
 */
export const sceneBuffs = scenes.map(([text, type, val, attrType, icon]) => ({
  type,
  val,
  des: `MMSS_CJ_MS_${text}`,
  attrType,
  sceneType: Math.floor(text / 100),
  icon: `prop_${icon}`,
}));

/**
 * Codes written into `triggerCondition`. The two with seconds in their name need `seconds` in the
 * bonus, or the skill row gets an empty interval.
 */
const When = { begin: 1, everySeconds: 2, enemyFalls: 3, ownFalls: 4, beginAndEverySeconds: 5 };
const To = { own: 1, enemy: 2, enemies: 3, twoEnemies: 4, rearTwo: 5, oneOwn: 6, frontTwo: 7 };
/**
 * Written into `effectType`, and also decides whether `skill` puts the effect id under `buffId` or
 * `debuffId`.
 */
const BUFF = 1;
const DEBUFF = 2;

/**
 * An ordinary duration, not a flag: `raise` falls back on it when none is given.
 */
const FOR_THE_BATTLE = 999;
/**
 * Used for timed bonuses that set no `times` of their own.
 */
const AS_OFTEN_AS_IT_LIKES = 99;

/**
 * Id and level are left out because they are added where the final rows are put together.
 */
type Raise = Omit<HeroBuffsRow, 'buffId' | 'buffLevel'>;
type Lower = Omit<HeroDebuffsRow, 'debuffId' | 'debuffLevel'>;

/**
 * Splits the map into two lists that belong together by position: `{ sucking: 0.15, critical: 0.15
 * }` gives two names and two values in the same order. `more` is spread last, so it can override
 * the defaults, as the effects with `sureRefresh: 0` do.
 */
const raise = (attributes: Record<string, number>, duration = FOR_THE_BATTLE, more: Raise = {}): Raise => ({
  duration,
  addAttributes: Object.keys(attributes),
  addAttributesNum: Object.values(attributes),
  sureRefresh: 1,
  ...more,
});

/** Effects that make their bearer walk more slowly. */
const slows = [
  ...new Set(
    roster.heroDebuffs
      .filter(({ reduceAttribute }) => reduceAttribute?.includes('movingSpeedPre'))
      .map(({ debuffId }) => debuffId),
  ),
];

interface Bonus {
  /** Number of its texts; the first digit is its quality. */
  id: number;
  when: number;
  /**
   * The interval of a timed trigger; left out for those that wait for an event.
   */
  seconds?: number;
  /**
   * Cap on a timed trigger. Without `seconds` it has no effect, since `skill` then writes 0.
   */
  times?: number;
  target: number;
  /** What stands in its description. */
  told: number[];
}

/** Bonuses that a victory may bring, each with the effect that it has on its targets. */
const helpful: [Bonus, buffId: number, Raise][] = [
  [{ id: 101, when: When.begin, target: To.own, told: [15] }, 1001, raise({ damagePre: 0.15 })],
  [{ id: 102, when: When.begin, target: To.own, told: [25] }, 1002, raise({ defensePre: 0.25 })],
  [{ id: 104, when: When.begin, target: To.own, told: [15] }, 1003, raise({ attackSpeedPre: 0.15 })],
  [{ id: 105, when: When.begin, target: To.own, told: [10] }, 1004, raise({ dodge: 0.1 })],
  [{ id: 107, when: When.begin, target: To.own, told: [15] }, 1005, raise({ critical: 0.15 })],
  [{ id: 108, when: When.begin, target: To.own, told: [1] }, 1006, raise({ lifeRecovery: 0.01 })],
  [
    { id: 203, when: When.ownFalls, target: To.own, told: [30, 15] },
    1007,
    raise({ damagePre: 0.3 }, 15, { text: ['HERO_BUFF_1'] }),
  ],
  [{ id: 204, when: When.begin, target: To.frontTwo, told: [25] }, 1008, raise({ reduceHurt: 0.25 })],
  [{ id: 205, when: When.begin, target: To.rearTwo, told: [25] }, 1009, raise({ finalHurt: 0.25 })],
  [{ id: 206, when: When.begin, target: To.own, told: [] }, 1010, raise({}, FOR_THE_BATTLE, { bkb: slows })],
  [
    { id: 207, when: When.beginAndEverySeconds, seconds: 10, target: To.oneOwn, told: [10, 20, 8] },
    1011,
    raise({ shield3: 0.2 }, 8, { text: ['HERO_BUFF_24'], buffRes: 'shield', contactShield: 1, layerNum: 3 }),
  ],
  [{ id: 301, when: When.begin, target: To.own, told: [500] }, 1012, raise({ energy: 500 }, 1)],
  [
    { id: 303, when: When.enemyFalls, target: To.own, told: [8, 100] },
    1013,
    raise({ energy: 100 }, 1, { retainLifePre: 0.08, layerNum: 5, sureRefresh: 0 }),
  ],
  [{ id: 304, when: When.begin, target: To.own, told: [15, 15] }, 1014, raise({ sucking: 0.15, critical: 0.15 })],
  [
    { id: 305, when: When.everySeconds, seconds: 15, times: 3, target: To.own, told: [15, 3, 3] },
    1015,
    raise({ invincible: 1 }, 3, { text: ['HERO_BUFF_25'], buffRes: 'shield' }),
  ],
  [
    { id: 306, when: When.ownFalls, target: To.oneOwn, told: [50] },
    1016,
    raise({}, 1, { retainLifePre: 0.5, layerNum: 5, sureRefresh: 0 }),
  ],
];

/**
 * The figures in `told` repeat those of the effect by hand, so both must change together. Bonus
 * 202 tells 12, 2, 30 and 8: its interval, the duration of 1018, then the 0.3 and the duration of
 * 1019, which 1018 names in `mustAddDebuffId`.
 */
const harmful: [Bonus, debuffId: number, Lower][] = [
  [
    { id: 201, when: When.everySeconds, seconds: 8, target: To.twoEnemies, told: [8, 3, 5] },
    1017,
    {
      duration: 5,
      debuffType: [5],
      text: ['HERO_DEBUFF_27'],
      buffRes: 'burn',
      reduceAttribute: ['lifeLoss'],
      reduceAttributeNum: [0.03],
      lifeLossTime: 1,
    },
  ],
  [
    { id: 202, when: When.everySeconds, seconds: 12, target: To.enemy, told: [12, 2, 30, 8] },
    1018,
    {
      duration: 2,
      debuffType: [3],
      text: ['HERO_DEBUFF_25'],
      buffRes: 'frozen',
      reduceControlTime: 1,
      addDebuffType: 1,
      addDebuffTypeWeight: 1,
      mustAddDebuffId: [1019],
    },
  ],
  [
    { id: 302, when: When.everySeconds, seconds: 15, target: To.enemies, told: [15, 20, 20, 8] },
    1020,
    {
      duration: 8,
      text: ['HERO_DEBUFF_1'],
      reduceAttribute: ['damagePre', 'attackSpeedPre'],
      reduceAttributeNum: [0.2, 0.2],
      sureRefresh: 1,
    },
  ],
];

/**
 * The row is spread after `oneLayer`, so its own `layerNum` wins: 1011 ends with 3 layers but
 * keeps `onceLayer` 1.
 */
export const sanctumBuffs: HeroBuffsRow[] = helpful.map(([, buffId, row]) => ({
  buffId,
  buffLevel: 1,
  ...oneLayer,
  ...row,
}));
/**
 * 1019 is added by hand because no bonus brings it directly; 1018 refers to it.
 */
export const sanctumDebuffs: HeroDebuffsRow[] = [
  ...harmful.map(([, debuffId, row]) => ({ debuffId, debuffLevel: 1, ...oneLayer, ...row })),
  {
    debuffId: 1019,
    debuffLevel: 1,
    ...oneLayer,
    duration: 8,
    reduceAttribute: ['defensePre'],
    reduceAttributeNum: [0.3],
  },
];

/**
 * Turns a bonus into a skill row. Bonus 305 has 15 seconds and 3 times, which gives `[15]` and 3,
 * with quality 3; bonus 101 has no seconds, which gives an empty list and 0. The id list of the
 * other kind is filled with `[0]`.
 */
const skill = ({ id, when, seconds = 0, times, target, told }: Bonus, kind: number, effect: number) => ({
  skillUuid: id,
  name: `MMCS_BUFF_MC_${id}`,
  des: `MMSS_BUFF_MS_${id}`,
  attributeValue: told,
  quality: Math.floor(id / 100),
  triggerCondition: when,
  triggerConditionNum: seconds ? [seconds] : [],
  isTriggerTimes: seconds ? (times ?? AS_OFTEN_AS_IT_LIKES) : 0,
  effectType: [kind],
  target: [target],
  buffId: kind === BUFF ? [effect] : [0],
  debuffId: kind === DEBUFF ? [effect] : [0],
  isDisappear: 0,
});
export const sanctumSkills = [
  ...helpful.map(([bonus, effect]) => skill(bonus, BUFF, effect)),
  ...harmful.map(([bonus, effect]) => skill(bonus, DEBUFF, effect)),
] satisfies SanctumSkillsRow[];

/**
 * Takes the number of a bonus, such as 305, not the id of its effect, 1015. An unknown number
 * throws, because there is no row to take apart.
 */
export function bonusOf(id: number): SanctumBuff {
  const { name, des, attributeValue, quality } = sanctumSkills.find((row) => row.skillUuid === id)!;
  // `buffId` here is again the number of the bonus.
  return { buffId: id, name, des, icon: String(id), quality, attributeValue };
}

const MONSTERS = 10;
/** Where the boss stands: never first. */
export const BOSS_SEAT = 2;
export const BOSS_SCALE = 1.4;

/**
 * Who guards a point: monsters at common ones, townsfolk under the Murk's spell elsewhere. All five are different, since
 * their wounds are kept by their id.
 */
export function guardiansAt(day: number, point: number, kind: number): number[] {
  // Common points draw on ids 10,001 to 10,010. For the others the kind is the highest initial
  // quality allowed, so kind 3 also lets in the heroes of kind 2.
  const crowd = kind === 1 ? upTo(MONSTERS).map((n) => 10_000 + n) : heroIds.filter((id) => initialQuality(id) <= kind);
  // No chance is involved: the same day, point and kind give the same five. Day 1, point 2 starts
  // at 13, so a common point takes places 4 to 8 of the crowd, ids 10,005 to 10,009.
  const start = day * 7 + point * 3;
  // Five places in a row, wrapping round at the end, differ as long as the crowd has at least five
  // different ids.
  return upTo(5).map((seat) => crowd[(start + seat) % crowd.length]!);
}

/** Share of the power of the player's five best heroes that a point's guardians have. */
export const strengthAt = (point: number, kind: number): number => (0.35 + 0.065 * point) * [1, 1, 1.15, 1.3][kind]!;

/**
 * Point 4 of kind 3 at stage 12 gives (12 + 12) × 3 = 72 coins, and 1,120 × 1.8 = 2,016 gold,
 * which `tidy` makes 2,000. Spreading `false` adds no key, so lower kinds lack the extra rewards
 * altogether instead of holding zeros.
 */
export const rewardsAt = (point: number, kind: number, stage: number): Amounts => ({
  sanctuaryCoin: (12 + 3 * point) * kind,
  gold: tidy((400 + 60 * stage) * (1 + point / 5)),
  ...(kind > 1 && { shareDebris2: kind }),
  ...(kind === 3 && { diamond: 50 }),
});
