/*
 * Draws a chest in one of its states and can open a bubble listing its contents. The owner calls
 * init again whenever the state changes; each call sets every visible part anew, so nothing of the
 * former state remains. The chest keeps no rewards itself, so preview must be given them.
 */
import { Component, type Label, type Node, prefab, Sprite, Tween, tween } from '../engine';
import { ViewManager } from '../manager/ViewManager';
import { ViewType } from '../manager/ViewType';
import type { RewardRecord } from './CommonItem';
import { Heading } from './kit';
import { Rays } from './Rays';
import { pictures } from './theme';

/**
 * Tint that darkens a custom picture once its chest is claimed.
 */
const EMPTY = 0x4f4f4f;

interface ChestState {
  /** Points at which it opens. */
  score: number | string;
  isClaimed: boolean;
  canGet: boolean;
  /** Something finer than the plain chest, which is dark once it is empty. */
  picture?: string;
}

/** A chest on the way of some points: locked, waiting to be opened, or empty. */
export class RewardChest extends Component {
  glow!: Node;
  chest!: Sprite;
  gotMark!: Node;
  scoreLab!: Label;

  init({ score, isClaimed, canGet, picture }: ChestState): void {
    this.scoreLab.text = score;
    // The plain chest has a picture of its own for the claimed state, so only a custom picture is
    // tinted below.
    this.chest.picture = picture ?? `images/windows/arena/box${isClaimed ? 3 : 1}`;
    this.chest.node.color = picture && isClaimed ? EMPTY : 0xffffff;
    this.gotMark.active = isClaimed;
    this.glow.active = canGet;
    this.node.opacity = isClaimed ? 170 : 255;
    const { node } = this.chest;
    // The shake repeats forever, so a former one must be stopped before another starts or the
    // chest stays still. The angle is reset because the stop may come in mid-swing.
    Tween.stopOf(node);
    node.angle = 0;
    if (!canGet) return;
    tween(node)
      .forever((shake) =>
        shake.to(0.08, { angle: 8 }).to(0.16, { angle: -8 }).to(0.16, { angle: 6 }).to(0.12, { angle: 0 }).delay(0.8),
      )
      .start();
  }

  /** A bubble with what it holds. */
  preview(rewards: readonly RewardRecord[], isClaimed: boolean): void {
    // Copies each reward with the claimed mark, leaving the caller's records unchanged.
    const rewardList = rewards.map((reward) => ({ ...reward, isClaimed }));
    const data = { rewardList, pos: this.node.toWorld({ x: 0, y: 20 }) };
    ViewManager._ins.showView(ViewType.ArenaBoxReward, { data });
  }
}

export default prefab(
  RewardChest,
  <node width={96} height={110}>
    <Rays bindNode="glow" width={150} height={150} y={8} active={false} />
    <Sprite bind="chest" width={88} height={78} y={8} />
    <Sprite bindNode="gotMark" picture={pictures.checkMark} width={44} height={38} x={26} y={-4} active={false} />
    <Sprite picture={pictures.pill} width={72} height={32} y={-42}>
      <Heading bind="scoreLab" font="text" size={20} width={68} height={30} />
    </Sprite>
  </node>,
);
