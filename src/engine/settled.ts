import { assets } from './assets';
import { stage } from './Stage';

/** Nodes ask for more in their first frames, and again when that has arrived. */
const QUIET_FRAMES = 4;

/** When the screen is complete: nothing is on its way, nor asked for right after. A line that gives nothing ends it too. */
export function settled(patienceSeconds = 20): Promise<void> {
  return new Promise((done) => {
    const asker = {};
    let quiet = 0;
    let patience = patienceSeconds;
    const look = (seconds: number) => {
      quiet = assets.inFlight === 0 ? quiet + 1 : 0;
      patience -= seconds;
      if (quiet < QUIET_FRAMES && patience > 0) return;
      stage.offOwner(asker);
      done();
    };
    stage.on('frame', look, asker);
  });
}
