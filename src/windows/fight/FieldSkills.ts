/*
 * Lets skills without an owner among the heroes take part in a battle. A subclass names the event
 * that starts them and supplies the skills; from then on the battle's updates and hero deaths are
 * handed to each skill in turn. `giveEffect` is the common way to put a buff on several targets
 * with the battle itself as its source.
 */
import type { BaseHero } from '../../battle/BaseHero';
import type { BattleManager, FieldEffect } from '../../battle/BattleManager';
import type { BUFF_ASSORT } from '../../battle/enums';
import type { HeroDieEvent } from '../../battle/types';
import { EventConst } from '../../data/EventConst';
import type { HeroSkillsRow } from '../../data/tables';

export interface FieldSkill {
  updateSkill(dt: number): void;
  herodie(death: HeroDieEvent): void;
}

/** Skills that belong to no fighter. They begin to act when the first one has run in. */
export abstract class FieldSkills implements FieldEffect {
  private skills: readonly FieldSkill[] = [];

  constructor(
    protected readonly battleMgr: BattleManager,
    start: typeof EventConst.SANCTUM_CAN_SKILL | typeof EventConst.LKDIG_CAN_SKILL,
  ) {
    // Heard once only, so the skills are made and registered a single time.
    battleMgr.events.once(start, this.begin, this);
  }

  /**
   * Called from `begin`, not from the constructor, so fields of the subclass are already set.
   */
  protected abstract makeSkills(): FieldSkill[];

  private begin(): void {
    this.skills = this.makeSkills();
    this.battleMgr.fieldBuffs.push(this);
    // Deaths before the start event do not reach the skills, as nobody listens until now.
    this.battleMgr.events.on(EventConst.FIGHT_HERO_DIE, this.herodie, this);
  }

  update(dt: number): void {
    for (const skill of this.skills) skill.updateSkill(dt);
  }

  private herodie(death: HeroDieEvent): void {
    for (const skill of this.skills) skill.herodie(death);
  }
}

/** What such a skill does to its targets. */
export function giveEffect(
  battle: BattleManager,
  targets: readonly BaseHero[],
  effect: { buffType: BUFF_ASSORT; realBId: number; skillInfo: object; id1Arr?: number[] },
): void {
  for (const target of targets) {
    // The order matters: an `id1Arr` in the effect replaces the empty default, while the cast
    // `skillInfo` has to follow the spread.
    target.addBuff({
      releaser: battle,
      releaserCamp: 0,
      mainBuff: null,
      dodge: false,
      id1Arr: [],
      ...effect,
      skillInfo: effect.skillInfo as HeroSkillsRow,
    });
  }
}
