/*
 * Lists all aquarium places and offers a button for the bonuses they give. The records are built
 * from the game data when the part is enabled and again after each sale event. The bonuses come
 * from the server, and showBonus turns the answer into a detail window.
 */
import { LivePart } from '../../base/LivePart';
import { Panel, TextButton } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ExBaseList } from '../../module/exList/ExBaseList';
import { transAttrsToProps } from './catches';
import { FishingShelfItem, type ShelfRecord, shelfOf } from './FishingShelfItem';

/** What an answer with a list of bonuses adds up to. */
export function showBonus({ attrAdd = [] }: { attrAdd?: { type: string; num: number }[] }): void {
  // An answer without attrAdd becomes an empty list, so the window still opens.
  const data = { data: transAttrsToProps(attrAdd), cfg: { heroType: 2 }, notShowZero: true };
  ViewManager._ins.showView(ViewType.HeroPropDetailView, { data });
}

/** All places of the aquarium, row by row. */
export class FishingShelfShowNode extends LivePart {
  list!: ExBaseList<ShelfRecord>;

  /**
   * Built anew on every read, so the list has to be given the result again after a change. Kinds
   * are flattened one after another, each starting with its head record.
   */
  private get records(): ShelfRecord[] {
    return Object.keys(GameData.FishingData.smithyShelfInfo.shelfEquip).map(Number).sort().flatMap(shelfOf);
  }

  protected override events() {
    return { [EventConst.FISHING_SALE_SHELF_EQUIP]: this.replace };
  }

  onEnable(): void {
    // The getter runs inside the callback, so the list gets the data as it stands then, not as it
    // was on enabling.
    this.scheduleOnce(() => this.list.setDataProvider(this.records));
  }

  private replace(): void {
    // Answers the sale event sent by FishingSellTipView. Counts in the titles change as well as
    // the sold place, so all records are exchanged.
    this.list.replaceAll(this.records);
  }

  onClickBtnAdd(): void {
    act(this, { post: ServerMsg.smithy_shelf_attr, then: showBonus });
  }
}

export default prefab(
  FishingShelfShowNode,
  <node width={660} height={920}>
    <Panel kind="inset" width={650} height={800} y={60}>
      <ExBaseList bind="list" item={FishingShelfItem} width={650} height={784} spacing={8} top={8} bottom={8} />
    </Panel>
    <TextButton text="DX__INFO_6" kind="neutral" width={240} height={80} y={-398} onClick="onClickBtnAdd" />
  </node>,
);
