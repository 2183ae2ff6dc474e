import type { Skeleton } from '../../engine';

/** Most battlefields and ships never show an effect, so it is loaded only where it is seen. */
export function play(effect: Skeleton, name: 'clash' | 'straw_man', isSeen: boolean): void {
  effect.node.active = isSeen;
  if (isSeen) effect.path = `spine/windows/guild/${name}`;
}
