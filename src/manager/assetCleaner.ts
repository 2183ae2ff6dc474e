import { Global } from '../data/Global';
import { assets, realTimers } from '../engine';

const PAUSE_SECONDS = 1;
const POLL_SECONDS = 0.1;
let isWaiting = false;

/**
 * Mini-game hosts end a game that takes too much memory: around a battle, what nobody shows is let go there, as soon as
 * nothing is on its way.
 */
export function cleanAssetsSoon(seconds = PAUSE_SECONDS): void {
  const { isWXQUILL, isWXTOVA, isTTTOVA, isALITOVA } = Global;
  if (isWaiting || !(isWXQUILL || isWXTOVA || isTTTOVA || isALITOVA)) return;
  isWaiting = true;
  realTimers.add(
    () => {
      isWaiting = false;
      if (assets.inFlight > 0) cleanAssetsSoon(POLL_SECONDS);
      else assets.sweep();
    },
    seconds,
    1,
  );
}
