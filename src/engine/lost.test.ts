/*
 * Plays through two losses: files of the built game that break off on the way, and a sheet that
 * cannot be had at first. The first test replaces the page and the network, and runs on a fake
 * clock. The second works on the shared `assets` and `stage`, and so has to put back what it
 * changes there.
 */
import { TextureSource } from 'pixi.js';
import { afterEach, expect, it, vi } from 'vitest';
import { assets } from './assets';
import { importArrived } from './importArrived';
import { Node } from './Node';
import { Sprite } from './Sprite';
import { stage } from './Stage';

/**
 * A timer fires after the promise callbacks that are already waiting, so answers that need no
 * timer of their own have come through.
 */
const arrive = () => new Promise((done) => setTimeout(done));

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('imports nothing before its files are there, and asks again for what got lost', async () => {
  vi.useFakeTimers();
  const asked: string[] = [];
  let isCut = true;
  vi.stubGlobal('document', { querySelector: (link: string) => link.includes('start.js') });
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address);
    // It breaks off after its head has come.
    return new Response(isCut ? new ReadableStream({ start: (body) => body.error(new Error('cut')) }) : 'code');
  });
  const load = vi.fn(async () => 'module');
  const files = ['window.js', 'kit.js', 'start.js'];
  // The expectation is attached before the clock runs; otherwise the promise would be rejected
  // with nobody listening.
  const lost = expect(importArrived(load, files)).rejects.toThrow('cut');
  await vi.runAllTimersAsync();
  await lost;
  expect(load).not.toHaveBeenCalled();
  // Two files, three tries each; `start.js` is in the page already and is never fetched.
  expect(asked).toHaveLength(6);
  isCut = false;
  asked.length = 0;
  expect(await importArrived(load, files)).toBe('module');
  expect(asked).toEqual(['/window.js', '/kit.js']);
  // The browser has them.
  await importArrived(load, files);
  expect(asked).toHaveLength(2);
});

it('shows what got lost as soon as it can be had, and nothing else in its place meanwhile', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const { host, index } = assets;
  const lost = new Set(['second']);
  const sheet = async (file: string) => {
    if (lost.has(file)) throw new Error('cut');
    return new TextureSource({ width: 8, height: 8, label: file });
  };
  assets.host = { sheet } as never;
  // The first number of an image picks its atlas, so `two` lies on the sheet that is lost.
  assets.useIndex({
    ...index,
    atlases: ['first', 'second'].map((file) => ({ file, scale: 1 })),
    images: { one: [0, 0, 0, 8, 8], two: [1, 0, 0, 8, 8] },
  });
  const card = stage.root.addChild(new Node('card')).addComponent(Sprite);
  card.picture = 'one';
  await arrive();
  expect(card.texture?.source.label).toBe('first');
  card.picture = 'two';
  await arrive();
  expect(card.texture).toBeNull();
  lost.clear();
  // Eleven seconds on the stage's clock, without waiting for them.
  for (let i = 0; i < 110; i++) stage.step(0.1);
  await arrive();
  expect(card.texture?.source.label).toBe('second');
  card.node.destroy();
  Object.assign(assets, { host });
  assets.useIndex(index);
});
