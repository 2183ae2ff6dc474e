/*
 * Confirms a refresh with a dialog that shows its x1 cost and a checkbox. On agreement the state
 * of the box goes to the opener's callback and the dialog closes; nothing is stored or posted
 * here.
 */
import { BaseView } from '../../base/BaseView';
import { CheckLine, Dialog, Words } from '../../common/kit';
import { Layout, prefab, Sprite, type Toggle } from '../../engine';
import { SureOrNot } from './FishingHighSaleView';

/** Asks before a ticket is spent, unless the player would rather not be asked today. */
export class FishingRefreshView extends BaseView<{ callback?: (isQuiet: boolean) => void }> {
  checkToggle!: Toggle;

  /**
   * Empty on purpose of design: the toggle keeps its own state until onClickSure reads it, so a
   * tick without agreement never reaches the opener.
   */
  onClickToggle(): void {}

  onClickSure(): void {
    this.data.callback?.(this.checkToggle.isOn);
    this.close();
  }
}

export default prefab(
  FishingRefreshView,
  <Dialog title="DIAOYU_155" width={600}>
    <Words text="DIAOYU_156" size={27} width={500} height={70} fit="shrinkWrap" />
    <Layout direction="row" width={400} height={56} spacing={8}>
      <Words text="DIAOYU_157" size={26} />
      <Sprite picture="images/commonItem/icon_refresh" width={52} height={52} />
      <Words plain="x1" font="title" size={28} />
    </Layout>
    <CheckLine bind="checkToggle" text="DIAOYU_158" onChange="onClickToggle" />
    <SureOrNot />
  </Dialog>,
);
