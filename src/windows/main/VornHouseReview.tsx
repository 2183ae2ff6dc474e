/*
 * Offers rewards for a store review, with an open and a done form chosen by the status in the
 * global house data. The button of the open form lays a question over the page, and both answers
 * to it end in `finish`, which posts 1 or 0 and then draws anew. The done form has the button that
 * claims the rewards, after which the owner hears of it through `onClaimed`.
 */
import { Panel, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors } from '../../common/theme';
import { I18Global } from '../../data/Global';
import { transResObjToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, type Node, prefab, realTimers, Sprite } from '../../engine';
import { host } from '../../manager/host';
import type { BaseContent } from '../../module/exList/BaseContent';
import { grow } from '../../module/motion';
import { askHouse } from './vornHouse';

const OPEN = 1;
/** Time for the review itself, which the store keeps to itself. */
const REVIEW_SECONDS = 5;

/** Asks for a review in the store, after asking how the player likes the game. */
export class VornHouseReview extends Component {
  rewards!: BaseContent;
  openPart!: Node;
  donePart!: Node;
  tip!: Node;
  tipPanel!: Node;
  onClaimed: (() => void) | null = null;

  draw(): void {
    const { status, rewards } = I18Global.vornHouseData?.storeReview ?? {};
    // Every draw closes the question, so it can't stay open over the done form.
    this.tip.active = false;
    this.rewards.setData(transResObjToList(rewards ?? {}, true));
    // Anything but the open status counts as done, a missing one included; exactly one of the two
    // parts is active.
    this.openPart.active = status === OPEN;
    this.donePart.active = status !== OPEN;
  }

  onClickBtnShowReview(): void {
    this.tip.active = true;
    // Only the panel grows, starting from a tenth of its size; the node around it is simply
    // switched on.
    grow(this.tipPanel, 0.5, { from: 0.1 });
  }

  onClickBtnGoToReview(): void {
    // Where the host has no shell or no such call, this does nothing; the timer below runs either
    // way.
    host.shell?.storeReview?.();
    // The page may be gone by then; the review counts all the same.
    realTimers.add(() => this.finish(1), REVIEW_SECONDS, 1);
  }

  onClickBtnCancelReview(): void {
    // Hidden at once, as `draw` comes only after the request.
    this.tip.active = false;
    this.finish(0);
  }

  /**
   * `good` is 1 for a player who went to the store and 0 for one who declined. It says nothing of
   * the review's content or whether one was written.
   */
  private finish(good: number): void {
    const post = ServerMsg.vorn_house_finish_store_review;
    askHouse(this, 'storeReview', { post, body: { good }, then: () => this.draw() });
  }

  /**
   * The prefab names this method by the same spelling, so the two must change together.
   */
  onClickBtnGetReviewRewrds(): void {
    const post = ServerMsg.vorn_house_got_store_review_rewards;
    askHouse(this, 'storeReview', { post, reward: true, then: () => this.onClaimed?.() });
  }
}

export default prefab(
  VornHouseReview,
  <node width={640} height={740}>
    <Sprite picture="images/windows/main/host_review" width={240} height={220} y={250} />
    <RewardStrip bind="rewards" y={-110} />
    <node bindNode="openPart">
      <Words text="hw_vorn_house18" font="title" size={42} width={560} height={56} y={104} />
      <Words text="hw_vorn_house19" size={27} width={560} height={40} y={50} color={colors.inkSoft} />
      <Words text="hw_vorn_house20" size={27} width={560} height={40} y={12} color={colors.inkSoft} />
      <TextButton text="hw_vorn_house21" kind="confirm" width={280} y={-310} onClick="onClickBtnShowReview" />
    </node>
    <node bindNode="donePart">
      <Words text="hw_vorn_house25" font="title" size={42} width={560} height={56} y={84} />
      <TextButton text="hw_vorn_house26" width={280} y={-310} onClick="onClickBtnGetReviewRewrds" />
    </node>
    <node bindNode="tip" active={false}>
      <Panel bindNode="tipPanel" kind="dialog" width={560} height={340}>
        <Words text="hw_vorn_house22" size={27} width={480} height={120} y={60} fit="shrinkWrap" />
        <TextButton
          text="hw_vorn_house24"
          kind="neutral"
          width={220}
          x={-125}
          y={-90}
          onClick="onClickBtnCancelReview"
        />
        <TextButton text="hw_vorn_house23" width={220} x={125} y={-90} onClick="onClickBtnGoToReview" />
      </Panel>
    </node>
  </node>,
);
