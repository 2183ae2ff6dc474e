import { boxCorners, type Polygon, polygonsTouch } from '../engine/contact';
import type { BaseHero } from './BaseHero';
import { bumpDamage, normalDamage, skillDamage } from './blow';
import { BUFF_ASSORT, DAMAGE_TYPE, HERO_STATE, SKILL_TARGET } from './enums';
import type { DamageObject, HitInfo } from './types';

export const bodyOf = ({ x, y, HERO_WIDTH, HERO_HEIGHT }: BaseHero): Polygon =>
  boxCorners(x - HERO_WIDTH / 2, y, HERO_WIDTH, HERO_HEIGHT);

/** The narrow middle of a body, which bullets with a target of their own have to reach. They fly as high as hands are. */
export const coreOf = ({ x, y, HERO_HEIGHT }: BaseHero): Polygon => boxCorners(x - 10, y, 20, HERO_HEIGHT);

/** Where the fighter's weapon is right now. */
function weaponOf({ skeleton, x, y, bodyScale, heroDirection }: BaseHero): Polygon {
  return skeleton
    .slotVertices('weapon')
    .map((point) => ({ x: x + point.x * bodyScale * heroDirection, y: y + point.y * bodyScale }));
}

/** One swing, which strikes at the animation's mark. */
export function swing(fighter: BaseHero, animation: string, onEnd: () => void): void {
  const { screen } = fighter.battleMgr;
  screen.swing(fighter);
  const strike = () => {
    if (strikeTouched(fighter)) screen.strike(fighter);
  };
  fighter.playAttack(animation, strike, onEnd);
}

/** A swing strikes every enemy that the weapon touches, on the body or on the weapon; tells whether it met anyone. */
export function strikeTouched(fighter: BaseHero): boolean {
  const weapon = weaponOf(fighter);
  let hasTouched = false;
  for (const enemy of [...fighter.battleMgr.allPList]) {
    if (!enemy.isStanding || enemy.camp === fighter.camp) continue;
    if (!polygonsTouch(weapon, bodyOf(enemy)) && !polygonsTouch(weapon, weaponOf(enemy))) continue;
    hasTouched = true;
    exchangeBlows(fighter, enemy);
  }
  return hasTouched;
}

/** Every touch lets both sides strike, the one who is touched first. */
function exchangeBlows(fighter: BaseHero, enemy: BaseHero): void {
  if (enemy.isAbNormalState()) {
    strike(enemy, fighter, bumpDamage(enemy), { damageType: DAMAGE_TYPE.BUMP, hidesDodge: true });
  } else {
    blow(enemy, fighter);
  }
  blow(fighter, enemy);
}

function strike(
  striker: BaseHero,
  target: BaseHero,
  damage: DamageObject,
  more: Pick<HitInfo, 'damageType'> & Partial<HitInfo>,
): void {
  target.changeHeroState(HERO_STATE.REPEL, {
    enemy: striker,
    damage,
    interrupt: true,
    enemyProp: striker,
    enemyNear: striker.nearState,
    ...more,
  });
}

/** The first waiting skill damage, else a normal blow; then the debuffs that were stored for it. */
function blow(striker: BaseHero, target: BaseHero): void {
  const isDodged = striker.damageIdArr.length > 0 ? skillBlow(striker, target) : normalBlow(striker, target);
  if (striker.debuffData.length > 0) handOutDebuffs(striker, target, isDodged);
}

function normalBlow(striker: BaseHero, target: BaseHero): boolean {
  const damage = normalDamage(striker, target);
  strike(striker, target, damage, { damageType: DAMAGE_TYPE.NORMAL });
  return damage.dodge;
}

/** Tells whether the target dodges the debuffs, which is rolled apart from the damage. */
function skillBlow(striker: BaseHero, target: BaseHero): boolean {
  const { row, skillId } = striker.damageIdArr.shift()!;
  const { allPList } = striker.battleMgr;
  const targets =
    row.damageHurtRange > 0 ? allPList.filter((other) => isInArea(other, striker, row.damageHurtRange)) : [target];
  let isDodged = false;
  for (const struck of targets) {
    if (!struck.isValid || struck.realDie) continue;
    strike(striker, struck, skillDamage(striker, struck, row, skillId), {
      damageType: DAMAGE_TYPE.SKILL,
      independRepel: striker.repel * row.damageRepel,
    });
    if (struck === target) isDodged = skillDamage(striker, struck, row, skillId).dodge;
  }
  return isDodged;
}

const isInArea = (other: BaseHero, striker: BaseHero, range: number) =>
  other.isValid && !other.realDie && other.camp !== striker.camp && other.distanceTo(striker) <= range;

function handOutDebuffs(striker: BaseHero, target: BaseHero, dodge: boolean): void {
  for (const { realId, effectTarget, target: aim, id1Arr, skillInfo } of striker.debuffData) {
    for (const bearer of aim === SKILL_TARGET.ENEMY_HITED ? [target] : effectTarget) {
      bearer.addBuff({
        releaser: striker,
        buffType: BUFF_ASSORT.DEBUFF,
        realBId: realId,
        id1Arr,
        skillInfo,
        mainBuff: null,
        dodge,
        releaserCamp: striker.camp,
      });
    }
  }
  striker.useDebuffs();
}

/** Heroes whose body strikes when they charge into somebody. */
const CHARGERS = [112, 11200, 31002];

/** Bodies that begin to touch while one of them charges: once for the pair, by the fighter of the first camp. */
function chargeInto(fighter: BaseHero, other: BaseHero): void {
  if (other.camp === fighter.camp || !other.isStanding || !fighter.buffMgr.hasCharge()) return;
  const hasRival = fighter.battleMgr.allPList.some(
    (enemy) => enemy.camp !== fighter.camp && enemy.isStanding && enemy.buffMgr.hasCharge(),
  );
  if (fighter.camp === 2 && hasRival) return;
  fighter.castForAttack();
  if (other.buffMgr.hasCharge()) other.castForAttack();
  if (!strikeTouched(fighter)) exchangeBlows(fighter, other);
}

/** Watches whom a charging body runs into; it has to part before it strikes the same body again. */
export class ChargeWatch {
  private readonly touching = new Map<BaseHero, Set<BaseHero>>();

  update(fighters: readonly BaseHero[]): void {
    for (const fighter of fighters) {
      if (!CHARGERS.includes(fighter.heroId) || !fighter.isStanding) continue;
      let touched = this.touching.get(fighter);
      if (!touched) this.touching.set(fighter, (touched = new Set()));
      for (const other of fighters) {
        const isTouching = other !== fighter && other.isValid && bodiesTouch(fighter, other);
        if (isTouching === touched.has(other)) continue;
        if (!isTouching) {
          touched.delete(other);
          continue;
        }
        touched.add(other);
        chargeInto(fighter, other);
      }
    }
  }
}

function bodiesTouch(a: BaseHero, b: BaseHero): boolean {
  return a.distanceTo(b) <= (a.HERO_WIDTH + b.HERO_WIDTH) / 2 && Math.abs(a.y - b.y) <= a.HERO_HEIGHT;
}
