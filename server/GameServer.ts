import { createHash, timingSafeEqual } from 'node:crypto';
import { withoutSlash } from '../src/base/settings';
import type { Account } from './accounts/Account';
import { Store } from './accounts/Store';
import { knownPaths, routes } from './areas';
import { openRoutes } from './areas/login';
import { Clock, dayOf } from './Clock';
import { type BodyCipher, isEnciphered } from './cipher';
import { spoken } from './content/names';
import { keepDeadlines } from './deadlines';
import { documentAt } from './documents';
import { Form } from './Form';
import { watch } from './mirror';
import { errorCode, Refusal } from './refuse';
import { keepCalendar } from './rules/calendar';
import { type Push, Turn } from './Turn';

export interface ServerOptions {
  /** Folder of the accounts; without one nothing outlives the process. */
  accounts?: string | null;
  clock?: Clock;
  /** From 0 up to but not including 1. */
  random?: () => number;
  cipher?: BodyCipher | null;
  /** The address that it names to its players, where that isn't the one that they came by: "https://game.example.org". */
  address?: string;
}

type HeaderFields = Record<string, string | undefined>;

/** The game server without its sockets: requests go in as text and come out as text. */
export class GameServer {
  readonly store: Store;
  readonly clock: Clock;
  /** Takes the pushes of requests that went through. */
  onPush: (push: Push) => void = () => {};

  /** In which language each player plays. */
  private readonly languages = new Map<number, string>();
  private readonly random: () => number;
  private readonly cipher: BodyCipher | null;
  private readonly address: string;

  constructor({
    accounts = null,
    clock = new Clock(),
    random = Math.random,
    cipher = null,
    address = '',
  }: ServerOptions = {}) {
    this.store = new Store(accounts);
    this.clock = clock;
    for (const { seenAt } of this.store.all()) clock.goOnFrom(seenAt);
    this.random = random;
    this.cipher = cipher;
    this.address = withoutSlash(address);
  }

  /** Requests of the game and the documents that they name; everything else is a file of the client. */
  serves(path: string): boolean {
    return knownPaths.has(pathOf(path)) || /^\/(config|legal)\//.test(path);
  }

  /** Answers one request. Header names are in lower case. */
  handle(path: string, method: string, headers: HeaderFields = {}, body = ''): string {
    const document = documentAt(path);
    if (document !== undefined) return document;
    const text = method === 'GET' ? path.slice(pathOf(path).length + 1) : body;
    const { authorization } = headers;
    const isKept = method === 'POST' && authorization && !isOpen(pathOf(path));
    const request = isKept ? digest(`${authorization} ${path} ${text}`) : null;
    // A browser sends a request again, byte for byte, when the line broke before its answer, and so does the client: it
    // is done once, and answered as the first time.
    const uid = Number.parseInt(authorization ?? '', 10);
    const first = request && this.store.answerTo(uid, request);
    if (first) return first;
    const secret = this.cipher && isEnciphered(text) ? this.cipher : null;
    const data = this.answer(pathOf(path), method, headers, text, secret);
    const plain = JSON.stringify(data, spoken(languageIn(headers)));
    const answer = secret ? secret.write(plain) : plain;
    // Strangers must not push the players' answers out.
    if (request && this.ownerOf(authorization)) this.store.keepAnswer(uid, request, answer);
    return answer;
  }

  /** Stands in for the network in a client that runs in the same process. */
  readonly transport = async (
    address: string,
    { method = 'GET', headers, body }: { method?: string; headers?: unknown; body?: unknown } = {},
  ): Promise<string> => {
    const { pathname, search } = new URL(address, 'http://localhost');
    const names = Object.fromEntries(new Headers(headers as HeadersInit));
    return this.handle(pathname + search, method, names, String(body ?? ''));
  };

  private answer(path: string, method: string, headers: HeaderFields, text: string, cipher: BodyCipher | null) {
    const language = languageIn(headers);
    try {
      const form = new Form(cipher ? readCiphered(cipher, text) : text);
      return { errcode: 0, errmsg: '', data: this.run(path, method, headers, form, language) };
    } catch (error) {
      if (error instanceof Refusal) return { errcode: error.code, errmsg: error.in(language), data: null };
      console.error(`${path} failed`, error);
      return { errcode: errorCode.refused, errmsg: new Refusal('failed').in(language), data: null };
    }
  }

  private run(path: string, method: string, headers: HeaderFields, form: Form, language: string): object {
    const now = this.clock.now;
    const address = this.address || `http://${headers.host ?? 'localhost'}`;
    this.send(keepDeadlines(this.store, now, this.random));
    const turnOf = (uid: number) => new Turn(this.store, uid, form, now, this.random, language, address);
    const finish = (turn: Turn) => {
      turn.commit();
      this.languages.set(turn.uid, language);
      this.send(turn.pushes);
    };
    if (isOpen(path)) {
      return openRoutes[path]({ form, store: this.store, now, address, isPost: method === 'POST', turnOf, finish });
    }
    if (!knownPaths.has(path)) throw new Refusal('unknown');
    const { uid } = this.playerOf(headers.authorization);
    const route = routes[path];
    if (!route) throw new Refusal('notBuilt');

    const turn = turnOf(uid);
    // A copy, because looking at some states begins the new day in them, and the old one is to be paid for first.
    // What the night has changed by itself is news as well: an event that has begun, a new day's gifts.
    const { seenAt } = turn.me;
    turn.isNewDay = dayOf(seenAt) !== dayOf(now);
    const changes = watch(structuredClone(turn.me), turn.isNewDay ? seenAt : now);
    keepCalendar(turn.me, now);
    const answer = route(turn);
    // Some answers are bare lists.
    const data = Array.isArray(answer) ? answer : { ...changes(turn.me, now), ...answer };
    finish(turn);
    return data;
  }

  private send(pushes: readonly Push<unknown>[]): void {
    for (const { content, ...rest } of pushes) {
      const push = { ...rest, content: this.worded(rest.uid, content) };
      if (push.after) setTimeout(() => this.onPush(push), push.after).unref();
      else this.onPush(push);
    }
  }

  private worded(uid: number, content: unknown): string {
    return typeof content === 'string' ? content : JSON.stringify(content, spoken(this.languages.get(uid) ?? 'en'));
  }

  /** The player whose token this is, as it stands in a header or in the first frame of the push channel. */
  playerOf(token?: string): Account {
    const account = this.ownerOf(token);
    if (!account) throw new Refusal('expired', errorCode.expired);
    if (account.suspended) throw new Refusal('unknown', errorCode.suspended, String(account.uid));
    return account;
  }

  private ownerOf(token = ''): Account | undefined {
    const account = this.store.get(Number.parseInt(token, 10));
    const [given, kept] = [Buffer.from(token), Buffer.from(account?.token ?? '')];
    return given.length === kept.length && timingSafeEqual(given, kept) ? account : undefined;
  }
}

const languageIn = ({ lang = 'en' }: HeaderFields): string => lang;

/** Battle records are long. */
const digest = (text: string): string => createHash('sha256').update(text).digest('base64');

const isOpen = (path: string): path is keyof typeof openRoutes => path in openRoutes;
const pathOf = (path: string): string => path.split('?', 1)[0]!;

function readCiphered(cipher: BodyCipher, text: string): string {
  try {
    return cipher.read(text);
  } catch {
    throw new Refusal('malformed');
  }
}
