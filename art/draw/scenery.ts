/** What landscapes are put together from. Things stand with their foot at 0 0 and grow upwards. */
import { darker, lighter, mix, moved } from '../rig/ink';
import { across, down, rounded, spot } from './paint';

/** Landscapes are square, and their right edge meets their left. */
export const side = 1360;
/** Where feet stand: 43 % above the lower edge. */
export const feet = side * 0.57;
/** So far in front of that line the ground goes on: fighters stand behind each other on it. */
export const wayDepth = 204;

/**
 * Lit windows, lamps and the lighthouse share this light.
 */
const warm = '#ffdf7e';

/** The same numbers at each build. */
export function dice(seed: number): (from: number, to: number) => number {
  // Each call moves the state on, so a result depends on how many rolls came before it. An added
  // or reordered roll changes whatever is rolled after it from the same dice.
  let state = seed * 2654435761;
  return (from, to) => {
    // `| 0` wraps the sum to 32 bits, which the integer mixing below works on.
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    // `>>> 0` makes the value unsigned, and dividing by 2 to the 32nd brings it to 0 up to just
    // under 1. Without it, negative values would fall below `from`.
    return from + (((t ^ (t >>> 14)) >>> 0) / 4294967296) * (to - from);
  };
}

/**
 * Like `line` and `ball`, takes extra attributes in `more` as raw text that begins with a space.
 */
const fill = (d: string, color: string, more = '') => `<path d="${d}" fill="${color}"${more}/>`;
const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${more}/>`;
const ball = (x: number, y: number, r: number, color: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${color}"${more}/>`;
const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/** Whatever crosses the right edge comes in again on the left. */
export const seamless = (svg: string): string =>
  `${svg}<g transform="translate(${-side})">${svg}</g><g transform="translate(${side})">${svg}</g>`;

/**
 * `times` has to be a whole number, or the wave ends at another height than it began and the
 * picture's edges no longer meet. `shift` is a part of one turn: 0.25 starts on the crest.
 */
export type Wave = readonly [times: number, height: number, shift?: number];
/**
 * Heights are subtracted because y grows downwards. With y 100 and one wave [2, 5], x 170 is a
 * quarter turn in, so the line rises to 95.
 */
export const lineAt = (y: number, waves: readonly Wave[], x: number): number =>
  waves.reduce(
    (sum, [times, height, shift = 0]) => sum - height * Math.sin(2 * Math.PI * ((times * x) / side + shift)),
    y,
  );

/** Rolling land from edge to edge, down to `foot`. */
export function land(y: number, waves: readonly Wave[], color: string, foot = side): string {
  // The extra point is the right edge itself: 171 points, the last at 1360.
  const points = range(side / 8 + 1).map((i) => `${i * 8} ${lineAt(y, waves, i * 8).toFixed(1)}`);
  return fill(`M0 ${foot} L${points.join(' L')} L${side} ${foot}Z`, color);
}

/** Rock walls: a jagged line with lit and shaded faces. */
export function crags(y: number, height: number, color: string, seed: number, steps = 14): string {
  // Even steps roll high peaks and odd ones low dips. An even number of steps keeps that
  // alternation going where the right edge meets the left.
  const roll = dice(seed);
  const width = side / steps;
  const tops = range(steps).map((i) => ({
    x: i * width + roll(0, width * 0.6),
    y: y - height * (i % 2 ? roll(0.1, 0.5) : roll(0.6, 1)),
  }));
  // The first top is repeated one picture width further on, so the last slope runs on past the
  // right edge.
  const closed = [...tops, { x: tops[0]!.x + side, y: tops[0]!.y }];
  // Counted from the end, this is the last real top, as the very last point is the repeated one.
  // Moved back by one width it starts the line left of 0, with the same slope that leaves on the
  // right.
  const first = closed.at(-2)!;
  const outline = [{ x: first.x - side, y: first.y }, ...closed];
  const body = `M-200 ${side} L${outline.map((p) => `${p.x} ${p.y}`).join(' L')} L${side + 200} ${side}Z`;
  const faces = outline
    .slice(1)
    .map((p, i) => {
      // `slice(1)` has shifted the index by one, so `outline[i]` is the point before `p`. Only
      // slopes that fall to the right get a shaded face, as if light came from the left.
      const before = outline[i]!;
      return p.y > before.y
        ? fill(
            `M${before.x} ${before.y} L${p.x} ${p.y} L${p.x} ${p.y + height * 2} L${before.x + width * 0.4} ${side} L${before.x - 12} ${before.y + height * 0.5}Z`,
            darker(color, 0.2),
            ' fill-opacity=".55"',
          )
        : '';
    })
    .join('');
  return fill(body, color) + faces;
}

/**
 * Pass at least two colours, since `down` spaces its stops by their count less one.
 */
export const sky = (colors: readonly string[], foot = side): string =>
  down(colors, (color) => `<rect width="${side}" height="${foot}" fill="${color}"/>`);

export function cloud(width: number, color: string, alpha = 1): string {
  // Lobes are measured in sixths of the width: they reach from -2.8 to 3.15 of these, so the cloud
  // comes out about as wide as asked.
  const r = width / 6;
  const lobes = [
    [-2, 0, 0.8],
    [-0.9, -0.7, 1.15],
    [0.5, -1, 1.35],
    [1.7, -0.35, 1],
    [2.5, 0.1, 0.65],
  ] as const;
  // One path, so that a translucent cloud shows no seams.
  const puffs = lobes.map(([x, y, size]) => {
    // Two half arcs make each circle, because an SVG arc that ends where it starts is not drawn.
    const radius = size * r;
    return `M${x * r - radius} ${(y - 0.6) * r} a${radius} ${radius} 0 1 1 ${2 * radius} 0 a${radius} ${radius} 0 1 1 ${-2 * radius} 0Z`;
  });
  // The box fills the gaps between the lobes and gives a flat base at 0.2 r, where the leftmost
  // lobe ends too. It runs clockwise like the circles, so overlaps stay filled and do not cut
  // holes.
  return fill(
    `${puffs.join('')} M${-2.4 * r} ${-r} H${2.7 * r} V${r * 0.2} H${-2.4 * r}Z`,
    color,
    ` fill-opacity="${alpha}"`,
  );
}

/**
 * The glow reaches five radii out, so the whole is far wider than `r`; the disc comes last to keep
 * a sharp rim. Its centre is at 0 0, not its foot.
 */
export const sun = (r: number, color: string, glow: string): string =>
  spot(0, 0, r * 5, r * 5, glow, 0.5) + spot(0, 0, r * 2.2, r * 2.2, glow, 0.7) + ball(0, 0, r, color);
export const moon = (r: number, color: string): string =>
  spot(0, 0, r * 5, r * 5, color, 0.35) +
  ball(0, 0, r, color) +
  ball(r * 0.3, -r * 0.25, r * 0.2, darker(color, 0.12)) +
  ball(-r * 0.35, r * 0.3, r * 0.26, darker(color, 0.12)) +
  ball(r * 0.25, r * 0.45, r * 0.12, darker(color, 0.12));

export function stars(count: number, height: number, seed: number): string {
  // Stars are at most 3 in radius and keep 4 from the sides, so none is cut at the seam and no
  // wrapping is needed.
  const roll = dice(seed);
  return range(count)
    .map(() =>
      ball(roll(4, side - 4), roll(0, height), roll(1, 3), '#fff8dc', ` fill-opacity="${roll(0.35, 0.95).toFixed(2)}"`),
    )
    .join('');
}

/** Water with glints that lie closer together in the distance. */
export function water(y: number, foot: number, colors: readonly string[], seed = 1, glint = '#ffffff'): string {
  const roll = dice(seed);
  const rows = 22;
  const glints = range(rows).flatMap((row) => {
    // The power squeezes the rows together at the top. From y 0 to foot 440 the first two rows lie
    // about 2 apart and the last two about 32.
    const at = y + (foot - y) * (row / rows) ** 1.7 + 8;
    // Grows from 0.35 in the farthest row to about 1.3 in the nearest, and scales length, swell
    // and thickness alike.
    const size = 0.35 + row / rows;
    return range(5).map(() => {
      // The longest glint is about 143, so even one that starts at side - 160 ends before the
      // right edge.
      const x = roll(60, side - 160);
      const width = roll(30, 110) * size;
      return line(
        `M${x} ${at} q${width / 4} ${-4 * size} ${width / 2} 0 t${width / 2} 0`,
        glint,
        3 * size,
        ` stroke-opacity="${roll(0.15, 0.42).toFixed(2)}"`,
      );
    });
  });
  return (
    down(colors, (color) => `<rect y="${y}" width="${side}" height="${foot - y}" fill="${color}"/>`) + glints.join('')
  );
}

/**
 * Paints all blobs in one tone before going on to the next, so no dark rim of one blob covers the
 * light on its neighbour and the crown reads as one mass. The lighter layers shrink and move up
 * and left: a blob of 40 is drawn at 40, 37.2 and 24.8.
 */
const crown = (blobs: readonly (readonly [number, number, number])[], color: string): string =>
  [
    [darker(color, 0.24), 0, 0, 1],
    [color, -3, -5, 0.93],
    [lighter(color, 0.2), -9, -13, 0.62],
  ]
    .map(([tone, dx, dy, size]) =>
      blobs
        .map(([x, y, r]) => ball(x + (dx as number), y + (dy as number), r * (size as number), tone as string))
        .join(''),
    )
    .join('');

export function tree(height: number, leaf: string, bark = '#7a5236'): string {
  // Drawn 200 units high and scaled as a whole, so height 100 halves everything. The crown comes
  // after the trunk and hides its top.
  const s = height / 200;
  const trunk =
    fill('M-13 0 Q-7 -40 -9 -90 L9 -90 Q7 -40 15 0Z', bark) +
    fill('M3 0 Q3 -40 3 -90 L9 -90 Q7 -40 15 0Z', darker(bark));
  return `<g transform="scale(${s})">${trunk}${crown(
    [
      [-42, -104, 36],
      [40, -100, 34],
      [-26, -146, 38],
      [26, -144, 38],
      [0, -168, 30],
      [0, -112, 40],
      [0, -142, 34],
    ],
    leaf,
  )}</g>`;
}

/**
 * `width` is set against a drawing of 100 units, and the height follows from it.
 */
export const bush = (width: number, leaf: string): string =>
  `<g transform="scale(${width / 100})">${crown(
    [
      [-30, -14, 20],
      [0, -24, 26],
      [30, -14, 20],
      [-8, -10, 20],
      [14, -10, 20],
    ],
    leaf,
  )}</g>`;

export function pine(height: number, leaf: string, snow?: string): string {
  // From the lowest tier to the top one, each as y, half width and rise. They are painted in this
  // order, so a higher tier overlaps the one below. The top tip comes to -100 - 24 - 72 = -196 of
  // the 200 units.
  const tiers = [
    [0, 62, 92],
    [-52, 50, 80],
    [-100, 38, 72],
  ] as const;
  const body = tiers
    .map(([y, half, rise]) => {
      const d = `M0 ${y - 24 - rise} L${half} ${y - 24} Q${half / 2} ${y - 14} 0 ${y - 20} Q${-half / 2} ${y - 14} ${-half} ${y - 24}Z`;
      const lit = `M0 ${y - 24 - rise} L${-half} ${y - 24} Q${-half / 2} ${y - 14} ${-half * 0.25} ${y - 20}Z`;
      // The cap's outer points sit exactly on the sloping sides because their fractions add up to
      // 1: 0.52 of the half width at 0.48 of the rise, and 0.56 at 0.44. Change them in pairs, or
      // snow hangs in the air. No snow colour means no cap.
      const cap = snow
        ? fill(
            `M0 ${y - 24 - rise} L${half * 0.52} ${y - 24 - rise * 0.48} L${half * 0.2} ${y - 24 - rise * 0.58} L0 ${y - 24 - rise * 0.4} L${-half * 0.24} ${y - 24 - rise * 0.56} L${-half * 0.56} ${y - 24 - rise * 0.44}Z`,
            snow,
          )
        : '';
      return fill(d, leaf) + fill(lit, lighter(leaf, 0.16)) + cap;
    })
    .join('');
  return `<g transform="scale(${height / 200})">${fill('M-8 0 L-6 -30 H6 L8 0Z', '#5d4130')}${body}</g>`;
}

export function palm(height: number, leaf = '#3f9f58'): string {
  // One blade drawn to the right from the top of the trunk; `turn` is in degrees and goes
  // clockwise. The two nuts are painted after the fronds and cover the point where they meet.
  const frond = (turn: number, tone: string) =>
    `<g transform="translate(24 -176) rotate(${turn})">${fill('M0 0 Q40 -34 96 6 Q48 -8 0 10Z', tone)}</g>`;
  return `<g transform="scale(${height / 200})">${line('M0 0 Q2 -90 24 -174', '#9c7048', 15)}${line('M4 -6 Q7 -90 27 -170', '#7d5636', 5)}
    ${[150, 195, 30, -15, 85].map((turn, i) => frond(turn, i % 2 ? lighter(leaf, 0.12) : darker(leaf, 0.14))).join('')}${frond(-60, leaf)}${frond(235, leaf)}
    ${ball(20, -168, 7, '#7d5636')}${ball(31, -166, 7, '#8f6440')}</g>`;
}

export function deadTree(height: number, bark: string): string {
  // All branches are one stroked path. The main ones begin inside the trunk and the twigs on a
  // branch, so no end is left loose.
  return `<g transform="scale(${height / 200})">${fill('M-16 0 Q-8 -50 -10 -110 L-4 -190 L6 -112 Q8 -50 18 0Z', bark)}
    ${line('M0 -84 Q-34 -104 -52 -146 M-36 -116 Q-60 -118 -72 -132 M2 -104 Q34 -122 46 -170 M28 -132 Q54 -134 66 -152', bark, 9)}</g>`;
}

export function willow(height: number, leaf: string): string {
  const strands = range(13)
    .map((i) => {
      const x = -84 + i * 14;
      // A fixed spread in place of dice, so the willow needs no seed: the first strands are 70,
      // 107, 104 and 101 long.
      const drop = 70 + ((i * 37) % 40);
      // Strands begin at -150 in the middle and at -108 on the outside, following the round of the
      // crown. They are painted after it and hang in front.
      const top = -150 + Math.abs(x) * 0.5;
      return line(
        `M${x * 0.86} ${top} Q${x * 1.06} ${top + drop / 2} ${x * 1.02} ${top + drop}`,
        i % 2 ? leaf : darker(leaf, 0.16),
        15,
      );
    })
    .join('');
  return `<g transform="scale(${height / 200})">${fill('M-16 0 Q-6 -50 -12 -110 L12 -110 Q8 -50 20 0Z', '#6b5240')}${crown(
    [
      [-44, -140, 38],
      [44, -138, 38],
      [0, -160, 44],
    ],
    leaf,
  )}${strands}</g>`;
}

export function house(
  width: number,
  height: number,
  wall: string,
  roof: string,
  { lit = true, seed = 1 } = {},
): string {
  const half = width / 2;
  const roll = dice(seed);
  // Measured from the ground, not from the eaves: a house 100 wide and 110 high peaks between 152
  // and 170. This is the only roll, so `seed` changes the roof and nothing else but the chimney
  // and attic window that follow it.
  const peak = height + width * roll(0.42, 0.6);
  const pane = lit ? warm : '#6f8fb0';
  // x, y is the middle of the pane. Glow, frame, glass and bars are stacked in that order, and a
  // dark house has no glow.
  const window = (x: number, y: number, size = 15) =>
    (lit ? spot(x, y, size * 2, size * 2, warm, 0.35) : '') +
    rounded(x - size / 2 - 3, y - size * 0.65 - 3, size + 6, size * 1.3 + 6, 4, darker(wall, 0.5)) +
    rounded(x - size / 2, y - size * 0.65, size, size * 1.3, 2, pane) +
    line(`M${x} ${y - size * 0.65} V${y + size * 0.65} M${x - size / 2} ${y} H${x + size / 2}`, darker(wall, 0.5), 2);
  // A height of 110 gives two storeys, with windows at -82 and -34. Anything under 104 has one,
  // however low.
  const storeys = Math.max(1, Math.floor(height / 52));
  const windows = range(storeys)
    .flatMap((row) => {
      const y = -height + 28 + row * 48;
      // The lowest row leaves out its right window, because the door stands there.
      if (row === storeys - 1) return [window(-half * 0.5, y)];
      return width > 80 ? [window(-half * 0.5, y), window(half * 0.45, y)] : [window(0, y)];
    })
    .join('');
  const door =
    rounded(half * 0.12, -42, 26, 44, 10, darker(roof, 0.45)) +
    rounded(half * 0.12 + 3, -38, 20, 40, 8, darker(roof, 0.15)) +
    ball(half * 0.12 + 19, -18, 2, warm);
  // The second beam marks the floor between storeys and is drawn only when there is more than one.
  const beams = line(
    `M${-half + 4} ${-height + 2} H${half - 4}${storeys > 1 ? ` M${-half + 3} ${-height + 52} H${half - 3}` : ''}`,
    darker(wall, 0.34),
    5,
  );
  // Order matters: the chimney comes before wall and roof, which hide its foot, and the shaded
  // strip lies under the beams. Windows and door come last, so nothing covers them.
  return (
    rounded(half * 0.28, -peak + 2, 18, 44, 2, '#8b5a4a') +
    rounded(half * 0.28 - 3, -peak, 24, 8, 2, '#6f4438') +
    `<rect x="${-half}" y="${-height}" width="${width}" height="${height}" fill="${wall}"/>` +
    fill(`M${-half} ${-height} L0 ${-peak + 8} L${half} ${-height}Z`, wall) +
    `<rect x="${half * 0.72}" y="${-height}" width="${half * 0.28}" height="${height}" fill="${darker(wall, 0.2)}" fill-opacity=".7"/>` +
    beams +
    fill(
      `M${-half - 13} ${-height + 7} L0 ${-peak - 6} L${half + 13} ${-height + 7} L${half + 4} ${-height + 15} L0 ${-peak + 16} L${-half - 4} ${-height + 15}Z`,
      roof,
    ) +
    fill(
      `M0 ${-peak - 6} L${half + 13} ${-height + 7} L${half + 4} ${-height + 15} L0 ${-peak + 16}Z`,
      darker(roof, 0.22),
    ) +
    windows +
    window(0, -height - (peak - height) * 0.3, 12) +
    door
  );
}

/** A tower with bands and a burning lamp; `beam` throws its light to both sides. */
export function lighthouse(height: number, { wall = '#fff2dc', band = '#e0503f', beam = 0, lit = true } = {}): string {
  const s = height / 300;
  // y is negative going up, so the tower narrows from 34 at the ground to 22 at -210. Wall, bands
  // and shade all use this, which keeps their edges on one slope.
  const half = (y: number) => 34 + (y / 210) * 12;
  // `left` tells where the slice begins as a part of the half width: -1 takes the full width, 0.25
  // only the right side for the shade.
  const slice = (top: number, foot: number, left = -1) =>
    `M${left * half(top)} ${top} H${half(top)} L${half(foot)} ${foot} H${left * half(foot)}Z`;
  // Three bands of 42 with gaps of 42, the last one ending at the ground.
  const bands = [-210, -126, -42].map((y) => fill(slice(y, y + 42), band)).join('');
  // `beam` is the alpha at the lamp, and 0 draws none. `across` runs from left to right, so the
  // two sides list their stops in opposite order to put the bright end at the lamp.
  const beams = beam
    ? across(
        [
          [warm, 0],
          [warm, beam],
        ],
        (color) => fill('M0 -240 L-900 -330 V-140Z', color),
      ) +
      across(
        [
          [warm, beam],
          [warm, 0],
        ],
        (color) => fill('M0 -240 L900 -330 V-140Z', color),
      )
    : '';
  return `<g transform="scale(${s})">${beams}
    ${fill(slice(-210, 0), wall)}${bands}${fill(slice(-210, 0, 0.25), '#2a1f4a', ' fill-opacity=".2"')}
    ${rounded(-9, -34, 18, 34, 9, '#5b3a3a')}${rounded(-6, -110, 12, 18, 6, '#5b4a6a')}${rounded(-5, -168, 10, 16, 5, '#5b4a6a')}
    ${lit ? spot(0, -238, 110, 110, warm, 0.75) : ''}
    <rect x="-16" y="-258" width="32" height="42" fill="${lit ? '#fff3b8' : '#6a7794'}"/>${line('M-6 -258 V-216 M6 -258 V-216', '#4b3a5a', 3)}
    ${rounded(-32, -220, 64, 12, 3, '#4b3a5a')}${line('M-30 -222 V-234 M-18 -222 V-234 M18 -222 V-234 M30 -222 V-234 M-31 -235 H31', '#4b3a5a', 3)}
    ${fill('M-24 -256 Q0 -292 24 -256Z', band)}${ball(0, -280, 5, '#4b3a5a')}</g>`;
}

export function boat(width: number, hull: string, sail?: string): string {
  // The hull reaches 8 units below 0, so a boat put on a water line sits a little way in it.
  // Without a sail it gets a short mast and a cabin.
  const s = width / 120;
  const sails = sail
    ? line('M0 -20 V-132', '#6b4a35', 6) +
      fill('M6 -128 Q60 -80 52 -34 L6 -34Z', sail) +
      fill('M-6 -118 L-6 -34 L-46 -34Z', darker(sail, 0.12))
    : line('M-20 -16 V-56', '#6b4a35', 5) + rounded(-38, -44, 32, 28, 4, lighter(hull, 0.5));
  return `<g transform="scale(${s})">${sails}${fill('M-60 -22 H60 Q50 8 34 8 H-36 Q-52 8 -60 -22Z', hull)}${fill('M-60 -22 H60 L57 -12 H-57Z', lighter(hull, 0.45))}</g>`;
}

export function rock(width: number, color: string): string {
  // The lit and the shaded face share the edge from 20 -50 to -6 -34, so move those points in both
  // or a gap opens between them.
  return `<g transform="scale(${width / 100})">${fill('M-50 0 L-42 -34 L-14 -58 L20 -50 L46 -22 L52 0Z', color)}${fill('M-42 -34 L-14 -58 L20 -50 L-6 -34Z', lighter(color, 0.24))}${fill('M20 -50 L46 -22 L52 0 H14 L-6 -34Z', darker(color, 0.2))}</g>`;
}

/** A post with a lantern: the coast's own lamps. */
export const lamp = (height: number, light = warm): string =>
  `<g transform="scale(${height / 150})">${spot(22, -122, 66, 66, light, 0.6)}${line('M0 0 V-146 H22 V-134', '#4a3850', 7)}${fill('M12 -134 H32 L34 -112 H10Z', light)}
    ${line('M12 -134 H32 L34 -112 H10Z', '#4a3850', 4)}${fill('M8 -134 Q22 -148 36 -134Z', '#4a3850')}${rounded(-8, -8, 16, 8, 2, '#3b2c44')}</g>`;

/**
 * `size` is the height, as it is for the crate.
 */
export const barrel = (size: number): string =>
  `<g transform="scale(${size / 50})">${fill('M-18 0 Q-26 -24 -18 -50 H18 Q26 -24 18 0Z', '#a36a3c')}${fill('M6 0 Q12 -24 6 -50 H18 Q26 -24 18 0Z', '#7f4f2c')}${line('M-21 -14 H21 M-21 -36 H21', '#55405c', 4)}</g>`;
export const crate = (size: number): string =>
  `<g transform="scale(${size / 50})"><rect x="-25" y="-50" width="50" height="50" fill="#c28b50"/>${line('M-22 -47 H22 V-3 H-22Z M-22 -3 L22 -47', '#8a5a30', 6)}</g>`;

export function mushroom(height: number, cap: string): string {
  return `<g transform="scale(${height / 100})">${fill('M-12 0 Q-6 -36 -10 -60 H10 Q6 -36 14 0Z', '#f0dfc4')}${fill('M-46 -54 Q-40 -104 0 -104 Q42 -104 48 -54 Q0 -40 -46 -54Z', cap)}${ball(-18, -78, 8, '#fff', ' fill-opacity=".75"')}${ball(12, -84, 10, '#fff', ' fill-opacity=".75"')}${ball(30, -64, 6, '#fff', ' fill-opacity=".75"')}</g>`;
}

export function reeds(height: number, color: string, seed = 1): string {
  const roll = dice(seed);
  return range(9)
    .map((i) => {
      // Nine stems 10 apart, from -40 to 40. Each rolls its height first and then its lean; the
      // heads use no roll, so leaving them out would not disturb the rest.
      const x = -40 + i * 10;
      const top = -height * roll(0.55, 1);
      const lean = roll(-16, 16);
      // Every other stem has a head, laid along its last 6 %. The stems start at 4, just below the
      // ground line, so their feet do not seem to float.
      const head = i % 2 ? '' : line(`M${x + lean * 0.92} ${top * 0.94} L${x + lean} ${top}`, '#7a4e34', 10);
      return line(`M${x} 4 Q${x} ${top / 2} ${x + lean} ${top}`, i % 3 ? color : lighter(color, 0.2), 5) + head;
    })
    .join('');
}

/**
 * `size` is about half the width: 10 gives a tuft 22 wide and 14 high.
 */
export const tuft = (size: number, color: string): string =>
  fill(
    `M${-size} 0 Q${-size * 0.8} ${-size * 0.7} ${-size * 1.1} ${-size} Q${-size * 0.3} ${-size * 0.7} ${-size * 0.15} ${-size * 0.2} Q${-size * 0.1} ${-size} 0 ${-size * 1.4} Q${size * 0.2} ${-size} ${size * 0.2} ${-size * 0.2} Q${size * 0.4} ${-size * 0.8} ${size * 1.1} ${-size * 0.9} Q${size * 0.7} ${-size * 0.5} ${size} 0Z`,
    color,
  );

/**
 * 1.257 is a fifth of a full turn in radians, so the five petals close the ring evenly. The heart
 * is painted last and covers where they overlap.
 */
export const flower = (size: number, petal: string): string =>
  line(`M0 0 V${-size * 1.4}`, '#3f8f4a', size * 0.2) +
  range(5)
    .map((i) =>
      ball(Math.cos(i * 1.257) * size * 0.42, -size * 1.6 + Math.sin(i * 1.257) * size * 0.42, size * 0.32, petal),
    )
    .join('') +
  ball(0, -size * 1.6, size * 0.26, '#ffd84f');

export function windmill(height: number): string {
  // A vane is drawn pointing up from the hub, with its cloth on one side only. The 260 units allow
  // for the highest tip: 168 + 96 × cos 20° is about 258.
  const vane = (turn: number) =>
    `<g transform="translate(0 -168) rotate(${turn})">${line('M0 0 V-96', '#6b4a35', 5)}<rect x="2" y="-96" width="22" height="70" fill="#fff3dc" fill-opacity=".95"/>${line('M2 -62 H24 M2 -80 H24 M2 -44 H24', '#b9906a', 2)}</g>`;
  return `<g transform="scale(${height / 260})">${fill('M-44 0 L-28 -150 H28 L44 0Z', '#f4e2c6')}${fill('M10 0 L8 -150 H28 L44 0Z', '#d9bf9c')}${fill('M-36 -148 Q0 -212 36 -148Z', '#c8563f')}${rounded(-10, -36, 20, 36, 10, '#7a4e34')}${rounded(-7, -104, 14, 20, 7, '#5b6f9a')}${[20, 110, 200, 290].map(vane).join('')}${ball(0, -168, 7, '#5a3c2c')}</g>`;
}

export function stall(width: number, awning: string): string {
  // Stripes are 20 wide at the top and 21 at the foot, so the awning flares a little. Each foot
  // ends where the next begins: the first runs from -64 to -43, the second from -43 to -22.
  const stripes = range(6)
    .map(
      (i) =>
        `<path d="M${-60 + i * 20} -96 H${-40 + i * 20} L${-43 + i * 21} -66 Q${-53 + i * 21} -56 ${-64 + i * 21} -66Z" fill="${i % 2 ? '#fff3dc' : awning}"/>`,
    )
    .join('');
  return `<g transform="scale(${width / 120})">${line('M-52 0 V-90 M52 0 V-90', '#7a5236', 7)}<rect x="-56" y="-42" width="112" height="16" fill="#a9713f"/><rect x="-50" y="-26" width="100" height="26" fill="#8a5a34"/>
    ${ball(-34, -48, 9, '#e0503f')}${ball(-18, -49, 9, '#f0a030')}${ball(14, -48, 9, '#6fb04a')}${ball(32, -48, 9, '#e0503f')}${stripes}</g>`;
}

export function iceberg(width: number, color = '#d9f3ff'): string {
  // The shaded side and the white one are painted over the full outline and reuse its corner
  // points, so a changed outline needs them changed too.
  return `<g transform="scale(${width / 200})">${fill('M-100 0 L-78 -50 L-40 -64 L-18 -130 L16 -150 L40 -92 L76 -70 L100 0Z', color)}${fill('M16 -150 L40 -92 L76 -70 L100 0 H30 L6 -80Z', mix(color, '#5fa8dd', 0.45))}${fill('M-78 -50 L-40 -64 L-18 -130 L-10 -60 L-50 -20Z', '#ffffff')}</g>`;
}

export function crystal(height: number, color: string): string {
  // The glow goes first, behind the large spire and the two small ones at its feet.
  return `<g transform="scale(${height / 100})">${spot(0, -44, 70, 70, color, 0.4)}${fill('M-16 0 L-22 -62 L-6 -100 L12 -66 L12 0Z', color)}${fill('M-6 -100 L12 -66 L12 0 H-2Z', darker(color, 0.22))}${fill('M12 0 L18 -38 L32 -54 L38 -34 L32 0Z', lighter(color, 0.2))}${fill('M-34 0 L-36 -26 L-26 -44 L-18 -24 L-16 0Z', lighter(color, 0.1))}</g>`;
}

/**
 * Both wings meet at 0 0, so that point is the body and not a foot. Below a width of 30 the stroke
 * stays at 2.5, or far gulls would vanish.
 */
export const gull = (width: number, color = '#ffffff'): string =>
  line(
    `M${-width / 2} ${-width * 0.12} Q${-width * 0.25} ${-width * 0.4} 0 0 Q${width * 0.25} ${-width * 0.4} ${width / 2} ${-width * 0.12}`,
    color,
    Math.max(2.5, width / 12),
  );

/** Slanting light from above. */
export const shafts = (color: string, seed: number, alpha = 0.2): string => {
  const roll = dice(seed);
  return range(6)
    .map(() => {
      // The limits keep the whole slanted beam inside the picture: its top right corner reaches
      // 1340 at most and its bottom left corner 20 at least.
      const x = roll(60, side - 260);
      const width = roll(40, 110);
      // Each beam fades out on its way down. Its foot lies further left than its top and is 40
      // wider.
      return down(
        [
          [color, alpha],
          [color, 0],
        ],
        (tone) => fill(`M${x + 130} 0 H${x + 130 + width} L${x + width} 900 H${x - 40}Z`, tone),
      );
    })
    .join('');
};

/** Banks of fog that drift across. */
export const mist = (y: number, color: string, alpha: number, seed: number): string => {
  // One bank for each seventh of the width, moved by up to 0.8 of a slot. They are wide enough to
  // cross the edges, hence the wrapping.
  const roll = dice(seed);
  return seamless(
    range(7)
      .map((i) => spot((i + roll(0, 0.8)) * (side / 7), y + roll(-30, 30), roll(170, 290), roll(34, 70), color, alpha))
      .join(''),
  );
};

export const put = (x: number, y: number, thing: string, scale = 1): string => moved(thing, x, y, 0, scale);
/**
 * Mirrors around the thing's own 0, so flip before `put`; flipped afterwards, a thing at x would
 * land at -x.
 */
export const flipped = (thing: string): string => `<g transform="scale(-1 1)">${thing}</g>`;

/** Things in a row along a line, at uneven distances, alike but not the same. */
export function scatter(
  count: number,
  seed: number,
  y: (x: number) => number,
  thing: (i: number, roll: ReturnType<typeof dice>) => string,
): string {
  const roll = dice(seed);
  // Each thing keeps to its own slot and stays a tenth away from both ends. With 24 things a slot
  // is about 57 wide, and neighbours are never closer than about 11.
  const pitch = side / count;
  return range(count)
    .map((i) => {
      const x = (i + roll(0.1, 0.9)) * pitch;
      // `y` is asked twice for the same x, so it must give the same answer both times and should
      // not roll. Sorting by it paints the lower, nearer things over the farther ones.
      return { at: y(x), svg: put(x, y(x), thing(i, roll)) };
    })
    .sort((a, b) => a.at - b.at)
    .map(({ svg }) => svg)
    .join('');
}

/**
 * `stone` and `tuft` may be left out: `ground` then darkens `way` for the stones and lightens
 * `grass` for the blades.
 */
export interface Soil {
  /** Far edge, the trodden way, and the near part that buttons cover. */
  grass: string;
  way: string;
  near: string;
  stone?: string;
  tuft?: string;
}

/** How large a thing looks on the way: 0.7 at the houses, 1.5 where the way ends in front. */
const nearness = (y: number) => 0.7 + (0.8 * (y - feet + 46)) / (wayDepth + 46);

/** Things all over a strip of the ground, the nearer the larger. */
export function strewn(
  count: number,
  seed: number,
  [far, near]: readonly [number, number],
  thing: (i: number, roll: ReturnType<typeof dice>) => string,
): string {
  const roll = dice(seed);
  // All rolls are made here, before sorting, so the order of painting has no influence on them.
  const things = range(count).map((i) => ({
    x: ((i + roll(0.05, 0.95)) * side) / count,
    y: roll(far, near),
    svg: thing(i, roll),
  }));
  // Farther things are painted first. A thing at `feet` is scaled by about 0.85 and one halfway
  // between the two limits by 1.1.
  return seamless(
    things
      .sort((a, b) => a.y - b.y)
      .map(({ x, y, svg }) => put(x, y, svg, nearness(y)))
      .join(''),
  );
}

/** Where the wind or many wheels have gone: a soft track from edge to edge. */
function track(y: number, height: number, waves: readonly Wave[], color: string): string {
  const points = range(side / 16 + 1).map((i) => [i * 16, lineAt(y, waves, i * 16)] as const);
  // Thickness swings between 0.3 and 1 of `height`, in three whole waves so that it matches at the
  // seam. Adding y shifts the swelling, so tracks at different heights do not bulge at the same
  // places.
  const thick = (x: number) => height * (0.65 + 0.35 * Math.sin((2 * Math.PI * 3 * x) / side + y));
  const upper = points.map(([x, at]) => `${x} ${at.toFixed(1)}`);
  // Reversed so that the outline goes right along the top and comes back along the bottom. In the
  // same direction it would cross itself.
  const lower = points.map(([x, at]) => `${x} ${(at + thick(x)).toFixed(1)}`).reverse();
  return fill(`M${[...upper, ...lower].join(' L')}Z`, color, ' fill-opacity=".34"');
}

/** The ground layer: the way on which the troop walks lies around `feet`. */
export function ground(
  { grass, way, near, stone = darker(way, 0.16), tuft: blade = lighter(grass, 0.12) }: Soil,
  seed: number,
): string {
  const edge: Wave[] = [
    [2, 5],
    [5, 3, 0.3],
  ];
  // Used for the dark rim and for the way itself 5 lower, so the rim stays equally thick all
  // along.
  const upper: Wave[] = [
    [3, 6, 0.2],
    [7, 3],
  ];
  const lower: Wave[] = [
    [2, 7, 0.6],
    [6, 4, 0.1],
  ];
  // Serves the tracks first and the patches after them. Tufts, pebbles and tongues have seeds of
  // their own, so their counts can change without moving anything else.
  const roll = dice(seed);
  const end = feet + wayDepth;
  // They lie closer together and thinner towards the horizon.
  const tracks = [0.1, 0.2, 0.34, 0.52, 0.76].map((depth, i) =>
    track(
      feet - 40 + (wayDepth + 40) * depth,
      5 + 24 * depth,
      [
        [1 + (i % 3), 3 + 7 * depth, roll(0, 1)],
        [4 + (i % 2), 2 + 3 * depth, roll(0, 1)],
      ],
      i % 2 ? lighter(way, 0.3) : darker(way, 0.1),
    ),
  );
  const pebbles = strewn(64, seed + 3, [feet - 34, end - 10], (i, r) => {
    // Every sixth pebble may grow to 15, the others only to 8, before `strewn` scales them by
    // distance.
    const size = r(4, i % 6 ? 8 : 15);
    return (
      `<ellipse cx="1" cy="2" rx="${size * 1.1}" ry="${size * 0.46}" fill="${darker(way, 0.22)}" fill-opacity=".5"/>` +
      `<ellipse rx="${size}" ry="${size * 0.42}" fill="${stone}" fill-opacity=".85"/>` +
      `<ellipse cx="${-size * 0.2}" cy="${-size * 0.12}" rx="${size * 0.6}" ry="${size * 0.2}" fill="${lighter(stone, 0.3)}" fill-opacity=".6"/>`
    );
  });
  // The green comes onto the way here and there.
  const tongues = strewn(
    9,
    seed + 4,
    [end - 16, end + 2],
    (_, r) =>
      `<ellipse rx="${r(40, 96)}" ry="${r(7, 13)}" fill="${grass}"/>${put(r(-30, 30), 0, tuft(r(7, 11), blade))}`,
  );
  // Centres keep 120 from the sides and no patch reaches further than 110, so none is cut at the
  // seam.
  const patches = range(16)
    .map(
      () =>
        `<ellipse cx="${roll(120, side - 120)}" cy="${roll(end + 60, side - 40)}" rx="${roll(50, 110)}" ry="${roll(9, 20)}" fill="${lighter(near, 0.1)}" fill-opacity=".35"/>`,
    )
    .join('');
  // Painted from back to front. Each `land` fills down to the lower edge of the picture, so it has
  // to come before whatever lies on it. The near grass follows the tongues and hides their lower
  // part, which makes them look grown out of it.
  return (
    land(feet - 76, edge, darker(grass, 0.1)) +
    land(feet - 70, edge, grass) +
    scatter(
      30,
      seed + 1,
      (x) => lineAt(feet - 68, edge, x),
      (_, r) => tuft(r(7, 13), blade),
    ) +
    land(feet - 46, upper, darker(way, 0.14)) +
    down([darker(way, 0.05), way, lighter(way, 0.1), lighter(way, 0.14)], (color) => land(feet - 41, upper, color)) +
    tracks.join('') +
    pebbles +
    tongues +
    land(end, lower, darker(grass, 0.14)) +
    down([grass, near, darker(near, 0.25)], (color) => land(end + 6, lower, color)) +
    patches +
    scatter(
      24,
      seed + 2,
      (x) => lineAt(end + 12, lower, x),
      (_, r) => tuft(r(9, 16), blade),
    )
  );
}
