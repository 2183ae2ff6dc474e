import { Global } from './Global';

/** The game runs inside another app, as its mini-game. */
export const isMiniGame = (): boolean =>
  Global.isWX ||
  Global.isQQ ||
  Global.isTT ||
  Global.isWXQUILL ||
  Global.isWXTOVA ||
  Global.isTTTOVA ||
  Global.isALITOVA;

/** The publisher's SDK logs in, takes payments and plays videos. */
export const isSdkBuild = (): boolean =>
  Global.isWXQUILL || Global.isWXTOVA || Global.isTTTOVA || Global.isH5 || Global.isALITOVA;

/** The three editions for one and the same host. */
export const isOnWX = (): boolean => Global.isWX || Global.isWXQUILL || Global.isWXTOVA;

/** The host has a club for each game. */
export const hasGameClub = isOnWX;

export const isIos = (): boolean => typeof navigator !== 'undefined' && /iphone|ipad|ipod/i.test(navigator.userAgent);

/** Under review on iOS, the mini-games show neither shops nor purchases. */
export const isAuditHide = (): boolean => Global.isAudit && isIos() && isMiniGame() && !Global.isTT;

/** A parameter of the page's address. */
export function getOption(name: string): string | null {
  return typeof location === 'undefined' ? null : new URLSearchParams(location.search).get(name);
}
