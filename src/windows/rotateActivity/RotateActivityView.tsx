/*
 * Runs one window that holds the pages of the running events and swaps between them. Opening it or
 * picking a tab leads to show, which takes the page from pages (built by make), checks that it is
 * still wanted, hides the others and records it as shown once it has opened. From the first page
 * on, keepTime looks at the clock each second: it closes the window when the event ends and has
 * the state asked for again when the day has turned. While a page loads, shown and wanted can
 * differ, so show and renew compare against them after waiting.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { FootTab, writeAlike } from '../../common/FootTab';
import { BackButton, Backdrop } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { ERotationBannerType, isEventShown, shownEvents } from '../../data/calendar';
import { EventConst } from '../../data/EventConst';
import { bring, Lasting, Layout, type Node, prefab, Sprite } from '../../engine';
import { leaveHub, returnToHub } from '../../manager/openers';
import { Refetch } from '../../manager/Refetch';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { askEvent, type EventOpening, type EventPage, eventRows, hasTurned } from './events';

interface Tab {
  type: ERotationBannerType;
  isOn: boolean;
  width: number;
  onPick: (type: ERotationBannerType) => unknown;
}

class EventTab extends BaseItem<Tab> {
  tab!: FootTab;

  override onData(): void {
    const { type, isOn, width } = this.data;
    const { tab, icon, hasDot, keepsDot } = eventRows[type];
    this.node.width = width;
    this.tab.icon = icon;
    this.tab.text = tab;
    this.tab.isOn = isOn;
    // The dot goes out on the tab that is on, unless the event's row sets keepsDot.
    this.tab.redpoint.active = hasDot() && (!isOn || !!keepsDot);
  }

  onClickTab(): unknown {
    return this.data.onPick(this.data.type);
  }
}
prefab(
  EventTab,
  <ComButton height={124} isLockRepeat={false} pressScale={0.96} onClick="onClickTab">
    <FootTab bind="tab" left={0} right={0} />
  </ComButton>,
);

/**
 * Doubles as a signal: leave compares its reason with this key to decide whether other windows
 * must hear of the end.
 */
const ENDED = 'UI_STANDARD_84';
const FAILED = 'ERROR_1';

/** The player's number stands below the tabs. */
const FOOT = 150;
/**
 * Shared by the layout and drawTabs: five tabs get 630 / 5 - 4 = 122 each, just the widest, while
 * six shrink to 630 / 6 - 4 = 101.
 */
const TABS_WIDTH = 630;
const WIDEST_TAB = 122;
const GAP = 4;

/** The window of all timed events: a page for each that runs, loaded when it is wanted, and tabs to go from one to the other. */
export class RotateActivityView extends BaseView<EventOpening | undefined> {
  body!: Node;
  tabs!: BaseContent<Tab>;
  /**
   * Null from the start of an opening until show has opened a page, which leaves keepTime and
   * renew nothing to act on before that.
   */
  private shown: ERotationBannerType | null = null;
  /** The page that the player asked for last. */
  private wanted: ERotationBannerType | null = null;
  /** Out of sight until they are wanted. */
  private readonly pages = new Lasting((type: ERotationBannerType) => this.make(type));
  private readonly turning = new Refetch(() => this.renew());

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.drawTabs, [EventConst.REFRESH_ROTATIONBANNER]: this.drawTabs };
  }

  /** Nothing is seen of the window before its first page is ready. */
  override onOpen(): void {
    const { type = ERotationBannerType.WeekAct } = this.data ?? {};
    // Kept so that a failure which arrives late can tell whether it belongs to the current
    // opening; otherwise it could close a window that has been opened again since.
    const { opening } = this;
    for (const page of this.body.children) page.active = false;
    this.shown = null;
    this.node.opacity = 0;
    // Stops the ticking of an earlier opening; firstShown starts it anew.
    this.unscheduleAll();
    // Both outcomes below release this first, so a failed load does not keep the player waiting.
    const stopWaiting = ViewManager._ins.awaiting.take(this);
    this.show(type).then(
      (isSeen) => {
        stopWaiting();
        if (isSeen) this.firstShown();
      },
      () => {
        stopWaiting();
        // The event may have ended while its page was loading, so the reason is chosen now and not
        // when the window was opened.
        if (opening === this.opening) this.leave(isEventShown(type) ? FAILED : ENDED);
      },
    );
  }

  override onClose(): void {
    // A show that still waits for its page then finds its type no longer wanted and returns false,
    // instead of opening a page in a closed window.
    this.wanted = null;
    returnToHub();
  }

  private leave(why: TextKey): void {
    this.close();
    Toast.show(t(why));
    // Windows that were opened from here may still be open.
    if (why === ENDED) EventCenter.dispatchEvent(EventConst.EVENTS_RENEWED);
  }

  /** Nobody keeps looking at an event that is over, or at the state of yesterday. */
  private keepTime(): void {
    const { shown } = this;
    if (shown === null) return;
    if (!isEventShown(shown)) this.leave(ENDED);
    else {
      // Hands over 0 once the day of the shown event has turned and 1 until then; the work behind
      // it is renew.
      this.turning.tick(hasTurned(shown) ? 0 : 1);
      if (this.tabs._data.length !== shownEvents().length) this.drawTabs();
    }
  }

  private renew(): void {
    const type = this.shown;
    if (type === null) return;
    // The page is redrawn only if it is still the one shown, but the news goes out either way, as
    // windows above may show the same state.
    const draw = async () => {
      const page = await this.pages.get(type);
      if (page?.isValid && this.shown === type) page.renew();
      EventCenter.dispatchEvent(EventConst.EVENTS_RENEWED);
    };
    // When the question fails, the page keeps what it shows and nothing is announced.
    askEvent(type, true).then(draw, () => undefined);
  }

  private firstShown(): void {
    this.node.opacity = 255;
    leaveHub();
    // The pages are fetched ahead of a tap. A failure is dropped here, because picking that tab
    // goes through show, whose failure pick reports.
    for (const type of shownEvents()) this.pages.get(type).catch(() => undefined);
    this.schedule(this.keepTime, 1);
    this.data?._callback?.();
  }

  /** Whether the page is there now; it is not when the player has gone elsewhere meanwhile. */
  private async show(type: ERotationBannerType): Promise<boolean> {
    // Set before the first wait, so the latest call wins: if A is loading when B is asked for, A's
    // call returns false whichever page arrives first.
    this.wanted = type;
    if (!isEventShown(type)) throw new Error('This event is over');
    const page = await this.pages.get(type);
    // A page built earlier may hold the state of a day that has passed. If asking again fails, it
    // opens with what it has.
    if (hasTurned(type)) await askEvent(type, true).catch(() => undefined);
    if (!page?.isValid || this.wanted !== type) return false;
    // The old page goes first: each brings its music and takes it away again.
    for (const other of this.body.children) if (other !== page.node) other.active = false;
    // Pages need their size to fill themselves.
    page.node.active = true;
    page.onOpen();
    // Opening can bring the page down again, and shown must not name a page that is gone.
    if (!page.isValid) return false;
    this.shown = type;
    this.drawTabs();
    return true;
  }

  private async make(type: ERotationBannerType): Promise<EventPage | null> {
    // Page and state are fetched side by side, and if either fails the whole promise is rejected.
    const [made] = await Promise.all([bring<EventPage>(eventRows[type].page), askEvent(type)]);
    if (!this.isValid) return null;
    // Switched off before it joins the body, so a page loaded ahead stays hidden until show turns
    // it on.
    made.node.active = false;
    this.body.addChild(made.node);
    return made;
  }

  private drawTabs(): void {
    const types = shownEvents();
    const width = Math.min(WIDEST_TAB, TABS_WIDTH / types.length - GAP);
    const onPick = (type: ERotationBannerType) => this.pick(type);
    this.tabs.setData(
      types.length > 1 ? types.map((type) => ({ type, width, onPick, isOn: type === this.shown })) : [],
    );
    writeAlike(this.tabs._items.map((item) => (item as EventTab).tab));
  }

  private pick(type: ERotationBannerType) {
    if (!isEventShown(type)) {
      Toast.show(t(ENDED));
      this.drawTabs();
    } else if (type === this.shown) {
      // Takes back a choice that is still loading: with A shown, a tap on B and then on A makes A
      // wanted again, and B's call returns false.
      this.wanted = type;
      return false;
    } else this.show(type).catch(() => Toast.show(t(FAILED)));
  }
}

export default prefab(
  RotateActivityView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture="images/kit/background" />
    <node bindNode="body" left={0} right={0} top={0} bottom={FOOT} with={<ScreenFit fitsTop={false} />} />
    <node left={0} right={0} bottom={0} height={FOOT} with={<ScreenFit />}>
      <Sprite picture={pictures.white} color={colors.outline} left={0} right={0} top={0} bottom={-60} />
      <BackButton />
      <Layout
        direction="row"
        justify="start"
        left={112}
        bottom={22}
        width={TABS_WIDTH}
        height={124}
        spacing={GAP}
        with={<BaseContent bind="tabs" item={EventTab} />}
      />
    </node>
  </node>,
);
