/*
 * Plays a welcome over the whole screen once the player belongs to a guild. Badge and name come
 * from GameData.GuildData, which must therefore already hold the new guild when the view opens.
 * The spine starts at once, and the other parts follow it in staggered steps.
 */
import { BaseView } from '../../base/BaseView';
import { CloseHint, Heading, Ribbon, Veil } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { type Label, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, grow } from '../../module/motion';
import { GuildMemberPost, getGuildMemberInfo } from './GuildCtl';

/** Welcomes the player in a new guild. */
export class GuildJoinAniView extends BaseView {
  protected override playsOn = true;
  eSpine!: Skeleton;
  badge!: Sprite;
  ribbon!: Node;
  eDesc!: Label;
  nameLab!: Label;

  override onOpen(): void {
    const { icon, name } = GameData.GuildData.guildBasic;
    // The founder is recognised by holding the master's post. If the player isn't found among the
    // members, the comparison is false and he gets the ordinary welcome.
    const isFounder = getGuildMemberInfo(GameData.PlayerData.uid)?.post === GuildMemberPost.Master;
    setText(this.eDesc, isFounder ? 'GUILD_23' : 'GUILD_135');
    this.nameLab.text = name;
    this.badge.picture = paths.getGuildBadgeIcon(icon);
    // The entrance plays once, and its end starts the endless loop.
    this.eSpine.play('show', false, () => this.eSpine.play('loop', true));
    // The steps overlap: the badge grows from 0.15 to 0.55 seconds, the ribbon from 0.35 to 0.6,
    // and the name appears from 0.45 to 0.75.
    grow(this.badge.node, 0.4, { delay: 0.15 });
    grow(this.ribbon, 0.25, { delay: 0.35 });
    appear(this.nameLab.node, 0.3, { delay: 0.45 });
  }
}

export default prefab(
  GuildJoinAniView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <Skeleton bind="eSpine" path="spine/windows/guild/welcome" y={120} />
    <Sprite bind="badge" width={260} height={260} y={120} />
    <Ribbon bind="eDesc" bindNode="ribbon" y={-100} />
    <Sprite picture={pictures.pill} width={480} height={74} y={-206}>
      <Heading bind="nameLab" size={44} width={440} height={64} color={colors.gold} />
    </Sprite>
    <CloseHint y={-330} />
  </node>,
);
