/** Small movements of the cave's map. */
import { Heading } from '../../../common/kit';
import { build, type Node, type Point, Sprite, tween } from '../../../engine';

const FRAME = 1 / 60;

export const gainColors = { token: 0x7ae8ff, energy: 0xffed5e } as const;

/** A picture of its own on a layer. */
function loose(layer: Node, picture: string, size: number, { x, y }: Point): Node {
  // The piece belongs to the caller, who must destroy it when its movement ends.
  return layer.addChild(build(<Sprite picture={picture} width={size} height={size} x={x} y={y} />, null).node);
}

/** "+5", which pops up and fades. */
export function showGain(layer: Node, at: Point, amount: number, color: number): void {
  const { node } = build(<Heading plain={`+${amount}`} size={30} x={at.x} y={at.y} color={color} scale={0} />, null);
  layer.addChild(node);
  // Four steps of 10 frames, two thirds of a second in all; the label then removes itself.
  tween(node)
    .to(10 * FRAME, { scale: 1.2 })
    .to(10 * FRAME, { scale: 1 })
    .delay(10 * FRAME)
    .to(10 * FRAME, { opacity: 0 })
    .call(() => node.destroy())
    .start();
}

/** The cover falls apart. */
export function crumble(layer: Node, at: Point, picture: string): void {
  // Six pieces, even ones to the left and odd ones to the right, and later ones farther: the first
  // ends 26 away, the last 26 + 14 * 5 * 0.6 = 68.
  for (let i = 0; i < 6; i++) {
    const side = i % 2 ? 1 : -1;
    const piece = loose(layer, picture, 26 + 4 * (i % 3), { x: at.x + side * 14, y: at.y + 10 * (i % 3) });
    const away = side * (26 + 14 * i * 0.6);
    tween(piece)
      .together(
        (track) =>
          track.along(0.42, [
            { x: at.x + away * 0.6, y: at.y + 70 - 6 * i },
            { x: at.x + away, y: at.y - 54 },
          ]),
        (track) => track.by(0.42, { angle: side * 200 }),
        (track) => track.delay(0.26).to(0.16, { opacity: 0 }),
      )
      .call(() => piece.destroy())
      .start();
  }
}

/** How a gain is shared by its pieces: the last one carries the remainder. */
export function sharesOf(total: number, pieces: number): number[] {
  // Rounding down keeps the last share from falling below the others. With fewer units than pieces
  // the early ones carry nothing: 2 among 5 gives 0, 0, 0, 0, 2.
  const share = Math.floor(total / pieces);
  return Array.from({ length: pieces }, (_, i) => (i < pieces - 1 ? share : total - share * (pieces - 1)));
}

export interface Burst {
  layer: Node;
  at: Point;
  picture: string;
  total: number;
  pieces: number;
  color: number;
  /**
   * Runs once for each piece, not once for the whole burst.
   */
  onLand: () => void;
}

/** Coins or drops jump out of a jar and bounce around it. */
export function burst({ layer, at, picture, total, pieces, color, onLand }: Burst): void {
  const half = 18;
  sharesOf(total, pieces).forEach((share, i) => {
    // Pieces go in pairs, one to each side. For five of them step is 0, 0, 1, 1, 2 and away is -9,
    // 9, -27, 27, -45, so no two share a path.
    const step = Math.floor(i / 2);
    const side = i % 2 ? 1 : -1;
    const away = side * half * (step + 0.5);
    // Inner pieces jump higher: of five, the first pair peaks 18 * 5 + 28 = 118 above the jar, the
    // last piece 82.
    const peak = { x: at.x + away, y: at.y + half * (pieces - step) + 28 };
    const ground = at.y - half;
    const landing = peak.x + away;
    const piece = loose(layer, picture, 2 * half, at);
    tween(piece)
      .along(0.25, [{ x: peak.x, y: peak.y + 2 * half }, peak])
      .along(0.2, [
        { x: landing, y: peak.y },
        { x: landing, y: ground },
      ])
      .to(5 * FRAME, { y: ground + half / 2 })
      .to(5 * FRAME, { y: ground, x: landing + (side * half) / 4 })
      .to(5 * FRAME, { y: ground + half / 2 })
      .call(() => {
        // Reached after 0.25 + 0.2 + 15 frames, about 0.7 seconds. The gain is shown where the
        // piece is now, before it fades and is destroyed.
        onLand();
        showGain(layer, { x: piece.x, y: piece.y + half }, share, color);
      })
      .together(
        (track) => track.to(5 * FRAME, { y: ground }).to(5 * FRAME, { y: ground + half / 2 }),
        (track) => track.to(10 * FRAME, { opacity: 0 }),
      )
      .call(() => piece.destroy())
      .start();
  });
}

/** A picture flies from a place of the stage into a node. */
export function flyInto(layer: Node, picture: string, from: Point, to: Node, then: () => void): void {
  // Both ends are turned into the layer's own coordinates, as the copy is its child. The target is
  // read once, so a node that moves during the flight is not followed.
  const start = layer.toLocal(from);
  const end = layer.toLocal(to.toWorld({ x: 0, y: 0 }));
  const copy = loose(layer, picture, 84, start);
  tween(copy)
    .along(0.3, [{ x: end.x, y: start.y }, end], 'sineIn')
    .to(0.08, { scale: 0 })
    .call(() => {
      copy.destroy();
      then();
    })
    .start();
}

/** The key tumbles to its door. */
export function flyKey(layer: Node, picture: string, from: Point, to: Point, then: () => void): void {
  const key = loose(layer, picture, 70, from);
  // The flight takes a frame for every 12 units, but at least 12 frames. A way of 240 takes 20
  // frames and two full turns; one of 60 takes 12 frames and one turn. Whole turns leave the key
  // upright at the door.
  const frames = Math.max(12, Math.hypot(to.x - from.x, to.y - from.y) / 12);
  tween(key)
    .together(
      (track) => track.along(frames * FRAME, [{ x: to.x, y: from.y }, to]),
      (track) => track.to(frames * FRAME, { angle: 360 * Math.max(1, Math.round(frames / 10)) }),
    )
    .to(8 * FRAME, { scale: 0 })
    .call(() => {
      key.destroy();
      then();
    })
    .start();
}
