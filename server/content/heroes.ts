/*
 * Looks up heroes of the roster by uuid; an unknown id gives undefined, false or quality 1 instead
 * of an error.
 */
import { roster } from './roster';

const rows = new Map(roster.hero.map((row) => [row.uuid, row]));

export const heroRow = (id: number) => rows.get(id);
/** Those that players can own. */
export const heroIds = roster.hero.filter((row) => row.typeDistinguish === 1).map((row) => row.uuid);
export const isHero = (id: number): boolean => rows.get(id)?.typeDistinguish === 1;
export const initialQuality = (id: number): number => rows.get(id)?.quality ?? 1;
