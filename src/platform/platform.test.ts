/*
 * Drives the purchase, video and share managers, the host adapters and the native shells against
 * small hand-made hosts, with a fake server behind Http.transport. A test typically sets flags on
 * Global, puts an object into host.api, calls a manager and then reads what was recorded: request
 * lines in asked, toasts and callbacks. Global, host and GameData are shared by the tests, so
 * afterEach puts them back. Time is moved by hand, through stage.step or vitest's fake timers, so
 * no test waits for real seconds.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { settings } from '../base/settings';
import { GameData, resetGameData } from '../data/GameData';
import { Global, I18Global } from '../data/Global';
import { ServerMsg } from '../data/ServerMsg';
import { sound, stage } from '../engine';
import { type HostDialog, host } from '../manager/host';
import { Http } from '../manager/network/Http';
import { Toast } from '../manager/Toast';
import { ViewManager } from '../manager/ViewManager';
import { AdManager } from './AdManager';
import { isHostVersion } from './hosts/MiniHost';
import { ALIQUILLAPI, schemaToParams, TTQUILLAPI, WXQUILLAPI } from './hosts/quillHosts';
import { createShell, type NativeBridge } from './native/shell';
import { PayManager } from './PayManager';
import { ShareManager } from './ShareManager';

/**
 * A shallow copy taken before any test runs. Object.assign in afterEach writes these values back,
 * but it does not remove keys that a test has added.
 */
const before = { ...Global };
/**
 * The replacement does nothing, so no toast is built. mockClear in beforeEach resets the count of
 * calls and keeps this replacement.
 */
const toast = vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
/** What the server says next, by path; a function sees how often it was asked. */
let answers: Record<string, unknown>;
/**
 * One line per request in the order of sending, the path and then the body, as in "path order=o1".
 */
let asked: string[];
/**
 * Lets chains of promises run on without any timer. Thirty turns are a generous bound, so a longer
 * chain needs a second call.
 */
const settled = async () => {
  for (let i = 0; i < 30; i++) await Promise.resolve();
};

beforeEach(() => {
  GameData.PlayerData.token = 'token';
  toast.mockClear();
  asked = [];
  answers = {};
  Http.transport = async (address, init) => {
    const path = address.replace(/^https?:\/\/[^/]+/, '').split('?')[0]!;
    // The time parameter differs from run to run, so it is cut out before the lines are compared.
    // trim removes the blank that an empty body leaves behind.
    asked.push(`${path} ${String(init.body).replace(/&?time=\d+/, '')}`.trim());
    // A path without a prepared answer still succeeds, with empty data, so a test names just the
    // answers that matter to it.
    return JSON.stringify({ errcode: 0, errmsg: '', data: answers[path] ?? {} });
  };
});
afterEach(() => {
  Http._ins.clearSerialize();
  ViewManager._ins.hideAllMasks();
  Object.assign(Global, before);
  host.api = {};
  host.shell = null;
  resetGameData();
  vi.useRealTimers();
});

/** Seconds on the real clock of the stage. */
async function pass(seconds: number): Promise<void> {
  // Promises settle between the steps, so a request sent in one tenth of a second is answered
  // before the next begins. 1.2 seconds make twelve steps.
  for (let i = 0; i < seconds * 10; i++) {
    stage.step(0.1);
    await settled();
  }
}

describe('a purchase', () => {
  const order = { orderNo: [], cpOrderSn: 'o1' };

  it('is claimed once the server has seen the payment, however often the till and the answers say so', async () => {
    Global.isH5 = true;
    let report = (): void => undefined;
    host.api = {
      payOrder(_order, onDone) {
        // Keeps the callback for a second report later on, and also reports at once, while the
        // server still answers with status 1.
        report = onDone;
        onDone();
      },
    };
    answers = {
      [ServerMsg.pay_quill_create_order]: order,
      [ServerMsg.pay_quill_check_order]: { status: 1 },
      [ServerMsg.pay_reward]: { rewards: {} },
    };
    const bought = vi.fn();
    PayManager._ins.pay({ productId: 'gold', callback: bought });
    await settled();
    await pass(1.2);
    // Up to here the server has not seen the payment. From now on the repeated question gets
    // status 2, which leads to the claim.
    answers[ServerMsg.pay_quill_check_order] = { status: 2 };
    await pass(2);
    // By now the order has been claimed. Neither a late report from the till nor a fresh check of
    // the same order may claim it again.
    report();
    PayManager._ins.checkOrder('o1');
    await pass(3);
    expect(asked.filter((line) => line.startsWith(ServerMsg.pay_reward))).toEqual([`${ServerMsg.pay_reward} order=o1`]);
    expect(bought).toHaveBeenCalledOnce();
  });

  it('that nobody pays for is asked after four times', async () => {
    Global.isH5 = true;
    answers = { [ServerMsg.pay_quill_check_order]: { status: 0 } };
    PayManager._ins.checkOrder('o2');
    await pass(8);
    // Eight seconds would leave time for more questions, so exactly four lines show that the
    // asking ends by itself. One toast then tells the player.
    expect(asked).toEqual(Array(4).fill(`${ServerMsg.pay_quill_check_order} orderNo=o2`));
    expect(toast).toHaveBeenCalledOnce();
  });

  it('finds what was paid before and opens no till', async () => {
    Global.isH5 = true;
    const payOrder = vi.fn();
    host.api = { payOrder };
    answers = { [ServerMsg.pay_quill_create_order]: { ...order, orderNo: ['a', 'b'] } };
    PayManager._ins.pay({ productId: 'gold' });
    await settled();
    await settled();
    await settled();
    // The first line is the creation of the order and is skipped. Its answer listed a and b as
    // paid, and each is claimed in that order.
    expect(asked.slice(1)).toEqual([`${ServerMsg.pay_reward} order=a`, `${ServerMsg.pay_reward} order=b`]);
    expect(payOrder).not.toHaveBeenCalled();
  });
});

it('a video silences the game until the host answers, and tells shares from videos', () => {
  Object.assign(Global, { isWXQUILL: true });
  const stop = vi.spyOn(sound, 'stopEffects');
  const results: unknown[] = [];
  const play = (answer: 'success' | 'fail', kind: 'video' | 'share' | 'none') => {
    host.api = {
      shareOrVideo(onSuccess, onFail) {
        // Checked inside the host's own call, because the sound has to be off before the host
        // takes over. After the answer it must be on again.
        expect(Global.isSoundOn).toBe(false);
        (answer === 'success' ? onSuccess : onFail)(kind);
      },
    };
    AdManager.showVideo(
      (result) => results.push(['won', result]),
      (result) => results.push(['lost', result]),
      'fish',
    );
    expect(Global.isSoundOn).toBe(true);
  };
  play('success', 'share');
  play('fail', 'none');
  // Once for each of the two plays, whether the video was won or lost.
  expect(stop).toHaveBeenCalledTimes(2);
  expect(results).toEqual([
    ['won', { video: true, share: true }],
    ['lost', { video: false, share: false, none: true }],
  ]);
});

it('a video is rewarded once, and gives the sound back when the player returns or the host stays silent', async () => {
  Object.assign(Global, { isWXQUILL: true });
  const reports: (() => void)[] = [];
  host.api = { shareOrVideo: (onSuccess) => reports.push(() => onSuccess('video')) };
  const won = vi.fn();
  const play = () => AdManager.showVideo(won, vi.fn(), 'fish');
  play();
  // The player comes back without any report from the host, and that alone has to restore the
  // sound.
  stage.emit('show');
  expect(Global.isSoundOn).toBe(true);
  play();
  // A late report of the first video arrives while the second is playing. It may neither pay out
  // nor switch the sound on under the running video.
  reports[0]!();
  expect([won.mock.calls.length, Global.isSoundOn]).toEqual([0, false]);
  reports[1]!();
  reports[1]!();
  expect(won).toHaveBeenCalledOnce();
  play();
  // The third video is never reported, so the sound returns by a time limit that must lie within
  // these 91 seconds.
  await pass(91);
  expect(Global.isSoundOn).toBe(true);
});

describe('the publisher’s SDK', () => {
  it('is asked for the player ten times, six seconds apart', () => {
    vi.useFakeTimers();
    let calls = 0;
    const sdk = {
      // Reports success on the call that brings the count to ten and failure on the others.
      gameInit: (_: object, tell: (user: unknown, ok: boolean) => void) => tell({ code: 'c' }, ++calls === 10),
    };
    const known = vi.fn();
    WXQUILLAPI({}, sdk).login(known);
    // Tries fall at 0, 6, 12 and so on up to 48 seconds, which makes nine. The tenth is due at 54,
    // one second beyond this point.
    vi.advanceTimersByTime(53_000);
    expect([calls, known.mock.calls.length]).toEqual([9, 0]);
    vi.advanceTimersByTime(100_000);
    expect([calls, known.mock.calls.length]).toEqual([10, 1]);

    const failed = vi.fn();
    // The next call counts as eleven, so the SDK never succeeds in this round. It ends after ten
    // more tries, at twenty, with a single call of the failure callback.
    calls = 10;
    WXQUILLAPI({}, sdk).login(known, failed);
    vi.advanceTimersByTime(100_000);
    expect([calls, failed.mock.calls.length]).toEqual([20, 1]);
  });

  it('judges texts in the way of each host', () => {
    const verdict = (api: { wxCheckWord?: (...rest: any[]) => void }) => {
      let said = '';
      api.wxCheckWord?.(
        'text',
        () => (said = 'pass'),
        () => (said = 'refuse'),
      );
      return said;
    };
    const wx = (answer?: object) =>
      verdict(WXQUILLAPI({}, { wxCheckWord: (_: object, tell: (a?: object) => void) => tell(answer) }) as any);
    const tt = (answer: object) =>
      verdict(TTQUILLAPI({}, { checkWord: (_: object, tell: (a: object) => void) => tell(answer) }) as any);
    // No answer at all passes, and so does a risky verdict with label 100. Risky without that
    // label is refused.
    expect([wx(), wx({ suggest: 'pass' }), wx({ suggest: 'risky', label: '100' }), wx({ suggest: 'risky' })]).toEqual([
      'pass',
      'pass',
      'pass',
      'refuse',
    ]);
    // Refusal needs code 1 together with result 1. The answer with code 5 carries no result and
    // passes.
    expect([tt({ code: 1, data: { result: 1 } }), tt({ code: 1, data: { result: 0 } }), tt({ code: 5 })]).toEqual([
      'refuse',
      'pass',
      'pass',
    ]);
  });
});

it('compares host versions part by part', () => {
  const at = (SDKVersion: string) => {
    Global.WxSystemInfo = { SDKVersion };
    return isHostVersion('2.22.1');
  };
  // Parts count as numbers: 2.3.0 is older than 2.22.1 because 3 is less than 22, although plain
  // text order would say otherwise. A version that ends early, like 2.22, is older than 2.22.1.
  expect(['2.22', '2.22.1', '2.22.1.5', '2.3.0', '3.0'].map(at)).toEqual([false, true, true, false, true]);
});

it('reads links into other mini-programs, and opens none that is malformed', () => {
  const appId = '2021000000000001';
  // The value is decoded, from a%3Db to a=b, and sms does not reach the start parameters.
  expect(schemaToParams(`alipays://x?appId=${appId}&chInfo=a%3Db&sms=YES`)).toEqual({
    params: { appId, startParam: { chInfo: 'a=b' } },
  });
  // A lone percent sign cannot be decoded, and decodeURIComponent would throw on it. The raw text
  // is kept instead.
  expect(schemaToParams(`alipays://x?appId=${appId}&chInfo=100%`)).toEqual({
    params: { appId, startParam: { chInfo: '100%' } },
  });
  const navigateToMiniProgram = vi.fn();
  const fail = vi.fn();
  ALIQUILLAPI({ navigateToMiniProgram }, {}).navigateToMiniProgramBySchema('alipays://x?appId=12', fail);
  expect(navigateToMiniProgram).not.toHaveBeenCalled();
  expect(fail).toHaveBeenCalledWith(expect.objectContaining({ error: -1 }));
});

it('believes a share by the time that the player was away, and doubts nobody twice in a row', () => {
  Global.isWX = true;
  const dialogs: HostDialog[] = [];
  host.api = { shareAppMessage: () => undefined, showModal: (dialog) => dialogs.push(dialog) };
  GameData.EnvConf = {} as typeof GameData.EnvConf;
  const won = vi.fn();
  const back = (away: number, luck = 0.9) => {
    vi.spyOn(Math, 'random').mockReturnValue(luck);
    ShareManager._ins.share({ onSuccess: won });
    // Set after share(), so that shareBack() measures exactly the absence chosen here.
    Global.shareTime = Date.now() - away;
    ShareManager._ins.shareBack();
    // splice(0) empties both records while counting them, so each pair holds the dialogs and
    // rewards of this one share.
    return [dialogs.splice(0).length, won.mock.calls.splice(0).length];
  };
  expect(back(1000)).toEqual([1, 0]);
  expect(back(1000)).toEqual([1, 0]);
  // Three seconds pay out with luck at 0.9 but not at 0.1. Two seconds pay out right after that
  // doubt, and the same two seconds are doubted once a reward has come between. One second is
  // refused even twice running.
  expect(back(3000)).toEqual([0, 1]);
  expect(back(3000, 0.1)).toEqual([1, 0]);
  expect(back(2000)).toEqual([0, 1]);
  expect(back(2000)).toEqual([1, 0]);
  // Gives Math.random back. It also takes off the other spies made with vi.spyOn, the one on Toast
  // included, so tests that count toasts belong above this one.
  vi.restoreAllMocks();
});

it('speaks to both native shells in their own ways', () => {
  const said: string[][] = [];
  const bridge = (system: 'ios' | 'android'): NativeBridge => ({
    system,
    callStaticMethod(...call) {
      said.push(call);
      // Answers by method name. Android is asked for language and country apart, while the iOS
      // name ends in a colon and yields the whole tag.
      return { getLanguage: 'zh', getCountry: 'TW', 'getLanguage:': 'zh-Hant' }[call[1]];
    },
  });
  settings.VITE_ANDROID_ACTIVITY = 'game/AppActivity';
  expect(createShell(bridge('android')).language()).toBe('zh-TW');
  expect(createShell(bridge('ios')).language()).toBe('zh-Hant');
  // Drops the calls made for the language, so that just the two video calls are compared.
  said.length = 0;
  for (const system of ['ios', 'android'] as const) createShell(bridge(system)).showVideo('AB');
  expect(said).toEqual([
    ['RootViewController', 'ShowAdView:', 'AB'],
    ['game/AppActivity', 'showVideo', '(Ljava/lang/String;)V', 'AB'],
  ]);
  expect(I18Global.channel).toBe('tw');
});
