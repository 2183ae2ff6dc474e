/**
 * What one feature asks of another without importing it. Each feature's controller puts its own operations here when it
 * loads; until a feature is built, its entry says so and hands the turn back.
 */
type Done = (opened?: boolean) => void;

const missing =
  (feature: string) =>
  (...args: unknown[]): void => {
    console.warn(`${feature} is not part of this build yet`);
    (args.findLast((arg) => typeof arg === 'function') as Done | undefined)?.();
  };

export const features = {
  openArenaView: missing('The arena') as (onEnd?: Done) => void,
  openShopView: missing('The shop') as (data?: unknown, onEnd?: Done) => void,
  openPlayCardView: missing('The play pass') as (onEnd?: Done) => void,
  openSanctumView: missing('The sanctum') as (onEnd?: Done) => void,
  /** Hands back true when the guild's window opened. */
  openGuildView: missing('The guild') as (onEnd?: Done) => void,
  openGuildWarHall: missing('The guild war') as (onEnd?: Done) => void,
  openGuildWarView: missing('The guild war') as (onEnd?: Done) => void,
  refreshWarData: (_state: any): void => undefined,
  isShowLKActBanner: (): boolean => false,
  /** Own member record, and what the player may do with another member. */
  guildRights: (_uid: number, _post: unknown): { manages: boolean } => ({ manages: false }),
  /** Makes the tutorial's overlay, hidden. */
  initTutorial: (): void => undefined,
  /** Orders that were paid but never rewarded. */
  claimPaidOrders: (): void => undefined,
  isUnlockPrivateChat: (): boolean => false,
};

export type Features = typeof features;
