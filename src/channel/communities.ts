import { settings } from '../base/settings';
import { I18Global } from '../data/Global';

export type Community = 'Facebook' | 'Discord' | 'Line';

/** The game's pages elsewhere, as far as this build has any; Taiwan has its own. */
export function communities(): Partial<Record<Community, string>> {
  const isTaiwan = I18Global.channel === 'tw';
  const addresses = {
    Facebook: isTaiwan ? settings.VITE_FACEBOOK_TW : settings.VITE_FACEBOOK,
    Discord: isTaiwan ? settings.VITE_DISCORD_TW : settings.VITE_DISCORD,
    Line: settings.VITE_LINE,
  };
  return Object.fromEntries(Object.entries(addresses).filter(([, address]) => address));
}
