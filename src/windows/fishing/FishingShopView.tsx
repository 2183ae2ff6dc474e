/*
 * Lists the goods of two stores in one grid, the diamond goods from the configuration and the
 * silver goods from smithyShopInfo. Both are turned into the same record, so one item class draws
 * them and hands a purchase to the buying dialog. _indexToggle decides which list initToggle shows
 * and whether the refresh corner is visible. A scheduled update writes the time left and lets
 * Refetch load the silver goods again. Purchases and refreshes come back as
 * BLACKSMITH_SHOP_UPDATE, which redraws the list and the coins.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { CommonItem } from '../../common/CommonItem';
import { outlineOn } from '../../common/dressButton';
import { Band, FullScreen, Heading, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { ShopKeeper } from '../../common/ShopKeeper';
import { TabBar } from '../../common/TabBar';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Refetch } from '../../manager/Refetch';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import type { FishingPurchase } from './FishingShopBuyView';

/**
 * The buying dialog chooses its server message by these numbers and keeps its own copies of them,
 * so the two must agree.
 */
export const Store = { diamond: 100, silver: 101 } as const;

/**
 * Common form of both stores' goods. goodsType and goodsNum are what the player gets, while
 * getType and price are what is paid.
 */
interface GoodsRecord {
  id: number;
  _got: boolean;
  goodsType: string;
  goodsNum: number;
  getType: string;
  price: number;
  _smithy: number;
  _typeLab?: number[];
  _valLab?: number[];
}

class FishingShopItem extends BaseItem<GoodsRecord> {
  card!: CommonItem;
  buyedNode!: Node;
  costNode!: Node;
  costSpr!: Sprite;
  costLab!: Label;

  override onData(): void {
    const { goodsType, goodsNum, _got, getType, price } = this.data;
    this.card.data = { type: goodsType, num: goodsNum };
    // Price and sold band exclude each other, and a sold item also ignores clicks in onClickItem.
    this.buyedNode.active = _got;
    this.costNode.active = !_got;
    this.costSpr.picture = paths.getItemIcon(getType);
    this.costLab.text = price;
  }

  onClickItem() {
    const { _got, getType, price, id, goodsType, goodsNum, _smithy, _typeLab, _valLab } = this.data;
    if (_got) return false;
    // The same values go on under the dialog's names: getType becomes coinType, price becomes
    // needCnt and id becomes idx. The dialog later compares type, num and needCnt with the current
    // silver goods, so they must be passed unchanged.
    const data: FishingPurchase = {
      coinType: getType,
      needCnt: price,
      idx: id,
      type: goodsType,
      num: goodsNum,
      _smithy,
      _typeLab,
      _valLab,
      isFree: false,
      _isShowView: true,
      isHideBg: true,
    };
    ViewManager._ins.showView(ViewType.FishingShopBuyView, { data });
  }
}
prefab(
  FishingShopItem,
  <ComButton width={200} height={218} onClick="onClickItem" with={<Sprite picture={pictures.card} />}>
    <CommonItem bind="card" y={22} />
    <Sprite bindNode="costNode" picture={pictures.button.confirm} width={168} height={60} y={-72}>
      <Layout direction="row" width={150} height={50} y={3} spacing={6}>
        <Sprite bind="costSpr" width={38} height={38} />
        <Heading bind="costLab" size={27} outline={{ color: outlineOn('confirm'), width: 4 }} />
      </Layout>
    </Sprite>
    <Band bindNode="buyedNode" text="SC_TH_INFO_3" size={23} width={190} height={58} y={-10} angle={-8} />
  </ComButton>,
);

/** Two counters at the pier: one takes diamonds, the other silver. */
export class FishingShopView extends BaseView {
  list!: BaseList<GoodsRecord>;
  tabs!: TabBar;
  RemainNode!: Node;
  RemainLab!: Label;
  RefreshCost!: Label;
  diamond!: CoinPill;
  silver!: CoinPill;
  /**
   * Index of the tab whose goods are listed, 0 for diamonds and 1 for silver. It changes in pick
   * after the level check, and returns to 0 on opening.
   */
  private _indexToggle = 0;
  /**
   * Loads the shop again and redraws the list if the silver tab is still chosen when the reply
   * comes. The diamond list is built from configuration, so it needs no redraw here.
   */
  private readonly refetch = new Refetch(() =>
    act(this, { get: ServerMsg.smithy_show, then: () => this._indexToggle === 1 && this.initToggle() }),
  );

  protected override events() {
    return {
      [EventConst.BLACKSMITH_SHOP_UPDATE]: () => {
        this.initToggle();
        this.updateRes();
      },
      [EventConst.UPDATE_RESOURCE]: this.updateRes,
    };
  }

  /**
   * The index is reset before the first draw because initToggle reads it. The list is drawn here
   * directly too, so it does not depend on tabs.choose calling onPick.
   */
  override onOpen(): void {
    this._indexToggle = 0;
    this.tabs.onPick = (index) => this.pick(index);
    this.tabs.choose(0);
    this.initToggle();
    this.updateRes();
    this.updateRemain();
    this.schedule(() => this.updateRemain(), 1);
  }

  private updateRes(): void {
    this.diamond.data = { type: ResourceType.Diamond, num: 0 };
    this.silver.data = { type: ResourceType.Silver, num: 0 };
  }

  /**
   * Returning false refuses the tab. The level is checked before _indexToggle changes, so a
   * refused pick leaves the current list in place. With an unlock level of 20, level 19 gets the
   * toast and level 20 gets in.
   */
  private pick(index: number): boolean {
    const { silverStoreUnlock } = DataCfg.constConfig;
    if (index === 1 && GameData.PlayerData.roleLevel < silverStoreUnlock) {
      Toast.show(t('UI_STANDARD_72', silverStoreUnlock));
      return false;
    }
    this._indexToggle = index;
    this.initToggle();
    return true;
  }

  private initToggle(): void {
    this.RemainNode.active = this._indexToggle === 1;
    this.list.setDataProvider(this._indexToggle === 1 ? this.silverGoods : this.diamondGoods);
    this.RefreshCost.text = DataCfg.constConfig.silverStoreRefresh;
  }

  /**
   * These goods are never marked as bought, so they stay clickable after a purchase. Rows flagged
   * hide are left out.
   */
  private get diamondGoods(): GoodsRecord[] {
    return DataCfg.smithyDiamondShopsConfig
      .filter(({ hide }) => !hide)
      .map(({ id, buyType, buyNum, buyDiamond, attributeType, attributeNum }) => ({
        id,
        _got: false,
        goodsType: buyType,
        goodsNum: buyNum,
        getType: ResourceType.Diamond,
        price: buyDiamond,
        _smithy: Store.diamond,
        _typeLab: attributeType,
        _valLab: attributeNum,
      }));
  }

  private get silverGoods(): GoodsRecord[] {
    // Keys are strings and are compared as numbers, so place 2 stands before place 10.
    return Object.entries(GameData.FishingData.smithyShopInfo.info)
      .sort(([a], [b]) => Number(a) - Number(b))
      .map(([, { id, r, p, hb }]) => {
        // Takes the first type and amount from the reward map, so a map of one type with 5 gives
        // that type and goodsNum 5. No attribute arrays are passed on, which makes the buying
        // dialog show its Tip instead of lines.
        const [goodsType = '', goodsNum = 0] = Object.entries(r)[0] ?? [];
        return { id, _got: !!hb, goodsType, goodsNum, getType: ResourceType.Silver, price: p, _smithy: Store.silver };
      });
  }

  /**
   * Reads valid afresh at each run and does not count down itself. The label stops at zero,
   * whereas tick receives the raw value, negative or not.
   */
  private updateRemain(): void {
    const { valid } = GameData.FishingData.smithyShopInfo;
    this.RemainLab.text = t('DIAOYU_132', formatTime(Math.max(0, valid), TimeLabelType.HMS));
    this.refetch.tick(valid);
  }

  onClickRefresh(): void {
    // The event named here is the one this view listens for, which is how the new goods get drawn.
    act(this, { post: ServerMsg.smithy_shop_refresh, event: EventConst.BLACKSMITH_SHOP_UPDATE });
  }
}

/** Of the goods: three rows on their panel. */
const GOODS = 738;
/**
 * The layout stacks upwards from this height. The goods panel runs from 116 to 854, the shopkeeper
 * and the refresh corner begin at 862, and the coin row sits at 878. Changing FOOT or GOODS moves
 * them all together.
 */
const FOOT = 116;

export default prefab(
  FishingShopView,
  <FullScreen title="UI_SETTING_2" background="images/windows/shop/background_pier">
    <ShopKeeper stall="pier" heroId={107} left={0} right={0} top={20} bottom={FOOT + GOODS + 8} />
    <Layout direction="row" width={700} height={52} bottom={FOOT + GOODS + 24} centerX={0} justify="start" spacing={12}>
      <CoinPill bind="diamond" />
      <CoinPill bind="silver" />
    </Layout>
    <Panel kind="window" width={710} centerX={0} height={GOODS} bottom={FOOT}>
      <node
        left={10}
        right={10}
        top={14}
        bottom={14}
        with={
          <BaseList
            bind="list"
            item={FishingShopItem}
            layoutType="GIRD"
            lineOnceCnt={3}
            spacingX={18}
            spacingY={14}
            top={8}
            bottom={8}
            left={27}
          />
        }
      />
    </Panel>
    <node bindNode="RemainNode" left={0} right={0} bottom={FOOT + GOODS + 8} height={300}>
      <Sprite picture={pictures.bubble} width={226} height={116} right={14} bottom={184}>
        <Words bind="RemainLab" size={21} width={196} height={76} y={8} fit="shrinkWrap" />
      </Sprite>
      <ComButton
        width={196}
        height={84}
        right={18}
        bottom={2}
        onClick="onClickRefresh"
        with={<Sprite picture={pictures.button.neutral} />}
      >
        <Heading text="JJC_INFO_28" size={25} width={160} height={34} y={18} />
        <Layout direction="row" width={160} height={34} y={-13} spacing={4}>
          <Sprite picture="images/commonItem/icon_silver" width={32} height={32} />
          <Heading bind="RefreshCost" font="text" size={23} />
        </Layout>
      </ComButton>
    </node>
    <TabBar bind="tabs" names={['DIAOYU_130', 'DIAOYU_131']} width={580} left={130} bottom={24} />
  </FullScreen>,
);
