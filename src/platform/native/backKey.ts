import { BaseView } from '../../base/BaseView';
import { LayerType } from '../../base/LayerType';
import { I18Global } from '../../data/Global';
import { GuideEventType } from '../../data/guide';
import { features } from '../../manager/features';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';

/** The device's back key closes the window on top; where there is none it leaves the game. Like a tap it waits its turn. */
export function onBackPressed(): void {
  if (ViewManager._ins.isCovered) return;
  if (I18Global.MainSceneOpen && !features.isGuideEnd(GuideEventType.GuideFirst)) {
    Toast.show(t('COMMON_GUIDING'));
    return;
  }
  const windows = ViewManager._ins.uiView.layerMap[LayerType.windowLayer].children;
  const top = windows.findLast((node) => node.isValid && node.activeInHierarchy);
  const view = top?.getComponent(BaseView as any) as BaseView | null;
  if (top && view && !I18Global.backPressedIgnore.includes(top.name)) view.onBackKey();
  else showExitGame();
}

/** Asks before the game ends; an open side menu goes first. */
export function showExitGame(): void {
  for (const menu of [ViewType.MainLeftView, ViewType.MainRightView]) {
    const view = ViewManager._ins.isShow(menu) && ViewManager._ins.getViewComponent(menu);
    if (view) {
      view.onBackKey();
      return;
    }
  }
  const data = { title: t('SETTING_EXIT1'), des: t('SETTING_EXIT2'), callback: () => host.shell?.exitGame?.() };
  ViewManager._ins.showView(ViewType.CommonTipView, { data });
}
