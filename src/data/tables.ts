import type { RowText } from '../module/i18n/TextKey';

/** A number or a text that fills a placeholder of a text. */
export type Value = number | string;

/** What a row gives: reward keys with their amounts, index for index. */
export interface Rewards {
  rewardType: string[];
  rewardNum: number[];
}

/**
 * Rewards of a range of ranks: [first, last], one number for a single place, last 9999 for every place from the
 * first on.
 */
export interface RankRewards extends Rewards {
  ranking: number[]; // one or two rank numbers [first, last]; last 9999 = open end
}

/** Condition that opens a feature or a task. */
export interface Unlock {
  unlockingCondition: number; // 1 team level, 2 story stage cleared, 3 days since the server opened
  unlockingNum: number; // value tested
  // the condition for its lock text: for kind 2 [difficulty, chapter, stage], else the number
  unlockingNum1: number | number[];
}

/** A button or banner of the hub and what opens it. */
export interface FunctionUnlockRow extends Unlock {
  // 301 arena, 302 activities, 304 shop, 305 play pass, 306 newbie gift, 307 guild, 308 fishing, 309 weekly
  // event, 310 limited recruitment, 311 guild war, 312 newcomer event, 313 chat, 314 cross-server arena, 315
  // wish festival, 316 artifact recruitment, 317 linkage event, 318 guild-versus-guild, 319 spring festival,
  // 10002 community hub
  key: number;
  sort: number; // drawing order among the siblings; above 100 switches the feature off
  iconState?: number; // 2 hides the locked button
  displayReward?: string[]; // resource keys previewed on activity buttons, or absent
  name: RowText; // text key of the function's name in the announcement
  animation?: number; // the unlock is announced with the announcement window
  specialActivity?: number; // a timed event, announced only while the event is visible
}

/** A level of one of the dark door's upgrade tracks. */
export interface DarkUpgrade {
  level: number; // from 1; every level that the server gives must have a row
  name: RowText; // text key
  describe: RowText; // text key with placeholders
  displayNum: Value[]; // the placeholder values
  abyssCoin: number; // price in darknessCoin of reaching this level
}

/** How a boss grows stronger while the battle lasts. */
export interface BossRageRow {
  heroId: number; // hero id of the boss
  addAttributeCondition1: number; // seconds: the first timed rage fires every so many seconds
  addAttributeCondition2: number[]; // seconds before each step of the second kind; the last repeats
  addAttributeType1: string[]; // attribute names raised at each first-rage firing
  addAttributeNum1: number[]; // numbers parallel to addAttributeType1, added per step
  addAttributeType2: string[]; // attribute names raised at each second-rage firing
  addAttributeNum2: number[]; // amounts, one per name of addAttributeType2
  lossLifeProportion: number; // one rage step per this share of maximum life taken as damage
  lossLifeProportion1: string[]; // attribute names raised per step
  lossLifeProportion2: number[]; // numbers parallel to lossLifeProportion1, added per damage step
}

/** Talk of a boss's walking heroes. */
export interface BossSpeechRow {
  roleId: number; // hero id
  textContent: RowText[]; // text keys, one chosen at random per speech bubble
  textContent2: RowText[]; // text keys for the lines of a third tap within three seconds
}

/** A fighter of the scripted prologue. */
export interface PlotFighterRow {
  fightSession: number; // 1 or 2, the battle of the prologue
  heroId: number; // hero id, a uuid of the hero table; at most five rows per battle and side
  star: number;
  quality: number;
  attributeAddition: string[]; // stat names
  attributeAdditionNum: number[]; // amounts added, one per name
  attributeReduce: string[]; // stat names
  attributeReduceNum: number[]; // amounts, also added (write them negative), one per name
}

/** A step of a weekly event's score track. */
export interface WeeklyScoreRow extends Rewards {
  round: number; // reward round the row belongs to; the last row of the table must carry the highest round
  heroIntegral: number; // points needed within the round (not cumulative over rounds)
  id: number; // row id; posted as 'id' on a claim and key of WeekActData.got[race]
  des: RowText; // text key of the task line, parameter 1 = heroIntegral
}

/** A pack of a weekly event's shop. */
export interface WeeklyShopRow extends Rewards {
  round: number; // round from 1; the last row's round is the highest
  heroIntegral: number; // score that a row asks for within its round
  id: number; // pack row id; key of WeekActData.arenaBuy
  name: RowText; // text key of the pack title
  discount?: number; // fraction of the full price that is paid (0.6 = 40 % off); > 0 shows a discount tag
  limitType?: number; // 1 = daily purchase (tag 'daily' instead of the discount); absent = 2
  limitNum: number; // purchases allowed
  buyCondition: number; // 2 = free pack (claimed at price 0), otherwise bought at the product's price
  productIdentifying: string; // product key looked up in shopGoodsPrices
}

/** Price of one draw or of ten. */
export interface DrawCostRow {
  materialType: string; // resource key or kind paid with
  drawNum: number; // number of wishes, 1 or 10
  materialNum: number; // price in that material; a missing row would read as price 0
}

/** Goods sold for the coin of a tab; the row's place from 1 on is the id sent on purchase. */
export interface CoinShopRow {
  itmeID: string; // item key
  number: number; // amount per purchase
  exchangeNumber: number; // price in the tab's coin
}

/** A task of the day or of the week. */
export interface PeriodTaskRow {
  id: number; // task id as in the task list of /task/show
  taskCond: number; // condition, key of a taskLists row
  need: number; // target shown in the description
  score: number; // activity points the task gives
  sort: number; // ascending order
  hide?: number; // truthy = never shown
}

/** A difficulty level of a trial dungeon. */
export interface DungeonLevelRow {
  id: number; // level; the last row's id is the top level
  show: string[];
  showNum: number[];
  mapName?: number; // battle background number, absent = 1
}

/** A tier of a fund; only the first entry of each list is used. */
export interface FundTier {
  id: number; // tier id; used as text key of the claim maps and as 'id' of '/shop/fund-reward'
  freeRewardType: string[]; // only element 0 is used
  freeRewardNum: number[]; // only element 0 is used
  payRewardType: string[]; // only element 0 is used
  payRewardNum: number[]; // only element 0 is used
}

/** Entry rewards of the Alipay build by place: add to the home page, come back from the game centre. */
export interface AlipayGiftsRow {
  rewardType: string[];
  rewardValue: number[]; // whole amounts, same length as rewardType
}

/** Daily rank rewards of the arena. */
export interface ArenaDayRewardsRow extends Rewards {
  dayRanking: number[]; // [rank] or [from, to]; from above 100 reads 'from+'
}

/** Weekly win boxes. */
export interface ArenaSumRewardsRow extends Rewards {
  sumVictoryTime: number; // wins needed
}

/** Weekly rank rewards of the arena. */
export interface ArenaWeekRewardsRow extends Rewards {
  weekRanking: number[]; // [rank] or [from, to]
}

/** Reward of a win. */
export interface ArenaWinRewardRow extends Rewards {
  playerFraction: number[]; // [lowest, highest power], both included
}

/** Divinity slots of each hero. */
export interface ArtifactAttrsRow {
  heroId: number; // first key
  position: number; // second key
  attribute: string;
  attributeName: RowText; // text key of the attribute's name
  description: RowText; // text key of its description
  icon: string; // picture name under images/windows/hero/artifact/godhood/
  id: number;
  num: number; // gain per slot level; below 1 it is a fraction shown as a percentage
  positionName: RowText; // text key of the slot's name
  type: number;
}

/** Divinity slot levels. */
export interface ArtifactLevelsRow {
  latticeLevel: number;
  heroLevel: number; // hero level from which this level may be reached; never decreasing down the table
  goldNum: number; // gold to raise a slot to this level
  materialNum: number; // spirit stones of the slot's quality to raise it to this level
}

/** Divinity slot parameters. */
export interface ArtifactParamsRow {
  quality: number; // quality of the slot's spirit stones (spiritStone_<quality>) and of its frame
  unlockLevel: number; // hero level that opens the slot
}

/** Artifact stars. */
export interface ArtifactStarsRow {
  artifactStar: number; // the star; last row's value is the highest star
  materialNum: number; // own artifact fragments (artf_<hero id>) to rise to this star
  artifactAddition: number; // fraction added to the artifact's ATK, DEF and HP (0.1 = 10 %)
}

/** Artifacts per hero and quality. */
export interface ArtifactsRow {
  artifactId: number; // hero id followed by one digit for the quality
  artifactName: RowText; // text key (SQ_NAME_<hero id>)
  artifactQuality: number; // quality; 4 = the quality shown in previews
  damage: number; // base ATK
  defense: number; // base DEF
  life: number; // base HP
  heroId: number;
  id: number;
  fragment: number; // own artifact fragments that one artifact item of this id turns into when dismantled automatically
  materialNum: number; // count of material
  material: string; // item key that a breakthrough to this artifact consumes (read for the quality-4 artifact only)
}

/**
 * Sub-stages of the story; a stage has up to three. Stage ids are consecutive from 1. The rows come with server
 * answers, not with the configuration document.
 */
export interface BarrierConfigsRow {
  id: number; // id of the sub-stage row
  chapter: number; // chapter number; text key UI_CHAPTER_<chapter> must exist (1 to 10)
  map: RowText; // text key of the map's name
  largeLevel: number; // number of the stage within its chapter
  difficulty: number; // 1 to 6: 1 normal, no badge
  sceneIcon?: number; // background set, images bg_<n>_1 to bg_<n>_3; read from the first row, 1 when missing
  heroId: number[]; // enemy hero ids of the sub-stage
  bossBodyRatio: number[]; // body scales, one per entry of heroId
}

/** Contents of boxes in the bag. */
export interface BoxGoodsRow {
  boxType: string; // item key of the box
  boxParameter: number; // 1 = the player chooses one of the goods
  boxGoods: string[]; // content item keys
  basicsNum: number[]; // amounts, index for index with boxGoods
  filterLinkedHero?: number; // truthy = contents of themed-event heroes are never hidden
}

/** The single constants of the configuration. */
export interface ConstConfigRow {
  glyphsLockTeamLevel: number; // player level that opens the Glyphs menu
  fishingNum: number; // catches needed before automatic fishing opens (compared with gotFishNum)
  breadLimit: number; // cap of bread that regrows
  arenaDiamondPayNum: number; // diamond price of one arena ticket
  towerNumDiamond: number; // diamond price of one towerRoll
  starDiamondShopUnlock: number; // noble privilege level from which the star-diamond store opens
  scoreCostDiamond: number; // diamonds per bought pass point
  countDown: number; // seconds: time limit of every battle but the horde mode
  artifactLockTeamLevel: number; // player level that opens the Artifact menu, artifacts and their red dots
  theaterSettings: number; // zones per tab of the server list
  speedReelTime: number; // minutes that one speed-up scroll ('speedReel') removes
  silverStoreUnlock: number; // team level from which the silver store opens
  randomBagScore: number; // fragment points that buy one random puzzle pack
  outputTime: number; // seconds between timed monster spawns of the horde mode
  heroDamageMinCoefficient: number; // minimum share of the attack that a blow keeps after defence
  gvgOpenNeedGuildMedal: number; // medals earned yesterday that a guild needs to register
  gvgLeaderNums: number; // leader ships per guild (the first places of the member list)
  gvgEliteNums: number; // elite ships per guild (the places after the leaders)
  glyphsLockHeroLevel: number; // hero level that opens the Glyphs menu for that hero
  fastEquip: number; // player level from which the equipment quick level is offered
  diamondBuyHealingPotion: number; // diamond price of the sanctum's recovery potion
  crossServerChatLevel: number; // role level from which the cross-zone chat channel is open
  continuousRepel: number; // factor of a knock-back that starts during another
  cardConvertFragment: number; // own fragments needed to compose a hero that is not owned
  advancedLevel: number; // player level (PlayerData.roleLevel) from which awakening (rise in quality) is offered
  towerLevel: number; // role level from which tower fights may go on by themselves
  toolRefreshDiamond: number; // diamonds for refining a tool once
  toolRefreshCast: number; // 'cast' for refining a tool once
  teamLevel: number; // role level from which chapter battles follow automatically
  substitutionNum: number; // divisor of the hero exchange's price
  silverStoreRefresh: number; // price of a refresh of the silver goods, shown on the button
  shooterAttackDecline: number; // damage factor of near blows of shooters
  rogueRankingNeedLayers: number; // floors in Nightmare needed to enter the exploration's ranking
  remoteAttack: number; // px at which a ranged fighter switches to near mode
  rankBattleTicketLimit: number; // ceiling of the free regeneration of rankBattleTicket
  // factor on the own power up to which an opponent on a row other than the last may be swept
  rankBattleBreakEnemy: number;
  prayAutoNum: number; // total wishes (ArtSummonData.prayNum) from which the automatic toggle is shown
  prayAutoItemNum: number; // most wishes one automatic run makes, its first included; a fixed text says 100
  outputLimit: number; // a timed spawn happens only below this number of living monsters
  nextLevel: number; // stage id above which the next-battle button shows after a chapter win
  mageAttackDecline: number; // damage factor of near blows of mages
  knockbackSpeed: number; // px per second of every knock-back; above 0
  heroReborn1: number; // hero level from which rebirth is offered (the hero must also be above level 1)
  heroReborn: number; // player level from which rebirth is offered
  gvgWinLeaderGets: number; // plunder for beating a leader; that many coins fly, so keep it small
  gvgWinGets: number; // plunder for beating an ordinary ship
  gvgWinEliteGets: number; // plunder for beating an elite
  gvgGroupGuildNums: number; // guilds of a matching group = size of the first round, a power of two such as 32
  gvgDefeatGets: number; // plunder for a lost attack
  guildRenameCostDiamond: number; // diamonds that renaming a guild costs (shown only; the server charges)
  guildCreateCostDiamond: number; // diamonds that founding a guild costs (shown only; the server charges)
  friendLimit: number; // most friends (shown beside the count; the server enforces it)
  fishTimeReduceDiamond: number; // diamonds for one reduction of the aquarium's upgrade time
  fastGrade: number; // player level from which the hero quick level is offered
  darknessTime: number; // seconds: clock of the horde battle (reaching 0 does not end it)
  darknessKill: number; // least best kill count that allows the dark-door sweep
  darknessFrameTime: number; // seconds: window over which the horde mode averages the frame rate
  // frames per second: at or below this average the horde battle is abandoned (0 switches the guard off)
  darknessFrame: number;
  bonusPointsNum: number; // items that one artifact points claim gives (shown as x and the number)
  // seconds, longest occupation of a battlefield in the guild war (the rules speak of 8 hours)
  battleOccupyTime: number;
  auxiliaryAttackDecline: number; // damage factor of near blows of strong (support) heroes
  arenaRefreshConsumeGold: number; // gold cost of one opponent refresh
  arenaRankBattleBreak: number; // role level from which rows other than the last may be swept
}

/** Slots of the variety shop's daily-deal tab. */
export interface DailyDealSlotsRow {
  id: number; // slot id; slotId of a deal entry
  positionType: number; // 1 free box, 2 video box, 3 priced goods
  positionId: number; // key of the slot's cool-down in dailyVideoCoolDown
  icon: string; // suffix of the video box's image 'variety_box_<icon>'
  typeIcon2: string[]; // reward keys that a video box may give, parallel to typeNumber2 and randomProbability
  typeNumber2: number[]; // amounts
  randomProbability: number[]; // 1 or more marks a guaranteed reward
  typeName2: RowText; // text key of the box's name
  typeDescription2: RowText; // text key of the box's description (rich text)
}

/** Supply equipment of the horde mode. */
export interface DarkAirEquipsRow {
  uuid: number; // equipment id; airDrop of the horde battle lists these
  bigType: number; // kind; equipment of the same bigType and smallType replaces the held one
  smallType: number; // sub-kind
  equipGrade: number; // grade; a grade-1 row must exist for every kind (its icon is shown on the crate)
  name: RowText; // text key
  describe: RowText; // text key with placeholders
  icon: number | string; // image "images/windows/activity/dark/equip/" + icon
  // colour grade; frame image "images/windows/activity/dark/equip/ui_DE" + equipColour, and name colour
  equipColour: number;
  describeNum: Value[]; // values for those placeholders
  equipAttributeType: string[]; // attribute names raised on own fighters
  equipAttribute: number[]; // amounts, one per name
  equipGrade1: string[]; // attribute names lowered on monsters, as long as equipAttributeType
  equipAttribute1: number[]; // amounts, one per name of equipGrade1
}

/** Places of the horde mode's monster list. */
export interface DarkBarriersRow {
  id: number; // position in the monster list + 1
  bossText: RowText; // text key of the strong-enemy banner, empty for none
}

/** Energy gained in a dark-door battle. */
export interface DarkEnergyRecoversRow {
  energyReplyCondition: number; // 1..9 = death of the monster with hero id 700 + value, 10 = each second
  energyReplyNum: number; // energy gained; 0 or no row = none
}

/** Equip track: airdrop equipment slots. */
export type DarkEquipPossRow = DarkUpgrade;

/** Final track: attribute bonuses of the player's fighters. */
export interface DarkFinalHurtsRow extends DarkUpgrade {
  addAttributes: string[]; // attribute names
  addAttributesNum: number[]; // amounts, one per name
}

/** Troop size by upgrade level. */
export interface DarkHeroNumsRow extends DarkUpgrade {
  heroNum: number; // open slots, 5 to 10
}

/** Later start offered after a kill count. */
export interface DarkKillRewardsRow {
  killNum: number; // number of kills
  jumpKill: number; // kill number to start from; 1 = the beginning, no offer
}

/** Daily rank rewards of the dark door. */
export type DarkRankRewardsRow = RankRewards;

/** Skills fired when a substitute enters the horde battle. */
export interface DarkReplaceSkillsRow {
  triggerSkillCondition: number; // 1 to 4: heroType of the substitute
  triggerSkillId: number[]; // skill ids of heroDarknessSkills; empty for none
}

/** Skill track: grade of the battle skill. */
export type DarkSkillEnforcesRow = DarkUpgrade;

/** Cost of the horde mode's battle skills. */
export interface DarkSkillTypesRow {
  skillId: number; // skill id; id mod 100 names its animations
  releaseSkillEnergy: number; // energy a use costs; also the limit that the energy is gathered up to
  skillUnlock: number; // kills needed (kill of the dark record)
}

/** Airdrops by upgrade level. */
export interface DarkSupplysRow extends DarkUpgrade {
  killFalling: number; // kills between two airdrops
}

/** Prices of the festival's wishes. */
export type DoubleDanDrawCostsRow = DrawCostRow;

/** Pool of the festival's wishes. */
export interface DoubleDanDrawsRow {
  display: number; // 2 = grand prize shown on the page (at most five)
  rewardType: string;
  rewardNum: number;
}

/** Exchange offers in groups. */
export interface DoubleDanExchangesRow {
  group: number; // tier from 1, no gaps
  id: number; // row id; posted on an exchange and key of DEggData.exchange[tier]
  rewardType: string;
  rewardNum: number;
  price: number; // price in 'exchangeCoin'
}

/** Festival packs. */
export interface DoubleDanGiftsRow extends Rewards {
  describe: RowText; // text key of the pack's title
  productIdentifying: string; // product key; key of DEggData.giftBuy and of shopGoodsPrices
  limitType: number; // 1 = daily pack (count reset every day), 2 = limited over the whole festival
  limitNum: number; // purchases allowed per period
}

/** The client reads nothing of this table. */
export type DoubleDanInstancesRow = Record<string, unknown>;

/** The new-year gift. */
export type DoubleDanNewYearsRow = Rewards;

/** Sign-in gifts of the wish festival. */
export interface DoubleDanSignsRow extends Rewards {
  id: number; // day from 1, no gaps; the last row's id is the last sign-in day
}

/** Entry rewards of the DeduViziz build by place: shortcut, sidebar, daily launch from the shortcut, daily shared recording. */
export interface DouyinGiftsRow {
  rewardType: string[];
  rewardValue: number[]; // whole amounts, same length as rewardType
}

/** Affix thresholds and colour grades of equipment. */
export interface EquipColorsRow {
  // equipment level from which the row's frame holds; threshold minus 1 is a quick-level target
  equipAffixUnlock: number;
  equipFrame: number; // frame from that level on (1 below the first row, 0 for a locked slot
}

/** The equipment pieces of each hero, one per position. */
export interface EquipHerosRow {
  equipId: number; // equipment id
  heroId: number;
  equipPosition: number; // 1-based position; key of the hero record's e map
  equipIcon: string; // icon name
  equipName: RowText; // text key of the equipment's name
}

/** Hero level that opens an equipment slot. */
export interface EquipUnlocksRow {
  equipType: number; // equipment position (1-based, same numbers as equipHeros.equipPosition)
  equipUnlockCondition: number; // hero level that unlocks the position
}

/** Cost of reaching each equipment level. */
export interface EquipUpgradeCostsRow {
  equipLevel: number; // the level reached from the level below
  type: string[]; // resource keys (coinMinting, coinMinting1.., gold ...)
  num: number[]; // amounts, parallel to type
}

/** Attributes of heroes and equipment: names, order and number formats. */
export interface EquipsAttrsRow {
  addAttributes: string; // attribute key (keys without 'energy'), such as life or attackSpeed
  display: number; // only rows with it set are listed for a hero
  attributeType: number; // 1 basic, anything else special (hero list)
  order: number; // sort key of the hero list, ascending
  type: number; // value format: 2 percentage of a fraction, 3 two decimals, 4 one decimal, else whole number
  describe: RowText; // text key of the attribute's name
  introduce: RowText; // text key of its description
  attributeType1: number; // 1 basic, anything else special (fishing list)
  order1: number; // sort key of the fishing list, ascending
}

/** Weights for the most valuable hero of a battle; every hero needs a row. */
export interface EvaluateJudgeCalsRow {
  heroId: number;
  attributeCoe: number[]; // 3 numbers: weight of damage dealt, damage taken, healing done
}

/**
 * Buffs of the exploration, one row for each buff and level; the amounts of higher levels are added to those of
 * level 1.
 */
export interface ExploreBuffsRow {
  hostSkill: number; // dig skill or buff id
  skillLevel: number; // star level from 1 (at most 20: four tiers of five)
  name: RowText; // text key of the buff's name
  describe: RowText; // text key with placeholders
  talentNum: Value[]; // numbers for the placeholders in order
  picture: string; // icon name under 'images/windows/weekAct/ui/lkDig/buff/'
  // id of a second buff that comes with this one in battle, or empty; links must not form a circle
  assistantSkill: number;
  // 0 never, 1 and 2 every so many seconds, 3 an enemy (not summoned) dies, 4 an own fighter dies, 5 an own
  // fighter's life below a fraction, 6 never, 7 an own hero kills an enemy
  triggerCondition: number;
  triggerConditionNum: number[]; // first value = seconds (1, 2) or life fraction 0 to 1 (5)
  isTriggerTimes: number; // how often the triggers 1, 2 and 5 may fire, 0 never
  effectType: number[]; // one entry per effect: 1 buff, 2 debuff
  // one target group per effect: 0 none, 1 own, 2 own with summoned, 3 enemies, 4 enemies with summoned, 5 the
  // front two of the own side
  target: number[];
  buffId: number[]; // battle buff ids, used in order by the effects of type 1
  debuffId: number[]; // battle debuff ids, used in order by the effects of type 2
  isDisappear: number; // 1 = the buff ends once its releaser is no longer a living fighter
}

/** Levels of the experience dungeon. */
export type FamExpsRow = DungeonLevelRow;

/** Levels of the fragment dungeon. */
export type FamFragmentsRow = DungeonLevelRow;

/** Levels of the glyph dungeon. */
export type FamGlyphsRow = DungeonLevelRow;

/** The trial dungeons, one row each. */
export interface FamUnlocksRow {
  id: number; // row key
  unlockCondition: number; // 1 role level, 2 story stage, 3 server days
  unlockNum: number; // threshold tested
  // threshold as the lock text shows it: a number, or for kind 2 [difficulty 1..5, chapter, stage]
  unlockNum1: number | number[];
  key: RowText; // text key of the dungeon's name
  copyType: number; // 1 Exp, 2 Fragment, 3 Glyphs
  open: number[]; // [0] non-zero = not yet available
  show: string[]; // reward keys shown on the card
  buyDiamond: number[]; // prices in diamonds by attempts already bought today; the last element holds from then on
}

/** Month chests of the game club. */
export interface GameClubMonthTasksRow {
  id: number; // chest id
  score: number; // points threshold, rising
  rewardType: string | string[];
  rewardValue: number | number[]; // amount, or list of amounts parallel to rewardType
}

/** Tasks of the WeChat game club. */
export interface GameClubTasksRow {
  taskDescribe: RowText; // text key, %{1} = taskValue (CLUB_TASK_1, CLUB_TASK_2, CLUB_TASK_3)
  taskValue: number; // target, parameter 1 of taskDescribe
  id: number; // task id
  isDaily: number; // 1 daily task, 0 join task
  ifLink: number; // truthy: link task, done in the host's club
  taskScore: number; // club points given
  rewardType: string;
  rewardValue: number; // whole amount
}

/** Affixes of glyphs. */
export interface GlyphsAttrsRow {
  id: number; // attribute id; the part before the first + of a glyph record's attribute key
  calculationType: number; // value format: 2 percentage, 3 two decimals, 4 one decimal, else whole number
  glyphsAffixName: RowText; // text key of the affix name
  glyphsAffixType: string; // attribute kind: a hero attribute key or an energy affix name (contains energy)
  glyphsAffixDes: RowText; // text key of the description
  glyphsAffixSort: number; // ascending order of the attribute rows
  glyphsAffixQuality: number; // icon images/windows/bag/ui/glyphs_prop_icon_<n>
}

/** Energy affixes of glyphs. */
export interface GlyphsEnergysRow {
  affixName: string; // energy affix name, as in glyphsAttrs.glyphsAffixType
  type: number; // way of writing as in equipsAttrs.type
  describe: RowText; // text key of the name
  convert: number; // restore type of the energy gauge (codes of heroSkillEnergies.energyRestoreType)
  order: number; // sort key among attribute sums, shared with equipsAttrs.order
}

/** Cost of refining a glyph by number of locked attributes. */
export interface GlyphsRecoinParamsRow {
  succinctType: number; // number of locked lines, from 0 when the table has such a row
  itemType: string[];
  itemNum: number[]; // amounts, same order
}

/** A hero's glyph board and set bonuses. */
export interface GlyphsSuitsRow {
  heroId: number;
  glyphsType: number[]; // 6 slot types, slot 1 first (row 0): 1 energy, 2 attack, 3 survival, 4 effect
  // 6 hero levels, slot 1 first (row 0): the slot is open when its level is at most the hero's level
  heroLevel: number[];
  glyphsBackgroundType: number; // 1 to 4, board layout (row 0)
  suitCondition: number[]; // first entry 3, 4 or 5: lowest glyph quality of six filled slots that activates this tier
  damage: number; // bonus, shown when not 0
  defense: number; // bonus
  life: number; // bonus
  AttributesType: string; // attribute key of one further bonus
  AttributesNum: number; // its value, shown when not 0
}

/** Glyph kinds. */
export interface GlyphsTypesRow {
  glyphsId: string; // item key glyphs_<number>; also the key of the kind's goods row
  glyphsQuality: number; // 1 to 5, the kind's quality; counts for the set and fixes the merge
  glyphsComposeNum: number; // number of glyphs needed for one merge
  strongPotion: number; // number of strong potions (strongPotion) needed for one merge, 0 for none
}

/** Every resource and item that can be shown, heroes included. */
export interface GoodsCfgsRow {
  type: string; // goods key; for star marks the starSignId
  boxType?: number; // 0 or absent plain, 1 box to open or choose from, 2 can be composed
  frame: number; // quality 0-4; background bg_quality_<frame + 1>, glow blue, purple, yellow, red, rainbow
  display: number; // for star marks: 1 = the card shows the count
  displayGoods: number; // bag tab: 1 items, 2 fragments, 3 runes, 4 star marks (not in the bag)
  sort: number; // display order; orders the dismantle groups
  name: RowText; // text key; a glyph's name is cut before the first 【
  redDisappear?: number; // truthy: this dot goes out once the bag has been opened
  redType?: number; // 0 no dot, 1 cell dot, 2 also the tab's dot, 3 also the main screen's bag dot
  // text key, with parameter 1 for fragments and artifacts (hero name), artifact frames (artifact name) and
  // composable items (pieces per composition)
  description: RowText;
}

/** Tabs of the variety shop. */
export interface GroceryUnlocksRow extends Unlock {
  key: number; // 401 daily deal, 402 sanctuary, 403 guild
  name: RowText; // text key of the tab title
  sort?: number; // ascending tab order; above 100 or missing = not shown
}

/** The client reads nothing of this table. */
export type GuildAskBoxsRow = Record<string, unknown>;

/** The guild bosses. */
export interface GuildHuntingBosssRow {
  bossSort: number; // boss number as sent in guildHuntingInfo.bossSort (same type)
  bossName: RowText; // text key
  bossSkillName: RowText[]; // text keys, by the number of the boss skill
  bossSkillDescription: RowText[]; // text keys (rich text), index for index with skillIcon
  bossBodyRatio: number; // display scale of the boss in battle
  uuid: number | string; // identifier of the boss
  heroId: number[]; // hero ids; the first goes to the fight screen
  reward: string[]; // item keys shown as possible rewards, no amounts
  skillIcon: string[]; // up to three image file names under images/windows/guild/guildTrialsUI/
}

/** Rewards by guild rank in the boss hunt. */
export type GuildHuntingRankRewardsRow = RankRewards;

/**
 * Damage boxes of the guild boss: the row reached is the first whose damageValue is at least the damage, else the
 * last.
 */
export interface GuildHuntingRewardsRow {
  boxlevel: number; // consecutive: box number; keys of hurtRewardGot are these
  damageValue: number; // damage at which the box of that level is earned
}

/** Level requirements that a guild can choose for joining. */
export interface GuildJoinLimitsRow {
  id: number; // 1-based; stored in a guild's level field
  teamLevel: number; // role level needed
}

/** Goods of the guild tab. */
export type GuildShopsRow = CoinShopRow;

/** Possible rewards of the daily guild sign-in draw. */
export interface GuildSignDrawsRow {
  latticeType: string; // resource or item key
  num: number; // amount
  weight: number; // draw weight; the five lowest are shown
}

/** Ranking rewards of the tournament. */
export interface GvgBattleRewardsRow extends Rewards {
  type: number; // 1 = ranking reward
  ranking: number; // final placing
}

/** Idle rewards by story progress. */
export interface HangupRewardsRow {
  passLevel: number[]; // three integers: difficulty, chapter, stage that reaches the row
  id: number; // row number; must be the table position + 1
  mGold: number; // gold per minute (shown per hour)
  mPrestige: number; // team experience per minute
  mExp: number; // hero experience per minute
}

/** One row for each hero, monster, boss and summoned unit. Shares are fractions of 1. */
export interface HeroRow {
  uuid: number; // hero id (101 is the first tutorial's hero)
  heroType: number; // occupation; completes the picture names hero_career{heroType}
  attackRange: number; // reach in pixels; above 0 makes a ranged fighter; longer stands further back in the line-up
  name: RowText; // text key (HERO_NAME_<hero id>), no parameters
  occupation: RowText; // text key of the occupation line
  duty: RowText; // text key of the duty line
  campsite: number; // faction of the hero; condition 4 of debuff additions lists these
  animation1: string; // skeleton file name, loaded from "spine/hero/" + name
  heroHeight: number; // pixels: height of the figure; hanging visuals and floating words stand above it
  typeDistinguish: number; // 0 none, 1 hero, 2 monster, 3 summoned unit, 4 boss
  talentType: number[]; // skill ids (heroSkills.talentType) in the order in which waiting skills are cast
  talentStorageNum: number[]; // numbers parallel to talentType: how many casts of that skill may wait at once
  // set (not 0, not empty) = the fighter has an energy gauge and needs heroSkillEnergies rows
  energyHero: number | string;
  ready: number; // seconds taken off attackSpeed to give the interval between far attacks
  nearAttackRange: number; // px of reach beyond the two half body widths
  nearFar: number; // 1 = counts as a near attacker in the damage formula
  attackSound: string; // sound name below audio/attack/, may be empty
  bullet: string; // name of the normal bullet's skeleton below spine/bullet/, also its hit effect (ranged heroes)
  bulletSpeed: number; // px per second (ranged heroes)
  bulletRange: number; // px of flight after which the bullet ends
  range: number; // not 0 = normal bullets interrupt the target's attack
  physicsDamage: number; // physical attack (0 for a magic hero)
  magicDamage: number; // magic attack (0 for a physical hero)
  life: number; // maximum life
  defense: number; // defence, taken off each part of a hit
  broken: number; // armour penetration, share of the target's defence ignored
  repel: number; // knock-back distance of own hits, px
  attackSpeed: number; // seconds between two normal attacks, smaller is faster
  movingSpeed: number; // walking speed, px per second; keep above 0
  repelEffectPre: number; // knock-back bonus as a fraction
  repelResist: number; // knock-back resistance, share
  physicsResist: number; // physical resistance, share
  magicResist: number; // magic resistance, share
  critical: number; // critical chance as a fraction
  criticalHurt: number; // critical damage bonus, share
  criticalResist: number; // resistance to critical hits, taken off the attacker's chance
  resistWeight: number; // block chance, 0 to 1
  resistDamage: number; // block damage factor, kept within 0.5 to 1 once anything changes it
  dodge: number; // dodge chance, at most 0.25 once anything changes it
  sucking: number; // life steal, share of damage dealt
  rebound: number; // reflection, share of normal-attack damage taken
  heal: number; // bonus on healing received, share
  cureEffect: number; // bonus on healing done, share
  lifeRecovery: number; // share of maximum life regained each second
  burnResist: number; // resistance to burn damage, share
  methysisResist: number; // resistance to poison damage, share
  bleedingResist: number; // resistance to bleeding damage, share
  electricResist: number; // resistance to paralysis damage, share
  burnHurt: number; // extra damage on burning targets, share of the hit
  methysisHurt: number; // extra damage on poisoned targets, share of the hit
  bleedingHurt: number; // extra damage on bleeding targets, share of the hit
  electricHurt: number; // extra damage on paralysed targets, share of the hit
  moderateResist: number; // resistance to slowing, 0 to 1
  vertigoResist: number; // shortens stuns, 0 to 1
  frostResist: number; // shortens freezes, 0 to 1
  tieResist: number; // shortens binds, 0 to 1
  controlReduction: number; // chance to shrug off a control debuff, 0 to 1
  reduceControlTime: number; // share by which marked debuffs are shortened
  finalHurt: number; // damage increase, share
  reduceHurt: number; // damage reduction, share
  nearReduce: number; // melee damage reduction, share
  remoteReduce: number; // ranged damage reduction, share
  damageReduce: number; // further factor 1 + value on all damage dealt
  physicsHurt: number; // physical damage boost, share
  magicHurt: number; // magic damage boost, share
  nearHurt: number; // melee damage boost, share
  remoteHurt: number; // ranged damage boost, share
  criticalHurtResist: number; // lowers the multiplier of critical hits taken, share
  lifeInjury: number; // healing reduction put on fighters it damages, share, for 3 s
  heroId: number; // hero number credited with kills and used in releaser identities; normally equal to uuid
  heroStation: number; // formation rank; higher stands further back on the battle line
  quality: number; // initial quality
}

/**
 * Good battle effects. The row of level 1 defines the effect; rows of further levels hold what they add to it. A
 * field that is not needed may be left out.
 */
export interface HeroBuffsRow {
  buffId: number;
  buffLevel: number; // 1 = base row, higher = adding rows
  text?: RowText[]; // text keys: floating words shown when the buff starts
  bindingBullet?: number; // above 0 = rides on the next hit or bullet
  // above 0: a new application first restarts the clocks of every copy that the bearer already holds
  sureRefresh?: number;
  onceLayer?: number; // copies created by one application
  layerNum?: number; // most copies (layers) one bearer holds under the buff's key; at least one copy is always allowed
  // what ends it early: 1 a non-bullet blow on a melee bearer, 2 the bearer's energy at most 100, 0 nothing
  buffCancel?: number;
  contactShield?: number; // the visual expires when the shield that this buff granted is used up
  duration?: number; // seconds: lifetime
  hurtChangeLife?: number; // share of damage taken that heals the bearer
  hurtChangeLifeLimit?: number; // cap of that healing, as a share of the releaser's maximum life
  buffReduceCondition?: number; // a hit larger than this share of the bearer's maximum life is reduced
  // a hit above the threshold of buffReduceCondition is multiplied by 1 minus this share
  buffReduceConditionNum?: number;
  reduceAttackerEnergy?: number; // energy: energy taken from an attacker whose normal attack hits the bearer
  shieldReboundNum?: number; // share of damage thrown back to enemies near
  shieldReboundRange?: number; // pixels: range of that rebound
  shieldReduceTime?: number; // seconds: how long the attacker's attributes stay lowered
  shieldReduceNum?: number[]; // how much each attribute of shieldReduceType is lowered
  // kinds of explosion damage: 1 flat, 2 physical, 3 magic, 4 share of current life, 5 of maximum life, 6 of
  // lost life
  explodeHurtType?: number[];
  explodeHurtNum?: number[]; // amount or ratio for each kind
  // or list of one number: cap of each explosion part as a multiple of the releaser's attack
  explodeHurtLimit?: number[];
  explodeHurtRange?: number; // pixels: range of the explosion
  expRepel?: number; // knock-back strength of the explosion hit
  animationTime?: number; // seconds: running time of the visual
  subBuffRange?: number; // pixels: range of the aura
  cureEffectInterval?: number; // seconds: above 0: the bearer is healed every interval, the first time at once
  lifeEffect?: number; // healing share of the releaser's maximum life
  cureEffect?: number; // healing share of the releaser's base damage
  convertProportion?: number; // share of that excess that turns into the life shield
  retainLife?: number; // life points: life given to the bearer at the start
  retainLifePre?: number; // life given at the start, as a share of the bearer's maximum life
  rebirthLifePre?: number; // a second share of the bearer's maximum life given at the start
  buffAttenuationTime?: number; // seconds: above 0: the attenuation count rises by one every this many seconds
  // addition condition (not the kind of the buff): 1 the bearer's life ratio is below buffTypeNum first entry
  buffType?: number;
  cleanDebuff?: number; // above 0: the bearer's debuffs are removed at the start, except those in cleanDebuffId
  explode?: number; // above 0: the buff explodes when it ends
  // seconds: above 0: enemies in range take damage every interval, the first after one interval
  buffEffectInterval?: number;
  buffEffectRange?: number; // pixels: range of the periodic damage
  // layers: above 0: when the bearer holds this many layers, they are removed and triggerBuffId given
  triggerBuffStorey?: number;
  skillHurt?: number; // multiplier of each periodic hit
  buffDisappear?: number; // above 0: when the buff is removed, triggerBuffId are given
  buffSize?: number; // scale of the visual
  restoreEnergy?: number; // energy per second: energy given to the bearer every full second
  addBuffType?: number; // when chained buffs come
  addBuffTypeWeight?: number; // fraction 0 to 1: chance of the chained buffs; 1 is certain
  subBuffId?: number[]; // ids: sub-buffs of the aura, of the main buff's own kind; 0 entries are skipped
  subBuffEffectType?: number[];
  subBuffTarget?: number[];
  cureEffectNum?: number[]; // threshold or hero ids for cureTriggerCondition
  cureAdd?: number[]; // healing addition: one value, or a range of two drawn in hundredths
  bkb?: number[]; // debuff ids: debuffs that the bearer cannot receive while it holds the buff
  addAttributesNum?: number[]; // amount for each attribute, in the attribute's unit
  buffAttenuationNum?: number[]; // amount taken off each attribute per attenuation step (never below 0)
  buffTypeNum?: number[]; // threshold or hero ids of the addition condition
  buffAdditionNum?: number[]; // extra amount for each attribute while the addition condition holds
  triggerBuffId?: number[]; // buff ids: buffs given by the layer trigger and by the disappearance trigger
  cleanDebuffId?: number[]; // debuff ids: debuffs that the cleanse spares
  mustAddBuffId?: number[]; // buff ids: chained buffs always given
  triggerBuffWeight?: number[]; // weights: weights of the one chained buff drawn
  triggerBuffWeight1?: number[]; // buff ids: the buffs that those weights choose from
  buffRes?: string; // name of the skeletal animation file of the visual, loaded from "spine/buff/" + name
  buffAnimation?: string; // animation played on the visual; it repeats when its name is "loop"
  buffHanging?: number; // 1: the visual hangs above the bearer's head
  effectPile?: number; // a newer copy expires the visuals of the older copies of the same id
  buffStorey?: number; // above 0: the buff node is drawn at depth 5 instead of 1
  image?: number; // above 0: the node is mirrored horizontally unless the releaser's camp is 1
  image1?: number; // above 0: the node is mirrored horizontally unless the bearer's camp is 1
  explodeAnimation?: string; // animation played once on the visual when the buff ends; the first non-empty one counts
  // attribute names: attributes that the buff raises: the stat names of BattleProp, their "Pre" forms (a
  // fraction of the base value), and the one-shot names "shield", "shield1", "shield2", "shield3",
  // "invincible", "energy", "energy10", "energy16"
  addAttributes?: string[];
  cureTriggerCondition?: number; // healing-addition condition: 1 bearer's hero id in cureEffectNum
  treatmentTransform?: number; // above 0: healing above the bearer's maximum life turns into a life shield
  skillDamageType?: number; // 1 physical (from the releaser's physical damage), 2 magic (from its magic damage)
  bkb1?: number[]; // bullet ids: bullets whose effects the bearer ignores while it holds the buff
  isMainBuff?: number; // the buff is a main buff (aura)
  shieldReduceType?: string[]; // attribute names: attributes lowered on an attacker that hits the bearer
  energyBearDamage?: number; // share of damage taken that the bearer's energy absorbs
  energyAbsorbDamage?: number; // life share that one point of energy absorbs
  proportion?: number; // body scale while the buff lasts
}

/** Bullets of skills: level 1 is the base row, further levels add to it. */
export interface HeroBulletSkillsRow {
  bulletId: number;
  bulletLevel: number; // 1 = base row, higher = adding rows
  // kind: 0 no effect, 1 straight, 2 bouncing, 3 healing friends, 4 one appointed enemy, 5 striking the same
  // fighter several times, 6 weakest fighter of either side, 7 piercing with listed attenuation, 8 bouncing
  // once along the enemy line
  bulletTarget: number;
  // for kind 4: 0 none, 1 lowest defence, 2 rearmost, 3 highest energy, 4 random, 5 highest life share, 6 the
  // skill's last enemy, 7 to 11 the first to fifth nearest
  appointBulletTarget: number;
  bulletRes: string; // skeleton name below spine/bullet/, also hit and heal effect
  bulletSize: number; // scale
  bulletSpeed: number; // px per second
  bulletRange: number; // px of flight after which the bullet ends
  bulletNum: number[]; // 1 number (count) or 2 (bounds of a random count)
  bulletTime: number; // seconds before the first bullet
  bulletTimeInterval: number; // seconds between bullets
  bulletAdmission: number; // 1 = enters from beyond the own edge of the stage
  launch: string; // hero bone at which the bullet starts
  bulletHurt: number[]; // 1 or 2 numbers, skill multiplier or range; heal multiplier for kind 3
  bulletHurt1: number[]; // 0 to 2 numbers, true-damage multiplier; heal multiplier of kind 6
  bulletHurtRange: number; // px; above 0 = area strike
  bulletHurtRange1: number[]; // 0 to 2 numbers, multipliers for the other fighters of the area
  bulletHurtRange2: number; // above 0 = they also receive the carried buffs and debuffs
  bulletHurtRange3: number; // above 0 = no bonus damage in area strikes
  bulletHurtReduce: number; // damage lost per strike, share
  bulletHurtEnhance: number; // damage gained per strike, used when bulletHurtReduce is 0
  bulletRepelReduce: number; // knock-back lost per strike, share
  bulletRepelEnhance: number; // knock-back gained per strike, used when bulletRepelReduce is 0
  inherit: number; // share of the owner's repel
  bulletRangeInterrupt: number; // not 0 = interrupts the target
  resist: number; // not 0 = can be blocked
  dodge: number; // not 0 = can be dodged
  hurtDefend: number; // 1 = no minimum damage
  vampirism: number; // 1 = the owner's life steal applies
  bulletChangeLife: number; // share of the damage turned into the owner's life
  inheritEnergy: number; // not 0 = strikes give and drain no energy
  bulletRangeEnergy: number; // 1 = the same for the other fighters of an area
  bulletRecoveryRnergy: number; // energy for the owner per strike or heal
  bulletPenetrate: number; // how many strikes a piercing bullet survives; 0 or 1 = ends at the first
  bulletStrikeNum: number; // strikes per fighter of kind 5
  penetrationBulletDamage: number[]; // attenuation by strike number of kind 7; 0 counts as 1
  bulletCatapult: number; // bounces of kind 2, strikes of kind 8
  bulletCatapultInterval: number; // seconds of pause after a bounce or heal; always set it
  bulletTreatment: number; // heals of kind 3
  cureTriggerCondition: number; // 1 = bonus heal when the life share is below the first cureEffectNum
  cureEffectNum: number[]; // life share
  cureAdd: number[]; // 1 or 2 numbers, bonus share or range
  // 1 hero ids in bonusTargetNum, 2 life share below its first entry, 3 above it, 4 always, 5 debuff ids in
  // bonusTargetNum, other never
  bonusDamageTarget: number;
  bonusTargetNum: number[]; // hero ids, a life share or debuff ids
  // 0 none, 1 flat amount, 2 share of the blow, 3 share of current life, 4 of maximum life, 5 of lost life
  bonusDamageType: number;
  bonusDamageNum: number[]; // 1 or 2 numbers
  lossLifeLimit: number; // cap of the life-based bonuses as a multiple of the attack
}

/** Battle skills of the horde mode by grade. */
export interface HeroDarknessSkillsRow {
  darknessSkill: number; // skill id
  skillGrade: number; // from 1 (= lSkill); grade 1 also serves the skills of entering substitutes
  name: RowText; // text key
  describe: RowText; // text key, filled from talentNum; should hold a '<color=#RRGGBB>' tag
  talentNum: Value[]; // parameters of describe
  skillSound: string; // clip "audio/attack/" + skillSound; empty for none
  effectType: number[]; // one for each effect: 1 buff, 2 debuff
  // parallel: 0 none, 1 all own fighters, 2 all enemies, 3 own fighter with the lowest life share, 4 a place on
  // the field
  target: number[];
  coordinate: number[]; // parallel: x offset from the left screen edge for target 4
  buffId: number[]; // buff ids used in order by the effects of type 1
  debuffId: number[]; // debuff ids used in order by the effects of type 2
  isDisappear: number; // 1 = the buff ends when its releaser is no living fighter
  triggerCondition: number; // passed on to the buff
  talentType: number; // passed on to the buff
}

/**
 * Harmful battle effects. The row of level 1 defines the effect; rows of further levels hold what they add to it. A
 * field that is not needed may be left out.
 */
export interface HeroDebuffsRow {
  debuffId: number; // debuff id; 186 and 199 are named by skill rules
  debuffLevel: number; // 1 = base row, higher = adding rows
  text?: RowText[]; // text keys (HERO_DEBUFF_<n>), floating words; taken from every granted level row
  debuffType?: number[]; // 2 stun, 3 freeze, 4 bind, 5 burn, 6 bleeding, 7 poison, 8 paralysis
  bindingBullet?: number; // above 0 = rides on the next hit or bullet
  // above 0: a new application first restarts the clocks of every copy that the bearer already holds
  sureRefresh?: number;
  onceLayer?: number; // copies created by one application
  layerNum?: number; // most layers held
  dodge?: number; // 1: the debuff is refused when it comes with a dodged hit
  duration?: number; // seconds: lifetime before resistances
  silent1?: number; // above 0 = no skills may be cast except those in avoidSilent
  avoidSilent?: number[]; // skill ids: skills that the first silence does not block
  silent2?: number; // the bearer makes no attacks
  silent3?: number; // the bearer gains no energy
  // what ends it early: 1 a non-bullet blow on a melee bearer, 2 the bearer's energy at most 100, 0 nothing
  debuffCancel?: number;
  skillDamageType?: number; // 1 physical, 2 magic, 3 true damage, 4 a fixed amount
  continuedHurt?: number; // multiplier of each periodic hit (the fixed amount for kind 4)
  additionalHurt?: number; // extra damage of every kind that the bearer takes; a bearer's total counts at most 0.5
  additionalPhysicsHurt?: number; // extra physical damage that the bearer takes; total at most 0.5
  additionalMagicHurt?: number; // extra magic damage that the bearer takes; total at most 0.5
  animationTime?: number; // seconds: running time of the visual
  // 1: the bearer may shake the debuff off at once through its control resistance (seeded draw)
  controlReduction?: number;
  reduceControlTime?: number; // above 0: the lifetime is shortened by the bearer's control-time reduction
  subBuffRange?: number; // pixels: range of the aura
  debuffAttenuationTime?: number; // seconds: above 0, the amounts shrink by one step every this many seconds
  debuffAdditionType?: number; // addition condition: 1 bearer's life ratio below debuffTypeNum first entry
  transferAttribute?: number; // above 0: part of the lowered attributes goes to the releaser
  transferAttributeLimit?: number; // cap of the transfer, as a share of the releaser's base value
  transferAttributeTime?: number; // seconds: how long the releaser keeps the transferred amount
  skillTimeInterval?: number; // seconds: interval of the periodic damage
  skillRange?: number; // pixels: range of the periodic damage; 0: the bearer alone
  // cap of the "lifeLoss" mode (share of maximum life), as a share of the releaser's base attack
  lifeLossLimit?: number;
  // cap of the "lifePreLoss" mode (share of current life), as a share of the releaser's base attack
  lifePreLossLimit?: number;
  // cap of the "lifePreLossLimit" mode (share of missing life), as a share of the releaser's base attack
  lossLifePre?: number;
  reduceEnergy?: number; // energy per second: energy taken from the bearer every full second
  // layers: above 0: when the bearer holds this many layers, they are removed and triggerDebuffId given
  triggerDebuffStorey?: number;
  debuffDisappear?: number; // above 0: when the debuff is removed, triggerDebuffId are given
  debuffSize?: number; // scale of the visual
  addDebuffType?: number; // when chained debuffs come
  addDebuffTypeWeight?: number; // fraction 0 to 1: chance of the chained debuffs; 1 is certain
  addDamageNum?: number; // addition to the multiplier per fulfilled condition
  subBuffId?: number[]; // ids: sub-debuffs of the aura, of the main debuff's own kind; 0 entries are skipped
  subBuffEffectType?: number[];
  subBuffTarget?: number[];
  reduceAttributeNum?: number[]; // amount for each entry of reduceAttribute, in the attribute's unit
  debuffAttenuationNum?: number[]; // amount taken off each attribute per step
  debuffTypeNum?: number[]; // threshold, hero ids or campsites of that condition
  debuffAdditionNum?: number[]; // extra amount for each attribute while the condition holds
  triggerDebuffId?: number[]; // debuff ids: debuffs given by the layer trigger and by the disappearance trigger
  mustAddDebuffId?: number[]; // debuff ids: chained debuffs always given
  triggerDebuffWeight?: number[]; // weights: weights of the one chained debuff drawn
  triggerDebuffWeight1?: number[]; // debuff ids: the debuffs that those weights choose from
  addDamageConditionNum?: number[]; // debuff ids, hero ids or threshold of that condition
  buffRes?: string; // name of the visual's skeletal animation file, loaded from "spine/buff/" + name; empty: no visual
  debuffAnimation?: string; // animation played on the visual; it repeats when its name is "loop"
  // 1: the visual hangs above the bearer's head; newer hanging debuffs expire older hanging visuals
  debuffHanging?: number;
  effectPile?: number; // a newer copy expires the visuals of the older copies of the same id
  debuffStorey?: number; // above 0: the node is drawn at depth 5
  image?: number; // above 0: the node is mirrored horizontally unless the releaser's camp is 1
  image1?: number; // above 0: the node is mirrored horizontally unless the bearer's camp is 1
  // attribute names: attributes that the debuff lowers, plus the one-shot and mode names "energy", "lifeLoss",
  // "lifePreLoss", "lifePreLossLimit"
  reduceAttribute?: string[];
  rangeTarget?: number; // 0 or 1: every enemy in range; 2: one of them at random
  damageChangeLife?: number; // share of the damage that heals the releaser
  vampirism?: number; // the releaser drains life from the damage
  // damage-addition condition: 1 the bearer holds listed debuffs (each distinct one counts), 2 hero id listed,
  // 3 life ratio at most the first entry, 4 at least it
  addDamageCondition?: number;
  lifeLossTime?: number; // seconds: interval of the life loss
  isMainBuff?: number; // the debuff is a main debuff (aura)
  proportion?: number; // body scale while the debuff lasts
}

/** Direct damage of skills, dealt at the next weapon contact: level 1 is the base row, further levels add to it. */
export interface HeroHurtSkillsRow {
  damageId: number;
  damageLevel: number; // 1 = base row, higher = adding rows
  damageMultiple: number[]; // 1 or 2 numbers, skill multiplier or its range
  damageMultiple1: number[]; // 0 to 2 numbers, true-damage share of the attack or its range
  resist: number; // 1 = can be blocked
  dodge: number; // 1 = can be dodged
  damageHurtRange: number; // px; above 0 = strikes every enemy within that horizontal distance
  damageRepel: number; // factor on the striker's repel
  // 1 hero ids in bonusTargetNum, 2 life share below its first entry, 3 above it, 4 always, other never
  bonusDamageTarget: number;
  bonusTargetNum: number[]; // hero ids or a life share
  // 0 none, 1 flat amount, 2 share of the blow, 3 share of current life, 4 of maximum life, 5 of lost life
  bonusDamageType: number;
  bonusDamageNum: number[]; // 1 or 2 numbers, amount or share, or its range
  lossLifeLimit: number; // cap of the life-based bonuses as a multiple of the attack
}

/** Rows of the hero encyclopaedia. */
export interface HeroIllustratesRow {
  uuid: number; // hero id
  quality: number; // initial quality, 3 = highest of the draws
  hide?: number; // leaves the row out everywhere
  name: RowText; // text key
  describe: RowText; // text key
  heroType: number; // 1 to 4, occupation icon
  combatPowerShow: number; // showcase battle power
  heroLevel: number; // showcase level
  damage: number; // showcase ATK
  life: number; // showcase HP
  defense: number; // showcase DEF
}

/** Cost of reaching each hero level. */
export interface HeroLevelCostsRow {
  level: number; // the level reached; the last row's level is the highest hero level
  upgradeConsumeType: string[]; // resource keys (exp among them)
  upgradeConsumeNum: number[]; // amounts, same order and length as upgradeConsumeType
}

/** The client reads nothing of this table. */
export type HeroQualitiesRow = Record<string, unknown>;

/** Cost of reaching a quality. */
export interface HeroQualityCostsRow {
  quality: number; // quality reached (names exist for 1 to 4)
  resourceType: string[];
  resourceNum: number[]; // amounts, parallel to resourceType
}

/** Energy gauge of heroes with energyHero. */
export interface HeroSkillEnergiesRow {
  heroId: number;
  energyLevel: number; // 1 = base row
  unlockEnergyType: number[]; // codes: 1 star, 2 artifact quality, 3 hero quality; empty = always
  unlockEnergyType1: number[]; // thresholds parallel to unlockEnergyType
  initialEnergy: number; // energy at the start
  energyLimit: number; // cap of the gauge (about 1000), taken from level 1 only
  // 1 each second, 2 friend dies, 3 enemy dies, 4 each 2 % of life lost, 5 anyone dies, 6 kills a non-summoned
  // enemy, 7 an enemy dies by skill 1041, 8 own hit, 9 starting energy, 10 given back on the energy skill, 11
  // hit by a normal attack, 12 own hits drain the target, 13 own death drains the killer, 14 an enemy dies by
  // skill 3091, 15 by skill 1101, 16 own normal hit
  energyRestoreType: number[];
  energyRestoreNum1: number[]; // numbers parallel to energyRestoreType, energy points
}

/** Each hero's talents in slot order. */
export interface HeroSkillNumRow {
  heroId: number;
  talentId: number[]; // up to 6 talent ids in slot order; 0 is an empty slot
  talentIcon: string[]; // icon names, same order; picture images/heroTalent/<icon>
}

/**
 * Skills and talents. A row with skillNum above 0 is a skill's base row; the others of the same talentType add
 * their numbers to it once unlocked.
 */
export interface HeroSkillsRow {
  talentId: number; // unique talent id
  talentType: number; // skill id (hero.talentType refers to it); often hero id followed by the slot
  skillNum: number; // above 0 = base row, 0 or less = level row
  // codes: 1 star, 2 artifact quality, 3 hero quality; empty = always; any other code = never
  unlockCondition: number[];
  unlockNum: number[]; // thresholds parallel to unlockCondition
  triggerCondition: number; // when the skill fires
  // when a waiting skill may be cast: 0 never, 1 at the start of an attack, 2 at any moment, 3 at attack, idle,
  // death or revival while not stunned, frozen or bound (level rows hold 0)
  triggerCondition1: number;
  triggerCondition2: number; // 1 = only while at least two fighters of the own side stand
  triggerConditionNum: number[]; // numbers N of the trigger: shares are fractions of 1, times are seconds
  // what changes the trigger numbers: 0 nothing, 1 a listed hero stands on the own side, 2 own life share
  // below, 3 above, 4 every so many friends dead, 5 enemies dead, 6 any dead (summons not counted)
  triggerConditionNum1: number;
  // parameters of triggerConditionNum1: hero ids, a life share, or a positive whole death count
  triggerConditionNum2: number[];
  triggerConditionNum3: string[]; // texts, whole numbers joined by ':'; the k-th is added to the k-th trigger number
  triggerWeight: number; // chance of the triggers that draw
  triggerWeight1: number; // what changes the chance, codes as triggerConditionNum1
  triggerWeight2: number[]; // parameters as triggerConditionNum2
  triggerWeight3: number[]; // numbers added to triggerWeight
  isTriggerTimes: number; // how many times the skill may offer itself per life
  // one per effect in order: 0 none, 1 buff, 2 debuff, 3 bullet, 4 damage on the next contact, 5 summon
  effectType: number[];
  // target of each effect: 0 none, 1 self, 2 friends without summons, 3 friend of lowest life share, 4 random
  // friend, 5 the enemy hit next, 6 all enemies, 7 enemy of lowest life, 8 front friend, 9 enemy of highest
  // attack, 10 field at own position, 11 enemy of highest life, 12 enemy on the same seat, 13 field at the
  // distance in coordinate, 14 the friend a bullet hits, 15 friends, 16 friends and self, 17 the two frontmost
  // enemy positions, 18 ranged friends and self (row attackRange at least 100), 19 the enemy remembered by the
  // skill, 20 friend of highest energy, 21 enemy of highest energy, 22 front enemy, 23 enemy of highest
  // defence, 24 of lowest defence, 25 melee friends and self, 26 friend of highest attack, 27 friend of lowest
  // life or self, 28 friend of lowest life share or self, 29 friends with magic attack, 30 front friend or
  // self, 31 rearmost enemy, 32 all enemies with summons, 33 ranged friends without self, 34 random enemy
  // without debuff 186, 35 the two friends of lowest life share, 36 random ranged friend without buffs 184 and
  // 187, 37 random enemy, 38 random enemy without debuff 199, 39 a friend under control
  target: number[];
  coordinate: number[]; // distances in pixels from the releaser's stage edge for effects placed at a point
  buffId: number[]; // heroBuffs ids of the buff effects in order
  buffId1: number[]; // numbers parallel to buffId: level of that id that this row grants, 0 = none
  buffWeight: number[]; // weights over buffId; empty = in order
  debuffId: number[]; // heroDebuffs ids
  debuffId1: number[]; // numbers parallel to debuffId: level of that id that this row grants, 0 = none
  debuffWeight: number[]; // weights over debuffId; empty = in order
  bulletSkillId: number[]; // heroBulletSkills ids
  bulletSkillId1: number[]; // numbers parallel to bulletSkillId: level of that id that this row grants, 0 = none
  bulletWeight: number[]; // weights over bulletSkillId; empty = in order
  damageId: number[]; // heroHurtSkills ids
  damageId1: number[]; // numbers parallel to damageId: level of that id that this row grants, 0 = none
  damageWeight: number[]; // weights over damageId; empty = in order
  callId: number[]; // heroSummoners ids
  callId1: number[]; // numbers parallel to callId: level of that id that this row grants, 0 = none
  callWeight: number[]; // weights over callId; empty = in order
  isDisappear: number; // flag 1: effects of the skill end when their releaser is gone
  reduceCondition: number; // share of maximum life; damage above it is cut
  reduceConditionNum: number; // share by which such damage is cut
  lossLifeProportion: number; // share of life lost per step of a stat bonus; 0 = none
  lossLifeProportion1: string[]; // attribute names raised per step
  lossLifeProportion2: number[]; // numbers parallel to lossLifeProportion1, added per step
  energyAbsorbDamage: number;
  energyBearDamage: number;
  talentDisplay: RowText; // text key (SKILL_XS_<hero id>_<n>), word floating over the caster; empty = none
  talentAnimation: string; // hero animation played by the cast; empty = the normal attack animation goes on
  skillSound: string; // sound name below audio/attack/, may be empty
  talentName: RowText; // text key (SKILL_MC_<hero id>_<n>)
  talentName1: RowText; // text key of the talent's type
  talentDec: RowText; // text key of the rich-text description with %{1}, %{2} ...
  talentNum: Value[]; // parameters 1, 2, 3 ... of the talentDec text
  // artifact-skill rows: artifact id (hero id followed by quality digit) whose quality activates the row
  artifactId?: number;
  // artifact-skill rows: id of the talent that the row strengthens (number or its text)
  talentArtifactId?: number | string;
  talentIcon?: number | string; // icon id, in the hero's talent list
}

/** Rows of the star fund. */
export interface HeroStarGiftsRow {
  productIdentifying: string; // product key of the row's paid pack
  starCondition: number; // number of stars the limited hero needs, 0 = owning it; below 25
  freeRewardType: string[]; // only the first entry is used
  freeRewardNum: number[]; // only the first entry is used
  paidRewardType: string[]; // same two stand-ins
  paidRewardNum: number[]; // amounts, parallel to paidRewardType
}

/** Star levels of the heroes: cost and gain. */
export interface HeroStarsRow {
  level: number; // star level reached, from 1; five stars to a picture tier
  costCard: number; // the hero's own fragments needed to reach this level from the level below
  life: number; // HP multiplier of this star level as a fraction (0.1 = 10 %)
  damage: number; // ATK multiplier, fraction
  defense: number; // DEF multiplier, fraction
}

/** Summons of skills: level 1 is the base row, further levels add to it. */
export interface HeroSummonersRow {
  callId: number; // summon id
  callLevel: number; // 1 = base row, higher = adding rows
  callType: number[]; // hero ids of the units (hero rows, normally typeDistinguish 3)
  callNum: number[]; // numbers parallel to callType, how many of each
  callTimeInterval: number; // seconds between two units
  callSustainTime: number; // life time of a unit in seconds, 0 = unlimited
  callAdditionalHurt: number; // extra share of damage that the unit takes
  callInheritType: string[]; // stat names inherited from the summoner
  callInheritNum: number[]; // numbers parallel to callInheritType, shares of the summoner's base stat
  callAdditionType: string[]; // stat names
  callAdditionNum: number[]; // numbers parallel to callAdditionType, flat additions
  callPosition: number; // negative = 50 px behind the own edge, else px from the own edge
  callPosition1: number; // 2 = 40 px above the summoner's line, 3 = 40 px below, else on it
}

/** Speech of the limited boss. */
export type HeroTrialBubblesRow = BossSpeechRow;

/** Daily ranking rewards of the limited boss. */
export type HeroTrialRanksRow = RankRewards;

/** Damage boxes of the limited boss. */
export interface HeroTrialRewardsRow extends Rewards {
  rewardLevel: number; // consecutive: reward level, chooses the box picture
  damageValue: number; // damage needed; rises strictly
}

/** Rage steps of the limited boss. */
export type HeroTrialSupersRow = BossRageRow;

/** The limited boss; only the first row is used. */
export interface HeroTrialsRow {
  heroId: number[]; // hero ids of the boss troop (the first five walk on the page)
  heroBodyRatio: number[]; // sizes of the boss troop's fighters in the battle
}

/** Limited recruitment prices. */
export interface LimitSummonsRow {
  buyType: number[]; // RecruitBuyType values: 2 diamonds, 4 limited scrolls (limitRoll)
  price: number[]; // price of one draw, parallel to buyType
  price10: number[]; // price of ten draws, parallel to buyType
  integralReward: number; // score needed for the score reward
}

/** Speech of the themed boss's heroes. */
export type LinkageChallengeBubblesRow = BossSpeechRow;

/** Rage steps of the themed boss. */
export type LinkageChallengeRagesRow = BossRageRow;

/** Daily ranking rewards of the themed boss. */
export type LinkageChallengeRanksRow = RankRewards;

/** Damage boxes of the themed boss. */
export interface LinkageChallengeRewardsRow extends Rewards {
  timeNum: number; // round, equal to linkageId of LinkageChallengeInfo
  rewardLevel: number; // consecutive: reward level, chooses the box picture (0 = none reached)
  damageValue: number; // damage needed; rises strictly within a period
}

/** Themed boss of each round. */
export interface LinkageChallengesRow {
  id: number;
  heroId: number[]; // hero ids on the enemy side
  heroBodyRatio: number[]; // body scales, one per entry of heroId
  activityHeroId: number; // hero id of the round and of the boss period with that position
}

/** Upgrade prices of chosen buffs. */
export interface LinkageDigBuffLevelsRow {
  upgradeNeed: number; // run coins that raise a buff from level k to k + 1
}

/** What a cell of the dig map may hold. */
export interface LinkageDigEventsRow {
  // event code of a cell: 101 empty, 201 monster, 301/302 small/big stamina potion, 401/402 small/big coin jar,
  // 501/502/503 chests, 601 altar, 701/702/703/704 shrines (speed, break, dodge, block), 801 door, 901 elite
  eventID: number;
  buffID?: number; // shrine rows: id of the blessing sold (hostSkill of exploreBuffs)
  costTokens?: number; // shrine rows: price in run coins
  openNumsLimit?: number; // chest rows: chests of that grade that may be opened per season
}

/** Weekly ranking rewards of the exploration. */
export type LinkageDigRankRewardsRow = RankRewards;

/** Score rewards of the exploration. */
export interface LinkageDigScoreRewardsRow extends Rewards {
  timeNum: number; // theme 1 to 6
  id: number; // row id; posted on a claim and key of lkDigData.sGot
  needPoint: number; // season points needed; rises strictly within a theme
}

/** Difficulties of the exploration. */
export interface LinkageDigSwitchsRow {
  difficultyName: RowText; // text key
  id: number; // 1 Normal, 2 Hard, 3 Nightmare; sent as 'diff'
  recommendPower: number; // recommended battle power
  integralMagnification: number; // multiplier of settled points
  buyDiamond: number[]; // diamond prices of extra Nightmare attempts by the number already bought
}

/** Heroes of the star exchange. */
export interface LinkageExchangeHerosRow {
  displace: number; // 1 = left list, 2 = right list
  hero: number; // hero id
}

/** Packs of a linkage round. */
export interface LinkageGiftsRow extends Rewards {
  timeNum: number; // event period
  giftBagName: RowText; // text key of the pack's title
  buyNum: number; // purchases allowed in the round
  discount?: number; // fraction of the price that is paid; > 0 shows a discount tag
  productIdentifying: string; // product key; key of lPkg.hasBuy and of shopGoodsPrices (price 0 = free claim)
}

/** Pieces of the six puzzles. */
export interface LinkageJigsawFragmentsRow {
  timeNum: number; // puzzle 1 to 6
  fragmentsNum: number; // piece 1 to 25; its flag stands at position fragmentsNum - 1
  fragmentsStar: number; // stars of the piece 1 to 5
}

/** Reward of each completion. */
export interface LinkageJigsawRewardsRow extends Rewards {
  timeNum: number; // puzzle 1 to 6
  rewardCount: number; // which completion, from 1
}

/** Purchase of the deluxe track. */
export interface LinkagePassportParamsRow {
  timeNum: number; // event period
  productIdentifying: string; // product key of the deluxe track, looked up in shopGoodsPrices
  buyRewardType: string[]; // reward keys given at once
  buyRewardNum: number[]; // amounts, parallel to buyRewardType
}

/** Rewards of the event pass. */
export interface LinkagePassportRewardsRow {
  timeNum: number; // event period
  rewardId: number; // row id; posted on a claim and key of passport.nGot and pGot
  level: number; // pass level; the first row has level 0 and is the heading row
  freeRewardType: string[]; // the first entry is the level's free reward
  freeRewardNum: number[];
  payRewardType: string[]; // the first entry is the level's deluxe reward
  payRewardNum: number[];
  identification?: number; // the level carries a big reward
  sort: number; // order in the purchase window
}

/** Goods of the round exchange shop. */
export interface LinkageShopsRow extends CoinShopRow {
  timeNum: number; // round 1 to 6
  positionId: number; // slot of the good; key of lPackage.hasBuy and 'pos' of the purchase
  exchangeItem: string; // reward key of the coin paid ('hearthStone')
  exchangeTime: number; // purchases allowed in the round
}

/** Tasks of the linkage event's pass. */
export interface LinkageTasksRow {
  taskId: number; // task id; posted on a claim
  des: RowText; // text key, %{1} = taskValue
  taskValue: number; // target, fills the placeholder
  rewardScore: number; // pass points of the task
  jump: number; // GotoType of the task's feature
}

/** Themed-event heroes that need another hero first. */
export interface LkHeroActivatesRow {
  itemType: string; // reward key 'hero_<hero id>'
  obtainCondition: number; // hero id that the player must own for that content to be offered
}

/** Rewards for days with a top-up. */
export interface NewbiePaymentsRow extends Rewards {
  id: number; // row id, from 1; equals day (the client compares id with paymentDay for the dot and the go-to row)
  day: number; // number of top-up days needed
}

/** Boxes on the challenge's points track. */
export interface NewbieSevenScoresRow extends Rewards {
  id: number; // box id; posted on the claim
  score: number; // points needed; must be above 0 and rise strictly
}

/** Tasks of the seven-day challenge. */
export interface NewbieSevenTasksRow {
  id: number; // task id, as in NewbieData.sevenTask
  taskNum: number[]; // parameters of the task text
  taskCond: number; // task kind, looked up in newbieTaskInfos (1 = a chapter on a difficulty, 8 = an honour stage)
  taskScore: number; // challenge points for the task
  rewardType: string;
  rewardNum: number;
  jump: number; // GotoType of the place where the task is done
}

/** Gifts of the newcomer sign-in. */
export interface NewbieSignsRow {
  id: number; // day 1 to 7; posted on the claim
  rewardType: string;
  rewardNum: number;
}

/** Descriptions of the task kinds. */
export interface NewbieTaskInfosRow {
  taskCond: number; // task kind
  des: RowText; // text key with placeholders
}

/** Rewards for cleared story chapters. */
export interface NewbieThroughsRow extends Rewards {
  id: number; // row id; posted on the claim
  des: RowText; // text key, %{1} = the chapter count
  taskNum: number[]; // two numbers; the second is the number of chapters to clear, the first is not read
}

/** Talk lines of the prologue; ids 1 to 14 must exist. */
export interface PlotDialoguesRow {
  id: number; // 1 to 1: 4: talk number
  dialogueId: number; // speaker, 0 the guide character, else a hero id
  dialogueText: RowText; // text key
  image: number; // 1 speaker on the right, else on the left
}

/** Enemy fighters of the scripted prologue. */
export type PlotEnemysRow = PlotFighterRow;

/**
 * Own fighters of the scripted prologue; battle 2 needs at least one of the heroes 305, 207, 108, battle 1 shows
 * talks for 10100, 10800, 30500, 20700, 40100.
 */
export type PlotHerosRow = PlotFighterRow;

/** The client reads nothing of this table. */
export type QuickHangupConditionsRow = Record<string, unknown>;

/** Season rewards of a reached grade. */
export interface RankingGradeRewardsRow extends Rewards {
  grade: number; // 1..5
}

/** The client reads nothing of this table. */
export type RankingGradesRow = Record<string, unknown>;

/** Rewards by rank of the cross-server arena. */
export type RankingRankRewardsRow = RankRewards;

/** Compositions of pieces into items. */
export interface ResourceCompositesRow {
  itemType: string; // item key of the pieces
  itemNeedNum: number; // pieces per composition
  synthesisItem: string; // product key (server's concern)
  itemNum: string; // product amount (server's concern)
}

/** Team levels: the row at position roleLevel holds what the next level needs, the last row serves beyond the end. */
export interface RoleLevelsRow {
  prestige: number; // team experience needed
}

/** Honour ranks, of which there are fifteen. */
export interface RoleStagesRow {
  honorName: RowText; // text key of the stage's name
  advAttributeName: RowText; // text key describing the first bonus, placeholder %{1}; empty when none
  advAttributeShow: RowText; // text key naming the bonus type in the totals list
  id: number; // rank number from 1, equal to the position plus one
  stageLevel: number; // number of levels in the rank
  stageExp: number; // experience that completes one level of this rank
  upgResType: string[]; // two resource keys, cost of one level-up request: [0] a badge (silver), [1] gold coins
  upgResNum: number[]; // two integers, parallel
  advResType: string[]; // two resource keys, cost of the advance to the next rank: [0] a badge (gold), [1] gold coins
  advResNum: number[]; // two integers, parallel
  advAttributeType: number[]; // special-bonus types granted on reaching the rank
  advAttributeNum: number[]; // parallel; below 1 = fraction shown as a percentage, 1 or more = flat amount
}

/** Maps of the sanctum. */
export interface SanctumMapsRow {
  id: number;
  mapName1?: number; // background set of the map, 1 when missing
}

/** Goods of the sanctuary tab, priced in 'sanctuaryCoin'. */
export type SanctumShopsRow = CoinShopRow;

/** A bonus effect's skill in battle. */
export interface SanctumSkillsRow {
  skillUuid: number; // id, equals buffId of the held effect
  name: RowText; // text key (MMCS_BUFF_MC_<id>)
  des: RowText; // text key (MMSS_BUFF_MS_<id>, level buffs MMSS_CJ_MS_<id>)
  attributeValue: Value[]; // parameters of des
  quality: number; // 1 to 4: (quality words UI_STANDARD_4 to 7)
  // 0 never, 1 battle begin, 2 every period, 3 an enemy's death, 4 an own death, 5 begin and every period
  triggerCondition: number;
  triggerConditionNum: number[]; // [0] = period in seconds
  isTriggerTimes: number; // limit of firings for the timed triggers; 0 = no timed firing; the begin firing counts
  effectType: number[]; // one for each effect: 1 buff, 2 debuff
  // parallel: 0 none, 1 all own, 2 one random enemy, 3 all enemies, 4 two random enemies, 5 two rearmost own, 6
  // one random own, 7 two front-most own
  target: number[];
  buffId: number[]; // parallel to effectType: buff id where the type is 1 (1001..1016)
  debuffId: number[]; // parallel to effectType: debuff id where the type is 2 (1017..1020)
  isDisappear: number; // 1 = the buff ends when its releaser is no living fighter
}

/** Advanced hero recruitment. */
export interface SeniorSummonsRow {
  buyType: number[]; // 1 rewarded video, 2 diamond, 3 recruitRoll, 4 limitRoll
  price: number[]; // prices for one recruit, same order as buyType
  price10: number[]; // prices for ten recruits, same order as buyType
  integralReward: number; // recruitment points that one points exchange needs
}

/** Daily deals; the wish page offers pay1006, then pay1007, when the wish currency runs out. */
export interface ShopDailyDealsRow extends Rewards {
  id: number;
  giftBagName: RowText; // text key of the pack's name
  productIdentifying: string; // product id, has a row in shopGoodsPrices
  buyNum: number; // purchases allowed per daily period; compared with dailyDealBuyMap of the shop state
  discount?: number; // fraction of the full price paid (0.6 = 40% off); 0 or absent = no discount tag
  unlockLevel?: number; // team level (roleLevel of the player) from which the row is listed
}

/** Diamond packs; doubled on the first purchase of a cycle. */
export interface ShopDiamondStoresRow {
  id: number; // row id; key of diamondStoreBuyInfo and last part of the cell's icon path
  productIdentifying: string; // product id, has a row in shopGoodsPrices
  rewardType2: string[]; // the entry 'diamond' gives the position of the amount
  rewardNum2: number[]; // parallel to rewardType2
}

/** Price of every product sold. */
export interface ShopGoodsPricesRow {
  supplementaryOrderTips?: RowText; // text key, title of the reward pop-up for this product
  // product id such as 'pay1001'; the id that callers, '/shop/voucher-buy' and the payment route use
  productIdentifying: string;
  commodityPrice: number; // price; 0 = claimed free of charge
  usPrice: number; // dollar price, the native app's fallback text '$'+usPrice
  productKey: string; // key of the product in the native shell's store price list
  starDiamondPrice: number; // price in star diamonds (voucher); > 0 allows voucher payment
}

/** Growth-fund tiers, opened by the team level. */
export interface ShopGrowthFundsRow extends FundTier {
  protagonistLevel: number; // team level needed (compared with roleLevel of the shop state)
}

/** Honour-fund tiers, opened by arena victories; rewards are 'medal1' and 'medal2'. */
export interface ShopHonorFundsRow extends FundTier {
  victorySessions: number; // arena victories needed (compared with arenaAllWinCount of the shop state)
}

/** Packs of the limited recruitment. */
export interface ShopLimitRecruitsRow extends Rewards {
  giftBagName: RowText; // text key of the pack's name
  productIdentifying: string; // product key; key of LimitRecruitData.packageGot and of shopGoodsPrices
  discount?: number; // fraction of the price that is paid; 0 or absent = no badge
  buyNum: number; // purchases allowed in the event
}

/** Tabs of the shop, shown only when unlocked. */
export interface ShopLocksRow {
  unlockCondition: number; // 1 team level, 2 story chapter stage, 3 days since the server opened
  unlockNum: number; // value needed for the condition
  id: number; // tab number from 1 (1 daily deals, 2 funds, 3 welfare, 4 diamond store, 5 privileges)
}

/** One-time packs for new players. */
export interface ShopNewbieGiftsRow extends Rewards {
  describe: RowText; // text key of the description (rich text)
  productIdentifying: string; // product id, has a row in shopGoodsPrices; key of newbieGiftBuyInfo
}

/** The play pass; only the first row is used. */
export interface ShopPlayCardsRow {
  privilegeType: number[]; // privilege types granted while the pass lasts, parallel to privilegeParameter
  privilegeParameter: number[];
  buyRewardType: string[]; // reward keys granted at purchase, parallel to buyRewardNum
  buyRewardNum: number[];
  productIdentifying: string; // product id, has a row in shopGoodsPrices
}

/** Texts of the privileges. */
export interface ShopPrivilegePoolsRow {
  privilegeDes: RowText; // text key; parameter 1 the privilege's value (none for display type -1)
  privilegeType: number; // privilege type
  digitalDisplayType: number; // 0 = value shown as a percentage, -1 = text without a value, any other = absolute number
}

/** Privileges and the two gifts of each noble level. */
export interface ShopPrivilegesRow {
  privilegeType: number[]; // privilege types (match privilegeType of shopPrivilegePools), parallel to the next two
  privilegeParameter: number[]; // values in force
  showParameter: number[]; // values shown
  freeGift: string[]; // reward keys of the free gift, parallel to freeGiftNum
  freeGiftNum: number[];
  payGift: string[]; // reward keys of the paid gift, parallel to payGiftNum
  payGiftNum: number[];
  productIdentifying: string; // product id of the paid gift, has a row in shopGoodsPrices
}

/** Star-diamond packs; never payable with star diamonds. */
export interface ShopStarDiamondsRow {
  id: number; // row id; key of starDiamondBuyInfo and last part of the cell's icon path
  productIdentifying: string; // product id, has a row in shopGoodsPrices
  rewardType2: string[]; // the entry 'starDiamond' gives the position of the amount
  rewardNum2: number[]; // parallel to rewardType2
  rewardNum1: number[]; // element 0 is the first-purchase bonus shown
}

/** The two funds as products. */
export interface ShopWarOrdersRow {
  productIdentifying: string; // product id, has a row in shopGoodsPrices
  buyRewardType: string[]; // resource keys granted at purchase, parallel to buyRewardNum
  buyRewardNum: number[]; // element 0 of the growth row is added to the total on the growth banner
}

/** The permanent welfare card. */
export interface ShopWelfaresRow {
  productIdentifying: string; // product id, has a row in shopGoodsPrices
  buyRewardType: string[]; // resource keys granted at purchase, parallel to buyRewardNum
  buyRewardNum: number[];
  dayRewardType: string[]; // resource keys claimable each day, parallel to dayRewardNum
  dayRewardNum: number[];
  privilegeType: number[]; // privilege types (match privilegeType of shopPrivilegePools), parallel to showParameter
  showParameter: number[]; // values shown for the benefits
}

/** Fishing grounds. */
export interface SmithiesConfigRow {
  id: number; // fishery id
  name: RowText; // text key of the ground's name
  scene: number; // background number
  forgingTimes: number[]; // [min, max] seconds, wait for a bite
}

/** Shelf levels of the aquarium. */
export interface SmithyBoxroomsConfigRow {
  level: number; // from 1
  buySilverCost: number[]; // silver price of each step of the level; its length is the number of steps
  equipDepositLimit: number[]; // four integers, slots of the item types 1 to 4 at this level
  timeCost: number; // seconds, duration of this level's timed upgrade
}

/** The fishing privilege card; only the first row is used. */
export interface SmithyCardsConfigRow extends Rewards {
  benefitToolAddition: number; // fraction added to the tools' fixed attributes while the card runs (0.05 = +5 points)
  productIdentifying: string; // product id of the card, has a row in shopGoodsPrices
  dayRewardType: string[]; // three goods keys of the daily package
  dayRewardNum: number[]; // three integers
  // fraction shown as the gain in speed; the waits themselves are always shortened by 0.3
  benefitFishingSpeed: number;
}

/** Daily orders of the fishing town. */
export interface SmithyDailyOrdersConfigRow {
  uuid: number; // order row id
  name: RowText; // text key of the title
  name1: RowText; // text key of the short name
  desc: RowText; // text key of the task line: %{1} count, %{2} what is asked for
  star: number; // 1 to 5: grade
  type: number; // 1 = any fish of one kind, any other = one particular fish
  equip: number; // for type 1 the item type 1 to 4, otherwise the uuid of a smithyEquipsConfig row
  typeNum: number; // fish required
  rewardNum: number;
}

/** Damaged catches. */
export interface SmithyDamageEquipsConfigRow {
  uuid: number; // id
}

/** Goods of the fishing diamond store; they never sell out. */
export interface SmithyDiamondShopsConfigRow {
  id: number; // sent with the purchase
  buyType: string; // goods key
  buyNum: number; // amount per purchase
  buyDiamond: number; // price in diamonds
  attributeType: number[]; // attribute uuids (smithyForgeAttrsConfig) shown in the dialog
  attributeNum: number[]; // fractions, parallel; always shown as percentages
  hide?: number; // the row is not offered
}

/** What fishing can catch. */
export interface SmithyEquipsConfigRow {
  uuid: number; // item id; also names its picture and skeletal animation
  name: RowText; // text key
  describe: RowText; // text key
  equipQuality: number; // 1 to 5: (4 and above counts as a high catch)
  equipType: number; // 1 small fish, 2 medium fish, 3 large fish, 4 aquatic beings, 5 sundries
  sellType: number; // sale currency: 1 silver, 2 cast, 3 gold, 4 diamond
}

/** Attributes of fishing gear, bait and store goods. */
export interface SmithyForgeAttrsConfigRow {
  uuid: number; // attribute id; key of the attribute maps
  name: RowText; // text key
  describe: RowText; // text key of the explanation
  display: number; // 2 = whole number, any other = percentage (0.05 = 5 %)
}

/** Entries of the fish collection. */
export interface SmithyIllustratedsConfigRow {
  type: number; // group number from 1 without gaps: 1 collectibles, k >= 2 the (k-1)-th row of smithiesConfig
  describe: RowText; // text key of the entry's name
  openCondition: number[]; // item ids (smithyEquipsConfig uuid) that make up the entry
  atlasAttribute: string[]; // attribute keys of the entry's bonus
  attributeNum: number[]; // parallel
}

/** Tasks that open a fishing ground or advance the gear. */
export interface SmithyOrderConfigRow {
  uuid: number; // task id
  desc: RowText; // text key of the task line
  // parameters of the task line in the fisheries' list: for type 5 chapter and stage number, for type 9 count
  // and quality 1 to 5
  typeNum1: number[];
  type: number; // 5 = clear a story stage, 9 = a count of a given quality, other values = counts
  typeNum: number[]; // [0] stage id for type 5 (its target is 1), else the target count
}

/** Purchase of order-refresh tickets; only the first row is used. */
export interface SmithyRefreshTicketsConfigRow {
  diamond: number; // price in diamonds
  num: number; // tickets ('refresh') per purchase
}

/** The client reads nothing of this table. */
export type SmithyToolUpgradesConfigRow = Record<string, unknown>;

/** Prices of the wishing pool. */
export type SpringDrawCostsRow = DrawCostRow;

/** Prizes of the spring wish. */
export interface SpringDrawPoolsRow {
  id: number; // row id; in grand-prize rows equal to rewardIdentifying
  rewardType: string;
  rewardQuality: number; // 1 to 3: card quality in the result show
  rewardGear: number; // pool level (1 to 8) at which the row is a choosable grand prize
  externalIdentifying: number; // 1 = floats in one of the five bubbles of the page (at most five rows)
  rewardIdentifying: number; // value posted as the chosen grand prize and kept in SpringData.drawWish
  rewardNum: number;
}

/** Exchange offers of the spring festival. */
export interface SpringExchangesRow {
  id: number; // offer id; posted on an exchange and key of SpringData.exchangeCount
  rewardType: string;
  rewardNum: number;
  limit: number; // times the offer can be taken; empty or 0 = no limit
  groupType: string[]; // cost reward keys
  groupNum: number[]; // cost amounts, parallel to groupType
}

/** Packs of the spring festival. */
export interface SpringShopsRow extends Rewards {
  productIdentifying: string; // product key; key of SpringData.shopBuyCount and of shopGoodsPrices
  describe: RowText; // text key of the pack's name
  buyCondition: number; // 2 = free pack
  limitNum: number; // purchases allowed
  discount?: number; // fraction of the price that is paid; > 0 shows a discount tag
  limitType: number; // 1 = daily purchase tag
}

/** Gifts of the spring festival. */
export interface SpringWelfaresRow extends Rewards {
  welfareType: number; // 1 = diamonds consumed, 2 = noble points gained
  welfareDay: number; // event day the row belongs to, as SpringData.day
  welfareGear: number; // gear within type and day; also chooses the gift-box picture of type 2
  complianceNum: number; // threshold of the day's counter; rises with the gear
}

/** Suit bonuses and level caps; each sign needs one row per quality 0 to 5. */
export interface StarLinksRow {
  starSignType: number; // 1 to 4: the sign
  starSignQuality: number; // 0 to 5: ; the quality-0 row only gives the cap while a slot is empty
  suitType: string; // attribute key
  suitNum: number; // fraction shown x 100 as a percentage
  suitStarSign: number; // sign level cap while the sign's lowest mark quality is starSignQuality
}

/** Ascending of star marks. */
export interface StarMarkUpgradesRow {
  attributeAdd: number; // fraction added to every base value at that level (0.05 = +5 %)
  strongPotion: number; // spare marks of the same kind used up to reach that level
}

/** Kinds of star mark. */
export interface StarMarksRow {
  starSignId: number | string; // kind; equals starMarkId of the owned marks and the goods key (type of goodsCfgs)
  attributeNum: number[]; // base values
  attributeType: string[]; // attribute keys, parallel to attributeNum
  decomposeNum: number; // star crystals per level step when dismantled: decomposeNum x (level + 1)
  id: number;
  // highest level of the kind; 3 (shown as pips) or 10 (quality 5, shown as one numbered star)
  starSignLevelMax: number;
  starSignPosition: number; // position; part of the icon name
  starSignQuality: number; // 1 to 5: (quality words DX_XH_INFO_20 to 24)
  starSignType: number; // sign; part of the icon name
}

/** Unlocking of the star signs. */
export interface StarSignUnlocksRow {
  statueLevel: number; // statue level from which the sign can be used; entry 0 opens the star-sign window
}

/** Bonus of each blessing level; the first row (level 0) is never listed. */
export interface StatueBlessRow {
  attributeDes: RowText; // text key; parameter 1 the attribute's value (x 100 with a percent sign)
  id: number; // from 1
  level: number; // blessing level = id - 1
  sort: number; // order of summing
  attributeType: number; // kind of the bonus (whole number orders the list)
  attributeValue: number; // fraction (0.005 = 0.5 %)
  attributeIcon: string; // icon name under images/windows/activity/sanctum/enterIcon/
}

/** The wish points reward; only the first row is used. */
export interface SummonArtifactFloorsRow {
  integralReward: number; // wish points that one claim needs
}

/** Artifact wish shrines. */
export interface SummonArtifactsRow {
  material: string; // resource key of the wish cost shown
  materialNum: number; // cost of one wish at this shrine
  cheatMaterial?: string; // resource key that pays a jump to this shrine (crystalLight, diamond ...)
  cheatMaterialNum?: number; // cost of one jump
  integral: number; // wish points one wish at this shrine adds
}

/** Published rates of the draws. */
export interface SummonProbabilitiesRow {
  id: number; // 1 common recruitment, 2 advanced recruitment, 4 artifact wishes
  weight: number[]; // six rates: top-quality heroes (guarantee included), second, third
}

/** Daily tasks. */
export type TaskDailysRow = PeriodTaskRow;

/** What each task condition means. */
export interface TaskListsRow extends Unlock {
  taskCond: number; // task condition
  des: RowText; // text key, parameter 1 = the task's need
  need: number; // required count, parameter 1 of des
  jump: number; // goto type of the feature where the task is done
}

/** Chests of the weekly activity bar. */
export interface TaskWeekScoreRewardsRow {
  score: number; // points threshold, ascending; the last one is the bar's end
  rewardType: string | string[];
  rewardNum: number | number[];
}

/** Weekly tasks. */
export type TaskWeeksRow = PeriodTaskRow;

/** Floors of the tower; they come with the tower request. */
export interface TowerConfigsRow extends Rewards {
  storey: number; // floor
  mapName?: number; // battle background number, read from the row of the chest's floor
  heroId: number[]; // enemy hero ids
  heroLevel: number[]; // parallel
  heroStar: number[]; // parallel
  heroQuality: number[]; // parallel
  combatPowerShow: number; // enemy power shown
}

/** Big rewards of the tower; they come with the tower request. */
export interface TowerLargeRewardsRow extends Rewards {
  storey: number; // the chest's floor
}

/** Unlock rows of the adventure menu. */
export type UnlockActivitysRow = FunctionUnlockRow;

/** Unlock rows of the right-hand menu. */
export type UnlockFunctionsRow = FunctionUnlockRow;

/** Unlock rows of the main window and the events. */
export type UnlockMainFunctionsRow = FunctionUnlockRow;

/** Weekly guild war rewards by guild rank. */
export interface WarGuildRanksRow extends Rewards {
  velkRanking: number[]; // one rank [a] or an inclusive range [a, b]
}

/** Weekly guild war rewards by personal rank. */
export interface WarRanksRow extends Rewards {
  personRanking: number[]; // one rank [a] or an inclusive range [a, b]
}

/** Score reward track of the guild war. */
export interface WarScoreRewardsRow extends Rewards {
  id: number; // 1 for the first row, rising by 1
  battleFraction: number; // score threshold, ascending
}

/** Packs of the weekly arena event. */
export type WeeklyActivityArenaShopsRow = WeeklyShopRow;

/** Score track of the weekly arena event. */
export type WeeklyActivityArenasRow = WeeklyScoreRow;

/** Packs of the weekly artifact event. */
export type WeeklyActivityArtifactShopsRow = WeeklyShopRow;

/** Score track of the weekly artifact event. */
export type WeeklyActivityArtifactsRow = WeeklyScoreRow;

/** Packs of the weekly recruitment event. */
export type WeeklyActivityRecruitShopsRow = WeeklyShopRow;

/** Score track of the weekly recruitment event. */
export type WeeklyActivityRecruitsRow = WeeklyScoreRow;
