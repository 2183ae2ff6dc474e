/*
 * Plays small made-up figures through the real stage and asset index, while the test itself
 * decides when their data arrives. That makes it possible to check requests made before loading,
 * answers in the wrong order, failed loads and the figure's own clock.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { assets } from './assets';
import { Node } from './Node';
import { Skeleton } from './Skeleton';
import { stage } from './Stage';
import type { SkeletonJson } from './skeleton/format';

/**
 * `idle` moves the hand from 10 to 20 within 1 s; `wave` holds it at 90 degrees for 0.5 s.
 */
const figure = (name: string): SkeletonJson => ({
  skeleton: { name },
  bones: [{ name: 'root' }, { name: 'hand', parent: 'root', x: 10 }],
  animations: {
    idle: { bones: { hand: { translate: [{}, { time: 1, x: 10 }] } } },
    wave: { bones: { hand: { rotate: [{ value: 90 }, { time: 0.5, value: 90 }] } } },
  },
});

/** Answers wait until the test lets them through. */
const waiting = new Map<string, (value: unknown) => void>();
const arrive = async (name: string, skeleton: unknown = figure(name)) => {
  waiting.get(name)!({ [`spine/${name}`]: { skeleton, sheet: { atlas: 'x', regions: {} } } });
  // A timer runs after the pending promise callbacks, so the component has taken the data by then.
  await new Promise((done) => setTimeout(done));
};

let skeleton: Skeleton;
beforeEach(() => {
  waiting.clear();
  assets.sweep();
  for (const name of ['a', 'b']) assets.index.spine[`spine/${name}`] = { file: name };
  assets.host = {
    json: (file: string) => new Promise((done) => waiting.set(file, done)),
    sheet: async () => ({}),
  } as unknown as typeof assets.host;
  stage.timeScale = 1;
  skeleton = stage.root.addChild(new Node()).addComponent(Skeleton);
});

it('starts what was asked last once its data is there, and drops data that came too late', async () => {
  const ends: string[] = [];
  skeleton.path = 'spine/a';
  skeleton.play('idle', false, () => ends.push('idle'));
  skeleton.play('wave', false, () => ends.push('wave'));
  skeleton.path = 'spine/b';
  await arrive('b');
  // The answer for `a` comes after the path has moved on to `b`, and must change nothing.
  await arrive('a');
  expect([skeleton.player?.data.name, skeleton.current, skeleton.animations]).toEqual(['b', 'wave', ['idle', 'wave']]);
  // Steps reach 0.2, 0.4 and 0.6 s, so only the third passes the 0.5 s of `wave`. `idle` was
  // replaced and never reports an end.
  stage.step(0.2);
  stage.step(0.2);
  expect(ends).toEqual([]);
  stage.step(0.2);
  expect(ends).toEqual(['wave']);
  // The figure has no such animation, so its end is told at once.
  skeleton.play('swim', false, () => ends.push('swim'));
  expect(ends).toEqual(['wave', 'swim']);
});

it('lets nobody wait for a figure that cannot be loaded', async () => {
  vi.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  let ended = false;
  const told: boolean[] = [];
  skeleton.onData = (loaded) => told.push(loaded);
  skeleton.path = 'spine/a';
  skeleton.play('wave', false, () => {
    ended = true;
  });
  await arrive('a', { bones: 0 });
  expect([ended, told]).toEqual([true, [false]]);
  // Tried again, and lost again.
  skeleton.path = 'spine/a';
  await arrive('a', { bones: 0 });
  // A second failure of the same path is not told again.
  expect(told).toEqual([false]);
});

it('keeps its own time, and carries nodes on its bones', async () => {
  skeleton.path = 'spine/a';
  skeleton.play('idle', true);
  const carried = skeleton.boneNode('hand');
  await arrive('a');
  stage.timeScale = 2;
  skeleton.timeScale = 0.5;
  stage.step(0.1);
  stage.step(0.1);
  // The stage's scale is divided out and the figure's own halves the time: two steps of 0.1 s give
  // 0.1 s of `idle`, so 10 + 1.
  expect(carried.x).toBeCloseTo(11);
  skeleton.play('wave', true);
  stage.step(0.1);
  expect([carried.x, carried.angle]).toEqual([10, 90]);
});
