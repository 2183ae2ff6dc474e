/*
 * Sells the packs of the current round and keeps their purchase counts up to date. Table rows are
 * joined with the counts from the server to make the cards; a purchase sends new counts by event,
 * and other renewals fetch them again. The view remembers the round it has drawn and compares it
 * every second with the game data, so a change of round leads to a reload.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { FullScreen, Heading } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { transResDataToList } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import type { LinkageGiftsRow } from '../../../data/tables';
import { type Label, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { hideTopCoinView, showStarDiamonds } from '../../../manager/openers';
import { Refetch } from '../../../manager/Refetch';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { TimeLabelType } from '../../../module/tools/time';
import { type Pack, PackCard, PackItem } from '../../shop/PackItem';
import { shopBuy } from '../../shop/ShopCtl';
import { endsIn } from '../EndsIn';
import { fairRound } from './fair';

/**
 * The table row plus how often this player has bought it, which the table can't know.
 */
type GiftRow = LinkageGiftsRow & { _buyCnt: number };

/** A pack of the round. */
export class LKGiftItem extends PackItem<GiftRow> {
  protected override get pack(): Pack {
    const { giftBagName, productIdentifying, buyNum, _buyCnt, discount, rewardType, rewardNum } = this.data;
    // A limit of 3 with 1 bought leaves 2. More purchases than the limit still give 0, and 0 marks
    // the pack as sold out and its rewards as claimed.
    const left = Math.max(0, buyNum - _buyCnt);
    return {
      title: giftBagName,
      product: productIdentifying,
      isSoldOut: left === 0,
      paid: discount || undefined,
      limit: t('SC_TH_INFO_5', left),
      rewards: transResDataToList(rewardType, rewardNum, true).map((card) => ({ ...card, isClaimed: left === 0 })),
    };
  }

  /**
   * The new counts travel with the first event, so the open view can redraw without asking the
   * server again; the main view is told separately.
   */
  onClickBuy(): void {
    shopBuy(this.data.productIdentifying, ({ lPkg }) => {
      EventCenter.dispatchEvent(EventConst.LK_UPDATE_GIFT_VIEW, lPkg);
      EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_VIEW);
    });
  }
}
prefab(LKGiftItem, <PackCard />);

/** What the round sells for money. */
export class LKGiftView extends BaseView<{ lPkg: { hasBuy: Record<string, number> } }> {
  hero!: Sprite;
  remainLab!: Label;
  list!: BaseList<GiftRow>;
  /** Whose packs these are. */
  private round = 0;
  /**
   * Fed by `updateRemain` with 1 while the drawn round is current and 0 once it is not.
   */
  private readonly nextRound = new Refetch(() => this.reload());

  protected override events() {
    return { [EventConst.LK_UPDATE_GIFT_VIEW]: this.updateList, [EventConst.EVENTS_RENEWED]: this.reload };
  }

  override onOpen(): void {
    // The rows need `data.lPkg`, which the opener must therefore supply.
    this.list.setDataProviderDelay(this.rows, 0.1);
    this.drawRound();
    this.schedule(this.updateRemain, 1);
    // The schedule first fires after a second, so the label is filled by hand here.
    this.updateRemain();
    showStarDiamonds(this, true);
  }

  override onClose(): void {
    // Takes down the coin display that `onOpen` put up for this view.
    hideTopCoinView(this);
  }

  private drawRound(): void {
    // Kept for the comparison in `updateRemain`. It has to be set together with the banner, or the
    // view would count as current under an old picture.
    this.round = fairRound();
    this.hero.picture = `images/windows/weekAct/banner_libao${this.round}`;
  }

  /**
   * Joined afresh at every read, so a list refresh sees the latest counts. A product missing from
   * `hasBuy` has been bought 0 times.
   */
  private get rows(): GiftRow[] {
    const { hasBuy } = this.data.lPkg;
    return DataProxy.getLKBPGiftCfg(fairRound()).map((row) => ({
      ...row,
      _buyCnt: hasBuy[row.productIdentifying] ?? 0,
    }));
  }

  private updateList(lPkg?: LKGiftView['data']['lPkg']): void {
    // Counts sent with the event replace the old ones at once. Without them a reload is started,
    // and the list is redrawn with the known counts until the answer comes.
    if (lPkg) this.data = { lPkg };
    else this.reload();
    this.list.refreshItems(this.rows);
  }

  private reload(): void {
    act(this, {
      post: ServerMsg.linkage_buy_package,
      then: (answer) => {
        // Must come first, because `rows` reads its counts from `data`.
        this.data = answer;
        this.drawRound();
        this.list.refreshItems(this.rows);
      },
      quiet: true,
    });
  }

  private updateRemain(): void {
    const { linkage } = GameData.linkageData;
    // Without a round there is no end time to show and nothing to compare, so the label stays as
    // it is.
    if (!linkage) return;
    this.remainLab.text = endsIn(linkage.roundValid, TimeLabelType.AllTimeNoSecond);
    // After a reload `drawRound` has stored the new round, and the tick goes back to 1.
    this.nextRound.tick(linkage.round === this.round ? 1 : 0);
  }
}

export default prefab(
  LKGiftView,
  <FullScreen title="LK_TXMS_INFO_3" background="images/windows/shop/background_fair">
    <Sprite bind="hero" width={710} height={230} top={146} centerX={0}>
      <Heading text="activity_dan_info_25" size={38} width={380} height={54} x={-140} y={26} align="left" />
      <Sprite picture={pictures.pill} width={400} height={46} x={-140} y={-78}>
        <Heading bind="remainLab" font="text" size={23} width={370} height={34} />
      </Sprite>
    </Sprite>
    <node
      left={22}
      right={22}
      top={388}
      bottom={126}
      with={<BaseList bind="list" item={LKGiftItem} spacing={14} top={22} bottom={16} />}
    />
  </FullScreen>,
);
