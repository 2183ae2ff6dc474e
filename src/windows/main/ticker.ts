/** The counters of the player's state, counted once a second by the real clock: a pause or the background delays nothing. */
import { EventCenter, type PlainEvent } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { ERotationBannerType as Event } from '../../data/calendar';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { type GetPath, ServerMsg } from '../../data/ServerMsg';
import { ask } from '../../manager/act';
import { session } from '../../manager/network/session';
import { Refetch } from '../../manager/Refetch';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { steadyNow } from '../../module/tools/time';
import { isShelfPaid } from '../fishing/dots';
import { eventRows } from '../rotateActivity/events';
import { showNewDay } from './anew';

type Holder = Record<string, any> | null | undefined;

interface Counter {
  holder: () => Holder;
  key: string;
  /** Once, in the tick that brings the counter to 0. */
  atZero?: () => void;
  /** Asks from that tick on until the counter has a new time. */
  refetch?: Refetch;
  /** The login in which the counter was last seen running. */
  login?: number;
}

const tell =
  (...events: PlainEvent[]) =>
  () => {
    for (const event of events) EventCenter.dispatchEvent(event);
  };

const down = (holder: () => Holder, ...keys: string[]): Counter[] => keys.map((key) => ({ holder, key }));
const telling = (holder: () => Holder, key: string, atZero: () => void): Counter => ({ holder, key, atZero });
const fetching = (
  holder: () => Holder,
  key: string,
  get: GetPath,
  event?: PlainEvent,
  unless?: () => boolean,
): Counter => ({
  holder,
  key,
  refetch: new Refetch(() => {
    if (!unless?.()) ask({ get, event, quiet: true });
  }),
});

/** The end of an event is the server's to tell, once: the device's clock may have been put right. */
const event = (type: keyof typeof eventRows, holder: () => Holder, key = 'valid'): Counter => {
  const { show, showAgain = show, keep } = eventRows[type];
  const renew = () => ask({ ...showAgain, keep, event: EventConst.REFRESH_ROTATIONBANNER, quiet: true });
  return { holder, key, refetch: new Refetch(renew, 1) };
};

/** Its window asks by itself. */
const showsStorm = () => ViewManager._ins.isWanted(ViewType.ArenaCrossView);

const puzzleUnlocked = () => {
  if (!GameData.lkPuzzleData.nextJigsaw) return;
  EventCenter.dispatchEvent(EventConst.LK_PUZZLE_UPDATE_NEXT_UNLOCK, true);
  tell(EventConst.LK_UPDATE_MAIN_VIEW)();
};

/** A deal's video is ready again: the shop lights its dots. */
const videoReady = () => {
  Object.assign(GameData.VarietyData, { groceryDot: 1, dailyDealDot: 1 });
  tell(EventConst.VARIETY_SHOP_VIEW_REFRESH)();
};

/** To ask how things stand at the pier is not to have been there: new orders light its dot, and it stays lit. */
function askPier(event: PlainEvent, hasNews = false): void {
  const dot = Number(hasNews || !!GameData.FishingData.smithyDot);
  ask({
    get: ServerMsg.smithy_show,
    quiet: true,
    keep: () => {
      if (!ViewManager._ins.isWanted(ViewType.FishingView)) GameData.FishingData.smithyDot = dot;
    },
    event: [event, EventConst.UPDATE_DOT],
  });
}

const counters: readonly Counter[] = [
  ...down(() => GameData.SummonData.summonInfo, 'cooldownTime'),
  fetching(() => GameData.FamData, 'countDown', ServerMsg.fam_show, EventConst.TRIALS_VIEW_UPDATE),
  {
    holder: () => GameData.VarietyData,
    key: 'refreshRemainTime',
    refetch: new Refetch(() =>
      ask({
        get: ServerMsg.grocery_show,
        event: EventConst.VARIETY_SHOP_VIEW_REFRESH,
        quiet: true,
        done: () => GameData.VarietyData.refreshRemainTime > 0 && showNewDay(),
      }),
    ),
  },
  {
    holder: () => GameData.FishingData.smithyOrderInfo,
    key: 'countdown',
    refetch: new Refetch(() => askPier(EventConst.FISHING_ORDER_REFRESH, true)),
  },
  ...down(() => GameData.FishingData.smithyShopInfo, 'valid'),
  // The new level is there whether or not the player looks at the aquarium.
  {
    holder: () => GameData.FishingData.smithyShelfInfo,
    key: 'upgradeTime',
    refetch: new Refetch(() => isShelfPaid() && askPier(EventConst.FISHING_SHELF_UPNODE_REFRESH)),
  },
  ...down(() => GameData.FishingData, 'shelfVideoCool'),
  ...down(() => GameData.FishingData.smithyBreadInfo, 'breadRemainSecond'),
  event(Event.WeekAct, () => GameData.WeekActData),
  event(Event.NewPlayerAct, () => GameData.NewbieData),
  event(Event.LimitRecruit, () => GameData.LimitRecruitData),
  ...down(() => GameData.GuildData.warInfo, 'valid'),
  ...down(() => GameData.DarkData, 'valid'),
  fetching(() => GameData.ArenaCrossData, 'valid', ServerMsg.ranking_show, undefined, showsStorm),
  ...down(() => GameData.ArenaCrossData, 'ticketRemainSecond'),
  fetching(() => GameData, 'ArenaCrossRankingStartRemain', ServerMsg.ranking_show, undefined, showsStorm),
  event(Event.DEggAct, () => GameData.DEggData, 'doubleDanValid'),
  ...down(() => GameData.DEggData, 'newYearCountdown', 'resetCountdown'),
  telling(() => GameData.lkPuzzleData, 'nextUnlockTime', puzzleUnlocked),
  event(Event.LK, () => GameData.linkageData.linkage),
  telling(
    () => GameData.linkageData.linkage,
    'roundValid',
    tell(EventConst.REFRESH_ROTATIONBANNER, EventConst.LK_UPDATE_MAIN_VIEW),
  ),
  ...down(() => GameData.linkageData, 'eValid'),
  ...down(() => GameData.GVGData.gvg, 'valid'),
  event(Event.Spring, () => GameData.SpringData, 'springValid'),
  ...down(() => GameData.SpringData, 'resetCountdown'),
];

function countDown(counter: Counter, seconds: number): void {
  const { key, atZero, refetch } = counter;
  const record = counter.holder();
  const left = record?.[key];
  if (record && left > 0) {
    record[key] = Math.max(0, left - seconds);
    counter.login = session.number;
    if (record[key] === 0) atZero?.();
  }
  // A counter that has not run in this login has nothing to ask for.
  if (record && counter.login === session.number) refetch?.tick(record[key] ?? 0);
}

function countUp(seconds: number): void {
  const { HangUpData, GuildWarData } = GameData;
  const limit = (HangUpData.hangupTimeLimit ?? 0) * 3600;
  if (HangUpData.hangupTime < limit) HangUpData.hangupTime = Math.min(limit, HangUpData.hangupTime + seconds);
  tell(EventConst.UPDATE_HANGUP_TIME)();
  if (GuildWarData.pos && GuildWarData.occupyTime !== null && GuildWarData.occupyTime !== undefined) {
    GuildWarData.occupyTime += seconds;
  }
}

/** New configuration is waiting: the player logs in again, but never in the middle of a battle. */
function offerUpdate(): void {
  if (!Global.isCfgUpdate || ViewManager._ins.isWanted(ViewType.FightView)) return;
  Global.isCfgUpdate = false;
  if (GameData.EnvConf.updateConfig === 1) {
    ViewManager._ins.showView(ViewType.CfgUpdateView, { layer: LayerType.updateLayer });
  }
}

/** Moves every counter on by the whole seconds that have passed. */
export function updateRemain(seconds: number): void {
  countUp(seconds);
  for (const counter of counters) countDown(counter, seconds);
  const videos = GameData.VarietyData.dailyVideoCoolDown ?? {};
  for (const slot of Object.keys(videos)) countDown({ holder: () => videos, key: slot, atZero: videoReady }, seconds);
  offerUpdate();
}

/** Whole seconds of the real clock since the last call, the rest being kept for the next. */
export function secondsClock(): () => number {
  let last = steadyNow();
  return () => {
    const seconds = Math.floor((steadyNow() - last) / 1000);
    last += seconds * 1000;
    return seconds;
  };
}
