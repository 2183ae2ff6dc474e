import { isMiniGame, isSdkBuild } from '../data/builds';
import { DataProxy } from '../data/DataProxy';
import { GameData } from '../data/GameData';
import { Global, I18Global } from '../data/Global';
import { ServerMsg } from '../data/ServerMsg';
import { realTimers, type TimerHandle } from '../engine';
import { features } from '../manager/features';
import { host } from '../manager/host';
import { nativeShell } from '../manager/nativeHooks';
import { Http } from '../manager/network/Http';
import { getRewardShow } from '../manager/openers';
import { Toast } from '../manager/Toast';
import { ViewManager } from '../manager/ViewManager';
import { t } from '../module/i18n/i18n';
import { formBody } from '../module/tools/form';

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

  /** Shows and merges what was bought. */
  static deliver(answer: any, onBought?: (answer: any) => void): void {
    if (Object.keys(answer.rewards ?? {}).length > 0) getRewardShow(answer);
    else Toast.show(t('SHOP_FUFEI48'));
    DataProxy.updateData(answer);
    onBought?.(answer);
  }

  pay({ productId, id, cid = [], callback }: Purchase): void {
    this.lastPayCall = callback;
    const order = formBody({ productId, id: id ?? '', cid: `[${cid.join(',')}]` });
    if (!isMiniGame() && !host.shell && !Global.isH5) this.claim(ServerMsg.shop_buy, order);
    else if (DataProxy.getPurchaseInfo(productId)?.commodityPrice === 0) {
      this.claim(ServerMsg.pay_free, formBody({ productId }));
    } else if (isSdkBuild()) this.payOverSdk(order);
    else if (host.shell) this.payInStore(order);
    else Toast.show(t('UI_STANDARD_70'));
  }

  /** Claims what was paid for but never given. */
  check(): void {
    Http._ins.postReq(ServerMsg.pay_check, '', ({ orderNo }) => this.claimAll(orderNo));
  }

  /** Asks every second whether an order was paid, and claims it; a later order ends the questions about this one. */
  checkOrder(order: string): void {
    this.poll?.cancel();
    ViewManager._ins.showLoading(t('pay1'));
    let tick = 0;
    let isClaimed = false;
    const poll = realTimers.add(
      () => {
        tick++;
        if (tick === LAST_TICK) {
          ViewManager._ins.hideLoading();
          Toast.show(t('pay2'));
        } else if (order) Http._ins.postReq(path, formBody({ orderNo: order }), answered);
      },
      1,
      LAST_TICK,
    );
    const path = isSdkBuild() ? ServerMsg.pay_quill_check_order : ServerMsg.pay_brisk_check_order;
    const answered = ({ status }: { status: number }) => {
      if (status !== PAID || isClaimed) return;
      isClaimed = true;
      poll.cancel();
      if (this.poll === poll) ViewManager._ins.hideLoading();
      this.getReward(order);
    };
    this.poll = poll;
  }

  getReward(order: string): void {
    this.claim(ServerMsg.pay_reward, formBody({ order }));
  }

  private claim(path: string, form: string): void {
    Http._ins.postReq(path, form, (answer) => PayManager.deliver(answer, this.lastPayCall));
  }

  private claimAll(orders: readonly string[] = []): void {
    for (const order of orders) this.getReward(order);
  }

  private payOverSdk(form: string): void {
    const hide = () => ViewManager._ins.hideLoading();
    ViewManager._ins.showLoading(t('HOST_TIP_3'), undefined, () => {
      this.check();
      hide();
    });
    const opened = (order: any) => {
      if (order.orderNo?.length) {
        hide();
        this.claimAll(order.orderNo);
        return;
      }
      const paid = () => {
        hide();
        this.checkOrder(order.cpOrderSn);
      };
      const failed = () => {
        hide();
        Toast.show(t('HOST_TIP_4'));
      };
      if (host.api.payOrder) host.api.payOrder(order, paid, failed);
      else failed();
    };
    Http._ins.postReq(ServerMsg.pay_quill_create_order, form, opened, hide);
  }

  private payInStore(form: string): void {
    nativeShell.adjustClickLog('payClick');
    Http._ins.postReq(ServerMsg.pay_brisk_create_order, form, (order) => {
      const { gameServerId, cpOrderId, channelOrderId, totalFee, currency } = order;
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
    });
  }
}

features.claimPaidOrders = () => PayManager._ins.check();
