/*
 * Drives the real ViewManager singleton with small windows that are registered as prefabs under
 * made-up paths. The windows and the callbacks write into one shared list of steps, so the
 * expectations check the order of events as well as their number. Time moves by hand: promises run
 * on in settled(), frames and window timers in stage.step(). After each test the windows are
 * destroyed, because the singleton would carry them into the next one.
 */
import { Texture } from 'pixi.js';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseView } from '../base/BaseView';
import { EventCenter } from '../base/EventCenter';
import { assets, prefab, Sprite, setErrorReporter, stage } from '../engine';
import { Missing } from '../engine/patiently';
import { ComButton } from '../module/exBtn/ComButton';
import { i18n } from '../module/i18n/i18n';
import { Hold } from './Hold';
import { Toast } from './Toast';
import { ViewManager } from './ViewManager';
import type { WindowPath } from './ViewType';

/** Windows that only this test knows. */
const window = (type: string) => type as WindowPath;

/**
 * Often read with splice(0), which returns the steps and empties the list, so that the next
 * expectation sees just what came later.
 */
const steps: string[] = [];

class Plain extends BaseView<string> {
  onOpen() {
    steps.push(`open ${this.data}`);
  }
  onEffectComplete() {
    steps.push('effect');
  }
  onClose() {
    steps.push('close');
  }
  protected events() {
    return { UPDATE_DOT: () => steps.push('news') };
  }
}
prefab(Plain, <node width={10} height={10} />);

/**
 * The node named effectNode makes the difference: with it the opening effect takes frames, while
 * Plain reports its effect in the same go as its opening.
 */
class Popping extends Plain {}
prefab(
  Popping,
  <node width={10} height={10}>
    <node name="effectNode" />
  </node>,
);

/** Lets the test decide when a prefab arrives. */
let arrive: (() => void) | null = null;
/**
 * The promise stays open until arrive() is called. There is one arrive for all, so it belongs to
 * the loader that was called last.
 */
const late = (type: unknown) => () =>
  new Promise<{ default: unknown }>((resolve) => {
    arrive = () => resolve({ default: type });
  });
const views = ViewManager._ins;
/**
 * Lets chains of awaits run on, thirty microtasks deep, without a frame or any timer passing.
 */
const settled = async () => {
  for (let i = 0; i < 30; i++) await Promise.resolve();
};

beforeEach(() => {
  steps.length = 0;
  assets.registerPrefabs({
    'a/Plain': async () => ({ default: Plain }),
    'a/Popping': async () => ({ default: Popping }),
  });
});
// Destroying open windows writes steps too, so the list is emptied after it.
afterEach(() => {
  views.destroyAllView();
  stage.step(0);
  steps.length = 0;
});

describe('windows', () => {
  it('open with their data, keep their place while hidden, and hear events and timers only while open', async () => {
    views.showView(window('a/Plain'), { data: 'one', onShown: () => steps.push('shown') });
    await settled();
    expect(steps.splice(0)).toEqual(['open one', 'effect', 'shown']);
    EventCenter.dispatchEvent('UPDATE_DOT');
    // Due after 0.1 seconds, but the window is hidden before any time passes. The later step of
    // 0.2 seconds would fire it into the reopened window if hiding had not dropped it.
    views.getViewComponent(window('a/Plain'))!.scheduleOnce(() => steps.push('too late'), 0.1);
    // Plain has no onOpenAgain, so a request for the open window is refused through onFail and its
    // data goes nowhere.
    views.showView(window('a/Plain'), { data: 'ignored', onFail: () => steps.push('open already') });
    views.hideView('a/Plain');
    EventCenter.dispatchEvent('UPDATE_DOT');
    expect(steps.splice(0)).toEqual(['news', 'open already', 'close']);
    const node = views.getView('a/Plain');
    // The kept window opens within this call, which is why nothing is awaited before the steps are
    // compared. The other layer makes the manager move the same node instead of building a new
    // one.
    views.showView(window('a/Plain'), { data: 'two', layer: 'topLayer' });
    stage.step(0.2);
    expect(steps).toEqual(['open two', 'effect']);
    expect(views.getView('a/Plain')).toBe(node);
    expect(node!.parent!.name).toBe('topLayer');
  });

  it('free the tap lock once they have popped in', async () => {
    views.showView(window('a/Popping'), { data: 'x' });
    await settled();
    // Locked after the opening has run, so that what frees it can only be the end of the effect.
    ComButton.setLock();
    // The frame in which a window is built takes long, and would swallow the movement.
    for (let i = 0; i < 2; i++) stage.step(0.25);
    expect(steps).toEqual(['open x']);
    stage.step(0.25);
    expect(steps).toEqual(['open x', 'effect']);
    expect(ComButton.isLocked).toBe(false);
  });

  it('that are closed while they load do not open; of two requests the newer counts', async () => {
    assets.registerPrefabs({ 'a/Late': late(class extends Plain {}) });
    const failed = vi.fn();
    views.showView(window('a/Late'), { data: 1, onFail: failed });
    // Joins the load that is under way: the first options move to the earlier ones, and these
    // become the current ones. Closing then refuses both, hence two calls of onFail.
    views.showView(window('a/Late'), { data: 2, onFail: failed });
    views.destroyView('a/Late');
    expect(failed).toHaveBeenCalledTimes(2);
    // The prefab comes after the request was cancelled. The manager no longer finds its pending
    // entry and stops before it builds a window.
    arrive!();
    await settled();
    expect(steps).toEqual([]);
    expect(views.isWanted('a/Late')).toBe(false);
  });

  it.each([true, false])('take further openings in where they can (%s), else the newest wins', async (takesMore) => {
    class Listing extends Plain {}
    prefab(Listing, <node />);
    // The class is made anew in each run, so the method does not reach the run that must do
    // without it.
    if (takesMore) Listing.prototype.onOpenAgain = (data) => steps.push(`more ${data}`);
    const path = window(`a/Listing/${takesMore}`);
    assets.registerPrefabs({ [path]: late(Listing) });
    const onFail = () => steps.push('refused');
    const onClose = () => steps.push('closed');
    for (const data of [1, 2]) views.showView(path, { data, onFail, onClose });
    arrive!();
    await settled();
    views.showView(path, { data: 3, onFail, onClose });
    views.destroyView(path);
    // With onOpenAgain, 1 opens the window, 2 is handed in right after, and 3 while it is open;
    // their onClose callbacks are chained, so closing calls three. Without it, 1 is refused when
    // the prefab arrives, 2 opens, and 3 is refused because the window is open.
    expect(steps).toEqual(
      takesMore
        ? ['open 1', 'effect', 'more 2', 'more 3', 'close', 'closed', 'closed', 'closed']
        : ['refused', 'open 2', 'effect', 'refused', 'close', 'closed'],
    );
  });

  it('fill themselves anew in a new language, those that are open only', async () => {
    const onClose = () => steps.push('closed');
    views.showView(window('a/Plain'), { data: 'x', onClose });
    await settled();
    steps.length = 0;
    await i18n.init('en');
    EventCenter.dispatchEvent('UPDATE_DOT');
    // One 'news' shows that the handlers were registered again and not twice. There is no
    // 'closed': a window that is filled anew has not closed for whoever opened it.
    expect(steps.splice(0)).toEqual(['close', 'open x', 'effect', 'news']);
    views.hideView('a/Plain');
    steps.length = 0;
    // A hidden window's node is inactive, so the manager passes it over; it gets its new texts
    // when it is next opened.
    await i18n.init('zh');
    expect(steps).toEqual([]);
  });

  it('that cannot be filled close, give back what they held and say so; only the hub stays', async () => {
    const reported = vi.fn();
    setErrorReporter(reported);
    const toast = vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
    class Blank extends Plain {
      override onOpen() {
        // Taken before the error, in the window's name. Since onOpen never gets to release it,
        // closing has to find it by its owner.
        views.clickMask.take(this);
        throw new Error('no data');
      }
      /**
       * Closing fails as well, and must still remove the window and free the mask. This is the
       * second of the two reported errors.
       */
      override onClose() {
        throw new Error('nothing to close');
      }
    }
    prefab(Blank, <node />);
    assets.registerPrefabs({ 'a/Blank': async () => ({ default: Blank }) });
    const told = { onShown: vi.fn(), onFail: vi.fn(), onClose: vi.fn() };
    views.showView(window('a/Blank'), told);
    await settled();
    expect([views.getView('a/Blank'), views.isShow('a/Blank'), views.clickMask.isOn]).toEqual([null, false, false]);
    // In the order of told: onShown, onFail, onClose. The manager clears the closing callback
    // before it closes a window that failed to open, so the caller hears of one outcome.
    expect(Object.values(told).map((callback) => callback.mock.calls.length)).toEqual([0, 1, 0]);
    expect([toast.mock.calls.length, reported.mock.calls.length]).toEqual([1, 2]);
    // In the bottom layer the same failure leaves the window standing with its events registered.
    // So the first UPDATE_DOT is heard, and the one after destroying it is not.
    views.showView(window('a/Blank'), { layer: 'bottomLayer' });
    await settled();
    EventCenter.dispatchEvent('UPDATE_DOT');
    views.destroyView('a/Blank');
    EventCenter.dispatchEvent('UPDATE_DOT');
    expect(steps).toEqual(['news']);
    toast.mockRestore();
    setErrorReporter(console.error);
  });

  it('whose files the server no longer has lead to a new page, but not out of a battle', async () => {
    const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    assets.registerPrefabs({
      'a/Gone': () => Promise.reject(new Missing('404')),
      'windows/fight/FightView': async () => ({ default: Plain }),
      'common/CfgUpdateView': async () => ({ default: Plain }),
    });
    const toast = vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
    // A type counts as wanted from the moment of the request, so the battle need not have loaded
    // to keep the update window away. The missing file then leads to a toast.
    views.showView(window('windows/fight/FightView'));
    views.showView(window('a/Gone'));
    await vi.waitFor(() => expect(toast).toHaveBeenCalledOnce());
    toast.mockRestore();
    views.destroyView('windows/fight/FightView');
    // The battle window has written its own 'effect'. Without emptying the list, the wait below
    // could end before the update window has opened.
    steps.length = 0;
    views.showView(window('a/Gone'));
    await vi.waitFor(() => expect(steps).toContain('effect'));
    expect(views.getViewComponent('common/CfgUpdateView')!.data).toEqual({ isNewBuild: true });
    errors.mockRestore();
  });

  it('wait for their pictures, but not for ever', async () => {
    class Painted extends Plain {}
    prefab(Painted, <Sprite picture="images/late" />);
    let come: (texture: Texture) => void = () => undefined;
    // Stands in for a picture that is still loading: nothing resolves it until come() is called.
    const picture = vi.spyOn(assets, 'picture').mockReturnValue(
      new Promise((resolve) => {
        come = resolve;
      }),
    );
    assets.registerPrefabs({ 'a/Painted': async () => ({ default: Painted }) });
    // Lets the second round pass two seconds at once. settled() still works, as it rests on
    // promises and not on timers.
    vi.useFakeTimers();
    for (const arrives of [true, false]) {
      views.showView(window('a/Painted'), { data: 'x' });
      await settled();
      const isOpen = () => [views.isCovered, views.isWanted('a/Painted'), views.isShow('a/Painted')];
      // While the picture is awaited the stage is covered and the window is wanted, but it does
      // not count as shown and has run none of its steps.
      expect([steps, isOpen()]).toEqual([[], [true, true, false]]);
      if (arrives) come(Texture.WHITE);
      else vi.advanceTimersByTime(2000);
      await settled();
      expect([steps.splice(0), isOpen()]).toEqual([
        ['open x', 'effect'],
        [false, true, true],
      ]);
      views.destroyView('a/Painted');
      steps.length = 0;
      // For the second round, a picture that never arrives; there the time limit has to open the
      // window.
      picture.mockReturnValue(new Promise(() => undefined));
    }
    vi.useRealTimers();
    picture.mockRestore();
  });

  it('that do not exist give one line and everything back', async () => {
    const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const failed = vi.fn();
    // Stands for the tap that asked for the window. A failed load has to free it, or no button
    // would react any more.
    ComButton.setLock();
    views.showView(window('a/Nowhere'), { onFail: failed });
    await settled();
    expect(errors).toHaveBeenCalledOnce();
    expect(errors.mock.calls[0]![0]).toContain('a/Nowhere');
    expect(failed).toHaveBeenCalledOnce();
    expect([views.isShow('a/Nowhere'), ComButton.isLocked]).toEqual([false, false]);
    errors.mockRestore();
  });

  it('give back what they held when they close', async () => {
    views.showView(window('a/Plain'));
    await settled();
    const other = views.clickMask.take();
    views.clickMask.take(views.getViewComponent(window('a/Plain')));
    other();
    // Releasing twice must count once. If it counted twice, it would also use up the window's own
    // take and the mask would go off.
    other();
    expect(views.clickMask.isOn).toBe(true);
    views.destroyView('a/Plain');
    expect(views.clickMask.isOn).toBe(false);
    // Has no owner, so closing a window would not free it; releasing everything does.
    views.clickMask.take();
    Hold.releaseEverything();
    expect(views.clickMask.isOn).toBe(false);
  });

  it('that close while they open hear nothing any more', async () => {
    class Brief extends Plain {
      /**
       * Closes the window in the middle of its own opening. What would follow, the effect and the
       * registering of events, must not happen, so 'close' stays the single step.
       */
      override onOpen() {
        this.close();
      }
    }
    prefab(Brief, <node width={10} height={10} />);
    assets.registerPrefabs({ 'a/Brief': async () => ({ default: Brief }) });
    views.showView(window('a/Brief'));
    await settled();
    EventCenter.dispatchEvent('UPDATE_DOT');
    expect(steps).toEqual(['close']);
  });

  it('that are filled anew while they pop in keep no tap away', async () => {
    class Masked extends Plain {
      /**
       * Holds the latest release only. A second onOpen overwrites it, so filling the window anew
       * has to give back the first take itself, or the mask would stay on after the effect.
       */
      private release = () => {};
      override onOpen() {
        this.release = views.clickMask.take(this);
      }
      override onEffectComplete() {
        this.release();
      }
    }
    prefab(
      Masked,
      <node width={10} height={10}>
        <node name="effectNode" />
      </node>,
    );
    assets.registerPrefabs({ 'a/Masked': async () => ({ default: Masked }) });
    views.showView(window('a/Masked'));
    await settled();
    expect(views.clickMask.isOn).toBe(true);
    // Calls what a change of language calls, without loading one, so that the refill falls into
    // the middle of the opening effect.
    for (const write of i18n.writers) write();
    stage.step(1);
    expect(views.clickMask.isOn).toBe(false);
  });
});
