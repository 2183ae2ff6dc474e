/*
 * Tests the request queue against a transport that the test itself plays. `slowServer` lists the
 * requests as they go out; a test answers or breaks one, lets the promises run with `settled`, and
 * looks at what went out next and which callbacks ran. As the queue sends one request at a time,
 * the next entry usually exists only after the one before it has been dealt with. The queue, the
 * views and the transport are shared by the tests, so they are put back after each.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameData } from '../../data/GameData';
import { stage } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { registerPrefabs } from '../../prefabs';
import { renewal } from '../renewal';
import { initToasts, Toast } from '../Toast';
import { ViewManager } from '../ViewManager';
import { ViewType } from '../ViewType';
import { errorLog } from './clientLog';
import { type AnswerEnvelope, Http, type Transport } from './Http';
import { session } from './session';

const http = Http._ins;
/**
 * An `errcode` of 0 means success, so `answer(data)` alone is a good answer, and another code
 * makes it a refusal.
 */
const answer = (data: unknown, errcode = 0, errmsg = '') => JSON.stringify({ errcode, errmsg, data });
const get = (url: string, success: (data: any) => void, error?: (envelope?: AnswerEnvelope) => void) =>
  http.getReq(url, '', success, error);
/**
 * Twenty turns of the promise queue and no timer, so it works with faked timers too. It is enough
 * for an answer to pass through the queue, but the pause before a repeat has to be played with
 * `stage.step`.
 */
const settled = async () => {
  for (let i = 0; i < 20; i++) await Promise.resolve();
};

/** A server that answers when the test says so. */
function slowServer() {
  // Entries stand in the order of sending, repeats included, so the length tells how many requests
  // have gone out.
  const waiting: { path: string; init: RequestInit; reply: (text: string) => void; reset: () => void }[] = [];
  Http.transport = (address, init) =>
    new Promise((reply, reject) => {
      // The query is cut off so that tests can compare bare paths. `reset` acts as a broken
      // connection; an entry that is left alone is a server that never answers.
      waiting.push({ path: address.split('?')[0]!, init, reply, reset: () => reject(new Error('reset')) });
    });
  return waiting;
}

const toasts: string[] = [];
/**
 * Kept while the module loads, before a test puts its own in.
 */
const usual: Transport = Http.transport;

beforeEach(async () => {
  registerPrefabs();
  await initToasts();
  await ViewManager._ins.ready;
  vi.spyOn(Toast, 'show').mockImplementation((text) => void toasts.push(text));
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Emptied in place, because the mock above writes to this same array.
  toasts.length = 0;
  // The space makes it visible whether the header carries the token encoded.
  GameData.PlayerData.token = 'to ken';
});

afterEach(() => {
  http.clearSerialize();
  ViewManager._ins.destroyAllView();
  Http.transport = usual;
  vi.restoreAllMocks();
  vi.useRealTimers();
  stage.step(0);
});

describe('the request queue', () => {
  it('lets what the player waits for pass the questions that nobody waits for', async () => {
    const waiting = slowServer();
    const heard: string[] = [];
    const quietly = (url: string) => http.getReq(url, '', () => heard.push(url), undefined, { quiet: true });
    quietly('/first');
    http.postReq('/done', '', () => heard.push('/done'), undefined, { quiet: true });
    quietly('/second');
    quietly('/third');
    // `/first` is already out. `/done` passes the other quiet ones as a post, `/third` because it
    // is hurried and `/tapped` because it is not quiet, which leaves `/second` for the end.
    http.hurry('/third', '');
    get('/tapped', () => heard.push('/tapped'));
    for (let i = 0; i < 5; i++) {
      waiting[i]!.reply(answer({}));
      await settled();
    }
    expect(heard).toEqual(['/first', '/done', '/third', '/tapped', '/second']);
  });

  it('lets the player pass a question of nobody’s whose answer got lost', async () => {
    const waiting = slowServer();
    const heard: string[] = [];
    http.getReq('/quiet', '', () => heard.push('/quiet'), undefined, { quiet: true, time: 1 });
    get('/tapped', () => heard.push('/tapped'));
    // The lost question falls behind the tap: entry 1 is `/tapped`, and entry 2 is `/quiet` going
    // out again.
    waiting[0]!.reset();
    for (let i = 1; i < 3; i++) {
      await settled();
      waiting[i]!.reply(answer({}));
    }
    await settled();
    expect(heard).toEqual(['/tapped', '/quiet']);
  });

  it.each([
    ['after a phone has had time to change its network', 0, 3],
    ['at once when others wait', 1, 0.3],
  ])('goes out a last time %s', async (_case, others, pause) => {
    const server = slowServer();
    http.postReq('/tapped', '', () => undefined, undefined, { time: 1 });
    let seconds = 0;
    // The first sending and its repeat are both broken, and the inner loop counts stage time until
    // another goes out. It starts from 0 each time, so what remains is the pause before the third:
    // 30 steps of 0.1 when alone, 3 steps once `/next` is waiting.
    for (const tries of [1, 2]) {
      server.at(-1)!.reset();
      await settled();
      if (tries === 2 && others) get('/next', () => undefined);
      for (seconds = 0; server.length === tries; seconds += 0.1) stage.step(0.1);
    }
    expect(seconds).toBeCloseTo(pause);
  });

  it('keeps a thousand requests in order, with one in flight', async () => {
    let inFlight = 0;
    let most = 0;
    Http.transport = async () => {
      most = Math.max(most, ++inFlight);
      await Promise.resolve();
      inFlight--;
      return answer(null);
    };
    const order: number[] = [];
    await new Promise<void>((done) => {
      // `push` returns the new length, so the thousandth answer fulfils the promise.
      for (let i = 0; i < 1000; i++) get('/a', () => order.push(i) === 1000 && done());
    });
    expect(order).toEqual(Array.from({ length: 1000 }, (_, i) => i));
    expect(most).toBe(1);
  });

  it('lets no report of an error end the login, hold up the queue or cause another', async () => {
    const server = slowServer();
    // Without a token a report is not sent at all.
    GameData.PlayerData.token = '';
    errorLog({ errorMsg: 'before the login' });
    expect(server).toHaveLength(0);
    GameData.PlayerData.token = 'token';
    errorLog({ errorMsg: 'x' });
    errorLog({ errorMsg: 'y' });
    get('/a', () => undefined);
    // For an ordinary request 40005 ends the login and an unreadable page shows a toast; a report
    // must cause neither. That the third entry is `/a` shows that the queue has moved on.
    server[0]!.reply(answer(null, 40005));
    await settled();
    server[1]!.reply('<html>');
    await settled();
    expect([server.length, server.at(-1)!.path.endsWith('/a'), toasts]).toEqual([3, true, []]);
    expect(ViewManager._ins.isWanted(ViewType.CfgUpdateView)).toBe(false);
  });

  it('asks once more, and only once, for what many pushes have changed meanwhile', async () => {
    const server = slowServer();
    const renew = renewal({ get: '/shop/show' });
    // The first call sends at once; the other 29 come while it is under way and together make one
    // repeat.
    for (let i = 0; i < 30; i++) renew();
    expect(server).toHaveLength(1);
    server[0]!.reply(answer({}));
    await settled();
    expect(server).toHaveLength(2);
    server[1]!.reply(answer({}));
    await settled();
    expect(server).toHaveLength(2);
    renew();
    expect(server).toHaveLength(3);
  });

  it('writes the form, the time and the headers', async () => {
    const server = slowServer();
    http.postReq('/hero/level', 'h=101', () => undefined);
    http.postReq('/basic/login', '', () => undefined);
    // `time` goes behind the form, and stands without a leading `&` if the form is empty, as in
    // the login below. The login also goes without `Authorization`, although a token is set.
    expect(server[0]!.init.body).toMatch(/^h=101&time=\d+$/);
    expect(server[0]!.init.headers).toMatchObject({ Authorization: 'to%20ken', lang: 'zh', channel: 'tw' });
    server[0]!.reply(answer(null));
    await settled();
    expect(server[1]!.init.body).toMatch(/^time=\d+$/);
    expect(server[1]!.init.headers).toMatchObject({ lastURL: '/hero/level' });
    expect(server[1]!.init.headers).not.toHaveProperty('Authorization');
  });

  it('sends a log as it stands to whom it is for, and minds no answer', async () => {
    const server = slowServer();
    const sent = vi.fn();
    http.postReq('https://log.example/a', '{"b":1}', sent, undefined, { isLog: true });
    const { path, init, reply } = server[0]!;
    // The body gets no `time`, and neither the token nor the game's other headers go along to the
    // foreign host.
    expect([path, init.body, Object.keys(init.headers!)]).toEqual([
      'https://log.example/a',
      '{"b":1}',
      ['Content-Type'],
    ]);
    reply('thanks');
    await settled();
    expect(sent).toHaveBeenCalledOnce();
  });

  it.each([
    { text: answer(null, 7, 'Not enough gold'), shown: ['Not enough gold'], refused: true, frees: false },
    { text: answer(null, 40003, 'quiet'), shown: [], refused: true, frees: false },
    { text: '<html>502</html>', shown: [t('ERROR_2')], refused: false, frees: true },
    { text: 'null', shown: [t('ERROR_2')], refused: false, frees: true },
  ])('settles $text once and goes on', async ({ text, shown, refused, frees }) => {
    const server = slowServer();
    const failed = vi.fn();
    const next = vi.fn();
    get('/a', () => expect.fail('no success'), failed);
    get('/b', next);
    // Locked here to see who releases it: the queue does so after an unreadable answer, but leaves
    // the lock on after a refusal. The text `null` is valid JSON without an envelope and counts as
    // unreadable.
    ComButton.setLock();
    server[0]!.reply(text);
    await settled();
    expect(failed).toHaveBeenCalledOnce();
    expect(!!failed.mock.calls[0]![0]).toBe(refused);
    expect(toasts).toEqual(shown);
    expect(ComButton.isLocked).toBe(!frees);
    server[1]!.reply(answer(1));
    await settled();
    expect(next).toHaveBeenCalledWith(1);
  });

  it('gives up on a server that never answers, and survives a callback that throws', async () => {
    // Comes before the requests, so that their time limit runs on the faked clock.
    vi.useFakeTimers();
    const server = slowServer();
    const failed = vi.fn();
    get('/a', () => undefined, failed);
    get('/b', () => {
      throw new Error('a caller’s mistake');
    });
    const last = vi.fn();
    get('/c', last);
    await vi.advanceTimersByTimeAsync(10_000);
    // No envelope is passed, which is how a caller can tell a missing answer from a refusal.
    expect(failed).toHaveBeenCalledWith();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    server[1]!.reply(answer(null));
    await settled();
    server[2]!.reply(answer(null));
    await settled();
    expect(last).toHaveBeenCalledOnce();
  });

  it('stops after an expired login, under a notice that no mask covers', async () => {
    const server = slowServer();
    // The mask is taken and not given back, so it is up to the notice to clear it; otherwise it
    // would lie over the notice and keep the player from it.
    ViewManager._ins.clickMask.take();
    get('/a', () => undefined);
    get('/b', () => expect.fail('nothing more is sent'));
    server[0]!.reply(answer(null, 40005));
    await vi.waitFor(() => expect(ViewManager._ins.getView(ViewType.CfgUpdateView)?.active).toBe(true), {
      timeout: 20_000,
    });
    expect(ViewManager._ins.clickMask.isOn).toBe(false);
    expect(ViewManager._ins.getView(ViewType.CfgUpdateView)!.parent!.name).toBe('updateLayer');
    expect(server).toHaveLength(1);
  });

  it('drops what an earlier login asked for', async () => {
    const server = slowServer();
    const old = vi.fn();
    // One mock for success and failure, so that a call of either would be noticed.
    get('/old', old, old);
    // The new login begins while `/old` is still out. Its late answer must neither reach `old` nor
    // be taken for the answer to `/new`.
    session.next();
    http.clearSerialize();
    const fresh = vi.fn();
    get('/new', fresh);
    server[0]!.reply(answer('old'));
    await settled();
    expect(fresh).not.toHaveBeenCalled();
    server[1]!.reply(answer('new'));
    await settled();
    expect(fresh).toHaveBeenCalledWith('new');
    expect(old).not.toHaveBeenCalled();
  });
});
