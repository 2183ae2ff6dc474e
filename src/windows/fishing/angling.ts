/**
 * The one road from the throw to the sale. The player casts by hand or lets it go on by itself, at the pier or, once he has
 * left it, anywhere in the game: one thing happens at a time. The pier only shows it.
 */
import { EventCenter } from '../../base/EventCenter';
import { Const } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import type { FishingData } from '../../data/state';
import { realTimers, type TimerHandle } from '../../engine';
import { type Act, ask } from '../../manager/act';
import { perLogin } from '../../manager/network/session';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { checkAutoOrder, hasCatch, needsPlayer, waitShare } from './autoRules';
import { coinOf } from './catches';

type Line = FishingData['smithyForgeEquipInfo'];

/** The open window. */
export interface Pier {
  /** Plays a cast and tells whether something was landed. */
  showCast(line: Line, onEnd: (isLanded: boolean) => void): void;
  /** A cast by hand is over; it may have come to nothing. */
  endCast(isLanded: boolean): void;
  /** Automatic fishing has begun or ended. */
  drawAuto(): void;
}

/** Throw, patience and bite, where nobody watches. */
const UNSEEN_SECONDS = 4;
/** After one failed request after the other; then automatic fishing ends. */
const PAUSES = [1, 3, 9, 27];

// biome-ignore lint/plugin: it ends with the window
let pier: Pier | null = null;
const rod = perLogin(() => ({
  /** A request or a cast is under way. */
  isBusy: false,
  failures: 0,
  next: null as TimerHandle | null,
  /** Brings the cast that is being shown to its end at once. */
  landNow: null as (() => void) | null,
}));

/** The window has opened: it shows what comes next. */
export function enterPier(window: Pier): void {
  rod.now.landNow?.();
  pier = window;
  pier.drawAuto();
  if (Global.isAutoFishing) goOn(Const.AUTO_DELAY_TIME);
}

/** Automatic fishing goes on without the window. */
export function leavePier(): void {
  pier = null;
  rod.now.landNow?.();
}

/** By hand. False while something else is still going on. */
export function cast(): boolean {
  if (rod.now.isBusy || Global.isAutoFishing) return false;
  throwLine();
  return true;
}

/** Whether a line is in the water, or what it brought is on its way; it stays so when automatic fishing is stopped. */
export const isCastOut = (): boolean => rod.now.isBusy;

/** A cast that is out is waited for. */
export function startAuto(): void {
  Global.isAutoFishing = true;
  rod.now.failures = 0;
  pier?.drawAuto();
  goOn(0);
}

export function stopAuto(reason: TextKey = 'DY_QYK_22'): void {
  rod.now.next?.cancel();
  Global.isAutoFishing = false;
  EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
  pier?.drawAuto();
  // Elsewhere in the game only trouble is worth a word.
  if (pier || rod.now.failures > 0) Toast.show(t(reason));
}

/** One step ahead at the most. */
function goOn(seconds: number, how: () => void = step): void {
  rod.now.next?.cancel();
  rod.now.next = realTimers.add(how, seconds, 1);
}

function step(): void {
  if (rod.now.isBusy || !Global.isAutoFishing) return;
  if (hasCatch()) {
    if (needsPlayer()) stopAuto();
    else goOn(Const.AUTO_PRE_TIME, handOver);
  } else if (DataProxy.getResourceCnt(ResourceType.Bread) <= 0) stopAuto('DIAOYU_153');
  else throwLine();
}

/** Sends a request; whatever comes of it, the next step is open again. */
function send(request: Act, then: (answer: any) => void): void {
  rod.now.isBusy = true;
  ask({
    ...request,
    quiet: Global.isAutoFishing,
    done: (answer) => {
      rod.now.isBusy = false;
      rod.now.failures = 0;
      then(answer);
    },
    fail: () => {
      rod.now.isBusy = false;
      if (!Global.isAutoFishing) pier?.endCast(false);
      else if (rod.now.failures < PAUSES.length) goOn(PAUSES[rod.now.failures++]!);
      else stopAuto();
    },
  });
}

function throwLine(): void {
  send({ post: ServerMsg.smithy_forge_equip }, () => show(GameData.FishingData.smithyForgeEquipInfo));
}

function show(line: Line): void {
  rod.now.isBusy = true;
  const isByHand = !Global.isAutoFishing;
  const land = (isLanded = line.uuid > 0) => {
    if (rod.now.landNow !== finish) return;
    rod.now.landNow = null;
    rod.now.isBusy = false;
    EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
    if (Global.isAutoFishing) goOn(isLanded ? 0 : Const.AUTO_DELAY_TIME);
    else if (isByHand) pier?.endCast(isLanded);
    // Stopped meanwhile: what came up waits on the line.
    else EventCenter.dispatchEvent(EventConst.FISHING_FISH_REFRESH);
  };
  const finish = () => land();
  rod.now.landNow = finish;
  if (pier) pier.showCast(line, land);
  else realTimers.add(finish, (UNSEEN_SECONDS + (line.forgingTime ?? 0)) * waitShare(), 1);
}

/** To an order that wants it, or to the market. */
function handOver(): void {
  if (rod.now.isBusy || !Global.isAutoFishing || !hasCatch()) {
    step();
    return;
  }
  const { uuid, price } = GameData.FishingData.smithyForgeEquipInfo;
  if (checkAutoOrder()) {
    const event = [EventConst.FISHING_FISH_REFRESH, EventConst.FISHING_ORDER_REFRESH];
    send({ post: ServerMsg.smithy_order_deliver, event }, () => {
      if (pier) Toast.show(t('DIAOYU_152'));
      goOn(Const.AUTO_DELAY_TIME);
    });
  } else {
    send({ post: ServerMsg.smithy_sale_curr_equip, event: EventConst.FISHING_FISH_REFRESH }, () => {
      EventCenter.dispatchEvent(EventConst.FISHING_SALE_GOODS, { t: coinOf(uuid), n: price });
      goOn(Const.AUTO_DELAY_TIME);
    });
  }
}
