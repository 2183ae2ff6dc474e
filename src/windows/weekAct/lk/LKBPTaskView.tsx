/*
 * Lists the tasks that earn guidebook points and lets the player claim a finished one or jump to
 * the place where an unfinished one is worked on. The view keeps the task records in its data and
 * hands them, sorted, to a list whose rows are LKBPTaskItem. A claim posts linkage_task_got and
 * sends the answer round as TASK_REFRESH_VIEW, which brings the new records back into the view.
 * LK_UPDATE_BP_VIEW follows, so that LKBPView fetches its passport anew.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { flyNumber } from '../../../common/CommonFlyNumber';
import { dressButton } from '../../../common/dressButton';
import { Dialog, Gauge, Heading, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import type { PassTask } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, type ProgressBar, prefab, RichText, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { gotoView } from '../../../manager/jumps';
import type { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';

/**
 * Reaching the goal exactly is enough, so 5 of 5 counts. Once got is set, the task is no longer
 * claimable.
 */
const isDone = ({ now, need, got }: PassTask) => !got && need <= now;
/**
 * Lower comes first: 0 is claimable, 1 unfinished, 2 claimed. A task at 3/5 ranks 1, at 5/5 it
 * ranks 0, and after the claim 2. Equal ranks are ordered by taskId.
 */
const rank = (task: PassTask) => (task.got ? 2 : isDone(task) ? 0 : 1);

/** What can be claimed first, what was claimed last. */
export const sortTasks = (tasks: readonly PassTask[]): PassTask[] =>
  [...tasks].sort((one, other) => rank(one) - rank(other) || one.taskId - other.taskId);

/** A task of the guidebook. */
export class LKBPTaskItem extends BaseItem<PassTask> {
  groupLab!: Label;
  des!: RichText;
  bar!: ProgressBar;
  barLab!: Label;
  scoreIcon!: Node;
  scoreLab!: Label;
  btn!: ComButton;
  redpoint!: Node;
  gotMark!: Node;

  /**
   * Sets every active flag to either value, never just on, so a row that showed a claimed task
   * before is right for an open one too.
   */
  override onData(): void {
    const { taskId, now, need, got, group } = this.data;
    // Without a config row the description stays empty and the reward reads +0; progress and
    // button still come from the record.
    const row = DataProxy.getLKBpTaskByTaskId(taskId);
    setText(this.groupLab, group === 1 ? 'LK_TXMS_INFO_28' : 'LK_TXMS_INFO_29');
    this.des.text = row ? `<b>${t(row.des, row.taskValue)}</b>` : '';
    this.scoreLab.text = `+${row?.rewardScore ?? 0}`;
    this.bar.progress = now / need;
    this.barLab.text = `${now}/${need}`;
    const canClaim = isDone(this.data);
    this.btn.node.active = !got;
    this.gotMark.active = !!got;
    this.redpoint.active = canClaim;
    // Style and text follow the same isDone test by which onClickBtnItem chooses between claiming
    // and jumping.
    dressButton(this.btn, canClaim ? 'primary' : 'confirm', t(canClaim ? 'TASK_INFO_8' : 'TASK_INFO_7'));
  }

  onClickBtnItem(): void {
    const { taskId } = this.data;
    const row = DataProxy.getLKBpTaskByTaskId(taskId);
    // An unfinished task leads to its jump target and sends nothing to the server.
    if (!isDone(this.data)) {
      if (row) gotoView(row.jump);
      return;
    }
    act(this, {
      post: ServerMsg.linkage_task_got,
      body: { id: taskId },
      // A dot of 0 must be stored as well, hence the test against undefined: an answer without dot
      // leaves the old mark, which LKBPView.updateDot reads.
      keep: ({ dot }) => {
        if (dot !== undefined) GameData.linkageData.taskDot = dot;
      },
      event: EventConst.LK_UPDATE_MAIN_VIEW,
      then: () => flyNumber(this.scoreIcon, paths.getItemIcon(ResourceType.PassCheckScore), `+${row?.rewardScore}`),
      done: (answer) => {
        // The answer carries the task list that LKBPTaskView.refresh takes over. The event after
        // it goes without a passport, which makes LKBPView.refresh request one.
        EventCenter.dispatchEvent(EventConst.TASK_REFRESH_VIEW, answer);
        EventCenter.dispatchEvent(EventConst.LK_UPDATE_BP_VIEW);
      },
    });
  }
}
prefab(
  LKBPTaskItem,
  <Panel kind="row" width={620} height={150}>
    <Sprite
      bindNode="scoreIcon"
      picture={paths.getItemIcon(ResourceType.PassCheckScore)}
      width={66}
      height={66}
      x={-258}
      y={12}
    />
    <Words bind="scoreLab" font="text" size={23} width={90} height={32} x={-258} y={-36} />
    <Words bind="groupLab" size={20} width={300} height={28} x={-54} y={54} align="left" color={colors.inkSoft} />
    <RichText bind="des" fontSize={23} maxWidth={320} anchorX={0} x={-204} y={8} color={colors.ink} />
    <Gauge bind="bar" width={310} height={26} x={-49} y={-46}>
      <Heading bind="barLab" font="text" size={19} width={240} height={26} />
    </Gauge>
    <TextButton bind="btn" width={166} size={27} x={208} onClick="onClickBtnItem">
      <RedDot bindNode="redpoint" />
    </TextButton>
    <Sprite bindNode="gotMark" picture={pictures.checkMark} width={70} height={62} x={208} />
  </Panel>,
);

/** Where the guidebook's points come from. */
export class LKBPTaskView extends BaseView<{ task: PassTask[] }> {
  list!: BaseList<PassTask>;

  protected override events() {
    return { [EventConst.TASK_REFRESH_VIEW]: this.refresh, [EventConst.EVENTS_RENEWED]: this.reload };
  }

  override onOpen(): void {
    this.list.setDataProvider(sortTasks(this.data.task));
  }

  private reload(): void {
    act(this, { post: ServerMsg.linkage_task_show, then: (answer) => this.refresh(answer), quiet: true });
  }

  private refresh(answer?: { task: PassTask[] }): void {
    // Called without a task list, it keeps the records at hand and merely draws them again.
    if (answer?.task) this.data = answer;
    // Sorted anew each time, because a claim changes the rank: the row moves from the top group to
    // the last.
    this.list.refreshItems(sortTasks(this.data.task));
  }
}

export default prefab(
  LKBPTaskView,
  <Dialog title="LK_TXMS_INFO_21" width={700} height={1040}>
    <Panel kind="inset" width={650} height={880} y={10}>
      <BaseList bind="list" item={LKBPTaskItem} width={650} height={864} spacing={10} top={8} bottom={8} />
    </Panel>
    <Words text="LK_TXMS_INFO_30" size={22} width={620} height={34} y={-466} color={colors.inkSoft} />
  </Dialog>,
);
