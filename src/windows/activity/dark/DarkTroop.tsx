/*
 * Shows the line-up of the dark door with its total power, and lets heroes be swapped by dragging
 * while it is being edited. The heroes array holds the state: restore(), clear(), change() and a
 * finished drag alter it and then call draw(), which passes it to the strip. Its indexes match
 * those of the strip's cells, so a place found under the finger is also the index into heroes.
 * Nothing here is saved to the server.
 */
import { Heading } from '../../../common/kit';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { HeroAnim } from '../../../data/GameEnum';
import { Component, type Label, Layout, type Node, type Point, prefab, Skeleton, Sprite } from '../../../engine';
import { playClickSound } from '../../../manager/SoundManager';
import { BaseContent } from '../../../module/exList/BaseContent';
import { formatNum } from '../../../module/tools/numbers';
import { orStoryTroop } from '../../fight/troop';
import { DarkTroopHeroItem, type TroopSlot } from './DarkTroopHeroItem';
import { listOf, openSlots, ROW } from './troop';

/** The finger holds a hero by the middle. */
const GRIP = 60;

/** Five fighters and their substitutes. While it is edited, heroes can be dragged from place to place. */
export class DarkTroop extends Component {
  strip!: BaseContent<TroopSlot>;
  /**
   * Takes the touches for the whole strip and holds the carried figure, so the finger's position
   * is converted into this node's space.
   */
  dragArea!: Node;
  /** The hero under the finger. */
  carried!: Skeleton;
  powerLab!: Label;
  /** Hero ids by place, 0 for an empty one. */
  heroes: number[] = [];
  /**
   * Decides what a touch means: dragging when true, a tap reported through onTap when false.
   */
  isEdited = false;
  /** An open place was tapped while nothing is edited. */
  onTap: (() => void) | null = null;
  /**
   * The place where the drag began, or -1 while no hero is carried.
   */
  private dragged = -1;

  onLoad(): void {
    this.dragArea.on('touchstart', this.dragStart, this);
    this.dragArea.on('touchmove', this.drag, this);
    // A cancelled touch ends like a normal one, otherwise the carried figure would stay on screen.
    for (const end of ['touchend', 'touchcancel']) this.dragArea.on(end, this.dragEnd, this);
  }

  /** Places that the quartermaster has opened. */
  get open(): number {
    return openSlots(GameData.DarkData.dark.lHero);
  }

  get isFull(): boolean {
    // Counts filled places against opened ones, since the array also marks empty places with 0.
    return this.heroes.filter((id) => id > 0).length >= this.open;
  }

  /** As it was saved. */
  restore(): void {
    this.heroes = listOf(orStoryTroop(GameData.DarkData.dark.troop), this.open);
    this.draw();
  }

  clear(): void {
    this.heroes.fill(0);
    this.draw();
  }

  /** Takes a hero out, or puts it on the first free place. */
  change(heroId: number): void {
    const place = this.heroes.indexOf(heroId);
    const free = this.heroes.findIndex((id, i) => !id && i < this.open);
    // With [7, 0, 9] and at least two open places, change(9) gives [7, 0, 0] and change(4) gives
    // [7, 4, 9]. If no open place is free, a new hero is not added.
    if (place >= 0) this.heroes[place] = 0;
    else if (free >= 0) this.heroes[free] = heroId;
    this.draw();
  }

  private draw(): void {
    const { open, heroes } = this;
    // changeNum is 0 for the first ROW places and counts 1, 2 and so on for those after them.
    this.strip.setData(heroes.map((id, i) => ({ id, isOpen: i < open, changeNum: Math.max(0, i + 1 - ROW) })));
    // Empty places and unknown heroes add nothing: 1200, an empty place and 800 make 2000.
    this.powerLab.text = formatNum(heroes.reduce((sum, id) => sum + (DataProxy.getHeroDataById(id)?.power ?? 0), 0));
  }

  /** The place under a point of the world; -1 for none. */
  private placeAt(point: Point): number {
    return this.strip._items.findIndex(({ node }) => {
      const { x, y } = node.toLocal(point);
      // The point is measured from the middle of the cell, so a cell 100 wide is hit between -50
      // and 50, edges excluded.
      return Math.abs(x) < node.width / 2 && Math.abs(y) < node.height / 2;
    });
  }

  private dragStart({ at: point }: { at: Point }): void {
    this.dragged = this.isEdited ? this.placeAt(point) : -1;
    const item = this.strip._items[this.dragged] as DarkTroopHeroItem | undefined;
    // No drag begins outside the cells, on an empty place or while nothing is edited. The -1 makes
    // sure that dragEnd swaps nothing.
    if (!item || !this.heroes[this.dragged]) {
      this.dragged = -1;
      return;
    }
    // The figure in the cell is hidden while its copy follows the finger, so the hero is not seen
    // twice.
    item.figure.node.active = false;
    this.carried.path = item.figure.path;
    this.carried.play(HeroAnim.Idle, true);
    this.carried.node.active = true;
    // Puts the copy under the finger at once, before the first move arrives.
    this.drag({ at: point });
  }

  private drag({ at: point }: { at: Point }): void {
    const { x, y } = this.dragArea.toLocal(point);
    // A finger at height 100 puts the figure's origin at 40.
    this.carried.node.setPosition(x, y - GRIP);
  }

  private dragEnd({ at: point }: { at: Point }): void {
    const from = this.dragged;
    // The drag is cleared and the figures are shown again before any return below, so letting go
    // outside the strip simply puts the hero back.
    this.dragged = -1;
    this.carried.node.active = false;
    for (const item of this.strip._items as DarkTroopHeroItem[]) item.figure.node.active = true;
    const to = this.placeAt(point);
    // Places that are not opened yet accept neither a drop nor a tap.
    if (to < 0 || to >= this.open) return;
    if (!this.isEdited) {
      playClickSound();
      this.onTap?.();
    } else if (from >= 0 && to !== from) {
      const { heroes } = this;
      // The two places trade contents, so dropping on an empty one is a plain move: [7, 0, 9]
      // dragged from 0 to 1 becomes [0, 7, 9].
      [heroes[from], heroes[to]] = [heroes[to]!, heroes[from]!];
      this.draw();
    }
  }
}

export default prefab(
  DarkTroop,
  <Sprite picture="images/kit/panel_dark" width={720} height={430}>
    <Layout
      direction="grid"
      width={704}
      height={350}
      spacing={4}
      lineSpacing={8}
      y={-26}
      with={<BaseContent bind="strip" item={DarkTroopHeroItem} />}
    />
    <Heading text="UI_FUNCTION_39" font="text" size={25} width={300} height={38} x={-180} y={182} align="left" />
    <Sprite picture="images/kit/power" width={42} height={42} x={196} y={182} />
    <Heading bind="powerLab" size={30} x={268} y={182} />
    <node bind="dragArea" width={704} height={350} y={-26}>
      <Skeleton bind="carried" scale={0.42} active={false} />
    </node>
  </Sprite>,
);
