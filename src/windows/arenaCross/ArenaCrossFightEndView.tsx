/*
 * Presents the result of a cross-server fight by handing the outcome and both players to
 * DuelResult. Closing it also removes the fight view, which this class leaves in place until then.
 */
import { BaseView } from '../../base/BaseView';
import type { HeadRecord } from '../../common/CommonHead';
import { prefab } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { formatNum } from '../../module/tools/numbers';
import { type DuelEnd, DuelResult, type Side } from '../arena/DuelResult';

interface CrossFightResult extends DuelEnd {
  _myHeadData: HeadRecord;
  _enemyHeadData: HeadRecord;
}

/**
 * Copies the head and adds the formatted power as its note; a missing power is written as 0.
 */
const sideOf = (head: HeadRecord): Side => ({ ...head, note: formatNum(head.power ?? 0) });

/** The end of a fight between players of different servers, in the arena or between guilds. */
export class ArenaCrossFightEndView extends BaseView<CrossFightResult> {
  result!: DuelResult;

  override onOpen(): void {
    // Routes the panel's own close through onClickClose, so the fight view is removed that way
    // too.
    this.result.onClose = () => this.onClickClose();
    this.result.show(this.data, sideOf(this.data._myHeadData), sideOf(this.data._enemyHeadData));
  }

  override onClickClose(): void {
    super.onClickClose();
    ViewManager._ins.destroyView(ViewType.FightView);
  }
}

export default prefab(ArenaCrossFightEndView, <DuelResult bind="result" />);
