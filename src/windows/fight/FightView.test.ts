/*
 * Plays whole battles through the real fight screen against a server that runs inside the test.
 * Before each test the account is filled and Http.transport is led to that server, by a line that
 * notes the requests in asked; moods make single paths fail on purpose. setUp() and start() bring
 * a battle onto the field or into motion, and until() steps the game until a condition holds. A
 * table of cases drives one long test through the battle types; the tests after it look at single
 * rules such as music, resending and double taps.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { configDocument } from '../../../server/content';
import { hordeMonsters } from '../../../server/content/dark';
import { Dig } from '../../../server/content/digging';
import { type Mood, moody, repetitions } from '../../../server/moods';
import { runOf } from '../../../server/rules/events';
import { enrich, testPlayer, testServer } from '../../../server/testing';
import { EventCenter } from '../../base/EventCenter';
import { BATTLE_TYPE } from '../../data/Const';
import { initCfgs } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData, resetGameData } from '../../data/GameData';
import { MusicType, RecruitBuyType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { input, sound, stage } from '../../engine';
import { ask } from '../../manager/act';
import { Http } from '../../manager/network/Http';
import { SoundManager } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { registerPrefabs } from '../../prefabs';
import { showNewDay } from '../main/anew';
import type { FightData } from './battleTypes';
import '../activity/sanctum/SanctumCtl';
// A busy machine takes long to read its many modules: that is not the first battle's time.
import './FightView';
import type { FightView } from './FightView';
import { fightExtras } from './fightExtras';

registerPrefabs();
// Windows are loaded when they open, which takes real time.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });
/**
 * Shorter than the test timeout of 60 seconds, so that until() gives up first and its error can
 * list what was asked.
 */
const PATIENCE_MS = 40_000;
const views = ViewManager._ins;
const troop = [401, 101, 102, 201, 301];
let game: ReturnType<typeof testServer>;
let player: ReturnType<typeof testPlayer>;
/**
 * Paths the server has answered, in order and without repeats. A refusal carries its message after
 * a space, which is how the tests tell it from a success.
 */
let asked: string[];
/** Lines that misbehave, by path. */
let moods: Partial<Record<string, Mood>>;

/**
 * Kept from before the first test, since beforeEach overwrites it and afterEach has to put it
 * back.
 */
const { path } = ServerMsg;

beforeEach(() => {
  game = testServer();
  enrich(testPlayer(game).account);
  // Taken again after enrich() has changed the account; its login is what fills DataProxy below.
  player = testPlayer(game);
  initCfgs(configDocument);
  asked = [];
  ServerMsg.path = 'http://localhost';
  moods = {};
  // Made anew for each test, so that a request counts as a repeat only within the same test.
  const isAgain = repetitions();
  const line: typeof Http.transport = async (address, init) => {
    // The server answers before anything is noted: a request that a mood keeps from getting here
    // never shows up in asked.
    const text = await game.transport(address, init as never);
    const { errcode, errmsg } = JSON.parse(text);
    // Sending the same request again is part of normal play after a cut line. Leaving repeats out
    // lets a test expect exactly one entry for something that must count once.
    if (!isAgain(address, init))
      asked.push(new URL(address, 'http://localhost').pathname + (errcode ? ` ${errmsg}` : ''));
    return text;
  };
  // Whatever a battle costs and brings, it does so once.
  Http.transport = moody(line, (path) => moods[path] ?? (/\/fight-(start|end)$/.test(path) ? 'cut' : undefined));
  // Keeps messages off the screen but records them, so that a test can demand that none came.
  vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
  DataProxy.fillFromLogin(player.login);
});

afterEach(() => {
  // The mode's window comes back when the fight closes; it must not ask the next test's server.
  Http.transport = () => new Promise(() => undefined);
  views.destroyAllView();
  // Closing the fight may bring the window below back, so a second round is needed to remove that
  // one as well.
  views.destroyAllView();
  stage.step(0);
  Http._ins.clearSerialize();
  resetGameData();
  ServerMsg.path = path;
  vi.restoreAllMocks();
});

async function frame(): Promise<void> {
  // Game time moves only here, by 0.05 seconds a step, however long the step really takes. The
  // wait for setImmediate then lets pending promises go on, such as answers of the server and
  // windows being loaded.
  stage.step(0.05);
  await new Promise((resolve) => setImmediate(resolve));
}

/** Lets the game run, in frames of a twentieth of a second, until something holds. */
async function until(holds: () => unknown): Promise<void> {
  // Measured in real time, because loading windows takes real time while the game's own clock
  // stands between frames.
  const deadline = performance.now() + PATIENCE_MS;
  // Asked before the first frame: what already holds costs no game time.
  while (!holds()) {
    if (performance.now() > deadline) throw new Error(`Nothing came of it; asked: ${asked.join(', ')}`);
    await frame();
  }
}

/**
 * Asks as the test player, past the screen, and lets DataProxy take in the answer as if the game
 * had asked. Used where a battle's mode needs data that its own window would have loaded earlier.
 */
const merged = (path: string, form = '') => {
  const answer = player.ask(path, form);
  DataProxy.updateData(answer);
  return answer;
};

interface Case {
  /**
   * A function, because it needs the game and the player that beforeEach makes; the table itself
   * is built before either exists.
   */
  data?: () => object;
  /** Where its result is shown; the fight's own panel without one. */
  result?: string;
  /**
   * Must all be among the requests noted; their order and further requests aren't looked at.
   */
  asks: string[];
}

const HOUR = 3_600_000;
/**
 * Form field with three teams, of which only the first has heroes.
 */
const troopField = `troop=${JSON.stringify({ 1: troop, 2: [], 3: [] })}`;
const head = { headIcon: 1, headName: 'Ann', lvl: 'Level 1', power: 1 };
/** To the first day of the event's next run. */
function atEvent(event: Parameters<typeof runOf>[0]): void {
  // Goes day by day and stops at once if today is already a first day. On a second day it passes
  // over the rest of the run to reach the next one.
  while (runOf(event, game.clock.now).day !== 1) game.clock.turn(24 * HOUR);
}
const foundGuild = () => player.ask(ServerMsg.guild_create, '&icon=3&notice=&verify=1&level=1&name=Herons');

/**
 * Keyed by the names in BATTLE_TYPE, so a battle type added there without a case here fails the
 * type check.
 */
const cases: Record<keyof typeof BATTLE_TYPE, Case> = {
  BARRIER: { asks: [ServerMsg.barrier_show, ServerMsg.barrier_update_troop, ServerMsg.barrier_fight_end] },
  TOWER: {
    data: () => ({ largeStorey: 10 }),
    asks: [ServerMsg.tower_show, ServerMsg.tower_fight_start, ServerMsg.tower_fight_end],
  },
  TRIALS: {
    data: () => ({ type: 1, hardLv: 1 }),
    asks: [ServerMsg.fam_fight_show, ServerMsg.fam_fight_start, ServerMsg.fam_fight_end],
  },
  ARENA: {
    data() {
      // The opponent has to come from the server's own list, so the list is asked for first and
      // its first entry is challenged.
      const { opponentList } = player.ask(ServerMsg.arena_opponent_show);
      return { areadChallengeId: opponentList[0].u, arenaFightType: 'challenge' };
    },
    result: ViewType.ArenaResultView,
    asks: [ServerMsg.arena_fight_show, ServerMsg.arena_fight_start, ServerMsg.arena_fight_end],
  },
  ARENA_CROSS: {
    data() {
      GameData.ArenaCrossData = player.ask(ServerMsg.ranking_show);
      // The troop is saved before the match is asked for. setUp() puts no heroes on the field in
      // this mode, so this is where they come from.
      merged(ServerMsg.ranking_modify_troop, troopField);
      return { ...player.ask(ServerMsg.ranking_match), _type: 1, _myHeadData: head, _enemyHeadData: head };
    },
    result: ViewType.ArenaCrossFightEndView,
    asks: [ServerMsg.ranking_fight_start, ServerMsg.ranking_fight_end],
  },
  FRIEND_FIGHT: {
    data() {
      // A second player in the same game. Both get a troop of one hero, and the friend is entered
      // in the player's list before the fight with him is asked for.
      const friend = testPlayer(game, 'friend');
      for (const { account } of [friend, player]) account.story.troop[1] = [401];
      player.account.friends.list.push(friend.login.uid);
      const { enemyHeroes } = player.ask(ServerMsg.friend_fight_show, `op=${friend.login.uid}`);
      return { enemyHeroes, myHeroes: troop };
    },
    result: ViewType.GuildWarResultView,
    asks: [],
  },
  GUILD_BOSS: {
    data() {
      // The guild comes first, as the hunt belongs to it.
      foundGuild();
      merged(ServerMsg.guild_hunting_show);
      return {};
    },
    result: ViewType.GuildTrialsResultView,
    asks: [ServerMsg.guild_hunting_fight_show, ServerMsg.guild_hunting_fight_start, ServerMsg.guild_hunting_fight_end],
  },
  GUILD_WAR: {
    data() {
      foundGuild();
      const { list } = merged(ServerMsg.guild_war_show);
      // Any field with uid -1 will do; its position and uid go both to the server and to the
      // screen, so that the two speak of the same field.
      const { pos, uid } = list.find((field: { uid: number }) => field.uid === -1);
      const enemyHeroes = player.ask(ServerMsg.guild_war_fight_show, `p=${pos}&o=${uid}`);
      return { enemyHeroes, pos, uid, stageType: 1 };
    },
    result: ViewType.GuildWarResultView,
    asks: [ServerMsg.guild_war_fight_start, ServerMsg.guild_war_fight_end],
  },
  GVG: {
    data() {
      // From a Sunday over the registration on Monday to the first round.
      game.clock.turn(Date.parse('2026-07-05T12:00:00Z') - game.clock.now);
      foundGuild();
      // From Sunday noon this leads to Monday noon for signing up, and the 25 hours after it to
      // Tuesday, one in the afternoon.
      game.clock.turn(24 * HOUR);
      player.ask(ServerMsg.gvg_sign_up);
      game.clock.turn(25 * HOUR);
      const fleets = Object.values<any>(player.ask(ServerMsg.gvg_hall).gvgMembers);
      // The enemy is the first fleet that isn't the player's own guild, and of its members the
      // first whose s is above 0 is fought.
      const enemies = fleets.find(({ gid }) => gid !== player.account.guild.id);
      const ship = enemies.mbs.find(({ s }: { s: number }) => s > 0);
      const { enemyHeroes } = player.ask(ServerMsg.gvg_fight_show, `o=${ship.u}`);
      const plunder = { winNum: 3, failNum: 1 };
      return { enemyHeroes, uid: ship.u, stageData: ship, troop: { 1: troop }, enemyHeadData: head, ...plunder };
    },
    result: ViewType.ArenaCrossFightEndView,
    asks: [ServerMsg.gvg_fight_start, ServerMsg.gvg_fight_end],
  },
  TRY_HERO: {
    data() {
      atEvent('limitRecruit');
      const fightData = player.ask(ServerMsg.try_fight_show);
      // The hero to try must be one of those the server offers, hence the first of its list.
      return { fightData, tryId: fightData.availableHero.heroes[0].uuid };
    },
    result: ViewType.GuildWarResultView,
    asks: [],
  },
  LIMIT_BOSS: {
    data() {
      atEvent('limitRecruit');
      merged(ServerMsg.trial_show);
      return {};
    },
    asks: [ServerMsg.trial_fight_show, ServerMsg.trial_fight_start, ServerMsg.trial_fight_end],
  },
  DEGG_TRIAL: {
    data() {
      atEvent('doubleDan');
      player.ask(ServerMsg.double_dan_instance_show);
      return { troop: { 1: [], 2: [], 3: [] }, level: 1 };
    },
    asks: [ServerMsg.double_dan_fight_show, ServerMsg.double_dan_fight_start, ServerMsg.double_dan_fight_end],
  },
  LK_BOSS: {
    data() {
      merged(ServerMsg.linkage_challenge_show);
      return {};
    },
    asks: [
      ServerMsg.linkage_challenge_fight_show,
      ServerMsg.linkage_challenge_fight_start,
      ServerMsg.linkage_challenge_fight_end,
    ],
  },
  LK_DIG: {
    data() {
      merged(ServerMsg.linkage_explore_mode, 'diff=1');
      const { floor } = player.account.events.linkage.dig.run!;
      // The floor is laid out by the server, so the monster is looked up instead of assumed. Its
      // field is marked as opened directly in the account, without digging, before the fight there
      // is asked for.
      const pos = floor.event.indexOf(Dig.monster);
      floor.opened.push(pos);
      return { pos, lkDigData: player.ask(ServerMsg.linkage_explore_fight_show, `pos=${pos}&diff=1`) };
    },
    result: ViewType.GuildWarResultView,
    asks: [ServerMsg.linkage_explore_fight_start, ServerMsg.linkage_explore_fight_end],
  },
  SANCTUM: {
    data() {
      GameData.SanctumData = player.ask(ServerMsg.sanctum_show);
      return { pointType: 1 };
    },
    asks: [ServerMsg.sanctum_fight_start, ServerMsg.sanctum_fight_end],
  },
  DARK_DOOR: {
    data() {
      GameData.DarkData = player.ask(ServerMsg.dark_show);
      merged(ServerMsg.dark_troop_save, troopField);
      // Asked a second time because the first answer dates from before the troop was saved.
      GameData.DarkData = player.ask(ServerMsg.dark_show);
      const { equips: airDrop, battleId } = player.ask(ServerMsg.dark_fight_show);
      return { airDrop, battleId, monster: hordeMonsters(), jumpKill: 1 };
    },
    asks: [ServerMsg.dark_fight_start, ServerMsg.dark_fight_end],
  },
};

/** Opens the screen and, where a troop is to be chosen, puts five heroes on the field. */
async function setUp(name: keyof typeof cases): Promise<FightView> {
  const battleType = BATTLE_TYPE[name];
  views.showView(ViewType.FightView, { data: { battleType, ...cases[name].data?.() } as FightData });
  await until(() => views.getViewComponent(ViewType.FightView));
  const fight = views.getViewComponent(ViewType.FightView)!;
  // These two modes bring their troops with the data above, so there is no hero to put on the
  // field.
  if (battleType === BATTLE_TYPE.DARK_DOOR || battleType === BATTLE_TYPE.ARENA_CROSS) return fight;
  await until(() => fight.fighters.some(({ camp }) => camp === 2));
  // A copy, so that changes on the screen don't reach the list that the other tests share. The
  // event after it tells the screen of the change.
  fight.fightTroop[1] = [...troop];
  EventCenter.dispatchEvent(EventConst.FIGHT_CHANGE_HERO, { uuid: troop[0]!, changeType: 1 });
  // The figures arrive.
  for (let i = 0; i < 5; i++) await frame();
  return fight;
}

async function start(name: keyof typeof cases): Promise<FightView> {
  const fight = await setUp(name);
  // Some modes may begin without their setup panel; a tap is needed only where it is open.
  if (fight.setup.node.active) fight.onClickStart();
  await until(() => fight.controls.active);
  return fight;
}

it.each(Object.entries(cases))('%s is set up, fought, reported and left', async (name, { result, asks }) => {
  // Silenced as well as recorded. Further down only real Error objects fail the test, not plain
  // messages.
  const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const fight = await start(name as keyof typeof cases);
  // This mode isn't left to run to its own end: after the first kill the test ends it as a win.
  if (name === 'DARK_DOOR') {
    await until(() => fight.kills > 0);
    fight.battleEnd(true);
  }
  await until(() => (result ? views.isShow(result) : fight.result.node.active));
  expect(errors.mock.calls.filter(([error]) => error instanceof Error)).toEqual([]);
  expect(asked.filter((path) => path.includes(' '))).toEqual([]);
  expect(asked).toEqual(expect.arrayContaining(asks));
  fight.onClickClose();
  expect(views.isShow(ViewType.FightView)).toBe(false);
});

it("the sanctum's scene changes the fighters of both sides", async () => {
  const fight = await setUp('SANCTUM');
  // Replaces the first three effects by a single one before the start, when the effects are handed
  // to the fighters.
  GameData.SanctumData.mapInfo.buffs.splice(0, 3, { type: 'critical', val: 0.4 } as never);
  fight.onClickStart();
  await until(() => fight.fighters.every(({ isFightStart }) => isFightStart));
  // The lowest value of all is compared, so one fighter left out on either side is enough to fail.
  expect(Math.min(...fight.fighters.map(({ critical }) => critical))).toBeGreaterThan(0.4);
});

it('has music of its own for a boss', async () => {
  const change = vi.spyOn(SoundManager._ins, 'changeBGM');
  await setUp('GUILD_BOSS');
  expect(change.mock.lastCall).toEqual([MusicType.Boss]);
});

it('has no music behind the result, and plays it again for the next battle', async () => {
  const play = vi.spyOn(sound, 'playMusic');
  const stop = vi.spyOn(sound, 'stopMusic');
  const fight = await start('TRIALS');
  // One start and no stop from opening the screen into the battle: the music isn't begun a second
  // time when the fight starts.
  expect([play.mock.calls.length, stop.mock.calls.length]).toEqual([1, 0]);
  fight.battleEnd(true);
  expect(stop).toHaveBeenCalledOnce();
  fight.prepare();
  await until(() => play.mock.calls.length > 1);
  expect(play.mock.lastCall![0]).toBe('audio/music_fight');
});

it("leaves a sanctum boss's music on his field", async () => {
  merged(ServerMsg.sanctum_show);
  // The last point is a boss.
  player.account.sanctum.passed = 9;
  // Gives the fight something to go back to, so that the last check can tell a return from no
  // music at all.
  SoundManager._ins.changeBGM(MusicType.Main);
  GameData.SanctumData = player.ask(ServerMsg.sanctum_show);
  views.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.SANCTUM, pointType: 3 } });
  await until(() => views.getViewComponent(ViewType.FightView));
  // Checked as soon as the screen is there, before any tap: the boss's music belongs to the field
  // and not just to the battle.
  expect(SoundManager._ins.bgm).toBe(MusicType.Boss);
  views.getViewComponent(ViewType.FightView)!.leave();
  expect(SoundManager._ins.bgm).toBe(MusicType.Main);
});

it('a new day of the sanctum waits for the end of its battle', async () => {
  // dayFirst is set to 0 so that a value above 0 later proves that the data of the new day has
  // arrived.
  GameData.SanctumData = { ...player.ask(ServerMsg.sanctum_show), dayFirst: 0 };
  views.showView(ViewType.SanctumView);
  await until(() => views.getView(ViewType.SanctumView)?.active);
  const fight = await start('SANCTUM');
  game.clock.turn(24 * HOUR);
  showNewDay();
  await until(() => GameData.SanctumData.dayFirst > 0);
  // Twenty frames, one second of game time, in which the entrance could wrongly appear over the
  // battle.
  for (let i = 0; i < 20; i++) await frame();
  expect(views.isWanted(ViewType.SanctumEntranceAni)).toBe(false);
  fight.leave();
  await until(() => views.isShow(ViewType.SanctumEntranceAni));
});

it('what a lost recruit has brought is shown after the battle', async () => {
  player.account.stock.recruitRoll = 10;
  // The rolls were written into the account after the first login, so the game has to be filled
  // again to know of them.
  DataProxy.fillFromLogin(testPlayer(game).login);
  const { summon_senior } = ServerMsg;
  moods[summon_senior] = 'mute';
  const [end, done] = [vi.fn(), vi.fn()];
  ask({ post: summon_senior, body: { buyType: RecruitBuyType.RecruitRoll, buy10: true }, end, done });
  // The request has ended for the caller, yet done hasn't run: the outcome is still owed.
  await until(() => end.mock.calls.length);
  moods = {};
  const fight = await start('TRIALS');
  // With nothing under way any more, the silence of done means that it is held back and not merely
  // late.
  await until(() => Http._ins.waiting === 0);
  expect(done).not.toHaveBeenCalled();
  fight.leave();
  // One more request goes out after the battle, and done is awaited from there.
  ask({ get: ServerMsg.mail_show });
  await until(() => done.mock.calls.length);
});

it('counts what bursts with the end of a boss battle, and keeps the rage on its bar', async () => {
  const fight = await start('GUILD_BOSS');
  const [row] = fight.fighters.filter(fight.mode.isBossDamage!).map(({ resultData }) => resultData!);
  const { endFight } = fight.battle;
  // Adds 2000 damage at the very moment the battle is closed. Had the total been read before
  // endFight, the bar and the result below would lack it.
  fight.battle.endFight = function () {
    row!.reduceHp += 2000;
    endFight.call(this);
  };
  fight.battle.bossKBN = 3;
  fight.battleEnd(true);
  expect([fight.bossTop.damage.text.split('/')[0], fight.bossTop.rage.text]).toEqual([`${fight.bossDamage}`, '3']);
  await until(() => views.isShow(ViewType.GuildTrialsResultView));
  const { bossBoxN, progress } = views.getViewComponent(ViewType.GuildTrialsResultView)!.data;
  // The result window must get the same total that the bar shows, extra damage included.
  expect([bossBoxN, progress]).toEqual([1, fight.bossDamage]);
});

it('at the Gate a crate fills its own slot, whichever lands first', async () => {
  const fight = await start('DARK_DOOR');
  const [first, second] = [101, 201].map((id) => DataProxy.getDarkAirEquipsById(id)!.uuid);
  fight.battle.darkCurAirdropArr = [first!, second!];
  fight.horde.crate(first!, 0);
  fight.horde.crate(second!, 1);
  // Taps the second crate first. If slots were filled in order of arrival, the first slot would
  // light up instead of the second.
  fight.horde.sky.children[1]!.getComponent(ComButton)!.click();
  const filled = () => fight.horde.slots.children.map((slot) => slot.getChild('icon')!.active);
  await until(() => filled().includes(true));
  expect(filled()).toEqual([false, true, false, false, false]);
});

it('gives the music back to whatever lies below, and begins anew with all classes', async () => {
  SoundManager._ins.changeBGM(MusicType.Arena);
  const fight = await setUp('FRIEND_FIGHT');
  // A choice other than 0, so that the reset by prepare() can be seen.
  fight.setup.occupations.chosen = 3;
  fight.prepare();
  expect([fight.setup.occupations.chosen, SoundManager._ins.bgm]).toEqual([0, MusicType.Fight]);
  fight.leave();
  expect(SoundManager._ins.bgm).toBe(MusicType.Arena);
});

/**
 * Compares the whole entry, so a refused request, which carries a message, isn't counted.
 */
const times = (path: string) => asked.filter((one) => one === path).length;
const question = () => views.getViewComponent(ViewType.CommonTipView);

it('a result that did not get through is sent again when the player says so, and counts once', async () => {
  const fight = await start('TRIALS');
  moods = { [ServerMsg.fam_fight_end]: 'lost' };
  fight.battleEnd(true);
  // The second call contradicts the first. It must neither send another result nor turn the win
  // into a defeat, which the shown rewards prove at the end.
  fight.battleEnd(false);
  await until(question);
  expect([times(ServerMsg.fam_fight_end), fight.result.node.active]).toEqual([0, false]);
  moods = {};
  question()!.onClickBtnSure();
  await until(() => fight.result.node.active);
  expect([times(ServerMsg.fam_fight_end), times(ServerMsg.anti_check_with_compress)]).toEqual([1, 1]);
  expect(fight.result.rewardNode.active).toBe(true);
  // A tap beside the spoils is a tap anywhere.
  const { node } = fight.result.spoils;
  // Ten units inside the left edge of the spoils row. Pressing and releasing at the same point
  // makes a tap, and it has to close the screen as one on the veil does.
  const beside = node.toWorld({ x: -node.width / 2 + 10, y: 0 });
  input.begin(1, beside);
  input.end(1, beside);
  expect(views.isShow(ViewType.FightView)).toBe(false);
});

it('an enemy that cannot be described is asked for again, and nobody fights an empty field', async () => {
  moods = { [ServerMsg.tower_show]: 'lost' };
  views.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.TOWER, largeStorey: 10 } });
  await until(question);
  const fight = views.getViewComponent(ViewType.FightView)!;
  // The tap comes while there is no enemy; neither the battle nor its request may start.
  fight.onClickStart();
  await frame();
  expect([fight.controls.active, times(ServerMsg.tower_fight_start)]).toEqual([false, 0]);
  // A second kind of failure: this time the line works, but the answer is of no use.
  moods = { [ServerMsg.tower_show]: 'bare' };
  question()!.onClickBtnSure();
  // The old question has to vanish first, or the next wait would be content with it and prove
  // nothing.
  await until(() => !question());
  await until(question);
  moods = {};
  question()!.onClickBtnSure();
  await until(() => fight.fighters.some(({ camp }) => camp === 2));
});

it('takes nobody out of the troop for a tap that comes after the countdown to the next battle', async () => {
  const fight = await setUp('BARRIER');
  const troop = [...fight.fightTroop[1]!];
  // Taps the first hero's entry in the list and tells whether he is still in the troop afterwards.
  const tap = () => {
    const at = fight.setup.getListHeroItem(troop[0]!)!.toWorld({ x: 0, y: 0 });
    input.begin(1, at);
    input.end(1, at);
    return fight.fightTroop[1]!.includes(troop[0]!);
  };
  fight.prepare(true);
  for (let i = 0; i < 10; i++) await frame();
  expect(tap()).toBe(true);
  // The counterpart without a countdown: here the same tap does take him out, which shows that the
  // tap above really hit his entry.
  fight.prepare();
  for (let i = 0; i < 10; i++) await frame();
  expect(tap()).toBe(false);
});

it('fights on by itself only with a troop', async () => {
  const fight = await setUp('BARRIER');
  fight.fightTroop[1] = [];
  fight.prepare(true);
  await until(() => fight.fighters.some(({ camp }) => camp === 2));
  // Forty frames are two seconds of game time for a battle to start by mistake. No message may
  // appear either, as the player hasn't tapped anything.
  for (let i = 0; i < 40; i++) await frame();
  expect([fight.controls.active, vi.mocked(Toast.show).mock.calls]).toEqual([false, []]);
});

it('two taps start one battle; a start that failed can be tapped again, and held effects count once', async () => {
  const addSkills = vi.spyOn(fightExtras[BATTLE_TYPE.SANCTUM]!, 'addSkills');
  const fight = await setUp('SANCTUM');
  moods = { [ServerMsg.sanctum_fight_start]: 'lost' };
  fight.onClickStart();
  // Waits until the failed start is settled; otherwise the next taps would fall into the first
  // attempt.
  await until(() => Http._ins.waiting === 0);
  moods = {};
  expect(fight.controls.active).toBe(false);
  fight.onClickStart();
  fight.onClickStart();
  await until(() => fight.controls.active);
  // One start request reached the server, and over the failed and the good attempt together the
  // effects were added once.
  expect([times(ServerMsg.sanctum_fight_start), addSkills.mock.calls.length]).toEqual([1, 1]);
});

it('the battle stands still while the player thinks, and a duel that is left is lost once', async () => {
  const fight = await start('ARENA');
  await until(() => fight.fighters.some(({ isFightStart }) => isFightStart));
  fight.onClickPause();
  await until(() => views.getViewComponent(ViewType.FightPauseView));
  const pause = views.getViewComponent(ViewType.FightPauseView)!;
  expect(pause.restart.node.active).toBe(false);
  pause.onClickBack();
  await until(question);
  // Positions are taken while the question is open and compared after one second of game time; a
  // fighter still walking would have moved.
  const places = () => fight.fighters.map(({ x }) => x);
  const before = places();
  for (let i = 0; i < 20; i++) await frame();
  expect(places()).toEqual(before);
  question()!.onClickBtnSure();
  await until(() => views.isShow(ViewType.ArenaResultView));
  // Leaving goes through the normal end of the battle, which must be sent exactly once.
  expect([times(ServerMsg.arena_fight_end), player.account.arena.score]).toEqual([1, expect.any(Number)]);
});
