import type { LoginAnswer } from '../src/data/answers';
import type { ConfigDocument } from '../src/data/DataCfg';
import { battleFrame } from './battleFrame';
import { lists } from './lists';
import { spritesVsPixi } from './sprites';
import { openWindow } from './windows';

/** What a player's client knows after the start. */
export interface Known {
  login: LoginAnswer;
  tables: ConfigDocument;
}

/** Called by the runner, one after the other. */
const benches: Record<string, (known: Known) => Record<string, number> | Promise<Record<string, number>>> = {
  sprites: async () => ({ sprites_vs_pixi: await spritesVsPixi() }),
  lists,
  window: async ({ login, tables }) => ({ open_window_ms: await openWindow(login, tables) }),
  battle: ({ tables }) => battleFrame(tables),
};
Object.assign(window, { benches });
