import { lists } from './lists';
import { spritesVsPixi } from './sprites';

/** Called by the runner, one after the other. */
Object.assign(window, { benches: { sprites: async () => ({ sprites_vs_pixi: await spritesVsPixi() }), lists } });
