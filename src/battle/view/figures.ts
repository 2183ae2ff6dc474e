import { assets } from '../../engine';
import type { BaseHero } from '../BaseHero';
import { neededSkeletons } from '../needs';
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
export async function loadFigures(fighters: readonly BaseHero[]): Promise<void> {
  await Promise.all([...neededSkeletons(fighters)].map(loadFigure));
  for (const fighter of fighters) if (fighter.isValid && !fighter.isFightStart) fighter.changeHeroSpine('idle', true);
}
