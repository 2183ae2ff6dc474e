/*
 * Turns the target kind of a skill effect into the list of fighters it reaches. `targetsOf` looks
 * up a rule in a table, and the rule filters the standing fighters of one side and may then take
 * the best, a random one or several. Nothing is stored between calls, so the same target can give
 * other fighters a moment later. Whether summoned units count is decided by the helper a rule
 * starts from: `friends`, `others` and `enemies` include them, the helpers with heroes in their
 * name do not.
 */
import { rearmost } from './aims';
import type { BaseHero } from './BaseHero';
import { advance, best, isSummoned, standing } from './choose';
import { SKILL_TARGET } from './enums';

/**
 * A rule may return a list, one fighter or nobody; `targetsOf` brings these to one form.
 */
type Choice = readonly (BaseHero | null | undefined)[] | BaseHero | null | undefined;
type Rule = (owner: BaseHero, enemy: BaseHero | null) => Choice;

/** A row's reach from which a fighter counts as ranged here. */
const LONG_RANGE = 100;

const friends = (owner: BaseHero) => standing(owner.battleMgr, ({ camp }) => camp === owner.camp);
const enemies = (owner: BaseHero) => standing(owner.battleMgr, ({ camp }) => camp !== owner.camp);
const others = (owner: BaseHero) => friends(owner).filter((friend) => friend !== owner);
const heroes = (fighters: BaseHero[]) => fighters.filter((fighter) => !isSummoned(fighter));
const otherHeroes = (owner: BaseHero) => heroes(others(owner));
const enemyHeroes = (owner: BaseHero) => heroes(enemies(owner));

const attack = ({ physicsDamage, magicDamage }: BaseHero) => Math.max(physicsDamage, magicDamage);
const isLong = ({ heroInfo }: BaseHero) => heroInfo.attackRange >= LONG_RANGE;
const front = (fighters: BaseHero[]) => best(fighters, advance);
/** Of equally weak friends the last counts. */
const weakest = (fighters: BaseHero[]) => best([...fighters].reverse(), ({ lifeShare }) => -lifeShare);
const randomOf = ({ battleMgr }: BaseHero, fighters: readonly BaseHero[]) => battleMgr.picks.one(fighters);
const carries = (ids: readonly number[]) => (fighter: BaseHero) => ids.some((id) => fighter.buffMgr.hasBuffById(id));
/**
 * The ids 186 and 199 are looked up among the debuffs, while 184 and 187 are looked up among the
 * buffs.
 */
const withoutDebuff = (id: number) => (fighter: BaseHero) => !fighter.buffMgr.hasDebuffById(id);

/** The enemies on the two frontmost places. */
function frontTwo(owner: BaseHero): BaseHero[] {
  const all = enemies(owner);
  const places = all.map(advance).sort((a, b) => b - a);
  // Equal places are not merged, and `indexOf` finds the first of them. Places 5, 3, 3 let all
  // three through, because both 3s are found at index 1; with 5, 5, 3 the last is found at index 2
  // and drops out.
  return all.filter((enemy) => places.indexOf(advance(enemy)) < 2);
}

/** The friends with the two lowest life shares, to a thousandth; the owner fills an empty place. */
function weakestTwo(owner: BaseHero): BaseHero[] {
  const share = ({ lifeShare }: BaseHero) => Math.floor(lifeShare * 1000) / 1000;
  // Shares of 0.4, 0.7 and 0.7 give 0.4 and 0.7, and then all three friends match, so more than
  // two can be chosen. A share below 0.001 becomes 0 and is removed after the cut, so the next
  // higher share does not move up.
  const lowest = otherHeroes(owner)
    .map(share)
    .sort((a, b) => a - b)
    .slice(0, 2)
    .filter((value) => value !== 0);
  const chosen = heroes(friends(owner)).filter((friend) => lowest.includes(share(friend)));
  // The owner cannot appear twice: each share in `lowest` comes from another hero, who is chosen
  // too, so an owner who matches already makes at least two.
  return chosen.length < 2 ? [...chosen, owner] : chosen;
}

const BLESSINGS = [184, 187];

function blessedShooter(owner: BaseHero): BaseHero | undefined {
  const shooters = otherHeroes(owner).filter(isLong);
  const free = shooters.filter((shooter) => !carries(BLESSINGS)(shooter));
  if (free.length > 0) return randomOf(owner, free);
  // Reached when no other ranged hero is free of both buffs. The owner takes the effect if it has
  // neither buff or if there is no such hero; otherwise one who already carries a buff is drawn.
  return carries(BLESSINGS)(owner) && shooters.length > 0 ? randomOf(owner, shooters) : owner;
}

function unmarkedEnemy(owner: BaseHero): BaseHero | undefined {
  const unmarked = enemies(owner).filter(withoutDebuff(186));
  // Unmarked summoned units can be drawn, but once everybody is marked the draw is among heroes
  // only.
  return randomOf(owner, unmarked.length > 0 ? unmarked : enemyHeroes(owner));
}

function heldFriend(owner: BaseHero): BaseHero | undefined {
  const held = heroes(friends(owner)).filter(({ buffMgr }) => buffMgr.hasControl());
  return held.includes(owner) ? owner : randomOf(owner, held);
}

/** Rules that choose nobody now are left out: their effects wait for a blow, a bullet, or lie on the field. */
const rules: Partial<Record<SKILL_TARGET, Rule>> = {
  [SKILL_TARGET.OWNER]: (owner) => owner,
  [SKILL_TARGET.FRIENDS_NO_SUMMON]: otherHeroes,
  [SKILL_TARGET.FRIEND_HP_PER_LESS]: (owner) => weakest(otherHeroes(owner)),
  [SKILL_TARGET.FRIEND_RANDOM]: (owner) => randomOf(owner, otherHeroes(owner)),
  [SKILL_TARGET.ENEMY_ALL]: enemyHeroes,
  // `best` looks for the highest score, so the lowest life is found by negating it.
  [SKILL_TARGET.ENEMY_HP_LOWEST]: (owner) => best(enemyHeroes(owner), ({ lifeCur }) => -lifeCur),
  [SKILL_TARGET.FRIEND_FRONT]: (owner) => front(otherHeroes(owner)),
  [SKILL_TARGET.ENEMY_ATTACK_HIGHEST]: (owner) => best(enemyHeroes(owner), attack),
  [SKILL_TARGET.ENEMY_HP_HIGH]: (owner) => best(enemyHeroes(owner), ({ lifeCur }) => lifeCur),
  // If several enemies have the seat number of the owner, the last one counts; if none has, the
  // strongest attacker takes its place.
  [SKILL_TARGET.ENEMY_SYMETRIC]: (owner) =>
    enemyHeroes(owner).findLast(({ batSeatIdx }) => batSeatIdx === owner.batSeatIdx) ??
    best(enemyHeroes(owner), attack),
  [SKILL_TARGET.FRIENDS]: others,
  [SKILL_TARGET.FRIENDS_ME]: friends,
  [SKILL_TARGET.ENEMY_FRONT2]: frontTwo,
  [SKILL_TARGET.FRIEND_LONG]: (owner) => friends(owner).filter(isLong),
  // The one rule that uses the remembered enemy; a null ends as an empty list.
  [SKILL_TARGET.ENEMY_ENERGY_SKILL]: (_owner, enemy) => enemy,
  [SKILL_TARGET.FRIEND_ENERGY_HIGHEST]: (owner) => best(others(owner), ({ energy }) => energy),
  [SKILL_TARGET.ENEMY_ENERGY_HIGHEST]: (owner) => best(enemies(owner), ({ energy }) => energy),
  [SKILL_TARGET.ENEMY_FRONT]: (owner) => front(enemyHeroes(owner)),
  [SKILL_TARGET.ENEMY_DEFENSE_HIGHEST]: (owner) => best(enemyHeroes(owner), ({ defense }) => defense),
  [SKILL_TARGET.ENEMY_DEFENSE_LESS]: (owner) => best(enemyHeroes(owner), ({ defense }) => -defense),
  [SKILL_TARGET.FRIEND_SHORT]: (owner) => friends(owner).filter((friend) => !isLong(friend)),
  [SKILL_TARGET.FRIEND_ATTACK_HIGHEST]: (owner) => best(heroes(friends(owner)), attack),
  // The owner is not compared with the others but only steps in when there is no other hero, even
  // if it has the least life.
  [SKILL_TARGET.FRIEND_HP_LESS]: (owner) => best(otherHeroes(owner), ({ lifeCur }) => -lifeCur) ?? owner,
  [SKILL_TARGET.FRIEND_HP_PER_LESS_ME]: (owner) => weakest(otherHeroes(owner)) ?? owner,
  // Reads the hero row and not the current stat, so effects that change `magicDamage` do not alter
  // who belongs here.
  [SKILL_TARGET.FRIEND_MAGIC]: (owner) => heroes(friends(owner)).filter(({ heroInfo }) => heroInfo.magicDamage > 0),
  [SKILL_TARGET.FRIEND_FRONT_ME]: (owner) => front(otherHeroes(owner)) ?? owner,
  [SKILL_TARGET.ENEMY_BEHIND]: (owner) => rearmost(enemyHeroes(owner)),
  [SKILL_TARGET.ENEMY_ALL_SUMMON]: enemies,
  [SKILL_TARGET.FRIEND_LONG_NO_OWNER]: (owner) => others(owner).filter(isLong),
  [SKILL_TARGET.ENEMY_RANDOM_NO_BUFF_186]: unmarkedEnemy,
  [SKILL_TARGET.FRIEND_HP_PER_LESS_2_ME]: weakestTwo,
  [SKILL_TARGET.FRIEND_RANDOM_LONG_NO_BUFF_184_187]: blessedShooter,
  [SKILL_TARGET.ENEMY_RANDOM]: (owner) => randomOf(owner, enemyHeroes(owner)),
  [SKILL_TARGET.ENEMY_RANDOM_NO_BUFF_199]: (owner) => randomOf(owner, enemyHeroes(owner).filter(withoutDebuff(199))),
  [SKILL_TARGET.FRIENDS_HAS_CONTROL_DEBUFF]: heldFriend,
};

/** Whom an effect reaches at this moment; `enemy` is the one that the skill remembers. */
export function targetsOf(target: SKILL_TARGET, owner: BaseHero, enemy: BaseHero | null): BaseHero[] {
  // A target without a rule gives undefined here, which becomes a list of one empty entry and is
  // filtered out below, so callers get an empty list and never null.
  const choice = rules[target]?.(owner, enemy);
  const list = Array.isArray(choice) ? choice : [choice];
  return list.filter((fighter) => !!fighter);
}
