import { Resvg } from '@resvg/resvg-js';
import type { AnimationJson, AttachmentJson, BoneJson, SkeletonJson, SlotJson } from '../../src/engine/skeleton/format';
import { type Drawing, type Skeleton, scale } from '../pipeline/recipe';

/** Pixels a figure unit. Figures stand at 0.37 of their size in battle and near full size in windows. */
const density = 1.1;

/** Bones that pull a point, with their shares, which add up to 1. */
export type Pull = readonly (readonly [bone: string, share: number])[];

/**
 * Puts a figure together. Everything is drawn where it stands in the figure at rest: pictures in SVG coordinates with
 * the ground at y 0 (so up is negative), joints with y up. At rest no bone is turned.
 */
export class Rig {
  private readonly bones: BoneJson[] = [];
  private readonly places = new Map<string, { x: number; y: number }>();
  private readonly slots: SlotJson[] = [];
  private readonly skins = new Map<string, Record<string, Record<string, AttachmentJson>>>();
  readonly parts: Record<string, Drawing> = {};

  /** `detail` is how many times sharper everything is drawn, for figures that are shown large. */
  constructor(private readonly detail = 1) {}

  bone(name: string, parent: string | null, x = 0, y = 0): this {
    const at = parent === null ? { x: 0, y: 0 } : this.placeOf(parent);
    this.places.set(name, { x, y });
    this.bones.push({ name, ...(parent !== null && { parent }), ...rounded({ x: x - at.x, y: y - at.y }) });
    return this;
  }

  slot(name: string, bone: string, attachment: string | null = name, look: Partial<SlotJson> = {}): this {
    this.placeOf(bone);
    this.slots.push({ name, bone, ...(attachment && { attachment }), ...look });
    return this;
  }

  /** A skin that changes nothing, for those who ask for one by name. */
  plainSkin(name: string): this {
    this.skins.set(name, {});
    return this;
  }

  /** A stiff picture. `fade` is how far a filter draws beyond the shapes; what lies outside `inside` is not kept. */
  picture(
    slot: string,
    svg: string,
    { name = slot, skin = 'default', fade = 0, sharpness = 1, inside }: PictureOptions = {},
  ): this {
    const frame = svg && frameOf(svg, fade, sharpness * this.detail, inside);
    if (!frame) return this;
    const path = this.draw(skin, slot, name, svg, frame);
    const at = this.placeOf(this.boneOf(slot));
    this.attach(skin, slot, name, {
      ...(path !== name && { path }),
      ...rounded({ x: frame.x + frame.width / 2 - at.x, y: -(frame.y + frame.height / 2) - at.y }),
      ...rounded({ width: frame.width, height: frame.height }),
    });
    return this;
  }

  /** A soft picture: a net of points, each pulled by the bones that `pull` names for its place (y up). */
  cloth(
    slot: string,
    svg: string,
    pull: (x: number, y: number) => Pull,
    { name = slot, skin = 'default', fade = 0, sharpness = 1, columns = 1, rows = 6 } = {},
  ): this {
    const frame = svg && frameOf(svg, fade, sharpness * this.detail);
    if (!frame) return this;
    const path = this.draw(skin, slot, name, svg, frame);
    const uvs: number[] = [];
    const vertices: number[] = [];
    const triangles: number[] = [];
    for (let row = 0; row <= rows; row++) {
      for (let column = 0; column <= columns; column++) {
        const u = column / columns;
        const v = row / rows;
        const x = frame.x + u * frame.width;
        const y = -(frame.y + v * frame.height);
        uvs.push(round(u, 4), round(v, 4));
        const pulls = pull(x, y).filter(([, share]) => share > 0.005);
        vertices.push(pulls.length);
        for (const [bone, share] of pulls) {
          const at = this.placeOf(bone);
          vertices.push(this.indexOf(bone), round(x - at.x), round(y - at.y), round(share, 3));
        }
        if (row === rows || column === columns) continue;
        const corner = row * (columns + 1) + column;
        const below = corner + columns + 1;
        triangles.push(corner, below, corner + 1, corner + 1, below, below + 1);
      }
    }
    this.attach(skin, slot, name, { type: 'mesh', ...(path !== name && { path }), uvs, triangles, vertices });
    return this;
  }

  /** An unseen outline for touch tests, y up; convex. */
  outline(slot: string, points: readonly (readonly [x: number, y: number])[], name = slot): this {
    const at = this.placeOf(this.boneOf(slot));
    const vertices = points.flatMap(([x, y]) => [round(x - at.x), round(y - at.y)]);
    this.attach('default', slot, name, { type: 'boundingbox', vertexCount: points.length, vertices });
    return this;
  }

  get slotNames(): string[] {
    return this.slots.map(({ name }) => name);
  }

  /** `blend` is the time in seconds in which one animation glides into the next. */
  build(path: `spine/${string}`, animations: Record<string, AnimationJson>, size = 1, blend = 0): Skeleton {
    const [root, ...others] = this.bones as [BoneJson, ...BoneJson[]];
    const json: SkeletonJson = {
      skeleton: { name: path.slice(path.lastIndexOf('/') + 1), spine: '4.2.0', ...(blend > 0 && { blend }) },
      bones: [size === 1 ? root : { ...root, scaleX: size, scaleY: size }, ...others],
      slots: this.slots,
      skins: [...this.skins].map(([name, attachments]) => ({ name, attachments })),
      events: { atk_event: {} },
      animations: Object.fromEntries(
        Object.entries(animations).map(([name, { slots = {}, ...rest }]) => [
          name,
          // Figures share movements; what one does not have, it leaves out.
          {
            ...rest,
            slots: Object.fromEntries(Object.entries(slots).filter(([slot]) => this.slotNames.includes(slot))),
          },
        ]),
      ),
    };
    return { path, json, parts: this.parts };
  }

  placeOf(bone: string): { x: number; y: number } {
    const at = this.places.get(bone);
    if (!at) throw new Error(`The rig has no bone "${bone}"`);
    return at;
  }

  private indexOf(bone: string): number {
    return this.bones.findIndex(({ name }) => name === bone);
  }

  private boneOf(slot: string): string {
    const found = this.slots.find(({ name }) => name === slot);
    if (!found) throw new Error(`The rig has no slot "${slot}"`);
    return found.bone;
  }

  private attach(skin: string, slot: string, name: string, attachment: AttachmentJson): void {
    if (!this.skins.has(skin)) this.skins.set(skin, {});
    const slots = this.skins.get(skin)!;
    slots[slot] ??= {};
    slots[slot][name] = attachment;
  }

  private draw(skin: string, slot: string, name: string, svg: string, frame: Frame): string {
    const path = [skin === 'default' ? '' : skin, slot === name ? '' : slot, name].filter(Boolean).join('/');
    const f = frame.pixels / scale;
    this.parts[path] = {
      svg: `<g transform="scale(${round(f, 5)}) translate(${round(-frame.x)} ${round(-frame.y)})">${svg}</g>`,
      width: frame.width * f,
      height: frame.height * f,
    };
    return path;
  }
}

interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}
interface Frame extends Place {
  pixels: number;
}
interface PictureOptions {
  name?: string;
  skin?: string;
  fade?: number;
  sharpness?: number;
  inside?: Place;
}

/** The box around what is drawn, in whole pixels; null when nothing is. */
function frameOf(svg: string, fade: number, sharpness: number, inside?: Place): Frame | null {
  const whole = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-1000 -1000 2000 2000">${svg}</svg>`;
  const box = new Resvg(whole, { font: { loadSystemFonts: false } }).getBBox();
  if (!box) return null;
  const pixels = density * sharpness;
  const edge = fade + 1;
  const left = Math.max(box.x, inside?.x ?? box.x) - edge;
  const top = Math.max(box.y, inside?.y ?? box.y) - edge;
  const right = Math.min(box.x + box.width, inside ? inside.x + inside.width : Number.POSITIVE_INFINITY) + edge;
  const bottom = Math.min(box.y + box.height, inside ? inside.y + inside.height : Number.POSITIVE_INFINITY) + edge;
  return {
    x: left,
    y: top,
    width: Math.ceil((right - left) * pixels) / pixels,
    height: Math.ceil((bottom - top) * pixels) / pixels,
    pixels,
  };
}

/** From 0 at `low` to 1 at `high`, soft at both ends. */
export function ramp(low: number, high: number, value: number): number {
  const share = Math.min(1, Math.max(0, (value - low) / (high - low)));
  return share * share * (3 - 2 * share);
}

export const round = (value: number, digits = 1): number => +value.toFixed(digits);
const rounded = <T extends Record<string, number>>(values: T): T =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, round(value)])) as T;
