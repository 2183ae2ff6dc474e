/*
 * Builds the tables of a cave exploration: difficulties, cell events, prizes for score and rank,
 * and the buffs gathered on the way with their effects in battle. `digBuffs` and `blessings` are
 * the common source: `skillRows` turns them into the rows that say when and on whom an effect
 * fires, while `raising` and `lowering` write what it does to attributes. Both sides find each
 * other through `battleRow`, which numbers the ids by their place in `battleIds`. Everything is
 * worked out once as the module loads, so the sources have to stand above the tables made from
 * them.
 */
import type { Amounts } from '../../src/data/state';
import type {
  ExploreBuffsRow,
  HeroBuffsRow,
  HeroDebuffsRow,
  LinkageDigBuffLevelsRow,
  LinkageDigEventsRow,
  LinkageDigRankRewardsRow,
  LinkageDigScoreRewardsRow,
  LinkageDigSwitchsRow,
} from '../../src/data/tables';
import { ROUNDS } from './linkage';
import { listed, oneLayer, upTo } from './series';

/** What lies under a cell of the cave. */
export const Dig = {
  empty: 101,
  monster: 201,
  smallPotion: 301,
  bigPotion: 302,
  smallJar: 401,
  bigJar: 402,
  box1: 501,
  box2: 502,
  box3: 503,
  altar: 601,
  speedShrine: 701,
  forceShrine: 702,
  graceShrine: 703,
  stoneShrine: 704,
  door: 801,
  elite: 901,
} as const;

export const CELLS = 36;
export const STAMINA = 200;
export const STAMINA_A_CELL = 3;
export const BLESSED_BATTLES = 3;
export const NIGHTMARES_A_WEEK = 3;
/**
 * A place in `linkageDigSwitchs` counted from 1, and compared with the row's id there to decide
 * which difficulty has diamond prices.
 */
export const NIGHTMARE = 3;
export const HARD = 2;
export const FLOOR_POINTS = 100;
export const CELL_POINTS = 5;

/**
 * Ids follow the order of the list, and `explorationScore` looks a difficulty up by its place, so
 * rows must not be reordered. With 150 points, difficulty 1 scores 150 and difficulty 3 scores
 * 600.
 */
export const linkageDigSwitchs: LinkageDigSwitchsRow[] = [
  [5000, 1],
  [20_000, 2],
  [80_000, 4],
].map(([recommendPower, integralMagnification], i) => ({
  id: i + 1,
  difficultyName: `lk_rogue_difficultyName_${i + 1}`,
  recommendPower: recommendPower!,
  integralMagnification: integralMagnification!,
  buyDiamond: i + 1 === NIGHTMARE ? [50, 100, 200, 300] : [],
}));

/** What an exploration is worth when it ends. */
export const explorationScore = ({ points, hard }: { points: number; hard: number }): number =>
  points * linkageDigSwitchs[hard - 1]!.integralMagnification;

/**
 * The order ties each shrine to its blessing: the first gets buff 1001, which is the first entry
 * of `blessings`, and so on to 1004. Change both lists together.
 */
const shrines = [Dig.speedShrine, Dig.forceShrine, Dig.graceShrine, Dig.stoneShrine];
/**
 * The limits 12, 8 and 4 belong to the three boxes by position. An event without a limit, buff or
 * cost leaves those fields out.
 */
export const linkageDigEvents: LinkageDigEventsRow[] = [
  ...[Dig.empty, Dig.monster, Dig.smallPotion, Dig.bigPotion, Dig.smallJar, Dig.bigJar].map((eventID) => ({ eventID })),
  ...[Dig.box1, Dig.box2, Dig.box3].map((eventID, i) => ({ eventID, openNumsLimit: [12, 8, 4][i]! })),
  ...[Dig.altar, Dig.door, Dig.elite].map((eventID) => ({ eventID })),
  ...shrines.map((eventID, i) => ({ eventID, buffID: 1001 + i, costTokens: 40 })),
];

/** What a cell gives when it is used. */
export const gainsOf: Record<number, { energy?: number; token?: number }> = {
  [Dig.smallPotion]: { energy: 10 },
  [Dig.bigPotion]: { energy: 20 },
  [Dig.smallJar]: { token: 20 },
  [Dig.bigJar]: { token: 40 },
};
export const boxPrizes: Record<number, [key: string, amount: number][]> = {
  [Dig.box1]: [
    ['gold', 20_000],
    ['exp', 20_000],
    ['hearthStone', 10],
  ],
  [Dig.box2]: [
    ['blueBag', 1],
    ['diamond', 30],
    ['hearthStone', 25],
  ],
  [Dig.box3]: [
    ['purpleBag', 1],
    ['recruitRoll', 1],
    ['hearthStone', 60],
  ],
};
/** Every floor holds these, besides a way in, an elite and a door. */
export const floorContents: number[] = [
  ...Array(6).fill(Dig.monster),
  ...[Dig.smallPotion, Dig.smallPotion, Dig.bigPotion, Dig.smallJar, Dig.smallJar, Dig.smallJar, Dig.bigJar],
  ...[Dig.box1, Dig.box1, Dig.box2, Dig.altar],
];

export const TOP_STAR = 10;
/**
 * The need climbs by 15 a star, from 45 at star 1 to 180 at star 10.
 */
export const linkageDigBuffLevels: LinkageDigBuffLevelsRow[] = upTo(TOP_STAR).map((star) => ({
  upgradeNeed: 30 + 15 * star,
}));

/**
 * One entry for each point threshold below, matched by position; a sixth threshold needs a sixth
 * prize.
 */
const scorePrizes: Amounts[] = [
  { diamond: 50, hearthStone: 20 },
  { gold_2: 1, hearthStone: 30 },
  { blueBag: 1, hearthStone: 40 },
  { exp_2: 2, hearthStone: 60 },
  { purpleBag: 1, recruitRoll: 3, hearthStone: 100 },
];
/**
 * Each round repeats the same five steps. The id joins round and step, so the third step of round
 * 2 is 23; ten or more steps would run into the ids of the next round.
 */
export const linkageDigScoreRewards: LinkageDigScoreRewardsRow[] = upTo(ROUNDS).flatMap((timeNum) =>
  [200, 600, 1500, 3000, 6000].map((needPoint, i) => ({
    timeNum,
    id: timeNum * 10 + i + 1,
    needPoint,
    ...listed(scorePrizes[i]!),
  })),
);
/**
 * Both ends of a ranking count, and the ranges follow on one another without a gap. Hearthstones
 * are half the diamonds, 300 for the first place, so an odd amount of diamonds would give a
 * fraction.
 */
export const linkageDigRankRewards: LinkageDigRankRewardsRow[] = (
  [
    [[1, 1], 600],
    [[2, 2], 450],
    [[3, 3], 350],
    [[4, 10], 250],
    [[11, 50], 150],
    [[51, 9999], 80],
  ] as const
).map(([ranking, diamond]) => ({ ranking: [...ranking], ...listed({ diamond, hearthStone: diamond / 2 }) }));

// Buffs

const When = { start: 1, everySeconds: 2, enemyFalls: 3, ownFalls: 4, lowLife: 5 } as const;
const To = { own: 1, enemies: 3, frontTwo: 5 } as const;
const BUFF = 1;
const DEBUFF = 2;
/**
 * Written as the duration in seconds when an effect names none of its own.
 */
const FOR_THE_BATTLE = 999;
/** From this star on a buff does something more. */
const MORE_FROM = 5;

type Raised = Record<string, number>;
/**
 * One description serves both tables. What is left out gets its default in `skillRows`, `raising`
 * or `lowering`: it fires once, at the start, on the own side, and lasts for the battle.
 */
interface Effect {
  when?: (typeof When)[keyof typeof When];
  /** Seconds between two firings, or the share of life. */
  number?: number;
  times?: number;
  /**
   * Needed only where the effect goes elsewhere than to the own side, or to the enemies for one
   * that `lowers`.
   */
  target?: (typeof To)[keyof typeof To];
  /** Attributes of the own side; `lowers` those of the enemies. */
  raises?: Raised;
  /**
   * Its mere presence makes the effect a debuff, even when empty: the addition of buff 108 lowers
   * no attribute but still has to land in the debuff table.
   */
  lowers?: Raised;
  seconds?: number;
  /** Anything else in the buff's row. */
  row?: Partial<HeroBuffsRow & HeroDebuffsRow>;
}
interface DigBuff {
  id: number;
  /** What each star adds. */
  star: Effect;
  /** What comes from the fifth star on. */
  more: Effect;
  /** Numbers in the text: by star, and those of the addition. */
  told: (star: number) => number[];
  /**
   * Put behind the numbers of `told` from the fifth star on, so the order has to suit the longer
   * text.
   */
  toldMore: number[];
}

/**
 * Meant to be spread into an effect. It brings a `row` of its own, so a `row` written before the
 * spread would be lost.
 */
const heal = (share: number, layers = 5) => ({ seconds: 1, row: { retainLifePre: share, layerNum: layers } });
/** Comes again with every fall in a battle of five against five. */
const eachTime = { layerNum: 5, sureRefresh: 0 };
const shield = (share: number, seconds = 8): Effect => ({
  raises: { shield3: share },
  seconds,
  row: { text: ['HERO_BUFF_24'], buffRes: 'shield', contactShield: 1, layerNum: 3 },
});
/**
 * `each` is the number the text shows for one star. It is not derived from `star`, so the two must
 * be kept in step by hand: buff 101 tells 5 and raises by 0.05.
 */
const buff = (id: number, each: number, star: Effect, toldMore: number[], more: Effect): DigBuff => ({
  id,
  star,
  more,
  toldMore,
  // Buff 101 at three stars tells 15.
  told: (stars) => [each * stars],
});

/**
 * The text numbers repeat the effects as percentages, seconds or points of life share: [10, 10] of
 * buff 101 is the 0.1 and the 10 seconds of its addition. The order of the list decides the battle
 * row numbers.
 */
export const digBuffs: DigBuff[] = [
  buff(101, 5, { raises: { damagePre: 0.05 } }, [10, 10], { raises: { finalHurt: 0.1 }, seconds: 10 }),
  buff(102, 8, { raises: { defensePre: 0.08 } }, [10, 5], {
    when: When.everySeconds,
    number: 10,
    times: 99,
    target: To.frontTwo,
    ...shield(0.05),
  }),
  buff(103, 2, { when: When.everySeconds, number: 10, times: 99, ...heal(0.02) }, [30, 10], {
    when: When.lowLife,
    number: 0.3,
    times: 1,
    ...heal(0.1),
  }),
  buff(104, 4, { raises: { attackSpeedPre: 0.04 } }, [10], { raises: { critical: 0.1 } }),
  buff(105, 3, { raises: { critical: 0.03 } }, [20], { raises: { criticalHurt: 0.2 } }),
  buff(106, 5, shield(0.05, FOR_THE_BATTLE), [8], { raises: { reduceHurt: 0.08 } }),
  buff(107, 4, { lowers: { damagePre: 0.04 } }, [10, 15], { lowers: { attackSpeedPre: 0.15 }, seconds: 10 }),
  buff(108, 5, { lowers: { defensePre: 0.05 } }, [8], { lowers: {}, row: { additionalHurt: 0.08 } }),
  buff(109, 8, { when: When.lowLife, number: 0.3, times: 1, ...shield(0.08) }, [20, 10], {
    when: When.lowLife,
    number: 0.3,
    times: 1,
    raises: { damagePre: 0.2 },
    seconds: 10,
  }),
  buff(110, 8, { when: When.ownFalls, raises: { damagePre: 0.08 }, row: eachTime }, [10, 5], {
    when: When.ownFalls,
    raises: { attackSpeedPre: 0.1 },
    row: { ...eachTime, retainLifePre: 0.05 },
  }),
  buff(111, 1, { when: When.enemyFalls, ...heal(0.01) }, [5], {
    when: When.enemyFalls,
    raises: { damagePre: 0.05 },
    row: eachTime,
  }),
  buff(112, 4, { target: To.frontTwo, raises: { reduceHurt: 0.04 } }, [10, 10], {
    target: To.frontTwo,
    raises: { resistWeight: 0.1, rebound: 0.1 },
  }),
  buff(113, 2, { raises: { dodge: 0.02 } }, [8], { raises: { attackSpeedPre: 0.08 } }),
  buff(114, 8, { when: When.everySeconds, number: 10, times: 99, raises: { damagePre: 0.08 }, seconds: 5 }, [10, 5], {
    when: When.everySeconds,
    number: 10,
    times: 99,
    raises: { attackSpeedPre: 0.1 },
    seconds: 5,
  }),
  buff(115, 2, { raises: { sucking: 0.02 } }, [15], { raises: { heal: 0.15 } }),
  buff(
    116,
    6,
    { when: When.everySeconds, number: 12, times: 99, lowers: { attackSpeedPre: 0.06 }, seconds: 4 },
    [10, 4],
    { when: When.everySeconds, number: 12, times: 99, lowers: { defensePre: 0.1 }, seconds: 4 },
  ),
  buff(117, 3, { raises: { finalHurt: 0.03 } }, [20], { raises: { controlReduction: 0.2 } }),
];

/**
 * In the order of the shrines. The text shows the share as a whole percentage, so 0.15 is told as
 * 15.
 */
const blessings: [attribute: string, share: number][] = [
  ['attackSpeedPre', 0.2],
  ['broken', 0.2],
  ['dodge', 0.15],
  ['resistWeight', 0.2],
];

/**
 * Added to a buff's id to get the id of its addition: 101 has 201. Buff ids therefore have to stay
 * below 201.
 */
const EXTRA = 100;
/** Battles know effects up to 300: the heroes have the lower ones, the dark door those above 280. */
const FIRST_ROW = 231;
/**
 * Each buff is followed directly by its addition, and the blessings come last. The 38 ids take the
 * rows 231 to 268, which leaves room for six more buffs before the rows of the dark door.
 */
const battleIds = [...digBuffs.flatMap(({ id }) => [id, id + EXTRA]), ...blessings.map((_, i) => 1001 + i)];
/**
 * 101 becomes 231, 201 becomes 232, 102 becomes 233 and the blessing 1001 becomes 265. The id must
 * be in `battleIds`; another would get 230, the row before the first.
 */
const battleRow = (id: number) => FIRST_ROW + battleIds.indexOf(id);

/** `from` is the star that sets the effect going. */
function skillRows(
  id: number,
  effect: Effect,
  stars: number[],
  row: (star: number) => Partial<ExploreBuffsRow> = () => ({}),
  from = 1,
) {
  // Defaults for whatever the effect leaves out.
  const { when = When.start, number = 0, times = 1, lowers } = effect;
  // An empty object counts as present here, the same test that splits `allEffects` into buffs and
  // debuffs below. If the two differed, a row would point into the wrong table.
  const kind = lowers ? DEBUFF : BUFF;
  const target = effect.target ?? (lowers ? To.enemies : To.own);
  // As the rows of a skill are added up, each value stands in one row only and the others hold 0.
  // Trigger, target and battle row come with star 1, while times and effect type wait for `from`.
  // An addition with `from` 5 thus has a sum of 0 firings up to star 4 and its full number from
  // star 5 on.
  return stars.map((star): ExploreBuffsRow => {
    const isBase = star === 1;
    return {
      hostSkill: id,
      skillLevel: star,
      name: '',
      describe: '',
      talentNum: [],
      picture: '',
      assistantSkill: 0,
      // Rows above the first add to it.
      triggerCondition: isBase ? when : 0,
      triggerConditionNum: [isBase ? number : 0],
      isTriggerTimes: star === from ? times : 0,
      effectType: [star === from ? kind : 0],
      target: [isBase ? target : 0],
      buffId: isBase && kind === BUFF ? [battleRow(id)] : [],
      debuffId: isBase && kind === DEBUFF ? [battleRow(id)] : [],
      isDisappear: 0,
      ...row(star),
    };
  });
}

const stars = upTo(TOP_STAR);
/**
 * Two sets of ten rows for each buff, one for the effect and one for its addition; the first star
 * links them through `assistantSkill`. A blessing has a single row and no addition.
 */
export const exploreBuffs: ExploreBuffsRow[] = [
  ...digBuffs.flatMap(({ id, star: each, more, told, toldMore }) => [
    ...skillRows(id, each, stars, (star) => ({
      name: `lk_rogue_skill_name_${id}`,
      describe: `lk_rogue_skill_des_${id}${star >= MORE_FROM ? '_5' : ''}`,
      talentNum: [...told(star), ...(star >= MORE_FROM ? toldMore : [])],
      picture: String(id),
      assistantSkill: star === 1 ? id + EXTRA : 0,
    })),
    ...skillRows(id + EXTRA, more, stars, undefined, MORE_FROM),
  ]),
  ...blessings.flatMap(([attribute, share], i) =>
    skillRows(1001 + i, { raises: { [attribute]: share } }, [1], () => ({
      name: `lk_rogue_skill_name_${1001 + i}`,
      describe: `lk_rogue_skill_des_${1001 + i}`,
      talentNum: [BLESSED_BATTLES, Math.round(100 * share)],
      picture: String(1001 + i),
    })),
  ),
];

/**
 * Names and values are parallel lists taken from one object, so they stay in step. `row` is spread
 * last so that it can replace the defaults, as `eachTime` does with `sureRefresh`. Higher levels
 * repeat only what one star adds: buff 103 at three stars heals 0.02 three times, 0.06 in all.
 */
const raising = (id: number, level: number, { raises = {}, seconds = FOR_THE_BATTLE, row }: Effect): HeroBuffsRow => ({
  buffId: battleRow(id),
  buffLevel: level,
  addAttributes: Object.keys(raises),
  addAttributesNum: Object.values(raises),
  // Texts, times and layers are those of the first row; shares add up.
  ...(level === 1 ? { ...oneLayer, duration: seconds, sureRefresh: 1, ...row } : { retainLifePre: row?.retainLifePre }),
});
/**
 * The counterpart for enemies. Extras from `row`, such as `additionalHurt`, stand at level 1
 * alone.
 */
const lowering = (
  id: number,
  level: number,
  { lowers = {}, seconds = FOR_THE_BATTLE, row }: Effect,
): HeroDebuffsRow => ({
  debuffId: battleRow(id),
  debuffLevel: level,
  reduceAttribute: Object.keys(lowers),
  reduceAttributeNum: Object.values(lowers),
  ...(level === 1 ? { ...oneLayer, duration: seconds, sureRefresh: 1, ...row } : {}),
});

/**
 * The effect of a star is listed at all ten levels because it grows with each. The addition has
 * one strength and so only level 1.
 */
const allEffects = digBuffs.flatMap(({ id, star: each, more }) => [
  ...stars.map((level) => ({ id, level, effect: each })),
  { id: id + EXTRA, level: 1, effect: more },
]);
export const digBattleBuffs: HeroBuffsRow[] = [
  ...allEffects.filter(({ effect }) => !effect.lowers).map(({ id, level, effect }) => raising(id, level, effect)),
  ...blessings.map(([attribute, share], i) => raising(1001 + i, 1, { raises: { [attribute]: share } })),
];
export const digBattleDebuffs: HeroDebuffsRow[] = allEffects
  .filter(({ effect }) => effect.lowers)
  .map(({ id, level, effect }) => lowering(id, level, effect));
