/** What the hub puts before a player who arrives: an announcement, the notices, a gift, or the page that he asked for. */
import { isAuditHide } from '../../data/builds';
import { ERotationBannerType, isEventShown } from '../../data/calendar';
import { GameData, GameDataBoolean } from '../../data/GameData';
import { EShopType, GotoType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { GuideEventType } from '../../data/guide';
import { type GetPath, ServerMsg } from '../../data/ServerMsg';
import { ask } from '../../manager/act';
import { features } from '../../manager/features';
import { host } from '../../manager/host';
import { gotoView } from '../../manager/jumps';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';

const isHubFree = () =>
  features.isGuideEnd(GuideEventType.GuideFirst) && !features.isShowGuide() && !ViewManager._ins.isHasViewShow();

interface Greeting {
  /** Also notes that it was made, where that must be known. */
  applies(): boolean;
  path: GetPath;
  window: WindowPath;
  handsOver?: boolean;
}

/** At most one of them after a login. */
const greetings: readonly Greeting[] = [
  {
    applies() {
      const { DEggData } = GameData;
      if (!isEventShown(ERotationBannerType.DEggAct) || DEggData.doubleDanShow) return false;
      DEggData.doubleDanShow = 1;
      return true;
    },
    path: ServerMsg.double_dan_show,
    window: ViewType.DEggDisplayView,
  },
  {
    applies() {
      const { SpringData } = GameData;
      if (!isEventShown(ERotationBannerType.Spring) || SpringData.springShow) return false;
      SpringData.springShow = 1;
      return true;
    },
    path: ServerMsg.spring_show,
    window: ViewType.SpringDisplayView,
  },
  {
    applies: () => !!GameData.PlayerData.noticeDot,
    path: ServerMsg.notice_show,
    window: ViewType.NoticeView,
    handsOver: true,
  },
];

function greet({ path, window, handsOver }: Greeting): void {
  GameDataBoolean.showGift = false;
  ask({
    get: path,
    quiet: true,
    done: (answer) => ViewManager._ins.showView(window, { data: handsOver ? answer : undefined, noLoading: true }),
  });
}

/** A lost story battle has asked for the gift; it is offered once a login. */
function offerGift(): void {
  if (!GameDataBoolean.showGift || GameDataBoolean.isShowed) return;
  GameDataBoolean.isShowed = true;
  ask({
    post: ServerMsg.player_pkg_click,
    done() {
      GameDataBoolean.showGift = false;
      features.openNewbieGift();
    },
  });
}

export function showDisplayWindow(isLogin: boolean): void {
  if (isAuditHide()) return;
  if (!isHubFree()) GameDataBoolean.showGift = false;
  else if (!isLogin) offerGift();
  else {
    const greeting = greetings.find((one) => one.applies());
    if (greeting) greet(greeting);
  }
}

/** Scenes of the host from which a player comes by way of one of the game's cards. */
const CARD_SCENES = ['023040', '103040'];

/** The card's number comes from outside: it only ever chooses one of these three pages. */
export function ttPageGoto(): void {
  const { sign, play, welfare } = GameData.ttCardData;
  if (!(Global.isTTTOVA || Global.isTT) || !isHubFree() || !sign) return;
  const { scene, query } = host.api.getLaunchOptionsSync?.() ?? {};
  const card = query?.card_id;
  if (!card || !CARD_SCENES.includes(String(scene))) return;
  const isIn = (cards: readonly number[] | undefined) => !!cards?.some((id) => String(id) === card);
  if (isIn(sign) && isEventShown(ERotationBannerType.NewPlayerAct)) {
    ViewManager._ins.showView(ViewType.RotateActivityView, { data: { type: ERotationBannerType.NewPlayerAct } });
  } else if (isIn(play)) gotoView(GotoType.VarietyShop);
  else if (isIn(welfare)) features.openShopView({ type: EShopType.Welfare });
}
