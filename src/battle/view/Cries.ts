import type { RowText } from '../../module/i18n/TextKey';
import type { BaseHero } from '../BaseHero';
import type { Camp } from '../types';

/** A passive skill that helps with every blow is named only so often, or its name would never leave the picture. */
const PAUSE_SECONDS = 4;
/** Skills of one side that are cast together are named one after the other. */
const STEP_SECONDS = 0.5;
/** What could not be said by then belongs to another moment. */
const PATIENCE_SECONDS = 3;

interface Cry {
  fighter: BaseHero;
  textKey: RowText;
  at: number;
}

/** Who names his skill when. */
export class Cries {
  private time = 0;
  private readonly last = new WeakMap<BaseHero, Cry>();
  private readonly waiting: Record<Camp, Cry[]> = { 1: [], 2: [] };
  private readonly freeAt: Record<Camp, number> = { 1: 0, 2: 0 };

  constructor(private readonly say: (fighter: BaseHero, textKey: RowText) => void) {}

  add(fighter: BaseHero, textKey: RowText): void {
    const last = this.last.get(fighter);
    if (!textKey || (last?.textKey === textKey && this.time - last.at < PAUSE_SECONDS)) return;
    const cry = { fighter, textKey, at: this.time };
    this.last.set(fighter, cry);
    this.waiting[fighter.camp].push(cry);
    this.next(fighter.camp);
  }

  /** Seconds as they are read. */
  step(dt: number): void {
    this.time += dt;
    this.next(1);
    this.next(2);
  }

  clear(): void {
    this.waiting[1] = [];
    this.waiting[2] = [];
  }

  private next(camp: Camp): void {
    const { waiting, time, freeAt } = this;
    while (waiting[camp].length > 0 && time >= freeAt[camp]) {
      const { fighter, textKey, at } = waiting[camp].shift()!;
      if (!fighter.isValid || fighter.realDie || time - at > PATIENCE_SECONDS) continue;
      freeAt[camp] = time + STEP_SECONDS;
      this.say(fighter, textKey);
    }
  }
}
