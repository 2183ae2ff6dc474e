/*
 * Raises the statue by the combined power of the heroes and its blessing by their stars. Both are
 * thresholds that are measured afresh from the account's heroes and never spent, so a rise changes
 * nothing but the level. The same two tests decide the dots that the client shows and whether an
 * upgrade is accepted, which keeps the two in agreement.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { StatueData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { BLESS_LEVELS, powerNeeded, STARS_PER_BLESSING, STATUE_LEVELS, statueLevels } from '../content/statue';
import { demand } from '../refuse';
import { powerOf } from '../rules/battle';
import { heroRecord } from '../rules/stats';
import { statueAttr } from '../rules/teamBonus';
import type { Routes } from '../Turn';

const power = (me: Account) => powerOf(me.heroes.map((hero) => heroRecord(me, hero)));
const stars = (me: Account) => me.heroes.reduce((sum, hero) => sum + hero.s, 0);

const mayRise = (me: Account) => me.statue.level < STATUE_LEVELS && power(me) >= powerNeeded(me.statue.level + 1);
/**
 * The total needed grows by the same step each time: from blessing 2, three times
 * STARS_PER_BLESSING must be reached.
 */
const mayBless = (me: Account) =>
  me.statue.bless < BLESS_LEVELS && stars(me) >= STARS_PER_BLESSING * (me.statue.bless + 1);

/**
 * Covers both kinds of rise, whereas the statueDot field in statueInfo stands for the level alone.
 */
export const statueDot = (me: Account): number => Number(mayRise(me) || mayBless(me));

function statueInfo(me: Account): StatueData {
  const { level, bless } = me.statue;
  // Progress is counted from the current level's threshold. If level 2 needs 1000, level 3 needs
  // 1500 and the power is 1200, powerProcess is [200, 500].
  const [before, next] = [level ? powerNeeded(level) : 0, powerNeeded(level + 1)];
  const total = power(me);
  return {
    statueLevel: level,
    statueFull: Number(level === STATUE_LEVELS),
    statueConfig: level === STATUE_LEVELS ? [statueLevels[level]!] : [statueLevels[level]!, statueLevels[level + 1]!],
    statueAttr: statueAttr(me),
    power: total,
    powerProcess: [total - before, next - before],
    statueDot: Number(mayRise(me)),
    star: stars(me),
    blessLevel: bless,
    blessDot: Number(mayBless(me)),
    blessFull: Number(bless === BLESS_LEVELS),
  };
}

export const statue = {
  [ServerMsg.statue_show]: ({ me }) => ({ statue: statueInfo(me) }),
  [ServerMsg.statue_statue_upgrade]({ me }) {
    demand(mayRise(me), 'notDone');
    me.statue.level++;
    return { statue: statueInfo(me) };
  },
  [ServerMsg.statue_bless_upgrade]({ me }) {
    demand(mayBless(me), 'notDone');
    me.statue.bless++;
    return { statue: statueInfo(me) };
  },
} satisfies Routes;
