/** What the honour rank gives, and the heads that a player may wear. */
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import type { RoleStagesRow } from '../../data/tables';
import { t } from '../../module/i18n/i18n';
import type { RowText } from '../../module/i18n/TextKey';
import { formatNum } from '../../module/tools/numbers';

export interface GainLine {
  name: string;
  num: string;
}

export const currentRank = (): RoleStagesRow | undefined => DataCfg.roleStages[(GameData.HonorData.type || 0) - 1];
export const nextRank = (): RoleStagesRow | undefined => DataCfg.roleStages[GameData.HonorData.type || 0];

/** The special bonus that comes with a rank, in words. */
export function rankBonus({ advAttributeName, advAttributeNum }: RoleStagesRow): string {
  const [value = 0] = advAttributeNum;
  if (!advAttributeName) return t('UI_STANDARD_3');
  return t(advAttributeName, value < 1 ? Number((value * 100).toFixed(3)) : value);
}

/** The worn head first. A picture from the web is no hero's head. */
export function getHeadArray(): number[] {
  const { headImg } = GameData.PlayerData;
  if (!headImg) return [];
  const { activeHeros = [], unactiveHeros = [] } = GameData.AvatarHerosData;
  const worn = String(headImg).includes('http') ? [] : [Number(headImg)];
  return [...worn, ...activeHeros, ...unactiveHeros];
}

/** The flat bonus of all heroes. */
export function getBaseAttribute(): GainLine[] {
  const { damage = 0, defense = 0, life = 0 } = GameData.HonorData.currAttr ?? {};
  return [damage, defense, life].map((value, i) => ({
    name: t(`HERO_ATTRIBUTE_${i + 1}`),
    num: `+${formatNum(value)}`,
  }));
}

/** The special bonuses of all ranks reached, each kind in one line under its first name. */
export function getSpecialAttribute(): GainLine[] {
  const sums = new Map<number, { sum: number; key: RowText; isShare: boolean }>();
  for (const row of DataCfg.roleStages.filter(({ id }) => id <= (GameData.HonorData.type || 0))) {
    row.advAttributeType.forEach((type, i) => {
      const value = row.advAttributeNum[i] ?? 0;
      const entry = sums.get(type) ?? { sum: 0, key: row.advAttributeShow, isShare: value < 1 };
      sums.set(type, { ...entry, sum: Number((entry.sum + value).toFixed(3)) });
    });
  }
  return [...sums]
    .sort(([a], [b]) => a - b)
    .map(([, { sum, key, isShare }]) => ({ name: t(key), num: `+${isShare ? `${(sum * 100).toFixed(2)}%` : sum}` }));
}
