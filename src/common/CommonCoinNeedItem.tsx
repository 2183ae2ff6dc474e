import { BaseItem } from '../base/BaseItem';
import { isAuditHide } from '../data/builds';
import { DataProxy } from '../data/DataProxy';
import { GotoType, ResourceType } from '../data/GameEnum';
import { Button, type Label, Layout, type Node, prefab, Sprite } from '../engine';
import { gotoView } from '../manager/jumps';
import { showItemInfoView } from '../manager/openers';
import { ComButton } from '../module/exBtn/ComButton';
import { BaseContent } from '../module/exList/BaseContent';
import { formatNum } from '../module/tools/numbers';
import { IconButton, Words } from './kit';
import { paths } from './picturePaths';
import { colors, pictures } from './theme';

export interface CoinRecord {
  type: string;
  /** The price; 0 where only the stock matters. */
  num: number;
  isNeedAdd?: boolean;
  /** What the plus does; else it leads to the shop. */
  onAdd?: () => void;
}

/** A resource's icon with the price, the stock, or both; the stock turns red when it does not suffice. */
export class CommonCoinNeedItem extends BaseItem<CoinRecord> {
  /** Which amounts are shown. */
  shows: 'price' | 'stock' | 'both' = 'both';
  normalColor: number = colors.ink;
  enoughColor: number = colors.bad;
  iconNode!: Sprite;
  needLab!: Label;
  hasLab!: Label;
  addBtn!: Node;
  iconBtn!: ComButton;

  onLoad(): void {
    // A price that stands on a button is a part of it.
    if (this.node.parent?.getComponent(Button)) this.iconBtn.onClick = null;
  }

  override onData(): void {
    const { type, num, isNeedAdd } = this.data;
    const stock = DataProxy.getResourceCnt(type);
    this.iconNode.picture = paths.getItemIcon(type);
    this.needLab.node.active = this.shows !== 'stock';
    this.needLab.node.color = this.normalColor;
    this.needLab.text = this.shows === 'both' ? `/${formatNum(num)}` : formatNum(num);
    this.hasLab.node.active = this.shows !== 'price';
    this.hasLab.node.color = num > stock ? this.enoughColor : this.normalColor;
    this.hasLab.text = formatNum(stock);
    this.addBtn.active = !!isNeedAdd && !isAuditHide();
  }

  onClickItemIcon(): void {
    showItemInfoView({ type: this.data.type, num: DataProxy.getResourceCnt(this.data.type) });
  }

  onClickItemAdd(): void {
    if (this.data.onAdd) this.data.onAdd();
    else if (this.data.type === ResourceType.LimitRoll) gotoView(GotoType.LimitRecruitGift, undefined, true);
    else gotoView(GotoType.Shop);
  }
}

const amounts = (
  <>
    <ComButton bind="iconBtn" onClick="onClickItemIcon" width={44} height={44} with={<Sprite bind="iconNode" />} />
    <Layout direction="row" height={48} hug>
      <Words bind="hasLab" size={26} />
      <Words bind="needLab" size={26} />
    </Layout>
    <IconButton bindNode="addBtn" picture={pictures.plus} onClick="onClickItemAdd" width={38} height={38} />
  </>
);

export default prefab(
  CommonCoinNeedItem,
  <Layout direction="row" height={48} spacing={6} hug>
    {amounts.props.children}
  </Layout>,
);

/** An owned amount on a dark pill, for bars at the edge of the screen. */
export class CoinPill extends CommonCoinNeedItem {
  override shows: 'price' | 'stock' | 'both' = 'stock';
  override normalColor: number = colors.white;
}
prefab(
  CoinPill,
  <Layout
    direction="row"
    height={52}
    spacing={6}
    paddingLeft={6}
    paddingRight={16}
    hug
    with={<Sprite picture={pictures.pill} />}
  >
    {amounts.props.children}
  </Layout>,
);

/** Stock and price on a dark pill, for prices that stand on a picture. */
export class CoinPrice extends CommonCoinNeedItem {
  override normalColor: number = colors.white;
  override enoughColor = 0xff8a7a;
}
prefab(
  CoinPrice,
  <Layout
    direction="row"
    height={50}
    spacing={4}
    paddingLeft={6}
    paddingRight={16}
    hug
    with={<Sprite picture={pictures.pill} />}
  >
    {amounts.props.children}
  </Layout>,
);

/** What a page takes, at its top right. */
export const CoinRow = ({ bind, ...place }: { bind: string; right?: number; top?: number; width?: number }) => (
  <Layout
    direction="row"
    justify="end"
    right={20}
    top={0}
    width={710}
    height={56}
    spacing={12}
    {...place}
    with={<BaseContent bind={bind} item={CoinPill} />}
  />
);
