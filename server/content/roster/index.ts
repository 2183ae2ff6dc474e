import type { ConfigDocument } from '../../../src/data/DataCfg';
import { bosses, monsters, summons } from './monsters';
import { series1 } from './series1';
import { series2 } from './series2';
import { series3 } from './series3';
import { series4 } from './series4';
import { tablesOf } from './tables';

/** Who fights, and with what. */
export const roster = tablesOf([
  ...series1,
  ...series2,
  ...series3,
  ...series4,
  ...monsters,
  ...summons,
  ...bosses,
]) satisfies ConfigDocument;
