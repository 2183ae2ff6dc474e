/*
 * Shows a dialog with a message and a single button, which either reloads the page or logs in
 * anew, depending on the data it was opened with.
 */
import { BaseView } from '../base/BaseView';
import { type Label, prefab } from '../engine';
import { reLogin } from '../manager/network/reLogin';
import { setText } from '../module/i18n/LocalizedLabel';
import { Dialog, TextButton, Words } from './kit';

/** The login cannot go on: the one button starts it again. */
export class CfgUpdateView extends BaseView<{ des?: string; isNewBuild?: boolean } | undefined> {
  message!: Label;

  override onOpen(): void {
    // An empty text falls back to the standard one just as a missing one does.
    if (this.data?.des) this.message.text = this.data.des;
    else setText(this.message, 'UI_STANDARD_74');
  }

  /**
   * Replaces the inherited handler without calling it; a new build needs the page reloaded, as a
   * new login alone would keep running the old code.
   */
  override onClickClose(): void {
    if (this.data?.isNewBuild) location.reload();
    else reLogin();
  }
}

export default prefab(
  CfgUpdateView,
  <Dialog title="UI_STANDARD_25" width={600} closable={false}>
    <Words bind="message" size={28} width={500} fit="wrap" />
    <TextButton text="UI_STANDARD_1" onClick="onClickClose" />
  </Dialog>,
);
