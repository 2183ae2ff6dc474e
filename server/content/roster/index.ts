import type { ConfigDocument } from '../../../src/data/DataCfg';
import type { Fighter } from './make';
import { monsters } from './monsters';
import { series1 } from './series1';
import { MAGE, SHOOTER, STRONG, WARRIOR } from './stats';
import { tablesOf } from './tables';

/** Heroes who have no skills yet. */
const recruits: Fighter[] = (
  [
    [WARRIOR, [201, 207, 211, 301, 309, 402]],
    [STRONG, [203, 210, 307, 406, 410]],
    [SHOOTER, [204, 208, 303, 306, 310, 404, 407]],
    [MAGE, [202, 206, 209, 302, 305, 308, 401, 403, 409, 205, 304, 311, 405, 408]],
  ] as const
).flatMap(([heroType, ids]) => ids.map((id) => ({ id, row: { heroType }, energy: [], talents: [] })));

/** Who fights, and with what. */
export const roster = tablesOf([...series1, ...recruits, ...monsters]) satisfies ConfigDocument;
