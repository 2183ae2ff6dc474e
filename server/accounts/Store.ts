import {
  closeSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  renameSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import type { Account } from './Account';
import { completed } from './newAccount';
import { newWorld, type World } from './World';

const WRITE_PAUSE_MS = 1000;
const FIRST_UID = 10_001;
const WORLD = 'world';

/**
 * The accounts and the world that they share, in memory and in one file each. A change is on disk within a second. A file
 * is written beside the old one and then takes its name, so a crash at any moment leaves a whole one.
 */
export class Store {
  private readonly accounts = new Map<number, Account>();
  private shared = newWorld();
  private readonly unwritten = new Set<string>();
  private timer: ReturnType<typeof setTimeout> | null = null;

  /** Without a folder nothing outlives the process. */
  constructor(private readonly folder: string | null) {
    if (!folder) return;
    mkdirSync(folder, { recursive: true });
    for (const file of readdirSync(folder)) if (/^\w+\.json$/.test(file)) this.load(file.slice(0, -'.json'.length));
  }

  private load(name: string): void {
    const file = this.fileOf(name);
    try {
      const kept = JSON.parse(readFileSync(file, 'utf8'));
      if (name === WORLD) this.shared = { ...newWorld(), ...kept };
      else this.accounts.set(Number(name), completed(kept));
    } catch (error) {
      // Somebody may still mend it by hand; the game goes on without it.
      console.warn(`Set aside an unreadable file: ${file}`, error);
      renameSync(file, `${file}.broken`);
    }
  }

  get(uid: number): Account | undefined {
    return this.accounts.get(uid);
  }

  all(): Iterable<Account> {
    return this.accounts.values();
  }

  nextUid(): number {
    return Math.max(FIRST_UID - 1, ...this.accounts.keys()) + 1;
  }

  put(account: Account): void {
    this.accounts.set(account.uid, account);
    this.changed(String(account.uid));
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

  /** Writes what has changed since the last time. */
  write(): void {
    if (this.timer) clearTimeout(this.timer);
    this.timer = null;
    for (const name of this.unwritten) {
      const file = this.fileOf(name);
      writeWhole(`${file}.new`, JSON.stringify(name === WORLD ? this.shared : this.accounts.get(Number(name))));
      renameSync(`${file}.new`, file);
    }
    this.unwritten.clear();
  }

  private fileOf(name: string): string {
    return join(this.folder!, `${name}.json`);
  }
}

function writeWhole(file: string, text: string): void {
  const handle = openSync(file, 'w');
  try {
    writeFileSync(handle, text);
    fsyncSync(handle);
  } finally {
    closeSync(handle);
  }
}
