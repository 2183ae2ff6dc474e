/*
 * Shows the end of a run: difficulty, floors and score are written into the labels first, and then
 * one entrance animation brings the parts in by staggered delays. The floor count comes from a
 * helper that other views can use too, so a run is counted the same way everywhere it is called.
 * Closing may leave a toast behind.
 */
import { BaseView } from '../../../base/BaseView';
import { Band, CloseHint, Veil, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import type { LkDigData } from '../../../data/state';
import { type Label, type Node, prefab, Sprite, Tween, tween } from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import type { TextKey } from '../../../module/i18n/TextKey';
import { appear, arrive, inTurn, pop } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { digShared } from './LKDigCtl';

/**
 * Seconds in one frame at 60 a second, so 10 * FRAME is about 0.17 s.
 */
const FRAME = 1 / 60;
/**
 * Shared by the markup and the animation, so the sheet grows to exactly the height it is laid out
 * with.
 */
const SHEET_HEIGHT = 330;

/**
 * A passed floor counts before `layer` has moved on: layer 4 gives 4 while the floor is open and 5
 * once `pass` is set.
 */
export const clearedFloors = ({ layer, pass }: LkDigData): number => layer + (pass ? 1 : 0);

/** How far a run went. */
export class LKDigResultView extends BaseView<LkDigData> {
  shield!: Node;
  left!: Node;
  right!: Node;
  title!: Node;
  sheet!: Node;
  line0!: Node;
  line1!: Node;
  line2!: Node;
  nameLab!: Label;
  floorLab!: Label;
  scoreLab!: Label;
  hint!: Node;

  override onOpen(): void {
    const { hard, lScore } = this.data;
    this.nameLab.text = t(textKeys.digResultDifficulty(hard));
    this.floorLab.text = t('lk_rogue_map_info_1', clearedFloors(this.data));
    this.scoreLab.text = formatNum(lScore);
    this.enter();
  }

  /**
   * The delays overlap on purpose of one sequence: the shield starts at once, the picks after 5
   * frames, the sheet at 0.2 s and the hint at 0.5 s, just when the sheet has reached its full
   * height. Changing one time means checking the others.
   */
  private enter(): void {
    const { shield, left, right, title, sheet, hint } = this;
    const spring = (node: Node, delay: number) => pop(node, 10 * FRAME, { from: 0, over: 1.2, delay });
    pop(shield, 8 * FRAME, { from: 1.5, over: 0.8 });
    for (const [pick, x] of [
      [left, -64],
      [right, 64],
    ] as const) {
      arrive(pick, { x, y: 64 }, 16 * FRAME, { delay: 5 * FRAME, ease: 'linear' });
      // Same delay as the flight above, so a pick shows up as it starts to move.
      appear(pick, FRAME, { delay: 5 * FRAME });
    }
    spring(title, 5 * FRAME);
    // A growth still running from before would fight over the height with the new one, so it is
    // stopped before the height goes back to 0.
    Tween.stopOf(sheet);
    sheet.height = 0;
    tween(sheet).delay(0.2).to(0.3, { height: SHEET_HEIGHT }).start();
    inTurn([this.line0, this.line1, this.line2], 0.1, spring, 0.3);
    appear(hint, 10 * FRAME, { delay: 0.5 });
  }

  override onClickClose(): void {
    // The toast depends on the shared flag, not on `pass` in this view's data.
    if (digShared.mIsPass) Toast.show(t('LK_ROGUE_MAIN_TIPS_4'));
    this.close();
  }
}

/**
 * The caption ends at x -20 and the value begins at x 6, so the gap of 26 stays put however long
 * either text is.
 */
const Line = ({ bindNode, text, bind, y }: { bindNode: string; text: TextKey; bind: string; y: number }) => (
  <node bindNode={bindNode} y={y}>
    <Words text={text} size={28} x={-20} anchorX={1} width={250} height={40} align="right" color={colors.inkSoft} />
    <Words bind={bind} font="title" size={34} x={6} anchorX={0} width={250} height={48} align="left" />
  </node>
);

export default prefab(
  LKDigResultView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node>
      <Sprite bindNode="sheet" picture={pictures.dialog} width={600} height={SHEET_HEIGHT} />
      <Sprite
        bindNode="left"
        picture="images/windows/weekAct/ui/lkDig/ui/pick"
        width={170}
        height={170}
        x={-46}
        y={266}
      />
      <Sprite
        bindNode="right"
        picture="images/windows/weekAct/ui/lkDig/ui/pick"
        width={170}
        height={170}
        x={46}
        y={266}
        scaleX={-1}
      />
      <Sprite bindNode="shield" picture="images/windows/weekAct/ui/lkDig/ui/lantern" width={150} height={150} y={250} />
      <Band bindNode="title" text="lk_rogue_settlement_info_1" size={36} width={480} height={92} y={158} />
      <Line bindNode="line0" text="lk_rogue_settlement_info_2" bind="nameLab" y={64} />
      <Line bindNode="line1" text="lk_rogue_settlement_info_3" bind="floorLab" y={-6} />
      <Line bindNode="line2" text="lk_rogue_settlement_info_4" bind="scoreLab" y={-76} />
      <CloseHint bindNode="hint" y={-230} />
    </node>
  </node>,
);
