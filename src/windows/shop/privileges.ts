/** What a noble level, the welfare card and the play pass make better, in words. */
import { onPaper } from '../../common/onPaper';
import { DataCfg } from '../../data/DataCfg';
import type { ShopPrivilegePoolsRow } from '../../data/tables';
import { t } from '../../module/i18n/i18n';
import { formatRound } from '../../module/tools/numbers';

/** How a level's privilege compares with the level below. */
export enum PrivilegeMark {
  /**
   * The numbers are ranks: getPrivilegeItemData sorts by them from high to low, so reordering them
   * reorders the lines.
   */
  kept = 1,
  improved,
  added,
}

export interface PrivilegeLine {
  id: number;
  num: number;
  type: PrivilegeMark;
}

const SHARE = 0;
const NO_VALUE = -1;
const PERCENT = '<b><outline color=#1f2b35 width=2><color=#f5d34a>%</c></outline></b>';

/**
 * If several rows share a type, the last one wins.
 */
const poolRow = (type: number) => DataCfg.shopPrivilegePools.findLast(({ privilegeType }) => privilegeType === type);

/**
 * A type without a row gives an empty text.
 */
export function getPrivilegeDesc(type: number, value: number): string {
  const row = poolRow(type);
  return row ? onPaper(describe(row, value)) : '';
}

function describe({ digitalDisplayType, privilegeDes }: ShopPrivilegePoolsRow, value: number): string {
  if (digitalDisplayType === NO_VALUE) return t(privilegeDes);
  // The value is already in percent: 15 reads as 15%, with the sign appended after the translated
  // text.
  if (digitalDisplayType === SHARE) return t(privilegeDes, formatRound(value)) + PERCENT;
  // The sign is dropped: -30 shows as 30.
  return t(privilegeDes, Math.abs(value));
}

/** The lines of a noble level, what is new first. */
export function getPrivilegeItemData(level: number): PrivilegeLine[] {
  // Levels count from 1: level 3 reads index 2 and compares with index 1. Level 1 has nothing
  // below, so its lines are all kept.
  const row = DataCfg.shopPrivileges[level - 1];
  const below = DataCfg.shopPrivileges[level - 2];
  if (!row) return [];
  const markOf = (id: number, num: number): PrivilegeMark => {
    if (!below) return PrivilegeMark.kept;
    const place = below.privilegeType.indexOf(id);
    if (place < 0) return PrivilegeMark.added;
    // A lower number also counts as kept.
    return num > below.showParameter[place]! ? PrivilegeMark.improved : PrivilegeMark.kept;
  };
  // The sort is stable, so lines with equal marks keep the table's order.
  return row.privilegeType
    .map((id, i) => ({ id, num: row.showParameter[i]!, type: markOf(id, row.showParameter[i]!) }))
    .sort((one, other) => other.type - one.type);
}
