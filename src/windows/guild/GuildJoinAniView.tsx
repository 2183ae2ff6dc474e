import { BaseView } from '../../base/BaseView';
import { CloseHint, Heading, Veil } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { type Label, type Node, prefab, Skeleton, Sprite, tween } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import { GuildMemberPost, getGuildMemberInfo } from './GuildCtl';

/** Welcomes the player in a new guild. */
export class GuildJoinAniView extends BaseView {
  eSpine!: Skeleton;
  badge!: Sprite;
  words!: Node;
  eDesc!: Label;
  nameLab!: Label;

  override onOpen(): void {
    const { icon, name } = GameData.GuildData.guildBasic;
    const isFounder = getGuildMemberInfo(GameData.PlayerData.uid)?.post === GuildMemberPost.Master;
    setText(this.eDesc, isFounder ? 'GUILD_23' : 'GUILD_135');
    this.nameLab.text = name;
    this.badge.picture = paths.getGuildBadgeIcon(icon);
    this.eSpine.play('show', false, () => this.eSpine.play('loop', true));
    this.badge.node.scale = 0;
    tween(this.badge.node).delay(0.15).to(0.4, { scale: 1 }, 'backOut').start();
    this.words.opacity = 0;
    tween(this.words).delay(0.4).to(0.3, { opacity: 255 }).start();
  }
}

export default prefab(
  GuildJoinAniView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <Skeleton bind="eSpine" path="spine/windows/guild/welcome" y={120} />
    <Sprite bind="badge" width={260} height={260} y={120} />
    <node bind="words">
      <Heading bind="eDesc" size={54} width={640} height={80} y={-90} color={colors.gold} />
      <Heading bind="nameLab" size={40} width={600} height={60} y={-160} />
      <CloseHint y={-300} />
    </node>
  </node>,
);
