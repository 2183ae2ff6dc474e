import { type Figure, type Joint, type Local, type Loose, reach, type Stance } from '../rig/motion';

/**
 * How a hero stands. Angles are in degrees, 0 to the right and 90 up; lengths in figure units (a hero is about 400
 * high). Hands are placed by direction and stretch from the shoulder, so that they travel in arcs.
 */
export interface HeroStance {
  /** The hips, from their place at rest. */
  x: number;
  y: number;
  /** Turns of hips, chest and head, each on top of the one before. */
  lean: number;
  bend: number;
  head: number;
  /** Front hand: direction from the shoulder (turns with the chest), stretch 0 to 1; then where the weapon points. */
  arm: number;
  stretch: number;
  weapon: number;
  /** The other hand and what it holds; `grab` 1 puts it onto the front weapon instead, `pull` along from the grip. */
  arm2: number;
  stretch2: number;
  item: number;
  grab: number;
  pull: number;
  /** Feet on the ground: place, height, turn. */
  footX: number;
  footY: number;
  footTurn: number;
  foot2X: number;
  foot2Y: number;
  foot2Turn: number;
  /** Height of the body as a share: below 1 squashed, above 1 stretched. */
  tall: number;
  /** Brows: lower is grimmer. */
  brow: number;
  /** Size of the light at the weapon's tip. */
  glow: number;
}

export const upperArm = 42;
const foreArm = 40;
const thigh = 36;
const shin = 36;
/** Height of the ankle over the sole. */
const ankle = 80 - thigh - shin;

export const joints: readonly Joint[] = [
  { name: 'root', parent: null, x: 0, y: 0 },
  { name: 'foot', parent: 'root', x: 0, y: 0 },
  { name: 'hips', parent: 'root', x: 0, y: 82 },
  { name: 'chest', parent: 'hips', x: 0, y: 112 },
  { name: 'hit', parent: 'chest', x: 0, y: 140 },
  { name: 'head', parent: 'chest', x: 0, y: 182 },
  { name: 'brows', parent: 'head', x: 0, y: 290 },
  { name: 'tuft', parent: 'head', x: 0, y: 330 },
  { name: 'locks', parent: 'head', x: 0, y: 250 },
  { name: 'cape1', parent: 'chest', x: -6, y: 174 },
  { name: 'cape2', parent: 'cape1', x: -6, y: 126 },
  { name: 'cape3', parent: 'cape2', x: -6, y: 78 },
  { name: 'skirt', parent: 'hips', x: 0, y: 100 },
  { name: 'thigh2', parent: 'root', x: -17, y: 80 },
  { name: 'shin2', parent: 'thigh2', x: -17, y: 80 - thigh },
  { name: 'boot2', parent: 'shin2', x: -17, y: ankle },
  { name: 'thigh', parent: 'root', x: 17, y: 80 },
  { name: 'shin', parent: 'thigh', x: 17, y: 80 - thigh },
  { name: 'boot', parent: 'shin', x: 17, y: ankle },
  { name: 'arm2', parent: 'chest', x: -37, y: 166 },
  { name: 'elbow2', parent: 'arm2', x: -37, y: 166 - upperArm },
  { name: 'hand2', parent: 'elbow2', x: -37, y: 166 - upperArm - foreArm },
  { name: 'arm', parent: 'chest', x: 37, y: 166 },
  { name: 'elbow', parent: 'arm', x: 37, y: 166 - upperArm },
  { name: 'weapon', parent: 'elbow', x: 37, y: 166 - upperArm - foreArm },
  { name: 'nock', parent: 'weapon', x: 37, y: 166 - upperArm - foreArm },
];
const at = Object.fromEntries(joints.map((joint) => [joint.name, joint])) as Record<string, Joint>;

export const shoulder = { x: 37, y: 166 };

const loose: readonly Loose[] = [
  { bone: 'tuft', length: 60, angle: 90, spring: 500, limit: 13, wind: 0.25 },
  { bone: 'locks', length: 80, angle: -90, spring: 190, limit: 26, follow: 0.6, wind: 0.5 },
  { bone: 'cape1', length: 48, angle: -94, spring: 260, limit: 60, follow: 0.7, wind: 0.8 },
  { bone: 'cape2', length: 48, angle: -94, spring: 170, limit: 60, follow: 0.8, wind: 0.3 },
  { bone: 'cape3', length: 48, angle: -94, spring: 130, limit: 60, follow: 0.8, wind: 0.2 },
  { bone: 'skirt', length: 50, angle: -90, spring: 260, limit: 24, follow: 0.4, wind: 0.25 },
];

const radians = Math.PI / 180;
const turned = (x: number, y: number, angle: number) => ({
  x: x * Math.cos(angle * radians) - y * Math.sin(angle * radians),
  y: x * Math.sin(angle * radians) + y * Math.cos(angle * radians),
});

function solve(stance: Stance<HeroStance>): Record<string, Local> {
  const { x, y, lean, bend, head, tall } = stance;
  const chest = lean + bend;
  const front = arm(polar(stance.arm, stance.stretch));
  // All of this as the chest sees it, from the second shoulder.
  const held = polar(stance.arm, stance.stretch);
  const along = turned(stance.pull, 0, stance.weapon - chest);
  const free = polar(stance.arm2, stance.stretch2);
  const width = at['arm']!.x - at['arm2']!.x;
  const back = arm({
    x: free.x + (held.x + along.x + width - free.x) * stance.grab,
    y: free.y + (held.y + along.y - free.y) * stance.grab,
  });
  const leg = (joint: Joint, footX: number, footY: number, footTurn: number) => {
    const offset = turned(joint.x - at['hips']!.x, joint.y - at['hips']!.y, lean);
    const from = { x: at['hips']!.x + x + offset.x, y: at['hips']!.y + y + offset.y };
    const { upper, lower } = reach(from, { x: footX, y: footY + ankle }, thigh, shin, 1);
    return [
      { x: from.x - joint.x, y: from.y - joint.y, turn: upper + 90 },
      { turn: lower - upper },
      { turn: footTurn - lower - 90 },
    ] as const;
  };
  const near = leg(at['thigh']!, stance.footX, stance.footY, stance.footTurn);
  const far = leg(at['thigh2']!, stance.foot2X, stance.foot2Y, stance.foot2Turn);
  return {
    hips: { x, y, turn: lean, scaleY: tall, scaleX: 1 / Math.sqrt(tall) },
    chest: { turn: bend },
    head: { turn: head },
    brows: { y: -stance.brow },
    arm: { turn: front.upper + 90 },
    elbow: { turn: front.lower - front.upper },
    weapon: { turn: stance.weapon - chest - front.lower - 90 },
    nock: { x: stance.pull },
    glow: { scaleX: stance.glow, scaleY: stance.glow },
    arm2: { turn: back.upper + 90 },
    elbow2: { turn: back.lower - back.upper },
    hand2: { turn: stance.item - chest - back.lower - 90 },
    thigh: near[0],
    shin: near[1],
    boot: near[2],
    thigh2: far[0],
    shin2: far[1],
    boot2: far[2],
  };
}

const polar = (angle: number, stretch: number) => turned(Math.max(0.12, stretch) * (upperArm + foreArm), 0, angle);
const arm = (to: { x: number; y: number }) => reach({ x: 0, y: 0 }, to, upperArm, foreArm, -1);

export const heroFigure = (rest: Stance<HeroStance>): Figure<HeroStance> => ({ rest, joints, solve, loose });
