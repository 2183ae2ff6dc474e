/*
 * Checks how answers of the server are merged into GameData: which holder a key reaches, which of
 * two sources wins, and what counts as no news. Every test starts from a cleared state with two
 * owned heroes, and then sends an answer through updateData or a whole login through
 * fillFromLogin. Further tests cover the events that follow a merge, countdowns, and whether a
 * login of the test server has any field that goes unread.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { testPlayer, testServer } from '../../server/testing';
import { EventCenter } from '../base/EventCenter';
import { storage } from '../engine/storage';
import type { LoginAnswer, StateAnswer } from './answers';
import { Countdown } from './Countdown';
import { DataCfg } from './DataCfg';
import { DataProxy } from './DataProxy';
import { EventConst } from './EventConst';
import { GameData, GameDataBoolean, type Holders } from './GameData';
import { I18Global } from './Global';

/**
 * Loosely typed so that the cases can name holders by text.
 */
const state = GameData as Record<string, any>;
type Case = [what: string, answer: object, after: Partial<Record<keyof Holders, unknown>>];

// The two heroes let a case tell an untouched list from an emptied one.
beforeEach(() => {
  DataProxy.clearData();
  DataProxy.updateData({ heroes: [{ uuid: 101 }, { uuid: 205 }] } as StateAnswer);
});

// Each case gives an answer and the holders expected after it. A holder is compared as a whole, so
// a stray key in it fails the case, while holders that are not named go unchecked. Several cases
// send the same value by two ways with different numbers, to pin which one wins: groceryDot 1
// beats the 0 inside groceryInfo, but summonDot 1 loses to the freeDot 0 of summonInfo.
test.each<Case>([
  ['a dot of 0 goes out', { dailyDot: 0, noticeDot: 0 }, { TaskData: { dailyDot: 0 }, PlayerData: { noticeDot: 0 } }],
  ['an empty name is no news', { name: '', headImg: 0 }, { PlayerData: {} }],
  ['null is no news', { heroInfo: null, isMusic: null }, { HeroHasList: [101, 205], PlayerData: {} }],
  ['a new team level comes among the rewards', { rewards: { roleLevel: 7 } }, { PlayerData: { roleLevel: 7 } }],
  ['rewards without one keep it', { rewards: { gold: 7 } }, { PlayerData: {} }],
  ['the owned heroes follow', { heroInfo: { heroes: [{ uuid: 7 }] } }, { HeroHasList: [7] }],
  ['heroes win over those of heroInfo', { heroInfo: { heroes: [] }, heroes: [{ uuid: 7 }] }, { HeroHasList: [7] }],
  ['a dot is lost in the whole holder', { smithyDot: 0, smithy: { smithyDot: 1 } }, { FishingData: { smithyDot: 1 } }],
  [
    'a dot wins over the whole holder',
    { groceryDot: 1, groceryInfo: { groceryDot: 0, dailyDealDot: 0 } },
    { VarietyData: { groceryDot: 1, dailyDealDot: 0 } },
  ],
  [
    'summonInfo brings its own dot',
    { summonDot: 1, summonInfo: { freeDot: 0 } },
    { SummonData: { summonDot: 0, summonInfo: { freeDot: 0 } } },
  ],
  [
    'arenaInfo is spread over the arena',
    { arenaDot: 0, arenaInfo: { arenaDot: 1, honorFundDot: 2, arenaTicketLimit: 10 } },
    { ArenaData: { arenaDot: 1, honorFundDot: 2, arenaTicketLimit: 10, arenaInfo: expect.anything() } },
  ],
  [
    'the shop knows of the honour fund',
    { shopInfo: { honorFundDot: 1 }, dailyDealBuyMap: { pay1: 2 } },
    { ArenaData: { honorFundDot: 1 }, ShopData: { honorFundDot: 1, dailyDealBuyMap: { pay1: 2 } } },
  ],
  [
    'the best damage of the guild hunt',
    { guildHuntingInfo: { maxHurt: 5 }, maxHurt: 9, guildBasic: { id: 3 } },
    { GuildData: { guildHuntingInfo: { maxHurt: 5 }, maxHurt: 9, guildBasic: { id: 3 } }, PlayerData: { guildId: 3 } },
  ],
  [
    'single keys of the weekly event',
    { weekActDetail: { id: 1, dot: 0 }, weekAct: { dot: 1 } },
    { WeekActData: { id: 1, dot: 1 } },
  ],
  ['the newcomer event', { newbieInfo: { valid: 1 }, newbieValid: 9 }, { NewbieData: { valid: 9 } }],
  ['the boss of the theme', { LinkageChallengeInfo: { challengeDot: 0, fightDot: 1 } }, { linkageChallengeDot: 1 }],
  ['its dot alone', { LinkageChallengeInfo: { challengeDot: 1 }, challengeDot: 0 }, { linkageChallengeDot: 0 }],
  ['the dig map', { lkDig: { digDot: 0 } }, { lkDigData: { digDot: 0 }, linkageData: { digDot: 0 } }],
  [
    'the tournament',
    { gvgDot: 1, gvg: { gvgDot: 0 }, gvgGuilds: {} },
    { GVGData: { gvgDot: 0, gvg: { gvgDot: 0 }, gvgGuilds: {} } },
  ],
  [
    'the cross-server arena',
    { rankingInfo: { valid: 5 }, rankingStartRemain: 0, rankingDot: 1, rankingTop3: [] },
    { ArenaCrossData: { valid: 5 }, ArenaCrossRankingStartRemain: 0, ArenaCrossDot: 1, ArenaCrossRankingTop3: [] },
  ],
  ['unknown keys', { constructor: 1, GuildWarData: { pos: 1 } }, { GuildWarData: {} }],
])('an answer changes the state: %s', (_, answer, after) => {
  DataProxy.updateData(answer as StateAnswer);
  // The holder's name is the message, which tells what failed in a case with several holders.
  for (const [holder, value] of Object.entries(after)) expect(state[holder], holder).toEqual(value);
});

test('windows hear of a merge when all of it is done', () => {
  const heard: string[] = [];
  // Notes the star at the moment of the call. An event sent before heroTrial was merged would be
  // heard without the 3.
  const listener = (event: string) => () => heard.push(`${event} ${GameData.HeroTrialData.star}`);
  const events = ['REFRESH_PRIVILGEVIEW', 'UPDATE_RESOURCE', 'UPDATE_DOT', 'REFRESH_HEAD', 'UPDATE_MAIN_TASK'] as const;
  for (const event of events) EventCenter.onEvent(EventConst[event], listener(event));
  DataProxy.updateData({ shopInfo: {}, heroTrial: { star: 3 } } as StateAnswer);
  for (const event of events) EventCenter.offEvent(event);
  // Pins the order of the events too, and that each is heard once for the whole merge, not once
  // per key.
  expect(heard).toEqual(events.map((event) => `${event} 3`));
});

test('the login fills the state without a word, and a re-login empties it', () => {
  // The spy sees every event that is sent while the login fills the state.
  const told = vi.spyOn(EventCenter, 'dispatchEvent');
  // Some values come twice with different numbers: shopDot 1 and playCardRemainTime 60 at the top
  // win over 0 and 1 inside shopInfo. Others land under a new name, as rankingEndRemain does in
  // `valid`.
  DataProxy.fillFromLogin({
    token: 'abc',
    uid: 5,
    roleLevel: 9,
    guildId: 0,
    heroInfo: { heroes: [{ uuid: 101 }] },
    heroInitialQuality: { 101: 2 },
    shopInfo: { shopDot: 0, playCardRemainTime: 1 },
    shopDot: 1,
    playCardRemainTime: 60,
    rankingEndRemain: 30,
    doubleDanEnd: 99,
    springDot: 1,
    barrierConfigs: { 1: [{ id: 1 }] },
    thousandsDot: 1,
    configUrl: 'https://example.org/config.json',
  } as unknown as LoginAnswer);
  // Has to be asked before mockRestore, which also forgets the recorded calls.
  expect(told).not.toHaveBeenCalled();
  told.mockRestore();
  expect(GameData).toMatchObject({
    PlayerData: { token: 'abc', uid: 5, roleLevel: 9, guildId: 0 },
    HeroHasList: [101],
    HeroInitialQuality: { 101: 2 },
    ShopData: { shopDot: 1, playCardRemainTime: 60 },
    ArenaCrossData: { valid: 30 },
    DEggData: { doubleDanEnd: 99 },
    SpringData: { springDot: 1 },
  });
  expect(I18Global.thousandsDot).toBe(1);
  expect(DataProxy.getBarrierCfgById(1)).toHaveLength(1);

  // Set by hand to show that clearing also resets the flags outside GameData.
  GameDataBoolean.showGift = true;
  DataProxy.clearData();
  expect(GameData.PlayerData).toEqual({});
  expect(GameData.HeroHasList).toEqual([]);
  expect(GameDataBoolean.showGift).toBe(false);
  // Clearing empties the player's state but keeps the stage table that the login brought.
  expect(DataProxy.getBarrierCfgById(1)).toHaveLength(1);

  // The next login replaces that table even when it brings none, so stages of the former login do
  // not remain.
  DataProxy.fillFromLogin({ token: 'def', uid: 6, heroInfo: { heroes: [] } } as unknown as LoginAnswer);
  expect(DataCfg.barrierConfigs).toEqual({});
});

test('the reminder of full arena tickets comes back once tickets were used', () => {
  GameData.ArenaData.arenaTicketLimit = 5;
  // Marks the reminder as already shown; the storage gives the number back as text.
  storage.set('AreanTickTip', 1);
  // With 5 of 5 tickets the mark stays. With 4 the tickets are no longer full and the mark falls
  // back to 0, so the reminder may come again.
  DataProxy.updateData({ resource: { arenaTicket: 5 } });
  expect(storage.get('AreanTickTip')).toBe('1');
  DataProxy.updateData({ resource: { arenaTicket: 4 } });
  expect(storage.get('AreanTickTip')).toBe('0');
});

test('a countdown goes on from the moment when it came', () => {
  // A fixed clock makes the seconds exact; advancing the timers moves the date along with it.
  vi.useFakeTimers({ now: 1_000_000 });
  DataProxy.updateData({ guildAskCoolDown: 10 });
  vi.advanceTimersByTime(2900);
  // Of 10 seconds 2.9 have passed, and the begun second still counts as left: 7.1 becomes 8.
  expect(Countdown.left('guildOpen', GameData.GuildData.guildAskCoolDown)).toBe(8);
  vi.advanceTimersByTime(60_000);
  // Long past its end the countdown stays at 0 and does not turn negative.
  expect(Countdown.left('guildOpen', GameData.GuildData.guildAskCoolDown)).toBe(0);
  // A device whose clock is set back counts on.
  vi.setSystemTime(0);
  // By now 62.9 seconds have passed, so 100 leaves 37.1, shown as 38. The jump back to 0 neither
  // returns these seconds nor stops the count: 7 seconds later 31 are left.
  expect(Countdown.left('guildOpen', 100)).toBe(38);
  vi.advanceTimersByTime(7000);
  expect(Countdown.left('guildOpen', 100)).toBe(31);
  // A name whose start was never noted gives the full value.
  expect(Countdown.left('never came', 10)).toBe(10);
  vi.useRealTimers();
});

test('every field of a login has its rule', () => {
  // Uses a login made by the test server instead of a hand-written one, so a field added there is
  // covered without touching this test.
  const { login } = testPlayer(testServer());
  const merged = new Set<unknown>();
  // Notes each key that the merge reads and passes the real value on, so the merge runs as usual.
  const get = (answer: LoginAnswer, key: keyof LoginAnswer) => {
    merged.add(key);
    return answer[key];
  };
  DataProxy.fillFromLogin(new Proxy(login, { get }));
  // Where the tables are is asked for by the start.
  expect(Object.keys(login).filter((key) => !merged.has(key))).toEqual(['configUrl']);
});
