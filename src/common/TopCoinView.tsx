import { BaseView } from '../base/BaseView';
import { EventCenter } from '../base/EventCenter';
import { EventConst } from '../data/EventConst';
import { Global } from '../data/Global';
import { Layout, type Node, prefab, Sprite } from '../engine';
import { BaseContent } from '../module/exList/BaseContent';
import { CoinPill } from './CommonCoinNeedItem';
import { colors, pictures } from './theme';

/** The bar of resources at the top of the screen. It keeps its resources until others are asked for. */
export class TopCoinView extends BaseView<{ rewards?: string | readonly string[]; isShop?: boolean }> {
  row!: Node;
  /** Titles of the windows below must not be read between the pills. */
  shade!: Node;
  coinContent!: BaseContent;
  _showCoin: readonly string[] = [];

  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.fill };
  }

  override onOpen(): void {
    const { rewards, isShop } = this.data ?? {};
    const notch = Global.isNotchMobile ? 60 : 0;
    this.row.y = (isShop ? -110 : -38) - notch;
    this.shade.active = !isShop;
    this.shade.height = 78 + notch;
    if (rewards) this._showCoin = [rewards].flat();
    this.fill();
    this.tellHub();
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
      <Sprite
        bindNode="shade"
        picture={pictures.white}
        color={colors.veil}
        opacity={225}
        left={0}
        right={0}
        top={-10}
        height={78}
      >
        <Sprite picture="images/windows/main/shade_top" left={0} right={0} bottom={-56} height={56} />
      </Sprite>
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
