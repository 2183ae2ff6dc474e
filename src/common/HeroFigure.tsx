import { DataProxy } from '../data/DataProxy';
import { HeroAnim } from '../data/GameEnum';
import { Component, prefab, Skeleton } from '../engine';
import { paths } from './picturePaths';
import { tellLoadFailure } from './tellLoadFailure';

const SHADOW = 0x2c2363;

/** A hero who stands and breathes. */
export class HeroFigure extends Component {
  spine!: Skeleton;

  /** 0 for nobody. */
  set heroId(id: number) {
    this.node.active = id > 0;
    if (!id) return;
    this.spine.onData = tellLoadFailure;
    this.spine.path = paths.getHeroSpine(DataProxy.getHeroCfgById(id)?.animation1 ?? id);
    this.idle();
  }

  /** Somebody who is not here yet: only the outline is known. */
  set isShadow(on: boolean) {
    this.spine.node.color = on ? SHADOW : 0xffffff;
  }

  idle(): void {
    this.spine.play(HeroAnim.Idle, true);
  }

  /** Has lost, and needs a moment. */
  beaten(): void {
    this.spine.play(HeroAnim.Beaten, true);
  }

  /** Shows off once. */
  gesture(): void {
    const gesture = DataProxy.getRandomAniName(this.spine.animations);
    if (gesture && this.spine.current === HeroAnim.Idle) this.spine.play(gesture, false, () => this.idle());
  }
}

export default prefab(
  HeroFigure,
  <node>
    <Skeleton bind="spine" />
  </node>,
);
