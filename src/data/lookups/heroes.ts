/*
 * Covers the growth of heroes: levels, stars, quality, equipment and glyphs. Cost functions
 * describe the price of a step, and highestAffordable weighs them against the player's stock to
 * tell how far an upgrade can go. The yes-or-no queries for stars and quality then compare that
 * result with the present value. Other entries read a table or the player's data directly.
 */
import { DataCfg } from '../DataCfg';
import { GameData } from '../GameData';
import { HeroAnim, ResourceType } from '../GameEnum';
import type { EquipsAttrsRow, HeroIllustratesRow } from '../tables';
import { getResourceCnt } from './general';
import { type Costs, costs, costTotal, firstRow, highest, highestAffordable, row, rows } from './makers';

/**
 * Stands outside heroLookups because the star costs and getHeroStarUpCost below need it as well.
 */
const getHeroStarInfo = row('heroStars', 'level');
const getHeroEquipUnlock = row('equipUnlocks', 'equipType');
const heroEquips = rows('equipHeros', 'heroId');
const illustrates = rows('heroIllustrates', 'quality');

/**
 * The last two columns name the resource to pay with and its amount; the two tables below follow
 * the same pattern.
 */
const levelCosts = costs('heroLevelCosts', 'level', 'upgradeConsumeType', 'upgradeConsumeNum');
const equipCosts = costs('equipUpgradeCosts', 'equipLevel', 'type', 'num');
const qualityCosts = costs('heroQualityCosts', 'quality', 'resourceType', 'resourceNum');

/** Stars are paid with the hero's own fragments. */
const starCosts =
  (heroId: number): Costs =>
  (star) => {
    // A star's own row holds the price of reaching it, so the step from 3 to 4 reads row 4. Past
    // the last star there is no row, and the missing value is passed on instead of a price.
    const reached = getHeroStarInfo(star);
    return reached && [[`${ResourceType.Fragment}${heroId}`, reached.costCard]];
  };

/**
 * Each hero pays with a different resource key, so the cost function is built per hero, and `star`
 * is where the climb starts.
 */
const getHeroStarUpToLv = (heroId: number, star: number) => highestAffordable(starCosts(heroId), getResourceCnt, star);

/** These are no idle gestures. */
const unfitGestures: ReadonlySet<string> = new Set([
  HeroAnim.Die,
  HeroAnim.Hurt,
  HeroAnim.Idle,
  HeroAnim.Init,
  HeroAnim.Beaten,
]);

export const heroLookups = {
  getHeroLevelCosts: row('heroLevelCosts', 'level'),
  getHeroMaxLevel: highest('heroLevelCosts', 'level'),
  getHeroToLevelCosts: costTotal(levelCosts),
  /** The player's team level caps the heroes. */
  getHeroCanToMaxLevel: (level: number) =>
    highestAffordable(levelCosts, getResourceCnt, level, GameData.PlayerData.roleLevel ?? 0),

  getHeroStarInfo,
  getHeroStarMax: highest('heroStars', 'level'),
  getHeroStarUpToLv,
  // Strictly greater: getting back the present star means that not even one step is affordable.
  isCanHeroStarUp: (heroId: number, star: number) => getHeroStarUpToLv(heroId, star) > star,
  getHeroStarUpCost(from: number, to: number): number {
    let fragments = 0;
    // The present star is already paid and left out: from 3 to 5 adds rows 4 and 5. With equal
    // ends the sum is 0, and a star without a row adds nothing.
    for (let star = from + 1; star <= to; star++) fragments += getHeroStarInfo(star)?.costCard ?? 0;
    return fragments;
  },

  getHeroQualityCosts: row('heroQualityCosts', 'quality'),
  getHeroInitQuality: (heroId: number): number | undefined => GameData.HeroInitialQuality[heroId],
  // Looks at the stock alone; no upper limit is passed, unlike for hero levels.
  isCanHeroQualityUp: (quality: number) => highestAffordable(qualityCosts, getResourceCnt, quality) > quality,

  getHeroSkillListCfg: row('heroSkillNum', 'heroId'),
  getHeroSkillById: row('heroSkills', 'talentId'),

  getHeroEquipbyId: row('equipHeros', 'equipId'),
  getHeroEquipsbyHeroId: (heroId: number) =>
    heroEquips(heroId).sort((one, other) => one.equipPosition - other.equipPosition),
  getHeroEquipeAttr: row('equipsAttrs', 'addAttributes'),
  getAttrInfoByStr: firstRow('equipsAttrs', 'addAttributes'),
  /** The attributes that lists show; type 0 is all of them. */
  getHeroEquipeAttrTypes: (type = 0): EquipsAttrsRow[] =>
    DataCfg.equipsAttrs
      .filter(({ display, attributeType }) => display && (type === 0 || attributeType === type))
      .sort((one, other) => one.order - other.order),
  getHeroEquipUnlock,
  // The required level itself is enough: a condition of 20 opens at 20. A position without a row
  // needs Infinity and so stays locked.
  isHeroEquipUnlock: (position: number, heroLevel: number) =>
    heroLevel >= (getHeroEquipUnlock(position)?.equipUnlockCondition ?? Infinity),
  getHeroEquipeUpgradeCostsByLv: row('equipUpgradeCosts', 'equipLevel'),
  getHeroEquipMaxLevel: highest('equipUpgradeCosts', 'equipLevel'),
  getHeroEquipToLevelCosts: costTotal(equipCosts),
  // Bounded by the stock and the cost table, without the team level that getHeroCanToMaxLevel
  // passes.
  getHeroEquipCanToMaxLevel: (level: number) => highestAffordable(equipCosts, getResourceCnt, level),

  getGlyphsSuitsCfg: rows('glyphsSuits', 'heroId'),
  getGlyphsTypesCfg: row('glyphsTypes', 'glyphsId'),
  getGlyphsAttrsCfg: row('glyphsAttrs', 'id'),
  // Null while no glyphs are loaded, and for an id that isn't among them.
  getGlyphsDataById: (glyphId: number | string) => GameData.GlyphsData.glyphs?.[glyphId] ?? null,
  getGlyphsEnergysAttr: row('glyphsEnergys', 'affixName'),
  getGlyphsRecoinParams: firstRow('glyphsRecoinParams', 'succinctType'),
  getGlyphsRecoinParamsMax: highest('glyphsRecoinParams', 'succinctType'),

  /** Copies, since the encyclopaedia marks its rows. */
  getHeroIllustrateByQuality: (quality: number): HeroIllustratesRow[] =>
    structuredClone(illustrates(quality).filter(({ hide }) => !hide)),

  /** A gesture for a tapped figure; none when the skeleton has only the basic animations. */
  getRandomAniName(animations: Iterable<string>): string | undefined {
    // Spreading accepts any iterable, such as the keys of a map, and gives an array that can be
    // indexed.
    const gestures = [...animations].filter((name) => !unfitGestures.has(name));
    // Math.random stays below 1, so the index stays within the list: 0.7 with three gestures gives
    // 2. An empty list reads index 0 and returns undefined.
    return gestures[Math.floor(Math.random() * gestures.length)];
  },
};
