/** Goes on fishing while the player is elsewhere in the game; the fishing window runs its own loop while it is open. */
import { EventCenter } from '../../base/EventCenter';
import { Const } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ResourceType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { realTimers, type TimerHandle } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { checkAutoOrder, hasCatch, needsPlayer, postLocked, waitShare } from '../fishing/autoRules';

const FORGE_SECONDS = 4;

/**
 * Works as a chain of single timers: run sends a forge request, waits, lets dealEquip deliver or
 * sell the catch, and that answer sets the next run. mayRun is asked again after each wait,
 * because the player may have opened the fishing window meanwhile.
 */
export class AutoFishing {
  private next: TimerHandle | null = null;

  private get mayRun(): boolean {
    return Global.isAutoFishing && !ViewManager._ins.getView(ViewType.FishingView);
  }

  /**
   * Cancels the waiting step only. A request already sent still brings its answer and sets a new
   * step, which then checks mayRun.
   */
  stop(): void {
    this.next?.cancel();
    this.next = null;
  }

  /** There is one step ahead at the most: a new one takes the place of the old. */
  private after(seconds: number, step: () => void): void {
    this.stop();
    this.next = realTimers.add(step, seconds, 1);
  }

  /**
   * An arrow function, so it keeps its this when handed to the timer.
   */
  run = (): void => {
    this.stop();
    if (!this.mayRun) return;
    if (Global.isAutoFishingLock) this.after(Const.AUTO_DELAY_TIME, this.run);
    else if (hasCatch()) this.dealEquip();
    else if (DataProxy.getResourceCnt(ResourceType.Bread) <= 0) this.end();
    else {
      postLocked(ServerMsg.smithy_forge_equip, (answer) => {
        const { uuid = 0, forgingTime = 0 } = answer.smithy?.smithyForgeEquipInfo ?? {};
        // A forgingTime of 6 with a waitShare of 0.5 waits (4 + 6) * 0.5 = 5 seconds.
        this.after((FORGE_SECONDS + forgingTime) * waitShare(), () => {
          if (!this.mayRun) return;
          // No uuid in the answer means nothing was caught, so the loop tries again after the
          // usual delay.
          if (uuid <= 0) this.after(Const.AUTO_DELAY_TIME, this.run);
          else this.dealEquip();
          EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
        });
      });
    }
  };

  private end(): void {
    Global.isAutoFishing = false;
    EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
  }

  private dealEquip(): void {
    if (!this.mayRun || !hasCatch()) return;
    if (needsPlayer()) {
      this.end();
      return;
    }
    const path = checkAutoOrder() ? ServerMsg.smithy_order_deliver : ServerMsg.smithy_sale_curr_equip;
    this.after(Const.AUTO_PRE_TIME, () => {
      // The catch may have been dealt with during the wait, so it is looked for again before
      // posting.
      if (this.mayRun && hasCatch()) postLocked(path, () => this.after(Const.AUTO_DELAY_TIME, this.run));
    });
  }
}
