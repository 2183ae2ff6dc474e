/*
 * Runs a real server and talks to it over sockets and HTTP, to check who gets into the push
 * channel and what they hear there. Every test has a server of its own, and `connect` sends a
 * token as the first frame. `heard` takes the next frame to come, so a push that must stay unheard
 * is tested by the frame that follows it.
 */
import { once } from 'node:events';
import { request } from 'node:http';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { createServer } from './createServer';
import { testPlayer } from './testing';

let server: ReturnType<typeof createServer>;
let port: number;
beforeEach(async () => {
  server = createServer({ files: 'server/content' });
  port = await server.listen();
});
afterEach(() => server.close());

/**
 * Waits for the open event, since `ws` throws on a send while it is still connecting. The push
 * channel reads just `type` and `content`, so the uid and zone given here decide nothing.
 */
async function connect(token: string) {
  const socket = new WebSocket(`ws://localhost:${port}/ws`);
  await once(socket, 'open');
  const frame = (type: string, content = '') => JSON.stringify({ type, fromUid: 1, zoneId: 1, content });
  socket.send(frame('login', token));
  return { socket, frame };
}
const heard = async (socket: WebSocket) => JSON.parse(String((await once(socket, 'message'))[0]));

test('a player with a token hears the server, the heartbeat, the next visitor and their own pushes', async () => {
  const { login } = testPlayer(server.game);
  const { socket, frame } = await connect(login.token);
  expect((await heard(socket)).type).toBe('debug');
  socket.send(frame('heartBeat'));
  expect((await heard(socket)).type).toBe('heartBeat');
  // One heartbeat brings two frames here, and a second `heard` might begin to listen too late for
  // the latter. Collecting them also checks their order.
  const types: string[] = [];
  socket.on('message', (data) => types.push(JSON.parse(String(data)).type));
  server.game.clock.turn(14 * 86_400_000);
  socket.send(frame('heartBeat'));
  await expect.poll(() => types).toEqual(['limitRecruit', 'heartBeat']);
  server.game.onPush({ uid: login.uid + 1, type: 'mailDot', content: '' });
  server.game.onPush({ uid: login.uid, type: 'friend:del', content: '{"fid":7}' });
  expect(await heard(socket)).toMatchObject({ type: 'friend:del', content: '{"fid":7}' });
  // A later login replaces the token, so the push below passes the old connection by. Its
  // heartbeat is still answered, as that depends on the connection's uid and not on the token.
  testPlayer(server.game);
  server.game.onPush({ uid: login.uid, type: 'chat:private', content: 'for the later login' });
  socket.send(frame('heartBeat'));
  expect((await heard(socket)).type).toBe('heartBeat');
});

test.each(['', '10001-abc'])('a stranger with the token "%s" is shown out', async (token) => {
  testPlayer(server.game);
  const { socket } = await connect(token);
  expect((await once(socket, 'close'))[0]).toBe(4401);
});

// The first has an object as its content and the second is no JSON, so `readFrame` gives null for
// both. The third exceeds `maxPayload`, and `ws` closes with 1009 by itself.
test.each([
  ['a token that is none', '{"type":"login","content":{"length":500000000}}', 4400],
  ['no frame at all', 'hello', 4400],
  ['a frame that is too long', JSON.stringify({ type: 'login', content: '1'.repeat(5000) }), 1009],
])('%s ends the connection at once', async (_, text, code) => {
  testPlayer(server.game);
  const socket = new WebSocket(`ws://localhost:${port}/ws`);
  await once(socket, 'open');
  socket.send(text);
  expect((await once(socket, 'close'))[0]).toBe(code);
});

test('pages from elsewhere reach neither the login nor the push channel, nor does a mere picture', async () => {
  const ann = testPlayer(server.game, 'ann');
  const ask = (method: string, path: string, headers = {}) =>
    new Promise((done) => {
      const sent = request({ port, host: 'localhost', method, path, headers }, (answer) => done(answer.statusCode));
      sent.end(method === 'POST' ? 'debug=ann' : undefined);
    });
  const origin = 'https://example.com';
  expect(await ask('POST', '/basic/login', { origin })).toBe(403);
  expect(await ask('POST', '/basic/login', { host: 'example.com' })).toBe(403);
  expect(await ask('GET', '/basic/login?debug=ann')).toBe(200);
  // The status 200 alone would not show that the GET logged nobody in; the unchanged token does.
  expect(ann.account.token).toBe(ann.login.token);
  const [error] = await once(new WebSocket(`ws://localhost:${port}/ws`, { origin }), 'error');
  expect(error.message).toContain('401');
  expect(await ask('POST', '/basic/login')).toBe(200);
  expect(ann.account.token).not.toBe(ann.login.token);
});

test('the same port answers requests and keeps its files in their folder', async () => {
  const ask = (path: string, init?: RequestInit) => fetch(`http://localhost:${port}${path}`, init);
  const login = await (await ask('/basic/login', { method: 'POST', body: 'debug=ann&time=1' })).json();
  expect((await (await ask(new URL(login.data.configUrl).pathname)).json()).constConfig.countDown).toBeGreaterThan(0);
  expect((await ask('/index.ts')).status).toBe(200);
  // The slashes are encoded because `fetch` would resolve a plain `../` before sending, and the
  // server would not see it.
  expect((await ask('/..%2f..%2fpackage.json')).status).toBe(404);
});
