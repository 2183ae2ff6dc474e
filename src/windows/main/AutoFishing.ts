/** Goes on fishing while the player is elsewhere in the game; the fishing window runs its own loop while it is open. */
import { EventCenter } from '../../base/EventCenter';
import { Const, openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { realTimers, type TimerHandle } from '../../engine';
import { Http } from '../../manager/network/Http';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';

const FORGE_SECONDS = 4;

/** What the player asked to decide himself. */
function needsPlayer(): boolean {
  const { smithyAutoConfigInfo: wish, smithyForgeEquipInfo: item, equipGot, illustrateRed } = GameData.FishingData;
  if (!wish || !item) return false;
  const quality = DataProxy.getSmithEquipById(item.uuid)?.equipQuality ?? 0;
  const isNew =
    !!item.firstGot &&
    DataCfg.smithyIllustratedsConfig.some((row) => row.openCondition.some((id) => Number(id) === item.uuid)) &&
    item.uuid in (equipGot ?? {}) &&
    !(item.uuid in (illustrateRed ?? {}));
  return (
    (wish.quaCheck === 1 && !item.damage && quality >= (wish.quality ?? 0)) ||
    (wish.higherCheck === 1 && Number(item.newRecode) > 0) ||
    (wish.newCheck === 1 && isNew)
  );
}

const goesToOrder = () =>
  GameData.FishingData.smithyAutoConfigInfo?.orderCheck === 1 &&
  GameData.FishingData.smithyForgeEquipInfo.buttonType.includes(1);

const hasCard = () => Countdown.left(openViewTimeType.fishingOpen, GameData.FishingData.spCountDown) > 0;

export class AutoFishing {
  private next: TimerHandle | null = null;

  private get mayRun(): boolean {
    return Global.isAutoFishing && !ViewManager._ins.getView(ViewType.FishingView);
  }

  private get hasCatch(): boolean {
    return (GameData.FishingData.smithyForgeEquipInfo?.uuid ?? 0) > 0;
  }

  stop(): void {
    this.next?.cancel();
    this.next = null;
  }

  /** There is one step ahead at the most: a new one takes the place of the old. */
  private after(seconds: number, step: () => void): void {
    this.stop();
    this.next = realTimers.add(step, seconds, 1);
  }

  run = (): void => {
    this.stop();
    if (!this.mayRun) return;
    if (Global.isAutoFishingLock) this.after(Const.AUTO_DELAY_TIME, this.run);
    else if (this.hasCatch) this.dealEquip();
    else if (DataProxy.getResourceCnt(ResourceType.Bread) <= 0) this.end();
    else {
      this.post(ServerMsg.smithy_forge_equip, (answer) => {
        const { uuid = 0, forgingTime = 0 } = answer.smithy?.smithyForgeEquipInfo ?? {};
        const share = hasCard() ? 1 - Const.AUTO_UP_SPEED : 1;
        this.after((FORGE_SECONDS + forgingTime) * share, () => {
          if (!this.mayRun) return;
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
    if (!this.mayRun || !this.hasCatch) return;
    if (needsPlayer()) {
      this.end();
      return;
    }
    const path = goesToOrder() ? ServerMsg.smithy_order_deliver : ServerMsg.smithy_sale_curr_equip;
    this.after(Const.AUTO_PRE_TIME, () => {
      if (this.mayRun && this.hasCatch) this.post(path, () => this.after(Const.AUTO_DELAY_TIME, this.run));
    });
  }

  private post(path: string, then: (answer: any) => void): void {
    Global.isAutoFishingLock = true;
    const unlock = () => {
      Global.isAutoFishingLock = false;
    };
    Http._ins.postReq(
      path,
      '',
      (answer) => {
        unlock();
        DataProxy.updateData(answer);
        then(answer);
      },
      unlock,
    );
  }
}
