/*
 * Draws one guild member as a clickable row: the player's plate, the post with its icon and the
 * time since the last update. The same row serves lists that leave the score out. Everything is
 * derived anew from the data in onData, and a click opens the member's card by uid.
 */
import { BaseItem } from '../../base/BaseItem';
import { Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { paths } from '../../common/picturePaths';
import { GameData } from '../../data/GameData';
import type { GuildMember } from '../../data/state';
import { type Label, prefab, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { timeAgo } from '../../module/tools/time';
import { GuildMemberPost, NAME_LENGTH, showMemberCard } from './GuildCtl';

/** A member in the own guild's list, or in another one's, which keeps its scores to itself. */
export class GuildMemberItem extends BaseItem<Omit<GuildMember, 'metal'> & { metal?: number }> {
  back!: Sprite;
  plate!: PlayerPlate;
  post!: Sprite;
  postLab!: Label;
  timeLab!: Label;

  override onData(): void {
    const { u, n, g, h, p, metal, post, updateAt } = this.data;
    const headName = StaticFunc.ReplaceCharEx(n, NAME_LENGTH, '...');
    this.plate.init({ headName, lvl: t('UI_HERO_2', g), headIcon: h, power: p, score: metal });
    // The player's own row takes background 2, everybody else's takes background 1.
    this.back.picture = paths.getArenaRankItemBg(this.isOwn ? 2 : 1);
    const isOfficer = post !== GuildMemberPost.Member;
    this.post.node.active = isOfficer;
    // The post number is part of the file name, so post 1 loads icon_president1. Plain members
    // have no icon, and their node is switched off above.
    this.post.picture = isOfficer ? `images/windows/guild/guildUI/icon_president${post}` : '';
    // Posts 1 and 2 pick their texts by index. A post past the end of the array, such as 3, gives
    // undefined and falls back to GUILD_58.
    this.postLab.text = t((['', 'GUILD_42', 'GUILD_43'] as const)[post] ?? 'GUILD_58');
    this.timeLab.text = timeAgo(updateAt);
    // Written whenever data arrives, true for others and false for the player's own row, so the
    // flag follows the member now shown.
    this.node.getComponent(ComButton)!.isLockRepeat = u !== GameData.PlayerData.uid;
  }

  private get isOwn(): boolean {
    return this.data.u === GameData.PlayerData.uid;
  }

  onClickItem() {
    return showMemberCard(this.data.u);
  }
}

export default prefab(
  GuildMemberItem,
  <ComButton width={640} height={124} pressScale={0.98} onClick="onClickItem" with={<Sprite bind="back" />}>
    <PlayerPlate bind="plate" x={-118} />
    <Sprite bind="post" width={50} height={50} x={116} y={22} />
    <Words bind="postLab" size={24} width={130} height={34} x={216} y={22} />
    <Words bind="timeLab" size={21} width={180} height={30} x={216} y={-26} />
  </ComButton>,
);
