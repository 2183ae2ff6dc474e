/**
 * `npm run battles [count] [seed]`: random troops of the whole roster fight until every skill, bullet, summon and effect
 * was used, or until the given number of battles. Ends with an error if one was stuck, unsound or threw.
 */
import { configDocument } from '../server/content';
import { playRandomBattles } from '../src/battle/randomBattles';
import { initCfgs } from '../src/data/DataCfg';
import { loadFigures } from './figures';

const [count = 1000, seed = 1] = process.argv.slice(2).map(Number);
initCfgs(configDocument);
console.log(`figures: ${loadFigures()}`);
const { battles, seconds, cpuSeconds, undecided, stuck, unused, errors } = playRandomBattles(count, { seed });
console.log(`battles: ${battles}, ${Math.round(seconds / battles)} s each, ${undecided} undecided, ${stuck} stuck`);
console.log(`speed: ${Math.round(seconds / cpuSeconds)} simulated seconds a second`);
for (const [table, ids] of Object.entries(unused)) console.log(`never used in ${table}: ${ids.join(' ')}`);
for (const error of errors) console.error(error);
if (errors.length > 0 || stuck > 0) process.exitCode = 1;
