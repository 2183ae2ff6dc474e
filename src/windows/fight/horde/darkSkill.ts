/*
 * Lets one skill act outside any fighter's turn. The skill's row lists effects, and each is paired
 * with the next unused buff or debuff id before it goes either to a place on the field, with the
 * battle itself as bearer, or to the chosen fighters. Targets are picked anew for each effect,
 * from those standing then, summons left out.
 */
import type { BaseHero } from '../../../battle/BaseHero';
import type { BattleManager } from '../../../battle/BattleManager';
import { BuffFactory } from '../../../battle/buff/BuffFactory';
import { BUFF_ASSORT, DISTINGUISH } from '../../../battle/enums';
import { DataProxy } from '../../../data/DataProxy';
import type { HeroSkillsRow } from '../../../data/tables';

export enum DARK_SKILL_TARGET {
  NONE,
  FRIEND_ALL,
  ENEMY_ALL,
  FRIEND_HP_PER_LESS,
  /** A place on the field. */
  WORLD_POS,
}

const OWN = 1;

const standing = ({ allPList }: BattleManager, isOwn: boolean): BaseHero[] =>
  allPList.filter(
    (fighter) => fighter.isStanding && (fighter.camp === OWN) === isOwn && fighter.distinguish() !== DISTINGUISH.SUMMON,
  );

/** Among equals the last one. */
function weakest(fighters: BaseHero[]): BaseHero[] {
  // The bar starts at 1 and `<=` lets a fighter at full life pass it: shares 1, 0.4, 0.4 give the
  // third, and nobody standing gives an empty list.
  let found: BaseHero | null = null;
  for (const fighter of fighters) if (fighter.lifeShare <= (found?.lifeShare ?? 1)) found = fighter;
  return found ? [found] : [];
}

function targetsOf(battle: BattleManager, target: DARK_SKILL_TARGET): BaseHero[] {
  if (target === DARK_SKILL_TARGET.FRIEND_ALL) return standing(battle, true);
  if (target === DARK_SKILL_TARGET.ENEMY_ALL) return standing(battle, false);
  return target === DARK_SKILL_TARGET.FRIEND_HP_PER_LESS ? weakest(standing(battle, true)) : [];
}

/** Lets the player's battle skill, or a newcomer's, act at once. The grade strengthens its effects. */
export function fireDarkSkill(battle: BattleManager, skillId: number, grade: number): void {
  const row = DataProxy.getDarkSkillBaseCfgById(skillId);
  if (!row) return;
  // Grade 3 gives [1, 2, 3].
  const levels = Array.from({ length: grade }, (_, i) => i + 1);
  const skillInfo = row as unknown as HeroSkillsRow;
  // Copies, because shift() below uses the lists up.
  const ids = { [BUFF_ASSORT.BUFF]: [...row.buffId], [BUFF_ASSORT.DEBUFF]: [...row.debuffId] };
  row.effectType.forEach((type: BUFF_ASSORT, i) => {
    // Ids are taken per type, but target and coordinate go by i: BUFF, DEBUFF, BUFF take
    // buffId[0], debuffId[0], buffId[1].
    const id = ids[type]?.shift();
    if (!id) return;
    if (row.target[i] === DARK_SKILL_TARGET.WORLD_POS) {
      BuffFactory.createBuff({
        buffId: id,
        bearer: battle,
        releaser: battle,
        buffType: type,
        buffArr: levels,
        disappear: false,
        skillInfo,
        pos: { x: (row.coordinate[i] ?? 0) - battle.width / 2, y: 0 },
        releaserCamp: type === BUFF_ASSORT.BUFF ? 0 : 1,
      });
      return;
    }
    for (const fighter of targetsOf(battle, row.target[i]!)) {
      fighter.addBuff({
        releaser: battle,
        buffType: type,
        realBId: id,
        id1Arr: levels,
        skillInfo,
        mainBuff: null,
        dodge: false,
        releaserCamp: 0,
      });
    }
  });
}
