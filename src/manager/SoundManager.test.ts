/*
 * Tests the manager's decisions with the engine's calls replaced: requests for effects are only
 * recorded, and a test calls `allowed` and `onStart` itself, as an arriving clip would. The
 * manager is one shared instance, so its switches are set anew before each test, while its voice
 * token and last voice carry over.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { MusicType } from '../data/GameEnum';
import { Global } from '../data/Global';
import { sound } from '../engine';
import { SoundManager } from './SoundManager';

type Options = NonNullable<Parameters<typeof sound.playEffect>[1]>;

/** What the engine was asked to play, by the identifier that it gave. */
let asked: ({ path: string } & Options)[];
const manager = SoundManager._ins;
const stop = vi.spyOn(sound, 'stopEffect').mockImplementation(() => undefined);
// `push` returns the new length; less one it is the request's index, so the first effect gets 0
// and an identifier finds its entry in `asked`.
vi.spyOn(sound, 'playEffect').mockImplementation((path, options) => asked.push({ path, ...options }) - 1);
vi.spyOn(sound, 'preload').mockResolvedValue(undefined);
const music = vi.spyOn(sound, 'playMusic').mockResolvedValue();

beforeEach(() => {
  asked = [];
  vi.clearAllMocks();
  // Comes after the clearing, so its request for the main piece already counts as the first call
  // of `music`.
  manager.setMusicConfig();
});

it('lets a voice speak until the next one has arrived, and drops the one that comes too late', () => {
  const started = vi.fn();
  manager.playEffect('one', true, true, started, true);
  asked[0]!.onStart!();
  expect(asked[0]).toMatchObject({ volume: 0.2, loop: true });
  expect(started).toHaveBeenCalledWith(0);
  manager.playEffect('late', true);
  manager.playEffect('two', true);
  // Each exclusive request takes the turn from those before it, even from one that is already
  // heard.
  expect(asked.map(({ allowed }) => allowed!())).toEqual([false, false, true]);
  expect(stop).not.toHaveBeenCalled();
  manager.playEffect('blow');
  asked[3]!.onStart!();
  asked[2]!.onStart!();
  // The blow is not exclusive and stops nothing; "two" cuts off "one", which has identifier 0.
  expect(stop.mock.calls).toEqual([[0]]);
});

it('plays what the switches allow: the arena once, and the main piece when the music is back', () => {
  manager.changeBGM(MusicType.Arena);
  expect(music).toHaveBeenLastCalledWith('audio/music_arena', expect.objectContaining({ loop: false }));
  manager.setMusicConfig(false, false);
  manager.changeBGM(MusicType.Fish);
  // The two calls are the main piece from the setup and the arena's; the fish piece was never
  // asked for.
  expect([manager.playEffect('click'), music.mock.calls.length]).toEqual([null, 2]);
  Global.isSoundOn = false;
  manager.setMusicConfig();
  expect([manager.playEffect('click'), music.mock.calls.length]).toEqual([null, 2]);
  Global.isSoundOn = true;
  manager.setMusicConfig();
  expect(music).toHaveBeenLastCalledWith('audio/music_main', expect.objectContaining({ loop: true }));
  expect(manager.playEffect('')).toBeNull();
});
