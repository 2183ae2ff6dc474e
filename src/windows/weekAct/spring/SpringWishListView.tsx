/*
 * Lets the player pick the grand prize to wish for at the pool's present level. Opening starts
 * from the wish already stored, shows the level and fills the row of candidates. The large picture
 * above the row follows the selection: the prize itself, or a plus sign while there is none.
 * Selecting and saving are left to the base class, which shares its chosen id with this window.
 */
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Dialog, IconButton, TextButton, Words } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { poolLevel } from './carnival';
import { PrizeChoice, PrizeRow } from './PrizeChoice';

/** Names the grand prize of the pool's level. */
export class SpringWishListView extends PrizeChoice {
  levelLab!: Label;
  prize!: CommonRewardItem;
  plus!: Node;

  override onOpen(): void {
    // Set before fill, so that the window starts from the stored wish and not from an empty
    // selection.
    this.chosen = GameData.SpringData.drawWish;
    this.levelLab.text = poolLevel();
    this.fill();
  }

  protected drawChoice(): void {
    // An id without a row, as when nothing has been chosen, brings the plus sign instead of the
    // prize.
    const row = DataProxy.getSpringDrawPoolsById(this.chosen);
    this.prize.node.active = !!row;
    this.plus.active = !row;
    // Without a row the old data stays in the item, which does no harm as the item has just been
    // hidden.
    if (row) this.prize.data = { type: row.rewardType, num: row.rewardNum, canPreview: true };
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.SpringWishHelpView);
  }
}

export default prefab(
  SpringWishListView,
  <Dialog title="CRSD_INFO_7" width={680} height={736}>
    <Words bind="levelLab" font="title" size={30} width={400} height={44} y={274} />
    <IconButton picture={pictures.help} x={276} y={262} width={62} height={62} onClick="onClickHelp" />
    <Rays width={300} height={300} y={128} opacity={170} />
    <CommonRewardItem bind="prize" scale={1.4} y={128} />
    <Sprite bindNode="plus" picture={pictures.plus} width={96} height={96} y={128} />
    <Words text="CRSD_INFO_24" size={23} width={580} height={36} y={-12} color={colors.inkSoft} />
    <PrizeRow y={-138} />
    <TextButton text="XYD_9" width={250} y={-290} onClick="onClickBtnSave" />
  </Dialog>,
);
