import { DataProxy } from './DataProxy';
import { GameData } from './GameData';
import { Global } from './Global';
import { type GlyphItem, type RewardItem, transGlaphysDataToList, transResObjToList } from './rewards';
import type { GoodsCfgsRow } from './tables';

/** Tabs of the bag; a goods row's `displayGoods` names its own. */
export enum ItemDisplayType {
  Prop = 1,
  Fragment,
  Glyphs,
}

export interface BagItemRecord extends RewardItem {
  isDot: boolean;
}

/** Places in which an item's dot shows: its cell, also its tab, also the bag's button. */
export enum BagDot {
  Cell = 1,
  Tab,
  Button,
}

const COMPOSED = 2;
const GLYPHS_TO_MERGE = 10;
const HIGHEST_MERGED_QUALITY = 2;

const canCompose = ({ type, num }: RewardItem, row: GoodsCfgsRow) =>
  row.boxType === COMPOSED && num >= (DataProxy.getComposeGoodsCfg(type)?.itemNeedNum ?? Infinity);

/** The first look into the bag puts out the dots that disappear. */
const isDotLit = ({ redType = 0, redDisappear }: GoodsCfgsRow) =>
  redType > 0 && (!redDisappear || !!Global.isBagRedDisappear[redType]);

const callsPlayer = (item: RewardItem, row: GoodsCfgsRow, place: BagDot) =>
  row.boxType === COMPOSED ? canCompose(item, row) : (row.redType ?? 0) >= place && isDotLit(row);

/** What the player holds for a tab of things, in the order of the tab. */
export function bagItems(tab: ItemDisplayType.Prop | ItemDisplayType.Fragment): BagItemRecord[] {
  return transResObjToList(GameData.ResourceData, false)
    .filter(({ type, num }) => num > 0 && DataProxy.getGoodCfg(type)?.displayGoods === tab)
    .map((item) => ({ ...item, isDot: callsPlayer(item, DataProxy.getGoodCfg(item.type)!, BagDot.Cell) }));
}

export const bagGlyphs = (): GlyphItem[] => transGlaphysDataToList({ excludeWorn: true }, 'byGoods');

/** Ten glyphs of one low quality in a row can be merged. */
function canMergeGlyphs(): boolean {
  let run = 0;
  let last = 0;
  for (const { quality } of bagGlyphs()) {
    run = quality === last ? run + 1 : 1;
    last = quality;
    if (run >= GLYPHS_TO_MERGE && quality <= HIGHEST_MERGED_QUALITY) return true;
  }
  return false;
}

/** Whether a tab holds something that asks for the player as far out as `place`. */
export function isBagTabRed(tab: ItemDisplayType, place = BagDot.Tab): boolean {
  if (tab === ItemDisplayType.Glyphs) return canMergeGlyphs();
  return bagItems(tab).some((item) => callsPlayer(item, DataProxy.getGoodCfg(item.type)!, place));
}
