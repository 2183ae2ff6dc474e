/*
 * Switches one dialog between two panes, with tab 0 showing the shelf and tab 1 the upgrade.
 * Opening selects the first tab and draws the dot on the second, which is drawn again whenever
 * UPDATE_DOT is dispatched.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog } from '../../common/kit';
import { TabBar } from '../../common/TabBar';
import { EventConst } from '../../data/EventConst';
import { prefab } from '../../engine';
import { shelfDot } from './dots';
import { FishingShelfShowNode } from './FishingShelfShowNode';
import { FishingShelfUpgradeNode } from './FishingShelfUpgradeNode';

/** The aquarium: what lives in it, and how it grows. */
export class FishingShelfView extends BaseView {
  tabs!: TabBar;
  shelf!: FishingShelfShowNode;
  upgrade!: FishingShelfUpgradeNode;

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot };
  }

  override onOpen(): void {
    this.tabs.onPick = (index) => this.choose(index);
    this.tabs.choose(0);
    // Called directly as well, so the panes match tab 0 at each opening whether or not tabs.choose
    // reports back through onPick.
    this.choose(0);
    this.updateDot();
  }

  private choose(index: number): void {
    this.shelf.node.active = index === 0;
    this.upgrade.node.active = index === 1;
  }

  private updateDot(): void {
    this.tabs.setDot(1, shelfDot());
  }
}

export default prefab(
  FishingShelfView,
  <Dialog title="DIAOYU_50" width={700} height={1120}>
    <FishingShelfShowNode bind="shelf" y={36} />
    <FishingShelfUpgradeNode bind="upgrade" y={36} active={false} />
    <TabBar bind="tabs" names={['DIAOYU_111', 'DX__INFO_5']} width={460} y={-500} />
  </Dialog>,
);
