/*
 * Builds the tables of three dungeons, found by kind: when each opens, what its levels pay and
 * whom the player meets there. The reward formulas run once at load, when `levelsOf` turns them
 * into fixed rows, whereas `trialEnemies` works out its five opponents at each call, from kind and
 * level alone. A new kind needs an entry in each record here, and the compiler does not ask for it
 * in those keyed by plain numbers.
 */
import { TrialsType } from '../../src/data/GameEnum';
import type { Amounts } from '../../src/data/state';
import type { DungeonLevelRow, FamUnlocksRow, Unlock } from '../../src/data/tables';
import { tidy, upTo } from './series';
import { afterStage, type Enemy, fromTeamLevel } from './stages';

export const TRIALS_A_DAY = 2;
/** Diamonds of the attempts that can be bought in a day, one after another. */
export const attemptPrices = [30, 50, 80];

const TOP_LEVEL = 40;

const dungeon = (copyType: TrialsType, name: number, show: string[], unlock: Unlock): FamUnlocksRow => ({
  id: copyType,
  copyType,
  key: `UI_FUNCTION_${name}`,
  unlockCondition: unlock.unlockingCondition,
  unlockNum: unlock.unlockingNum,
  unlockNum1: unlock.unlockingNum1,
  open: [0],
  show,
  buyDiamond: attemptPrices,
});

export const famUnlocks: FamUnlocksRow[] = [
  dungeon(TrialsType.Exp, 18, ['exp', 'exp_1'], afterStage(1, 1, 8)),
  dungeon(TrialsType.Fragment, 19, ['shareDebris1', 'shareDebris2', 'shareDebris3'], afterStage(1, 2, 8)),
  dungeon(TrialsType.Glyphs, 22, ['glyphs_1', 'glyphs_6', 'glyphs_11'], fromTeamLevel(20)),
];

const rewards: Record<TrialsType, (level: number) => Amounts> = {
  [TrialsType.Exp]: (level) => ({
    exp: tidy(1500 + 1800 * level ** 1.35),
    gold: tidy(900 + 1200 * level ** 1.35),
    coinMinting: tidy(100 + 200 * level),
  }),
  [TrialsType.Fragment]: (level) => ({
    shareDebris1: 3 + Math.floor(level / 3),
    ...(level >= 4 ? { shareDebris2: 1 + Math.floor(level / 3) } : {}),
    ...(level >= 8 ? { shareDebris3: Math.floor(level / 8), shareDebris: 1 + Math.floor(level / 8) } : {}),
  }),
  /** Runes of the quality that the level has reached, one of each kind in turn; later on the lesser ones get better, too. */
  [TrialsType.Glyphs]: (level) => {
    // Each kind of rune takes five numbers in a row. Level 9 has remainder 1 and quality 2, so it
    // pays glyphs_7, beside glyphs_11 of the next kind.
    const quality = Math.min(4, 1 + Math.floor(level / 8));
    // Stays at 1 up to level 29 and reaches 4 at level 40. It has no upper limit of its own: at
    // level 50 it would be 6 and name a rune of another kind, so mind this when raising
    // `TOP_LEVEL`.
    const second = Math.max(1, Math.floor(level / 5) - 4);
    return { [`glyphs_${5 * (level % 4) + quality}`]: 2, [`glyphs_${5 * ((level + 1) % 4) + second}`]: 2 };
  },
};

/** The landscape on each dungeon's card. */
const places: Record<TrialsType, number> = { [TrialsType.Exp]: 5, [TrialsType.Fragment]: 7, [TrialsType.Glyphs]: 3 };

const levelsOf = (kind: TrialsType): DungeonLevelRow[] =>
  upTo(TOP_LEVEL).map((id) => {
    const level = rewards[kind](id);
    // Keys and values come from one object in the same order, so `showNum[i]` is the amount of
    // `show[i]`.
    return { id, show: Object.keys(level), showNum: Object.values(level), mapName: places[kind] };
  });

export const famExps = levelsOf(TrialsType.Exp);
export const famFragments = levelsOf(TrialsType.Fragment);
export const famGlyphs = levelsOf(TrialsType.Glyphs);
export const trialLevels: Record<number, DungeonLevelRow[]> = {
  [TrialsType.Exp]: famExps,
  [TrialsType.Fragment]: famFragments,
  [TrialsType.Glyphs]: famGlyphs,
};

/** Each dungeon has its own crowd; those that open later meet stronger players. */
const crowds: Record<number, number[]> = {
  [TrialsType.Exp]: [10001, 10002, 10007],
  [TrialsType.Fragment]: [10006, 10004, 10003],
  [TrialsType.Glyphs]: [10009, 10005, 10008],
};

const toughness: Record<number, number> = {
  [TrialsType.Exp]: 1,
  [TrialsType.Fragment]: 1.05,
  [TrialsType.Glyphs]: 1.25,
};

/**
 * Strength stops growing at level 6, where 0.3 + 0.22 * 6 = 1.62 is cut to 1.45. Toughness comes
 * after the cut, so the runes' enemies still reach 1.8125.
 */
export const trialEnemies = (kind: number, level: number): Enemy[] =>
  upTo(5).map((seat) => ({
    uuid: crowds[kind]![seat % 3]!,
    level: 3 + 5 * level,
    star: Math.min(25, Math.floor(level / 3)),
    quality: Math.min(4, 1 + Math.floor(level / 10)),
    strength: Math.min(1.45, 0.3 + 0.22 * level) * toughness[kind]!,
  }));
