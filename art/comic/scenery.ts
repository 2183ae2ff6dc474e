/** What the Lantern Coast is made of. Everything is drawn where it stands, y down. */
import { around, down, spot } from '../draw/paint';
import { darker, disc, ink, lighter, mix, moved, oval, rod, shape, stroke } from '../rig/ink';

export const lamplight = '#ffd35c';
export const ember = '#ff9d3c';

/** The same scatter in every build. */
export function scatter(seed: number): () => number {
  // Held by the returned function alone, so drawings that use the same seed do not disturb each
  // other.
  let state = seed;
  return () => {
    // Each value follows from the one before, and the result is at least 0 and below 1. Seed 5
    // gives 5 * 9301 + 49297 = 95802, thus about 0.411.
    state = (state * 9301 + 49297) % 233280;
    return state / 233280;
  };
}

export const sky = (colors: readonly string[], top = -320, bottom = 320): string =>
  down(colors, (fill) => `<rect x="-460" y="${top}" width="920" height="${bottom - top}" fill="${fill}"/>`);

export function stars(seed: number, count: number, top: number, bottom: number): string {
  const next = scatter(seed);
  return Array.from({ length: count }, () => {
    // The product of two draws is mostly small, so small stars prevail; the radius runs from 1 to
    // just under 4. The order of the draws decides the picture, so a new one belongs at the end.
    const [x, y, size] = [next() * 760 - 380, top + next() * (bottom - top), 1 + next() * next() * 3];
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${size.toFixed(1)}" fill="#fff" fill-opacity="${(0.35 + next() * 0.6).toFixed(2)}"/>`;
  }).join('');
}

/**
 * Halo and spots are all given as parts of `r`, so the moon keeps its look at any size.
 */
export const moon = (x: number, y: number, r: number, color = '#fdf3d0'): string =>
  spot(x, y, r * 3.2, r * 3.2, color, 0.3) +
  disc(x, y, r, color, 0) +
  [
    [-0.35, -0.2, 0.2],
    [0.3, 0.25, 0.26],
    [0.1, -0.5, 0.13],
  ]
    .map(([dx, dy, size]) => disc(x + dx! * r, y + dy! * r, size! * r, mix(color, '#9c92c9', 0.25), 0))
    .join('');

/** Water from `y` down, with the glints of a light above `lightX`. */
export function sea(y: number, colors: readonly string[], seed = 3, glint = '#ffffff', lightX = 0): string {
  const next = scatter(seed);
  const glints = Array.from({ length: 46 }, () => {
    // Depth stands for nearness: lower glints are longer, thicker and spread wider. At 0.5 a glint
    // is 25 long and 3 thick, lies 102 below `y`, and if it belongs to the light, at most 72.5 to
    // its side.
    const depth = next();
    const near = next() < 0.5;
    // Both branches take exactly one draw, so the choice does not shift the glints that follow.
    const x = near ? lightX + (next() - 0.5) * (60 + depth * 170) : next() * 800 - 400;
    const width = 8 + depth * 34;
    return stroke(
      `M${(x - width / 2).toFixed(0)} ${(y + 7 + depth * 190).toFixed(0)} h${width.toFixed(0)}`,
      glint,
      1.5 + depth * 3,
    ).replace('/>', ` stroke-opacity="${near ? 0.55 : 0.2}"/>`);
  }).join('');
  return down(colors, (fill) => `<rect x="-460" y="${y}" width="920" height="420" fill="${fill}"/>`) + glints;
}

/** A row of crests, for waves that lap in front. */
export function waves(y: number, width: number, color: string, size = 34): string {
  // Rounded up to an even count, so that whole crests lie evenly about 0 and cover at least the
  // width. For 900 at size 44 that is 22 crests, 968 wide, starting at -484.
  const count = Math.ceil(width / size / 2) * 2;
  const start = (-count * size) / 2;
  const crests = Array.from({ length: count }, () => `q${size / 2} ${-size * 0.55} ${size} 0`).join(' ');
  // The body has no outline and the light line is a path of its own, so that it follows the crests
  // but not the sides and the bottom.
  return (
    shape(`M${start} ${y} ${crests} v220 H${start}Z`, color, 0) +
    `<path d="M${start} ${y} ${crests}" fill="none" stroke="${lighter(color, 0.45)}" stroke-width="4" stroke-linecap="round"/>`
  );
}

const pane = (x: number, y: number, lit: boolean) =>
  `<rect x="${x}" y="${y}" width="13" height="16" rx="2" fill="${lit ? lamplight : '#2a2750'}" stroke="${ink}" stroke-width="3"/>`;

/** A town house that stands on x y. */
export function house(
  x: number,
  y: number,
  { width = 62, height = 56, wall = '#e8d3ad', roof = '#c1503f', lit = true, line = 5, chimney = true } = {},
): string {
  const half = width / 2;
  // One window for each full 26 of width, centred as a row. A width of 62 gives two, at -18 and 5;
  // as each is 13 wide, they lie evenly about the middle. Below 26 there is none.
  const windows = Array.from({ length: Math.floor(width / 26) }, (_, i, all = Math.floor(width / 26)) =>
    pane((i - (all - 1) / 2) * 23 - 6.5, -height + 14, lit),
  ).join('');
  // Drawn around a foot at 0 0 and moved at the end. The chimney comes before the roof, which
  // hides its lower end.
  return moved(
    (chimney ? shape(`M${half * 0.35} ${-height - 14} v-30 h13 v30Z`, darker(wall, 0.3), line) : '') +
      shape(`M${-half} 0 V${-height} H${half} V0Z`, wall, line) +
      `<path d="M${half * 0.35} -2 V${-height} H${half - 2} V-2Z" fill="${ink}" fill-opacity=".14"/>` +
      windows +
      shape('M-8 0 v-20 q8 -9 16 0 v20Z', darker(roof, 0.4), 3) +
      shape(
        `M${-half - 9} ${-height + 2} L${-half * 0.3} ${-height - 34} H${half * 0.3} L${half + 9} ${-height + 2}Z`,
        roof,
        line,
      ) +
      stroke(`M${-half * 0.3 + 4} ${-height - 27} L${-half} ${-height - 4}`, lighter(roof, 0.3), 4),
    x,
    y,
  );
}

/** A lighthouse of height 210 that stands on x y; its lamp is at 0 -178. */
export function lighthouse(x: number, y: number, scale = 1, lit = true, body = '#f1ead9', stripe = '#c9473d'): string {
  const tower = 'M-30 0 L-19 -158 H19 L30 0Z';
  const band = (low: number, high: number) => {
    // Half the tower's width at a height: 30 at the foot, 19 at 158. The stripes use it to stay
    // flush with the slanting walls; at height 62 it gives about 25.7.
    const at = (height: number) => 30 - (11 * height) / 158;
    return `M${-at(low)} ${-low} L${-at(high)} ${-high} H${at(high)} L${at(low)} ${-low}Z`;
  };
  // Body and stripes have no outline of their own. The ink contour follows after the shade, so
  // that it runs unbroken over their edges.
  return moved(
    shape(tower, body, 0) +
      shape(band(28, 62), stripe, 0) +
      shape(band(98, 130), stripe, 0) +
      `<path d="M6 0 L4 -158 H19 L30 0Z" fill="${ink}" fill-opacity=".2"/>` +
      `<path d="${tower}" fill="none" stroke="${ink}" stroke-width="6" stroke-linejoin="round"/>` +
      shape('M-8 0 v-18 q8 -10 16 0 v18Z', '#5a3a2c', 4) +
      shape('M-15 -160 V-194 H15 V-160Z', lit ? lamplight : '#3a3560', 5) +
      stroke('M0 -160 V-194', ink, 3) +
      shape('M-27 -150 H27 V-162 H-27Z', darker(body, 0.35), 5) +
      shape('M-21 -192 L0 -222 L21 -192Z', stripe, 5) +
      disc(0, -225, 4, lamplight, 3),
    x,
    y,
    0,
    scale,
  );
}

export const lantern = (x: number, y: number, size = 1, color = lamplight): string =>
  moved(
    stroke('M0 -15 V-9', ink, 3) +
      oval(0, 1, 10, 11, color, 3.5) +
      `<ellipse cx="-3" cy="-2" rx="3.4" ry="4.6" fill="#fff" fill-opacity=".7"/>` +
      stroke('M-6 -9 H6 M-6 11 H6', darker(color, 0.55), 4),
    x,
    y,
    0,
    size,
  );

/** Lanterns on a line that hangs through. */
export function garland(x: number, y: number, toX: number, toY: number, count: number, sag = 30, size = 0.8): string {
  // The same curve as the line drawn below, so the lamps hang on it. Its control point lies 2 *
  // sag under the middle, which makes the curve itself sag by exactly `sag` at t = 0.5. Change
  // both together.
  const at = (t: number) => [x + (toX - x) * t, y + (toY - y) * t + 4 * sag * t * (1 - t)] as const;
  const lamps = Array.from({ length: count }, (_, i) => {
    // Half a step is left free at each end: four lamps hang at 0.125, 0.375, 0.625 and 0.875.
    const [lx, ly] = at((i + 0.5) / count);
    // The lantern's hook begins 15 above its origin, so moving it down by 15 * size brings the
    // hook to the line.
    return spot(lx, ly + 13 * size, 30 * size, 30 * size, lamplight, 0.5) + lantern(lx, ly + 15 * size, size);
  }).join('');
  return stroke(`M${x} ${y} Q${(x + toX) / 2} ${(y + toY) / 2 + 2 * sag} ${toX} ${toY}`, ink, 3) + lamps;
}

export const sailboat = (x: number, y: number, size = 1, sail = '#fff1d6', hull = '#a8573a'): string =>
  moved(
    stroke('M0 -6 V-66', ink, 5) +
      shape('M5 -62 Q34 -40 36 -12 L5 -12Z', sail, 4) +
      shape('M-5 -54 Q-24 -34 -26 -12 L-5 -12Z', darker(sail, 0.1), 4) +
      shape('M-38 -8 H42 Q34 16 18 16 H-18 Q-34 14 -38 -8Z', hull, 5) +
      stroke('M-30 0 H34', lighter(hull, 0.3), 3),
    x,
    y,
    0,
    size,
  );

/**
 * The hull is drawn after oar and rower and hides their lower ends, so that he sits in the boat.
 */
export const rowboat = (x: number, y: number, size = 1): string =>
  moved(
    rod('M-6 -28 L-52 8', '#c98f56', 5, 4) +
      shape('M-15 -12 Q-17 -44 0 -46 Q17 -44 15 -12Z', '#d9a441', 5) +
      disc(0, -56, 13, '#f2d3b1', 5) +
      shape('M-18 -62 Q0 -84 18 -62 L26 -56 H-26Z', '#d9a441', 5) +
      shape('M-58 -14 H58 Q48 18 22 18 H-22 Q-48 18 -58 -14Z', '#8a5233', 6) +
      stroke('M-46 -2 H46', '#c98f56', 4),
    x,
    y,
    0,
    size,
  );

const murk = ['#c9c1ea', '#8b82bd', '#4d4682'] as const;

/** Heaped fog: balls along a line, with one common edge of light. */
export function fog(
  balls: readonly (readonly [x: number, y: number, r: number])[],
  line = 6,
  shades: readonly string[] = murk,
): string {
  // `grow` widens every ball alike, which yields the silhouette for the outline.
  const circles = (fill: string, grow = 0, dx = 0, dy = 0) =>
    balls.map(([x, y, r]) => `<circle cx="${x + dx}" cy="${y + dy}" r="${r + grow}" fill="${fill}"/>`).join('');
  const top = Math.min(...balls.map(([, y, r]) => y - r));
  const bottom = Math.max(...balls.map(([, y, r]) => y + r));
  // The gradient is measured in the drawing's own coordinates, so all balls share one light
  // instead of each having its own. It is centred at the top, above the first ball, so the list
  // may not be empty and its first entry matters. Balls reaching from -120 to 50 give a radius of
  // 195.5.
  const body = around(
    shades,
    (fill) => circles(fill),
    `gradientUnits="userSpaceOnUse" cx="${balls[0]![0]}" cy="${top}" r="${(bottom - top) * 1.15}"`,
  );
  const curls = balls
    .filter((_, i) => i % 2 === 0)
    .map(([x, y, r]) =>
      stroke(
        `M${x - r * 0.55} ${y - r * 0.2} Q${x - r * 0.3} ${y - r * 0.75} ${x + r * 0.25} ${y - r * 0.62}`,
        '#e9e4fb',
        Math.max(3, r / 12),
      ),
    )
    .join('');
  // The larger ink balls lie behind the whole body, so only the outer rim shows and no lines
  // between the balls. With `line` 0 there is no outline. The opacity is added by replacing each
  // tag's end, which relies on `stroke` closing with `/>`.
  return (line ? circles(ink, line) : '') + body + curls.replaceAll('/>', ' stroke-opacity=".55"/>');
}

/** Eyes of the Murk, which are all that it sees with and most of what one sees of it. */
export const glare = (x: number, y: number, size = 1, color = '#d7ff7a'): string =>
  moved(
    spot(0, 0, 74, 54, color, 0.4) +
      shape('M-46 -14 Q-18 -6 -8 10 Q-30 20 -46 -14Z M46 -14 Q18 -6 8 10 Q30 20 46 -14Z', color, 5) +
      oval(-24, 3, 4, 6, ink, 0) +
      oval(24, 3, 4, 6, ink, 0),
    x,
    y,
    0,
    size,
  );

/** One row of teeth of fog, pointing down from the line at y. */
export function teeth(x: number, y: number, width: number, count: number, length: number, color = '#f3efff'): string {
  const step = width / count;
  const zigzag = Array.from({ length: count }, (_, i) => {
    // Teeth grow shorter towards the sides. Of seven with length 34 the middle one has the full 34
    // and the outermost 19.4; with an even count none reaches the full length.
    const long = length * (1 - Math.abs(i - (count - 1) / 2) / count);
    return `l${step / 2} ${long.toFixed(1)} l${step / 2} ${(-long).toFixed(1)}`;
  }).join(' ');
  // Each tooth goes down and back up by the same amount, so the zigzag ends at `y` again, `width`
  // further on, and closing it draws the straight gum line.
  return shape(`M${x - width / 2} ${y} ${zigzag}Z`, color, 4);
}
