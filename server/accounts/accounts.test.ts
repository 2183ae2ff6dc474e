/*
 * Runs servers on a throwaway folder and checks what a later one reads back from the files of an
 * earlier one. Players are changed by requests or directly in their account, the change reaches
 * the disk by timer, `write` or `close`, and another `start` on the same folder loads it. In
 * between, several tests delete, damage or block files. `started` collects the servers so that all
 * of them are closed before the folder goes.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { GameServer } from '../GameServer';
import { testPlayer, testServer } from '../testing';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'accounts-'));
});
afterEach(() => {
  // Nobody writes to a folder that is gone.
  for (const { store } of started.splice(0)) store.close();
  rmSync(folder, { recursive: true });
});

const started: GameServer[] = [];
function start(): GameServer {
  const game = testServer({ accounts: folder });
  started.push(game);
  return game;
}

const fileOf = (player: { login: { uid: number } }) => join(folder, `${player.login.uid}.json`);
const guild = 'name=Gulls&icon=1&verify=1&level=1&notice=';
/** Two friends, and the guild that the first of them has founded. */
function company() {
  const game = start();
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  ann.ask('/friend/request', `fid=${bob.login.uid}`);
  bob.ask('/friend/accept', `fid=${ann.login.uid}`);
  ann.account.stock.diamond = 5000;
  const { guildBasic } = ann.ask('/guild/create', guild);
  bob.ask('/guild/join', `gid=${guildBasic.id}`);
  return { game, ann, bob };
}

test('a change is on disk within a second and the login survives a restart', () => {
  // The timer that saves must be set under the fake clock; one set before this line would not be
  // moved by `advanceTimersByTime`.
  vi.useFakeTimers();
  const player = testPlayer(start());
  player.ask('/player/set-client-data', 'key=4&val=1');
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  const restarted = start();
  const answer = restarted.handle('/hangup/show', 'GET', { authorization: player.login.token }, '');
  expect(JSON.parse(answer).errcode).toBe(0);
  expect(restarted.store.get(player.login.uid)!.clientData).toEqual({ 4: 1 });
});

test('a request that went through is not done again after a restart', () => {
  const game = start();
  const player = testPlayer(game);
  const request = [
    '/player/set-client-data',
    'POST',
    { authorization: player.login.token },
    'key=5&val=1&time=9',
  ] as const;
  const first = game.handle(...request);
  // A second, different change tells a remembered answer from a repeated deed: had the first
  // request run again after the restart, key 5 would be back at 1.
  player.ask('/player/set-client-data', 'key=5&val=2');
  game.store.close();
  const restarted = start();
  expect(restarted.handle(...request)).toBe(first);
  expect(restarted.store.get(player.login.uid)!.clientData).toMatchObject({ 5: 2 });
});

test('a crash in mid-write costs nothing, and a damaged file only its own player', () => {
  const game = start();
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  game.store.write();
  const file = (uid: number) => join(folder, `${uid}.json`);
  // The first 100 characters under `.new` stand for a write cut short beside the complete file.
  // Bob's own file is cut instead, so he is missing, his file is set aside as `.broken`, and the
  // single warning is for him.
  writeFileSync(`${file(ann.login.uid)}.new`, readFileSync(file(ann.login.uid), 'utf8').slice(0, 100));
  writeFileSync(file(bob.login.uid), '{"uid":');
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const restarted = start();
  expect(restarted.store.get(ann.login.uid)).toEqual(ann.account);
  expect(restarted.store.get(bob.login.uid)).toBeUndefined();
  expect(readdirSync(folder)).toContain(`${bob.login.uid}.json.broken`);
  expect(warned).toHaveBeenCalledOnce();
  warned.mockRestore();
});

test('whoever deletes a player leaves nobody behind, and the number is never given again', () => {
  const { game, ann, bob } = company();
  ann.ask('/chat/send-private-msg', `msg=hi&fid=${bob.login.uid}`);
  // One missing opponent makes `mend` empty the whole list, so `/arena/opponent-show` has to find
  // five new ones at the end.
  bob.account.arena.opponents = [ann.login.uid];
  const last = testPlayer(game, 'last');
  game.store.write();
  for (const player of [ann, last]) rmSync(fileOf(player));
  const restarted = start();
  const newcomer = testPlayer(restarted, 'ann');
  // Only bob's file is left, so counting on from the files alone would give the uid of `last` a
  // second time.
  expect(newcomer.login).toMatchObject({ uid: last.login.uid + 1, friendUids: [], guildId: 0, chatDot: 0 });
  const left = testPlayer(restarted, 'bob');
  expect(left.login).toMatchObject({ friendUids: [], chatDot: 0 });
  expect(left.ask('/guild/show')).toMatchObject({ guildBasic: { name: 'Gulls', position: 1 } });
  expect(left.ask('/arena/opponent-show').opponentList).toHaveLength(5);
});

test('whoever deletes the player that he was goes on with the one in the newest zone', () => {
  const game = start();
  const old = testPlayer(game, 'ann');
  old.ask('/zone/choose', 'id=1');
  const there = testPlayer(game, 'ann');
  game.store.write();
  rmSync(fileOf(there));
  const restarted = start();
  // The deleted account was the current one, so the first login falls back to the one in the
  // newest zone. The second must find the same account and not create another.
  expect([1, 2].map(() => testPlayer(restarted, 'ann').login.uid)).toEqual([old.login.uid, old.login.uid]);
  expect([...restarted.store.all()]).toHaveLength(1);
});

test('a player can found a guild again when the world is lost, and other files are no players', () => {
  const { game, ann } = company();
  game.store.write();
  // Two names are plain numbers without a usable player: 10009 holds the uid of ann, and 10010 has
  // a record where `heroes` must be a list. With the damaged world that makes three warnings.
  for (const [name, text] of Object.entries({
    world: '{"guilds":{"20001":null}}',
    '10001_backup': readFileSync(fileOf(ann), 'utf8'),
    10009: readFileSync(fileOf(ann), 'utf8'),
    10010: '{"uid":10010,"heroes":{}}',
    notes: '[]',
  })) {
    writeFileSync(join(folder, `${name}.json`), text);
  }
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const restarted = start();
  expect(warned).toHaveBeenCalledTimes(3);
  warned.mockRestore();
  expect([...restarted.store.all()]).toHaveLength(2);
  // The number of a rejected file stays taken: 10010 is the highest one in the folder, so the next
  // uid is 10011.
  expect(testPlayer(restarted, 'newcomer').login.uid).toBe(10_011);
  const again = testPlayer(restarted, 'ann');
  expect(again.ask('/guild/create', guild).guildBasic).toMatchObject({ position: 1 });
});

test('what belongs together is kept together, also when the server dies between two files', () => {
  const game = start();
  const ann = testPlayer(game, 'ann');
  ann.account.stock.diamond = 5000;
  game.store.write();
  ann.ask('/guild/create', guild);
  // Nothing can be written at this place.
  const blocked = join(folder, 'world.json.new');
  mkdirSync(blocked);
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(game.store.write()).toBe(false);
  warned.mockRestore();
  rmSync(blocked, { recursive: true });
  const restarted = testPlayer(start(), 'ann');
  // Guild and membership live in different files. If only the player's file counted, `mend` would
  // take ann out of a guild that the world does not know.
  expect(restarted.ask('/guild/show').guildBasic).toMatchObject({ name: 'Gulls', position: 1 });
});

test('a disk that takes nothing costs nothing: the changes wait, with one warning', () => {
  vi.useFakeTimers();
  const player = testPlayer(start());
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  renameSync(folder, `${folder}-away`);
  player.ask('/player/set-client-data', 'key=4&val=1');
  // Thirty seconds without the folder may bring one warning only; once it is back, ten seconds
  // must be enough for the waiting change.
  vi.advanceTimersByTime(30_000);
  expect(warned).toHaveBeenCalledOnce();
  renameSync(`${folder}-away`, folder);
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();
  warned.mockRestore();
  expect(start().store.get(player.login.uid)!.clientData).toEqual({ 4: 1 });
});

test('a folder belongs to one server at a time, until that one is gone', () => {
  const lock = join(folder, 'server.lock');
  writeFileSync(lock, `${process.ppid} of-another-server`);
  expect(() => start()).toThrow(`process ${process.ppid}`);
  // `spawnSync` returns after the process has ended, so this pid names nobody who still runs,
  // while the parent's pid above belongs to a live process. The first lock is taken over, the
  // second is respected.
  const { pid } = spawnSync('node', ['--version']);
  writeFileSync(lock, `${pid} of-another-server`);
  const game = start();
  expect(readFileSync(lock, 'utf8')).toMatch(new RegExp(`^${process.pid} `));
  expect(game.store.close()).toBe(true);
  expect(readdirSync(folder)).not.toContain('server.lock');
});

test('an account of an earlier version gets what was added since, at every depth', () => {
  const game = start();
  const { login } = testPlayer(game);
  game.store.write();
  const file = join(folder, `${login.uid}.json`);
  // Takes away a whole list, most of `summon` and, two levels down, the boxes and troop of the
  // hunt. `best: 7` shows that a kept value wins over the default of 0 while its missing
  // neighbours are filled in.
  const { summon, mails: _, guild, ...old } = JSON.parse(readFileSync(file, 'utf8'));
  const hunt = { day: guild.hunt.day, best: 7 };
  writeFileSync(file, JSON.stringify({ ...old, summon: { draws: summon.draws }, guild: { ...guild, hunt } }));
  const account = start().store.get(login.uid)!;
  expect(account).toMatchObject({ mails: [], summon: { records: [] }, guild: { hunt: { best: 7, boxes: [] } } });
});
