/*
 * Keeps what an account holds: payments leave through pay, and rewards come in through grant or
 * grantEach. A payment is checked as a whole before anything is taken. Rewards go card by card
 * through give, which sorts heroes, glyphs and star marks from plain counted goods. Once the last
 * card is in, prestige is turned into team levels, so the answer can carry the new level beside
 * the rewards.
 */
import type { Amounts } from '../../src/data/state';
import type { Account, HeroState } from '../accounts/Account';
import { readGlyphKey } from '../content/glyphs';
import { initialQuality, isHero } from '../content/heroes';
import { FRAGMENTS_OF_A_HERO } from '../content/recruit';
import { starMarkKind } from '../content/starSigns';
import { roleLevels, TOP_TEAM_LEVEL } from '../content/team';
import { demand, refuse } from '../refuse';
import { addGlyph } from './glyphs';
import { addStarMark } from './starSigns';

export const owned = (me: Account, key: string): number => me.stock[key] ?? 0;

export const canPay = (me: Account, cost: Amounts): boolean =>
  Object.entries(cost).every(([key, amount]) => owned(me, key) >= amount);

/** All or nothing. */
export function pay(me: Account, cost: Amounts): void {
  // Nothing has been written yet, so a refusal leaves the stock as it was. Missing diamonds are
  // named first, even if other goods are short too.
  if (!canPay(me, cost)) refuse(owned(me, 'diamond') < (cost.diamond ?? 0) ? 'noDiamonds' : 'short');
  for (const [key, amount] of Object.entries(cost)) me.stock[key] = owned(me, key) - amount;
  const { used } = me.today;
  if (cost.diamond) used.diamondsSpent = (used.diamondsSpent ?? 0) + cost.diamond;
}

/**
 * A key of any other form gives 0, so isHero decides about every key.
 */
const heroIn = (key: string): number => Number(/^hero_(\d+)$/.exec(key)?.[1] ?? 0);

export const heroOf = (me: Account, id: number): HeroState | undefined => me.heroes.find((hero) => hero.uuid === id);

export function ownHero(me: Account, id: number): HeroState {
  const hero = heroOf(me, id);
  demand(hero, 'notOwned');
  return hero;
}

export function addHero(me: Account, id: number): void {
  me.heroes.push({
    uuid: id,
    l: 1,
    s: 0,
    q: initialQuality(id),
    e: {},
    g: [0, 0, 0, 0, 0, 0],
    atf: { a: 0, q: 0, s: 0, u: 0 },
    ld: {},
  });
}

/** One thing handed over. A hero that is owned already comes as fragments. Returns the amount to show. */
function give(me: Account, key: string, amount: number): number {
  const hero = heroIn(key);
  if (!isHero(hero)) {
    // These are added one at a time, a call for each piece, and don't go through me.stock here.
    if (readGlyphKey(key)) for (let i = 0; i < amount; i++) addGlyph(me, key);
    else if (starMarkKind(key)) for (let i = 0; i < amount; i++) addStarMark(me, key);
    else me.stock[key] = owned(me, key) + amount;
    return amount;
  }
  let spare = amount;
  if (!heroOf(me, hero)) {
    addHero(me, hero);
    // The first copy becomes the hero itself; only the others turn into fragments.
    spare--;
  }
  const fragments = spare * FRAGMENTS_OF_A_HERO;
  if (fragments) me.stock[`fragment_${hero}`] = owned(me, `fragment_${hero}`) + fragments;
  // Three copies of a new hero show as 3, though two became fragments. Three of an owned hero show
  // as 3 * FRAGMENTS_OF_A_HERO.
  return spare < amount ? amount : fragments;
}

/** Hands over rewards. The answer shows them as they came, with the new team level if there is one. */
export function grant(me: Account, rewards: Amounts): Amounts {
  return grantEach(me, Object.entries(rewards));
}

/** The same for single cards: a suffix keeps equal ones apart. */
export function grantEach(me: Account, cards: readonly (readonly [key: string, amount: number])[]): Amounts {
  const shown: Amounts = {};
  for (const [key, amount] of cards) {
    if (amount <= 0) continue;
    // The suffix is the number of names shown so far: a second gold card right after the first
    // becomes "gold+1", a third "gold+2".
    const name = key in shown ? `${key}+${Object.keys(shown).length}` : key;
    shown[name] = give(me, key, amount);
  }
  const raised = raiseTeam(me);
  return raised ? { ...shown, roleLevel: raised } : shown;
}

/** Prestige turns into team levels. Returns the new level when it rose. */
function raiseTeam(me: Account): number {
  const before = me.roleLevel;
  // One grant can raise several levels. Each step costs what the row of the current level says, so
  // the cost is taken before the level goes up; prestige that is left over stays in stock.
  while (me.roleLevel < TOP_TEAM_LEVEL && owned(me, 'prestige') >= roleLevels[me.roleLevel]!.prestige) {
    me.stock.prestige! -= roleLevels[me.roleLevel]!.prestige;
    me.roleLevel++;
  }
  return me.roleLevel > before ? me.roleLevel : 0;
}
