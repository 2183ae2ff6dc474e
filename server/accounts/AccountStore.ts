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

const WRITE_PAUSE_MS = 1000;
const FIRST_UID = 10_001;

/**
 * The accounts, in memory and in one file each. A change is on disk within a second. A file is written beside the old one
 * and then takes its name, so a crash at any moment leaves a whole one.
 */
export class AccountStore {
  private readonly accounts = new Map<number, Account>();
  private readonly unwritten = new Set<number>();
  private timer: ReturnType<typeof setTimeout> | null = null;

  /** Without a folder nothing outlives the process. */
  constructor(private readonly folder: string | null) {
    if (!folder) return;
    mkdirSync(folder, { recursive: true });
    for (const name of readdirSync(folder)) if (/^\d+\.json$/.test(name)) this.load(join(folder, name));
  }

  private load(file: string): void {
    try {
      const account = completed(JSON.parse(readFileSync(file, 'utf8')));
      this.accounts.set(account.uid, account);
    } catch (error) {
      // Somebody may still mend it by hand; the game goes on without that player.
      console.warn(`Set aside an unreadable account: ${file}`, error);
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
    if (!this.folder) return;
    this.unwritten.add(account.uid);
    this.timer ??= setTimeout(() => this.write(), WRITE_PAUSE_MS);
  }

  /** Writes what has changed since the last time. */
  write(): void {
    if (this.timer) clearTimeout(this.timer);
    this.timer = null;
    for (const uid of this.unwritten) {
      const file = join(this.folder!, `${uid}.json`);
      writeWhole(`${file}.new`, JSON.stringify(this.accounts.get(uid)));
      renameSync(`${file}.new`, file);
    }
    this.unwritten.clear();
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
