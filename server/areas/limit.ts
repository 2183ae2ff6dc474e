/** The limited recruitment: draws for the visitor, the trial, the star fund and the packs. */
import { RecruitBuyType } from '../../src/data/GameEnum';
import { ServerMsg } from '../../src/data/ServerMsg';
import type { HeroTrialData, LimitRecruitData } from '../../src/data/state';
import type { Account, HeroState } from '../accounts/Account';
import { dayOf } from '../Clock';
import { hurtOn } from '../content/captains';
import { Deed } from '../content/deeds';
import {
  DRAWS_TO_A_MYTHIC,
  heroStarGifts,
  heroTrialRewards,
  limitSummons,
  SCORE_FOR_THE_HERO,
  shopLimitRecruits,
  standIn,
  TRIAL_LIVES,
  visitBoss,
} from '../content/limit';
import { CARDS_AT_ONCE, type Chance, FRAGMENTS_OF_A_CARD } from '../content/recruit';
import { amountsOf, gather } from '../content/series';
import { Race } from '../content/weekAct';
import { demand } from '../refuse';
import { battleAgainst, battleAgainstMonsters, beginBattle, endBattle, ownTroop } from '../rules/battle';
import { did } from '../rules/deeds';
import { byChance, type Card, drawCards, note } from '../rules/draws';
import { runOf } from '../rules/events';
import { isGiftDue, starGift, starsOf, visitorAt } from '../rules/limit';
import { findable } from '../rules/linkage';
import { pick } from '../rules/luck';
import { packSales, type Sale } from '../rules/packs';
import { earnPoints } from '../rules/races';
import { ranking } from '../rules/ranking';
import { enemyTroop, heroRecord } from '../rules/stats';
import { grant, grantEach, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const MYTHIC = 3;

const stateOf = (me: Account) => me.events.limitRecruit;

// Draws

export function limitRecruit(me: Account, now: number): LimitRecruitData {
  const run = runOf('limitRecruit', now);
  const { bought, score } = stateOf(me);
  // The first row of the shop table drives the dot, which stays lit until that product has been
  // bought buyNum times.
  const gift = shopLimitRecruits[0]!;
  return {
    valid: run.isOpen ? run.seconds : 0,
    uuid: visitorAt(now),
    create: run.opensAt,
    dot: Number((bought[gift.productIdentifying] ?? 0) < gift.buyNum),
    summonScore: score,
    remainCnt: DRAWS_TO_A_MYTHIC - (me.summon.visitMisses ?? 0),
    packageGot: Object.fromEntries(
      shopLimitRecruits.map((row) => [row.productIdentifying, bought[row.productIdentifying] ?? 0]),
    ),
  };
}

/** A mythic hero is the visitor or somebody else; after somebody else it is certainly the visitor. */
function mythic({ me, now, random }: Turn): number {
  const { summon } = me;
  const visitor = visitorAt(now);
  // No random number is drawn when the visitor is due. Otherwise it is an even chance, and missing
  // it sets the flag, so the second mythic hero in a row is the visitor at the latest.
  const isVisitor = summon.visitorIsDue || random() < 0.5;
  summon.visitorIsDue = !isVisitor;
  return isVisitor
    ? visitor
    : pick(
        findable(me, now, MYTHIC).filter((id) => id !== visitor),
        random,
      );
}

function draw(turn: Turn, chances: readonly Chance[]): Card {
  const { me, random } = turn;
  const misses = me.summon.visitMisses ?? 0;
  // The current draw counts too: if DRAWS_TO_A_MYTHIC were 50, 49 misses would make the 50th draw
  // a whole mythic card without rolling the chances.
  const isCertain = misses + 1 >= DRAWS_TO_A_MYTHIC;
  const { quality, whole } = isCertain ? { quality: MYTHIC, whole: true } : byChance(chances, random);
  const isMythic = quality === MYTHIC && whole;
  // Only a whole mythic card resets the counter; fragments of a mythic hero count as a miss like
  // any other card.
  me.summon.visitMisses = isMythic ? 0 : misses + 1;
  if (isMythic) return [`hero_${mythic(turn)}`, 1];
  const hero = pick(findable(me, turn.now, quality), random);
  return whole ? [`hero_${hero}`, 1] : [`fragment_${hero}`, FRAGMENTS_OF_A_CARD];
}

// The trial

/** A new race begins every day. */
function bossOf(me: Account, now: number) {
  // Call this before writing to the record. On the first call of a new day it clears the best blow
  // and the opened boxes in place, so the returned object is the one stored in the account.
  const { boss } = stateOf(me);
  if (boss.day !== dayOf(now)) Object.assign(boss, { day: dayOf(now), best: 0, got: [] });
  return boss;
}
/**
 * A box is due when its damage threshold has been reached and its level isn't in got. With a best
 * of 500, thresholds of 100, 300 and 800 and the first box opened, only the second is due.
 */
const dueBoxes = ({ best, got }: Account['events']['limitRecruit']['boss']) =>
  heroTrialRewards.filter(({ damageValue, rewardLevel }) => damageValue <= best && !got.includes(rewardLevel));

export function heroTrial(me: Account, now: number): HeroTrialData {
  const { boss, starGifts, bought, troop } = stateOf(me);
  // This function only reads, so a record of another day is shown as no damage and no boxes
  // instead of being reset here.
  const isToday = boss.day === dayOf(now);
  const [best, got] = isToday ? [boss.best, boss.got] : [0, []];
  return {
    troop,
    mHurt: best,
    cDot: Number(best === 0 || dueBoxes({ ...boss, best, got }).length > 0),
    sDot: Number(heroStarGifts.some((row) => isGiftDue(me, now, row))),
    rGot: Object.fromEntries(got.map((level) => [level, 1])),
    rankTop3: isToday ? boss.top : [],
    star: Math.max(0, starsOf(me, now)),
    freeGot: Object.fromEntries(starGifts.map((key) => [key, 1])),
    hasBuy: Object.fromEntries(
      heroStarGifts.filter(({ productIdentifying: key }) => bought[key]).map(({ productIdentifying: key }) => [key, 1]),
    ),
  };
}

/** Everybody who fought today. */
function ranks(turn: Turn) {
  const today = dayOf(turn.now);
  // An account without a record, or with one from another day, scores 0, so yesterday's damage
  // never reaches today's ranking.
  const scoreOf = ({ events }: Readonly<Account>) => {
    const boss = events.limitRecruit?.boss;
    return boss?.day === today ? boss.best : 0;
  };
  return ranking(turn, scoreOf, (captain) => hurtOn(captain, today), true);
}
export const placeInTrial = (turn: Turn): number => ranks(turn).myRank.rk;

/** The best three are kept for whoever looks at the page. */
function board(turn: Turn) {
  // The ranking comes first, then its first three entries are stored in the player's own record.
  // heroTrial reads them from there, so handlers call this before building that answer.
  const { list, myRank } = ranks(turn);
  Object.assign(bossOf(turn.me, turn.now), { top: list.slice(0, 3) });
  return { list, myRank };
}

// Purchases

const packs = packSales(
  'limitRecruit',
  shopLimitRecruits.map((row) => ({ ...row, limitNum: row.buyNum })),
  (me) => stateOf(me).bought,
);
const fund = heroStarGifts.map(({ productIdentifying: key, paidRewardType, paidRewardNum }): [string, Sale] => [
  key,
  (me, now) => {
    // The paid part of the star fund opens only after the free gift with the same key has been
    // taken through trial_star_got, and it sells once. The purchase is marked after both checks
    // have passed.
    const { starGifts, bought } = stateOf(me);
    demand(starGifts.includes(key), 'locked');
    demand(!bought[key], 'noneLeft');
    bought[key] = 1;
    // Reward types pass through standIn with the visitor of the moment of purchase, so the result
    // depends on when the pack is bought.
    return amountsOf(
      paidRewardType.map((type) => standIn(type, visitorAt(now))),
      paidRewardNum,
    );
  },
]);
/**
 * Both kinds share one table keyed by product; if a key occurred in both, the fund's entry would
 * replace the pack's.
 */
export const visitSales: Record<string, Sale> = { ...packs, ...Object.fromEntries(fund) };

/** Heroes to try out, the visitor first. */
const guestHero = (uuid: number): HeroState => ({
  uuid,
  l: 120,
  s: 10,
  q: 4,
  e: {},
  g: [0, 0, 0, 0, 0, 0],
  ld: {},
  atf: { a: 0, q: 0, s: 0, u: 0 },
});
const FRIENDS = [203, 208, 305, 303];
const SPARRING = [104, 105, 103, 106, 102].map((uuid) => ({ uuid, level: 110, star: 8, quality: 2, strength: 0.9 }));

export const limit = {
  [ServerMsg.summon_limit_show]: ({ me, now }) => ({ limitRecruit: limitRecruit(me, now) }),

  // Pays first, then draws through draw, which updates the miss counter in the account, and grants
  // the cards last.
  [ServerMsg.summon_limit](turn) {
    const { me, form, now } = turn;
    const isTen = form.flag('buy10');
    const { buyType, price, price10 } = limitSummons[0]!;
    // buyType, price and price10 are parallel arrays, so the position of the requested type also
    // picks its price. A type that isn't listed gives -1 and is refused.
    const way = buyType.indexOf(form.whole('buyType'));
    demand(way >= 0, 'malformed');
    const key = buyType[way] === RecruitBuyType.Diamond ? 'diamond' : 'limitRoll';
    pay(me, { [key]: (isTen ? price10 : price)[way]! });
    const cards = drawCards(isTen ? CARDS_AT_ONCE : 1, (chances) => draw(turn, chances));
    // The counts follow the cards drawn: ten cards add 10 to the score and earn 100 race points.
    stateOf(me).score += cards.length;
    did(me, Deed.recruit, cards.length);
    earnPoints(me, now, Race.recruit, 10 * cards.length);
    const rewards = grantEach(me, cards);
    note(turn, me.summon.records, 'limit', rewards);
    return { rewards, rewardsOrder: Object.keys(rewards) };
  },

  [ServerMsg.summon_limit_score](turn) {
    const { me, now } = turn;
    const state = stateOf(me);
    demand(state.score >= SCORE_FOR_THE_HERO, 'short');
    // Only the price is taken off, so a surplus stays for the next hero. The counter of misses and
    // the visitorIsDue flag aren't touched by this exchange.
    state.score -= SCORE_FOR_THE_HERO;
    const rewards = grant(me, { [`hero_${visitorAt(now)}`]: 1 });
    note(turn, me.summon.records, 'limitExch', rewards);
    return { rewards };
  },

  // The guests are built for this answer alone and aren't stored among the player's heroes.
  [ServerMsg.try_fight_show]({ me, now }) {
    const heroes = [visitorAt(now), ...FRIENDS].map((id) => heroRecord(me, guestHero(id)));
    return { availableHero: { heroes }, ...battleAgainstMonsters(SPARRING, now) };
  },

  [ServerMsg.trial_show](turn) {
    board(turn);
    return { heroTrial: heroTrial(turn.me, turn.now) };
  },
  [ServerMsg.trial_rank]: board,
  [ServerMsg.trial_fight_show]({ now }) {
    const { heroes } = enemyTroop(visitBoss);
    // Life is multiplied in place, so enemyTroop has to return new objects on each call; otherwise
    // the factor would pile up from one request to the next.
    for (const { attrs } of heroes) attrs.life = attrs.life! * TRIAL_LIVES;
    return battleAgainst(heroes, now);
  },
  // The troop is remembered at the start and again at the end, so heroTrial shows the one used
  // last. Both requests name the battle 'visit', and the two names have to match.
  [ServerMsg.trial_fight_start](turn) {
    stateOf(turn.me).troop = ownTroop(turn);
    beginBattle(turn, 'visit');
    return {};
  },
  [ServerMsg.trial_fight_end](turn) {
    const { me, form, now } = turn;
    endBattle(turn, 'visit');
    stateOf(me).troop = ownTroop(turn);
    // The daily reset has to come before the comparison, or a higher blow from yesterday would
    // survive as today's best.
    const boss = bossOf(me, now);
    boss.best = Math.max(boss.best, form.whole('h'));
    // The ranking is rebuilt after the new best has been stored, so this fight already counts in
    // the three that heroTrial sends.
    board(turn);
    return { heroTrial: heroTrial(me, now) };
  },
  /** All boxes that are due. */
  [ServerMsg.trial_reward]({ me, now }) {
    const boss = bossOf(me, now);
    const due = dueBoxes(boss);
    demand(due.length > 0, 'notDone');
    const rewards = {};
    for (const { rewardLevel, rewardType, rewardNum } of due) {
      // due is a separate array made by the filter, so adding to got doesn't disturb the loop. The
      // level stays there until the next daily reset and keeps the box from paying twice.
      boss.got.push(rewardLevel);
      gather(rewards, amountsOf(rewardType, rewardNum));
    }
    return { rewards: grant(me, rewards) };
  },

  [ServerMsg.trial_star_got]({ me, now, form }) {
    const row = heroStarGifts.find(({ productIdentifying }) => productIdentifying === form.text('key'));
    // An unknown key finds no row and is refused in the same way as a gift that isn't due yet.
    demand(row && isGiftDue(me, now, row), 'notDone');
    // This entry is also what the paid part of the fund checks for under the same key.
    stateOf(me).starGifts.push(row.productIdentifying);
    return { rewards: grant(me, starGift(row, visitorAt(now))) };
  },
} satisfies Routes;
