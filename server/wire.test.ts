/*
 * Sends whole requests through a test server and checks what comes back: error codes, logins,
 * repeated requests, enciphered bodies and form decoding. Each test builds its own server, so
 * accounts don't carry over from one to the next. Where a test reads or changes an account
 * directly, it works on what the server itself keeps.
 */
import { gzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { bodyCipher } from './cipher';
import { enrich, testPlayer, testServer } from './testing';

/**
 * Base64 may contain "+", "/" and "=", so it is escaped before it goes into a form.
 */
const check = (entries: unknown) => encodeURIComponent(gzipSync(JSON.stringify(entries)).toString('base64'));
const record = '/anti/check-with-compress';

// Rows that expect success leave out the last column; the empty default then matches any message.
test.each([
  ['a field without a name is passed over', '/player/user-detail', 'op=10001&2', 0],
  ['a path outside the table', '/player/fly', '', 40001, "doesn't know"],
  ['a missing number', '/hero/level', '', 40001, 'could not be read'],
  ['a number that is none', '/hero/level', 'h=101;2', 40001, 'could not be read'],
  ['a hero in two seats', '/barrier/update-troop', 'small=1&troop={"1":[101,101]}', 40001, 'could not be read'],
  ['a battle record', record, `check=${check([{ index: 0, type: 17 }])}`, 0],
  ['a record with an unknown event', record, `check=${check([{ index: 0, type: 18 }])}`, 40001, 'could not be read'],
  ['a record that is no gzip', record, 'check=AAAA', 40001, 'could not be read'],
])('%s', (_, path, form, errcode, errmsg = '') => {
  const answer = testPlayer(testServer()).try(path, form);
  expect(answer).toMatchObject({ errcode, errmsg: expect.stringContaining(errmsg) });
});

test('a login ends the one before it, and a suspended player is told who they are', () => {
  const game = testServer();
  const first = testPlayer(game);
  // Both use the default name, so this logs in to the same account and ends the first token.
  const second = testPlayer(game);
  expect(second.login).toMatchObject({ uid: first.login.uid, newUser: 0 });
  expect(first.try('/player/resource').errcode).toBe(40005);
  second.account.suspended = true;
  expect(second.try('/player/resource')).toMatchObject({ errcode: 40004, errmsg: String(second.login.uid) });
});

test('a login tells what waits', () => {
  const game = testServer();
  const first = testPlayer(game);
  // The state of a new account; the last check repeats it with two dots changed.
  const dots = { smArtDot: 1, rankingDot: 1, vornHouseDot: 0, gvgDot: 0 };
  expect(first.login).toMatchObject(dots);
  enrich(first.account);
  for (let i = 0; i < 3; i++) first.ask('/summon/artifact');
  first.ask('/ranking/show');
  first.ask('/ranking/grade-reward', 'id=1');
  first.ask('/vorn-house/goto-community', 'type=facebook');
  first.ask('/guild/create', 'name=Gulls&icon=1&verify=1&level=1&notice=');
  // Five days in milliseconds. The clock stands still otherwise, so time passes only here.
  game.clock.turn(5 * 86_400_000);
  first.ask('/ranking/show');
  const second = testPlayer(game);
  expect(second.login).toMatchObject({ ...dots, vornHouseDot: 1, gvgDot: 1 });
});

test('what a browser sends twice is done once, and answered as the first time', () => {
  const game = testServer();
  const { login, account } = testPlayer(game);
  account.stock.diamond = 5000;
  // The time is set by hand, since the stamp of testPlayer would make every request a new one.
  const buy = (time: number, token = login.token) =>
    game.handle('/summon/senior', 'POST', { authorization: token }, `buyType=2&buy10=false&time=${time}`);
  const first = buy(1);
  expect(JSON.parse(first).errcode).toBe(0);
  const left = game.store.get(login.uid)!.stock.diamond;
  // Others play on while the line is cut.
  const other = testPlayer(game, 'other');
  // 400 requests come between the purchase and its repetition, half from another player and half
  // log lines under this player's uid.
  for (let i = 0; i < 200; i++) {
    other.ask('/player/set-client-data', `key=4&val=${i}`);
    game.handle('/basic/log', 'POST', { authorization: String(login.uid) }, `log=${i}`);
  }
  // The array is filled from left to right, so the diamonds are read after the repeated purchase:
  // same answer, same stock.
  expect([buy(1), game.store.get(login.uid)!.stock.diamond]).toEqual([first, left]);
  // The same body under another player's token must not get the first player's answer.
  expect(buy(1, testPlayer(game, 'another').login.token)).not.toBe(first);
  // Only the time differs, which is enough to make this a purchase of its own.
  buy(2);
  expect(game.store.get(login.uid)!.stock.diamond).toBeLessThan(left!);
});

test('an enciphered request gets an enciphered answer, a plain one a plain one', () => {
  const cipher = bodyCipher('0123456789abcdef', 'fedcba9876543210');
  const game = testServer({ cipher });
  // Turns the cipher's base64 into the form that needs no escaping in a request.
  const body = Buffer.from(cipher.write('debug=tester&time=1'), 'base64').toString('base64url');
  const answer = game.handle('/basic/login', 'POST', {}, body);
  expect(JSON.parse(cipher.read(answer)).data.newUser).toBe(1);
  // The same name logs in again in plain text. testPlayer parses the answer as JSON directly, so
  // an enciphered one would fail here.
  expect(testPlayer(game).login.newUser).toBe(0);
});

test('text reaches the account as it was typed', () => {
  const player = testPlayer(testServer());
  // Unescaped, "&" would end the field, "+" would turn into a space and "%" would begin an escape.
  expect(player.ask('/setting/name', `name=${encodeURIComponent('A&B+100% ü')}`).name).toBe('A&B+100% ü');
});

test('every kind of login record finds its own account again', () => {
  const game = testServer();
  const records = [
    'debug=ann',
    'account=ann&session=s&packageId=1&channel=x&phoneType=y&isIos=0',
    'code=c&channel=&language=en&shareCode=',
    'code=c1&cp_uid=7&sdk_token=t%2541&openid=o&uid=9&k=false',
    'code=c&channel=&language=en&shareCode=&sdk_token=t&uid=9&game=g&channel_label=l&h5=true',
  ];
  const login = (body: string) => JSON.parse(game.handle('/basic/login', 'POST', {}, body)).data.uid;
  const uids = records.map(login);
  // No two records may share an account, though the third and the fifth carry the same code.
  expect(new Set(uids).size).toBe(records.length);
  // A second round in the same order must lead to the same accounts.
  expect(records.map(login)).toEqual(uids);
});
