import { isOnWX } from '../data/builds';
import { GameData } from '../data/GameData';
import { Global } from '../data/Global';
import { assets, reportError } from '../engine';
import { host, type ShareCard } from '../manager/host';
import { ViewManager } from '../manager/ViewManager';
import { ViewType } from '../manager/ViewType';
import { t } from '../module/i18n/i18n';
import type { TextKey } from '../module/i18n/TextKey';

const TITLE = 'HOST_TIP_5';
const TOO_QUICK = 'HOST_TIP_6';
const TO_A_GROUP = 'HOST_TIP_7';
const TO_OTHERS = 'HOST_TIP_8';

/** Of the shares that lasted long enough, these still fail: the host does not tell whom the card went to. */
const DOUBTED_SHARE = 0.3;

export interface ShareRequest {
  title?: string;
  imageUrl?: string;
  /** More for the card's query. */
  params?: string;
  onSuccess?: () => void;
  onFail?: () => void;
  /** Every outcome counts. */
  noFail?: boolean;
}

/** Cards that lead others into the game. Whether one was sent is judged by the time that the player was away. */
export class ShareManager {
  private static instance: ShareManager | null = null;
  static get _ins(): ShareManager {
    ShareManager.instance ??= new ShareManager();
    return ShareManager.instance;
  }

  private request: ShareRequest = {};
  private lastFail = false;

  /** After the login: what the host's own menu sends. */
  init(): void {
    const { api } = host;
    api.showShareMenu?.();
    const { desc, img } = this.anyCard();
    const { uid, shareCode, channel } = GameData.PlayerData;
    const query = `shareType=relay&uid=${uid}&shareCode=${shareCode}&channel=${channel}`;
    api.onShareAppMessage?.({ title: desc, imageUrl: img, query });
    if (Global.isWX || Global.isQQ) api.onShareMessageToFriend?.();
    // That host shows a card without its picture when it isn't there yet.
    if (Global.isQQ)
      for (const { img } of GameData.PlayerData.shareConfigs ?? []) assets.picture(img).catch(reportError);
  }

  share(request: ShareRequest): void {
    if (!isOnWX()) return;
    const { desc, img } = this.anyCard();
    this.request = { ...request, title: request.title || desc, imageUrl: request.imageUrl || img };
    this.shareAppMessage();
  }

  private anyCard(): { desc: string; img: string } {
    const cards = GameData.PlayerData.shareConfigs ?? [];
    return cards[Math.floor(Math.random() * cards.length)] ?? { desc: t(TITLE), img: '' };
  }

  private shareAppMessage(): void {
    const { title = t(TITLE), imageUrl = '', params = '' } = this.request;
    const { uid, shareCode, channel } = GameData.PlayerData;
    Global.shareTime = Date.now();
    Global.isShare = true;
    const query = `uid=${uid}&shareCode=${shareCode}&channel=${channel}&${params}`;
    const card: ShareCard = { title, imageUrl, query };
    host.api.shareAppMessage?.(card);
  }

  /** The player is back from sharing. */
  shareBack(): void {
    const away = Date.now() - Global.shareTime;
    const { shareLimitTime, shareLimitMinTime } = GameData.EnvConf;
    const long = Number.parseInt(shareLimitTime, 10) || 2500;
    const short = Number.parseInt(shareLimitMinTime, 10) || 1800;
    if (away < short) this.fail(TOO_QUICK);
    else if (away < long) this.failOnce(TO_A_GROUP);
    else if (Math.random() < DOUBTED_SHARE) this.failOnce(TO_OTHERS);
    else this.succeed();
  }

  private succeed(): void {
    this.lastFail = false;
    this.request.onSuccess?.();
  }

  /** Nobody fails twice in a row for the same doubt. */
  private failOnce(reason: TextKey): void {
    if (this.lastFail) this.succeed();
    else if (this.fail(reason)) this.lastFail = true;
  }

  private fail(reason: TextKey): boolean {
    if (this.request.noFail) {
      this.succeed();
      return false;
    }
    const title = t('UI_STANDARD_25');
    const content = t(reason);
    const confirmText = t('HOST_TIP_9');
    const onConfirm = () => this.shareAppMessage();
    const onCancel = () => this.request.onFail?.();
    if (host.api.showModal) host.api.showModal({ title, content, confirmText, onConfirm, onCancel });
    else {
      const data = { title, des: content, btnLab: confirmText, showCloseBtn: true };
      ViewManager._ins.showView(ViewType.CommonTipView, {
        data: { ...data, callback: onConfirm, closeCallBack: onCancel },
        onFail: onCancel,
      });
    }
    return true;
  }
}
