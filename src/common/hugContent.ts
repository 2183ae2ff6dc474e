import type { Node } from '../engine';

/** A page that scrolls is only as high as what lies on it, up to `most`. */
export function hugContent(page: Node, content: Node, most: number): void {
  const hug = () => {
    page.height = Math.min(most, content.height);
  };
  content.on('resize', hug, page);
  hug();
}
