import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import sirv from 'sirv';
import { isPublished } from './documents';
import type { GameServer } from './GameServer';

const MOST_BODY_BYTES = 2 ** 18;
const MOST_RECORD_BYTES = 16 * 2 ** 20;
const SMALL_BYTES = 2048;
const KEEP_FOR_EVER = 'max-age=31536000, immutable';
const ASK_AGAIN = 'no-cache';

export type FileServer = (request: IncomingMessage, response: ServerResponse) => void;

/**
 * The files of the built client, compressed where the build made such copies, with entity tags and ranges. A file with
 * a digest in its name never changes; the page that names them does.
 */
export const fileServer = (folder: string): FileServer =>
  sirv(folder, {
    dev: true,
    etag: true,
    brotli: true,
    gzip: true,
    setHeaders: (response, path) => {
      response.setHeader('Cache-Control', /^\/assets\/|\.[0-9a-f]{16}\.\w+$/.test(path) ? KEEP_FOR_EVER : ASK_AGAIN);
      // The only kind of ours that it doesn't know.
      if (path.endsWith('.flac')) response.setHeader('Content-Type', 'audio/flac');
    },
  });

/** One address for everything: the game's requests, and the files of the built client. */
export async function serve(
  game: GameServer,
  files: FileServer | null,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const path = request.url ?? '/';
  allowOwnPages(request, response);
  // A frame in another page would log its player out as well.
  response.setHeader('Content-Security-Policy', "frame-ancestors 'self' http://localhost:*");
  if (request.method === 'OPTIONS') return end(response, 204);
  if (!game.serves(path)) {
    // Too many files may be open.
    response.once('pipe', (file) => file.once('error', () => response.destroy()));
    return files ? files(request, response) : end(response, 404);
  }

  const body = await readBody(request, path.startsWith('/anti/') ? MOST_RECORD_BYTES : MOST_BODY_BYTES);
  if (body === null) return end(response, 413);
  const headers = request.headers as Record<string, string | undefined>;
  const answer = game.handle(path, request.method ?? 'GET', headers, body);
  response.setHeader('Content-Type', 'application/json; charset=utf-8');
  response.setHeader('Cache-Control', isPublished(path) ? KEEP_FOR_EVER : 'no-store');
  const accepted = headers['accept-encoding'] ?? '';
  const packing = answer.length < SMALL_BYTES ? undefined : packings.find(({ name }) => accepted.includes(name));
  if (packing) response.setHeader('Content-Encoding', packing.name);
  response.end(packing ? await packing.pack(answer) : answer);
}

const packings = [
  {
    name: 'br',
    pack: (text: string) => promisify(brotliCompress)(text, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  },
  { name: 'gzip', pack: (text: string) => promisify(gzip)(text) },
];

export function turnAway(response: ServerResponse): void {
  response.setHeader('Content-Type', 'text/plain; charset=utf-8');
  end(response, 403, 'Open the game at "localhost" or at the number of its machine, such as http://192.168.1.5:8080');
}

/** Pages that another port of this machine serves, such as a development build, may ask too. */
function allowOwnPages({ headers }: IncomingMessage, response: ServerResponse): void {
  const { origin } = headers;
  if (!origin) return;
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Headers', headers['access-control-request-headers'] ?? '');
  response.setHeader('Vary', 'Origin');
}

async function readBody(request: IncomingMessage, mostBytes: number): Promise<string | null> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > mostBytes) return null;
    parts.push(part);
  }
  return Buffer.concat(parts).toString('utf8');
}

function end(response: ServerResponse, status: number, text = ''): void {
  response.statusCode = status;
  response.end(text);
}
