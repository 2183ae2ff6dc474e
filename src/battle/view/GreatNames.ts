import { easings, Label, Node, Sprite } from '../../engine';
import type { Camp } from '../types';
import type { Lens } from './Floating';
import { lengthOf, type Moment, swell } from './moments';
import { sideColors } from './sides';

const NAME: Moment = { comes: 0.14, stays: 0.85, goes: 0.2 };
/** Pixels of the screen. */
const BAND = { height: 76, room: 130, below: 46, travel: 260, step: 84 };
/** More at once would hide the fight. */
const LINES = 2;

interface Band {
  readonly node: Node;
  readonly title: Label;
  age: number;
  /** The side that the name comes from. */
  from: number;
}

/** The names of great skills, written large over the field: each in the first line that is free. */
export class GreatNames {
  private readonly bands: readonly Band[];

  constructor(words: Node) {
    this.bands = Array.from({ length: LINES }, () => {
      const node = words.addChild(new Node('Band'));
      node.addComponent(Sprite).picture = 'images/windows/fight/cry';
      node.zIndex = 1;
      node.active = false;
      const title = node.addChild(new Node('Title')).addComponent(Label);
      title.font = 'title';
      title.fontSize = 44;
      title.outline = { color: 0x241b2f, width: 8 };
      return { node, title, age: 0, from: 1 };
    });
  }

  show(name: string, camp: Camp): void {
    const band =
      this.bands.find(({ node }) => !node.active) ??
      this.bands.reduce((old, next) => (next.age > old.age ? next : old));
    const { node, title } = band;
    band.age = 0;
    band.from = camp === 1 ? -1 : 1;
    title.text = name;
    node.setSize(title.node.width + BAND.room, BAND.height);
    node.color = sideColors[camp];
    node.active = true;
    // A battle that is halted this very moment must not have it in the middle of nowhere.
    node.opacity = 0;
  }

  /** Seconds as they are read, whatever the battle's speed. */
  step(dt: number, { left, right, top }: Lens): void {
    this.bands.forEach((band, line) => {
      const { node, from } = band;
      if (!node.active) return;
      band.age += dt;
      node.active = band.age < lengthOf(NAME);
      if (!node.active || !Number.isFinite(top)) return;
      const share = swell(band.age, NAME);
      const comes = band.age < NAME.comes + NAME.stays;
      const aside = comes ? from * (1 - easings.quartOut(share)) * BAND.travel : 0;
      // A long name gets smaller before it leaves the picture.
      node.scale = Math.min(1, (right - left) / node.width);
      node.setPosition((left + right) / 2 + aside, top - BAND.below - line * BAND.step);
      node.opacity = 255 * share;
    });
  }

  clear(): void {
    for (const { node } of this.bands) node.active = false;
  }
}
