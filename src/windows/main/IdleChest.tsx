/*
 * Draws the idle chest of the hub from GameData.HangUpData: how full it is, the time gathered, a
 * red dot and a matching animation. It runs no timer of its own, so initHangUp has to be called
 * again whenever the data or the tutorial's progress changes. A tap leads to the idle rewards.
 */
import { Heading, RedDot } from '../../common/kit';
import { GameData } from '../../data/GameData';
import { GotoType, TimeLabelType } from '../../data/GameEnum';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import { Component, type Label, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { features } from '../../manager/features';
import { gotoView } from '../../manager/jumps';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { formatTime } from '../../module/tools/time';

/** The chest that fills while the troop is on patrol. */
export class IdleChest extends Component {
  hangUpSpine!: Skeleton;
  hangUpPro!: Sprite;
  hangUpRed!: Node;
  hangUpTime!: Label;

  initHangUp(): void {
    const { hangupTime, hangupTimeLimit, freeQuickRemainNum } = GameData.HangUpData;
    // The limit comes in hours and the gathered time in seconds: 8 hours make 28800. A missing
    // limit becomes 0, which hides the chest.
    const limit = 3600 * (hangupTimeLimit ?? 0);
    this.node.active = limit > 0 && features.isGuideEnd(GuideEventType.GuideFirst, GuideFirstStep.Battle2_Point);
    // Leaving here also keeps a limit of 0 from reaching the division below.
    if (!this.node.active) return;
    const full = hangupTime >= limit;
    this.hangUpPro.fillRange = hangupTime / limit;
    this.hangUpRed.active = full || freeQuickRemainNum > 0;
    this.hangUpTime.text = full ? t('XL_HOOK_2') : formatTime(hangupTime, TimeLabelType.HMS);
    const loop = full ? 'loop2' : 'loop1';
    // Played only on a change, since repeated refreshes would otherwise start the running loop
    // over.
    if (this.hangUpSpine.current !== loop) this.hangUpSpine.play(loop, true);
  }

  onClickHangUp(): void {
    gotoView(GotoType.HangUp, undefined, true);
  }
}

export default prefab(
  IdleChest,
  <ComButton onClick="onClickHangUp" width={170} height={170}>
    <Skeleton bind="hangUpSpine" path="spine/windows/main/chest" y={-30} />
    <Sprite picture="images/windows/main/gauge" width={158} height={34} y={-66}>
      <Sprite bind="hangUpPro" picture="images/windows/main/gauge_fill" width={150} height={26} />
      <Heading bind="hangUpTime" font="text" size={22} width={140} height={30} y={1} />
    </Sprite>
    <RedDot bindNode="hangUpRed" right={10} top={10} />
  </ComButton>,
);
