import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, EmptyNote, Heading, Panel, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { RankRewardItem, type RankRewardRecord } from '../../../common/RankRewardItem';
import { TabBar } from '../../../common/TabBar';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { GameData } from '../../../data/GameData';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { playClickSound } from '../../../manager/SoundManager';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { openGuildInfo } from '../GuildCtl';

interface GuildRankRow {
  rank: number;
  gid: number;
  name: string;
  icon: number;
  grade: number;
  member: [members: number, limit: number];
  hurt: number;
}

const MEDALS = 3;
const OWN_LOOK = 5;
const PLAIN_LOOK = 4;

/** A guild by the damage that its members have done together. */
export class GuildTrialsRankItem extends BaseItem<GuildRankRow> {
  back!: Sprite;
  medal!: Sprite;
  rankLab!: Label;
  noRank!: Node;
  badge!: Sprite;
  nameLab!: Label;
  levelLab!: Label;
  memberLab!: Label;
  panel!: Sprite;
  hurtLab!: Label;

  override onData(): void {
    const { rank, gid, name, icon, grade, member, hurt } = this.data;
    const hasMedal = rank > 0 && rank <= MEDALS;
    const isOwn = gid === GameData.GuildData.guildBasic?.id;
    const look = hasMedal ? rank : isOwn ? OWN_LOOK : PLAIN_LOOK;
    this.back.picture = `images/windows/activity/tower/ui/rank_bg_${look}`;
    this.panel.picture = `images/windows/activity/tower/ui/rank_panel_${look}`;
    this.medal.node.active = hasMedal;
    this.medal.picture = hasMedal ? pictures.medal(rank) : '';
    this.rankLab.text = rank > MEDALS ? rank : '';
    this.noRank.active = rank <= 0;
    this.badge.picture = paths.getGuildBadgeIcon(icon);
    this.nameLab.text = name;
    this.levelLab.text = t('UI_HERO_14', grade);
    this.memberLab.text = member.join('/');
    this.hurtLab.text = formatNum(hurt);
  }

  onClickBtnItem(): void {
    playClickSound();
    openGuildInfo(this, this.data.gid);
  }
}
prefab(
  GuildTrialsRankItem,
  <ComButton width={630} height={122} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <Sprite bind="medal" width={76} height={76} x={-262} />
    <Words bind="rankLab" font="title" size={32} width={80} height={50} x={-262} />
    <Words bindNode="noRank" text="UI_STANDARD_65" size={22} width={80} height={40} x={-262} color={colors.inkSoft} />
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
export class GuildTrialsRankView extends BaseView<{ list?: GuildRankRow[]; myRank?: GuildRankRow }> {
  tabs!: TabBar;
  rankPage!: Node;
  list!: BaseList<GuildRankRow>;
  empty!: Node;
  ownRow!: GuildTrialsRankItem;
  rewardPage!: Node;
  rewardList!: BaseList<RankRewardRecord>;

  override onOpen(): void {
    const { list = [], myRank } = this.data;
    this.tabs.choose(0);
    this.setPage(0);
    this.list.setDataProvider(list);
    this.empty.active = list.length === 0;
    this.ownRow.node.active = !!myRank;
    if (myRank) this.ownRow.data = myRank;
    this.rewardList.setDataProvider(DataCfg.guildHuntingRankRewards);
  }

  setPage(page: number): void {
    this.rankPage.active = page === 0;
    this.rewardPage.active = page === 1;
  }

  override onClickClose(): void {
    playClickSound();
    super.onClickClose();
  }
}

export default prefab(
  GuildTrialsRankView,
  <Dialog title="UI_STANDARD_63" width={690} height={1140}>
    <TabBar bind="tabs" names={['GUILD_70', 'GUILD_76']} width={560} y={478} onPick="setPage" />
    <node bind="rankPage">
      <Words text="GUILD_119" size={22} width={600} height={32} y={420} color={colors.inkSoft} />
      <Panel kind="inset" width={650} height={780} y={4}>
        <BaseList bind="list" item={GuildTrialsRankItem} width={650} height={764} spacing={6} top={8} bottom={8} />
        <EmptyNote bindNode="empty" text="hw_guild_1" />
      </Panel>
      <node y={-470}>
        <GuildTrialsRankItem bind="ownRow" />
      </node>
    </node>
    <node bind="rewardPage" active={false}>
      <Words text="GUILD_77" size={22} width={600} height={32} y={420} color={colors.inkSoft} />
      <Panel kind="inset" width={650} height={900} y={-56}>
        <BaseList bind="rewardList" item={RankRewardItem} width={650} height={884} spacing={8} top={8} bottom={8} />
      </Panel>
    </node>
  </Dialog>,
);
