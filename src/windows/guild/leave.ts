/** The way out of the guild's windows, for whoever belongs to it no more. */
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { returnToHub } from '../../manager/openers';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { ChatProxy, ChatTagType, reloadHubChat } from '../chat/ChatProxy';
import { isHasGuild } from './GuildCtl';

/** Those that fill the screen; one of them is open as long as the player is in his guild. */
const rooms = [
  ViewType.GuildView,
  ViewType.GuildTrialsView,
  ViewType.GuildWarView,
  ViewType.GVGView,
  ViewType.GVGFirstTroopView,
];
/** Also for players without a guild. */
const outside: readonly WindowPath[] = [ViewType.GuildJoinView, ViewType.GuildInfoView];
const inside = [
  ...Object.values(ViewType).filter((type) => type.startsWith('windows/guild/') && !outside.includes(type)),
  ViewType.ArenaSaveView,
  ViewType.CommonTipView,
];

export function leaveGuildWindows(): void {
  ChatProxy.cleanMsgList(ChatTagType.Guild);
  for (const type of inside) ViewManager._ins.destroyView(type);
  returnToHub();
  reloadHubChat();
}

/** Leads out whoever was sent away meanwhile, but never from a battle: there it waits for the end. */
export function leaveIfExpelled(): boolean {
  if (isHasGuild() || ViewManager._ins.isWanted(ViewType.FightView)) return false;
  if (!rooms.some((type) => ViewManager._ins.isWanted(type))) return false;
  leaveGuildWindows();
  return true;
}
EventCenter.hear({ [EventConst.REFRESH_GUILD_VIEW]: leaveIfExpelled }, null);
