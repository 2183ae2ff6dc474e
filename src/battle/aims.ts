import type { BaseHero } from './BaseHero';
import { advance, best, isSummoned, standing } from './choose';
import type { HeroSkill } from './HeroSkill';

/** `appointBulletTarget` of a bullet's row. */
export enum APPOINT_TARGET {
  NONE,
  DEFENSE_LESS,
  ENEMY_BEHIND,
  ENEMY_ENERGY_HIGHEST,
  ENEMY_RANDOM,
  ENEMY_HP_PER_HIGHEST,
  ENEMY_HIT,
  ENEMY_NEAR_1,
  ENEMY_NEAR_2,
  ENEMY_NEAR_3,
  ENEMY_NEAR_4,
  ENEMY_NEAR_5,
}

type Rule = (enemies: BaseHero[], owner: BaseHero, skill: HeroSkill) => BaseHero | null | undefined;

const nearest =
  (place: number): Rule =>
  (enemies) =>
    frontFirst(enemies)[place];

const rules: Record<number, Rule> = {
  [APPOINT_TARGET.DEFENSE_LESS]: (enemies) => best(enemies, ({ defense }) => -defense),
  [APPOINT_TARGET.ENEMY_BEHIND]: rearmost,
  [APPOINT_TARGET.ENEMY_ENERGY_HIGHEST]: (enemies, { battleMgr }) => {
    const highest = Math.max(...enemies.map(({ energy }) => energy));
    return battleMgr.picks.one(enemies.filter(({ energy }) => energy === highest));
  },
  [APPOINT_TARGET.ENEMY_RANDOM]: (enemies, { battleMgr }) => battleMgr.picks.one(enemies),
  [APPOINT_TARGET.ENEMY_HP_PER_HIGHEST]: (enemies) => best(enemies, ({ lifeShare }) => lifeShare),
  [APPOINT_TARGET.ENEMY_HIT]: (_enemies, _owner, skill) => skill.enemy,
  [APPOINT_TARGET.ENEMY_NEAR_1]: nearest(0),
  [APPOINT_TARGET.ENEMY_NEAR_2]: nearest(1),
  [APPOINT_TARGET.ENEMY_NEAR_3]: nearest(2),
  [APPOINT_TARGET.ENEMY_NEAR_4]: nearest(3),
  [APPOINT_TARGET.ENEMY_NEAR_5]: nearest(4),
};

export const appointedTarget = (rule: number, owner: BaseHero, skill: HeroSkill): BaseHero | null =>
  rules[rule]?.(
    living(owner, false).filter((enemy) => !isSummoned(enemy)),
    owner,
    skill,
  ) ?? null;

/** Standing fighters of the owner's side or of the other one, summoned units and the owner among them. */
export const living = ({ battleMgr, camp }: BaseHero, isFriend: boolean): BaseHero[] =>
  standing(battleMgr, (fighter) => (fighter.camp === camp) === isFriend);

/** The enemy farthest back; at one place the one with the highest hero id. */
export function rearmost(enemies: readonly BaseHero[]): BaseHero | null {
  const last = best(enemies, (enemy) => -advance(enemy));
  return (
    last &&
    best(
      enemies.filter(({ x }) => x === last.x),
      ({ heroId }) => heroId,
    )
  );
}

/** Fighters of one side from its front to its rear; equal places keep the list's order. */
const frontFirst = (fighters: readonly BaseHero[]): BaseHero[] => [...fighters].sort((a, b) => advance(b) - advance(a));

/** The enemies in the order in which a bouncing bullet visits them. */
export const bounceList = (owner: BaseHero): BaseHero[] => frontFirst(living(owner, false));

/** The friends in the order in which a healing bullet visits them: the weakest first. */
export const cureList = (owner: BaseHero): BaseHero[] => living(owner, true).sort((a, b) => a.lifeShare - b.lifeShare);

/** One of the fighters of both sides with the lowest life share. */
export function weakestOfAll(owner: BaseHero): BaseHero | null {
  const others = standing(owner.battleMgr, (fighter) => fighter !== owner && !isSummoned(fighter));
  const lowest = Math.min(...others.map(({ lifeShare }) => lifeShare));
  return owner.battleMgr.picks.one(others.filter(({ lifeShare }) => lifeShare === lowest)) ?? null;
}
