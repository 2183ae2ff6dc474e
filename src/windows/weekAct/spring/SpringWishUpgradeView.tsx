/*
 * Celebrates the pool's new level and has the player choose the next grand prize on the spot.
 * Opening clears the selection, plays the sound and the light for the level, and lets the choice
 * pop up. The save button stays grey until something is selected; choosing and saving themselves
 * come from the base class.
 */
import { FestiveTitle } from '../../../common/FestiveTitle';
import { Dialog, TextButton, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { type Label, type Node, prefab, Skeleton, Sprite, setGrey } from '../../../engine';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { pop } from '../../../module/motion';
import { poolLevel } from './carnival';
import { PrizeChoice, PrizeRow } from './PrizeChoice';

/**
 * Highest number of a light animation that is played; later levels repeat it.
 */
const LIGHTS = 5;

/** The pool has grown: a new grand prize can be chosen. */
export class SpringWishUpgradeView extends PrizeChoice {
  light!: Skeleton;
  choice!: Node;
  levelLab!: Label;
  saveBtn!: Node;

  override onOpen(): void {
    // The former wish belonged to the level just left, so the choice starts empty.
    this.chosen = 0;
    this.levelLab.text = poolLevel();
    SoundManager._ins.playEffect(SoundType.fish_result);
    // The level has already risen when this opens, hence the one less: level 2 plays 1_loop and
    // level 6 plays 5_loop. Level 8 would give 7 and is held at 5, while level 1 would give 0 and
    // is raised to 1.
    const level = Math.min(LIGHTS, Math.max(1, GameData.SpringData.drawGrade - 1));
    this.light.play(`${level}_loop`, true);
    pop(this.choice, 0.2, { from: 0, back: 0.1, delay: 0.2 });
    this.fill();
  }

  protected drawChoice(): void {
    // Works on the id alone: 0, as set on opening, greys the button, and any other id restores it.
    setGrey(this.saveBtn, !this.chosen);
  }
}

export default prefab(
  SpringWishUpgradeView,
  <Dialog width={680} height={696}>
    <Skeleton bind="light" path="spine/windows/spring/level" y={148} />
    <Sprite picture="images/windows/weekAct/pool" width={380} height={162} y={122} />
    <Sprite picture="images/windows/weekAct/pool_front" width={380} height={162} y={122} />
    <Words bind="levelLab" font="title" size={40} width={560} height={56} y={230} />
    <node bindNode="choice" y={-102}>
      <Words text="CRSD_INFO_24" size={23} width={580} height={36} y={116} color={colors.inkSoft} />
      <PrizeRow y={-6} />
      <TextButton bindNode="saveBtn" text="UI_STANDARD_1" width={250} y={-160} onClick="onClickBtnSave" />
    </node>
    <FestiveTitle text="CRSD_INFO_19" y={348} />
  </Dialog>,
);
