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
  const above = rows[index + 1]?.battleFraction;
  // Beyond the last threshold there is nothing left to reach.
  return above === undefined ? 1 : Math.min(1, 0.5 + ((score - own) / ((above - own) / 2)) * 0.5);
}

/** The row in whose piece of the bar the points end. */
export function rowOfScore(score: number, rows: readonly Step[] = DataCfg.warScoreRewards): number {
  const index = rows.findIndex((_, i) => fillOf(i, score, rows) < 1);
  return index < 0 ? rows.length - 1 : index;
}

/** Every row that is reached but not claimed. */
export const claimable = (score: number, got: Readonly<Record<string, unknown>>, rows: readonly Step[]): Step[] =>
  rows.filter(({ id, battleFraction }) => battleFraction <= score && !got[id]);
