import type { IncomingHttpHeaders } from 'node:http';
import { isIP } from 'node:net';
import { hostname, networkInterfaces } from 'node:os';

/** Names that nobody can buy, so that no stranger's page stands under one. */
const isHomely = (name: string): boolean =>
  !name.includes('.') || /\.(localhost|local|localdomain|lan|home|home\.arpa|internal)$/.test(name);

const ownNames = (): string[] => [
  'localhost',
  '127.0.0.1',
  '::1',
  hostname().toLowerCase(),
  ...Object.values(networkInterfaces()).flatMap((list = []) => list.map(({ address }) => address)),
];

/** Without the port and the brackets of an IPv6 address; empty for an address that is none of the web. */
function nameIn(address: string): string {
  const isOfTheWeb = /^https?:/.test(address) && URL.canParse(address);
  return isOfTheWeb ? new URL(address).hostname.replace(/^\[|\]$|\.$/g, '') : '';
}

/**
 * Whether a request comes from a page of this machine, on whatever port, and is meant for it. Browsers send requests for
 * every page that they show: one from elsewhere could log players out, and one whose own name leads to this machine could
 * play for them. `given` are the names that the server was started with.
 */
export function isWelcome({ host, origin }: IncomingHttpHeaders, ...given: string[]): boolean {
  const name = nameIn(`http://${host}`);
  const isOurs =
    isIP(name) > 0 || isHomely(name) || given.some((one) => one.toLowerCase() === name) || ownNames().includes(name);
  if (!name || !isOurs) return false;
  const page = origin === undefined ? name : nameIn(origin);
  return page === name || ownNames().includes(page);
}
