import type { Amounts } from '../../src/data/state';
import { ARENA_TICKET_LIMIT } from './arena';

/** What a new player finds. */
export const start = {
  head: 101,
  heroes: [101, 401],
  stock: { diamond: 300, gold: 500, exp: 200, recruitRoll: 1, arenaTicket: 5, towerRoll: 5, bread: 20 } as Amounts,
};

/** What every new day brings, as long as the player holds less than the most. */
export const dailySupplies: Record<string, { amount: number; most: number }> = {
  arenaTicket: { amount: 5, most: ARENA_TICKET_LIMIT },
  towerRoll: { amount: 3, most: 20 },
  bread: { amount: 20, most: 60 },
};
