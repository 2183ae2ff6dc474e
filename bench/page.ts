import { battleFrame } from './battleFrame';
import { lists } from './lists';
import { spritesVsPixi } from './sprites';
import { openWindow } from './windows';

/** Called by the runner, one after the other. */
Object.assign(window, {
  benches: {
    sprites: async () => ({ sprites_vs_pixi: await spritesVsPixi() }),
    lists,
    openWindow,
    battle: async () => ({ battle_frame_ms: await battleFrame() }),
  },
});
