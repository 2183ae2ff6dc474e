/**
 * Starts the local game server. PORT (8080) and HOST (this machine only) say where it listens, ADDRESS how others reach
 * it, ACCOUNTS where it keeps players. VITE_BODY_KEY and VITE_BODY_VECTOR, the client's own settings, let it read
 * enciphered bodies. With --dev the pages come from elsewhere, and only requests from here.
 */
import { networkInterfaces } from 'node:os';
import { setTimeout as sleep } from 'node:timers/promises';
import { CannotStart } from './CannotStart';
import { bodyCipher } from './cipher';
import { createServer } from './createServer';

const { PORT = '8080', HOST = 'localhost', ADDRESS, ACCOUNTS = 'data/accounts' } = process.env;
const { VITE_BODY_KEY, VITE_BODY_VECTOR } = process.env;
const isDev = process.argv.includes('--dev');
/** How often it is tried to write the last changes, once a second. */
const LAST_TRIES = 30;

/** Under which names the game can be opened; other machines know this one by its numbers. */
function served(): string[] {
  if (!['0.0.0.0', '::'].includes(HOST)) return [HOST];
  const numbers = Object.values(networkInterfaces()).flatMap((list = []) => list);
  return ['localhost', ...numbers.filter((one) => one.family === 'IPv4' && !one.internal).map((one) => one.address)];
}

try {
  const server = createServer({
    files: isDev ? null : 'dist/client',
    accounts: ACCOUNTS,
    address: ADDRESS,
    cipher: VITE_BODY_KEY && VITE_BODY_VECTOR ? bodyCipher(VITE_BODY_KEY, VITE_BODY_VECTOR) : null,
  });
  let isClosing = false;
  // A terminal tells every process of a group, and those tell each other: the same signal comes more than once.
  const close = async () => {
    if (isClosing) return;
    isClosing = true;
    let isWritten = await server.close();
    if (!isWritten) console.warn(`Waiting for the disk, for ${LAST_TRIES} seconds at most.`);
    for (let tries = 1; !isWritten && tries < LAST_TRIES; tries++) {
      await sleep(1000);
      isWritten = server.game.store.close();
    }
    process.exit(isWritten ? 0 : 1);
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, close);
  const port = await server.listen(Number(PORT), HOST).catch((error) => {
    server.game.store.close();
    throw error;
  });
  // A mistake in a timer or a socket must not end everybody's game.
  process.on('uncaughtException', (error) => console.error(error));
  if (!isDev) for (const name of served()) console.log(`http://${name.includes(':') ? `[${name}]` : name}:${port}`);
} catch (error) {
  if (!(error instanceof CannotStart)) throw error;
  console.error(error.message);
  process.exit(1);
}
