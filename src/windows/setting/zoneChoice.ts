/** Which servers the list offers for a choice. */
import type { ZoneEntry, ZoneShowAnswer } from '../../data/records';

export interface ZoneTab {
  start: number;
  end: number;
  isCheck: boolean;
  idx: number;
}

export const RECOMMENDED = -1;

/** Ranges of servers, the newest first. */
export function getToggleList({ zoneIdx }: ZoneShowAnswer, perTab: number, chosen: number): ZoneTab[] {
  return Array.from({ length: Math.ceil(zoneIdx / perTab) }, (_, idx) => ({
    start: idx * perTab + 1,
    end: idx * perTab + perTab,
    isCheck: idx === chosen,
    idx,
  })).reverse();
}

/** The servers of a range, or the newest one and those where the player is known. */
export function getZoneList({ zoneIdx, zoneInfo }: ZoneShowAnswer, perTab: number, chosen: number): ZoneEntry[] {
  const entry = (zoneId: number): ZoneEntry => ({
    ...(zoneInfo.find((zone) => zone.zoneId === zoneId) ?? { zoneId }),
    isNew: zoneId === zoneIdx,
  });
  if (chosen === RECOMMENDED) return [entry(zoneIdx), ...zoneInfo.filter(({ zoneId }) => zoneId !== zoneIdx)];
  const last = Math.min(zoneIdx, (chosen + 1) * perTab);
  return Array.from({ length: last - chosen * perTab }, (_, i) => entry(last - i));
}
