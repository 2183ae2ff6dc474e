import { cbc } from '@noble/ciphers/aes.js';
import { gzip } from 'pako';
import { settings } from '../../base/settings';

const utf8 = new TextEncoder();

/** The server knows the same key and vector. They hide the bodies from a casual look; the protection is HTTPS. */
function cipher() {
  const { VITE_BODY_KEY: key, VITE_BODY_VECTOR: vector } = settings;
  if (!key || !vector) throw new Error('Enciphered bodies need VITE_BODY_KEY and VITE_BODY_VECTOR');
  return cbc(utf8.encode(key), utf8.encode(vector));
}

/** Enciphers the JSON text of a value, in URL-safe Base64 without padding. */
export function Encrypt(value: unknown): string {
  return uint8ArrayToBase64(cipher().encrypt(utf8.encode(JSON.stringify(value))))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
}

/** Deciphers an answer from standard Base64; what comes out is JSON text. Fails when the text or the key is wrong. */
export function Decrypt(text: string): string {
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  return new TextDecoder('utf-8', { fatal: true }).decode(cipher().decrypt(bytes));
}

/** Battle records travel as gzip in Base64. The form writer escapes the result like any other value. */
export function getCompressCheckData(record: string): string {
  return uint8ArrayToBase64(gzip(record));
}

export function uint8ArrayToBase64(bytes: Uint8Array): string {
  let binary = '';
  for (const byte of bytes) binary += String.fromCharCode(byte);
  return btoa(binary);
}

/**
 * Below 0 when `a` is older than `b`, above 0 when it is newer. With equal parts the version of fewer parts is older;
 * where a part can't be read, neither is.
 */
export function compareVersion(a: string, b: string): number {
  const others = b.split('.');
  const parts = a.split('.');
  for (const [place, part] of parts.entries()) {
    const difference = Number.parseInt(part, 10) - Number.parseInt(others[place] ?? '0', 10);
    if (difference !== 0) return difference || 0;
  }
  return others.length > parts.length ? -1 : 0;
}
