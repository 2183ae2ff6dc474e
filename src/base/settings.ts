/** The platform variants that a build can be made for. */
export const platforms = ['APP', 'WX', 'QQ', 'TT', 'WXQUILL', 'WXTOVA', 'TTTOVA', 'ALITOVA', 'H5'] as const;
export type Platform = (typeof platforms)[number];

/**
 * What a deployment sets when it builds the client: `VITE_…` variables of the environment or of an `.env` file. Nothing
 * secret belongs here, since every player's copy holds it.
 */
export interface Settings {
  /** The platform variant; a development run without it. */
  VITE_PLATFORM?: Platform;
  VITE_GAME_SERVER?: string;
  VITE_PUSH_SERVER?: string;
  /** Where mini-games find the folder `art`; on the game server without it. */
  VITE_FILE_SERVER?: string;
  VITE_UPDATE_SERVER?: string;
  /** The game server on which a failed check of a battle is shown. */
  VITE_TEST_SERVER?: string;
  /** The game's pages, with their own addresses for Taiwan. */
  VITE_FACEBOOK?: string;
  VITE_FACEBOOK_TW?: string;
  VITE_DISCORD?: string;
  VITE_DISCORD_TW?: string;
  VITE_LINE?: string;
  /** Hosts of the platforms' player pictures, parted by blanks; heads from elsewhere are not shown. */
  VITE_PICTURE_HOSTS?: string;
  /** A picture for the title in place of the game's own, for a season or an event. */
  VITE_TITLE_PICTURE?: string;
  /** Where the user agreement and the privacy policy lie. */
  VITE_LEGAL_TEXTS?: string;
  /** Short names of the game servers: "p1=https://… t1=https://…". */
  VITE_SERVER_CODES?: string;
  /** Number of the rewarded video's button in the publisher's SDK, and the SDK's name for this edition. */
  VITE_VIDEO_BUTTON?: string;
  VITE_SDK_GAME?: string;
  /** The host's page that leads back to the game: its mini-program and the escaped address in it. */
  VITE_HOST_PAGE_APP?: string;
  VITE_HOST_PAGE_URL?: string;
  /** Of the native apps, by channel, system and name: "tw.ios.recruit=… om.android.fish=…". */
  VITE_VIDEO_IDS?: string;
  VITE_ATTRIBUTION_TOKENS?: string;
  /** The Android shell's activity class, with its package. */
  VITE_ANDROID_ACTIVITY?: string;
  /** Cipher of the bodies, 16 characters each, shared with the server. */
  VITE_BODY_KEY?: string;
  VITE_BODY_VECTOR?: string;
}

/** A value of a setting that holds several: "name=value name=value". */
export const settingOf = (list: string | undefined, name: string): string =>
  new Map((list ?? '').split(' ').map((pair) => pair.split('=') as [string, string])).get(name) ?? '';

/** An address that is followed by a path, which begins with a "/" of its own. */
export const withoutSlash = (address = ''): string => address.replace(/\/+$/, '');

export const settings: Settings = (import.meta.env ?? {}) as Settings;
