/** A player with the game's own server behind him, for tests that open windows and use them. */
import { afterAll, afterEach, beforeEach, expect, vi } from 'vitest';
import { configDocument } from '../../server/content';
import type { GameServer } from '../../server/GameServer';
import { type Mood, moody, repetitions } from '../../server/moods';
import { testPlayer, testServer } from '../../server/testing';
import { initCfgs } from '../data/DataCfg';
import { DataProxy } from '../data/DataProxy';
import { GameData, resetGameData } from '../data/GameData';
import { ServerMsg } from '../data/ServerMsg';
import { assets, setErrorReporter, stage, within } from '../engine';
import { Hold } from '../manager/Hold';
import { Http } from '../manager/network/Http';
import { pushes } from '../manager/network/pushes';
import { session } from '../manager/network/session';
import { Toast } from '../manager/Toast';
import { type Opening, ViewManager } from '../manager/ViewManager';
import type { WindowPath } from '../manager/ViewType';
import type { DataArgument, WindowOf } from '../manager/windowTypes';
import { registerPrefabs } from '../prefabs';

const PATIENCE_MS = 20_000;

export interface Play {
  game: GameServer;
  player: ReturnType<typeof testPlayer>;
  /** Requests so far, each with its body; one that goes out again after a lost answer is the same one. */
  asked: string[];
  /** A path whose requests the server refuses for now. */
  refused: string;
  /** How the line treats requests by their path. */
  moods: Record<string, Mood>;
  /** Logs in with the account as it is now. */
  enter(): void;
}

/** Fresh for each test of the file; what a test leaves open is closed. An error in a handler fails the test. */
export function playEachTest(): Play {
  const play = {} as Play;
  const { path } = ServerMsg;
  const errors: unknown[] = [];
  setErrorReporter((error) => errors.push(error));
  registerPrefabs();
  // A busy machine is slow, not cut off.
  within.patienceMs = 2 * PATIENCE_MS;
  beforeEach(() => {
    const game = testServer();
    const asked: string[] = [];
    const enter = () => {
      play.player = testPlayer(game);
      DataProxy.fillFromLogin(play.player.login);
    };
    Object.assign(play, { game, asked, enter, refused: '', moods: {} });
    initCfgs(structuredClone(configDocument));
    ServerMsg.path = 'http://localhost';
    const server = (address: string, init: RequestInit) => game.transport(address, init as never);
    const line = moody(server, (path) => (path === play.refused ? 'refused' : play.moods[path]));
    const isAgain = repetitions();
    Http.transport = (address, init) => {
      if (!isAgain(address, init))
        asked.push(
          `${new URL(address, 'http://localhost').pathname} ${String(init.body ?? '').replace(/&?time=\d+/, '')}`.trim(),
        );
      return line(address, init);
    };
    vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
    // Pictures and sounds are not there.
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    enter();
  });
  afterEach(() => {
    // Windows that lead back to the hub when they close would open it for nobody.
    const { uiView } = ViewManager._ins;
    uiView.isUnshow = true;
    ViewManager._ins.destroyAllView();
    stage.step(0);
    uiView.isUnshow = false;
    // What is still on its way belongs to a player who has left.
    session.next();
    Http._ins.clearSerialize();
    Hold.releaseEverything();
    resetGameData();
    ServerMsg.path = path;
    vi.restoreAllMocks();
    expect(errors.splice(0)).toEqual([]);
  });
  // What the last test has set off may still be on its way.
  afterAll(() => until(() => assets.inFlight === 0));
  return play;
}

/** What the client knows of the player now. Talk, recommendations and tokens are new each time. */
export const known = () =>
  JSON.parse(JSON.stringify(GameData, (key, value) => (/^token$|^Chat|Recommend/.test(key) ? undefined : value)));
const nothing = known();

/** What was known, and is something else now. */
export function changes(before: any, after: any, blank: any = nothing, at = ''): string[] {
  const text = JSON.stringify(before);
  if (text === JSON.stringify(after) || text === JSON.stringify(blank)) return [];
  if (!(before instanceof Object && after instanceof Object)) return [`${at} ${text} -> ${JSON.stringify(after)}`];
  return Object.keys(before).flatMap((key) => changes(before[key], after[key], blank?.[key], `${at}.${key}`));
}

/** Lets the game run until something holds. */
export async function until(holds: () => unknown, what = String(holds)): Promise<void> {
  const deadline = performance.now() + PATIENCE_MS;
  while (!holds()) {
    if (performance.now() > deadline) throw new Error(`Waited in vain for ${what}`);
    stage.step(0.05);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

/** From now on the player hears what the server pushes, as on the live channel. */
export function listen({ game, player }: Play): void {
  game.onPush = ({ uid, type, content }) => {
    if (uid !== player.login.uid) return;
    const push = pushes[type];
    push?.handle(push.json ? JSON.parse(content) : content);
  };
}

/** The window of that type, once it is open. */
export async function opened<Path extends WindowPath>(type: Path): Promise<WindowOf<Path>> {
  await until(() => ViewManager._ins.getView(type)?.active, type);
  return ViewManager._ins.getViewComponent(type)!;
}

export function open<Path extends WindowPath>(type: Path, ...[data]: DataArgument<Path>): Promise<WindowOf<Path>> {
  ViewManager._ins.showView(type, ...([{ data }] as Opening<Path>));
  return opened(type);
}
