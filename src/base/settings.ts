/**
 * What a deployment sets when it builds the client: `VITE_…` variables of the environment or of an `.env` file. Nothing
 * secret belongs here, since every player's copy holds it.
 */
export interface Settings {
  /** The platform variant; a development run without it. */
  VITE_PLATFORM?: string;
  VITE_GAME_SERVER?: string;
  VITE_PUSH_SERVER?: string;
  VITE_UPDATE_SERVER?: string;
  /** The game server on which a failed check of a battle is shown. */
  VITE_TEST_SERVER?: string;
  /** The game's pages, with their own addresses for Taiwan. */
  VITE_FACEBOOK?: string;
  VITE_FACEBOOK_TW?: string;
  VITE_DISCORD?: string;
  VITE_DISCORD_TW?: string;
  VITE_LINE?: string;
  /** Where the user agreement and the privacy policy lie. */
  VITE_LEGAL_TEXTS?: string;
  /** Short names of the game servers: "p1=https://… t1=https://…". */
  VITE_SERVER_CODES?: string;
  /** Cipher of the bodies, 16 characters each, shared with the server. */
  VITE_BODY_KEY?: string;
  VITE_BODY_VECTOR?: string;
}

export const settings: Settings = (import.meta.env ?? {}) as Settings;
