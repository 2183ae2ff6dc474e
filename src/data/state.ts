import type { RowText } from '../module/i18n/TextKey';
/**
 * What the client knows of the player, as the server's answers give it. Until its answer has come, a holder is empty and
 * its fields are missing. Counters in seconds are counted down by the client where the comment says "counted down".
 */

/** Servers send 0 and 1 or false and true. */
export type Flag = number | boolean;

/** Sub-stage 1 to 3 -> five hero ids, 0 for an empty seat; an unused sub-stage has none. */
export type Troop = Record<string, number[]>;

/** Reward or resource key -> amount. */
export type Amounts = Record<string, number>;

/** Attribute key -> value. */
export type Attrs = Record<string, number>;

/** A player in a ranking or a list of records. Each list fills what it needs. */
export interface RankRow {
  u: number; // player id, 0 or less = none
  n: string; // name
  h: number | string; // head: a hero id or an address
  l?: number; // team level
  p?: number; // battle power
  s?: any; // score; in the cross-server arena [grade, stage, stars]
  z?: number; // zone
  zone?: number; // in its place, in the ranking of the fair's caves
  rk?: number; // rank, 0 or less = not ranked
  hn?: number; // honour rank
  ri?: number; // with rt: a robot
  rt?: number;
}

export interface PlayerData {
  token: string;
  uid: number;
  headImg: number | string; // a hero id or an https address
  roleLevel: number; // team level
  name: string;
  zone: number;
  mergeZone: number; // zone after merges of zones
  isSoundEffects: Flag;
  isMusic: Flag;
  shareConfigs: { desc: string; img: string }[];
  shareCode: string;
  channel: string;
  newUser: Flag; // this login created the account
  clientData: Record<number, number>; // flags that the server keeps for the client; keys in `Const`
  noticeDot: Flag;
  hasNewbieGift: Flag;
  autoFight: Flag; // the next battle starts by itself
  starUpTip: Flag;
  guildId: number; // 0 without a guild
  // Rewards of the platforms: claimed.
  desktop: Flag;
  sidebar: Flag;
  dayDesk: Flag;
  dayVideo: Flag;
  homePageDot: Flag; // the add-to-home step is still open
  chatDot: Flag;
  zoneDay: number; // days since the zone opened
  friendUids: number[];
}

export interface ArtifactRecord {
  a: number; // above 0 once activated
  q: number; // quality, 0 before the activation, then 1 to 4
  s: number; // star
  u: number | string; // id of the artifact in use, empty before the activation
}

export interface HeroRecord {
  uuid: number; // hero id
  l: number; // level from 1
  s: number; // star level from 0
  q: number; // quality 1 to 4
  power: number;
  attrs: Attrs;
  e: Record<string, { l: number }>; // equipment position from 1 -> its level, 0 when never raised
  g: number[]; // glyphs by slot, 0 for an empty one
  atf: ArtifactRecord;
  ld: Record<string, number>; // divinity slot 1 to 6 -> its level
  energy?: Attrs; // energy affix of the glyphs -> energy points
}

export interface HeroData {
  heroes: HeroRecord[];
  dot: Flag;
  statueDot: Flag;
  illustrateDot: Flag;
  illustrateGot: Record<string, Flag>; // hero id -> the encyclopaedia's reward is claimed
}

export interface BarrierData {
  barrierId: number; // stage fought next
  nextChapter: number; // above 0: the player may move on to the next chapter
  nextDifficult: number; // above 0: the player may move on to the next difficulty
  full: number; // above 0: every stage is cleared
  progress: Record<string, Flag>; // keys are the won sub-stages of the current stage
  troop: Troop;
}

export interface SummonInfo {
  remainCount: number; // common recruits left
  cooldownTime: number; // seconds to the next common recruit, counted down
  freeDot: Flag;
  initFloor: number; // recruits left to the first guaranteed hero of the top quality, 0 once used
  regularFloor: number; // the same for the regular guarantee
  summonScore: number;
  wishListUnlockRemain: number; // recruits left until the wish list opens
  wishListRate: string; // blue, purple, orange, red, color or empty
  wishListHero?: Record<string, number>; // occupation 1 to 4 -> hero id
  awaited?: number[]; // heroes who can't be recruited yet
}

export interface SummonData {
  summonInfo: SummonInfo;
  summonDot: Flag;
}

export interface ArtSummonData {
  smArtDot: Flag;
  temple: number; // current shrine 1 to 5
  free: number; // free wishes left
  summonScore: number;
  prayNum: number; // wishes made in total
}

export interface BackpackInfo {
  fragmentDot: Flag;
}

export interface HonorData {
  type: number; // rank, from 1
  level: number; // within the rank, from 0
  stageExp: number;
  advance: Flag; // the advance to the next rank is due
  full: Flag;
  currAttr: Attrs;
  nextAttr: Attrs;
}

export interface TowerData {
  troop: Troop;
  storey: number; // highest floor cleared
  large: Flag; // the chest of the floor just cleared waits
}

export interface HangUpData {
  hangupTime: number; // seconds of idle time since the last claim, counted up to the limit
  hangupTimeLimit: number; // hours
  currentIndex: number; // position in the table of idle rewards
  freeQuickRemainNum: number;
  diamondQuickRemainNum: number;
  quickDiamondCost: number;
}

/** The trial dungeons: e… experience, f… fragments, g… glyphs. */
export interface FamData {
  countDown: number; // seconds until the attempts are refreshed, counted down
  dot: Flag;
  // highest levels cleared
  eFam: number;
  fFam: number;
  gFam: number;
  // attempts that can still be bought today
  ecb: number;
  fcb: number;
  gcb: number;
  // attempts bought today
  ehc: number;
  fhc: number;
  ghc: number;
  // free attempts
  efc: number;
  ffc: number;
  gfc: number;
  et: Troop;
  ft: Troop;
  gt: Troop;
}

export interface ArenaInfo {
  winCount: number; // wins of the week
  winRewardGet: Record<string, Flag>; // box 1 to 4 -> claimed
  dayCooldown: number; // seconds until the daily settlement
  weekCooldown: number;
  dayRewardDot: Flag;
  weekRewardDot: Flag;
  remainBuyCnt: number; // ticket purchases left
  remainRefreshTime: number; // seconds until the opponents may be refreshed, from the receipt on
  troop: Troop;
  arenaTicketLimit: number;
  arenaDot: Flag;
  honorFundDot: Flag;
}

export interface ArenaData {
  arenaInfo: ArenaInfo;
  arenaDot: Flag;
  honorFundDot: Flag;
  arenaTicketLimit: number;
  list: RankRow[];
  myRank?: RankRow;
  defendTroop: Troop;
}

export interface TaskData {
  dailyDot: Flag;
  weekDot: Flag;
}

export interface MailData {
  mailDot: Flag;
}

export interface GlyphRecord {
  id: string; // item key glyphs_<number>
  type: number; // slot type: 1 energy, 2 attack, 3 survival, 4 effect
  quality: number; // 1 to 5
  attrs: Attrs; // "<attribute id>+<suffix>" -> value
  lock: Flag;
  hero?: number; // who wears it
}

export interface GlyphsData {
  glyphs: Record<string, GlyphRecord>;
}

export interface SanctumBuff {
  buffId: number;
  name: RowText;
  des: RowText;
  icon: string;
  quality: number;
  attributeValue: number[];
}

export interface SanctumLevel {
  id: number; // points passed, 10 = all; the next one is fought at this index
  powerScore: number;
  rewardsPreview: { type: string; num: number }[];
  enemyHeroes: { heroes: HeroRecord[]; power: number };
  bossIdx: number; // position of the boss among the enemies, 0 = no boss
  bossScale?: number;
  troop: Troop;
  heroInfo: { heroes: HeroRecord[] }; // the player's heroes as they fight here
  myLossBlood: Record<string, number>; // hero id -> lost share of life
  enemyLossBlood: Record<string, number>;
}

export interface SanctumData {
  lvlInfo: SanctumLevel;
  chooseBuffsInfo: { hasChoose: SanctumBuff[]; canChooseList: SanctumBuff[] };
  sanctumEnterDot: Flag;
  freeHealingPotionCnt: number;
  useHealingPotion: Flag;
  mapInfo: {
    id: number;
    lvlList: number[]; // kinds of the ten points: 1 normal, 2 elite, 3 boss
    buffs: { type: string; val: number; des: RowText; attrType: number; sceneType: number; icon: string }[];
  };
  dayFirst: number; // above 0 at the day's first opening
}

export interface VarietyData {
  dailyVideoCoolDown: Record<string, number>; // slot -> seconds until its video is ready, counted down
  refreshRemainTime: number; // seconds until the shop's next refresh, counted down
  groceryDot: Flag;
  dailyDealDot: Flag;
  dailyDeal: { slotId: number; remainCnt: number; rewards: Amounts; price: number; discount: number }[];
  sanctumShopRemainCnt: number[]; // purchases left by position in the table
  guildShopRemainCnt: number[];
}

/** Settings that the server sends with the login: customer-service texts and the like. */
export interface EnvConf {
  updateConfig: number; // 1 = new configuration asks for a re-login
  shareLimitTime: string; // milliseconds after which a share may succeed
  shareLimitMinTime: string; // milliseconds below which it always fails
  qq: string;
  [key: string]: any;
}

export interface StatueLevel {
  heroType: number;
  attributeType?: number; // 1 attack, 2 defence, 3 life; missing at level 0
  attributeNum: number;
  attributeDes: RowText;
}

export interface StatueData {
  blessLevel: number;
  statueLevel: number;
  statueFull: Flag;
  statueConfig: [current: StatueLevel, next?: StatueLevel];
  statueAttr: Record<string, number[]>; // occupation 1 to 4 -> [attack, defence, life]
  power: number;
  powerProcess: [progress: number, need: number];
  statueDot: Flag;
  star: number;
  blessDot: Flag;
  blessFull: Flag;
}

export interface ShopData {
  playCardRemainTime: number; // seconds of the play pass, from the receipt on
  shopDot: Flag;
  dailyDealBuyMap?: Record<string, number>; // product -> purchases of the day
  honorFundDot: Flag;
  privilegeLevel: number; // noble level, 0 = none
  privilegeProcess: [points: number, need: number];
  privilegeFreeGotInfo: Record<string, Flag>; // noble level -> claimed
  privilegeBuyInfo: Record<string, Flag>;
  refreshRemainTime: number; // seconds until the daily deals reset, from the receipt on
  // The two funds: tier id -> claimed.
  growthFundBuy: Flag;
  growthFreeGotInfo: Record<string, Flag>;
  growthGotInfo: Record<string, Flag>;
  roleLevel: number;
  honorFundBuy: Flag;
  honorFreeGotInfo: Record<string, Flag>;
  honorGotInfo: Record<string, Flag>;
  arenaAllWinCount: number;
  welfareBuy: Flag;
  welfareDailyGot: Flag;
  welfarePrestige: number;
  diamondStoreBuyInfo: Record<string, Flag>; // row id -> bought in this cycle of first purchases
  starDiamondBuyInfo: Record<string, Flag>;
  newbieGiftBuyInfo: Record<string, Flag>;
}

export interface MainTaskData {
  id: number; // 0 when there is no task
  gotoNew: number; // a `GotoType`
  type: string;
  taskType: string; // decides how taskValue fills the description
  taskDescribe: RowText;
  taskValue: (number | string)[];
  process: [current: number, target?: number];
  done: Flag;
  rewardType: string;
  rewardValue: number;
}

export interface AvatarHerosData {
  activeHeros: number[];
  unactiveHeros: number[]; // shown locked
}

export interface GuildBasic {
  id: number; // 0 without a guild
  name: string;
  icon: number;
  grade: number;
  members: number;
  membersLimit: number;
  medal: number;
  needMedal: number;
  notice: string;
  verify: number; // 1 open, 2 after approval, 3 closed
  level: number; // id of the level needed to join
  position: number; // own post: 1 master, 2 elite, 3 member
}

export interface GuildMember {
  u: number;
  n: string;
  g: number; // team level
  h: number | string;
  p: number;
  metal: number;
  post: number;
  updateAt: number; // epoch; ten digits are seconds
}

export interface GuildData {
  guildBasic: GuildBasic;
  guildMember: GuildMember[];
  guildRequestDot: Flag;
  guildRecommendList: { guildBasic: GuildBasic; status: number; verify: number }[];
  guildAskFullDot: Flag;
  guildAskCoolDown: number; // seconds from the receipt on, 0 = now
  guildAskExist: Flag;
  guildAskList: {
    uid: number;
    name: string;
    headImg: number | string;
    boxId: number;
    currentTime: number; // helps received
    needTime: number;
    rewards: Amounts;
  }[];
  guildSignDot: Flag;
  guildMsgList: ChatMessage[];
  firstJoinGuild: Flag;
  guildRank: number;
  guildHuntingInfo: {
    bossSort: number;
    maxHurt: number;
    rankInfo: { name: string; hurt: number }[];
    troop: Troop;
    hurtRewardGot: Record<string, Flag>;
  };
  maxHurt: number;
  guildDot: Flag;
  warInfo: { open: Flag; valid: number; rank: number; warScoreDot: Flag; warRecordDot: Flag }; // valid counted down
}

/** Messages differ by channel; the chat reads them. */
export type ChatMessage = Record<string, any>;

export interface GuildWarStage {
  pos: number;
  battleGrade: number; // 1 the top stage, 6 the training ground
  uid: number; // 0 empty, -1 a guard
  name: string;
  hero: number;
  power: number;
  protect: number; // seconds from the receipt on
  fTime: number; // seconds left of a battle over it, from the receipt on
  scoreSpeed: number; // a minute
  medalSpeed: number; // an hour
}

export interface GuildWarData {
  pos: number; // stage held, 0 = none
  occupyTime: number; // seconds, counted up while a stage is held
  troop: Troop;
  defendTroop: Troop;
  list: GuildWarStage[];
  score: number;
  medal: number;
  fightCnt: number;
  buyCost: number;
  rewarsScore: number;
  got: Record<string, Flag>;
  record: { r?: Amounts; st?: number; oc?: number; bg?: number; ct?: number; gn?: string; un?: string };
  enemy: Record<string, Flag>;
}

export interface GVGMember {
  u: number;
  n: string;
  a: number | string; // head
  lvl: number;
  p: number;
  s: number; // hearts left, 0 = sunk
  fc: number; // attacks left
  gs: number; // plunder
  ft: number; // seconds during which the ship is being fought
  h: number;
  index?: number;
}

export interface GVGData {
  gvg: {
    stage: number; // 0 registration open, 1 registered, 2 waiting, 3 battle, 4 won and waiting, 5 out or over
    round: number;
    valid: number; // seconds left in the stage, counted down
    lock: Flag;
    madel: number;
    mCnt: number;
    mCeil: number;
    sDot: Flag;
    tDot: Flag;
    gvgDot?: Flag;
  };
  gvgMembers: Record<string, { gid: number; i: number; n: string; z: number; mc: number; mbs: GVGMember[] }>;
  gvgDot: Flag;
  gvgGuilds: Record<string, { i: number; n: string; z: number; mc: number; s: number }>;
}

export interface FishingGear {
  icon: [unread: number, tier: number, level: number];
  dot: Flag;
  cost: number; // 0 when an advance is due or at the top
  currFixedAttr: Attrs;
  nextFixedAttr: Attrs;
  task: Record<string, number>; // task -> progress
  allAttribute: Attrs;
  currRecoinAttr: FishingAttr[];
  newRecoinAttr: FishingAttr[];
}

export interface FishingAttr {
  attrUuid: number;
  attrNum: number;
  attrQuality: number;
  display: number; // 2 = whole number, else a fraction
}

export interface FishingData {
  smithyOrderInfo: {
    order: { uuid: number; count: number; got: Flag }[];
    countdown: number; // seconds until the orders are replaced, counted down
    noTip: Flag;
  };
  smithyShopInfo: {
    valid: number; // seconds until the goods are renewed, counted down
    info: Record<string, { id: number; r: Amounts; p: number; hb: Flag }>;
  };
  smithyShelfInfo: {
    level: number;
    full: Flag;
    progress: number;
    upgradeTime: number; // seconds, counted down; 0 = no upgrade runs
    animate: Flag;
    shelfEquip: Record<string, { id: number; st: number; am: Attrs; pr: number }[]>;
  };
  shelfVideoCool: number; // seconds, counted down
  smithyBreadInfo: { breadRemainSecond: number }; // until the next bread, counted down
  smithyForgeEquipInfo: {
    uuid: number; // item on the line, 0 or less = none
    strength?: number; // centimetres
    attrMap: Attrs;
    buttonType: number[]; // 0 sell, 1 deliver to an order, 2 stock
    price: number;
    firstGot?: Flag;
    newRecode?: Flag;
    damage?: Flag;
    effect?: Flag;
    forgingTime: number; // seconds of reeling
    failReason?: 'escape' | 'offline';
  };
  smithyInfo: {
    currentSmithy: number; // fishing ground in use
    smithy: Record<string, { unlock: Flag; Tasks: Record<string, number> }>;
    dot: Flag;
  };
  smithyMaterialInfo: {
    currentMaterial: number;
    /** A negative count is unlimited. */
    material: { typeId: number; count: number; attrType: number[]; attrNum: number[]; display: number }[];
  };
  smithyDot: Flag;
  spCountDown: number; // seconds of the fishing card, from the receipt on
  spDot: Flag;
  smithyToolInfo: Record<string, FishingGear>; // 1 rod, 2 float, 3 hook, 4 line
  smithyAutoConfigInfo: { quality?: number; quaCheck: Flag; higherCheck: Flag; newCheck: Flag; orderCheck: Flag };
  equipGot: Record<string, number>; // item -> best size in centimetres
  illustrateRed: Record<string, unknown>; // items already looked at
  gotFishNum: number;
}

export interface WeekActData {
  valid: number; // seconds until the opening or the end, counted down
  id: number;
  open: Flag;
  create: number;
  activity: number[]; // sub-activities 1 to 6 in display order; odd a race, even its shop
  round: Record<string, number>;
  score: Record<string, number>;
  got: Record<string, Record<string, Flag>>;
  recruitBuy: Record<string, number>;
  arenaBuy: Record<string, number>;
  artBuy: Record<string, number>;
  dot: Flag;
  buyDot: Flag;
}

export interface GameClubInfo {
  taskInfo: Record<string, { nowCnt: number; needCnt: number; got: Flag }>;
  score: number;
  scoreGot: Record<string, Flag>;
  link: string;
  postInfo: { title: string; author: string; banner: string; link: string; order: number }[];
}

export interface LimitRecruitData {
  valid: number; // seconds, counted down
  uuid?: number; // the limited hero
  create: number;
  dot: Flag;
  summonScore: number;
  remainCnt: number; // draws left to the guaranteed hero
  packageGot: Record<string, number>;
}

export interface NewbieData {
  valid: number; // seconds, counted down
  newbieDot: Flag;
  newbieCreate: number;
  nowDay: number;
  signGot: Record<string, Flag>;
  sevenTask: Record<string, { id: number; done: Flag; got: Flag; process: [current: number, target: number] }[]>;
  sevenScore: number;
  sevenScoreGot: Record<string, Flag>;
  currChapter: number;
  throughGot: Record<string, Flag>;
  paymentDay: number;
  paymentGot: Record<string, Flag>;
  gotoPayment: Flag;
}

export interface ChatPartner {
  uid: number;
  name: string;
  headImg: number | string;
  updateAt: number; // epoch of the partner's last message
  readAt: number; // up to which the player has read
}

export interface Friend {
  uid: number;
  name: string;
  level: number;
  headImg: number | string;
  power: number;
  at: number; // last active, epoch seconds or milliseconds
  status: number; // friends: 1 a gift to collect, 2 can send, 3 waiting, 4 done; recommended: 1 new, 2 asked
}

export interface FriendData {
  friendList: Friend[];
  friendRequests: Friend[];
  friendRecommends: Friend[];
  donateDot: Flag;
  requestDot: Flag;
}

export interface StarSign {
  level: number;
  marks: number[]; // six mark ids by position, 0 = empty
  upgradeCost: number;
  full: Flag;
  currAttr: Attrs;
  nextAttr: Attrs;
}

export interface StarSignData {
  starMark: Record<string, { starMarkId: number | string; level: number; use: number; decomposeAble: Flag }>;
  starSign: Record<string, StarSign>; // 1 to 4
  starSignDot: Flag;
}

/** The dark door. Levels are those of its upgrade tracks. */
export interface DarkRecord {
  troop: Troop; // 1 the five fighters, 2 the substitutes in their order
  skill: number; // the deployed battle skill
  lHero: number;
  lEquip: number;
  lAir: number;
  lSkill: number;
  lFinal: number;
  kill: number; // over all battles
  mKill: number; // best kill count, for the later start
  fCnt: number; // battles left today
}

export interface DarkData {
  dark: DarkRecord;
  valid: number; // seconds, counted down
  score: number;
  rank: number;
}

export interface ArenaCrossData {
  valid: number; // seconds until the season ends, counted down
  ticketRemainSecond: number; // until the next free ticket, counted down
  troop: Troop;
  gradeInfo: [grade: number, stage: number, stars: number];
  maxGrade: number;
  gradeRewardGot: Record<string, Flag>;
  settleGrade?: number[];
  settleRank: number;
  settleRewards: Amounts;
  fightCount: number;
  fightWinCount: number;
  straightWinCount: number;
  videoBuyRemain: number;
  diamondBuyRemain: number;
  diamondBuyPrice: number;
}

/** The wish festival. */
export interface DEggData {
  doubleDanCreate: number; // epoch seconds
  doubleDanDot: Flag;
  doubleDanValid: number; // seconds, counted down
  doubleDanShow: Flag; // the announcement was shown
  doubleDanEnd: number; // epoch seconds
  newYearCountdown: number; // seconds, counted down
  resetCountdown: number; // seconds, counted down
  create: number;
  instanceDot: Flag;
  exchangeDot: Flag;
  giftDot: Flag;
  day: number;
  signGot: Record<string, Flag>;
  newYearGot: Flag;
  giftBuy: Record<string, number>;
  exchange: Record<string, Record<string, Flag>>; // tier -> row -> claimed; an entry for every tier
  wishHero: number;
  drawFloor: number; // wishes left to the guaranteed hero
}

/** Card ids of a platform's links -> where they lead. */
export interface PlatformCards {
  welfare: number[];
  play: number[];
  sign: number[];
}

export interface LkPuzzleData {
  nextUnlockTime: number; // seconds, counted down
  nextJigsaw: number; // 0 when all are unlocked
  round: Record<string, [done: number, allowed: number]>;
  fragments: Record<string, Flag[]>;
  score: number;
  newTips: number[];
  rewardTips: number[];
  jigsawDot: Flag;
}

/** The dig map; positions are those of its 36 cells. */
export interface LkDigData {
  digDot: Flag;
  hard: number; // difficulty of the run, 0 = none runs
  troop: Troop;
  layer: number; // floors completed
  buff: Record<string, number>;
  event: number[];
  opened: Record<string, Flag>;
  bGot: Record<string, Flag>; // content used up
  bRewards: Record<string, Amounts>;
  monster: Record<string, number>;
  elite: number; // its position
  lScore: number;
  round: number;
  energy: number;
  token: number;
  buffCnt: Record<string, number>; // battles left
  cBuff: Record<string, unknown>; // offered buffs
  bGotCnt: Record<string, number>;
  hPass: Flag;
  pass: Flag;
  score: number;
  sGot: Record<string, Flag>;
  fCnt: Record<string, number>; // difficulty -> attempts left
  bCnt: Record<string, number>; // difficulty -> attempts bought
}

export interface LinkageChallengeInfo {
  challengeDot: Flag;
  fightDot: Flag;
  troop: Troop;
  linkageId: number; // period 1 to 6
  maxHurt: number;
  hurtRewardGot: Record<string, Flag>;
  nextUnlockTime: number;
  challengeValid: number;
  rankTop3: RankRow[];
  newDot: Flag;
  heroes: number[];
}

export interface LinkageData {
  /** Missing while no event runs; both counters are counted down. */
  linkage?: { round: number; roundValid: number; valid: number; dot: Flag; create: number };
  digDot: Flag;
  taskDot: Flag;
  eValid: number; // seconds until the dig map closes or opens, counted down
  eOpen: Flag;
  close: Flag;
  pLvl: number;
  pProgress: [points: number, need: number];
  passDot: Flag;
  packageDot: Flag;
  jigsawDot: Flag;
  challengeDot: Flag;
}

export interface SpringData {
  springCreate: number; // epoch seconds
  springDot: Flag;
  springEnd: number; // epoch seconds
  springShow: Flag; // the announcement was shown
  springValid: number; // seconds, counted down
  resetCountdown: number; // seconds, counted down
  day: number;
  drawGrade: number;
  drawWish: number; // the chosen grand prize, 0 = none
  drawRemain: number;
  exchangeCount: Record<string, number>;
  welfareDiamond: number;
  welfareCost: number;
  welfareDiamondGot: Record<string, Flag>;
  welfareCostGot: Record<string, Flag>;
  shopBuyCount: Record<string, number>;
}

export interface HeroTrialData {
  troop: Troop;
  mHurt: number;
  cDot: Flag;
  sDot: Flag;
  rGot: Record<string, Flag>;
  rankTop3: RankRow[];
  star: number;
  freeGot: Record<string, Flag>;
  hasBuy: Record<string, Flag>;
}
