import { DataCfg } from '../../../data/DataCfg';
import { GameData } from '../../../data/GameData';
import type { WishAnswer } from '../../../data/records';
import type { RewardItem } from '../../../data/rewards';
import type { Amounts } from '../../../data/state';
import { addGift, giftOf, isPrecious } from './gifts';

export const SHRINES = 5;

/** What the page does for its run. */
export interface RunStage {
  /** Sends a wish and tells `answered` or `failed`; false when the player has nothing left to pay it with. */
  wish(): boolean;
  /** Whether the player still wants wishes to go on by themselves. */
  wantsMore(): boolean;
  /** Shows a gift; the next wish waits for `shown`. */
  show(gift: RewardItem): void;
  /** Shows a precious one; the run waits for `resume`. */
  present(gift: RewardItem): void;
  /** The run is over and its gifts are looked at. */
  summarise(rewards: Amounts): void;
}

/**
 * Wishes that go on by themselves.
 *
 *     idle → opening → running ⇄ paused
 *                         ↓        ↓
 *                       ended: its gifts lie there until the player closes them
 *
 * However it is closed, all that it has brought is shown once. A wish that is on its way by then belongs to it: the
 * summary waits for its answer.
 */
export class WishRun {
  private phase: 'idle' | 'opening' | 'running' | 'paused' | 'ended' | 'closing' = 'idle';
  private isAsking = false;
  private count = 0;
  private rewards: Amounts = {};
  private first: RewardItem | null = null;

  constructor(private readonly stage: RunStage) {}

  get isIdle(): boolean {
    return this.phase === 'idle';
  }

  /** The answer to the player's own wish; its gift is shown once the altar has opened. */
  begin(answer: WishAnswer): void {
    this.phase = 'opening';
    this.first = this.take(answer);
  }

  opened(): void {
    if (this.phase !== 'opening') return;
    this.phase = 'running';
    this.lay(this.first!);
  }

  answered(answer: WishAnswer): void {
    this.isAsking = false;
    const gift = this.take(answer);
    if (this.phase === 'closing') this.finish();
    else this.lay(gift);
  }

  failed(): void {
    this.isAsking = false;
    if (this.phase === 'closing') this.finish();
    else this.phase = 'ended';
  }

  /** The gift lies in its place. */
  shown(): void {
    if (this.phase === 'running' && !this.isAsking) this.wishOn();
  }

  /** The player has seen the precious gift. */
  resume(): void {
    if (this.phase !== 'paused') return;
    this.phase = 'running';
    this.wishOn();
  }

  /** An altar that is opening is not stopped; a page that goes takes the run with it. */
  close(isLeaving = false): void {
    if (this.phase === 'idle' || (this.phase === 'opening' && !isLeaving)) return;
    if (this.isAsking) this.phase = 'closing';
    else this.finish();
  }

  private take(answer: WishAnswer): RewardItem {
    const gift = giftOf(answer);
    addGift(this.rewards, gift);
    this.count++;
    return gift;
  }

  private lay(gift: RewardItem): void {
    const isLast = this.count >= DataCfg.constConfig.prayAutoItemNum || GameData.ArtSummonData.temple === SHRINES;
    const precious = isPrecious(gift);
    if (isLast) this.phase = 'ended';
    else if (precious) this.phase = 'paused';
    this.stage.show(gift);
    if (precious) this.stage.present(gift);
  }

  private wishOn(): void {
    if (!this.stage.wantsMore()) {
      this.phase = 'ended';
      return;
    }
    this.isAsking = true;
    if (!this.stage.wish()) this.failed();
  }

  private finish(): void {
    const { rewards } = this;
    Object.assign(this, { phase: 'idle', count: 0, rewards: {} });
    this.stage.summarise(rewards);
  }
}
