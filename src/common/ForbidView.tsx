/*
 * Shows a message with the account's id in a dialog that the player cannot dismiss.
 */
import { BaseView } from '../base/BaseView';
import { type Label, prefab } from '../engine';
import { setText } from '../module/i18n/LocalizedLabel';
import { Dialog, Words } from './kit';

/** The account is suspended; there is no way on from here. */
export class ForbidView extends BaseView<{ id: string | number }> {
  message!: Label;

  override onOpen(): void {
    setText(this.message, 'UI_STANDARD_76', this.data.id);
  }

  /**
   * Does nothing, so a request to close that arrives here leaves the window standing;
   * `closable={false}` below belongs to the same rule.
   */
  override onClickClose(): void {}
}

export default prefab(
  ForbidView,
  <Dialog title="UI_STANDARD_25" width={600} closable={false}>
    <Words bind="message" size={28} width={500} fit="wrap" />
  </Dialog>,
);
