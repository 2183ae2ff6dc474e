import type { Howl as HowlType } from 'howler';
import { assets } from './assets';
import { stage } from './Stage';
import { settled } from './settled';

type HowlClass = typeof HowlType;

/** Loads with the first sound and stays away where there is nothing to play on. */
let howl: Promise<HowlClass | null> | null = null;
const player = () => {
  howl ??= typeof window === 'undefined' ? Promise.resolve(null) : import('howler').then((module) => module.Howl);
  return howl;
};

const clips = new Map<string, Promise<HowlType | null>>();

function clip(path: string, loops: boolean): Promise<HowlType | null> {
  const key = `${path}${loops ? ' loop' : ''}`;
  let found = clips.get(key);
  if (!found) {
    found = player().then((Howl) => {
      const file = assets.index.audio[path];
      if (!file) assets.warnOnce(`No sound "${path}"`);
      if (!Howl || !file) return null;
      return new Promise((resolve) => {
        const made: HowlType = new Howl({
          src: [`art/${file}`],
          loop: loops,
          onload: () => resolve(made),
          onloaderror: () => {
            assets.warnOnce(`Sound "${path}" did not load`);
            clips.delete(key);
            resolve(null);
          },
        });
      });
    });
    clips.set(key, found);
  }
  return found;
}

interface Effect {
  howl: HowlType;
  id: number;
}

/**
 * One channel of music and any number of effects. Effects have identifiers from 0, given at once; the clip may arrive
 * later, and `allowed` is asked again when it does. Of several pieces of music only the last one asked for plays.
 */
class Sound {
  private music: HowlType | null = null;
  private musicToken = 0;
  private effects = new Map<number, Effect | null>();
  private nextId = 0;
  private musicLevel = 1;
  private effectLevel = 1;
  /** Why the music is silent at the moment; it goes on when the last reason has gone. */
  private silences = new Set<string>();
  private effectsPaused = false;

  constructor() {
    stage.on('hide', () => this.pauseMusic('hidden'), this);
    stage.on('show', () => this.resumeMusic('hidden'), this);
  }

  get musicVolume(): number {
    return this.musicLevel;
  }
  set musicVolume(volume: number) {
    this.musicLevel = volume;
    this.music?.volume(volume);
  }

  get effectVolume(): number {
    return this.effectLevel;
  }
  set effectVolume(volume: number) {
    this.effectLevel = volume;
    for (const effect of this.effects.values()) effect?.howl.volume(volume, effect.id);
  }

  async playMusic(path: string, options: { loop?: boolean; allowed?: () => boolean } = {}): Promise<void> {
    const token = ++this.musicToken;
    // A piece weighs as much as a whole screen, which comes first.
    if (assets.inFlight > 0) await settled();
    if (token !== this.musicToken) return;
    const next = await clip(path, options.loop ?? true);
    if (token !== this.musicToken) return;
    if (next && next === this.music && next.playing()) return;
    this.music?.stop();
    this.music = null;
    if (!next || options.allowed?.() === false) return;
    this.music = next;
    next.volume(this.musicLevel);
    if (this.silences.size === 0) next.play();
    // A piece that has ended is not begun anew by a pause.
    if (options.loop === false) next.once('end', () => this.music === next && this.stopMusic());
  }

  pauseMusic(why = 'asked'): void {
    this.silences.add(why);
    this.music?.pause();
  }

  resumeMusic(why = 'asked'): void {
    this.silences.delete(why);
    if (this.silences.size === 0 && this.music && !this.music.playing()) this.music.play();
  }

  stopMusic(): void {
    this.musicToken++;
    this.music?.stop();
    this.music = null;
  }

  playEffect(path: string, options: { loop?: boolean; allowed?: () => boolean } = {}): number {
    const id = this.nextId++;
    this.effects.set(id, null);
    void clip(path, false).then((howl) => {
      if (!howl || !this.effects.has(id) || options.allowed?.() === false) {
        this.effects.delete(id);
        return;
      }
      const playing = howl.play();
      howl.loop(!!options.loop, playing);
      howl.volume(this.effectLevel, playing);
      if (this.effectsPaused) howl.pause(playing);
      howl.once('end', () => !options.loop && this.effects.delete(id), playing);
      this.effects.set(id, { howl, id: playing });
    });
    return id;
  }

  stopEffect(id: number): void {
    const effect = this.effects.get(id);
    this.effects.delete(id);
    effect?.howl.stop(effect.id);
  }

  stopEffects(): void {
    for (const id of [...this.effects.keys()]) this.stopEffect(id);
  }

  /** Also those that begin meanwhile; they are heard afterwards. */
  pauseEffects(): void {
    this.effectsPaused = true;
    for (const effect of this.effects.values()) effect?.howl.pause(effect.id);
  }

  resumeEffects(): void {
    this.effectsPaused = false;
    for (const effect of this.effects.values())
      if (effect && !effect.howl.playing(effect.id)) effect.howl.play(effect.id);
  }

  /** Loads ahead, so that the first blow is heard in time. */
  preload(paths: readonly string[]): Promise<unknown> {
    return Promise.all(paths.map((path) => clip(path, false)));
  }
}

export const sound = new Sound();
