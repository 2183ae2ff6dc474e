import { randomUUID } from 'node:crypto';
import {
  closeSync,
  existsSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { uptime } from 'node:os';
import { join } from 'node:path';
import { CannotStart } from '../CannotStart';

const LOCK = 'server.lock';
const CHANGES = 'changes';
/** What this process writes into its locks: its number, and something that no other process has. */
const mark = `${process.pid} ${randomUUID()}`;

/**
 * JSON texts in a folder, one file each, for one server at a time. What is written together is there together after a
 * crash at any moment, or not at all.
 */
export class Folder {
  constructor(readonly path: string) {
    try {
      mkdirSync(path, { recursive: true });
      this.lock();
      this.finishChanges();
    } catch (error) {
      if (error instanceof CannotStart) throw error;
      throw new CannotStart(`Players cannot be kept in ${path}: ${(error as Error).message}`);
    }
  }

  /** Of all files, also of those that are none of ours. */
  files(): string[] {
    return readdirSync(this.path);
  }

  read(name: string): string {
    try {
      return readFileSync(this.fileOf(name), 'utf8');
    } catch (error) {
      throw new CannotStart(`A player's file cannot be read: ${(error as Error).message}`);
    }
  }

  /** Somebody may still mend it by hand. */
  setAside(name: string, reason: unknown): void {
    const file = this.fileOf(name);
    console.warn(`Set aside an unreadable file: ${file}`, reason);
    renameSync(file, `${file}.broken`);
  }

  /** By name. Several texts are first written down in one file, from which a restart finishes the work. */
  write(texts: Record<string, string>): void {
    if (!this.isOurs()) {
      console.error(`Another server keeps its players in ${this.path} now. This one stops.`);
      process.exit(1);
    }
    const changes = this.fileOf(CHANGES);
    if (Object.keys(texts).length > 1 || existsSync(changes)) writeWhole(changes, JSON.stringify(texts));
    for (const [name, text] of Object.entries(texts)) writeWhole(this.fileOf(name), text);
    rmSync(changes, { force: true });
  }

  release(): void {
    if (this.isOurs()) rmSync(join(this.path, LOCK), { force: true });
  }

  private fileOf(name: string): string {
    return join(this.path, `${name}.json`);
  }

  private finishChanges(): void {
    if (!existsSync(this.fileOf(CHANGES))) return;
    const text = this.read(CHANGES);
    try {
      this.write(JSON.parse(text));
    } catch (error) {
      if (!(error instanceof SyntaxError)) throw error;
      this.setAside(CHANGES, error);
    }
  }

  private lock(): void {
    const file = join(this.path, LOCK);
    const holder = holderOf(file);
    if (holder) {
      throw new CannotStart(
        `Another game server, process ${holder}, keeps its players in ${this.path}. Stop it, or name another folder: ` +
          `ACCOUNTS=data/others. If process ${holder} is no game server, delete ${file}.`,
      );
    }
    rmSync(file, { force: true });
    // Of two servers that have come this far, one fails here.
    writeFileSync(file, mark, { flag: 'wx' });
  }

  /** Somebody may have tidied the lock away. */
  private isOurs(): boolean {
    const file = join(this.path, LOCK);
    return !existsSync(file) || readFileSync(file, 'utf8') === mark;
  }
}

/** The number of the living process, other than this one, that holds a lock; 0 without one. */
function holderOf(lock: string): number {
  if (!existsSync(lock)) return 0;
  const holder = Number.parseInt(readFileSync(lock, 'utf8'), 10);
  // After a restart of the machine the number may belong to any other program.
  const startOfMachine = Date.now() - uptime() * 1000;
  if (!(holder > 0) || holder === process.pid || statSync(lock).mtimeMs < startOfMachine) return 0;
  try {
    process.kill(holder, 0);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ESRCH') return 0;
  }
  return holder;
}

/** Writes a file beside the old one, whose name it then takes. */
function writeWhole(file: string, text: string): void {
  const fresh = `${file}.new`;
  try {
    const handle = openSync(fresh, 'w');
    try {
      writeFileSync(handle, text);
      fsyncSync(handle);
    } finally {
      closeSync(handle);
    }
    renameSync(fresh, file);
  } catch (error) {
    // Half a file would only take up room, which may be what is missing.
    try {
      rmSync(fresh, { force: true });
    } catch {
      // The first error says more.
    }
    throw error;
  }
}
