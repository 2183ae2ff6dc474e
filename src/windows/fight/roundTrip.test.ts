/*
 * Plays whole battles of several modes with the real client code against a test server in the same
 * process. Http.transport is swapped for one that hands requests to that server and notes each
 * path, so a case can check what was asked as well as what was shown. Every case opens the fight
 * window, brings the battle to its end, waits for the result and closes the window. Server, player
 * and notes are made anew for each case, and the global state is put back afterwards.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { configDocument } from '../../../server/content';
import { hordeMonsters } from '../../../server/content/darkDoor';
import { enrich, testPlayer, testServer } from '../../../server/testing';
import { EventCenter } from '../../base/EventCenter';
import { BATTLE_TYPE } from '../../data/Const';
import { initCfgs } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData, resetGameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { stage } from '../../engine';
import { Http } from '../../manager/network/Http';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { registerPrefabs } from '../../prefabs';
import type { FightView } from './FightView';

registerPrefabs();
const views = ViewManager._ins;
/** Windows are loaded when they open, which takes real time. */
const PATIENCE_MS = 20_000;
/**
 * Used both as the troop saved for the dark door and as the line-up set by hand in the other
 * modes.
 */
const troop = [401, 101, 102, 201, 301];
let player: ReturnType<typeof testPlayer>;
/**
 * Paths of the requests; a failed one has its error message after a space.
 */
let asked: string[];

/**
 * Kept from before beforeEach overwrites it, so that afterEach can restore it.
 */
const { path } = ServerMsg;

beforeEach(() => {
  const game = testServer();
  // The account is enriched first and the player made again afterwards; the login of that second
  // player fills DataProxy below.
  enrich(testPlayer(game).account);
  player = testPlayer(game);
  initCfgs(configDocument);
  asked = [];
  ServerMsg.path = 'http://localhost';
  Http.transport = async (address, init) => {
    const text = await game.transport(address, init as never);
    const { errcode, errmsg } = JSON.parse(text);
    // The pathname drops host and query, which lets the entries be compared with the ServerMsg
    // paths.
    asked.push(new URL(address, 'http://localhost').pathname + (errcode ? ` ${errmsg}` : ''));
    return text;
  };
  vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
  DataProxy.fillFromLogin(player.login);
});

afterEach(() => {
  views.destroyAllView();
  stage.step(0);
  Http._ins.clearSerialize();
  resetGameData();
  ServerMsg.path = path;
  vi.restoreAllMocks();
});

/** Lets the game run, in frames of a twentieth of a second, until something holds. */
async function until(holds: () => unknown): Promise<void> {
  // The limit counts real time, while each round moves the game on by 0.05 seconds however long it
  // takes.
  const deadline = performance.now() + PATIENCE_MS;
  while (!holds()) {
    if (performance.now() > deadline) throw new Error(`Nothing came of it; asked: ${asked.join(', ')}`);
    stage.step(0.05);
    // Gives the event loop a turn. Awaiting settled promises alone would not let loading and other
    // pending work get through.
    await new Promise((resolve) => setImmediate(resolve));
  }
}

/**
 * player.ask answers synchronously and so bypasses the transport above; what a case asks while
 * preparing does not appear in asked.
 */
const merged = (path: string, form = '') => {
  const answer = player.ask(path, form);
  DataProxy.updateData(answer);
  return answer;
};

interface Case {
  /**
   * A function, because this table is built on loading, before beforeEach has made a player.
   */
  data?: () => object;
  /** Where its result is shown; the fight's own panel without one. */
  result?: string;
  /**
   * Each of these must have been asked; order and further requests do not matter.
   */
  asks: string[];
}

const cases: Partial<Record<keyof typeof BATTLE_TYPE, Case>> = {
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
      const { opponentList } = player.ask(ServerMsg.arena_opponent_show);
      return { areadChallengeId: opponentList[0].u, arenaFightType: 'challenge' };
    },
    result: ViewType.ArenaResultView,
    asks: [ServerMsg.arena_fight_show, ServerMsg.arena_fight_start, ServerMsg.arena_fight_end],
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
      merged(ServerMsg.dark_troop_save, `troop=${JSON.stringify({ 1: troop, 2: [], 3: [] })}`);
      // Asked again, since the first answer dates from before the troop was saved.
      GameData.DarkData = player.ask(ServerMsg.dark_show);
      const { equips: airDrop, battleId } = player.ask(ServerMsg.dark_fight_show);
      return { airDrop, battleId, monster: hordeMonsters(), jumpKill: 1 };
    },
    asks: [ServerMsg.dark_fight_start, ServerMsg.dark_fight_end],
  },
};

it.each(Object.entries(cases))(
  '%s is set up, fought, reported and left',
  async (name, { data, result, asks }) => {
    const battleType = BATTLE_TYPE[name as keyof typeof BATTLE_TYPE];
    views.showView(ViewType.FightView, { data: { battleType, ...data?.() } });
    await until(() => views.getViewComponent(ViewType.FightView));
    const fight = views.getViewComponent<FightView>(ViewType.FightView)!;
    if (battleType !== BATTLE_TYPE.DARK_DOOR) {
      await until(() => fight.fighters.some(({ camp }) => camp === 2));
      // A copy, so that changes to the seats cannot reach the other cases. The event then tells
      // the fight of the new line-up.
      fight.fightTroop[1] = [...troop];
      EventCenter.dispatchEvent(EventConst.FIGHT_CHANGE_HERO);
      await until(() => {
        // Pressed again in every round until the controls show, so a press that comes too early
        // does no harm.
        fight.onClickStart();
        return fight.controls.active;
      });
    }
    await until(() => fight.controls.active);
    if (battleType === BATTLE_TYPE.DARK_DOOR) {
      // One kill is enough; the battle is then ended by hand as a victory.
      await until(() => fight.kills > 0);
      fight.battleEnd(true);
    }
    await until(() => (result ? views.isShow(result) : fight.result.node.active));
    // Only failed requests contain a space, so a failure shows up here with its message.
    expect(asked.filter((path) => path.includes(' '))).toEqual([]);
    expect(asked).toEqual(expect.arrayContaining(asks));
    fight.onClickClose();
    expect(views.isShow(ViewType.FightView)).toBe(false);
  },
  60_000,
);
