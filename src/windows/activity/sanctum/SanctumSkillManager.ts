/*
 * Runs the held bonus effects during a battle. `SanctumSkillManager` turns skill ids into table
 * rows and makes a `SanctumSkill` for each; a skill fires on being made, on a timer or on a death,
 * as its row says. All these ways meet in `trigger`, which picks targets through the `aims` table
 * and passes them to `giveEffect`.
 */
import type { BaseHero } from '../../../battle/BaseHero';
import type { BattleManager } from '../../../battle/BattleManager';
import { BUFF_ASSORT, DISTINGUISH } from '../../../battle/enums';
import type { HeroDieEvent } from '../../../battle/types';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import type { SanctumSkillsRow } from '../../../data/tables';
import { type FieldSkill, FieldSkills, giveEffect } from '../../fight/FieldSkills';

export enum SANCTUM_SKILL_TRIGGER {
  NONE,
  BEGIN,
  /** Every period. */
  SECOND,
  /**
   * Fires when a fighter outside camp 1 dies.
   */
  ENERGY_DIE,
  FRIEND_DIE,
  /**
   * Fires once when the skill is made, then every period like `SECOND`.
   */
  BEGIN_SECOND,
}

export enum SANCTUM_SKILL_TARGET {
  NONE,
  FRIEND_ALL,
  RANDOM_ENEMY,
  ENEMY_ALL,
  RANDOM_ENEMY_2,
  FRIEND_END_2,
  RANDOM_FRIEND,
  FRIEND_FRONT_2,
}

const { BEGIN, SECOND, ENERGY_DIE, FRIEND_DIE, BEGIN_SECOND } = SANCTUM_SKILL_TRIGGER;
const OWN = 1;

/** The two whose places come first; who shares a place with them comes along. */
function atEnd(fighters: BaseHero[], direction: 1 | -1): BaseHero[] {
  // Direction 1 takes the lowest x, -1 the highest. With x values 10, 30, 30 and direction 1 the
  // places are 10 and 30, so three fighters match. A lone fighter leaves the second place
  // undefined, which matches nobody. `map` makes a new array, so the sort does not reorder the
  // fighters.
  const places = fighters.map(({ x }) => x).sort((a, b) => (a - b) * direction);
  return fighters.filter(({ x }) => x === places[0] || x === places[1]);
}

type Aim = (own: BaseHero[], enemies: BaseHero[], battle: BattleManager) => BaseHero[];
const aims: Record<SANCTUM_SKILL_TARGET, Aim> = {
  [SANCTUM_SKILL_TARGET.NONE]: () => [],
  [SANCTUM_SKILL_TARGET.FRIEND_ALL]: (own) => own,
  // A pick that yields nothing becomes an empty list instead of a list holding undefined.
  [SANCTUM_SKILL_TARGET.RANDOM_ENEMY]: (_own, enemies, { picks }) => [picks.one(enemies) ?? []].flat(),
  [SANCTUM_SKILL_TARGET.ENEMY_ALL]: (_own, enemies) => enemies,
  [SANCTUM_SKILL_TARGET.RANDOM_ENEMY_2](_own, enemies, { picks }) {
    const first = picks.one(enemies);
    // The first pick is taken out, so one enemy cannot be chosen twice; with a single enemy the
    // second draw is from an empty list.
    const second = picks.one(enemies.filter((fighter) => fighter !== first));
    return [first ?? [], second ?? []].flat();
  },
  [SANCTUM_SKILL_TARGET.FRIEND_END_2]: (own) => atEnd(own, 1),
  [SANCTUM_SKILL_TARGET.RANDOM_FRIEND]: (own, _enemies, { picks }) => [picks.one(own) ?? []].flat(),
  [SANCTUM_SKILL_TARGET.FRIEND_FRONT_2]: (own) => atEnd(own, -1),
};

/** A held bonus effect at work. */
class SanctumSkill implements FieldSkill {
  private cooldown: number;
  private triggerTimes = 0;

  constructor(
    private readonly battle: BattleManager,
    private readonly row: SanctumSkillsRow,
  ) {
    this.cooldown = row.triggerCondition === BEGIN_SECOND ? 0 : (row.triggerConditionNum[0] ?? 0);
    // These conditions fire inside the constructor, so making the skill already affects the
    // battle.
    if (row.triggerCondition === BEGIN || row.triggerCondition === BEGIN_SECOND) this.trigger();
  }

  updateSkill(dt: number): void {
    const { triggerCondition, isTriggerTimes } = this.row;
    if (triggerCondition !== SECOND && triggerCondition !== BEGIN_SECOND) return;
    // The count includes the firing in the constructor: a limit of 3 under `BEGIN_SECOND` leaves
    // two for the timer.
    if (this.triggerTimes >= isTriggerTimes) return;
    this.cooldown -= dt;
    if (this.cooldown <= 0) this.trigger();
  }

  herodie({ camp }: HeroDieEvent): void {
    if (this.row.triggerCondition === (camp === OWN ? FRIEND_DIE : ENERGY_DIE)) this.trigger();
  }

  private trigger(): void {
    const { row, battle } = this;
    this.triggerTimes++;
    // Starts a full period again; time past zero is not carried over.
    this.cooldown = row.triggerConditionNum[0] ?? 0;
    // The row's lists run in parallel: entry `i` of `effectType` goes with entry `i` of `target`
    // and of the id list for that type.
    row.effectType.forEach((type, i) => {
      const realBId = type === BUFF_ASSORT.BUFF ? row.buffId[i] : type === BUFF_ASSORT.DEBUFF ? row.debuffId[i] : 0;
      // An effect of another type, or without an id, is skipped and the rest go on.
      if (!realBId) return;
      // Gathered anew for each effect, so a fighter who fell to an earlier one is no longer a
      // target. Summoned fighters are left out on both sides.
      const standing = battle.allPList.filter(
        (fighter) => fighter.isValid && !fighter.realDie && fighter.distinguish() !== DISTINGUISH.SUMMON,
      );
      const own = standing.filter(({ camp }) => camp === OWN);
      const enemies = standing.filter(({ camp }) => camp !== OWN);
      const targets = aims[row.target[i] as SANCTUM_SKILL_TARGET]?.(own, enemies, battle) ?? [];
      giveEffect(battle, targets, { buffType: type, realBId, skillInfo: row });
    });
  }
}

/** The held bonus effects in a battle. */
export class SanctumSkillManager extends FieldSkills {
  constructor(
    battleMgr: BattleManager,
    private readonly skillIdArr: readonly number[],
  ) {
    // `skillIdArr` is assigned only after this call returns, so `makeSkills` must not run within
    // the base constructor.
    super(battleMgr, EventConst.SANCTUM_CAN_SKILL);
  }

  protected override makeSkills(): SanctumSkill[] {
    // An id without a table row is dropped.
    const rows = this.skillIdArr.flatMap((id) => DataProxy.getSanctumSkillBaseCfgById(id) ?? []);
    return rows.map((row) => new SanctumSkill(this.battleMgr, row));
  }
}
