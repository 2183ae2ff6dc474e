/*
 * Draws one event of the hub from its row in `eventRows`, which supplies the title, the red dot
 * and, for some events, the time left. Setting `type` picks the row and draws the banner; after
 * that a tick each second renews the countdown while the banner is enabled. For events that go on,
 * the tick also feeds `ending`, which asks for the event again and, on success, announces that the
 * banners need refreshing.
 */
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { Heading, RedDot } from '../../common/kit';
import { pictures } from '../../common/theme';
import type { ERotationBannerType } from '../../data/calendar';
import { EventConst } from '../../data/EventConst';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { Refetch } from '../../manager/Refetch';
import { ComButton } from '../../module/exBtn/ComButton';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { askEvent, eventPicture, eventRows, openEvent } from './events';

export const BANNER = { width: 236, height: 116 };

/** One event on the hub: a tap opens it. */
export class EventBanner extends LivePart {
  picture!: Sprite;
  title!: Label;
  pill!: Node;
  remainLab!: Label;
  redpoint!: Node;
  private _type!: ERotationBannerType;
  /** What follows on it is asked for at once. */
  private readonly ending = new Refetch(() =>
    askEvent(this._type, true).then(
      () => EventCenter.dispatchEvent(EventConst.REFRESH_ROTATIONBANNER),
      () => undefined,
    ),
  );

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot, [EventConst.SELECT_LANG]: this.draw };
  }

  get type(): ERotationBannerType {
    return this._type;
  }
  set type(type: ERotationBannerType) {
    this._type = type;
    this.draw();
  }

  private get row() {
    return eventRows[this._type];
  }

  /**
   * `type` has to be set before the banner is enabled, because `draw` and the check below both
   * read the row that it selects.
   */
  override onEnable(): void {
    this.draw();
    if (this.row.banner.left) this.schedule(this.tick, 1);
  }

  override onDisable(): void {
    this.unschedule(this.tick);
  }

  private draw(): void {
    const { title, left } = this.row.banner;
    this.picture.picture = eventPicture(this._type);
    this.title.text = title();
    this.pill.active = !!left;
    // Fills the label at once; the first tick comes a second later, and the pill would show an old
    // text until then.
    if (left) this.remainLab.text = formatTime(left(), TimeLabelType.AllTimeTwo);
    this.updateDot();
  }

  private updateDot(): void {
    this.redpoint.active = this.row.hasDot();
  }

  private tick(): void {
    // The `!` holds because `onEnable` schedules the tick only for a row that has `left`.
    const left = this.row.banner.left!();
    this.remainLab.text = formatTime(left, TimeLabelType.AllTimeTwo);
    // A failed request is swallowed and sends no refresh event, so the banner keeps what it shows.
    // Rows without `goesOn` just count down.
    if (this.row.banner.goesOn) this.ending.tick(left);
  }

  onClickBanner(): void {
    openEvent(this._type);
  }
}

export default prefab(
  EventBanner,
  <ComButton {...BANNER} onClick="onClickBanner" pressScale={0.96}>
    <Sprite bind="picture" {...BANNER} />
    <Heading bind="title" size={23} width={BANNER.width - 20} height={38} y={-37} />
    <Sprite bindNode="pill" picture={pictures.pill} width={104} height={32} left={8} top={8}>
      <Heading bind="remainLab" font="text" size={19} width={92} height={28} />
    </Sprite>
    <RedDot bindNode="redpoint" right={2} top={2} />
  </ComButton>,
);
