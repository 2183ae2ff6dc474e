/*
 * Records the slots of a rig in the order they are declared and joins their default pictures into
 * one SVG string.
 */
import { Rig } from '../rig/Rig';

/** Keeps what a figure draws at rest as one still drawing. */
export class Sketch extends Rig {
  private readonly shown: [slot: string, attachment: string | null][] = [];
  private readonly drawn = new Map<string, string>();

  override slot(name: string, bone: string, attachment: string | null = name): this {
    // The order of calls is the stacking order: later slots lie on top.
    this.shown.push([name, attachment]);
    return super.slot(name, bone, attachment);
  }

  override picture(slot: string, svg: string, { name = slot, skin = 'default' } = {}): this {
    // Pictures of other skins are dropped.
    if (skin === 'default') this.drawn.set(`${slot}/${name}`, svg);
    return this;
  }

  override cloth(slot: string, svg: string, _pull: unknown, options = {}): this {
    return this.picture(slot, svg, options);
  }

  get svg(): string {
    return this.shown.map(([slot, attachment]) => this.drawn.get(`${slot}/${attachment}`) ?? '').join('');
  }
}
