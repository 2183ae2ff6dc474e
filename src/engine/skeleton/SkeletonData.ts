/*
 * Turns a figure's JSON into tables that `Pose` can read by number. `parse` is the only way in: it
 * first builds the lookups from name to index, then reads bones, slots, skins and animations with
 * them, so that a name nobody declared fails while loading and not while playing. Fields that are
 * absent get their defaults here, and readers need not know the JSON. Positions in `bones` and
 * `slots` are the keys of everything else, so neither list may be reordered afterwards.
 */
import type { AnimationJson, AttachmentJson, Blend, BoneJson, Inherit, SkeletonJson, SlotJson } from './format';
import { Steps, Track } from './Track';

/** One figure's bones, pictures and movements, shared by all players that show it. */
export class SkeletonData {
  private constructor(
    readonly name: string,
    readonly bones: readonly Bone[],
    readonly slots: readonly Slot[],
    readonly skins: ReadonlyMap<string, Skin>,
    readonly animations: ReadonlyMap<string, Animation>,
    readonly blendSeconds: number,
  ) {}

  /** Reads the Spine JSON format; what cannot be shown here (constraints, paths, clipping) is refused by name. */
  static parse(json: SkeletonJson): SkeletonData {
    // An empty list passes. Attachments of a kind that cannot be shown are refused later, in
    // `readAttachment`.
    for (const part of ['ik', 'transform', 'path', 'physics']) {
      if ((json as any)[part]?.length) throw new Error(`Skeletons with "${part}" constraints cannot be shown`);
    }
    const boneIndex = indexOf(json.bones, 'bone');
    const slotIndex = indexOf(json.slots ?? [], 'slot');
    const bones = json.bones.map((bone) => readBone(bone, boneIndex));
    const slots = (json.slots ?? []).map((slot) => readSlot(slot, boneIndex));
    // All attachments of all skins are read at once, so one of an unknown type stops the whole
    // figure, even if it would never be shown.
    const skins = new Map(
      (json.skins ?? []).map((skin) => [
        skin.name,
        new Map(
          Object.entries(skin.attachments ?? {}).map(([slot, attachments]) => [
            slotIndex(slot),
            new Map(Object.entries(attachments).map(([name, value]) => [name, readAttachment(name, value)])),
          ]),
        ),
      ]),
    );
    const animations = new Map(
      Object.entries(json.animations ?? {}).map(([name, animation]) => [
        name,
        readAnimation(name, animation, boneIndex, slotIndex, slots.length),
      ]),
    );
    const { name = '', blend = 0 } = json.skeleton ?? {};
    return new SkeletonData(name, bones, slots, skins, animations, blend);
  }

  /**
   * Gives -1 for an unknown name, where the lookup used in `parse` throws. It walks through the
   * list, so a caller that needs a bone in every frame does better to keep the index.
   */
  boneIndex(name: string): number {
    return this.bones.findIndex((bone) => bone.name === name);
  }

  /**
   * Also -1 when there is none, to be checked before it is used as a key of a skin or an
   * animation.
   */
  slotIndex(name: string): number {
    return this.slots.findIndex((slot) => slot.name === name);
  }
}

/**
 * `Pose` climbs from a bone to its parent until it meets a negative index, so parents must never
 * form a circle. They may stand later in the list than their children.
 */
export interface Bone {
  name: string;
  /** -1 for the root. */
  parent: number;
  inherit: Inherit;
  /** x, y, rotation, scale x, scale y, shear x, shear y. */
  setup: readonly number[];
}

/** Red, green, blue, alpha, each 0 to 1. */
export type Rgba = readonly [number, number, number, number];

/**
 * What a slot shows while no animation says otherwise; a null attachment leaves it empty.
 */
export interface Slot {
  name: string;
  bone: number;
  attachment: string | null;
  color: Rgba;
  blend: Blend;
}

/**
 * Either `points` or `pulls` places the vertices, never both. `uvs` holds two numbers for each
 * vertex in the same order, and `triangles` holds three vertex indices for each triangle.
 */
export interface Attachment {
  kind: 'region' | 'mesh' | 'boundingbox';
  /** Name of the picture. */
  picture: string;
  color: Rgba;
  /** x, y pairs on the slot's bone; empty where `pulls` places them. */
  points: readonly number[];
  pulls: Pulls | null;
  uvs: readonly number[];
  triangles: readonly number[];
}

/** Vertices that several bones pull. Flat, because every figure on the screen reads them in every frame. */
export interface Pulls {
  /** Each bone once. */
  bones: Uint16Array;
  /** How many pulls each vertex has; they follow each other in the lists below. */
  counts: Uint8Array;
  /** Places in `bones`. */
  from: Uint16Array;
  /** x, y on the bone, and the weight. */
  values: Float64Array;
  /** Room to work in: the matrix of each bone. */
  matrices: Float64Array;
}

/** By slot index, then by name. */
export type Skin = ReadonlyMap<number, ReadonlyMap<string, Attachment>>;

export interface AnimationEvent {
  time: number;
  name: string;
  int: number;
  float: number;
  string: string;
}

/**
 * The maps hold only what the animation touches: for a bone or slot that is not in them, `Pose`
 * falls back to the setup.
 */
export interface Animation {
  name: string;
  /** In seconds. */
  duration: number;
  events: readonly AnimationEvent[];
  bones: ReadonlyMap<number, readonly BoneTrack[]>;
  slots: ReadonlyMap<number, SlotTracks>;
  /** Slot indices, hindmost first. */
  drawOrder: Steps<readonly number[]> | null;
}

/** Adds to (or, for scales, multiplies) the setup value at `property`, and the one after it for the second channel. */
export interface BoneTrack {
  /**
   * A place in `Bone.setup`, 0 to 6.
   */
  property: number;
  channels: 1 | 2;
  track: Track;
}
/**
 * A null track leaves that part of the slot to its setup. `rgb` and `alpha` may be one and the
 * same track.
 */
export interface SlotTracks {
  attachment: Steps<string | null> | null;
  rgb: Track | null;
  alpha: Track | null;
  /** Where `alpha` has its values. */
  alphaChannel: 0 | 3;
}

const white: Rgba = [1, 1, 1, 1];
/**
 * A place in `Bone.setup`. `Pose` multiplies at this place and the next and adds at all others, so
 * it must move along with the order of `setup`.
 */
export const SCALE_X = 3;
export const SHEAR_X = 5;

/**
 * The map is built once, because reading a figure looks up names over and over.
 */
function indexOf(named: readonly { name: string }[], kind: string): (name: string) => number {
  const byName = new Map(named.map(({ name }, index) => [name, index]));
  return (name) => {
    const index = byName.get(name);
    if (index === undefined) throw new Error(`The skeleton has no ${kind} "${name}"`);
    return index;
  };
}

/**
 * Two hex digits make a part, and a part beyond the end of the text is 1: "ff8000" gives 1, 0.502,
 * 0 and an alpha of 1. Without a text the colour is white, which changes nothing when multiplied.
 */
function readColor(text: string | undefined): Rgba {
  if (!text) return white;
  const part = (at: number) => (text.length > at ? Number.parseInt(text.slice(at, at + 2), 16) / 255 : 1);
  return [part(0), part(2), part(4), part(6)];
}

/**
 * The defaults leave a bone lying exactly on its parent. Scales start at 1, since animations
 * multiply them.
 */
function readBone(bone: BoneJson, boneIndex: (name: string) => number): Bone {
  const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, shearX = 0, shearY = 0 } = bone;
  return {
    name: bone.name,
    parent: bone.parent === undefined ? -1 : boneIndex(bone.parent),
    inherit: bone.inherit ?? 'normal',
    setup: [x, y, rotation, scaleX, scaleY, shearX, shearY],
  };
}

const readSlot = (slot: SlotJson, boneIndex: (name: string) => number): Slot => ({
  name: slot.name,
  bone: boneIndex(slot.bone),
  attachment: slot.attachment ?? null,
  color: readColor(slot.color),
  blend: slot.blend ?? 'normal',
});

/**
 * The name under which a skin lists an attachment is also its picture's name, unless `path` gives
 * another.
 */
function readAttachment(name: string, json: AttachmentJson): Attachment {
  const base = { picture: name, color: white, points: [], pulls: null, uvs: [], triangles: [] };
  switch (json.type) {
    case 'boundingbox':
      // Spread after `base`, so that the vertices replace its empty `points` and its null `pulls`.
      return { ...base, kind: 'boundingbox', ...readVertices(json.vertices, json.vertexCount) };
    case 'mesh':
      // A mesh does not say how many vertices it has; its `uvs` tell, with two numbers for each.
      return {
        kind: 'mesh',
        picture: json.path ?? name,
        color: readColor(json.color),
        ...readVertices(json.vertices, json.uvs.length / 2),
        uvs: json.uvs,
        triangles: json.triangles,
      };
    case 'region':
    case undefined: {
      const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = json;
      const w = (json.width * scaleX) / 2;
      const h = (json.height * scaleY) / 2;
      const turn = (rotation * Math.PI) / 180;
      const cos = Math.cos(turn);
      const sin = Math.sin(turn);
      // Turns a corner about the picture's middle, then moves it to x, y. With a width of 100, a
      // height of 40, x = 10 and a turn of 90 degrees, the corner (-50, -20) comes to lie at (30,
      // -50).
      const corner = (px: number, py: number) => [x + px * cos - py * sin, y + px * sin + py * cos];
      // `points` and `uvs` list the corners in the same order and must change together. Bones
      // count y upwards and pictures downwards, so the corner at -h has 1 as its second uv.
      return {
        ...base,
        kind: 'region',
        picture: json.path ?? name,
        color: readColor(json.color),
        points: [...corner(-w, -h), ...corner(-w, h), ...corner(w, h), ...corner(w, -h)],
        uvs: [0, 1, 0, 0, 1, 0, 1, 1],
        triangles: [0, 1, 2, 0, 2, 3],
      };
    }
    default:
      throw new Error(`Attachments of type "${(json as { type: string }).type}" cannot be shown`);
  }
}

/**
 * Plain vertices are x, y pairs, exactly two numbers each. Any other length means weights: each
 * vertex is a count, followed by bone, x, y and weight for each pull. The one vertex [2, 5, 10, 0,
 * 0.5, 7, -3, 0, 0.5] gives counts [2], bones [5, 7], from [0, 1] and values [10, 0, 0.5, -3, 0,
 * 0.5].
 */
function readVertices(vertices: readonly number[], count: number): Pick<Attachment, 'points' | 'pulls'> {
  if (vertices.length === count * 2) return { points: vertices, pulls: null };
  const bones: number[] = [];
  const counts: number[] = [];
  const from: number[] = [];
  const values: number[] = [];
  // `at` moves on inside the body, because vertices differ in length.
  for (let at = 0; at < vertices.length; ) {
    const pulls = vertices[at++]!;
    counts.push(pulls);
    for (const end = at + pulls * 4; at < end; at += 4) {
      const bone = vertices[at]!;
      // A bone that pulls many vertices is listed once, so its matrix has to be fetched only once
      // for the whole mesh.
      if (!bones.includes(bone)) bones.push(bone);
      from.push(bones.indexOf(bone));
      values.push(...vertices.slice(at + 1, at + 4));
    }
  }
  // Six numbers of a `BoneMatrix` for each bone are set aside here, so that drawing need not
  // allocate them.
  const pulls = {
    bones: Uint16Array.from(bones),
    counts: Uint8Array.from(counts),
    from: Uint16Array.from(from),
    values: Float64Array.from(values),
    matrices: new Float64Array(bones.length * 6),
  };
  return { points: [], pulls };
}

/** Timelines of a bone: the setup value each one changes, its keys' fields and what an absent field means. */
const boneTimelines: Record<string, { property: number; fields: readonly string[]; absent: number }> = {
  translate: { property: 0, fields: ['x', 'y'], absent: 0 },
  translatex: { property: 0, fields: ['value'], absent: 0 },
  translatey: { property: 1, fields: ['value'], absent: 0 },
  rotate: { property: 2, fields: ['value'], absent: 0 },
  scale: { property: SCALE_X, fields: ['x', 'y'], absent: 1 },
  scalex: { property: SCALE_X, fields: ['value'], absent: 1 },
  scaley: { property: SCALE_X + 1, fields: ['value'], absent: 1 },
  shear: { property: SHEAR_X, fields: ['x', 'y'], absent: 0 },
  shearx: { property: SHEAR_X, fields: ['value'], absent: 0 },
  sheary: { property: SHEAR_X + 1, fields: ['value'], absent: 0 },
};

/**
 * Timelines of an unknown kind are refused by name instead of being left out, which would show a
 * wrong movement.
 */
function readAnimation(
  name: string,
  json: AnimationJson,
  boneIndex: (name: string) => number,
  slotIndex: (name: string) => number,
  slotCount: number,
): Animation {
  const bones = new Map<number, BoneTrack[]>();
  for (const [bone, timelines] of Object.entries(json.bones ?? {})) {
    const tracks = Object.entries(timelines).map(([kind, keys]): BoneTrack => {
      const row = boneTimelines[kind];
      if (!row) throw new Error(`Animation "${name}" has a timeline "${kind}" that cannot be played`);
      // Each key becomes as many values as the row has fields: a `scale` key with only x = 2 is
      // read as [2, 1], a `translate` key as [2, 0].
      const track = Track.of(keys, (key: any) => row.fields.map((field) => key[field] ?? row.absent));
      return { property: row.property, channels: row.fields.length as 1 | 2, track };
    });
    bones.set(boneIndex(bone), tracks);
  }
  const slots = new Map<number, SlotTracks>();
  for (const [slot, { attachment, rgba, rgb, alpha }] of Object.entries(json.slots ?? {})) {
    const colors = rgba ?? rgb;
    // Always four values; for `rgb` the fourth is 1 and is not used, since `alpha` then has its
    // own track or none.
    const rgbTrack = colors ? Track.of(colors, (key) => [...readColor(key.color)]) : null;
    // With `rgba` both tracks are the same one and alpha is its fourth value; a separate `alpha`
    // timeline has its only value at 0.
    slots.set(slotIndex(slot), {
      attachment: attachment
        ? new Steps(
            attachment.map((key) => key.time ?? 0),
            attachment.map((key) => key.name ?? null),
          )
        : null,
      rgb: rgbTrack,
      alpha: rgba ? rgbTrack : alpha ? Track.of(alpha, (key) => [key.value ?? 0]) : null,
      alphaChannel: rgba ? 3 : 0,
    });
  }
  const events = (json.events ?? []).map((event) => ({
    time: event.time ?? 0,
    name: event.name,
    int: event.int ?? 0,
    float: event.float ?? 0,
    string: event.string ?? '',
  }));
  // A key without offsets brings back the order of the setup.
  const drawOrder = json.drawOrder
    ? new Steps(
        json.drawOrder.map((key) => key.time ?? 0),
        json.drawOrder.map((key) => orderOf(key.offsets ?? [], slotIndex, slotCount)),
      )
    : null;
  // An animation lasts until the last key of anything in it, events included. The 0 in `Math.max`
  // below covers an animation without keys, which would otherwise last -Infinity.
  const ends = [
    ...[...bones.values()].flat().map(({ track }) => track.end),
    ...[...slots.values()].flatMap((tracks) => [tracks.attachment, tracks.rgb, tracks.alpha].map((t) => t?.end ?? 0)),
    ...events.map((event) => event.time),
    drawOrder?.end ?? 0,
  ];
  return { name, duration: Math.max(0, ...ends), events, bones, slots, drawOrder };
}

/** Named slots move by their offset; the others keep their order in the places that are left. */
function orderOf(
  offsets: readonly { slot: string; offset: number }[],
  slotIndex: (name: string) => number,
  slotCount: number,
): number[] {
  // `Array.from` fills the places with undefined. `new Array` would leave holes, and `map` passes
  // over those.
  const order: (number | undefined)[] = Array.from({ length: slotCount });
  const moved = new Set<number>();
  for (const { slot, offset } of offsets) {
    const index = slotIndex(slot);
    // An offset counts from the slot's place in the setup. Of four slots, the last with offset -2
    // takes place 1; 0, 1 and 2 fill the others in turn, which makes [0, 3, 1, 2].
    order[index + offset] = index;
    moved.add(index);
  }
  const rest = order.map((_, index) => index).filter((index) => !moved.has(index));
  // `??` and not `||`, because slot 0 is a slot like the others.
  return order.map((index) => index ?? rest.shift()!);
}
