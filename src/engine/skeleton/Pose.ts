import { type Animation, type Rgba, SCALE_X, type SkeletonData } from './SkeletonData';

/** Where a bone lies in its skeleton: its axes (a, c) and (b, d), and its origin. */
export interface BoneMatrix {
  a: number;
  b: number;
  c: number;
  d: number;
  x: number;
  y: number;
}

export interface Moment {
  animation: Animation;
  time: number;
}

const degrees = Math.PI / 180;

/**
 * The skeleton at one moment of an animation. Nothing is worked out before somebody asks, and then only the bone asked
 * for with its parents: a simulation that looks at one weapon now and then pays for that alone.
 */
export class Pose {
  private now: Moment | null = null;
  /** What is still fading out, and how much of it is left. */
  private before: Moment | null = null;
  private rest = 0;
  private stamp = 1;
  private readonly stamps: Uint32Array;
  private readonly matrices: BoneMatrix[];

  constructor(private readonly data: SkeletonData) {
    this.stamps = new Uint32Array(data.bones.length);
    this.matrices = data.bones.map(() => ({ a: 1, b: 0, c: 0, d: 1, x: 0, y: 0 }));
  }

  show(now: Moment | null, before: Moment | null, rest: number): void {
    this.now = now;
    this.before = before;
    this.rest = rest;
    this.stamp++;
  }

  /** Changes whenever the pose may have changed. */
  get version(): number {
    return this.stamp;
  }

  bone(index: number): Readonly<BoneMatrix> {
    const matrix = this.matrices[index]!;
    if (this.stamps[index] === this.stamp) return matrix;
    this.stamps[index] = this.stamp;
    const { parent, inherit } = this.data.bones[index]!;
    this.local(index, matrix);
    if (parent < 0) return matrix;
    const up = this.bone(parent);
    const { a, b, c, d, x, y } = matrix;
    matrix.x = up.a * x + up.b * y + up.x;
    matrix.y = up.c * x + up.d * y + up.y;
    const from = inherit === 'normal' ? up : inherited(up, inherit);
    matrix.a = from.a * a + from.b * c;
    matrix.b = from.a * b + from.b * d;
    matrix.c = from.c * a + from.d * c;
    matrix.d = from.c * b + from.d * d;
    return matrix;
  }

  attachment(slot: number): string | null {
    const { now } = this;
    const name = now?.animation.slots.get(slot)?.attachment?.at(now.time);
    return name === undefined ? this.data.slots[slot]!.attachment : name;
  }

  color(slot: number): Rgba {
    const own = this.data.slots[slot]!.color;
    const tracks = this.now?.animation.slots.get(slot);
    if (!this.now || !tracks) return own;
    const { rgb, alpha, alphaChannel } = tracks;
    const { time } = this.now;
    const colored = rgb?.covers(time) ? rgb : null;
    return [
      colored ? colored.at(time, 0) : own[0],
      colored ? colored.at(time, 1) : own[1],
      colored ? colored.at(time, 2) : own[2],
      alpha?.covers(time) ? alpha.at(time, alphaChannel) : own[3],
    ];
  }

  isColored(slot: number): boolean {
    const tracks = this.now?.animation.slots.get(slot);
    return !!tracks && !!(tracks.rgb || tracks.alpha);
  }

  /** Slot indices, hindmost first; null while the setup's order holds. */
  get drawOrder(): readonly number[] | null {
    return this.now?.animation.drawOrder?.at(this.now.time) ?? null;
  }

  private local(index: number, out: BoneMatrix): void {
    const values = place(index, this.data, this.now, scratch);
    if (this.before && this.rest > 0) {
      const old = place(index, this.data, this.before, scratchBefore);
      for (let i = 0; i < values.length; i++) {
        let off = old[i]! - values[i]!;
        // Turns the short way round.
        if (i === 2) off -= Math.round(off / 360) * 360;
        values[i]! += off * this.rest;
      }
    }
    const [x, y, rotation, scaleX, scaleY, shearX, shearY] = values as unknown as [
      number,
      number,
      number,
      number,
      number,
      number,
      number,
    ];
    const right = (rotation + shearX) * degrees;
    const up = (rotation + 90 + shearY) * degrees;
    out.a = Math.cos(right) * scaleX;
    out.c = Math.sin(right) * scaleX;
    out.b = Math.cos(up) * scaleY;
    out.d = Math.sin(up) * scaleY;
    out.x = x;
    out.y = y;
  }
}

const scratch = new Float64Array(7);
const scratchBefore = new Float64Array(7);

function place(index: number, data: SkeletonData, moment: Moment | null, out: Float64Array): Float64Array {
  const { setup } = data.bones[index]!;
  for (let i = 0; i < out.length; i++) out[i] = setup[i]!;
  const tracks = moment?.animation.bones.get(index);
  if (!moment || !tracks) return out;
  for (const { property, channels, track } of tracks) {
    if (!track.covers(moment.time)) continue;
    const scales = property === SCALE_X || property === SCALE_X + 1;
    for (let channel = 0; channel < channels; channel++) {
      const value = track.at(moment.time, channel);
      if (scales) out[property + channel]! *= value;
      else out[property + channel]! += value;
    }
  }
  return out;
}

type Axes = Pick<BoneMatrix, 'a' | 'b' | 'c' | 'd'>;

/** What of its parent's axes a bone takes over that does not inherit everything. */
function inherited(up: Axes, inherit: string): Axes {
  if (inherit === 'onlyTranslation') return { a: 1, b: 0, c: 0, d: 1 };
  const right = Math.hypot(up.a, up.c);
  if (inherit === 'noRotationOrReflection') return { a: right, b: 0, c: 0, d: Math.hypot(up.b, up.d) };
  const cos = up.a / (right || 1);
  const sin = up.c / (right || 1);
  const mirrored = inherit === 'noScale' && up.a * up.d - up.b * up.c < 0 ? -1 : 1;
  return { a: cos, b: -sin * mirrored, c: sin, d: cos * mirrored };
}
