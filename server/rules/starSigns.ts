/*
 * Keeps a player's star signs and the marks set into them, and works out what both give to the
 * heroes. Marks lie in the account under running ids; each sign has a list of places holding such
 * ids, with 0 for an empty one, and a level of its own. The poorest mark of a sign picks its belt
 * row, which yields a shared bonus and also limits how far the sign can rise. The remaining
 * functions turn this state into what the client is sent, including the dot that calls for
 * attention.
 */
import type { Attrs, StarSignData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { gather } from '../content/series';
import {
  SIGNS,
  signCost,
  signGain,
  signStat,
  starLinks,
  starMarkKind,
  starMarkUpgrades,
  starSignUnlocks,
  TOP_SIGN_LEVEL,
} from '../content/starSigns';

export function addStarMark(me: Account, kind: string): void {
  // The counter only goes up, so an id is not given out twice. It must not start at 0, which would
  // read as an empty place.
  me.starSigns.marks[me.starSigns.next++] = { kind, level: 0 };
}

/**
 * Signs count from 1, while levels, places and unlocks are lists from 0; hence the `sign - 1`
 * throughout.
 */
export const signs = Array.from({ length: SIGNS }, (_, i) => i + 1);
export const isSignOpen = (me: Account, sign: number) => me.statue.level >= starSignUnlocks[sign - 1]!.statueLevel;
export const isPlaced = (me: Account, id: number) => me.starSigns.places.some((places) => places.includes(id));

/** The belt's row: that of the poorest mark, or the first while a place is empty. */
export function beltOf(me: Account, sign: number) {
  const qualities = me.starSigns.places[sign - 1]!.map((id) =>
    id ? starMarkKind(me.starSigns.marks[id]!.kind)!.starSignQuality : 0,
  );
  // Qualities 4, 3 and 5 give the row of quality 3; 4, 0 and 5 give that of quality 0. The table
  // needs a row for each sign and each quality that can come out here, 0 included.
  const least = Math.min(...qualities);
  return starLinks.find((row) => row.starSignType === sign && row.starSignQuality === least)!;
}

/** Whole numbers for all heroes, and shares. */
export function starBonus(me: Account): { gains: Attrs; shares: Attrs } {
  const gains: Attrs = {};
  const shares: Attrs = {};
  for (const sign of signs) {
    gather(gains, { [signStat(sign)]: signGain(sign, me.starSigns.levels[sign - 1]!) });
    for (const id of me.starSigns.places[sign - 1]!.filter(Boolean)) {
      const { kind, level } = me.starSigns.marks[id]!;
      const { attributeType, attributeNum } = starMarkKind(kind)!;
      // Level 0 has no upgrade row; level 1 uses the first.
      const more = level ? starMarkUpgrades[level - 1]!.attributeAdd : 0;
      for (const [i, key] of attributeType.entries()) {
        // Rounded down for each attribute of each mark before adding up: 15 with an addition of
        // 0.25 gives 18, and two such marks give 36, not 37.
        gather(gains, { [key]: Math.floor(attributeNum[i]! * (1 + more)) });
      }
    }
    const { suitType, suitNum } = beltOf(me, sign);
    if (suitNum) gather(shares, { [suitType]: suitNum });
  }
  return { gains, shares };
}

export const starSign = (me: Account): StarSignData['starSign'] =>
  Object.fromEntries(
    signs.map((sign) => {
      const level = me.starSigns.levels[sign - 1]!;
      const attr = (at: number) => ({ [signStat(sign)]: signGain(sign, at) });
      return [
        sign,
        {
          level,
          marks: me.starSigns.places[sign - 1]!,
          upgradeCost: signCost(level),
          full: Number(level >= TOP_SIGN_LEVEL),
          currAttr: attr(level),
          nextAttr: attr(level + 1),
        },
      ];
    }),
  );

export const starMark = (me: Account): StarSignData['starMark'] =>
  Object.fromEntries(
    Object.entries(me.starSigns.marks).map(([id, { kind, level }]) => {
      // Keys of an object come as strings, but the places hold numbers, and `includes` would never
      // match the two without the conversion. Only a mark that is in no place can be taken apart.
      const use = Number(isPlaced(me, Number(id)));
      return [id, { starMarkId: kind, level, use, decomposeAble: 1 - use }];
    }),
  );

/** A mark waits for an empty place, or a sign can rise. */
export function starSignDot(me: Account): number {
  // Marks in a place are left out, whichever sign holds them.
  const spare = Object.entries(me.starSigns.marks)
    .filter(([id]) => !isPlaced(me, Number(id)))
    .map(([, { kind }]) => starMarkKind(kind)!);
  // A mark fits just one position of one sign, so a spare mark whose position is filled does not
  // count, even if it is better than the one there.
  const isWaiting = (sign: number) =>
    spare.some(
      ({ starSignType, starSignPosition }) =>
        starSignType === sign && !me.starSigns.places[sign - 1]![starSignPosition - 1],
    );
  const canRise = (sign: number) => {
    const level = me.starSigns.levels[sign - 1]!;
    // The belt's limit is exclusive: with 10, a sign of level 9 can rise and one of level 10
    // cannot. A stock without crystals counts as 0.
    return level < beltOf(me, sign).suitStarSign && (me.stock.starCrystal ?? 0) >= signCost(level);
  };
  // Signs still closed are passed over, even if a mark for them is waiting.
  return Number(signs.some((sign) => isSignOpen(me, sign) && (isWaiting(sign) || canRise(sign))));
}
