import type { Amounts } from '../../src/data/state';

/** What friends give each other once a day. */
export const friendGift: Amounts = { bread: 1, gold: 500 };
