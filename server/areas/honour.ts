/*
 * Answers three requests about a player's honour rank: showing it, paying for experience, and
 * moving on to the next rank. The state is me.honour, whose type counts from 1 and picks the row
 * of roleStages with the costs and thresholds. An upgrade is accepted only below the row's
 * stageLevel and an advance only once it is reached, so the two never pass their checks at the
 * same time.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { HonorData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { roleStages } from '../content/honour';
import { amountsOf } from '../content/series';
import { demand } from '../refuse';
import { pay } from '../rules/stock';
import { honourGains } from '../rules/teamBonus';
import type { Routes } from '../Turn';

/** Now and then a level-up teaches more than expected. */
const LUCK = 0.15;
const LUCKY_EXP = 3;

const rankOf = (me: Account) => roleStages[me.honour.type - 1]!;
const isRankDone = (me: Account) => me.honour.level >= rankOf(me).stageLevel;
const isLastRank = (me: Account) => me.honour.type === roleStages.length;

export const honorInfo = (me: Account): HonorData => ({
  type: me.honour.type,
  level: me.honour.level,
  stageExp: me.honour.exp,
  advance: Number(isRankDone(me) && !isLastRank(me)),
  full: Number(isRankDone(me) && isLastRank(me)),
  currAttr: honourGains(me),
  nextAttr: honourGains(me, 1),
});

export const honour = {
  [ServerMsg.honor_show]: ({ me }) => ({ honorInfo: honorInfo(me) }),

  [ServerMsg.honor_upgrade]({ me, random }) {
    const rank = rankOf(me);
    demand(!isRankDone(me), 'atTop');
    pay(me, amountsOf(rank.upgResType, rank.upgResNum));
    me.honour.exp += random() < LUCK ? LUCKY_EXP : 1;
    if (me.honour.exp < rank.stageExp) return;
    // The surplus carries over: with a threshold of 10 and 9 points, a lucky 3 makes 12, which
    // gives one level and leaves 2.
    me.honour.exp -= rank.stageExp;
    me.honour.level++;
    // No upgrade is accepted at the rank's top level, so a carried surplus could not be used there
    // and is dropped.
    if (isRankDone(me)) me.honour.exp = 0;
  },

  [ServerMsg.honor_advance]({ me }) {
    const rank = rankOf(me);
    demand(isRankDone(me), 'notDone');
    demand(!isLastRank(me), 'atTop');
    pay(me, amountsOf(rank.advResType, rank.advResNum));
    me.honour = { type: me.honour.type + 1, level: 0, exp: 0 };
  },
} satisfies Routes;
