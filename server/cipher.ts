import { createCipheriv, createDecipheriv } from 'node:crypto';

/**
 * The optional cipher of the bodies, with the key and the vector that the client's build was given. It hides bodies from
 * a glance and proves nothing.
 */
export interface BodyCipher {
  read(text: string): string;
  write(text: string): string;
}

const algorithm = 'aes-128-cbc';

/** Requests come in the URL-safe alphabet, answers go out in the standard one. Either holds one JSON text. */
export function bodyCipher(key: string, vector: string): BodyCipher {
  return {
    read(text) {
      const decipher = createDecipheriv(algorithm, key, vector);
      const plain = Buffer.concat([decipher.update(Buffer.from(text, 'base64url')), decipher.final()]);
      return JSON.parse(plain.toString('utf8'));
    },
    write(text) {
      const cipher = createCipheriv(algorithm, key, vector);
      return Buffer.concat([cipher.update(JSON.stringify(text), 'utf8'), cipher.final()]).toString('base64');
    },
  };
}

/** A plain form always has a "=": the time at its end. */
export const isEnciphered = (text: string): boolean => /^[\w-]+$/.test(text);
