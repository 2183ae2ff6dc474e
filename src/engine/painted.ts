import { assets } from './assets';
import { instantiate } from './blueprint';
import { breathe } from './breathe';
import type { Component, ConcreteComponent } from './Component';
import type { Node } from './Node';
import { Sprite } from './Sprite';
import { shownSheets } from './shownSheets';

const PATIENCE_MS = 2000;

/** Trees whose pictures are on their way: they will be shown in a moment, though they lie on no stage yet. */
export const beingPainted = new Set<Node>();

/**
 * When the pictures of a tree are there, asked for just now or let go since: nobody looks at bare words. What takes longer
 * than two seconds comes by itself, later.
 */
export async function painted(root: Node): Promise<void> {
  // Making a window takes as long as filling it.
  await breathe();
  const coming = root
    .getComponentsInChildren(Sprite)
    .filter(({ picture, texture }) => picture && !texture)
    .map(({ picture }) => assets.picture(picture));
  const away = assets.restore(shownSheets(root));
  if (away || coming.length > 0) {
    beingPainted.add(root);
    await Promise.race([Promise.allSettled([away, ...coming]), new Promise((done) => setTimeout(done, PATIENCE_MS))]);
    beingPainted.delete(root);
  }
}

/** A part of a window that is loaded when it is wanted, made and painted. */
export async function bring<T extends Component>(path: string): Promise<T> {
  const made = instantiate(await assets.prefab<ConcreteComponent<T>>(path));
  await painted(made.node);
  return made;
}
