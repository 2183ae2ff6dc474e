/*
 * Keeps the arena's entrance on the hub up to date and opens the arena from it. Whether it is
 * there at all is decided on each enabling and after each refetch; while it is there, a countdown
 * runs once a second and feeds the refetch, which closes the circle. A click fetches the arena's
 * state first and opens the window afterwards.
 */
import { LivePart } from '../../base/LivePart';
import { Heading, RedDot } from '../../common/kit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { FuncMain, FuncModel, isUnlockFunction, lockText } from '../../data/unlock';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Refetch } from '../../manager/Refetch';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { seasonSeconds } from './season';

/** The way from the hub into the cross-server arena; there for whoever may enter, while a season runs or is announced. */
export class MainArenaCrossBanner extends LivePart {
  remainLab!: Label;
  redpoint!: Node;
  private readonly refetch = new Refetch(() =>
    act(this, { get: ServerMsg.ranking_show, then: () => this.initBanner() }),
  );

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot };
  }

  onEnable(): void {
    this.initBanner();
  }

  initBanner(): void {
    // Takes off the countdown of an earlier run, both so that it is not doubled and so that a
    // hidden banner has none.
    this.unschedule(this.updateRemain);
    // seasonSeconds gives the running season first and the wait for the next one otherwise: valid
    // 0 with 3600 seconds to the start gives 3600, and the banner shows. Only when both are
    // missing or 0 does it hide for that reason.
    this.node.active = seasonSeconds() > 0 && isUnlockFunction(FuncModel.Main, FuncMain.ArenaCross);
    if (!this.node.active) return;
    this.updateDot();
    this.schedule(this.updateRemain, 1);
    this.updateRemain();
  }

  private updateDot(): void {
    this.redpoint.active = !!GameData.ArenaCrossDot;
  }

  private updateRemain(): void {
    const { valid } = GameData.ArenaCrossData;
    // Between two seasons a fixed text stands in place of the time, though the refetch still gets
    // the seconds until the start.
    this.remainLab.text = valid > 0 ? formatTime(valid, TimeLabelType.AllTimeTwo) : t('RANK_INFO_23');
    this.refetch.tick(seasonSeconds());
  }

  onClickBtnWeekAct(): void {
    if (!isUnlockFunction(FuncModel.Main, FuncMain.ArenaCross)) {
      Toast.show(lockText(FuncModel.Main, FuncMain.ArenaCross));
      return;
    }
    act(this, {
      get: ServerMsg.ranking_show,
      done: () => {
        // The view reads GameData as it opens, so this has to wait for the answer. Without a
        // running season a missing gradeInfo does no harm, because the view then goes to the
        // settlement and draws no grade.
        const { valid, gradeInfo } = GameData.ArenaCrossData;
        // An answer that says nothing of the running season would open a blank window.
        if (valid > 0 && !gradeInfo) Toast.show(t('ERROR_2'));
        else ViewManager._ins.showView(ViewType.ArenaCrossView);
      },
    });
  }
}

export default prefab(
  MainArenaCrossBanner,
  <ComButton width={170} height={150} onClick="onClickBtnWeekAct">
    <Sprite picture="images/windows/arenaCross/banner" width={120} height={104} y={22} />
    <Sprite picture={pictures.pill} width={144} height={34} y={-30}>
      <Heading bind="remainLab" font="text" size={20} width={130} height={30} />
    </Sprite>
    <Heading text="Rank_Name" size={20} width={170} height={28} y={-62} />
    <RedDot bindNode="redpoint" />
  </ComButton>,
);
