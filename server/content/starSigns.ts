import type { Amounts } from '../../src/data/state';
import type { StarLinksRow, StarMarksRow, StarMarkUpgradesRow, StarSignUnlocksRow } from '../../src/data/tables';
import { steady } from '../rules/luck';
import { gather, upTo } from './series';

export const SIGNS = 4;
export const PLACES = 6;
const QUALITIES = 5;

/** Statue levels that open the signs. */
export const starSignUnlocks: StarSignUnlocksRow[] = [5, 15, 30, 50].map((statueLevel) => ({ statueLevel }));

const base = { damage: 12, defense: 4, life: 140 };
type Stat = keyof typeof base;
const placeStats: Stat[] = ['damage', 'life', 'defense', 'damage', 'life', 'defense'];

export const starMarkKey = (sign: number, place: number, quality: number) => `starMark_${sign}_${place}_${quality}`;

export const starMarks: StarMarksRow[] = upTo(SIGNS).flatMap((starSignType) =>
  upTo(PLACES).flatMap((starSignPosition) =>
    upTo(QUALITIES).map((starSignQuality): StarMarksRow => {
      const stat = placeStats[starSignPosition - 1]!;
      return {
        starSignId: starMarkKey(starSignType, starSignPosition, starSignQuality),
        id: starSignType * 100 + starSignPosition * 10 + starSignQuality,
        starSignType,
        starSignPosition,
        starSignQuality,
        starSignLevelMax: starSignQuality === QUALITIES ? 10 : 3,
        attributeType: [stat],
        attributeNum: [Math.round(base[stat] * starSignQuality ** 1.5)],
        decomposeNum: 5 * 2 ** (starSignQuality - 1),
      };
    }),
  ),
);
export const starMarkKind = (key: string): StarMarksRow | undefined =>
  key.startsWith('starMark_') ? starMarks.find(({ starSignId }) => starSignId === key) : undefined;

export const starMarkUpgrades: StarMarkUpgradesRow[] = upTo(10).map((level) => ({
  attributeAdd: Math.round(level * 15) / 100,
  strongPotion: Math.ceil(level / 3),
}));

/** What a whole belt of marks gives, by sign. */
const suits = ['critical', 'broken', 'reduceHurt', 'finalHurt'];
export const starLinks: StarLinksRow[] = upTo(SIGNS).flatMap((starSignType) =>
  [0, ...upTo(QUALITIES)].map((starSignQuality) => ({
    starSignType,
    starSignQuality,
    suitType: suits[starSignType - 1]!,
    suitNum: starSignQuality / 100,
    suitStarSign: 10 + 10 * starSignQuality,
  })),
);
export const TOP_SIGN_LEVEL = 10 + 10 * QUALITIES;

/** The stat that a sign's levels raise. */
export const signStat = (sign: number): Stat => placeStats[(sign - 1) % 3]!;
export const signGain = (sign: number, level: number): number => base[signStat(sign)] * level;
export const signCost = (level: number): number => 20 + 10 * level;

/** The gate of darkness gives a mark for every so many monsters, and better ones only to those who get further in. */
const KILLS_PER_MARK = 60;
const KILLS_PER_QUALITY = 150;
/** Of the marks of each quality, as many are one better if the way in was long enough. */
const ONE_BETTER = 0.35;

/** `seed` tells one night from another; the same night brings the same marks. */
export function marksForKills(kills: number, seed: number): Amounts {
  const best = Math.min(QUALITIES, 1 + Math.floor(kills / KILLS_PER_QUALITY));
  const marks: Amounts = {};
  for (const mark of upTo(Math.floor(kills / KILLS_PER_MARK))) {
    const place = Math.floor(steady(seed, mark) * SIGNS * PLACES);
    let quality = 1;
    while (quality < best && steady(seed, mark, quality) < ONE_BETTER) quality++;
    gather(marks, { [starMarkKey(1 + (place % SIGNS), 1 + Math.floor(place / SIGNS), quality)]: 1 });
  }
  return marks;
}
