/*
 * Draws one purse of diamonds or star gems and sells it. `onData` sets what the row alone decides,
 * then `refreshUI` sets what depends on earlier purchases, looked up by kind and id in
 * `GameData.ShopData`. After a purchase the card redraws itself, unless a round has just ended:
 * then an event asks for a refresh of the whole shelf.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { Heading, TextButton } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import type { ShopDiamondStoresRow, ShopStarDiamondsRow } from '../../data/tables';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { getPrice, shopBuy } from './ShopCtl';

/**
 * The numbers are part of picture names, as in `Shop_bg1` and `Shop_bg2`, and `DiamondStoreView`
 * derives them from the tab's index plus 1.
 */
export enum EShopDiamondType {
  Diamond = 1,
  StarDiamond,
}

export type PurseRow = (ShopDiamondStoresRow | ShopStarDiamondsRow) & { _type: EShopDiamondType };

/**
 * Purchase flags by row id. Missing data counts as nothing bought, so every pack then shows its
 * first-purchase offer.
 */
const boughtOf = (kind: EShopDiamondType) =>
  (kind === EShopDiamondType.Diamond ? GameData.ShopData.diamondStoreBuyInfo : GameData.ShopData.starDiamondBuyInfo) ??
  {};

/** A pack of diamonds or star gems; the first purchase of a round brings more. */
export class DiamondStoreItem extends BaseItem<PurseRow> {
  bg!: Sprite;
  light!: Sprite;
  icon!: Sprite;
  nameLab!: Label;
  firstTip!: Node;
  firstLab!: Label;
  bonus!: Node;
  bonusLab!: Label;
  priceLab!: Label;

  override onData(): void {
    const { _type: kind, id, productIdentifying } = this.data;
    const folder = 'images/windows/shop/diamondStoreUI';
    this.icon.picture = `${folder}/Shop_Gem${kind}_${id}`;
    this.bg.picture = `${folder}/Shop_bg${kind}`;
    this.light.picture = `${folder}/Shop_light_${kind}`;
    this.priceLab.text = getPrice(productIdentifying);
    this.refreshUI();
  }

  private refreshUI(): void {
    const { _type: kind, id, rewardType2, rewardNum2 } = this.data;
    const isStar = kind === EShopDiamondType.StarDiamond;
    const isFirst = !boughtOf(kind)[id];
    // The amount stands at the same index as its type. If the type is not in the row, the index is
    // -1, the lookup gives undefined and the amount becomes 0.
    const amount = rewardNum2[rewardType2.lastIndexOf(isStar ? ResourceType.StarDiamond : ResourceType.Diamond)] ?? 0;
    // For diamonds the first purchase is shown doubled, so 60 reads as 120. Star gems keep the
    // plain amount here, and their extra goes on the bonus label.
    this.nameLab.text = isStar ? t('XZSD_8', amount) : t('SC_ZSSD_INFO_7', isFirst ? 2 * amount : amount);
    this.firstTip.active = isFirst;
    this.firstLab.text = t(isStar ? 'XZSD_9' : 'SC_ZSSD_INFO_8');
    this.bonus.active = isFirst && isStar;
    // Only some rows of the union have `rewardNum1`, and the `in` check lets the type checker
    // accept the access.
    if ('rewardNum1' in this.data) this.bonusLab.text = `+${this.data.rewardNum1[0] ?? 0}`;
  }

  onClickBuy(): void {
    const { _type: kind, productIdentifying } = this.data;
    const bought = () => {
      if (!this.isValid) return;
      // The last pack of a round brings all first purchases back.
      const isNewRound = Object.values(boughtOf(kind)).every((flag) => !flag);
      // With flags { 1: 0, 2: 0 } after the purchase the round is over and all cards need their
      // offer back; with { 1: 1, 2: 0 } only this card has changed.
      if (isNewRound) EventCenter.dispatchEvent(EventConst.REFRESH_DIAMONDSTOREUI);
      else this.refreshUI();
    };
    shopBuy(productIdentifying, bought, { skipVoucher: kind === EShopDiamondType.StarDiamond });
  }
}

export default prefab(
  DiamondStoreItem,
  <node width={224} height={318}>
    <Sprite bind="bg" left={0} right={0} top={0} bottom={0} />
    <Sprite bind="light" width={200} height={180} y={40} />
    <Sprite bind="icon" width={150} height={150} y={44} />
    <Heading bind="nameLab" size={24} width={204} height={38} y={-50} />
    <Sprite bindNode="firstTip" picture="images/windows/shop/first" width={116} height={84} x={-56} y={122}>
      <Heading bind="firstLab" size={18} width={98} height={54} y={4} fit="shrinkWrap" />
    </Sprite>
    <Sprite bindNode="bonus" picture={pictures.pill} width={96} height={40} x={56} y={-22}>
      <Heading bind="bonusLab" size={24} width={84} height={34} color={colors.gold} />
    </Sprite>
    <TextButton labelBind="priceLab" kind="confirm" width={190} size={29} y={-112} scale={0.92} onClick="onClickBuy" />
  </node>,
);
