import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';

/** Where the tournament of the guilds stands, for the player's guild. */
export enum EGVGStageType {
  noSignUp,
  signUp,
  wait,
  fight,
  prepare,
  settlement,
}

const SEMIFINALS = 4;

function roundText(round: number): string {
  if (round > SEMIFINALS) return t('ZCDB_ENTER_INFO_5', round);
  return t(round === SEMIFINALS ? 'ZCDB_ENTER_INFO_6' : 'ZCDB_ENTER_INFO_7');
}

/** `round` is the number of guilds that still fight. */
export function gvgStageText(stage: EGVGStageType, round: number): string {
  if (stage === EGVGStageType.fight) return roundText(round);
  if (stage === EGVGStageType.prepare) return t('ZCDB_ENTER_INFO_9');
  return t(stage === EGVGStageType.settlement ? 'ZCDB_ENTER_INFO_11' : 'ZCDB_ENTER_INFO_3');
}

const timeTexts: Record<EGVGStageType, TextKey> = {
  [EGVGStageType.noSignUp]: 'ZCDB_ENTER_INFO_1',
  [EGVGStageType.signUp]: 'ZCDB_ENTER_INFO_1',
  [EGVGStageType.wait]: 'ZCDB_ENTER_INFO_2',
  [EGVGStageType.fight]: 'ZCDB_ENTER_INFO_4',
  [EGVGStageType.prepare]: 'ZCDB_ENTER_INFO_8',
  [EGVGStageType.settlement]: 'ZCDB_ENTER_INFO_10',
};

/** What the countdown leads to; null while the tournament is not open on the server. */
export const gvgTimeText = (stage: EGVGStageType | null, time: string): string =>
  t(stage === null ? 'ZCDB_ENTER_INFO_14' : timeTexts[stage], time);
