import type { BaseHero } from '../../../battle/BaseHero';
import type { BattleManager, FieldEffect } from '../../../battle/BattleManager';
import { BUFF_ASSORT, DISTINGUISH } from '../../../battle/enums';
import type { HeroDieEvent } from '../../../battle/types';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import type { HeroSkillsRow, SanctumSkillsRow } from '../../../data/tables';

export enum SANCTUM_SKILL_TRIGGER {
  NONE,
  BEGIN,
  /** Every period. */
  SECOND,
  ENERGY_DIE,
  FRIEND_DIE,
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
  const places = fighters.map(({ x }) => x).sort((a, b) => (a - b) * direction);
  return fighters.filter(({ x }) => x === places[0] || x === places[1]);
}

type Aim = (own: BaseHero[], enemies: BaseHero[], battle: BattleManager) => BaseHero[];
const aims: Record<SANCTUM_SKILL_TARGET, Aim> = {
  [SANCTUM_SKILL_TARGET.NONE]: () => [],
  [SANCTUM_SKILL_TARGET.FRIEND_ALL]: (own) => own,
  [SANCTUM_SKILL_TARGET.RANDOM_ENEMY]: (_own, enemies, { picks }) => [picks.one(enemies) ?? []].flat(),
  [SANCTUM_SKILL_TARGET.ENEMY_ALL]: (_own, enemies) => enemies,
  [SANCTUM_SKILL_TARGET.RANDOM_ENEMY_2](_own, enemies, { picks }) {
    const first = picks.one(enemies);
    const second = picks.one(enemies.filter((fighter) => fighter !== first));
    return [first ?? [], second ?? []].flat();
  },
  [SANCTUM_SKILL_TARGET.FRIEND_END_2]: (own) => atEnd(own, 1),
  [SANCTUM_SKILL_TARGET.RANDOM_FRIEND]: (own, _enemies, { picks }) => [picks.one(own) ?? []].flat(),
  [SANCTUM_SKILL_TARGET.FRIEND_FRONT_2]: (own) => atEnd(own, -1),
};

/** A held bonus effect at work. */
class SanctumSkill {
  private cooldown: number;
  private triggerTimes = 0;

  constructor(
    private readonly battle: BattleManager,
    private readonly row: SanctumSkillsRow,
  ) {
    this.cooldown = row.triggerCondition === BEGIN_SECOND ? 0 : (row.triggerConditionNum[0] ?? 0);
    if (row.triggerCondition === BEGIN || row.triggerCondition === BEGIN_SECOND) this.trigger();
  }

  update(dt: number): void {
    const { triggerCondition, isTriggerTimes } = this.row;
    if (triggerCondition !== SECOND && triggerCondition !== BEGIN_SECOND) return;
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
    this.cooldown = row.triggerConditionNum[0] ?? 0;
    row.effectType.forEach((type, i) => {
      const realBId = type === BUFF_ASSORT.BUFF ? row.buffId[i] : type === BUFF_ASSORT.DEBUFF ? row.debuffId[i] : 0;
      if (!realBId) return;
      const standing = battle.allPList.filter(
        (fighter) => fighter.isValid && !fighter.realDie && fighter.distinguish() !== DISTINGUISH.SUMMON,
      );
      const own = standing.filter(({ camp }) => camp === OWN);
      const enemies = standing.filter(({ camp }) => camp !== OWN);
      for (const target of aims[row.target[i] as SANCTUM_SKILL_TARGET]?.(own, enemies, battle) ?? []) {
        target.addBuff({
          releaser: battle,
          releaserCamp: 0,
          buffType: type,
          realBId,
          id1Arr: [],
          skillInfo: row as unknown as HeroSkillsRow,
          mainBuff: null,
          dodge: false,
        });
      }
    });
  }
}

/** The held bonus effects in a battle: they begin to act when the first fighter has run in. */
export class SanctumSkillManager implements FieldEffect {
  private skills: SanctumSkill[] = [];

  constructor(
    private readonly battle: BattleManager,
    private readonly ids: readonly number[],
  ) {
    battle.events.once(EventConst.SANCTUM_CAN_SKILL, this.begin, this);
  }

  private begin(): void {
    const { battle } = this;
    for (const id of this.ids) {
      const row = DataProxy.getSanctumSkillBaseCfgById(id);
      if (row) this.skills.push(new SanctumSkill(battle, row));
    }
    battle.fieldBuffs.push(this);
    battle.events.on(EventConst.FIGHT_HERO_DIE, this.herodie, this);
  }

  update(dt: number): void {
    for (const skill of this.skills) skill.update(dt);
  }

  private herodie(death: HeroDieEvent): void {
    for (const skill of this.skills) skill.herodie(death);
  }
}
