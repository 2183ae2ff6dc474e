/*
 * Plays the server's state-changing requests once on a good line and once with answers going
 * missing, and demands the same outcome on the server and in the client. The test at the end takes
 * one area of paths at a time. For a path, `tap` builds a fresh server and client, sets the scene
 * that `forms` describes, and sends the request once per mood; a path without an entry in `forms`
 * goes out with an empty form. The account made by `rich` is shared by the runs but cloned for
 * each, so two runs of a path start alike.
 */
import { gzipSync } from 'node:zlib';
import { expect, it, vi } from 'vitest';
import type { Account } from '../../server/accounts/Account';
import { routes } from '../../server/areas';
import { Clock, weekOf } from '../../server/Clock';
import { survey } from '../../server/content/community';
import { Dig } from '../../server/content/digging';
import { sailorId } from '../../server/content/gvg';
import { PIECES } from '../../server/content/linkage';
import { newcomerTasks } from '../../server/content/newcomer';
import { upTo } from '../../server/content/series';
import type { GameServer } from '../../server/GameServer';
import { type Mood, moody } from '../../server/moods';
import { emptyLine } from '../../server/rules/casting';
import { addStarMark } from '../../server/rules/starSigns';
import { heroOf } from '../../server/rules/stock';
import { enrich, testPlayer, testServer } from '../../server/testing';
import { DataProxy } from '../data/DataProxy';
import { GameData, resetGameData } from '../data/GameData';
import { Global } from '../data/Global';
import { byMethod, type PostPath } from '../data/ServerMsg';
import { changes, known, playEachTest, until } from '../windows/testKit';
import { ask } from './act';
import { Http } from './network/Http';
import { isQuestion } from './network/requestKinds';
import { session } from './network/session';

/**
 * A Wednesday. The scenes of the arena and the smithy reckon from this moment, so those areas have
 * to be played at it.
 */
const noon = Date.parse('2026-07-01T12:00:00Z');
/** The visitor of the day is the last. */
const fighters = [401, 101, 102, 201, 402];
/**
 * The array is joined with commas inside the brackets, which gives `[401,101,102,201,402]` and so
 * readable JSON. The whole is the tail of a form, put behind other fields with `&`.
 */
const fight = `win=true&troop={"1":[${fighters}],"2":[],"3":[]}`;
/**
 * Kept apart from `guild` because the founding is used in two ways: as the form of `/guild/create`
 * when that is tested, and as a step beforehand for requests that need a guild.
 */
const founding = 'icon=2&name=Herons&notice=&verify=1&level=1';
const guild = `/guild/create ${founding}`;

/**
 * Arrays stay whole because `change` replaces them instead of merging: a scene that names a list
 * has to give all of it.
 */
type Part<Whole> = Whole extends readonly unknown[]
  ? Whole
  : Whole extends object
    ? { [Key in keyof Whole]?: Part<Whole[Key]> }
    : Whole;
/** What would take long to play: changes of the account, or of more than that. */
type Scene = Part<Account> | ((me: Account, game: GameServer) => unknown);

/**
 * Merges `part` into `whole` in place. It descends where the new value is an object other than an
 * array and something stands there already; otherwise it sets a copy. So `{ story: { turn: true }
 * }` changes `turn` and leaves the rest of `story`, while a list takes the place of the old one.
 * The copy matters because a scene in `forms` serves two runs, and the first would otherwise alter
 * it for the second.
 */
function change(whole: any, part: object): void {
  for (const [key, value] of Object.entries(part)) {
    if (value instanceof Object && !Array.isArray(value) && whole[key]) change(whole[key], value);
    else whole[key] = structuredClone(value);
  }
}

/** Another player of the zone. */
const MATE = 10002;
/**
 * Makes a step that sends a request as the other player, on the same server as the account under
 * test.
 */
const asMate =
  (path: string, form = ''): Scene =>
  (_, game) => {
    const mate = testPlayer(game, 'mate');
    mate.account.roleLevel = 90;
    mate.ask(path, form);
  };
/**
 * The founding comes first, since the mate joins by the id 20013, which the new guild has only
 * then. `/guild/verify-request` takes `joined[1]` alone, because it changes the guild between the
 * two steps.
 */
const joined = [guild, asMate('/guild/join', 'gid=20013')] as const;

/**
 * An empty list, zipped and in base64. It is encoded for the form because base64 may contain `+`,
 * which `URLSearchParams` in `tap` would read as a space.
 */
const record = `check=${encodeURIComponent(gzipSync('[]').toString('base64'))}`;

/** An open cell of the cave, with this in it. */
const cave = (content: number) =>
  [
    '/linkage-explore/mode diff=1',
    ({ events }: Account) => {
      // The run exists because the `mode` request before this step has started it. Cell 3 is the
      // open one, hence `pos=3` in the forms that act on its content, while `uncover` takes cell
      // 4. Buff 101 is held and 102 is on offer; `enforce-buff` and `choose-buff` name just these.
      const run = events.linkage.dig.run!;
      Object.assign(run, { token: 500, buffs: { 101: 1 }, offer: [102] });
      Object.assign(run.floor, { opened: [3], elite: 3, pass: content === Dig.elite });
      run.floor.event[3] = content;
    },
  ] as const;

/**
 * Serves for both the start and the end of a fight, so that the two requests speak of the same
 * one. `duel` and `raid` do likewise.
 */
const descent = `type=5&endHpData={"hero":[],"enemy":[]}&${fight}`;
const duel = `op=1060&fightType=challenge&${fight}`;
/**
 * Puts 1060 among the opponents, the one that `duel` names in `op`.
 */
const challenged: Scene = { arena: { opponents: [1060] } };
/**
 * The match is with 1001, whom the ranking fights name in `o=1001`.
 */
const matched: Scene = { storm: { match: { u: 1001, isCrushed: false, isRunning: false } } };

/** A little fish is on the line, and known. */
const bite: Scene = ({ fishing }) => {
  // The number on the line and the key in `sizes` have to agree; `/smithy/illustrate-dot` asks for
  // the same 21001.
  fishing.line = { ...emptyLine(), uuid: 21001, price: 5 };
  fishing.sizes[21001] = 5;
};
/**
 * An order of which nothing has been got yet. The list replaces the one that was there, so order 1
 * is the only one left.
 */
const ordered = (count: number): Scene => ({ fishing: { orders: { list: [{ uuid: 1, count, got: 0 }] } } });
/**
 * 1e7 milliseconds are 2 hours, 46 minutes and 40 seconds, so at noon the shelf is still being
 * built and there is time left to shorten.
 */
const building: Scene = { fishing: { shelf: { readyAt: noon + 1e7 } } };

/** The guidebook's first levels are done. */
const read: Scene = { events: { linkage: { pass: { points: 5000 } } } };

/** The guild's ships have met another fleet, a day after the registration. */
const atSea = [guild, '/gvg/sign-up ', (_: Account, { clock }: GameServer) => clock.turn(25 * 3_600_000)] as const;
const raid = `o=${sailorId(0, 1)}&${fight}`;

/** All signs are open, and there is a second mark of the first kind. */
const signs: Scene = (me) => {
  // Mark 1 has to be in the account already, since its kind is read for the new one.
  me.statue.level = 50;
  addStarMark(me, me.starSigns.marks[1]!.kind);
};

/** What a request says, and, where it needs them, the scene and the requests before it. */
const forms: Partial<Record<string, string | readonly [form: string, ...before: (string | Scene)[]]>> = {
  '/player/auth': 'headImg=https://host/head.png&name=Bobby',
  '/hero/level': 'h=401',
  '/hero/equip-level': 'h=401&p=1',
  '/hero/equip-reset': 'h=401&p=1',
  '/hero/reset': 'h=401',
  '/hero/star': 'h=101',
  '/hero/quality': 'h=101',
  '/hero/composite': 'h=410',
  '/hero/illustrate-got': 'uuid=101',
  '/hero/batch-star': 'heroes=[101,102]',
  '/hero/quick-level': 'h=101&n=25',
  '/hero/equip-quick-level': 'h=401&p=1&n=12',
  '/hero/batch-star-tip': 'noTip=true',
  '/hero/swap': 'h1=401&h2=101',
  '/barrier/update-troop': `small=1&${fight}`,
  '/barrier/fight-end': `small=1&id=60&${fight}`,
  '/barrier/next-chapter': ['', { story: { turn: true } }],
  '/anti/check-with-compress': record,
  '/anti/explore-with-compress': record,
  '/anti/dark-compress': record,
  '/summon/ordinary': 'buyType=0',
  '/summon/senior': 'buyType=2&buy10=true',
  '/summon/limit': 'buyType=4&buy10=true',
  '/summon/artifact-cheat': 'c=3',
  '/summon/wish-list': 'heroes=[301,304,303,302]',
  '/backpack/exchange': 'propType=box1&num=2',
  '/backpack/composite': 'propType=soulStone3&num=2',
  '/honor/advance': ['', { honour: { level: 99 } }],
  '/mail/get': 'id=1',
  '/tower/fight-start': `s=1&${fight}`,
  '/tower/fight-end': [`s=1&${fight}`, `/tower/fight-start s=1&${fight}`],
  '/tower/buy-cnt': 'cnt=2',
  '/tower/large-reward': ['', { tower: { storey: 10, chest: true } }],
  '/hangup/quick-get': 'type=free',
  '/fam/fight-start': `type=1&id=1&${fight}`,
  '/fam/fight-end': [`type=1&id=1&${fight}`, `/fam/fight-start type=1&id=1&${fight}`],
  '/fam/sweep': ['type=1&id=1', { trials: { 1: { level: 5 } } }],
  '/fam/buy-cnt': 'type=1',
  '/task/got': 'g=d&id=1',
  '/task/got-all': ['g=d', { today: { tasks: [1, 2, 3] } }],
  '/arena/sum-reward': ['id=1', { arena: { weekWins: 50, foughtWeek: weekOf(noon) } }],
  '/arena/rank-reward': ['rewardType=day', { arena: { owed: { day: 3, week: 0 } } }],
  '/arena/buy-ticket': 'cnt=2',
  '/arena/modify-troop': fight,
  '/arena/fight-start': [duel, challenged],
  '/arena/fight-end': [duel, challenged, `/arena/fight-start ${duel}`],
  '/glyphs/merge': 'uuids=[1,6,11]',
  '/glyphs/place': 'heroId=401&pos=1&uuid=2',
  '/glyphs/remove-all': 'heroId=401',
  '/glyphs/auto-mosaic': 'heroId=401&uuids=[3,8,0,4,18,13]',
  '/glyphs/recoin': 'uuid=5&lockAttrs=[]',
  '/glyphs/lock': 'uuid=3',
  '/sanctum/fight-start': descent,
  '/sanctum/fight-end': [descent, `/sanctum/fight-start ${descent}`],
  '/sanctum/choose-buff': [
    'chooseIdx=1&replaceIdx=0',
    `/sanctum/fight-start ${descent}`,
    `/sanctum/fight-end ${descent}`,
  ],
  '/sanctum/use-healing-potion': 'isBuy=1',
  '/grocery/daily-deal': 'id=1',
  '/grocery/sanctum-shop': 'id=1',
  '/grocery/guild-shop': 'id=1',
  '/redeem/get-reward': 'redeem=LANTERN',
  '/setting/headImg': 'uuid=102',
  '/setting/name': 'name=Bobby',
  '/setting/music': 'open=false',
  '/setting/sound-effects': 'open=false',
  '/zone/choose': 'id=1',
  '/statue/bless-upgrade': ['', ({ heroes }) => Object.assign(heroes[0]!, { s: 50 })],
  '/shop/buy': 'productId=pay2240',
  '/shop/fund-reward': 'fundType=growth&id=1&free=true',
  '/shop/welfare-reward': ['', { shop: { welfare: true } }],
  '/shop/privilege-reward': ['id=1', { shop: { points: 100_000 } }],
  '/shop/voucher-buy': 'productId=pay1002',
  '/pay/reward': ['order=A1', { orders: { A1: { product: 'pay1002', paid: true } } }],
  '/pay/quill/create-order': 'productId=pay4001',
  '/pay/free': 'productId=pay1001',
  '/pay/brisk/create-order': 'productId=pay4001&id=&cid=[]',
  '/guild/create': founding,
  '/guild/rename': ['name=Otters', guild],
  '/guild/update': ['icon=3&notice=Ahoy&verify=2&level=1', guild],
  '/guild/help-all': ['', ...joined, asMate('/guild/ask')],
  '/guild/join': 'gid=20011',
  '/guild/quit': ['name=Herons', guild],
  '/guild/remove': [`fid=${MATE}`, ...joined],
  '/guild/verify-request': [
    `fid=${MATE}&all=false&agree=true`,
    guild,
    '/guild/update icon=3&notice=&verify=2&level=1',
    joined[1],
  ],
  '/guild/update-post': [`fid=${MATE}&position=2`, ...joined],
  '/guild/sign': ['', guild],
  '/guild/ask': ['', guild],
  '/guild/help': [`fid=${MATE}`, ...joined, asMate('/guild/ask')],
  '/guild/send': ['msg=Ahoy', guild],
  '/guild/ask-got': [
    '',
    guild,
    '/guild/ask ',
    (me, { store }) => store.world.guilds[me.guild.id]!.asks[0]!.helpers.push(1, 2, 3, 4, 5, 6, 7, 8),
  ],
  '/guild-hunting/fight-start': [`h=9000&${fight}`, guild],
  '/guild-hunting/fight-end': [`h=9000&${fight}`, guild, `/guild-hunting/fight-start h=9000&${fight}`],
  '/guild-war/train': ['', guild],
  '/guild-war/occupy': ['p=12', guild],
  '/guild-war/fight-start': [`p=2&o=1005&${fight}`, guild],
  '/guild-war/fight-end': [`p=2&o=1005&${fight}`, guild, `/guild-war/fight-start p=2&o=1005&${fight}`],
  '/guild-war/defend': [fight, guild],
  '/guild-war/score-got': ['', guild, '/guild-war/train ', { war: { score: 1_000_000 } }],
  '/guild-war/buy-cnt': ['', guild],
  '/guild-war/commit-record': ['', guild, '/guild-war/train ', '/guild-war/occupy p=12'],
  '/smithy/material-change': 'id=1',
  '/smithy/diamond-buy': 'id=1',
  '/smithy/silver-buy': ['id=1', '/smithy/show '],
  '/smithy/illustrate-dot': ['id=21001', bite],
  '/smithy/sale-curr-equip': ['', '/smithy/forge-equip '],
  '/smithy/order-deliver': ['', '/smithy/show ', bite, ordered(0)],
  '/smithy/order-refresh': 'id=21&notip=true',
  '/smithy/order-reward': ['id=1', '/smithy/show ', ordered(3)],
  '/smithy/tool-upgrade': 'id=3',
  '/smithy/tool-recoin': 'id=1&payType=cast',
  '/smithy/tool-change-attr': ['id=1', '/smithy/tool-recoin id=1&payType=cast'],
  '/smithy/place-shelf': ['', '/smithy/forge-equip '],
  '/smithy/smithy-change': 'id=1',
  '/smithy/sale-shelf-equip': ['typeId=1&equipIdx=0', bite, '/smithy/place-shelf '],
  '/smithy/reduce-time': ['useVideo=false', building],
  '/smithy/shelf-upgrade': ['', { fishing: { shelf: { progress: 3 } } }],
  '/smithy/shelf-accelerate': ['num=2', building],
  '/smithy/package-got': ['', { fishing: { cardUntil: noon + 1e9 } }],
  '/smithy/auto-config': [
    'quality=2&quaCheck=1&higherCheck=0&newCheck=1&orderCheck=0',
    { fishing: { done: { caught: 999 } } },
  ],
  '/week-act/got': ['id=11&type=1', { events: { weekAct: { scores: { 1: 5000 } } } }],
  '/game-club/task': ['task=clubTask2', '/game-club/show '],
  '/game-club/score': ['id=1', { community: { clubScore: 100 } }],
  '/newbie/through': 'id=1',
  '/newbie/payment': ['id=1', { newcomer: { topUpDays: 3 } }],
  '/newbie/sign': 'id=1',
  '/newbie/task': 'id=101',
  '/newbie/score': ['id=1', { newcomer: { got: { tasks: newcomerTasks.map(({ id }) => id) } } }],
  '/friend/request': 'fid=1001',
  '/friend/request-all': 'fids=[1001,1002]',
  '/friend/del': ['fid=1001', '/friend/request fid=1001'],
  '/friend/donate': ['fid=1001', '/friend/request fid=1001'],
  '/friend/accept': [`fid=${MATE}`, asMate('/friend/request', 'fid=10001')],
  '/friend/reject': [`fid=${MATE}`, asMate('/friend/request', 'fid=10001')],
  '/chat/send-zone-msg': 'msg=Hello&type=local',
  '/chat/send-private-msg': 'fid=1001&msg=Hello',
  '/chat/delete-private-msg': ['fid=1001', '/chat/send-private-msg fid=1001&msg=Hello'],
  '/star-sign/sign-upgrade': ['type=1', signs],
  '/star-sign/mark-place': ['type=1&pos=1&uuid=1', signs],
  '/star-sign/mark-upgrade': ['type=1&pos=1', signs, '/star-sign/mark-place type=1&pos=1&uuid=1'],
  '/star-sign/mark-decompose': 'uuids=[8]',
  '/dark/upgrade': 'type=1',
  '/dark/troop-save': fight,
  '/dark/sweep': ['', { dark: { score: 5000 } }],
  '/dark/select-skill': 'sk=1',
  '/dark/fight-start': `k=720&${fight}`,
  '/dark/fight-end': [`k=720&${fight}`, `/dark/fight-start k=720&${fight}`],
  '/dark/reset': ['type=1', '/dark/upgrade type=1'],
  '/dark/user-detail': 'op=1001',
  '/ranking/modify-troop': fight,
  '/ranking/match': ['', `/ranking/modify-troop ${fight}`],
  '/ranking/fight-start': ['o=1001', matched],
  '/ranking/fight-end': [`o=1001&${fight}`, matched, '/ranking/fight-start o=1001'],
  '/ranking/buy-ticket': 'type=diamond',
  '/ranking/grade-reward': 'id=1',
  '/artifact/activate': 'hid=101',
  '/artifact/promotion': 'hid=401',
  '/artifact/star': 'hid=401',
  '/artifact/latitude-level': 'hid=401&pos=1',
  '/artifact/latitude-reset': 'hid=401&pos=1',
  '/artifact/latitude-quick-level': 'hid=401&pos=1&n=4',
  '/double-dan/sign': 'id=1',
  '/double-dan/exchange': 'id=11',
  '/double-dan/fight-start': `p=&o=&${fight}`,
  '/double-dan/fight-end': [`p=&o=&${fight}`, `/double-dan/fight-start p=&o=&${fight}`],
  '/double-dan/exchange-reset': ['', { events: { doubleDan: { exchanged: [11, 21, 31, 41, 51, 52, 53] } } }],
  '/double-dan/wish-hero': 'uuid=302',
  '/double-dan/draw': ['buyType=runeStone&buy10=false', '/double-dan/wish-hero uuid=302'],
  '/vorn-house/goto-community': 'type=discord',
  '/vorn-house/got-community-rewards': ['type=discord', '/vorn-house/goto-community type=discord'],
  '/vorn-house/got-store-review-rewards': ['', '/vorn-house/finish-store-review '],
  '/vorn-house/answer-question': ['answer=1', '/vorn-house/start-question '],
  '/vorn-house/got-question-rewards': ['', { community: { answers: survey.map(() => '1') } }],
  '/linkage/jigsaw-new': 'jigsawId=1',
  '/linkage/jigsaw-open': 'jigsawId=1&bagType=purpleBag',
  '/linkage/jigsaw-exchange': ['', { events: { linkage: { puzzles: { score: 5000 } } } }],
  '/linkage/jigsaw-reward': ['jigsawId=1', { events: { linkage: { puzzles: { pieces: { 1: upTo(PIECES) } } } } }],
  '/linkage/task-got': 'id=1',
  '/linkage/challenge/get-reward': [
    '',
    `/linkage/challenge/fight-start ${fight}`,
    `/linkage/challenge/fight-end hurt=700000000&${fight}`,
  ],
  '/linkage/challenge/fight-start': `hurt=700000&${fight}`,
  '/linkage/challenge/fight-end': [`hurt=700000&${fight}`, `/linkage/challenge/fight-start hurt=700000&${fight}`],
  '/linkage/pass-got-all': ['', '/linkage/pass-show ', read],
  '/linkage/pass-got': ['id=401', '/linkage/pass-show ', read],
  '/linkage/shop-buy': 'round=4&pos=1',
  '/linkage-explore/mode': 'diff=1',
  '/linkage-explore/settle': ['diff=1', '/linkage-explore/mode diff=1'],
  '/linkage-explore/uncover': ['diff=1&pos=4', ...cave(Dig.empty)],
  '/linkage-explore/open': ['diff=1&pos=3', ...cave(Dig.box1)],
  '/linkage-explore/pick': ['diff=1&pos=3', ...cave(Dig.box1), '/linkage-explore/open diff=1&pos=3'],
  '/linkage-explore/buy-buff': ['diff=1&pos=3', ...cave(Dig.speedShrine)],
  '/linkage-explore/enforce-buff': ['diff=1&pos=3&bid=101', ...cave(Dig.altar)],
  '/linkage-explore/fight-start': [`diff=1&pos=3&${fight}`, ...cave(Dig.monster)],
  '/linkage-explore/fight-end': [
    `diff=1&pos=3&${fight}`,
    ...cave(Dig.monster),
    `/linkage-explore/fight-start diff=1&pos=3&${fight}`,
  ],
  '/linkage-explore/choose-buff': ['bid=102', ...cave(Dig.empty)],
  '/linkage-explore/next': ['diff=1', ...cave(Dig.elite), '/linkage-explore/pick diff=1&pos=3'],
  '/linkage-explore/score-got': ['id=41', { events: { linkage: { dig: { score: 500 } } } }],
  '/linkage-explore/buy-cnt': 'diff=3',
  '/gvg/sign-up': ['', guild],
  '/gvg/defend': [fight, guild],
  '/gvg/fight-start': [raid, ...atSea],
  '/gvg/fight-end': [raid, ...atSea, `/gvg/fight-start ${raid}`],
  '/spring/wish': 'id=101',
  '/spring/draw': ['buyType=diamond&buy10=true', '/spring/wish id=101'],
  '/spring/exchange': 'id=1',
  '/spring/welfare': ['welfareType=1&welfareGear=1', { today: { used: { diamondsSpent: 10_000 } } }],
  '/trial/fight-start': `h=700000&${fight}`,
  '/trial/fight-end': [`h=700000&${fight}`, `/trial/fight-start h=700000&${fight}`],
  '/trial/reward': ['', `/trial/fight-start ${fight}`, `/trial/fight-end h=700000000&${fight}`],
  '/trial/star-got': 'key=pay18100',
};

/**
 * Taken from the server's own routes, so a request added there is tested without being entered
 * here. It may then need an entry in `forms`, as an empty form has to be enough otherwise.
 * Questions are left out, because the matter here is what a lost answer does to a change.
 */
const changing = Object.keys(routes).filter(
  (path): path is PostPath => !!byMethod(path as PostPath).post && !isQuestion(path),
);

/**
 * `/hero/level` splits into an empty string, `hero` and `level`, hence index 1. The set keeps one
 * of each, and each makes one test.
 */
const areas = [...new Set(changing.map((path) => path.split('/')[1]!))];

/** What rests at the usual noon is open at this one. */
const later = Date.parse('2026-07-06T12:00:00Z');
/**
 * The keys are exact areas: `guild` is played on the later day, a Monday, while `guild-hunting`
 * and `guild-war` stay at the usual noon.
 */
const noons: Partial<Record<string, number>> = { spring: later, gvg: later, guild: later };

playEachTest();
// As the login has it.
Global.language = 'en';

/** The window keeps the switches itself, and another zone is entered with a login. */
const apart: readonly string[] = ['/setting/music', '/setting/sound-effects', '/zone/choose'];

/** Somebody to whom everything is open; with few heroes, of whom every answer is made up quickly. */
const rich = () => {
  // This server only serves to make the account; `tap` puts copies of it into servers of their
  // own.
  const { account } = testPlayer(testServer());
  enrich(account);
  // 401 has to be among those kept, because the next change looks that hero up.
  account.heroes = account.heroes.filter(({ uuid }) => fighters.includes(uuid));
  // Many forms act on hero 401, for levels, equipment and artifacts alike, so its state is set
  // here once and not in a scene for each of them.
  change(heroOf(account, 401), { l: 60, e: { 1: 5 }, ld: { 1: 2 }, atf: { a: 1, q: 1, s: 0, u: 4011 } });
  change(account, {
    story: { troop: { 1: fighters } },
    summon: { draws: 100, score: 5000 },
    wish: { points: 5000 },
    events: { limitRecruit: { score: 5000 } },
  } satisfies Scene);
  return account;
};
/**
 * Made at the first tap, when the test has already fixed `Date.now`, and kept for the later ones.
 */
let start: ReturnType<typeof rich>;

/** Every login has a token of its own. */
const written = (state: unknown) => JSON.stringify(state, (key, value) => (key === 'token' ? undefined : value));

/** One tap after the other on the same button, each on a line in this mood; and what comes of them on both sides. */
async function tap(path: PostPath, moods: readonly (Mood | undefined)[]) {
  // An entry is a string or a list that begins with the form; wrapping and flattening makes a list
  // of either. `h=401` gives that form and an empty `before`, and a missing entry gives an empty
  // form.
  const [form, ...before] = [forms[path] ?? ''].flat() as [string, ...(string | Scene)[]];
  // Stands at the time the test has set; a step such as the last one of `atSea` can still move it
  // on.
  const game = testServer({ clock: Clock.standing(Date.now()) });
  start ??= rich();
  // A copy, or what one path does to the account would be there at the start of the next.
  game.store.put(structuredClone(start));
  let player = testPlayer(game);
  for (const scene of before) {
    // Path and form are parted at the space. That is why a request without a form is written with
    // a space at its end, which gives an empty string, and why the form of such a step must not
    // contain a space itself.
    if (typeof scene === 'string') player.ask(...(scene.split(' ') as [string, string]));
    else if (typeof scene === 'function') scene(player.account, game);
    else change(player.account, scene);
  }
  // Logs in again, because `player.login` dates from before the scene and the client is filled
  // from it below.
  if (before.length > 0) player = testPlayer(game);
  // The client begins anew as well: what an earlier run still has under way no longer counts, and
  // nothing of its data is left when the login is filled in.
  session.next();
  resetGameData();
  DataProxy.fillFromLogin(player.login);
  // The transport reads this when a request goes out, so the loop below changes the line by
  // assigning to it. Requests to other paths, which the client may send of its own accord, get no
  // mood.
  let mood: Mood | undefined;
  Http.transport = moody(
    (address, init) => game.transport(address, init as never),
    (asked) => (asked === path ? mood : undefined),
  );
  const heard: string[] = [];
  for (mood of moods) {
    let isOver = false;
    ask({
      post: path,
      body: Object.fromEntries(new URLSearchParams(form)),
      done: () => void heard.push('done'),
      // A refusal brings the server's words with it; without one no answer was to be had, and that
      // is noted as `lost`.
      fail: (refusal) => void heard.push(refusal?.errmsg ?? 'lost'),
      end: () => {
        isOver = true;
      },
    });
    // `end` alone would be too early: the client may ask for more after an answer, and those
    // requests have to be through before the next tap and before the two sides are written down.
    await until(() => isOver && Http._ins.waiting === 0);
    // A refusal changes nothing.
    if (heard[0] !== 'done') break;
  }
  // All three are taken before the login below, which fills `GameData` anew and may also touch the
  // account on the server.
  const [server, client, knew] = [written([...game.store.all(), game.store.world]), written(GameData), known()];
  resetGameData();
  DataProxy.fillFromLogin(testPlayer(game).login);
  // `news` is what a fresh login knows differently from the client that has just played. If it is
  // empty, the answers have told the client all that changed.
  return { heard, server, client, news: changes(known(), knew) };
}

it.each(areas)('does once what is asked of /%s, tells what came of it, and takes the next tap', async (area) => {
  // Has to come before the first `tap`, which sets the server's clock by `Date.now`.
  vi.spyOn(Date, 'now').mockReturnValue(noons[area] ?? noon);
  // Gathered and checked once at the end, so that a run names all the failing paths of the area
  // and not just the first.
  const faults: string[] = [];
  for (const path of changing.filter((path) => path.split('/')[1] === area)) {
    // The measure for the bad line: two taps, both answered. If the first is refused, the scene
    // does not suit the request and there is nothing to compare, so the path is noted and passed
    // over. A refusal of the second tap is no fault, as when a reward can be taken only once.
    const well = await tap(path, [undefined, undefined]);
    if (well.heard[0] !== 'done') {
      faults.push(`${path}: ${well.heard[0]}`);
      continue;
    }
    if (well.news.length > 0 && !apart.includes(path)) faults.push(`${path} leaves for the next login: ${well.news}`);
    // The first answer comes late, the second with another tap.
    const badly = await tap(path, ['cut', 'mute', undefined]);
    // Three taps stand against two, because the lost second one and the third have to count as
    // one. If the good line heard `done,done`, this one has to hear `done,lost,done`. A run that
    // broke off after its first tap has no second and is noted as a fault too.
    const [first, second, third] = badly.heard;
    if (second !== 'lost' || `${well.heard}` !== `${[first, third]}`) faults.push(`${path}: ${badly.heard}`);
    // The same words are not enough: a change made twice would show here, in the account or in the
    // client's data.
    for (const side of ['server', 'client'] as const) if (well[side] !== badly[side]) faults.push(`${path}: ${side}`);
  }
  expect(faults).toEqual([]);
});
