/** Friends, letters, settings, shops and the community's house. */
import { banner, landOf } from '../draw/banner';
import { card, cream, down, emoji, gold, plate, rounded, type SignName, shiny, sign, spot } from '../draw/paint';
import { chest, openChest, present, sized } from '../draw/things';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape, stroke } from '../rig/ink';

const picture = (path: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/windows/${path}`,
  width,
  height,
  svg,
  border,
});
const strip = (back: string, edge: string) => rounded(0, 0, 72, 72, 18, edge) + rounded(3, 3, 66, 63, 15, back);
const even: Border = [24, 24, 24, 24];

function* letterbox(): Iterable<Picture> {
  yield picture('friend/gift1', 72, 72, sized(present('#f0639a', '#fff1d2'), 72));
  yield picture('friend/gift0', 72, 72, sized(present('#a59cb2', '#e4dfea'), 72));
  const envelope = (paper: string, seal: string) =>
    shape('M6 22 H90 V80 H6Z', paper, 5) +
    stroke('M8 24 L48 56 L88 24', darker(paper, 0.4), 5) +
    disc(48, 56, 11, seal, 4);
  yield picture('setting/ui/mail/mail_icon_1', 84, 84, sized(envelope('#fff3d6', '#e5484d'), 84));
  yield picture(
    'setting/ui/mail/mail_icon_2',
    84,
    84,
    sized(
      shape('M6 40 L48 10 L90 40 V84 H6Z', '#cfc6da', 5) +
        shape('M18 20 H78 V60 L48 76 L18 60Z', '#fffaf0', 4) +
        stroke('M8 42 L48 68 L88 42', '#8d869b', 5),
      84,
    ),
  );
  yield picture('setting/ui/mail/mail_panel_1', 72, 72, strip('#fff7e6', '#d9b27c'), even);
  yield picture('setting/ui/mail/mail_panel_2', 72, 72, strip('#d9d2de', '#a59cb2'), even);
  yield picture('setting/ui/setting/setting_progress_1', 44, 44, disc(22, 22, 19, '#fffaf0', 4));
  yield picture(
    'setting/ui/setting/setting_progress_2',
    44,
    44,
    disc(22, 22, 19, '#fffaf0', 4) + disc(22, 22, 10, '#58bf4a', 3),
  );
  yield picture('setting/ui/task/icon_task1', 64, 64, shiny('sunrise', 32, 32, 56, gold, 3));
  yield picture('setting/ui/task/icon_task2', 64, 64, shiny('star-medal', 32, 32, 56, '#c77dff', 3));
  for (const [i, [chapter, hero]] of (
    [
      [1, 401],
      [6, 206],
      [4, 208],
      [2, 113],
    ] as const
  ).entries()) {
    yield {
      ...picture(`setting/notice_banner${i + 1}`, 620, 190, ''),
      ...banner({ width: 620, height: 190, land: landOf(chapter), heroes: [hero] }),
      // Seen at every start, so they don't wait for the town.
      sheet: 'notices',
    };
  }
}

const gems = (count: number, name: 'gem-stone') =>
  (
    [
      [48, 50, 62],
      [24, 62, 42],
      [72, 62, 42],
      [36, 30, 36],
      [62, 30, 36],
      [48, 74, 40],
    ] as const
  )
    .slice(0, count)
    .reverse()
    .map(([x, y, size]) => emoji(name, x, y, count === 1 ? 80 : size, 3))
    .join('');

const starGem = (x: number, y: number, size: number) =>
  `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${size / 96})">${down(['#ffc9ee', '#ff7ad0', '#c9409c'], (fill) => shape('M26 12 H70 L90 40 L48 90 L6 40Z', fill, 7))}<path d="M26 14 H70 L60 40 H36Z" fill="#ffe4f6"/>${sign('round-star', 48, 46, 30, '#fff', 2)}</g>`;

function* shops(): Iterable<Picture> {
  yield picture('setting/ui/varietyShop/variety_box_1', 150, 150, sized(present('#58b35a', gold), 150));
  yield picture('setting/ui/varietyShop/variety_box_2', 150, 150, sized(chest('#a8703f', '#d9c8a0'), 150));
  yield picture('setting/ui/varietyShop/variety_box_3', 150, 150, sized(chest('#4f83c0', '#dfe6f0'), 150));
  yield picture('setting/ui/varietyShop/variety_box_4', 150, 150, sized(chest('#b8433a', gold), 150));
  yield {
    ...picture('shop/banner2_1', 700, 240, ''),
    ...banner({
      width: 700,
      height: 240,
      land: landOf(1),
      heroes: [209],
      more: sized(openChest('#4f83c0', '#dfe6f0'), 130, 370, 96),
    }),
  };
  yield {
    ...picture('shop/banner2_2', 700, 240, ''),
    ...banner({
      width: 700,
      height: 240,
      land: landOf(9),
      heroes: [206],
      more: sized(openChest('#9a4fb0', gold), 130, 370, 96),
    }),
  };
  for (let row = 1; row <= 6; row++) {
    const crate = row > 4 ? (row === 6 ? openChest('#b8433a', gold) : chest('#8a5bd0', gold)) : '';
    yield picture(
      `shop/diamondStoreUI/Shop_Gem1_${row}`,
      150,
      150,
      sized(
        (crate && `<g transform="translate(8 14) scale(.84)">${crate}</g>`) +
          (crate ? emoji('gem-stone', 26, 70, 44, 3) + emoji('gem-stone', 72, 74, 40, 3) : gems(row, 'gem-stone')),
        150,
      ),
    );
    const spots = [
      [48, 50],
      [24, 66],
      [72, 66],
      [34, 28],
      [64, 28],
      [48, 78],
    ]
      .slice(0, row)
      .reverse();
    yield picture(
      `shop/diamondStoreUI/Shop_Gem2_${row}`,
      150,
      150,
      sized(spots.map(([x, y]) => starGem(x!, y!, row === 1 ? 80 : 46)).join(''), 150),
    );
  }
  for (const [i, color] of ['#4d9be8', '#c95fd0'].entries()) {
    yield picture(
      `shop/diamondStoreUI/Shop_bg${i + 1}`,
      200,
      250,
      rounded(0, 0, 200, 250, 30, ink) +
        down([lighter(color, 0.5), color], (fill) => rounded(5, 5, 190, 240, 25, fill)) +
        rounded(12, 180, 176, 58, 20, darker(color, 0.35)),
      [40, 40, 40, 80],
    );
    yield picture(`shop/diamondStoreUI/Shop_light_${i + 1}`, 200, 200, spot(100, 100, 100, 100, lighter(color, 0.6)));
  }
  yield picture('shop/privilegeUI/tqui_4', 72, 72, strip('#fff7e6', '#d9b27c'), even);
  yield picture('shop/privilegeUI/tqui_5', 72, 72, strip('#fff0b8', '#f0a52e'), even);
  const tick = 'M11 24 L20 34 L36 12';
  yield picture('shop/privilegeUI/tqui_6', 46, 46, stroke(tick, ink, 15) + stroke(tick, '#62d24f', 8));
  yield picture('shop/privilegeUI/tqui_7', 46, 46, shape('M23 4 L41 22 H31 V42 H15 V22 H5Z', '#62d24f', 4));
  yield picture(
    'shop/privilegeUI/tqui_8',
    46,
    46,
    shape('M23 3 L29 16 L43 17 L32 27 L36 41 L23 33 L10 41 L14 27 L3 17 L17 16Z', '#ff8a3c', 4),
  );
}

/** The plain buttons that windows ask for by name. */
function* buttons(): Iterable<Picture> {
  const colors = { yellow: '#ffb42e', green: '#58bf4a', blue: '#4d9be8', grey: '#a39db0', red: '#ec5a4d' };
  const large = (name: string, color: string) =>
    picture(`common/${name}`, 96, 88, plate(96, 88, 28, color, { lip: 8 }), [34, 36, 34, 38]);
  const small = (name: string, color: string) =>
    picture(`common/${name}`, 72, 60, plate(72, 60, 20, color, { lip: 5 }), [26, 24, 26, 28]);
  yield large('btn_green1', colors.green);
  yield large('btn_yellow1', colors.yellow);
  yield large('btn_grey1', colors.grey);
  yield large('btn_wuxiao1', colors.grey);
  yield large('btn_green2', lighter(colors.green, 0.2));
  yield large('btn_yellow2', lighter(colors.yellow, 0.2));
  yield small('btn_small_blue', colors.blue);
  yield small('btn_small_green', colors.green);
  yield small('btn_small_yellow', colors.yellow);
}

function* community(): Iterable<Picture> {
  // News to read, and a room to talk in.
  const houses: readonly (readonly [type: string, mark: SignName, color: string])[] = [
    ['facebook', 'newspaper', '#f0a02e'],
    ['discord', 'conversation', '#3fae9a'],
  ];
  for (const [type, mark, color] of houses)
    yield picture(`vornHouse/icon_${type}`, 96, 96, card(96, color, sign(mark, 48, 47, 66, cream, 3)));
  const faces = [
    'grinning-face',
    'face-with-tears-of-joy',
    'smiling-face-with-heart-eyes',
    'winking-face',
    'thinking-face',
    'crying-face',
    'angry-face',
    'sleeping-face',
    'partying-face',
    'astonished-face',
    'thumbs-up',
    'clapping-hands',
    'red-heart',
    'fire',
    'flexed-biceps',
    'waving-hand',
  ] as const;
  for (const [i, face] of faces.entries())
    yield { ...picture('', 30, 30, emoji(face, 15, 15, 27, 1)), path: `images/chat/chat_emoji_${i}` };
}

const recipe: Recipe = function* () {
  yield* letterbox();
  yield* shops();
  yield* buttons();
  yield* community();
};
export default recipe;
