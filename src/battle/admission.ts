/*
 * Decides whether an effect reaches a fighter and, if so, has BuffFactory create its copies.
 * Harmful effects pass more tests than good ones: invincibility and the list from getBKBList, then
 * the once-only mark, then the dodge. The mark lives in the fighter's buffSkillArr, which is read
 * before the dodge and written after the copies.
 */
import { Const } from '../data/Const';
import type { BaseHero } from './BaseHero';
import { combatWords } from './BattleScreen';
import { BuffFactory } from './buff/BuffFactory';
import { BUFF_ASSORT, SKILL_TRIGGER } from './enums';
import { buffRow, debuffRow } from './rows';
import type { BuffRequest } from './types';

/** Asks a fighter to take an effect. Good ones are always welcome, harmful ones meet its defences. */
export function addBuff(fighter: BaseHero, request: BuffRequest): void {
  if (!fighter.isValid) return;
  const { buffType, realBId: id, id1Arr: levels, skillInfo } = request;
  const isHarmful = buffType === BUFF_ASSORT.DEBUFF;
  if (isHarmful && (fighter.invincible > 0 || fighter.buffMgr.getBKBList().includes(id))) return;
  const row = isHarmful ? debuffRow(id, levels) : buffRow(id, levels);
  if (!row) return;
  if (row.sureRefresh > 0) fighter.buffMgr.refreshBuffTime(id, buffType, levels);
  const isOnce = isHarmful && skillInfo.triggerCondition === SKILL_TRIGGER.ATTACK_ONCE;
  if (isOnce && fighter.buffSkillArr.includes(skillInfo.talentType)) return;
  if (isHarmful && request.dodge && (row as { dodge: number }).dodge === 1) {
    fighter.battleMgr.screen.word(fighter, combatWords.dodged, 'combat');
    return;
  }
  // The type is part of the key, so that a buff and a debuff with the same id are counted apart.
  const key = id + buffType * Const.BUFF_FIX_FACTOR;
  // Room is asked for anew before each copy, so a row with three layers may add fewer.
  for (let copy = 0; copy < row.onceLayer; copy++) {
    if (fighter.buffMgr.isBuffOverlyingMax(row, key)) continue;
    BuffFactory.createBuff({
      buffId: id,
      bearer: fighter,
      releaser: request.releaser,
      buffType,
      buffArr: levels,
      mainBuff: request.mainBuff,
      scale: fighter.HERO_SCALE,
      disappear: skillInfo.isDisappear === 1,
      skillInfo,
      releaserCamp: request.releaserCamp,
    });
  }
  // Marked even if no copy found room; a dodged effect has returned before this and leaves no
  // mark.
  if (isOnce) fighter.buffSkillArr.push(skillInfo.talentType);
  fighter.startLifeRecovery();
}
