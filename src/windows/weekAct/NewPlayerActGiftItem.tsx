/*
 * Makes the lists of gifts for cleared chapters and for days with a purchase, and draws one such
 * gift as a card. chapterGifts and topUpGifts bring two config tables with different player data
 * into the one Gift form, so NewPlayerActGiftItem need not know which list it serves: the request
 * to send and the look of an unreached gift come with the data. A claim starts from a reward or
 * from the button and names the event on which the view builds its list again.
 */
import { BaseItem } from '../../base/BaseItem';
import { dressButton } from '../../common/dressButton';
import { Gauge, Heading, Panel, TextButton } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { GotoType } from '../../data/GameEnum';
import { transResDataToList } from '../../data/rewards';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, type ProgressBar, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { gotoView } from '../../manager/jumps';
import type { ComButton } from '../../module/exBtn/ComButton';
import type { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { chaptersCleared } from './newcomer';

/** A gift for reaching something. */
export interface Gift {
  id: number;
  text: string;
  count: number;
  need: number;
  isClaimed: boolean;
  rewardType: string[];
  rewardNum: number[];
  /** The request that claims it. */
  path: PostPath;
  /** What stands beside a gift that is not reached yet. */
  button?: 'shop' | 'locked';
}

/**
 * Each gift has the same count, the chapters cleared, and its own need from taskNum[1]. Claimed
 * gifts sink to the end, and within both groups lower ids come first: with gift 1 claimed, the
 * order is 2, 3, 1. map has made a new array, so sort leaves the config table as it was.
 */
export function chapterGifts(): Gift[] {
  return DataCfg.newbieThroughs
    .map(({ id, des, taskNum, rewardType, rewardNum }) => ({
      id,
      rewardType,
      rewardNum,
      path: ServerMsg.newbie_through,
      text: t(des, taskNum[1]!),
      count: chaptersCleared(),
      need: taskNum[1]!,
      isClaimed: !!GameData.NewbieData.throughGot[id],
    }))
    .sort((a, b) => Number(a.isClaimed) - Number(b.isClaimed) || a.id - b.id);
}

/** The next day's gift leads to the shop, unless today's purchase has been made. */
export function topUpGifts(): Gift[] {
  const { paymentDay, paymentGot, gotoPayment } = GameData.NewbieData;
  // With paymentDay 2 and gotoPayment set, the gift of day 3 leads to the shop and day 4 is
  // locked. Days 1 and 2 get 'locked' as well, but as reached gifts they do not show it.
  return DataCfg.newbiePayments.map(({ id, day, rewardType, rewardNum }) => ({
    id,
    rewardType,
    rewardNum,
    path: ServerMsg.newbie_payment,
    text: t('JCFL_11', day),
    count: paymentDay,
    need: day,
    isClaimed: !!paymentGot[id],
    button: gotoPayment && day === paymentDay + 1 ? 'shop' : 'locked',
  }));
}

export class NewPlayerActGiftItem extends BaseItem<Gift> {
  des!: RichText;
  bar!: ProgressBar;
  countLab!: Label;
  rewards!: BaseContent;
  btn!: ComButton;
  lock!: Node;

  private get canClaim(): boolean {
    return !this.data.isClaimed && this.data.count >= this.data.need;
  }

  override onData(): void {
    const { text, count, need, isClaimed, rewardType, rewardNum, button } = this.data;
    const { canClaim } = this;
    this.des.text = `<b>${text}</b>`;
    this.bar.progress = count / need;
    this.countLab.text = `${count}/${need}`;
    const state = { isClaimable: canClaim, isClaimed, claim: () => this.claim() };
    this.rewards.setData(transResDataToList(rewardType, rewardNum, true).map((card) => ({ ...card, ...state })));
    // An unreached chapter gift has no button value, so neither the button nor the lock appears
    // beside it.
    const isOpen = isClaimed || canClaim || button === 'shop';
    this.btn.node.active = isOpen;
    this.lock.active = !!button && !isOpen;
    if (isClaimed) dressButton(this.btn, 'grey', t('UI_STANDARD_60'), false);
    else dressButton(this.btn, canClaim ? 'primary' : 'confirm', t(canClaim ? 'TASK_INFO_8' : 'TASK_INFO_7'));
  }

  private claim(): void {
    const { id, path } = this.data;
    act(this, { post: path, body: { id }, reward: true, event: EventConst.NEW_PLAYER_ACT_UPDATE_VIEW });
  }

  /**
   * Asks canClaim again, because the one button serves both for claiming and for going to the
   * shop.
   */
  onClickBtn(): void {
    if (this.canClaim) this.claim();
    else gotoView(GotoType.Shop);
  }
}

export default prefab(
  NewPlayerActGiftItem,
  <Panel kind="card" width={706} height={184}>
    <RichText bind="des" fontSize={25} maxWidth={420} anchorX={0} x={-326} y={56} color={colors.ink} />
    <Gauge bind="bar" width={210} height={28} x={222} y={56}>
      <Heading bind="countLab" font="text" size={20} width={160} height={28} />
    </Gauge>
    <RewardStrip bind="rewards" width={440} scale={0.86} x={-130} y={-28} />
    <TextButton bind="btn" width={180} height={80} size={28} x={230} y={-24} onClick="onClickBtn" />
    <Sprite bindNode="lock" picture={pictures.lock} width={64} height={64} x={230} y={-24} />
  </Panel>,
);
