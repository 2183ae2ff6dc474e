/*
 * Lists the buffs that can be strengthened at an altar, next to the coins in hand. Opening reads
 * both from the cave data once and gives every record the altar's `pos`, which the upgrade later
 * needs for its request. The list wraps the common buff card in a taller cell.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, EmptyNote, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { type Label, Layout, prefab, Sprite } from '../../../engine';
import { BaseList } from '../../../module/exList/BaseList';
import { formatNum } from '../../../module/tools/numbers';
import { type BuffRecord, CARD, LKDigBuffItem } from './LKDigBuffItem';
import { getBuffData } from './LKDigCtl';

/** The card with room for its price button. */
class AltarCard extends BaseItem<BuffRecord> {
  card!: LKDigBuffItem;

  override onData(): void {
    // The cell has no drawing of its own and passes its record on to the inner card.
    this.card.data = this.data;
  }
}
// The cell is 70 higher than the card. Moving the card up by 35, half of that, sets it flush with
// the top and leaves the whole 70 free below.
prefab(
  AltarCard,
  <node width={CARD.width} height={CARD.height + 70}>
    <LKDigBuffItem bind="card" y={35} />
  </node>,
);

/** The altar: which buff is to grow? */
export class LKDigSelectStrengthenBuffView extends BaseView<{ pos: number }> {
  coinLab!: Label;
  list!: BaseList<BuffRecord>;

  override onOpen(): void {
    const { pos } = this.data;
    const buffs = getBuffData().selectBuff;
    this.coinLab.text = formatNum(GameData.lkDigData.token);
    // New records are built from the id alone, so the stored buffs are not changed by the extra
    // fields. `showNeedCoin` asks the card for its price, and `pos` travels along with it.
    this.list.setDataProvider(buffs.map(({ buffId }) => ({ buffId, showNeedCoin: true, pos })));
  }
}

export default prefab(
  LKDigSelectStrengthenBuffView,
  <Dialog title="lk_rogue_strengthen_title" width={710} spacing={14}>
    <node width={660} height={44}>
      <Words text="lk_rogue_strengthen_info_1" size={24} width={440} height={36} x={-100} color={colors.inkSoft} />
      <Layout direction="row" width={200} height={44} x={220} spacing={6} justify="end">
        <Sprite picture={paths.getLKDigCellIcon('coin')} width={40} height={40} />
        <Words bind="coinLab" size={27} />
      </Layout>
    </node>
    <BaseList
      bind="list"
      item={AltarCard}
      layoutType="GIRD"
      width={680}
      height={880}
      leastHeight={300}
      spacingX={14}
      spacingY={16}
      left={8}
      top={14}
      bottom={8}
    >
      <EmptyNote text="lk_rogue_map_info_3" />
    </BaseList>
  </Dialog>,
);
