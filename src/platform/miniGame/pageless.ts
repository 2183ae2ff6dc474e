/** What every page has and the scripts of a mini-game lack. The build puts these in wherever their names stand. */
import { addressOf, app } from './app';

/**
 * Read once, while the module loads, so the host must be there before the first import. Missing
 * fields become empty texts, and the language falls back to Chinese.
 */
const { model = '', system = '', language = 'zh' } = app.getSystemInfoSync();

export const navigator = { userAgent: `${model} ${system}`, language, maxTouchPoints: 5, hardwareConcurrency: 4 };

/**
 * The zero of this clock is the loading of the module; `requestAnimationFrame` below hands out
 * times of the same clock, so the two can be subtracted from each other.
 */
const began = Date.now();
export const performance = { now: (): number => Date.now() - began };

/** Hosts count the time of frames from moments of their own. */
export const requestAnimationFrame = (draw: (now: number) => void): number =>
  globalThis.requestAnimationFrame(() => draw(performance.now()));

/**
 * Goes from open to aborted once and never back. Listeners are called at that moment only; one
 * added afterwards hears nothing, so callers look at `aborted` first, as `fetch` does.
 */
export class AbortSignal {
  aborted = false;
  reason: unknown;
  private readonly listeners = new Set<() => void>();

  /**
   * The timer runs on even if the work is done sooner; its abort then reaches a signal whose
   * request is already settled.
   */
  static timeout(ms: number): AbortSignal {
    const control = new AbortController();
    setTimeout(() => control.abort(new Error(`Nothing has come for ${ms / 1000} s`)), ms);
    return control.signal;
  }

  addEventListener(_: 'abort', listener: () => void): void {
    this.listeners.add(listener);
  }

  removeEventListener(_: 'abort', listener: () => void): void {
    this.listeners.delete(listener);
  }

  /** @internal Told by the controller. */
  end(reason: unknown): void {
    // A second abort, such as a timeout after a manual one, keeps the first reason and doesn't
    // call the listeners again.
    if (this.aborted) return;
    this.aborted = true;
    this.reason = reason;
    for (const listener of this.listeners) listener();
  }
}

export class AbortController {
  readonly signal = new AbortSignal();

  abort(reason: unknown = new Error('Aborted')): void {
    this.signal.end(reason);
  }
}

/**
 * The body is already here as a whole, so `text` and `json` can be called repeatedly. Text that
 * isn't JSON makes `json` reject.
 */
class Answer {
  constructor(
    readonly status: number,
    private readonly body: string,
  ) {}

  get ok(): boolean {
    return this.status >= 200 && this.status < 300;
  }

  async text(): Promise<string> {
    return this.body;
  }

  async json(): Promise<any> {
    return JSON.parse(this.body);
  }
}

interface Request {
  method?: string;
  headers?: Record<string, string>;
  body?: string;
  signal?: AbortSignal;
}

/** Texts only; pictures and sounds have their own ways. */
export function fetch(address: string, { method = 'GET', headers = {}, body, signal }: Request = {}): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const task = app.request({
      url: addressOf(address),
      method,
      header: headers,
      headers,
      data: body,
      dataType: 'text',
      responseType: 'text',
      // Hosts name the status `statusCode` or `status`; with neither it counts as 200. Data that a
      // host has already parsed is turned back into text, so that `json` can parse it like the
      // rest. Statuses such as 404 resolve as well.
      success: ({ data, statusCode, status = 200 }) =>
        resolve(new Answer(statusCode ?? status, typeof data === 'string' ? data : JSON.stringify(data))),
      fail: ({ errMsg, errorMessage = 'No answer' }) => reject(new TypeError(errMsg ?? errorMessage)),
    });
    // Some hosts may return no task, hence the optional calls; the promise is rejected all the
    // same. Once an answer has settled it, the rejection has no effect.
    const end = () => {
      task?.abort?.();
      reject(signal?.reason);
    };
    // An aborted signal calls no new listeners, so without this check the request would go on as
    // if nobody had stopped it.
    if (signal?.aborted) end();
    else signal?.addEventListener('abort', end);
  });
}

export class WebSocket {
  onopen: ((event: object) => void) | null = null;
  onmessage: ((event: { data: string }) => void) | null = null;
  onerror: ((event: unknown) => void) | null = null;
  onclose: ((event: unknown) => void) | null = null;
  private readonly task;

  constructor(address: string) {
    // The handlers are looked up when something happens, not now, so the owner can set them after
    // the constructor has returned.
    this.task = app.connectSocket({ url: address, multiple: true, fail: (error: unknown) => this.onerror?.(error) });
    this.task.onOpen(() => this.onopen?.({}));
    // The text is either the data itself or lies in a record inside it.
    this.task.onMessage(({ data }) => this.onmessage?.({ data: typeof data === 'string' ? data : data.data }));
    this.task.onError((error) => this.onerror?.(error));
    this.task.onClose((event) => this.onclose?.(event));
  }

  send(data: string): void {
    this.task.send({ data });
  }

  close(): void {
    this.task.close({});
  }
}

/** As much of an address as the game looks at. */
export class URL {
  readonly protocol: string;
  readonly hostname: string;
  readonly origin: string;

  constructor(address: string) {
    // The origin keeps a port, the hostname drops it, and the protocol keeps its colon. Without a
    // match the empty list leaves `origin` undefined, which the next line turns into an error.
    const [origin, protocol, hostname] = /^([a-z]+:)\/\/([^/:?#]+)(:\d+)?/i.exec(address) ?? [];
    if (!origin) throw new TypeError(`"${address}" is no address`);
    this.origin = origin;
    this.protocol = protocol!;
    this.hostname = hostname!;
  }
}

/** First byte of a character by the number of those that follow. */
const leads = [0, 0xc0, 0xe0, 0xf0];

/**
 * Writes UTF-8. The loop goes by code points, so a surrogate pair counts as one character of four
 * bytes.
 */
export class TextEncoder {
  encode(text = ''): Uint8Array {
    const bytes: number[] = [];
    for (const character of text) {
      const code = character.codePointAt(0)!;
      if (code < 0x80) bytes.push(code);
      else {
        const more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
        // The first byte holds the highest bits and each further byte six more. For é, e9, one
        // byte follows: c0 | 3 gives c3, then 80 | 29 gives a9.
        bytes.push(leads[more]! | (code >> (6 * more)));
        for (let i = more - 1; i >= 0; i--) bytes.push(0x80 | ((code >> (6 * i)) & 0x3f));
      }
    }
    return Uint8Array.from(bytes);
  }
}

export class TextDecoder {
  decode(bytes: Uint8Array): string {
    // Percent signs let `decodeURIComponent` do the UTF-8 work, and it throws on bytes that are
    // not valid. Each byte needs two digits: 0a as a lone "a" would break the sequence.
    return decodeURIComponent(Array.from(bytes, (byte) => `%${byte.toString(16).padStart(2, '0')}`).join(''));
  }
}

const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/**
 * Each character must stand for one byte, 0 to 255. Three bytes become four letters; bytes past
 * the end count as 0 and their letters are replaced by "=". For "a" the letters are YQAA, two
 * bytes are missing, and the result is "YQ==".
 */
export function btoa(binary: string): string {
  let text = '';
  for (let i = 0; i < binary.length; i += 3) {
    const bits =
      (binary.charCodeAt(i) << 16) | ((binary.charCodeAt(i + 1) || 0) << 8) | (binary.charCodeAt(i + 2) || 0);
    for (const shift of [18, 12, 6, 0]) text += letters[(bits >> shift) & 63];
  }
  const missing = (3 - (binary.length % 3)) % 3;
  return text.slice(0, text.length - missing) + '='.repeat(missing);
}

/**
 * Gathers six bits per letter and gives out a byte whenever eight are there. "YQ" brings 24 and
 * 16, together 1552 in 12 bits; shifted by the 4 left over that is 97, "a". The leftover bits are
 * dropped.
 */
export function atob(text: string): string {
  let binary = '';
  let bits = 0;
  let count = 0;
  for (const letter of text.replace(/=+$/, '')) {
    const value = letters.indexOf(letter);
    if (value < 0) throw new Error('This is no Base64');
    // At most 12 bits are waiting at a time, so cutting to 16 loses nothing and keeps the number
    // small on long texts.
    bits = ((bits << 6) | value) & 0xffff;
    count += 6;
    if (count >= 8) {
      count -= 8;
      binary += String.fromCharCode((bits >> count) & 0xff);
    }
  }
  return binary;
}
