import { isMiniGame } from '../data/builds';
import { Global } from '../data/Global';
import { assets, beingPainted, type Node, realTimers, shownSheets, stage } from '../engine';

const PAUSE_SECONDS = 1;
const POLL_SECONDS = 0.1;
// biome-ignore lint/plugin: of the device, not of a player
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

const MB = 2 ** 20;
const WATCH_SECONDS = 2;
/** Of the largest sheet: one more always fits, and a window's sheets don't each begin the search anew. */
const SHEET_BYTES = 16 * MB;

/** Sheets of windows that were closed, or are kept for the next time, stay only as long as there is room. */
export function keepSheetsSmall(windows: () => Iterable<{ node: Node }>): void {
  const budget = (isMiniGame() ? 120 : 200) * MB;
  const { sheets } = assets;
  const trim = () => {
    if (sheets.bytes <= budget - SHEET_BYTES) return;
    const resting = new Set(Array.from(windows(), ({ node }) => node).filter((node) => !node.active));
    const shown = [
      shownSheets(stage.root, (node) => resting.has(node)),
      ...Array.from(beingPainted, (node) => shownSheets(node)),
    ];
    sheets.trim(
      budget - 2 * SHEET_BYTES,
      shown.flatMap((sources) => [...sources]),
    );
  };
  sheets.onGrowth = trim;
  // What closes makes room, too.
  realTimers.add(trim, WATCH_SECONDS, Number.POSITIVE_INFINITY);
}
