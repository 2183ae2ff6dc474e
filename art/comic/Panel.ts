import type { AnimationJson, ValueKey } from '../../src/engine/skeleton/format';
import type { Skeleton } from '../pipeline/recipe';
import { ink, moved, within } from '../rig/ink';
import { glide } from '../rig/keys';
import { Rig } from '../rig/Rig';

/** Pixels are dear: what is soft needs few of them. */
const sharp = 1.1;
const soft = 0.5;

/** The page between the panels. */
const page = '#f4e7cd';
const gutter = 12;

export type Corner = readonly [x: number, y: number];
interface Look {
  /** Joint that moves it. */
  bone?: string;
  isSoft?: boolean;
  glows?: boolean;
  /** Cut off at the frame. */
  isCut?: boolean;
}

/**
 * One picture of a comic's page. Its corners lie on the page, whose middle is 0 0; what is in it is drawn around the
 * panel's own middle, y down.
 */
export class Panel {
  private readonly rig = new Rig().bone('root', null);
  private readonly middle: Corner;

  constructor(private readonly corners: readonly Corner[]) {
    const mean = (axis: 0 | 1) => corners.reduce((sum, corner) => sum + corner[axis], 0) / corners.length;
    this.middle = [mean(0), mean(1)];
    this.rig.bone('panel', 'root', this.middle[0], -this.middle[1]);
  }

  /** The scene itself, cut off at the frame. */
  paint(name: string, svg: string, look: Look = {}): this {
    return this.draw(name, svg, { ...look, isCut: true });
  }

  /** A thing with a joint of its own name, at x y. What is cut off must not move out by more than the gutter's width. */
  put(name: string, x: number, y: number, svg: string, look: Look = {}): this {
    this.joint(name, x, y, look.bone);
    return this.draw(name, moved(svg, x, y), { ...look, bone: name });
  }

  joint(name: string, x: number, y: number, parent = 'panel'): this {
    this.rig.bone(name, parent, this.middle[0] + x, -(this.middle[1] + y));
    return this;
  }

  private draw(name: string, svg: string, { bone = 'panel', isSoft, glows, isCut }: Look): this {
    const { corners, middle } = this;
    const [xs, ys] = [corners.map(([x]) => x), corners.map(([, y]) => y)];
    const [x, y] = [Math.min(...xs), Math.min(...ys)];
    const outline = `M${corners.map((corner) => corner.join(' ')).join(' L')}Z`;
    const placed = moved(svg, ...middle);
    this.rig
      .slot(name, bone, name, glows ? { blend: 'additive' } : {})
      .picture(name, isCut ? within(outline, placed) : placed, {
        sharpness: isSoft ? soft : sharp,
        inside: isCut ? { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y } : undefined,
      });
    return this;
  }

  /** `show` once when the panel pops up, then `init` for as long as the page is looked at. */
  build(name: string, show: AnimationJson, init: AnimationJson): Skeleton {
    this.frame();
    const pop: ValueKey[] = glide([0, 0.6], [0.18, 1.03], [0.3, 1]);
    const popping = { ...show, bones: { ...show.bones, panel: { scalex: pop, scaley: pop } } };
    const built = this.rig.build(`spine/comic/${name}`, { show: popping, init });
    Object.assign((built.json as { skeleton: object }).skeleton, { blend: 0.3 });
    return built;
  }

  /** Side by side, so that a line around the panel needs no picture as large as the panel. */
  private frame(): void {
    for (const [i, [x, y]] of this.corners.entries()) {
      const [toX, toY] = this.corners[(i + 1) % this.corners.length]!;
      const length = Math.hypot(toX - x, toY - y);
      const outX = ((toY - y) / length) * (gutter / 2);
      const outY = ((x - toX) / length) * (gutter / 2);
      const line = (dx: number, dy: number, color: string, width: number) =>
        `<path d="M${x + dx} ${y + dy} L${toX + dx} ${toY + dy}" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;
      this.rig
        .slot(`side${i}`, 'panel')
        .picture(`side${i}`, line(outX, outY, page, gutter) + line(0, 0, ink, 7), { sharpness: sharp });
    }
  }
}
