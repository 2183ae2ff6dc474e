import type { HeroDieEvent } from '../../../battle/types';
import { DataProxy } from '../../../data/DataProxy';

const FIRST_MONSTER = 701;
const KINDS = 9;
const SECOND = 10;
const OWN = 1;

/** What the battle skill is paid with: it grows with time and with kills, up to the price of one shot. */
export class DarkEnergy {
  current = 0;
  private nextIn = 1;

  constructor(readonly limit: number) {}

  get isFull(): boolean {
    return this.current >= this.limit;
  }

  fill(): void {
    this.current = this.limit;
  }

  spend(amount: number): void {
    this.current = Math.max(0, this.current - amount);
  }

  /** Seconds of the battle. */
  update(dt: number): void {
    this.nextIn -= dt;
    if (this.nextIn > 0) return;
    this.nextIn = 1;
    this.gain(SECOND);
  }

  herodie({ camp, heroId }: HeroDieEvent): void {
    const kind = heroId - FIRST_MONSTER + 1;
    if (camp !== OWN && kind >= 1 && kind <= KINDS) this.gain(kind);
  }

  private gain(condition: number): void {
    this.current = Math.min(this.limit, this.current + (DataProxy.getDarkEnergyByCon(condition) ?? 0));
  }
}
