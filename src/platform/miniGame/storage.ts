/*
 * Lets the engine keep its texts in the host's storage, whose calls take either plain arguments or
 * one record.
 */
import { keepTextsIn } from '../../engine';
import { app, keepsRecords } from './app';

/** Texts that the host keeps for the game. */
export const useStorage = (): void =>
  keepTextsIn({
    getItem(key) {
      const kept = keepsRecords ? (app.getStorageSync({ key }) as { data?: unknown })?.data : app.getStorageSync(key);
      // An empty text can't be told from a missing one here.
      return typeof kept === 'string' && kept !== '' ? kept : null;
    },
    setItem: (key, data) => (keepsRecords ? app.setStorageSync({ key, data }) : app.setStorageSync(key, data)),
    removeItem: (key) => app.removeStorageSync(keepsRecords ? { key } : key),
  });
