/*
 * Writes a short text as two rows of sprites, rims first and tinted digits after them. Setting
 * `text` lays out both rows anew, centred on the node, and sizes the node to the sum of the
 * advances.
 */
import { Component, Node, Sprite } from '../../engine';

const HEIGHT = 44;
/** Parts of the height; the outlines of neighbours overlap. */
const advances: Record<string, number> = { 1: 0.42, '-': 0.44, '+': 0.52, k: 0.56, m: 0.8 };
const ADVANCE = 0.56;

/** A short number from ready-made digits, since many appear and go every second. The node's colour tints them. */
export class Digits extends Component {
  private value = '';
  private readonly rims = new Node('Rims');
  private readonly digits = new Node('Digits');

  onLoad(): void {
    this.node.addChild(this.rims);
    this.node.addChild(this.digits);
  }

  get text(): string {
    return this.value;
  }
  /**
   * "-10" takes 0.44 + 0.42 + 0.56 = 1.42 heights, or 62.48 pixels, so the first sprite's left
   * edge is at -31.24.
   */
  set text(text: string) {
    this.value = text;
    const widths = [...text].map((digit) => (advances[digit] ?? ADVANCE) * HEIGHT);
    const whole = widths.reduce((sum, width) => sum + width, 0);
    this.node.setSize(whole, HEIGHT);
    // The tint is copied only here, so the node's colour must be set before the text.
    this.digits.color = this.node.color;
    for (const [row, kind] of [
      [this.rims, 'digit_rim'],
      [this.digits, 'digit'],
    ] as const) {
      let x = -whole / 2;
      [...text].forEach((digit, i) => {
        // Sprites of earlier texts are used again; a shorter text hides the surplus below.
        const node = row.children[i] ?? add(row);
        node.getComponent(Sprite)!.picture = `images/windows/fight/${kind}_${names[digit] ?? digit}`;
        node.color = row.color;
        node.x = x + widths[i]! / 2;
        node.active = true;
        x += widths[i]!;
      });
      for (const node of row.children.slice(text.length)) node.active = false;
    }
  }
}

function add(row: Node): Node {
  const node = new Node('Digit');
  node.setSize(HEIGHT, HEIGHT);
  node.addComponent(Sprite);
  return row.addChild(node);
}

const names: Record<string, string> = { '-': 'minus', '+': 'plus' };
