/*
 * Shows one hero as an animated skeleton, hidden when the hero's id has no table row. Others can
 * switch its animation through animType while it walks.
 */
import { BaseItem } from '../../base/BaseItem';
import { paths } from '../../common/picturePaths';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { DataProxy } from '../../data/DataProxy';
import { HeroAnim } from '../../data/GameEnum';
import { prefab, Skeleton } from '../../engine';

export interface Walker {
  id: number;
  animType?: string;
}

/** One hero of the walking troop. */
export class MainHeroItem extends BaseItem<Walker> {
  spineHero!: Skeleton;
  /**
   * Remembers the last animation, so new data without an animType carries on with it.
   */
  private shown: string = HeroAnim.Walk;

  get animType(): string {
    return this.shown;
  }
  /**
   * Starts the loop even if the name is unchanged.
   */
  set animType(name: string) {
    this.shown = name;
    this.spineHero.play(name, true);
  }

  override onData(): void {
    const row = DataProxy.getHeroCfgById(this.data.id);
    this.node.active = !!row;
    if (!row) return;
    this.spineHero.onData = tellLoadFailure;
    this.spineHero.path = paths.getHeroSpine(row.animation1);
    // Goes through the setter, after the path is set, so the new skeleton is told what to play.
    this.animType = this.data.animType ?? this.shown;
  }
}

export default prefab(
  MainHeroItem,
  <node width={110} height={200} anchorY={0}>
    <Skeleton bind="spineHero" scale={0.52} />
  </node>,
);
