/*
 * Offers the battle its queries on the tables of skills, bullets, buffs, damage, summons and
 * energy. The query functions are made once, when the module loads, and then called with ids. For
 * most elements the base row is the one at level 1, and a second getter on the same table supplies
 * the rows for strengthening. Skills differ, since their base is recognised by a column instead of
 * a level.
 */
import { firstRow, levelRows, rows, unlockedRows } from './makers';

const skillRows = rows('heroSkills', 'talentType');
/**
 * Arguments follow the order of the columns named here: first the id, then the level.
 */
const buffs = firstRow('heroBuffs', 'buffId', 'buffLevel');
const debuffs = firstRow('heroDebuffs', 'debuffId', 'debuffLevel');
const bullets = firstRow('heroBulletSkills', 'bulletId', 'bulletLevel');
const damages = firstRow('heroHurtSkills', 'damageId', 'damageLevel');
const summons = firstRow('heroSummoners', 'callId', 'callLevel');
const energies = firstRow('heroSkillEnergies', 'heroId', 'energyLevel');
const darkSkills = firstRow('heroDarknessSkills', 'darknessSkill', 'skillGrade');
const glyphEnergy = firstRow('glyphsEnergys', 'affixName');

/**
 * Rows of fighters, skills and effects. An element has a base row and rows that strengthen it: a battle copies the base
 * row and adds the others to the copy.
 */
export const battleLookups = {
  // Several rows can share a talentType, and the first with a positive skillNum counts as the
  // base. With skillNum 0, 3 and 5 in that order, the row with 3 is returned; without a positive
  // one the result is null.
  getSkillBaseCfgById: (skillId: number) => skillRows(skillId).find(({ skillNum }) => skillNum > 0) ?? null,
  getSkillArr: unlockedRows('heroSkills', 'talentType', 'unlockCondition', 'unlockNum'),
  getSkillBulletBaseCfgById: (bulletId: number) => bullets(bulletId, 1),
  getSkillBulletArr: levelRows('heroBulletSkills', 'bulletId', 'bulletLevel'),
  getBuffBaseById: (buffId: number) => buffs(buffId, 1),
  getBuffArr: levelRows('heroBuffs', 'buffId', 'buffLevel'),
  getDebuffBaseById: (debuffId: number) => debuffs(debuffId, 1),
  getDebuffArr: levelRows('heroDebuffs', 'debuffId', 'debuffLevel'),
  getHeroEnergyBaseById: (heroId: number) => energies(heroId, 1),
  getEnergyArr: unlockedRows('heroSkillEnergies', 'heroId', 'unlockEnergyType', 'unlockEnergyType1'),
  getDamageBaseById: (damageId: number) => damages(damageId, 1),
  getDamageArr: levelRows('heroHurtSkills', 'damageId', 'damageLevel'),
  getSummonBaseById: (summonId: number) => summons(summonId, 1),
  getSummonArr: levelRows('heroSummoners', 'callId', 'callLevel'),
  // Same query as getDarkSkillCfgByIdLv, with the grade fixed at 1.
  getDarkSkillBaseCfgById: (skillId: number) => darkSkills(skillId, 1),
  getDarkSkillCfgByIdLv: darkSkills,
  // Null stands for an unknown affix as well as a row without `convert`; a `convert` of 0 is kept.
  getEnergyConByGlyphs: (affix: string): number | null => glyphEnergy(affix)?.convert ?? null,
  getMVPCfgById: firstRow('evaluateJudgeCals', 'heroId'),
  getSanctumSkillBaseCfgById: firstRow('sanctumSkills', 'skillUuid'),
  getLkBossKBCfgByHeroId: firstRow('linkageChallengeRages', 'heroId'),
  getLimitBossKBCfgByHeroId: firstRow('heroTrialSupers', 'heroId'),
};
