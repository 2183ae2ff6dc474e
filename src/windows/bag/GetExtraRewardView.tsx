/*
 * Shows the rewards it is given as cards and counts down from five seconds in a label. onOpen
 * fills the cards, draws the first number and starts a timer; each tick goes through setTime,
 * which draws the next number or closes the view.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { TapAnywhere } from '../../common/TapAnywhere';
import { type Label, prefab, Sprite } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import { RewardCards } from './RewardCards';

const SHOWN_SECONDS = 5;

/** A few rewards more, in a small panel that closes itself. */
export class GetExtraRewardView extends BaseView<{ type: string; num: number }[]> {
  cards!: RewardCards;
  timeLab!: Label;
  private left = SHOWN_SECONDS;

  override onOpen(): void {
    this.cards.show(this.data, 3);
    this.left = SHOWN_SECONDS;
    this.draw();
    this.schedule(() => this.setTime(), 1, SHOWN_SECONDS);
  }

  private draw(): void {
    setText(this.timeLab, 'JJC_INFO_2', this.left);
  }

  /**
   * The ticks draw 4, 3, 2 and 1; the fifth brings the count to 0 and closes the view, so a zero
   * is never drawn.
   */
  private setTime(): void {
    this.left--;
    if (this.left > 0) this.draw();
    else this.close();
  }
}

export default prefab(
  GetExtraRewardView,
  <Dialog title="UI_STANDARD_47" width={700}>
    <Sprite picture={paths.getItemInfoBg(2)} width={640} height={330}>
      <RewardCards bind="cards" />
    </Sprite>
    <Words bind="timeLab" size={26} with={<TapAnywhere />} />
  </Dialog>,
);
