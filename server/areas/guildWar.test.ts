import { expect, test } from 'vitest';
import { enrich, testPlayer, testServer } from '../testing';

const HOUR = 3_600_000;

/** Two players of one guild on a Wednesday afternoon, in the middle of a war. */
function atWar() {
  const game = testServer();
  const players = ['ann', 'bob'].map((name) => testPlayer(game, name));
  for (const { account } of players) enrich(account);
  const [ann, bob] = players as [(typeof players)[0], (typeof players)[0]];
  const { guildBasic } = ann.ask('/guild/create', '&icon=3&notice=&verify=1&level=1&name=Herons');
  bob.ask('/guild/join', `gid=${guildBasic.id}`);
  for (const { account } of players) account.story.troop[1] = [account.heroes[0]!.uuid];
  const troop = `troop=${encodeURIComponent(JSON.stringify({ 1: [ann.account.heroes[0]!.uuid], 2: [], 3: [] }))}`;
  const fight = (player: typeof ann, p: number, o: number, win: boolean) => {
    player.ask('/guild-war/fight-start', `&${troop}&p=${p}&o=${o}`);
    return player.ask('/guild-war/fight-end', `win=${win}&p=${p}&o=${o}&${troop}`);
  };
  return { game, ann, bob, fight };
}

test('a held field yields points until its time is over, and the gains wait to be seen', () => {
  const { game, ann } = atWar();
  const { list, warInfo } = ann.ask('/guild-war/show');
  expect(warInfo.open).toBe(1);
  expect(list.map((field: any) => field.pos)).toEqual(list.map((_: unknown, i: number) => i + 1));
  expect(ann.ask('/guild-war/train')).toMatchObject({ pos: list.length, after: { uid: ann.login.uid } });
  expect(ann.try('/guild-war/train').errcode).toBe(40001);

  game.clock.turn(2 * HOUR);
  expect(ann.ask('/guild-war/score-show').score).toBe(360);
  expect(ann.ask('/guild-war/score-got').got).toEqual({ 1: 1 });
  // The next threshold has yet to be reached.
  expect(ann.try('/guild-war/score-got')).toMatchObject({ errcode: 40001, errmsg: 'This is not finished yet.' });

  game.clock.turn(12 * HOUR);
  const over = ann.ask('/guild-war/show');
  expect(over).toMatchObject({ pos: 0, score: 1440, record: { ct: 1, oc: 8 * 3600 } });
  expect(ann.ask('/guild-war/commit-record')).toMatchObject({ rewards: { velkCoin: 32 }, record: {} });
});

test('a victory takes the field, protects it for an hour and drives the holder out', () => {
  const { game, ann, bob, fight } = atWar();
  const { list } = ann.ask('/guild-war/show');
  const guarded = list.find(({ uid }: any) => uid === -1);
  expect(fight(ann, guarded.pos, -1, false)).toMatchObject({ pos: 0, fightCnt: 4 });
  expect(fight(ann, guarded.pos, -1, true)).toMatchObject({ pos: guarded.pos, after: { protect: 3600 } });
  expect(bob.try('/guild-war/fight-show', `p=${guarded.pos}&o=${ann.login.uid}`).errcode).toBe(40001);

  game.clock.turn(HOUR);
  expect(fight(bob, guarded.pos, ann.login.uid, true).pos).toBe(guarded.pos);
  const lost = ann.ask('/guild-war/show');
  expect(lost).toMatchObject({ pos: 0, enemy: { [bob.login.uid]: 1 }, record: { ct: 2, un: bob.account.name } });
  expect(ann.ask('/guild-war/record').warRecord.map(({ ct }: any) => ct)).toEqual([7, 1, 6]);
  expect(ann.ask('/guild-war/revenge', `o=${bob.login.uid}`).pos).toBe(guarded.pos);
});

test('whoever leaves the guild ends no fight but his own', () => {
  const { game, ann, bob } = atWar();
  const { pos } = ann.ask('/guild-war/show').list.find(({ uid }: any) => uid === -1);
  const begin = ({ ask, account }: typeof ann) =>
    ask('/guild-war/fight-start', `troop=${JSON.stringify({ 1: [account.heroes[0]!.uuid] })}&p=${pos}&o=-1`);
  begin(bob);
  game.clock.turn(HOUR);
  begin(ann);
  bob.ask('/guild/quit');
  expect(Object.values(game.store.world.wars)).toMatchObject([{ fights: { [pos]: { by: ann.login.uid } } }]);
});

test('in truce nobody moves; the new week begins at nought and pays for the places', () => {
  const { game, ann } = atWar();
  ann.ask('/guild-war/train');
  game.clock.turn(2 * HOUR);
  ann.ask('/guild-war/show');
  game.clock.turn(5 * 24 * HOUR);
  expect(ann.ask('/guild-war/show')).toMatchObject({ pos: 0, score: 0, warInfo: { open: expect.any(Number) } });
  expect(ann.account.mails.map(({ letter }) => letter)).toEqual(expect.arrayContaining(['warGuild', 'warPerson']));
  expect(ann.account.war.settlements).toHaveLength(1);
});
