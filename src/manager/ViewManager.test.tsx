import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseView } from '../base/BaseView';
import { EventCenter } from '../base/EventCenter';
import { assets, prefab, stage } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { i18n } from '../module/i18n/i18n';
import { Hold } from './Hold';
import { ViewManager } from './ViewManager';
import type { WindowPath } from './ViewType';

/** Windows that only this test knows. */
const window = (type: string) => type as WindowPath;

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
    return { NEWS: () => steps.push('news') };
  }
}
prefab(Plain, <node width={10} height={10} />);

class Popping extends Plain {}
prefab(
  Popping,
  <node width={10} height={10}>
    <node name="effectNode" />
  </node>,
);

/** Lets the test decide when a prefab arrives. */
let arrive: (() => void) | null = null;
const late = (type: unknown) => () =>
  new Promise<{ default: unknown }>((resolve) => {
    arrive = () => resolve({ default: type });
  });
const views = ViewManager._ins;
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
afterEach(() => {
  views.destroyAllView();
  stage.step(0);
  steps.length = 0;
});

describe('windows', () => {
  it('open with their data, keep their place while hidden, and hear events only while open', async () => {
    views.showView(window('a/Plain'), { data: 'one', onShown: () => steps.push('shown') });
    await settled();
    expect(steps.splice(0)).toEqual(['open one', 'effect', 'shown']);
    EventCenter.dispatchEvent('NEWS');
    views.showView(window('a/Plain'), { data: 'ignored', onFail: () => steps.push('open already') });
    views.hideView('a/Plain');
    EventCenter.dispatchEvent('NEWS');
    expect(steps.splice(0)).toEqual(['news', 'open already', 'close']);
    const node = views.getView('a/Plain');
    views.showView(window('a/Plain'), { data: 'two', layer: 'topLayer' });
    expect(steps).toEqual(['open two', 'effect']);
    expect(views.getView('a/Plain')).toBe(node);
    expect(node!.parent!.name).toBe('topLayer');
  });

  it('free the tap lock once they have popped in', async () => {
    views.showView(window('a/Popping'), { data: 'x' });
    await settled();
    ComButton.setLock();
    expect(steps).toEqual(['open x']);
    stage.step(0.25);
    stage.step(0.25);
    expect(steps).toEqual(['open x', 'effect']);
    expect(ComButton.isLocked).toBe(false);
  });

  it('that are closed while they load do not open; of two requests the newer counts', async () => {
    assets.registerPrefabs({ 'a/Late': late(class extends Plain {}) });
    const failed = vi.fn();
    views.showView(window('a/Late'), { data: 1, onFail: failed });
    views.showView(window('a/Late'), { data: 2, onFail: failed });
    expect(failed).toHaveBeenCalledOnce();
    views.destroyView('a/Late');
    expect(failed).toHaveBeenCalledTimes(2);
    arrive!();
    await settled();
    expect(steps).toEqual([]);
    expect(views.isShow('a/Late')).toBe(false);
  });

  it('fill themselves anew in a new language, those that are open only', async () => {
    const onClose = () => steps.push('closed');
    views.showView(window('a/Plain'), { data: 'x', onClose });
    await settled();
    steps.length = 0;
    await i18n.init('en');
    EventCenter.dispatchEvent('NEWS');
    expect(steps.splice(0)).toEqual(['close', 'open x', 'effect', 'news']);
    views.hideView('a/Plain');
    steps.length = 0;
    await i18n.init('zh');
    expect(steps).toEqual([]);
  });

  it('that do not exist give one line and everything back', async () => {
    const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const failed = vi.fn();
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
    other();
    expect(views.clickMask.isOn).toBe(true);
    views.destroyView('a/Plain');
    expect(views.clickMask.isOn).toBe(false);
    views.clickMask.take();
    Hold.releaseEverything();
    expect(views.clickMask.isOn).toBe(false);
  });
});
