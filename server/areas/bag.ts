import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts } from '../../src/data/state';
import { initialQuality } from '../content/heroes';
import { boxGoods, idleHours, pouches, resourceComposites } from '../content/items';
import { gather } from '../content/series';
import { demand, refuse } from '../refuse';
import { findable } from '../rules/linkage';
import { pick } from '../rules/luck';
import { grant, owned, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { patrolRewards } from './idle';

/** More at once would only be somebody trying to keep the server busy. */
const MOST_AT_ONCE = 10_000;

/** What so many boxes, bottles or purses hold. */
function contentsOf({ me, form, now, random }: Turn, item: string, count: number): Amounts {
  const box = boxGoods.find((row) => row.boxType === item);
  if (box?.boxParameter === 1) {
    const place = box.boxGoods.indexOf(form.text('goodsType'));
    demand(place >= 0, 'choose');
    return { [box.boxGoods[place]!]: box.basicsNum[place]! * count };
  }
  const contents: Amounts = {};
  if (box) {
    for (let i = 0; i < count; i++) {
      const place = Math.floor(random() * box.boxGoods.length);
      gather(contents, { [box.boxGoods[place]!]: box.basicsNum[place]! });
    }
    return contents;
  }
  const idle = idleHours[item];
  if (idle) return { [idle.key]: (patrolRewards(me, now, idle.hours * 3600)[idle.key] ?? 0) * count };
  return gather(contents, pouches[item] ?? refuse('notUsable'), count);
}

export const bag = {
  [ServerMsg.backpack_show]: ({ me }) => ({
    backpackInfo: { fragmentDot: Number(resourceComposites.some((row) => owned(me, row.itemType) >= row.itemNeedNum)) },
  }),

  [ServerMsg.backpack_exchange](turn) {
    const item = turn.form.text('propType');
    const count = turn.form.whole('num', 1);
    demand(count <= MOST_AT_ONCE, 'malformed');
    demand(owned(turn.me, item) >= count, 'noItem');
    const contents = contentsOf(turn, item, count);
    pay(turn.me, { [item]: count });
    return { rewards: grant(turn.me, contents) };
  },

  /** Soul stones become random heroes of their quality. */
  [ServerMsg.backpack_composite]({ me, form, now, random }) {
    const row = resourceComposites.find(({ itemType }) => itemType === form.text('propType'));
    demand(row, 'notUsable');
    const count = form.whole('num', 1);
    demand(count <= MOST_AT_ONCE, 'malformed');
    pay(me, { [row.itemType]: row.itemNeedNum * count });
    const choice = findable(now).filter((id) => `hero${initialQuality(id)}` === row.synthesisItem);
    const heroes: Amounts = {};
    for (let i = 0; i < count; i++) gather(heroes, { [`hero_${pick(choice, random)}`]: 1 });
    return { rewards: grant(me, heroes) };
  },
} satisfies Routes;
