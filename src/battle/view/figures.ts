import { assets } from '../../engine';
import type { BaseHero } from '../BaseHero';
import { neededSkeletons, type Others } from '../needs';
import { skeletons } from '../skeletons';

/**
 * Fetches a skeleton for the simulation and the screen. One that the game has no art for stays with its stand-in; a
 * lost connection is an error.
 */
export async function loadFigure(path: string): Promise<void> {
  if (skeletons.has(path) || !(path in assets.index.spine)) return;
  skeletons.put(path, (await assets.skeleton(path)).data);
}

/**
 * Fetches everything that the fighters may show, before they begin: blows land with their animations, so the battle
 * must not start on stand-ins.
 */
export async function loadFigures(fighters: readonly BaseHero[], others?: Others): Promise<void> {
  const bring = async (path: string) => {
    await loadFigure(path);
    // Nobody waits for another one's arrows to be seen.
    for (const fighter of fighters) {
      if (fighter.spinePath === path && fighter.isValid && !fighter.isFightStart) fighter.changeHeroSpine('idle', true);
    }
  };
  await Promise.all(Array.from(neededSkeletons(fighters, others), bring));
}
