/*
 * Holds the shop's tabs and shows one page at a time in the body. A tap or the opening goes
 * through setPage, which loads the page if needed, and then showPage, which hides the others and
 * calls the page's onOpen. Loaded pages stay in a map and are shown again without loading. While a
 * page loads, the chosen tab runs ahead of the shown one, which is how a late load is recognised
 * and dropped. A tick every second drives the deals' countdown and the refetch for a new day.
 */
import { BaseView } from '../../base/BaseView';
import { CoinRow } from '../../common/CommonCoinNeedItem';
import { FootTab, writeAlike } from '../../common/FootTab';
import { BackButton, Backdrop, Band } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { Const, openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { EShopType, type EWarOrderType, ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { isConditionMet } from '../../data/unlock';
import {
  assets,
  bring,
  type Component,
  Layout,
  type Node,
  prefab,
  realTimers,
  Sprite,
  type TimerHandle,
} from '../../engine';
import { act } from '../../manager/act';
import { clientFlag, setClientFlag } from '../../manager/clientFlags';
import { host } from '../../manager/host';
import { nativeShell } from '../../manager/nativeHooks';
import { leaveHub, returnToHub } from '../../manager/openers';
import { Refetch } from '../../manager/Refetch';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import type { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import type { DailyDealView } from './DailyDealView';
import { EShopDiamondType } from './DiamondStoreItem';
import type { DiamondStoreView } from './DiamondStoreView';
import type { ShopOpening } from './ShopCtl';
import { haveDailyDealRed, havePrivilegeRed, haveWarOrderRed, haveWelfareRed } from './shopDots';

/** What a tab shows. It is told each time the player comes to it. */
export interface ShopPage extends Component {
  onOpen(fund?: EWarOrderType): void;
}

interface Tab {
  window: WindowPath;
  text: TextKey;
  /**
   * Left out for a tab that never shows a dot, as with the diamond store.
   */
  hasDot?: () => boolean;
}

const tabs: Record<EShopType, Tab> = {
  [EShopType.DailyDeal]: { window: ViewType.DailyDealView, text: 'HW_SC_TH_INFO_1', hasDot: haveDailyDealRed },
  [EShopType.WarOrder]: { window: ViewType.WarOrderView, text: 'HW_SC_ZL_INFO_1', hasDot: haveWarOrderRed },
  [EShopType.Welfare]: { window: ViewType.WelfareView, text: 'HW_SC_ZS_INFO_1', hasDot: haveWelfareRed },
  [EShopType.DiamondStore]: { window: ViewType.DiamondStoreView, text: 'HW_SC_ZSSD_INFO_1' },
  [EShopType.Privilege]: { window: ViewType.PrivilegeView, text: 'HW_SC_GZ_INFO_1', hasDot: havePrivilegeRed },
};
/**
 * Number-like keys are listed in ascending order, so the tabs are built in the order of the enum's
 * values. The code finds a tab as tabRow.children[kind], which requires those values to run from 0
 * without gaps.
 */
const kinds = Object.keys(tabs).map(Number) as EShopType[];
/** What they offer can be had again on the next day. */
const daily = [EShopType.DailyDeal, EShopType.Welfare];

const STAYED_SECONDS = 60;

/** The shop for money: five pages, each loaded when it is wanted. */
export class ShopView extends BaseView<ShopOpening | undefined> {
  body!: Node;
  coins!: BaseContent;
  tabRow!: Node;
  /** The page that the player asked for last, and the one that is seen. */
  private chosen: EShopType | null = null;
  /**
   * Null until the first page is on screen; setPage and showPage both use that to tell the first
   * page from later ones.
   */
  private shown: EShopType | null = null;
  /**
   * Filled by showPage, so a page whose load came too late is not in here.
   */
  private pages: Partial<Record<EShopType, ShopPage>> = {};
  private stay: TimerHandle | null = null;
  /**
   * Gets the seconds left from tick. Its request loads the shop again and then reopens the daily
   * pages that are already loaded, even hidden ones; a page not yet loaded needs nothing.
   */
  private readonly newDay = new Refetch(() =>
    act(this, {
      get: ServerMsg.shop_show,
      then: () => {
        for (const kind of daily) this.pages[kind]?.onOpen();
      },
    }),
  );

  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.updateCoin, [EventConst.UPDATE_DOT]: this.updateDot };
  }

  override onOpen(): void {
    const { type = EShopType.DailyDeal, childType } = this.data ?? {};
    for (const { id, unlockCondition, unlockNum } of DataCfg.shopLocks) {
      // Lock ids count from 1 and the tabs from 0. A lock without a tab is passed over.
      const tab = this.tabRow.children[id - 1];
      if (tab) tab.active = isConditionMet(unlockCondition, unlockNum);
    }
    writeAlike(this.tabRow.getComponentsInChildren(FootTab));
    // The window stays invisible until firstShown, so the player doesn't see it without a page.
    this.node.opacity = 0;
    // A tab left over from an earlier opening would make setPage return at once when the same tab
    // is asked for again.
    this.chosen = this.shown = null;
    // Needs the locks applied above: a requested tab that is hidden gives way to the daily deals.
    void this.setPage(this.tabRow.children[type]?.active ? type : EShopType.DailyDeal, childType);
    this.schedule(this.tick, 1);
    // Called directly as well, so the first count doesn't wait a second.
    this.tick();
    // onClose cancels it, so a visit shorter than this is not reported.
    this.stay = realTimers.add(() => this.reportStay(), STAYED_SECONDS, 1);
  }

  override onClose(): void {
    this.stay?.cancel();
    returnToHub();
  }

  private tick(): void {
    this.newDay.tick(this.showTime());
  }

  /** Seconds until the deals can be bought again. */
  private showTime(): number {
    // The returned value also feeds the refetch in tick, so it is worked out even while the daily
    // deals are not loaded.
    const left = Countdown.left(openViewTimeType.shopPlayCardTime, GameData.ShopData.refreshRemainTime);
    (this.pages[EShopType.DailyDeal] as DailyDealView | undefined)?.setTime(left);
    return left;
  }

  /** Once for each player, and only the native app has somebody to tell. */
  private reportStay(): void {
    if (!host.shell || clientFlag(Const.SHOP_MINUTE_REPORTED)) return;
    nativeShell.adjustClickLog('shop60');
    setClientFlag(Const.SHOP_MINUTE_REPORTED);
  }

  /**
   * Every change of tab comes through here. A failed load is turned into null, so the promise
   * doesn't reject for it and the wait ends in both cases.
   */
  private async setPage(type: EShopType, fund?: EWarOrderType): Promise<void> {
    if (type === this.chosen) return;
    // Set before the load, so a second tap on the same tab doesn't start it again.
    this.chosen = type;
    const { opening } = this;
    const stopWaiting = ViewManager._ins.awaiting.take(this);
    const page = this.pages[type] ?? (await bring<ShopPage>(tabs[type].window).catch(() => null));
    stopWaiting();
    // After the wait the view may be destroyed, opened anew, or on its way to another tab. If the
    // player taps Welfare and then Privilege while Welfare loads, the chosen tab is Privilege and
    // the Welfare page is dropped here.
    if (!this.isValid || opening !== this.opening || this.chosen !== type) return;
    if (page) this.showPage(type, page, fund);
    else {
      Toast.show(t('ERROR_1'));
      // The player stays where he is; the next tap asks again.
      this.chosen = this.shown;
      // With no page on screen there is nothing to stay on, so the shop closes.
      if (this.shown === null) this.close();
    }
  }

  private showPage(type: EShopType, page: ShopPage, fund?: EWarOrderType): void {
    // Has to be read before shown is set in the next line.
    const isFirst = this.shown === null;
    this.shown = type;
    // A new page is not in the map yet, so this loop only hides the others; a known page is
    // switched on again here.
    for (const other of Object.values(this.pages)) other.node.active = other === page;
    if (!this.pages[type]) this.body.addChild(page.node);
    this.pages[type] = page;
    // Comes after the page is in the tree, because a page may measure itself: PrivilegeView reads
    // its pager's width while opening.
    page.onOpen(fund);
    // Gives a freshly loaded daily deals page its time at once, not at the next tick.
    this.showTime();
    for (const kind of kinds) this.tabRow.children[kind]!.getComponent(FootTab)!.isOn = kind === type;
    this.updateDot();
    this.updateCoin();
    if (isFirst) this.firstShown();
  }

  private firstShown(): void {
    this.node.opacity = 255;
    leaveHub();
    // Loads the pages' prefabs ahead, so later tabs open faster. A failure is ignored here;
    // setPage asks again when the tab is tapped and reports it then.
    for (const { window } of Object.values(tabs)) assets.prefab(window).catch(() => undefined);
    this.data?._callback?.();
  }

  /**
   * The star half of the diamond store shows star diamonds alone. Elsewhere diamonds are shown,
   * joined by star diamonds only if the player has some.
   */
  private updateCoin(): void {
    const store = this.chosen === EShopType.DiamondStore && (this.pages[this.chosen] as DiamondStoreView | undefined);
    const types: string[] = [ResourceType.Diamond, ResourceType.StarDiamond];
    if (store && store._toggleType === EShopDiamondType.StarDiamond) types.shift();
    else if (!DataProxy.getResourceCnt(ResourceType.StarDiamond)) types.pop();
    this.coins.setData(types.map((type) => ({ type, num: 0 })));
  }

  /**
   * Asks every tab again, hidden ones too.
   */
  private updateDot(): void {
    for (const kind of kinds) {
      this.tabRow.children[kind]!.getComponent(FootTab)!.redpoint.active = !!tabs[kind].hasDot?.();
    }
  }

  onClickTab(type: string) {
    // Compared with the chosen tab and not the shown one, so the tab that is still loading counts
    // as current.
    if (Number(type) === this.chosen) return false;
    void this.setPage(Number(type));
  }
}

/**
 * The body begins right below the top bar of 84 and ends 12 above the foot of 136. Each tab passes
 * its kind as a string, which onClickTab turns back into a number.
 */
export default prefab(
  ShopView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture="images/windows/shop/background" />
    <node bindNode="body" left={0} right={0} top={84} bottom={148} with={<ScreenFit />} />
    <node left={0} right={0} top={0} height={84} with={<ScreenFit />}>
      <CoinRow bind="coins" right={16} top={18} width={480} />
      <Band text="SC_INFO_1" size={34} width={230} height={76} left={10} top={8} />
    </node>
    <node left={0} right={0} bottom={0} height={136} with={<ScreenFit />}>
      <Sprite picture={pictures.white} color={colors.veil} opacity={120} left={0} right={0} bottom={-60} height={196} />
      <BackButton />
      <Layout
        bindNode="tabRow"
        direction="row"
        justify="start"
        left={112}
        bottom={6}
        width={630}
        height={124}
        spacing={4}
      >
        {kinds.map((kind) => (
          <FootTab
            icon={`images/windows/shop/tab_${kind}`}
            text={tabs[kind].text}
            with={<ComButton onClick="onClickTab" parameter={String(kind)} isLockRepeat={false} pressScale={0.96} />}
          />
        ))}
      </Layout>
    </node>
  </node>,
);
