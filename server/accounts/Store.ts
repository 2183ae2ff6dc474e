import type { Account } from './Account';
import { Folder } from './Folder';
import { mend } from './mend';
import { completed } from './newAccount';
import { completedWorld, newWorld, type World } from './World';

const WRITE_PAUSE_MS = 1000;
const RETRY_MS = 5000;
const FIRST_UID = 10_001;
const WORLD = 'world';
/** For each player, who may come back to a request whose answer got lost after other things. */
const ANSWERS_KEPT = 100;
const ANSWERS_ON_DISK = 3;

/**
 * The accounts and the world that they share, in memory and in one file each. A change is on disk within a second, or as
 * soon as the disk takes it.
 */
export class Store {
  private readonly accounts = new Map<number, Account>();
  /** The last answers to each player's requests, by the request. */
  private readonly answered = new Map<number, Map<string, string>>();
  private shared = newWorld();
  /** The last number given. It is never given again: others may still speak of its player. */
  private lastUid = FIRST_UID - 1;
  private readonly folder: Folder | null;
  private readonly unwritten = new Set<string>();
  private timer: ReturnType<typeof setTimeout> | null = null;
  private isStuck = false;

  /** Without a folder nothing outlives the process. */
  constructor(path: string | null) {
    this.folder = path === null ? null : new Folder(path);
    if (this.folder) this.load(this.folder);
  }

  private load(folder: Folder): void {
    for (const file of folder.files()) {
      const [, name, isAside] = /^([1-9]\d{4,5}|world)\.json(\.broken)?$/.exec(file) ?? [];
      if (!name) continue;
      this.lastUid = Math.max(this.lastUid, Number(name) || 0);
      if (isAside) continue;
      const text = folder.read(name);
      try {
        this.take(name, JSON.parse(text));
      } catch (error) {
        folder.setAside(name, error);
      }
    }
    for (const account of mend(this.accounts, this.shared)) this.changed(String(account.uid));
    this.changed(WORLD);
  }

  private take(name: string, kept: any): void {
    if (name === WORLD) {
      const { lastUid = 0, ...world } = kept;
      this.shared = completedWorld(world);
      this.lastUid = Math.max(this.lastUid, lastUid);
      return;
    }
    const { answered = [], ...account } = kept;
    if (String(account.uid) !== name) throw new Error(`It holds the account ${account.uid}`);
    this.accounts.set(account.uid, completed(account));
    this.answered.set(account.uid, new Map(answered));
  }

  get(uid: number): Account | undefined {
    return this.accounts.get(uid);
  }

  all(): Iterable<Account> {
    return this.accounts.values();
  }

  nextUid(): number {
    return this.lastUid + 1;
  }

  put(account: Account): void {
    this.accounts.set(account.uid, account);
    this.changed(String(account.uid));
    if (account.uid <= this.lastUid) return;
    this.lastUid = account.uid;
    this.changed(WORLD);
  }

  answerTo(uid: number, request: string): string | undefined {
    return this.answered.get(uid)?.get(request);
  }

  /** The last few go to the disk with what they have done: a player may ask again after the server was started anew. */
  keepAnswer(uid: number, request: string, answer: string): void {
    const own = this.answered.get(uid) ?? new Map<string, string>();
    this.answered.set(uid, own.set(request, answer));
    const [oldest] = own.keys();
    if (own.size > ANSWERS_KEPT) own.delete(oldest!);
  }

  get world(): World {
    return this.shared;
  }
  set world(world: World) {
    this.shared = world;
    this.changed(WORLD);
  }

  private changed(name: string): void {
    if (!this.folder) return;
    this.unwritten.add(name);
    this.timer ??= setTimeout(() => this.write(), WRITE_PAUSE_MS);
  }

  /** Writes what has changed since the last time. What a full or a locked disk refuses is kept, and tried again. */
  write(): boolean {
    if (this.timer) clearTimeout(this.timer);
    this.timer = null;
    if (!this.folder || this.unwritten.size === 0) return true;
    try {
      this.folder.write(Object.fromEntries([...this.unwritten].map((name) => [name, this.textOf(name)])));
    } catch (error) {
      if (!this.isStuck) {
        const reason = (error as Error).message;
        console.warn(
          `What players do now is only in memory, until it can be written to ${this.folder.path}: ${reason}`,
        );
      }
      this.isStuck = true;
      this.timer = setTimeout(() => this.write(), RETRY_MS);
      return false;
    }
    if (this.isStuck) console.warn('Everything is written again.');
    this.isStuck = false;
    this.unwritten.clear();
    return true;
  }

  /** Another server may have the folder now, unless something is still to be written. */
  close(): boolean {
    const isWritten = this.write();
    if (isWritten) this.folder?.release();
    return isWritten;
  }

  private textOf(name: string): string {
    if (name === WORLD) return JSON.stringify({ lastUid: this.lastUid, ...this.shared });
    const uid = Number(name);
    const answered = [...(this.answered.get(uid) ?? [])].slice(-ANSWERS_ON_DISK);
    return JSON.stringify({ ...this.accounts.get(uid), answered });
  }
}
