import { realTimers, safely } from '../engine';
import { perLogin } from './network/session';
import { ViewManager } from './ViewManager';
import { ViewType } from './ViewType';
import type { DataOf } from './windowTypes';

type Reward = DataOf<typeof ViewType.GetRewardView>;
type RewardAnswer = Partial<Reward>;
const queue = perLogin(() => ({ waiting: [] as { answer: RewardAnswer; onClose?: () => void }[], isShowing: false }));

/** The reward pop-up. Several answers in a row are shown one after the other; one that gives nothing shows nothing. */
export function getRewardShow(answer: RewardAnswer, onClose?: () => void): void {
  if (!answer.extraLabel && !Object.values(answer.rewards ?? {}).some((amount) => amount > 0)) {
    safely(onClose);
    return;
  }
  queue.now.waiting.push({ answer, onClose });
  if (!queue.now.isShowing) showNext();
}

function showNext(): void {
  // A jump clears the screen: what is still to be shown comes after it.
  if (ViewManager._ins.isCloseLock) {
    realTimers.add(showNext, 0, 1);
    return;
  }
  const next = queue.now.waiting.shift();
  queue.now.isShowing = !!next;
  if (!next) return;
  const close = () => {
    safely(next.onClose);
    showNext();
  };
  ViewManager._ins.showView(ViewType.GetRewardView, {
    data: { rewards: {}, ...next.answer },
    onClose: close,
    onFail: close,
  });
}
