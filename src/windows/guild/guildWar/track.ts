/** The points of the war on their way along the rewards: one bar, cut into the rows of the list. */
import { DataCfg } from '../../../data/DataCfg';

export interface Step {
  id: number;
  battleFraction: number;
}

/**
 * How far a row's piece of the bar is filled, from 0 at its foot to 1 at its head. Its own threshold lies in the middle,
 * the ends half way to the neighbours.
 */
export function fillOf(index: number, score: number, rows: readonly Step[] = DataCfg.warScoreRewards): number {
  const own = rows[index]!.battleFraction;
  const below = rows[index - 1]?.battleFraction ?? 0;
  if (score <= own) {
    const from = index === 0 ? 0 : (own + below) / 2;
    return Math.max(0, (score - from) / (own - from)) * 0.5;
  }
  // Beyond the last threshold the bar still creeps on: nobody ever comes to its end.
  const above = rows[index + 1]?.battleFraction ?? own * 100;
  return Math.min(1, 0.5 + ((score - own) / ((above - own) / 2)) * 0.5);
}

/** The row in whose piece of the bar the points end. */
export function rowOfScore(score: number, rows: readonly Step[] = DataCfg.warScoreRewards): number {
  const index = rows.findIndex((_, i) => fillOf(i, score, rows) < 1);
  return index < 0 ? rows.length - 1 : index;
}

/** Whether there is something to claim: the server gives everything up to the highest row that is reached. */
export function isClaimable(score: number, got: Readonly<Record<string, unknown>>, rows: readonly Step[]): boolean {
  const highest = rows.findLast(({ battleFraction }) => battleFraction <= score);
  return !!highest && !got[highest.id];
}
