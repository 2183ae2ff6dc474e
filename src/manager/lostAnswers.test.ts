import { expect, it, vi } from 'vitest';
import { type Mood, moody } from '../../server/moods';
import { enrich, testPlayer, testServer } from '../../server/testing';
import { DataProxy } from '../data/DataProxy';
import { GameData, resetGameData } from '../data/GameData';
import { byMethod, type PostPath, ServerMsg } from '../data/ServerMsg';
import { playEachTest, until } from '../windows/testKit';
import { ask } from './act';
import { Http } from './network/Http';
import { isQuestion } from './network/questions';
import { session } from './network/session';

const fight = 'win=true&troop={"1":[401,101,102,201,301],"2":[],"3":[]}';
const guild = '/guild/create icon=2&name=Herons&notice=&verify=1&level=1';

/** What a request says, and, where it needs them, the requests before it. */
const forms: Partial<Record<string, string | readonly [form: string, ...before: string[]]>> = {
  '/player/auth': 'headImg=https://host/head.png&name=Bobby',
  '/hero/level': 'h=401',
  '/hero/star': 'h=101',
  '/hero/quality': 'h=101',
  '/hero/illustrate-got': 'uuid=101',
  '/hero/quick-level': 'h=101&n=25',
  '/hero/batch-star-tip': 'noTip=true',
  '/barrier/update-troop': `small=1&${fight}`,
  '/barrier/fight-end': `small=1&id=60&${fight}`,
  '/summon/ordinary': 'buyType=0',
  '/summon/senior': 'buyType=2&buy10=true',
  '/summon/limit': 'buyType=4&buy10=true',
  '/summon/artifact-cheat': 'c=3',
  '/mail/get': 'id=1',
  '/tower/fight-start': `s=1&${fight}`,
  '/tower/fight-end': [`s=1&${fight}`, `/tower/fight-start s=1&${fight}`],
  '/hangup/quick-get': 'type=free',
  '/fam/fight-start': `type=1&id=1&${fight}`,
  '/fam/fight-end': [`type=1&id=1&${fight}`, `/fam/fight-start type=1&id=1&${fight}`],
  '/fam/buy-cnt': 'type=1',
  '/arena/modify-troop': fight,
  '/glyphs/remove-all': 'heroId=401',
  '/glyphs/lock': 'uuid=3',
  '/sanctum/fight-start': `type=5&endHpData={"hero":[],"enemy":[]}&${fight}`,
  '/sanctum/fight-end': [
    `type=5&endHpData={"hero":[],"enemy":[]}&${fight}`,
    `/sanctum/fight-start type=5&endHpData={"hero":[],"enemy":[]}&${fight}`,
  ],
  '/sanctum/use-healing-potion': 'isBuy=1',
  '/grocery/daily-deal': 'id=1',
  '/grocery/sanctum-shop': 'id=1',
  '/grocery/guild-shop': 'id=1',
  '/setting/name': 'name=Bobby',
  '/setting/music': 'open=false',
  '/setting/sound-effects': 'open=false',
  '/shop/buy': 'productId=pay2240',
  '/shop/voucher-buy': 'productId=pay1002',
  '/pay/brisk/create-order': 'productId=pay4001&id=&cid=[]',
  '/guild/create': 'icon=2&name=Herons&notice=&verify=1&level=1',
  '/guild/sign': ['', guild],
  '/guild/ask': ['', guild],
  '/guild/send': ['msg=Ahoy', guild],
  '/guild/quit': ['name=Herons', guild],
  '/guild-hunting/fight-start': [`h=9000&${fight}`, guild],
  '/guild-hunting/fight-end': [`h=9000&${fight}`, guild, `/guild-hunting/fight-start h=9000&${fight}`],
  '/smithy/material-change': 'id=1',
  '/smithy/diamond-buy': 'id=1',
  '/smithy/order-refresh': 'id=21&notip=true',
  '/smithy/sale-curr-equip': ['', '/smithy/forge-equip '],
  '/smithy/place-shelf': ['', '/smithy/forge-equip '],
  '/smithy/tool-upgrade': 'id=3',
  '/smithy/smithy-change': 'id=1',
  '/newbie/through': 'id=1',
  '/newbie/sign': 'id=1',
  '/newbie/task': 'id=101',
  '/chat/send-zone-msg': 'msg=Hello&type=local',
  '/star-sign/mark-decompose': 'uuids=[8]',
  '/dark/upgrade': 'type=1',
  '/dark/troop-save': fight,
  '/dark/fight-start': `k=720&${fight}`,
  '/dark/fight-end': [`k=720&${fight}`, `/dark/fight-start k=720&${fight}`],
  '/ranking/modify-troop': fight,
  '/ranking/match': ['', `/ranking/modify-troop ${fight}`],
  '/ranking/grade-reward': 'id=1',
  '/artifact/activate': 'hid=101',
  '/double-dan/sign': 'id=1',
  '/double-dan/exchange': 'id=11',
  '/double-dan/fight-start': `p=&o=&${fight}`,
  '/double-dan/fight-end': [`p=&o=&${fight}`, `/double-dan/fight-start p=&o=&${fight}`],
  '/double-dan/wish-hero': 'uuid=302',
  '/double-dan/draw': ['buyType=runeStone&buy10=false', '/double-dan/wish-hero uuid=302'],
  '/linkage/jigsaw-open': 'jigsawId=1&bagType=purpleBag',
  '/linkage/task-got': 'id=1',
  '/linkage/challenge/fight-start': `hurt=700000&${fight}`,
  '/linkage/challenge/fight-end': [`hurt=700000&${fight}`, `/linkage/challenge/fight-start hurt=700000&${fight}`],
  '/linkage-explore/mode': 'diff=1',
  '/linkage-explore/settle': ['diff=1', '/linkage-explore/mode diff=1'],
  '/trial/fight-start': `h=700000&${fight}`,
  '/trial/fight-end': [`h=700000&${fight}`, `/trial/fight-start h=700000&${fight}`],
  '/trial/star-got': 'key=pay18100',
};

const changing = Object.values(ServerMsg).filter(
  (path): path is PostPath =>
    typeof path === 'string' && /^\/./.test(path) && !!byMethod(path as PostPath).post && !isQuestion(path),
);

const areas = [...new Set(changing.map((path) => path.split('/')[1]!))];

playEachTest();

/** Somebody to whom everything is open. */
const rich = () => {
  const { account } = testPlayer(testServer());
  enrich(account);
  return account;
};
let start: ReturnType<typeof rich>;

/** One tap after the other on the same button, each on a line in this mood; and what comes of them on both sides. */
async function tap(path: PostPath, moods: readonly (Mood | undefined)[]) {
  const [form, ...before] = [forms[path] ?? ''].flat();
  const game = testServer();
  start ??= rich();
  game.store.put(structuredClone(start));
  let player = testPlayer(game);
  for (const request of before) player.ask(...(request.split(' ') as [string, string]));
  if (before.length > 0) player = testPlayer(game);
  session.next();
  resetGameData();
  DataProxy.fillFromLogin(player.login);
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
      fail: (refusal) => void heard.push(refusal?.errmsg ?? 'lost'),
      end: () => {
        isOver = true;
      },
    });
    await until(() => isOver && Http._ins.waiting === 0);
    // A refusal changes nothing.
    if (heard[0] !== 'done') break;
  }
  const { token: _, ...account } = player.account;
  const { token: __, ...own } = GameData.PlayerData;
  return { heard, account: JSON.stringify(account), state: JSON.stringify({ ...GameData, PlayerData: own }) };
}

it.each(areas)('does once what is asked of /%s, tells what came of it, and takes the next tap', async (area) => {
  vi.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-07-01T12:00:00Z'));
  const faults: string[] = [];
  for (const path of changing.filter((path) => path.split('/')[1] === area)) {
    const well = await tap(path, [undefined, undefined]);
    if (well.heard[0] !== 'done') {
      if (path in forms) faults.push(`${path}: ${well.heard[0]}`);
      continue;
    }
    // The first answer comes late, the second with another tap.
    const badly = await tap(path, ['cut', 'mute', undefined]);
    const [first, second, third] = badly.heard;
    if (second !== 'lost' || `${well.heard}` !== `${[first, third]}`) faults.push(`${path}: ${badly.heard}`);
    for (const side of ['account', 'state'] as const) if (well[side] !== badly[side]) faults.push(`${path}: ${side}`);
  }
  expect(faults).toEqual([]);
});
