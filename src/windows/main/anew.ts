import { ServerMsg } from '../../data/ServerMsg';
import { ask } from '../../manager/act';
import { recoveryOf } from '../../manager/network/recovery';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';

/** Windows that show something of the day, and what belongs to them. The events' own window looks after itself. */
const daily: Partial<Record<WindowPath, string>> = {
  [ViewType.GuildView]: ServerMsg.guild_show,
  [ViewType.GuildWarView]: ServerMsg.guild_war_show,
  [ViewType.GuildTrialsView]: ServerMsg.guild_hunting_show,
  [ViewType.SanctumView]: ServerMsg.sanctum_show,
  [ViewType.TaskView]: ServerMsg.task_show,
  [ViewType.RecruitView]: ServerMsg.summon_show,
  [ViewType.HangUpView]: ServerMsg.hangup_show,
  [ViewType.FriendView]: ServerMsg.friend_show,
};

/** A day has begun while the player was there: what is open is asked for anew, and draws itself. */
export const showNewDay = (): void => askAnew(ofOpen(daily));

/** What others do to the player, and the windows that show everybody's moves. */
const fromOthers = [ServerMsg.friend_show, ServerMsg.chat_show_recent_chat, ServerMsg.mail_show, ServerMsg.guild_show];
const shared: Partial<Record<WindowPath, string>> = {
  [ViewType.GuildWarView]: ServerMsg.guild_war_show,
  [ViewType.GVGView]: ServerMsg.gvg_hall,
};

/** After a while without pushes. */
export const showWhatCame = (): void => askAnew([...fromOthers, ...ofOpen(shared)]);

const ofOpen = (windows: Partial<Record<WindowPath, string>>): string[] =>
  Object.entries(windows).flatMap(([window, path]) => (ViewManager._ins.getView(window) ? path : []));

function askAnew(paths: readonly string[]): void {
  for (const path of paths) for (const question of recoveryOf(path)) ask({ ...question, quiet: true });
}
