/** The five seas of the tournament, each with the place that it is known for; the shore lies at y 0. */
import { darker, ink, lighter, mix, shape, stroke } from '../rig/ink';
import { down, spot } from './paint';
import { bush, cloud, flipped, lighthouse, palm, put, rock, tuft } from './scenery';
import { wreck } from './ships';

/**
 * `half` is the half width of the sand, and the heights follow from it. At 92 the foam reaches 110
 * and the dark rim 96. It goes first, as all else stands on it.
 */
const beach = (half: number, sand = '#ecd39a', grass = '#8fc46a') =>
  `<ellipse cy="12" rx="${half + 18}" ry="${half * 0.26}" fill="#eafaff" fill-opacity=".5"/><ellipse cy="6" rx="${half + 4}" ry="${half * 0.24}" fill="${ink}"/>` +
  down([sand, darker(sand, 0.2)], (fill) => `<ellipse cy="3" rx="${half}" ry="${half * 0.21}" fill="${fill}"/>`) +
  `<ellipse cy="-3" rx="${half * 0.76}" ry="${half * 0.13}" fill="${grass}"/>`;

/**
 * The glow is drawn just before the lighthouse, so it shines from behind the tower yet over palm
 * and rock.
 */
const twilight = () =>
  beach(92) +
  put(44, -4, palm(96)) +
  put(-58, -2, rock(46, '#b9805a')) +
  spot(-8, -106, 60, 60, '#ffe08a', 0.6) +
  put(-8, -6, lighthouse(138)) +
  put(34, 2, bush(44, '#6fae4c'));

const bay = () =>
  beach(96, '#9fb0c8', '#7f94b0') +
  put(-50, -2, rock(96, '#6f80a8')) +
  put(44, 0, rock(110, '#7f90b8')) +
  put(0, -2, rock(136, '#8fa0c8'), 1.1) +
  put(6, 4, rock(50, '#6f80a8')) +
  put(-74, 4, tuft(13, '#7fae8c'));

/**
 * The bolt is stroked twice for its dark rim, and before the clouds, so that it seems to come out
 * from under them.
 */
const storm = () =>
  beach(86, '#8a80b8', '#6a649c') +
  put(-30, -2, rock(90, '#5a5490')) +
  put(34, 0, rock(70, '#6a64a4')) +
  stroke('M2 -78 L-14 -46 L6 -46 L-8 -14', ink, 15) +
  stroke('M2 -78 L-14 -46 L6 -46 L-8 -14', '#ffe27a', 7) +
  put(0, -96, cloud(176, '#4a4678')) +
  put(-8, -104, cloud(140, '#6f6aa8'));

const shallows = () =>
  beach(92, '#f0dca8', '#9fd07a') +
  put(-34, -4, palm(116)) +
  put(-62, 0, flipped(palm(84))) +
  put(44, 2, `<g transform="scale(.5)">${wreck(0)}</g>`) +
  put(2, 6, rock(36, '#b9906a'));

/** Columns that the sea has left of a temple, with a light among them. */
const ruins = () => {
  const stone = '#d8d0e8';
  // `top` is negative, the end of the shaft; the capital adds 9 above it and 5 on either side.
  const column = (x: number, top: number, half = 9) =>
    down([lighter(stone, 0.4), stone], (fill) => shape(`M${x - half} -2 V${top} H${x + half} V-2Z`, fill, 4)) +
    stroke(`M${x - 3} -6 V${top + 6} M${x + 4} -6 V${top + 6}`, darker(stone, 0.22), 2) +
    shape(`M${x - half - 5} ${top} V${top - 9} H${x + half + 5} V${top}Z`, mix(stone, '#ffffff', 0.3), 4);
  // Three columns reach -86, so their capitals end at -95 and meet the gable's base at -94. The
  // fourth stops at -50 and stands free, to the right of the gable.
  return (
    beach(98, '#c9bfe0', '#7fb0a8') +
    spot(0, -46, 84, 70, '#8ff0e8', 0.75) +
    column(-58, -86) +
    column(-22, -86) +
    column(22, -86) +
    column(62, -50) +
    shape('M-80 -94 H40 L32 -108 L-20 -136 L-72 -108Z', stone, 5) +
    shape('M0 -40 L13 -22 L0 -2 L-13 -22Z', '#4fe0d0', 4) +
    put(84, 2, rock(34, '#a89fc8'))
  );
};

/** From the first round to the final. */
export const islands: readonly (() => string)[] = [twilight, bay, storm, shallows, ruins];
