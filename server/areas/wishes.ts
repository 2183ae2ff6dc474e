/*
 * Lets a player make wishes at five shrines, each with its own price, gifts and chance to move on.
 * All routes work on me.wish, which holds the present shrine, the points, the number of wishes and
 * the records. A wish is paid for, drawn and counted at the present shrine, and only then does the
 * shrine change. Points collected this way buy a fixed gift, and some shrines can be reached
 * directly for a material.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, ArtSummonData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import {
  FREE_WISHES_A_DAY,
  type Gift,
  pointsGift,
  shrines,
  summonArtifactFloors,
  summonArtifacts,
} from '../content/artifacts';
import { Deed } from '../content/deeds';
import { Privilege, shopPrivileges } from '../content/products';
import { Race } from '../content/weekAct';
import { demand } from '../refuse';
import { artifactFragments, artifactKey, artifactRow } from '../rules/artifacts';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { note } from '../rules/draws';
import { findable } from '../rules/linkage';
import { byWeight, pick } from '../rules/luck';
import { nobleLevel } from '../rules/privileges';
import { earnPoints } from '../rules/races';
import { grant, owned, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { hasAsGood } from './artifacts';

/** For the weekly race, by the shrine. */
const racePoints = [1, 2, 5, 10, 20];
const POINTS = summonArtifactFloors[0]!.integralReward;
const GUARDED_SHRINE = 4;

/**
 * Never below 0, even if more uses were counted today than the allowance.
 */
const freeLeft = (me: Account) => Math.max(0, FREE_WISHES_A_DAY - usedToday(me, 'wish'));

export function artSummon(me: Account): ArtSummonData {
  const { shrine, points, made } = me.wish;
  return {
    temple: shrine,
    free: freeLeft(me),
    summonScore: points,
    prayNum: made,
    smArtDot: Number(freeLeft(me) > 0 || points >= POINTS),
  };
}

/**
 * Gifts missing here are plain goods; give() tells artifacts from them by this lookup.
 */
const qualities: Partial<Record<Gift, number>> = { rare: 1, legend: 2, mythic: 3 };

/**
 * Both ends are included: for 1 to 4, a random of 0.99 gives 1 + floor(3.96) = 4.
 */
const between = (random: () => number, least: number, most: number) =>
  least + Math.floor(random() * (most - least + 1));

/** Hands over what a shrine gives and returns it as the client shows it. */
function give(turn: Turn, gift: Gift): Amounts {
  const { me, now, random } = turn;
  // Drawn for every gift, even for stones or dust that need no hero, so the sequence of random
  // numbers always starts with it.
  const hero = pick(findable(me, now), random);
  const quality = qualities[gift];
  if (quality) {
    const key = artifactKey(hero, quality);
    if (!hasAsGood(turn, hero, quality)) return grant(me, { [key]: 1 });
    // More than one of an artifact means: that many fragments of it.
    const { fragment } = artifactRow(hero, quality);
    // The fragments go into the stock under the hero's fragment key, while the answer names the
    // artifact. With a fragment value of 15, the client gets { [key]: 15 } and the stock gains 15
    // fragments.
    me.stock[artifactFragments(hero)] = owned(me, artifactFragments(hero)) + fragment;
    return { [key]: fragment };
  }
  if (gift === 'stones') return grant(me, { [`spiritStone_${between(random, 1, 4)}`]: between(random, 3, 8) });
  if (gift === 'dust') return grant(me, { templeDust: between(random, 5, 15) });
  if (gift === 'divine') return grant(me, { divineStone: between(random, 3, 6) });
  return grant(me, { [artifactFragments(hero)]: between(random, 2, 5) });
}

export const wishes = {
  [ServerMsg.summon_artifact_show]: ({ me }) => ({ artSummon: artSummon(me) }),
  [ServerMsg.summon_artifact_record]: ({ me }) => ({ summonRecord: me.wish.records }),

  // The free wish of the day is used up before any material is taken. Price, gift, record, race
  // points and score all read wish.shrine, so moving it any earlier would mix the values of two
  // shrines.
  [ServerMsg.summon_artifact](turn) {
    const { me, now, random } = turn;
    const { wish } = me;
    const { material, materialNum, integral } = summonArtifacts[wish.shrine - 1]!;
    if (freeLeft(me) > 0) useToday(me, 'wish');
    else pay(me, { [material]: materialNum });
    const { gifts, up } = shrines[wish.shrine - 1]!;
    const [gift] = byWeight(gifts, ([, percent]) => percent, random);
    const rewards = give(turn, gift);
    note(turn, me.wish.records, `artifact${wish.shrine}`, rewards);
    did(me, Deed.artifactWish);
    earnPoints(me, now, Race.wish, racePoints[wish.shrine - 1]!);
    wish.made++;
    wish.points += integral;
    // At the first shrine, with up 50, a roll of 49.9 leads to shrine 2 and 50 leads back to 1.
    // The last shrine has up 0 and so always falls back to 1, which keeps the number within the
    // tables.
    wish.shrine = random() * 100 < up ? wish.shrine + 1 : 1;
    return { rewards, artSummon: artSummon(me) };
  },

  [ServerMsg.summon_artifact_cheat]({ me, form }) {
    const shrine = form.whole('c', 1);
    const row = summonArtifacts[shrine - 1];
    // Only shrines 3 and 4 have a cheatMaterial; any other number, also one outside the table, is
    // refused here.
    demand(row?.cheatMaterial, 'malformed');
    // At noble level 0 the index is -1, no row is found and allowed stays undefined, which counts
    // as no.
    const allowed = shopPrivileges[nobleLevel(me) - 1]?.privilegeType.includes(Privilege.shrineJump);
    demand(shrine !== GUARDED_SHRINE || allowed, 'locked');
    // Nobody pays to go back.
    demand(me.wish.shrine < shrine, 'lit');
    pay(me, { [row.cheatMaterial]: row.cheatMaterialNum! });
    me.wish.shrine = shrine;
    return { artSummon: artSummon(me) };
  },

  [ServerMsg.summon_artifact_score](turn) {
    const { me } = turn;
    demand(me.wish.points >= POINTS, 'short');
    // The rest is kept: 450 points become 250, enough for another gift and for the dot to stay
    // lit.
    me.wish.points -= POINTS;
    const rewards = grant(me, pointsGift);
    note(turn, me.wish.records, 'artScore', rewards);
    return { rewards, artSummon: artSummon(me) };
  },
} satisfies Routes;
