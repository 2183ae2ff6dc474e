/*
 * Shows the rewards of the game club in one of two states: a single joining task until its reward
 * is taken, then a tabbed page of daily tasks with score chests beside a list of posts. Everything
 * drawn comes from GameData.GameClubInfo joined with the tables in DataCfg, so the window can be
 * redrawn at any time without a request. Opening draws what is already known and then asks the
 * host for fresh data, which goes on to the server. GAME_CLUB_REFRESH redraws the window, or
 * repeats the request to the host when it carries a truthy argument.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Gauge, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { TabBar } from '../../common/TabBar';
import { colors } from '../../common/theme';
import { hasGameClub } from '../../data/builds';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, type ProgressBar, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { host } from '../../manager/host';
import { tempLog } from '../../manager/network/clientLog';
import { Toast } from '../../manager/Toast';
import { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { type ScoreChestRecord, TaskBoxItem } from '../setting/TaskBoxItem';
import { ClubButton } from './clubButton';
import { type ClubTask, GameClubHotItem, GameClubTaskItem } from './GameClubItems';

/**
 * Width of the gauge, and also the scale on which drawTab places the chests; the two must stay
 * equal or the chests drift from the fill.
 */
const BAR = 520;
/**
 * Id under which the joining task's progress is looked up, giving the key "clubTask1".
 */
const JOIN = 1;
/** What the server wants to know of the player's doings: joining, likes and posts. */
const REPORT_TYPES = [1, 4, 9];

/** Points fill the share of each chest's own stretch of the bar. */
export function clubProgress(score: number, thresholds: readonly number[]): number {
  // Finds the first chest that the score has not passed, so the thresholds must be in ascending
  // order. With thresholds 100 and 300, a score of 200 gives index 1.
  const at = thresholds.findIndex((threshold) => threshold >= score);
  // A score beyond the last threshold fills the bar; with no thresholds the bar stays empty and
  // the division by the length below is never reached.
  if (at < 0) return thresholds.length > 0 ? 1 : 0;
  const before = thresholds[at - 1] ?? 0;
  // For a score of 200 with thresholds 100 and 300 this is (1 + 100 / 200) / 2 = 0.75. The "|| 1"
  // keeps a first threshold of 0 from giving 0 / 0.
  return (at + (score - before) / (thresholds[at]! - before || 1)) / thresholds.length;
}

/** Rewards for what the player does in the game's club on his host. */
export class GameClubView extends BaseView {
  joinNode!: Node;
  joinTaskItem!: GameClubTaskItem;
  gameClubBtn!: Node;
  gameClubBtnRed!: Node;
  taskNode!: Node;
  tabs!: TabBar;
  taskAllNode!: Node;
  taskList!: BaseList<ClubTask>;
  progressBar!: ProgressBar;
  scoreLab!: Label;
  boxContent!: BaseContent<ScoreChestRecord>;
  hotNode!: Node;
  hotList!: BaseList;
  private club: ClubButton | null = null;

  protected override events() {
    return { [EventConst.GAME_CLUB_REFRESH]: (anew?: boolean) => (anew ? this.fetch() : this.updateView()) };
  }

  /**
   * The tabs get their names and callback before the first drawing, since updateView may go
   * straight on to drawTab. The request comes last, so the window does not wait for the host's
   * answer.
   */
  override onOpen(): void {
    this.club = new ClubButton(this.gameClubBtn);
    this.tabs.names = ['CLUB_UI_9', 'CLUB_UI_10'];
    this.tabs.onPick = (index) => this.pick(index);
    this.updateView();
    if (hasGameClub()) this.fetch();
  }

  override onClose(): void {
    this.club?.hide();
  }

  /** What the host knows goes sealed to the server, which counts the tasks. */
  private fetch(): void {
    // A host without this method is passed over silently, and the window keeps showing the data it
    // already has.
    host.api.getGameClubData?.(
      REPORT_TYPES,
      ({ signature, encryptedData, iv }) => {
        const report = { signature, encryptedData, iv };
        // Without a token the server receives the text "null", not an empty or absent field.
        const body = { ...report, token: Global.SDKToken || 'null' };
        // The post names the same event that this view listens to, which is how the result gets
        // back on screen.
        act(this, { post: ServerMsg.game_club_show, body, event: EventConst.GAME_CLUB_REFRESH });
        if (!Global.isWX) host.api.dataDecrypt?.(report);
      },
      (error) => tempLog('[getGameClubDataFail]', error as object),
    );
  }

  /**
   * Joins a table row with the player's progress. A task without a record counts as 0 of 1 and
   * unclaimed; one with 3 of 3 and nothing got is claimable, and once got it no longer is.
   */
  private taskOf(row: (typeof DataCfg.gameClubTasks)[number]): ClubTask {
    const { nowCnt = 0, needCnt = 1, got = 0 } = GameData.GameClubInfo.taskInfo?.[`clubTask${row.id}`] ?? {};
    return { ...row, _isGot: !!got, _isCanGot: !got && nowCnt >= needCnt, _progress: nowCnt };
  }

  private updateView(): void {
    // The first row that isn't daily stands for joining. If the table has none, the window is left
    // as it was.
    const joining = DataCfg.gameClubTasks.find(({ isDaily }) => !isDaily);
    if (!joining) return;
    // The row's own id is replaced by JOIN, so progress is read from "clubTask1" whatever id the
    // table gives. Its score and link condition are zeroed for the item that shows it.
    const task = this.taskOf({ ...joining, id: JOIN, taskValue: 1, taskScore: 0, ifLink: 0 });
    this.joinNode.active = !task._isGot;
    this.taskNode.active = task._isGot;
    // While the joining reward waits to be claimed, the club button makes way; before joining and
    // after claiming it is shown.
    if (task._isCanGot) this.club?.hide();
    else this.club?.show();
    // The dot looks at unclaimed records, whether or not their count has been reached, so it can
    // be lit with nothing to collect yet.
    this.gameClubBtnRed.active =
      hasGameClub() && Object.values(GameData.GameClubInfo.taskInfo ?? {}).some(({ got }) => !got);
    if (task._isGot) this.drawTab();
    else this.joinTaskItem.data = task;
  }

  /**
   * Posts without a link are dropped and the rest sorted by ascending order. The list is built
   * anew on each read, so it follows the latest data.
   */
  private get posts() {
    return [...(GameData.GameClubInfo.postInfo ?? [])]
      .filter(({ link }) => link)
      .sort((one, other) => one.order - other.order);
  }

  /**
   * Returns whether the tab was changed. The second tab is refused with a toast while there are no
   * posts, and the current page stays.
   */
  private pick(index: number): boolean {
    if (index === 1 && this.posts.length === 0) {
      Toast.show(t('CLUB_UI_12'));
      return false;
    }
    // The choice has to be stored before drawing, because drawTab reads it back from the tabs.
    this.tabs.choose(index);
    this.drawTab();
    return true;
  }

  private drawTab(): void {
    const isHot = this.tabs.chosen === 1;
    this.taskAllNode.active = !isHot;
    this.hotNode.active = isHot;
    if (isHot) {
      this.hotList.setDataProvider(this.posts);
      return;
    }
    const { score = 0, scoreGot = {}, link } = GameData.GameClubInfo;
    const rows = DataCfg.gameClubMonthTasks;
    // Tasks marked ifLink are listed only when the club data has a link; the joining task is left
    // out because it isn't daily.
    this.taskList.setDataProvider(
      DataCfg.gameClubTasks
        .filter(({ isDaily, ifLink }) => isDaily && (!ifLink || link))
        .map((row) => this.taskOf(row)),
    );
    this.scoreLab.text = score;
    this.progressBar.progress = clubProgress(
      score,
      rows.map((row) => row.score),
    );
    // Chests stand at equal distances whatever their scores: three of them lie at about 173, 347
    // and 520. clubProgress uses the same equal shares, so the fill reaches a chest exactly when
    // its score is met. Single reward values are wrapped into lists by flat().
    this.boxContent.setData(
      rows.map((row, i) => ({
        ...row,
        rewardType: [row.rewardType].flat(),
        rewardNum: [row.rewardValue].flat(),
        _xNode: ((i + 1) / rows.length) * BAR,
        _isGot: !!scoreGot[row.id],
        _isCanGot: !scoreGot[row.id] && score >= row.score,
        isGameClub: true,
      })),
    );
  }
}

/**
 * joinNode and taskNode take turns in the same dialog, as do taskAllNode and hotNode within the
 * tabbed page; updateView and drawTab switch them. The chest container starts at the gauge's left
 * end, x = -20 - 260 = -280, so _xNode counts from there.
 */
export default prefab(
  GameClubView,
  <Dialog title="CLUB_UI_1" width={700}>
    <node bindNode="joinNode" width={650} height={560}>
      <Sprite picture="images/windows/main/host_club" width={560} height={230} y={160} />
      <GameClubTaskItem bind="joinTaskItem" y={-44} />
      <Words text="CLUB_UI_13" size={25} width={580} height={40} y={-146} />
      <Words text="CLUB_UI_4" size={21} width={580} height={90} y={-226} fit="shrinkWrap" color={colors.inkSoft} />
    </node>
    <node bindNode="taskNode" width={650} height={820}>
      <TabBar bind="tabs" width={480} y={372} />
      <node bindNode="taskAllNode" y={-68}>
        <Panel width={650} height={180} y={300}>
          <Words text="CLUB_UI_11" font="title" size={24} width={300} height={34} x={-140} y={62} align="left" />
          <Heading bind="scoreLab" size={32} width={120} height={44} x={230} y={62} color={colors.gold} />
          <Gauge bind="progressBar" width={BAR} height={28} x={-20} y={-14} tint={0xffc94d} />
          <BaseContent bind="boxContent" item={TaskBoxItem} width={0} height={0} x={-20 - BAR / 2} y={-8} />
        </Panel>
        <Words text="CLUB_UI_5" font="title" size={25} width={500} height={36} y={184} />
        <BaseList bind="taskList" item={GameClubTaskItem} width={640} height={500} y={-90} spacing={10} top={4} />
      </node>
      <node bindNode="hotNode" y={-68}>
        <BaseList bind="hotList" item={GameClubHotItem} width={640} height={740} y={20} spacing={12} top={4} />
      </node>
    </node>
    <Layout direction="row" width={400} height={92}>
      <TextButton bindNode="gameClubBtn" text="CLUB_UI_2" kind="confirm" width={340}>
        <RedDot bindNode="gameClubBtnRed" />
      </TextButton>
    </Layout>
  </Dialog>,
);
