/** What recipes yield. All sizes are in stage units (the stage is 750 wide). */

/** Sheet pixels a stage unit, unless a drawing asks for another measure. */
export const scale = 1.5;

/** Left, top, right, bottom: the edges that a nine-slice keeps unstretched. */
export type Border = readonly [left: number, top: number, right: number, bottom: number];

export interface Drawing {
  /** Markup inside an <svg> whose view box is 0 0 width height. */
  svg: string;
  width: number;
  height: number;
}

export interface Picture extends Drawing {
  /** `images/…`, without extension. */
  path: `images/${string}`;
  border?: Border;
  /** Pictures of one sheet are loaded together; the recipe file's name where it is not given. */
  sheet?: string;
  /** Sheet pixels a stage unit, the same for all pictures of a sheet: less for large soft landscapes. */
  scale?: number;
}

export interface Skeleton {
  /** `spine/…`, without extension. */
  path: `spine/${string}`;
  /** The skeleton in the Spine JSON format. */
  json: object;
  /** Pictures of its attachments, by attachment path. */
  parts: Record<string, Drawing>;
  /** Skeletons of one sheet are loaded together; without it the skeleton has a sheet of its own. */
  sheet?: string;
}

export type Entry = Picture | Skeleton;

/** The default export of every file in `art/recipes` and `art/skeletons`. */
export type Recipe = () => Iterable<Entry>;

export interface Sound {
  /** One array a channel, -1 to 1. */
  channels: Float32Array[];
  rate: number;
}

/** The default export of `art/sounds/index.ts`: how each `audio/…` path is made. */
export type Sounds = Record<`audio/${string}`, () => Sound>;
