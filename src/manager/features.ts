/**
 * What one feature asks of another without importing it. Each feature's controller puts its own operations here when it
 * loads; until a feature is built, its entry says so and hands the turn back.
 */
import { t } from '../module/i18n/i18n';
import { Toast } from './Toast';

type Done = (opened?: boolean) => void;

const missing =
  (feature: string) =>
  (...args: unknown[]): void => {
    console.warn(`${feature} is not part of this build yet`);
    Toast.show(t('UI_STANDARD_70'));
    (args.findLast((arg) => typeof arg === 'function') as Done | undefined)?.();
  };

export const features = {
  openArenaView: missing('The arena') as (onEnd?: Done) => void,
  /** Once, when the arena's tickets are full, the player is asked whether to use them first; else goes on at once. */
  isPopUseArenaTickView: (goOn: () => void): void => goOn(),
  openShopView: missing('The shop') as (data?: unknown, onEnd?: Done) => void,
  openNewbieGift: missing('The newbie gift') as (onEnd?: Done) => void,
  openPlayCardView: missing('The play pass') as (onEnd?: Done) => void,
  openSanctumView: missing('The sanctum') as (onEnd?: Done) => void,
  /** Hands back true when the guild's window opened. */
  openGuildView: missing('The guild') as (onEnd?: Done) => void,
  openGuildWarHall: missing('The guild war') as (onEnd?: Done) => void,
  openGuildWarView: missing('The guild war') as (onEnd?: Done) => void,
  openGuildWarRank: missing('The guild war') as () => void,
  openGuildWarReward: missing('The guild war') as () => void,
  refreshWarData: (_state: any, _isRefresh = true): void => undefined,
  /** The troop of the ships' war is fixed while it is fought. */
  canChangeGVGTroop: (): boolean => true,
  /** Name of a battlefield of the guild war by its grade. */
  guildWarStageName: (_stageType: number): string => '',
  /** Own member record, and what the player may do with another member. */
  guildRights: (_uid: number, _post: unknown): { manages: boolean } => ({ manages: false }),
  /** Makes the tutorial's overlay, hidden. */
  initTutorial: (): void => undefined,
  /** Orders that were paid but never rewarded. */
  claimPaidOrders: (): void => undefined,
  isUnlockPrivateChat: (): boolean => false,

  // The tutorial, by guide and step. Without it every guide is over.
  isGuideEnd: (_guide: number, _step?: number): boolean => true,
  /** The next step; -1 when the guide is over. */
  getGuideStep: (_guide: number): number => -1,
  setGuideStep: (_guide: number, _step: number): void => undefined,
  /** Marks a guide as over, without a word. */
  setGuideEnd: (_guide: number): void => undefined,
  /** The same for the first tutorial of a player who has outgrown it. */
  setGuideFirstEnd: (): void => undefined,
  /** Shows a step if it is the player's next one. `onEnd` runs when it ends. */
  showGuide: (_guide: number, _step: number, _onEnd?: () => void): void => undefined,
  /** Ends the step that waits for the game. */
  nextGuide: (_guide: number, _step: number): void => undefined,
  /** A step is on the screen. */
  isShowGuide: (): boolean => false,
  /** Takes the first tutorial up again when the hub opens; true when it has just found its end there. */
  resumeFirstGuide: (): boolean => false,
  /** Guides of single features that were begun and left are over. */
  closeBegunGuides: (): void => undefined,
};

export type Features = typeof features;
