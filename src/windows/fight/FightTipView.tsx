/*
 * Puts a text into a dialog and answers with one of two optional callbacks, each run before the
 * window closes.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, Words } from '../../common/kit';
import { type Label, Layout, prefab } from '../../engine';

/** A small question with a yes and a no. */
export class FightTipView extends BaseView<{ des: string; sureCall?: () => void; cancelCall?: () => void }> {
  descLab!: Label;

  override onOpen(): void {
    this.descLab.text = this.data.des;
  }

  onClickSure(): void {
    this.data.sureCall?.();
    this.close();
  }

  /**
   * Closing counts as a no: the left button has no handler of its own but comes here, so
   * cancelCall runs however this close is reached.
   */
  override onClickClose(): void {
    this.data.cancelCall?.();
    this.close();
  }
}

export default prefab(
  FightTipView,
  <Dialog title="UI_STANDARD_25" width={600}>
    <Words bind="descLab" size={28} width={480} fit="wrap" />
    <Layout direction="row" width={520} height={92} spacing={28}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={220} onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" width={220} onClick="onClickSure" />
    </Layout>
  </Dialog>,
);
