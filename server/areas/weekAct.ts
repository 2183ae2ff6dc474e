/*
 * Answers the client's questions about the weekly event and hands out the prizes of its races.
 * What is open follows from the time alone, through runOf and activitiesOf; scores, claimed prizes
 * and bought packs live in the account under events.weekAct. Both routes end by building the same
 * detail from that state, so a claim must be recorded before its answer is put together.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { WeekActData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { amountsOf } from '../content/series';
import { type RaceId, weekRaces, weekShops } from '../content/weekAct';
import { demand } from '../refuse';
import { runOf } from '../rules/events';
import { boughtOf, packSales } from '../rules/packs';
import { activitiesOf, openPrizes, roundOf, weekOfRun } from '../rules/races';
import { grant } from '../rules/stock';
import type { Routes } from '../Turn';

/**
 * Object.keys gives strings, so the ids are turned back into numbers before they are compared with
 * activity.
 */
const races = Object.keys(weekRaces).map(Number) as RaceId[];
const byRace = <Value>(read: (race: RaceId) => Value) => Object.fromEntries(races.map((race) => [race, read(race)]));

const boughtIn = (me: Account, shop: number) =>
  Object.fromEntries(weekShops[shop]!.map((row) => [row.id, boughtOf(me, me.events.weekAct.bought, row)]));

/** What the client knows of the event before it looks at it. */
export function weekActInfo(me: Account, now: number) {
  const run = runOf('weekAct', now);
  const activity = activitiesOf(now);
  // Needs both: the week may have chosen a race whose days are not running now.
  const isOn = (id: number) => run.isOpen && activity.includes(id);
  // A row with buyCondition 2 lights the dot as long as its count is 0; rows with other conditions
  // never do.
  const hasGift = (shop: number) =>
    weekShops[shop]!.some((row) => row.buyCondition === 2 && !boughtOf(me, me.events.weekAct.bought, row));
  return {
    id: weekOfRun(run.number) + 1,
    open: Number(run.isOpen),
    create: run.opensAt,
    valid: run.seconds,
    activity,
    dot: Number(races.some((race) => isOn(race) && openPrizes(me, race).length > 0)),
    buyDot: Number([2, 4, 6].some((shop) => isOn(shop) && hasGift(shop))),
  };
}

/**
 * Claimed ids are stored as a list but sent as a map: [3, 5] becomes { 3: 1, 5: 1 }. A race
 * without an entry yet reads as score 0 and an empty map.
 */
const weekActDetail = (me: Account, now: number): WeekActData => ({
  ...weekActInfo(me, now),
  round: byRace((race) => roundOf(me, race)),
  score: byRace((race) => me.events.weekAct.scores[race] ?? 0),
  got: byRace((race) => Object.fromEntries((me.events.weekAct.got[race] ?? []).map((id) => [id, 1]))),
  recruitBuy: boughtIn(me, 2),
  arenaBuy: boughtIn(me, 4),
  artBuy: boughtIn(me, 6),
});

export const weekSales = packSales('weekAct', Object.values(weekShops).flat(), (me) => me.events.weekAct.bought);

export const weekAct = {
  [ServerMsg.week_act_show]: ({ me, now }) => ({ weekActDetail: weekActDetail(me, now) }),

  [ServerMsg.week_act_got]({ me, now, form }) {
    const id = form.whole('id', 1);
    // The cast checks nothing; the lookup in weekRaces on the next line turns away a number that
    // is no race.
    const race = form.whole('type', 1) as RaceId;
    demand(runOf('weekAct', now).isOpen && activitiesOf(now).includes(race) && weekRaces[race], 'over');
    demand(openPrizes(me, race).includes(id), 'notDone');
    // Recorded before the detail is built, so that the answer already shows the prize as claimed
    // and, after the last one, the next round.
    (me.events.weekAct.got[race] ??= []).push(id);
    const { rewardType, rewardNum } = weekRaces[race].find((row) => row.id === id)!;
    return { rewards: grant(me, amountsOf(rewardType, rewardNum)), weekActDetail: weekActDetail(me, now) };
  },
} satisfies Routes;
