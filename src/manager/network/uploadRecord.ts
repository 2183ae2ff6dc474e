import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { formBody } from '../../module/tools/form';
import { Encrypt, getCompressCheckData } from '../../module/tools/wire';
import { Http } from './Http';

const TIME_OUT_MS = 10_000;

/** The player's token goes out with a record: encrypted, or to the server that this page came from. */
function isSafe(address: string): boolean {
  const { protocol, hostname, origin } = new URL(address, globalThis.location?.href);
  return protocol === 'https:' || origin === globalThis.location?.origin || /^(localhost|127\.0\.0\.1)$/.test(hostname);
}

/**
 * Sends the record of a battle beside the request queue; nobody waits for it and nobody is told. Resolves to whether the
 * server has answered at all.
 */
export async function uploadRecord(path: string, entries: unknown, fields: Record<string, unknown>): Promise<boolean> {
  const address = ServerMsg.path + path;
  if (!isSafe(address)) return true;
  const check = getCompressCheckData(JSON.stringify(entries));
  const form = formBody({ ...fields, check, time: Date.now() } as Parameters<typeof formBody>[0]);
  const flight = new AbortController();
  const timer = setTimeout(() => flight.abort(), TIME_OUT_MS);
  try {
    await Http.transport(address, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/x-www-form-urlencoded',
        version: String(Global.version),
        lang: Global.language,
        Authorization: encodeURIComponent(GameData.PlayerData.token ?? ''),
      },
      body: Global.isEncryp ? Encrypt(form) : form,
      signal: flight.signal,
    });
    return true;
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}
