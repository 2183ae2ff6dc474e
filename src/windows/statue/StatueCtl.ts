/** What the statue gives to the heroes. */
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import type { StatueLevel } from '../../data/state';
import type { StatueBlessRow } from '../../data/tables';
import { t } from '../../module/i18n/i18n';
import type { RowText } from '../../module/i18n/TextKey';

/** Blessing levels, the highest first; level 0 is none. */
export const getBlessList = (): StatueBlessRow[] => DataCfg.statueBless.slice(1).reverse();

/** The blessings reached, summed by kind. */
export function getBlessStatue(): { name: string; num: string }[] {
  const sums = new Map<number, { value: number; des: RowText }>();
  const reached = DataCfg.statueBless.filter(({ level }) => level > 0 && level <= GameData.StatueData.blessLevel);
  for (const { attributeType, attributeValue, attributeDes } of reached.sort((a, b) => a.sort - b.sort)) {
    const value = (sums.get(attributeType)?.value ?? 0) + attributeValue;
    sums.set(attributeType, { value, des: attributeDes });
  }
  return [...sums]
    .sort(([a], [b]) => a - b)
    .map(([, { value, des }]) => ({ name: t(des).split('+')[0]!.trim(), num: `${Number((value * 100).toFixed(3))}%` }));
}

/** Name of the attribute that a statue level raises. */
export const statueGainName = ({ attributeDes }: StatueLevel): string => t(attributeDes, '').trim();

/** What the statue gives so far to the attribute of a level. */
export const statueGain = ({ heroType, attributeType = 0 }: StatueLevel): number =>
  GameData.StatueData.statueAttr[heroType]?.[attributeType - 1] ?? 0;
