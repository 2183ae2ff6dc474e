/** What the event window and the hub's banners know of each event. A new row is a new event. */
import { ERotationBannerType as Event, fillCalendar, type TimedEvent } from '../../data/calendar';
import { GameData } from '../../data/GameData';
import { I18Global } from '../../data/Global';
import { type GetPath, type PostPath, ServerMsg } from '../../data/ServerMsg';
import { FuncMain } from '../../data/unlock';
import type { Component } from '../../engine';
import { ask } from '../../manager/act';
import { perLogin } from '../../manager/network/session';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { inOneLine, t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { visitDots } from '../weekAct/limit/visit';
import { fairRound, ROUNDS, renewPuzzles } from '../weekAct/lk/fair';
import { getCardName } from '../weekAct/lk/puzzles';
import { weekActivities } from '../weekAct/weekActivities';

/** An event's page. It fills itself in `onOpen`, which runs each time the player comes to it, just before it is seen. */
export interface EventPage extends Component {
  onOpen(): void;
  /** A day, a round or a phase has ended while it is seen: it shows the new state, and the player stays where he is. */
  renew(): void;
}

export interface EventRow extends TimedEvent {
  page: WindowPath;
  /** Text key under the tab's icon. */
  tab: TextKey;
  icon: string;
  /** Names its pictures on the hub, the small one and the large. */
  picture(): string;
  hasDot(): boolean;
  /** The dot stays on the tab while its page is shown. */
  keepsDot?: boolean;
  /** What brings the event up to date; asked before the page first opens. */
  show?: { get: GetPath } | { post: PostPath };
  /** What does so at the turn of a day, where it isn't `show`. */
  showAgain?: { get: GetPath };
  /** For state that is more than the merged answer. */
  keep?(answer: any): void;
  /** Its time begins when the player unlocks it; the others are announced only while they run. */
  beginsUnlocked?: boolean;
  /** Seconds until it ends, or until its next phase. */
  left(): number;
  banner: {
    title(): string;
    /** Seconds; without it the banner shows no time. */
    left?(): number;
    /** At the end of its time the event is asked for anew, because another phase follows. */
    goesOn?: boolean;
    /** The carousel doesn't begin with it, whatever waits there. */
    isShy?: boolean;
  };
  /** The large banner after a login. Events without one do not greet. */
  greeting?: {
    /** Under the title. */
    name?(): string;
    heroId?(): number;
  };
}

const left = {
  week: () => GameData.WeekActData.valid,
  newcomer: () => GameData.NewbieData.valid,
  fair: () => GameData.linkageData.linkage?.valid ?? 0,
  visit: () => GameData.LimitRecruitData.valid,
  festival: () => GameData.DEggData.doubleDanValid,
  carnival: () => GameData.SpringData?.springValid ?? 0,
};

const icon = (name: string) => `images/windows/rotateActivity/tab_${name}`;

/** In the order in which they are shown. */
const events = [
  {
    type: Event.WeekAct,
    func: FuncMain.WeekAct,
    // Between two of them the next one is announced.
    runs: () => true,
    created: () => (GameData.WeekActData.open && GameData.WeekActData.valid > 0 ? GameData.WeekActData.create : 0),
    page: ViewType.WeekActView,
    tab: 'XSHD_29',
    icon: icon('week'),
    picture: () => `week${GameData.WeekActData.activity?.[0]}`,
    hasDot: () => !!(GameData.WeekActData.dot || GameData.WeekActData.buyDot),
    show: { post: ServerMsg.week_act_show },
    left: left.week,
    banner: { title: () => t(GameData.WeekActData.open ? 'UI_MAIN_1' : 'XSHD_2'), left: left.week, goesOn: true },
    greeting: { name: () => t(weekActivities[GameData.WeekActData.activity[0]!]!.title) },
  },
  {
    type: Event.LimitRecruit,
    func: FuncMain.LimitRecruit,
    runs: () => GameData.LimitRecruitData.valid > 0,
    created: () => GameData.LimitRecruitData.create,
    page: ViewType.LimitRecruitActView,
    tab: 'UI_SUMMON_22',
    icon: icon('visit'),
    picture: () => `limit${GameData.LimitRecruitData.uuid}`,
    hasDot: () => Object.values(visitDots).some((isOn) => isOn()),
    showAgain: { get: ServerMsg.summon_limit_show },
    left: left.visit,
    banner: { title: () => inOneLine(t('UI_SUMMON_22')), left: left.visit },
    greeting: { heroId: () => GameData.LimitRecruitData.uuid ?? 0 },
  },
  {
    type: Event.NewPlayerAct,
    func: FuncMain.NewPlayerAct,
    runs: () => GameData.NewbieData.valid > 0,
    created: () => GameData.NewbieData.newbieCreate,
    page: ViewType.NewPlayerActView,
    tab: 'JCFL_1',
    icon: icon('newcomer'),
    picture: () => 'newPlayerAct',
    hasDot: () => !!GameData.NewbieData.newbieDot,
    show: { get: ServerMsg.newbie_show },
    beginsUnlocked: true,
    left: left.newcomer,
    banner: { title: () => t('JCFL_1'), left: left.newcomer },
    greeting: { name: () => t('JCFL_2') },
  },
  {
    type: Event.DEggAct,
    func: FuncMain.DEgg,
    runs: () => GameData.DEggData.doubleDanValid > 0,
    // The login knows it by the second name only.
    created: () => GameData.DEggData.create ?? GameData.DEggData.doubleDanCreate,
    page: ViewType.DEggActView,
    tab: 'activity_dan_info_1',
    icon: icon('festival'),
    picture: () => 'dEgg',
    hasDot: () => !!GameData.DEggData.doubleDanDot,
    show: { get: ServerMsg.double_dan_show },
    left: left.festival,
    banner: { title: () => t('activity_dan_name'), left: left.festival },
    greeting: { name: () => t('activity_dan_info_2') },
  },
  {
    type: Event.LK,
    func: FuncMain.LKAct,
    runs: () => (GameData.linkageData?.linkage?.valid ?? 0) > 0,
    created: () => GameData.linkageData?.linkage?.create,
    page: ViewType.LKActView,
    tab: 'LK_LDRK_1',
    icon: icon('linkage'),
    picture: () => `LK_${fairRound()}`,
    hasDot: () => !!GameData.linkageData.linkage?.dot,
    show: { get: ServerMsg.linkage_show },
    keep: renewPuzzles,
    left: left.fair,
    banner: { title: () => t('LK_LDRK_1'), left: () => GameData.linkageData.linkage?.roundValid ?? 0, goesOn: true },
    greeting: { name: () => (fairRound() < ROUNDS ? getCardName(fairRound()) : '') },
  },
  {
    type: Event.Thos,
    runs: () => true,
    page: ViewType.ThousandsView,
    tab: 'thousands_1',
    icon: icon('thousands'),
    picture: () => 'thos',
    hasDot: () => !!I18Global.thousandsDot,
    keepsDot: true,
    show: { get: ServerMsg.thousands_show },
    keep: (answer) => {
      I18Global.thosData = answer;
    },
    // It tells no time; the weekly event's days are its days.
    left: () => left.week() || Number.POSITIVE_INFINITY,
    banner: { title: () => t('thousands_13'), isShy: true },
  },
  {
    type: Event.Spring,
    func: FuncMain.Spring,
    runs: () => (GameData.SpringData?.springValid ?? 0) > 0,
    page: ViewType.SpringActView,
    tab: 'SPRING_DAY',
    icon: icon('spring'),
    picture: () => 'spring',
    hasDot: () => !!GameData.SpringData.springDot,
    show: { get: ServerMsg.spring_show },
    left: left.carnival,
    banner: { title: () => t('SPRING_DAY'), left: left.carnival },
  },
] satisfies EventRow[];
fillCalendar(events);

/** By its number. An event without a row is an error wherever one is looked up. */
export const eventRows = Object.fromEntries(events.map((row) => [row.type, row])) as Record<
  (typeof events)[number]['type'],
  EventRow
>;

/** The event that a function of the hub is. */
export const eventOf = (func: number): EventRow | undefined => events.find((row: EventRow) => row.func === func);

export const eventPicture = (type: Event, size: 'banner' | 'banner_big' = 'banner'): string =>
  `images/windows/rotateActivity/limitRecruit/${size}_${eventRows[type].picture()}`;

const DAY = 86_400;
/** Days that an event still has, today included. They begin when the shop's do, also before the clocks are changed. */
function daysLeft(type: Event): number {
  const untilTomorrow = GameData.VarietyData.refreshRemainTime || DAY;
  return 1 + Math.round((eventRows[type].left() - untilTomorrow) / DAY);
}
/** Days that an event had left when its state was last asked for. */
const daysThen = perLogin(() => new Map<Event, number>());

/** Whether the state that the game has of an event is that of another day or phase. */
export const hasTurned = (type: Event): boolean =>
  eventRows[type].left() <= 0 || daysLeft(type) !== daysThen.now.get(type);

/** Brings an event's state up to date, quietly: before its page is made, or `again`, because time has turned. */
export function askEvent(type: Event, again = false): Promise<void> {
  const { show, showAgain = show, keep } = eventRows[type];
  const question = again ? showAgain : show;
  return new Promise((resolve, reject) => {
    const done = () => {
      daysThen.now.set(type, daysLeft(type));
      resolve();
    };
    if (question) ask({ ...question, keep, done, fail: reject, quiet: true });
    else done();
  });
}

export interface EventOpening {
  type?: Event;
  /** Runs once the first page is seen. */
  _callback?: () => void;
}

export const openEvent = (type: Event): void =>
  ViewManager._ins.showView(ViewType.RotateActivityView, { data: { type } satisfies EventOpening, noLoading: true });
