import type { ConfigDocument } from '../../../src/data/DataCfg';
import { hero } from './heroes';

/** Who fights, and with what. */
export const roster = { hero } satisfies ConfigDocument;
