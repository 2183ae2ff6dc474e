/*
 * Runs a daily battle against hordes, with upgrades bought for its own coin, skills and a ranking.
 * Each player's state keeps two figures apart: the sum of all kills, which unlocks skills, and the
 * best single battle, which sets the rank and what a sweep yields. A battle is used up when it
 * starts or is swept, not when it is shown or ends.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { DarkData, DarkRecord } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { dayOf, secondsToNextDay } from '../Clock';
import { constConfig } from '../content/constants';
import { BATTLES_A_DAY, darkSkillTypes, dropsOf, headStart, killRewards, MOST_KILLS, tracks } from '../content/dark';
import { Deed } from '../content/deeds';
import { unlockActivitys } from '../content/unlocks';
import { zones } from '../content/zones';
import { documents } from '../documents';
import { demand } from '../refuse';
import { beginBattle, endBattle, ownTroop } from '../rules/battle';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { ranking } from '../rules/ranking';
import { cardOf, playerRival, rivalOf } from '../rules/rivals';
import { grant, pay } from '../rules/stock';
import { isUnlocked } from '../rules/unlocks';
import type { Routes, Turn } from '../Turn';

const COIN = 'darknessCoin';

const unlock = unlockActivitys.find((row) => row.key === 204)!;

export function darkRecord(me: Account): DarkRecord {
  const { score, ...record } = me.dark;
  return { ...record, mKill: headStart(score), fCnt: BATTLES_A_DAY - usedToday(me, 'dark') };
}

/** Young servers are ranked by themselves, then neighbours join in. */
const DAYS_ALONE = 30;
/**
 * Zones count from 1 but the list from 0. For a zone opened on day 100, day 129 gives 29 and it is
 * still ranked alone; day 130 gives 30 and ends that.
 */
const isGrown = ({ me, now }: Turn) => dayOf(now) - dayOf(zones[me.zone - 1]!.openedAt) >= DAYS_ALONE;

const board = (turn: Turn) =>
  ranking(
    turn,
    (player) => player.dark.score,
    (captain) => captain.kills,
    isGrown(turn),
  );

export const placeAtGate = (turn: Turn): number => board(turn).myRank.rk!;

function useBattle(me: Account): void {
  demand(isUnlocked(me, unlock), 'locked');
  // useToday returns the count from before this use. If 2 battles were allowed, the first two
  // calls would return 0 and 1 and pass, and the third would return 2 and be refused.
  demand(useToday(me, 'dark') < BATTLES_A_DAY, 'noneLeft');
}

function trackIn({ me, form }: Turn) {
  // The track's level is the name of a field in the player's dark state, which is how upgrade and
  // reset know what to change.
  const { level: name, rows } = tracks[form.oneOf('type', '1', '2', '3', '4', '5')];
  return { name, rows, level: me.dark[name] };
}

export const dark = {
  [ServerMsg.dark_show](turn): DarkData {
    const { me, now } = turn;
    demand(isUnlocked(me, unlock), 'locked');
    return { dark: darkRecord(me), score: me.dark.score, rank: board(turn).myRank.rk!, valid: secondsToNextDay(now) };
  },
  [ServerMsg.dark_rank]: board,

  [ServerMsg.dark_troop_save](turn) {
    turn.me.dark.troop = ownTroop(turn);
  },
  [ServerMsg.dark_select_skill]({ me, form }) {
    const skill = darkSkillTypes.find((row) => row.skillId === form.whole('sk', 1));
    demand(skill, 'malformed');
    demand(me.dark.kill >= skill.skillUnlock, 'locked');
    me.dark.skill = skill.skillId;
  },

  [ServerMsg.dark_upgrade](turn) {
    const { name, rows, level } = trackIn(turn);
    // Levels count from 1 and rows from 0, so rows[level] is already the row of the next level;
    // past the last one it is undefined.
    const next = rows[level];
    demand(next, 'atTop');
    pay(turn.me, { [COIN]: next.abyssCoin });
    turn.me.dark[name]++;
  },
  [ServerMsg.dark_reset](turn) {
    const { name, rows, level } = trackIn(turn);
    demand(level > 1, 'notDone');
    turn.me.dark[name] = 1;
    // Adds up the rows of all levels reached: at level 3 with prices 0, 10 and 20 that is 30. The
    // first row is included though upgrades start at the second, so the sum equals what was paid
    // only while the first row costs nothing.
    const spent = rows.slice(0, level).reduce((sum, row) => sum + row.abyssCoin, 0);
    return { rewards: grant(turn.me, { [COIN]: spent }) };
  },

  [ServerMsg.dark_fight_show]({ me, now, address }) {
    // Only looks at the count; the battle is used up when it starts.
    demand(usedToday(me, 'dark') < BATTLES_A_DAY, 'noneLeft');
    return {
      equips: dropsOf(me.today.number, me.dark.lEquip),
      battleId: `dark-${me.uid}-${now}`,
      url: address + documents.horde.path,
    };
  },
  [ServerMsg.dark_fight_start](turn) {
    useBattle(turn.me);
    beginBattle(turn, 'gate');
  },

  [ServerMsg.dark_fight_end](turn) {
    const { me, form } = turn;
    endBattle(turn, 'gate');
    const kills = form.whole('k');
    demand(kills <= MOST_KILLS, 'malformed');
    // Has to come before the next line, because it is handed the sum of kills from before this
    // battle.
    const rewards = killRewards(kills, me.dark.kill);
    me.dark.kill += kills;
    // With a sum of 2000 and a best of 500, a battle of 300 kills makes the sum 2300 and leaves
    // the best at 500.
    me.dark.score = Math.max(me.dark.score, kills);
    did(me, Deed.darkDoor);
    return { rewards: grant(me, rewards) };
  },

  // The same calculation as the sweep itself, so the preview agrees with what is then given.
  [ServerMsg.dark_sweep_show]: ({ me }) => ({ rewards: killRewards(me.dark.score, me.dark.kill) }),
  [ServerMsg.dark_sweep]({ me }) {
    demand(me.dark.score >= constConfig.darknessKill, 'notDone');
    useBattle(me);
    const rewards = killRewards(me.dark.score, me.dark.kill);
    // A sweep counts as a repetition of the best battle: its kills join the sum, and the best
    // stays as it is.
    me.dark.kill += me.dark.score;
    did(me, Deed.darkDoor);
    return { rewards: grant(me, rewards) };
  },

  [ServerMsg.dark_user_detail](turn) {
    const uid = turn.form.whole('op', 1);
    const player = turn.account(uid);
    // A player with an account is shown with the troop saved for this battle; any other uid is
    // left to rivalOf.
    const rival = player ? playerRival(player, player.dark.troop) : rivalOf(turn, uid);
    demand(rival, 'noPlayer');
    return cardOf(rival);
  },
} satisfies Routes;
