/*
 * Presents one purchase handed in as data, with the owned count, the price and the attribute
 * lines, and posts the buy to the store that _smithy names. Before posting it compares the
 * purchase with what the silver store holds now, or with the diamonds at hand. The dialog then
 * redraws itself in place, and the shop behind it hears of the buy through BLACKSMITH_SHOP_UPDATE.
 */
import { EventCenter } from '../../base/EventCenter';
import { CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatNum } from '../../module/tools/numbers';
import { ItemDescription, ItemHead, type ItemInfoRecord, ItemInfoView } from '../bag/ItemInfoView';
import { AttributeLines } from './AttributeLines';

export interface FishingPurchase extends ItemInfoRecord {
  coinType: string;
  needCnt?: number;
  idx: number;
  isFree?: boolean;
  _smithy: number;
  _typeLab?: number[];
  _valLab?: number[];
}

/**
 * These match the numbers in Store of FishingShopView, which fills _smithy. Change both together,
 * or the lookup in onClickBtnBuy finds no message.
 */
const DIAMOND_STORE = 100;
const SILVER_STORE = 101;

/** Buys from one of the stores at the pier, as often as one likes. */
export class FishingShopBuyView extends ItemInfoView<FishingPurchase> {
  price!: CommonCoinNeedItem;
  btnLab!: Label;
  HaveLab!: Label;
  lines!: AttributeLines;
  Tip!: Node;

  override onOpen(): void {
    super.onOpen();
    const { _typeLab = [], _valLab, coinType, needCnt = 0, type, isFree } = this.data;
    this.lines.show(_typeLab, _valLab);
    this.Tip.active = _typeLab.length === 0;
    this.HaveLab.text = t('UI_STANDARD_66', formatNum(DataProxy.getResourceCnt(type)));
    this.price.node.active = !isFree;
    this.price.data = { type: coinType, num: needCnt };
    setText(this.btnLab, isFree ? 'ZHD_INFO_4' : 'UI_STANDARD_67');
  }

  /** Silver buys by place, and other goods may stand there by now. */
  private get isOffered(): boolean {
    // The goods are found by id, then compared by amount and price. Opened on 10 pieces for 200,
    // the purchase fails if that id now holds 5 pieces, another type or a price of 250.
    const { _smithy, idx, type, num, needCnt } = this.data;
    if (_smithy !== SILVER_STORE) return true;
    const goods = Object.values(GameData.FishingData.smithyShopInfo.info).find(({ id }) => id === idx);
    return !!goods && goods.r[type] === num && goods.p === needCnt;
  }

  onClickBtnBuy(): void {
    const { _smithy, needCnt = 0, coinType, idx } = this.data;
    if (!this.isOffered) {
      Toast.show(t('ZHD_INFO_12'));
      this.close();
      return;
    }
    // An equal balance is enough: a price of 50 passes with 50 owned and stops with 49.
    if (_smithy === DIAMOND_STORE && needCnt > DataProxy.getResourceCnt(coinType)) {
      Toast.show(t('UI_STANDARD_73'));
      return;
    }
    // Picks the message by store number. Any other number gives undefined, and the method ends
    // without posting.
    const post = { [DIAMOND_STORE]: ServerMsg.smithy_diamond_buy, [SILVER_STORE]: ServerMsg.smithy_silver_buy }[
      _smithy
    ];
    if (!post) return;
    act(this, {
      post,
      body: { id: idx },
      reward: true,
      // Running onOpen again reads the new owned count and leaves the dialog ready for another
      // buy.
      then: () => this.onOpen(),
      done: () => EventCenter.dispatchEvent(EventConst.BLACKSMITH_SHOP_UPDATE),
    });
  }
}

export default prefab(
  FishingShopBuyView,
  <Dialog titleBind="titleLab" width={620} spacing={16}>
    <ItemHead />
    <ItemDescription />
    <Panel kind="inset" width={540} height={144}>
      <AttributeLines bind="lines" />
      <Words bindNode="Tip" text="DIAOYU_86" size={24} width={400} height={38} color={colors.inkSoft} />
    </Panel>
    <Words bind="HaveLab" size={23} width={400} height={34} color={colors.inkSoft} />
    <CommonCoinNeedItem bind="price" />
    <TextButton labelBind="btnLab" kind="confirm" width={260} onClick="onClickBtnBuy" />
  </Dialog>,
);
