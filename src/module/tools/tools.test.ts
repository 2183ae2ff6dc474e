/*
 * Checks the tools that prepare data for the server and for display. Enciphering, compression and
 * forms are read back with Node's own crypto and zlib or with `URLSearchParams`, so a mistake made
 * alike in writing and reading can't hide.
 */
import { createCipheriv, createDecipheriv } from 'node:crypto';
import { gunzipSync } from 'node:zlib';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { prepareLog } from './clientLog';
import { formBody } from './form';
import { isItemArtifact, isItemArtifactFrame, isItemFragment, isItemHero } from './items';
import { formatNum, formatNumKeep, formatRound } from './numbers';
import { StaticFunc } from './StaticFunc';
import { compareVersion, Decrypt, Encrypt, getCompressCheckData } from './wire';

/**
 * AES-128 takes a key and a vector of 16 bytes each, here one byte per character.
 */
const KEY = '0123456789abcdef';
const VECTOR = 'fedcba9876543210';
beforeEach(() => {
  vi.stubEnv('VITE_BODY_KEY', KEY);
  vi.stubEnv('VITE_BODY_VECTOR', VECTOR);
});
afterEach(() => vi.unstubAllEnvs());

// 'fourteen chars' becomes 16 bytes with its JSON quotes, exactly one block, so the padding adds a
// whole second one.
test.each(['a"b', 'fourteen chars', 'name=龙 🐉&x=%+/', ''])('the server reads the enciphered body "%s"', (body) => {
  const sent = Encrypt(body);
  expect(sent).toMatch(/^[\w-]+$/);
  const decipher = createDecipheriv('aes-128-cbc', KEY, VECTOR);
  const read = decipher.update(sent, 'base64url', 'utf8') + decipher.final('utf8');
  expect(JSON.parse(read)).toBe(body);
});

test('an enciphered answer is read, and a damaged one fails', () => {
  const answer = JSON.stringify(JSON.stringify({ errcode: 0, errmsg: '好' }));
  const cipher = createCipheriv('aes-128-cbc', KEY, VECTOR);
  const text = cipher.update(answer, 'utf8', 'base64') + cipher.final('base64');
  expect(Decrypt(text)).toBe(answer);
  // Changing the first cipher block garbles the beginning but leaves the padding in the last block
  // intact, so the failure may come only from decoding or parsing.
  expect(() => JSON.parse(Decrypt(`AAAA${text.slice(4)}`))).toThrow();
  expect(() => Decrypt('<html>502</html>')).toThrow();
});

test('a battle record of any size survives compression and the form', () => {
  // Large enough to rule out passing all bytes to one `String.fromCharCode` call. An unescaped "+"
  // of the Base64 would come back as a space.
  const record = JSON.stringify(Array.from({ length: 50_000 }, (_, index) => ({ index, type: index % 17, v: '伤' })));
  const sent = new URLSearchParams(formBody({ check: getCompressCheckData(record) })).get('check')!;
  expect(gunzipSync(Buffer.from(sent, 'base64')).toString()).toBe(record);
});

test('a form brings every value across unchanged', () => {
  const name = 'a+b & c=d %41 #;?/ é 🐉\n';
  // 0 and false must survive: only undefined and null are left out.
  const fields = { name, count: 0, isOn: false, troop: { 1: [101, 0] }, missing: undefined, none: null };
  expect(Object.fromEntries(new URLSearchParams(formBody(fields)))).toEqual({
    name,
    count: '0',
    isOn: 'false',
    troop: '{"1":[101,0]}',
  });
  expect(formBody({ cut: '🐉'.slice(0, 1) })).toBe('cut=%3F');
});

test('reports for the log carry no secrets and stay short', () => {
  // Breaks off inside a name, so it can't be parsed as JSON and its secrets must be found in the
  // text itself.
  const brokenOff = '{"errcode":0,"data":{"token":"tok-1","name":"Ann","sdk_token":"tok-2","sess';
  const report = {
    url: '/hero/level',
    msg: brokenOff,
    form: 'session=tok-3&name=Ann',
    nested: JSON.stringify({ a: brokenOff }),
    player: { token: 'tok-4', SDKToken: 'tok-5', name: 'Ann' },
    error: new Error('Unexpected end'),
  };
  const text = prepareLog(report);
  expect(text).not.toContain('tok-');
  expect(JSON.parse(text)).toMatchObject({
    url: '/hero/level',
    form: 'session=…&name=Ann',
    player: { name: 'Ann' },
    error: 'Error: Unexpected end',
  });

  expect(JSON.parse(prepareLog({ msg: 'x'.repeat(1e6) })).beginning.length).toBeLessThan(10_000);
  // `JSON.stringify` throws on a circle; the report then holds only the error's message.
  const round: { self?: unknown } = {};
  round.self = round;
  expect(JSON.parse(prepareLog(round)).unreadable).toContain('circular');
});

// Parts compare as numbers, so 10 is above 9. A missing part of the second version counts as 0,
// but a shorter first version is older. 'v1' gives NaN, which ends the comparison at 0.
test.each([
  ['1.14.0', '1.14.1', -1],
  ['1.2.10', '1.2.9', 1],
  ['1.2.0', '1.2', 0],
  ['1.2', '1.2.0', -1],
  ['1.14.0', '1.14.0', 0],
  ['v1.14.1', 'v1.14.0', 0],
])('version %s against %s', (one, other, sign) => {
  expect(Math.sign(compareVersion(one, other))).toBe(sign);
});

test('numbers', () => {
  expect([99_999, 100_000, 123_456, 9_999_999, 12_345_678].map(formatNum)).toEqual([
    '99999',
    '100k',
    '123k',
    '9999k',
    '12M',
  ]);
  expect([1.239, 1.2, 1.15].map((value) => formatNumKeep(value, 2))).toEqual(['1.23', '1.20', '1.15']);
  expect(formatRound(0.12345)).toBe(0.123);
  // With 500 draws from three numbers, missing one of them is practically impossible, so both
  // limits are shown to be included.
  const drawn = new Set(Array.from({ length: 500 }, () => StaticFunc.randomNum(2, 4)));
  expect([...drawn].sort()).toEqual([2, 3, 4]);
});

test('a text is cut between its characters', () => {
  // Each dragon is two UTF-16 units; counting units would leave only one.
  expect(StaticFunc.ReplaceCharEx('🐉🐉🐉', 2, '...')).toBe('🐉🐉...');
  expect(StaticFunc.ReplaceCharEx('abc', 3, '...')).toBe('abc');
});

// The numbers are hero, fragment, artifact and artifact fragment. 'art_1014' gives 1014 / 10,
// rounded down to 101.
test.each([
  ['hero_101', 101, 0, 0, 0],
  ['fragment_101+2', 0, 101, 0, 0],
  ['art_1014', 0, 0, 101, 0],
  ['artf_101', 0, 0, 0, 101],
  ['gold', 0, 0, 0, 0],
])('item key %s names its hero', (key, ...heroes) => {
  expect([isItemHero, isItemFragment, isItemArtifact, isItemArtifactFrame].map((heroOf) => heroOf(key))).toEqual(
    heroes,
  );
});
