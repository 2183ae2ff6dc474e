import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { GameServer } from './GameServer';

const MOST_BODY_BYTES = 16 * 2 ** 20;
const SMALL_BYTES = 2048;

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.wav': 'audio/wav',
};

/** One address for everything: the game's requests, and the files of the built client. */
export async function serve(
  game: GameServer,
  files: string | null,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const path = request.url ?? '/';
  allowOwnPages(request, response);
  if (request.method === 'OPTIONS') return end(response, 204);
  if (!game.serves(path)) return serveFile(files, path, response);

  const body = await readBody(request);
  if (body === null) return end(response, 413);
  const headers = request.headers as Record<string, string | undefined>;
  const answer = game.handle(path, request.method ?? 'GET', headers, body);
  const packs = answer.length > SMALL_BYTES && /\bgzip\b/.test(headers['accept-encoding'] ?? '');
  response.setHeader('Content-Type', 'application/json; charset=utf-8');
  response.setHeader('Cache-Control', 'no-store');
  if (packs) response.setHeader('Content-Encoding', 'gzip');
  response.end(packs ? gzipSync(answer) : answer);
}

/** Pages that another port of this machine serves, such as a development build, may ask too. */
function allowOwnPages({ headers }: IncomingMessage, response: ServerResponse): void {
  const { origin } = headers;
  if (!origin || !/^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin)) return;
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Headers', headers['access-control-request-headers'] ?? '');
  response.setHeader('Vary', 'Origin');
}

async function readBody(request: IncomingMessage): Promise<string | null> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > MOST_BODY_BYTES) return null;
    parts.push(part);
  }
  return Buffer.concat(parts).toString('utf8');
}

async function serveFile(folder: string | null, url: string, response: ServerResponse): Promise<void> {
  if (!folder) return end(response, 404);
  const { pathname } = new URL(url, 'http://localhost');
  let name: string;
  try {
    name = normalize(decodeURIComponent(pathname));
  } catch {
    return end(response, 400);
  }
  const file = join(folder, name.endsWith(sep) ? `${name}index.html` : name);
  const found = file.startsWith(folder + sep) && !file.includes('\0') ? await stat(file).catch(() => null) : null;
  if (!found?.isFile()) return end(response, 404);
  response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream');
  response.setHeader('Content-Length', found.size);
  // Built files carry a digest in their names; the page that names them does not.
  response.setHeader(
    'Cache-Control',
    name.startsWith(`${sep}assets${sep}`) ? 'max-age=31536000, immutable' : 'no-cache',
  );
  createReadStream(file)
    .on('error', () => response.destroy())
    .pipe(response);
}

function end(response: ServerResponse, status: number): void {
  response.statusCode = status;
  response.end();
}
