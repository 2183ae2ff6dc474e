/*
 * Draws one strip of the war map from a list of stages, either a single large battlefield or a row
 * of up to five. The item sets its own height and ground picture from the first stage, then hands
 * each stage to a GuildWarStage in its slot. Slots are kept and used again when the item gets
 * other data.
 */
import { BaseItem } from '../../../base/BaseItem';
import type { WarStage } from '../../../data/records';
import { instantiate, type Node, type Point, prefab, Sprite } from '../../../engine';
import { GuildWarStage } from './GuildWarStage';
import { EGuildWarStageType } from './war';

/**
 * Grades without an entry take MIDDLE_HEIGHT.
 */
const HEIGHTS: Partial<Record<EGuildWarStageType, number>> = {
  [EGuildWarStageType.Ground1]: 592,
  [EGuildWarStageType.Ground6]: 440,
};
const MIDDLE_HEIGHT = 500;
const ALONE_SCALE = 1.5;

/** Where the five of a row stand. */
const places: readonly Point[] = [
  { x: -250, y: 96 },
  { x: 0, y: 146 },
  { x: 250, y: 96 },
  { x: -132, y: -124 },
  { x: 132, y: -124 },
];

/** A strip of the map: one great battlefield, or five. */
export class GuildWarItem extends BaseItem<WarStage[]> {
  land!: Sprite;
  slots!: Node;

  override onData(): void {
    // The list must not be empty, as height and picture are both read from its first stage.
    const [first] = this.data;
    const isAlone = this.data.length === 1;
    this.node.height = HEIGHTS[first!.battleGrade as EGuildWarStageType] ?? MIDDLE_HEIGHT;
    // Slightly higher than the strip, so the ground reaches past its edges: 592 gives 596.
    this.land.node.height = this.node.height + 4;
    // Rows alternate between two grounds by the parity of their first position: 7 gives bg_middle1
    // and 12 gives bg_middle0.
    this.land.picture = `images/windows/guild/guildWar/${isAlone ? `land${first!.battleGrade}` : `bg_middle${first!.pos % 2}`}`;
    // Slots are only ever added. After five stages a single one leaves four slots over, which the
    // loop switches off.
    while (this.slots.children.length < this.data.length) this.slots.addChild(instantiate(GuildWarStage).node);
    for (const [i, node] of this.slots.children.entries()) {
      const stage = this.data[i];
      node.active = !!stage;
      if (!stage) continue;
      node.scale = isAlone ? ALONE_SCALE : 1;
      node.setPosition(isAlone ? 0 : places[i]!.x, isAlone ? 0 : places[i]!.y);
      node.getComponent(GuildWarStage)!.data = stage;
    }
  }
}

export default prefab(
  GuildWarItem,
  <node width={750} height={MIDDLE_HEIGHT}>
    <Sprite bind="land" width={1000} height={MIDDLE_HEIGHT} />
    <node bind="slots" />
  </node>,
);
