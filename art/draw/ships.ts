/** Ships of the guilds, with the water at y 0. The crew stands behind the rail, in front of mast and sails. */
import { darker, ink, lighter, shape, stroke } from '../rig/ink';
import { cream, down, gold } from './paint';

interface Build {
  wood: string;
  trim: string;
  /** Half of its length. */
  half: number;
}
/** By kind: plain members, leaders and the elite. */
const builds: readonly Build[] = [
  { wood: '#b87a48', trim: '#e8c38a', half: 80 },
  { wood: '#c2453a', trim: gold, half: 96 },
  { wood: '#7a54c0', trim: '#d8c8ff', half: 88 },
];

/** So high above the water the rail hides who stands behind it. */
export const rail = 44;

/**
 * down gets a light, a plain and a dark tone of one colour and hands a fill to the callback, which
 * draws d with it. Sails and hull both go through here.
 */
const shaded = (d: string, color: string, line = 5.5) =>
  down([lighter(color, 0.3), color, darker(color, 0.16)], (fill) => shape(d, fill, line));
/**
 * The ink goes down first and is 7 wider than the colour over it, so 3.5 shows on either side: a
 * width of 6 lies on one of 13.
 */
const pole = (d: string, width = 6) => stroke(d, ink, width + 7) + stroke(d, '#a8703f', width);

/** A square sail that the wind fills, in the stripes of its guild. */
function sail(x: number, top: number, half: number, height: number, color: string): string {
  const foot = top + height;
  // The control points of both sides are pushed to the right, 12 outward on one and 10 inward on
  // the other, so the cloth looks blown. The lower edge arches up by 7 in the middle, half of the
  // 14 its control point is raised.
  const d = `M${x - half} ${top} H${x + half} Q${x + half + 12} ${top + height * 0.6} ${x + half + 2} ${foot} Q${x} ${foot - 14} ${x - half - 2} ${foot} Q${x - half + 10} ${top + height * 0.5} ${x - half} ${top}Z`;
  // Takes shares of half, -1 being the left edge and 1 the right: with half 64, 0.28 to 0.72
  // covers x 17.92 to 46.08. It stops 9 above the foot, or the colour would hang out below the
  // arched edge.
  const stripe = (from: number, to: number) =>
    `M${x + half * from} ${top + 3} H${x + half * to} Q${x + half * to + 8 * (to + 0.4)} ${top + height * 0.6} ${x + half * to} ${foot - 9} H${x + half * from} Q${x + half * from + 8 * (from + 0.4)} ${top + height * 0.5} ${x + half * from} ${top + 3}Z`;
  return (
    shaded(d, cream) +
    `<path d="${stripe(-0.72, -0.28)} ${stripe(0.28, 0.72)}" fill="${color}"/>` +
    pole(`M${x - half - 8} ${top} H${x + half + 8}`, 5)
  );
}

const pennant = (x: number, y: number, color: string) =>
  shape(
    `M${x} ${y} Q${x - 18} ${y - 8} ${x - 32} ${y + 2} L${x - 46} ${y - 2} L${x - 36} ${y + 12} Q${x - 18} ${y + 8} ${x} ${y + 18}Z`,
    color,
    4.5,
  );

/** Mast, sails and flag. */
export function rigging(kind: number, color: string): string {
  // kind has to be 0, 1 or 2; another number finds no build, and taking half out of undefined
  // throws.
  const { half } = builds[kind]!;
  // These two sails have fixed points, so a new half for kind 0 does not reach them.
  if (kind === 0) {
    return (
      pole('M4 -30 V-186') +
      shaded('M-2 -172 Q-60 -110 -66 -52 Q-30 -60 -2 -54Z', darker(cream, 0.08)) +
      shaded('M10 -176 Q76 -112 74 -50 Q40 -60 10 -54Z', cream) +
      `<path d="M12 -134 Q50 -118 62 -104 L69 -84 Q40 -98 12 -104Z" fill="${color}"/>` +
      pennant(4, -192, color)
    );
  }
  // The leader's topsail runs from -194 to -166 and so ends just above the main sail, which starts
  // at -164.
  const isLeader = kind === 1;
  return (
    pole(`M0 -30 V${isLeader ? -206 : -192}`, 8) +
    stroke(`M0 -180 L${half - 12} -44 M0 -180 L${-half + 12} -44`, darker('#d9b078', 0.3), 2.5) +
    sail(0, -164, half - 24, 112, color) +
    (isLeader ? sail(0, -194, 36, 28, color) : '') +
    pennant(0, isLeader ? -214 : -198, color)
  );
}

/** The hull, and the foam at its bow. */
export function hull(kind: number): string {
  const { wood, trim, half } = builds[kind]!;
  // The lower edge dips to 8, below the water line, where the foam drawn last covers it.
  const side = `M${-half} ${-rail - 18} Q${-half + 14} ${-rail + 2} ${-half + 40} ${-rail} H${half - 30} Q${half - 6} ${-rail - 2} ${half + 6} ${-rail - 26} Q${half + 8} -10 ${half - 28} 8 H${-half + 34} Q${-half + 2} -8 ${-half} ${-rail - 18}Z`;
  // Array.from passes only value and index, so all takes its default. It repeats the count given
  // as length, and the two must change together.
  const holes = Array.from({ length: kind === 1 ? 4 : 3 }, (_, i, all = kind === 1 ? 4 : 3) => {
    // Centres the row on 0: four holes lie at -51, -17, 17 and 51, three at -34, 0 and 34.
    const x = (i - (all - 1) / 2) * 34;
    return `<circle cx="${x}" cy="-18" r="9" fill="${ink}"/><circle cx="${x}" cy="-18" r="5.5" fill="#ffe08a"/>`;
  }).join('');
  return (
    shaded(side, wood) +
    `<path d="M${-half + 12} -8 Q0 4 ${half - 10} -8 L${half - 26} 6 H${-half + 32}Z" fill="${darker(wood, 0.35)}" fill-opacity=".6"/>` +
    stroke(
      `M${-half + 4} ${-rail - 12} Q${-half + 18} ${-rail + 5} ${-half + 42} ${-rail + 4} H${half - 30} Q${half - 6} ${-rail + 2} ${half + 3} ${-rail - 18}`,
      ink,
      13,
    ) +
    stroke(
      `M${-half + 4} ${-rail - 12} Q${-half + 18} ${-rail + 5} ${-half + 42} ${-rail + 4} H${half - 30} Q${half - 6} ${-rail + 2} ${half + 3} ${-rail - 18}`,
      trim,
      7,
    ) +
    holes +
    foam(half)
  );
}

const foam = (half: number) =>
  `<path d="M${-half - 14} 10 Q${-half + 4} -8 ${-half + 26} 4 Q${-half + 44} -4 ${-half + 62} 5 Q0 -3 30 5 Q${half - 28} -8 ${half - 10} 3 Q${half + 8} -6 ${half + 20} 10 Q0 24 ${-half - 14} 10Z" fill="#eafaff" fill-opacity=".92"/>`;

/** What is still to be seen of a sunk one. */
export const wreck = (kind: number): string =>
  `<clipPath id="sea"><path d="M-130 -260 H130 V4 H-130Z"/></clipPath><g clip-path="url(#sea)"><g transform="translate(2 60) rotate(20)">${rigging(kind, '#8d869b')}${hull(kind)}</g></g>${foam(builds[kind]!.half)}`;
