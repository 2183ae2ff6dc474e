/*
 * Drives the logins of the native, mini-game, web and development builds with a fake
 * `Http.transport` in place of the network. It records the requests and answers them from
 * `hookAnswer` and `player`, so a test sets flags, host and answers first, logs in, and then reads
 * what was sent. `Global`, `ServerMsg`, `host` and the game data are shared between the tests,
 * which is why they are put back after each.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameData, resetGameData } from '../../data/GameData';
import { Global, I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { host, type NativeShell } from '../../manager/host';
import { Http } from '../../manager/network/Http';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { developmentLogin, initPlatform, launchChannel, miniGameLogin, nativeLogin, tellHost, webLogin } from './login';

const sent: [path: string, form: Record<string, string>][] = [];
/** The address of each request. */
const asked: string[] = [];
const player = {
  token: 't',
  uid: 5,
  name: 'Ann',
  zone: 2,
  roleLevel: 9,
  heroInfo: { heroes: [] },
  configUrl: 'https://c',
};
/**
 * Read when the request arrives, so a test may replace it up to the login call.
 */
let hookAnswer: object;
/**
 * Shallow copies from before the first test; writing them back keeps the very objects that the
 * other modules imported.
 */
const before = { ...Global };
const servers = { home: ServerMsg.home, path: ServerMsg.path, pathWS: ServerMsg.pathWS };

beforeEach(() => {
  sent.length = 0;
  asked.length = 0;
  hookAnswer = { url: 'https://game.example', socketUrl: 'wss://game.example/ws', isAudit: 0 };
  vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
  Http.transport = async (address, init) => {
    const path = address.replace(/^https?:\/\/[^/]+/, '').split('?')[0]!;
    asked.push(address);
    sent.push([path, Object.fromEntries(new URLSearchParams(String(init.body ?? '')))]);
    const data = path === ServerMsg.basic_hook ? hookAnswer : path === ServerMsg.user_login ? player : null;
    return JSON.stringify({ errcode: 0, errmsg: '', data });
  };
});
afterEach(() => {
  Http._ins.clearSerialize();
  Object.assign(Global, before);
  Object.assign(ServerMsg, servers);
  host.api = {};
  host.shell = null;
  resetGameData();
  vi.restoreAllMocks();
});

const paths = () => sent.map(([path]) => path);

describe('logins', () => {
  it('the native app sends what the shell told, to the letter, and keeps it for the next time', async () => {
    const shell = { system: 'ios', roleLogin: vi.fn(), getProductConfig: vi.fn() } as unknown as NativeShell;
    host.shell = shell;
    // Characters that mean something in a form: unescaped, '+' would arrive as a space and '&'
    // would begin a new field.
    await nativeLogin({ account: 'a+b&c=%', session: 's s', packageId: '1' });
    expect(paths()).toEqual([ServerMsg.basic_hook, ServerMsg.user_login]);
    for (const [, form] of sent) expect(form).toMatchObject({ account: 'a+b&c=%', session: 's s', isIos: '1' });
    expect(I18Global.account).toBe('a+b&c=%');
    expect(ServerMsg.path).toBe('https://game.example');
    tellHost();
    expect(shell.roleLogin).toHaveBeenCalledWith(expect.objectContaining({ uid: 5, roleLevel: 9 }));
  });

  it('asks the build’s own server where the player’s is, each time anew', async () => {
    ServerMsg.home = 'https://home.example';
    // The first round leaves `ServerMsg.path` at game.example; the second hook must still go to
    // `home`.
    for (let i = 0; i < 2; i++) await nativeLogin({ account: 'a', session: 's' });
    const [hook, login] = [
      `https://home.example${ServerMsg.basic_hook}`,
      `https://game.example${ServerMsg.user_login}`,
    ];
    expect(asked).toEqual([hook, login, hook, login]);
  });

  it('lets nobody down whose host fails at everything but the login', async () => {
    Object.assign(Global, { isWXQUILL: true, isAPP: false });
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const broken = vi.fn(() => {
      throw new Error('broken');
    });
    const api = { login: (onUser: (user: object) => void) => onUser({ code: 'c' }) };
    // Whatever name but `login` is asked for yields a function that throws, so a host call made
    // outside `safely` would fail the test.
    host.api = new Proxy(api, { get: (target, name) => Reflect.get(target, name) ?? broken });
    // `initPlatform` works once a process and nothing here resets that: a further test calling it
    // would find it idle.
    initPlatform();
    expect(await miniGameLogin(Date.now())).toMatchObject({ uid: 5 });
    tellHost();
    // login.ts itself makes at most five such calls: three in `initPlatform`, one for the launch
    // options, one for the role report. A sixth has to come from a module it calls.
    expect(broken.mock.calls.length).toBeGreaterThan(5);
  });

  it('takes an answer that names no tables for none, and says so', async () => {
    // A spy rather than an assignment, because `player` serves the other tests too and
    // `restoreAllMocks` undoes it.
    vi.spyOn(player, 'configUrl', 'get').mockReturnValue('');
    await expect(nativeLogin({ account: 'a', session: 's' })).rejects.toThrow(t('client_err_tip2'));
    // The refusal comes before `fillFromLogin`, so the token of this answer is not kept.
    expect(GameData.PlayerData.token).toBeFalsy();
  });

  it('refuses a server that is not protected, outside development', async () => {
    Global.isDevelopment = false;
    hookAnswer = { url: 'http://evil.example', socketUrl: 'wss://x' };
    await expect(nativeLogin({ account: 'a', session: 's' })).rejects.toThrow('not safe');
    expect(paths()).toEqual([ServerMsg.basic_hook]);
  });

  it('a mini-game asks its host first, then reports the times and the role', async () => {
    Object.assign(Global, { isTTTOVA: true, isAPP: false });
    // Despite its name it stands at `roleLogin`, the call for a player who is not marked
    // `newUser`.
    const createRole = vi.fn();
    host.api = {
      login: (onUser) => onUser({ code: 'c', sdk_token: 'to+ken', uid: 'u' }),
      getLaunchOptionsSync: () => ({ scene: '021020', query: { shareCode: 'x' } }),
      roleLogin: createRole,
    };
    // On this road the audit flag follows from the word 'audit' in the address; the answer's
    // `isAudit` is not read.
    hookAnswer = { url: 'https://audit.example', socketUrl: 'wss://x' };
    await miniGameLogin(Date.now());
    tellHost();
    // A third time report follows the login, hence the cut at four.
    expect(paths().slice(0, 4)).toEqual([
      ServerMsg.basic_hook,
      ServerMsg.basic_log,
      ServerMsg.basic_log,
      ServerMsg.user_login,
    ]);
    expect(sent[3]![1]).toMatchObject({
      code: 'c',
      sdk_token: 'to+ken',
      shareCode: 'x',
      channel: '021020',
      dy: 'true',
    });
    expect([Global.isTTDesktopLogin, Global.isAudit]).toEqual([true, true]);
    expect(createRole).toHaveBeenCalledOnce();
  });

  it('the web build sends what its publisher knows', async () => {
    host.api = { login: (onUser) => onUser({ quill_token: 'q', game: '77', uid: 'u' }) };
    await webLogin();
    // This road reports no times, so the last request is the login; `h5: true` arrives as text.
    expect(sent.at(-1)![1]).toMatchObject({ sdk_token: 'q', game: '77', h5: 'true' });
    expect(Global.h5GameId).toBe('77');
  });

  it.each([
    ['no login', {}],
    ['a refusal', { login: (_: unknown, onFail?: () => void) => onFail?.() }],
  ])('ends with an error when the host offers %s', async (_case, api) => {
    host.api = api;
    await expect(webLogin()).rejects.toThrow('host');
  });

  it('a development run takes its servers from the address only when they are on this machine', async () => {
    const options: Record<string, string> = {
      uname: 'me',
      server: 'https://evil.example',
      wsServer: 'ws://localhost:9/ws',
    };
    await developmentLogin((name) => options[name] ?? null);
    expect(sent[0]![1]).toMatchObject({ debug: 'me' });
    // The remote `server` is passed over without an error, while the local `wsServer` is taken.
    expect([ServerMsg.path, ServerMsg.pathWS]).toEqual([servers.path, 'ws://localhost:9/ws']);
  });

  // A path wins over the scene. Scene 0 still counts and gives '0'; only undefined or null gives
  // the empty channel.
  it.each([
    [{ query: { path: 'ad' }, scene: 3 }, 'ad'],
    [{ query: {}, scene: 0 }, '0'],
    [{}, ''],
  ])('takes the launch channel from %j', (launch, channel) => {
    expect(launchChannel(launch)).toBe(channel);
  });
});
