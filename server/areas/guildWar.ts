import { ServerMsg } from '../../src/data/ServerMsg';
import type { GuildData } from '../../src/data/state';
import { captainOf } from '../content/captains';
import {
  FREE_FIGHTS,
  fields,
  fightPrice,
  gradeOfField,
  LONGEST_FIGHT_MS,
  PROTECTION_MS,
  TRAINING,
  warScoreRewards,
} from '../content/guildWar';
import { demand } from '../refuse';
import { battleAgainst, chosenTroop, ownTroop } from '../rules/battle';
import { usedToday, useToday } from '../rules/calendar';
import { guildOf, ownGuild } from '../rules/guilds';
import {
  defenderOf,
  demandOpen,
  drivenOut,
  Event,
  endFight,
  fieldRecord,
  fightOver,
  GUARD,
  giveUp,
  guildRanking,
  hasScoreReward,
  heldFor,
  holderOf,
  keepWar,
  nameOf,
  note,
  personRanking,
  phase,
  SettledBy,
  scoreOf,
  setFight,
  settle,
  take,
  takeScoreRewards,
} from '../rules/guildWar';
import { mailDot } from '../rules/mail';
import { grant, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const FIGHT = 'warFight';
const BOUGHT = 'warFightBought';

/** What the guild's hall shows of the war. */
export function warInfo(turn: Turn): GuildData['warInfo'] {
  keepWar(turn);
  const { me, now } = turn;
  const { open, valid } = phase(now);
  const dots = { warScoreDot: Number(hasScoreReward(me, now)), warRecordDot: Number(me.war.hasNews) };
  return { open: Number(open), valid, rank: guildRanking(turn).myRank?.r ?? 0, ...dots };
}

const fightsLeft = ({ me }: Turn) => FREE_FIGHTS + usedToday(me, BOUGHT) - usedToday(me, FIGHT);

/** The player's own part, as every answer carries it. */
function ownState(turn: Turn) {
  const { me, now } = turn;
  const { held, got, settlements, enemies, troop, defend, hasNews } = me.war;
  return {
    pos: held?.pos ?? 0,
    occupyTime: Math.floor(heldFor(me, now)),
    fightCnt: fightsLeft(turn),
    buyCost: fightPrice(usedToday(me, BOUGHT)),
    score: scoreOf(me, now),
    got: Object.fromEntries(got.map((id) => [id, 1])),
    record: settlements[0] ?? {},
    enemy: Object.fromEntries(enemies.map((uid) => [uid, 1])),
    troop: chosenTroop(me, troop),
    defendTroop: chosenTroop(me, defend),
    warScoreDot: Number(hasScoreReward(me, now)),
    warRecordDot: Number(hasNews),
  };
}

function enter(turn: Turn): void {
  ownGuild(turn);
  keepWar(turn);
}

function positionIn({ form }: Turn): number {
  const pos = form.whole('p', 1);
  demand(fields[pos - 1], 'malformed');
  return pos;
}

/** Tells everybody else on the map; whoever has just lost the field reads his whole state anew. */
export function tellMap(turn: Turn, pos: number, loser = 0): void {
  // Everybody has a training ground of his own.
  if (fields[pos - 1] === TRAINING) return;
  const before = { ...fieldRecord(turn, pos), bid: loser };
  for (const { uid, zone, guild } of turn.everybody()) {
    if (uid !== turn.uid && zone === turn.me.zone && guild.id) turn.push(uid, 'updateWar', { before });
  }
}

/** The player moves to another field; the one he leaves is empty. */
function occupy(turn: Turn, pos: number, isWon: boolean) {
  const { me, uid, now } = turn;
  const old = me.war.held?.pos;
  settle(turn, me, now, SettledBy.leaving);
  if (old && fields[old - 1] !== TRAINING) giveUp(turn, old);
  me.war.held = { pos, since: now, seen: now, safeUntil: isWon ? now + PROTECTION_MS : 0 };
  if (fields[pos - 1] !== TRAINING) take(turn, pos, uid, now, isWon);
  if (old) tellMap(turn, old);
  return { ...(old && { before: fieldRecord(turn, old) }), after: fieldRecord(turn, pos), ...ownState(turn) };
}

const foughtByOthers = (turn: Turn, pos: number): boolean => (fightOver(turn, pos)?.by ?? turn.uid) !== turn.uid;

/** A field with somebody on it whom the player may fight now. */
function targetIn(turn: Turn) {
  demandOpen(turn);
  const pos = positionIn(turn);
  const { uid, safeUntil } = holderOf(turn, pos);
  demand(uid !== 0 && uid !== turn.uid && String(uid) === turn.form.text('o'), 'wrongStage');
  demand(safeUntil <= turn.now && !foughtByOthers(turn, pos), 'cooling');
  return { pos, uid };
}

export const guildWar = {
  [ServerMsg.guild_war_show](turn) {
    enter(turn);
    const { held } = turn.me.war;
    const { medal = 0 } = held ? gradeOfField(fields[held.pos - 1]!) : {};
    return { list: fields.map((_, i) => fieldRecord(turn, i + 1)), ...ownState(turn), medal, warInfo: warInfo(turn) };
  },

  [ServerMsg.guild_war_train](turn) {
    enter(turn);
    demandOpen(turn);
    const pos = fields.indexOf(TRAINING) + 1;
    demand(turn.me.war.held?.pos !== pos, 'claimed');
    note(turn.me, turn.now, Event.trains, TRAINING);
    return occupy(turn, pos, false);
  },
  [ServerMsg.guild_war_occupy](turn) {
    enter(turn);
    demandOpen(turn);
    const pos = positionIn(turn);
    demand(fields[pos - 1] !== TRAINING && holderOf(turn, pos).uid === 0, 'wrongStage');
    // Somebody is just winning it from whoever has left.
    demand(!foughtByOthers(turn, pos), 'cooling');
    note(turn.me, turn.now, Event.tookEmpty, fields[pos - 1]!);
    const answer = occupy(turn, pos, false);
    tellMap(turn, pos);
    return answer;
  },

  [ServerMsg.guild_war_fight_show](turn) {
    enter(turn);
    const { uid, pos } = targetIn(turn);
    const { heroes, avatar, level } = defenderOf(turn, uid, pos);
    return battleAgainst(heroes, turn.now, { avatar, level }).enemyHeroes;
  },
  [ServerMsg.guild_war_fight_start](turn) {
    enter(turn);
    const { pos, uid } = targetIn(turn);
    demand(fightsLeft(turn) > 0, 'noneLeft');
    useToday(turn.me, FIGHT);
    turn.me.war.troop = ownTroop(turn);
    turn.me.war.fight = { pos, uid };
    setFight(turn, pos, { by: turn.uid, until: turn.now + LONGEST_FIGHT_MS });
    tellMap(turn, pos);
    return ownState(turn);
  },

  [ServerMsg.guild_war_fight_end](turn) {
    const { me, form, now, uid: own } = turn;
    enter(turn);
    const pos = positionIn(turn);
    const { fight } = me.war;
    demand(fight?.pos === pos, 'notDone');
    me.war.fight = null;
    endFight(turn, pos, own);
    const grade = fields[pos - 1]!;
    const holder = holderOf(turn, pos).uid;
    const player = holder === own || captainOf(holder) ? undefined : turn.account(holder);
    const other = nameOf(turn, fight.uid);
    // Who was fought may have gone meanwhile; the field is won all the same, unless another player has come.
    const win = form.flag('win') && (holder === fight.uid || !player);
    if (!win) {
      note(me, now, fight.uid === GUARD ? Event.lostToGuard : Event.lostToPlayer, grade, other);
      if (player?.uid === fight.uid) note(player, now, Event.held, grade, nameOf(turn, own));
      tellMap(turn, pos);
      return ownState(turn);
    }
    note(me, now, fight.uid === GUARD ? Event.beatGuard : Event.beatPlayer, grade, other);
    me.war.enemies = me.war.enemies.filter((uid) => uid !== fight.uid);
    if (player?.war.held) drivenOut(turn, player, own, now);
    const answer = occupy(turn, pos, true);
    tellMap(turn, pos, player?.uid);
    return answer;
  },

  [ServerMsg.guild_war_buy_cnt](turn) {
    enter(turn);
    pay(turn.me, { diamond: fightPrice(usedToday(turn.me, BOUGHT)) });
    useToday(turn.me, BOUGHT);
    return ownState(turn);
  },
  [ServerMsg.guild_war_defend](turn) {
    enter(turn);
    turn.me.war.defend = ownTroop(turn);
    return { defendTroop: turn.me.war.defend };
  },
  [ServerMsg.guild_war_guild_name]: (turn) => ({ name: guildOf(turn, turn.form.whole('o', 1))?.name ?? '' }),

  [ServerMsg.guild_war_commit_record](turn) {
    enter(turn);
    const settlement = turn.me.war.settlements.shift();
    return { rewards: grant(turn.me, settlement?.r ?? {}), ...ownState(turn) };
  },

  [ServerMsg.guild_war_record](turn) {
    enter(turn);
    turn.me.war.hasNews = false;
    return { warRecord: turn.me.war.records, warRecordDot: 0 };
  },
  [ServerMsg.guild_war_revenge](turn) {
    enter(turn);
    const uid = turn.form.whole('o', 1);
    // 0: he holds none at the moment.
    const pos = 1 + fields.findIndex((_, i) => holderOf(turn, i + 1).uid === uid);
    return { pos, guildName: guildOf(turn, uid)?.name ?? '' };
  },

  [ServerMsg.guild_war_rank](turn) {
    enter(turn);
    return turn.form.oneOf('rt', '1', '2') === '1' ? guildRanking(turn) : personRanking(turn);
  },
  [ServerMsg.guild_war_score_show](turn) {
    enter(turn);
    const { score, got } = ownState(turn);
    return { score, got };
  },
  [ServerMsg.guild_war_score_got](turn) {
    enter(turn);
    const { me, now } = turn;
    demand(hasScoreReward(me, now), me.war.got.length < warScoreRewards.length ? 'notDone' : 'claimed');
    const rewards = takeScoreRewards(me, scoreOf(me, now));
    return { rewards: grant(me, rewards), ...ownState(turn) };
  },
  /** The rankings are paid for by mail when a new week begins. */
  [ServerMsg.guild_war_reward]: ({ me }) => ({ mailDot: mailDot(me) }),
} satisfies Routes;
