/** The fair: its hub, packs, merchant, guidebook, puzzles and exchanged stars. */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { LinkageData, LkPuzzleData } from '../../src/data/state';
import type { LinkagePassportRewardsRow } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { constConfig } from '../content/constants';
import { heroStars } from '../content/growth';
import {
  bagStars,
  COMPLETIONS,
  FairDeed,
  linkageExchangeHeros,
  linkageGifts,
  linkageJigsawFragments,
  linkagePassportParams,
  linkageShops,
  PASS_LEVELS,
  PIECES,
  POINTS_A_LEVEL,
  ROUNDS,
  spareScore,
} from '../content/linkage';
import { amountsOf, upTo } from '../content/series';
import { demand } from '../refuse';
import { claimTask, duePasses, passOf, takePasses } from '../rules/guidebook';
import { didAtFair, donePuzzles, fairOf, openRound, takePuzzle, taskList } from '../rules/linkage';
import { pick } from '../rules/luck';
import type { Sale } from '../rules/packs';
import { grant, ownHero, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { challengeDot } from './challenge';
import { digDot, digSeason } from './digging';

const flags = (list: readonly (number | string)[]) => Object.fromEntries(list.map((id) => [id, 1]));

// Packs

const giftRows = (round: number) => linkageGifts.filter(({ timeNum }) => timeNum === round);
const lPkg = (me: Account) => ({ hasBuy: me.events.linkage.packs });
/**
 * Only the first pack of the round lights the dot, until it has been bought once. A round without
 * packs gives 0.
 */
const packageDot = (me: Account, round: number): number =>
  Number(giftRows(round).some((row, i) => i === 0 && !me.events.linkage.packs[row.productIdentifying]));

/** What the fair sells for money. */
export const linkageSales: Record<string, Sale> = {
  ...Object.fromEntries(
    linkageGifts.map(({ timeNum, productIdentifying: product, buyNum, rewardType, rewardNum }): [string, Sale] => [
      product,
      (me, now) => {
        const { packs } = me.events.linkage;
        // Every pack is tied to one round, so a purchase in another round is refused. The count
        // rises only after both checks, and reaching buyNum closes the sale.
        demand(openRound(now) === timeNum, 'over');
        demand((packs[product] ?? 0) < buyNum, 'noneLeft');
        packs[product] = (packs[product] ?? 0) + 1;
        return amountsOf(rewardType, rewardNum);
      },
    ]),
  ),
  ...Object.fromEntries(
    linkagePassportParams.map(({ timeNum, productIdentifying, buyRewardType, buyRewardNum }): [string, Sale] => [
      productIdentifying,
      (me, now) => {
        const pass = passOf(me, now);
        // The deluxe track belongs to the player's current pass: a product of another round is
        // over, and a second purchase is refused.
        demand(pass.round === timeNum, 'over');
        demand(!pass.isDeluxe, 'claimed');
        pass.isDeluxe = true;
        return amountsOf(buyRewardType, buyRewardNum);
      },
    ]),
  ),
};
/** Windows of the fair wait for its packs in the answer to a purchase. */
export const linkageReceipt = (me: Account, product: string) => (product in linkageSales ? { lPkg: lPkg(me) } : {});

// The merchant

function lPackage(me: Account, round: number) {
  // Keys have the form round_slot, as the purchase below writes them. In round 3, an entry "3_12"
  // with count 2 becomes 12: 2, while entries of other rounds are left out.
  const hasBuy = Object.entries(me.events.linkage.goods).flatMap(([key, count]) => {
    const [of, slot] = key.split('_');
    return Number(of) === round ? [[slot!, count] as const] : [];
  });
  return { round, hasBuy: Object.fromEntries(hasBuy) };
}

// The guidebook

const TOP_POINTS = PASS_LEVELS * POINTS_A_LEVEL;
/**
 * Levels start at 1 and stop at PASS_LEVELS. With 100 points a level, 0 to 99 is level 1 and 250
 * is level 3.
 */
const levelOf = (points: number) => Math.min(PASS_LEVELS, Math.floor(points / POINTS_A_LEVEL) + 1);
/**
 * Points within the level and points that it needs: 250 gives 50 of 100. At the very top the level
 * no longer rises, so the bar reads 100 of 100 instead of falling back to 0, and points beyond the
 * top are cut off.
 */
const progressOf = (points: number): [number, number] => [
  Math.min(TOP_POINTS, points) - (levelOf(points) - 1) * POINTS_A_LEVEL,
  POINTS_A_LEVEL,
];

/**
 * buy is 1 as long as points can still be bought, and show is 1 until linkage_pass_new marks the
 * pass as seen.
 */
function passport(me: Account, now: number) {
  const { round, points, free, paid, isDeluxe, isSeen } = passOf(me, now);
  return {
    round,
    pLvl: levelOf(points),
    pProgress: progressOf(points),
    pBuy: Number(isDeluxe),
    buy: Number(points < TOP_POINTS),
    nGot: flags(free),
    pGot: flags(paid),
    valid: fairOf(now).roundSeconds,
    show: Number(!isSeen),
  };
}

function claimPasses({ me, now }: Turn, rows: LinkagePassportRewardsRow[]) {
  // The rewards are taken before the passport is built, so the answer already lists them as
  // claimed.
  const rewards = grant(me, takePasses(me, now, rows));
  return { rewards, passport: passport(me, now) };
}

/**
 * Lit while a finished task still waits to be collected.
 */
const taskDot = (me: Account, now: number): number =>
  Number(taskList(me, now).some((task) => !task.got && task.now >= task.need));

// Puzzles

const piecesOf = (me: Account, puzzle: number): number[] => (me.events.linkage.puzzles.pieces[puzzle] ??= []);

function linkageJigsaw(me: Account, now: number): LkPuzzleData {
  // A puzzle without stored pieces is read as empty here, without creating a list for it, so that
  // merely looking changes nothing.
  const { pieces, done, seen, score } = me.events.linkage.puzzles;
  const { round, roundSeconds } = fairOf(now);
  const open = upTo(round);
  const rewardTips = donePuzzles(me);
  const newTips = open.filter((puzzle) => !seen.includes(puzzle));
  // In the last round there is no next puzzle, so its number and waiting time are both 0.
  // fragments holds a 0 or 1 for each piece of every open puzzle, and round pairs the completions
  // so far with the maximum.
  return {
    nextUnlockTime: round < ROUNDS ? roundSeconds : 0,
    nextJigsaw: round < ROUNDS ? round + 1 : 0,
    round: Object.fromEntries(open.map((puzzle) => [puzzle, [done[puzzle] ?? 0, COMPLETIONS]])),
    fragments: Object.fromEntries(
      open.map((puzzle) => [puzzle, upTo(PIECES).map((piece) => Number(pieces[puzzle]?.includes(piece) ?? false))]),
    ),
    score,
    newTips,
    rewardTips,
    jigsawDot: Number(newTips.length > 0 || rewardTips.length > 0 || score >= constConfig.randomBagScore),
  };
}

/**
 * The common check for requests that change a puzzle. Puzzle numbers match rounds, so in round 3
 * puzzles up to 3 are open, and one that has been completed COMPLETIONS times accepts nothing
 * more.
 */
function puzzleIn({ me, form, now }: Turn): number {
  const puzzle = form.whole('jigsawId', 1);
  demand(puzzle <= openRound(now), 'locked');
  demand((me.events.linkage.puzzles.done[puzzle] ?? 0) < COMPLETIONS, 'noneLeft');
  return puzzle;
}

// The hub

export function linkageData(me: Account, now: number): LinkageData {
  const { round, roundSeconds, seconds, opensAt, isOpen } = fairOf(now);
  const { pLvl, pProgress } = passport(me, now);
  // Each dot is worked out from the current state, partly by the cave and the hall, and any one of
  // them lights the dot of the whole fair.
  const dots = {
    passDot: Number(duePasses(me, now).length > 0),
    taskDot: taskDot(me, now),
    packageDot: packageDot(me, round),
    jigsawDot: linkageJigsaw(me, now).jigsawDot,
    digDot: digDot(me, now),
    challengeDot: challengeDot(me, now),
  };
  const dot = Number(Object.values(dots).some(Boolean));
  // Outside the fair linkage is undefined, while the level and the dots are still sent.
  return {
    linkage: isOpen ? { round, roundValid: roundSeconds, valid: seconds, create: opensAt, dot } : undefined,
    pLvl,
    pProgress,
    ...dots,
    ...digSeason(now),
  };
}

export const linkage = {
  [ServerMsg.linkage_show]: ({ me, now }) => linkageData(me, now),

  [ServerMsg.linkage_buy_package]: ({ me }) => ({ lPkg: lPkg(me) }),

  [ServerMsg.linkage_shop_show]: ({ me, now }) => ({ lPackage: lPackage(me, openRound(now)) }),
  [ServerMsg.linkage_shop_buy]({ me, form, now }) {
    const round = openRound(now);
    const slot = form.whole('pos', 1);
    // The client names the round whose goods it was showing. If the round has changed since, the
    // purchase is refused instead of selling what now lies in that slot.
    demand(form.whole('round', 1) === round, 'over');
    const row = linkageShops.find(({ timeNum, positionId }) => timeNum === round && positionId === slot);
    demand(row, 'malformed');
    const { goods } = me.events.linkage;
    const key = `${round}_${slot}`;
    // A slot can be bought exchangeTime times in a round. Counts of earlier rounds don't interfere
    // because the round is part of the key.
    demand((goods[key] ?? 0) < row.exchangeTime, 'noneLeft');
    pay(me, { [row.exchangeItem]: row.exchangeNumber });
    goods[key] = (goods[key] ?? 0) + 1;
    didAtFair(me, now, FairDeed.merchant);
    // The list is rebuilt after the count was raised, so the window shows the purchase.
    return { rewards: grant(me, { [row.itmeID]: row.number }), lPackage: lPackage(me, round) };
  },

  [ServerMsg.linkage_pass_show]: ({ me, now }) => ({ passport: passport(me, now) }),
  [ServerMsg.linkage_pass_new]({ me, now }) {
    passOf(me, now).isSeen = true;
  },
  [ServerMsg.linkage_pass_got](turn) {
    const id = turn.form.whole('id', 1);
    // Only due rewards are searched, so an id that was already claimed, isn't reached yet or
    // doesn't exist gets the same refusal.
    const rows = duePasses(turn.me, turn.now).filter(({ rewardId }) => rewardId === id);
    demand(rows.length > 0, 'notDone');
    return claimPasses(turn, rows);
  },
  [ServerMsg.linkage_pass_got_all](turn) {
    const rows = duePasses(turn.me, turn.now);
    demand(rows.length > 0, 'notDone');
    return claimPasses(turn, rows);
  },
  /** All that the level lacks. */
  [ServerMsg.linkage_buy_score]({ me, now }) {
    const pass = passOf(me, now);
    // This check must stay ahead of the price: at the top the bar is full, and the purchase would
    // cost nothing and add nothing.
    demand(pass.points < TOP_POINTS, 'atTop');
    const [gained, need] = progressOf(pass.points);
    pay(me, { diamond: (need - gained) * constConfig.scoreCostDiamond });
    // Lifts the player exactly to the end of the level: 120 points with 100 a level lack 80, and
    // reaching 200 starts level 3.
    pass.points += need - gained;
    return { passport: passport(me, now) };
  },

  [ServerMsg.linkage_task_show]: ({ me, now }) => ({ task: taskList(me, now) }),
  [ServerMsg.linkage_task_got]({ me, form, now }) {
    const id = form.whole('id', 1);
    const task = taskList(me, now).find(({ taskId }) => taskId === id);
    // Progress is checked before the claim, so an unfinished task answers notDone and only a
    // finished one can answer claimed.
    demand(task && task.now >= task.need, 'notDone');
    demand(!task.got, 'claimed');
    claimTask(me, now, id);
    // The list and the dot are computed again after claimTask, so they show the task as collected.
    return { task: taskList(me, now), dot: taskDot(me, now) };
  },

  [ServerMsg.linkage_jigsaw_show]: ({ me, now }) => ({ linkageJigsaw: linkageJigsaw(me, now) }),
  [ServerMsg.linkage_jigsaw_new](turn) {
    const { me, now } = turn;
    const puzzle = puzzleIn(turn);
    const { seen } = me.events.linkage.puzzles;
    // A puzzle is listed once at most. Being on the list takes it out of newTips and so can put
    // out the dot.
    if (!seen.includes(puzzle)) seen.push(puzzle);
    return { linkageJigsaw: linkageJigsaw(me, now) };
  },
  [ServerMsg.linkage_jigsaw_open](turn) {
    const { me, form, now, random } = turn;
    const puzzle = puzzleIn(turn);
    const bag = form.oneOf('bagType', 'blueBag', 'purpleBag', 'orangeBag', 'allBag');
    const pieces = piecesOf(me, puzzle);
    // A full puzzle takes no more bags until its reward has been collected, which makes room for
    // the next completion.
    demand(pieces.length < PIECES, 'claimed');
    const rows = linkageJigsawFragments.filter(({ timeNum }) => timeNum === puzzle);
    pay(me, { [bag]: 1 });
    didAtFair(me, now, FairDeed.bag);
    const [least, most] = bagStars[bag] ?? [1, 5];
    // Only bags that draw at random use the star range. The allBag looks among all pieces of the
    // puzzle for the number the player names.
    const inBag = rows.filter(({ fragmentsStar }) => fragmentsStar >= least && fragmentsStar <= most);
    const row =
      bag === 'allBag'
        ? rows.find(({ fragmentsNum }) => fragmentsNum === form.whole('fragmentId', 1))
        : pick(inBag, random);
    demand(row, 'malformed');
    // A piece drawn twice isn't lost but turns into score according to its stars. With the allBag
    // the player chooses, so naming a piece already held is refused.
    const isSpare = pieces.includes(row.fragmentsNum);
    demand(bag !== 'allBag' || !isSpare, 'claimed');
    const score = isSpare ? spareScore(row.fragmentsStar) : 0;
    // pieces is the list stored in the account, so this push is what saves the piece.
    if (!isSpare) pieces.push(row.fragmentsNum);
    me.events.linkage.puzzles.score += score;
    return {
      linkageFragmentInfo: { id: row.fragmentsNum, star: row.fragmentsStar, score },
      linkageJigsaw: linkageJigsaw(me, now),
    };
  },
  [ServerMsg.linkage_jigsaw_exchange]({ me, now, random }) {
    const { puzzles } = me.events.linkage;
    demand(puzzles.score >= constConfig.randomBagScore, 'short');
    puzzles.score -= constConfig.randomBagScore;
    const luck = random();
    // Six in ten are blue, three in ten purple and one in ten orange: a roll of 0.75 gives a
    // purple bag.
    const bag = luck < 0.6 ? 'blueBag' : luck < 0.9 ? 'purpleBag' : 'orangeBag';
    return { rewards: grant(me, { [bag]: 1 }), linkageJigsaw: linkageJigsaw(me, now) };
  },
  [ServerMsg.linkage_jigsaw_reward](turn) {
    const { me, now } = turn;
    const puzzle = puzzleIn(turn);
    // donePuzzles decides whether the reward is ready. The puzzle is read again after takePuzzle
    // has done its work, so the answer shows the state after collecting.
    demand(donePuzzles(me).includes(puzzle), 'notDone');
    didAtFair(me, now, FairDeed.puzzle);
    return { rewards: grant(me, takePuzzle(me, puzzle)), linkageJigsaw: linkageJigsaw(me, now) };
  },

  /** Shows how long stars can be exchanged, or exchanges those of two heroes. */
  [ServerMsg.hero_exchange]({ me, form, now }) {
    openRound(now);
    // Without a first hero the request only asks for the remaining time, and nothing is exchanged.
    if (!form.has('h1')) return { valid: fairOf(now).seconds };
    // The sides aren't interchangeable: h1 must be listed with displace 1 and h2 with displace 2,
    // and the player must answer for both through ownHero.
    const [left, right] = ['h1', 'h2'].map((name, side) => {
      const id = form.whole(name, 1);
      demand(
        linkageExchangeHeros.some(({ hero, displace }) => hero === id && displace === side + 1),
        'malformed',
      );
      return ownHero(me, id);
    }) as [ReturnType<typeof ownHero>, ReturnType<typeof ownHero>];
    // With equal stars the swap would change nothing.
    demand(left.s !== right.s, 'malformed');
    // Adds up the cards for the levels between the two: for 5 and 7 stars those of levels 6 and 7.
    // If they cost 30 and 40 and substitutionNum were 20, the price would be 3 stones, rounded
    // down from 3.5.
    const cards = heroStars
      .filter(({ level }) => level > Math.min(left.s, right.s) && level <= Math.max(left.s, right.s))
      .reduce((sum, { costCard }) => sum + costCard, 0);
    pay(me, { displaceStone: Math.floor(cards / constConfig.substitutionNum) });
    // Only the stars change places; everything else stays with its hero.
    [left.s, right.s] = [right.s, left.s];
    return {};
  },
} satisfies Routes;
