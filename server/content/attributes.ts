import type { EquipsAttrsRow } from '../../src/data/tables';

/** Ways of writing a value. */
const As = { whole: 1, share: 2, hundredths: 3, tenths: 4 };

/** Attribute, its number in the texts, how it is written; the basic ones first, in the order of the lists. */
const basic: [string, number, keyof typeof As][] = [
  ['damage', 1, 'whole'],
  ['defense', 2, 'whole'],
  ['life', 3, 'whole'],
  ['attackSpeed', 5, 'hundredths'],
  ['attackRange', 4, 'whole'],
  ['movingSpeed', 6, 'whole'],
];
const special: [string, number][] = [
  ['critical', 13],
  ['criticalHurt', 14],
  ['criticalResist', 15],
  ['criticalHurtResist', 29],
  ['broken', 7],
  ['dodge', 16],
  ['resistWeight', 19],
  ['resistDamage', 20],
  ['sucking', 17],
  ['rebound', 21],
  ['lifeRecovery', 24],
  ['cureEffect', 23],
  ['heal', 22],
  ['finalHurt', 25],
  ['reduceHurt', 26],
  ['physicsHurt', 45],
  ['magicHurt', 46],
  ['physicsResist', 11],
  ['magicResist', 12],
  ['nearHurt', 27],
  ['remoteHurt', 28],
  ['nearReduce', 43],
  ['remoteReduce', 44],
  ['controlReduction', 31],
  ['reduceControlTime', 50],
  ['repelResist', 9],
  ['lifeInjury', 51],
];
/** Only shown where something adds to them. */
const hidden: [string, number][] = [
  ['damageReduce', 47],
  ['moderateResist', 30],
  ['burnResist', 32],
  ['methysisResist', 33],
  ['bleedingResist', 34],
  ['electricResist', 35],
  ['burnHurt', 36],
  ['methysisHurt', 37],
  ['bleedingHurt', 38],
  ['electricHurt', 39],
  ['vertigoResist', 40],
  ['frostResist', 41],
  ['tieResist', 42],
];

/** Attack, defence and life need no explanation. */
const introduce = (text: number) => (text > 3 && text < 30 ? `HERO_ATTRIBUTE_MS_${text}` : longIntroduce(text));
const longIntroduce = (text: number) =>
  [31, 43, 44, 45, 46, 50, 51].includes(text) ? `HERO_ATTRIBUTE_MS_${text}` : '';

const row = (addAttributes: string, text: number, as: keyof typeof As, kind: number, display: number) => ({
  addAttributes,
  display,
  attributeType: kind,
  attributeType1: kind,
  type: As[as],
  describe: `HERO_ATTRIBUTE_${text}`,
  introduce: introduce(text),
});

const numbers = new Map([...basic, ...special, ...hidden].map(([key, text]) => [key, text]));
/** The number of an attribute in the texts that name and explain it. */
export const attributeNumber = (key: string): number => numbers.get(key)!;

export const equipsAttrs: EquipsAttrsRow[] = [
  ...basic.map(([key, text, as]) => row(key, text, as, 1, 1)),
  ...special.map(([key, text]) => row(key, text, 'share', 2, 1)),
  ...hidden.map(([key, text]) => row(key, text, 'share', 2, 0)),
].map((attribute, i) => ({ ...attribute, order: i + 1, order1: i + 1 }));
