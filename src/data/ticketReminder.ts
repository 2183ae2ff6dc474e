import { storage } from '../engine/storage';
import { GameData } from './GameData';
import { ResourceType } from './GameEnum';

/** Kept on the device: 1 once the player was told that the arena tickets are full. */
const KEY = 'AreanTickTip';

export const ticketReminder = {
  get isShown(): boolean {
    return Number(storage.get(KEY)) > 0;
  },
  shown(): void {
    storage.set(KEY, 1);
  },
  forget(): void {
    storage.set(KEY, 0);
  },
  /** The player may be told again once tickets were used. */
  rearm(): void {
    const tickets = GameData.ResourceData[ResourceType.ArenaTicket] ?? 0;
    if (this.isShown && tickets < GameData.ArenaData.arenaTicketLimit) this.forget();
  },
};
