/*
 * Ends a fighter's life or brings it back. A revive skill leads into a fall, a move to the edge
 * and a rise; another skill is cast and may leave the fighter with life; otherwise the body falls
 * for good and its death goes out as an event. The revival runs through the end callbacks of two
 * animations, and isReviving stays set until the second one is over.
 */
import { EventConst } from '../data/EventConst';
import type { BaseHero } from './BaseHero';
import { DISTINGUISH, HERO_SPINE_NAME, HERO_STATE, SKILL_TRIGGER } from './enums';
import { applyModeBonuses } from './modifiers';
import type { HeroDieEvent } from './types';

/** A skill may avert it, unless the unit's time is up. */
export function die(fighter: BaseHero, isExpired = false): void {
  if (fighter.realDie) return;
  const skill = fighter.skillMgr?.checkSkill(HERO_STATE.DIE, SKILL_TRIGGER.DIE_TO_REVIVE);
  if (skill && !isExpired && skill.trigger === SKILL_TRIGGER.DIE_TO_REVIVE) {
    revive(fighter);
    return;
  }
  if (skill) {
    fighter.skillMgr!.skill(skill.skillId);
    // A unit whose time is up casts the skill too, but falls whatever life that gave it.
    if (fighter.lifeCur > 0 && !isExpired) {
      fighter.changeHeroState(HERO_STATE.INIT);
      return;
    }
  }
  // Comes before the event, so that listeners already find realDie set.
  dieSilently(fighter);
  fighter.battleMgr.send(EventConst.FIGHT_HERO_DIE, {
    heroId: fighter.heroId,
    camp: fighter.camp,
    killById: fighter.killById,
    killBySkillId: fighter.killBySkill,
    isSummon: fighter.distinguish() === DISTINGUISH.SUMMON,
    subEnergy: fighter.energyMgr?.getDieSub() ?? 0,
  } satisfies HeroDieEvent);
}

/** Without skills, and without telling anyone. */
export function dieSilently(fighter: BaseHero): void {
  fighter.fallAsleep();
  fighter.buffMgr.removeAll();
  fighter.realDie = true;
  fighter.dieTime = fighter.battleMgr.time * 1000;
  fighter.playOnce(HERO_SPINE_NAME.DIE, {
    onEnd: () => {
      fighter.isShown = false;
    },
  });
}

/** It falls, and comes back at its own end of the stage as if it had just arrived. */
function revive(fighter: BaseHero): void {
  fighter.fallAsleep();
  fighter.skillMgr!.clearSkill();
  fighter.energyMgr?.clearEnergy();
  fighter.bloodBar.removeShield();
  fighter.buffMgr.removeAll();
  fighter.shieldReduceArr = [];
  fighter.transferAttrArr = [];
  fighter.lifeInjuryObj = { camp: 0, heroId: 0, fatherId: 0, num: 0, time: 0 };
  fighter.forgetUsedDebuffs();
  fighter.isReviving = true;
  fighter.isAttack = false;
  fighter.repelState = false;
  fighter.isSmoking = false;
  // Asked anew because clearSkill has run since die asked; without an answer the revival goes on
  // with no cast.
  const skill = fighter.skillMgr!.checkSkill(HERO_STATE.DIE, SKILL_TRIGGER.DIE_TO_REVIVE);
  if (skill) fighter.skillMgr!.skill(skill.skillId);
  fighter.bloodBar.shownUntil = 0;
  fighter.playOnce(HERO_SPINE_NAME.DIE, {
    onEnd: () => {
      if (fighter.isFightOver) return;
      // On a stage 750 wide, a body 50 wide returns at -350 for camp 1 and at 350 for the other.
      fighter.x = (fighter.camp === 1 ? -1 : 1) * (fighter.battleMgr.width / 2 - fighter.HERO_WIDTH / 2);
      fighter.playOnce(HERO_SPINE_NAME.SHOW, { onEnd: () => standUp(fighter) });
    },
  });
}

function standUp(fighter: BaseHero): void {
  // The fight may also end during the second animation; then nothing is restarted.
  if (fighter.isFightOver) return;
  fighter.isReviving = false;
  applyModeBonuses(fighter);
  fighter.changeHeroState(HERO_STATE.IDLE);
  fighter.isSmoking = true;
  fighter.skillMgr!.checkSkill(HERO_STATE.REVIVE);
  fighter.skillMgr!.restartSkill();
  fighter.energyMgr?.restartEnergy();
  fighter.isFightStart = true;
  fighter.isAwake = true;
  fighter.showBloodBar();
  fighter.startLifeRecovery();
}
