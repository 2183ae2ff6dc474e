/** What comes, stays and goes, in seconds. */
export interface Moment {
  comes: number;
  stays: number;
  goes: number;
}

/** Seconds from the call of a great skill to its blow. */
export const GREAT_BLOW = 0.5;

export const lengthOf = ({ comes, stays, goes }: Moment): number => comes + stays + goes;

/** 0 to 1 and back to 0. */
export const swell = (age: number, { comes, stays, goes }: Moment): number =>
  Math.max(0, Math.min(1, age / comes, (comes + stays + goes - age) / goes));
