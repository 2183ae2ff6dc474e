import { isIos } from '../data/builds';
import { Const } from '../data/Const';
import { Global } from '../data/Global';
import { Component, Widget } from '../engine';

const NOTCH = 60;

/** Moves a bar that holds on to the screen's upper or lower edge out of the way of a notch and of the home strip. */
export class ScreenFit extends Component {
  /** Off for what may lie behind the notch. */
  fitsTop = true;

  onLoad(): void {
    const widget = this.getComponent(Widget);
    if (!widget || !Global.isNotchMobile) return;
    if (this.fitsTop && widget.top !== undefined) widget.top += NOTCH;
    if (widget.bottom !== undefined && isIos()) widget.bottom += Const.SAFE_AREA_VALUE;
  }
}
