/*
 * One flat row of numbers that tune battles, heroes, the arena, guilds, fishing and other parts of
 * the game. No field is computed from another. The annotation with ConstConfigRow makes the
 * compiler report a misspelt field, or a required one that is absent.
 */
import type { ConstConfigRow } from '../../src/data/tables';

/**
 * Units differ from field to field and are not part of the row: heroDamageMinCoefficient is a
 * fraction, crossServerChatLevel a level, and battleOccupyTime the product 8 * 3600 = 28800, eight
 * hours in seconds. Look up how a field is read before changing its scale.
 */
export const constConfig: ConstConfigRow = {
  // Battles
  countDown: 90,
  heroDamageMinCoefficient: 0.1,
  remoteAttack: 110,
  knockbackSpeed: 600,
  continuousRepel: 0.5,
  shooterAttackDecline: 0.6,
  mageAttackDecline: 0.5,
  auxiliaryAttackDecline: 0.8,

  // Heroes; levels are team levels but for those called "hero level"
  fastGrade: 12,
  fastEquip: 12,
  advancedLevel: 30,
  heroReborn: 8,
  heroReborn1: 2, // hero level
  cardConvertFragment: 80,
  substitutionNum: 10,
  glyphsLockTeamLevel: 20,
  glyphsLockHeroLevel: 20, // hero level
  artifactLockTeamLevel: 30,

  // Story and tower
  nextLevel: 3,
  teamLevel: 10,
  towerLevel: 16,
  towerNumDiamond: 30,

  // Arena
  arenaDiamondPayNum: 50,
  arenaRefreshConsumeGold: 2000,
  arenaRankBattleBreak: 25,
  rankBattleTicketLimit: 10,
  rankBattleBreakEnemy: 0.8,

  // The dark door
  darknessTime: 600,
  darknessKill: 50,
  darknessFrameTime: 5,
  darknessFrame: 0,
  outputTime: 3,
  outputLimit: 24,
  diamondBuyHealingPotion: 50,

  // Friends, chat and guilds
  friendLimit: 50,
  crossServerChatLevel: 20,
  theaterSettings: 20,
  guildCreateCostDiamond: 300,
  guildRenameCostDiamond: 200,
  battleOccupyTime: 8 * 3600,
  gvgOpenNeedGuildMedal: 100,
  gvgLeaderNums: 3,
  gvgEliteNums: 6,
  gvgGroupGuildNums: 32,
  gvgWinLeaderGets: 15,
  gvgWinEliteGets: 10,
  gvgWinGets: 6,
  gvgDefeatGets: 2,

  // Fishing
  fishingNum: 30,
  breadLimit: 60,
  speedReelTime: 30,
  fishTimeReduceDiamond: 20,
  toolRefreshDiamond: 20,
  toolRefreshCast: 50,
  silverStoreUnlock: 10,
  silverStoreRefresh: 100,

  // Wishes, passes and puzzles
  prayAutoNum: 100,
  prayAutoItemNum: 100,
  bonusPointsNum: 1,
  scoreCostDiamond: 2,
  randomBagScore: 100,
  rogueRankingNeedLayers: 10,
  starDiamondShopUnlock: 3,
};
