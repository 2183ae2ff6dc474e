/** Windows that many features open in the same way. */
import type { BaseView } from '../base/BaseView';
import { EventCenter } from '../base/EventCenter';
import { LayerType } from '../base/LayerType';
import { DataCfg } from '../data/DataCfg';
import { DataProxy } from '../data/DataProxy';
import { EventConst } from '../data/EventConst';
import { GameData } from '../data/GameData';
import { PlayInfoType, ResourceType } from '../data/GameEnum';
import { ServerMsg } from '../data/ServerMsg';
import { FuncMain, FuncModel, lockText } from '../data/unlock';
import { isItemGlyphs, isItemHero } from '../module/tools/items';
import { ask } from './act';
import { ChatTagType } from './chatHooks';
import { features } from './features';
import { tempLog } from './network/clientLog';
import { Toast } from './Toast';
import { ViewManager } from './ViewManager';
import type { WindowPath } from './ViewType';
import { ViewType } from './ViewType';

export { getRewardShow } from './rewardQueue';

interface ItemRecord {
  type: string;
  num?: number;
}

const BOX = 1;
const COMPOSED = 2;

/** The window in which an owned item can be used. */
function windowOfOwned(type: string): WindowPath | null {
  const boxType = DataProxy.getGoodCfg(type)?.boxType;
  if (boxType === BOX) {
    const chooses = DataProxy.getBoxGoodsCfg(type)?.boxParameter === 1;
    return chooses ? ViewType.ItemInfoExchangeBoxView : ViewType.ItemInfoExchangeView;
  }
  if (boxType === COMPOSED) return ViewType.ItemComposeView;
  if (boxType) return null;
  return isItemGlyphs(type) ? ViewType.ItemInfoGlyphsView : ViewType.ItemInfoView;
}

/** What an item is; `detailed` for the player's own, which can be used there. */
export function showItemInfoView(item: ItemRecord, detailed = false): void {
  if (detailed) {
    const window = windowOfOwned(item.type);
    if (window) ViewManager._ins.showView(window, { data: item });
    return;
  }
  const heroId = isItemHero(item.type);
  if (heroId) openHeroIllustrateView(heroId);
  else ViewManager._ins.showView(ViewType.ItemInfoView, { data: { ...item, _isShowView: true } });
}

/** The encyclopaedia's page of one hero, without the way to its neighbours. */
export function openHeroIllustrateView(heroId: number): void {
  const row = DataCfg.heroIllustrates.find(({ uuid }) => uuid === heroId);
  if (row) ViewManager._ins.showView(ViewType.HeroIllustrateView, { data: { ...row, hideBtn: true } });
}

/**
 * Whose resources the bar at the top shows: the latest window's, and again the one's below when that closes. An empty
 * list keeps the bar away.
 */
// biome-ignore lint/plugin: each ends with its window
const bars = new Map<BaseView<any>, { rewards: readonly string[]; isShop: boolean }>();

export function showTopCoinView(owner: BaseView<any>, rewards: string | readonly string[], isShop = false): void {
  bars.delete(owner);
  bars.set(owner, { rewards: [rewards].flat(), isShop });
  showLatestBar();
}

/** Where star gems can pay, whoever has some sees them, and nothing else. */
export function showStarDiamonds(owner: BaseView<any>, isShop = false): void {
  const { StarDiamond } = ResourceType;
  showTopCoinView(owner, DataProxy.getResourceCnt(StarDiamond) ? StarDiamond : [], isShop);
}

export function hideTopCoinView(owner: BaseView<any>): void {
  if (bars.delete(owner)) showLatestBar();
}

function showLatestBar(): void {
  for (const owner of bars.keys()) if (!owner.isValid) bars.delete(owner);
  const data = [...bars.values()].at(-1);
  const { TopCoinView } = ViewType;
  if (data?.rewards.length)
    ViewManager._ins.showView(TopCoinView, { layer: LayerType.topLayer, data, noLoading: true });
  else ViewManager._ins.hideView(TopCoinView);
}

/** A player's card. `extra` is what the asking list knows: a member's post, or "pos=" and a seat. */
export function showPlayerInfoView(type: PlayInfoType, uid: number, extra?: string | number, isRobot = false) {
  if (!uid || uid === GameData.PlayerData.uid) {
    if (!uid) tempLog('PlayerInfo', { type: PlayInfoType[type], dataAdd: extra, uid });
    return false;
  }
  const [field, value = ''] = String(extra ?? '').split('=');
  const body = field ? { op: uid, [field]: value } : { op: uid };
  const show = (window: WindowPath) => (data: any) => ViewManager._ins.showView(window, { data });
  if (type === PlayInfoType.Dark) {
    ask({ post: ServerMsg.dark_user_detail, body, then: show(ViewType.DarkPlayerInfoView) });
  } else if (type === PlayInfoType.ArenaCross && isRobot) {
    ask({ get: ServerMsg.ranking_robot_detail, body, then: show(ViewType.PlayerInfoView) });
  } else {
    ask({
      get: ServerMsg.player_user_detail,
      body,
      then: (answer) => {
        const manages = type === PlayInfoType.Guild && features.guildRights(answer.uid, extra).manages;
        if (type === PlayInfoType.Guild) answer.post = extra as number | undefined;
        show(manages ? ViewType.GuildPlayerInfoView : ViewType.PlayerInfoView)(answer);
      },
    });
  }
}

/** The private conversation with a player. */
export function openChatPrivate(uid: number, onEnd?: () => void): void {
  if (!features.isUnlockPrivateChat()) {
    onEnd?.();
    Toast.show(lockText(FuncModel.Main, FuncMain.Chat));
    return;
  }
  ask({
    get: ServerMsg.chat_show_private_msg,
    body: { fid: uid },
    fail: onEnd,
    then: ({ list = [] }) =>
      ask({
        get: ServerMsg.chat_show_recent_chat,
        keep: () => {
          GameData.ChatPrivateDatas[uid] = list;
        },
        fail: onEnd,
        then: () => {
          const data = { type: ChatTagType.Private, uid };
          ViewManager._ins.showView(ViewType.ChatView, { data, onShown: onEnd, onFail: onEnd });
          EventCenter.dispatchEvent(EventConst.CHAT_VIEW_CHECK_TOGGLE, data);
        },
      }),
  });
}

/** Screens that take the hub's place while they are open. */
export const leaveHub = (): void => ViewManager._ins.hideView(ViewType.MainView, false);
export const returnToHub = (): void => {
  ViewManager._ins.showView(ViewType.MainView, { layer: LayerType.bottomLayer, noLoading: true });
};
