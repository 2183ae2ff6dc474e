/*
 * Shows the two rankings of the guild war, guilds and players, in one window with two tabs. A tab
 * is filled by a request to the server, and `show` stamps each row of the answer with the tab it
 * belongs to. From then on the row carries all that an item needs: by its type the item chooses
 * badge or head, the wording of the level, the window a press opens and the table its reward comes
 * from. The opener may hand over the guild ranking ready made, which saves the first request.
 */
import { BaseItem } from '../../../base/BaseItem';
import { EventCenter } from '../../../base/EventCenter';
import { CommonHead } from '../../../common/CommonHead';
import { Dialog, Words } from '../../../common/kit';
import type { Winner } from '../../../common/Podium';
import { paths } from '../../../common/picturePaths';
import { StandingTable, StandingView } from '../../../common/RankingView';
import { RankPlace, rankPictures } from '../../../common/RankPlace';
import { TabBar } from '../../../common/TabBar';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { PlayInfoType } from '../../../data/GameEnum';
import type { Standing, WarRankRow } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import type { Rewards } from '../../../data/tables';
import { type Label, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { showPlayerInfoView } from '../../../manager/openers';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { openGuildInfo } from '../GuildCtl';

/**
 * The numbers matter: they follow the order of the names in the TabBar, and the request sends them
 * raised by one.
 */
enum Tab {
  guild,
  person,
}

/**
 * A row of the server with what `show` adds to it. `isSelf` is set just on the player's own row,
 * and rankPictures gets it to choose the pictures.
 */
interface PlacedRow extends WarRankRow {
  type: Tab;
  isSelf?: boolean;
}

/**
 * The highest number of a gift picture; every place from the fourth on shares it.
 */
const GIFTS = 4;

/** What a place earns: the first row whose places hold it. */
function rewardsOf({ type, r }: PlacedRow): Rewards | undefined {
  // The two tables name their places differently, so both are brought to one shape and searched in
  // the same way.
  const rows =
    type === Tab.guild
      ? DataCfg.warGuildRanks.map((row) => ({ places: row.velkRanking, row }))
      : DataCfg.warRanks.map((row) => ({ places: row.personRanking, row }));
  // Both ends count: [4, 10] holds place 7, since 7 >= 4 and 7 <= 10. A single number stands for
  // itself, so [3] is read as 3 to 3. A place that no row holds gives undefined.
  return rows.find(({ places: [first = 0, last = first] }) => r >= first && r <= last)?.row;
}

export class GuildWarRankItem extends BaseItem<PlacedRow> {
  back!: Sprite;
  place!: RankPlace;
  badge!: Sprite;
  head!: CommonHead;
  nameLab!: Label;
  levelLab!: Label;
  panel!: Sprite;
  scoreLab!: Label;
  gift!: Sprite;

  override onData(): void {
    const { r, s, n, l, h, type, isSelf } = this.data;
    const { row, panel } = rankPictures(r, !!isSelf);
    const isGuild = type === Tab.guild;
    this.back.picture = row;
    this.panel.picture = panel;
    this.place.rank = r;
    this.badge.node.active = isGuild;
    this.head.node.active = !isGuild;
    // `h` has two meanings: the badge of a guild or the head icon of a player. Only the node that
    // fits was switched on above.
    if (isGuild) this.badge.picture = paths.getGuildBadgeIcon(h);
    else this.head.init({ headIcon: h });
    this.nameLab.text = n;
    this.levelLab.text = t(isGuild ? 'UI_HERO_14' : 'UI_HERO_2', l);
    this.scoreLab.text = s;
    // A rank of 0 has no gift. Otherwise the picture follows the rank up to the fourth: rank 2
    // gives icon_gift2, rank 9 gives min(4, 9), so icon_gift4.
    this.gift.node.active = r > 0;
    if (r > 0) this.gift.picture = `images/windows/guild/guildWar/guildWarUI/icon_gift${Math.min(GIFTS, r)}`;
  }

  /**
   * `uid` names a guild in one tab and a player in the other, so the type has to be asked before
   * it is used.
   */
  onClickBtnItem() {
    const { type, uid } = this.data;
    if (type === Tab.guild) openGuildInfo(this, uid);
    else return showPlayerInfoView(PlayInfoType.GuilWar, uid);
  }

  onClickBtnGift() {
    const rewards = rewardsOf(this.data);
    // A place outside all rows of its table earns nothing, and no window opens.
    if (!rewards) return false;
    const { rewardType, rewardNum } = rewards;
    // Types and numbers are two lists of the same order, joined by index; a type without its
    // number would slip through the `!` as undefined.
    const rewardList = rewardType.map((type, i) => ({ type, num: rewardNum[i]!, canPreview: true }));
    // The reward window does not lie inside this row, so the gift's own origin is turned into
    // world coordinates for it.
    const pos = this.gift.node.toWorld({ x: 0, y: 0 });
    ViewManager._ins.showView(ViewType.ArenaBoxReward, { data: { rewardList, pos, addY: 10 } });
  }
}
prefab(
  GuildWarRankItem,
  <ComButton width={630} height={122} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <RankPlace bind="place" x={-262} />
    <Sprite bind="badge" width={92} height={92} x={-170} />
    <CommonHead bind="head" x={-170} scale={0.85} />
    <Words bind="nameLab" font="title" size={26} width={200} height={38} x={-12} y={18} align="left" />
    <Words bind="levelLab" size={22} width={200} height={32} x={-12} y={-20} align="left" color={colors.inkSoft} />
    <Sprite bind="panel" width={120} height={52} x={156}>
      <Words bind="scoreLab" font="title" size={25} width={110} height={40} />
    </Sprite>
    <ComButton width={74} height={74} x={262} onClick="onClickBtnGift" with={<Sprite bind="gift" />} />
  </ComButton>,
);

/** The guilds and the players of the week. */
export class GuildWarRankView extends StandingView<
  PlacedRow,
  { guildData?: Standing<WarRankRow>; playerData?: Standing<WarRankRow> }
> {
  tabs!: TabBar;
  noteLab!: Label;

  override onOpen(): void {
    // The guild tab is marked at once, whether its page came with the data or must still be
    // fetched.
    this.tabs.choose(Tab.guild);
    const { guildData } = this.data;
    if (guildData) this.show(Tab.guild, guildData);
    else this.load(Tab.guild);
  }

  /** The tab moves when its page is there. */
  onClickToggleMenu(tab: Tab): boolean {
    // Returning false leaves the choice to `load`, so the old tab stays above the old list until
    // an answer comes.
    this.load(tab);
    return false;
  }

  /**
   * Asks for one page; the server counts from 1, so guild 0 is sent as 1 and person 1 as 2.
   */
  private load(tab: Tab): void {
    act(this, {
      post: ServerMsg.guild_war_rank,
      body: { rt: tab + 1 },
      then: (ranking) => {
        // Tab and list change in the same step and for the tab this request was made with. Two
        // quick presses can therefore not leave one tab above the list of the other.
        this.tabs.choose(tab, true);
        this.show(tab, ranking);
      },
    });
  }

  /**
   * A missing list counts as empty, and a player or guild without an own rank keeps `myRank`
   * undefined. Rows are copied before they get their type, so the answer itself stays unchanged.
   */
  private show(type: Tab, { list = [], myRank }: Standing<WarRankRow>): void {
    this.showStanding({
      list: list.map((row) => ({ ...row, type })),
      myRank: myRank && { ...myRank, type, isSelf: true },
    });
    setText(this.empty, type === Tab.guild ? 'GUILD_122' : 'GUILD_121');
    setText(this.noteLab, type === Tab.guild ? 'GUILD_175' : 'GUILD_176');
  }

  /**
   * Gives the podium either a badge or a head, never both, by choosing the name of the field from
   * the row's type.
   */
  protected override asWinner({ n, h, type }: PlacedRow): Winner {
    return { name: n, [type === Tab.guild ? 'badge' : 'head']: h };
  }

  /**
   * The event follows the close, because GuildWarView goes on with its check only when it is the
   * last view. Sent before, it could find this window still above the map.
   */
  override onClickClose(): void {
    super.onClickClose();
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHECK);
  }
}

export default prefab(
  GuildWarRankView,
  <Dialog title="UI_STANDARD_63" width={690} height={1140}>
    <TabBar bind="tabs" names={['GUILD_70', 'GUILD_174']} width={560} y={478} onPick="onClickToggleMenu" />
    <Words bind="noteLab" size={21} width={620} height={32} y={420} color={colors.inkSoft} />
    <StandingTable item={GuildWarRankItem} empty="GUILD_122" />
  </Dialog>,
);
