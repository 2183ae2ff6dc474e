import type { GvgBattleRewardsRow } from '../../src/data/tables';
import { crewAt } from './foes';
import { listed } from './series';
import type { Enemy } from './stages';

export const HEARTS = 3;
export const ATTACKS = 3;
/** From this day of a server on its guilds take part. */
export const FIRST_DAY = 14;

/** Guilds of other servers; one is met in each round, the last ones being the hardest. */
export const foreignGuilds = [
  { name: 'Salt & Thunder', icon: 10, zone: 3 },
  { name: 'Pearl Divers', icon: 14, zone: 4 },
  { name: 'Iron Gulls', icon: 8, zone: 5 },
  { name: 'Midnight Tide', icon: 6, zone: 6 },
  { name: 'Ghost Fleet', icon: 9, zone: 7 },
];
/** Foreign guilds and their sailors have ids that no player reaches. */
export const foreignGuildId = (round: number): number => 900_001 + round;
const FIRST_SAILOR = 90_000_000;
export const sailorId = (round: number, index: number): number => FIRST_SAILOR + round * 100 + index;
export const isSailor = (uid: number): boolean => uid >= FIRST_SAILOR;

const names = 'Ada Bo Cato Dag Esme Frode Gerda Hale Ivo Juna Knut Lova Milo Nora Odd Pia Quin Runa Sten Tove'.split(
  ' ',
);
const titles = 'Stormborn Saltbeard Longwave Redsail Coldwater Blackfin Hardtack Graywind Tidecaller Wrackline'.split(
  ' ',
);
export const sailorName = (round: number, index: number): string =>
  `${names[(index * 7 + round) % names.length]} ${titles[(index * 3 + round * 2) % titles.length]}`;
/** Everybody that a name like this can belong to. */
export const sailors = names.flatMap((name) => titles.map((title) => `${name} ${title}`));

/** Somebody of about that team level. */
export const crewOf = (level: number, luck: number): Enemy[] =>
  crewAt(level, luck, { best: 1.5 + level / 35, seats: level < 15 ? 3 : 5, strength: 0.75 });

const prizes = [
  [1, { diamond: 1000, recruitRoll: 10, velkCoin: 1500 }],
  [2, { diamond: 700, recruitRoll: 7, velkCoin: 1100 }],
  [4, { diamond: 500, recruitRoll: 5, velkCoin: 800 }],
  [8, { diamond: 300, recruitRoll: 3, velkCoin: 500 }],
  [16, { diamond: 200, recruitRoll: 2, velkCoin: 300 }],
  [32, { diamond: 100, recruitRoll: 1, velkCoin: 200 }],
] as const;
export const gvgBattleRewards: GvgBattleRewardsRow[] = prizes.map(([ranking, rewards]) => ({
  type: 1,
  ranking,
  ...listed(rewards),
}));
