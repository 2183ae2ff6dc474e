import { Const } from '../data/Const';

/**
 * The generator that decides a battle: critical hits, blocks, dodges and the chances of skills and effects. All fighters
 * share one, and the server replays it, so who draws, when and how often is part of the battle's outcome.
 */
export class Random {
  private seed = 0;
  private radCnt = 0;
  private lastRadNum = 0;

  /** The count of draws goes on. */
  setSeed(seed: number): void {
    this.seed = seed;
  }

  /** The next whole number from `min` up to, but without, `max`. */
  seedRandom(min = 0, max = 100): number {
    this.radCnt++;
    this.seed = (this.seed * Const.R_N + Const.R_C) % Const.R_M;
    this.lastRadNum = Math.floor(min + (this.seed / Const.R_M_F) * (max - min));
    return this.lastRadNum;
  }

  /** One draw, whatever the probability; it is a share of 1. */
  chance(probability: number): boolean {
    return this.seedRandom() < 100 * probability;
  }

  getRadNum(): number {
    return this.lastRadNum;
  }

  getRadCnt(): number {
    return this.radCnt;
  }
}
