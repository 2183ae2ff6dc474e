export { TimeLabelType } from '../module/tools/time';

/** Keys of resources and items in costs, rewards and the player's stock. Those that end in "_" take what is named. */
export const ResourceType = {
  Diamond: 'diamond',
  Gold: 'gold',
  Exp: 'exp',
  CoinMinting: 'coinMinting',
  CoinMinting1: 'coinMinting1',
  CoinMinting2: 'coinMinting2',
  CoinMinting3: 'coinMinting3',
  ShareDebris: 'shareDebris',
  ShareDebris1: 'shareDebris1',
  ShareDebris2: 'shareDebris2',
  ShareDebris3: 'shareDebris3',
  SoulStone1: 'soulStone1',
  SoulStone2: 'soulStone2',
  SoulStone3: 'soulStone3',
  RecruitRoll: 'recruitRoll',
  LimitRoll: 'limitRoll',
  Exp_1: 'exp_1',
  Exp_2: 'exp_2',
  Exp_3: 'exp_3',
  Gold_1: 'gold_1',
  Gold_2: 'gold_2',
  Gold_3: 'gold_3',
  Box1: 'box1',
  Box2: 'box2',
  Hero: 'hero_', // + hero id
  Fragment: 'fragment_', // + hero id
  TowerRoll: 'towerRoll',
  Medal1: 'medal1',
  Medal2: 'medal2',
  Prestige: 'prestige',
  ArenaTicket: 'arenaTicket',
  Glyphs: 'glyphs_', // + glyph number
  StrongPotion: 'strongPotion',
  HealingPotion: 'healingPotion',
  SanctuaryCoin: 'sanctuaryCoin',
  VelkCoin: 'velkCoin',
  Refresh: 'refresh',
  Bread: 'bread',
  Cast: 'cast',
  Silver: 'silver',
  SpeedReel: 'speedReel',
  StarCrystal: 'starCrystal',
  DarknessCoin: 'darknessCoin',
  RankBattleTicket: 'rankBattleTicket',
  Art: 'art_', // + artifact id
  Artf: 'artf_', // + hero id
  SpiritStone: 'spiritStone_', // + quality
  HolyLight: 'holyLight',
  ExchangeCoin: 'exchangeCoin',
  DivineStone: 'divineStone',
  RuneStone: 'runeStone',
  CrystalLight: 'crystalLight',
  TempleDust: 'templeDust',
  SuccinctStone: 'succinctStone',
  TieStone: 'tieStone',
  DisplaceStone: 'displaceStone',
  BlueBag: 'blueBag',
  PurpleBag: 'purpleBag',
  OrangeBag: 'orangeBag',
  AllBag: 'allBag',
  PassCheckScore: 'passCheckScore',
  HearthStone: 'hearthStone',
  StarDiamond: 'starDiamond',
  LuckyCoin: 'luckyCoin',
  NoblePoints: 'noblePoints',
} as const;

/** Animations of a hero's skeleton. */
export const HeroAnim = {
  Init: 'init',
  Idle: 'idle',
  Walk: 'walk',
  Run: 'run',
  Die: 'die',
  Hurt: 'hurt',
  Beaten: 'beaten',
  AtkNear: 'atk_near',
  Skill: 'skill',
} as const;

/** Features that a task, a dialog or a fail panel can lead to; configuration rows carry these numbers. */
export enum GotoType {
  Main = 1,
  Hero,
  HangUp,
  Recruit,
  Chapter,
  Activity,
  Arena,
  Task,
  Statuary,
  Shop,
  Trials,
  Tower,
  Honor,
  Sanctum,
  VarietyShop,
  ChapterFight,
  RecruitNormal,
  HeroGlyphs,
  HeroTalent,
  LimitRecruitGift,
  Fishing,
  GuildTrial,
  RecruitArtifact,
  GuildWar,
  LKDig,
  LKPuzzle,
  LKTrial,
  PlayCard,
  HeroId,
  LKShop,
}

/** Where a player card is asked for. */
export enum PlayInfoType {
  Tower,
  Arena,
  Guild,
  GuilWar,
  Chat,
  Barrier,
  Dark,
  ArenaCross,
}

/** Background music. */
export enum MusicType {
  Main,
  Arena,
  Fight,
  Fish,
  ArenaCross,
  DEgg,
  LK,
  LKDig,
  WarShip,
  Spring,
  Boss,
}

/** What opens a feature: a team level, a cleared story stage or the age of the server. */
export enum UnlockCondition {
  HonorLevel = 1,
  Chapter,
  ServerDays,
}

/** How a recruitment is paid. */
export enum RecruitBuyType {
  /** A rewarded video. */
  Ad = 1,
  Diamond,
  RecruitRoll,
  LimitRoll,
}

/** The trial dungeons. */
export enum TrialsType {
  Exp = 1,
  Fragment,
  Glyphs,
}

/** Pages of the recruitment window. */
export enum ERecruitType {
  Artifact,
  Hero,
}

/** Outlines of button labels. */
export const BtnOutlineColor = { Green: '#194100', Red: '#822732', Yellow: '#8E4B00' } as const;

/** Names under which pictures are put into rich text. */
export const ResourceName = { GVG: 'icon_gvg' } as const;

/** What lies in a cell of the dig map. */
export enum ELKDigEventType {
  EmptyCell = 101,
  OrdinaryMonster = 201,
  PowerSmall = 301,
  PowerBig = 302,
  TokenSmall = 401,
  TokenBig = 402,
  Box1 = 501,
  Box2 = 502,
  Box3 = 503,
  StrengthenBuff = 601,
  Buff1 = 701,
  Buff2 = 702,
  Buff3 = 703,
  Buff4 = 704,
  Door = 801,
  EliteMonster = 901,
}

/** State of a cell of the dig map. */
export enum ELKDigCellType {
  noOpen,
  canOPen,
  open,
}

/** Counters of the dig map. */
export enum ELKDigMapValueType {
  power = 1,
  token,
  box1,
  box2,
  box3,
}

/** Pictures of the dig map's cells. */
export const ResourceDigCellType = {
  Box1: 'box1',
  Box2: 'box2',
  Box3: 'box3',
  BoxOpen1: 'box_open1',
  BoxOpen2: 'box_open2',
  BoxOpen3: 'box_open3',
  Import: 'import_icon',
  Jar1: 'jar1',
  Jar2: 'jar2',
  JarOpen1: 'jar_open1',
  JarOpen2: 'jar_open2',
  Key: 'key',
  Drug1: 'drug1',
  DrugOpen1: 'drug_open1',
  Drug2: 'drug2',
  DrugOpen2: 'drug_open2',
  StageSpeed: 'stage_speed',
  StageBreak: 'stage_break',
  StageDodge: 'stage_dodge',
  StageBlock: 'stage_block',
  StageNull: 'stage_null',
  TopSpeed: 'top_speed',
  TopBreak: 'top_break',
  TopDodge: 'top_dodge',
  TopBlock: 'top_block',
  StrengthenBuff: 'strengthenBuff',
} as const;

/** Tabs of the hero screen. */
export enum EHeroType {
  Hero,
  Illustrated,
  Statue,
}

/** Menus of one hero. */
export enum EHeroMenuType {
  Info,
  Talent,
  Glyphs,
  Artifact,
}

/** The shop's tabs. */
export enum EShopType {
  DailyDeal,
  WarOrder,
  Welfare,
  DiamondStore,
  Privilege,
}

/** Rows of `shopWarOrders`. */
export enum EWarOrderType {
  GrowthFund,
  HonorFund,
}

export enum MailType {
  /** Only to be read. */
  message = 1,
  reward,
}

/** How a guild takes in players. */
export enum JoinType {
  Auto = 1,
  Application,
  Cannot,
}

/** What a listed guild offers the player. */
export enum GuildStatus {
  CanJoin = 1,
  CanApply,
  Applied,
  Cannot,
}

export enum GiveawayStatus {
  Open = 1,
  WantsTopUp,
  OpenAgain,
  Done,
}
