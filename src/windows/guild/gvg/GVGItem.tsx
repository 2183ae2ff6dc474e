/*
 * Draws one row of the fleet list. A row of `Kind3` gets the low height and the guild card, any
 * other kind the tall height; ships go into `GVGStage` slots that are kept from one row's data to
 * the next.
 */
import { BaseItem } from '../../../base/BaseItem';
import { instantiate, type Node, prefab } from '../../../engine';
import { GVGStage } from './GVGStage';
import { EGVGShipType, type FleetRow } from './gvg';
import { GVGGuildItem } from './parts';

const CARD_HEIGHT = 150;
const ROW_HEIGHT = 244;
const PITCH = 236;

/** The name of a guild, or three ships of its fleet. */
export class GVGItem extends BaseItem<FleetRow> {
  card!: GVGGuildItem;
  slots!: Node;

  override onData(): void {
    const { kind, fleet, ships, page } = this.data;
    const isCard = kind === EGVGShipType.Kind3;
    this.node.height = isCard ? CARD_HEIGHT : ROW_HEIGHT;
    this.card.node.active = isCard;
    if (isCard) this.card.init(fleet, page);
    // Slots are added but not removed; those beyond the new row's ships are switched off below.
    while (this.slots.children.length < ships.length) this.slots.addChild(instantiate(GVGStage).node);
    for (const [i, node] of this.slots.children.entries()) {
      const ship = ships[i];
      node.active = !!ship;
      if (!ship) continue;
      // Centres the ships: three stand at -236, 0 and 236, two at -118 and 118.
      node.x = (i - (ships.length - 1) / 2) * PITCH;
      node.getComponent(GVGStage)!.data = ship;
    }
  }

  /** The ship of a player, if it lies in this row. */
  shipOf(uid: number): Node | undefined {
    // A switched-off slot may still hold the ship of an earlier row, so it must not match.
    return this.slots.children.find((node) => node.active && node.getComponent(GVGStage)!.data.u === uid);
  }
}

export default prefab(
  GVGItem,
  <node width={750} height={ROW_HEIGHT}>
    <GVGGuildItem bind="card" />
    <node bind="slots" />
  </node>,
);
