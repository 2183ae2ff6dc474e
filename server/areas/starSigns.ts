/*
 * Lets a player raise star signs with crystals and fill their places with marks, which can
 * themselves be raised or broken up. Marks are stored by id, while the places of a sign hold just
 * those ids, so a mark counts as placed or spare depending on whether a place refers to it. Placed
 * marks form the belt that limits the sign's level, and spare ones are the material for raising or
 * dismantling.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import { PLACES, SIGNS, signCost, starMarkKind, starMarkUpgrades, TOP_SIGN_LEVEL } from '../content/starSigns';
import { demand } from '../refuse';
import { beltOf, isPlaced, isSignOpen, starBonus, starMark, starSign } from '../rules/starSigns';
import { grant, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

function signIn({ me, form }: Turn): number {
  const sign = form.whole('type', 1);
  demand(sign <= SIGNS, 'malformed');
  demand(isSignOpen(me, sign), 'locked');
  return sign;
}
function placeIn({ form }: Turn): number {
  const place = form.whole('pos', 1);
  demand(place <= PLACES, 'malformed');
  return place;
}

export const starSigns = {
  [ServerMsg.star_sign_show]: ({ me }) => ({ starSign: starSign(me), starMark: starMark(me) }),

  [ServerMsg.star_sign_sign_upgrade](turn) {
    const { me } = turn;
    const sign = signIn(turn);
    const level = me.starSigns.levels[sign - 1]!;
    // The lower of two caps applies: with a belt that allows 10, a sign at level 9 may still rise
    // and one at 10 may not.
    demand(level < Math.min(TOP_SIGN_LEVEL, beltOf(me, sign).suitStarSign), 'atTop');
    pay(me, { starCrystal: signCost(level) });
    me.starSigns.levels[sign - 1] = level + 1;
  },

  [ServerMsg.star_sign_mark_place](turn) {
    const { me, form } = turn;
    const [sign, place, id] = [signIn(turn), placeIn(turn), form.whole('uuid', 1)];
    const mark = me.starSigns.marks[id];
    // A mark that already sits somewhere is refused, so one id cannot fill two places.
    demand(mark && !isPlaced(me, id), 'noItem');
    const { starSignType, starSignPosition } = starMarkKind(mark.kind)!;
    demand(starSignType === sign && starSignPosition === place, 'notUsable');
    // A mark that was here before stays in marks and becomes spare, since only the reference is
    // replaced.
    me.starSigns.places[sign - 1]![place - 1] = id;
  },

  /** Spare marks of the same kind go into the placed one, the least raised first. */
  [ServerMsg.star_sign_mark_upgrade](turn) {
    const { me } = turn;
    const id = me.starSigns.places[signIn(turn) - 1]![placeIn(turn) - 1]!;
    const mark = me.starSigns.marks[id];
    demand(mark, 'noItem');
    demand(mark.level < starMarkKind(mark.kind)!.starSignLevelMax, 'atTop');
    // Spares of any level will do, and levels already put into them are lost; hence the sort that
    // uses the lowest first.
    const spare = Object.entries(me.starSigns.marks)
      .filter(([other, { kind }]) => kind === mark.kind && !isPlaced(me, Number(other)))
      .sort(([, a], [, b]) => a.level - b.level);
    // The row is picked by the level before the rise, so level 0 reads the first row.
    const needed = starMarkUpgrades[mark.level]!.strongPotion;
    demand(spare.length >= needed, 'short');
    for (const [other] of spare.slice(0, needed)) delete me.starSigns.marks[Number(other)];
    mark.level++;
  },

  [ServerMsg.star_sign_mark_decompose]({ me, form }) {
    let starCrystal = 0;
    // The Set drops repeated ids; a second pass over the same id would find the mark deleted and
    // refuse the request.
    for (const id of new Set(form.ids('uuids'))) {
      const mark = me.starSigns.marks[id];
      demand(mark && !isPlaced(me, id), 'noItem');
      // Raised marks give more: at 20 a piece, level 0 yields 20 and level 2 yields 60.
      starCrystal += starMarkKind(mark.kind)!.decomposeNum * (mark.level + 1);
      delete me.starSigns.marks[id];
    }
    return { rewards: grant(me, { starCrystal }) };
  },

  [ServerMsg.star_sign_add_show]({ me }) {
    const { gains, shares } = starBonus(me);
    return { starSignAddAttr: { 1: gains, 2: gains, 3: gains, 4: gains, 5: shares } };
  },
} satisfies Routes;
