/*
 * Opens boxes and other usable items for their contents, and joins fragments into heroes or
 * artifacts. Both exchanges work out the whole result in one `Amounts` object and grant it once,
 * so the stock does not show what was made until the end.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts } from '../../src/data/state';
import { initialQuality } from '../content/heroes';
import { ARTIFACT_OF_DUST, boxGoods, idleHours, pouches, resourceComposites } from '../content/items';
import { gather } from '../content/series';
import { demand, refuse } from '../refuse';
import { artifactFragments, artifactKey, artifactRow } from '../rules/artifacts';
import { findable } from '../rules/linkage';
import { pick } from '../rules/luck';
import { grant, owned, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { hasAsGood } from './artifacts';
import { patrolRewards } from './idle';

/** More at once would only be somebody trying to keep the server busy. */
const MOST_AT_ONCE = 10_000;
/**
 * The quality of artifact that dust makes.
 */
const RARE = 1;

/** What so many boxes, bottles or purses hold. */
function contentsOf({ me, form, now, random }: Turn, item: string, count: number): Amounts {
  const box = boxGoods.find((row) => row.boxType === item);
  if (box?.boxParameter === 1) {
    // In this kind of box the player names the goods. `boxGoods` and `basicsNum` run in parallel:
    // if the choice is at place 1 with 5 a box, three boxes give 15.
    const place = box.boxGoods.indexOf(form.text('goodsType'));
    demand(place >= 0, 'choose');
    return { [box.boxGoods[place]!]: box.basicsNum[place]! * count };
  }
  const contents: Amounts = {};
  if (box) {
    // Each box is drawn on its own, so several can hold different goods; this loop is why the
    // count needs a limit.
    for (let i = 0; i < count; i++) {
      const place = Math.floor(random() * box.boxGoods.length);
      gather(contents, { [box.boxGoods[place]!]: box.basicsNum[place]! });
    }
    return contents;
  }
  const idle = idleHours[item];
  // Worth so many hours of the player's present patrol, of one resource only.
  if (idle) return { [idle.key]: (patrolRewards(me, now, idle.hours * 3600)[idle.key] ?? 0) * count };
  return gather(contents, pouches[item] ?? refuse('notUsable'), count);
}

/** A random hero of a quality, or a rare artifact; whoever has that already gets its fragments. */
function madeOf(turn: Turn, product: string, before: Readonly<Amounts>): Amounts {
  const { me, now, random } = turn;
  if (product !== ARTIFACT_OF_DUST) {
    // The product's name is matched whole, so a hero of initial quality 3 is a choice for `hero3`.
    const choice = findable(me, now).filter((id) => `hero${initialQuality(id)}` === product);
    return { [`hero_${pick(choice, random)}`]: 1 };
  }
  const hero = pick(findable(me, now), random);
  const artifact = artifactKey(hero, RARE);
  // `before` holds what this same request has made so far. The stock does not know of it yet, so
  // without this check a second artifact of the same hero could come out whole.
  if (!hasAsGood(turn, hero, RARE) && !before[artifact]) return { [artifact]: 1 };
  return { [artifactFragments(hero)]: artifactRow(hero, RARE).fragment };
}

export const bag = {
  [ServerMsg.backpack_show]: ({ me }) => ({
    backpackInfo: { fragmentDot: Number(resourceComposites.some((row) => owned(me, row.itemType) >= row.itemNeedNum)) },
  }),

  [ServerMsg.backpack_exchange](turn) {
    const item = turn.form.text('propType');
    const count = turn.form.whole('num', 1);
    demand(count <= MOST_AT_ONCE, 'malformed');
    // Checked before the contents are drawn, while payment waits until they are known: an item
    // that cannot be used is refused unpaid.
    demand(owned(turn.me, item) >= count, 'noItem');
    const contents = contentsOf(turn, item, count);
    pay(turn.me, { [item]: count });
    return { rewards: grant(turn.me, contents) };
  },

  [ServerMsg.backpack_composite](turn) {
    const { me, form } = turn;
    const row = resourceComposites.find(({ itemType }) => itemType === form.text('propType'));
    demand(row, 'notUsable');
    const count = form.whole('num', 1);
    demand(count <= MOST_AT_ONCE, 'malformed');
    pay(me, { [row.itemType]: row.itemNeedNum * count });
    const made: Amounts = {};
    // Passes the growing result back in, so each piece takes account of those made before it.
    for (let i = 0; i < count; i++) gather(made, madeOf(turn, row.synthesisItem, made));
    return { rewards: grant(me, made) };
  },
} satisfies Routes;
