/*
 * Measures how fast battles are simulated and how much memory they leave behind, with no view.
 * `battleFigures` loads the tables first, because `battle` picks its heroes from them, then plays
 * rows of seeded battles through `play`. Speed comes from processor time, memory from the heap
 * before and after.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { configDocument } from '../server/content';
import { playBattle } from '../src/battle/randomBattles';
import { DataCfg, initCfgs } from '../src/data/DataCfg';

// The flag must be set before the new context is made, as only contexts made afterwards get a
// `gc`.
setFlagsFromString('--expose-gc');
const collect = runInNewContext('gc') as () => void;

/** Five heroes against five others, with all their skills. */
function battle(seed: number, limit?: number): number {
  const heroes = DataCfg.hero.filter(({ typeDistinguish }) => typeDistinguish === 1);
  const troop = (from: number) =>
    [0, 1, 2, 3, 4].map((i) => ({ heroId: heroes[(from + i) % heroes.length]!.uuid, stars: 99, quality: 99 }));
  return playBattle([troop(seed * 10), troop(seed * 10 + 5)], { seed, limit }).seconds;
}

/** Figures of the battle without a screen: simulated seconds a second of processor time, and what a battle leaves. */
export function battleFigures(): Record<string, number> {
  initCfgs(configDocument);
  const play = (from: number, count: number, limit?: number) => {
    let seconds = 0;
    for (let i = 0; i < count; i++) seconds += battle(from + i, limit);
    return seconds;
  };
  // Warms up the compiler, so that the timed battles run optimized code.
  play(0, 50);
  const started = process.cpuUsage();
  const seconds = play(50, 100);
  const { user } = process.cpuUsage(started);
  collect();
  const before = process.memoryUsage().heapUsed;
  play(0, 1000, 4);
  // Without collecting on both sides, garbage would count as kept memory.
  collect();
  const kept = process.memoryUsage().heapUsed - before;
  return { battle_speed: seconds / (user / 1e6), battle_leak_kb: Math.max(0, kept / 1000 / 1024) };
}
