/** The cave: floors of cells to uncover, with monsters, treasures and buffs. */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { LkDigData, RankRow } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import type { DigFloor, DigRun } from '../accounts/linkage';
import { secondsToNextWeek, weekOf } from '../Clock';
import { constConfig } from '../content/constants';
import {
  BLESSED_BATTLES,
  boxPrizes,
  CELL_POINTS,
  CELLS,
  Dig,
  digBuffs,
  explorationScore,
  FLOOR_POINTS,
  floorContents,
  gainsOf,
  HARD,
  linkageDigBuffLevels,
  linkageDigEvents,
  linkageDigScoreRewards,
  linkageDigSwitchs,
  NIGHTMARE,
  NIGHTMARES_A_WEEK,
  STAMINA,
  STAMINA_A_CELL,
  TOP_STAR,
} from '../content/digging';
import { heroIds } from '../content/heroes';
import { FairDeed } from '../content/linkage';
import { amountsOf } from '../content/series';
import { demand } from '../refuse';
import { battleAgainst, beginBattle, endBattle, ownTroop, powerOf } from '../rules/battle';
import { didAtFair, fairOf, openRound } from '../rules/linkage';
import { pick, takeOut } from '../rules/luck';
import { ranking } from '../rules/ranking';
import { enemyTroop, heroRecord } from '../rules/stats';
import { grant, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

/**
 * This is the live object inside the account, not a copy, so whatever a handler writes to it is
 * the player's saved progress.
 */
type State = Account['events']['linkage']['dig'];

/**
 * Cells are numbered row by row from the top left: cell 14 is in column 14 % 6 = 2 and row
 * floor(14 / 6) = 2, both counted from zero.
 */
const SIDE = 6;
/** Everybody fights as if he had come this far. */
const LEVEL = 150;
/**
 * Ordinary monsters bear the ids 10_001 to 10_010; both makeFloor and monstersAt rely on that
 * unbroken range.
 */
const MONSTERS = 10;
const OFFERED = 3;

/** It is open all week, and each week begins anew. */
export const digSeason = (now: number) => ({ eOpen: 1, close: 0, eValid: secondsToNextWeek(now) });

/**
 * The weekly reset is lazy: it happens the first time the state is read in a new week, so handlers
 * must come here rather than read the account directly. Object.assign changes the stored object in
 * place. The troop and isHardDone are not among the reset fields and outlast the week.
 */
function stateOf(me: Account, now: number): State {
  const { dig } = me.events.linkage;
  if (dig.week !== weekOf(now)) {
    Object.assign(dig, { week: weekOf(now), score: 0, got: [], nightmares: NIGHTMARES_A_WEEK, bought: 0 });
    // A run still going when the week turns is dropped, and its exploration score is not added to
    // anything.
    Object.assign(dig, { boxes: {}, best: 0, run: null });
  }
  return dig;
}

/**
 * Only the four sides count, and the column checks keep a row from running on into the next. Cell
 * 5 ends its row, since (5 + 1) % 6 is 0, so its neighbours are 11 and 4 but not 6.
 */
const neighbours = (cell: number): number[] => [
  ...(cell >= SIDE ? [cell - SIDE] : []),
  ...(cell < CELLS - SIDE ? [cell + SIDE] : []),
  ...(cell % SIDE ? [cell - 1] : []),
  ...((cell + 1) % SIDE ? [cell + 1] : []),
];
/**
 * Unlike neighbours, this counts diagonals, and a cell touches itself. Rows and columns are
 * compared apart, so 5 and 6 do not touch although their numbers are adjacent: their columns are 5
 * and 0.
 */
const touches = (one: number, other: number) =>
  Math.abs((one % SIDE) - (other % SIDE)) <= 1 && Math.abs(Math.floor(one / SIDE) - Math.floor(other / SIDE)) <= 1;

/** The way in lies at the foot of the map, the elite at its head. */
function makeFloor(layer: number, random: () => number): DigFloor {
  // Gives a whole number from `from` up to, but not including, `from + count`: place(0, 12) yields
  // 0 to 11, the two top rows.
  const place = (from: number, count: number) => from + Math.floor(random() * count);
  const start = place(CELLS - SIDE, SIDE);
  const elite = place(0, 2 * SIDE);
  const event: number[] = Array(CELLS).fill(Dig.empty);
  event[elite] = Dig.elite;
  // Start and elite are left out of the draw, so nothing can replace the elite and the cell the
  // player begins on stays empty.
  const free = event.flatMap((_, cell) => (cell === start || cell === elite ? [] : [cell]));
  const take = () => takeOut(free, random);
  event[take()] = Dig.door;
  // The four shrine codes must follow one another without a gap: floor 0 gets speedShrine itself,
  // floor 5 gets speedShrine + 1, and floor 8 is back at the first.
  event[take()] = Dig.speedShrine + (layer % 4);
  // Layers count from zero, so this chest lies on the second floor, the fourth, and so on.
  if (layer % 2) event[take()] = Dig.box3;
  for (const content of floorContents) event[take()] = content;
  const crowd = heroIds.filter((id) => id < 300);
  const monsters = Object.fromEntries(
    event.flatMap((code, cell) => {
      // The elite is led by a hero with an id below 300, an ordinary fight by one of the ten
      // monsters. Only the leader is stored; monstersAt works out the companions.
      if (code === Dig.elite) return [[cell, pick(crowd, random)]];
      return code === Dig.monster ? [[cell, 10_001 + Math.floor(random() * MONSTERS)]] : [];
    }),
  );
  // One cell must be open from the beginning, because uncovering demands an open neighbour.
  return { event, opened: [start], got: [], rewards: {}, monsters, elite, pass: false };
}

/** The door shows itself once its key is free; of other covered cells nobody knows what they hold. */
const isKnown = ({ event, opened, pass }: DigFloor, cell: number) =>
  opened.includes(cell) || (pass && event[cell] === Dig.door);
/**
 * Turns a list into the lookup the client receives: [3, 7] becomes { 3: 1, 7: 1 }.
 */
const flags = (cells: readonly number[]) => Object.fromEntries(cells.map((cell) => [cell, 1]));

/**
 * A reward counts only in the round it is listed for, once its points are reached and while it has
 * not been taken.
 */
const canClaim = (dig: State, round: number) =>
  linkageDigScoreRewards.some(
    ({ timeNum, id, needPoint }) => timeNum === round && needPoint <= dig.score && !dig.got.includes(id),
  );

export const digDot = (me: Account, now: number): number => Number(canClaim(stateOf(me, now), fairOf(now).round));

/**
 * Builds the client's view of the cave. Covered cells are sent as 0 and their monsters are left
 * out, so a client cannot read the map ahead; the elite's position is sent from the start. Without
 * a run the fields of the run fall back to zeros and empty collections.
 */
function lkDig(me: Account, now: number): LkDigData {
  const dig = stateOf(me, now);
  const { run } = dig;
  const floor = run?.floor;
  return {
    digDot: digDot(me, now),
    hard: run?.hard ?? 0,
    troop: dig.troop,
    layer: run?.layer ?? 0,
    buff: run?.buffs ?? {},
    event: floor?.event.map((code, cell) => (isKnown(floor, cell) ? code : 0)) ?? [],
    opened: flags(floor?.opened ?? []),
    bGot: flags(floor?.got ?? []),
    bRewards: floor?.rewards ?? {},
    monster: Object.fromEntries(
      Object.entries(floor?.monsters ?? {}).filter(([cell]) => floor!.opened.includes(Number(cell))),
    ),
    elite: floor?.elite ?? 0,
    lScore: run ? explorationScore(run) : 0,
    round: fairOf(now).round,
    energy: run?.energy ?? 0,
    token: run?.token ?? 0,
    buffCnt: run?.battles ?? {},
    cBuff: flags(run?.offer ?? []),
    bGotCnt: dig.boxes,
    hPass: Number(dig.isHardDone),
    pass: Number(floor?.pass ?? false),
    score: dig.score,
    sGot: flags(dig.got),
    fCnt: { [NIGHTMARE]: dig.nightmares },
    bCnt: { [NIGHTMARE]: dig.bought },
  };
}

/**
 * A stored best is trusted only if its week is the current one, since stateOf resets players only
 * when they come back. Depths below the required number of layers count as 0, for accounts and for
 * the other ranked rows alike.
 */
function ranks(turn: Turn) {
  const week = weekOf(turn.now);
  const counted = (floor: number) => (floor >= constConfig.rogueRankingNeedLayers ? floor : 0);
  return ranking(
    turn,
    ({ events }) => (events.linkage?.dig.week === week ? counted(events.linkage.dig.best) : 0),
    ({ floor }) => counted(floor),
  );
}
export const placeInCave = (turn: Turn): number => ranks(turn).myRank.rk;

function board(turn: Turn) {
  const { list, myRank } = ranks(turn);
  const inZone = ({ z, ...row }: RankRow): RankRow => ({ ...row, zone: z });
  return { list: list.map(inZone), myRank: inZone(myRank) };
}

/**
 * Guards the requests that belong to a run. The difficulty sent along must match the run in
 * progress, so a stale request for another run is refused. Because stateOf goes first, last week's
 * run is already gone here.
 */
function runIn({ me, now, form }: Turn): { dig: State; run: DigRun } {
  openRound(now);
  const dig = stateOf(me, now);
  const { run } = dig;
  demand(run && run.hard === form.whole('diff', 1), 'notDone');
  return { dig, run };
}

/**
 * The bound on the position is what makes the lookup of the cell's code certain to find one.
 */
function cellIn(turn: Turn) {
  const { dig, run } = runIn(turn);
  const cell = turn.form.whole('pos');
  demand(cell < CELLS, 'malformed');
  return { dig, run, floor: run.floor, cell, code: run.floor.event[cell]! };
}

const answer = ({ me, now }: Turn) => ({ lkDig: lkDig(me, now) });
/**
 * Marks a cell as spent, and refuses one that is covered or spent already. Handlers call it before
 * they hand anything out, so that a cell pays once.
 */
const use = (floor: DigFloor, cell: number) => {
  demand(floor.opened.includes(cell) && !floor.got.includes(cell), 'claimed');
  floor.got.push(cell);
};
const isMonster = (code: number) => code === Dig.monster || code === Dig.elite;
/**
 * A beaten elite is told by the floor's pass and not by got, because got on the elite's cell means
 * that its key has been taken. Ordinary monsters have no key, so got alone says they are beaten.
 */
const isStanding = (floor: DigFloor, cell: number) =>
  floor.event[cell] === Dig.elite ? !floor.pass : !floor.got.includes(cell);

/** The player's heroes as they fight here. */
const heroes = (me: Account) =>
  me.heroes.map((hero) => heroRecord(me, { ...hero, l: Math.max(hero.l, LEVEL) })).sort((a, b) => b.power - a.power);

/**
 * The troop follows from cell, layer and stored leader without any chance, so looking again shows
 * the same monsters. For cell 8 on layer 0 led by 10_001, the others come out as 10_010, 10_001,
 * 10_002, 10_003; the leader's double is dropped and the first three fight: 10_001, 10_010,
 * 10_002.
 */
function monstersAt(me: Account, { hard, layer, floor }: DigRun, cell: number) {
  const isElite = floor.event[cell] === Dig.elite;
  const leader = floor.monsters[cell]!;
  const others = [1, 2, 3, 4].map((n) => 10_001 + ((cell + layer + n) % MONSTERS));
  const ids = [leader, ...others.filter((id) => id !== leader)].slice(0, isElite ? 5 : 3);
  const troop = (strength: number) =>
    enemyTroop(ids.map((uuid) => ({ uuid, level: LEVEL, star: 5, quality: 3, strength })));
  // The share of the player's own power the monsters are given. On layer 4 at difficulty 2 it is
  // 0.3 + 0.2 + 0.1 = 0.6, and for the elite 0.6 × 1.3 = 0.78.
  const share = (0.3 + 0.05 * layer + 0.1 * (hard - 1)) * (isElite ? 1.3 : 1);
  // The troop is first measured at strength 1, and the wanted power divided by that gives the real
  // strength. heroes() sorts by power, so the slice holds the five strongest, whichever troop the
  // player actually sends.
  return troop((share * powerOf(heroes(me).slice(0, 5))) / troop(1).power).heroes;
}

/** Three that can still grow. */
function offer(run: DigRun, random: () => number): number[] {
  // A buff the player lacks counts as star 0 and so can be offered too; only those at the top star
  // are left out.
  const left = digBuffs.map(({ id }) => id).filter((id) => (run.buffs[id] ?? 0) < TOP_STAR);
  return Array.from({ length: OFFERED }, () => takeOut(left, random));
}

/**
 * A run begins with the mode request and ends with settle. In between, uncovering spends energy,
 * fights clear the way and offer buffs, opened cells give energy, tokens or prizes, and the
 * elite's key leads to the next floor. Handlers check first and change the state afterwards, and
 * most answer with the whole view from lkDig.
 */
export const digging = {
  [ServerMsg.linkage_explore_show](turn) {
    openRound(turn.now);
    return { ...answer(turn), lkDigRank3: board(turn).list.slice(0, 3) };
  },
  [ServerMsg.linkage_explore_rank]: board,

  [ServerMsg.linkage_explore_mode](turn) {
    const { me, now, form, random } = turn;
    openRound(now);
    const dig = stateOf(me, now);
    const hard = form.whole('diff', 1);
    // One run at a time: the old one must be settled first. A difficulty beyond the table finds no
    // row and is refused here as well.
    demand(!dig.run && linkageDigSwitchs[hard - 1], 'malformed');
    if (hard === NIGHTMARE) {
      demand(dig.isHardDone, 'locked');
      demand(dig.nightmares > 0, 'noneLeft');
      // The attempt is spent on entering, however the run goes.
      dig.nightmares--;
    }
    dig.run = {
      hard,
      layer: 0,
      energy: STAMINA,
      token: 0,
      points: 0,
      buffs: {},
      battles: {},
      offer: [],
      floor: makeFloor(0, random),
    };
    return answer(turn);
  },
  [ServerMsg.linkage_explore_buy_cnt](turn) {
    const dig = stateOf(turn.me, turn.now);
    const prices = linkageDigSwitchs[NIGHTMARE - 1]!.buyDiamond;
    demand(turn.form.whole('diff', 1) === NIGHTMARE, 'malformed');
    // The price climbs with each purchase of the week and then stays at the last one: with three
    // prices, the sixth purchase reads index min(5, 2) = 2.
    pay(turn.me, { diamond: prices[Math.min(dig.bought, prices.length - 1)]! });
    dig.bought++;
    dig.nightmares++;
    return answer(turn);
  },
  [ServerMsg.linkage_explore_settle](turn) {
    const { dig, run } = runIn(turn);
    // The score has to be added before the run is cleared, as it is computed from the run. No
    // floor needs to be finished for this.
    dig.score += explorationScore(run);
    dig.run = null;
    return answer(turn);
  },
  [ServerMsg.linkage_explore_score_got](turn) {
    const { me, form, now } = turn;
    const dig = stateOf(me, now);
    const id = form.whole('id', 1);
    // The id alone is not enough: a reward of another round is not found, and so is refused as not
    // done.
    const row = linkageDigScoreRewards.find((one) => one.id === id && one.timeNum === fairOf(now).round);
    demand(row && row.needPoint <= dig.score, 'notDone');
    demand(!dig.got.includes(id), 'claimed');
    dig.got.push(id);
    return { rewards: grant(me, amountsOf(row.rewardType, row.rewardNum)), ...answer(turn) };
  },

  [ServerMsg.linkage_explore_uncover](turn) {
    const { dig, run, floor, cell } = cellIn(turn);
    demand(run.energy > 0, 'short');
    demand(!floor.opened.includes(cell) && neighbours(cell).some((other) => floor.opened.includes(other)), 'malformed');
    // An open monster that still stands locks the cells around it, diagonals included: one on cell
    // 14 blocks 7, 8, 9, 13, 15, 19, 20 and 21. A monster still covered blocks nothing.
    const guarded = floor.opened.some(
      (other) => isMonster(floor.event[other]!) && isStanding(floor, other) && touches(cell, other),
    );
    demand(!guarded, 'locked');
    // The last step may cost less than the full price, so energy lands exactly on 0 and never
    // below it. The check for zero further down depends on that.
    const cost = Math.min(run.energy, STAMINA_A_CELL);
    run.energy -= cost;
    run.points += CELL_POINTS;
    floor.opened.push(cell);
    // The hard cave counts as done when its energy is used up, whatever floor was reached. This
    // unlocks the nightmare.
    if (run.energy === 0 && run.hard === HARD) dig.isHardDone = true;
    didAtFair(turn.me, turn.now, FairDeed.stamina, cost);
    return answer(turn);
  },

  /** Empties a potion or a jar, or opens a chest. */
  [ServerMsg.linkage_explore_open](turn) {
    const { dig, run, floor, cell, code } = cellIn(turn);
    const prizes = boxPrizes[code];
    if (prizes) {
      // A stored reward marks the chest as opened. The prize is only laid down here; the pick
      // request grants it.
      demand(floor.opened.includes(cell) && !floor.rewards[cell], 'claimed');
      // The limit counts chests of one kind over the whole week, across runs, since dig.boxes is
      // emptied only by stateOf.
      const limit = linkageDigEvents.find(({ eventID }) => eventID === code)!.openNumsLimit!;
      demand((dig.boxes[code] ?? 0) < limit, 'noneLeft');
      dig.boxes[code] = (dig.boxes[code] ?? 0) + 1;
      const [key, amount] = pick(prizes, turn.random);
      floor.rewards[cell] = { [key]: amount };
      return { ...answer(turn), energy: 0, token: 0 };
    }
    const gains = gainsOf[code];
    demand(gains, 'malformed');
    // Potions and jars have no second step: the cell is spent here and its gains go straight into
    // the run.
    use(floor, cell);
    const { energy = 0, token = 0 } = gains;
    run.energy += energy;
    run.token += token;
    return { ...answer(turn), energy, token };
  },

  /** Takes what a chest held, or the elite's key. */
  [ServerMsg.linkage_explore_pick](turn) {
    const { floor, cell, code } = cellIn(turn);
    if (code === Dig.elite) demand(floor.pass, 'notDone');
    else demand(floor.rewards[cell], 'malformed');
    // The cell is spent before the grant, so asking again is refused. For the elite this mark is
    // the key itself, which the next floor asks for.
    use(floor, cell);
    if (code !== Dig.elite) grant(turn.me, floor.rewards[cell]!);
    return { ...answer(turn), energy: 0, token: 0 };
  },

  [ServerMsg.linkage_explore_next](turn) {
    const { dig, run } = runIn(turn);
    // Beating the elite is not enough; its key must also have been picked up.
    demand(run.floor.pass && run.floor.got.includes(run.floor.elite), 'notDone');
    run.layer++;
    run.floor = makeFloor(run.layer, turn.random);
    // The layer has already been raised and counts from zero, so the first step down records 2.
    // Only nightmare runs set the depth that ranks() reads.
    if (run.hard === NIGHTMARE) dig.best = Math.max(dig.best, run.layer + 1);
    return answer(turn);
  },

  [ServerMsg.linkage_explore_fight_show](turn) {
    const { run, floor, cell, code } = cellIn(turn);
    demand(isMonster(code) && floor.opened.includes(cell) && isStanding(floor, cell), 'notDone');
    return { ...battleAgainst(monstersAt(turn.me, run, cell), turn.now), heroes: heroes(turn.me) };
  },
  [ServerMsg.linkage_explore_fight_start](turn) {
    stateOf(turn.me, turn.now).troop = ownTroop(turn);
    beginBattle(turn, 'cave');
  },
  [ServerMsg.linkage_explore_fight_end](turn) {
    endBattle(turn, 'cave');
    const { dig, run, floor, cell, code } = cellIn(turn);
    demand(isMonster(code) && isStanding(floor, cell), 'notDone');
    dig.troop = ownTroop(turn);
    // Each fight, won or lost, uses up one battle of every shrine buff. At zero both the count and
    // the buff go. Object.keys has made its list beforehand, so deleting inside the loop is
    // harmless.
    for (const id of Object.keys(run.battles)) {
      if (--run.battles[id]! > 0) continue;
      delete run.battles[id];
      delete run.buffs[id];
    }
    if (turn.form.flag('win')) {
      // The elite is not put into got, or its key could no longer be picked up.
      if (code === Dig.elite) {
        floor.pass = true;
        run.points += FLOOR_POINTS;
        didAtFair(turn.me, turn.now, FairDeed.floor, run.layer + 1, true);
      } else floor.got.push(cell);
      // A new victory replaces an offer that was not chosen from.
      run.offer = offer(run, turn.random);
    }
    return answer(turn);
  },

  [ServerMsg.linkage_explore_choose_buff](turn) {
    const { run } = stateOf(turn.me, turn.now);
    const id = turn.form.whole('bid', 1);
    demand(run, 'notDone');
    demand(run.offer.includes(id), 'malformed');
    run.buffs[id] = (run.buffs[id] ?? 0) + 1;
    // Emptying the offer allows one choice for each victory.
    run.offer = [];
    return answer(turn);
  },
  [ServerMsg.linkage_explore_buy_buff](turn) {
    const { run, floor, cell, code } = cellIn(turn);
    const shrine = linkageDigEvents.find(({ eventID }) => eventID === code);
    demand(shrine?.buffID, 'malformed');
    demand(run.token >= shrine.costTokens!, 'short');
    use(floor, cell);
    run.token -= shrine.costTokens!;
    // A shrine's buff always stands at star 1; buying it again adds battles, not stars.
    run.buffs[shrine.buffID] = 1;
    run.battles[shrine.buffID] = (run.battles[shrine.buffID] ?? 0) + BLESSED_BATTLES;
    return answer(turn);
  },
  [ServerMsg.linkage_explore_enforce_buff](turn) {
    const { run, floor, cell, code } = cellIn(turn);
    const id = turn.form.whole('bid', 1);
    const star = run.buffs[id] ?? 0;
    // Only lasting buffs can be raised. Those with a count in run.battles are borrowed from a
    // shrine and will vanish.
    demand(code === Dig.altar && star > 0 && !(id in run.battles), 'malformed');
    demand(star < TOP_STAR, 'atTop');
    // The row at star - 1 holds the price of leaving that star: going from 1 to 2 reads row 0.
    const cost = linkageDigBuffLevels[star - 1]!.upgradeNeed;
    demand(run.token >= cost, 'short');
    use(floor, cell);
    run.token -= cost;
    run.buffs[id] = star + 1;
    return answer(turn);
  },
} satisfies Routes;
