import type { RoleStagesRow } from '../../src/data/tables';
import { tidy, upTo } from './series';

/** What a rank grants besides its levels. The numbers order the list of totals. */
export const HonourBonus = {
  arenaGold: 1,
  extraBadge: 2,
  honourDamage: 3,
  honourDefense: 4,
  honourLife: 5,
  critical: 6,
  repel: 7,
  reduceHurt: 8,
  defense: 9,
  damage: 10,
  life: 11,
} as const;
export type HonourBonusKind = keyof typeof HonourBonus;

/** Numbers of the texts that describe a bonus and that name it. */
const texts: Record<HonourBonusKind, [describe: number, name: number]> = {
  arenaGold: [32, 41],
  extraBadge: [33, 42],
  honourDamage: [34, 43],
  honourDefense: [35, 44],
  honourLife: [36, 45],
  critical: [37, 46],
  repel: [38, 47],
  reduceHurt: [39, 48],
  defense: [57, 60],
  damage: [58, 61],
  life: [59, 62],
};

/** What each rank after the first brings. */
const grants: [HonourBonusKind, number][] = [
  ['arenaGold', 0.1],
  ['life', 150],
  ['extraBadge', 0.1],
  ['damage', 15],
  ['honourLife', 0.1],
  ['critical', 0.02],
  ['arenaGold', 0.15],
  ['honourDamage', 0.1],
  ['defense', 10],
  ['reduceHurt', 0.02],
  ['extraBadge', 0.15],
  ['honourDefense', 0.15],
  ['repel', 0.1],
  ['critical', 0.03],
];
const LEVELS = 5;

export const roleStages: RoleStagesRow[] = upTo(grants.length + 1).map((id) => {
  const [kind, value] = grants[id - 2] ?? [];
  const [describe, name] = kind ? texts[kind] : [];
  return {
    id,
    honorName: `LEADER_RANK_${id}`,
    stageLevel: LEVELS,
    stageExp: 2 + id,
    upgResType: ['medal1', 'gold'],
    upgResNum: [4 + 2 * id, tidy(300 * id ** 2)],
    advResType: ['medal2', 'gold'],
    advResNum: [10 * id, tidy(3000 * id ** 2)],
    advAttributeType: kind ? [HonourBonus[kind]] : [],
    advAttributeNum: kind ? [value!] : [],
    advAttributeName: describe ? `LEADER_RANK_${describe}` : '',
    advAttributeShow: name ? `LEADER_RANK_${name}` : '',
  };
});

/** Flat gain of all heroes for each level of all ranks together. */
export const levelGain = { damage: 3, defense: 1, life: 30 };
