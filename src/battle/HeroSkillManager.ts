import { EventConst } from '../data/EventConst';
import type { BaseHero } from './BaseHero';
import { BUFF_ASSORT, HERO_STATE, SKILL_TRIGGER, SKILL_TRIGGER_CON1 } from './enums';
import { HeroSkill } from './HeroSkill';
import { skillOf } from './rows';
import type { EnergySkillEvent } from './types';

/** Moments at which skills may offer themselves. */
const OFFERING = [HERO_STATE.IDLE, HERO_STATE.ATTACK, HERO_STATE.DIE, HERO_STATE.REVIVE];

/** The skills of one fighter, and the casts that wait for their moment. */
export class HeroSkillManager {
  /** In the order of the hero's row. */
  readonly skills: HeroSkill[] = [];
  /** One entry for each cast that waits, ordered by skill. */
  private skillCanList: HeroSkill[] = [];
  private isRunning = false;

  constructor(readonly owner: BaseHero) {}

  /** Called once, when the fighter begins to fight. */
  startSkill(): void {
    const { talentType, talentStorageNum } = this.owner.heroInfo;
    talentType.forEach((id, place) => {
      const unlocked = skillOf(id, this.owner);
      if (!unlocked) return;
      const skill = new HeroSkill(this, id, place, talentStorageNum[place] ?? 0, unlocked);
      this.skills.push(skill);
      if (skill.fightBeginTrigger()) skill.addSkillToList();
    });
    this.isRunning = true;
  }

  stopSkill(): void {
    this.isRunning = false;
  }

  restartSkill(): void {
    this.isRunning = true;
  }

  clearSkill(): void {
    for (const skill of this.skills) skill.clearSkill();
    this.skillCanList = [];
  }

  /** What can be cast at any moment is cast first, then time passes for the skills. */
  update(dt: number): void {
    if (this.isRunning) this.castImmediate();
    for (const skill of this.skills) {
      if (!this.isRunning) return;
      skill.updateSkill(dt);
    }
  }

  castImmediate(): void {
    const skill = this.checkSkill(HERO_STATE.INIT);
    if (skill) this.skill(skill.skillId);
  }

  /** Lets skills offer themselves, then finds the first that may be cast now; one of the preferred trigger goes before. */
  checkSkill(state: HERO_STATE, preferred?: SKILL_TRIGGER): HeroSkill | null {
    if (OFFERING.includes(state)) {
      for (const skill of this.skills) if (skill.skillCanTrigger(state)) skill.addSkillToList();
    }
    let first: HeroSkill | null = null;
    for (const skill of this.skillCanList) {
      if ((first && skill.trigger !== preferred) || !this.skillCanPop(skill, state)) continue;
      if (preferred === undefined || skill.trigger === preferred) return skill;
      first = skill;
    }
    return first;
  }

  private skillCanPop(skill: HeroSkill, state: HERO_STATE): boolean {
    const { triggerCondition1: moment, triggerCondition2 } = skill.getSkillInfo();
    if (moment === SKILL_TRIGGER_CON1.IMMEDIATELY) return this.isFree(skill, triggerCondition2);
    if (state === HERO_STATE.INIT) return false;
    const isMoment =
      moment === SKILL_TRIGGER_CON1.ATTACK
        ? state === HERO_STATE.ATTACK
        : moment === SKILL_TRIGGER_CON1.NORMAL && !this.owner.isAbNormalState();
    return isMoment && this.isFree(skill, triggerCondition2);
  }

  /** Neither silenced nor, where the skill needs company, alone. */
  private isFree(skill: HeroSkill, needsCompany: number): boolean {
    if (this.isSilenced(skill.skillId)) return false;
    if (needsCompany !== 1) return true;
    const { battleMgr, camp } = this.owner;
    return battleMgr.allPList.filter((fighter) => fighter.isStanding && fighter.camp === camp).length >= 2;
  }

  /** A silence may let single skills through. */
  isSilenced(skillId: number): boolean {
    if (this.owner.silent1 <= 0) return false;
    return this.owner.buffMgr
      .getAllBuffByType(BUFF_ASSORT.DEBUFF)
      .some(({ buffInfo }) => buffInfo.silent1! > 0 && !buffInfo.avoidSilent?.includes(skillId));
  }

  addSkillToList(skill: HeroSkill): void {
    if (this.isSilenced(skill.skillId)) return;
    const place = this.skillCanList.findIndex(({ sortId }) => sortId > skill.sortId);
    this.skillCanList.splice(place < 0 ? this.skillCanList.length : place, 0, skill);
  }

  getSkillCntInList(skillId: number): number {
    let count = 0;
    for (const skill of this.skillCanList) if (skill.skillId === skillId) count++;
    return count;
  }

  /** Casts the first waiting entry of a skill. It leaves the queue before anybody hears of it. */
  skill(skillId: number): void {
    const place = this.skillCanList.findIndex((entry) => entry.skillId === skillId);
    if (place < 0) return;
    const skill = this.skillCanList.splice(place, 1)[0]!;
    const { owner } = this;
    const { battleMgr } = owner;
    const { skillSound, talentDisplay } = skill.getSkillInfo();
    battleMgr.screen.sound(skillSound);
    if (talentDisplay) {
      owner.showBloodBar();
      battleMgr.screen.word(owner, talentDisplay, skill.trigger === SKILL_TRIGGER.ENERGY ? 'great' : 'skill');
    }
    if (skill.trigger === SKILL_TRIGGER.ENERGY) {
      const event: EnergySkillEvent = { camp: owner.camp, who: owner, skillId };
      battleMgr.send(EventConst.FIGHT_HERO_ENERGY_SKILL, event);
    }
    owner.skill(skill);
    for (const other of this.skills) {
      other.skillTriggered(skillId);
      other.skillTriggeredBySkillId(skillId);
    }
  }

  // What happens to the fighter reaches every skill.

  updateEnemyInfo(enemy: BaseHero | null): void {
    for (const skill of this.skills) skill.enemy = enemy;
  }

  updateAttackTimes(): void {
    for (const skill of this.skills) skill.updateAttackTimes();
  }

  updateBloodLossPer(share: number): void {
    for (const skill of this.skills) skill.updateBloodLossPer(share);
  }

  heroHited(): void {
    for (const skill of this.skills) skill.heroHited();
  }

  heroHitedDamage(damage: number, attacker: BaseHero | null): void {
    for (const skill of this.skills) skill.heroHitedDamage(damage, attacker);
  }
}
