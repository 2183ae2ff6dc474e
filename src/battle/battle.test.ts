import { beforeAll, expect, it } from 'vitest';
import { DataCfg } from '../data/DataCfg';
import { playBattle, playRandomBattles } from './randomBattles';
import { sampleTables } from './sampleRows';
import { field } from './testKit';

beforeAll(() => {
  field([]);
  Object.assign(DataCfg, sampleTables);
});

it('lets everything in the tables take part, soundly and to an end', () => {
  const { unused, errors, stuck, undecided } = playRandomBattles(200, { seed: 4 });
  expect({ unused, errors, stuck, undecided }).toEqual({ unused: {}, errors: [], stuck: 0, undecided: 0 });
}, 60_000);

it('repeats itself to the letter for the same seed, troops and frames', () => {
  const troop = (from: number) => [0, 1, 2, 3, 4].map((i) => ({ heroId: from + i }));
  const record = (seed: number) => JSON.stringify(playBattle([troop(1), troop(12)], { seed }).battle.battleData);
  const first = record(7);
  expect(record(7) === first).toBe(true);
  expect(record(8) === first).toBe(false);
});
