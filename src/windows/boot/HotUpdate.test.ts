/*
 * Runs the update against a small HTTP server on localhost and a file system held in memory. A
 * case fills `remote`, mostly through `offer`, builds a `phone` with the installed version and
 * lets `update` run, then looks at the disk, the search paths and the number of restarts. Several
 * runs on one phone stand for several starts of the game: only its disk and the storage entry
 * carry over between them. The server and `remote` are shared, so the cases rely on running one
 * after the other.
 */
import { createHash } from 'node:crypto';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { storage } from '../../engine';
import type { NativeFiles } from '../../manager/host';
import { HotUpdate } from './HotUpdate';

const digest = (text: string) => createHash('md5').update(text).digest('hex');
/**
 * `text.length` equals the size in bytes only while the contents are plain ASCII, as they are
 * here.
 */
const project = (version: string, files: Record<string, string>, packageUrl = 'https://game/files/') => ({
  version,
  packageUrl,
  assets: Object.fromEntries(
    Object.entries(files).map(([path, text]) => [path, { size: text.length, md5: digest(text) }]),
  ),
});

/** What the update server has: path -> content; a function may answer differently each time. */
let remote: Record<string, string | (() => string | null)> = {};
let server: Server;
let base = '';

beforeAll(async () => {
  server = createServer((request, response) => {
    const found = remote[request.url!];
    const text = typeof found === 'function' ? found() : found;
    // Two kinds of failure: an unknown address gets a 404, which `download` turns into an error,
    // while null cuts the connection so that `fetch` itself rejects.
    if (text === undefined) response.writeHead(404).end();
    else if (text === null) response.destroy();
    else response.end(text);
  });
  // Port 0 lets the system pick a free one, so the address can be put together only after the
  // server listens.
  await new Promise<void>((done) => server.listen(0, 'localhost', done));
  base = `http://localhost:${(server.address() as AddressInfo).port}`;
});
afterAll(() => server.close());

/** A phone's file system in memory; https addresses lead to the test's server. */
function phone(installed: ReturnType<typeof project>) {
  const disk = new Map<string, string>();
  const files: NativeFiles & { disk: typeof disk; restarts: number; paths: string[] } = {
    disk,
    restarts: 0,
    paths: ['@assets/'],
    writablePath: '/data/',
    packaged: { version: JSON.stringify({ version: installed.version }), project: JSON.stringify(installed) },
    exists: (path) => disk.has(path),
    readText: (path) => disk.get(path)!,
    readBytes: (path) => new TextEncoder().encode(disk.get(path)!),
    writeText: (path, text) => void disk.set(path, text),
    remove: (path) => void disk.delete(path),
    move: (from, to) => {
      disk.set(to, disk.get(from)!);
      disk.delete(from);
    },
    makeFolder: () => undefined,
    searchPaths: () => files.paths,
    setSearchPaths: (paths) => {
      files.paths = paths;
    },
    restart: () => {
      files.restarts++;
    },
    // The updater sees nothing but https addresses and its own checks pass; only here is the host
    // swapped for the local server. Byte counts are not reported, so progress moves on only with
    // whole files.
    download: async (address, path) => {
      const answer = await fetch(address.replace('https://game', base));
      if (!answer.ok) throw new Error(String(answer.status));
      disk.set(path, await answer.text());
    },
  };
  return files;
}

const silent = { label: () => undefined, bar: () => undefined, mark: () => undefined };
/**
 * A first pause of 1 ms makes the four waits between five tries 1, 2, 4 and 8 ms.
 */
const update = (files: NativeFiles) => new HotUpdate(files, 'https://game/hot_prod/', silent, 1).run();

/**
 * Replaces everything the server had. A file that the manifest names but `contents` lacks
 * therefore answers 404.
 */
function offer(next: ReturnType<typeof project>, contents: Record<string, string | (() => string | null)>) {
  remote = {
    '/hot_prod/version.manifest': JSON.stringify({ version: next.version }),
    '/hot_prod/project.manifest': JSON.stringify(next),
    ...Object.fromEntries(Object.entries(contents).map(([path, text]) => [`/files/${next.version}/${path}`, text])),
  };
}

const old = project('1.14.0', { 'a.js': 'old a', 'b/c.js': 'same' });

beforeEach(() => {
  // The storage outlives a phone, so the list of fetched files from one case would otherwise reach
  // the next.
  storage.remove('updateItems');
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  return () => vi.restoreAllMocks();
});

describe('the hot update', () => {
  it('fetches what changed, moves it into place and restarts', async () => {
    const next = project('1.14.1', { 'a.js': 'new a', 'b/c.js': 'same', 'd.js': 'more' });
    let tries = 0;
    // The first two answers fail the digest and the third passes, within the five tries a file
    // has.
    offer(next, { 'a.js': () => (++tries < 3 ? 'damaged' : 'new a'), 'd.js': 'more' });
    const files = phone(old);
    expect(await update(files)).toBe(true);
    expect(files.disk.get('/data/update_assets/a.js')).toBe('new a');
    expect(files.disk.has('/data/update_assets/b/c.js')).toBe(false);
    expect(files.paths).toEqual(['/data/update_assets/', '@assets/']);
    expect(files.restarts).toBe(1);
    expect(await update(files)).toBe(false);
  });

  it('changes nothing while a file is missing, and goes on from there the next time', async () => {
    const next = project('1.14.1', { 'a.js': 'new a', 'b/c.js': 'changed' });
    let askedForA = 0;
    const a = () => {
      askedForA++;
      return 'new a';
    };
    // The connection breaks at each try, so this file uses them all up while `a.js` arrives and
    // waits in staging.
    offer(next, { 'a.js': a, 'b/c.js': () => null });
    const files = phone(old);
    expect(await update(files)).toBe(false);
    expect([...files.disk.keys()].filter((path) => path.startsWith('/data/update_assets/'))).toEqual([]);
    offer(next, { 'a.js': a, 'b/c.js': 'changed' });
    expect(await update(files)).toBe(true);
    // One request over both runs: the second found `a.js` in staging with the digest it wanted.
    expect(askedForA).toBe(1);
    // A newer version of a file that waits already is fetched again.
    const third = project('1.14.2', { 'a.js': 'newest a', 'b/c.js': 'changed' });
    // `b/c.js` is left out on purpose: its digest equals the one installed with 1.14.1, and asking
    // for it would end in a 404 and a failed run.
    offer(third, { 'a.js': 'newest a' });
    expect(await update(files)).toBe(true);
    expect(files.disk.get('/data/update_assets/a.js')).toBe('newest a');
  });

  it('leaves out what an abandoned update had fetched', async () => {
    const files = phone(old);
    offer(project('1.14.1', { 'a.js': 'unwanted', 'b/c.js': 'changed' }), { 'a.js': 'unwanted' });
    expect(await update(files)).toBe(false);
    // `a.js` is back to its installed content, so this update doesn't list it as changed, though
    // the unwanted one still lies in staging.
    offer(project('1.14.2', { 'a.js': 'old a', 'b/c.js': 'changed' }), { 'b/c.js': 'changed' });
    expect(await update(files)).toBe(true);
    // Looks at the whole disk, so a leftover in staging would show up as well.
    expect([...files.disk.keys()].filter((path) => path.endsWith('.js'))).toEqual(['/data/update_assets/b/c.js']);
  });

  it.each([
    ['an older version', JSON.stringify(project('1.13.9', { 'a.js': 'x' }))],
    ['no JSON', '<html>'],
    ['a way out of the folder', JSON.stringify(project('2.0.0', { '../../system.js': 'x' }))],
    ['an absolute path', JSON.stringify(project('2.0.0', { '/etc/x': 'x' }))],
    ['a drive', JSON.stringify(project('2.0.0', { 'c:\\x': 'x' }))],
    ['files that come unprotected', JSON.stringify(project('2.0.0', { 'a.js': 'x' }, 'http://game/files/'))],
  ])('starts the installed game when it is offered %s', async (_case, manifest) => {
    // Both addresses give the same text. The older version and the broken JSON end the run at the
    // first manifest; the others name a newer version and are refused only when the paths and the
    // package address are looked at.
    remote = { '/hot_prod/version.manifest': manifest, '/hot_prod/project.manifest': manifest };
    const files = phone(old);
    expect(await update(files)).toBe(false);
    expect([...files.disk.keys()].filter((path) => !path.endsWith('.manifest'))).toEqual([]);
    expect(files.restarts).toBe(0);
  });
});
