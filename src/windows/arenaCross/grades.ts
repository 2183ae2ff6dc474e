import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';

/** Grade 1 to 5, stage 1 (the highest) to 5, stars. The highest grade has no stages and any number of stars. */
export type GradeTriple = readonly [grade: number, stage: number, stars: number];
export const KING = 5;
export const STARS = 3;

/** What has changed since a grade was last shown. */
export enum GradeStatusType {
  UpGrade = 1,
  DownGrade,
  UpStage,
  DownStage,
  UpStar,
  DownStar,
  None,
}

export function changeOf(before: GradeTriple | null, now: GradeTriple): GradeStatusType {
  if (!before) return GradeStatusType.None;
  const [grade, stage, stars] = now;
  if (grade !== before[0]) return grade > before[0] ? GradeStatusType.UpGrade : GradeStatusType.DownGrade;
  if (stage !== before[1]) return stage < before[1] ? GradeStatusType.UpStage : GradeStatusType.DownStage;
  if (stars !== before[2]) return stars > before[2] ? GradeStatusType.UpStar : GradeStatusType.DownStar;
  return GradeStatusType.None;
}

const icons = 'images/windows/arenaCross/icon';
export const getGradeBg = (grade: number): string => `${icons}/badge0_${grade}`;
export const getGradeStar = (grade: number): string => `${icons}/badge_${grade}`;
export const getStageNum = (grade: number, stage: number): string =>
  grade === KING ? `${icons}/badge_${KING}` : `${icons}/badge_num_${grade}_${stage}`;
export const getGradeName = (grade: number): string => t(textKeys.arenaGrade(grade));
