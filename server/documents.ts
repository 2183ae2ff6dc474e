import { createHash } from 'node:crypto';
import { configDocument } from './content';
import { hordeMonsters } from './content/dark';
import { legalTextAt } from './content/legal';

/** What clients download beside their requests. A document's address changes with its text, so it can be kept for ever. */
function publish(name: string, content: object) {
  const text = JSON.stringify(content);
  const digest = createHash('sha256').update(text).digest('hex').slice(0, 16);
  return { path: `/config/${name}-${digest}.json`, text };
}

export const documents = { configuration: publish('game', configDocument), horde: publish('horde', hordeMonsters()) };

/** Documents whose address changes with their text. */
export const isPublished = (path: string): boolean => Object.values(documents).some((one) => one.path === path);

export const documentAt = (path: string): string | undefined =>
  Object.values(documents).find((document) => document.path === path)?.text ?? legalTextAt(path);
