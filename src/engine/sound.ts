import type { HowlerGlobal, HowlOptions } from 'howler';
import { assets } from './assets';
import { Lasting, LOST_PAUSE } from './Lasting';
import { masterMix } from './masterMix';
import { stage } from './Stage';
import { settled } from './settled';
import { realTimers } from './Timers';

/** What the game needs of a clip: mini-games have one of their own in the library's place. */
export interface SoundClip {
  play(id?: number): number;
  playing(id: number): boolean;
  pause(id: number): void;
  stop(id: number): void;
  /** The volume of a voice, or a new one for it. */
  volume(id: number): unknown;
  volume(level: number, id: number): unknown;
  loop(loops: boolean, id: number): void;
  rate(rate: number, id: number): void;
  seek(seconds: number, id: number): void;
  fade(from: number, to: number, ms: number, id: number): void;
  once(event: 'end' | 'fade', hear: () => void, id: number): void;
  off(event: 'end', hear: undefined, id: number): void;
  unload(): void;
}
type Howler = { Howl: new (options: HowlOptions) => SoundClip; Howler: HowlerGlobal };

/** Loads with the first sound and stays away where there is nothing to play on. */
const player = new Lasting<void, Howler | null>(async () =>
  typeof requestAnimationFrame === 'undefined' ? null : import('howler'),
);

const LOOP = ' loop';
const keyOf = (path: string, loops: boolean) => `${path}${loops ? LOOP : ''}`;
const clips = new Lasting(async (key: string): Promise<SoundClip | null> => {
  const library = await player.get();
  const path = key.replace(LOOP, '');
  const file = assets.index.audio[path];
  if (!file) assets.warnOnce(`No sound "${path}"`);
  if (!library || !file) return null;
  return new Promise((resolve, reject) => {
    const made: SoundClip = new library.Howl({
      src: [`art/${file}`],
      loop: key.endsWith(LOOP),
      onload: () => resolve(made),
      onloaderror: () => reject(new Error(`Sound "${path}" did not load`)),
    });
    masterMix(library.Howler);
  });
});

/** Nothing when it got lost: the game goes on silently. */
const clip = (path: string, loops: boolean, onLost?: () => void): Promise<SoundClip | null> =>
  clips.get(keyOf(path, loops)).catch(({ message }) => {
    assets.warnOnce(message);
    onLost?.();
    return null;
  });

/** One sounding of a clip. */
interface Voice {
  howl: SoundClip;
  id: number;
}
interface Effect extends Voice {
  atMost: number;
}

interface Options {
  loop?: boolean;
  /** Asked again when the clip has arrived. */
  allowed?: () => boolean;
}
export interface EffectOptions extends Options {
  /** In place of the effects' own. */
  volume?: number;
  /** Part of that volume. */
  share?: number;
  /** Pace and pitch; 1 is the clip's own. */
  rate?: number;
  /** Seconds of the clip's beginning that are left out. */
  skip?: number;
  /** Of the effects with such a limit no more sound at once: the oldest makes room. */
  atMost?: number;
  /** The music is silent until it has ended. */
  solo?: boolean;
  onStart?: () => void;
}

/** Pieces of music that stay decoded, at some 17 MB each. The files of the others stay with the browser. */
const KEPT_PIECES = 3;

/** Seconds in which one piece of music follows another, and the music makes way for a fanfare. */
const CHANGE = 0.4;
const RETURN = 1.2;
/** So long another place's music goes on until the new one arrives; then silence is better. */
const PATIENCE = 2;

/**
 * One channel of music and any number of effects. Effects have identifiers from 0, given at once; the clip may arrive
 * later. Of several pieces of music only the last one asked for plays.
 */
class Sound {
  private music: Voice | null = null;
  private musicToken = 0;
  /** The last one last. */
  private pieces: string[] = [];
  private effects = new Map<number, Effect | null>();
  private solos = new Set<number>();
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
    this.levelMusic(0);
  }

  get effectVolume(): number {
    return this.effectLevel;
  }
  set effectVolume(volume: number) {
    this.effectLevel = volume;
    for (const effect of this.effects.values()) effect?.howl.volume(volume, effect.id);
  }

  /** Begins the piece, also when it plays already. */
  async playMusic(path: string, { loop = true, allowed }: Options = {}): Promise<void> {
    const token = ++this.musicToken;
    const key = keyOf(path, loop);
    const isNewest = () => token === this.musicToken;
    const late = realTimers.add(() => isNewest() && this.endMusic(), PATIENCE, 1);
    // A piece weighs as much as a whole screen, which comes first.
    if (!this.pieces.includes(key) && assets.inFlight > 0) await settled();
    const again = () => isNewest() && void this.playMusic(path, { loop, allowed });
    const howl = isNewest() ? await clip(path, loop, () => realTimers.add(again, LOST_PAUSE, 1)) : null;
    late.cancel();
    if (!isNewest()) return;
    this.endMusic();
    if (!howl || allowed?.() === false) return;
    const music = { howl, id: howl.play() };
    this.music = music;
    this.keepPiece(key);
    howl.volume(0, music.id);
    this.levelMusic(CHANGE);
    if (this.silences.size > 0) howl.pause(music.id);
    // A piece that has ended is not begun anew by a pause.
    if (!loop) howl.once('end', () => this.music === music && this.stopMusic(), music.id);
  }

  /** For a place that the player is likely to go to next: its music begins with it. */
  async preloadMusic(path: string): Promise<void> {
    if (await clip(path, true)) this.keepPiece(keyOf(path, true));
  }

  private keepPiece(key: string): void {
    this.pieces = [...this.pieces.filter((piece) => piece !== key), key];
    if (this.pieces.length <= KEPT_PIECES) return;
    const oldest = this.pieces.shift()!;
    void clips.forget(oldest)?.then((howl) => howl?.unload());
  }

  pauseMusic(why = 'asked'): void {
    this.silences.add(why);
    this.music?.howl.pause(this.music.id);
  }

  resumeMusic(why = 'asked'): void {
    this.silences.delete(why);
    const { music } = this;
    if (this.silences.size === 0 && music && !music.howl.playing(music.id)) music.howl.play(music.id);
  }

  stopMusic(): void {
    this.musicToken++;
    this.endMusic();
  }

  private endMusic(): void {
    if (this.music) fadeOut(this.music, CHANGE);
    this.music = null;
  }

  private levelMusic(seconds: number): void {
    if (!this.music) return;
    const { howl, id } = this.music;
    const level = this.solos.size > 0 ? 0 : this.musicLevel;
    // What waits for the first touch of the page would fade before anybody hears it.
    if (seconds > 0 && howl.playing(id)) howl.fade(howl.volume(id) as number, level, seconds * 1000, id);
    else howl.volume(level, id);
  }

  playEffect(path: string, options: EffectOptions = {}): number {
    const id = this.nextId++;
    this.effects.set(id, null);
    void clip(path, false).then((howl) => {
      if (!howl || !this.effects.has(id) || options.allowed?.() === false) this.effects.delete(id);
      else this.start(id, howl, options);
    });
    return id;
  }

  private start(id: number, howl: SoundClip, { atMost = 0, loop = false, solo, ...options }: EffectOptions): void {
    // Each of a crowd is softer than one alone.
    const crowded = atMost > 0 ? 1 / Math.sqrt(1 + this.makeRoom(atMost) / 2) : 1;
    const playing = howl.play();
    howl.loop(loop, playing);
    const level = (options.volume ?? this.effectLevel) * (options.share ?? 1) * crowded;
    howl.volume(level, playing);
    if (options.rate) howl.rate(options.rate, playing);
    if (options.skip) {
      // What begins in its middle would click.
      howl.seek(options.skip, playing);
      howl.fade(0, level, 30, playing);
    }
    this.effects.set(id, { howl, id: playing, atMost });
    if (!loop) howl.once('end', () => this.forget(id), playing);
    if (solo) {
      this.solos.add(id);
      this.levelMusic(CHANGE);
    }
    options.onStart?.();
    if (this.effectsPaused) howl.pause(playing);
  }

  /** Tells how many others go on. */
  private makeRoom(atMost: number): number {
    const crowd = [...this.effects].filter(([, effect]) => effect && effect.atMost > 0);
    const leaving = crowd.splice(0, Math.max(0, crowd.length - atMost + 1));
    for (const [id, effect] of leaving) {
      fadeOut(effect!, 0.05);
      this.forget(id);
    }
    return crowd.length;
  }

  private forget(id: number): void {
    this.effects.delete(id);
    if (this.solos.delete(id)) this.levelMusic(RETURN);
  }

  stopEffect(id: number): void {
    const effect = this.effects.get(id);
    this.forget(id);
    if (effect) fadeOut(effect, 0.03);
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

/** Nothing that sounds is cut: that would click. */
function fadeOut({ howl, id }: Voice, seconds: number): void {
  const stop = () => {
    howl.off('end', undefined, id);
    howl.stop(id);
  };
  const level = howl.volume(id) as number;
  if (level === 0 || !howl.playing(id)) {
    stop();
    return;
  }
  howl.fade(level, 0, seconds * 1000, id);
  // Not before: a fade that this one replaces ends now.
  howl.once('fade', stop, id);
}

export const sound = new Sound();
