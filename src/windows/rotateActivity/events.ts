/** What the event window and the hub's banners know of each event. A new row is a new event. */
import { ERotationBannerType as Event, shownEvents } from '../../data/calendar';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import type { Component } from '../../engine';
import { Http } from '../../manager/network/Http';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { visitDots } from '../weekAct/limit/visit';
import { fairRound, keepFair, ROUNDS } from '../weekAct/lk/fair';
import { getCardName } from '../weekAct/lk/puzzles';
import { weekActivities } from '../weekAct/weekActivities';

/** An event's page. It fills itself in `onOpen`, which runs each time the player comes to it, just before it is seen. */
export interface EventPage extends Component {
  onOpen(): void;
}

export interface EventRow {
  /** Path of the page. */
  page: string;
  /** Text key under the tab's icon. */
  tab: string;
  icon: string;
  /** Names its pictures on the hub, the small one and the large. */
  picture(): string;
  hasDot(): boolean;
  /** The dot stays on the tab while its page is shown. */
  keepsDot?: boolean;
  /** What brings the event up to date; asked before the page first opens. */
  show?: { get: string } | { post: string };
  /** For state that is more than the merged answer. */
  keep?(answer: any): void;
  banner: {
    title(): string;
    /** Seconds; without it the banner shows no time. */
    left?(): number;
    /** At the end of its time the event is asked for anew, because another phase follows. */
    goesOn?: boolean;
  };
  /** The large banner after a login. Events without one do not greet. */
  greeting?: {
    /** Under the title. */
    name?(): string;
    heroId?(): number;
  };
}

const icon = (name: string) => `images/windows/rotateActivity/tab_${name}`;

export const eventRows: Partial<Record<Event, EventRow>> = {
  [Event.WeekAct]: {
    page: ViewType.WeekActView,
    tab: 'XSHD_29',
    icon: icon('week'),
    picture: () => `week${GameData.WeekActData.activity?.[0]}`,
    hasDot: () => !!(GameData.WeekActData.dot || GameData.WeekActData.buyDot),
    show: { post: ServerMsg.week_act_show },
    banner: {
      title: () => t(GameData.WeekActData.open ? 'UI_MAIN_1' : 'XSHD_2'),
      left: () => GameData.WeekActData.valid,
      goesOn: true,
    },
    greeting: { name: () => t(weekActivities[GameData.WeekActData.activity[0]!]!.title) },
  },
  [Event.NewPlayerAct]: {
    page: ViewType.NewPlayerActView,
    tab: 'JCFL_1',
    icon: icon('newcomer'),
    picture: () => 'newPlayerAct',
    hasDot: () => !!GameData.NewbieData.newbieDot,
    show: { get: ServerMsg.newbie_show },
    banner: { title: () => t('JCFL_1'), left: () => GameData.NewbieData.valid },
    greeting: { name: () => t('JCFL_2') },
  },
  [Event.LK]: {
    page: ViewType.LKActView,
    tab: 'LK_LDRK_1',
    icon: icon('linkage'),
    picture: () => `LK_${fairRound()}`,
    hasDot: () => !!GameData.linkageData.linkage?.dot,
    show: { get: ServerMsg.linkage_show },
    keep: keepFair,
    banner: { title: () => t('LK_LDRK_1'), left: () => GameData.linkageData.linkage?.roundValid ?? 0, goesOn: true },
    greeting: { name: () => (fairRound() < ROUNDS ? getCardName(fairRound()) : '') },
  },
  [Event.LimitRecruit]: {
    page: ViewType.LimitRecruitActView,
    tab: 'UI_SUMMON_22',
    icon: icon('visit'),
    picture: () => `limit${GameData.LimitRecruitData.uuid}`,
    hasDot: () => Object.values(visitDots).some((isOn) => isOn()),
    banner: { title: () => t('UI_SUMMON_22').replace('\n', ' '), left: () => GameData.LimitRecruitData.valid },
    greeting: { heroId: () => GameData.LimitRecruitData.uuid ?? 0 },
  },
  [Event.DEggAct]: {
    page: ViewType.DEggActView,
    tab: 'activity_dan_info_1',
    icon: icon('festival'),
    picture: () => 'dEgg',
    hasDot: () => !!GameData.DEggData.doubleDanDot,
    show: { get: ServerMsg.double_dan_show },
    banner: { title: () => t('activity_dan_name'), left: () => GameData.DEggData.doubleDanValid },
    greeting: { name: () => t('activity_dan_info_2') },
  },
  [Event.Spring]: {
    page: ViewType.SpringActView,
    tab: 'SPRING_DAY',
    icon: icon('spring'),
    picture: () => 'spring',
    hasDot: () => !!GameData.SpringData.springDot,
    show: { get: ServerMsg.spring_show },
    banner: { title: () => t('SPRING_DAY'), left: () => GameData.SpringData.springValid, goesOn: true },
  },
  [Event.Thos]: {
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
    banner: { title: () => t('thousands_13') },
  },
};

export const eventPicture = (type: Event, size: 'banner' | 'banner_big' = 'banner'): string =>
  `images/windows/rotateActivity/limitRecruit/${size}_${eventRows[type]!.picture()}`;

/** In the order of the calendar. */
export const openEvents = (): Event[] => shownEvents().filter((type) => eventRows[type]);

/** Brings an event's state up to date. */
export function askEvent(type: Event): Promise<void> {
  const { show, keep } = eventRows[type]!;
  if (!show) return Promise.resolve();
  return new Promise((resolve, reject) => {
    const take = (answer: any) => {
      DataProxy.updateData(answer);
      keep?.(answer);
      resolve();
    };
    if ('post' in show) Http._ins.postReq(show.post, '', take, reject);
    else Http._ins.getReq(show.get, '', take, reject);
  });
}

export interface EventOpening {
  type?: Event;
  /** Runs once the first page is seen. */
  _callback?: () => void;
}

export const openEvent = (type: Event): void =>
  ViewManager._ins.showView(ViewType.RotateActivityView, { data: { type } satisfies EventOpening, noLoading: true });

/** For pages whose event has run out. */
export const closeEvents = (): void => ViewManager._ins.destroyView(ViewType.RotateActivityView);
