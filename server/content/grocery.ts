import type { Amounts } from '../../src/data/state';
import type { DailyDealSlotsRow, GuildShopsRow, SanctumShopsRow } from '../../src/data/tables';

/** Kinds of slots: a gift, a box for a video, and goods for diamonds. */
export const Slot = { free: 1, video: 2, goods: 3 } as const;
export const VIDEO_PAUSE_SECONDS = 1800;
export const VIDEOS_A_DAY = 3;
/** How often goods can be bought between two refreshes. */
export const STOCK = 5;

/** What a video box may hold: always, and by chance. */
interface Box {
  always: Amounts;
  perhaps: Record<string, [amount: number, chance: number]>;
}
const boxes: Box[] = [
  { always: { fragment_103: 2 }, perhaps: { recruitRoll: [1, 0.25], shareDebris2: [1, 0.3] } },
  { always: { gold_1: 1 }, perhaps: { coinMinting1: [1, 0.5], diamond: [30, 0.4] } },
  { always: { exp_1: 1 }, perhaps: { coinMinting1: [2, 0.4], shareDebris1: [3, 0.4] } },
];

const plain = { icon: '', typeIcon2: [], typeNumber2: [], randomProbability: [], typeName2: '', typeDescription2: '' };

const slots: DailyDealSlotsRow[] = [
  { ...plain, id: 1, positionId: 1, positionType: Slot.free },
  ...boxes.map(({ always, perhaps }, i) => ({
    id: i + 2,
    positionId: i + 2,
    positionType: Slot.video,
    // The first box is the gift of the day.
    icon: String(i + 2),
    typeIcon2: [...Object.keys(always), ...Object.keys(perhaps)],
    typeNumber2: [...Object.values(always), ...Object.values(perhaps).map(([amount]) => amount)],
    randomProbability: [...Object.values(always).map(() => 1), ...Object.values(perhaps).map(([, chance]) => chance)],
    typeName2: `ZHD_MRJX_BOX_${i + 1}`,
    typeDescription2: `ZHD_MRJX_INFO_${i + 1}`,
  })),
  ...[5, 6, 7, 8].map((id) => ({ ...plain, id, positionId: id, positionType: Slot.goods })),
];
/** The document holds this one as a record. */
export const dailyDealSlots: Record<string, DailyDealSlotsRow> = Object.fromEntries(slots.map((row) => [row.id, row]));

export const freeBox: Amounts = { diamond: 20, bread: 5 };
/** Goods that a slot may offer on a day, with their full price in diamonds. */
export const goods: [key: string, amount: number, price: number][] = [
  ['recruitRoll', 1, 240],
  ['exp_2', 1, 90],
  ['gold_2', 1, 90],
  ['coinMinting2', 1, 120],
  ['shareDebris2', 5, 100],
  ['shareDebris3', 3, 180],
  ['towerRoll', 3, 90],
  ['strongPotion', 5, 60],
  ['speedReel', 5, 40],
];
export const discounts = [1, 0.9, 0.8, 0.6, 0.5];

const coinShop = (lines: [itmeID: string, number: number, exchangeNumber: number][]) =>
  lines.map(([itmeID, number, exchangeNumber]) => ({ itmeID, number, exchangeNumber }));

export const sanctumShops: SanctumShopsRow[] = coinShop([
  ['shareDebris3', 2, 80],
  ['shareDebris2', 4, 60],
  ['recruitRoll', 1, 100],
  ['succinctStone', 1, 50],
  ['tieStone', 1, 90],
  ['exp_2', 1, 40],
  ['glyphs_8', 1, 120],
  ['strongPotion', 5, 40],
  ['shareDebris', 2, 150],
]);
export const guildShops: GuildShopsRow[] = coinShop([
  ['shareDebris3', 2, 100],
  ['shareDebris1', 6, 40],
  ['recruitRoll', 1, 120],
  ['coinMinting2', 1, 60],
  ['gold_2', 1, 40],
  ['displaceStone', 1, 200],
  ['holyLight', 2, 80],
  ['shareDebris', 2, 150],
]);
