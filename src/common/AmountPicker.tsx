/*
 * Lets the player choose a whole number up to a maximum, by sliding or in steps of one. The
 * slider, both buttons and `open` all assign to `amount`, whose setter clamps the number, redraws
 * label and slider and reports the result.
 */
import { Component, type Label, prefab, Slider, Sprite } from '../engine';
import { IconButton, Words } from './kit';
import { pictures } from './theme';

/** How many: a slider between two buttons, with the chosen number above. */
export class AmountPicker extends Component {
  slider!: Slider;
  cntLab!: Label;
  /** Writes "2/5" in place of "2". */
  showsMax = false;
  /**
   * Called on each assignment, also when the number stays the same and from `open`; set it before
   * `open` to hear the first amount.
   */
  onChange: ((amount: number) => void) | null = null;
  private max = 1;
  private chosen = 1;

  get amount(): number {
    return this.chosen;
  }
  /** At least 1 as long as there is anything to choose. */
  set amount(amount: number) {
    // The upper bound is applied last, so a maximum of 0 gives 0. With a maximum of 5, 7 becomes
    // 5, 2.9 becomes 2 and 0 becomes 1.
    this.chosen = Math.min(this.max, Math.max(1, Math.floor(amount)));
    this.cntLab.text = this.showsMax ? `${this.chosen}/${this.max}` : String(this.chosen);
    this.slider.value = this.max > 0 ? this.chosen / this.max : 0;
    this.onChange?.(this.chosen);
  }

  open(max: number, amount = 1): void {
    // The maximum has to be in place before the amount, which is clamped against it.
    this.max = Math.max(0, max);
    this.amount = amount;
  }

  onSliderTouch(share: number): void {
    // Half of 5 is 2.5, which the setter floors to 2; it then puts the slider at 2/5.
    this.amount = share * this.max;
  }

  onClickBtnAdd(): void {
    this.amount = this.chosen + 1;
  }

  onClickBtnLess(): void {
    this.amount = this.chosen - 1;
  }
}

export default prefab(
  AmountPicker,
  <node width={520} height={100}>
    <Words bind="cntLab" font="title" size={30} width={240} height={44} y={32} />
    <IconButton
      picture={pictures.minus}
      width={64}
      height={64}
      x={-220}
      y={-18}
      isLockRepeat={false}
      onClick="onClickBtnLess"
    />
    <Slider bind="slider" width={320} height={40} y={-18} onSlide="onSliderTouch">
      <Sprite picture={pictures.barBack} width={320} height={26} />
      <Sprite name="fill" picture={pictures.barFill} color={0x63c74d} height={18} width={10} />
      <Sprite name="handle" picture="images/kit/slider_handle" width={48} height={48} />
    </Slider>
    <IconButton
      picture={pictures.plus}
      width={64}
      height={64}
      x={220}
      y={-18}
      isLockRepeat={false}
      onClick="onClickBtnAdd"
    />
  </node>,
);
