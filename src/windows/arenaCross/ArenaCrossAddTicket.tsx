/*
 * Offers arena tickets for a video or for diamonds. Both buttons end in addTicket, which posts the
 * chosen kind and then redraws the remaining counts from GameData.ArenaCrossData. Holders of the
 * pass skip the video, and the button's look and its click each ask isHaveVIP anew.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { EGoToPlayCardType, PlayCardNode } from '../../common/PlayCardNode';
import { colors } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { isHaveVIP } from '../../data/playPass';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { AdManager } from '../../platform/AdManager';

/** More tickets, for a video or for diamonds. */
export class ArenaCrossAddTicket extends BaseView {
  remainAd!: Label;
  remainBuy!: Label;
  btnAdGot!: Node;
  btnLab!: Label;
  btnIconAd!: Node;
  btnBuyCost!: Label;
  playCard!: PlayCardNode;

  override onOpen(): void {
    this.updateVip();
    this.updateBtns();
  }

  private updateVip(): void {
    const isFree = isHaveVIP();
    setText(this.btnLab, isFree ? 'ZHD_INFO_4' : 'CLUB_UI_7');
    this.btnIconAd.active = !isFree;
    // The card gets updateVip as its callback, so a change made through it can turn the video
    // button into the free one while the window stays open.
    this.playCard.init(EGoToPlayCardType.ArenaCrossAddTicket, () => this.updateVip());
  }

  /**
   * Reads the shared state and not an answer, so after a purchase the new counts must already be
   * stored there. Only the video button turns grey at 0.
   */
  private updateBtns(): void {
    const { videoBuyRemain, diamondBuyRemain, diamondBuyPrice } = GameData.ArenaCrossData;
    this.remainAd.text = t('UI_SUMMON_6', videoBuyRemain);
    this.remainBuy.text = t('UI_SUMMON_6', diamondBuyRemain);
    setGrey(this.btnAdGot, videoBuyRemain <= 0);
    this.btnBuyCost.text = diamondBuyPrice;
  }

  /**
   * type is the server's word for how the ticket is paid: playCard, share, video or diamond.
   */
  private addTicket(type: string): void {
    act(this, { post: ServerMsg.ranking_buy_ticket, body: { type }, reward: true, then: () => this.updateBtns() });
  }

  onClickBtnAdGot(): void {
    // Tested before the pass, so pass holders are bound by the same remaining count.
    if (GameData.ArenaCrossData.videoBuyRemain <= 0) {
      Toast.show(t('UI_STANDARD_50'));
    } else if (isHaveVIP()) this.addTicket('playCard');
    else {
      // The ticket is asked for in the callback, not on the click; its share flag decides whether
      // the claim is posted as share or as video.
      AdManager.showVideo(({ share }) => this.addTicket(share ? 'share' : 'video'), null, 'arena');
    }
  }

  onClickBtnBuyGot(): void {
    this.addTicket('diamond');
  }
}

/**
 * One row of the window. bind must name a Label field of ArenaCrossAddTicket, here remainAd or
 * remainBuy, and the children supply the button, whose handler is found by name as well.
 */
const Offer = ({ text, bind, children }: { text: TextKey; bind: string; children: any }) => (
  <Panel kind="row" width={580} height={140}>
    <Sprite picture="images/commonItem/icon_rankBattleTicket" width={92} height={92} x={-226} />
    <Words text={text} font="title" size={28} width={220} height={40} x={-60} y={22} align="left" />
    <Words bind={bind} size={23} width={220} height={36} x={-60} y={-22} align="left" color={colors.inkSoft} />
    {children}
  </Panel>
);

export default prefab(
  ArenaCrossAddTicket,
  <Dialog title="RANK_INFO_02" width={650} spacing={16}>
    <Offer text="JJC_INFO_31" bind="remainAd">
      <TextButton bindNode="btnAdGot" labelBind="btnLab" kind="confirm" width={190} x={180} onClick="onClickBtnAdGot">
        <Sprite bindNode="btnIconAd" picture="images/kit/video" width={42} height={42} x={-78} y={34} />
      </TextButton>
    </Offer>
    <Offer text="JJC_INFO_32" bind="remainBuy">
      <TextButton text="UI_STANDARD_12" width={190} x={180} y={20} height={76} size={28} onClick="onClickBtnBuyGot" />
      <Sprite picture="images/commonItem/icon_diamond" width={36} height={36} x={156} y={-42} />
      <Words bind="btnBuyCost" font="title" size={25} x={200} y={-42} />
    </Offer>
    <PlayCardNode bind="playCard" />
  </Dialog>,
);
