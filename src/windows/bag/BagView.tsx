/*
 * Shows the player's goods in three tabs, as a grid that is padded with empty places. A tab index
 * from TabBar, plus one, is the ItemDisplayType that getBagList reads; the resulting rows go to
 * the list, whose BagItem cells draw either a card or an empty frame. Bag events redraw the rows
 * and the red dots, while a lock change may redraw a single cell.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonItem, type RewardRecord } from '../../common/CommonItem';
import { Dialog, Panel } from '../../common/kit';
import { TabBar } from '../../common/TabBar';
import { bagGlyphs, bagItems, ItemDisplayType, isBagTabRed } from '../../data/bag';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { prefab, Sprite } from '../../engine';
import { showItemInfoView } from '../../manager/openers';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { isItemFragment } from '../../module/tools/items';

/** A place of the bag, taken or empty. */
export class BagItem<Row extends RewardRecord = RewardRecord> extends BaseItem<Row | null> {
  card!: CommonItem;
  empty!: Sprite;

  override onData(): void {
    const item = this.data;
    this.card.node.active = !!item;
    this.empty.node.active = !item;
    // An empty place stops here, so its card keeps the old data but stays hidden by the switch
    // above.
    if (!item) return;
    this.card.data = item;
    this.empty.picture = `images/common${isItemFragment(item.type) ? 'Fragment' : 'Item'}/itemBg_null`;
  }

  onClickBtnItem(): unknown {
    // The padding rows are null, so a tap on one opens nothing.
    if (!this.data) return false;
    showItemInfoView({ ...this.data, itemID: this.itemID } as RewardRecord, true);
  }
}
prefab(
  BagItem,
  <ComButton width={120} height={120} onClick="onClickBtnItem">
    <Sprite bind="empty" picture="images/commonItem/itemBg_null" width={120} height={120} />
    <CommonItem bind="card" />
  </ComButton>,
);

/** What the player has gathered. */
export class BagView extends BaseView {
  tabs!: TabBar;
  list!: BaseList<RewardRecord | null>;

  protected override events() {
    return { [EventConst.BAGVIEW_UPDATE]: this.updateView, [EventConst.UPDATE_GLYPHS_LOCK]: this.updateGlyphsLock };
  }

  override onOpen(): void {
    // Comes before getBagList, which takes its kind from the chosen tab.
    this.tabs.choose(0);
    this.updateRed();
    this.list.setDataProvider(this.getBagList());
  }

  private get tab(): ItemDisplayType {
    // Tabs count from 0 and kinds from 1, so the third tab, index 2, gives kind 3.
    return this.tabs.chosen + 1;
  }

  /** The goods of the tab, filled up with empty places. */
  private getBagList(tab = this.tab): (RewardRecord | null)[] {
    // With 7 goods and room for 30 the result has 30 entries, the last 23 of them null; with 40
    // goods it has 40 and no padding.
    const goods: (RewardRecord | null)[] = tab === ItemDisplayType.Glyphs ? bagGlyphs() : bagItems(tab);
    const places = this.list.getOnceScrollPageItemCnt(goods, true);
    return Array.from({ length: Math.max(goods.length, places) }, (_, i) => goods[i] ?? null);
  }

  onClickToggleMenu(tab: number): void {
    // Works from the index it is handed rather than from the tab getter, so it doesn't depend on
    // the bar having updated its chosen tab yet.
    this.list.setDataProvider(this.getBagList(tab + 1));
  }

  private updateView(): void {
    this.list.refreshItems(this.getBagList());
    this.updateRed();
  }

  private updateRed(): void {
    // The flags are reset before the dots are worked out, and UPDATE_DOT goes out last, when both
    // are up to date.
    for (const kind of [1, 2, 3]) Global.isBagRedDisappear[kind] = false;
    this.tabs.setDot(0, isBagTabRed(ItemDisplayType.Prop));
    // The server's dot is as old as the bag's opening; it goes once everything is composed.
    this.tabs.setDot(1, !!GameData.BackpackInfo?.fragmentDot && isBagTabRed(ItemDisplayType.Fragment));
    this.tabs.setDot(2, isBagTabRed(ItemDisplayType.Glyphs));
    EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
  }

  private updateGlyphsLock(change?: { itemID?: number; data: RewardRecord }): void {
    if (this.tab !== ItemDisplayType.Glyphs) return;
    // Compared with undefined because 0 is a valid itemID, that of the first cell. Without an
    // itemID the whole tab is built again.
    if (change?.itemID === undefined) this.updateView();
    else this.list.refreshItem(change.itemID, { ...change.data, isHideBg: false });
  }
}

export default prefab(
  BagView,
  <Dialog title="UI_SETTING_7" width={700} height={1000}>
    <TabBar
      bind="tabs"
      names={['UI_STANDARD_43', 'UI_STANDARD_44', 'DW_INFO_1']}
      width={600}
      y={404}
      onPick="onClickToggleMenu"
    />
    <Panel kind="inset" width={640} height={820} y={-50}>
      <BaseList
        bind="list"
        item={BagItem}
        layoutType="GIRD"
        spacingX={4}
        spacingY={6}
        left={10}
        top={12}
        bottom={12}
        width={632}
        height={808}
      />
    </Panel>
  </Dialog>,
);
