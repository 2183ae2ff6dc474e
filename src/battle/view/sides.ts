import type { Camp } from '../types';

/** By these a player tells his own heroes from the others: their bars, and the light under their feet. */
export const sideColors: Record<Camp, number> = { 1: 0x6fd64a, 2: 0xf0553f };
