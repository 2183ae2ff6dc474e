/*
 * Plays the fair through its requests against a test server: the cave, its blessings, the puzzles,
 * the guidebook, the hall and the draw of guests. Most tests start from visitor, which makes a new
 * server and an enriched player, and fair then reads the stored state directly. Where play would
 * take too long or depend on luck, a test writes to that state and asks for the next request.
 * player.ask is used for answers that are needed, player.try where a refusal is expected or
 * possible.
 */
import { expect, test } from 'vitest';
import { Clock } from '../Clock';
import { Dig, STAMINA, TOP_STAR } from '../content/digging';
import { guests, PIECES, ROUND_DAYS } from '../content/linkage';
import { runOf } from '../rules/events';
import { findable } from '../rules/linkage';
import { enrich, testPlayer, testServer } from '../testing';

const DAY_MS = 86_400_000;
const troop = `troop=${JSON.stringify({ 1: [401, 101, 102, 201, 301], 2: [], 3: [] })}`;

function visitor() {
  // Each test gets its own server and account, so changes to stock or state can't leak into
  // another test. fair is a function so that it reads the current state each time.
  const game = testServer();
  const player = testPlayer(game);
  enrich(player.account);
  return { game, player, fair: () => player.account.events.linkage };
}

test('a floor of the cave is uncovered cell by cell, its elite beaten and its door opened', () => {
  const { player, fair } = visitor();
  const post = (path: string, form = '') => player.ask(`/linkage-explore/${path}`, `${form}&diff=1`).lkDig;
  let dig = post('mode');
  // A new run starts with full stamina and a single cell uncovered.
  expect([dig.energy, Object.keys(dig.opened).length]).toEqual([STAMINA, 1]);
  const floor = () => fair().dig.run!.floor;
  const far = floor().event.findIndex((_, cell) => cell < 6);
  expect(player.try('/linkage-explore/uncover', `pos=${far}&diff=1`).errmsg).toContain('could not be read');

  // Plenty of energy, so that the sweep below isn't cut short by stamina.
  fair().dig.run!.energy = 10_000;
  const fight = (cell: number) => {
    const { heroes, enemyHeroes } = player.ask('/linkage-explore/fight-show', `pos=${cell}&diff=1`);
    expect([heroes[0].l, enemyHeroes.heroes.length > 2]).toEqual([150, true]);
    player.ask('/linkage-explore/fight-start', troop);
    dig = post('fight-end', `pos=${cell}&win=true&${troop}`);
    // A won fight offers three buffs, and one must be chosen: the choice has to appear in buff and
    // empty the offer.
    const [buff] = Object.keys(dig.cBuff);
    expect(Object.keys(dig.cBuff)).toHaveLength(3);
    dig = player.ask('/linkage-explore/choose-buff', `bid=${buff}`).lkDig;
    expect([dig.buff[buff!] > 0, dig.cBuff]).toEqual([true, {}]);
  };
  // A cell refused in one pass may be accepted later, once others have been uncovered, so the
  // floor is swept repeatedly. The limit of 80 passes ends the test if the floor never gets
  // finished.
  for (let round = 0; round < 80 && !floor().pass; round++) {
    for (let cell = 0; cell < 36; cell++) {
      if (floor().opened.includes(cell)) continue;
      const { errcode } = player.try('/linkage-explore/uncover', `pos=${cell}&diff=1`);
      if (errcode) continue;
      // The branches rely on the numeric order of the Dig codes: what lies between monster and
      // box1 is simply opened, box1 to box3 are boxes. Elites are tested first and therefore
      // fought whatever their number.
      const code = floor().event[cell]!;
      if (code === Dig.monster || code === Dig.elite) fight(cell);
      else if (code > Dig.monster && code < Dig.box1) dig = post('open', `pos=${cell}`);
      else if (code >= Dig.box1 && code <= Dig.box3) {
        const [key, amount] = Object.entries(post('open', `pos=${cell}`).bRewards[cell])[0] as [string, number];
        // Opening a box only shows its content; the stock is read between opening and picking to
        // prove that picking hands it over.
        const before = player.account.stock[key] ?? 0;
        post('pick', `pos=${cell}`);
        expect(player.account.stock[key]).toBe(before + amount);
      }
    }
  }
  // Clearing the floor isn't enough: the next one stays shut until the elite's cell has been
  // picked.
  expect(player.try('/linkage-explore/next', 'diff=1').errmsg).toContain('not finished');
  post('pick', `pos=${floor().elite}`);
  dig = post('next');
  // Layers count from 0, so the second floor is 1, and it starts again with one cell uncovered and
  // its door closed.
  expect([dig.layer, Object.keys(dig.opened).length, dig.pass]).toEqual([1, 1, 0]);
  // The points are noted before settling because the settlement has to report the same number.
  const points = dig.lScore;
  expect(post('settle')).toMatchObject({ hard: 0, score: points });
});

test('blessings last some battles; altars raise what was chosen as far as stars go', () => {
  const { player, fair } = visitor();
  player.ask('/linkage-explore/mode', 'diff=1');
  const run = () => fair().dig.run!;
  // Finds the first cell with the code and marks it as uncovered without walking there. The floor
  // must contain the code, since indexOf would otherwise add -1.
  const at = (code: number) => {
    const cell = run().floor.event.indexOf(code);
    run().floor.opened.push(cell);
    return cell;
  };
  run().token = 1000;
  const shrine = at(Dig.speedShrine);
  player.ask('/linkage-explore/buy-buff', `diff=1&pos=${shrine}`);
  // The blessing is held once and lasts three battles.
  expect([run().buffs, run().battles]).toEqual([{ 1001: 1 }, { 1001: 3 }]);
  const altar = at(Dig.altar);
  const raise = (id: number) => player.try('/linkage-explore/enforce-buff', `pos=${altar}&diff=1&bid=${id}`);
  // A bought blessing can't be raised at the altar, unlike buff 101, which goes from 2 to 3 below.
  // The refusal at TOP_STAR doesn't use the altar up.
  expect(raise(1001).errcode).not.toBe(0);
  run().buffs[101] = TOP_STAR;
  expect(raise(101).errmsg).toContain('highest level');
  run().buffs[101] = 2;
  expect(raise(101).data.lkDig.buff[101]).toBe(3);
});

test('a puzzle is filled from packs, pays twice and then rests', () => {
  const { player, fair } = visitor();
  player.account.stock.allBag = 100;
  const { linkageFragmentInfo: found } = player.ask('/linkage/jigsaw-open', 'jigsawId=1&bagType=purpleBag');
  // The puzzle is still empty, so the piece can't be a spare and scores 0. A purple bag holds
  // pieces of two to four stars.
  expect(found).toMatchObject({ score: 0, star: expect.toSatisfy((star: number) => star >= 2 && star <= 4) });
  expect(player.try('/linkage/jigsaw-reward', 'jigsawId=1').errmsg).toContain('not finished');
  for (let time = 0; time < 2; time++) {
    for (let piece = 1; piece <= PIECES; piece++) {
      // Choosing a piece that is already held would be refused, and the purple bag has placed one.
      // The second round reads this list before opening anything, so collecting the reward must
      // leave an array behind.
      if (fair().puzzles.pieces[1]!.includes(piece)) continue;
      player.ask('/linkage/jigsaw-open', `jigsawId=1&bagType=allBag&fragmentId=${piece}`);
    }
    const { linkageJigsaw } = player.ask('/linkage/jigsaw-reward', 'jigsawId=1');
    expect(linkageJigsaw.round[1]).toEqual([time + 1, 2]);
  }
  // Two completions are the limit, so a third start is refused; puzzle 6 is refused because it
  // hasn't been unlocked.
  expect(player.try('/linkage/jigsaw-open', 'jigsawId=1&bagType=blueBag').errmsg).toContain('remaining count');
  expect(player.try('/linkage/jigsaw-open', 'jigsawId=6&bagType=blueBag').errcode).not.toBe(0);
});

test('the guidebook grows with tasks and diamonds, and its deluxe track with money; the next round has its own', () => {
  const { game, player } = visitor();
  const passport = () => player.ask('/linkage/pass-show').passport;
  const { task } = player.ask('/linkage/task-show');
  const login = task.find(({ taskId }: { taskId: number }) => taskId === 1);
  expect(login).toMatchObject({ now: 1, need: 1, got: 0 });
  // The first day counts for the whole round, too.
  expect(task.find(({ taskId }: { taskId: number }) => taskId === 101)).toMatchObject({ now: 1, need: 7 });
  player.ask('/linkage/task-got', 'id=1');
  // The login task brings 20 points. The 80 missing from the level then cost 160 diamonds, two for
  // each point.
  expect(passport()).toMatchObject({ pLvl: 1, pProgress: [20, 100] });
  const { diamond } = player.account.stock;
  player.ask('/linkage/buy-score');
  expect(player.account.stock.diamond).toBe(diamond! - 160);
  const { round } = passport();
  // Reward ids are the round followed by two digits, so the first one of round 3 is 301.
  expect(player.ask('/linkage/pass-got', `id=${round}01`).passport.nGot).toEqual({ [`${round}01`]: 1 });
  player.ask('/shop/buy', `productId=pay22${round}0`);
  // The free reward was already taken, so after the purchase the deluxe one is left to collect.
  expect(player.ask('/linkage/pass-got-all').passport.pGot).toEqual({ [`${round}01`]: 1 });
  game.clock.turn(14 * DAY_MS);
  // Level, purchase and claimed rewards belong to a round and start afresh in the next.
  expect(passport()).toMatchObject({ pLvl: 1, pBuy: 0, nGot: {} });
});

test('the hall pays for the best blow of the day, and stars change places for stones', () => {
  const { player } = visitor();
  const { enemyHeroes } = player.ask('/linkage/challenge/fight-show');
  expect(enemyHeroes.heroes[0].attrs.life).toBeGreaterThan(1e7);
  player.fight('/linkage/challenge', `hurt=700000&${troop}`);
  const { LinkageChallengeInfo: info } = player.ask('/linkage/challenge/get-reward');
  // One blow of 700,000 reaches two rewards, and a single request pays both; asking again is
  // refused.
  expect(info).toMatchObject({ maxHurt: 700_000, hurtRewardGot: { 1: 1, 2: 1 } });
  expect(player.try('/linkage/challenge/get-reward').errcode).not.toBe(0);

  const star = (id: number) => player.account.heroes.find(({ uuid }) => uuid === id)!;
  // Set directly, so that the exchange has two different star counts to swap.
  [star(303).s, star(401).s] = [7, 5];
  const { displaceStone } = player.account.stock;
  player.ask('/hero/exchange', 'h1=303&h2=401');
  expect([star(303).s, star(401).s]).toEqual([5, 7]);
  expect(player.account.stock.displaceStone).toBeLessThan(displaceStone!);
});

test('luck brings a guest from the round of his arrival on, and for good', () => {
  const clock = Clock.standing(Date.parse('2026-07-01T12:00:00Z'));
  // Moves on to the first day of a fair, so that each step of ROUND_DAYS below lands at the start
  // of a round.
  while (runOf('linkage', clock.now).day !== 1) clock.turn(DAY_MS);
  const { account } = testPlayer(testServer({ clock }));
  const found: number[] = [];
  for (let round = 1; round <= 7; round++) {
    found.push(guests.filter((id) => findable(account, clock.now).includes(id)).length);
    clock.turn(ROUND_DAYS * DAY_MS);
  }
  // One guest joins in each of five rounds, and the last two steps show that they stay afterwards.
  expect(found).toEqual([1, 2, 3, 4, 5, 5, 5]);
});
