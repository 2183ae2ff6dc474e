import { ViewManager } from './ViewManager';
import { ViewType } from './ViewType';
import type { DataOf } from './windowTypes';

type Reward = DataOf<typeof ViewType.GetRewardView>;
type RewardAnswer = Partial<Reward>;
const waiting: { answer: RewardAnswer; onClose?: () => void }[] = [];
let showsReward = false;

/** The reward pop-up. Several answers in a row are shown one after the other; one that gives nothing shows nothing. */
export function getRewardShow(answer: RewardAnswer, onClose?: () => void): void {
  if (!answer.extraLabel && !Object.values(answer.rewards ?? {}).some((amount) => amount > 0)) {
    onClose?.();
    return;
  }
  waiting.push({ answer, onClose });
  if (!showsReward) showNext();
}

function showNext(): void {
  const next = waiting.shift();
  showsReward = !!next;
  if (!next) return;
  const close = () => {
    next.onClose?.();
    showNext();
  };
  ViewManager._ins.showView(ViewType.GetRewardView, {
    data: { rewards: {}, ...next.answer },
    onClose: close,
    onFail: close,
  });
}

/** At a new login. */
export function forgetRewards(): void {
  waiting.length = 0;
  showsReward = false;
}
