/*
 * Asks the server again for what open windows show, when a new day begins or after a while without
 * pushes. Two tables pair windows with their questions; `ofOpen` takes those of the windows now
 * open, and `askAnew` sends them. Nothing here touches a window: each question names the events,
 * or sends them itself, by which the news gets there.
 */
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import { type Act, ask, forgetDoubts } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { warShow } from '../guild/guildWar/war';

type Windows = Partial<Record<WindowPath, Act>>;

/**
 * Names no event, so that entries of the table below can spread it and add the one their window
 * listens to.
 */
const owned: Act = { post: ServerMsg.player_resource };
export const guild: Act = {
  get: ServerMsg.guild_show,
  event: [
    EventConst.REFRESH_GUILD_HALLVIEW,
    EventConst.REFRESH_GUILD_VIEW,
    EventConst.REFRESH_GUILD_MEMBER_LIST,
    EventConst.REFRESH_GVGFRISTTROOPVIEW,
  ],
};
export const guildHunt: Act = { get: ServerMsg.guild_hunting_show, event: EventConst.REFRESH_GUILD_TRISLA_VIEW };
const friends: Act = { get: ServerMsg.friend_show, event: [EventConst.REFRESH_FRIENDVIEW2, EventConst.UPDATE_DOT] };

/** Windows that show something of the day, and what belongs to them. The events' own window looks after itself. */
const daily: Windows = {
  [ViewType.GuildView]: guild,
  [ViewType.GuildWarView]: warShow,
  [ViewType.GuildTrialsView]: guildHunt,
  [ViewType.SanctumView]: {
    get: ServerMsg.sanctum_show,
    event: [EventConst.REFRESH_SANCTUM_POINTSTATE, EventConst.REFRESH_SANCTUM_SELECTBUFF],
  },
  [ViewType.TaskView]: { ...owned, event: EventConst.TASK_REFRESH_VIEW },
  [ViewType.RecruitView]: {
    get: ServerMsg.summon_show,
    event: [
      EventConst.RECRUIT_VIEW_UPDATE,
      EventConst.REFRESH_ARTIFACTRECRUITVIEWPROGRESS,
      EventConst.REFRESH_ARTIFACTRECRUIT_CELL,
    ],
  },
  [ViewType.HangUpView]: { get: ServerMsg.hangup_show, event: EventConst.UPDATE_QUICK_HANG_RED },
  [ViewType.FriendView]: friends,
  [ViewType.GameClubView]: { ...owned, event: EventConst.GAME_CLUB_REFRESH },
};

/** A day has begun while the player was there: what is open is asked for anew, and draws itself. */
export function showNewDay(): void {
  forgetDoubts();
  askAnew(ofOpen(daily));
}

/** What others do to the player, and the windows that show everybody's moves. */
const fromOthers: readonly Act[] = [
  owned,
  friends,
  { get: ServerMsg.chat_show_recent_chat, event: EventConst.UPDATE_DOT },
  {
    get: ServerMsg.mail_show,
    event: EventConst.UPDATE_DOT,
    // This event carries the list itself, which the plain event name above can't.
    keep: ({ list }) => EventCenter.dispatchEvent(EventConst.MAIL_REFRESH_LIST, list),
  },
  guild,
];
/**
 * The guild war stands in both tables, but each caller reads only one, so it is asked for once.
 */
const shared: Windows = {
  [ViewType.GuildWarView]: warShow,
  [ViewType.GVGView]: {
    post: ServerMsg.gvg_hall,
    event: [EventConst.REFRESH_GVGVIEW, EventConst.REFRESH_GVGFRISTTROOPVIEW],
    // Sent from here because it takes an argument.
    done: () => EventCenter.dispatchEvent(EventConst.REFRESH_GVGVIEWPROGRESS, false),
  },
};

/** After a while without pushes. */
export const showWhatCame = (): void => askAnew([...fromOthers, ...ofOpen(shared)]);

/**
 * A closed window yields an empty list, which `flatMap` drops: with two windows of the table open,
 * two questions come out. Being a constant, it exists only once the module has run, so the
 * functions above may use it when called later but not while loading.
 */
const ofOpen = (windows: Windows): Act[] =>
  Object.entries(windows).flatMap(([window, question]) => (ViewManager._ins.getView(window) ? question : []));

/**
 * Works on copies, as the questions are shared constants and some are exported; `quiet` must not
 * stick to them. They go out without waiting for one another.
 */
function askAnew(questions: readonly Act[]): void {
  for (const question of questions) ask({ ...question, quiet: true });
}
