/** Whoever looks at something, or at somebody, still knows afterwards what he knew of himself. */
import { expect, it } from 'vitest';
import { routes } from '../../server/areas';
import { Dig } from '../../server/content/digging';
import { sailorId } from '../../server/content/gvg';
import { heroOf } from '../../server/rules/stock';
import { enrich, testPlayer } from '../../server/testing';
import { resetGameData } from '../data/GameData';
import { Global } from '../data/Global';
import { byMethod, type GetPath, type PostPath } from '../data/ServerMsg';
import { changes, known, playEachTest, until } from '../windows/testKit';
import { ask } from './act';
import { isQuestion } from './network/requestKinds';
import { session } from './network/session';

const play = playEachTest();
// As the login has it.
Global.language = 'en';

const MONDAY = Date.parse('2026-07-06T12:00:00Z');
const HOUR = 3_600_000;
const OTHER = 10002;
const CAPTAIN = 1060;
const CELL = 3;

/** What questions need to know, where that is anything. */
const forms: Partial<Record<string, string>> = {
  '/player/set-client-data': 'key=1&val=1',
  '/player/user-detail': `op=${OTHER}`,
  '/friend/fight-show': `op=${OTHER}`,
  '/chat/show-private-msg': `fid=${OTHER}`,
  '/hero/quality-preview': 'h=101',
  '/hero/reset-preview': 'h=101',
  '/hero/equip-level-preview': 'h=401&p=1',
  '/hero/equip-reset-preview': 'h=401&p=1',
  '/artifact/latitude-preview': 'hid=401&pos=1',
  '/mail/detail': 'id=1',
  '/task/show': 'g=d',
  '/barrier/fight-show': 'small=1',
  '/tower/show': 's=1',
  '/tower/troop': 'id=3',
  '/fam/fight-show': 'type=1&id=1',
  '/arena/fight-show': `op=${CAPTAIN}&fightType=challenge`,
  '/ranking/robot-detail': `op=${CAPTAIN}`,
  '/guild/search': 'gid=20011',
  '/guild-hunting/fight-show': 'h=9000',
  '/guild-war/fight-show': 'p=2&o=1005',
  '/guild-war/guild-name': 'o=1005',
  '/guild-war/revenge': 'o=1005',
  '/guild-war/rank': 'rt=1',
  '/gvg/fight-show': `o=${sailorId(0, 1)}`,
  '/gvg/player-record': 'o=10001',
  '/linkage-explore/fight-show': `diff=1&pos=${CELL}`,
  '/pay/quill/check-order': 'orderNo=A1',
  '/pay/brisk/check-order': 'orderNo=A1',
};

/**
 * The list is drawn from the server's own routes: a path counts if it has a GET form, or if
 * `isQuestion` accepts its POST form. A new route of that kind is therefore looked at without
 * being added here, but needs an entry in `forms` if it takes parameters.
 */
const questions = Object.keys(routes).filter((path): path is GetPath | PostPath => {
  const { get, post } = byMethod(path as GetPath);
  return !!get || isQuestion(post!);
});

/** Somebody without a guild, on a day of the festival. He and the other have no hero in common. */
function begin(): void {
  const { game, player } = play;
  for (const [{ account }, ...ids] of [
    [player, 401, 101, 102] as const,
    [testPlayer(game, 'other'), 201, 202] as const,
  ]) {
    enrich(account);
    // The two id lists are disjoint, so a hero of the other that slips into the player's own data
    // shows up as a change.
    account.heroes = account.heroes.filter(({ uuid }) => ids.some((id) => id === uuid));
    account.story.troop[1] = [ids[0]];
  }
  // These two requests must come before `dig.run!` is read below, which relies on a run being
  // there.
  player.ask('/linkage/challenge/new');
  player.ask('/linkage-explore/mode', 'diff=1');
  const { account } = player;
  Object.assign(heroOf(account, 401)!, { l: 60, e: { 1: 5 }, ld: { 1: 2 }, atf: { a: 1, q: 1, s: 0, u: 4011 } });
  account.friends.list.push(OTHER, CAPTAIN);
  account.arena.opponents = [CAPTAIN];
  // The order `A1` and the opened `CELL` with its monster are what `forms` names in its order
  // checks and its explore fight.
  account.orders.A1 = { product: 'pay1002', paid: false };
  const { floor } = account.events.linkage.dig.run!;
  floor.opened.push(CELL);
  floor.event[CELL] = Dig.monster;
  floor.monsters[CELL] = 10_001;
}

/** Later he has one, with its ships at sea. */
function joinIn(): void {
  const { game, player } = play;
  // `turn` takes a span, not a moment: the difference lands on Monday noon UTC, and the 25 hours
  // below lead to Tuesday 13:00.
  game.clock.turn(MONDAY - game.clock.now);
  player.ask('/guild/create', 'icon=2&name=Herons&notice=&verify=1&level=1');
  game.store.world.guilds[player.account.guild.id]!.earned.before = 100;
  player.ask('/gvg/sign-up');
  game.clock.turn(25 * HOUR);
}

const answered = new Set<string>();

/**
 * Returns no entry or one: the first change is enough to name the path. `done` notes the answer,
 * while the wait hangs on `end`. A path without an entry in `forms` sends an empty body.
 */
async function look(path: GetPath | PostPath): Promise<string[]> {
  const before = known();
  let isOver = false;
  ask({
    ...byMethod(path),
    body: Object.fromEntries(new URLSearchParams(forms[path])),
    done: () => answered.add(path),
    end: () => (isOver = true),
  });
  await until(() => isOver);
  return changes(before, known())
    .slice(0, 1)
    .map((change) => `${path}: ${change}`);
}

async function lookAtEverything(): Promise<string[]> {
  // The first look at some things is news to the server.
  for (const path of questions) await look(path);
  // The new session and the emptied data come before entering again, so that the comparisons start
  // from what a login brings.
  session.next();
  resetGameData();
  play.enter();
  const faults: string[] = [];
  // Strictly one after the other, since `look` compares shared state before and after. The second
  // round also asks each question after all the others have been answered.
  for (const path of [...questions, ...questions]) faults.push(...(await look(path)));
  return faults;
}

it('every question leaves alone what it does not ask for', async () => {
  begin();
  expect(await lookAtEverything()).toEqual([]);
  joinIn();
  expect(await lookAtEverything()).toEqual([]);
  // A question that got no answer changes nothing and would pass above. `answered` is never
  // emptied, so one answer in either state is enough.
  expect(questions.filter((path) => !answered.has(path))).toEqual([]);
});
