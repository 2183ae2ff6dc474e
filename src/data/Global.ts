import { type Platform, settings } from '../base/settings';

const platform = settings.VITE_PLATFORM;
const is = (variant: Platform) => platform === variant;

/** Facts of the player who is logged in, which one window leaves for a later one. */
const ofPlayer = () => ({
  /** A reward raised the team level; the window that announces it clears this. */
  isRoleLevelUp: false,
  /** The account is new: the chapter window comes before the hub. */
  firstInGame: false,
  /** The server has announced new configuration. */
  isCfgUpdate: false,
  /** A battle other than a story stage hides the hub. */
  isNotBarrierHideMain: false,
  /** For each kind of red dot of the bag: an owned item's dot goes out once the bag was seen. */
  isBagRedDisappear: { 1: false, 2: false, 3: false } as Record<number, boolean>,
  /** The sanctum was opened since the login: its dot has done its work. */
  isSanctumSeen: false,
  isAutoFishing: false,
});

/** Flags of the build, and facts that outlast a window or scene. */
export const Global = {
  ...ofPlayer(),
  /** No platform was chosen: the game runs in a plain browser and logs in by an account name. */
  isDevelopment: !platform,
  /** The native app inside its host shell; a development run behaves like it. */
  isAPP: !platform || is('APP'),
  isWX: is('WX'),
  isQQ: is('QQ'),
  isTT: is('TT'),
  isWXQUILL: is('WXQUILL'),
  isWXTOVA: is('WXTOVA'),
  isTTTOVA: is('TTTOVA'),
  isALITOVA: is('ALITOVA'),
  isH5: is('H5'),

  /** Bodies and answers are enciphered. */
  isEncryp: false,
  /** The native app takes it from its installed update. */
  version: 'v1.14.0',
  /** Code of the phrase tables. */
  language: 'zh',
  /** The store reviews this version: parts of the game are hidden. */
  isAudit: false,

  // What the platforms tell at the login or at a launch.
  SDKToken: '',
  WxSystemInfo: null as Record<string, any> | null,
  h5GameId: '',
  isTTSidebar: false,
  isTTDesktopLogin: false,
  /** A share is under way since `shareTime` (epoch milliseconds). */
  isShare: false,
  shareTime: 0,

  // The stage in pixels; a notch is taken for granted on a screen more than twice as high as wide.
  isNotchMobile: false,
  stageWidth: 0,
  stageHeight: 0,

  /** The one push channel of the process. */
  SocketItem: null as { close(): void; drop(): void } | null,

  /** False while a rewarded video plays. */
  isSoundOn: true,
  guideVersion: 1,
};

export interface LoginData {
  account: string;
  session: string;
  packageId?: string;
  channel?: string;
  phoneType?: string;
}

/** The server's answers that no holder of the game data keeps. */
const answersOfPlayer = () => ({
  thousandsDot: null as number | null,
  thosData: null as Record<string, any> | null,
  vornHouseDot: null as number | null,
  vornHouseData: null as Record<string, any> | null,
});

/** What belongs to the login outlives scenes and re-logins; what belongs to the player does not. */
export const I18Global = {
  ...answersOfPlayer(),
  /** Distribution channel, sent with every request. */
  channel: 'tw',
  /** The store's products as the host shell lists them. */
  shopProductConf: null as Record<string, any> | null,
  /** Kept from the last native login, for a re-login without the shell. */
  account: '',
  session: '',
  relogin: false,
  /** The store may tell of its payment after the next login only. */
  lastPayOrder: '',
  MainSceneOpen: false,
  gameStart: false,
  /** Windows that the Android back key must not close. */
  backPressedIgnore: [] as string[],
  /** From the host shell, waiting for the start button. */
  loginData: null as LoginData | null,
  /** A re-login is under way: the push channel stays down. */
  socketNotRecon: false,
  sdkInited: false,
};

/** At a re-login. */
export function forgetPlayer(): void {
  Object.assign(Global, ofPlayer());
  Object.assign(I18Global, answersOfPlayer());
}
