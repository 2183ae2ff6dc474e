/*
 * Checks the rules of chat, guild rights, guild war and fleet battle without opening a window. The
 * functions under test read the shared GameData and DataCfg, so each case first writes the state
 * it needs there. Expected values are mostly whole tables, which show the limits of a rule side by
 * side.
 */
import { beforeEach, expect, it } from 'vitest';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import type { WarStage } from '../../data/records';
import type { GVGMember } from '../../data/state';
import { ChatProxy, ChatTagType, type Message } from '../chat/ChatProxy';
import { badgeAt } from './BadgeCarousel';
import { isCanBanish } from './GuildCtl';
import { fillOf, isClaimable, rowOfScore } from './guildWar/track';
import { getGuildWarStageList, refreshWarData, rowOf } from './guildWar/war';
import { getGVGStageList, Page, shareOf } from './gvg/gvg';

// Player 1 is the one at play throughout. Only the uid and the war data are renewed before each
// test; other shared state is set by the test that needs it.
beforeEach(() => {
  GameData.PlayerData.uid = 1;
  GameData.GuildWarData = {} as typeof GameData.GuildWarData;
});

it('keeps a hundred messages on the screen, and reads only whole pieces as pictures', () => {
  GameData.ChatLocalData = [];
  const message = (at: number) => ({ at, uid: 2, type: 1, headImg: 1, name: 'a', msg: 'b' }) as Message;
  // One message more than the limit, so exactly one must drop out. The newest, 101, is expected at
  // index 0, and the last entry carries the time line.
  for (let at = 1; at <= 101; at++) ChatProxy.addMsg(message(at), ChatTagType.ZoneSelf);
  const shown = ChatProxy.getChatListByType(ChatTagType.ZoneSelf);
  expect([shown.length, shown[0]!.at, shown.at(-1)!.showTimeLine]).toEqual([100, 101, true]);
  expect(GameData.ChatLocalData).toHaveLength(100);
  ChatProxy.updateMsgList(ChatTagType.ZoneSelf);
  // The list fetched earlier is looked at again, so the update has to work on those same message
  // objects.
  expect(shown.some(({ showTimeLine }) => showTimeLine)).toBe(false);

  // Picture tags are shortened to [number] to keep the table readable. A piece that starts with
  // emoji3 becomes a picture even with letters after it, while xemoji3 stays text and markup is
  // escaped.
  const pictures = ['hi|emoji3|you', 'emoji16', 'emoji3abc', 'xemoji3', 'a|b', '<b>'].map((text) =>
    ChatProxy.getContent(text).replace(/<img.*?emoji_(\d+).*?\/>/g, '[$1]'),
  );
  expect(pictures).toEqual(['hi[3]you', 'emoji16', '[3]', 'xemoji3', 'ab', '&lt;b&gt;']);
});

it('lets the master expel anybody else, and elders plain members', () => {
  const self = (post: number) => ({ post }) as Parameters<typeof isCanBanish>[1];
  // Rows are the player's own post, columns the other's, both from 1 to 3.
  const may = [1, 2, 3].map((own) => [1, 2, 3].map((theirs) => isCanBanish(5, self(own), theirs)));
  expect(may).toEqual([
    [true, true, true],
    [false, false, true],
    [false, false, false],
  ]);
  // Nobody can expel himself, as uid 1 is the player, and without an own record nothing is
  // allowed.
  expect([isCanBanish(1, self(1), 3), isCanBanish(5, null, 3)]).toEqual([false, false]);
  // The badges run in a ring from 1 to 14: one step back from 1 gives 14, one step on from 14
  // gives 1.
  expect([badgeAt(1, -1), badgeAt(14, 1), badgeAt(3, 2)]).toEqual([14, 1, 5]);
});

/**
 * Builds one field of grade 1, the given number of grade 4 and one of grade 6, with positions
 * counted from 1. stages(10) thus has 12 fields.
 */
const stages = (middle: number): WarStage[] =>
  [1, ...Array(middle).fill(4), 6].map((battleGrade, i) => ({ pos: i + 1, battleGrade, uid: 0 }) as WarStage);

it('lays the battlefields out in rows and takes in what an answer says of them', () => {
  expect(getGuildWarStageList(stages(10)).map((row) => row.length)).toEqual([1, 5, 5, 1]);
  // Positions count from 1 but rows from 0: position 1 is row 0, positions 2 to 6 are row 1, and 7
  // begins row 2.
  expect([1, 2, 6, 7].map(rowOf)).toEqual([0, 1, 1, 2]);

  const after = { pos: 7, uid: 1, scoreSpeed: 10, medalSpeed: 5 } as WarStage;
  refreshWarData({ after });
  // As long as no list is loaded, an answer doesn't set a position.
  expect(GameData.GuildWarData.pos).toBeUndefined();
  GameData.GuildWarData.list = stages(10);
  // The cases build on each other, so their order matters. A field held by uid 2 leaves the
  // position at 3, and an answer with flag 1 doesn't move it to 5.
  const cases: [change: object, pos: number][] = [
    [{ pos: 0, after }, 7],
    [{ pos: 3, after }, 3],
    [{ after: { ...after, pos: 4, uid: 2 } }, 3],
    [{ pos: 0 }, 0],
    [{ flag: 1, pos: 5 }, 0],
  ];
  for (const [change, pos] of cases) {
    refreshWarData(change);
    // The change stands on both sides only so that a failure shows which case it was.
    expect([change, GameData.GuildWarData.pos]).toEqual([change, pos]);
  }
  refreshWarData({ record: { ct: 1 } });
  refreshWarData({ record: {} });
  // A new record replaces the old one and isn't merged, so ct is gone.
  expect(GameData.GuildWarData.record).toEqual({});
});

it('fills one bar across the rows of the rewards', () => {
  const rows = [100, 300, 600].map((battleFraction, i) => ({ id: i + 1, battleFraction }));
  const fills = (score: number) => rows.map((_, i) => fillOf(i, score, rows));
  // A row is half full at its own threshold. At 200, midway between 100 and 300, the first row is
  // full; at 300 the second reaches its half.
  expect([0, 100, 200, 300].map(fills)).toEqual([
    [0, 0, 0],
    [0.5, 0, 0],
    [1, 0, 0],
    [1, 0.5, 0],
  ]);
  // Past the last threshold the second half fills very slowly: 100 points above 600 give about
  // 0.5017.
  expect(fills(700)[2]).toBeCloseTo(0.5 + (100 / 29_700) * 0.5);
  expect([0, 300, 9999].map((score) => rowOfScore(score, rows))).toEqual([0, 1, 2]);
  // A score of 99 reaches no row. At 350 the second row is open if only the first was claimed, but
  // with the second claimed nothing is left, even though the first has no mark.
  const may = [isClaimable(99, {}, rows), isClaimable(350, { 1: 1 }, rows), isClaimable(350, { 2: 1 }, rows)];
  expect(may).toEqual([false, true, false]);
});

it('orders a fleet by kind, the sunk ships last', () => {
  DataCfg.constConfig = { gvgLeaderNums: 3, gvgEliteNums: 6 } as typeof DataCfg.constConfig;
  // Twenty ships, of which only ship 0 has s at 0 and counts as sunk.
  const mbs = Array.from({ length: 20 }, (_, u) => ({ u, s: u === 0 ? 0 : 3, gs: 1 }) as GVGMember);
  GameData.GuildData.guildBasic = { id: 8 } as typeof GameData.GuildData.guildBasic;
  GameData.GVGData.gvgMembers = { 8: { gid: 8, i: 1, n: '', z: 1, mc: 20, mbs } };
  const rows = getGVGStageList(Page.own);
  // 3 leaders, 6 elites and the 11 others are split into rows of three, so the last row has 2. A
  // row of kind -1 without ships comes first.
  expect(rows.map(({ kind, ships }) => [kind, ships.length])).toEqual([
    [-1, 0],
    [1, 3],
    [2, 3],
    [2, 3],
    [0, 3],
    [0, 3],
    [0, 3],
    [0, 2],
  ]);
  // The sunk ship keeps its place among the leaders but moves to the end of them.
  expect(rows[1]!.ships.map(({ u }) => u)).toEqual([1, 2, 0]);
  // Two zeros give an even half instead of a division by zero; otherwise it is the first part of
  // the sum, 1 / (1 + 3).
  expect([shareOf(0, 0), shareOf(1, 3)]).toEqual([0.5, 0.25]);
  expect(getGVGStageList(Page.enemy)).toEqual([]);
});
