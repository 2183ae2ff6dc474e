import type { ConfigDocument } from '../../src/data/DataCfg';
import { arenaDayRewards, arenaSumRewards, arenaWeekRewards, arenaWinReward } from './arena';
import { rankingGradeRewards, rankingRankRewards } from './arenaCross';
import * as relics from './artifacts';
import { equipsAttrs } from './attributes';
import * as community from './community';
import { constConfig } from './constants';
import * as dark from './dark';
import * as dEgg from './dEgg';
import * as dig from './digging';
import { evaluateJudgeCals, heroIllustrates } from './encyclopaedia';
import { equipColors, equipHeros, equipUnlocks, equipUpgradeCosts } from './equipment';
import * as fish from './fishing/catch';
import { smithyOrders } from './fishing/gear';
import * as pier from './fishing/town';
import { glyphsAttrs, glyphsEnergys, glyphsRecoinParams, glyphsSuits, glyphsTypes } from './glyphs';
import { dailyDealSlots, guildShops, sanctumShops } from './grocery';
import { heroLevelCosts, heroQualityCosts, heroStars } from './growth';
import * as guilds from './guilds';
import * as guildWar from './guildWar';
import { gvgBattleRewards } from './gvg';
import { roleStages } from './honour';
import { hangupRewards } from './idle';
import { boxGoods, goodsCfgs, resourceComposites } from './items';
import * as limit from './limit';
import * as fair from './linkage';
import * as newcomer from './newcomer';
import { seen } from './pictures';
import { plotDialogues, plotEnemys, plotEnergies, plotHeroes, plotHeros } from './plot';
import * as products from './products';
import { seniorSummons, summonProbabilities } from './recruit';
import { roster } from './roster';
import { sanctumBuffs, sanctumDebuffs, sanctumMaps, sanctumSkills } from './sanctum';
import * as spring from './spring';
import { starLinks, starMarks, starMarkUpgrades, starSignUnlocks } from './starSigns';
import { statueBless } from './statue';
import { taskDailys, taskLists, taskWeekScoreRewards, taskWeeks } from './tasks';
import { roleLevels } from './team';
import { famExps, famFragments, famGlyphs, famUnlocks } from './trials';
import { groceryUnlocks, unlockActivitys, unlockFunctions, unlockMainFunctions } from './unlocks';
import * as weekAct from './weekAct';

/** The configuration document: what every client downloads after its login. A table that nobody has written is empty. */
export const configDocument: ConfigDocument = {
  constConfig,

  heroLevelCosts,
  heroStars,
  heroQualityCosts,
  heroIllustrates,
  evaluateJudgeCals,
  equipsAttrs,
  equipHeros,
  equipUnlocks,
  equipUpgradeCosts,
  equipColors,

  glyphsTypes,
  glyphsAttrs,
  energyTypes: glyphsEnergys,
  glyphsSuits,
  glyphsRecoinParams,

  goodsCfgs,
  boxGoods,
  resourceComposites,

  roleLevels,
  roleStages,
  unlockFunctions,
  unlockMainFunctions,
  unlockActivitys,
  groceryUnlocks,
  dailyDealSlots,
  sanctumShops,
  guild_shop: guildShops,
  guildSignDraws: guilds.guildSignDraws,
  guildJoinLimits: guilds.guildJoinLimits,
  guildAskBoxs: guilds.guildAskBoxs,
  guildHuntingBosss: guilds.guildHuntingBosss,
  guildHuntingRankRewards: guilds.guildHuntingRankRewards,
  guildHuntingRewards: guilds.guildHuntingRewards,
  warScoreRewards: guildWar.warScoreRewards,
  warGuildRanks: guildWar.warGuildRanks,
  warRanks: guildWar.warRanks,
  gvgBattleRewards,
  statueBless,
  starSignUnlocks,
  starMarks,
  starMarkUpgrades,
  starLinks,
  hangupRewards,
  taskLists,
  taskDailys,
  taskWeeks,
  taskWeekScoreRewards,

  famUnlocks,
  famExps,
  famFragments,
  famGlyphs,

  seniorSummons,
  summonProbabilities,

  artifacts: relics.artifacts,
  artifactStars: relics.artifactStars,
  artifactParams: relics.artifactParams,
  artifactLevels: relics.artifactLevels,
  artifactAttrs: relics.artifactAttrs,
  summonArtifacts: relics.summonArtifacts,
  summonArtifactFloors: relics.summonArtifactFloors,

  arenaDayRewards,
  arenaWeekRewards,
  arenaSumRewards,
  arenaWinReward,
  rankingGradeRewards,
  rankingRankRewards,

  linkageGifts: fair.linkageGifts,
  linkageShops: fair.linkageShops,
  linkagePassportRewards: fair.linkagePassportRewards,
  linkagePassportParams: fair.linkagePassportParams,
  linkageTasks: fair.linkageTasks,
  linkageJigsawFragments: fair.linkageJigsawFragments,
  linkageJigsawRewards: fair.linkageJigsawRewards,
  linkageChallenges: fair.linkageChallenges,
  linkageChallengeRages: fair.linkageChallengeRages,
  linkageChallengeRewards: fair.linkageChallengeRewards,
  linkageChallengeRanks: fair.linkageChallengeRanks,
  linkageChallengeBubbles: fair.linkageChallengeBubbles,
  linkageExchangeHeros: fair.linkageExchangeHeros,
  linkageDigSwitchs: dig.linkageDigSwitchs,
  linkageDigEvents: dig.linkageDigEvents,
  linkageDigBuffLevels: dig.linkageDigBuffLevels,
  linkageDigScoreRewards: dig.linkageDigScoreRewards,
  linkageDigRankRewards: dig.linkageDigRankRewards,
  exploreBuffs: dig.exploreBuffs,

  douyinGifts: community.douyinGifts,
  alipayGifts: community.alipayGifts,
  gameClubTasks: community.gameClubTasks,
  gameClubMonthTasks: community.gameClubMonthTasks,

  shopGoodsPrices: products.shopGoodsPrices,
  shopLocks: products.shopLocks,
  shopDailyDeals: products.shopDailyDeals,
  shopWarOrders: products.shopWarOrders,
  shopGrowthFunds: products.shopGrowthFunds,
  shopHonorFunds: products.shopHonorFunds,
  shopWelfares: products.shopWelfares,
  shopDiamondStores: products.shopDiamondStores,
  shopStarDiamonds: products.shopStarDiamonds,
  shopPrivileges: products.shopPrivileges,
  shopPrivilegePools: products.shopPrivilegePools,
  shopPlayCards: products.shopPlayCards,
  shopNewbieGifts: products.shopNewbieGifts,

  weeklyActivityRecruits: weekAct.weeklyActivityRecruits,
  weeklyActivityRecruitShops: weekAct.weeklyActivityRecruitShops,
  weeklyActivityArenas: weekAct.weeklyActivityArenas,
  weeklyActivityArenaShops: weekAct.weeklyActivityArenaShops,
  weeklyActivityArtifacts: weekAct.weeklyActivityArtifacts,
  weeklyActivityArtifactShops: weekAct.weeklyActivityArtifactShops,

  doubleDanSigns: dEgg.doubleDanSigns,
  doubleDanNewYears: dEgg.doubleDanNewYears,
  doubleDanDraws: dEgg.doubleDanDraws,
  doubleDanDrawCosts: dEgg.doubleDanDrawCosts,
  doubleDanExchanges: dEgg.doubleDanExchanges,
  doubleDanGifts: dEgg.doubleDanGifts,
  springDrawCosts: spring.springDrawCosts,
  springDrawPools: spring.springDrawPools,
  springExchanges: spring.springExchanges,
  springWelfares: spring.springWelfares,
  springShops: spring.springShops,
  limitSummons: limit.limitSummons,
  heroTrials: limit.heroTrials,
  heroTrialSupers: limit.heroTrialSupers,
  heroTrialRewards: limit.heroTrialRewards,
  heroTrialRanks: limit.heroTrialRanks,
  heroTrialBubbles: limit.heroTrialBubbles,
  heroStarGifts: limit.heroStarGifts,
  shopLimitRecruits: limit.shopLimitRecruits,

  newbieSigns: newcomer.newbieSigns,
  newbieSevenTasks: newcomer.newbieSevenTasks,
  newbieTaskInfos: newcomer.newbieTaskInfos,
  newbieSevenScores: newcomer.newbieSevenScores,
  newbieThroughs: newcomer.newbieThroughs,
  newbiePayments: newcomer.newbiePayments,

  smithys: fish.smithys,
  smithyEquips: fish.smithyEquips,
  smithyIllustrateds: fish.smithyIllustrateds,
  smithyForgeAttrs: fish.smithyForgeAttrs,
  smithyOrders,
  smithyDailyOrders: pier.smithyDailyOrders,
  smithyBoxrooms: pier.smithyBoxrooms,
  smithyDiamondShops: pier.smithyDiamondShops,
  smithyRefreshTickets: pier.smithyRefreshTickets,
  smithyCards: pier.smithyCards,

  sanctumMaps,
  sanctumSkills,

  darkHeroNums: dark.darkHeroNums,
  darkEquipPoss: dark.darkEquipPoss,
  darkSupplys: dark.darkSupplys,
  darkSkillEnforces: dark.darkSkillEnforces,
  darkFinalHurts: dark.darkFinalHurts,
  darkAirEquips: dark.darkAirEquips,
  darkEnergyRecovers: dark.darkEnergyRecovers,
  darkSkillTypes: dark.darkSkillTypes,
  darkReplaceSkills: dark.darkReplaceSkills,
  heroDarknessSkills: dark.heroDarknessSkills,
  darkBarriers: dark.darkBarriers,
  darkKillRewards: dark.darkKillRewards,
  darkRankRewards: dark.darkRankRewards,

  plotHeros,
  plotEnemys,
  plotDialogues,

  ...roster,
  hero: [...roster.hero, ...dark.hordeHeroes, ...plotHeroes],
  heroSkillEnergies: [...roster.heroSkillEnergies, ...plotEnergies],
  heroBuffs: seen([...roster.heroBuffs, ...sanctumBuffs, ...dark.darkBuffs, ...dig.digBattleBuffs]),
  heroDebuffs: seen([...roster.heroDebuffs, ...sanctumDebuffs, ...dark.darkDebuffs, ...dig.digBattleDebuffs]),
};
