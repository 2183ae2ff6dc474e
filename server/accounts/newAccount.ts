/*
 * Builds the account a player starts with and brings stored accounts up to the present shape.
 * `blankAccount` is the source of defaults for both. `newAccount` adds what depends on others or
 * on the rules: a name that nobody else has, the first heroes and the welcome mail. `completed`
 * uses the blank account as the pattern that a stored one is checked against and filled from, so a
 * field added there reaches old players as well as new ones.
 */
import { dayOf, weekOf } from '../Clock';
import { FIRST_SCORE } from '../content/arena';
import { darkSkillTypes } from '../content/dark';
import { tools } from '../content/fishing/gear';
import { welcomeGift } from '../content/letters';
import { start } from '../content/start';
import { emptyTroop } from '../rules/battle';
import { emptyShelf } from '../rules/fishing';
import { sendMail } from '../rules/mail';
import { addHero } from '../rules/stock';
import type { Account } from './Account';
import { blankEvents } from './events';
import { isNameTaken } from './names';
import { demandShape, filledUp } from './shape';

/** The troop has been on patrol before its captain came, so that the first look into the chest finds something. */
const FIRST_PATROL_MS = 15 * 60_000;

export function newAccount(
  uid: number,
  identity: string,
  zone: number,
  now: number,
  everybody: Iterable<Readonly<Account>>,
): Account {
  const account = blankAccount(uid, identity, zone, now);
  // `debug:ann` becomes Ann, but Mate with the uid if another identity already goes by ANN.
  // Accounts of the same identity in other zones do not count.
  if (isNameTaken(account.name, identity, everybody)) account.name = `Mate${uid}`;
  for (const id of start.heroes) addHero(account, id);
  sendMail(account, now, 'welcome', welcomeGift);
  return account;
}

/** Who logs in by a name goes by it; the others get one that fits into the narrowest list. */
function firstName(uid: number, identity: string): string {
  // The name must begin with a letter and have 2 to 14 characters, all letters, digits or spaces.
  // `debug:7up`, a longer name or another kind of login leaves `name` undefined.
  const [, name] = /^debug:(\p{L}[\p{L}\p{N} ]{1,13})$/u.exec(identity) ?? [];
  return name ? name[0]!.toUpperCase() + name.slice(1) : `Mate${uid}`;
}

/**
 * Each call must return objects of its own: the stock is copied and `emptyTroop` called for every
 * place, since a shared object would carry one player's change into another account. A field that
 * is missing here needs a default where it is read, as `arena.shieldUntil` has.
 */
function blankAccount(uid: number, identity: string, zone: number, now: number): Account {
  return {
    uid,
    identity,
    zone,
    token: '',
    createdAt: now,
    seenAt: now,
    current: true,
    suspended: false,

    name: firstName(uid, identity),
    headImg: start.head,
    roleLevel: 1,
    isMusic: 1,
    isSoundEffects: 1,
    starUpTip: 1,
    clientData: {},
    stock: { ...start.stock },
    heroes: [],
    illustrateGot: {},
    glyphs: {},
    nextGlyph: 1,

    battle: '',
    story: { stage: 1, done: [], turn: false, troop: emptyTroop(), offered: false },
    idle: { since: now - FIRST_PATROL_MS },
    mission: 0,
    honour: { type: 1, level: 0, exp: 0 },
    tower: { storey: 0, chest: false, troop: emptyTroop() },
    trials: Object.fromEntries([1, 2, 3].map((kind) => [kind, { level: 0, troop: emptyTroop() }])),
    statue: { level: 0, bless: 0 },
    starSigns: { levels: [0, 0, 0, 0], places: [1, 2, 3, 4].map(() => [0, 0, 0, 0, 0, 0]), marks: {}, next: 1 },
    dark: {
      troop: emptyTroop(),
      skill: darkSkillTypes[0]!.skillId,
      lHero: 1,
      lEquip: 1,
      lAir: 1,
      lSkill: 1,
      lFinal: 1,
      kill: 0,
      score: 0,
    },
    sanctum: {
      day: 0,
      power: 0,
      passed: 0,
      held: [],
      offered: [],
      ownLosses: {},
      enemyLosses: {},
      healed: false,
      troop: emptyTroop(),
    },
    grocery: { videoAt: {} },
    friends: { list: [], requests: [], received: [], sent: {}, collected: {} },
    fishing: {
      ground: 1,
      open: 1,
      isNews: false,
      line: null,
      sizes: {},
      seen: [],
      done: {},
      bait: 1,
      cardUntil: 0,
      shelf: { level: 1, progress: 0, readyAt: 0, coolUntil: 0, shines: false, fish: emptyShelf(1) },
      gear: Object.fromEntries(tools.map((tool) => [tool, { tier: 1, level: 1, refined: [], rolled: [] }])),
      orders: { day: 0, quietDay: 0, list: [] },
      seenDay: 0,
      auto: { quaCheck: 0, higherCheck: 0, newCheck: 0, orderCheck: 0 },
      store: { until: 0, goods: [] },
      breadAt: now,
    },
    arena: {
      score: FIRST_SCORE,
      wins: 0,
      weekWins: 0,
      boxes: [],
      foughtDay: 0,
      foughtWeek: 0,
      owed: { day: 0, week: 0 },
      refreshedAt: 0,
      opponents: [],
      troop: emptyTroop(),
      defend: emptyTroop(),
      records: [],
      nextRecord: 0,
    },
    guild: { id: 0, isNew: false, signedDay: 0, askedAt: 0, hunt: { day: 0, best: 0, boxes: [], troop: emptyTroop() } },
    cup: { troop: emptyTroop(), defend: emptyTroop(), target: 0 },
    war: {
      week: 0,
      score: 0,
      held: null,
      fight: null,
      got: [],
      settlements: [],
      records: [],
      hasNews: false,
      enemies: [],
      troop: emptyTroop(),
      defend: emptyTroop(),
    },
    storm: {
      season: 0,
      points: 0,
      best: 1,
      got: [],
      place: 0,
      troop: emptyTroop(),
      fights: 0,
      wins: 0,
      streak: 0,
      records: [],
      settled: null,
      match: null,
      ticketAt: 0,
    },
    shop: {
      points: 0,
      nobleFree: [],
      nobleGifts: [],
      growth: { bought: false, free: [], paid: [] },
      honour: { bought: false, free: [], paid: [] },
      welfare: false,
      saved: 0,
      playCardUntil: 0,
      diamonds: [],
      stars: [],
      newbie: [],
    },
    newcomer: { got: { signs: [], tasks: [], scores: [], chapters: [], topUps: [] }, topUpDays: 0, lastTopUp: 0 },
    events: blankEvents(),
    orders: {},
    summon: { lastOrdinary: 0, draws: 0, floor: 0, score: 0, wishes: [], tier: 0, records: [] },
    wish: { shrine: 1, made: 0, points: 0, records: [] },
    mails: [],
    nextMail: 1,
    noticesRead: 0,
    codes: [],
    community: {
      taken: [],
      visited: [],
      reviewed: false,
      answers: null,
      isOnHomePage: false,
      isInClub: false,
      clubScore: 0,
    },

    counts: {},
    today: { number: dayOf(now), counts: {}, tasks: [], chests: [], used: {} },
    week: { number: weekOf(now), counts: {}, tasks: [], chests: [] },
  };
}

/** An account written by an earlier version gets what was added since. */
export function completed(kept: Account): Account {
  // The creation time is passed as now, so what is filled in does not depend on when the file is
  // loaded: a missing `idle.since` becomes 15 minutes before the account was made.
  const fresh = blankAccount(kept.uid, kept.identity, kept.zone, kept.createdAt);
  // Must come before the filling, which would keep a value of the wrong kind. It throws for
  // `heroes: {}`, but lets missing fields pass and does not look at numbers or text. Turning a
  // list above into a record makes stored accounts fail here.
  demandShape(kept, fresh);
  // Stored values win. Lists are not merged, so a record inside one, such as a mail, gets no new
  // fields.
  return filledUp(kept, fresh);
}
