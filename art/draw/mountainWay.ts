/** Maps of a way that winds up a mountainside, from station to station. */
import { darker, ink, lighter, mix } from '../rig/ink';
import { down, spot } from './paint';
import { crags, dice, land, put, side, sky } from './scenery';

export interface Country {
  /**
   * Must not be empty: the last colour is also used for the haze over the horizon.
   */
  sky: readonly string[];
  crags: string;
  /** From the farthest terrace to the nearest. */
  soil: readonly [far: string, near: string];
  /**
   * The one colour from which track, borders, dots and station pads are all derived.
   */
  way: string;
  pond: string;
  /** What grows there, as tall as it stands in the foreground. */
  things: readonly ((roll: (from: number, to: number) => number) => string)[];
}

type Place = readonly [x: number, y: number];
const WIDTH = 750;
const HEIGHT = 1334;
const TERRACES = 6;
const HORIZON = 300;
/** The stations' feet stand below their middles. */
const FOOT = 34;

/** A smooth line through all places. */
function curve(places: readonly Place[]): string {
  // Ends are repeated instead of running out of the list, so the first and last places act as
  // their own neighbours.
  const at = (i: number) => places[Math.max(0, Math.min(places.length - 1, i))]!;
  const parts = places.slice(1).map((to, i) => {
    const [before, from, after] = [at(i - 1), at(i), at(i + 2)];
    // Control points lie a sixth of the distance between the neighbours away from each place,
    // which keeps the direction the same on both sides of it. On one axis, for 0, 60, 120 and 180,
    // the piece from 60 to 120 gets 80 and 100.
    const bend = (k: 0 | 1) => [from[k] + (to[k] - before[k]) / 6, to[k] - (after[k] - from[k]) / 6] as const;
    const [[x1, x2], [y1, y2]] = [bend(0), bend(1)];
    return `C${x1} ${y1} ${x2} ${y2} ${to[0]} ${to[1]}`;
  });
  return `M${places[0]!.join(' ')} ${parts.join(' ')}`;
}

/**
 * Samples the straight lines between places, not the curve itself; the margins in `isFree` have to
 * make up for the difference.
 */
const between = (places: readonly Place[]): Place[] =>
  places.slice(1).flatMap((to, i) => {
    const from = places[i]!;
    return [0, 0.25, 0.5, 0.75, 1].map(
      (k): Place => [from[0] + (to[0] - from[0]) * k, from[1] + (to[1] - from[1]) * k],
    );
  });

const track = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${more}/>`;

/** `stations` count from the middle of the lower edge, upwards. */
export function mountainWay(country: Country, stations: readonly Place[], seed: number): string {
  // One sequence serves terraces, spots, things and ponds, so an added or moved roll changes
  // whatever is rolled after it.
  const roll = dice(seed);
  // Turns upward station coordinates into downward map ones: -100, 200 becomes 275, 1168.
  const places = stations.map(([x, y]): Place => [WIDTH / 2 + x, HEIGHT - y + FOOT]);
  const [firstX] = places[0]!;
  // Starts 60 below the picture, so the way comes in from outside. At least one station is needed.
  const way = curve([[firstX + 60, HEIGHT + 60], ...places]);
  const near = between([[firstX + 60, HEIGHT + 60], ...places]);
  // `y` is a foot, and things rise from it, so more room is kept below the way than above: 84
  // means 84 sideways, 42 above and 126 below.
  const isFree = (x: number, y: number, room: number) =>
    near.every(([px, py]) => Math.abs(px - x) > room || y < py - room * 0.5 || y > py + room * 1.5);

  const terraces = Array.from({ length: TERRACES }, (_, i) => {
    const share = i / (TERRACES - 1);
    // Runs from 300 for the farthest terrace to about 1123 for the nearest, with growing gaps.
    const y = HORIZON + (HEIGHT - HORIZON) * (share * 0.82) ** 1.15;
    const waves = [
      [2, 20 + 8 * i, roll(0, 1)],
      [3, 12, roll(0, 1)],
    ] as const;
    return { y, waves, share };
  });
  const [far, close] = country.soil;
  const hills = terraces
    .map(({ y, waves, share }) => {
      const tone = mix(far, close, share);
      return land(y - 7, waves, lighter(tone, 0.22)) + land(y, waves, tone) + land(y + 90, waves, darker(tone, 0.06));
    })
    .join('');

  const rows = Array.from({ length: 14 }, (_, row) => HORIZON + 40 + row * 62);
  const spots = rows.flatMap((y) =>
    [0, 1, 2, 3, 4, 5, 6].map((column): Place => [column * 122 + roll(-40, 40), y + roll(-18, 18)]),
  );
  // Only free spots roll, so moving a station can change everything after it. Sorting by y lets
  // nearer things cover farther ones.
  const things = spots
    .filter(([x, y]) => isFree(x, y, 84) && roll(0, 1) < 0.62)
    .sort((a, b) => a[1] - b[1])
    .map(([x, y], i) => {
      // About 0.59 at y 340, and 1 at the lower edge.
      const size = 0.45 + 0.55 * (y / HEIGHT);
      const thing = country.things[i % country.things.length]!(roll);
      return spot(x, y, 46 * size, 12 * size, '#150d24', 0.45) + put(x, y, thing, size);
    })
    .join('');
  const ponds = spots
    .filter(([x, y], i) => i % 3 === 0 && isFree(x, y, 130))
    .filter((_, i) => i % 3 === 0)
    .map(([x, y]) => {
      const [rx, ry] = [roll(62, 96), roll(20, 30)];
      return (
        spot(x, y, rx * 1.7, ry * 2.2, country.pond, 0.5) +
        `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${country.pond}" stroke="${darker(close, 0.35)}" stroke-width="6"/>` +
        `<ellipse cx="${x - rx * 0.2}" cy="${y - ry * 0.25}" rx="${rx * 0.5}" ry="${ry * 0.3}" fill="#fff" fill-opacity=".35"/>`
      );
    })
    .join('');

  // From wide to narrow, so each track leaves a border of the one before; short dashes with round
  // ends become dots.
  const steps =
    track(way, darker(country.way, 0.55), 62, ' stroke-opacity=".55" transform="translate(0 7)"') +
    track(way, darker(country.way, 0.3), 56) +
    track(way, country.way, 46) +
    track(way, lighter(country.way, 0.35), 20, ' stroke-dasharray="1 42" stroke-opacity=".8"');
  const pads = places
    .map(
      ([x, y]) =>
        `<ellipse cx="${x}" cy="${y + 7}" rx="66" ry="27" fill="${ink}" fill-opacity=".55"/>` +
        `<ellipse cx="${x}" cy="${y}" rx="62" ry="24" fill="${lighter(country.way, 0.25)}" stroke="${darker(country.way, 0.45)}" stroke-width="5"/>`,
    )
    .join('');

  const wide = (svg: string) => `<g transform="translate(${(WIDTH - side) / 2} 0)">${svg}</g>`;
  // Haze veils the far hills before ponds, way and pads are laid over it; things come last, as
  // they stand upright.
  return (
    wide(sky(country.sky, HORIZON + 80) + crags(HORIZON + 60, 330, country.crags, seed, 9) + hills) +
    down(
      [
        [country.sky.at(-1)!, 0],
        [country.sky.at(-1)!, 0.45],
        [country.sky.at(-1)!, 0],
      ],
      (fill) => `<rect y="${HORIZON - 140}" width="${WIDTH}" height="400" fill="${fill}"/>`,
    ) +
    ponds +
    steps +
    pads +
    things
  );
}
