import { Const } from '../../data/Const';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import { clientFlag, setClientFlag } from '../../manager/clientFlags';
import { GuideMapData, hasTobinLearned } from './steps';

const { GuideFirst } = GuideEventType;
/** Who has reached this team level needs no first steps any more. */
const OUTGROWN_LEVEL = 10;

/** The number kept for a guide is that of its next step; at the guide's length it is over. */
export const getGuideData = (guide: GuideEventType): number => clientFlag(Const.GUIDE_HEAD + guide);

export function setGuideStep(guide: GuideEventType, step: number): void {
  const key = Const.GUIDE_HEAD + guide;
  // Going back to the start is not worth telling: the server's older step leads there as well.
  if (step === 0) GameData.PlayerData.clientData[key] = 0;
  else setClientFlag(key, step);
}

/** Whether a guide is over, or one of its steps lies behind the player. */
export function isGuideEnd(guide: GuideEventType, step?: number): boolean {
  if (!GameData.PlayerData.clientData) return false;
  if (guide === GuideFirst && isFirstForced()) return true;
  const { length } = GuideMapData[guide];
  const next = getGuideData(guide);
  return next >= length || (step !== undefined && (step < next || step >= length));
}

/** A tutorial that has changed since the player began it is not resumed in the middle. */
function isFirstForced(): boolean {
  if (clientFlag(Const.GUIDE_END)) return true;
  const version = clientFlag(Const.GUIDE_VERSION);
  if (!version) setClientFlag(Const.GUIDE_VERSION, Global.guideVersion);
  if (!version || version === Global.guideVersion) return false;
  forceFirst();
  return true;
}

function forceFirst(): void {
  setClientFlag(Const.GUIDE_END);
  setGuideStep(GuideFirst, GuideMapData[GuideFirst].length);
}

/** -1 when the guide is over. */
export const getGuideStep = (guide: GuideEventType): number => (isGuideEnd(guide) ? -1 : getGuideData(guide));

export function setGuideEnd(guide: GuideEventType): void {
  if (isGuideEnd(guide)) return;
  if (guide === GuideFirst) forceFirst();
  else setGuideStep(guide, GuideMapData[guide].length);
}

/** Last step of each section of the first tutorial with the step at which the section is taken up again. */
const sections: readonly (readonly [last: GuideFirstStep, restart: GuideFirstStep])[] = [
  [GuideFirstStep.Battle_Point, GuideFirstStep.Battle_1_1],
  [GuideFirstStep.Battle2_Point, GuideFirstStep.Battle2_1_Anim],
  [GuideFirstStep.HangUp_Point, GuideFirstStep.HangUp_1_1],
  [GuideFirstStep.Upgrade_Point, GuideFirstStep.Upgrade_1],
  [GuideFirstStep.HeroTeam_Point, GuideFirstStep.HeroTeam_1_1],
  [GuideFirstStep.MainTask_Point, GuideFirstStep.MainTask_1],
];

/**
 * Where the first tutorial goes on when the hub opens; null when nothing is left but its last words. The tutorial is over
 * then, and also for who has outgrown it.
 */
export function restartOfFirst(): GuideFirstStep | null {
  const next = getGuideData(GuideFirst);
  if (next === GuideFirstStep.Upgrade_Point && hasTobinLearned()) return GuideFirstStep.HeroTeam_1_1;
  return sections.find(([last]) => next <= last)?.[1] ?? null;
}

export const hasOutgrownFirst = (): boolean => GameData.PlayerData.roleLevel >= OUTGROWN_LEVEL;
