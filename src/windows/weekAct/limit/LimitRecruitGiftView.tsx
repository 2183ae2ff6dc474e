/*
 * Wraps LimitGiftPage in a full screen of its own, with a title and a background. The view keeps
 * no state and simply passes its own opening on to the page.
 */
import { BaseView } from '../../../base/BaseView';
import { FullScreen } from '../../../common/kit';
import { prefab } from '../../../engine';
import { LimitGiftPage } from './LimitGiftPage';

/** The packs on their own, for whoever lacks a voucher. */
export class LimitRecruitGiftView extends BaseView {
  page!: LimitGiftPage;

  override onOpen(): void {
    this.page.onOpen();
  }
}

export default prefab(
  LimitRecruitGiftView,
  <FullScreen title="UI_SUMMON_50" background="images/windows/weekAct/visit">
    <LimitGiftPage bind="page" left={0} right={0} top={120} bottom={120} />
  </FullScreen>,
);
