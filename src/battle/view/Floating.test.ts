/*
 * Checks `Floating` through the nodes it puts into its layer: their places, sizes and texts. The
 * first test advances time and looks at each frame; the other two never step, so they see the
 * texts as they were placed. Bearers are compared by identity, so blows meant to be added up must
 * come with the same object.
 */
import { expect, it } from 'vitest';
import { Node } from '../../engine';
import { Digits } from './Digits';
import { Floating } from './Floating';

const lens = { left: -300, right: 300, bottom: 0, top: 500, zoom: 1.5 };

function floating() {
  const layer = new Node('Words');
  const texts = new Floating(layer);
  // Texts in their last step have an opacity below 255 and are left out.
  texts.lens = lens;
  /** Whoever leaves already is no trouble. */
  const shown = () => layer.children.filter(({ active, opacity }) => active && opacity === 255);
  const written = () => shown().map((node) => node.getComponent(Digits)!.text);
  return { texts, shown, written };
}

it('keeps what it writes inside the picture and apart, however many blows come in', () => {
  const { texts, shown } = floating();
  // At zoom 1.5 these places run from -390 to 352.5, beyond the picture's 300 on either side, so
  // texts must be pushed inwards.
  const fighters = Array.from({ length: 10 }, (_, i) => ({ camp: i < 5 ? 1 : 2, x: -260 + 55 * i }) as const);
  for (let frame = 0; frame < 120; frame++) {
    const { x, ...fighter } = fighters[frame % 10]!;
    texts.number(
      fighters[frame % 10]!,
      { x, y: 100 + 20 * (frame % 3) },
      -1234 * (frame + 1),
      {},
      fighter.camp === 1 ? -1 : 1,
    );
    texts.step(1 / 60);
    const boxes = shown().map(({ x, y, width, height, scale }) => ({
      x,
      y,
      width: width * scale,
      height: height * scale,
    }));
    for (const { x, y, width, height } of boxes) {
      expect(Math.abs(x) + width / 2).toBeLessThanOrEqual(300);
      expect(y + height / 2).toBeLessThanOrEqual(500);
    }
    for (const [i, a] of boxes.entries()) {
      for (const b of boxes.slice(i + 1)) {
        const common = (size: 'width' | 'height', at: 'x' | 'y') =>
          Math.max(0, (a[size] + b[size]) / 2 - Math.abs(a[at] - b[at])) / Math.min(a[size], b[size]);
        // Outlines may touch, figures may not.
        expect(common('width', 'x') * common('height', 'y')).toBeLessThan(1 / 3);
      }
    }
  }
});

it('adds up the blows of a crush, and shows single ones singly', () => {
  const { texts, written } = floating();
  const one = { camp: 1 } as const;
  // Fewer than six texts are live, so the second blow gets its own.
  for (const amount of [-10, -20]) texts.number(one, { x: 0, y: 0 }, amount, {});
  expect(written()).toEqual(['-10', '-20']);
  // Each blow has a new bearer, so none are added up; they bring the live texts to six, where
  // adding up begins.
  for (let i = 0; i < 4; i++) texts.number({ camp: 2 }, { x: 100, y: 60 * i }, -1, {});
  // Joins the newest match: -20 becomes -50, while -10 stays.
  texts.number(one, { x: 0, y: 0 }, -30, {});
  expect(written()).toContain('-50');
  texts.number(one, { x: 0, y: 0 }, 30, {});
  expect(written()).toContain('+30');
  // Gain and loss are different kinds: 50 and 20 make +70, and -30 stands alone.
  for (const energy of [50, -30, 20]) texts.number(one, { x: 0, y: 0 }, energy, { isEnergy: true });
  expect(written()).toEqual(expect.arrayContaining(['+70', '-30']));
});

it('writes beside faces while there is room, and never towards the opponents', () => {
  const layer = new Node('Words');
  const face = { left: -30, right: 30, bottom: 100, top: 140 };
  const texts = new Floating(layer, () => [face]);
  texts.lens = lens;
  // Four texts stay below the six at which blows are added up, so each needs a spot of its own
  // around the face.
  for (const amount of [-11, -22, -33, -44]) texts.number({ camp: 1 }, { x: 0, y: 110 }, amount, {}, -1);
  for (const { x, y, width, height } of layer.children) {
    expect(x).toBeLessThanOrEqual(0);
    // Nodes stand in screen pixels, so they are divided by the zoom to compare with the face,
    // whose middle is at 120 on the field.
    const [dx, dy] = [Math.abs(x) / lens.zoom, Math.abs(y / lens.zoom - 120)];
    expect(dx > ((width / 2) * 0.8) / lens.zoom + 30 || dy > ((height / 2) * 0.7) / lens.zoom + 20).toBe(true);
  }
});
