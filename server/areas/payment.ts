/*
 * Keeps purchase orders on the account from opening to collection. A create handler opens an
 * order, a check handler marks it as paid, and pay_reward removes it and passes its product to the
 * shop's sell. Products priced at 0 go through pay_free and need no order.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Account } from '../accounts/Account';
import { demand } from '../refuse';
import type { Routes, Turn } from '../Turn';
import { priceOf, sell } from './shop';

/** Many are opened and never paid: the oldest of those make room for new ones. */
const MOST_ORDERS = 50;

const waiting = (me: Account) => Object.keys(me.orders).filter((order) => me.orders[order]!.paid);

/**
 * Looks at own keys only, so an inherited name such as "constructor" is not taken for an order.
 */
function orderIn(me: Account, number: string) {
  demand(Object.hasOwn(me.orders, number), 'noOrder');
  return me.orders[number]!;
}

function makeRoom({ orders }: Account): void {
  const numbers = Object.keys(orders);
  if (numbers.length < MOST_ORDERS) return;
  // Order numbers contain dashes, so the keys keep the order of their creation and the first
  // unpaid one is the oldest. If all 50 are paid, the new order is refused instead of dropping one
  // the player can still collect.
  const oldest = numbers.find((number) => !orders[number]!.paid);
  demand(oldest, 'unclaimed');
  delete orders[oldest];
}

function open({ me, form, now, random }: Turn): { order: string; price: number } {
  const product = form.text('productId');
  const price = priceOf(product);
  demand(price > 0, 'noProduct');
  makeRoom(me);
  const order = `${me.uid}-${now}-${Math.floor(random() * 1e9)}`;
  me.orders[order] = { product, paid: false };
  return { order, price };
}

/** There is no till in this town: an order counts as paid as soon as somebody asks. */
function isPaid({ me, form }: Turn) {
  orderIn(me, form.text('orderNo')).paid = true;
  return { status: 2 };
}

export const payment = {
  [ServerMsg.pay_check]: ({ me }) => ({ orderNo: waiting(me) }),

  [ServerMsg.pay_reward](turn) {
    const number = turn.form.text('order');
    const { paid, product } = orderIn(turn.me, number);
    // An unpaid order gets the same refusal as an unknown one.
    demand(paid, 'noOrder');
    // Removed with the sale, so one order pays out once.
    delete turn.me.orders[number];
    return sell(turn, product);
  },

  [ServerMsg.pay_free](turn) {
    const product = turn.form.text('productId');
    demand(priceOf(product) === 0, 'noProduct');
    return sell(turn, product);
  },

  [ServerMsg.pay_quill_create_order](turn) {
    const unclaimed = waiting(turn.me);
    // Paid orders that still wait are returned first, and no new one is opened until they are
    // collected.
    if (unclaimed.length) return { orderNo: unclaimed };
    const { order, price } = open(turn);
    const { zone, uid, name, roleLevel } = turn.me;
    return {
      orderNo: [],
      cpOrderSn: order,
      amount: price,
      propName: turn.form.text('productId'),
      serverId: zone,
      serverName: String(zone),
      roleId: uid,
      roleName: name,
      roleLevel,
      attach: '',
    };
  },
  [ServerMsg.pay_quill_check_order]: isPaid,

  [ServerMsg.pay_brisk_create_order](turn) {
    const { order, price } = open(turn);
    return {
      gameServerId: turn.me.zone,
      cpOrderId: order,
      channelOrderId: turn.form.text('productId'),
      totalFee: price,
      currency: 'CNY',
    };
  },
  [ServerMsg.pay_brisk_check_order]: isPaid,
} satisfies Routes;
