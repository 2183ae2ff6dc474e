/*
 * Reads the phrase table 'tw' once, when the module is first imported.
 */
import { readTable } from '../phraseTables';

export default readTable('tw');
