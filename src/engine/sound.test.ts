/*
 * Checks the sound module with howler replaced by a clip that keeps its voices in a map. The tests
 * ask for music or effects, let loads and fades come in, and then read which voices are on and how
 * loud. The module and the clips are shared by all tests, so voice numbers keep counting from one
 * to the next. Time passes through explicit steps and short waits.
 */
import { beforeEach, expect, it, vi } from 'vitest';

/** A clip that only remembers what it was told; fades end at once. */
class Clip {
  static made: Clip[] = [];
  /** Volume of each voice that is heard. */
  on = new Map<number, number>();
  /**
   * Voices are numbered from 1 within a clip, so this is also the newest voice's id.
   */
  began = 0;
  private listeners: { event: string; listener: () => void; id: number }[] = [];
  /**
   * While true, new clips report a load error and stay out of `made`, so a lookup finds a clip
   * from a later attempt.
   */
  static isLineCut = false;
  constructor({ src, onload, onloaderror }: { src: string[]; onload: () => void; onloaderror: () => void }) {
    this.file = src[0]!;
    if (!Clip.isLineCut) Clip.made.push(this);
    // A file with "slow" in its name never reports anything: its load stays pending.
    if (!src[0]!.includes('slow')) setTimeout(Clip.isLineCut ? onloaderror : onload);
  }
  file: string;
  /**
   * With an id a paused voice goes on, at full volume again; without one a new voice begins.
   */
  play(id = ++this.began) {
    this.on.set(id, 1);
    return id;
  }
  pause(id: number) {
    this.on.delete(id);
  }
  stop = this.pause;
  playing = (id: number) => this.on.has(id);
  /**
   * One number reads that voice's volume; two set it, but don't bring back a voice that is off.
   */
  volume(level: number, id?: number) {
    if (id === undefined) return this.on.get(level);
    if (this.on.has(id)) this.on.set(id, level);
    return this;
  }
  loop() {}
  off() {}
  fade(_: number, to: number, __: number, id: number) {
    this.on.set(id, to);
    // Reported later, so a listener added right after the call still hears it.
    setTimeout(() => this.emit('fade', id));
  }
  once(event: string, listener: () => void, id: number) {
    this.listeners.push({ event, listener, id });
  }
  emit(event: string, id: number) {
    const heard = this.listeners.filter((one) => one.event === event && one.id === id);
    // Listeners are taken out before they run, so one that registers again waits for the next
    // event.
    this.listeners = this.listeners.filter((one) => !heard.includes(one));
    if (event === 'end') this.on.delete(id);
    for (const { listener } of heard) listener();
  }
}
vi.mock('howler', () => ({ Howl: Clip, Howler: {} }));

// Frames never come by themselves; the tests step the clocks.
vi.stubGlobal('requestAnimationFrame', () => 0);
/**
 * Loaded only now, because the mock hands out `Clip`, which must exist by the time howler is first
 * imported.
 */
const { assets } = await import('./assets');
const { sound } = await import('./sound');
const { stage } = await import('./Stage');
const { realTimers } = await import('./Timers');
for (const name of ['slow tune', 'tune', 'fanfare', 'blow', 'lost']) assets.index.audio[name] = name;

const clip = (name: string) => Clip.made.find(({ file }) => file === `art/${name}`)!;
/**
 * Long enough for the clips' zero-delay timers to fire.
 */
const arrive = () => new Promise((done) => setTimeout(done, 5));

beforeEach(() => sound.stopMusic());

it('keeps the music silent until the last reason for silence has gone', async () => {
  await sound.playMusic('tune');
  expect(clip('tune').on.size).toBe(1);
  sound.pauseMusic();
  // A second reason for silence; showing the page again takes back this one alone.
  stage.setHidden(true);
  stage.setHidden(false);
  expect(clip('tune').on.size).toBe(0);
  sound.resumeMusic();
  expect(clip('tune').on.size).toBe(1);
});

it('does not begin a piece anew that has ended', async () => {
  await sound.playMusic('fanfare', { loop: false });
  // Voice 1 is the first fanfare, as no earlier test plays it.
  clip('fanfare').emit('end', 1);
  stage.setHidden(true);
  stage.setHidden(false);
  expect(clip('fanfare').on.size).toBe(0);
});

it('plays an effect that began in a pause after it', async () => {
  sound.pauseEffects();
  sound.playEffect('blow');
  await arrive();
  expect(clip('blow').on.size).toBe(0);
  sound.resumeEffects();
  expect(clip('blow').on.size).toBe(1);
});

it('begins a piece anew that plays already, and lets the old one fade', async () => {
  await sound.playMusic('tune');
  const { began } = clip('tune');
  await sound.playMusic('tune');
  await arrive();
  expect([...clip('tune').on]).toEqual([[began + 1, 1]]);
});

it("does not go on with another place's music while the new one is on its way", async () => {
  await sound.playMusic('tune');
  await arrive();
  // Not awaited, since this load never finishes.
  void sound.playMusic('slow tune');
  realTimers.step(1);
  expect(clip('tune').on.size).toBe(1);
  realTimers.step(2);
  await arrive();
  expect(clip('tune').on.size).toBe(0);
});

it('silences the music for a fanfare', async () => {
  await sound.playMusic('tune');
  sound.playEffect('fanfare', { solo: true });
  await arrive();
  // Muted, not stopped: the voice is still listed, at volume 0.
  expect([...clip('tune').on.values()]).toEqual([0]);
  clip('fanfare').emit('end', clip('fanfare').began);
  expect([...clip('tune').on.values()]).toEqual([1]);
});

it('lets the oldest blow make room where too many sound', async () => {
  sound.stopEffects();
  for (let i = 0; i < 5; i++) sound.playEffect('blow', { atMost: 3 });
  sound.playEffect('fanfare');
  await arrive();
  const { began } = clip('blow');
  // Of five blows the last three remain, and the fanfare doesn't count among them.
  expect([...clip('blow').on.keys()]).toEqual([began - 2, began - 1, began]);
  expect(clip('fanfare').on.size).toBe(1);
});

it('plays a piece that got lost as soon as it can be had', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  Clip.isLineCut = true;
  await sound.playMusic('lost');
  Clip.isLineCut = false;
  // Gives the module time to try again, now that loading works.
  for (let second = 0; second < 11; second++) stage.step(1);
  await arrive();
  expect(clip('lost').on.size).toBe(1);
});
