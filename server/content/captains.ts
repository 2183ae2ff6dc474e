import { heroIds, initialQuality } from './heroes';
import { upTo } from './series';
import type { Enemy } from './stages';

/** Other captains of the coast. They hold their places on the ladder until somebody takes them. */
export interface Captain {
  uid: number;
  name: string;
  head: number;
  level: number;
  score: number;
  /** Honour rank. */
  honour: number;
  troop: Enemy[];
  /** The highest that they cleared in the tower. */
  storey: number;
  /** Their best night at the dark door. */
  kills: number;
  /** Their best blow in a trial of strength. */
  hurt: number;
  /** The floor that they reached in the fair's cave, in a nightmare. */
  floor: number;
}

const firstNames = 'Alma Bram Cleo Dirk Edda Finn Gala Hugo Ilse Jory Kaia Lars Mina Nils Orla Pelle'.split(' ');
const lastNames = 'Anchor Barnacle Cove Drift Ebb Foam Gale Harbor Jetty Keel Lantern Mast Reef Spray Tide'.split(' ');

/** Below the ids of players. */
const FIRST_UID = 1001;
const CAPTAINS = 120;
const TOP_SCORE = 3400;
const STEP = 20;

/** The best one comes first; each is a little weaker than the one before. */
export const captains: Captain[] = upTo(CAPTAINS).map((place) => {
  const strength = 1 - (place - 1) / CAPTAINS; // 1 at the top, almost 0 at the bottom
  const level = Math.round(8 * 18 ** strength);
  const known = heroIds.filter((id) => initialQuality(id) <= 1 + strength * 2.5);
  return {
    uid: FIRST_UID + place - 1,
    name: `${firstNames[(place * 5) % firstNames.length]} ${lastNames[(place * 4) % lastNames.length]}`,
    head: known[(place * 11) % known.length]!,
    level,
    score: TOP_SCORE - STEP * (place - 1),
    honour: 1 + Math.floor(strength * 9),
    troop: upTo(strength < 0.1 ? 3 : 5).map((seat) => ({
      uuid: known[(place * 3 + seat * 7) % known.length]!,
      level,
      star: Math.floor(strength * 16),
      quality: 1 + Math.floor(strength * 3),
      strength: 0.8 + 0.2 * strength,
    })),
    storey: level + (place % 4),
    kills: 20 + 4 * level + ((place * 7) % 13),
    hurt: Math.round(1.1 * level ** 3),
    floor: 4 + Math.round(18 * strength),
  };
});

/** Nobody hits equally hard every day. */
export const hurtOn = ({ uid, hurt }: Captain, day: number): number =>
  Math.round(hurt * (0.75 + ((uid * 37 + day * 53) % 101) / 200));

export const captainOf = (uid: number): Captain | undefined => captains[uid - FIRST_UID];
