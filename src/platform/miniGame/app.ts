import { settings, withoutSlash } from '../../base/settings';
import { miniGameHosts } from './hosts';

type Listener<Event = unknown> = (event: Event) => void;

export interface HostTouch {
  identifier: number;
  clientX: number;
  clientY: number;
}
interface HostTouches {
  changedTouches: HostTouch[];
}

export interface HostImage {
  width: number;
  height: number;
  src: string;
  onload: (() => void) | null;
  onerror: ((error: unknown) => void) | null;
}

export interface HostAudio {
  src: string;
  loop: boolean;
  volume: number;
  playbackRate: number;
  play(): void;
  pause(): void;
  stop(): void;
  seek(seconds: number): void;
  destroy(): void;
  onEnded(listener: () => void): void;
  onError(listener: Listener): void;
}

interface HostSocket {
  onOpen(listener: Listener): void;
  onMessage(listener: Listener<{ data: string | { data: string } }>): void;
  onError(listener: Listener): void;
  onClose(listener: Listener): void;
  send(message: { data: string }): void;
  close(options: object): void;
}

interface Outcome<Answer> {
  success?(answer: Answer): void;
  fail?(error: { errMsg?: string; errorMessage?: string }): void;
}

/** Sizes in the units of touches. */
interface HostScreen {
  windowWidth: number;
  windowHeight: number;
}

/** What the layer takes from a mini-game's host. The hosts agree on it but for the few things that are read in two ways. */
interface HostApp {
  getSystemInfoSync(): HostScreen & { pixelRatio: number; model?: string; system?: string; language?: string };
  /** The first one is the screen. */
  createCanvas(): HTMLCanvasElement;
  createImage(): HostImage;
  createInnerAudioContext(): HostAudio;
  loadFont?(path: string): string | null;
  getStorageSync(key: string | { key: string }): unknown;
  setStorageSync(key: string | { key: string; data: string }, text?: string): void;
  removeStorageSync(key: string | { key: string }): void;
  request(
    options: Record<string, unknown> & Outcome<{ data: unknown; statusCode?: number; status?: number }>,
  ): { abort?(): void } | undefined;
  downloadFile(
    options: { url: string } & Outcome<{ tempFilePath?: string; apFilePath?: string; statusCode?: number }>,
  ): void;
  connectSocket(options: object): HostSocket;
  showModal?(options: { title: string; content: string; showCancel: boolean }): void;
  showKeyboard(options: Record<string, unknown> & Outcome<unknown>): void;
  hideKeyboard(options: object): void;
  onKeyboardInput(listener: Listener<{ value: string }>): void;
  onKeyboardConfirm(listener: Listener<{ value: string }>): void;
  onKeyboardComplete(listener: Listener<{ value: string }>): void;
  onTouchStart(listener: Listener<HostTouches>): void;
  onTouchMove(listener: Listener<HostTouches>): void;
  onTouchEnd(listener: Listener<HostTouches>): void;
  onTouchCancel(listener: Listener<HostTouches>): void;
  onShow(listener: Listener): void;
  onHide(listener: Listener): void;
  /** A call or an alarm takes the sound away, sometimes without hiding the game. */
  onAudioInterruptionBegin?(listener: () => void): void;
  onAudioInterruptionEnd?(listener: () => void): void;
  onError?(listener: Listener): void;
  onUnhandledRejection?(listener: Listener<{ reason: unknown }>): void;
  onWindowResize?(listener: Listener<HostScreen>): void;
}

const { object } = miniGameHosts[settings.VITE_PLATFORM!]!;

/** The app that runs the game. */
export const app = (globalThis as unknown as Record<string, HostApp>)[object]!;
/** This one takes and gives stored texts in records. */
export const keepsRecords = object === 'my';

/** Pictures, figures and sounds lie on a server; a host takes only the code along. */
export const addressOf = (file: string): string =>
  /^\w+:/.test(file) ? file : `${withoutSlash(settings.VITE_FILE_SERVER || settings.VITE_GAME_SERVER)}/${file}`;
