/** What waits for a newcomer, read from the event's state. */
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import type { NewbieData } from '../../data/state';

export const SIGN_DAYS = 7;

type Task = NewbieData['sevenTask'][string][number];
const waits = ({ done, got }: Task) => !!done && !got;

/**
 * Earlier days stay open: on day 4 with days 1, 3 and 4 signed, day 2 can still be signed, while
 * day 5 can't.
 */
export const canSign = (day: number): boolean => {
  const { nowDay, signGot } = GameData.NewbieData;
  return day <= nowDay && !signGot[day];
};
export const getSignDot = (): boolean => DataCfg.newbieSigns.some(({ id }) => canSign(id));

export const getSevenDot = (day: number): boolean => {
  const { nowDay, sevenTask } = GameData.NewbieData;
  return day <= nowDay && !!sevenTask[day]?.some(waits);
};
/**
 * The keys are day numbers turned into strings, hence the conversion. Days ahead may already have
 * tasks here; `getSevenDot` keeps them quiet.
 */
export const getAnySevenDot = (): boolean =>
  Object.keys(GameData.NewbieData.sevenTask).some((day) => getSevenDot(Number(day)));

/**
 * Reaching the score exactly is enough, and each box is claimed by its own id, so a higher box
 * doesn't use up a lower one.
 */
export const canOpenBox = ({ id, score }: { id: number; score: number }): boolean =>
  GameData.NewbieData.sevenScore >= score && !GameData.NewbieData.sevenScoreGot[id];
export const getBoxDot = (): boolean => DataCfg.newbieSevenScores.some(canOpenBox);

/**
 * The current chapter is not counted as cleared: chapter 6 gives 5.
 */
export const chaptersCleared = (): number => GameData.NewbieData.currChapter - 1;
/**
 * The second entry of `taskNum` is the number of cleared chapters a gift asks for.
 */
export const isThroughtDot = (): boolean =>
  DataCfg.newbieThroughs.some(
    ({ id, taskNum }) => chaptersCleared() >= taskNum[1]! && !GameData.NewbieData.throughGot[id],
  );
export const isPaymentDot = (): boolean =>
  DataCfg.newbiePayments.some(
    ({ id, day }) => day <= GameData.NewbieData.paymentDay && !GameData.NewbieData.paymentGot[id],
  );

/** What can be claimed first, then what is on its way, then what is done. */
export const inTaskOrder = (tasks: readonly Task[]): Task[] =>
  [...tasks].sort((a, b) => Number(a.got) - Number(b.got) || Number(b.done) - Number(a.done) || a.id - b.id);
