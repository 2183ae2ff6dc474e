/*
 * Shows the stock of one round as a grid of goods and hands a tapped one to the buying window. The
 * view's data holds the server's stock; the rows getter joins it with the shop table, and the list
 * gives each row to an item. A reload and the shop's refresh event both end in refresh, which
 * swaps the stock before it works out the rows again. A timer compares the stock's round with the
 * one in GameData, so that goods of a past round can be replaced.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { CommonItem } from '../../../common/CommonItem';
import { Band, FullScreen, Heading, Panel, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { ShopKeeper } from '../../../common/ShopKeeper';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import type { FairStock } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import type { LinkageShopsRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { Refetch } from '../../../manager/Refetch';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { VarietyToggleKey } from '../../setting/variety';
import { endsIn } from '../EndsIn';
import { ROUNDS } from './fair';

/**
 * The table row also carries what the player has bought and the round of the stock, so an item can
 * fill the buying window from its own data alone.
 */
type GoodsRow = LinkageShopsRow & { _buyCnt: number; _round: number };

/** Something that the merchant trades for forge stones. */
export class LKShopItem extends BaseItem<GoodsRow> {
  card!: CommonItem;
  buy!: Node;
  coin!: Sprite;
  priceLab!: Label;
  soldOut!: Node;
  leftLab!: Label;

  /**
   * Purchases still allowed, never below zero: a limit of 3 with 1 bought leaves 2, with 5 bought
   * 0. The grey icon, the price button, the banner and the tap all follow this number.
   */
  private get left(): number {
    return Math.max(0, this.data.exchangeTime - this.data._buyCnt);
  }

  override onData(): void {
    const { itmeID, number, exchangeItem, exchangeNumber } = this.data;
    const { left } = this;
    this.card.data = { type: itmeID, num: number, isGray: !left };
    this.buy.active = left > 0;
    this.soldOut.active = !left;
    this.coin.picture = paths.getItemIcon(exchangeItem);
    this.priceLab.text = formatNum(exchangeNumber);
    this.leftLab.text = t('LK_TXMS_INFO_12', left);
  }

  onClickBtnItem(): void {
    const { itmeID, number, exchangeItem, exchangeNumber, positionId, _round } = this.data;
    // Sold out goods still take taps, so the tap ends here with a message and the buying window
    // never gets a remainCnt of 0.
    if (!this.left) {
      Toast.show(t('UI_STANDARD_50'));
      return;
    }
    ViewManager._ins.showView(ViewType.VarietyShopBuyView, {
      data: {
        coinType: exchangeItem,
        needCnt: exchangeNumber,
        idx: positionId,
        shopType: VarietyToggleKey.LK,
        type: itmeID,
        num: number,
        isFree: false,
        round: _round,
        remainCnt: this.left,
      },
    });
  }
}
prefab(
  LKShopItem,
  <ComButton width={218} height={268} pressScale={0.97} onClick="onClickBtnItem">
    <Panel kind="card" left={0} right={0} top={0} bottom={0} />
    <CommonItem bind="card" y={60} />
    <Words bind="leftLab" size={20} width={200} height={30} y={-20} color={colors.inkSoft} />
    <Band bindNode="soldOut" text="ZHD_INFO_7" size={22} width={180} height={60} y={-82} />
    <Sprite bindNode="buy" picture={pictures.button.confirm} width={190} height={72} y={-82}>
      <Layout direction="row" width={170} height={50} spacing={6} y={4}>
        <Sprite bind="coin" width={42} height={42} />
        <Heading bind="priceLab" size={28} />
      </Layout>
    </Sprite>
  </ComButton>,
);

/** The merchant of the fair, with other goods in every round. */
export class LKShopView extends BaseView<{ lPackage: FairStock }> {
  coin!: CoinPill;
  remainLab!: Label;
  list!: BaseList<GoodsRow>;
  private readonly nextRound = new Refetch(() => this.reload());

  protected override events() {
    return { [EventConst.VARIETY_SHOP_VIEW_REFRESH]: this.refresh, [EventConst.EVENTS_RENEWED]: this.reload };
  }

  /**
   * Needs data.lPackage to be set already, since both the rows and the countdown read it.
   */
  override onOpen(): void {
    this.list.setDataProvider(this.rows);
    this.schedule(this.updateRemain, 1);
    this.showState();
  }

  private get rows(): GoodsRow[] {
    const { round, hasBuy } = this.data.lPackage;
    // Only rows whose timeNum equals the stock's round are kept. hasBuy is keyed by positionId,
    // and a position without an entry counts as 0 bought. The spread copies each row, so the
    // shared table gains no fields.
    return DataCfg.linkageShops
      .filter(({ timeNum }) => timeNum === round)
      .map((row) => ({ ...row, _buyCnt: hasBuy[row.positionId] ?? 0, _round: round }));
  }

  private reload(): void {
    act(this, { post: ServerMsg.linkage_shop_show, then: ({ lPackage }) => this.refresh(lPackage), quiet: true });
  }

  /**
   * Called without a stock, it keeps the current one and only works out the rows again. A new
   * stock must be stored first, because the rows getter reads it from data.
   */
  private refresh(lPackage?: FairStock): void {
    if (lPackage) this.data = { lPackage };
    this.list.refreshItems(this.rows);
    this.showState();
  }

  private showState(): void {
    // The currency is that of the first row in the whole table, whatever the round, with
    // HearthStone for an empty table.
    this.coin.data = { type: DataCfg.linkageShops[0]?.exchangeItem ?? ResourceType.HearthStone, num: 0 };
    this.updateRemain();
  }

  private updateRemain(): void {
    const { linkage } = GameData.linkageData;
    if (!linkage) return;
    const { round, roundValid } = linkage;
    const type = TimeLabelType.AllTimeNoSecond;
    this.remainLab.text =
      round >= ROUNDS ? endsIn(roundValid, type) : t('LK_TXMS_INFO_13', formatTime(roundValid, type));
    // The stock is out of date once its round differs from the running one: with goods of round 2
    // while linkage says 3, tick gets 0; as long as they match it gets 1.
    this.nextRound.tick(round === this.data.lPackage.round ? 1 : 0);
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.LKShopHelpView);
  }
}

/** Three rows of goods. */
const GOODS = 872;

/**
 * The goods reach up to 116 + 872 = 988, and the keeper and the pills start just above, at 990 and
 * 1002. Three items of 268 with two gaps of 16 and margins of 14 need 864 of the 872.
 */
export default prefab(
  LKShopView,
  <FullScreen title="LK_TXMS_INFO_31" background="images/windows/shop/background_fair" onClickHelp="onClickHelp">
    <ShopKeeper stall="fair" heroId={111} left={0} right={0} top={20} bottom={118 + GOODS} />
    <Sprite picture={pictures.pill} left={22} bottom={130 + GOODS} width={420} height={52}>
      <Heading bind="remainLab" font="text" size={24} width={390} height={36} />
    </Sprite>
    <CoinPill bind="coin" right={22} bottom={130 + GOODS} />
    <node
      width={706}
      centerX={0}
      height={GOODS}
      bottom={116}
      with={
        <BaseList
          bind="list"
          item={LKShopItem}
          layoutType="GIRD"
          spacingX={22}
          spacingY={16}
          top={14}
          bottom={14}
          left={4}
        />
      }
    />
  </FullScreen>,
);
