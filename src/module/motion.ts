/**
 * The game's movements, each once: a window says what moves, when, and with which numbers. They change only how a node is
 * drawn, never its place, its size or its touches: a panel that is still coming in can be tapped, rows don't shake, and
 * whatever is stopped or begun anew halfway ends where it belongs.
 *
 *     inTurn(this.talents, 0.05, (node, delay) => grow(node, 0.2, { delay }));
 *     arrive(this.equipment, { x: -150 });
 */
import { type EasingName, type Node, type Point, Tween, tween } from '../engine';

export interface Course {
  /** Seconds before it begins; until then the node is seen as it begins. */
  delay?: number;
  ease?: EasingName;
  /** Not when it is stopped or begun anew before. */
  onEnd?: () => void;
}
interface Leave extends Course {
  /** Stays on, back at its place: part of something that is switched off as a whole. */
  stays?: boolean;
}
/** Shares of the node's own size. */
interface Sizes {
  from?: number;
  over?: number;
}
type Build = (move: Tween<Node>) => Tween<Node>;

const SIZE = 'motion size';
const PLACE = 'motion place';
const LIGHT = 'motion light';
const TURN = 'motion turn';
const atPlace = { shiftX: 0, shiftY: 0 };

/** Ends the last movement of the kind, sets out from `start` and stands at `rest` in the end, whatever comes between. */
function move(
  node: Node,
  kind: string,
  start: Partial<Node>,
  rest: Partial<Node>,
  { delay = 0, onEnd }: Course,
  build: Build,
) {
  Tween.stopOf(node, kind);
  Object.assign(node, start);
  const course = tween(node)
    .tag(kind)
    .settle(() => Object.assign(node, rest));
  build(course.nextFrame().delay(delay))
    .call(() => {
      course.stop();
      onEnd?.();
    })
    .start();
}

/** Comes out of nothing, or of a share of its size. */
export function grow(node: Node, seconds = 0.2, { from = 0, ease = 'backOut', ...course }: Course & Sizes = {}): void {
  const start = { active: true, squeeze: from };
  move(node, SIZE, start, { squeeze: 1 }, course, (way) => way.to(seconds, { squeeze: 1 }, ease));
}

/** Goes into nothing and is off. */
export function shrink(node: Node, seconds = 0.2, { ease = 'sineIn', stays = false, ...course }: Leave = {}): void {
  const rest = { active: stays, squeeze: 1 };
  move(node, SIZE, { squeeze: 1 }, rest, course, (way) => way.to(seconds, { squeeze: 0 }, ease));
}

/** Shrinks away, is changed where nobody sees it, and grows back. */
export function swap(node: Node, seconds = 0.2, change?: () => void, delay = 0): void {
  const comeBack = () => {
    change?.();
    grow(node, seconds);
  };
  shrink(node, seconds, { delay, stays: true, onEnd: comeBack });
}

/** Swells beyond its size and comes back in `back` seconds; `from` a share of its size when it appears. */
export function pop(
  node: Node,
  seconds = 8 / 60,
  { from = 1, over = 1.1, back = seconds, ease = 'sineOut', ...course }: Course & Sizes & { back?: number } = {},
): void {
  const start = { active: true, squeeze: from };
  const swell: Build = (way) => way.to(seconds, { squeeze: over }, ease).to(back, { squeeze: 1 }, ease);
  move(node, SIZE, start, { squeeze: 1 }, course, swell);
}

/** Comes to its place from that distance. */
export function arrive(
  node: Node,
  { x = 0, y = 0 }: Partial<Point>,
  seconds = 0.3,
  { ease = 'backOut', ...course }: Course = {},
): void {
  const start = { active: true, shiftX: x, shiftY: y };
  move(node, PLACE, start, atPlace, course, (way) => way.to(seconds, atPlace, ease));
}

/** Shoots in from that distance, by a share of it beyond its place, and settles. */
export function shoot(
  node: Node,
  { x = 0, y = 0 }: Partial<Point>,
  { over = 0.3, ...course }: Course & { over?: number } = {},
): void {
  const start = { active: true, shiftX: x, shiftY: y };
  const beyond = { shiftX: -x * over, shiftY: -y * over };
  move(node, PLACE, start, atPlace, course, (way) =>
    way
      .to(0.1, beyond)
      .delay(2 / 60)
      .to(0.1, atPlace),
  );
}

/** Leaves its place for that distance and is off. */
export function depart(
  node: Node,
  { x = 0, y = 0 }: Partial<Point>,
  seconds = 0.3,
  { ease = 'sineIn', stays = false, ...course }: Leave = {},
): void {
  const rest = { active: stays, ...atPlace };
  move(node, PLACE, atPlace, rest, course, (way) => way.to(seconds, { shiftX: x, shiftY: y }, ease));
}

/** Gives way for a moment and springs back to its place. */
export function nudge(node: Node, { x = 0, y = 0 }: Partial<Point>, seconds = 0.1, back = 0.2): void {
  move(node, PLACE, { active: true, ...atPlace }, atPlace, {}, (way) =>
    way.to(seconds, { shiftX: x, shiftY: y }, 'sineOut').to(back, atPlace, 'backOut'),
  );
}

/** Fades in, as strong as it is at rest. */
export function appear(node: Node, seconds = 0.3, { ease = 'linear', ...course }: Course = {}): void {
  Tween.stopOf(node, LIGHT);
  const { opacity } = node;
  move(node, LIGHT, { active: true, opacity: 0 }, { opacity }, course, (way) => way.to(seconds, { opacity }, ease));
}

/** Fades out and is off. */
export function vanish(node: Node, seconds = 0.3, { ease = 'linear', ...course }: Course = {}): void {
  Tween.stopOf(node, LIGHT);
  const { opacity } = node;
  move(node, LIGHT, {}, { active: false, opacity }, course, (way) => way.to(seconds, { opacity: 0 }, ease));
}

/** A bar or a panel comes to its place from beyond that edge of the screen. */
export function slideIn(node: Node, edge: 'left' | 'right' | 'top' | 'bottom'): void {
  const { width, height } = node;
  const away = { left: { x: -width }, right: { x: width }, top: { y: height }, bottom: { y: -height } };
  arrive(node, away[edge], 16 / 60, { delay: 4 / 60 });
}

/** Floats up and down for ever, `seconds` each way. */
export function bob(node: Node, height: number, seconds = 0.8, course: Pick<Course, 'delay'> = {}): void {
  const float: Build = (round) =>
    round.to(seconds, { shiftY: height }, 'sineInOut').to(seconds, { shiftY: 0 }, 'sineInOut');
  move(node, PLACE, atPlace, atPlace, course, (way) => way.forever(float));
}

/** Is thrown so far to one side and to the other, `times` over. */
export function shake(
  node: Node,
  { x = 0, y = 0 }: Partial<Point>,
  times = 3,
  { seconds = 0.05, ...course }: Course & { seconds?: number } = {},
): void {
  move(node, PLACE, atPlace, atPlace, course, (way) => {
    for (let i = 0; i < times; i++) way.to(seconds, { shiftX: x, shiftY: y }).to(seconds, { shiftX: -x, shiftY: -y });
    return way.to(seconds, atPlace);
  });
}

/** Rocks to both sides for ever, by so many degrees, `seconds` from one to the other. */
export function sway(node: Node, degrees: number, seconds = 1.1, course: Pick<Course, 'delay'> = {}): void {
  Tween.stopOf(node, TURN);
  const { angle } = node;
  const rock: Build = (round) =>
    round.to(seconds, { angle: angle + degrees }, 'sineInOut').to(seconds, { angle: angle - degrees }, 'sineInOut');
  move(node, TURN, {}, { angle }, course, (way) => way.forever(rock));
}

/** Swells a little and shrinks again for ever, `seconds` each way. */
export function breathe(node: Node, over = 1.06, seconds = 0.8, course: Pick<Course, 'delay'> = {}): void {
  const swell: Build = (round) =>
    round.to(seconds, { squeeze: over }, 'sineInOut').to(seconds, { squeeze: 1 }, 'sineInOut');
  move(node, SIZE, { squeeze: 1 }, { squeeze: 1 }, course, (way) => way.forever(swell));
}

/** Turns round and round, a whole turn in `seconds`. */
export function spin(node: Node, seconds = 12): void {
  Tween.stopOf(node, TURN);
  tween(node)
    .tag(TURN)
    .forever((round) => round.by(seconds, { angle: 360 }))
    .start();
}

/** Ends every movement: the node stands where it belongs, as large and as strong as it is. */
export function settle(node: Node): void {
  for (const kind of [SIZE, PLACE, LIGHT, TURN]) Tween.stopOf(node, kind);
}

/** The same movement for several nodes, `step` seconds apart. */
export function inTurn(
  nodes: readonly Node[],
  step: number,
  start: (node: Node, delay: number, index: number) => void,
  delay = 0,
): void {
  for (const [i, node] of nodes.entries()) start(node, delay + step * i, i);
}
