import { DataProxy } from '../../data/DataProxy';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';

const STAGE = 5;
const QUALITY = 9;

export interface TaskState {
  progress: number;
  target: number;
  isDone: boolean;
  /** The task with its numbers, each of them passed through `mark`. */
  text: (mark?: (value: string | number) => string) => string;
}

/** A task of a fishery or of the gear, as far as it has come. A stage is won or not, whatever its number. */
export function taskState(uuid: number, counted: number): TaskState | null {
  const row = DataProxy.getSmithTaskById(uuid);
  if (!row) return null;
  const isStage = row.type === STAGE;
  const progress = isStage ? Number(counted !== 0) : counted;
  const target = isStage ? 1 : row.typeNum[0]!;
  const values = row.typeNum1.map((value, i) =>
    row.type === QUALITY && i === 1 ? t(textKeys.runeQuality(value)) : value,
  );
  return { progress, target, isDone: progress >= target, text: (mark = String) => t(row.desc, ...values.map(mark)) };
}
