import type { BaseHero } from './BaseHero';

/** The effect that granted a shield. */
export interface ShieldSource {
  readonly buffInfo: { readonly contactShield?: number };
  /** Ends the picture of the effect, not the effect. */
  expireVisual(): void;
}

/** What takes damage before a fighter's life does, and how long the bar over its head is to be seen. */
export class BloodBar {
  /** The granting effect of the last shield; the shield goes when this effect ends. */
  buffObj: ShieldSource | null = null;
  /** Battle time at which the bar hides again. */
  shownUntil = 0;

  private sheild = 0;
  private sheildLimit = 0;
  private lifeSheild = 0;

  constructor(private readonly owner: BaseHero) {}

  getSheild(): number {
    return this.sheild;
  }

  /** Full size of the present shield. */
  getSheildLimit(): number {
    return this.sheildLimit;
  }

  /** Healing beyond the maximum of life that was turned into a shield. */
  getLifeSheild(): number {
    return this.lifeSheild;
  }

  /** Only a larger shield replaces the present one. */
  addSheild(amount: number, source: ShieldSource): void {
    if (!(amount > 0)) return;
    this.owner.showBloodBar();
    if (this.sheild >= amount) return;
    this.sheild = amount;
    this.sheildLimit = amount;
    this.buffObj = source;
  }

  removeSheild(): void {
    this.sheild = 0;
    this.sheildLimit = 0;
  }

  addLifeSheild(amount: number): void {
    if (amount > 0) this.lifeSheild = Math.min(this.owner.life, this.lifeSheild + amount);
  }

  /** The shield goes first, then the life shield; the rest was taken from life. */
  takeDamage(damage: number): void {
    if (!(damage > 0)) return;
    const rest = damage - this.sheild;
    if (this.sheild > 0) {
      this.sheild -= damage;
      if (this.sheild <= 0) {
        this.removeSheild();
        if (this.buffObj?.buffInfo.contactShield) this.buffObj.expireVisual();
      }
    }
    if (rest > 0) this.lifeSheild = Math.max(0, this.lifeSheild - rest);
  }
}
