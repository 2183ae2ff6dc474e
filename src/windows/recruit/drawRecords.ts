/** What a record of a draw says. */
import { DataProxy } from '../../data/DataProxy';
import { getResourceName, transResObjToList } from '../../data/rewards';
import type { Amounts } from '../../data/state';
import { t } from '../../module/i18n/i18n';
import { isItemArtifact, isItemHero } from '../../module/tools/items';

export interface DrawRecord {
  type: string;
  rewards: Amounts;
  /** Epoch seconds. */
  at: number;
}

const typeNames: Record<string, string> = {
  ordinary: 'UI_SUMMON_1',
  senior: 'UI_SUMMON_2',
  limit: 'UI_SUMMON_22',
  exchange: 'UI_SUMMON_10',
  limitExch: 'UI_SUMMON_11',
  artScore: 'UI_SUMMON_11',
  doubleDanDraw: 'activity_dan_info_3',
  springDraw: 'activity_dan_info_3',
};

export function drawName(type: string): string {
  const shrine = /artifact(\d+)/.exec(type);
  if (shrine) return t(`SG_ZM_INFO_${2 + Number(shrine[1])}`) + t('SG_ZM_INFO_1');
  return typeNames[type] ? t(typeNames[type]) : type;
}

/** Several copies of a hero or an artifact were given as their fragments. */
function nameOf(type: string, num: number): string {
  if (num > 1 && isItemHero(type)) return getResourceName(`fragment_${isItemHero(type)}`);
  if (num > 1 && isItemArtifact(type)) return getResourceName(`artf_${isItemArtifact(type)}`);
  return getResourceName(type) || t(DataProxy.getGoodCfg(type)?.name ?? '');
}

export const rewardNames = (rewards: Amounts): string =>
  transResObjToList(rewards)
    .map(({ type, num }) => `${nameOf(type, num)} x${num}`)
    .join(',');

export function recordTime(at: number): string {
  const date = new Date(at * 1000);
  const two = (value: number) => String(value).padStart(2, '0');
  const day = `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
  return `${day}\n${date.getHours()}:${two(date.getMinutes())}:${two(date.getSeconds())}`;
}
