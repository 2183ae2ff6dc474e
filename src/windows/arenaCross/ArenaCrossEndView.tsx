/*
 * Shows the settled result of the last season and counts down to the next one. onOpen fills the
 * window once from GameData.ArenaCrossData, then a timer calls tick each second. Each tick writes
 * the remaining time and passes it to refetch, which holds the request for the ranking. When that
 * request is answered, proceed checks whether a season is open and, if so, closes the window and
 * sends the event that the wait is over.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Panel, TitlePlate, Words } from '../../common/kit';
import { RewardRow } from '../../common/RewardRow';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { transResObjToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Refetch } from '../../manager/Refetch';
import { t } from '../../module/i18n/i18n';
import { bob } from '../../module/motion';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { GradeBadge } from './GradeBadge';
import { getGradeName } from './grades';

/** Between two seasons: how the last one ended and when the next one begins. */
export class ArenaCrossEndView extends BaseView {
  badge!: GradeBadge;
  gradeLab!: Label;
  rankLab!: Label;
  spoils!: RewardRow;
  mailNote!: Node;
  noReward!: Node;
  startLab!: RichText;
  /**
   * The request is kept in one object for the life of the view, and tick feeds it the remaining
   * time. The answer leads to proceed, which decides whether the view may go.
   */
  private readonly refetch = new Refetch(() => act(this, { get: ServerMsg.ranking_show, then: () => this.proceed() }));

  override onOpen(): void {
    const { settleGrade = [], settleRank, settleRewards = {} } = GameData.ArenaCrossData;
    // The list holds grade and stage. [3] gives grade 3 with stage 1, and an empty list leaves the
    // grade undefined, which counts below as not having been placed.
    const [grade, stage = 1] = settleGrade;
    this.badge.node.active = !!grade;
    if (grade) {
      this.badge.show(grade, stage);
      bob(this.badge.node, 8, 1.3);
      this.gradeLab.text = getGradeName(grade);
    }
    // A rank of 0 is treated like a missing one and gets the fixed text instead of a number.
    this.rankLab.text = settleRank ? t('GUILD_114', settleRank) : t('UI_STANDARD_65');
    // Without a grade the settled rewards are ignored. The list is never undefined, so its length
    // alone decides which of the two notes is shown, never both.
    const rewards = grade ? transResObjToList(settleRewards, true) : [];
    this.spoils.rewards = rewards;
    this.mailNote.active = rewards.length > 0;
    this.noReward.active = rewards.length === 0;
    // Drops a timer left from an earlier opening, so the countdown cannot run twice. The direct
    // call to tick afterwards fills the label at once instead of a second later.
    this.unschedule(this.tick);
    this.schedule(this.tick, 1);
    this.tick();
  }

  private tick(): void {
    const left = GameData.ArenaCrossRankingStartRemain;
    // The shown time stops at zero, while refetch receives the unclamped value.
    const time = formatTime(Math.max(0, left), TimeLabelType.AllTimeTwo);
    this.startLab.text = `<outline color=#2a1f3d width=2><b>${t('RANK_INFO_11')} <color=#ABDC78>${time}</c></b></outline>`;
    this.refetch.tick(left);
  }

  private proceed(): void {
    // Written as a negated comparison so that a missing value is held back too: undefined > 0 is
    // false, and undefined <= 0 would be false as well. Until it is positive the window stays and
    // the ticks go on.
    if (!(GameData.ArenaCrossData.valid > 0)) return;
    this.close();
    EventCenter.dispatchEvent(EventConst.ARENA_CROSS_START_REMAIN_END);
  }
}

export default prefab(
  ArenaCrossEndView,
  <node left={0} right={0} top={0} bottom={0}>
    <node name="effectNode">
      <Panel kind="window" width={640} height={880}>
        <TitlePlate text="RANK_INFO_09" width={440} />
        <GradeBadge bind="badge" scale={0.66} y={256} />
        <Words bind="gradeLab" font="title" size={36} y={96} />
        <Words bind="rankLab" font="title" size={30} y={44} color={colors.inkSoft} />
        <Panel kind="inset" width={580} height={190} y={-90}>
          <RewardRow bind="spoils" />
          <Words bindNode="noReward" text="JJC_INFO_45" size={28} color={colors.inkSoft} />
        </Panel>
        <Words
          bindNode="mailNote"
          text="RANK_INFO_10"
          size={24}
          color={colors.inkSoft}
          width={560}
          height={40}
          y={-214}
        />
        <Sprite picture={pictures.pill} width={440} height={64} y={-320}>
          <RichText bind="startLab" fontSize={28} />
        </Sprite>
      </Panel>
    </node>
  </node>,
);
