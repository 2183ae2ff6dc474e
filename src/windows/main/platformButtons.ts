import { hasGameClub } from '../../data/builds';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { type Node, stage, type Widget } from '../../engine';
import { type ContactButton, host, type PageBox } from '../../manager/host';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import type { TextKey } from '../../module/i18n/TextKey';

interface PlatformButton {
  icon: string;
  /** Caption, a text key. */
  text: TextKey;
  window: WindowPath;
  isShown: () => boolean;
  hasDot?: () => boolean;
}

const player = () => GameData.PlayerData;

/** What some hosts give their players for coming back; the others know none of these buttons. */
export const platformButtons: readonly PlatformButton[] = [
  {
    icon: 'desktop',
    text: 'HOST_TIP_24',
    window: ViewType.AddToSceneView,
    isShown: () => Global.isTTTOVA && !Global.isAudit && !player().desktop,
  },
  {
    icon: 'daily',
    text: 'TASK_INFO_5',
    window: ViewType.AddDailyView,
    isShown: () => Global.isTTTOVA && !Global.isAudit && !!player().desktop,
    hasDot: () => Global.isTTDesktopLogin && !player().dayDesk,
  },
  {
    icon: 'sidebar',
    text: 'ZFB_ZS_2',
    window: ViewType.SidebarView,
    isShown: () => Global.isTTTOVA,
    hasDot: () => !player().sidebar,
  },
  {
    icon: 'desktop',
    text: 'ZFB_ZS_1',
    window: ViewType.AliAddView,
    isShown: () => Global.isALITOVA && !player().desktop,
  },
  {
    icon: 'sidebar',
    text: 'ZFB_ZS_2',
    window: ViewType.AliSidebarView,
    isShown: () => Global.isALITOVA,
    hasDot: () => !player().sidebar,
  },
  {
    icon: 'club',
    text: 'CLUB_UI_1',
    window: ViewType.GameClubView,
    isShown: hasGameClub,
    hasDot: () =>
      Object.values(GameData.GameClubInfo.taskInfo ?? {}).some(({ nowCnt, needCnt, got }) => !got && nowCnt >= needCnt),
  },
];

const EDGE = 10;

/** Where a node stands on the page, a little larger all round. */
export function pageBoxOf(node: Node): PageBox {
  const { x, y, width, height } = node.worldBox;
  const { view } = stage.root;
  const pixels = view.scale.x;
  return {
    left: view.getGlobalPosition().x + (x - EDGE / 2) * pixels,
    top: (stage.height - y - height - EDGE / 2) * pixels,
    width: (width + EDGE) * pixels,
    height: (height + EDGE) * pixels,
  };
}

/** Lays the host's own customer-service button over a node; positions are those of the page. */
export function coverWithContactButton(node: Node, bar: Widget | null): ContactButton | null {
  if (!Global.isTTTOVA || !host.api.createContactButton) return null;
  bar?.align();
  const button = host.api.createContactButton({
    type: 'image',
    image: './image/empty.png',
    style: { ...pageBoxOf(node), borderWidth: 0 },
  });
  // The host answers the tap.
  button.onTap(() => undefined);
  button.show();
  return button;
}
