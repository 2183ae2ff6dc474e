import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import type { ERotationBannerType } from '../../data/calendar';
import { shownEvents } from '../../data/calendar';
import { EventConst } from '../../data/EventConst';
import { Component, instantiate, Layout, Mask, PageView, prefab, Sprite } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { BANNER, EventBanner } from './EventBanner';
import { type EventRow, eventRows } from './events';

const TURN_EVERY_SECONDS = 5;
const TURN_SECONDS = 0.5;
/** The first one has greeted the player for a moment already. */
const FIRST_TURN_SECONDS = 4;

class PageDot extends BaseItem<boolean> {
  dot!: Sprite;

  override onData(): void {
    this.dot.node.opacity = this.data ? 255 : 110;
  }
}
prefab(PageDot, <Sprite bind="dot" picture="images/windows/main/page_dot" width={14} height={14} />);

/** The running events on the hub, one banner after the other. */
export class RotationBanner extends Component {
  view!: PageView;
  dots!: BaseContent<boolean>;
  private types: ERotationBannerType[] = [];
  private untilTurn = TURN_EVERY_SECONDS;

  onLoad(): void {
    this.view.node.on('page', this.drawDots, this);
    // Whoever has just swiped has the say.
    this.view.node.on('dragend', this.startOver, this);
  }

  /** Begins with an event, or with the first that waits for the player. */
  initBanner(type?: ERotationBannerType): void {
    const { view } = this;
    const types = shownEvents();
    this.types = types;
    while (view.pages.length) view.removePage(0);
    for (const one of types) {
      const banner = instantiate(EventBanner);
      banner.type = one;
      view.addPage(banner.node);
    }
    const calls = ({ hasDot, banner }: EventRow) => hasDot() && !banner.isShy;
    const start = type === undefined ? types.findIndex((one) => calls(eventRows[one])) : types.indexOf(type);
    view.turnTo(Math.max(0, start), 0);
    view.scrollLocked = types.length < 2;
    this.drawDots();
    this.unscheduleAll();
    this.untilTurn = FIRST_TURN_SECONDS;
    this.schedule(this.setTime, 1);
  }

  private startOver(): void {
    this.untilTurn = TURN_EVERY_SECONDS;
  }

  private drawDots(): void {
    const { pages, page } = this.view;
    this.dots.setData(pages.length > 1 ? pages.map((_, i) => i === page) : []);
  }

  private setTime(): void {
    // One has begun or ended while the player looks on.
    if (String(shownEvents()) !== String(this.types)) EventCenter.dispatchEvent(EventConst.REFRESH_ROTATIONBANNER);
    if (this.types.length < 2) return;
    // A finger on the banners has the say.
    if (this.view.isScrolling) this.untilTurn = TURN_EVERY_SECONDS;
    else if (--this.untilTurn <= 0) {
      this.untilTurn = TURN_EVERY_SECONDS;
      this.view.turnTo((this.view.page + 1) % this.view.pages.length, TURN_SECONDS);
    }
  }
}

export default prefab(
  RotationBanner,
  <node width={BANNER.width} height={BANNER.height}>
    <node {...BANNER} with={[<Mask />, <PageView bind="view" />]} />
    <Layout
      direction="row"
      width={BANNER.width}
      height={16}
      y={-BANNER.height / 2 - 12}
      spacing={6}
      with={<BaseContent bind="dots" item={PageDot} />}
    />
  </node>,
);
