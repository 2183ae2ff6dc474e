/*
 * Draws one step of a race round with its points, bar and rewards, and claims it. The caller
 * builds each RaceStep from a config row and the player's state, so the item looks nothing up
 * itself.
 */
import { BaseItem } from '../../base/BaseItem';
import { Gauge, Heading, Panel } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { WeeklyScoreRow } from '../../data/tables';
import { type Label, type ProgressBar, prefab, RichText } from '../../engine';
import { act } from '../../manager/act';
import type { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';

export interface RaceStep extends WeeklyScoreRow {
  /**
   * Goes back to the server as the type of the claim, beside the row's id.
   */
  race: number;
  /** Points within the round. */
  score: number;
  isClaimed: boolean;
}

/** A step of a race; its rewards glow once it is reached, and a tap on any claims them all. */
export class WeekActTaskItem extends BaseItem<RaceStep> {
  des!: RichText;
  bar!: ProgressBar;
  countLab!: Label;
  rewards!: BaseContent;

  override onData(): void {
    const { des, heroIntegral, score, isClaimed, rewardType, rewardNum } = this.data;
    this.des.text = `<b>${t(des, heroIntegral)}</b>`;
    this.bar.progress = score / heroIntegral;
    this.countLab.text = `${score}/${heroIntegral}`;
    // With heroIntegral 100, a score of 80 is not claimable, 100 is, and once claimed it no longer
    // is. These values are the same for all cards of the step.
    const state = { isClaimable: score >= heroIntegral && !isClaimed, isClaimed, claim: () => this.claim() };
    this.rewards.setData(transResDataToList(rewardType, rewardNum, true).map((card) => ({ ...card, ...state })));
  }

  /**
   * Names WEEKACT_UPDATE_VIEW, the event on which WeekActView refreshes its list and so hands this
   * item its new state.
   */
  private claim(): void {
    const { id, race } = this.data;
    act(this, {
      post: ServerMsg.week_act_got,
      body: { id, type: race },
      reward: true,
      event: EventConst.WEEKACT_UPDATE_VIEW,
    });
  }
}

export default prefab(
  WeekActTaskItem,
  <Panel kind="card" width={706} height={146}>
    <RichText bind="des" fontSize={26} maxWidth={360} anchorX={0} x={-326} y={26} color={colors.ink} />
    <Gauge bind="bar" width={350} height={32} x={-150} y={-28}>
      <Heading bind="countLab" font="text" size={21} width={240} height={30} />
    </Gauge>
    <RewardStrip bind="rewards" width={300} scale={0.86} x={196} />
  </Panel>,
);
