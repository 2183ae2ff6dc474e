/*
 * Draws a player's head from a record: portrait, level plate and whichever labels the surrounding
 * layout has put into `parts`. Those must be handed over before `init` runs, since it fills them
 * once and keeps no record to draw from later. A portrait that cannot be loaded is replaced by the
 * default one.
 */
import { DataCfg } from '../data/DataCfg';
import { Component, type Label, type Node, prefab, Sprite } from '../engine';
import { t } from '../module/i18n/i18n';
import { formatNum } from '../module/tools/numbers';
import { Heading } from './kit';
import { DEFAULT_HEAD, paths } from './picturePaths';

export interface HeadRecord {
  headIcon?: number | string;
  headName?: string;
  lvl?: string | number;
  power?: number;
  score?: number;
  /** Honour stage, from 1. */
  honorType?: number;
}

/**
 * A player's head. Layouts that also show name, level, power, score or honour bind those labels to their own fields and
 * hand them over in `parts`.
 */
export class CommonHead extends Component {
  eHeadIcon!: Sprite;
  eLevel!: Label;
  eLevelBg!: Node;
  /** Labels that the surrounding layout shows. */
  parts: { eName?: Label; ePower?: Label; eScoreNum?: Label; eHonorBg?: Sprite; eHonorName?: Label } = {};

  init(head: HeadRecord): void {
    const icon = this.eHeadIcon;
    const substitute = paths.getHeadImg(DEFAULT_HEAD);
    // Set before the picture, so that it already hears about this one. The comparison ends the
    // chain: when the substitute fails too, it is not asked for again.
    icon.onPicture = (loaded) => {
      if (!loaded && icon.picture !== substitute) icon.picture = substitute;
    };
    icon.picture = paths.getHeadImg(head.headIcon ?? '');
    // Only a missing level hides the plate; level 0 is shown.
    this.eLevelBg.active = head.lvl !== undefined;
    this.eLevel.text = head.lvl ?? '';
    const { eName, ePower, eScoreNum, eHonorBg, eHonorName } = this.parts;
    if (eName) eName.text = head.headName ?? '';
    if (ePower) ePower.text = formatNum(head.power ?? 0);
    if (eScoreNum) eScoreNum.text = formatNum(head.score ?? 0);
    // Without an honour stage, the honour parts are left as they are.
    if (!head.honorType) return;
    // Three stages share a background: 1 to 3 take honorBg1, 4 to 6 take honorBg2.
    if (eHonorBg) eHonorBg.picture = `images/windows/arena/honorBg${Math.ceil(head.honorType / 3)}`;
    // Stages count from 1 and rows from 0, so stage 1 reads row 0.
    const stage = DataCfg.roleStages[head.honorType - 1];
    if (eHonorName && stage) eHonorName.text = t(stage.honorName);
  }
}

export default prefab(
  CommonHead,
  <node width={104} height={104}>
    <Sprite picture="images/kit/head_frame" width={104} height={104} />
    <Sprite bind="eHeadIcon" width={88} height={88} />
    <Sprite bindNode="eLevelBg" picture="images/kit/pill" width={94} height={30} y={-44} active={false}>
      <Heading bind="eLevel" font="text" size={20} width={88} height={28} />
    </Sprite>
  </node>,
);
