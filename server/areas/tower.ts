/*
 * Runs the climb up the tower, one floor at a time and in order. A won floor raises storey and
 * pays its reward; each last floor of a group also leaves a chest, and no further floor can be
 * fought until that is opened. A fight takes two requests, start and end, and the floor is checked
 * in both. Scrolls must be in stock to start but are paid for defeats, and can be bought with
 * diamonds.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { TowerData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { captains } from '../content/captains';
import { constConfig } from '../content/constants';
import { Deed } from '../content/deeds';
import { amountsOf, upTo } from '../content/series';
import { chestRow, FLOORS, FLOORS_PER_CHEST, floorRow, guardsOf } from '../content/tower';
import { demand } from '../refuse';
import { battleAgainstMonsters, beginBattle, endBattle, ownTroop } from '../rules/battle';
import { did } from '../rules/deeds';
import { ranking } from '../rules/ranking';
import { captainRival, playerRival } from '../rules/rivals';
import { grant, owned, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const SCROLL = 'towerRoll';
const MOST_SCROLLS = 999;
const LINEUPS = 3;

export const towerInfo = ({ tower: { storey, chest, troop } }: Account): TowerData => ({
  storey,
  large: Number(chest),
  troop,
});

/** The floor that a request names: the next one, unless a chest waits first. */
function nextFloor({ me, form }: Turn): number {
  const floor = form.whole('s', 1);
  // Floors can be neither skipped nor repeated: at storey 7 only 8 passes, and nothing does while
  // a chest waits or after FLOORS.
  demand(floor === me.tower.storey + 1 && floor <= FLOORS && !me.tower.chest, 'wrongStage');
  return floor;
}

/** The ten floors that the player stands in; those of a waiting chest stay until it is opened. */
function floorsNow({ tower: { storey, chest } }: Account): number[] {
  // With ten floors to a chest, storey 10 counts as 9 while the chest waits and shows the first
  // ten; once it is opened, 10 leads to the next ten. The cap of FLOORS - 1 keeps the last group
  // on show when all is cleared.
  const cleared = Math.min(chest ? storey - 1 : storey, FLOORS - 1);
  const first = Math.floor(cleared / FLOORS_PER_CHEST) * FLOORS_PER_CHEST;
  return upTo(FLOORS_PER_CHEST).map((i) => first + i);
}

export const tower = {
  [ServerMsg.tower_config]({ me }) {
    const floors = floorsNow(me);
    return { towers: floors.map(floorRow), big: chestRow(floors.at(-1)!) };
  },

  [ServerMsg.tower_show]: (turn) => battleAgainstMonsters(guardsOf(nextFloor(turn)), turn.now),

  [ServerMsg.tower_fight_start](turn) {
    // Called for its check alone; the floor itself is not stored and has to be sent again at the
    // end.
    nextFloor(turn);
    // Holding one scroll is enough here. It is taken at the end, and only if the fight is lost.
    demand(owned(turn.me, SCROLL) > 0, 'short');
    beginBattle(turn, 'tower');
    turn.me.tower.troop = ownTroop(turn);
  },

  /** Only a defeat costs a scroll. */
  [ServerMsg.tower_fight_end](turn) {
    const { me, form } = turn;
    // Closes the battle that tower_fight_start opened under the same name.
    endBattle(turn, 'tower');
    const floor = nextFloor(turn);
    me.tower.troop = ownTroop(turn);
    did(me, Deed.tower);
    if (!form.flag('win')) {
      pay(me, { [SCROLL]: 1 });
      return {};
    }
    me.tower.storey = floor;
    // True on floors 10, 20 and so on if a chest comes after ten.
    me.tower.chest = floor % FLOORS_PER_CHEST === 0;
    const { rewardType, rewardNum } = floorRow(floor);
    return { rewards: grant(me, amountsOf(rewardType, rewardNum)) };
  },

  [ServerMsg.tower_large_reward]({ me }) {
    demand(me.tower.chest, 'claimed');
    me.tower.chest = false;
    // storey is still the chest's own floor, since nextFloor lets nobody climb while the chest
    // waits.
    const { rewardType, rewardNum } = chestRow(me.tower.storey);
    return { rewards: grant(me, amountsOf(rewardType, rewardNum)) };
  },

  [ServerMsg.tower_buy_cnt]({ me, form }) {
    const count = form.whole('cnt', 1);
    demand(count <= MOST_SCROLLS, 'malformed');
    pay(me, { diamond: constConfig.towerNumDiamond * count });
    return { rewards: grant(me, { [SCROLL]: count }) };
  },

  [ServerMsg.tower_rank]: (turn) =>
    ranking(
      turn,
      (player) => player.tower.storey,
      (captain) => captain.storey,
    ),

  /** How others got past the next floor. */
  [ServerMsg.tower_troop](turn) {
    const floor = turn.me.tower.storey + 1;
    // Whoever has reached this floor has beaten it. The player himself is left out by uid.
    const players = [...turn.everybody()].filter(({ uid, tower: { storey } }) => uid !== turn.uid && storey >= floor);
    // The last captains are the weakest, whose troops say most to somebody who stands there now.
    const others = captains.filter(({ storey }) => storey >= floor).reverse();
    // Players come first and captains fill the gaps: with one player found, two captains follow,
    // as the list is cut to LINEUPS below.
    const rivals = [
      ...players.slice(0, LINEUPS).map((player) => playerRival(player, player.tower.troop)),
      ...others.slice(0, LINEUPS).map((captain) => captainRival(captain, turn.me.zone)),
    ];
    return {
      id: floor,
      players: rivals.slice(0, LINEUPS).map(({ row: { u, h, n, p }, troop: t, heroes }) => {
        // Heroes are sent as an object keyed by uuid, reduced to three of their fields.
        const th = Object.fromEntries(heroes.map(({ uuid, q, l, s }) => [uuid, { q, l, s }]));
        return { u, h, n, p, t, th };
      }),
    };
  },
} satisfies Routes;
