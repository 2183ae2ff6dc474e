/*
 * Runs the cave's buffs during a battle. The manager merges the table rows of each owned buff into
 * one and makes a skill from it; time, low life or a death then sets the skill off, and it gives
 * its effects to the fighters aimed at. Each skill keeps its own cooldown and count of firings.
 */
import type { BaseHero } from '../../../battle/BaseHero';
import type { BattleManager } from '../../../battle/BattleManager';
import { BUFF_ASSORT, DISTINGUISH } from '../../../battle/enums';
import type { HeroDieEvent } from '../../../battle/types';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import type { ExploreBuffsRow } from '../../../data/tables';
import { type FieldSkill, FieldSkills, giveEffect } from '../../fight/FieldSkills';

/**
 * The table's `triggerCondition` is compared with these numbers, so the order of the members
 * carries meaning: one put in between would shift all after it.
 */
export enum LKDIG_SKILL_TRIGGER {
  NONE,
  BEGIN_SEC,
  /** Every period. */
  SECOND,
  ENERGY_DIE,
  FRIEND_DIE,
  LIFE_LESS,
  ATTACK,
  KILL_ENEMY,
}

/**
 * Used as numbers from the table's `target`, so the order matters here as well.
 */
export enum LKDIG_SKILL_TARGET {
  NONE,
  FRIEND_ALL,
  FRIEND_ALL_SUMMON,
  ENEMY_ALL,
  ENEMY_ALL_SUMMON,
  FRIEND_FRONT_2,
}

const { BEGIN_SEC, SECOND, ENERGY_DIE, FRIEND_DIE, LIFE_LESS, KILL_ENEMY } = LKDIG_SKILL_TRIGGER;
const OWN = 1;

const isOwn = ({ camp }: BaseHero) => camp === OWN;
const isHero = (fighter: BaseHero) => fighter.distinguish() !== DISTINGUISH.SUMMON;

/** Who shares a place with the front two comes along. */
function frontTwo(own: BaseHero[]): BaseHero[] {
  // Places come from heroes, highest x first, and equal ones are kept: heroes at 300, 300 and 200
  // give 300 twice, so the one at 200 stays out. A summon standing at 300 is included.
  const places = own
    .filter(isHero)
    .map(({ x }) => x)
    .sort((a, b) => b - a)
    .slice(0, 2);
  return own.filter(({ x }) => places.includes(x));
}

const aims: Record<LKDIG_SKILL_TARGET, (standing: BaseHero[]) => BaseHero[]> = {
  [LKDIG_SKILL_TARGET.NONE]: () => [],
  [LKDIG_SKILL_TARGET.FRIEND_ALL]: (all) => all.filter((one) => isOwn(one) && isHero(one)),
  [LKDIG_SKILL_TARGET.FRIEND_ALL_SUMMON]: (all) => all.filter(isOwn),
  [LKDIG_SKILL_TARGET.ENEMY_ALL]: (all) => all.filter((one) => !isOwn(one) && isHero(one)),
  [LKDIG_SKILL_TARGET.ENEMY_ALL_SUMMON]: (all) => all.filter((one) => !isOwn(one)),
  [LKDIG_SKILL_TARGET.FRIEND_FRONT_2]: (all) => frontTwo(all.filter(isOwn)),
};

/** The row of the first star, with what the later stars add to its numbers. */
export function mergedRow(buffId: number, star: number): ExploreBuffsRow | null {
  // Later rows hold additions, not totals: numbers of 10, 5 and 5 make 20 at star 3. Effect types
  // and targets are summed too, so a later row leaves them as they are with 0.
  const [first, ...later] = DataProxy.getExploreBuffArr(buffId, star);
  if (!first) return null;
  // The first row sets the length; a gap in a later row adds 0.
  const sum = (key: 'triggerConditionNum' | 'effectType' | 'target') =>
    first[key].map((value, i) => later.reduce((total, row) => total + (row[key][i] ?? 0), value));
  return {
    ...first,
    isTriggerTimes: later.reduce((total, row) => total + row.isTriggerTimes, first.isTriggerTimes),
    triggerConditionNum: sum('triggerConditionNum'),
    effectType: sum('effectType'),
    target: sum('target'),
  };
}

/** An owned buff at work. */
export class LKDigSkill implements FieldSkill {
  private cooldown: number;
  private triggerTimes = 0;

  constructor(
    private readonly battle: BattleManager,
    private readonly row: ExploreBuffsRow,
    private readonly star: number,
  ) {
    // Starts full, so a timed buff with 5 first fires after five seconds and not at once.
    this.cooldown = this.number;
  }

  /** Seconds or a share of life. */
  private get number(): number {
    return this.row.triggerConditionNum[0] ?? 0;
  }

  private get standing(): BaseHero[] {
    return this.battle.allPList.filter((fighter) => fighter.isValid && !fighter.realDie);
  }
  private get ownHeroes(): BaseHero[] {
    return aims[LKDIG_SKILL_TARGET.FRIEND_ALL](this.standing);
  }

  updateSkill(dt: number): void {
    const { triggerCondition, isTriggerTimes } = this.row;
    // Ends the timed and low-life triggers once the allowed number of firings is used up.
    if (this.triggerTimes >= isTriggerTimes) return;
    if (triggerCondition === SECOND || triggerCondition === BEGIN_SEC) {
      if (this.cooldown > 0) this.cooldown -= dt;
      if (this.cooldown <= 0) this.skillTrigger();
    } else if (triggerCondition === LIFE_LESS) {
      // The number is a share here: at 0.3, a hero with 290 of 1000 life gets help and one with
      // 300 does not.
      this.help(this.ownHeroes.filter(({ lifeCur, life }) => lifeCur / life < this.number));
    }
  }

  /**
   * `camp` is the side of the fallen. An enemy summon does not count for ENERGY_DIE but does for
   * KILL_ENEMY, where the effect goes to the killer, provided it is one of our heroes still
   * standing.
   */
  herodie({ camp, isSummon, killById }: HeroDieEvent): void {
    const { triggerCondition } = this.row;
    if (camp === OWN) {
      if (triggerCondition === FRIEND_DIE) this.skillTrigger();
    } else if (triggerCondition === ENERGY_DIE) {
      if (!isSummon) this.skillTrigger();
    } else if (triggerCondition === KILL_ENEMY) {
      this.help(this.ownHeroes.filter(({ heroId }) => heroId === killById));
    }
  }

  private help(those: BaseHero[]): void {
    // With nobody to help, neither the count nor the cooldown is touched.
    if (those.length > 0) this.skillTrigger(those);
  }

  private skillTrigger(those?: BaseHero[]): void {
    const { row, battle } = this;
    this.triggerTimes++;
    this.cooldown = this.number;
    // Copies, because `shift` below empties them and the row must stay whole for the next firing.
    // Effect types buff, debuff, buff take the first buff id, the first debuff id and then the
    // second buff id.
    const left = { [BUFF_ASSORT.BUFF]: [...row.buffId], [BUFF_ASSORT.DEBUFF]: [...row.debuffId] };
    // Star 3 gives [1, 2, 3].
    const id1Arr = Array.from({ length: this.star }, (_, i) => i + 1);
    row.effectType.forEach((buffType, i) => {
      const realBId = left[buffType as BUFF_ASSORT.BUFF]?.shift();
      if (!realBId) return;
      // Fighters named by the trigger come before the table's target; an unknown target hits
      // nobody.
      const targets = those ?? aims[row.target[i] as LKDIG_SKILL_TARGET]?.(this.standing) ?? [];
      giveEffect(battle, targets, { buffType, realBId, id1Arr, skillInfo: row });
    });
  }
}

/** The buffs found in the cave. */
export class LKDigSkillManager extends FieldSkills {
  /** `buffObj`: the star of each. */
  constructor(
    battleMgr: BattleManager,
    private readonly buffObj: Record<string, number>,
  ) {
    super(battleMgr, EventConst.LKDIG_CAN_SKILL);
  }

  protected override makeSkills(): LKDigSkill[] {
    const skills: LKDigSkill[] = [];
    // Keys become numbers so that `has` below can find an `assistantSkill`.
    const stars = new Map(Object.entries(this.buffObj).map(([id, star]) => [Number(id), star]));
    // A map that grows while it is walked: helpers may bring helpers.
    for (const [id, star] of stars) {
      const row = mergedRow(id, star);
      if (!row) continue;
      skills.push(new LKDigSkill(this.battleMgr, row, star));
      // A helper takes the star of the buff that brings it. The `has` check keeps the star of a
      // helper already owned and stops two buffs that name each other from looping forever.
      if (row.assistantSkill && !stars.has(row.assistantSkill)) stars.set(row.assistantSkill, star);
    }
    return skills;
  }
}
