import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { Component, type Label, prefab, Sprite } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';

export const endsIn = (seconds: number, type = TimeLabelType.AllTimeTwo): string =>
  `${t('XSHD_16')} ${formatTime(seconds, type)}`;

/** "Event ends in …", counted every second from what the game's own clock has left. */
export class EndsIn extends Component {
  label!: Label;
  /** Once, at the end. */
  onEnd: (() => void) | null = null;
  private left: () => number = () => 0;
  private text = (time: string) => `${t('XSHD_16')} ${time}`;

  start(): void {
    this.draw();
  }

  onEnable(): void {
    this.schedule(this.draw, 1);
  }

  onDisable(): void {
    this.unscheduleAll();
  }

  count(left: () => number, text = this.text): void {
    this.left = left;
    this.text = text;
    this.draw();
  }

  private draw(): void {
    const seconds = Math.max(0, this.left() || 0);
    this.label.text = this.text(formatTime(seconds, TimeLabelType.AllTimeTwo));
    if (seconds > 0) return;
    const { onEnd } = this;
    this.onEnd = null;
    onEnd?.();
  }
}

export default prefab(
  EndsIn,
  <Sprite picture={pictures.pill} width={400} height={48}>
    <Heading bind="label" font="text" size={23} width={370} height={34} />
  </Sprite>,
);
