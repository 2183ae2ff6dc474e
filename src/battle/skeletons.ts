import type { SkeletonData } from '../engine/skeleton/SkeletonData';
import { standInEffect, standInHero } from './standIn';

const loaded = new Map<string, SkeletonData>();

/**
 * Blows land on marks of animations and end with them, so a battle needs its skeletons' timing even without a screen.
 * The real ones are put in as they load; until then, or without any, a plain figure stands in.
 */
export const skeletons = {
  put: (path: string, data: SkeletonData): void => void loaded.set(path, data),
  has: (path: string): boolean => loaded.has(path),
  get: (path: string): SkeletonData =>
    loaded.get(path) ?? (path.startsWith('spine/hero/') ? standInHero : standInEffect),
  clear: (): void => loaded.clear(),
};

/** A name from a row becomes part of an address: it may lead down, never up or elsewhere. */
const isSafe = (name: string) => !/^\/|\.\.|^\w+:|\\/.test(name);

export const spinePath = (kind: 'hero' | 'bullet' | 'buff', name: string): string =>
  `spine/${kind}/${isSafe(name) ? name : ''}`;
