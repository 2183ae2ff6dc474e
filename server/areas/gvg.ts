import { ServerMsg } from '../../src/data/ServerMsg';
import type { Cup, Match, Ship } from '../accounts/World';
import { demand } from '../refuse';
import { battleAgainst, chosenTroop, ownTroop } from '../rules/battle';
import { ownGuild, tellMembers } from '../rules/guilds';
import {
  attacked,
  crew,
  cupOf,
  engage,
  fleets,
  gvgRecord,
  mayAttack,
  mayRegister,
  pairing,
  Stage,
  shipRecord,
  standing,
} from '../rules/gvg';
import type { Routes, Turn } from '../Turn';

function state(turn: Turn) {
  const guild = ownGuild(turn);
  const gvg = gvgRecord(turn, guild);
  const cup = cupOf(turn, guild);
  return { guild, cup, gvg, ...standing(turn, cup) };
}

function matchIn(turn: Turn): { cup: Cup; match: Match; me: Ship } {
  const { cup, stage } = state(turn);
  demand(stage === Stage.battle && cup.match, 'over');
  const me = cup.match.own.find(({ uid }) => uid === turn.uid);
  demand(me, 'noPlayer');
  return { cup, match: cup.match, me };
}

function targetIn(turn: Turn) {
  const { cup, match, me } = matchIn(turn);
  demand(mayAttack(cup, turn.now), 'over');
  const target = match.enemy.find(({ uid }) => uid === turn.form.whole('o', 1));
  demand(target && target.hearts > 0, 'noPlayer');
  return { match, me, target };
}

/** Fellow members see the ships as they are now. */
function tellFleet(turn: Turn, match: Match): void {
  const { guild, cup } = state(turn);
  const place = (fleet: readonly Ship[]) => Object.fromEntries(fleet.map((ship, i) => [i, shipRecord(ship, turn.now)]));
  const [own, enemy] = Object.keys(pairing(guild, cup)).sort((a, b) => Number(a) - Number(b));
  tellMembers(turn, guild, 'gvgUpdate', 0, { [own!]: place(match.own), [enemy!]: place(match.enemy) });
}

const both = (turn: Turn) => {
  const { guild, cup, gvg } = state(turn);
  return { gvg, gvgMembers: fleets(guild, cup, turn.now), gvgGuilds: pairing(guild, cup) };
};

export const gvg = {
  [ServerMsg.gvg_result](turn) {
    const { guild, cup, gvg } = state(turn);
    return { gvg, gvgGuilds: pairing(guild, cup) };
  },
  [ServerMsg.gvg_hall]: both,

  [ServerMsg.gvg_sign_up](turn) {
    const { guild, cup, stage } = state(turn);
    demand(stage === Stage.open, 'over');
    demand(mayRegister(guild, turn.uid, turn.now), 'noRight');
    cup.isRegistered = true;
    return { gvg: gvgRecord(turn, guild) };
  },

  [ServerMsg.gvg_defend_show]: ({ me }) => ({ troop: chosenTroop(me, me.cup.defend) }),
  [ServerMsg.gvg_defend](turn) {
    const { guild, stage } = state(turn);
    demand(stage <= Stage.registered || stage === Stage.advanced, 'over');
    turn.me.cup.defend = ownTroop(turn);
    return { gvg: gvgRecord(turn, guild) };
  },

  [ServerMsg.gvg_contribute](turn) {
    const { cup } = state(turn);
    return { mbs: (cup.match?.own ?? []).map((ship) => shipRecord(ship, turn.now)) };
  },
  [ServerMsg.gvg_record]: (turn) => ({ record: state(turn).cup.match?.log ?? [] }),
  [ServerMsg.gvg_player_record](turn) {
    const { cup } = state(turn);
    const ship = cup.match?.own.find(({ uid }) => uid === turn.form.whole('o', 1));
    demand(ship, 'noPlayer');
    const heroes = crew(turn, ship.uid, ship);
    return {
      record: ship.log,
      troop: { 1: heroes.map(({ uuid }) => uuid), 2: [], 3: [] },
      troopHeros: Object.fromEntries(heroes.map((hero) => [hero.uuid, hero])),
    };
  },

  [ServerMsg.gvg_fight_show](turn) {
    const { target } = targetIn(turn);
    demand(target.foughtUntil <= turn.now, 'cooling');
    const face = { avatar: target.head, level: target.level };
    return {
      ...battleAgainst(crew(turn, target.uid, target), turn.now, face),
      troop: chosenTroop(turn.me, turn.me.cup.troop),
    };
  },
  [ServerMsg.gvg_fight_start](turn) {
    const { match, me, target } = targetIn(turn);
    demand(me.attacks > 0, 'noneLeft');
    demand(target.foughtUntil <= turn.now, 'cooling');
    turn.me.cup.troop = ownTroop(turn);
    me.attacks--;
    turn.me.cup.target = target.uid;
    engage(target, turn.now);
    tellFleet(turn, match);
    return both(turn);
  },
  /** A battle that began in time counts, unless the ship was sunk meanwhile. */
  [ServerMsg.gvg_fight_end](turn) {
    const { match, me } = matchIn(turn);
    const target = match.enemy.find(({ uid }) => uid === turn.me.cup.target);
    demand(target && target.uid === turn.form.whole('o', 1), 'notDone');
    turn.me.cup.target = 0;
    attacked(match, me, target, turn.form.flag('win') && target.hearts > 0, turn.now);
    tellFleet(turn, match);
    return both(turn);
  },
} satisfies Routes;
