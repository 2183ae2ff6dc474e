import { expect, it } from 'vitest';
import { DataCfg } from '../data/DataCfg';
import { playRandomBattles } from './randomBattles';
import { sampleTables } from './sampleRows';
import { field } from './testKit';

it('lets everything in the tables take part, soundly and to an end', () => {
  field([]);
  Object.assign(DataCfg, sampleTables);
  const { battles, undecided, unused, errors, seconds, cpuSeconds } = playRandomBattles(400);
  console.log({ battles, undecided, unused, seconds, cpuSeconds, speed: seconds / cpuSeconds });
  expect(errors).toEqual([]);
  expect(unused).toEqual({});
  expect(undecided).toBe(0);
});
