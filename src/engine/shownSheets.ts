import type { TextureSource } from 'pixi.js';
import type { Node } from './Node';
import { RichText } from './RichText';
import { Skeleton } from './Skeleton';
import { Sprite } from './Sprite';

/** The sheets of all pictures and figures in a tree; what rests is passed over with everything in it. */
export function shownSheets(root: Node, rests: (node: Node) => boolean = () => false): Set<TextureSource> {
  const found = new Set<TextureSource>();
  const visit = (node: Node) => {
    if (rests(node)) return;
    const inWords = node.getComponent(RichText)?.sheets ?? [];
    for (const shown of [node.getComponent(Sprite)?.texture?.source, node.getComponent(Skeleton)?.sheet, ...inWords]) {
      if (shown) found.add(shown);
    }
    for (const child of node.children) visit(child);
  };
  visit(root);
  return found;
}
