import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { testPlayer, testServer } from '../testing';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'accounts-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

test('a change is on disk within a second and the login survives a restart', () => {
  vi.useFakeTimers();
  const player = testPlayer(testServer({ accounts: folder }));
  player.ask('/player/set-client-data', 'key=4&val=1');
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  const restarted = testServer({ accounts: folder });
  const answer = restarted.handle('/hangup/show', 'GET', { authorization: player.login.token }, '');
  expect(JSON.parse(answer).errcode).toBe(0);
  expect(restarted.store.get(player.login.uid)!.clientData).toEqual({ 4: 1 });
});

test('a crash in mid-write costs nothing, and a damaged file only its own player', () => {
  const game = testServer({ accounts: folder });
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  game.store.write();
  const file = (uid: number) => join(folder, `${uid}.json`);
  writeFileSync(`${file(ann.login.uid)}.new`, readFileSync(file(ann.login.uid), 'utf8').slice(0, 100));
  writeFileSync(file(bob.login.uid), '{"uid":');
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const restarted = testServer({ accounts: folder });
  expect(restarted.store.get(ann.login.uid)).toEqual(ann.account);
  expect(restarted.store.get(bob.login.uid)).toBeUndefined();
  expect(readdirSync(folder)).toContain(`${bob.login.uid}.json.broken`);
  expect(warned).toHaveBeenCalledOnce();
  warned.mockRestore();
});

test('an account of an earlier version gets what was added since', () => {
  const game = testServer({ accounts: folder });
  const { login } = testPlayer(game);
  game.store.write();
  const file = join(folder, `${login.uid}.json`);
  const { summon, mails: _, ...old } = JSON.parse(readFileSync(file, 'utf8'));
  writeFileSync(file, JSON.stringify({ ...old, summon: { draws: summon.draws } }));
  const account = testServer({ accounts: folder }).store.get(login.uid)!;
  expect(account).toMatchObject({ mails: [], summon: { records: [] } });
});
