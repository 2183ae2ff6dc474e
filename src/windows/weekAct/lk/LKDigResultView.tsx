import { BaseView } from '../../../base/BaseView';
import { Heading, Veil, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import type { LkDigData } from '../../../data/state';
import { type Label, type Node, prefab, Sprite, tween } from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatNum } from '../../../module/tools/numbers';
import { digShared } from './LKDigCtl';

const FRAME = 1 / 60;
const SHEET_HEIGHT = 330;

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
    this.nameLab.text = t(`LK_ROGUE_SETTLEMENT_INFO_${4 + hard}`);
    this.floorLab.text = t('lk_rogue_map_info_1', clearedFloors(this.data));
    this.scoreLab.text = formatNum(lScore);
    this.enter();
  }

  private enter(): void {
    const { shield, left, right, title, sheet, hint } = this;
    const pop = (node: Node, delay: number) => {
      node.scale = 0;
      tween(node)
        .delay(delay)
        .to(10 * FRAME, { scale: 1.2 })
        .to(10 * FRAME, { scale: 1 })
        .start();
    };
    shield.scale = 1.5;
    tween(shield)
      .to(8 * FRAME, { scale: 0.8 })
      .to(8 * FRAME, { scale: 1 })
      .start();
    for (const [sword, side] of [
      [left, -1],
      [right, 1],
    ] as const) {
      sword.setPosition(side * 110, 330);
      sword.opacity = 0;
      tween(sword)
        .delay(5 * FRAME)
        .set({ opacity: 255 })
        .to(16 * FRAME, { x: side * 46, y: 266 })
        .start();
    }
    pop(title, 5 * FRAME);
    sheet.height = 0;
    tween(sheet).delay(0.2).to(0.3, { height: SHEET_HEIGHT }).start();
    for (const [i, line] of [this.line0, this.line1, this.line2].entries()) pop(line, 0.3 + 0.1 * i);
    hint.opacity = 0;
    tween(hint)
      .delay(0.5)
      .to(10 * FRAME, { opacity: 255 })
      .start();
  }

  override onClickClose(): void {
    if (digShared.mIsPass) Toast.show(t('LK_ROGUE_MAIN_TIPS_4'));
    this.close();
  }
}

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
      <Sprite bindNode="left" picture="images/windows/weekAct/ui/lkDig/ui/pick" width={170} height={170} />
      <Sprite bindNode="right" picture="images/windows/weekAct/ui/lkDig/ui/pick" width={170} height={170} scaleX={-1} />
      <Sprite bindNode="shield" picture="images/windows/weekAct/ui/lkDig/ui/lantern" width={150} height={150} y={250} />
      <Sprite bindNode="title" picture={pictures.ribbon} width={480} height={92} y={158}>
        <Heading text="lk_rogue_settlement_info_1" size={36} width={360} height={56} y={4} />
      </Sprite>
      <Line bindNode="line0" text="lk_rogue_settlement_info_2" bind="nameLab" y={64} />
      <Line bindNode="line1" text="lk_rogue_settlement_info_3" bind="floorLab" y={-6} />
      <Line bindNode="line2" text="lk_rogue_settlement_info_4" bind="scoreLab" y={-76} />
      <Words bindNode="hint" text="MMSS_INFO_12" size={24} width={560} height={36} y={-230} color={colors.white} />
    </node>
  </node>,
);
