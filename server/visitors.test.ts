/*
 * Checks isWelcome against pairs of host and origin, with one name given to the server. The rows
 * cover pages of this machine, of its network and from elsewhere.
 */
import { expect, test } from 'vitest';
import { isWelcome } from './visitors';

// An undefined origin stands for a request without that header; the text 'null' is a header that
// names no page.
test.each<[what: string, host: string, origin: string | undefined, isWelcome: boolean]>([
  ['the page itself', 'localhost:8080', 'http://localhost:8080', true],
  ['a program without pages', '127.0.0.1:8080', undefined, true],
  ['a development build on another port', 'localhost:8080', 'http://127.0.0.1:5173', true],
  ['the same through a proxy', 'localhost:5173', 'http://localhost:5173', true],
  ['a phone of the same network', '192.168.1.5:8080', 'http://192.168.1.5:8080', true],
  ['a phone that knows the machine by name', 'attic.local:8080', 'http://attic.local:8080', true],
  ['one with IPv6', '[fe80::1]:8080', 'http://[fe80::1]:8080', true],
  ['the name that the server was given', 'Game.example.org', 'https://game.example.org', true],
  ['a page from elsewhere', 'localhost:8080', 'https://example.com', false],
  ['another machine of the network', '192.168.1.5:8080', 'http://192.168.1.77:8080', false],
  ['a page without a name', 'localhost:8080', 'null', false],
  ['a name from elsewhere that leads here', 'example.com:8080', 'http://example.com:8080', false],
  ['the same without an origin', 'localhost.example.com', undefined, false],
  ['a garbled name', 'a b', undefined, false],
])('%s', (_, host, origin, welcome) => {
  // The given name is in small letters, while one row asks for "Game.example.org": capitals in the
  // host must not matter.
  expect(isWelcome({ host, origin }, 'game.example.org')).toBe(welcome);
});
