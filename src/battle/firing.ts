import type { BaseHero } from './BaseHero';
import { BulletNormal } from './BulletNormal';
import { BulletSkill, type Freight } from './BulletSkill';
import type { HeroSkill } from './HeroSkill';
import { bulletRow } from './rows';

/** One bullet of a normal attack. */
export function fireNormalBullet(fighter: BaseHero): void {
  const start = fighter.bonePoint('fire');
  if (start) fighter.battleMgr.bullets.push(new BulletNormal(fighter, start));
}

/**
 * Fires the bullets that the cast has queued. They take the stored effects along, all the same ones; without any bullet
 * these wait for the next blow. Shots that are still due come even from the dead, as long as the body lies there.
 */
export function fireSkillBullets(fighter: BaseHero, skill: HeroSkill): void {
  if (fighter.bulletIdArr.length === 0) return;
  const battle = fighter.battleMgr;
  const freight: Freight = { buffs: fighter.buffData, debuffs: fighter.debuffData };
  fighter.clearSkillBuff();
  fighter.clearSkillDebuff();
  for (const bulletId of fighter.bulletIdArr) {
    const row = bulletRow(bulletId, skill.getBulletSkillId1Arr(bulletId));
    if (!row) continue;
    const shots = Math.max(0, Math.round(battle.picks.amount(row.bulletNum)));
    for (let shot = 0; shot < shots; shot++) {
      battle.scheduleOnce(
        () => {
          const start = fighter.isValid && startOf(fighter, row);
          if (start) battle.bullets.push(new BulletSkill(fighter, skill, row, freight, start));
        },
        row.bulletTime + shot * row.bulletTimeInterval,
      );
    }
  }
}

function startOf(fighter: BaseHero, { bulletAdmission, launch }: { bulletAdmission: number; launch: string }) {
  if (bulletAdmission !== 1) return fighter.bonePoint(launch);
  const { width } = fighter.battleMgr;
  return { x: fighter.camp === 1 ? -width : width, y: fighter.y };
}
