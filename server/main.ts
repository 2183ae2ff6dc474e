/**
 * Starts the local game server. PORT (8080) and HOST (this machine only) say where it listens, ACCOUNTS where it keeps
 * players. VITE_BODY_KEY and VITE_BODY_VECTOR, the client's own settings, let it read enciphered bodies.
 */
import { bodyCipher } from './cipher';
import { createServer } from './createServer';

const { PORT = '8080', HOST = 'localhost', ACCOUNTS = 'data/accounts', VITE_BODY_KEY, VITE_BODY_VECTOR } = process.env;

const server = createServer({
  files: 'dist/client',
  accounts: ACCOUNTS,
  cipher: VITE_BODY_KEY && VITE_BODY_VECTOR ? bodyCipher(VITE_BODY_KEY, VITE_BODY_VECTOR) : null,
});
const port = await server.listen(Number(PORT), HOST);
console.log(`http://localhost:${port}`);

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, async () => {
    await server.close();
    process.exit(0);
  });
}
