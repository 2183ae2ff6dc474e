/*
 * Shows the score thresholds of the war as a ladder, the highest on top, with one long bar beside
 * it that is pieced together from the rows. Score and claimed rows are read from
 * GameData.GuildWarData at each drawing, so nothing is kept here. A claim stores the server's
 * answer there and then sends the reward event, which brings the view to draw its rows and its
 * button again. GuildWarView sends the same event when it has fetched a newer score.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Dialog, Heading, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import type { WarScoreRewardsRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { formatNum } from '../../../module/tools/numbers';
import { fillOf, isClaimable, rowOfScore } from './track';
import { refreshWarData } from './war';

/**
 * Both the height of a row and of its piece of the bar. The pieces join without a gap only as long
 * as the list has a spacing of 0.
 */
const ROW_HEIGHT = 146;
/**
 * The colour of a threshold that the score has reached.
 */
const REACHED = 0xbe946b;

/**
 * Read anew at each call, since claims and battles replace the data; no score yet counts as 0.
 */
const scoreNow = () => GameData.GuildWarData.rewarsScore ?? 0;

/** A threshold with its rewards, and its piece of the one long bar. */
export class GuildWarRewardItem extends BaseItem<WarScoreRewardsRow> {
  fill!: Node;
  marker!: Node;
  scoreLab!: Label;
  needLab!: Label;
  rewardList!: BaseContent;

  override onData(): void {
    const { id, battleFraction, rewardType, rewardNum } = this.data;
    const score = scoreNow();
    // Ids count from 1 and the rows of the table from 0, hence `id - 1` here and for the marker.
    // The id is used and not the place in the list, because the list runs the other way round.
    const share = fillOf(id - 1, score);
    // The piece is anchored at the foot of the row and grows upwards: a share of 0.25 fills 146 *
    // 0.25 = 36.5.
    this.fill.height = ROW_HEIGHT * share;
    // Just the row in which the score lies carries the marker, so the bar shows the score once.
    this.marker.active = rowOfScore(score) === id - 1;
    // Keeps the marker at the upper end of the fill. Measured from the middle of the row, a share
    // of 0 gives -73, 0.5 gives 0 and 1 gives 73.
    this.marker.y = ROW_HEIGHT * (share - 0.5);
    this.scoreLab.text = formatNum(score);
    this.needLab.text = formatNum(battleFraction);
    // A score equal to the threshold counts as reached, here and for the rewards below.
    this.needLab.node.color = score >= battleFraction ? REACHED : colors.white;
    // Claimed rows are looked up by id; without any record of claims nothing is claimed.
    const isClaimed = !!GameData.GuildWarData.got?.[id];
    // All rewards of a row share one state, for a row is claimed as a whole. Once claimed it is no
    // longer claimable, whatever the score.
    this.rewardList.setData(
      rewardType.map((type, i) => ({
        type,
        num: rewardNum[i]!,
        canPreview: true,
        isClaimed,
        isClaimable: !isClaimed && score >= battleFraction,
      })),
    );
  }
}
prefab(
  GuildWarRewardItem,
  <node width={630} height={ROW_HEIGHT}>
    <Panel kind="row" width={440} height={ROW_HEIGHT - 10} x={90} />
    <Sprite picture={pictures.white} color={0x8f7a60} width={18} height={ROW_HEIGHT} x={-180} />
    <Sprite
      bindNode="fill"
      picture={pictures.white}
      color={0xffb42e}
      width={18}
      height={0}
      x={-180}
      y={-ROW_HEIGHT / 2}
      anchorY={0}
    />
    <Sprite picture={pictures.pill} width={96} height={42} x={-268}>
      <Words bind="needLab" font="title" size={24} width={84} height={34} color={colors.white} />
    </Sprite>
    <Layout
      direction="row"
      width={420}
      height={124}
      x={96}
      scale={0.9}
      spacing={14}
      with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
    />
    <Sprite bindNode="marker" picture={pictures.tabOn} width={78} height={36} x={-180} active={false}>
      <Heading bind="scoreLab" font="text" size={21} width={70} height={28} />
    </Sprite>
  </node>,
);

/** What the points of the war earn on their way up. */
export class GuildWarRewardView extends BaseView {
  list!: BaseList<WarScoreRewardsRow>;
  btnClaim!: Node;
  claimDot!: Node;

  protected override events() {
    return { [EventConst.REFRESH_GUILDWAR_REWARDVIEW]: this.refeshList };
  }

  override onOpen(): void {
    const rows = this.rows;
    this.list.setDataProvider(rows);
    // Turns the index of the table into that of the reversed list and leaves two higher rows in
    // sight above it. With 20 rows and the score in row 5 it is 19 - 5 = 14, so the list scrolls
    // to 12.
    this.list.scrollToIndex(rows.length - 1 - rowOfScore(scoreNow()) - 2);
    this.drawClaim();
  }

  /** The highest threshold comes first. */
  private get rows(): WarScoreRewardsRow[] {
    // `reverse` works in place, so it gets a copy. The table in DataCfg is shared and must keep
    // its rising order.
    return [...DataCfg.warScoreRewards].reverse();
  }

  /**
   * Unlike onOpen this does not scroll, so a claim does not carry the player away from the rows in
   * view.
   */
  private refeshList(): void {
    this.list.refreshItems(this.rows);
    this.drawClaim();
  }

  private drawClaim(): void {
    // One test decides both the grey of the button and its dot, so the two agree.
    const waits = isClaimable(scoreNow(), GameData.GuildWarData.got ?? {}, DataCfg.warScoreRewards);
    setGrey(this.btnClaim, !waits);
    this.claimDot.active = waits;
  }

  /**
   * Sends no id: the server decides which rows are paid out. The view does not touch its rows
   * itself but waits for the event that follows the answer.
   */
  onClickReward(): void {
    act(this, {
      post: ServerMsg.guild_war_score_got,
      keep: refreshWarData,
      event: EventConst.REFRESH_GUILDWAR_REWARDVIEW,
      reward: true,
    });
  }

  /**
   * Hands over to the map's check, which passes over its own windows while this one lies above it.
   */
  override onClickClose(): void {
    super.onClickClose();
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHECK);
  }
}

export default prefab(
  GuildWarRewardView,
  <Dialog title="GUILD_171" width={690} height={1080}>
    <Words text="GUILD_172" size={23} width={600} height={64} y={436} fit="shrinkWrap" color={colors.inkSoft} />
    <Panel kind="inset" width={650} height={800} y={-4}>
      <BaseList bind="list" item={GuildWarRewardItem} width={640} height={780} spacing={0} top={4} bottom={20} />
    </Panel>
    <TextButton bindNode="btnClaim" text="CLUB_UI_3" width={300} y={-462} onClick="onClickReward">
      <RedDot bindNode="claimDot" />
    </TextButton>
  </Dialog>,
);
