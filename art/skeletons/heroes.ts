/*
 * Builds one hero skeleton per id; where both maps share an id, strangers wins.
 */
import { makeHero } from '../heroes/hero';
import { looks } from '../heroes/looks';
import { strangers } from '../heroes/strangers';
import type { Skeleton } from '../pipeline/recipe';

export default (): Skeleton[] => Object.entries({ ...looks, ...strangers }).map(([id, look]) => makeHero(id, look));
