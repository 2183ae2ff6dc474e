/*
 * Holds the game's configuration as one object of tables, empty at first, and fills it from what
 * the server sends. `initCfgs` takes a login's document: it copies most tables as they come, some
 * under another name, and turns three lists into maps by id. `keepTowers` sets the two tower
 * tables apart from that, and a new document leaves them as they are. The object itself stays the
 * same for the whole run while its tables are replaced, so readers should go through `DataCfg`
 * each time; a table kept in a variable is still the old one after the next login.
 */
import type * as T from './tables';

/** A table without rows yet. */
const rows = <Row>(): Row[] => [];

/**
 * Every configuration table. Most come with the document that a login names, a few with answers. The rows are shared by
 * all readers, so nobody changes them.
 */
export const DataCfg = {
  // Constants
  constConfig: {} as T.ConstConfigRow,

  // Heroes and their skills
  lkHeroActivates: rows<T.LkHeroActivatesRow>(),
  heroSkillNum: rows<T.HeroSkillNumRow>(),
  heroSkills: rows<T.HeroSkillsRow>(),
  heroBuffs: rows<T.HeroBuffsRow>(),
  heroDebuffs: rows<T.HeroDebuffsRow>(),
  heroHurtSkills: rows<T.HeroHurtSkillsRow>(),
  heroBulletSkills: rows<T.HeroBulletSkillsRow>(),
  heroSummoners: rows<T.HeroSummonersRow>(),
  heroSkillEnergies: rows<T.HeroSkillEnergiesRow>(),
  heroDarknessSkills: rows<T.HeroDarknessSkillsRow>(),
  exploreBuffs: rows<T.ExploreBuffsRow>(),
  hero: rows<T.HeroRow>(),
  heroStars: rows<T.HeroStarsRow>(),
  heroQualities: rows<T.HeroQualitiesRow>(),
  heroQualityCosts: rows<T.HeroQualityCostsRow>(),
  heroIllustrates: rows<T.HeroIllustratesRow>(),
  heroLevelCosts: rows<T.HeroLevelCostsRow>(),

  // Equipment and glyphs
  equipUnlocks: rows<T.EquipUnlocksRow>(),
  equipHeros: rows<T.EquipHerosRow>(),
  equipUpgradeCosts: rows<T.EquipUpgradeCostsRow>(),
  equipsAttrs: rows<T.EquipsAttrsRow>(),
  glyphsEnergys: rows<T.GlyphsEnergysRow>(),
  equipColors: rows<T.EquipColorsRow>(),
  glyphsSuits: rows<T.GlyphsSuitsRow>(),
  glyphsTypes: rows<T.GlyphsTypesRow>(),
  glyphsAttrs: rows<T.GlyphsAttrsRow>(),
  glyphsRecoinParams: rows<T.GlyphsRecoinParamsRow>(),

  // Recruitment and role
  evaluateJudgeCals: rows<T.EvaluateJudgeCalsRow>(),
  seniorSummons: rows<T.SeniorSummonsRow>(),
  limitSummons: rows<T.LimitSummonsRow>(),
  summonProbabilities: rows<T.SummonProbabilitiesRow>(),
  summonArtifacts: rows<T.SummonArtifactsRow>(),
  summonArtifactFloors: rows<T.SummonArtifactFloorsRow>(),
  roleLevels: rows<T.RoleLevelsRow>(),
  roleStages: rows<T.RoleStagesRow>(),

  // Arena
  arenaDayRewards: rows<T.ArenaDayRewardsRow>(),
  arenaWeekRewards: rows<T.ArenaWeekRewardsRow>(),
  arenaSumRewards: rows<T.ArenaSumRewardsRow>(),
  arenaWinReward: rows<T.ArenaWinRewardRow>(),

  // Unlocks, tasks and idle rewards
  unlockFunctions: rows<T.UnlockFunctionsRow>(),
  unlockActivitys: rows<T.UnlockActivitysRow>(),
  unlockMainFunctions: rows<T.UnlockMainFunctionsRow>(),
  taskLists: rows<T.TaskListsRow>(),
  taskDailys: rows<T.TaskDailysRow>(),
  taskWeeks: rows<T.TaskWeeksRow>(),
  taskWeekScoreRewards: rows<T.TaskWeekScoreRewardsRow>(),
  hangupRewards: rows<T.HangupRewardsRow>(),
  quickHangupConditions: rows<T.QuickHangupConditionsRow>(),

  // Stages and side modes
  sanctumMaps: rows<T.SanctumMapsRow>(),
  barrierConfigs: {} as Record<number, T.BarrierConfigsRow[]>,
  towerConfigs: rows<T.TowerConfigsRow>(),
  towerLargeRewards: null as T.TowerLargeRewardsRow | null,
  famUnlocks: rows<T.FamUnlocksRow>(),
  famExps: rows<T.FamExpsRow>(),
  famFragments: rows<T.FamFragmentsRow>(),
  famGlyphs: rows<T.FamGlyphsRow>(),

  // Side shops and guild
  dailyDealSlots: {} as Record<string, T.DailyDealSlotsRow>,
  sanctumShops: rows<T.SanctumShopsRow>(),
  guildShops: rows<T.GuildShopsRow>(),
  sanctumSkills: rows<T.SanctumSkillsRow>(),
  groceryUnlocks: rows<T.GroceryUnlocksRow>(),
  guildSignDraws: rows<T.GuildSignDrawsRow>(),
  guildJoinLimits: rows<T.GuildJoinLimitsRow>(),
  guildAskBoxs: rows<T.GuildAskBoxsRow>(),
  guildHuntingBosss: rows<T.GuildHuntingBosssRow>(),
  guildHuntingRankRewards: rows<T.GuildHuntingRankRewardsRow>(),
  guildHuntingRewards: rows<T.GuildHuntingRewardsRow>(),
  warScoreRewards: rows<T.WarScoreRewardsRow>(),
  warGuildRanks: rows<T.WarGuildRanksRow>(),
  warRanks: rows<T.WarRanksRow>(),

  // Statue and star signs
  statueBless: rows<T.StatueBlessRow>(),
  starSignUnlocks: rows<T.StarSignUnlocksRow>(),
  starMarks: {} as Record<string, T.StarMarksRow>,
  starMarkUpgrades: rows<T.StarMarkUpgradesRow>(),
  starLinks: rows<T.StarLinksRow>(),

  // Shops and purchases
  shopGoodsPrices: rows<T.ShopGoodsPricesRow>(),
  shopNewbieGifts: rows<T.ShopNewbieGiftsRow>(),
  shopDailyDeals: rows<T.ShopDailyDealsRow>(),
  shopWarOrders: rows<T.ShopWarOrdersRow>(),
  shopGrowthFunds: rows<T.ShopGrowthFundsRow>(),
  shopHonorFunds: rows<T.ShopHonorFundsRow>(),
  shopWelfares: rows<T.ShopWelfaresRow>(),
  shopDiamondStores: rows<T.ShopDiamondStoresRow>(),
  shopStarDiamonds: rows<T.ShopStarDiamondsRow>(),
  shopPrivileges: rows<T.ShopPrivilegesRow>(),
  shopPlayCards: rows<T.ShopPlayCardsRow>(),
  shopPrivilegePools: rows<T.ShopPrivilegePoolsRow>(),
  shopLocks: rows<T.ShopLocksRow>(),
  shopLimitRecruits: rows<T.ShopLimitRecruitsRow>(),
  heroStarGifts: rows<T.HeroStarGiftsRow>(),
  gameClubTasks: rows<T.GameClubTasksRow>(),
  douyinGifts: rows<T.DouyinGiftsRow>(),
  gameClubMonthTasks: rows<T.GameClubMonthTasksRow>(),
  alipayGifts: rows<T.AlipayGiftsRow>(),

  // Items
  goodsCfgs: rows<T.GoodsCfgsRow>(),
  boxGoods: rows<T.BoxGoodsRow>(),
  resourceComposites: rows<T.ResourceCompositesRow>(),

  // Fishing
  smithiesConfig: rows<T.SmithiesConfigRow>(),
  smithyToolUpgradesConfig: rows<T.SmithyToolUpgradesConfigRow>(),
  smithyForgeAttrsConfig: rows<T.SmithyForgeAttrsConfigRow>(),
  smithyEquipsConfig: rows<T.SmithyEquipsConfigRow>(),
  smithyDamageEquipsConfig: rows<T.SmithyDamageEquipsConfigRow>(),
  smithyDiamondShopsConfig: rows<T.SmithyDiamondShopsConfigRow>(),
  smithyBoxroomsConfig: rows<T.SmithyBoxroomsConfigRow>(),
  smithyIllustratedsConfig: rows<T.SmithyIllustratedsConfigRow>(),
  smithyDailyOrdersConfig: rows<T.SmithyDailyOrdersConfigRow>(),
  smithyRefreshTicketsConfig: rows<T.SmithyRefreshTicketsConfigRow>(),
  smithyOrderConfig: rows<T.SmithyOrderConfigRow>(),
  smithyCardsConfig: rows<T.SmithyCardsConfigRow>(),

  // Weekly activity
  weeklyActivityRecruits: rows<T.WeeklyActivityRecruitsRow>(),
  weeklyActivityRecruitShops: rows<T.WeeklyActivityRecruitShopsRow>(),
  weeklyActivityArenas: rows<T.WeeklyActivityArenasRow>(),
  weeklyActivityArenaShops: rows<T.WeeklyActivityArenaShopsRow>(),
  weeklyActivityArtifacts: rows<T.WeeklyActivityArtifactsRow>(),
  weeklyActivityArtifactShops: rows<T.WeeklyActivityArtifactShopsRow>(),

  // Newcomer event
  newbieSigns: rows<T.NewbieSignsRow>(),
  newbieSevenTasks: rows<T.NewbieSevenTasksRow>(),
  newbieSevenScores: rows<T.NewbieSevenScoresRow>(),
  newbieThroughs: rows<T.NewbieThroughsRow>(),
  newbiePayments: rows<T.NewbiePaymentsRow>(),
  newbieTaskInfos: rows<T.NewbieTaskInfosRow>(),

  // Scripted prologue
  plotHeros: rows<T.PlotHerosRow>(),
  plotEnemys: rows<T.PlotEnemysRow>(),
  plotDialogues: rows<T.PlotDialoguesRow>(),

  // Hero trials
  heroTrials: rows<T.HeroTrialsRow>(),
  heroTrialSupers: rows<T.HeroTrialSupersRow>(),
  heroTrialRewards: rows<T.HeroTrialRewardsRow>(),
  heroTrialRanks: rows<T.HeroTrialRanksRow>(),
  heroTrialBubbles: rows<T.HeroTrialBubblesRow>(),

  // Dark door
  darkKillRewards: rows<T.DarkKillRewardsRow>(),
  darkHeroNums: rows<T.DarkHeroNumsRow>(),
  darkEquipPoss: rows<T.DarkEquipPossRow>(),
  darkSupplys: rows<T.DarkSupplysRow>(),
  darkSkillEnforces: rows<T.DarkSkillEnforcesRow>(),
  darkFinalHurts: rows<T.DarkFinalHurtsRow>(),
  darkRankRewards: rows<T.DarkRankRewardsRow>(),
  darkSkillTypes: rows<T.DarkSkillTypesRow>(),
  darkAirEquips: rows<T.DarkAirEquipsRow>(),
  darkEnergyRecovers: rows<T.DarkEnergyRecoversRow>(),
  darkReplaceSkills: rows<T.DarkReplaceSkillsRow>(),
  darkBarriers: rows<T.DarkBarriersRow>(),

  // Cross-server arena
  rankingGradeRewards: rows<T.RankingGradeRewardsRow>(),
  rankingGrades: rows<T.RankingGradesRow>(),
  rankingRankRewards: rows<T.RankingRankRewardsRow>(),

  // Artifacts
  artifacts: {} as Record<number, T.ArtifactsRow>,
  artifactStars: rows<T.ArtifactStarsRow>(),
  artifactParams: rows<T.ArtifactParamsRow>(),
  artifactLevels: rows<T.ArtifactLevelsRow>(),
  artifactAttrs: {} as Record<number, Record<number, T.ArtifactAttrsRow>>,

  // Wish festival
  doubleDanSigns: rows<T.DoubleDanSignsRow>(),
  doubleDanNewYears: rows<T.DoubleDanNewYearsRow>(),
  doubleDanDraws: rows<T.DoubleDanDrawsRow>(),
  doubleDanDrawCosts: rows<T.DoubleDanDrawCostsRow>(),
  doubleDanInstances: rows<T.DoubleDanInstancesRow>(),
  doubleDanExchanges: rows<T.DoubleDanExchangesRow>(),
  doubleDanGifts: rows<T.DoubleDanGiftsRow>(),

  // Linkage event
  linkageJigsawRewards: rows<T.LinkageJigsawRewardsRow>(),
  linkageJigsawFragments: rows<T.LinkageJigsawFragmentsRow>(),
  linkageExchangeHeros: rows<T.LinkageExchangeHerosRow>(),
  linkageDigSwitchs: rows<T.LinkageDigSwitchsRow>(),
  linkageDigScoreRewards: rows<T.LinkageDigScoreRewardsRow>(),
  linkageDigEvents: rows<T.LinkageDigEventsRow>(),
  linkageDigRankRewards: rows<T.LinkageDigRankRewardsRow>(),
  linkageDigBuffLevels: rows<T.LinkageDigBuffLevelsRow>(),
  linkagePassportParams: rows<T.LinkagePassportParamsRow>(),
  linkagePassportRewards: rows<T.LinkagePassportRewardsRow>(),
  linkageTasks: rows<T.LinkageTasksRow>(),
  linkageChallenges: rows<T.LinkageChallengesRow>(),
  linkageChallengeRages: rows<T.LinkageChallengeRagesRow>(),
  linkageChallengeRewards: rows<T.LinkageChallengeRewardsRow>(),
  linkageChallengeRanks: rows<T.LinkageChallengeRanksRow>(),
  linkageChallengeBubbles: rows<T.LinkageChallengeBubblesRow>(),
  linkageShops: rows<T.LinkageShopsRow>(),
  linkageGifts: rows<T.LinkageGiftsRow>(),

  // Guild-versus-guild
  gvgBattleRewards: rows<T.GvgBattleRewardsRow>(),

  // Spring festival
  springDrawCosts: rows<T.SpringDrawCostsRow>(),
  springDrawPools: rows<T.SpringDrawPoolsRow>(),
  springExchanges: rows<T.SpringExchangesRow>(),
  springWelfares: rows<T.SpringWelfaresRow>(),
  springShops: rows<T.SpringShopsRow>(),
};

/**
 * Derived from the object above, so a table's row type is stated once, at its start value. The
 * document's type below is built from this one and follows by itself when a table is added.
 */
export type ConfigTables = typeof DataCfg;

/** The document calls these tables by other names. */
const documentNames = {
  glyphsEnergys: 'energyTypes',
  guildShops: 'guild_shop',
  smithiesConfig: 'smithys',
  smithyToolUpgradesConfig: 'smithyToolUpgrades',
  smithyForgeAttrsConfig: 'smithyForgeAttrs',
  smithyEquipsConfig: 'smithyEquips',
  smithyDamageEquipsConfig: 'smithyDamageEquips',
  smithyDiamondShopsConfig: 'smithyDiamondShops',
  smithyBoxroomsConfig: 'smithyBoxrooms',
  smithyIllustratedsConfig: 'smithyIllustrateds',
  smithyDailyOrdersConfig: 'smithyDailyOrders',
  smithyRefreshTicketsConfig: 'smithyRefreshTickets',
  smithyOrderConfig: 'smithyOrders',
  smithyCardsConfig: 'smithyCards',
} as const;

/** These are not copied as they come: answers bring the first three, the others are lists that become maps here. */
type OwnWay = 'barrierConfigs' | 'towerConfigs' | 'towerLargeRewards' | 'starMarks' | 'artifacts' | 'artifactAttrs';
/**
 * A new table lands here unless it is named in `OwnWay`, and is then expected in the document as
 * well.
 */
type Copied = Exclude<keyof ConfigTables, OwnWay>;
/**
 * Gives the key under which the document holds a table: `glyphsEnergys` becomes `energyTypes`,
 * while `heroStars`, which has no entry in `documentNames`, keeps its name. `initCfgs` makes the
 * same choice at run time.
 */
type DocumentName<Table> = Table extends keyof typeof documentNames ? (typeof documentNames)[Table] : Table;

/** What a login's configuration document holds; tables may be missing. */
export type ConfigDocument = Partial<
  { [Table in Copied as DocumentName<Table>]: ConfigTables[Table] } & {
    /**
     * These three are lists in the document but maps in `DataCfg`, so their types cannot be taken
     * over from `ConfigTables` and are written out.
     */
    starMarks: T.StarMarksRow[];
    artifacts: T.ArtifactsRow[];
    artifactAttrs: T.ArtifactAttrsRow[];
  }
>;

/**
 * The run-time twin of `OwnWay`, as a type cannot be asked while the program runs. The compiler
 * refuses a misspelt name here but does not notice a missing one, so a name added to the type must
 * be added here too; otherwise `initCfgs` treats that table as a copied one. It is typed as a set
 * of plain strings so that `has` accepts what `Object.keys` yields.
 */
const ownWay: ReadonlySet<string> = new Set<OwnWay>([
  'barrierConfigs',
  'towerConfigs',
  'towerLargeRewards',
  'starMarks',
  'artifacts',
  'artifactAttrs',
]);

/**
 * Puts a login's document in place of the tables so far; a table that it lacks is empty from then on. Throws at one that
 * cannot be right, and then changes nothing.
 */
export function initCfgs(document: ConfigDocument): void {
  // Seen as a plain string map, it can be asked for any table; one that has the same name in the
  // document gives undefined, and the name itself is used instead.
  const names: Record<string, string> = documentNames;
  // The loop goes over the tables known here, not over the document's keys, so an unknown key in
  // the document is ignored. The copied tables are gathered and checked before the first is
  // assigned; a throw in this loop therefore leaves `DataCfg` as it was.
  const tables = Object.keys(DataCfg)
    .filter((table) => !ownWay.has(table))
    .map((table) => {
      // Of the copied tables these two are keyed objects and the others are lists. Another keyed
      // table has to be named here, or its object would be refused as malformed and its absence
      // filled with a list.
      const isRecord = table === 'constConfig' || table === 'dailyDealSlots';
      // For `guildShops` this reads `guild_shop`. A null in the document counts as missing, and
      // the substitute has the shape that readers of that table expect.
      const rows = (document as Record<string, unknown>)[names[table] ?? table] ?? (isRecord ? {} : []);
      // The first test refuses strings, numbers and the like. The second refuses the wrong shape:
      // a list for a keyed table gives true === true, an object for a list table false === false.
      // Null cannot arrive here, since the line above has replaced it. The rows inside are not
      // examined.
      if (typeof rows !== 'object' || Array.isArray(rows) === isRecord) {
        throw new Error(`The configuration's table "${table}" is malformed`);
      }
      // Paired with the name used in `DataCfg`, not the document's, so that the assignment below
      // hits the right property.
      return [table, rows];
    });
  // Assigning into the object keeps the one that other modules have imported. The tables are not
  // cloned: from here on `DataCfg` and the document share the same lists and rows.
  Object.assign(DataCfg, Object.fromEntries(tables));
  // A document without this list leaves an empty map, in line with the copied tables.
  DataCfg.starMarks = byKey(document.starMarks, 'starSignId');
  // The ids become string keys, but looking up by number still works, as JavaScript turns the
  // number into the same string.
  DataCfg.artifacts = byKey(document.artifacts, 'artifactId');
  // Starts from an empty map because the loop only adds; without this, rows of the previous
  // document would remain.
  DataCfg.artifactAttrs = {};
  // A missing list skips the loop and leaves the map empty.
  for (const row of document.artifactAttrs ?? []) {
    // Two levels, hero first and position second; the inner map is made at the hero's first row.
    // Rows for hero 7 at positions 1 and 2 end up as `{ 7: { 1: row, 2: row } }`. Of two rows with
    // the same hero and position the later one stays. Readers must allow for a hero without an
    // inner map.
    (DataCfg.artifactAttrs[row.heroId] ??= {})[row.position] = row;
  }
}

/** The tower's tables come by their own request. */
export function keepTowers({ towers, big }: Partial<Record<'towers' | 'big', any>>): void {
  // Both tables are set on each call, so an answer with only one of them empties the other.
  DataCfg.towerConfigs = towers ?? [];
  // A single row and not a list, hence null when there is none; readers have to check for it.
  DataCfg.towerLargeRewards = big ?? null;
}

/** Of two rows with one key the later one stays. */
function byKey<Row, Key extends keyof Row>(list: Row[] | undefined, key: Key): Record<string, Row> {
  // The map holds the very rows of the list, not copies. Keys that look like whole numbers are
  // enumerated in ascending order, so rows with ids 30, 10, 20 come out as 10, 20, 30 and the
  // list's own order is lost.
  return Object.fromEntries((list ?? []).map((row) => [row[key], row]));
}
