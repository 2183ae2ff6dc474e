/*
 * Draws a grade from layered pictures, with the stage number on top where there is one; each call
 * of show sets all layers, so one badge can be used for one grade after another.
 */
import { Component, prefab, Sprite } from '../../engine';
import { getGradeBg, getGradeStar, getStageNum, KING } from './grades';

/** A grade's badge with the number of its stage; the highest grade has no stages. */
export class GradeBadge extends Component {
  back!: Sprite;
  icon!: Sprite;
  stageNum!: Sprite;

  show(grade: number, stage?: number): void {
    // A stage left out and stage 0 both mean no number, as in the reward list, which passes the
    // grade alone.
    const hasStage = grade !== KING && !!stage;
    this.back.picture = getGradeBg(grade);
    this.icon.picture = getGradeStar(grade);
    this.stageNum.node.active = hasStage;
    this.stageNum.picture = hasStage ? getStageNum(grade, stage) : '';
  }
}

export default prefab(
  GradeBadge,
  <node width={400} height={400}>
    <Sprite bind="back" width={400} height={400} />
    <Sprite bind="icon" width={320} height={320} y={4} />
    <Sprite bind="stageNum" width={150} height={92} y={-140} />
  </node>,
);
