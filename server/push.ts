import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import type { GameServer } from './GameServer';
import { runOf } from './rules/events';
import type { Push } from './Turn';

interface Frame {
  type: string;
  fromUid: number;
  zoneId: number;
  content: string;
}

const MOST_FRAME_BYTES = 1024;
const SILENCE_MS = 60_000;
/** Clients log in at once. */
const LOGIN_MS = 10_000;
/** Close codes of our own: a frame that cannot be read, and a login without a valid token. */
const closeCode = { unreadable: 4400, stranger: 4401 };

const frame = (type: string, content = ''): string => JSON.stringify({ type, fromUid: 0, zoneId: 0, content });

/**
 * The push channel at "/ws". A connection belongs to the player whose token its first frame holds; without one it hears
 * nothing. The server speaks first, with a "debug" frame, and answers every heartbeat, with news of the calendar if there
 * are any.
 */
export function openPushChannel(
  server: Server,
  game: GameServer,
  isWelcome: (request: IncomingMessage) => boolean,
): () => void {
  const verifyClient = ({ req }: { req: IncomingMessage }) => isWelcome(req);
  const sockets = new WebSocketServer({ server, path: '/ws', maxPayload: MOST_FRAME_BYTES, verifyClient });
  /** With the tokens that they came with. */
  const players = new Map<number, Map<WebSocket, string>>();

  const join = (uid: number, socket: WebSocket, token: string) => {
    const connections = players.get(uid) ?? new Map();
    players.set(uid, connections.set(socket, token));
    socket.on('close', () => {
      connections.delete(socket);
      if (connections.size === 0 && players.get(uid) === connections) players.delete(uid);
    });
  };

  // The server's own errors come here as well, and are told there.
  sockets.on('error', () => {});

  const visitNow = () => runOf('limitRecruit', game.clock.now).number;

  sockets.on('connection', (socket) => {
    let uid = 0;
    let visit = visitNow();
    let silence: ReturnType<typeof setTimeout> | undefined;
    const expectFrame = (ms: number) => {
      clearTimeout(silence);
      silence = setTimeout(() => socket.terminate(), ms);
    };
    expectFrame(LOGIN_MS);
    socket.on('close', () => clearTimeout(silence));
    socket.on('error', () => socket.terminate());
    socket.on('message', (data) => {
      const { type, content } = readFrame(String(data)) ?? {};
      if (type === undefined) return socket.close(closeCode.unreadable);
      if (uid) expectFrame(SILENCE_MS);
      if (type === 'heartBeat' && uid) {
        // Another hero has come to town.
        if (visit !== visitNow()) socket.send(frame('limitRecruit'));
        visit = visitNow();
        return socket.send(frame('heartBeat'));
      }
      if (type !== 'login' || uid) return;
      try {
        uid = game.playerOf(content).uid;
      } catch {
        return socket.close(closeCode.stranger);
      }
      expectFrame(SILENCE_MS);
      join(uid, socket, content!);
      socket.send(frame('debug'));
    });
  });

  game.onPush = ({ uid, type, content }: Push) => {
    // Whoever was logged out by a later login hears nothing more.
    const valid = game.store.get(uid)?.token;
    for (const [socket, token] of players.get(uid) ?? []) if (token === valid) socket.send(frame(type, content));
  };
  return () => {
    for (const socket of sockets.clients) socket.terminate();
    sockets.close();
  };
}

function readFrame(text: string): Frame | null {
  try {
    const given = JSON.parse(text);
    return typeof given?.type === 'string' && typeof given.content === 'string' ? given : null;
  } catch {
    return null;
  }
}
