/*
 * Shows what a video box may contain and claims it for the player. The button leads to one of two
 * paths: holders of the pass claim at once, others after the ad manager calls back. Both end in
 * the same request, which differs only in the `type` it sends. After success the window closes,
 * and the shop is told through the refresh event.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, Heading, Words } from '../../common/kit';
import { EGoToPlayCardType, PlayCardNode } from '../../common/PlayCardNode';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { isHaveVIP } from '../../data/playPass';
import { type RewardItem, transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { DailyDealSlotsRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { AdManager } from '../../platform/AdManager';
import type { Deal } from './VarietyShopItem';

/** Something that a box may hold. */
export class VarietyShopBuyAdRwdItem extends BaseItem<RewardItem & { isMust: boolean }> {
  card!: CommonRewardItem;
  must!: Node;

  override onData(): void {
    // Works on a copy, so the preview flag does not end up in the record that the list owns.
    this.card.data = { ...this.data, canPreview: true };
    this.must.active = this.data.isMust;
  }
}
prefab(
  VarietyShopBuyAdRwdItem,
  <node width={130} height={166}>
    <CommonRewardItem bind="card" y={18} />
    <Sprite bindNode="must" picture={pictures.pill} width={146} height={38} y={-62}>
      <Heading text="ZHD_INFO_9" font="text" size={19} width={134} height={28} color={colors.gold} />
    </Sprite>
  </node>,
);

/** A box that opens for a video. */
export class VarietyShopBuyAdView extends BaseView<{ cfg: DailyDealSlotsRow; data: Deal; idx: number }> {
  nameLab!: Label;
  des!: RichText;
  box!: Sprite;
  rewards!: BaseContent;
  remainLab!: Label;
  /** Reviewers of this edition ask for it. */
  reviewTip!: Node;
  btnLab!: Label;
  videoIcon!: Node;
  playCard!: PlayCardNode;

  override onOpen(): void {
    const { cfg, data } = this.data;
    this.nameLab.text = t(cfg.typeName2);
    this.reviewTip.active = Global.isTTTOVA && Global.isAudit;
    this.des.text = t(cfg.typeDescription2);
    this.box.picture = `images/windows/setting/ui/varietyShop/variety_box_${cfg.icon}`;
    // Rewards and probabilities are matched by index, so both columns must keep the same order. A
    // probability of 1 or more marks a certain reward; 0.25 leaves the mark off, and so does a
    // missing entry, because comparing undefined with 1 gives false.
    this.rewards.setData(
      transResDataToList(cfg.typeIcon2, cfg.typeNumber2).map((item, i) => ({
        ...item,
        isMust: cfg.randomProbability[i]! >= 1,
      })),
    );
    this.remainLab.text = t('UI_SUMMON_6', data.remainCnt);
    this.refreshPlayCardNode();
  }

  /**
   * Draws all that depends on the pass. It hands itself to the card node as a callback, so that
   * the button can change from video to free claim while the window stays open.
   */
  private refreshPlayCardNode(): void {
    const asksVideo = !isHaveVIP();
    this.videoIcon.active = asksVideo;
    setText(this.btnLab, asksVideo ? 'TASK_INFO_8' : 'ZHD_INFO_4');
    this.playCard.init(EGoToPlayCardType.VarietyShopBuyAdView, () => this.refreshPlayCardNode());
  }

  /**
   * `type` names how the box was earned: 'playCard', 'video' or 'share'. `idx` is the place of the
   * deal counted from 1, as the shop card passes it.
   */
  private claim(type: string): void {
    act(this, {
      post: ServerMsg.grocery_daily_deal,
      body: { id: this.data.idx, type },
      reward: true,
      event: EventConst.VARIETY_SHOP_VIEW_REFRESH,
      then: () => this.close(),
    });
  }

  onClickBtnBuy(): void {
    const { cfg, idx } = this.data;
    // The cooldown is kept per position. A missing table or entry counts as 0, which lets the
    // claim go on. It is asked before the pass, so holders of the pass have to wait too.
    if ((GameData.VarietyData.dailyVideoCoolDown?.[cfg.positionId] ?? 0) > 0) {
      Toast.show(t('UI_STANDARD_48'));
    } else if (isHaveVIP()) this.claim('playCard');
    else {
      // The claim is sent only from this callback, not when the video is started. The last
      // argument differs per place: the third deal gives "variety3".
      AdManager.showVideo(({ share }) => this.claim(share ? 'share' : 'video'), null, `variety${idx}`);
    }
  }
}

export default prefab(
  VarietyShopBuyAdView,
  <Dialog titleBind="nameLab" width={640}>
    <Sprite bind="box" width={216} height={192} />
    <RichText bind="des" fontSize={25} maxWidth={560} align="center" color={colors.ink} />
    <Words text="ZHD_INFO_8" font="title" size={26} width={500} height={36} />
    <Layout
      direction="row"
      width={590}
      height={166}
      spacing={16}
      with={<BaseContent bind="rewards" item={VarietyShopBuyAdRwdItem} />}
    />
    <Words bind="remainLab" size={24} width={500} height={34} color={colors.inkSoft} />
    <Words bindNode="reviewTip" text="HOST_TIP_28" size={22} width={540} height={32} color={colors.inkSoft} />
    <ComButton width={280} height={88} onClick="onClickBtnBuy" with={<Sprite picture={pictures.button.primary} />}>
      <Layout direction="row" width={250} height={60} spacing={8} y={4}>
        <Sprite bindNode="videoIcon" picture="images/windows/shop/video" width={46} height={46} />
        <Heading bind="btnLab" size={32} />
      </Layout>
    </ComButton>
    <PlayCardNode bind="playCard" />
  </Dialog>,
);
