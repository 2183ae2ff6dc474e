/*
 * Shop page with two kinds of purses on one list, switched by tabs. `_toggleType` holds the chosen
 * kind, and `initList` derives the title, tip, banner, help button and rows from it. A tap on a
 * tab goes through `pick`, which can refuse it. When a card reports the end of a round, `refresh`
 * hands the list new rows and leaves the heading alone.
 */
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { Heading, IconButton } from '../../common/kit';
import { ShopKeeper } from '../../common/ShopKeeper';
import { TabBar } from '../../common/TabBar';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { Toast } from '../../manager/Toast';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { NotePage } from '../recruit/NotePage';
import { DiamondStoreItem, EShopDiamondType, type PurseRow } from './DiamondStoreItem';

/** Two rows of purses. */
const GOODS = 690;

/** Diamonds for money and, for nobles, the star gems that pay for everything else. */
export class DiamondStoreView extends LivePart {
  banner!: Sprite;
  titleLab!: Label;
  tipLab!: Label;
  toggles!: TabBar;
  helpBtn!: Node;
  list!: BaseList<PurseRow>;
  note!: NotePage;
  /**
   * Opening does not reset this, so an instance that is opened again shows the kind chosen last.
   */
  _toggleType = EShopDiamondType.Diamond;

  protected override events() {
    return { [EventConst.REFRESH_DIAMONDSTOREUI]: this.refresh };
  }

  onLoad(): void {
    // The order has to match `EShopDiamondType`: tab 0 is kind 1 and tab 1 is kind 2, hence the
    // plus and minus 1 between index and kind.
    this.toggles.names = ['SC_ZSSD_INFO_1', 'XZSD_1'];
    this.toggles.onPick = (index) => this.pick(index + 1);
  }

  onOpen(): void {
    this.note.node.active = false;
    // A locked player does not see the tabs at all; `pick` still checks the lock for itself.
    this.toggles.node.active = !this.isLocked;
    this.toggles.choose(this._toggleType - 1);
    this.initList();
  }

  private get isLocked(): boolean {
    // With 5 as the required level, level 4 is locked and level 5 is open.
    return DataCfg.constConfig.starDiamondShopUnlock > GameData.ShopData.privilegeLevel;
  }

  private get rows(): PurseRow[] {
    const isStar = this._toggleType === EShopDiamondType.StarDiamond;
    const rows = isStar ? DataCfg.shopStarDiamonds : DataCfg.shopDiamondStores;
    // Each row is copied before `_type` is added, so the shared configuration tables stay
    // unchanged.
    return rows.map((row) => ({ ...row, _type: this._toggleType }));
  }

  private initList(): void {
    const isStar = this._toggleType === EShopDiamondType.StarDiamond;
    setText(this.titleLab, isStar ? 'XZSD_1' : 'SC_ZSSD_INFO_1');
    setText(this.tipLab, isStar ? 'XZSD_2' : 'SC_ZSSD_INFO_2');
    this.banner.picture = `images/windows/shop/banner2_${this._toggleType}`;
    this.helpBtn.active = isStar;
    this.list.setDataProvider(this.rows);
  }

  private refresh(): void {
    this.list.refreshItems(this.rows);
  }

  /**
   * Tells the tab bar whether the choice holds. A refusal returns before `_toggleType` changes, so
   * the page goes on showing the former kind.
   */
  private pick(type: EShopDiamondType): boolean {
    if (type === EShopDiamondType.StarDiamond && this.isLocked) {
      Toast.show(t('XZSD_7', DataCfg.constConfig.starDiamondShopUnlock));
      return false;
    }
    this._toggleType = type;
    this.initList();
    // Sent once `_toggleType` is set, so a listener that reads it finds the new kind.
    EventCenter.dispatchEvent(EventConst.UPDATE_RESOURCE);
    return true;
  }

  onClickHelp(): void {
    this.note.open(t('XZSD_5'), t('XZSD_10'));
  }
}

/**
 * Three cards take 3 * 224 + 2 * 14 = 700 of the 706 units in width. Two rows reach 14 + 2 * 318 +
 * 20 = 670 units down, so the shopkeeper, at 246 + 690 = 936, begins just below them. The list
 * leaves 84 units free at the bottom for the tabs.
 */
export default prefab(
  DiamondStoreView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite bind="banner" width={710} height={236} top={0} centerX={0}>
      <Heading bind="titleLab" size={46} width={400} height={66} x={-134} y={28} align="left" />
      <Heading
        bind="tipLab"
        font="text"
        size={23}
        width={340}
        height={60}
        x={-164}
        y={-36}
        align="left"
        fit="shrinkWrap"
      />
      <IconButton
        bindNode="helpBtn"
        picture={pictures.help}
        onClick="onClickHelp"
        x={314}
        y={54}
        width={60}
        height={60}
      />
    </Sprite>
    <node
      width={706}
      centerX={0}
      top={246}
      bottom={84}
      with={
        <BaseList
          bind="list"
          item={DiamondStoreItem}
          layoutType="GIRD"
          spacingX={14}
          spacingY={20}
          top={14}
          bottom={16}
          left={3}
        />
      }
    />
    <ShopKeeper stall="jewels" heroId={309} left={0} right={0} top={246 + GOODS} bottom={-12} />
    <TabBar bind="toggles" width={560} bottom={4} centerX={0} />
    <NotePage bind="note" />
  </node>,
);
