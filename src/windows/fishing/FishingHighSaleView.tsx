/*
 * Asks for a confirmation and runs the callback from its data when the player agrees. The view
 * knows nothing about the sale itself; what happens is up to whoever opened it.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, Words } from '../../common/kit';
import { Layout, prefab } from '../../engine';
import type { TextKey } from '../../module/i18n/TextKey';

/** Asks before something valuable is sold. */
export class FishingHighSaleView extends BaseView<{ callback?: () => void }> {
  /**
   * The callback runs before the view closes and may be left out.
   */
  onClickSure(): void {
    this.data.callback?.();
    this.close();
  }
}

/**
 * The buttons name their handlers as strings, so a view that uses this row must have both
 * onClickSure and onClickClose.
 */
export const SureOrNot = ({ sure = 'UI_STANDARD_1' }: { sure?: TextKey }) => (
  <Layout direction="row" width={520} height={96} spacing={30}>
    <TextButton text="UI_STANDARD_2" kind="neutral" width={220} onClick="onClickClose" />
    <TextButton text={sure} width={220} onClick="onClickSure" />
  </Layout>
);

export default prefab(
  FishingHighSaleView,
  <Dialog title="DIAOYU_92" width={600}>
    <Words text="DIAOYU_94" size={27} width={500} height={90} fit="shrinkWrap" />
    <SureOrNot />
  </Dialog>,
);
