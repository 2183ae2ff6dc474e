/*
 * Shows a yes-or-no dialog and, when the player agrees, hands the stored noTip value to the
 * opener's callback before closing. There is no checkbox here, so the choice already kept in
 * smithyOrderInfo is passed on unchanged.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Words } from '../../common/kit';
import { GameData } from '../../data/GameData';
import { prefab } from '../../engine';
import { SureOrNot } from './FishingHighSaleView';

/** Good orders are only given up on purpose. */
export class FishingRefreshHighView extends BaseView<{ callback?: (isQuiet: unknown) => void }> {
  onClickSure(): void {
    this.data.callback?.(GameData.FishingData.smithyOrderInfo.noTip);
    this.close();
  }
}

export default prefab(
  FishingRefreshHighView,
  <Dialog title="DIAOYU_155" width={600}>
    <Words text="DIAOYU_154" size={27} width={500} height={90} fit="shrinkWrap" />
    <SureOrNot />
  </Dialog>,
);
