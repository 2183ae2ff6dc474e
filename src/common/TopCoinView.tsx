/*
 * Draws a row of coin pills for the resource types it was last given. Opening and reopening take
 * the same path: place the row, take over new types if there are any, fill the list, then announce
 * the change. While open it also refills on `UPDATE_RESOURCE`, the event it sends itself, so
 * `fill` must not send it or the two would call each other without end.
 */
import { BaseView } from '../base/BaseView';
import { EventCenter } from '../base/EventCenter';
import { EventConst } from '../data/EventConst';
import { Global } from '../data/Global';
import { Layout, type Node, prefab, Sprite } from '../engine';
import { BaseContent } from '../module/exList/BaseContent';
import { CoinPill } from './CommonCoinNeedItem';

/** The bar of resources at the top of the screen. It keeps its resources until others are asked for. */
export class TopCoinView extends BaseView<{ rewards?: string | readonly string[]; isShop?: boolean }> {
  row!: Node;
  /** Sets the pills off from whatever lies below. */
  shade!: Node;
  coinContent!: BaseContent;
  _showCoin: readonly string[] = [];

  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.fill };
  }

  override onOpen(): void {
    const { rewards, isShop } = this.data ?? {};
    const notch = Global.isNotchMobile ? 60 : 0;
    // A notch pushes the row 60 further down: -49 becomes -109, and in a shop -110 becomes -170.
    this.row.y = (isShop ? -110 : -49) - notch;
    this.shade.active = !isShop;
    this.shade.height = 170 + notch;
    // A single type becomes a list of one. Without `rewards` the former types stay; an empty array
    // counts as given and clears the bar.
    if (rewards) this._showCoin = [rewards].flat();
    this.fill();
    this.tellHub();
  }

  override onOpenAgain(data: typeof this.data): void {
    this.data = data;
    this.onOpen();
  }

  override onClose(): void {
    this.tellHub();
  }

  /** The hub's own counters give way to this bar. */
  private tellHub(): void {
    EventCenter.dispatchEvent(EventConst.UPDATE_RESOURCE);
  }

  private fill(): void {
    this.coinContent.setData(this._showCoin.map((type) => ({ type, num: 0 })));
  }
}

export default prefab(
  TopCoinView,
  <node left={0} right={0} top={0} bottom={0}>
    <node left={0} right={0} top={0} height={0}>
      <Sprite bindNode="shade" picture="images/windows/main/shade_top" left={0} right={0} top={-10} height={170} />
      <Layout
        bindNode="row"
        direction="row"
        width={722}
        height={56}
        spacing={12}
        justify="end"
        with={<BaseContent bind="coinContent" item={CoinPill} />}
      />
    </node>
  </node>,
);
