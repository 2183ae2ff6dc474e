/*
 * Takes in packed battle records and checks their shape. The routes share one handler, which reads
 * the form's 'check' field, unpacks it and goes through the entries. A record that passes is
 * dropped again: nothing is stored or answered.
 */
import { gunzipSync } from 'node:zlib';
import { BATTLE_CHECK_TYPE } from '../../src/data/Const';
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Form } from '../Form';
import { demand, refuse } from '../refuse';
import type { Handler, Routes } from '../Turn';

/** A record that unpacks to more than this is no battle. */
const MOST_BYTES = 64 * 2 ** 20;

interface Entry {
  index: number;
  type: BATTLE_CHECK_TYPE;
}

const isEntry = (entry: unknown): entry is Entry => {
  // For null or undefined the empty object steps in, so destructuring cannot throw; the missing
  // index then fails the integer test.
  const { index, type } = (entry ?? {}) as Partial<Entry>;
  return Number.isSafeInteger(index) && index! >= 0 && type! in BATTLE_CHECK_TYPE;
};

/** A battle's events: JSON, gzip, Base64. */
export function readRecord(form: Form): Entry[] {
  try {
    const packed = Buffer.from(form.text('check'), 'base64');
    // Past maxOutputLength gunzipSync throws instead of filling the memory, and that lands in the
    // catch just like broken gzip or JSON.
    const entries: unknown = JSON.parse(gunzipSync(packed, { maxOutputLength: MOST_BYTES }).toString('utf8'));
    demand(Array.isArray(entries) && entries.every(isEntry), 'malformed');
    return entries;
  } catch {
    return refuse('malformed');
  }
}

const take: Handler = ({ form }) => {
  readRecord(form);
};

export const battleRecords = {
  [ServerMsg.anti_check_with_compress]: take,
  [ServerMsg.anti_explore_with_compress]: take,
  [ServerMsg.anti_dark_compress]: take,
} satisfies Routes;
