/*
 * Tests what happens between players: private talks, friends, guild requests, guild chests and the
 * guild war. Each test starts a fresh server with four players, sends requests as one of them, and
 * checks what another one sees, has stored or was told by push. The order of requests matters
 * throughout, since most cases turn on somebody leaving or acting in between.
 */
import { expect, test } from 'vitest';
import { constConfig } from '../content/constants';
import { enrich, testPlayer, testServer } from '../testing';

const HOUR = 3_600_000;
const settings = 'icon=3&notice=&level=1';

/** Four players of one zone, and what each of them has heard from the server. */
function company() {
  const game = testServer();
  const heard: Record<number, Record<string, unknown>> = {};
  // Keeps the newest message of each type per player. Content that starts with a brace is parsed;
  // anything else, such as an empty string, is kept as text.
  game.onPush = ({ uid, type, content }) => {
    const told = /^\{/.test(content) ? JSON.parse(content) : content;
    heard[uid] = { ...heard[uid], [type]: told };
  };
  const player = (name: string) => {
    const one = testPlayer(game, name);
    enrich(one.account);
    // id is a ready piece of form data that names this player in others' requests. heard looks the
    // message up at the moment of the call, so it sees later pushes too.
    return Object.assign(one, { id: `fid=${one.login.uid}`, heard: (type: string) => heard[one.login.uid]?.[type] });
  };
  return { game, ann: player('ann'), bob: player('bob'), cleo: player('cleo'), dan: player('dan') };
}

test('a talk that one puts away stays with the other, with the lines that he has not read', () => {
  const { game, ann, bob } = company();
  ann.ask('/chat/send-private-msg', `${bob.id}&msg=Ahoy`);
  ann.ask('/chat/delete-private-msg', bob.id);
  expect(ann.ask('/chat/show-recent-chat').recentChatList).toEqual([]);
  expect(bob.ask('/chat/show-recent-chat')).toMatchObject({ chatDot: 1, recentChatList: [{ uid: ann.login.uid }] });
  expect(bob.ask('/chat/show-private-msg', ann.id).list).toMatchObject([{ msg: 'Ahoy' }]);
  bob.ask('/chat/send-private-msg', `${ann.id}&msg=Who is there?`);
  // Bob's answer brings the talk back for Ann with the new line alone; her own Ahoy, which she put
  // away, does not return.
  expect(ann.ask('/chat/show-private-msg', bob.id).list).toMatchObject([{ msg: 'Who is there?' }]);
  for (const one of [ann, bob]) one.ask('/chat/delete-all-private-msg');
  // Once both sides have put the talk away, nothing of it is left in the world.
  expect(game.store.world.conversations).toEqual({});
});

test('whoever finds no room, or is a friend already, holds up nobody else', () => {
  const { ann, bob, cleo, dan } = company();
  for (const one of [bob, cleo]) one.ask('/friend/request', ann.id);
  // Twice the limit is more than enough to leave no room in a friend list, without making real
  // players.
  const strangers = Array.from({ length: 2 * constConfig.friendLimit }, (_, i) => i + 1);
  bob.account.friends.list = strangers;
  expect(ann.ask('/friend/accept-all').friendUids).toEqual([cleo.login.uid]);
  // Bob had no room, so his request stays waiting while Cleo's is accepted.
  expect(ann.account.friends.requests).toEqual([bob.login.uid]);
  // Cleo is a friend by now, yet Dan, who comes last in the list, must still get his request.
  ann.ask('/friend/request-all', `fids=${JSON.stringify([cleo.login.uid, 7, dan.login.uid])}`);
  expect(dan.account.friends.requests).toEqual([ann.login.uid]);
  ann.account.friends.list = strangers;
  // With Ann's own list full, nobody can be accepted and the request as a whole fails.
  expect(ann.try('/friend/accept-all').errcode).toBe(40001);
});

test('a dot goes out when somebody else has taken away what it stood for', () => {
  const { ann, bob, cleo, dan } = company();
  bob.ask('/friend/request', ann.id);
  ann.ask('/friend/accept', bob.id);
  bob.ask('/friend/donate', ann.id);
  expect(ann.heard('friend:dot')).toMatchObject({ donateDot: 1 });
  // Ending the friendship takes the unclaimed donation with it, so Ann's dot must go out without
  // any request of hers.
  bob.ask('/friend/del', ann.id);
  expect(ann.heard('friend:dot')).toMatchObject({ donateDot: 0 });

  const { guildBasic } = ann.ask('/guild/create', `${settings}&verify=1&name=Herons`);
  bob.ask('/guild/join', `gid=${guildBasic.id}`);
  // Bob needs this position to be told about requests. verify changes after he has joined, so that
  // Cleo and Dan have to wait for approval.
  ann.ask('/guild/update-post', `${bob.id}&position=2`);
  ann.ask('/guild/update', `${settings}&verify=2`);
  // Run twice, because requests can end in two ways: turned down by the guild, or dropped when the
  // applicants found guilds of their own.
  const apply = () => {
    for (const one of [cleo, dan]) one.ask('/guild/join', `gid=${guildBasic.id}`);
    expect(bob.heard('guild:dot')).toEqual({ guildRequestDot: 1 });
  };
  apply();
  ann.ask('/guild/verify-request', 'all=true&agree=false');
  expect(bob.heard('guild:dot')).toEqual({ guildRequestDot: 0 });
  apply();
  for (const [i, one] of [cleo, dan].entries()) one.ask('/guild/create', `${settings}&verify=1&name=Gulls${i}`);
  expect(bob.heard('guild:dot')).toEqual({ guildRequestDot: 0 });
});

test('a chest that others were faster with says so', () => {
  const { game, ann, bob, cleo } = company();
  const { guildBasic } = ann.ask('/guild/create', `${settings}&verify=1&name=Herons`);
  for (const one of [bob, cleo]) one.ask('/guild/join', `gid=${guildBasic.id}`);
  ann.ask('/guild/ask');
  const [chest] = bob.ask('/guild/ask-list').guildAskList;
  // Fills in all helpers but one with made-up uids, so that Bob's help is the last that the chest
  // needs.
  game.store.world.guilds[guildBasic.id]!.asks[0]!.helpers = Array.from(
    { length: chest.needTime - 1 },
    (_, i) => i + 1,
  );
  bob.ask('/guild/help', ann.id);
  // Cleo hears an empty message that the list has changed, and Ann that her chest is full.
  expect([cleo.heard('guild:ask'), ann.heard('guild:dot')]).toEqual(['', { guildAskFullDot: 1 }]);
  expect(cleo.try('/guild/help', ann.id).errmsg).toContain('opened');
  // Whoever leaves before opening it himself gets what is in it.
  ann.ask('/guild/quit', 'name=Herons');
  expect(ann.account.mails[0]).toMatchObject({ letter: 'leftovers', rewards: chest.rewards });
});

test('a field whose holder leaves during the battle for it is won, and what he has gathered comes by mail', () => {
  const { game, ann, bob, cleo } = company();
  for (const [i, one] of [ann, bob, cleo].entries()) {
    one.ask('/guild/create', `${settings}&verify=1&name=Guild${i}`);
    // Gives line-up 1 a single hero, so that each of the three has a troop to send.
    one.account.story.troop[1] = [one.account.heroes[0]!.uuid];
  }
  const empty = ann.ask('/guild-war/show').list.find(({ uid, battleGrade }: any) => uid === 0 && battleGrade < 6);
  const p = `p=${empty.pos}`;
  ann.ask('/guild-war/occupy', p);
  // Ann has to hold the field for a while, or there would be no gains to mail to her.
  game.clock.turn(2 * HOUR);
  const troop = `troop=${JSON.stringify(bob.account.story.troop)}`;
  // Start and end send the same form, which still names Ann as holder although she leaves in
  // between.
  const fight = `${p}&o=${ann.login.uid}&${troop}`;
  bob.ask('/guild-war/fight-start', fight);
  ann.ask('/guild/quit', 'name=Guild0');
  expect(ann.account.mails[0]).toMatchObject({ letter: 'warGains', rewards: { velkCoin: expect.any(Number) } });
  // Nobody else takes it meanwhile.
  expect(cleo.try('/guild-war/occupy', p).errcode).toBe(40001);
  expect(bob.ask('/guild-war/fight-end', `win=true&${fight}`)).toMatchObject({ pos: empty.pos });
  // Fields are listed by position counted from 1, hence the index one lower.
  expect(cleo.ask('/guild-war/show').list[empty.pos - 1]).toMatchObject({ uid: bob.login.uid });
});
