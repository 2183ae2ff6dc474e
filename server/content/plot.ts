/*
 * Builds the tables of a scripted fight in two sessions and the talk that goes with it. The
 * legends are copies of ordinary heroes under ids a hundred times as large, and their energies and
 * fight rows use the same ids. The dialogue keeps the plain ids.
 */
import type { HeroRow, PlotDialoguesRow, PlotEnemysRow, PlotHerosRow } from '../../src/data/tables';
import { heroRow } from './heroes';
import { roster } from './roster';

/** The heroes of old in their best days: they fight under numbers of their own. */
const legends = [101, 108, 305, 207, 401];
/**
 * Hero 101 becomes 10100, clear of the enemies at 10001 to 10010.
 */
const LEGEND = 100;
export const plotHeroes: HeroRow[] = legends.map((id) => ({ ...heroRow(id)!, uuid: id * LEGEND }));

export const plotEnergies = roster.heroSkillEnergies
  .filter(({ heroId }) => legends.includes(heroId))
  .map((row) => ({ ...row, heroId: row.heroId * LEGEND }));

type Fighter = [id: number, attack: number, life: number];

/**
 * The one attack number fills both damage columns, and the names and numbers must stay in step.
 */
const row = (fightSession: number, [heroId, attack, life]: Fighter): PlotHerosRow => ({
  fightSession,
  heroId,
  star: 15,
  quality: 4,
  attributeAddition: ['physicsDamage', 'magicDamage', 'life', 'movingSpeed'],
  attributeAdditionNum: [attack, attack, life, 0],
  attributeReduce: [],
  attributeReduceNum: [],
});

export const plotHeros: PlotHerosRow[] = [
  ...legends.map((id) => row(1, [id * LEGEND, 220, 6000])),
  ...legends.map((id) => row(2, [id * LEGEND, 120, 2000])),
];

/** The first wave can be beaten, the second one can't. */
export const plotEnemys: PlotEnemysRow[] = [
  ...([10_001, 10_002, 10_003, 10_004, 10_005] as const).map((id) => row(1, [id, 40, 14_000])),
  ...([10_006, 10_007, 10_008, 10_009, 10_010] as const).map((id) => row(2, [id, 420, 30_000])),
];

const WICK = 0;
/**
 * Names follow the order of `legends`; reordering that list changes who speaks.
 */
const [TOBIN, GRETA, EMBER, GUNNAR, LUMEN] = legends as [number, number, number, number, number];
const speakers = [WICK, LUMEN, TOBIN, GRETA, EMBER, GUNNAR, LUMEN, TOBIN, EMBER, LUMEN, WICK, LUMEN, TOBIN, WICK];
export const plotDialogues: PlotDialoguesRow[] = speakers.map((dialogueId, i) => ({
  id: i + 1,
  dialogueId,
  dialogueText: `PLOT_TALK_${i + 1}`,
  image: i % 2,
}));
