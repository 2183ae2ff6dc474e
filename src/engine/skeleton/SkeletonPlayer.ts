import { type BoneMatrix, type Moment, Pose } from './Pose';
import type { AnimationEvent, Attachment, Pulls, Rgba, SkeletonData, Skin } from './SkeletonData';

/** Where a bone is in its skeleton; the angle turns anticlockwise, in degrees. */
export interface BonePlace {
  x: number;
  y: number;
  angle: number;
}

interface Run extends Moment {
  loop: boolean;
  nextEvent: number;
  ended: boolean;
  onComplete: (() => void) | null;
}

/**
 * Plays a skeleton's animations on its own clock, with or without a screen. A step in time costs a comparison or two;
 * bones are worked out when somebody asks for them.
 */
export class SkeletonPlayer {
  timeScale = 1;
  /** Seconds in which the bones glide from the animation before into a new one. */
  blendSeconds: number;
  /** Hears every event mark that time passes, in order, however large the step. */
  onEvent: ((name: string, event: AnimationEvent) => void) | null = null;

  private run: Run | null = null;
  private before: Moment | null = null;
  private blended = 0;
  private readonly pose: Pose;
  private stale = false;
  private skin: Skin | undefined;
  private readonly dressed = new Map<number, Skin>();

  constructor(readonly data: SkeletonData) {
    this.pose = new Pose(data);
    this.blendSeconds = data.blendSeconds;
  }

  /**
   * Starts an animation from its beginning and tells whether it exists. `onComplete` comes once, when this very run
   * ends: never when another animation replaces it or while it loops, and at once when there is no such animation;
   * what played before then goes on.
   */
  play(name: string, loop: boolean, onComplete: (() => void) | null = null): boolean {
    const animation = this.data.animations.get(name);
    if (!animation) {
      onComplete?.();
      return false;
    }
    this.before = this.run && this.blendSeconds > 0 ? { animation: this.run.animation, time: this.run.time } : null;
    this.blended = 0;
    this.run = { animation, time: 0, loop, nextEvent: 0, ended: false, onComplete };
    this.stale = true;
    return true;
  }

  /** Name of what plays, or of what has ended and still shows its last moment. */
  get current(): string | null {
    return this.run?.animation.name ?? null;
  }

  /** Seconds into the current animation. */
  get time(): number {
    return this.run?.time ?? 0;
  }

  /** Back to the pose that the skeleton was built in; the run that played never completes. */
  stop(): void {
    this.run = null;
    this.before = null;
    this.stale = true;
  }

  update(seconds: number): void {
    const run = this.run;
    if (!run) return;
    const step = seconds * this.timeScale;
    if (this.before) {
      this.blended += step;
      if (this.blended >= this.blendSeconds) this.before = null;
      this.stale = true;
    }
    if (run.ended) return;
    const { duration, events } = run.animation;
    let target = run.time + step;
    // What hears of a mark or an end may play something else: then this run is over.
    while (this.run === run) {
      const event = events[run.nextEvent];
      if (event && event.time <= target) {
        run.nextEvent++;
        this.moveTo(run, event.time);
        this.onEvent?.(event.name, event);
      } else if (target < duration || (run.loop && duration === 0)) {
        this.moveTo(run, target);
        return;
      } else if (run.loop) {
        target -= duration;
        run.nextEvent = 0;
      } else {
        this.moveTo(run, duration);
        run.ended = true;
        run.onComplete?.();
        return;
      }
    }
  }

  private moveTo(run: Run, time: number): void {
    run.time = time;
    this.stale = true;
  }

  /**
   * Shows a skin over the default one; null takes it off. Slots dressed on their own keep what they wear. Without such
   * a skin nothing changes and the answer is false.
   */
  setSkin(name: string | null): boolean {
    const skin = name === null ? undefined : this.data.skins.get(name);
    if (name !== null && !skin) return false;
    this.skin = skin;
    this.stale = true;
    return true;
  }

  /** One slot takes its attachments from another skin; null gives it back to the figure's own. */
  dressSlot(slot: string, name: string | null): boolean {
    const index = this.data.slotIndex(slot);
    const skin = name === null ? undefined : this.data.skins.get(name);
    if (index < 0 || (name !== null && !skin)) return false;
    if (skin) this.dressed.set(index, skin);
    else this.dressed.delete(index);
    this.stale = true;
    return true;
  }

  /** Null when there is no such bone. */
  bone(name: string): BonePlace | null {
    const index = this.data.boneIndex(name);
    if (index < 0) return null;
    const { a, c, x, y } = this.matrix(index);
    return { x, y, angle: (Math.atan2(c, a) * 180) / Math.PI };
  }

  /** Corners of what the slot shows now, in the skeleton's units; empty when it shows nothing. */
  slotVertices(slot: string): { x: number; y: number }[] {
    const index = this.data.slotIndex(slot);
    const attachment = index < 0 ? null : this.attachment(index);
    if (!attachment) return [];
    const flat = new Float64Array(attachment.pulls ? attachment.pulls.counts.length * 2 : attachment.points.length);
    this.place(index, attachment, flat);
    return Array.from({ length: flat.length / 2 }, (_, i) => ({ x: flat[i * 2]!, y: flat[i * 2 + 1]! }));
  }

  // For drawing: slots by index.

  /** Changes whenever something may look different. */
  get version(): number {
    return this.posed.version;
  }

  /** Slot indices, hindmost first; null for the order in which the data lists them. */
  get drawOrder(): readonly number[] | null {
    return this.posed.drawOrder;
  }

  attachment(slot: number): Attachment | null {
    const name = this.posed.attachment(slot);
    if (name === null) return null;
    return (
      this.dressed.get(slot)?.get(slot)?.get(name) ??
      this.skin?.get(slot)?.get(name) ??
      this.data.skins.get('default')?.get(slot)?.get(name) ??
      null
    );
  }

  color(slot: number): Rgba {
    return this.posed.color(slot);
  }

  /** Whether the current animation changes the slot's colour or opacity. */
  isColored(slot: number): boolean {
    return this.posed.isColored(slot);
  }

  matrix(bone: number): Readonly<BoneMatrix> {
    return this.posed.bone(bone);
  }

  /** Writes the attachment's vertices as x, y pairs in the skeleton's units; `start` is the first pair's place. */
  place(slot: number, attachment: Attachment, out: Float64Array | Float32Array, start = 0): void {
    const { points, pulls } = attachment;
    if (pulls) {
      this.pull(pulls, out, start);
      return;
    }
    const { a, b, c, d, x, y } = this.matrix(this.data.slots[slot]!.bone);
    for (let i = 0; i < points.length; i += 2) {
      const px = points[i]!;
      const py = points[i + 1]!;
      out[start + i] = a * px + b * py + x;
      out[start + i + 1] = c * px + d * py + y;
    }
  }

  private pull(
    { bones, counts, from, values, matrices }: Pulls,
    out: Float64Array | Float32Array,
    start: number,
  ): void {
    const pose = this.posed;
    for (let i = 0; i < bones.length; i++) {
      const { a, b, c, d, x, y } = pose.bone(bones[i]!);
      const at = i * 6;
      matrices[at] = a;
      matrices[at + 1] = b;
      matrices[at + 2] = x;
      matrices[at + 3] = c;
      matrices[at + 4] = d;
      matrices[at + 5] = y;
    }
    let pull = 0;
    for (let vertex = 0; vertex < counts.length; vertex++) {
      let sumX = 0;
      let sumY = 0;
      for (const end = pull + counts[vertex]!; pull < end; pull++) {
        const at = from[pull]! * 6;
        const px = values[pull * 3]!;
        const py = values[pull * 3 + 1]!;
        const weight = values[pull * 3 + 2]!;
        sumX += (matrices[at]! * px + matrices[at + 1]! * py + matrices[at + 2]!) * weight;
        sumY += (matrices[at + 3]! * px + matrices[at + 4]! * py + matrices[at + 5]!) * weight;
      }
      out[start + vertex * 2] = sumX;
      out[start + vertex * 2 + 1] = sumY;
    }
  }

  private get posed(): Pose {
    if (this.stale) {
      this.stale = false;
      const rest = this.before ? 1 - this.blended / this.blendSeconds : 0;
      this.pose.show(this.run, this.before, rest * rest * (3 - 2 * rest));
    }
    return this.pose;
  }
}
