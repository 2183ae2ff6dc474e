import { Gauge, Heading } from '../../common/kit';
import { Component, type Label, type ProgressBar, prefab, Skeleton } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { formatNum } from '../../module/tools/numbers';

export const pointsText = (points: number, target: number): string => `${formatNum(points)}/${target}`;

/** Points that draws have earned; light runs along a full bar, which is exchanged for its prize. */
export class PointsBar extends Component {
  bar!: ProgressBar;
  label!: Label;
  light!: Skeleton;
  /** Animations of a bar that is filling and of a full one. */
  lights: readonly [string, string] = ['type_1', 'type_2'];
  onTap: (() => unknown) | null = null;

  show(points: number, target: number): void {
    const animation = this.lights[Number(points >= target)]!;
    this.bar.progress = target ? points / target : 0;
    this.label.text = pointsText(points, target);
    if (animation !== this.light.current) this.light.play(animation, true);
  }

  onClickBar(): unknown {
    return this.onTap?.();
  }
}

export default prefab(
  PointsBar,
  <ComButton width={470} height={64} onClick="onClickBar">
    <Gauge bind="bar" width={400} height={40} tint={0xffc93c}>
      <Skeleton bind="light" path="spine/windows/recruit/points" />
      <Heading bind="label" font="text" size={24} width={380} height={34} />
    </Gauge>
  </ComButton>,
);
