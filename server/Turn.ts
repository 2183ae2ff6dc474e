import { isDeepStrictEqual } from 'node:util';
import type { AnswerOf } from '../src/data/answers';
import type { RequestPath } from '../src/data/ServerMsg';
import type { Account } from './accounts/Account';
import type { Store } from './accounts/Store';
import type { World } from './accounts/World';
import type { Form } from './Form';

export interface Push<Content = string> {
  uid: number;
  type: string;
  content: Content;
  /** Milliseconds after the answer. */
  after?: number;
}

/**
 * One request at work. It changes copies of the accounts and of the world; they take the places of the old ones when the
 * request has gone through. A refusal, wherever it comes, leaves no trace.
 */
export class Turn {
  private readonly copies = new Map<number, Account>();
  private shared: World | null = null;
  readonly pushes: Push<unknown>[] = [];
  /** The player's day begins with this request: what he has seen is yesterday's. */
  isNewDay = false;

  constructor(
    private readonly store: Store,
    readonly uid: number,
    readonly form: Form,
    /** Epoch milliseconds. */
    readonly now: number,
    /** From 0 up to but not including 1. */
    readonly random: () => number,
    readonly language: string,
    /** Where the player reached this server: "http://localhost:8080". */
    readonly address: string,
  ) {}

  get me(): Account {
    return this.account(this.uid)!;
  }

  account(uid: number): Account | undefined {
    let copy = this.copies.get(uid);
    const kept = copy ?? this.store.get(uid);
    if (!copy && kept) this.copies.set(uid, (copy = structuredClone(kept)));
    return copy;
  }

  /** What belongs to no single player. */
  get world(): World {
    this.shared ??= structuredClone(this.store.world);
    return this.shared;
  }

  /** A further account, such as the player's one in another zone. */
  add(make: (uid: number) => Account): void {
    const account = make(this.store.nextUid());
    this.copies.set(account.uid, account);
  }

  /** Somebody as this request has left him so far, to look at and not to change. */
  look(uid: number): Readonly<Account> | undefined {
    return this.copies.get(uid) ?? this.store.get(uid);
  }

  /** Everybody, in the same way. */
  *everybody(): Iterable<Readonly<Account>> {
    for (const kept of this.store.all()) yield this.copies.get(kept.uid) ?? kept;
  }

  /** Goes out once the request has gone through, and only to a player who is there. */
  push(uid: number, type: string, content: unknown = '', after = 0): void {
    this.pushes.push({ uid, type, content, after });
  }

  commit(): void {
    for (const [uid, copy] of this.copies) if (!isDeepStrictEqual(copy, this.store.get(uid))) this.store.put(copy);
    if (this.shared && !isDeepStrictEqual(this.shared, this.store.world)) this.store.world = this.shared;
  }
}

/** What a request answers; the changed parts of the player's state are added to it. */
export type Handler = (turn: Turn) => object | undefined;
/** What answers each request. */
export type Routes = { [Path in RequestPath]?: (turn: Turn) => AnswerOf<Path> | undefined };
