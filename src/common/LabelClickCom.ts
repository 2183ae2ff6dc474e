import { Component, RichText } from '../engine';
import { openAddress } from '../manager/host';

/** Opens the links of the rich text beside it. */
export class LabelClickCom extends Component {
  onLoad(): void {
    const text = this.getComponent(RichText);
    if (text) text.onClickText = openAddress;
  }
}
