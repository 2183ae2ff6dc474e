import type { Carrying, EventName } from '../base/EventCenter';
import type { RowText, TextKey } from '../module/i18n/TextKey';
import type { BaseHero } from './BaseHero';

export interface NumberLook {
  isCritical?: boolean;
  /** True damage, which no defence lowers. */
  isReal?: boolean;
  isEnergy?: boolean;
}

/** Style of a word over a fighter: a great skill costs energy; a combat word is "dodged", "blocked" or "immune". */
export type WordStyle = 'great' | 'skill' | 'buff' | 'debuff' | 'combat';

/** The combat words. What skills and effects say stands in their rows. */
export const combatWords = {
  dodged: 'HERO_ATTRIBUTE_16',
  immune: 'HERO_ATTRIBUTE_48',
  blocked: 'HERO_ATTRIBUTE_49',
} satisfies Record<string, TextKey>;

/**
 * What a battle shows for a moment and what others may hear of it. Lasting things (figures, bars, bullets, effects) are
 * not told: who draws them looks at the battle's data.
 */
export interface BattleScreen {
  /** Damage is negative. */
  number(fighter: BaseHero, amount: number, look: NumberLook): void;
  word(fighter: BaseHero, textKey: RowText, style: WordStyle): void;
  /** Plays "boom" of a bullet's skeleton once where the fighter is hit or healed. */
  spark(fighter: BaseHero, resource: string): void;
  /** Name of a skill's clip; may be empty. */
  sound(name: string): void;
  /** A weapon is on its way. */
  swing(fighter: BaseHero): void;
  /** The weapon has met somebody, or the shot has left it. */
  strike(fighter: BaseHero): void;
  send<Name extends EventName>(event: Name, ...carried: Carrying<Name>): void;
}

const nothing = () => {};
export const silentScreen: BattleScreen = {
  number: nothing,
  word: nothing,
  spark: nothing,
  sound: nothing,
  swing: nothing,
  strike: nothing,
  send: nothing,
};
