import type { ResultRow } from '../../battle/types';
import { DataProxy } from '../../data/DataProxy';

/** Own side 1, enemy side 2; one list for each battle, a row for each fighter. */
export type ResultLists = Record<1 | 2, ResultRow[][]>;
export type Column = 'attack' | 'reduceHp' | 'recover';
export const columns: readonly Column[] = ['attack', 'reduceHp', 'recover'];

export const emptyResults = (): ResultLists => ({ 1: [], 2: [] });

/** The most valuable fighter by the weights of its row; nobody when nobody has done anything. */
export function mostValuable(rows: readonly ResultRow[] = []): ResultRow | undefined {
  let best = 0;
  let mvp: ResultRow | undefined;
  for (const row of rows) {
    const weights = DataProxy.getMVPCfgById(row.heroId)?.attributeCoe ?? [];
    const score = columns.reduce((sum, column, i) => sum + row[column] * (weights[i] ?? 0), 0);
    if (score > best) {
      best = score;
      mvp = row;
    }
  }
  return mvp;
}
export const getMVP = (rows?: readonly ResultRow[]): number => mostValuable(rows)?.heroId ?? 0;

/** What fills a column's bars; both sides are measured by it. */
export const getMaxByType = (lists: readonly (readonly ResultRow[])[], column: Column): number =>
  Math.max(0, ...lists.flat().map((row) => row[column]));
