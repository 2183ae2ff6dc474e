/** What stands around the game: a mini-game host or publisher SDK, or a native shell. Adapters put themselves here. */

/** The user as a host or SDK knows him; each fills its own fields. */
export interface HostUser {
  code?: string;
  sdk_token?: string;
  quill_token?: string;
  cp_uid?: string;
  uid?: string;
  openid?: string;
  channel?: string;
  isBindPhone?: boolean;
  game?: string;
  channel_label?: string;
}

export interface LaunchOptions {
  scene?: number | string;
  query?: Record<string, string>;
  launch_from?: string;
  location?: string;
}

export interface HostDialog {
  title: string;
  content: string;
  confirmText?: string;
  onConfirm?: () => void;
  onCancel?: () => void;
}

export interface RoleReport {
  serverId: number;
  uuid: number;
  name: string;
  lv: number;
  vip: number;
}

export interface ContactButtonStyle {
  type: 'image';
  image: string;
  style: { left: number; top: number; width: number; height: number; borderWidth: number };
}
export interface ContactButton {
  onTap(handler: () => void): void;
  show(): void;
  destroy(): void;
}

/** Pixels of the page, from its top left corner. */
export interface PageBox {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** The player's profile on the host; each host names the picture in its own way. */
export interface HostProfile {
  nickName: string;
  avatarUrl?: string;
  avatar?: string;
}

/** What a rewarded video turned out to be: some hosts offer to share in its place, some have nothing to show. */
export type VideoKind = 'video' | 'share' | 'none';

/** What the player did in the host's game club; only the server can read it. */
export interface ClubReport {
  signature: string;
  encryptedData: string;
  iv: string;
}

/** Something of the host's own that lies over the stage. */
export interface Overlay {
  destroy(): void;
}

export interface ShareCard {
  title: string;
  imageUrl: string;
  /** Comes back as the launch query of whoever follows the card. */
  query: string;
}

/** Operations of a mini-game host or publisher SDK; an adapter offers what its host can do. */
export interface PlatformApi {
  login?(onUser: (user: HostUser) => void, onFail?: () => void): void;
  getLaunchOptionsSync?(): LaunchOptions;
  onCheckForUpdate?(): void;
  getSystemInfo?(onInfo: (info: Record<string, any>) => void): void;
  onShow?(handler: (options: LaunchOptions) => void): void;
  createRole?(report: RoleReport): void;
  roleLogin?(report: RoleReport): void;
  /** A new level of the battle team. */
  roleUpgrade?(report: RoleReport): void;
  /** Opens the till. Most SDKs only say that it was closed again: the server knows whether somebody paid. */
  payOrder?(order: SdkOrder, onDone: () => void, onFail: () => void): void;
  restartMiniProgram?(): void;
  /** The first tutorial was played to its end. */
  setTutorialFinish?(report: { uuid: number; lv: number; power: number }): void;
  /** An invisible picture over the stage, in pixels; the host answers a tap on it with its customer service. */
  createContactButton?(button: ContactButtonStyle): ContactButton;
  /** Drops the older half of what the host keeps of downloads. */
  clearOldCache?(): void;
  exitMiniProgram?(): void;
  /** Plays a video, or lets the player share in its place; one of the two is called, or none. */
  shareOrVideo?(onSuccess: (kind: VideoKind) => void, onFail: (kind: VideoKind) => void): void;
  showShareMenu?(): void;
  /** The card that the host's own menu sends. */
  onShareAppMessage?(card: ShareCard): void;
  shareAppMessage?(card: ShareCard): void;
  onShareMessageToFriend?(): void;
  showModal?(dialog: HostDialog): void;
  createGameClubButton?(box: PageBox, options?: { openlink?: string; hasRedDot?: boolean }): Overlay;
  getGameClubData?(
    types: readonly number[],
    onReport: (report: ClubReport) => void,
    onFail: (error: unknown) => void,
  ): void;
  dataDecrypt?(report: ClubReport): void;
  /** `onStop` comes at the end of the recording, `onFail` when there is none or it broke off. */
  startRecord?(onStop: () => void, onFail: () => void): void;
  stopRecord?(): void;
  shareRecord?(onSuccess: () => void, onFail: () => void): void;
  /** Whether the game's shortcut lies on the desktop. */
  checkShortcut?(onAnswer: (exists: boolean) => void, onFail: () => void): void;
  addShortcut?(onSuccess: () => void, onFail: () => void): void;
  /** Whether the host has a sidebar that leads back to the game. */
  checkScene?(onAnswer: (isOffered: boolean) => void, onFail: () => void): void;
  navigateToScene?(): void;
  navigateToMiniProgramBySchema?(schema: string, onFail: (error: unknown) => void): void;
  /** Judges a text that other players will read. */
  wxCheckWord?(text: string, onPass: () => void, onRefuse: () => void): void;
  setClipboardData?(text: string, onDone?: () => void): void;
  /** What the player allows, by scope: nothing for what he was never asked. */
  getSetting?(onSetting: (setting: { authSetting: Record<string, boolean | undefined> }) => void): void;
  /** Asks for a scope; "ok" under its name when it is granted. */
  authorize?(scope: string, onAnswer: (answer: Record<string, string>) => void): void;
  openSetting?(): void;
  getUserInfo?(onInfo: (info: HostProfile | { userInfo: HostProfile }) => void): void;
  /** An invisible button over the stage; a tap on it hands the profile over. */
  createUserInfoButton?(box: PageBox, onInfo: (info: { userInfo: HostProfile }) => void): Overlay;
}

/** What the publisher's SDK needs to know of an order: the server's answer, as it came. */
export type SdkOrder = Record<string, unknown>;

/** A purchase as the native shell's store takes it. */
export interface StoreOrder {
  serverId: number;
  orderId: string;
  channelOrderId: string;
  price: number;
  productId: string;
  currency: string;
  uid: number;
}

/** The native shell: calls without an answer; what it has to say comes through `NativeToJs`. */
export interface NativeShell {
  system: 'ios' | 'android';
  /** Country and language as the device reports them. */
  language(): string;
  gameStart(): void;
  showCustom(): void;
  showFloatView(): void;
  gotoUrl(address: string): void;
  roleLogin(role: { uid: number; name: string; zone: number; roleLevel: number }): void;
  getProductConfig(uid: number): void;
  payAction?(order: StoreOrder): void;
  /** By the placement's number in the advertiser's books. */
  showVideo?(placementId: string): void;
  bindAccount?(address: string): void;
  storeReview?(): void;
  logout?(): void;
  exitGame?(): void;
}

/** The native app's file system and downloader. */
export interface NativeFiles {
  /** A folder that the app may write to; ends in "/". */
  writablePath: string;
  exists(path: string): boolean;
  readText(path: string): string;
  readBytes(path: string): Uint8Array;
  writeText(path: string, text: string): void;
  remove(path: string): void;
  /** Replaces what is there. */
  move(from: string, to: string): void;
  makeFolder(path: string): void;
  searchPaths(): string[];
  setSearchPaths(paths: string[]): void;
  download(address: string, path: string, onProgress?: (receivedBytes: number) => void): Promise<void>;
  /** The manifests that came with the app. */
  packaged: { version: string; project: string };
  restart(): void;
}

export const host: { api: PlatformApi; shell: NativeShell | null; files: NativeFiles | null } = {
  api: {},
  shell: null,
  files: null,
};

/** The device's language as one of the game's codes. */
export function deviceLanguage(reported: string): string {
  const language = reported.toLowerCase().replace('_', '-');
  if (!language) return 'tw';
  // "zh-Hans-TW": a phone in Taiwan can be set to simplified Chinese.
  if (language.startsWith('zh')) return /hant|hk|^zh-(tw|mo)/.test(language) ? 'tw' : 'zh';
  const known: Record<string, string> = { en: 'en', id: 'id', in: 'id', ko: 'kr', de: 'de', es: 'es', ru: 'ru' };
  return known[language.slice(0, 2)] ?? 'en';
}

/** Only the web opens outside the game. The shell has a page of its own for binding accounts. */
export function openAddress(address: string, way: 'gotoUrl' | 'bindAccount' = 'gotoUrl'): void {
  if (!/^https?:\/\//.test(address)) return;
  if (host.shell) host.shell[way]?.(address);
  else if (typeof window !== 'undefined') window.open(address, '_blank', 'noopener');
}
