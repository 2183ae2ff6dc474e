/*
 * Plays the guild routes with one or two players on a test server whose clock can be turned
 * forward. The tests follow a guild from founding through entry and handover to its end, then the
 * captains' part, the daily draw and hunt, and the names in each language. The steps within a test
 * build on each other, so their order matters. Where chance plays a part, the tests check lower
 * bounds or conditions instead of exact values.
 */
import { expect, test } from 'vitest';
import { captains } from '../content/captains';
import { foundedGuilds } from '../content/guilds';
import { foreignGuilds, sailors } from '../content/gvg';
import { namesOf } from '../content/names';
import { enrich, stamp, testPlayer, testServer } from '../testing';

const HOUR = 3_600_000;
/**
 * With verify=2 entry goes by request, which is why the search below answers with status 2.
 */
const settings = 'icon=3&notice=&verify=2&level=1';

/**
 * Both players can pay, but just ann has a guild afterwards, as its master and single member.
 */
function founded() {
  const game = testServer();
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  for (const { account } of [ann, bob]) enrich(account);
  const { guildBasic } = ann.ask('/guild/create', `&${settings}&name=Herons`);
  return { game, ann, bob, id: guildBasic.id as number };
}

test('a guild is founded, entered by request, and handed over', () => {
  const { ann, bob, id } = founded();
  expect(ann.try('/guild/create', `&${settings}&name=Herons2`).errcode).toBe(40001);
  // Names are compared without regard to case, so this one counts as taken.
  expect(bob.try('/guild/create', `&${settings}&name=herons`).errcode).toBe(40001);
  expect(ann.ask('/guild/show')).toMatchObject({ guildBasic: { name: 'Herons', position: 1 }, guildSignDot: 1 });

  expect(bob.ask('/guild/search', 'gid=Heron').guildSearchList).toMatchObject([{ status: 2 }]);
  bob.ask('/guild/join', `gid=${id}`);
  expect(bob.ask('/guild/search', `gid=${id}`).guildSearchList[0].status).toBe(3);
  const decision = `fid=${bob.login.uid}&all=false&agree=true`;
  // Bob has merely applied, so he can't decide on his own request.
  expect(bob.try('/guild/verify-request', decision).errcode).toBe(40001);
  ann.ask('/guild/verify-request', decision);
  expect(bob.ask('/guild/show')).toMatchObject({ guildBasic: { id, position: 3 }, firstJoinGuild: 1 });

  expect(bob.try('/guild/remove', `fid=${ann.login.uid}`).errcode).toBe(40001);
  // Giving away the master's post makes ann a plain member, so her quitting leaves the guild
  // standing.
  ann.ask('/guild/update-post', `fid=${bob.login.uid}&position=1`);
  expect(ann.ask('/guild/quit').guildBasic.id).toBe(0);
  // The master has to type the guild's name exactly, case included, before it is ended.
  expect(bob.try('/guild/quit', 'name=herons').errcode).toBe(40001);
  expect(bob.ask('/guild/quit', 'name=Herons').guildBasic.id).toBe(0);
  expect(bob.ask('/guild/search', `gid=${id}`).guildSearchList).toEqual([]);
});

test('captains come to a lone master, help with chests and talk', () => {
  const { game, ann } = founded();
  // Half a day gives captains the time to apply to a guild that has one member.
  game.clock.turn(12 * HOUR);
  expect(ann.ask('/guild/request-record').guildRequestList.length).toBeGreaterThan(2);
  const { guildMember } = ann.ask('/guild/verify-request', 'all=true&agree=true');
  expect(guildMember.length).toBeGreaterThan(3);

  expect(ann.ask('/guild/ask')).toMatchObject({ guildAskExist: 1, guildAskCoolDown: 3600 });
  expect(ann.try('/guild/ask').errcode).toBe(40001);
  // The chest has just been asked for and lacks helpers, so there is nothing to fetch yet.
  expect(ann.try('/guild/ask-got').errcode).toBe(40001);
  game.clock.turn(12 * HOUR);
  const state = ann.ask('/guild/show');
  expect(state.guildMsgList.length).toBeGreaterThan(5);
  // Whether enough captains have helped by now is not certain, so the reward is looked at if the
  // chest is full.
  if (state.guildAskFullDot) expect(Object.keys(ann.ask('/guild/ask-got').rewards)).not.toEqual([]);
});

test('a day has one draw, each box of the hunt once, and the place is paid for in the morning', () => {
  const { game, ann } = founded();
  ann.ask('/guild/sign');
  expect(ann.try('/guild/sign').errcode).toBe(40001);

  const troop = `troop=${encodeURIComponent(JSON.stringify({ 1: [ann.account.heroes[0]!.uuid], 2: [], 3: [] }))}`;
  const hunt = (hurt: number) => ann.fight('/guild-hunting', `win=false&${troop}&h=${hurt}`);
  const first = hunt(12_000);
  expect(first.guildHuntingInfo).toMatchObject({ maxHurt: 12_000, hurtRewardGot: { 1: 1, 2: 1, 3: 1 } });
  // Every box within reach of 9000 was already opened by the blow of 12,000, so the second hunt
  // brings the plain spoils.
  expect(hunt(9000).rewards.velkCoin).toBeLessThan(first.rewards.velkCoin);
  const { list, myRank } = ann.ask('/guild-hunting/rank');
  expect(list).toContainEqual(myRank);
  // The newest blow stands first.
  expect(ann.ask('/guild-hunting/record')).toMatchObject([{ h: 9000 }, { h: 12_000 }]);

  game.clock.turn(24 * HOUR);
  // Yesterday's draw and best blow no longer count, though nobody has reset them by a request.
  expect(ann.ask('/guild/show')).toMatchObject({ guildSignDot: 1, maxHurt: 0 });
  expect(ann.account.mails[0]!.letter).toBe('hunt');
});

test('names captains and guilds, and tells what they say, in the language of each player', () => {
  const game = testServer();
  const ask = (path: string, lang: string, form = '') => {
    const { login } = testPlayer(game, lang);
    // The request is made by hand here because it must carry the language in its headers.
    return JSON.parse(game.handle(path, 'POST', { authorization: login.token, lang }, `${form}&${stamp()}`)).data;
  };
  // English is asked again at the end, to show that answers in other languages leave nothing
  // behind.
  const seen = ['en', 'zh', 'tw', 'en'].map((lang) => {
    // The Chinese name finds the guild for English players too, as the search looks through all
    // names of a guild.
    const [guild] = ask('/guild/search', lang, 'gid=海燕').guildSearchList;
    return [guild.guildBasic.name, guild.guildBasic.notice.slice(0, 4), /[a-z]/i.test(guild.guildMember[0].n)];
  });
  const everybody = [...captains, ...foundedGuilds, ...foreignGuilds].map(({ name }) => name).concat(sailors);
  // The second name must be made of Han characters, with at most one middle dot between two parts;
  // whatever fails is listed by name.
  expect(everybody.filter((name) => !/^\p{Script=Han}+(·\p{Script=Han}+)?$/u.test(namesOf(name)[1]!))).toEqual([]);
  expect(seen).toEqual([
    ['Storm Petrels', 'Hunt', true],
    ['海燕', expect.stringMatching(/^\p{Script=Han}/u), false],
    ['海燕', expect.stringMatching(/^\p{Script=Han}/u), false],
    ['Storm Petrels', 'Hunt', true],
  ]);
});
