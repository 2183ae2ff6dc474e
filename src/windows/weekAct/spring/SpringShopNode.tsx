/*
 * Lists the carnival's packs with the number of times each was bought. `packs` joins the config
 * rows with the purchase counts in the state, both when the page is enabled and on each
 * `WEEKACT_UPDATE_VIEW`.
 */
import { LivePart } from '../../../base/LivePart';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { prefab } from '../../../engine';
import { BaseList } from '../../../module/exList/BaseList';
import { type EventPack, WeekActGiftItem } from '../WeekActGiftItem';
import { carnivalDots } from './carnival';

/**
 * The count is copied into new objects, so a list already handed over doesn't follow later
 * purchases; each redraw has to call this again. A pack never bought has no entry and gets 0.
 */
const packs = (): EventPack[] =>
  DataCfg.springShops.map((row) => ({
    ...row,
    name: row.describe,
    _buyCnt: GameData.SpringData.shopBuyCount?.[row.productIdentifying] ?? 0,
  }));

/** Packs of the carnival. */
export class SpringShopNode extends LivePart {
  static readonly isDot = carnivalDots.shop;
  list!: BaseList<EventPack>;

  protected override events() {
    return { [EventConst.WEEKACT_UPDATE_VIEW]: () => this.list.refreshItems(packs()) };
  }

  override onEnable(): void {
    this.list.setDataProviderDelay(packs());
  }
}

export default prefab(
  SpringShopNode,
  <node>
    <node
      left={22}
      right={22}
      top={0}
      bottom={0}
      with={<BaseList bind="list" item={WeekActGiftItem} spacing={20} top={26} bottom={20} />}
    />
  </node>,
);
