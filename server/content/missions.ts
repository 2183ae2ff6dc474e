import { GotoType } from '../../src/data/GameEnum';
import type { TextKey } from '../../src/module/i18n/TextKey';
import { Deed, type DeedId } from './deeds';
import { upTo } from './series';
import { CHAPTERS, DIFFICULTIES, STAGES_PER_CHAPTER } from './stages';

/** Something to reach, counted from the player's first day on. */
export interface Goal {
  kind: keyof typeof missionKinds;
  values: number[];
}

/** A main task. They come one after another; what was done before a task came counts for it. */
export interface Mission extends Goal {
  reward: [key: string, amount: number];
}

/** What kinds of main tasks there are; those without a deed look at the player instead. */
export const missionKinds = {
  battle_chapter: { text: 'NOVICE_1', jump: GotoType.ChapterFight },
  level_up: { text: 'NOVICE_3', jump: GotoType.Hero, deed: Deed.heroLevel },
  star_up: { text: 'NOVICE_4', jump: GotoType.HeroTalent, deed: Deed.heroStar },
  recruit: { text: 'NOVICE_7', jump: GotoType.Recruit, deed: Deed.recruit },
  senior_recruit: { text: 'NOVICE_8', jump: GotoType.Recruit, deed: Deed.seniorRecruit },
  tower: { text: 'NOVICE_9', jump: GotoType.Tower },
  arena: { text: 'NOVICE_11', jump: GotoType.Arena, deed: Deed.arena },
  hangup: { text: 'NOVICE_12', jump: GotoType.HangUp, deed: Deed.idleClaim },
  quick_hangup: { text: 'NOVICE_13', jump: GotoType.HangUp, deed: Deed.quickPatrol },
  honor_level: { text: 'NOVICE_14', jump: GotoType.Honor },
  role_level: { text: 'NOVICE_15', jump: GotoType.ChapterFight },
  hero_level: { text: 'NOVICE_16', jump: GotoType.Hero },
  hero_count: { text: 'NOVICE_17', jump: GotoType.Recruit },
  equip_level: { text: 'NOVICE_19', jump: GotoType.Hero, deed: Deed.equipment },
  trials: { text: 'NOVICE_25', jump: GotoType.Trials, deed: Deed.trial },
} satisfies Record<string, { text: TextKey; jump: GotoType; deed?: DeedId }>;

/** The first road, step by step: every new thing is asked for once, soon after it opens. */
const firstRoad: Mission[] = [
  { kind: 'battle_chapter', values: [1, 1, 3], reward: ['recruitRoll', 2] },
  { kind: 'senior_recruit', values: [1], reward: ['gold', 1500] },
  { kind: 'hero_level', values: [6], reward: ['exp', 1500] },
  { kind: 'battle_chapter', values: [1, 1, 5], reward: ['diamond', 100] },
  { kind: 'hero_count', values: [5], reward: ['exp', 2000] },
  { kind: 'quick_hangup', values: [1], reward: ['recruitRoll', 1] },
  { kind: 'battle_chapter', values: [1, 1, 8], reward: ['coinMinting', 300] },
  { kind: 'trials', values: [1], reward: ['gold', 4000] },
  { kind: 'hero_level', values: [10], reward: ['coinMinting', 400] },
  { kind: 'equip_level', values: [3], reward: ['diamond', 100] },
  // What the next one asks for.
  { kind: 'battle_chapter', values: [1, 1, 10], reward: ['shareDebris3', 10] },
  { kind: 'star_up', values: [1], reward: ['recruitRoll', 2] },
  { kind: 'battle_chapter', values: [1, 2, 3], reward: ['towerRoll', 5] },
  { kind: 'tower', values: [3], reward: ['diamond', 100] },
  { kind: 'battle_chapter', values: [1, 2, 5], reward: ['arenaTicket', 5] },
  { kind: 'arena', values: [2], reward: ['diamond', 100] },
  { kind: 'role_level', values: [10], reward: ['exp_2', 2] },
  { kind: 'battle_chapter', values: [1, 2, 10], reward: ['recruitRoll', 3] },
];

/** Later chapters: half way, a hero's growth, and the end of the chapter. */
const laterRoad: Mission[] = upTo(DIFFICULTIES).flatMap((difficulty) =>
  upTo(CHAPTERS)
    .filter((chapter) => difficulty > 1 || chapter > 2)
    .flatMap((chapter): Mission[] => {
      const before = (difficulty - 1) * CHAPTERS + chapter;
      return [
        { kind: 'battle_chapter', values: [difficulty, chapter, STAGES_PER_CHAPTER / 2], reward: ['diamond', 60] },
        { kind: 'hero_level', values: [Math.min(240, 10 + 5 * before)], reward: ['exp_2', 1] },
        { kind: 'battle_chapter', values: [difficulty, chapter, STAGES_PER_CHAPTER], reward: ['recruitRoll', 2] },
      ];
    }),
);

export const missions = [...firstRoad, ...laterRoad];
