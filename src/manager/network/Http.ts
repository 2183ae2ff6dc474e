import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global, I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { realTimers, reportError } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { i18n } from '../../module/i18n/i18n';
import { compareVersion, Decrypt, Encrypt } from '../../module/tools/wire';
import { Toast } from '../Toast';
import { ViewManager } from '../ViewManager';
import type { WindowPath } from '../ViewType';
import type { DataOf } from '../windowTypes';
import { errorLog } from './clientLog';
import { saysEnough } from './required';
import { session } from './session';

export interface AnswerEnvelope<Data = any> {
  errcode: number;
  errmsg: string;
  data: Data;
  version?: string;
}
export type SuccessCallback = (data: any) => void;
/** Gets the envelope of a refusal, or of a success that lacks what it should tell; nothing when the network failed. */
export type ErrorCallback = (envelope?: AnswerEnvelope) => void;

export interface RequestOptions {
  /** The player didn't ask, and isn't told when it fails. */
  quiet?: boolean;
  /** Nobody waits for the answer, and nothing may come of it, whatever it says. */
  isReport?: boolean;
  /** A report to somebody else's server: `url` is a whole address, and `data` goes out as it stands. */
  isLog?: boolean;
  /** The moment of the request; the same one again makes it the same request again. Without one it goes out once. */
  time?: number;
}

let latest = 0;
/** Epoch milliseconds, never the same twice: the server takes what looks alike for a repetition. */
export const nextMoment = (): number => (latest = Math.max(Date.now(), latest + 1));

interface RequestEntry extends RequestOptions {
  method: 'GET' | 'POST';
  url: string;
  data: string;
  success: SuccessCallback;
  error?: ErrorCallback;
  session: number;
  /** How often it went out again. */
  repeats: number;
}

/** Nobody waits for its answer, and it may come after others. */
const isIdle = ({ method, quiet }: RequestEntry) => method === 'GET' && quiet;

const REFUSED_SILENTLY = 40003;
const SUSPENDED = 40004;
const EXPIRED = 40005;

/** Asked where no login can have led yet. The server that a former one named may be gone. */
const atHome: readonly string[] = [ServerMsg.basic_get_server_open_info, ServerMsg.basic_hook];
/** All that can be asked without a login; the server would take anything else for a login that has expired. */
const beforeLogin: readonly string[] = [...atHome, ServerMsg.basic_log, ServerMsg.user_login];

const TIME_OUT_MS = 10_000;
const MOST_REPEATS = 2;
const REPEAT_PAUSE_SECONDS = 0.3;
const LAST_PAUSES = 10;
/** The server has the answer ready. */
const REPEAT_TIME_OUT_MS = 3000;
const REPORT_PAUSE_MS = 3000;

/** Sends a request and reads the answer's text; tests put their own in. */
export type Transport = (address: string, init: RequestInit) => Promise<string>;
const overTheNetwork: Transport = async (address, init) => (await fetch(address, init)).text();

/** All game requests, one in flight at a time. */
export class Http {
  private static instance: Http | null = null;
  static get _ins(): Http {
    Http.instance ??= new Http();
    return Http.instance;
  }
  static transport: Transport = overTheNetwork;

  private _serialize: RequestEntry[] = [];
  private flight: AbortController | null = null;
  private lastUrl = '';
  private lastSpeed = 0;
  private sendTimeStamp = 0;
  private lastLogTime = 0;
  /** The account was refused: nothing goes out until the next login. */
  private stalled = false;
  /** The head's answer got lost: it goes out again, byte for byte, and the server does it once. */
  private isLost = false;

  /** `data` holds encoded form fields. Answered once, with success or error; not at all once the login has ended. */
  getReq(url: string, data: string, success: SuccessCallback, error?: ErrorCallback, options?: RequestOptions): void {
    this.add({ ...options, method: 'GET', url, data, success, error, session: session.number, repeats: 0 });
  }

  postReq(url: string, data: string, success: SuccessCallback, error?: ErrorCallback, options?: RequestOptions): void {
    this.add({ ...options, method: 'POST', url, data, success, error, session: session.number, repeats: 0 });
  }

  private add(entry: RequestEntry): void {
    if (!GameData.PlayerData.token && !entry.isLog && !beforeLogin.includes(entry.url)) {
      this.settle(() => entry.error?.({ errcode: REFUSED_SILENTLY, errmsg: '', data: null }));
      return;
    }
    this._serialize.push(entry);
    if (this._serialize.length === 1) this.sendHead();
  }

  /** The player has begun to wait for what was asked quietly. */
  hurry(url: string, data: string): void {
    const entry = this._serialize.find((entry) => entry.url === url && entry.data === data);
    if (entry) entry.quiet = false;
  }

  get waiting(): number {
    return this._serialize.length;
  }

  /** Forgets what waits and what is under way. */
  clearSerialize(): void {
    this._serialize = [];
    this.stalled = false;
    const flight = this.flight;
    this.flight = null;
    flight?.abort();
  }

  /** What goes out next: whatever the player waits for passes the questions that nobody waits for. */
  private chooseHead(): RequestEntry | undefined {
    const queue = this._serialize;
    const first = queue.findIndex((entry) => !isIdle(entry));
    if (queue.some(({ quiet }) => !quiet)) queue.unshift(...queue.splice(first, 1));
    return queue[0];
  }

  private sendHead(): void {
    const entry = this.chooseHead();
    if (!entry || this.stalled) return;
    const flight = new AbortController();
    this.flight = flight;
    this.isLost = false;
    let timedOut = false;
    const timer = setTimeout(
      () => {
        timedOut = true;
        flight.abort();
      },
      entry.repeats > 0 ? REPEAT_TIME_OUT_MS : TIME_OUT_MS,
    );
    const isOurs = () => this.flight === flight && entry.session === session.number;
    const [address, init] = this.compose(entry);
    if (!entry.isLog) {
      this.lastUrl = entry.url;
      this.sendTimeStamp = Date.now();
    }
    const gone = new Promise<never>((_, reject) => {
      flight.signal.addEventListener('abort', () => reject(new Error('aborted')));
    });
    Promise.race([Http.transport(address, { ...init, signal: flight.signal }), gone])
      .then(
        (text) => isOurs() && this.answered(entry, text),
        () => isOurs() && this.failed(entry, timedOut ? 'ERROR_1' : 'ERROR_2'),
      )
      .catch(reportError)
      .finally(() => {
        clearTimeout(timer);
        if (this.flight !== flight || this.stalled) return;
        if (!this.isLost) this._serialize.shift();
        if (this.isLost && this.chooseHead() === entry) this.pause(entry);
        else this.sendHead();
      });
  }

  /** A phone that changes its network is away for seconds: the last try waits for it, unless the player waits for more. */
  private pause({ repeats }: RequestEntry): void {
    const { flight } = this;
    let pauses = repeats < MOST_REPEATS ? 1 : LAST_PAUSES;
    const isWaitedFor = () => this._serialize.slice(1).some(({ quiet }) => !quiet);
    const goOn = () => this.flight === flight && (--pauses === 0 || isWaitedFor()) && this.sendHead();
    realTimers.add(goOn, REPEAT_PAUSE_SECONDS, pauses);
  }

  private compose({
    method,
    url,
    data,
    isLog,
    time = nextMoment(),
  }: RequestEntry): [address: string, init: RequestInit] {
    if (isLog) return [url, { method, headers: { 'Content-Type': 'application/json; charset=utf-8' }, body: data }];
    const plain = `${data && `${data}&`}time=${time}`;
    const query = Global.isEncryp ? Encrypt(plain) : plain;
    const headers: Record<string, string> = {
      'Content-Type': 'application/x-www-form-urlencoded',
      version: String(Global.version),
      lang: Global.language,
      lastURL: this.lastUrl,
      lastSpeed: String(this.lastSpeed),
      channel: I18Global.channel,
    };
    if (!url.includes(ServerMsg.user_login))
      headers.Authorization = encodeURIComponent(GameData.PlayerData.token ?? '');
    const base = (atHome.includes(url) ? ServerMsg.home : ServerMsg.path) + url;
    return method === 'GET' ? [`${base}?${query}`, { method, headers }] : [base, { method, headers, body: query }];
  }

  private answered(entry: RequestEntry, text: string): void {
    if (entry.isLog) {
      this.settle(() => entry.success(null));
      return;
    }
    session.answers++;
    this.lastSpeed = Date.now() - this.sendTimeStamp;
    if (entry.isReport) return;
    let envelope: AnswerEnvelope;
    try {
      envelope = JSON.parse(Global.isEncryp ? JSON.parse(Decrypt(text)) : text);
      if (typeof envelope?.errcode !== 'number') throw new Error('The answer is no envelope');
    } catch (error) {
      this.reportUnreadable(entry, text, error);
      this.failed(entry, 'ERROR_2');
      return;
    }
    if (envelope.version && compareVersion(Global.version, envelope.version) < 0) {
      EventCenter.dispatchEvent(EventConst.NEED_UPDATE);
    }
    switch (envelope.errcode) {
      case 0:
        if (saysEnough(entry.url, envelope.data)) {
          this.settle(() => entry.success(envelope.data));
          return;
        }
        // Asked again, the server would say the same.
        this.reportUnreadable(entry, text, 'Something is missing');
        this.refused(entry, { ...envelope, errmsg: i18n.t('ERROR_2') });
        return;
      case SUSPENDED:
        this.stall('common/ForbidView', { id: envelope.errmsg });
        return;
      case EXPIRED:
        this.stall('common/CfgUpdateView', { des: i18n.t('UI_STANDARD_75') });
        return;
      default:
        this.refused(entry, envelope);
    }
  }

  private refused(entry: RequestEntry, envelope: AnswerEnvelope): void {
    if (envelope.errcode !== REFUSED_SILENTLY && !entry.quiet) Toast.show(envelope.errmsg);
    this.settle(() => entry.error?.(envelope));
  }

  /** The notice lies above every mask, since nobody is left to take the masks away. */
  private stall<Path extends WindowPath>(notice: Path, data: DataOf<Path>): void {
    this.stalled = true;
    ViewManager._ins.hideAllMasks();
    ViewManager._ins.showView(notice, { layer: LayerType.updateLayer, data });
  }

  private failed(entry: RequestEntry, message: 'ERROR_1' | 'ERROR_2'): void {
    this.isLost = !!entry.time && !entry.isReport && entry.repeats++ < MOST_REPEATS;
    if (this.isLost) return;
    if (!entry.quiet) Toast.show(i18n.t(message));
    this.settle(() => entry.error?.());
    if (!entry.quiet) ComButton.setLock(false);
  }

  /** A caller's mistake must not hold up the queue. */
  private settle(callback: () => void): void {
    try {
      callback();
    } catch (error) {
      reportError(error);
    }
  }

  private reportUnreadable({ url }: RequestEntry, text: string, error: unknown): void {
    console.warn(`The answer of ${url} cannot be read`, error);
    // The login's answer holds the token.
    if (url.includes(ServerMsg.user_login) || Date.now() - this.lastLogTime <= REPORT_PAUSE_MS) return;
    this.lastLogTime = Date.now();
    errorLog({ url, msg: text, error: String(error), type: '解析错误' });
  }
}
