/*
 * Decides what one cast of the fishing line brings up. `cast` has `bite` choose among the
 * residents of the player's ground and the sundries, by weights that gear and open orders raise,
 * then rolls for a loss, and last for size, strengths and price. The code here reads the account
 * but writes nothing to it, so storing the catch and its record is left to the caller. Chance
 * comes from the turn's `random`, and the order of the rolls decides which number each step gets.
 */
import type { Amounts, FishingData } from '../../src/data/state';
import type { SmithyEquipsConfigRow } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { type GearAttr, Kind, residents, sundries } from '../content/fishing/catch';
import { isWanted, orderRow } from '../content/fishing/town';
import type { Turn } from '../Turn';
import { gearBonus } from './fishing';
import { pick, placeByWeight } from './luck';

export type Catch = FishingData['smithyForgeEquipInfo'];

const kinds: Record<number, { odds: number; helps: GearAttr | null; size: [number, number]; price: number }> = {
  [Kind.small]: { odds: 40, helps: 'small', size: [6, 26], price: 10 },
  [Kind.medium]: { odds: 24, helps: 'medium', size: [24, 70], price: 22 },
  [Kind.large]: { odds: 6, helps: 'large', size: [80, 320], price: 60 },
  [Kind.being]: { odds: 14, helps: 'being', size: [5, 60], price: 2 },
  [Kind.sundry]: { odds: 12, helps: null, size: [0, 0], price: 150 },
};

/**
 * The index is the quality, from 1 to 5; the 0 in front just fills the place. These are relative
 * weights, not per cent.
 */
const qualityOdds = [0, 60, 24, 8, 2, 0.4];
const qualityHelps: (GearAttr | null)[] = [null, null, 'elite', 'legend', 'mythic', 'eternal'];
const ESCAPES = 0.14;
const BREAKS = 0.1;
/** Beginners land whatever bites. */
const SURE_CATCHES = 6;

/** Casts that an order of each star takes on average at the most: a devoted player fills one of five stars in a day. */
const ORDER_CASTS = [15, 30, 50, 80, 110];
/** Of ten casts, about as many bring something up. */
const LANDED = 0.8;

/** What is ordered is looked for, and so found more often. */
function lure(me: Account, here: readonly SmithyEquipsConfigRow[], weights: number[]): void {
  // Raises the weights in place, one order after the other, so a later order reckons with what an
  // earlier one has lifted.
  for (const { uuid, count, got } of me.fishing.orders.list) {
    const order = orderRow(uuid);
    if (got || count >= order.typeNum) continue;
    const isMeant = here.map((fish) => isWanted(order, fish.uuid));
    const sum = (counted: boolean) => weights.reduce((all, one, i) => all + (isMeant[i] === counted ? one : 0), 0);
    const [meant, others] = [sum(true), sum(false)];
    const share = order.typeNum / ORDER_CASTS[order.star - 1]! / LANDED;
    // Solves meant × lift / (meant × lift + others) = share. With 3 wanted at one star, share is 3
    // / 15 / 0.8 = 0.25; if meant is 2 and others 98, lift is about 16.3, and 32.7 of 130.7 is a
    // quarter. Weights are not lowered: a lift of 1 or less is passed over.
    const lift = (share * others) / (1 - share) / meant;
    if (meant === 0 || lift <= 1) continue;
    for (const [i, is] of isMeant.entries()) if (is) weights[i]! *= lift;
  }
}

function bite(me: Account, bonus: (attr: GearAttr) => number, random: () => number): SmithyEquipsConfigRow {
  const here = [...residents.get(me.fishing.ground)!, ...sundries];
  const help = (attr: GearAttr | null) => 1 + (attr ? bonus(attr) : 0);
  const weightOf = ({ equipType, equipQuality }: SmithyEquipsConfigRow) => {
    const { odds, helps } = kinds[equipType]!;
    const alike = here.filter((one) => one.equipType === equipType).length;
    // Dividing by `alike` keeps a kind from biting more often just because it has more species. Of
    // four small fish, one of quality 1 weighs 40 / 4 × 60 = 600 and one of quality 3 weighs 80,
    // before any bonus.
    return ((odds * help(helps)) / alike) * qualityOdds[equipQuality]! * help(qualityHelps[equipQuality]!);
  };
  const weights = here.map(weightOf);
  lure(me, here, weights);
  return here[placeByWeight(weights, random)]!;
}

/** What a fish does for the heroes from the aquarium. */
const strengths: [key: string, amount: number][] = [
  ['life', 12],
  ['damage', 1.6],
  ['defense', 1],
];
const virtues = ['critical', 'criticalHurt', 'dodge', 'resistWeight', 'resistDamage', 'heal'];
const VIRTUE = 0.0015;

function rollStrengths(quality: number, random: () => number): Amounts {
  const attrs: Amounts = {};
  // Quality 1 gets one line or none, quality 3 two or three, and from 4 on it is three. They
  // follow on from a random start, so no strength comes twice.
  const lines = Math.min(strengths.length, quality - Number(random() < 0.5));
  const first = Math.floor(random() * strengths.length);
  for (let i = 0; i < lines; i++) {
    const [key, amount] = strengths[(first + i) % strengths.length]!;
    const heroType = random() < 0.4 ? 1 + Math.floor(random() * 4) : 0;
    // A line for one hero type counts double. Damage at quality 3 is 1.6 × 5.8 × 0.8 to 1.2, so 7
    // to 11, or about twice that for a type.
    const value = amount * quality ** 1.6 * (0.8 + 0.4 * random()) * (heroType ? 2 : 1);
    attrs[heroType ? `${key}_${heroType}` : key] = Math.max(1, Math.round(value));
  }
  if (quality < 4) return attrs;
  const virtue = pick(virtues, random);
  return { ...attrs, [virtue]: Number((VIRTUE * quality * (0.8 + 0.4 * random())).toFixed(4)) };
}

const idle: Catch = { uuid: 0, attrMap: {}, buttonType: [], price: 0, forgingTime: 0 };
/**
 * Copied each time, so that no two catches share the `attrMap` and `buttonType` of `idle`.
 */
export const emptyLine = (): Catch => structuredClone(idle);

/** Decides a cast. What got away leaves nothing on the line, only the tale of it. */
export function cast({ me, now, random }: Turn): Catch {
  const bonus = gearBonus(me, now);
  const { uuid, equipType, equipQuality } = bite(me, bonus, random);
  const kind = kinds[equipType]!;
  const patience = 1 + Math.round(random() * 2) + Number(equipQuality > 3);
  // The bonus for `bite` is in per cent, unlike the others here, which are fractions: 50 turns a
  // patience of 3 into 2.
  const forgingTime = Number((patience / (1 + bonus('bite') / 100)).toFixed(2));
  const effect = Number(equipQuality > 3);
  if (me.fishing.done.caught! >= SURE_CATCHES) {
    // One roll decides both losses. Without gear, below 0.14 the fish escapes, from there to 0.24
    // the line breaks, and the rest lands. A `landing` bonus of 0.25 halves the escapes.
    const luck = random();
    const escapes = ESCAPES / (1 + 4 * bonus('landing'));
    const breaks = BREAKS / (1 + 4 * bonus('line'));
    if (luck < escapes) return { ...emptyLine(), forgingTime, effect, failReason: 'escape' };
    if (luck < escapes + breaks) return { ...emptyLine(), forgingTime, effect, failReason: 'offline' };
  }
  const [least, most] = kind.size;
  // The power favours small fish: a roll of 0.25 gives a share of 0.125, which makes a small one 6
  // + 20 × 0.125 = 8.5 long before the bonus.
  const share = random() ** 1.5;
  const strength = Number(((least + (most - least) * share) * (1 + bonus('size'))).toFixed(2));
  const before = me.fishing.sizes[uuid];
  // Not used for quality 5, whose price is 8 to 16 by its share alone, whatever the kind or the
  // `price` bonus.
  const worth = kind.price * equipQuality ** 1.5 * (0.7 + 0.8 * share) * (1 + bonus('price'));
  return {
    uuid,
    strength,
    attrMap: equipType === Kind.sundry ? {} : rollStrengths(equipQuality, random),
    buttonType: [],
    price: Math.max(1, Math.round(equipQuality === 5 ? 8 + 8 * share : worth)),
    firstGot: Number(before === undefined),
    newRecode: Number(before !== undefined && strength > before),
    effect,
    forgingTime,
  };
}
