/** What answers bring besides the player's state, and the client does not keep: a window shows it. */
import type { RowText } from '../module/i18n/TextKey';
import type { GiveawayStatus, GuildStatus, JoinType, MailType } from './GameEnum';
import type {
  Amounts,
  Attrs,
  Flag,
  GuildBasic,
  GuildMember,
  GuildWarData,
  GuildWarStage,
  HeroRecord,
  RankRow,
  Troop,
} from './state';
import type { Rewards, TaskWeekScoreRewardsRow } from './tables';

/** An affix of a piece of equipment. */
export interface Affix {
  /** Equipment level that unlocks it. */
  equipAffixUnlock: number;
  equipFrame: number;
  equipAffixType: string;
  /** 0.05 stands for 5 per cent. */
  equipAffixNum: number;
  equipAffixDescribe: RowText;
}

type LevelRow = { level: number } & Partial<Record<'damage' | 'defense' | 'life', number>>;

/** A piece of equipment at its level and at the next one. */
export interface LevelPreview {
  now: LevelRow;
  next?: Partial<LevelRow>;
  attrs: Affix[];
}

export interface WishAnswer {
  rewards: Amounts;
}

/** The night fair's pass. */
export interface Passport {
  round: number;
  pLvl: number;
  pProgress: [gained: number, need: number];
  pBuy: Flag;
  buy: Flag;
  nGot: Record<string, Flag>;
  pGot: Record<string, Flag>;
  valid: number;
  show: Flag;
}

export interface MailSummary {
  id: number;
  title: string;
  type: MailType;
  /** Claimed, or a message read. */
  got: Flag;
  at: number;
}

export interface MailDetail extends Pick<MailSummary, 'id' | 'title' | 'type' | 'got'> {
  content: string;
  rewards: Amounts;
}

/** A hero as others see it. */
export type ShownHero = Pick<HeroRecord, 'uuid' | 'attrs' | 's' | 'q' | 'l' | 'power'>;

/** Who wants to join the guild. */
export type Applicant = Pick<GuildMember, 'u' | 'n' | 'g' | 'h' | 'p'>;

/** What the dark door's own window knows of the battle. */
export interface HordeData {
  /** Equipment in the order in which it falls. */
  airDrop: readonly number[];
  /** Everybody who will come, in their order. */
  monster: readonly FightingHero[];
  /** The wave that the player begins with, from 1. */
  jumpKill: number;
}

/** A hero as it fights, the player's or an enemy. */
export type FightingHero = Pick<HeroRecord, 'uuid' | 'attrs' | 's' | 'q'> & {
  atf?: { u: number | string };
  energy?: Attrs;
  power?: number;
};

export interface EnemyHeroes {
  battleId?: string;
  heroes: FightingHero[];
  /** Shown before the battle. */
  power: number;
  avatar?: number | string;
  level?: number;
}

export type HordeFight = HordeData & { battleId: string };

export interface TrialFight {
  availableHero: { heroes: HeroRecord[] };
  enemyHeroes: EnemyHeroes;
}

export interface ArenaAttack {
  u: number;
  /** Number of the record. */
  ui: number;
  n: string;
  l: number;
  h: number | string;
  p: number;
  at: number;
  /** The defence held. */
  w: boolean;
  s: number;
  /** Avenged. */
  r: boolean;
  /** Seconds of protection, from the answer on. */
  dt: number;
  shownAt?: number;
}

export interface Settled {
  n: string;
  l: number;
  h: number | string;
  s: number;
  /** How the score changed. */
  as?: number;
}

export interface DungeonStage extends Rewards {
  bossId: number;
  recommendPower: number;
}

export interface Dungeon {
  /** The highest that was cleared. */
  levelId: number;
  levelInfo: Record<string, DungeonStage>;
  troop: Troop;
}

export interface ShipBattle {
  name: string;
  level: number;
  avatar: number | string;
  power: number;
  cTime: number;
  defend: number;
  win: number;
}

export interface ShipAttack {
  ct: number;
  n: string;
  on: string;
  tag: number;
  oTag: number;
  w: number;
  gs: number;
}

export interface GuildRankRow {
  rank: number;
  gid: number;
  name: string;
  icon: number;
  grade: number;
  member: [members: number, limit: number];
  hurt: number;
}

export interface GuildBlow {
  n: string;
  l: number;
  a: number | string;
  p: number;
  /** Damage. */
  h: number;
  u: number;
}

export interface WarRecord {
  cAt: number;
  ct: number;
  bg: number;
  gn: string;
  un: string;
  uid: number;
}

/** A battlefield; windows of a single one add the guild of its holder. */
export type WarStage = GuildWarStage & { gn?: string };

export type WarChange = Partial<GuildWarData> & {
  flag?: number;
  /** A battlefield that changed, and the one that the player holds now. */
  before?: WarStage;
  after?: WarStage;
  warScoreDot?: number;
  warRecordDot?: number;
  guildDot?: number;
  resource?: Record<string, number>;
};

/** A guild in a list; searches add the members. */
export interface GuildRecord {
  guildBasic: GuildBasic;
  status: GuildStatus;
  verify: JoinType;
  guildMember?: GuildMember[];
}

export interface ServerOpenInfo {
  remainSecond: number;
  title: string;
  des1: string;
  /** Markup. */
  des: string;
  facebookUrl: string;
  discordUrl: string;
}

export interface PassTask {
  taskId: number;
  now: number;
  need: number;
  got: Flag;
  /** 1 of the day, 2 of the round. */
  group: number;
}

export interface FairStock {
  round: number;
  hasBuy: Record<string, number>;
}

export type FairRankRow = RankRow & {
  /** The player's own row below the list. */
  isSelf?: boolean;
};

export interface PlayerCard {
  uid: number;
  headImg: number | string;
  name: string;
  zone: number;
  guildName: string;
  level: number;
  power: number;
  troop: Troop;
  troopHeroes: Record<string, ShownHero>;
  /** In the guild, where the card was asked for there. */
  post?: number;
}

export interface ZoneEntry {
  zoneId: number;
  /** Only where the player has a role. */
  uid?: number;
  teamLevel?: number;
  headImg?: number | string;
  name?: string;
  isNew?: boolean;
}

export interface ZoneShowAnswer {
  /** The newest server; they are numbered from 1. */
  zoneIdx: number;
  zoneInfo: ZoneEntry[];
}

export interface TaskRecord {
  id: number;
  nowCnt: number;
  needCnt: number;
  got: Flag;
}

export interface ScoreRewardState {
  /** The period's points, the same in every entry. */
  nowScore: number;
  needScore: number;
  got: Flag;
}

export interface TaskShowAnswer {
  task: TaskRecord[];
  scoreReward: ScoreRewardState[];
  dailyScoreRewardConfig: TaskWeekScoreRewardsRow[];
}

export type HeroSummary = Pick<HeroRecord, 'q' | 'l' | 's'>;

export interface Lineup {
  u: number;
  h: number | string;
  n: string;
  p: number;
  t: Troop;
  /** Hero id -> what it was like. */
  th: Record<string, HeroSummary>;
}

export interface DrawRecord {
  type: string;
  rewards: Amounts;
  /** Epoch seconds. */
  at: number;
}

export interface Standing<Row> {
  list?: readonly Row[];
  myRank?: Row;
}

/** An order as the hosts' tills take it. */
export type HostOrder = {
  /** Orders that were paid and not claimed; those come first. */
  orderNo: string[];
  cpOrderSn?: string;
  amount?: number;
  propName?: string;
  serverId?: number;
  serverName?: string;
  roleId?: number;
  roleName?: string;
  roleLevel?: number;
  attach?: string;
};

export interface StoreOrder {
  gameServerId: number;
  cpOrderId: string;
  channelOrderId: string;
  totalFee: number;
  currency: string;
}

/** The parts of the house, each a tab. */
export type HouseSection = 'bindAccount' | 'community' | 'storeReview' | 'question';

/** Whom the storm has found for the player. */
export interface Opponent {
  rankingEnemyInfo: { u: number; h: number | string; n: string; l: number; p: number; c?: number };
  enemyHeroes: EnemyHeroes;
}

export interface WarRankRow {
  r: number;
  s: number;
  n: string;
  l: number;
  h: number | string;
  uid: number;
}

/** How a ship's captain has defended it. */
export interface Defence {
  record?: ShipBattle[];
  troop: Troop;
  troopHeros: Record<string, ShownHero>;
}

export interface Giveaway {
  /** Draws in all, a claim, and so far. */
  total: number;
  recruit: number;
  totalGot: number;
  totalDay: number;
  /** Days that were claimed. */
  day: number;
  /** Number of the card that is on. */
  today: number;
  status: GiveawayStatus;
}

export interface Notice {
  templateId: number;
  title: string;
  /** Markup. */
  content: string;
}
