import type { Amounts } from '../../../src/data/state';
import type { SmithyOrderConfigRow } from '../../../src/data/tables';
import { stageAt } from '../stages';
import { Gear, type GearAttr, smithys } from './catch';

/** What a task of a fishery or of the gear counts. 5 and 9 are read by the client in their own way. */
export const Goal = {
  caught: 1,
  orders: 2,
  sold: 3,
  archive: 4,
  stage: 5,
  aquarium: 6,
  enhanced: 7,
  quality: 9,
} as const;
type GoalKind = keyof typeof Goal;

const goalTexts: Record<GoalKind, string> = {
  caught: 'DIAOYU_54',
  orders: 'DIAOYU_55',
  sold: 'DIAOYU_56',
  archive: 'DIAOYU_57',
  stage: 'DIAOYU_58',
  aquarium: 'DIAOYU_59',
  enhanced: 'DIAOYU_60',
  quality: 'DIAOYU_61',
};

/** A stage is named by chapter and place, everything else by its amount. */
const task = (uuid: number, [kind, amount, second]: Wanted): SmithyOrderConfigRow => {
  const shown = second === undefined ? [amount] : [amount, second];
  return {
    uuid,
    type: Goal[kind],
    desc: goalTexts[kind],
    typeNum: kind === 'stage' ? [stageAt(1, amount, second!)] : shown,
    typeNum1: shown,
  };
};
type Wanted = readonly [kind: GoalKind, amount: number, second?: number];

/** What opens each fishery after the first. */
const openings: Wanted[][] = [
  [
    ['caught', 20],
    ['orders', 2],
    ['stage', 2, 10],
  ],
  [
    ['caught', 80],
    ['archive', 25],
    ['stage', 3, 10],
  ],
  [
    ['quality', 12, 3],
    ['sold', 120],
    ['stage', 5, 10],
  ],
  [
    ['orders', 25],
    ['archive', 60],
    ['stage', 7, 10],
  ],
  [
    ['caught', 500],
    ['aquarium', 5],
    ['stage', 9, 10],
  ],
  [
    ['quality', 20, 4],
    ['enhanced', 100],
    ['archive', 110],
  ],
];

export const TIERS = 6;
export const LEVELS_PER_TIER = 10;
export const tools = [1, 2, 3, 4];

/** What lifts a tool out of each tier; the amounts suit the tier. */
const advances: Record<number, (tier: number) => Wanted> = {
  1: (tier) => ['caught', 40 * tier ** 2],
  2: (tier) => ['orders', 3 * tier ** 2],
  3: (tier) => ['quality', 5 * tier, Math.min(4, 1 + tier)],
  4: (tier) => ['sold', 30 * tier ** 2],
};

const openingTask = (ground: number, place: number) => 100 + ground * 10 + place;
export const advanceTask = (tool: number, tier: number): number => 500 + tool * 10 + tier;

export const smithyOrders: SmithyOrderConfigRow[] = [
  ...openings.flatMap((wanted, i) => wanted.map((one, place) => task(openingTask(i + 2, place + 1), one))),
  ...tools.flatMap((tool) =>
    Array.from({ length: TIERS - 1 }, (_, i) => task(advanceTask(tool, i + 1), advances[tool]!(i + 1))),
  ),
];
export const taskRow = (uuid: number): SmithyOrderConfigRow => smithyOrders.find((row) => row.uuid === uuid)!;
export const openingTasks = (ground: number): SmithyOrderConfigRow[] =>
  smithyOrders.filter(({ uuid }) => Math.floor(uuid / 10) === 10 + ground);
export const GROUNDS = smithys.length;

/** What a tool gives for each of its levels; the later ones come with the tiers. */
const gifts: Record<number, [attr: GearAttr, perLevel: number, fromTier: number][]> = {
  1: [
    ['landing', 0.006, 1],
    ['size', 0.005, 1],
    ['large', 0.01, 2],
    ['eternal', 0.01, 4],
  ],
  2: [
    ['bite', 0.5, 1],
    ['being', 0.008, 1],
    ['medium', 0.008, 3],
    ['mythic', 0.008, 4],
  ],
  3: [
    ['elite', 0.012, 1],
    ['legend', 0.01, 1],
    ['mythic', 0.01, 3],
  ],
  4: [
    ['line', 0.008, 1],
    ['price', 0.006, 1],
    ['order', 0.006, 2],
    ['bread', 0.003, 4],
  ],
};

/** By attribute number. */
export function toolAttrs(tool: number, tier: number, level: number): Amounts {
  const steps = (tier - 1) * LEVELS_PER_TIER + level;
  const reached = gifts[tool]!.filter(([, , from]) => tier >= from);
  return Object.fromEntries(
    reached.map(([attr, perLevel, from]) => {
      const value = perLevel * (steps - (from - 1) * LEVELS_PER_TIER);
      return [Gear[attr], attr === 'bite' ? Math.ceil(value) : Number(value.toFixed(4))];
    }),
  );
}

export const upgradePrice = (tier: number, level: number): number => Math.round(12 * tier ** 1.7 * (1 + level / 5));

/** What refining may find, and how much a piece of each quality brings. */
export const refinable: GearAttr[] = [
  'landing',
  'line',
  'size',
  'price',
  'order',
  'elite',
  'legend',
  'mythic',
  'bread',
];
export const refinedValue = [0.01, 0.02, 0.035, 0.05, 0.08];
export const refineOdds = [0.4, 0.3, 0.18, 0.09, 0.03];
export const REFINED_LINES = 3;
