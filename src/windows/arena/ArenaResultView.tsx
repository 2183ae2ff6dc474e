/*
 * Shows how a ladder fight ended by turning the two settlement entries into the sides that
 * DuelResult draws. The list must hold the player's own entry first and the opponent's second.
 */
import { BaseView } from '../../base/BaseView';
import { colors } from '../../common/theme';
import type { Settled } from '../../data/records';
import { prefab } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';
import { type DuelEnd, DuelResult, type Side } from './DuelResult';

/**
 * The note puts the change behind the score: as 15 is written (+15), while -15 brings its own sign
 * and gives (-15).
 */
const sideOf = ({ n, l, h, s, as = 0 }: Settled): Side => ({
  headName: n,
  lvl: t('UI_HERO_2', l),
  headIcon: h,
  note: `${formatNum(s)} (${as > 0 ? '+' : ''}${as})`,
  noteColor: as > 0 ? colors.good : colors.bad,
});

/** The end of a fight for the player's place on the ladder. */
export class ArenaResultView extends BaseView<DuelEnd & { settlementList: [Settled, Settled] }> {
  result!: DuelResult;

  override onOpen(): void {
    const [own, other] = this.data.settlementList;
    // Hooked up before show, so the result can close the window from the start.
    this.result.onClose = () => this.onClickClose();
    this.result.show(this.data, sideOf(own), sideOf(other));
  }

  /**
   * The fight window is still there beneath the result, so it has to go as well.
   */
  override onClickClose(): void {
    super.onClickClose();
    ViewManager._ins.destroyView(ViewType.FightView);
  }
}

export default prefab(ArenaResultView, <DuelResult bind="result" />);
