/*
 * Lists the fisheries of the archive, each with a count of caught fish and a red dot. On opening,
 * the view sorts the flat config table into one DexGroup per type; an entry draws itself from its
 * group and hands the same group on to FishingDexListView when tapped. The help button first asks
 * the server for the bonus and then passes the answer to showBonus.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { Dialog, Heading, Panel, RedDot, TextButton } from '../../common/kit';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { SmithyIllustratedsConfigRow } from '../../data/tables';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { dexDot } from './dots';
import { showBonus } from './FishingShelfShowNode';

/**
 * One fishery: its type and its config rows in table order. FishingDexListView takes this object
 * as its data and reads both fields.
 */
export interface DexGroup {
  type: number;
  _list: SmithyIllustratedsConfigRow[];
}

/** The archive's pages for one fishery. */
class FishingDexItem extends BaseItem<DexGroup> {
  back!: Sprite;
  nameLab!: Label;
  cnt!: Label;
  dot!: Node;

  protected override events() {
    // Looking at a new fish in FishingDexIconItem names this event, so the dot can go out while
    // this list is still open underneath.
    return { [EventConst.BLACKSMITH_TJ_DOT]: this.updateDot };
  }

  override onData(): void {
    const { type, _list } = this.data;
    // A fish that belongs to two sets is counted twice, in the total as well as among the owned.
    // Sets of 3 and 4 fish with 5 caught entries read 5/7.
    const fish = _list.flatMap(({ openCondition }) => openCondition);
    const owned = fish.filter((id) => id in GameData.FishingData.equipGot);
    this.back.picture = `images/windows/fishing/dex/banner_${type}`;
    this.nameLab.text = DataProxy.getFishingDexItemNameString(type);
    this.cnt.text = `${owned.length}/${fish.length}`;
    this.updateDot();
  }

  private updateDot(): void {
    // The event may arrive before the item has been given a group; without the check, reading the
    // type would throw.
    if (this.data) this.dot.active = dexDot(this.data.type);
  }

  onClickBtnItem(): void {
    ViewManager._ins.showView(ViewType.FishingDexListView, { data: this.data });
  }
}
prefab(
  FishingDexItem,
  <ComButton width={620} height={160} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <Heading bind="nameLab" size={34} width={300} height={50} x={-130} y={26} align="left" />
    <Sprite picture={pictures.pill} width={130} height={44} x={-214} y={-34}>
      <Heading bind="cnt" font="text" size={25} width={110} height={34} />
    </Sprite>
    <RedDot bindNode="dot" right={4} top={4} />
  </ComButton>,
);

/** Everything that was ever pulled out of these waters. */
export class FishingDexView extends BaseView {
  list!: BaseList<DexGroup>;

  override onOpen(): void {
    const groups: DexGroup[] = [];
    for (const row of DataCfg.smithyIllustratedsConfig) {
      // Types count from 1, so type 2 goes to index 1. The first row of a type creates the group
      // and later ones join it, which puts the fisheries in the order of their type even if the
      // table mixes them.
      const group = (groups[row.type - 1] ??= { type: row.type, _list: [] });
      group._list.push(row);
    }
    this.list.setDataProvider(groups);
  }

  onClickBtnHelp(): void {
    act(this, { post: ServerMsg.smithy_illustrate_attr, then: showBonus });
  }
}

export default prefab(
  FishingDexView,
  <Dialog title="UI_HERO_5" width={700} height={1080}>
    <Panel kind="inset" width={650} height={870} y={54}>
      <BaseList bind="list" item={FishingDexItem} width={650} height={854} spacing={10} top={8} bottom={8} />
    </Panel>
    <TextButton text="DW_INFO_2" kind="neutral" width={240} y={-456} onClick="onClickBtnHelp" />
  </Dialog>,
);
