import type { Plugin } from 'vite';
import { type Platform, platforms } from '../src/base/settings.ts';

/** A game for a platform that doesn't exist would be built without a word and never start. */
export function checkSettings(): Plugin {
  return {
    name: 'check-settings',
    configResolved({ env }) {
      const platform = env.VITE_PLATFORM as Platform | undefined;
      if (platform && !platforms.includes(platform)) {
        throw new Error(`VITE_PLATFORM=${platform} is none of ${platforms.join(', ')}`);
      }
    },
  };
}
