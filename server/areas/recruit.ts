/*
 * Draws heroes and fragments in three ways: the ordinary recruit limited by the day and a pause,
 * the paid advanced draw with its guarantees, and the exchange of collected score. All work on
 * me.summon, where draws counts the advanced draws, floor those since the last top hero, and tier
 * the recent misses of the wish list. Each handler checks and charges first, then draws, grants,
 * notes the result and returns a fresh summonInfo.
 */
import { RecruitBuyType } from '../../src/data/GameEnum';
import { ServerMsg } from '../../src/data/ServerMsg';
import type { SummonInfo } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { Deed } from '../content/deeds';
import { heroRow, initialQuality } from '../content/heroes';
import {
  CARDS_AT_ONCE,
  type Chance,
  FIRST_GUARANTEE,
  FRAGMENTS_OF_A_CARD,
  GUARANTEE,
  ORDINARY_A_DAY,
  ORDINARY_PAUSE_SECONDS,
  ordinaryChances,
  seniorSummons,
  WISH_LIST_FROM,
} from '../content/recruit';
import { companions } from '../content/stages';
import { Race } from '../content/weekAct';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { byChance, type Card, drawCards, note } from '../rules/draws';
import { awaitedGuests, findable } from '../rules/linkage';
import { pick } from '../rules/luck';
import { demandVideo } from '../rules/privileges';
import { earnPoints } from '../rules/races';
import { grant, grantEach, heroOf, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { artSummon } from './wishes';

const TOP = 3;

/** How much a hero of the wish list is favoured; the tier rises with each top hero that is not on it. */
const wishTiers = [
  { name: 'blue', share: 0.4 },
  { name: 'purple', share: 0.55 },
  { name: 'orange', share: 0.7 },
  { name: 'red', share: 0.85 },
  { name: 'color', share: 1 },
];

/**
 * A whole card of hero 12 becomes hero_12 once, otherwise fragment_12 in the number that makes up
 * a card.
 */
const card = (id: number, whole: boolean): Card =>
  whole ? [`hero_${id}`, 1] : [`fragment_${id}`, FRAGMENTS_OF_A_CARD];

const wishListOpen = (me: Account) => me.summon.draws >= WISH_LIST_FROM;

/** The first guarantee comes early, unless luck was faster. 0 once it is over. */
const firstFloorLeft = ({ summon: { draws, floor } }: Account) =>
  draws < FIRST_GUARANTEE && floor === draws ? FIRST_GUARANTEE - draws : 0;
/**
 * While the early guarantee runs, draws and floor rise together. A top hero won by luck resets
 * floor alone, so the two no longer match, firstFloorLeft gives 0 and the regular guarantee takes
 * over.
 */
const floorLeft = (me: Account) => firstFloorLeft(me) || GUARANTEE - me.summon.floor;

function topHero({ me, now, random }: Turn): number {
  const { summon } = me;
  const heroes = findable(me, now, TOP);
  // Wished heroes that cannot be found at the moment do not count; if none is left, the pick is an
  // even one among all top heroes.
  const wishes = summon.wishes.filter((id) => heroes.includes(id));
  if (!wishListOpen(me) || wishes.length === 0) return pick(heroes, random);
  // At tier 0 a roll of 0.39 gives a wished hero and 0.4 gives another one and raises the tier,
  // which makes the next share 0.55. After four misses the share is 1 and a wished hero is
  // certain. The index is capped at the last tier.
  const { share } = wishTiers[Math.min(summon.tier, wishTiers.length - 1)]!;
  if (random() < share) {
    summon.tier = 0;
    return pick(wishes, random);
  }
  summon.tier++;
  return pick(
    heroes.filter((id) => !wishes.includes(id)),
    random,
  );
}

/** The first recruit of each kind is somebody new, also later on the road. The top heroes stay something to hope for. */
function firstCard({ me, now, random }: Turn): Card {
  // Companions do not count as new, even if the player does not own them.
  const isNew = (id: number) => !heroOf(me, id) && !companions.includes(id);
  const strangers = findable(me, now, TOP - 1).filter(isNew);
  // Falls back to the top heroes only when nobody new is left among the lower ones.
  return card(pick(strangers.length > 0 ? strangers : findable(me, now, TOP), random), true);
}

/** Advanced draws. */
export const seniorCards = (turn: Turn, count: number): Card[] =>
  drawCards(count, (chances) => seniorCard(turn, chances));

function seniorCard(turn: Turn, chances: readonly Chance[]): Card {
  const { me, random } = turn;
  const isFirst = me.summon.draws === 0;
  // Read before the counters rise: with floor at GUARANTEE - 1, one draw is left, and this is the
  // one that must bring a whole top hero.
  const due = floorLeft(me) <= 1;
  const { quality, whole } = due ? { quality: TOP, whole: true } : byChance(chances, random);
  me.summon.draws++;
  me.summon.score++;
  // The very first draw ignores the rolled quality, but still counts towards the guarantee.
  if (isFirst) {
    me.summon.floor++;
    return firstCard(turn);
  }
  // Fragments of a top hero do not fulfil the guarantee; only a whole one sets floor back to 0.
  if (quality !== TOP || !whole) {
    me.summon.floor++;
    return card(pick(findable(me, turn.now, quality), random), whole);
  }
  me.summon.floor = 0;
  return card(topHero(turn), true);
}

/**
 * Seconds still to wait, rounded up, so a started second counts in full. A lastOrdinary of 0 lies
 * so far back that a new player need not wait.
 */
const cooldown = (me: Account, now: number) =>
  Math.max(0, Math.ceil(ORDINARY_PAUSE_SECONDS - (now - me.summon.lastOrdinary) / 1000));
const ordinaryLeft = (me: Account) => ORDINARY_A_DAY - usedToday(me, 'ordinary');
/** The first one of a day asks for no video. */
const isFree = (me: Account) => usedToday(me, 'ordinary') === 0;

/**
 * Builds what the client shows of the recruiting. The regular countdown goes out beside the early
 * one, and the wish list is keyed by the heroes' class.
 */
export function summonInfo(me: Account, now: number): SummonInfo {
  const { draws, floor, score, wishes, tier } = me.summon;
  return {
    remainCount: ordinaryLeft(me),
    cooldownTime: cooldown(me, now),
    freeDot: Number(isFree(me)),
    initFloor: firstFloorLeft(me),
    regularFloor: GUARANTEE - floor,
    summonScore: score,
    wishListUnlockRemain: Math.max(0, WISH_LIST_FROM - draws),
    wishListRate: wishListOpen(me) && wishes.length ? wishTiers[Math.min(tier, wishTiers.length - 1)]!.name : '',
    wishListHero: Object.fromEntries(wishes.map((id) => [heroRow(id)!.heroType, id])),
    awaited: awaitedGuests(me, now),
  };
}

export const recruit = {
  [ServerMsg.summon_show]: ({ me, now }) => ({ summonInfo: summonInfo(me, now), artSummon: artSummon(me) }),
  [ServerMsg.summon_record]: ({ me }) => ({ summonRecord: me.summon.records }),

  [ServerMsg.summon_ordinary](turn) {
    const { me, form, now, random } = turn;
    const free = form.whole('buyType') === 0;
    demand(ordinaryLeft(me) > 0, 'noneLeft');
    demand(cooldown(me, now) === 0, 'cooling');
    if (free) demand(isFree(me), 'noneLeft');
    else demandVideo(turn);
    // Must be read before lastOrdinary is overwritten below, or nobody would get the card for
    // newcomers.
    const isFirst = me.summon.lastOrdinary === 0;
    useToday(me, 'ordinary');
    me.summon.lastOrdinary = now;
    did(me, Deed.recruit);
    earnPoints(me, now, Race.recruit, 1);
    const { quality, whole } = byChance(ordinaryChances, random);
    const rewards = grantEach(me, [isFirst ? firstCard(turn) : card(pick(findable(me, now, quality), random), whole)]);
    note(turn, me.summon.records, 'ordinary', rewards);
    return { rewards, summonInfo: summonInfo(me, now) };
  },

  [ServerMsg.summon_senior](turn) {
    const { me, form, now } = turn;
    const ten = form.flag('buy10');
    const prices = seniorSummons[0]!;
    // The position of the way of paying also selects the price in price and price10; an unknown
    // way gives -1 and is refused.
    const way = prices.buyType.indexOf(form.whole('buyType'));
    demand(way >= 0, 'malformed');
    const key = prices.buyType[way] === RecruitBuyType.Diamond ? 'diamond' : 'recruitRoll';
    pay(me, { [key]: (ten ? prices.price10 : prices.price)[way]! });
    const cards = seniorCards(turn, ten ? CARDS_AT_ONCE : 1);
    did(me, Deed.recruit, cards.length);
    did(me, Deed.seniorRecruit, cards.length);
    // Each advanced card brings 10 race points, an ordinary recruit 1.
    earnPoints(me, now, Race.recruit, 10 * cards.length);
    const rewards = grantEach(me, cards);
    note(turn, me.summon.records, 'senior', rewards);
    return { rewards, rewardsOrder: Object.keys(rewards), summonInfo: summonInfo(me, now) };
  },

  [ServerMsg.summon_exchange](turn) {
    const { me, now, random } = turn;
    const price = seniorSummons[0]!.integralReward;
    demand(me.summon.score >= price, 'short');
    // Score grows by 1 with each advanced draw and is spent here. The hero is picked evenly,
    // without the wish list, and the guarantee stays where it was.
    me.summon.score -= price;
    const rewards = grant(me, { [`hero_${pick(findable(me, now, TOP), random)}`]: 1 });
    note(turn, me.summon.records, 'exchange', rewards);
    return { rewards, summonInfo: summonInfo(me, now) };
  },

  /** One top hero for each class, in the order of the classes. */
  [ServerMsg.summon_wish_list]({ me, form, now }) {
    const wishes = form.ids('heroes');
    demand(wishListOpen(me), 'locked');
    // Place 0 must hold class 1, place 1 class 2 and so on up to class 4. So the list is complete
    // or refused, and no hero can appear twice.
    demand(
      wishes.length === 4 && wishes.every((id, i) => initialQuality(id) === TOP && heroRow(id)?.heroType === i + 1),
      'malformed',
    );
    me.summon.wishes = wishes;
    return { summonInfo: summonInfo(me, now) };
  },
} satisfies Routes;
