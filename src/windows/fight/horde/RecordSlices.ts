import type { BattleEntry } from '../../../battle/record';
import { ServerMsg } from '../../../data/ServerMsg';
import { uploadRecord } from '../../../manager/network/uploadRecord';

const ENTRIES = 100;
const LONGEST_PAUSE_MS = 30_000;

/**
 * The record of an endless battle goes up in slices while it is fought. What the server has taken is forgotten; its
 * places stay, since later entries are numbered by the length.
 */
export class RecordSlices {
  private next = 0;
  private isOpen = true;

  constructor(
    private readonly record: (BattleEntry | undefined)[],
    private readonly battleId: string,
  ) {}

  /** Sends every slice that is whole; with `all` also the rest. */
  send(all = false): void {
    while (this.record.length - this.next >= (all ? 1 : ENTRIES)) {
      const from = this.next;
      this.next = Math.min(from + ENTRIES, this.record.length);
      void this.upload(from, this.next);
    }
  }

  /** Nobody waits any more. */
  close(): void {
    this.isOpen = false;
  }

  private async upload(from: number, to: number): Promise<void> {
    const slice = this.record.slice(from, to);
    this.record.fill(undefined, from, to);
    for (let pause = 1000; ; pause = Math.min(pause * 2, LONGEST_PAUSE_MS)) {
      if (await uploadRecord(ServerMsg.anti_dark_compress, slice, { battleId: this.battleId })) return;
      if (!this.isOpen) return;
      await new Promise((again) => setTimeout(again, pause));
    }
  }
}
