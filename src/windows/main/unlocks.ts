/** Tells the player, once, that a feature has opened. */
import { isEventFuncShown } from '../../data/calendar';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { type GetPath, ServerMsg } from '../../data/ServerMsg';
import type { FunctionUnlockRow } from '../../data/tables';
import { FuncMain, FuncModel, getFuncConst, isConditionMet } from '../../data/unlock';
import { ask } from '../../manager/act';
import { clientFlag, setClientFlag } from '../../manager/clientFlags';
import { perLogin } from '../../manager/network/session';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';

/** Buttons from here on are there from the start. */
const UNANNOUNCED_SORT = 100;

/** What an event's page needs before its banner shows. */
const shows: Record<number, GetPath> = {
  [FuncMain.DEgg]: ServerMsg.double_dan_show,
  [FuncMain.LKAct]: ServerMsg.linkage_show,
  [FuncMain.Spring]: ServerMsg.spring_show,
  [FuncMain.NewPlayerAct]: ServerMsg.newbie_show,
};
/** These are announced only while they run. */
const timed: readonly number[] = [FuncMain.LimitRecruit, FuncMain.DEgg, FuncMain.LKAct, FuncMain.Spring];
const bannered: readonly number[] = [...timed, FuncMain.WeekAct, FuncMain.NewPlayerAct];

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
const isHidden = ({ key, specialActivity }: FunctionUnlockRow): boolean =>
  (!!specialActivity || timed.includes(key)) && !isEventFuncShown(key);

/** Finds what has opened since the last time. An event that does not run now is looked at again after the next login. */
export function announceUnlocks(listener: UnlockListener): void {
  const opened: number[] = [];
  for (const [model, rows] of tables()) {
    for (const row of rows) {
      if (!isNew(row, model)) continue;
      const { key } = row;
      const flag = getFuncConst(model, key);
      if (row.animation && isHidden(row)) {
        (GameData.PlayerData.clientData ??= {})[flag] = 1;
        continue;
      }
      if (shows[key]) ask({ get: shows[key], quiet: true, done: () => listener.refreshBanners() });
      if (row.animation) announced.now.push(row);
      opened.push(key);
      setClientFlag(flag);
      if (bannered.includes(key)) listener.refreshBanners();
      if (key === FuncMain.ArenaCross) listener.refreshArenaBanner();
    }
  }
  celebrate();
  // Their tutorials wait until the party is over.
  for (const key of opened) listener.guide(key);
}
