import type {
  Amounts,
  DarkRecord,
  FishingAttr,
  FishingData,
  Flag,
  GlyphRecord,
  GuildWarData,
  RankRow,
  Troop,
} from '../../src/data/state';
import type { EventStates } from './events';

/** What is kept of a hero; attributes and power follow from it. */
export interface HeroState {
  uuid: number; // hero id
  l: number; // level from 1
  s: number; // stars from 0
  q: number; // quality 1 to 4
  e: Record<string, number>; // equipment position -> level
  g: number[]; // glyph ids by slot, 0 for an empty one
  atf: { a: number; q: number; s: number; u: number };
  ld: Record<string, number>; // divinity slot -> level
}

export interface Mail {
  id: number;
  letter: string; // key of its text
  rewards: Amounts; // empty for a plain message
  got: boolean; // claimed, or read for a plain message
  at: number; // epoch seconds
}

/** How often the player did something: over all time, today and this week. Tasks read it. */
export type Counts = Record<string, number>;

/** A day or a week, by its number, with the tasks and the chests that were claimed in it. */
export interface Period {
  number: number;
  counts: Counts;
  tasks: number[];
  chests: number[];
}

/** Tiers are claimed one by one. */
export interface Fund {
  bought: boolean;
  free: number[];
  paid: number[];
}

/** An attack on the player's defence, in the short names of the client's list. */
export interface DefenceRecord {
  ui: number; // number of the record
  u: number; // the attacker
  n: string;
  l: number;
  h: number | string;
  p: number;
  at: number; // epoch seconds
  w: boolean; // the defence held
  s: number; // points that moved
  r: boolean; // avenged
}

/** Something that happened around the player's battlefield. */
export interface WarRecord {
  cAt: number; // epoch seconds
  ct: number; // what
  bg: number; // grade of the field
  gn: string; // the other one: guild, name, id
  un: string;
  uid: number;
}

export interface DrawRecord {
  type: string;
  rewards: Amounts;
  at: number; // epoch seconds
}

/** Everything that the server keeps of a player. Moments are epoch milliseconds unless said otherwise. */
export interface Account {
  uid: number;
  /** How the player proves who it is, such as "debug:knight001"; one identity may have an account in every zone. */
  identity: string;
  zone: number;
  token: string;
  createdAt: number;
  seenAt: number;
  /** The one of the identity's accounts that its next login enters. */
  current: boolean;
  suspended: boolean;

  name: string;
  headImg: number | string;
  roleLevel: number;
  isMusic: number;
  isSoundEffects: number;
  starUpTip: number;
  clientData: Record<string, number>;
  stock: Amounts;
  heroes: HeroState[];
  illustrateGot: Record<string, Flag>;
  glyphs: Record<string, GlyphRecord>;
  nextGlyph: number;

  battle: string; // the mode whose battle has begun; empty between battles
  /** `done`: sub-stages of the current stage that are won. `turn`: a chapter or difficulty is over, the next one waits. */
  story: { stage: number; done: number[]; turn: boolean; troop: Troop; offered: boolean };
  idle: { since: number };
  mission: number; // place in the row of main tasks
  honour: { type: number; level: number; exp: number }; // rank from 1, level within it
  tower: { storey: number; chest: boolean; troop: Troop }; // `chest`: the one of the last floor still waits
  trials: Record<string, { level: number; troop: Troop }>; // kind -> highest level cleared
  statue: { level: number; bless: number };
  /** Levels and placed marks by sign; 0 is an empty place. */
  starSigns: {
    levels: number[];
    places: number[][];
    marks: Record<number, { kind: string; level: number }>;
    next: number;
  };
  dark: Omit<DarkRecord, 'mKill' | 'fCnt'> & {
    score: number; // most kills in one battle
  };
  sanctum: {
    day: number; // by number; another one than today's is over
    power: number; // of the player's best troop that morning
    passed: number;
    held: number[]; // bonus effects
    offered: number[];
    // Hero id -> lost share of life.
    ownLosses: Record<string, number>;
    enemyLosses: Record<string, number>;
    healed: boolean;
    troop: Troop;
  };
  grocery: { videoAt: Record<string, number> }; // slot -> last video
  friends: {
    list: number[];
    requests: number[]; // received ones
    received: number[]; // whose gifts wait
    sent: Record<string, number>; // friend -> day of the last gift
    collected: Record<string, number>;
  };
  fishing: {
    // Fisheries by number: where the player fishes, and how far he has come.
    ground: number;
    open: number;
    isNews: boolean; // a fishery was opened that he has not looked at
    line: FishingData['smithyForgeEquipInfo'] | null;
    sizes: Record<string, number>; // fish -> best size in centimetres
    seen: number[]; // looked at in the archive
    done: Counts; // over all time: caught, sold …
    shelf: {
      level: number;
      progress: number;
      readyAt: number; // end of the upgrade; 0 when none runs
      coolUntil: number;
      shines: boolean; // the new level was not admired yet
      fish: FishingData['smithyShelfInfo']['shelfEquip'];
    };
    gear: Record<string, { tier: number; level: number; refined: FishingAttr[]; rolled: FishingAttr[] }>;
    orders: { day: number; quietDay: number; list: { uuid: number; count: number; got: Flag }[] };
    seenDay: number; // the orders of that day were looked at
    auto: FishingData['smithyAutoConfigInfo'];
    bait: number;
    store: { until: number; goods: { key: string; amount: number; price: number; isSold: boolean }[] };
    breadAt: number; // since when the next slice grows
    cardUntil: number;
  };
  arena: {
    score: number;
    wins: number; // over all time
    weekWins: number;
    boxes: number[]; // opened in the week last fought in
    // By number: when the player last fought.
    foughtDay: number;
    foughtWeek: number;
    // Whose rank reward an older server has paid, by number.
    paidDay?: number;
    paidWeek?: number;
    /** The place at the end of a day or a week whose reward waits; 0 when none does. */
    owed: { day: number; week: number };
    refreshedAt: number;
    opponents: number[];
    troop: Troop;
    defend: Troop;
    records: DefenceRecord[];
    nextRecord: number;
    shieldUntil?: number; // nobody may attack; after a lost defence
  };
  guild: {
    id: number; // 0 without one
    isNew: boolean; // has not seen its hall yet
    signedDay: number; // by number
    askedAt: number;
    /** The hunt of a day: best blow and opened boxes. */
    hunt: { day: number; best: number; boxes: number[]; troop: Troop };
  };
  /** The tournament of the guilds: troops, and whom the player is attacking. */
  cup: { troop: Troop; defend: Troop; target: number };
  /** The guilds' war of a week. */
  war: {
    week: number;
    score: number; // without the field that is held now
    held: { pos: number; since: number; safeUntil: number; seen: number } | null;
    fight: { pos: number; uid: number } | null; // against whom
    got: number[];
    settlements: GuildWarData['record'][]; // gains that the player has not seen yet
    records: WarRecord[];
    hasNews: boolean;
    enemies: number[]; // who drove the player out
    troop: Troop;
    defend: Troop;
  };
  /** The cross-server arena. */
  storm: {
    season: number; // week by number; 0 between seasons
    points: number;
    best: number; // highest grade of the season
    got: number[]; // grades whose reward was claimed
    place: number; // on the ranking when the season ended
    troop: Troop;
    fights: number;
    wins: number;
    streak: number;
    records: RankRow[]; // with the change of points as the score, the oldest first
    settled: { grade: number[]; place: number; rewards: Amounts } | null; // the last season
    match: { u: number; isCrushed: boolean; isRunning: boolean } | null;
    ticketAt: number; // since when the next free ticket grows
  };
  shop: {
    points: number; // noble points
    nobleFree: number[]; // levels whose free gift was claimed
    nobleGifts: number[]; // levels whose gift was bought
    growth: Fund;
    honour: Fund;
    welfare: boolean;
    saved: number; // prestige that the welfare card would bring
    playCardUntil: number;
    diamonds: number[]; // packs bought in this round of first purchases
    stars: number[];
    newbie: string[];
  };
  /** The event of the first days: what was claimed, and the days with a purchase for money. */
  newcomer: {
    got: Record<'signs' | 'tasks' | 'scores' | 'chapters' | 'topUps', number[]>;
    topUpDays: number;
    lastTopUp: number; // day by number
  };
  /** The timed events. */
  events: EventStates;
  orders: Record<string, { product: string; paid: boolean }>;
  summon: {
    lastOrdinary: number;
    draws: number; // advanced draws in total
    floor: number; // draws since the last guaranteed hero
    score: number;
    wishes: number[]; // a hero for each class
    tier: number; // top heroes since the last wished one
    records: DrawRecord[];
    visitMisses?: number; // limited draws since the last mythic hero
    visitorIsDue?: boolean; // the next mythic hero is the limited one
  };
  /** Wishes at the shrines. */
  wish: {
    shrine: number; // 1 to 5
    made: number; // over all time
    points: number;
    records: DrawRecord[];
  };
  mails: Mail[];
  nextMail: number;
  noticesRead: number;
  codes: string[]; // redeemed ones

  /** Gifts of the hosts, the community's house and the game club. */
  community: {
    taken: string[]; // rewards that are given once, by name
    visited: string[]; // communities
    reviewed: boolean;
    answers: string[] | null; // of the survey; null before it begins
    isOnHomePage: boolean;
    isInClub: boolean;
    clubScore: number;
  };

  counts: Counts;
  /** What is forgotten when the day or the week is over. */
  today: Period & { used: Record<string, number> }; // allowance -> how much of it is used up
  week: Period;
}
