/** The lunar festival, the spring carnival and the limited hero's visit. */
import { backdrop } from '../draw/backdrop';
import { banner, landOf } from '../draw/banner';
import { eventTab, pageBanner } from '../draw/eventBanners';
import { around, down, type EmojiName, emoji, rounded, spot } from '../draw/paint';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter } from '../rig/ink';
import { lanternSquare } from './rooms';

const page = (name: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/weekAct/${name}`,
  width,
  height,
  svg,
  sheet: 'festivals',
});

/** A way on the festival's page: a coloured plate with a thing in its light. */
const ways: readonly [name: string, color: string, thing: EmojiName, second: EmojiName][] = [
  ['wish', '#b8433a', 'shooting-star', 'red-paper-lantern'],
  ['trial', '#7a4fb0', 'dragon', 'crossed-swords'],
  ['exchange', '#c9803a', 'dumpling', 'four-leaf-clover'],
  ['gift', '#c2416e', 'wrapped-gift', 'firecracker'],
  ['sign', '#3f8f7a', 'spiral-calendar', 'fireworks'],
];
const plateOf = (color: string, thing: EmojiName, second: EmojiName) =>
  rounded(0, 0, 690, 176, 34, ink) +
  down([lighter(color, 0.28), color, darker(color, 0.3)], (fill) => rounded(6, 6, 678, 164, 29, fill)) +
  rounded(16, 16, 658, 144, 22, 'none', ' stroke="#ffe3a0" stroke-opacity=".55" stroke-width="4"') +
  [60, 150, 240, 330, 420].map((x, i) => disc(x, i % 2 ? 148 : 30, 5, '#ffe3a0', 0)).join('') +
  spot(560, 88, 130, 90, '#ffe9a8', 0.75) +
  emoji(second, 452, 104, 76, 3) +
  emoji(thing, 566, 88, 128, 5);

const materials: Record<string, EmojiName> = {
  springBud: 'seedling',
  kiteString: 'kite',
  honeyCake: 'moon-cake',
  rainBell: 'bell',
  willowWreath: 'herb',
  paintedEgg: 'egg',
  petalLamp: 'cherry-blossom',
  carnivalMask: 'performing-arts',
};

const bubble = `${around(
  [
    ['#ffffff', 0.05],
    ['#bfe8ff', 0.3],
    ['#ffffff', 0.75],
  ],
  (fill) => `<circle cx="68" cy="68" r="64" fill="${fill}"/>`,
)}<ellipse cx="46" cy="36" rx="18" ry="10" fill="#fff" fill-opacity=".85" transform="rotate(-32 46 36)"/>`;

/** Water in a ring of stones. */
const pool = () => {
  const stones = Array.from({ length: 16 }, (_, i) => {
    const angle = (i * Math.PI) / 8;
    const [x, y] = [260 + 226 * Math.cos(angle), 112 + 82 * Math.sin(angle)];
    return `<ellipse cx="${x}" cy="${y}" rx="${44 + (i % 3) * 4}" ry="24" fill="${i % 2 ? '#b9aec8' : '#a396b8'}" stroke="${ink}" stroke-width="5"/>`;
  });
  const ripples = [150, 96, 44]
    .map(
      (r) =>
        `<ellipse cx="260" cy="112" rx="${r}" ry="${r * 0.34}" fill="none" stroke="#e8fbff" stroke-opacity=".7" stroke-width="5"/>`,
    )
    .join('');
  return (
    stones.slice(8).join('') +
    down(
      ['#8fe8f5', '#3f9fd8'],
      (fill) => `<ellipse cx="260" cy="112" rx="214" ry="74" fill="${fill}" stroke="${ink}" stroke-width="5"/>`,
    ) +
    ripples +
    emoji('cherry-blossom', 150, 104, 40, 2) +
    emoji('cherry-blossom', 356, 126, 46, 2) +
    stones.slice(0, 8).join('')
  );
};

const greeting = (name: string, land: string, heroes: number[], thing: EmojiName): Picture => ({
  path: `images/windows/weekAct/greeting_${name}`,
  sheet: 'festival-greetings',
  ...banner({
    width: 590,
    height: 300,
    land,
    heroes,
    more: spot(200, 150, 130, 110, '#ffe9a8', 0.85) + emoji(thing, 200, 150, 150, 5),
  }),
});

const recipe: Recipe = function* () {
  yield eventTab('festival', 'red-paper-lantern');
  yield eventTab('spring', 'cherry-blossom');
  yield eventTab('visit', 'glowing-star');
  yield backdrop('weekAct/festival', lanternSquare(), '#4a1438');
  yield backdrop('weekAct/spring', landOf(2), '#2f5f5a');
  yield backdrop('weekAct/visit', landOf(1), '#2a2057');
  yield greeting('festival', lanternSquare(), [402, 306], 'red-paper-lantern');
  yield greeting('spring', landOf(2), [307, 305], 'cherry-blossom');

  for (const [name, color, ...things] of ways) yield page(`festival_${name}`, 690, 176, plateOf(color, ...things));
  yield page('bubble', 136, 136, bubble);
  yield page('pool', 520, 220, pool());
  yield pageBanner('banner_sprine_1', { land: landOf(2), heroes: [305], thing: 'kite' }, 200);
  yield pageBanner('banner_sprine_2', { land: landOf(1), heroes: [307], thing: 'bouquet' }, 200);
  yield pageBanner('banner_sprine_3', { land: landOf(4), heroes: [203], thing: 'shopping-bags' }, 200);
  for (const [key, thing] of Object.entries(materials)) {
    yield {
      path: `images/commonItem/icon_${key}`,
      width: 96,
      height: 96,
      sheet: 'festivals',
      svg: emoji(thing, 48, 48, 84, 4),
    };
  }
};
export default recipe;
