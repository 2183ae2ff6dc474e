import { type FuncMain, FuncModel, isUnlockFunction } from './unlock';

/** The timed events, by the number of their banner, tab and page. */
export enum ERotationBannerType {
  WeekAct,
  LimitRecruit,
  NewPlayerAct,
  DEggAct,
  LK,
  Spring,
  Thos,
}

export interface TimedEvent {
  type: ERotationBannerType;
  /** Without one, the event is open to everybody. */
  func?: FuncMain;
  runs(): boolean;
  /** Moment at which the server made it; events without one never greet the player. */
  created?(): number | undefined;
}

/** In the order in which they are shown; the events' own table (windows/rotateActivity/events.ts) fills it. */
let events: readonly TimedEvent[] = [];
export function fillCalendar(rows: readonly TimedEvent[]): void {
  events = rows;
}

const isShown = ({ func, runs }: TimedEvent) => (!func || isUnlockFunction(FuncModel.Main, func)) && runs();

/** Whether an event is open to the player now. */
export const isEventShown = (type: ERotationBannerType): boolean =>
  events.some((event) => event.type === type && isShown(event));

/** The same by the key of its function; false for functions that are no events. */
export const isEventFuncShown = (func: number): boolean =>
  events.some((event) => event.func === func && isShown(event));

export const shownEvents = (): ERotationBannerType[] => events.filter(isShown).map(({ type }) => type);

/** The running event that was made last, to greet the player with; null without one. */
export function newestEvent(): ERotationBannerType | null {
  let newest: { type: ERotationBannerType | null; time: number } = { type: null, time: 0 };
  for (const event of events) {
    const time = isShown(event) ? (event.created?.() ?? 0) : 0;
    if (time > newest.time) newest = { type: event.type, time };
  }
  return newest.type;
}
