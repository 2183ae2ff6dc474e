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

  private shield = 0;
  private sheildLimit = 0;
  private lifeShield = 0;

  constructor(private readonly owner: BaseHero) {}

  getShield(): number {
    return this.shield;
  }

  /** Full size of the present shield. */
  getShieldLimit(): number {
    return this.sheildLimit;
  }

  /** Healing beyond the maximum of life that was turned into a shield. */
  getLifeShield(): number {
    return this.lifeShield;
  }

  /** Only a larger shield replaces the present one. */
  addShield(amount: number, source: ShieldSource): void {
    if (!(amount > 0)) return;
    this.owner.showBloodBar();
    if (this.shield >= amount) return;
    this.shield = amount;
    this.sheildLimit = amount;
    this.buffObj = source;
  }

  removeShield(): void {
    this.shield = 0;
    this.sheildLimit = 0;
  }

  addLifeShield(amount: number): void {
    if (amount > 0) this.lifeShield = Math.min(this.owner.life, this.lifeShield + amount);
  }

  /** The shield goes first, then the life shield; the rest was taken from life. */
  takeDamage(damage: number): void {
    if (!(damage > 0)) return;
    const rest = damage - this.shield;
    if (this.shield > 0) {
      this.shield -= damage;
      if (this.shield <= 0) {
        this.removeShield();
        if (this.buffObj?.buffInfo.contactShield) this.buffObj.expireVisual();
      }
    }
    if (rest > 0) this.lifeShield = Math.max(0, this.lifeShield - rest);
  }
}
