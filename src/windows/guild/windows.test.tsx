/*
 * Plays the guild's windows against a game server that the tests hold in their hands: they turn
 * its clock, change its accounts and let a second player act on it. Every test starts from
 * `foundGuild`, then taps by calling the windows' own handlers and compares what the windows show
 * with GameData. Answers come later than the taps, so the steps wait with `opened` and `until`
 * before they go on. What the client must notice by itself is brought about behind its back,
 * through direct requests, dispatched events or a changed GameData.
 */
import { beforeEach, expect, it } from 'vitest';
import { enrich, testPlayer } from '../../../server/testing';
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type GetPath, ServerMsg } from '../../data/ServerMsg';
import { ask } from '../../manager/act';
import { Http } from '../../manager/network/Http';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { i18n, t } from '../../module/i18n/i18n';
import { showWhatCame } from '../main/anew';
import { updateRemain } from '../main/ticker';
import { listen, open, opened, playEachTest, until } from '../testKit';
import { GuildChatView } from './GuildChatView';
import { GuildMemberPost, openGuildView } from './GuildCtl';
import './guildWar/war';

const play = playEachTest();
const views = ViewManager._ins;
const HOUR = 3_600_000;
/** Its texts may come while the player is writing. */
const changeLanguage = () => {
  for (const write of i18n.writers) write();
};

// The account is enriched before the player enters, so that the client starts out with it.
beforeEach(() => {
  enrich(play.player.account);
  play.enter();
});

/**
 * Makes a promise of the callback. It hands over no answer: the tests read the result from
 * GameData afterwards.
 */
const state = (request: GetPath) => new Promise<void>((done) => ask({ get: request, end: done }));

/**
 * The guild's state is fetched first, since `openGuildView` has to know that there is no guild yet
 * to show the list for joining. It returns only when that list is gone, so later checks find the
 * hall alone.
 */
async function foundGuild(): Promise<any> {
  await state(ServerMsg.guild_show);
  openGuildView();
  const join = await opened(ViewType.GuildJoinView);
  expect(join.list.listData.length).toBeGreaterThan(3);
  join.onClickBtnCreate();
  const create = await opened(ViewType.GuildCreateView);
  create.eEditName.text = 'Herons';
  create.onClickBtnCreate();
  const guild = await opened(ViewType.GuildView);
  await until(() => !views.getView(ViewType.GuildJoinView));
  return guild;
}

it('founds a guild, walks through its hall and ends it', async () => {
  const guild = await foundGuild();
  expect(GameData.GuildData.guildBasic).toMatchObject({ name: 'Herons', position: 1 });
  (await opened(ViewType.GuildJoinAniView)).onClickClose();

  guild.hall.onClickSignBtn();
  const sign = await opened(ViewType.GuildSignInView);
  sign.onClickSign();
  await until(() => GameData.GuildData.guildSignDot === 0);
  sign.onClickClose();

  guild.onClickToggle('1');
  const talk = guild.ePage.getComponentsInChildren(GuildChatView)[0];
  // Counted before sending, so that the check below holds however many lines the chat already has.
  const lines = talk.ChatList.listData.length;
  talk.ChatEditBox.text = 'Ahoy';
  changeLanguage();
  talk.onClickBtnSend();
  await until(() => talk.ChatList.listData.length === lines + 1 && talk.ChatEditBox.text === '');
  guild.onClickToggle('0');

  guild.hall.onClickMember();
  const members = await opened(ViewType.GuildMemberView);
  members.onClickBtnExit();
  const disband = await opened(ViewType.GuildDisbandView);
  // The name has to match to the letter: the small h is refused with a toast, and only the second
  // try reaches the question whether to go on.
  disband.eEditBox.text = 'herons';
  disband.onClickBtnDisband();
  expect(Toast.show).toHaveBeenCalled();
  disband.eEditBox.text = 'Herons';
  changeLanguage();
  disband.onClickBtnDisband();
  (await opened(ViewType.CommonTipView)).onClickBtnSure();
  // An id of 0 is how the client knows a player without a guild.
  await until(() => GameData.GuildData.guildBasic.id === 0 && !views.getView(ViewType.GuildView));
});

it('takes a battlefield on the map of the war and settles its gains', async () => {
  const guild = await foundGuild();
  guild.hall.onClickWar(true);
  const map = await opened(ViewType.GuildWarView);
  const { list } = GameData.GuildWarData;
  // The map holds its fields in rows; flattened, they must be as many as the server listed.
  expect(map.map.listData.flat()).toHaveLength(list.length);

  (await open(ViewType.GuildWarInfoView, list.at(-1)!)).onClickChallenge();
  // Positions count from 1, so the last field of the list has the list's length as its position.
  await until(() => GameData.GuildWarData.pos === list.length);
  play.game.clock.turn(9 * HOUR);
  EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWARVIEW);
  (map as any).refetch.ask();
  const gains = await opened(ViewType.GuildWarGetRewardView);
  gains.onClickClose();
  // The settled record becomes an empty object, so its keys are counted.
  await until(() => Object.keys(GameData.GuildWarData.record).length === 0);
  map.onClickReward();
  const rewards = await opened(ViewType.GuildWarRewardView);
  expect(rewards.claimDot.active).toBe(true);
  rewards.onClickReward();
  await until(() => GameData.GuildWarData.got[1] && !rewards.claimDot.active);
});

/** The window of an empty battlefield, which another player takes meanwhile. */
async function seeTaken() {
  const guild = await foundGuild();
  guild.hall.onClickWar(true);
  await opened(ViewType.GuildWarView);
  // A uid of 0 marks a field that nobody holds.
  const field = GameData.GuildWarData.list.find(({ uid, battleGrade }) => uid === 0 && battleGrade < 6)!;
  // The window gets a copy, so a change to the entry in the list does not reach it by itself.
  const view = await open(ViewType.GuildWarInfoView, { ...field });
  listen(play);
  const bob = testPlayer(play.game, 'bob');
  enrich(bob.account);
  bob.ask('/guild/create', '&icon=3&notice=&verify=1&level=1&name=Gulls');
  bob.ask('/guild-war/occupy', `p=${field.pos}`);
  // Quitting the guild also gives up the field, which is how the tests empty it again.
  return { view, leave: () => bob.ask('/guild/quit', 'name=Gulls') };
}

it('tells what can be done with a battlefield as others come and go', async () => {
  const { view, leave } = await seeTaken();
  await until(() => view.btnLab.text === t('GUILD_151') && view.des.text.includes('Gulls'));
  leave();
  await until(() => view.btnLab.text === t('GUILD_146'));
});

// Here bob leaves before the client has dealt with his coming. Once no request is open any more, a
// late answer about him must not have filled the window again.
it('shows an empty battlefield as empty, though the name of who has just left comes late', async () => {
  const { view, leave } = await seeTaken();
  leave();
  await until(() => Http._ins.waiting === 0);
  expect([view.data.uid, view.btnLab.text]).toEqual([0, t('GUILD_146')]);
});

it('shows a settlement once, however often the map is redrawn while the server hears of it', async () => {
  const guild = await foundGuild();
  guild.hall.onClickWar(true);
  const map = await opened(ViewType.GuildWarView);
  const field = GameData.GuildWarData.list.find(({ uid, battleGrade }) => uid === 0 && battleGrade < 6)!;
  // These two requests go straight to the server, past the windows, so that there is something to
  // settle after nine hours.
  play.player.ask(ServerMsg.guild_war_train);
  play.player.ask(ServerMsg.guild_war_occupy, `p=${field.pos}`);
  play.game.clock.turn(9 * HOUR);
  (map as any).refetch.ask();
  (await opened(ViewType.GuildWarGetRewardView)).onClickClose();
  // Keeps the object itself: further down `!==` tells by identity that the answer has put a new
  // record in its place. Until then the old one is still there, and a redraw must not show it a
  // second time.
  const { record } = GameData.GuildWarData;
  EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWARVIEW);
  expect(views.isWanted(ViewType.GuildWarGetRewardView)).toBe(false);
  await until(() => GameData.GuildWarData.record !== record);
  expect((await opened(ViewType.GuildWarGetRewardView)).data).toMatchObject({ bg: field.battleGrade });
});

it('leads from the map to the hall when the war of the week is over', async () => {
  const guild = await foundGuild();
  guild.hall.onClickWar(true);
  const map = await opened(ViewType.GuildWarView);
  // `valid` is in seconds and the clock turns in milliseconds; the extra second carries it past
  // the end.
  play.game.clock.turn((GameData.GuildData.warInfo.valid + 1) * 1000);
  await open(ViewType.GuildWarInfoView, GameData.GuildWarData.list[0]!);
  (map as any).refetch.ask();
  await until(() => !views.getView(ViewType.GuildWarView) && views.isShow(ViewType.GuildView));
});

it('leads out whoever is sent away, with nothing tapped', async () => {
  const guild = await foundGuild();
  guild.hall.onClickWar(true);
  await opened(ViewType.GuildWarView);
  // Only the client's state changes here. The event then reaches `leaveIfExpelled`, which finds
  // the map of the war wanted and the guild gone.
  GameData.GuildData.guildBasic = { ...GameData.GuildData.guildBasic, id: 0 };
  EventCenter.dispatchEvent(EventConst.REFRESH_GUILD_VIEW);
  await opened(ViewType.MainView);
  expect([ViewType.GuildWarView, ViewType.GuildView].some((type) => views.isWanted(type))).toBe(false);
});

it('finds out what others did while the line was cut', async () => {
  const guild = await foundGuild();
  guild.hall.onClickWar(true);
  await opened(ViewType.GuildWarView);
  const { uid } = play.player.login;
  const bob = testPlayer(play.game, 'bob');
  bob.ask('/guild/join', `gid=${GameData.GuildData.guildBasic.id}`);
  // Comes before the removal, because it is as master that bob sends the player away.
  play.player.ask('/guild/update-post', `fid=${bob.login.uid}&position=${GuildMemberPost.Master}`);
  bob.ask('/friend/request', `fid=${uid}`);
  bob.ask('/chat/send-private-msg', `fid=${uid}&msg=Bye`);
  bob.ask('/guild/remove', `fid=${uid}`);
  // Nothing has told the client of all this; this call has to fetch it.
  showWhatCame();
  await opened(ViewType.MainView);
  await until(() => GameData.FriendData.requestDot && GameData.PlayerData.chatDot);
});

it('leads back to the hub when the player was sent away during a hunt', async () => {
  const guild = await foundGuild();
  guild.hall.onClickTrials();
  const hunt = await opened(ViewType.GuildTrialsView);
  // No event follows this time, so closing the hunt is the moment at which the loss is noticed.
  GameData.GuildData.guildBasic = { ...GameData.GuildData.guildBasic, id: 0 };
  hunt.onClickClose();
  await opened(ViewType.MainView);
  expect(views.getView(ViewType.GuildView)?.active).toBeFalsy();
});

it('shows the plunder once the coins have reached the score, and leads on when the battle is over', async () => {
  await foundGuild();
  const ship = (u: number, gs: number) => ({ u, n: '', a: 1, lvl: 1, p: 1, s: 3, fc: 3, gs, ft: 0, h: 101 });
  const fleet = (gid: number, u: number, gs: number) => ({ gid, i: 1, n: '', z: 1, mc: 1, mbs: [ship(u, gs)] });
  const { id } = GameData.GuildData.guildBasic;
  // The fleet under the own guild's id counts as the own one, the other as the enemy's.
  GameData.GVGData.gvgMembers = { [id]: fleet(id, play.player.login.uid, 9), 900001: fleet(900_001, 7, 3) };
  GameData.GVGData.gvg = { ...GameData.GVGData.gvg, stage: 3, round: 32, valid: 100 };
  const battle = await open(ViewType.GVGView);
  // Holds back the 2 coins still in flight: 9 - 2 = 7. The event below lands them and the label
  // reaches 9.
  battle.refreshProgress(false, 2);
  expect(battle.bar.ownLab.text).toBe('7');
  EventCenter.dispatchEvent(EventConst.REFRESH_GVGVIEWCOINANI, { num: 2, stageData: { u: 7 } });
  await until(() => battle.bar.ownLab.text === '9');

  // The day's battle ends: the server knows what comes next.
  GameData.GVGData.gvg = { ...GameData.GVGData.gvg, stage: 5 };
  // An attack lies over the fleets, which are out of sight and wait for its end.
  battle.node.opacity = 0;
  // With the fleets hidden, neither piece of news may show them or lead on; once they are visible,
  // the second one alone does.
  for (const news of [EventConst.REFRESH_GVGVIEW, EventConst.REFRESH_GVGFRISTTROOPVIEW])
    EventCenter.dispatchEvent(news);
  await until(() => Http._ins.waiting === 0);
  expect([battle.node.opacity, views.isWanted(ViewType.GVGFirstTroopView)]).toEqual([0, false]);
  battle.node.opacity = 255;
  EventCenter.dispatchEvent(EventConst.REFRESH_GVGFRISTTROOPVIEW);
  await opened(ViewType.GVGFirstTroopView);
  await until(() => !views.getView(ViewType.GVGView));
});

it('shows the new day in the windows that are open when it begins', async () => {
  const guild = await foundGuild();
  const { today, guild: hunter } = play.player.account;
  today.used.warFight = 5;
  // The best hunt carries today's number, so it counts until the day changes.
  Object.assign(hunter.hunt, { day: today.number, best: 700 });
  guild.hall.onClickWar(true);
  const map = await opened(ViewType.GuildWarView);
  await state(ServerMsg.guild_hunting_show);
  const hunt = await open(ViewType.GuildTrialsView);
  expect([map.fightLab.text, hunt.eMaxHurt.text]).toEqual(['0', '700']);
  // The server's clock and the client's countdown are moved by the same span, one in milliseconds,
  // the other in seconds. All 5 fights were used up, so the label goes from 0 back to 5.
  play.game.clock.turn(GameData.VarietyData.refreshRemainTime * 1000);
  updateRemain(GameData.VarietyData.refreshRemainTime);
  await until(() => map.fightLab.text === '5' && hunt.eMaxHurt.text === '0');
});
