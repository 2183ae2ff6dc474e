import { isMiniGame, isSdkBuild } from '../data/builds';
import { DataProxy } from '../data/DataProxy';
import { GameData } from '../data/GameData';
import { Global, I18Global } from '../data/Global';
import type { HostOrder, StoreOrder } from '../data/records';
import { type PostPath, ServerMsg } from '../data/ServerMsg';
import { realTimers, type TimerHandle } from '../engine';
import { type Act, ask } from '../manager/act';
import { features } from '../manager/features';
import { host } from '../manager/host';
import { nativeShell } from '../manager/nativeHooks';
import { perLogin, session } from '../manager/network/session';
import { Toast } from '../manager/Toast';
import { ViewManager } from '../manager/ViewManager';
import { t } from '../module/i18n/i18n';

export interface Purchase {
  productId: string;
  id?: number | string;
  cid?: readonly (number | string)[];
  /** Gets the answer that brought the goods. */
  callback?: (answer: any) => void;
}

const PAID = 2;
/** The tick, a second each, on which asking after an order ends. */
const LAST_TICK = 5;

type Fields = Act['body'];

/** Asks for what was bought, shows it, and says so when a purchase brings nothing to show. */
export function fetchGoods(post: PostPath, body: Fields, onBought?: (answer: any) => void, onFail?: () => void): void {
  ask({
    post,
    body,
    reward: true,
    fail: onFail,
    done: (answer) => {
      if (Object.keys(answer.rewards ?? {}).length === 0) Toast.show(t('SHOP_FUFEI48'));
      onBought?.(answer);
    },
  });
}

/**
 * Purchases for money: the server opens an order, the host takes the money, and the goods come once the server has seen
 * the payment. In a plain browser there is no till, and the server gives the goods at once.
 */
export class PayManager {
  private static instance: PayManager | null = null;
  static get _ins(): PayManager {
    PayManager.instance ??= new PayManager();
    return PayManager.instance;
  }

  private lastPayCall: Purchase['callback'];
  private poll: TimerHandle | null = null;
  /** Orders whose goods were asked for: however often a till reports a payment, it counts once. */
  private readonly claimed = perLogin(() => new Set<string>());

  pay({ productId, id, cid = [], callback }: Purchase): void {
    // Another player's purchase is no business of this one's windows.
    this.lastPayCall = callback && session.bound(callback);
    const order = { productId, id: id ?? '', cid: `[${cid.join(',')}]` };
    if (!isMiniGame() && !host.shell && !Global.isH5) this.claim(ServerMsg.shop_buy, order);
    else if (DataProxy.getPurchaseInfo(productId)?.commodityPrice === 0) {
      this.claim(ServerMsg.pay_free, { productId });
    } else if (isSdkBuild()) this.payOverSdk(order);
    else if (host.shell) this.payInStore(order);
    else Toast.show(t('UI_STANDARD_70'));
  }

  /** Claims what was paid for but never given. */
  check(): void {
    ask({ post: ServerMsg.pay_check, quiet: true, done: ({ orderNo }) => this.claimAll(orderNo) });
  }

  /** Asks every second whether an order was paid, and claims it; a later order ends the questions about this one. */
  checkOrder(order: string): void {
    if (this.claimed.now.has(order)) return;
    this.poll?.cancel();
    ViewManager._ins.showLoading(t('pay1'));
    let tick = 0;
    const poll = realTimers.add(
      // What a former login still asks for, the next one's hub claims.
      session.bound(() => {
        tick++;
        if (tick === LAST_TICK) {
          ViewManager._ins.hideLoading();
          Toast.show(t('pay2'));
        } else if (order) ask({ post: path, body: { orderNo: order }, quiet: true, done: answered });
      }),
      1,
      LAST_TICK,
    );
    const path = isSdkBuild() ? ServerMsg.pay_quill_check_order : ServerMsg.pay_brisk_check_order;
    const answered = ({ status }: { status: number }) => {
      if (status !== PAID) return;
      poll.cancel();
      if (this.poll === poll) ViewManager._ins.hideLoading();
      this.getReward(order);
    };
    this.poll = poll;
  }

  getReward(order: string): void {
    const { now: claimed } = this.claimed;
    if (claimed.has(order)) return;
    claimed.add(order);
    this.claim(ServerMsg.pay_reward, { order }, () => claimed.delete(order));
  }

  private claim(path: PostPath, body: Fields, onFail?: () => void): void {
    fetchGoods(path, body, this.lastPayCall, onFail);
  }

  private claimAll(orders: readonly string[] = []): void {
    for (const order of orders) this.getReward(order);
  }

  private payOverSdk(body: Fields): void {
    const hide = () => ViewManager._ins.hideLoading();
    ViewManager._ins.showLoading(t('HOST_TIP_3'), undefined, () => {
      this.check();
      hide();
    });
    const opened = (order: HostOrder) => {
      if (order.orderNo?.length) {
        hide();
        this.claimAll(order.orderNo);
        return;
      }
      let isOver = false;
      const end = (tell: () => void) => () => {
        if (isOver) return;
        isOver = true;
        hide();
        tell();
      };
      const paid = end(() => this.checkOrder(order.cpOrderSn!));
      const failed = end(() => Toast.show(t('HOST_TIP_4')));
      if (host.api.payOrder) host.api.payOrder(order, paid, failed);
      else failed();
    };
    ask({ post: ServerMsg.pay_quill_create_order, body, done: opened, fail: hide });
  }

  private payInStore(body: Fields): void {
    nativeShell.adjustClickLog('payClick');
    const opened = ({ gameServerId, cpOrderId, channelOrderId, totalFee, currency }: StoreOrder) => {
      I18Global.lastPayOrder = cpOrderId;
      host.shell?.payAction?.({
        serverId: gameServerId,
        orderId: cpOrderId,
        channelOrderId,
        price: totalFee,
        productId: channelOrderId,
        currency,
        uid: GameData.PlayerData.uid,
      });
    };
    ask({ post: ServerMsg.pay_brisk_create_order, body, done: opened });
  }
}

features.claimPaidOrders = () => PayManager._ins.check();
