import { createServer as createHttpServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { GameServer, type ServerOptions } from './GameServer';
import { openPushChannel } from './push';
import { fileServer, serve } from './web';

export interface ListenOptions extends ServerOptions {
  /** Folder of the built client. */
  files?: string | null;
}

/** The game server with its sockets. */
export function createServer({ files = null, ...options }: ListenOptions = {}) {
  const game = new GameServer(options);
  const client = files === null ? null : fileServer(files);
  const http = createHttpServer((request, response) => {
    serve(game, client, request, response).catch((error) => {
      console.error(`${request.url} failed`, error);
      response.destroy();
    });
  });
  const closePushChannel = openPushChannel(http, game);

  return {
    game,
    /** Other machines are kept out unless a host is named. Port 0 takes any free one. Resolves to the port. */
    listen: (port = 0, host = 'localhost') =>
      new Promise<number>((done, fail) => {
        http.once('error', fail);
        http.listen(port, host, () => done((http.address() as AddressInfo).port));
      }),
    close: () =>
      new Promise<void>((done) => {
        closePushChannel();
        http.close(() => {
          game.store.write();
          done();
        });
        http.closeAllConnections();
      }),
  };
}
