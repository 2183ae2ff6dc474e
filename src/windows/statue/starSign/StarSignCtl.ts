/** The rules of star signs and their marks, as far as the client judges them. */
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import type { StarLinksRow, StarMarksRow } from '../../../data/tables';

/**
 * Decided by getStarPosRed. The state up covers a filled slot without a better spare, even if the
 * upgrade cannot be paid or the mark is at its top.
 */
export enum ECellState {
  /** Empty, and nothing to put there. */
  notHave = 'notHave',
  activation = 'activation',
  replace = 'replace',
  up = 'up',
}

export interface Slot {
  /** The sign, from 1. */
  type: number;
  /**
   * Counts from 1; slotsOf gives the mark at index 0 the position 1.
   */
  pos: number;
  /** The placed mark; 0 when empty. */
  id: number;
}

/**
 * The id must belong to a mark the player has. An empty slot's 0 must be sorted out first, as the
 * assertion checks nothing at runtime.
 */
export const markOf = (id: number) => GameData.StarSignData.starMark[id]!;
export const kindOf = (id: number): StarMarksRow => DataCfg.starMarks[markOf(id).starMarkId]!;

/**
 * Marks not in use. Before the star signs are loaded there are none, and the list is empty.
 */
const spareMarks = (): number[] =>
  Object.entries(GameData.StarSignData.starMark ?? {})
    .filter(([, { use }]) => !use)
    .map(([id]) => Number(id));

const sparesFor = (type: number, pos: number): number[] =>
  spareMarks().filter((id) => kindOf(id).starSignType === type && kindOf(id).starSignPosition === pos);

/** Of the highest quality, then of the highest level; the oldest among equals. */
export function isActivation(type: number, pos: number): number {
  // Quality outweighs level as long as levels stay below 100: quality 3 at level 2 gives 302 and
  // beats quality 2 at level 9 with 209.
  const worth = (id: number) => kindOf(id).starSignQuality * 100 + markOf(id).level;
  return sparesFor(type, pos).reduce((best, id) => (!best || worth(id) > worth(best) ? id : best), 0);
}

/** The best spare mark of a higher quality than the placed one. */
export function isReplace({ type, pos, id }: Slot): number {
  const quality = (mark: number) => kindOf(mark).starSignQuality;
  // The search starts from the placed mark and needs a strictly higher quality, so a spare of
  // equal quality but higher level is not proposed.
  const best = sparesFor(type, pos).reduce((found, mark) => (quality(mark) > quality(found) ? mark : found), id);
  return best === id ? 0 : best;
}

/** Spare marks of the same kind. */
export const getStarSignNum = (id: number): number =>
  spareMarks().filter((other) => markOf(other).starMarkId === markOf(id).starMarkId).length;

/** Copies that the next level takes. */
export const getUpStarNum = (level: number): number => DataCfg.starMarkUpgrades[level]?.strongPotion ?? 0;

/**
 * A level without a cost row needs 0 copies, which counts as no upgrade rather than a free one.
 */
function isUpStar(id: number): boolean {
  const { level } = markOf(id);
  const needed = getUpStarNum(level);
  return needed > 0 && level < kindOf(id).starSignLevelMax && getStarSignNum(id) >= needed;
}

export function getStarPosRed(slot: Slot): { redDot: boolean; starState: ECellState } {
  const { type, pos, id } = slot;
  if (!id) {
    const fits = isActivation(type, pos) > 0;
    return { redDot: fits, starState: fits ? ECellState.activation : ECellState.notHave };
  }
  // Comes before the upgrade: while a better spare lies ready, the slot proposes that one.
  if (isReplace(slot)) return { redDot: true, starState: ECellState.replace };
  return { redDot: isUpStar(id), starState: ECellState.up };
}

export const slotsOf = (type: number): Slot[] =>
  GameData.StarSignData.starSign[type]!.marks.map((id, i) => ({ type, pos: i + 1, id }));

/** The poorest of the six marks; 0 while one is missing. */
export const getMinStarMain = (type: number): number =>
  Math.min(5, ...slotsOf(type).map(({ id }) => (id ? kindOf(id).starSignQuality : 0)));

/**
 * The filter makes a new array, so sorting leaves the shared table as it is.
 */
export const getLineData = (type: number): StarLinksRow[] =>
  DataCfg.starLinks.filter((row) => row.starSignType === type).sort((a, b) => a.starSignQuality - b.starSignQuality);

/** How high the sign may rise now, and at last. */
export function levelCaps(type: number): { now: number; last: number } {
  const rows = getLineData(type);
  // Without a row for the poorest quality, as may happen while a place is empty, the lowest row
  // applies.
  const now = rows.find((row) => row.starSignQuality === getMinStarMain(type)) ?? rows[0];
  return { now: now?.suitStarSign ?? 0, last: rows.at(-1)?.suitStarSign ?? 0 };
}

export function markValue(kind: StarMarksRow, index: number, level: number): number {
  // Level 0 adds nothing and level n reads row n - 1, the same row that holds the cost of reaching
  // it. A base of 101 with an addition of 0.5 gives 151.5, cut to 151.
  const more = level > 0 ? (DataCfg.starMarkUpgrades[level - 1]?.attributeAdd ?? 0) : 0;
  return Math.floor(kind.attributeNum[index]! * (1 + more));
}

/**
 * Signs count from 1, rows from 0. A sign without a row gets an infinite level and so never opens.
 */
export const signUnlockLevel = (type: number): number =>
  DataCfg.starSignUnlocks[type - 1]?.statueLevel ?? Number.POSITIVE_INFINITY;
export const isSignOpen = (type: number): boolean => GameData.StatueData.statueLevel >= signUnlockLevel(type);

export function canPayLevel(type: number): boolean {
  const { full, upgradeCost } = GameData.StarSignData.starSign[type]!;
  return !full && DataProxy.getResourceCnt(ResourceType.StarCrystal) >= upgradeCost;
}

/**
 * A locked sign has no dot, whatever could be paid or placed in it.
 */
export const hasSignDot = (type: number): boolean =>
  isSignOpen(type) && (canPayLevel(type) || slotsOf(type).some((slot) => getStarPosRed(slot).redDot));

export interface MarkGroup {
  kind: string;
  level: number;
  keyList: number[];
}

/** Marks that may be dismantled, equal ones together. */
export function getStarDecomposable(): MarkGroup[] {
  const groups = new Map<string, MarkGroup>();
  for (const [id, { starMarkId, level, decomposeAble }] of Object.entries(GameData.StarSignData.starMark ?? {})) {
    if (!decomposeAble) continue;
    // Both parts matter, as the level changes the yield: kind 12 at levels 0 and 1 makes two
    // groups, "12_level_0" and "12_level_1".
    const key = `${starMarkId}_level_${level}`;
    const group = groups.get(key) ?? { kind: String(starMarkId), level, keyList: [] };
    group.keyList.push(Number(id));
    groups.set(key, group);
  }
  // Goods without an entry count as 0; groups with equal values keep the order in which they were
  // found.
  const sort = ({ kind }: MarkGroup) => DataProxy.getGoodCfg(kind)?.sort ?? 0;
  return [...groups.values()].sort((a, b) => sort(a) - sort(b));
}

/**
 * Each mark yields its base amount once, and once more per level: base 10, level 2 and 3 marks
 * give 10 * 3 * 3 = 90. An unknown kind yields 0.
 */
export const crystalsOf = ({ kind, level, keyList }: MarkGroup): number =>
  (DataCfg.starMarks[kind]?.decomposeNum ?? 0) * (level + 1) * keyList.length;
