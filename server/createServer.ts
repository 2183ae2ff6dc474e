import { createServer as createHttpServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { CannotStart } from './CannotStart';
import { GameServer, type ServerOptions } from './GameServer';
import { openPushChannel } from './push';
import { isWelcome } from './visitors';
import { fileServer, serve, turnAway } from './web';

export interface ListenOptions extends ServerOptions {
  /** Folder of the built client. */
  files?: string | null;
}

/** The game server with its sockets. */
export function createServer({ files = null, ...options }: ListenOptions = {}) {
  const game = new GameServer(options);
  const client = files === null ? null : fileServer(files);
  const { address } = options;
  if (address && !URL.canParse(address))
    throw new CannotStart(`"${address}" is no address, such as https://example.org`);
  const names = address ? [new URL(address).hostname] : [];
  const mayAsk = ({ headers }: IncomingMessage) => isWelcome(headers, ...names);
  const http = createHttpServer((request, response) => {
    if (!mayAsk(request)) return turnAway(response);
    serve(game, client, request, response).catch((error) => {
      // Players who have hung up are no news.
      if (error.code !== 'ECONNRESET') console.error(`${request.url} failed`, error);
      response.destroy();
    });
  });
  const closePushChannel = openPushChannel(http, game, mayAsk);

  return {
    game,
    /** Other machines are kept out unless a host is named. Port 0 takes any free one. Resolves to the port. */
    listen: (port = 0, host = 'localhost') =>
      new Promise<number>((done, fail) => {
        names.push(host);
        http.once('error', fail);
        http.listen(port, host, () => {
          // Such as too many open files: whoever could not come in tries again.
          http.on('error', (error) => console.warn(`A connection failed: ${error.message}`));
          done((http.address() as AddressInfo).port);
        });
      }).catch((error) => {
        throw new CannotStart(hindranceOf(error, port, host));
      }),
    /** Resolves to whether everything is on disk. */
    close: () =>
      new Promise<boolean>((done) => {
        closePushChannel();
        http.close(() => done(game.store.close()));
        http.closeAllConnections();
      }),
  };
}

function hindranceOf({ code, message }: NodeJS.ErrnoException, port: number, host: string): string {
  if (code === 'EADDRINUSE')
    return `Port ${port} is taken. Stop the program that has it, or name another: PORT=${port + 1}.`;
  return `The game cannot be served at port ${port} of ${host}: ${message}`;
}
