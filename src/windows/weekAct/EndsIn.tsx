/*
 * Writes how long an event still lasts, or that it is over once no seconds remain. The component
 * asks a function for the time left at each draw and keeps no count of its own, so a late tick
 * cannot make it drift.
 */
import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { Component, type Label, prefab, Sprite } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';

/** "Event ends in …", or that it has. */
export const endsIn = (seconds: number, type = TimeLabelType.AllTimeTwo): string =>
  seconds > 0 ? `${t('XSHD_16')} ${formatTime(seconds, type)}` : t('UI_STANDARD_84');

/** The same, counted every second from what the game's own clock has left. */
export class EndsIn extends Component {
  label!: Label;
  /**
   * Until count is called this gives 0, which reads as an event that has ended.
   */
  private left: () => number = () => 0;

  start(): void {
    this.draw();
  }

  onEnable(): void {
    this.schedule(this.draw, 1);
  }

  onDisable(): void {
    this.unscheduleAll();
  }

  count(left: () => number): void {
    this.left = left;
    this.draw();
  }

  private draw(): void {
    this.label.text = endsIn(this.left());
  }
}

export default prefab(
  EndsIn,
  <Sprite picture={pictures.pill} width={400} height={48}>
    <Heading bind="label" font="text" size={23} width={370} height={34} />
  </Sprite>,
);
