/** Tells the player, once, that a feature has opened. */
import { isEventFuncShown } from '../../data/calendar';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import type { FunctionUnlockRow } from '../../data/tables';
import { FuncMain, FuncModel, getFuncConst, isConditionMet } from '../../data/unlock';
import { clientFlag, setClientFlag } from '../../manager/clientFlags';
import { perLogin } from '../../manager/network/session';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { askEvent, type EventRow, eventOf } from '../rotateActivity/events';

/** Buttons from here on are there from the start. */
const UNANNOUNCED_SORT = 100;

export interface UnlockListener {
  /** Queues the feature's tutorial. */
  guide(funcKey: number): void;
  refreshBanners(): void;
  refreshArenaBanner(): void;
}

const announced = perLogin((): FunctionUnlockRow[] => []);

/** The window takes the rows from the list until it is empty. */
function celebrate(): void {
  const announcements = announced.now;
  if (announcements.length === 0) return;
  const forget = () => {
    announcements.length = 0;
  };
  if (!ViewManager._ins.isWanted(ViewType.UnlockFuncView)) {
    ViewManager._ins.showView(ViewType.UnlockFuncView, {
      data: announcements,
      noLoading: true,
      onFail: forget,
      onClose: forget,
    });
  }
}

const isSeasonNear = () => GameData.ArenaCrossData.valid > 0 || GameData.ArenaCrossRankingStartRemain > 0;

function isNew({ key, sort, unlockingCondition, unlockingNum }: FunctionUnlockRow, model: FuncModel): boolean {
  return (
    sort < UNANNOUNCED_SORT &&
    isConditionMet(unlockingCondition, unlockingNum) &&
    !clientFlag(getFuncConst(model, key)) &&
    (key !== FuncMain.ArenaCross || isSeasonNear())
  );
}

const tables = () =>
  [
    [FuncModel.Main, DataCfg.unlockMainFunctions],
    [FuncModel.MainRight, DataCfg.unlockFunctions],
    [FuncModel.Activity, DataCfg.unlockActivitys],
  ] as const;

/** Whether something has opened that will be celebrated. */
export const hasOpened = (): boolean =>
  tables().some(([model, rows]) => rows.some((row) => row.animation && !isHidden(row) && isNew(row, model)));

/** An event that does not run now. */
function isHidden({ key, specialActivity }: FunctionUnlockRow): boolean {
  const event = eventOf(key);
  return (!!specialActivity || (!!event && !event.beginsUnlocked)) && !isEventFuncShown(key);
}

/** Finds what has opened since the last time. An event that does not run now is looked at again after the next login. */
export function announceUnlocks(listener: UnlockListener): void {
  const opened: number[] = [];
  const bringUp = ({ type }: EventRow) => void askEvent(type).then(listener.refreshBanners, () => undefined);
  for (const [model, rows] of tables()) {
    for (const row of rows) {
      if (!isNew(row, model)) continue;
      const { key } = row;
      const flag = getFuncConst(model, key);
      if (row.animation && isHidden(row)) {
        (GameData.PlayerData.clientData ??= {})[flag] = 1;
        continue;
      }
      const event = eventOf(key);
      // What runs already is asked for before the server hears of the unlock, what begins with it after.
      if (row.animation) {
        announced.now.push(row);
        if (event && !event.beginsUnlocked) bringUp(event);
      }
      opened.push(key);
      setClientFlag(flag);
      if (event) listener.refreshBanners();
      if (event?.beginsUnlocked) bringUp(event);
      if (key === FuncMain.ArenaCross) listener.refreshArenaBanner();
    }
  }
  celebrate();
  // Their tutorials wait until the party is over.
  for (const key of opened) listener.guide(key);
}
