/**
 * Shows what windows are put together from, in all its states: `npm run dev`, then `/e2e/kit.html`. A tap on the ground
 * turns the page; `?board=2&lang=tw` opens one of them in a language.
 */
import { AmountPicker } from '../src/common/AmountPicker';
import { CommonHead } from '../src/common/CommonHead';
import { CommonHero, type HeroCardRecord } from '../src/common/CommonHero';
import { CommonItem, type RewardRecord } from '../src/common/CommonItem';
import { CommonRewardItem } from '../src/common/CommonRewardItem';
import {
  CheckLine,
  EmptyNote,
  Gauge,
  Heading,
  IconButton,
  Panel,
  RedDot,
  TextButton,
  TitlePlate,
  Words,
} from '../src/common/kit';
import { OccupationBar } from '../src/common/OccupationBar';
import { PlayerPlate } from '../src/common/PlayerPlate';
import { StarRow } from '../src/common/StarRow';
import { TabBar } from '../src/common/TabBar';
import { type ButtonKind, colors, pictures } from '../src/common/theme';
import { getOption } from '../src/data/builds';
import { initCfgs } from '../src/data/DataCfg';
import { GameData } from '../src/data/GameData';
import { Global } from '../src/data/Global';
import { type Blueprint, build, Layout, Node, Sprite, setGrey, stage, storage } from '../src/engine';
import { mountStage, useWebAssets } from '../src/engine/browser';
import { loadFonts } from '../src/fonts';
import { initToasts, Toast, Toast2, Toast3 } from '../src/manager/Toast';
import { ViewManager } from '../src/manager/ViewManager';
import { ViewType } from '../src/manager/ViewType';
import { i18n, t } from '../src/module/i18n/i18n';
import { registerPrefabs } from '../src/prefabs';
import { developmentLogin } from '../src/windows/boot/login';

const WIDTH = 710;
/**
 * Too long for the places where it is used, to show how each of them shrinks, wraps or cuts a
 * text.
 */
const LONG = 'Congratulations, your guild has unlocked everything';

/** Puts an element into its place and then into a state that a layout cannot name. */
const set = (element: Blueprint, change: (node: Node, component: any) => void = () => undefined): Node => {
  const { node, component } = build(element, null);
  // The change is made before the node has a parent, since callers add it to a row or a column
  // only afterwards.
  change(node, component);
  return node;
};

/**
 * Sets nodes side by side in a line as high as the tallest of them, scale included: heights of 100
 * at scale 0.9 and 80 at scale 1 give 90. It needs at least one node, as the maximum of none is
 * -Infinity. The height of 10 in the markup only holds until then.
 */
const row = (nodes: Node[], spacing = 14): Node => {
  const line = set(<Layout direction="row" width={WIDTH} height={10} spacing={spacing} />);
  line.height = Math.max(...nodes.map((node) => node.height * node.scaleY));
  for (const node of nodes) line.addChild(node);
  return line;
};

/**
 * `plain` takes the words as they are, while `text` elsewhere takes the key of a translated text.
 */
const title = (text: string) => set(<Heading plain={text} size={26} width={WIDTH} height={34} align="left" />);

/**
 * Each kind becomes one row of five buttons on the first board, so a new kind is shown once it is
 * added here.
 */
const kinds: ButtonKind[] = ['primary', 'confirm', 'neutral', 'danger', 'grey'];

/**
 * A function and not a list, like the other boards: `turn` destroys the nodes of the board before,
 * so each showing has to build its own.
 */
const controls = () => [
  title('Buttons: usual, pressed, switched off, grey, too long a text'),
  ...kinds.map((kind) =>
    row(
      [
        set(<TextButton text="UI_STANDARD_1" kind={kind} width={130} size={24} />),
        set(<TextButton text="UI_STANDARD_1" kind={kind} width={130} size={24} scale={0.9} />),
        set(<TextButton text="UI_STANDARD_1" kind={kind} width={130} size={24} />, (_, button) => {
          button.interactable = false;
        }),
        set(<TextButton text="UI_STANDARD_1" kind={kind} width={130} size={24} />, (node) => setGrey(node, true)),
        set(<TextButton plain={LONG} kind={kind} width={130} size={24} />),
      ],
      8,
    ),
  ),
  row(
    [pictures.close, pictures.back, pictures.help, pictures.plus, pictures.minus].map((picture) =>
      set(
        <IconButton picture={picture}>
          <RedDot active />
        </IconButton>,
      ),
    ),
  ),
  title('Tabs, ticks, amounts'),
  set(<TabBar width={WIDTH} />, (_, tabs: TabBar) => {
    // `choose` and `setDot` point at tabs by number, so the names are given before them.
    tabs.names = ['UI_SUMMON_1', 'UI_SUMMON_2', 'UI_HERO_18', 'UI_STANDARD_25'];
    tabs.choose(1);
    tabs.setDot(2, true);
  }),
  set(<OccupationBar />),
  set(<CheckLine plain={LONG} textColor={colors.white} width={600} onChange={() => undefined} />),
  set(<AmountPicker />, (_, picker: AmountPicker) => picker.open(20, 8)),
];

/**
 * Shows the grounds that other things lie on, and then bars, signs and empty notes. Kinds are
 * listed `as const`, so that they keep their literal types and a misspelt one does not compile.
 */
const panels = () => [
  row(
    (['dialog', 'window', 'card'] as const).map((kind) =>
      set(
        <Panel kind={kind} width={220} height={200}>
          <Words plain={kind} />
        </Panel>,
      ),
    ),
  ),
  row(
    (['row', 'inset'] as const).map((kind) =>
      set(
        <Panel kind={kind} width={340} height={110}>
          <Words plain={kind} />
        </Panel>,
      ),
    ),
  ),
  row(
    (['UI_STANDARD_68', 'UI_CHAT_6'] as const).map((text) =>
      set(
        <node width={340} height={84}>
          <TitlePlate text={text} width={320} top={0} />
        </node>,
      ),
    ),
  ),
  title('Bars: empty, under way, full, overfull'),
  row(
    [0, 0.45, 1, 1.6].map((share) =>
      set(
        <Gauge width={160} height={36}>
          <Heading plain={`${share * 100}/100`} font="text" size={20} width={150} height={28} />
        </Gauge>,
        (_, bar) => {
          // The label is worked out from the same share: 0.45 reads '45/100', and 1.6 reads
          // '160/100' to show a bar that is given more than it can hold.
          bar.progress = share;
        },
      ),
    ),
  ),
  row([
    ...[1, 2, 3].map((place) => set(<Sprite picture={pictures.medal(place)} width={60} height={60} />)),
    ...['lock', 'lock_open', 'lock_closed', 'badge_new', 'video', 'arrow_left', 'power', 'score'].map((name) =>
      set(<Sprite picture={`images/kit/${name}`} width={name === 'badge_new' ? 84 : 42} height={44} />),
    ),
  ]),
  row([
    set(
      <Sprite picture={pictures.bubble} width={330} height={150}>
        <Words plain="The harbour sleeps, but the lantern does not." width={280} height={90} y={8} fit="shrinkWrap" />
      </Sprite>,
    ),
    set(
      <Panel kind="inset" width={350} height={280}>
        <EmptyNote text="UI_STANDARD_25" width={330} />
      </Panel>,
    ),
  ]),
];

/**
 * The first five amounts are powers of 12, from 12 and 144 up to 248832, so that numbers of
 * growing length can be compared. The later records each try one mark, and the last has a type
 * that does not exist. `cards` deals them out by position, so adding or removing records shifts
 * its rows.
 */
const items = (): RewardRecord[] => [
  ...['gold', 'exp_1', 'diamond', 'limitRoll', 'shareDebris'].map((type, i) => ({ type, num: 12 ** (i + 1) })),
  ...['fragment_101', 'hero_105', 'artf_101'].map((type) => ({ type, num: 60 })),
  { type: 'recruitRoll', num: 3, isDot: true },
  { type: 'recruitRoll', num: 3, lock: true },
  { type: 'recruitRoll', num: 3, isGray: true },
  { type: 'recruitRoll', num: 3, extra: { vip: true } },
  { type: 'no such thing', num: 1 },
];

/**
 * Each card differs in several fields at once, to cover low and high values and the marks in a
 * single row. The null stands for a place without a hero.
 */
const heroes: (HeroCardRecord | null)[] = [
  { uuid: 101, q: 1, l: 1, s: 0 },
  { uuid: 203, q: 2, l: 60, s: 4 },
  { uuid: 304, q: 3, l: 240, s: 8, isDot: true },
  { uuid: 405, q: 4, l: 300, s: 15, isNeedCheck: true, isCheck: true },
  null,
];

const cards = () => {
  // Every card is built once here and then dealt out to rows of five, five and three. The last row
  // is filled up with two reward items.
  const shown = items().map((record) =>
    set(<CommonItem />, (_, card: CommonItem) => {
      // The record is handed over after building, just as a list would fill its cards.
      card.data = record;
    }),
  );
  const plate = (headName: string) =>
    set(
      <Panel kind="row" width={350} height={120}>
        <PlayerPlate name="player" scale={0.9} />
      </Panel>,
      (node) => {
        // `set` hands over the component of the outermost element, here the panel, so the plate is
        // fetched from the first child. Another child put before it in the markup would break
        // this.
        const player = node.children[0]!.getComponent(PlayerPlate)!;
        // The name is the only thing that differs between the two plates: a short one beside one
        // that is too long.
        player.init({ headIcon: 204, headName, lvl: 80, power: 1_234_567, score: 1000 });
      },
    );
  return [
    title('Things and rewards'),
    row(shown.slice(0, 5)),
    row(shown.slice(5, 10)),
    row([
      ...shown.slice(10),
      set(<CommonRewardItem />, (_, card: CommonRewardItem) => {
        card.data = { type: 'diamond', num: 50, isClaimable: true };
      }),
      set(<CommonRewardItem />, (_, card: CommonRewardItem) => {
        card.data = { type: 'diamond', num: 50, isClaimed: true };
      }),
    ]),
    title('Heroes and players'),
    row(
      heroes.map((record) =>
        set(<CommonHero />, (_, card: CommonHero) => {
          card.data = record;
        }),
      ),
      4,
    ),
    row([plate('Mira'), plate('Sir Bartholomew the Very Long')], 6),
    row([
      ...[0, 3, 7, 15].map((star) =>
        set(<StarRow />, (_, stars: StarRow) => {
          // Runs through 0, 3, 7 and 15 to show how the row changes with the number, starting with
          // none at all.
          stars.star = star;
        }),
      ),
      set(<CommonHead />, (_, head: CommonHead) => head.init({ headIcon: 'none' })),
    ]),
  ];
};

/**
 * Shows its pieces through the toasts and the view manager instead of building nodes, so it works
 * only after both are ready.
 */
const messages = () => {
  Toast.show(t('UI_STANDARD_25'), 60_000);
  Toast2.show([{ name: t('ITEM_INFO_1'), addNum: '+50' }], 60_000);
  Toast3.show({ tip: LONG, time: '00:30' }, 60_000);
  // The long text stands once plain and once inside colour tags, so that wrapping can be checked
  // across the change of colour.
  ViewManager._ins.showView(ViewType.CommonTipView, {
    data: { des: `${LONG}. <color=#c7210b>${LONG}.</c>`, useIcon: 'images/commonItem/icon_diamond', useNum: 500 },
  });
  // Nothing for the column: these pieces are not children of the board. The window is taken away
  // by `destroyAllView` at the next turn.
  return [];
};

/**
 * The order is that of turning, and `?board=` counts from 0, so 2 opens `cards`.
 */
const boards = [controls, panels, cards, messages];

// Set before the start-up below, which passes it on to `i18n.init`; English serves when no
// language is asked for.
Global.language = getOption('lang') ?? 'en';
registerPrefabs();
const { renderer } = await mountStage(document.getElementById('stage')!);
// The two loads do not need each other and run together, but the assets need the renderer from the
// line before.
await Promise.all([useWebAssets(renderer, '/art/'), loadFonts()]);
const { configUrl } = await developmentLogin(getOption);
// The tables are filled before any board is built, since cards are given types and numbers without
// further data.
initCfgs(await (await fetch(configUrl)).json());
// All three must be done before the first `turn`, as boards use translated texts, toasts and
// windows.
await Promise.all([i18n.init(Global.language), initToasts(), ViewManager._ins.ready]);

let current = Number(getOption('board') ?? 0);
let board: Node | null = null;
const turn = () => {
  // Clears the old board and any open window first, so that nothing of one board lies over the
  // next. At the first turn there is no board yet.
  board?.destroy();
  ViewManager._ins.destroyAllView();
  board = new Node('board');
  board.setPosition(stage.width / 2, stage.height / 2);
  stage.root.addChild(board);
  const column = set(<Layout direction="column" spacing={22} width={WIDTH} height={stage.height} />);
  board.addChild(column);
  // `current` only grows and is wrapped here: with four boards, 5 shows `boards[1]`, the panels.
  for (const node of boards[current % boards.length]!()) column.addChild(node);
  current++;
};
turn();
// Listens for a double click, so a single tap works the buttons and tabs without turning the page.
document.body.addEventListener('dblclick', turn);
// Within reach of the browser's console, to turn the page or change the player's data by hand.
Object.assign(window, { turn, storage, GameData });
