import { Dialog, TextButton, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { type Label, type Node, prefab, Sprite, setGrey, Tween, tween } from '../../../engine';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { poolLevel } from './carnival';
import { PrizeChoice, PrizeRow } from './PrizeChoice';

/** The pool has grown: a new grand prize can be chosen. */
export class SpringWishUpgradeView extends PrizeChoice {
  rays!: Node;
  levelLab!: Label;
  saveBtn!: Node;

  override onOpen(): void {
    this.chosen = 0;
    this.levelLab.text = poolLevel();
    SoundManager._ins.playEffect(SoundType.fish_result);
    Tween.stopOf(this.rays);
    tween(this.rays)
      .forever((turn) => turn.by(16, { angle: 360 }))
      .start();
    this.fill();
  }

  protected drawChoice(): void {
    setGrey(this.saveBtn, !this.chosen);
  }
}

export default prefab(
  SpringWishUpgradeView,
  <Dialog title="CRSD_INFO_19" width={680} height={660}>
    <Sprite bindNode="rays" picture="images/kit/rays" width={420} height={420} y={130} opacity={190} />
    <Sprite picture="images/windows/weekAct/pool" width={340} height={144} y={110} />
    <Words bind="levelLab" font="title" size={40} width={560} height={56} y={212} />
    <Words text="CRSD_INFO_24" size={23} width={580} height={36} y={0} color={colors.inkSoft} />
    <PrizeRow y={-104} />
    <TextButton bindNode="saveBtn" text="UI_STANDARD_1" width={250} y={-244} onClick="onClickBtnSave" />
  </Dialog>,
);
