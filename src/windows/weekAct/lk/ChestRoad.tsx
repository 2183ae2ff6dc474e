/*
 * Shows up to five reward chests along a bar of points and handles clicks on them. The owner sets
 * onClaim and calls show with the points and the stops; both are kept, because a later click is
 * judged by them. Claiming is left to the owner, who must call show again for a chest to change.
 */
import { Gauge } from '../../../common/kit';
import { RewardChest } from '../../../common/RewardChest';
import { trackShare } from '../../../common/trackShare';
import type { Rewards } from '../../../data/tables';
import { Component, type ProgressBar, prefab } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import { formatNum } from '../../../module/tools/numbers';

export interface Stop extends Rewards {
  /** Points at which the chest opens. */
  need: number;
  isClaimed: boolean;
}

const CHESTS = 5;
const WIDTH = 580;
/**
 * 580 / 5 = 116. The first chest stands at 116 - 290 - 20 = -194 and the last at 270, right at the
 * end of the bar.
 */
const STEP = WIDTH / CHESTS;

/** Five chests along a bar of points. */
export class ChestRoad extends Component {
  bar!: ProgressBar;
  chest0!: RewardChest;
  chest1!: RewardChest;
  chest2!: RewardChest;
  chest3!: RewardChest;
  chest4!: RewardChest;
  onClaim: ((index: number) => void) | null = null;
  private stops: readonly Stop[] = [];
  private points = 0;

  private get chests(): RewardChest[] {
    // The order has to match the stops, as one index serves both.
    return [this.chest0, this.chest1, this.chest2, this.chest3, this.chest4];
  }

  show(points: number, stops: readonly Stop[]): void {
    // Must be set before the chests are drawn, since canClaim compares with it.
    this.points = points;
    this.stops = stops.slice(0, CHESTS);
    this.bar.progress = trackShare(
      points,
      this.stops.map(({ need }) => need),
    );
    this.chests.forEach((chest, i) => {
      const stop = this.stops[i];
      // With fewer than five stops the remaining chests are hidden.
      chest.node.active = !!stop;
      if (stop) chest.init({ score: formatNum(stop.need), isClaimed: stop.isClaimed, canGet: this.canClaim(stop) });
    });
  }

  private canClaim({ need, isClaimed }: Stop): boolean {
    // Exactly the needed points are enough.
    return !isClaimed && need <= this.points;
  }

  onClickChest(place: string) {
    // The layout passes the index as a string.
    const index = Number(place);
    const stop = this.stops[index];
    if (!stop) return false;
    if (this.canClaim(stop)) {
      this.onClaim?.(index);
      return;
    }
    // A chest that is claimed already or still out of reach shows its contents instead.
    const rewards = stop.rewardType.map((type, i) => ({ type, num: stop.rewardNum[i]!, canPreview: true }));
    this.chests[index]!.preview(rewards, stop.isClaimed);
  }
}

export default prefab(
  ChestRoad,
  <node width={660} height={120}>
    <Gauge bind="bar" width={WIDTH} height={26} x={-20} y={8} tint={0xffb42e} />
    {Array.from({ length: CHESTS }, (_, i) => (
      <ComButton width={100} height={110} x={(i + 1) * STEP - WIDTH / 2 - 20} onClick="onClickChest" parameter={`${i}`}>
        <RewardChest bind={`chest${i}`} />
      </ComButton>
    ))}
  </node>,
);
