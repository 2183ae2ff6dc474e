/** The rules of the cave: a floor has 36 cells, six to a row, and everything derives from what the server last said. */
import { paths } from '../../../common/picturePaths';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import {
  ELKDigEventType as Dig,
  ELKDigCellType,
  ResourceType,
  ResourceDigCellType as Tool,
} from '../../../data/GameEnum';
import type { LinkageDigEventsRow, LinkageDigScoreRewardsRow } from '../../../data/tables';

export const SIDE = 6;
const CELLS = SIDE * SIDE;
const THEMES = 6;

/** What the windows of the cave tell each other while they are open. */
export const digShared = {
  /** The buff tapped among those to choose from; 0 for none. */
  mBuffReplace: 0,
  /** The hard caves were cleared just now. */
  mIsPass: false,
};

export interface CellState {
  cellType: ELKDigCellType;
  /** Null while covered. */
  eventType: number | null;
  haveLock: boolean;
}

const dig = () => GameData.lkDigData;

// Cells

export const checkCell = (cell: number): boolean => cell >= 0 && cell < CELLS && !dig().opened?.[cell];

const onLeft = (cell: number) => cell % SIDE !== 0;
const onRight = (cell: number) => (cell + 1) % SIDE !== 0;
const beside = (cell: number) => [
  ...[cell - SIDE, cell + SIDE],
  ...(onLeft(cell) ? [cell - 1] : []),
  ...(onRight(cell) ? [cell + 1] : []),
];
const around = (cell: number) => [
  ...beside(cell),
  ...(onLeft(cell) ? [cell - SIDE - 1, cell + SIDE - 1] : []),
  ...(onRight(cell) ? [cell - SIDE + 1, cell + SIDE + 1] : []),
];
const covered = (cells: number[]) => [...new Set(cells.filter(checkCell))].sort((a, b) => a - b);

export const getCanOpenCellId = (): number[] =>
  covered(
    Object.keys(dig().opened ?? {})
      .map(Number)
      .flatMap(beside),
  );

/** Monsters guard the cells around them until they are beaten. */
export function getHaveLockCellId(): number[] {
  const { event = [], bGot, pass } = dig();
  const guards = (code: number, cell: number) =>
    (code === Dig.OrdinaryMonster && !bGot?.[cell]) || (code === Dig.EliteMonster && !pass);
  return covered(event.flatMap((code, cell) => (guards(code, cell) ? around(cell) : [])));
}

export function getMapCellData(cell: number): CellState {
  const { opened, event } = dig();
  if (opened?.[cell]) return { cellType: ELKDigCellType.open, eventType: event[cell] ?? 0, haveLock: false };
  const cellType = getCanOpenCellId().includes(cell) ? ELKDigCellType.canOPen : ELKDigCellType.noOpen;
  return { cellType, eventType: null, haveLock: getHaveLockCellId().includes(cell) };
}

export const hasKey = (): boolean => !!dig().pass && !!dig().bGot?.[dig().elite];

/** Nothing that one could still pick up lies on the floor. */
export function checkPickReward(): boolean {
  const { bRewards = {}, bGot = {}, event = [] } = dig();
  const picked: number[] = [Dig.PowerBig, Dig.PowerSmall, Dig.TokenBig, Dig.TokenSmall];
  return (
    Object.keys(bRewards).every((cell) => bGot[cell]) &&
    event.every((code, cell) => !picked.includes(code) || bGot[cell])
  );
}

// Looks

export interface CellLook {
  picture: string;
  /** Stands on it. */
  top?: string;
  badge?: string;
  /** Light behind it. */
  glow?: number;
  /** What the door does. */
  door?: 'init' | 'show';
}

/** Fresh and used up. */
const supplies: Partial<Record<number, readonly [string, string]>> = {
  [Dig.PowerBig]: [Tool.Drug1, Tool.DrugOpen1],
  [Dig.PowerSmall]: [Tool.Drug2, Tool.DrugOpen2],
  [Dig.TokenBig]: [Tool.Jar1, Tool.JarOpen1],
  [Dig.TokenSmall]: [Tool.Jar2, Tool.JarOpen2],
};
const chests: Partial<Record<number, readonly [closed: string, open: string]>> = {
  [Dig.Box1]: [Tool.Box1, Tool.BoxOpen1],
  [Dig.Box2]: [Tool.Box2, Tool.BoxOpen2],
  [Dig.Box3]: [Tool.Box3, Tool.BoxOpen3],
};
const shrines: Partial<Record<number, readonly [stage: string, statue: string]>> = {
  [Dig.Buff1]: [Tool.StageSpeed, Tool.TopSpeed],
  [Dig.Buff2]: [Tool.StageBreak, Tool.TopBreak],
  [Dig.Buff3]: [Tool.StageDodge, Tool.TopDodge],
  [Dig.Buff4]: [Tool.StageBlock, Tool.TopBlock],
};
const bagLights: Record<string, number> = {
  [ResourceType.BlueBag]: 0x6fb8ff,
  [ResourceType.PurpleBag]: 0xc58aff,
  [ResourceType.OrangeBag]: 0xffb454,
  [ResourceType.AllBag]: 0xfff3a8,
};

/** Beasts are dark, and so is the cave. */
const MONSTER_LIGHT = 0xff8a5c;
const ELITE_LIGHT = 0xffd75c;

const tool = paths.getLKDigCellIcon;
export const isChest = (code: number): boolean => code in chests;
export const isShrine = (code: number): boolean => code in shrines;
export const openChest = (code: number): string => tool(chests[code]![1]);
export const shrineLook = (code: number): CellLook => ({
  picture: tool(shrines[code]![0]),
  top: tool(shrines[code]![1]),
});

/** What an opened chest holds. */
export function rewardIn(cell: number): { key: string; amount: number } | null {
  const [entry] = Object.entries(dig().bRewards?.[cell] ?? {});
  if (!entry) return null;
  const [name, amount] = entry;
  // What follows the underscore may belong to the item's own key, as in "gold_2".
  return { key: DataProxy.getGoodCfg(name) ? name : name.split('_')[0]!, amount };
}

/** Null for covered and for bare cells. */
export function getCellLook(cell: number): CellLook | null {
  const { opened, event, bGot, monster, pass } = dig();
  const code = event[cell] ?? 0;
  const isUsed = !!bGot?.[cell];
  if (!opened?.[cell]) return null;
  if (supplies[code]) return { picture: tool(supplies[code][isUsed ? 1 : 0]) };
  if (shrines[code]) return isUsed ? { picture: tool(Tool.StageNull) } : shrineLook(code);
  if (code === Dig.Door) {
    return hasKey() ? { picture: '', door: 'show' } : { picture: '', door: 'init', badge: tool('door_lock') };
  }
  if (isUsed) return null;
  if (chests[code]) {
    const reward = rewardIn(cell);
    if (!reward) return { picture: tool(chests[code][0]) };
    return { picture: paths.getItemIcon(reward.key), glow: bagLights[reward.key] };
  }
  if (code === Dig.StrengthenBuff) return { picture: tool(Tool.StrengthenBuff), badge: 'images/kit/arrow_up' };
  if (code === Dig.EliteMonster && pass) return { picture: tool(Tool.Key) };
  const hero = monster?.[cell];
  if (!hero) return null;
  const isElite = code === Dig.EliteMonster;
  return {
    picture: paths.getHeroHeadIcon(hero),
    badge: isElite ? tool(Tool.Import) : undefined,
    glow: isElite ? ELITE_LIGHT : MONSTER_LIGHT,
  };
}

// Rows

export const getEventData = (code: number): LinkageDigEventsRow | null =>
  DataCfg.linkageDigEvents.find(({ eventID }) => eventID === code) ?? null;

/** The themed map in play, from 1. */
export const getMapType = (): number =>
  Math.min(THEMES, GameData.linkageData?.linkage?.round || GameData.lkDigData?.round || 1);

export const getRewardData = (): LinkageDigScoreRewardsRow[] =>
  DataCfg.linkageDigScoreRewards.filter(({ timeNum }) => timeNum === getMapType());

export interface OwnedBuff {
  buffId: number;
  star: number;
}

/** Blessings that were bought, and buffs that were chosen: those with most stars first. */
export function getBuffData(): { buyBuff: OwnedBuff[]; selectBuff: OwnedBuff[] } {
  const blessings = Object.keys(shrines).map((code) => getEventData(Number(code))!.buffID);
  const owned = Object.entries(dig().buff ?? {}).map(([id, star]) => ({ buffId: Number(id), star }));
  const isBlessing = ({ buffId }: OwnedBuff) => blessings.includes(buffId);
  return {
    buyBuff: owned.filter(isBlessing),
    selectBuff: owned.filter((buff) => !isBlessing(buff)).sort((a, b) => b.star - a.star),
  };
}

export const starOf = (buffId: number): number => dig().buff?.[buffId] ?? 0;
export const buffRow = (buffId: number, star: number) => DataProxy.getExploreBuffsCfgByIdLv(buffId, star) ?? null;
/** Coins for the next star; null at the top. */
export const starPrice = (star: number): number | null =>
  DataCfg.linkageDigBuffLevels[star] ? DataCfg.linkageDigBuffLevels[star - 1]!.upgradeNeed : null;
