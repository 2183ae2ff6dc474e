/*
 * Presents the grocery as a row of tabs over one shared list. The chosen key decides which goods
 * are turned into records and which coin is shown. Picking a tab sets up the list anew, while a
 * refresh event only updates the items of the current tab. Tab names, dots, locks and taps all go
 * by index, so they rely on the tabs coming out in the same order each time.
 */
import { BaseView } from '../../base/BaseView';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { FullScreen, Heading } from '../../common/kit';
import { ShopKeeper } from '../../common/ShopKeeper';
import { TabBar } from '../../common/TabBar';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import type { CoinShopRow, GroceryUnlocksRow } from '../../data/tables';
import { isConditionMet, unlockFunctionLab } from '../../data/unlock';
import { type Label, prefab, Sprite } from '../../engine';
import { Toast } from '../../manager/Toast';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { type VarietyRecord, VarietyShopItem } from './VarietyShopItem';
import { VarietyToggleKey } from './variety';

/**
 * Tabs with a higher `sort`, or with none, are left out of the bar.
 */
const LAST_SORT = 100;

/**
 * Partial, because other shop keys exist that this window does not sell for. A key shown here
 * needs an entry, since the lookups below assert that there is one.
 */
const coins: Partial<Record<VarietyToggleKey, string>> = {
  [VarietyToggleKey.DailyDeal]: ResourceType.Diamond,
  [VarietyToggleKey.Sanctuary]: ResourceType.SanctuaryCoin,
  [VarietyToggleKey.Guild]: ResourceType.VelkCoin,
};

const isOpen = (tab: GroceryUnlocksRow) => isConditionMet(tab.unlockingCondition, tab.unlockingNum);

/** The grocery: deals of the day, and what the sanctum's and the guild's coins buy. */
export class VarietyShopView extends BaseView<{ checkType?: VarietyToggleKey } | undefined> {
  toggles!: TabBar;
  coin!: CoinPill;
  timeLab!: Label;
  list!: BaseList<VarietyRecord>;
  private key = VarietyToggleKey.DailyDeal;

  protected override events() {
    return {
      [EventConst.VARIETY_SHOP_VIEW_REFRESH]: this.refresh,
      [EventConst.VARIETY_SHOP_TOGGLE_CHECK]: this.choose,
    };
  }

  override onOpen(): void {
    // The names must be in place before `choose` marks one of the tabs.
    this.toggles.names = this.tabs.map(({ name }) => name as TextKey);
    this.toggles.onPick = (index) => this.pick(this.tabs[index]!);
    this.schedule(this.showTime, 1);
    // The opener may ask for a certain tab; without a wish it is the deals of the day.
    this.choose(this.data?.checkType || VarietyToggleKey.DailyDeal);
  }

  private get tabs(): GroceryUnlocksRow[] {
    // `filter` returns a new array, so sorting it does not reorder the shared table. It also
    // removes rows without `sort`, on which the assertions in the comparison rely. Sorts of 3, 101
    // and 1 come out as 1 and 3.
    return DataCfg.groceryUnlocks
      .filter(({ sort }) => sort !== undefined && sort <= LAST_SORT)
      .sort((one, other) => one.sort! - other.sort!);
  }

  /**
   * The result tells the bar whether the pick counts. A locked tab explains its condition and
   * leaves the current goods in place.
   */
  private pick(tab: GroceryUnlocksRow): boolean {
    if (isOpen(tab)) this.choose(tab.key);
    else Toast.show(unlockFunctionLab(tab.unlockingCondition, tab.unlockingNum1));
    return isOpen(tab);
  }

  private choose(key: VarietyToggleKey): void {
    this.key = key;
    this.toggles.choose(this.tabs.findIndex((tab) => tab.key === key));
    this.list.setDataProvider(this.records());
    this.showState();
  }

  private refresh(): void {
    this.list.refreshItems(this.records());
    this.showState();
  }

  private records(): VarietyRecord[] {
    const { key } = this;
    const goods = { type: key, coinType: coins[key]! };
    const { dailyDeal, sanctumShopRemainCnt, guildShopRemainCnt } = GameData.VarietyData;
    // The remaining counts are matched to the table rows by index. A missing count becomes 0 and
    // so appears as sold out: three rows with [2, 0] get 2, 0 and 0.
    const shelf = (rows: CoinShopRow[], remain: number[] = []) =>
      rows.map((row, i) => ({ ...goods, row, remain: remain[i] ?? 0 }));
    if (key === VarietyToggleKey.Sanctuary) return shelf(DataCfg.sanctumShops, sanctumShopRemainCnt);
    if (key === VarietyToggleKey.Guild) return shelf(DataCfg.guildShops, guildShopRemainCnt);
    // The order must stay as the server sent it, because a card sends its position as the place of
    // the deal. Before any deals are known the list is empty.
    return (dailyDeal ?? []).map((deal) => ({
      ...goods,
      deal,
      slot: DataProxy.getDailyDealSlotsCfgById(deal.slotId)!,
    }));
  }

  private showState(): void {
    this.coin.data = { type: coins[this.key]!, num: 0 };
    this.tabs.forEach((tab, i) => {
      const hasDot = tab.key === VarietyToggleKey.DailyDeal && !!GameData.VarietyData.dailyDealDot;
      // A locked tab shows no dot, even if there is something new behind it.
      this.toggles.setDot(i, hasDot && isOpen(tab));
      this.toggles.setLocked(i, !isOpen(tab));
    });
    // Draws the time at once instead of leaving the label empty until the next tick of the timer.
    this.showTime();
  }

  private showTime(): void {
    this.timeLab.text = `${t('ZHD_INFO_6')} ${formatTime(GameData.VarietyData.refreshRemainTime, TimeLabelType.HMS)}`;
  }
}

/** Of the goods: three rows. */
const GOODS = 872;

export default prefab(
  VarietyShopView,
  <FullScreen title="UI_SETTING_3" background="images/windows/shop/background">
    <ShopKeeper stall="grocery" heroId={102} left={0} right={0} top={20} bottom={118 + GOODS} />
    <CoinPill bind="coin" right={22} bottom={130 + GOODS} />
    <Sprite picture={pictures.pill} left={22} bottom={130 + GOODS} width={380} height={52}>
      <Heading bind="timeLab" font="text" size={24} width={350} height={36} />
    </Sprite>
    <node
      width={706}
      centerX={0}
      height={GOODS}
      bottom={116}
      with={
        <BaseList
          bind="list"
          item={VarietyShopItem}
          layoutType="GIRD"
          spacingX={22}
          spacingY={18}
          top={20}
          bottom={20}
          left={4}
        />
      }
    />
    <TabBar bind="toggles" width={580} left={130} bottom={24} />
  </FullScreen>,
);
