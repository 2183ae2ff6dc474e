/*
 * Lists everything that can be caught, where it lives, what the archive pays for it, and which
 * attributes gear can have. The strings of `families` are unrolled on loading into `residents`,
 * which are joined with `sundries` into `smithyEquips`, the base for lookups by number. Archive
 * entries and orders name fish by number, so the numbers have to stay as they are.
 */
import type {
  SmithiesConfigRow,
  SmithyEquipsConfigRow,
  SmithyForgeAttrsConfigRow,
  SmithyIllustratedsConfigRow,
} from '../../../src/data/tables';
import { upTo } from '../series';

/**
 * Also the thousands digit of a fish's number: 23001 is a large one. The archive relies on this.
 */
export const Kind = { small: 1, medium: 2, large: 3, being: 4, sundry: 5 } as const;
/**
 * Counts the kinds 1 to 4; sundries are left out.
 */
export const FISH_KINDS = 4;
const Coin = { silver: 1, cast: 2, gold: 3, diamond: 4 } as const;

export const smithys: SmithiesConfigRow[] = upTo(7).map((id) => ({
  id,
  name: `DIAOYU_${101 + id}`,
  scene: id,
  forgingTimes: id < 4 ? [2, 4] : [2, 5],
}));

/**
 * What lives where: one group of digits a fishery, one digit a fish, which is its quality. The numbers of the fish run
 * through.
 */
interface Family {
  kind: number;
  /**
   * Number of the family's first fish; the others count on from it.
   */
  first: number;
  texts: string;
  qualities: string;
  /**
   * Used for qualities 1 to 4. Quality 5 sells for diamonds in every family.
   */
  coin: number;
}
/**
 * Seven groups each, one for every fishery. A digit put in anywhere but at the end of a family
 * shifts the numbers of all its later fish, and with them the archive entries and orders that name
 * them.
 */
const families: Family[] = [
  {
    kind: Kind.small,
    first: 21001,
    texts: 'XXY',
    coin: Coin.silver,
    qualities: '11212 11212 11122 11221 11221 11212 11223',
  },
  {
    kind: Kind.medium,
    first: 22001,
    texts: 'ZXY',
    coin: Coin.silver,
    qualities: '12221 21231 22331 12332 22333 23323 23344',
  },
  { kind: Kind.large, first: 23001, texts: 'DXY', coin: Coin.silver, qualities: '2434 334 344 344 3344 4354 4455' },
  {
    kind: Kind.being,
    first: 24001,
    texts: 'SW',
    coin: Coin.cast,
    qualities: '231121 123 22323 233 233343 2343 33433545',
  },
];

/**
 * The number is part of both text keys, so a fish that is renumbered also needs other texts.
 */
const row = (uuid: number, texts: string, equipQuality: number, equipType: number, sellType: number) => ({
  uuid,
  name: `${texts}_${uuid}`,
  describe: `${texts}_M_${uuid}`,
  equipQuality,
  equipType,
  sellType,
});

/** Fishery -> what can be caught nowhere else. */
export const residents = new Map<number, SmithyEquipsConfigRow[]>(smithys.map(({ id }) => [id, []]));
for (const { kind, first, texts, qualities, coin } of families) {
  // Set once for a family, not for each group, so numbers run on between fisheries: small fish of
  // the first are 21001 to 21005, and the second begins with 21006.
  let uuid = first;
  qualities.split(' ').forEach((group, i) => {
    for (const quality of group) {
      const sellType = quality === '5' ? Coin.diamond : coin;
      // The map has a list for each of the seven fisheries; an eighth group would find none and
      // throw.
      residents.get(i + 1)!.push(row(uuid++, texts, Number(quality), kind, sellType));
    }
  });
}

/** Everywhere the same. */
const SUNDRIES = '1111111111212112213212222233212112345';
export const sundries: SmithyEquipsConfigRow[] = [...SUNDRIES].map((quality, i) =>
  row(25001 + i, 'ZW', Number(quality), Kind.sundry, quality === '5' ? Coin.diamond : Coin.gold),
);

/**
 * Residents in the order of fisheries, then kinds, with the sundries at the end.
 */
export const smithyEquips: SmithyEquipsConfigRow[] = [...[...residents.values()].flat(), ...sundries];
/** The fishery of a fish; 0 for what drifts about everywhere. */
export const homeOf = (uuid: number): number =>
  [...residents].find(([, fish]) => fish.some((one) => one.uuid === uuid))?.[0] ?? 0;
const byId = new Map(smithyEquips.map((one) => [one.uuid, one]));
/**
 * Undefined for a number that belongs to no fish, so callers have to allow for it.
 */
export const catchRow = (uuid: number): SmithyEquipsConfigRow | undefined => byId.get(uuid);

/** Entries of the archive, by the last digits of their fish: a small one has 1 in front, then 2, 3, 4 and sundries 5. */
const entries: string[][] = [
  [
    ...['501 502 503 504', '505 506 507 508', '509 510 511 512', '513 514 515', '516 517 518 519'],
    ...['520 521 522 523', '524 525 526', '527 528 529 530', '531 532 533 534', '535 536 537'],
  ],
  ['101 105', '202 102', '103 401 402', '104 203', '201 301', '205 403', '404 405 406', '302 204', '303 304'],
  ['106 206', '107 305', '108 407 207', '109 306', '110 208', '408 409 307', '209 210'],
  ['111 211', '112 308', '113 212', '114 309', '213 310', '410 411 413', '214 412 115', '215 414'],
  ['116 117 119', '118 415', '120 217', '218 219', '220 416', '417 311', '216 312 313'],
  ['121 418 419', '122 123 124', '420 221', '222 421', '314 315', '125 223', '316 317', '224 422', '225 423'],
  ['126 424', '127 226', '128 227', '129 318 425', '228 229', '130 230 319', '320 426', '321 427'],
  ['131 231 323', '132 428', '133 429 430', '232 431', '134 233 432', '234 235', '135 433', '322 434', '324 325 435'],
];

/** Bonuses of the entries, in turn; those with a class are for its heroes alone. */
const bonuses: [key: string, amount: number][] = [
  ['life', 60],
  ['damage', 8],
  ['defense', 5],
  ['damage_1', 14],
  ['damage_2', 14],
  ['damage_3', 14],
  ['damage_4', 14],
  ['critical', 0.004],
  ['resistWeight', 0.004],
  ['dodge', 0.003],
];
/**
 * Bonuses below this are shares and stay the same everywhere; the others are amounts and grow with
 * the ground.
 */
const SHARE = 1;

/**
 * Ground 0 holds the sundries and 1 to 7 the fisheries, so fishery 1 has type 2.
 */
export const smithyIllustrateds: SmithyIllustratedsConfigRow[] = entries.flatMap((group, ground) =>
  group.map((fish, i) => {
    // The first digit gives the family and the rest the place in it: 401 becomes 24001, and 537
    // becomes 25037.
    const openCondition = fish.split(' ').map((digits) => {
      const family = Number(digits[0]);
      return 20_000 + family * 1000 + Number(digits.slice(1));
    });
    // Each ground starts three bonuses further on, and the list wraps round. The first entry of
    // ground 1 takes index 3, `damage_1`, which grows from 14 to 28.
    const [key, amount] = bonuses[(i + ground * 3) % bonuses.length]!;
    // Four places further in a list of ten, so it can never be the same bonus as the first.
    const [second, more] = bonuses[(i + ground * 3 + 4) % bonuses.length]!;
    const grown = (value: number) => (value < SHARE ? value : value * (1 + ground));
    // Entries of three or more fish give two bonuses.
    const isDouble = openCondition.length > 2;
    return {
      type: ground + 1,
      describe: `TJ_${50_001 + ground * 1000 + i}`,
      openCondition,
      atlasAttribute: isDouble ? [key, second] : [key],
      attributeNum: isDouble ? [grown(amount), grown(more)] : [grown(amount)],
    };
  }),
);

/** What gear, bait and packs do to fishing, in the order of their texts. */
export const Gear = {
  bite: 1,
  landing: 2,
  line: 3,
  elite: 4,
  legend: 5,
  mythic: 6,
  eternal: 7,
  size: 8,
  small: 9,
  medium: 10,
  large: 11,
  being: 12,
  price: 13,
  order: 14,
  bread: 15,
} as const;
export type GearAttr = keyof typeof Gear;

/** The bite is told in points, everything else in shares. */
export const Display = { share: 1, points: 2 } as const;
/**
 * Names take the texts 12 to 26 and descriptions 27 to 41. A sixteenth attribute would have the
 * first description as its name.
 */
export const smithyForgeAttrs: SmithyForgeAttrsConfigRow[] = Object.values(Gear).map((uuid) => ({
  uuid,
  name: `DIAOYU_${11 + uuid}`,
  describe: `DIAOYU_${26 + uuid}`,
  display: uuid === Gear.bite ? Display.points : Display.share,
}));
