/** The Challenge Hall: who hurts the round's guest most. */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { LinkageChallengeInfo, RankRow } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { dayOf } from '../Clock';
import { hurtOn } from '../content/captains';
import { BOSS_LIVES, bossTroop, FairDeed, guests, linkageChallengeRewards, ROUNDS } from '../content/linkage';
import { amountsOf, gather } from '../content/series';
import { demand } from '../refuse';
import { battleAgainst, beginBattle, endBattle, ownTroop } from '../rules/battle';
import { didAtFair, fairOf, openRound } from '../rules/linkage';
import { ranking } from '../rules/ranking';
import { enemyTroop } from '../rules/stats';
import { grant } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

type Boss = Account['events']['linkage']['boss'];

/** A new race begins every day. */
function bossOf(me: Account, now: number): Boss {
  // The daily reset happens on first access, so a player's own race has to be read through here
  // before best or got is used. Only day, best and got start afresh; troop and seen outlive the
  // day.
  const { boss } = me.events.linkage;
  if (boss.day !== dayOf(now)) Object.assign(boss, { day: dayOf(now), best: 0, got: [] });
  return boss;
}

/**
 * Boxes belong to a round: today's best opens those of the current round alone. With a best of
 * 500, boxes at 300 and 500 are due and one at 501 is not.
 */
const dueBoxes = (me: Account, now: number) => {
  const { best, got } = bossOf(me, now);
  const { round } = fairOf(now);
  return linkageChallengeRewards.filter(
    ({ timeNum, damageValue, rewardLevel }) => timeNum === round && damageValue <= best && !got.includes(rewardLevel),
  );
};

/** A day without a fight counts as well: the client lights the same dot for it. */
export const challengeDot = (me: Account, now: number): number =>
  Number(bossOf(me, now).best === 0 || dueBoxes(me, now).length > 0 || me.events.linkage.boss.seen < fairOf(now).round);

/** Everybody who fought today. */
const board = (turn: Turn) => {
  // Other players' states are read directly, without the daily reset, so an old best may still
  // stand there. Comparing the day makes it count as 0.
  const today = dayOf(turn.now);
  return ranking(
    turn,
    ({ events }) => (events.linkage?.boss.day === today ? events.linkage.boss.best : 0),
    (captain) => hurtOn(captain, today),
    true,
  );
};

export const placeInHall = (turn: Turn): number => board(turn).myRank.rk!;

/**
 * The board is worked out only if the caller passes no list of its own, because a default value is
 * evaluated only when it is needed.
 */
function info(turn: Turn, top: RankRow[] = board(turn).list): LinkageChallengeInfo {
  const { me, now } = turn;
  const { best, got, seen, troop } = bossOf(me, now);
  const { round, roundSeconds, seconds } = fairOf(now);
  return {
    challengeDot: challengeDot(me, now),
    fightDot: Number(best === 0),
    troop,
    linkageId: round,
    maxHurt: best,
    hurtRewardGot: Object.fromEntries(got.map((level) => [level, 1])),
    nextUnlockTime: round < ROUNDS ? roundSeconds : 0,
    challengeValid: seconds,
    rankTop3: top.slice(0, 3),
    newDot: Number(seen < round),
    heroes: guests.slice(0, round),
  };
}
const answer = (turn: Turn) => ({ LinkageChallengeInfo: info(turn) });

export const challenge = {
  [ServerMsg.linkage_challenge_show](turn) {
    openRound(turn.now);
    return answer(turn);
  },
  [ServerMsg.linkage_challenge_new](turn) {
    // This puts out newDot, which is lit while seen is below the current round.
    turn.me.events.linkage.boss.seen = fairOf(turn.now).round;
    return answer(turn);
  },
  [ServerMsg.linkage_challenge_rank]: board,

  [ServerMsg.linkage_challenge_fight_show]({ now }) {
    const { heroes } = enemyTroop(bossTroop(openRound(now)));
    // Only life is raised, on the troop that goes to the client as the enemy; the other attributes
    // stay as enemyTroop gave them.
    for (const { attrs } of heroes) attrs.life = attrs.life! * BOSS_LIVES;
    return battleAgainst(heroes, now);
  },
  [ServerMsg.linkage_challenge_fight_start](turn) {
    openRound(turn.now);
    // The troop is kept so that info can show it again on the next visit.
    bossOf(turn.me, turn.now).troop = ownTroop(turn);
    beginBattle(turn, 'hall');
  },
  [ServerMsg.linkage_challenge_fight_end](turn) {
    const { me, form, now } = turn;
    endBattle(turn, 'hall');
    openRound(now);
    const hurt = form.whole('hurt');
    const boss = bossOf(me, now);
    boss.troop = ownTroop(turn);
    // The best never falls within a day: 500 followed by 300 stays 500, and boxes up to 500 remain
    // due. Since bossOf is asked for the time of the end, a fight that crosses midnight counts for
    // the new day.
    boss.best = Math.max(boss.best, hurt);
    didAtFair(me, now, FairDeed.boss);
    // The fair is told the hurt of this very fight, even when it did not beat the best.
    didAtFair(me, now, FairDeed.damage, hurt, true);
    return { rewards: grant(me, { hearthStone: 5 }), ...answer(turn) };
  },

  /** All boxes that are due. */
  [ServerMsg.linkage_challenge_get_reward](turn) {
    const { me, now } = turn;
    // The list is fixed before the loop starts to fill got, so marking one box cannot hide another
    // that is due as well.
    const due = dueBoxes(me, now);
    demand(due.length > 0, 'notDone');
    const rewards = {};
    for (const { rewardLevel, rewardType, rewardNum } of due) {
      bossOf(me, now).got.push(rewardLevel);
      gather(rewards, amountsOf(rewardType, rewardNum));
    }
    // Properties are evaluated in order and got is already filled, so the info sent along shows
    // the boxes as taken and the dot as it stands afterwards.
    return { rewards: grant(me, rewards), ...answer(turn) };
  },
} satisfies Routes;
