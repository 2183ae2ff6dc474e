/*
 * Generates the content of the fair for all of its rounds: packs, merchant, guidebook, tasks,
 * puzzles and the Challenge Hall. Most tables are made by running one short list through every
 * round, with the round number in each row and the guest hero filled in. The last round has no new
 * guest, so several tables treat it differently. Prices and the deeds that tasks count stay out of
 * the rows and are kept in separate maps under the same product and task ids.
 */
import { GotoType } from '../../src/data/GameEnum';
import type { Amounts } from '../../src/data/state';
import type {
  LinkageChallengeBubblesRow,
  LinkageChallengeRagesRow,
  LinkageChallengeRanksRow,
  LinkageChallengeRewardsRow,
  LinkageChallengesRow,
  LinkageExchangeHerosRow,
  LinkageGiftsRow,
  LinkageJigsawFragmentsRow,
  LinkageJigsawRewardsRow,
  LinkagePassportParamsRow,
  LinkagePassportRewardsRow,
  LinkageShopsRow,
  LinkageTasksRow,
} from '../../src/data/tables';
import { Deed, type DeedId } from './deeds';
import { rageOf } from './foes';
import { heroIds, initialQuality } from './heroes';
import { listed, tidy, upTo } from './series';
import type { Enemy } from './stages';

export const ROUNDS = 6;
/**
 * Also sets how often the daily tasks can pay. They score 140 a day, or 1960 in 14 days, and the
 * tasks of the round add 850.
 */
export const ROUND_DAYS = 14;
const rounds = upTo(ROUNDS);

/** The guest heroes of the fair, one more with each of the first five rounds. */
export const guests = [303, 305, 308, 309, 311];
/**
 * Rounds count from 1. Round 1 gives 303 and round 5 gives 311; round 6 has no guest of its own
 * and falls back to 311.
 */
export const guestOf = (round: number): number => guests[Math.min(round, guests.length) - 1]!;

const COIN = 'hearthStone';

// Packs

const packs: [text: number, price: number, limit: number, discount: number, holds: Amounts][] = [
  [14, 0, 1, 0, { blueBag: 1, diamond: 30 }],
  [15, 6, 2, 0.5, { diamond: 100, gold_2: 2 }],
  [16, 12, 3, 0.6, { [COIN]: 200, diamond: 60 }],
  [17, 18, 3, 0.6, { blueBag: 4, purpleBag: 2 }],
  [18, 30, 2, 0.5, { recruitRoll: 10, diamond: 120 }],
  [19, 68, 2, 0.4, { exp_3: 2, gold_3: 2, [COIN]: 600 }],
  [20, 128, 1, 0.3, { allBag: 1, orangeBag: 4, diamond: 800 }],
];
/**
 * Round 2 and place 0 give pay2121. Round and place stand side by side without a separator, so ids
 * stay unambiguous only while both have one digit.
 */
const packProduct = (round: number, place: number) => `pay21${round}${place + 1}`;

/**
 * The price is skipped here and can be found in linkagePrices under the same product id.
 */
export const linkageGifts: LinkageGiftsRow[] = rounds.flatMap((timeNum) =>
  packs.map(([text, , buyNum, discount, holds], place) => ({
    timeNum,
    giftBagName: `LK_TXMS_INFO_${text}`,
    productIdentifying: packProduct(timeNum, place),
    buyNum,
    discount,
    ...listed(holds),
  })),
);

// The merchant

const goods: [key: string, amount: number, price: number, limit: number][] = [
  ['recruitRoll', 1, 60, 10],
  ['blueBag', 1, 50, 6],
  ['purpleBag', 1, 120, 3],
  ['shareDebris3', 2, 80, 10],
  ['displaceStone', 1, 150, 5],
  ['exp_2', 1, 30, 10],
  ['gold_2', 1, 30, 10],
  ['holyLight', 2, 60, 10],
];
/**
 * Rounds 1 to 5 add five fragments of their guest as a ninth offer for 100 coins. The last round
 * ends at position 8.
 */
export const linkageShops: LinkageShopsRow[] = rounds.flatMap((timeNum) =>
  [...goods, ...(timeNum < ROUNDS ? ([[`fragment_${guestOf(timeNum)}`, 5, 100, 6]] as typeof goods) : [])].map(
    ([itmeID, number, exchangeNumber, exchangeTime], i) => ({
      timeNum,
      positionId: i + 1,
      itmeID,
      number,
      exchangeNumber,
      exchangeTime,
      exchangeItem: COIN,
    }),
  ),
);

// The guidebook

export const PASS_LEVELS = 20;
/**
 * The top level takes 2000 points, less than the 2810 that all tasks of a full round bring.
 */
export const POINTS_A_LEVEL = 100;
const BIG_REWARD_EVERY = 5;
/**
 * The tracks repeat every five levels. Each entry must hold exactly one item, since only its first
 * is read.
 */
const freeTrack: Amounts[] = [{ gold_1: 1 }, { diamond: 30 }, { exp_1: 2 }, { [COIN]: 40 }, { blueBag: 1 }];
const deluxeTrack: Amounts[] = [{ diamond: 100 }, { gold_2: 2 }, { [COIN]: 150 }, { exp_2: 2 }, { purpleBag: 2 }];
/**
 * Sets the sort value of the paid rewards, from 1 for diamonds to 5 for gold_2. A new item in the
 * deluxe track needs a place here, or it would get 0 like the final reward.
 */
const order = ['diamond', 'purpleBag', COIN, 'exp_2', 'gold_2'];
const first = (amounts: Amounts) => Object.entries(amounts)[0]!;

export const linkagePassportRewards: LinkagePassportRewardsRow[] = rounds.flatMap((timeNum) =>
  [0, ...upTo(PASS_LEVELS)].map((level) => {
    // The last level leaves the cycle: 10 recruit rolls on the free track and the guest hero on
    // the paid one.
    const isLast = level === PASS_LEVELS;
    // Adding 4 is the same as stepping back by one without going negative. Level 1 takes the first
    // entry and level 5 the last, and so does level 0, which therefore starts with bags.
    const step = (level + 4) % BIG_REWARD_EVERY;
    const [freeType, freeNum] = isLast ? ['recruitRoll', 10] : first(freeTrack[step]!);
    const [payType, payNum] = isLast ? [`hero_${guestOf(timeNum)}`, 1] : first(deluxeTrack[step]!);
    // A reward id such as 320 means round 3, level 20, which works as long as levels stay below
    // 100.
    return {
      timeNum,
      rewardId: timeNum * 100 + level,
      level,
      freeRewardType: [freeType],
      freeRewardNum: [freeNum],
      payRewardType: [payType],
      payRewardNum: [payNum],
      identification: Number(level > 0 && level % BIG_REWARD_EVERY === 0),
      sort: isLast ? 0 : order.indexOf(payType) + 1,
    };
  }),
);
/**
 * The prefix differs from that of the packs, so both kinds of product fit into one price map.
 */
const passProduct = (round: number) => `pay22${round}0`;
const passHolds: Amounts = { diamond: 680, purpleBag: 3, [COIN]: 200 };
export const linkagePassportParams: LinkagePassportParamsRow[] = rounds.map((timeNum) => ({
  timeNum,
  productIdentifying: passProduct(timeNum),
  buyRewardType: Object.keys(passHolds),
  buyRewardNum: Object.values(passHolds),
}));

/** What is sold for money, by product. */
export const linkagePrices: Record<string, number> = Object.fromEntries(
  rounds.flatMap((round) => [
    [passProduct(round), 68],
    ...packs.map(([, price], place) => [packProduct(round, place), price] as const),
  ]),
);

/** What players do at the fair itself. */
export const FairDeed = {
  boss: 'boss',
  damage: 'damage',
  stamina: 'stamina',
  floor: 'floor',
  bag: 'bag',
  puzzle: 'puzzle',
  merchant: 'merchant',
} as const;
export type FairDeedName = (typeof FairDeed)[keyof typeof FairDeed];

/**
 * One task as the server sees it. The deed it counts can be a general one or one done at the fair,
 * and it isn't copied into the client's row.
 */
interface TaskRule {
  text: number;
  need: number;
  score: number;
  jump: GotoType;
  counts: DeedId | FairDeedName;
}
/**
 * The jump comes last so that it can be left out; such a task leads to the trial.
 */
const task = (
  text: number,
  need: number,
  score: number,
  counts: TaskRule['counts'],
  jump = GotoType.LKTrial,
): TaskRule => ({ text, need, score, counts, jump });

/** Of the day, and of the round. */
export const taskRules: Record<number, TaskRule & { group: 1 | 2 }> = Object.fromEntries(
  [
    task(1, 1, 20, Deed.login, GotoType.Main),
    task(2, 2, 20, Deed.idleClaim, GotoType.HangUp),
    task(3, 1, 20, Deed.recruit, GotoType.Recruit),
    task(4, 3, 20, Deed.arena, GotoType.Arena),
    task(6, 1, 30, FairDeed.boss),
    task(7, 60, 30, FairDeed.stamina, GotoType.LKDig),
  ]
    .map((rule, i) => [i + 1, { ...rule, group: 1 as const }] as const)
    .concat(
      [
        task(1, 7, 100, Deed.login, GotoType.Main),
        task(5, 50, 100, Deed.fishing, GotoType.Fishing),
        task(8, 3, 100, FairDeed.floor, GotoType.LKDig),
        task(9, 10, 80, FairDeed.bag, GotoType.LKPuzzle),
        task(10, 1, 150, FairDeed.puzzle, GotoType.LKPuzzle),
        task(11, 5, 60, FairDeed.merchant, GotoType.LKShop),
        task(12, 20, 80, Deed.artifactWish, GotoType.RecruitArtifact),
        task(14, 10, 60, Deed.quickPatrol, GotoType.HangUp),
        task(15, 1_000_000, 120, FairDeed.damage),
      ].map((rule, i) => [i + 101, { ...rule, group: 2 as const }] as const) as never,
    ),
);
/**
 * Daily tasks have the ids 1 to 6, those of the round 101 to 109. Object keys are strings, hence
 * the conversion back to a number.
 */
export const linkageTasks: LinkageTasksRow[] = Object.entries(taskRules).map(([id, { text, need, score, jump }]) => ({
  taskId: Number(id),
  des: `LK_TXTASK_INFO_${text}`,
  taskValue: need,
  rewardScore: score,
  jump,
}));

// Puzzles

export const PIECES = 25;
/**
 * Matches the reward counts 1 and 2 in linkageJigsawRewards; a further completion would need its
 * own row there.
 */
export const COMPLETIONS = 2;
/** Stars by place: rare pieces lie in the middle of the picture. */
const starsAt = (piece: number): number => {
  // Pieces count from 1, row by row in a 5 by 5 grid. This is the distance from the middle column,
  // and the next line does the same for the rows.
  const x = Math.abs(((piece - 1) % 5) - 2);
  const y = Math.abs(Math.floor((piece - 1) / 5) - 2);
  // Piece 13 in the centre has 5 stars, piece 8 above it has 4, piece 7 has 3 and the corners have
  // 1. That makes one piece with 5 stars, four with 4, eight each with 3 and 2, and four with 1.
  return 5 - x - y > 0 ? 5 - x - y : 1;
};
export const linkageJigsawFragments: LinkageJigsawFragmentsRow[] = rounds.flatMap((timeNum) =>
  upTo(PIECES).map((fragmentsNum) => ({ timeNum, fragmentsNum, fragmentsStar: starsAt(fragmentsNum) })),
);
/**
 * Both ends are included. Pieces with 5 stars are only in the range of the orange bag, so blue and
 * purple bags alone don't complete a picture. The allBag has no range here.
 */
export const bagStars: Record<string, [least: number, most: number]> = {
  blueBag: [1, 3],
  purpleBag: [2, 4],
  orangeBag: [3, 5],
};
/** What a piece that the player has already is worth. */
export const spareScore = (stars: number): number => 4 * stars;

/**
 * The first completion brings the guest hero, or more diamonds, rolls and coins in the last round.
 * The second is the same in every round.
 */
export const linkageJigsawRewards: LinkageJigsawRewardsRow[] = rounds.flatMap((timeNum) => [
  {
    timeNum,
    rewardCount: 1,
    ...listed(
      timeNum < ROUNDS
        ? { [`hero_${guestOf(timeNum)}`]: 1, diamond: 300, recruitRoll: 5 }
        : { diamond: 1000, recruitRoll: 20, [COIN]: 500 },
    ),
  },
  { timeNum, rewardCount: 2, ...listed({ diamond: 300, recruitRoll: 5, [COIN]: 200, exp_3: 1 }) },
]);

// The Challenge Hall

const BOSS_LEVEL = 120;
/** He cannot be beaten in the time that there is, only hurt. */
export const BOSS_LIVES = 400;
/**
 * One guest per round, then all five together in the last. Strength grows with the round, from 0.9
 * in round 1 to 1.4 in round 6.
 */
export const bossTroop = (period: number): Enemy[] =>
  (period < ROUNDS ? [guestOf(period)] : guests).map((uuid) => ({
    uuid,
    level: BOSS_LEVEL,
    star: 5,
    quality: 3,
    strength: 0.8 + period * 0.1,
  }));

export const linkageChallenges: LinkageChallengesRow[] = rounds.map((id) => {
  // Taken from the troop itself, so that the heroes shown are the ones fought.
  const heroId = bossTroop(id).map(({ uuid }) => uuid);
  // A lone boss is drawn at 1.6, the five of the last round at 1.1 each.
  return { id, heroId, heroBodyRatio: heroId.map(() => (heroId.length > 1 ? 1.1 : 1.6)), activityHeroId: guestOf(id) };
});
export const linkageChallengeRages: LinkageChallengeRagesRow[] = guests.map(rageOf);

/** The first is within reach of whoever has just found the fair. */
const damageSteps = [10_000, 60_000, 250_000, 800_000, 2_500_000];
/**
 * Matched to the damage steps by index, so both lists need the same length.
 */
const damagePrizes: Amounts[] = [
  { diamond: 20, [COIN]: 10 },
  { gold_1: 2, [COIN]: 15 },
  { exp_1: 2, [COIN]: 20 },
  { diamond: 50, [COIN]: 30 },
  { blueBag: 1, [COIN]: 50 },
];
/**
 * Each round raises the steps by a fifth of the first round's value: 10,000 becomes 20,000 in
 * round 6, before tidy is applied.
 */
export const linkageChallengeRewards: LinkageChallengeRewardsRow[] = rounds.flatMap((timeNum) =>
  damageSteps.map((damage, i) => ({
    timeNum,
    rewardLevel: i + 1,
    damageValue: tidy(damage * (1 + 0.2 * (timeNum - 1))),
    ...listed(damagePrizes[i]!),
  })),
);
/**
 * Coins are a quarter of the diamonds, 125 for the first place and 10 for the last group. Diamond
 * amounts should stay divisible by 4 to keep the coins whole.
 */
export const linkageChallengeRanks: LinkageChallengeRanksRow[] = (
  [
    [[1, 1], 500],
    [[2, 2], 400],
    [[3, 3], 300],
    [[4, 10], 200],
    [[11, 50], 120],
    [[51, 100], 80],
    [[101, 9999], 40],
  ] as const
).map(([ranking, diamond]) => ({ ranking: [...ranking], ...listed({ diamond, [COIN]: diamond / 4 }) }));

/** Three lines for anybody who asks, and one for those who ask too often. */
export const linkageChallengeBubbles: LinkageChallengeBubblesRow[] = guests.map((roleId, i) => ({
  roleId,
  textContent: [1, 2, 3].map((line) => `LK_YXTZ_${i * 4 + line}`),
  textContent2: [`LK_YXTZ_${i * 4 + 4}`],
}));

// Exchanged stars

const MYTHIC = 3;
/**
 * Guests are in group 1. Group 2 holds the other heroes with an id below 1000 that start as
 * mythic; the guests are filtered out so that none is listed twice.
 */
export const linkageExchangeHeros: LinkageExchangeHerosRow[] = [
  ...guests.map((hero) => ({ displace: 1, hero })),
  ...heroIds
    .filter((hero) => hero < 1000 && initialQuality(hero) === MYTHIC && !guests.includes(hero))
    .map((hero) => ({ displace: 2, hero })),
];
