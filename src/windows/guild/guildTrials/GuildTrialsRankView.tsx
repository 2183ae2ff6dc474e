/*
 * Supplies the shared ranking window with what is particular to guild damage: the row, the reward
 * table, the notes and the way a row becomes a winner. Each row takes one GuildRankRow, fills its
 * bound sprites and labels from it, and opens that guild's information when it is clicked.
 */
import { BaseItem } from '../../../base/BaseItem';
import { Heading, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { RankingLayout, RankingView } from '../../../common/RankingView';
import { hasMedal, RankPlace, rankPictures } from '../../../common/RankPlace';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { GameData } from '../../../data/GameData';
import type { GuildRankRow } from '../../../data/records';
import { type Label, prefab, Sprite } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { openGuildInfo } from '../GuildCtl';

/** A guild by the damage that its members have done together. */
export class GuildTrialsRankItem extends BaseItem<GuildRankRow> {
  back!: Sprite;
  place!: RankPlace;
  badge!: Sprite;
  nameLab!: Label;
  levelLab!: Label;
  memberLab!: Label;
  panel!: Sprite;
  hurtLab!: Label;

  override onData(): void {
    const { rank, gid, name, icon, grade, member, hurt } = this.data;
    // While guildBasic is absent the comparison is with undefined, so no guild with an id counts
    // as the player's own.
    const isOwn = gid === GameData.GuildData.guildBasic?.id;
    // The medal wins over the mark for the own guild: in a medal place the flag is false, and the
    // rank alone decides the pictures.
    const { row, panel } = rankPictures(rank, isOwn && !hasMedal(rank));
    this.back.picture = row;
    this.panel.picture = panel;
    this.place.rank = rank;
    this.badge.picture = paths.getGuildBadgeIcon(icon);
    this.nameLab.text = name;
    this.levelLab.text = t('UI_HERO_14', grade);
    // The parts of member are joined by a slash, so [12, 30] reads 12/30.
    this.memberLab.text = member.join('/');
    this.hurtLab.text = formatNum(hurt);
  }

  onClickBtnItem(): void {
    openGuildInfo(this, this.data.gid);
  }
}
prefab(
  GuildTrialsRankItem,
  <ComButton width={630} height={122} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <RankPlace bind="place" x={-262} />
    <Sprite bind="badge" width={92} height={92} x={-170} y={4} />
    <Heading bind="levelLab" font="text" size={19} width={90} height={26} x={-170} y={-42} />
    <Words bind="nameLab" font="title" size={27} width={250} height={38} x={16} y={20} align="left" />
    <Words bind="memberLab" size={22} width={250} height={32} x={16} y={-18} align="left" color={colors.inkSoft} />
    <Sprite bind="panel" width={130} height={52} x={226}>
      <Words bind="hurtLab" font="title" size={26} width={120} height={40} />
    </Sprite>
  </ComButton>,
);

/** The guilds by the damage of the day, and what their places earn. */
export class GuildTrialsRankView extends RankingView<GuildRankRow> {
  /**
   * A function rather than a value, so the table is read from DataCfg when it is asked for and not
   * when the view is built.
   */
  protected rewards = () => DataCfg.guildHuntingRankRewards;
  protected notes = () => [t('GUILD_119'), t('GUILD_77')] as const;

  /**
   * Hands over the raw icon as the badge, not a picture path such as the row makes with
   * getGuildBadgeIcon.
   */
  protected override asWinner({ name, icon }: GuildRankRow) {
    return { name, badge: icon };
  }
}

export default prefab(
  GuildTrialsRankView,
  <RankingLayout tabs={['GUILD_70', 'GUILD_76']} item={GuildTrialsRankItem} empty="hw_guild_1" />,
);
