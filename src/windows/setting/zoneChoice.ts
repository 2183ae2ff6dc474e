/** Which servers the list offers for a choice. */

export interface ZoneEntry {
  zoneId: number;
  /** Only where the player has a role. */
  uid?: number;
  teamLevel?: number;
  headImg?: number | string;
  name?: string;
  isNew?: boolean;
}

export interface ZoneShowAnswer {
  /** The newest server; they are numbered from 1. */
  zoneIdx: number;
  zoneInfo: ZoneEntry[];
}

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
