/*
 * Shows a single honour rank, handed in as its table row: icon, name, whether it has been reached,
 * and its special bonus in words. Everything is drawn once on opening, and the player's own rank
 * is read only to choose between the two states of the status line.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { GameData } from '../../data/GameData';
import type { RoleStagesRow } from '../../data/tables';
import { type Label, prefab, RichText, Sprite } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import { rankBonus } from './HonorCtl';

/** One honour rank and what it brings. */
export class HonorInfoView extends BaseView<RoleStagesRow> {
  icon!: Sprite;
  nameLab!: Label;
  lockLab!: Label;
  desc!: RichText;

  override onOpen(): void {
    const { id, honorName } = this.data;
    // Ranks are reached in order of their ids, so the current one and all below it count: at type
    // 3, rank 3 is reached and rank 4 is not.
    const isReached = id <= GameData.HonorData.type;
    this.icon.picture = paths.getHonorIcon(id);
    setText(this.nameLab, honorName);
    setText(this.lockLab, isReached ? 'LEADER_RANK_28' : 'LEADER_RANK_40');
    this.lockLab.node.color = isReached ? colors.good : colors.bad;
    this.desc.text = rankBonus(this.data);
  }
}

export default prefab(
  HonorInfoView,
  <Dialog title="LEADER_RANK_27" width={560} spacing={14}>
    <Sprite bind="icon" width={170} height={170} />
    <Words bind="nameLab" font="title" size={34} width={460} height={48} />
    <Words bind="lockLab" size={24} width={400} height={34} />
    <RichText bind="desc" fontSize={26} maxWidth={460} align="center" color={colors.ink} />
  </Dialog>,
);
