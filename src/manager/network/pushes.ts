/*
 * Turns what the server pushes into changes of the game data and into events for the windows that
 * show it. A table maps the type of a push to its entry; the entry's flag says whether the content
 * has to be parsed before the handler gets it. Small factories build the entries that only
 * announce, merge or add a chat line. Handlers that store data themselves do so before they
 * dispatch, so that listeners already read the new state. Some pushes carry no state, and their
 * handlers ask the server for it instead.
 */
import { EventCenter, type PlainEvent } from '../../base/EventCenter';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { shipCame } from '../../data/gvgShips';
import { ServerMsg } from '../../data/ServerMsg';
import { i18n } from '../../module/i18n/i18n';
import { ask } from '../act';
import { ChatTagType, chat } from '../chatHooks';
import { features } from '../features';
import { nativeShell } from '../nativeHooks';
import { renewal } from '../renewal';
import { Toast } from '../Toast';

interface Push {
  /** The content is JSON text. */
  json?: true;
  /**
   * With `json` the handlers read fields straight from the content, so it must arrive parsed;
   * without it they get the raw value or ignore it.
   */
  handle(content: any): void;
}

/**
 * Dispatches in the order of the arguments and without a payload; events that carry one go to
 * EventCenter directly.
 */
const tell = (...events: PlainEvent[]) => {
  for (const event of events) EventCenter.dispatchEvent(event);
};
const telling = (...events: PlainEvent[]): Push => ({ handle: () => tell(...events) });
const merging = (...events: PlainEvent[]): Push => ({
  json: true,
  handle: (content) => {
    // The merge has to come before the events, or the listeners would redraw from the old data.
    DataProxy.updateData(content);
    tell(...events);
  },
});

/**
 * The guild windows are told at once, but the chat line of the hub only when its lines are loaded
 * again. `onEnd` runs last, so it sees the state after the reload.
 */
function reloadGuild(onEnd?: () => void): void {
  tell(EventConst.UPDATE_GUILD_SHOW);
  chat.reloadHubLines(() => {
    tell(EventConst.CHAT_MAIN_UPDATE);
    onEnd?.();
  });
}

const zoneChat = (channel: ChatTagType): Push => ({
  json: true,
  handle: (message) => {
    // The player's own line stops here, before it is stored or announced. Zone messages name their
    // sender in `u`, private ones in `uid`.
    if (message.u === GameData.PlayerData.uid) return;
    chat.addSocketChatMsg(message, channel);
    EventCenter.dispatchEvent(EventConst.CHAT_VIEW_ADD_MSG, { msg: message, type: channel });
    tell(EventConst.CHAT_MAIN_UPDATE);
  },
});

/** Puts a record in place of the one with its uid, or at the end. */
function upsert<Row extends { uid: number }>(list: Row[] | undefined, row: Row): Row[] {
  const rows = list ?? [];
  // With uids 4 and 7 in the list, a row with uid 7 gives index 1 and replaces that entry; uid 9
  // gives -1 and goes to the end. The given list itself is changed, but a missing one is made
  // here, so callers must store the result.
  const index = rows.findIndex(({ uid }) => uid === row.uid);
  if (index < 0) rows.push(row);
  else rows[index] = row;
  return rows;
}

/** Every push but the heartbeat, by its type. */
export const pushes: Record<string, Push> = {
  hotUpdate: { handle: () => undefined },
  update: {
    handle: () => {
      Global.isCfgUpdate = true;
    },
  },
  updateConfigNew: {
    handle: (content) => {
      // The content is plain text here, not JSON: '17' is kept as the number 17.
      GameData.EnvConf.updateConfig = Number(content);
    },
  },
  'guild:basic': telling(EventConst.UPDATE_GUILD_SHOW),
  'guild:medal': telling(EventConst.UPDATE_GUILD_SHOW),
  'guild:join': { handle: () => reloadGuild() },
  'guild:remove': {
    handle: () =>
      reloadGuild(() => {
        // Read after the reload, not when the push arrives: whoever still has a guild by then gets
        // no toast.
        if (!GameData.PlayerData.guildId) Toast.show(i18n.t('GUILD_198'));
      }),
  },
  'guild:disband': {
    handle: () => {
      Toast.show(i18n.t('GUILD_109'));
      reloadGuild();
    },
  },
  'guild:ask': telling(EventConst.UPDATE_GUILD_DATA_ASK_LIST),
  'guild:dot': merging(EventConst.UPDATE_DOT),
  'guild:chat': {
    json: true,
    handle: (message) => {
      // Unlike zone and private lines, guild lines are not filtered by sender.
      chat.addGuildMsg(message);
      tell(EventConst.UPDATE_GUILD_CHAT_ADD_MSG, EventConst.CHAT_MAIN_UPDATE);
      EventCenter.dispatchEvent(EventConst.CHAT_VIEW_ADD_MSG, { msg: message, type: ChatTagType.Guild });
    },
  },
  'chat:localZone': zoneChat(ChatTagType.ZoneSelf),
  'chat:crossZone': zoneChat(ChatTagType.ZoneAll),
  'chat:private': {
    json: true,
    handle: (message) => {
      if (message.uid === GameData.PlayerData.uid) return;
      GameData.PlayerData.chatDot = true;
      // The line itself lies in `privateMsg` and `uid` names the conversation, while the event
      // below carries the whole message.
      chat.addMsg(message.privateMsg, ChatTagType.Private, message.uid);
      EventCenter.dispatchEvent(EventConst.CHAT_VIEW_ADD_MSG, { msg: message, type: ChatTagType.Private });
      tell(EventConst.CHAT_MAIN_UPDATE);
    },
  },
  'arena:show': telling(EventConst.REFRESH_ARENAUI),
  mailDot: {
    handle: () => {
      GameData.MailData.mailDot = 1;
      tell(EventConst.UPDATE_DOT);
    },
  },
  resourceSync: { handle: renewal({ post: ServerMsg.player_resource }) },
  limitRecruit: {
    handle: () => ask({ get: ServerMsg.summon_limit_show, event: EventConst.REFRESH_ROTATIONBANNER, quiet: true }),
  },
  updateWar: {
    json: true,
    handle: (change) => {
      // If the change names the player in `before.bid`, the full state of the war is asked for as
      // well. The change is applied in either case, and the answer goes through the same
      // refreshWarData.
      if (change.before && change.before.bid === GameData.PlayerData.uid) {
        ask({ post: ServerMsg.guild_war_show, keep: (data) => features.refreshWarData(data), quiet: true });
      }
      features.refreshWarData(change);
    },
  },
  warReward: {
    handle: () =>
      ask({
        post: ServerMsg.guild_war_reward,
        keep: ({ mailDot }) => {
          GameData.MailData.mailDot = mailDot;
        },
        event: EventConst.UPDATE_DOT,
        quiet: true,
      }),
  },
  'friend:dot': merging(EventConst.REFRESH_FRIENDVIEW2, EventConst.UPDATE_DOT),
  'friend:new': {
    json: true,
    handle: (friend) => {
      const { PlayerData, FriendData } = GameData;
      PlayerData.friendUids ??= [];
      // A repeated push must not enter the uid twice; upsert does the same for the friend's row.
      if (!PlayerData.friendUids.includes(friend.uid)) PlayerData.friendUids.push(friend.uid);
      FriendData.friendList = upsert(FriendData.friendList, friend);
      tell(EventConst.REFRESH_FRIENDVIEW2);
    },
  },
  'friend:request': {
    json: true,
    handle: (request) => {
      GameData.FriendData.friendRequests = upsert(GameData.FriendData.friendRequests, request);
      tell(EventConst.REFRESH_FRIENDVIEW2);
    },
  },
  'friend:del': {
    json: true,
    handle: ({ fid }) => {
      const { PlayerData, FriendData } = GameData;
      // Both filters build new arrays, so code that holds the old ones still sees the friend. An
      // unknown `fid` removes nothing.
      PlayerData.friendUids = (PlayerData.friendUids ?? []).filter((uid: number) => uid !== fid);
      FriendData.friendList = (FriendData.friendList ?? []).filter(({ uid }: { uid: number }) => uid !== fid);
      tell(EventConst.REFRESH_FRIENDVIEW2);
    },
  },
  gvgUpdate: {
    json: true,
    handle: (guilds: Record<string, Record<string, any>>) => {
      const members = GameData.GVGData.gvgMembers as Record<string, { mbs?: any[] }> | undefined;
      // Without loaded members there is nothing to update, and the views are not told either.
      if (!members) return;
      for (const [guild, changed] of Object.entries(guilds)) {
        // Guild keys come from the push, so only own properties count: a key such as 'constructor'
        // would otherwise find something inherited. A guild without a member list is skipped, the
        // others still go on.
        const list = Object.hasOwn(members, guild) ? members[guild]!.mbs : undefined;
        if (!list) continue;
        for (const [index, member] of Object.entries(changed)) {
          // Keys that are not whole numbers are no places in the list: '3' becomes 3 and is taken,
          // 'name' becomes NaN and is passed over.
          if (!Number.isInteger(Number(index))) continue;
          // Replaces the whole member instead of merging, so fields absent from the push are gone.
          // `index` comes last to win over one in the member.
          list[Number(index)] = { ...member, index: Number(index) };
          shipCame(member);
        }
      }
      tell(EventConst.REFRESH_GVGVIEW);
      EventCenter.dispatchEvent(EventConst.REFRESH_GVGVIEWPROGRESS, false);
    },
  },
  springDot: {
    handle: () => {
      if (!GameData.SpringData) return;
      GameData.SpringData.springDot = 1;
      tell(EventConst.UPDATE_DOT);
    },
  },
  'linkage:task:dot': {
    handle: () => {
      const { linkageData } = GameData;
      if (!linkageData) return;
      // The `linkage` part may be absent on its own; the task dot is set all the same.
      if (linkageData.linkage) linkageData.linkage.dot = 1;
      linkageData.taskDot = 1;
      tell(EventConst.UPDATE_DOT);
    },
  },
  checkFail: {
    handle: () => {
      if (ServerMsg.isTestServer) Toast.show('校验失败了');
    },
  },
  adjustEvent: {
    json: true,
    handle: (event) => {
      // A missing or zero `payAmount` makes it an ordinary event.
      if (event.ext?.payAmount) nativeShell.adjustEventPay(event);
      else nativeShell.adjustEvent(event);
    },
  },
};
