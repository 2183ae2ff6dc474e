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
export function showNewDay(): void {
  for (const [window, path] of Object.entries(daily)) {
    if (!ViewManager._ins.getView(window)) continue;
    for (const question of recoveryOf(path)) ask({ ...question, quiet: true });
  }
}
