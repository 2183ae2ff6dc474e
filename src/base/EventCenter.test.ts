/*
 * Checks how the event hub registers, removes and calls listeners, using one event throughout.
 * Listeners made by `on` append their names to `calls`, and `dispatch` returns them joined, so
 * call order reads as a string. The hub's state is static, so each test's listeners are removed
 * afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setErrorReporter } from '../engine/EventTarget';
import { EventCenter } from './EventCenter';

let calls: string[];
const failures = vi.fn();

beforeEach(() => {
  calls = [];
  setErrorReporter(failures);
});
afterEach(() => {
  EventCenter.offEvent('GAME_CLUB_REFRESH');
  setErrorReporter((error) => console.error(error));
});

/**
 * Each call makes a new closure, so two listeners of the same name both count as different ones.
 */
const on = (name: string, then?: () => void, inFront?: boolean) => {
  const callback = () => {
    calls.push(name);
    then?.();
  };
  EventCenter.onEvent('GAME_CLUB_REFRESH', callback, name, inFront);
  return () => EventCenter.offEvent('GAME_CLUB_REFRESH', callback, name);
};
const dispatch = () => {
  calls = [];
  EventCenter.dispatchEvent('GAME_CLUB_REFRESH');
  return calls.join('');
};

test('a callback is heard once for each target, with the target and the argument', () => {
  const heard = vi.fn();
  const listener = function (this: unknown, argument: unknown) {
    heard(this, argument);
  };
  for (const target of ['a', 'a', 'b']) EventCenter.onEvent('GAME_CLUB_REFRESH', listener, target);
  EventCenter.dispatchEvent('GAME_CLUB_REFRESH', true);
  expect(heard.mock.calls).toEqual([
    ['a', true],
    ['b', true],
  ]);
  EventCenter.offEvent('GAME_CLUB_REFRESH', listener, 'a');
  EventCenter.dispatchEvent('GAME_CLUB_REFRESH');
  expect(heard.mock.lastCall).toEqual(['b', undefined]);
  expect(heard).toHaveBeenCalledTimes(3);
});

test('changes of the listeners during a dispatch skip nobody and call nobody twice', () => {
  const offA = on('A', () => {
    offA();
    offC();
    on('F', undefined, true);
  });
  on('B', () => on('E'));
  const offC = on('C');
  on('D');
  // A removes C before its turn; F and E join meanwhile and follow in list order, F having been
  // put in front.
  expect(dispatch()).toBe('ABDFE');
  // The list is now F, B, D, E; B adds a second E.
  expect(dispatch()).toBe('FBDEE');
});

test('a listener that registers itself anew does not loop', () => {
  const again = () => {
    calls.push('A');
    EventCenter.offEvent('GAME_CLUB_REFRESH', again);
    EventCenter.onEvent('GAME_CLUB_REFRESH', again);
  };
  EventCenter.onEvent('GAME_CLUB_REFRESH', again);
  // The new entry has the same callback and target, which count as already called.
  expect(dispatch()).toBe('A');
});

test('a failing listener is reported and the others go on', () => {
  on('A', () => {
    throw new Error('broken');
  });
  on('B');
  expect(dispatch()).toBe('AB');
  expect(failures).toHaveBeenCalledOnce();
});
