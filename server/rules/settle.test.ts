/*
 * Checks that prizes left unclaimed arrive by mail once their time is up, and not before. Each
 * case sets a standing clock, puts earnings into a test player's account, turns the clock and then
 * sends an ordinary request, since that is what makes the server settle the days between. The
 * letters in the account are then compared with the expected ones. `settle` is never called
 * directly, so the cases also cover the way to it.
 */
import { expect, it } from 'vitest';
import type { Account } from '../accounts/Account';
import { Clock } from '../Clock';
import type { letters } from '../content/letters';
import { PIECES } from '../content/linkage';
import { upTo } from '../content/series';
import { enrich, testPlayer, testServer } from '../testing';
import { runOf } from './events';

const DAY = 86_400_000;
const WEDNESDAY = Date.parse('2026-07-01T12:00:00Z');
const troop = `troop=${JSON.stringify({ 1: [101, 102, 103, 201, 202], 2: [], 3: [] })}`;

type Visitor = ReturnType<typeof testPlayer>;
const hall = ({ fight }: Visitor) => fight('/linkage/challenge', `hurt=700000&${troop}`);
const trial = ({ fight }: Visitor) => fight('/trial', `h=700000&${troop}`);
const cave = ({ account }: Visitor) => Object.assign(account.events.linkage.dig, { score: 700, best: 12, place: 5 });
/**
 * The points are written after the request, so nothing that the request does to the pass can
 * overwrite them.
 */
const guidebook = (player: Visitor) => {
  player.ask('/linkage/pass-new');
  player.account.events.linkage.pass.points = 250;
};
const deeds = (player: Visitor) => {
  player.ask('/linkage/pass-new');
  Object.assign(player.account.events.linkage.tasks.sinceRound, { puzzle: 1, bag: 10, merchant: 5 });
};
const puzzle = ({ account }: Visitor) => Object.assign(account.events.linkage.puzzles.pieces, { 1: upTo(PIECES) });
/**
 * `openPrizes` goes by the scores alone and does not ask which races are on this week, so writing
 * the scores is enough.
 */
const race = ({ account }: Visitor) => Object.assign(account.events.weekAct.scores, { 1: 1e6, 3: 1e6, 5: 1e6 });
const draws = ({ account }: Visitor) => Object.assign(account.events.limitRecruit, { score: 310 });
const topUp = ({ account }: Visitor) => {
  // Replaces the creation time of 0 that the test body has set just before, so that the first days
  // begin on this Wednesday.
  account.createdAt = WEDNESDAY;
  account.newcomer.topUpDays = 2;
};

// The days lie on either side of a limit: one day later is Thursday of the same week, seven days
// later is another week, and the first days still run after 13 days but not after 14. `mails`
// names the letters in the order expected, with the collected leftovers last.
it.each<[what: string, earn: (player: Visitor) => unknown, days: number, mails: (keyof typeof letters)[]]>([
  ['a blow in the hall, its boxes not claimed', hall, 1, ['hall', 'leftovers']],
  ['a blow in the trial, its boxes not claimed', trial, 1, ['trial', 'leftovers']],
  ['a season in the cave, which goes on', cave, 1, []],
  ['a season in the cave, which is over', cave, 7, ['cave', 'leftovers']],
  ['steps of the guidebook, whose round goes on', guidebook, 1, []],
  ['steps of the guidebook, whose round is over', guidebook, 14, ['leftovers']],
  ['tasks of the guidebook, whose round is over', deeds, 14, ['leftovers']],
  ['a puzzle of the fair, which goes on', puzzle, 14, []],
  ['a puzzle of the fair, which is over', puzzle, 84, ['leftovers']],
  ['a race of the week, which goes on', race, 1, []],
  ['a race of the week, which is over', race, 7, ['leftovers']],
  ['a full score of the limited recruitment, which goes on', draws, 1, []],
  ['a full score of the limited recruitment, which is over', draws, 14, ['leftovers']],
  ['purchases in the first days, which go on', topUp, 13, []],
  ['purchases in the first days, which are over', topUp, 14, ['leftovers']],
])('pays once for %s', (_, earn, days, mails) => {
  const game = testServer({ clock: Clock.standing(WEDNESDAY) });
  const player = testPlayer(game);
  enrich(player.account);
  // An old hand, whose first days are long over, and who owns nobody that comes to town.
  const heroes = player.account.heroes.filter(({ uuid }) => uuid < 300);
  // With the mails emptied, the comparisons see only letters sent from here on. This must come
  // before `earn`, which may set another creation time.
  Object.assign(player.account, { mails: [], createdAt: 0, heroes });
  earn(player);
  const paid = (me: Account) => me.mails.map(({ letter }) => letter).reverse();
  // Earning alone must not send anything; only the turn of the day may.
  expect(paid(player.account)).toEqual([]);
  game.clock.turn(days * DAY);
  player.ask('/linkage/show');
  expect(paid(player.account)).toEqual(mails);
  // A letter without rewards would pass the comparison of names, so the contents are checked as
  // well.
  expect(player.account.mails.every(({ rewards }) => Object.keys(rewards).length > 0)).toBe(true);
  // Cases without letters stop here, because a further 14 days would end some of their runs, such
  // as the cave's season, and rightly bring a letter.
  if (mails.length === 0) return;
  // A second long absence must add nothing: what was paid has to be marked as claimed or reset.
  game.clock.turn(14 * DAY);
  player.ask('/linkage/show');
  expect(paid(player.account)).toEqual(mails);
});

it('sends what was spent for in the carnival on the day after', () => {
  const clock = Clock.standing(WEDNESDAY);
  // Moves on day by day until the carnival's second day, so the test does not depend on where its
  // run falls in the calendar.
  while (runOf('spring', clock.now).day !== 2) clock.turn(DAY);
  const player = testPlayer(testServer({ clock }));
  player.account.mails = [];
  // Written into the counts of the current day, which must still be there when the next request
  // settles that day.
  player.account.today.used.diamondsSpent = 200;
  clock.turn(DAY);
  const { spring } = player.ask('/mail/show');
  expect(player.account.mails).toMatchObject([{ letter: 'leftovers' }]);
  // The new day starts from nothing: yesterday's 200 diamonds were paid for by letter and no
  // longer count.
  expect(spring).toMatchObject({ day: 3, welfareDiamond: 0 });
});
