import type { RoleLevelsRow } from '../../src/data/tables';
import { tidy, upTo } from './series';

export const TOP_TEAM_LEVEL = 240;

/** The row at the place of a level holds what the next level takes; nobody has level 0. */
export const roleLevels: RoleLevelsRow[] = [0, ...upTo(TOP_TEAM_LEVEL)].map((level) => ({
  prestige: tidy(30 + 17 * level ** 1.45),
}));
