import { UnlockCondition } from '../../src/data/GameEnum';
import type { Amounts } from '../../src/data/state';
import type { BarrierConfigsRow, Unlock } from '../../src/data/tables';
import { tidy, upTo } from './series';

export const DIFFICULTIES = 6;
export const CHAPTERS = 10;
export const STAGES_PER_CHAPTER = 10;
export const STAGES_PER_DIFFICULTY = CHAPTERS * STAGES_PER_CHAPTER;
export const LAST_STAGE = DIFFICULTIES * STAGES_PER_DIFFICULTY;

export interface Enemy {
  uuid: number;
  level: number;
  star: number;
  quality: number;
  /** Multiple of attack and life; a boss has more of both. */
  strength: number;
}

export interface Stage {
  id: number;
  difficulty: number;
  chapter: number;
  /** Place within the chapter. */
  place: number;
  /** One list of enemies for each sub-stage. */
  battles: Enemy[][];
  rewards: Amounts;
}

/** Who waits in each chapter: the common crowd, and whom it follows. Crews who work well together have less `might`. */
const crews: { crowd: number[]; boss: number; might?: number }[] = [
  { crowd: [10001, 10001, 10003], boss: 10002 },
  { crowd: [10002, 10003, 10001], boss: 10004 },
  { crowd: [10004, 10005, 10002], boss: 10009 },
  { crowd: [10008, 10003, 10001], boss: 10007 },
  { crowd: [10007, 10005, 10001], boss: 10009 },
  { crowd: [10004, 10006, 10005], boss: 10010, might: 0.83 },
  { crowd: [10008, 10005, 10007], boss: 10006 },
  { crowd: [10002, 10003, 10004], boss: 10008 },
  { crowd: [10004, 10005, 10006], boss: 10010, might: 0.95 },
  { crowd: [10007, 10005, 10004], boss: 10010 },
];
const BOSS_BODY = 1.5;

/** Every fifth stage has a boss. */
const isBossStage = (place: number) => place % 5 === 0;

/**
 * Monsters have to make do with their level, and so are as much stronger than heroes of it as these are by what players
 * gather for them. The first two chapters forgive nearly everything.
 */
const toughness = (id: number) => Math.min(0.46 + id ** 2 / 1000, 1.7);

/**
 * Later bosses take two or three troops, one after another. His own comes last; what marches before it, from the second
 * last on, is for heroes whom the player had less to give.
 */
const vanguard = [1, 0.3, 0.25];
/** With three troops to fill, the best heroes do not all stand before the boss. */
const BEHIND_TWO = 0.74;

/** Where the best heroes share several battles, a boss who stands out beats troops of more power than his own. */
const bossMight = (place: number, subStages: number): number =>
  (subStages > 1 ? 1.15 : 1.3) + (place === STAGES_PER_CHAPTER ? 0.1 : 0);

function battlesOf(id: number, chapter: number, place: number): Enemy[][] {
  const subStages = isBossStage(place) ? Math.min(3, 1 + Math.floor(id / 60)) : 1;
  const crowdSize = Math.min(5, 2 + Math.floor((id - 1) / 2));
  const { crowd, boss, might = 1 } = crews[chapter - 1]!;
  const grown = {
    level: Math.round(1 + 0.75 * (id - 1) ** 0.92),
    star: Math.min(15, Math.floor(id / 10)),
    quality: Math.min(3, Math.ceil(id / STAGES_PER_DIFFICULTY)),
    strength: toughness(id) * might * (subStages > 2 ? BEHIND_TWO : 1),
  };
  return upTo(subStages).map((small) => {
    const strength = grown.strength * vanguard[subStages - small]!;
    const enemies = upTo(crowdSize).map((seat) => ({
      ...grown,
      strength,
      uuid: crowd[(seat + place + small) % crowd.length]!,
    }));
    if (isBossStage(place) && small === subStages) {
      enemies[0] = { ...grown, uuid: boss, strength: strength * bossMight(place, subStages) };
    }
    return enemies;
  });
}

/** Heroes and scrolls that wait on the first road. */
const gifts: Record<number, Amounts> = {
  2: { hero_306: 1 },
  4: { recruitRoll: 1 },
  6: { hero_102: 1 },
  8: { recruitRoll: 2 },
  10: { hero_108: 1, recruitRoll: 3 },
  15: { recruitRoll: 2 },
  20: { box2: 1, recruitRoll: 3 },
  30: { hero_205: 1 },
  50: { hero_311: 1 },
};

/** Who joins on the road sooner or later. */
export const companions: readonly number[] = Object.values(gifts)
  .flatMap(Object.keys)
  .flatMap((key) => (key.startsWith('hero_') ? Number(key.slice(5)) : []));

function rewardsOf(id: number, place: number): Amounts {
  const boss = isBossStage(place) ? 2 : 1;
  return {
    ...gifts[id],
    gold: tidy((90 + 22 * id ** 1.25) * boss),
    exp: tidy((110 + 26 * id ** 1.25) * boss),
    prestige: tidy((55 + 6 * id ** 1.1) * boss),
    coinMinting: tidy((60 + 8 * id) * boss),
    ...(isBossStage(place) ? { diamond: place === STAGES_PER_CHAPTER ? 100 : 30 } : {}),
  };
}

export const stages: Stage[] = upTo(LAST_STAGE).map((id) => {
  const difficulty = Math.ceil(id / STAGES_PER_DIFFICULTY);
  const chapter = Math.ceil((((id - 1) % STAGES_PER_DIFFICULTY) + 1) / STAGES_PER_CHAPTER);
  const place = ((id - 1) % STAGES_PER_CHAPTER) + 1;
  const battles = battlesOf(id, chapter, place);
  return { id, difficulty, chapter, place, battles, rewards: rewardsOf(id, place) };
});

export const stageOf = (id: number): Stage | undefined => stages[id - 1];
export const stageAt = (difficulty: number, chapter: number, place: number): number =>
  (difficulty - 1) * STAGES_PER_DIFFICULTY + (chapter - 1) * STAGES_PER_CHAPTER + place;

/** Rows are numbered by their stage, with the sub-stage as the last digit, so that they rise with the player's progress. */
const rowId = (stage: number, small = 1) => stage * 10 + small;

export const barrierConfigs: Record<number, BarrierConfigsRow[]> = Object.fromEntries(
  stages.map(({ id, difficulty, chapter, place, battles }) => [
    id,
    battles.map((enemies, i) => ({
      id: rowId(id, i + 1),
      chapter,
      map: `UI_MAP_${chapter}`,
      largeLevel: place,
      difficulty,
      sceneIcon: chapter,
      heroId: enemies.map((enemy) => enemy.uuid),
      bossBodyRatio: enemies.map((enemy) => (enemy.strength > enemies.at(-1)!.strength ? BOSS_BODY : 1)),
    })),
  ]),
);

/** Opens once a stage is cleared. */
export const afterStage = (difficulty: number, chapter: number, place: number): Unlock => ({
  unlockingCondition: UnlockCondition.Chapter,
  unlockingNum: rowId(stageAt(difficulty, chapter, place)),
  unlockingNum1: [difficulty, chapter, place],
});
export const fromTeamLevel = (level: number): Unlock => ({
  unlockingCondition: UnlockCondition.HonorLevel,
  unlockingNum: level,
  unlockingNum1: level,
});
export const fromServerDay = (days: number): Unlock => ({
  unlockingCondition: UnlockCondition.ServerDays,
  unlockingNum: days,
  unlockingNum1: days,
});
