import { steadyNow } from '../module/tools/time';

const receipts = new Map<string, number>();

/**
 * Remaining seconds that the server sends only now and then: they count from the moment when they came, however much
 * later a window shows them. Several countdowns of one answer share a key.
 */
export const Countdown = {
  /** The countdowns under this key have just come. */
  received(key: string): void {
    receipts.set(key, steadyNow());
  },
  forget: (): void => receipts.clear(),
  /** Whole seconds since they came; 0 for a key that never did. */
  elapsed(key: string): number {
    const now = steadyNow();
    return Math.floor((now - (receipts.get(key) ?? now)) / 1000);
  },
  /** What is left of a countdown, given the seconds that the server sent. */
  left(key: string, seconds: number): number {
    return Math.max(0, (seconds || 0) - Countdown.elapsed(key));
  },
};
