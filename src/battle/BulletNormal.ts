/*
 * Sends the first standing enemy it touches into the repel state with the owner's normal damage
 * and then deletes itself, while flight, range and contact come from its base class.
 */
import type { BaseHero } from './BaseHero';
import { Bullet } from './Bullet';
import { normalDamage } from './blow';
import { DAMAGE_TYPE, HERO_STATE } from './enums';
import type { Point } from './types';

/** The shot of a ranged fighter's normal attack: it strikes the first enemy in its way. */
export class BulletNormal extends Bullet {
  constructor(owner: BaseHero, start: Point) {
    const { bullet, bulletSpeed, bulletRange } = owner.heroInfo;
    super(owner, bullet, start, bulletSpeed, bulletRange, 1);
  }

  protected onTouch(fighter: BaseHero): void {
    const { owner } = this;
    // Friends and fighters no longer standing do not use it up; it flies on through them.
    if (!fighter.isStanding || fighter.camp === owner.camp) return;
    fighter.changeHeroState(HERO_STATE.REPEL, {
      enemy: owner,
      damage: normalDamage(owner, fighter),
      isBullet: true,
      interrupt: owner.heroInfo.range !== 0,
      enemyProp: owner,
      bulletRes: this.resource,
      damageType: DAMAGE_TYPE.NORMAL,
      bulletSuck: true,
    });
    this.delete();
  }
}
