/*
 * Shows one page of tasks, daily or weekly, with its points, a bar towards the top score and the
 * chests along that bar. The answer held in `data` belongs to one period, so turning the page
 * first asks the server and draws only when the new answer has arrived. A refresh event asks again
 * for the open page and updates it in place. Both ways go through the same request helper and end
 * in the same drawing of the points.
 */
import { BaseView } from '../../base/BaseView';
import { flyNumber } from '../../common/CommonFlyNumber';
import { Dialog, Gauge, Panel, Words } from '../../common/kit';
import { TabBar } from '../../common/TabBar';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import type { TaskShowAnswer } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type ProgressBar, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { setText } from '../../module/i18n/LocalizedLabel';
import { claimChests, type ScoreChestRecord, TaskBoxItem } from './TaskBoxItem';
import { TaskItem } from './TaskItem';
import { periodForm, pointsIcon, pointsOf, type TaskRow, TaskType, taskChests, taskRows, topScore } from './tasks';

/**
 * Width of the bar, also used to place the chests. The bar is centred at x 28, so the chests start
 * at its left edge: 28 - 470 / 2 = -207.
 */
const BAR = 470;
const titles = { [TaskType.Daily]: 'TASK_INFO_1', [TaskType.Week]: 'TASK_INFO_2' } as const;
const subtitles = { [TaskType.Daily]: 'TASK_INFO_3', [TaskType.Week]: 'TASK_INFO_4' } as const;

/** What there is to do today and this week, and the chests that it earns. */
export class TaskView extends BaseView<TaskShowAnswer> {
  titleLab!: Label;
  subtitleLab!: Label;
  icon!: Sprite;
  scoreLab!: Label;
  tabs!: TabBar;
  progressBar!: ProgressBar;
  boxContent!: BaseContent<ScoreChestRecord>;
  list!: BaseList<TaskRow>;
  private period = TaskType.Daily;
  private turns = 0;

  protected override events() {
    return { [EventConst.TASK_REFRESH_VIEW]: this.refreshView, [EventConst.UPDATE_DOT]: this.updateDot };
  }

  override onOpen(): void {
    this.showPeriod(TaskType.Daily);
  }

  /**
   * Expects `data` to hold the answer for this period already, since the rows and points are read
   * from it.
   */
  private showPeriod(period: TaskType, animate = false): void {
    this.period = period;
    this.tabs.choose(period, animate);
    setText(this.titleLab, titles[period]);
    setText(this.subtitleLab, subtitles[period]);
    this.icon.picture = pointsIcon(period);
    this.list.setDataProvider(taskRows(this.data, period));
    this.drawPoints();
  }

  private drawPoints(): void {
    const { data, period } = this;
    const points = pointsOf(data);
    this.scoreLab.text = points;
    // A share of the top score: 60 points with a top of 120 fill half the bar.
    this.progressBar.progress = points / topScore(data, period);
    this.boxContent.setData(taskChests(data, period, BAR));
    this.updateDot();
  }

  /**
   * The open page gets no dot, because its tasks are in view already. This depends on `period`, so
   * it runs after each drawing as well as on its own event.
   */
  private updateDot(): void {
    const { dailyDot, weekDot } = GameData.TaskData;
    this.tabs.setDot(TaskType.Daily, !!dailyDot && this.period !== TaskType.Daily);
    this.tabs.setDot(TaskType.Week, !!weekDot && this.period !== TaskType.Week);
  }

  /** An answer for a page that the player has left meanwhile is dropped. */
  private ask(period: TaskType, then: () => void, quiet = false): void {
    // Remembers the count of page turns at the time of asking. A tap raises it, so an answer that
    // was asked for before the tap no longer matches and is ignored.
    const { turns } = this;
    act(this, {
      get: ServerMsg.task_show,
      body: periodForm(period),
      quiet,
      then: (answer) => {
        if (turns !== this.turns) return;
        this.data = answer;
        then();
      },
    });
  }

  private refreshView(): void {
    const { period } = this;
    // Read before asking, because the answer replaces `data`. With 40 points before and 60 after,
    // "+20" flies up; an unchanged or lower score shows nothing.
    const before = pointsOf(this.data);
    const draw = () => {
      this.list.refreshItems(taskRows(this.data, period));
      this.drawPoints();
      const gain = pointsOf(this.data) - before;
      if (gain > 0) flyNumber(this.scoreLab.node, pointsIcon(period), `+${gain}`).node.setPosition(20, 20);
    };
    // Nobody waits for it: the other page can be tapped meanwhile.
    this.ask(period, draw, true);
  }

  onClickToggleMenu(period: TaskType): boolean {
    // Must be raised before asking, or the new request would carry the old count.
    this.turns++;
    this.ask(period, () => this.showPeriod(period, true));
    // The light moves when the answer is there.
    return false;
  }

  onClickBtnProgressGot() {
    // Without a chest to claim the tap ends here and no request is sent.
    if (!this.boxContent._data.some(({ _isCanGot }) => _isCanGot)) return false;
    claimChests(this, this.period);
  }
}

export default prefab(
  TaskView,
  <Dialog titleBind="titleLab" width={710} height={1100}>
    <TabBar bind="tabs" names={['TASK_INFO_5', 'TASK_INFO_6']} width={480} y={452} onPick="onClickToggleMenu" />
    <Panel width={664} height={190} y={310}>
      <Words bind="subtitleLab" font="title" size={25} width={500} height={36} y={68} />
      <Sprite bind="icon" width={78} height={78} x={-276} y={6} />
      <Words bind="scoreLab" font="title" size={30} width={90} height={42} x={-276} y={-46} />
      <ComButton width={BAR} height={60} x={28} y={-16} pressScale={1} onClick="onClickBtnProgressGot">
        <Gauge bind="progressBar" width={BAR} height={28} tint={0xffc94d} />
      </ComButton>
      <BaseContent bind="boxContent" item={TaskBoxItem} width={0} height={0} x={28 - BAR / 2} y={-10} />
    </Panel>
    <Panel kind="inset" width={664} height={720} y={-162}>
      <BaseList bind="list" item={TaskItem} width={660} height={704} spacing={8} top={6} bottom={6} />
    </Panel>
  </Dialog>,
);
