import type { Amounts } from '../../src/data/state';

/** What a new player finds. */
export const start = {
  head: 101,
  heroes: [101, 401],
  stock: { diamond: 300, gold: 500, exp: 200, recruitRoll: 1, arenaTicket: 5, towerRoll: 5, bread: 20 } as Amounts,
};
