/** The player's daily and weekly tasks as the window lists them. */
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import type { TaskRecord, TaskShowAnswer } from '../../data/records';
import type { PeriodTaskRow, TaskListsRow } from '../../data/tables';
import { isConditionMet } from '../../data/unlock';
import type { ScoreChestRecord } from './TaskBoxItem';

/**
 * The numbers matter: `pointsIcon` adds 1 to them, so Daily leads to `icon_task1` and Week to
 * `icon_task2`.
 */
export enum TaskType {
  Daily,
  Week,
}

/**
 * A record from the answer joined with its configuration. The fields with an underscore are worked
 * out in `taskRows` and are not part of the answer.
 */
export interface TaskRow extends TaskRecord {
  _cfg: PeriodTaskRow;
  _kind: TaskListsRow;
  _type: TaskType;
  _isUnlock: boolean;
  _cangot: boolean;
}

/** How requests name a period. */
export const periodForm = (type: TaskType) => ({ g: type === TaskType.Daily ? 'd' : 'w' });

export const pointsIcon = (type: TaskType) => `images/windows/setting/ui/task/icon_task${type + 1}`;

/**
 * The points are read from the first chest's record; without chests they count as 0.
 */
export const pointsOf = ({ scoreReward }: TaskShowAnswer) => scoreReward[0]?.nowScore ?? 0;

export const getTaskCfgById = (type: TaskType, id: number): PeriodTaskRow | null =>
  type === TaskType.Daily ? DataProxy.getTaskDailysCfg(id) : DataProxy.getTaskWeeksCfg(id);

/**
 * Sort keys by rank, the smaller number first. A later key matters only when all earlier ones are
 * equal.
 */
const order: readonly ((row: TaskRow) => number)[] = [
  (row) => Number(!row._isUnlock),
  (row) => Number(!!row.got),
  (row) => Number(!row._cangot),
  (row) => row._cfg.sort,
];

/** What can be claimed comes first, what is still locked last. */
export function taskRows({ task }: TaskShowAnswer, type: TaskType): TaskRow[] {
  // A task without configuration, without a known kind or marked as hidden gives an empty array,
  // which `flatMap` drops.
  const rows = task.flatMap((record): TaskRow[] => {
    const _cfg = getTaskCfgById(type, record.id);
    const _kind = _cfg && DataProxy.getTaskListCfg(_cfg.taskCond);
    if (!_cfg || !_kind || _cfg.hide) return [];
    const _isUnlock = isConditionMet(_kind.unlockingCondition, _kind.unlockingNum);
    const _cangot = !record.got && _isUnlock && record.needCnt <= record.nowCnt;
    return [{ ...record, _cfg, _kind, _type: type, _isUnlock, _cangot }];
  });
  // The first key that differs decides. A claimable row has 0, 0, 0 and a claimed one 0, 1, 1, so
  // `got` gives 0 - 1 = -1 and the claimable row goes first.
  return rows.sort((a, b) => {
    const rule = order.find((key) => key(a) !== key(b));
    return rule ? rule(a) - rule(b) : 0;
  });
}

const chestRows = (answer: TaskShowAnswer, type: TaskType) =>
  type === TaskType.Daily ? answer.dailyScoreRewardConfig : DataCfg.taskWeekScoreRewards;

/** Points at the end of the bar. */
export const topScore = (answer: TaskShowAnswer, type: TaskType) => chestRows(answer, type).at(-1)?.score || 1;

/** The chests, each at its points on a bar of some length. */
export function taskChests(answer: TaskShowAnswer, type: TaskType, length: number): ScoreChestRecord[] {
  // Rows and records are paired by index, so the rows are cut to the number of records; otherwise
  // the lookup below would find nothing for the last ones.
  const rows = chestRows(answer, type).slice(0, answer.scoreReward.length);
  return rows.map((row, i) => {
    const { got, nowScore, needScore } = answer.scoreReward[i]!;
    // With 50 of 100 points on a bar of 600, a chest stands at 50 / 100 * 600 = 300.
    return {
      ...row,
      _xNode: (row.score / topScore(answer, type)) * length,
      _isGot: !!got,
      _isCanGot: !got && nowScore >= needScore,
      _type: type,
    };
  });
}
