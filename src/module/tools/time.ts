import { t } from '../i18n/i18n';

/** Ways of writing a duration or a moment. */
export enum TimeLabelType {
  CoolRemain = 1,
  TimeAgo,
  HMS,
  AllTime,
  AllTimeTwo,
  HMS2,
  YMD,
  HMS3,
  DayOrHour,
  AllTimeThree,
  AllTimeNoSecond,
}

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** A duration in days, hours of the day, minutes of the hour and seconds of the minute. */
const split = (seconds: number) => ({
  days: Math.floor(seconds / DAY),
  hours: Math.floor((seconds % DAY) / HOUR),
  minutes: Math.floor((seconds % HOUR) / MINUTE),
  seconds: Math.floor(seconds % MINUTE),
});
const allHours = (seconds: number) => Math.floor(seconds / HOUR);
const twoDigits = (value: number) => String(value).padStart(2, '0');

const formats: Record<TimeLabelType, (value: number) => string> = {
  [TimeLabelType.CoolRemain]: (left) => t('UI_STANDARD_49', Math.floor(left / MINUTE), left % MINUTE),
  [TimeLabelType.TimeAgo]: timeAgo,
  [TimeLabelType.HMS](left) {
    const { minutes, seconds } = split(left);
    return [allHours(left), minutes, seconds].map(twoDigits).join(':');
  },
  [TimeLabelType.AllTime]: showAllTime,
  [TimeLabelType.AllTimeTwo](left) {
    const { days, hours, minutes } = split(left);
    return days > 0 ? t('XSHD_1', days, hours) : t('XSHD_28', hours, minutes);
  },
  [TimeLabelType.HMS2](left) {
    const { minutes, seconds } = split(left);
    if (left >= HOUR) return t('XSHD_28', allHours(left), minutes);
    return minutes > 0 ? t('GUILD_179', minutes, seconds) : t('UI_HERO_10', seconds);
  },
  [TimeLabelType.YMD](moment) {
    const date = new Date(moment);
    return t('GUILD_160', date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate()));
  },
  [TimeLabelType.HMS3](moment) {
    const date = new Date(moment);
    return `${date.getHours()}:${twoDigits(date.getMinutes())}:${twoDigits(date.getSeconds())}`;
  },
  [TimeLabelType.DayOrHour](left) {
    const { days, hours, minutes } = split(left);
    if (days > 0) return t('LK_YXTZ_39', days);
    return hours > 0 ? t('LK_YXTZ_40', hours) : t('LK_YXTZ_41', Math.max(1, minutes));
  },
  [TimeLabelType.AllTimeThree]: showAllTime,
  [TimeLabelType.AllTimeNoSecond](left) {
    const { days, hours, minutes } = split(left);
    const shown = Math.max(1, minutes);
    return days > 0 ? t('LK_LDRK_6', days, hours, shown) : t('XSHD_28', hours, shown);
  },
};

/** Writes seconds, or for `TimeAgo`, `YMD` and `HMS3` a moment in epoch milliseconds. */
export function formatTime(value: number, type: TimeLabelType): string {
  return formats[type]?.(value) ?? '';
}

/** Day and time of something that has happened, from epoch seconds. */
export const momentOf = (seconds = 0): string =>
  `${formatTime(seconds * 1000, TimeLabelType.YMD)}    ${formatTime(seconds * 1000, TimeLabelType.HMS3)}`;

/** How far the device's clock is ahead of the server's. */
let ahead = 0;
/** The server has said what time it is, in epoch milliseconds. */
export function setServerNow(moment: number): void {
  ahead = Date.now() - moment;
}
/** Moments of mails, records and talk are the server's, and the device's clock may be days off. */
export const serverNow = (): number => Date.now() - ahead;

/** How long ago a moment was; ten digits are epoch seconds, more are milliseconds. */
export function timeAgo(moment: number): string {
  const milliseconds = String(moment).length === 10 ? moment * 1000 : moment;
  const passed = (serverNow() - milliseconds) / 1000;
  if (passed < MINUTE) return t('UI_STANDARD_61');
  if (passed < HOUR) return t('JJC_INFO_38', Math.floor(passed / MINUTE));
  if (passed < DAY) return t('JJC_INFO_39', Math.floor(passed / HOUR));
  if (passed < 30 * DAY) return t('JJC_INFO_40', Math.floor(passed / DAY));
  return t('UI_STANDARD_62');
}

export function showAllTime(left: number): string {
  const { days, hours, minutes, seconds } = split(left);
  return t('JJC_INFO_25', days, hours, minutes, seconds);
}

/** Days, a begun one counted whole. */
export function formatTimeOnlyShowDay(left: number): string {
  return t('CWK_INFO_11', Math.ceil(left / DAY));
}

let latest = 0;
let setBack = 0;

/** Milliseconds that never run backwards, also when the player sets the device's clock back. For differences only. */
export function steadyNow(): number {
  const now = Date.now();
  setBack += Math.max(0, latest - now);
  latest = now;
  return now + setBack;
}
