/** As much of the sound library as the game uses, on the players of a mini-game's host. */
import type { SoundClip } from '../../engine/sound';
import { realTimers, type TimerHandle } from '../../engine/Timers';
import { addressOf, app, type HostAudio } from './app';

/**
 * Seconds between two changes of volume during a fade.
 */
const FADE_STEP = 0.05;

interface Voice {
  audio: HostAudio;
  /**
   * What was last asked for through play and pause; it is not read from the host.
   */
  isPlaying: boolean;
  /**
   * Present only while a fade runs. The target is kept so that a fade cut short can still jump to
   * it.
   */
  fade?: { timer: TimerHandle; to: number };
}
interface Listener {
  event: string;
  id: number;
  hear: () => void;
}
interface Options {
  src: string[];
  loop: boolean;
  onload(): void;
  onloaderror(): void;
}

/**
 * Shared by all Howl objects, so no two voices have the same id. The first one gets 1001.
 */
let lastId = 1000;

export class Howl implements SoundClip {
  /**
   * Empty until the download succeeds. A voice copies it when it is created, so play has to wait
   * for onload.
   */
  private file = '';
  private readonly loops: boolean;
  private readonly voices = new Map<number, Voice>();
  private listeners: Listener[] = [];

  constructor({ src, loop, onload, onloaderror }: Options) {
    this.loops = loop;
    app.downloadFile({
      url: addressOf(src[0]!),
      success: ({ tempFilePath, apFilePath = '', statusCode = 200 }) => {
        // Hosts name the path differently, and one that gives no status counts as 200.
        this.file = tempFilePath ?? apFilePath;
        if (statusCode === 200) onload();
        else onloaderror();
      },
      fail: onloaderror,
    });
  }

  /** Begins a voice, or goes on with one; what has ended stays silent. */
  play(id?: number): number {
    if (id !== undefined) {
      const voice = this.voices.get(id);
      if (voice) {
        voice.isPlaying = true;
        voice.audio.play();
      }
      return id;
    }
    const own = ++lastId;
    const audio = app.createInnerAudioContext();
    audio.src = this.file;
    audio.loop = this.loops;
    // The event goes out before stop, because stop removes the listeners of the voice. The test
    // makes a second call, such as an error after the end, do nothing.
    const end = () => {
      if (!this.voices.has(own)) return;
      this.emit('end', own);
      this.stop(own);
    };
    // Reads the loop flag when the sound ends, so a change made through loop counts. An error ends
    // a looping voice too.
    audio.onEnded(() => !audio.loop && end());
    audio.onError(end);
    this.voices.set(own, { audio, isPlaying: true });
    audio.play();
    return own;
  }

  playing(id: number): boolean {
    return !!this.voices.get(id)?.isPlaying;
  }

  pause(id: number): void {
    const voice = this.voices.get(id);
    if (!voice) return;
    voice.isPlaying = false;
    voice.audio.pause();
  }

  stop(id: number): void {
    const voice = this.voices.get(id);
    if (!voice) return;
    // Leaves the map first, so an end that the host reports while stopping finds no voice and
    // emits nothing. The fade's timer is cancelled directly, without a 'fade' event.
    this.voices.delete(id);
    voice.fade?.timer.cancel();
    voice.audio.stop();
    voice.audio.destroy();
    this.off(undefined, undefined, id);
  }

  /** The volume of a voice, or a new one for it. */
  volume(levelOrId: number, id?: number): number | undefined {
    // With one argument the number is an id, and an unknown voice gives 0.
    if (id === undefined) return this.voices.get(levelOrId)?.audio.volume ?? 0;
    const voice = this.voices.get(id);
    if (voice) voice.audio.volume = levelOrId;
    return undefined;
  }

  loop(loops: boolean, id: number): void {
    const voice = this.voices.get(id);
    if (voice) voice.audio.loop = loops;
  }

  rate(rate: number, id: number): void {
    const voice = this.voices.get(id);
    if (voice) voice.audio.playbackRate = rate;
  }

  seek(seconds: number, id: number): void {
    this.voices.get(id)?.audio.seek(seconds);
  }

  fade(from: number, to: number, ms: number, id: number): void {
    const voice = this.voices.get(id);
    if (!voice) return;
    // A fade still running jumps to its target and emits 'fade' before the new one starts.
    this.endFade(id, voice);
    // At least one step, even for 0 ms. A fade from 1 to 0 in 200 ms takes 4 steps: 0.75, 0.5,
    // 0.25, 0.
    const steps = Math.max(1, Math.round(ms / 1000 / FADE_STEP));
    let step = 0;
    const timer = realTimers.add(
      () => {
        step++;
        voice.audio.volume = from + ((to - from) * step) / steps;
        if (step === steps) this.endFade(id, voice);
      },
      FADE_STEP,
      steps,
    );
    voice.fade = { timer, to };
  }

  private endFade(id: number, voice: Voice): void {
    const { fade } = voice;
    if (!fade) return;
    // Cleared before the event, so a listener can start another fade on the same voice.
    voice.fade = undefined;
    fade.timer.cancel();
    voice.audio.volume = fade.to;
    this.emit('fade', id);
  }

  once(event: string, hear: () => void, id: number): void {
    this.listeners.push({ event, id, hear });
  }

  off(event: string | undefined, _hear: undefined, id: number): void {
    // Without an event all listeners of the voice go; with one, only those for that event.
    this.listeners = this.listeners.filter((one) => one.id !== id || (event && one.event !== event));
  }

  unload(): void {
    for (const id of [...this.voices.keys()]) this.stop(id);
  }

  private emit(event: string, id: number): void {
    const heard = this.listeners.filter((one) => one.event === event && one.id === id);
    // Taken off the list before they are called: each hears once, and one that registers again
    // while being called is kept.
    this.listeners = this.listeners.filter((one) => !heard.includes(one));
    for (const { hear } of heard) hear();
  }
}

/** The host mixes by itself. */
export const Howler = {};
