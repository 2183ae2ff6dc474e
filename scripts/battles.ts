/**
 * `npm run battles [count] [seed]`: random troops of the whole roster fight until every skill, bullet, summon and effect
 * was used, or until the given number of battles. Ends with an error if one was stuck, unsound or threw.
 */
import { existsSync, readFileSync } from 'node:fs';
import { configDocument } from '../server/content';
import { playRandomBattles } from '../src/battle/randomBattles';
import { skeletons } from '../src/battle/skeletons';
import { initCfgs } from '../src/data/DataCfg';
import { SkeletonData } from '../src/engine/skeleton/SkeletonData';

const ART = '.cache/public/art';

/** The figures that the game shows, if they were built: their animations say when blows land. */
function loadFigures(): number {
  if (!existsSync(`${ART}/index.json`)) return 0;
  const index = JSON.parse(readFileSync(`${ART}/index.json`, 'utf8')) as { spine: Record<string, { json: string }> };
  for (const [path, { json }] of Object.entries(index.spine)) {
    skeletons.put(path, SkeletonData.parse(JSON.parse(readFileSync(`${ART}/${json}`, 'utf8'))));
  }
  return Object.keys(index.spine).length;
}

const [count = 1000, seed = 1] = process.argv.slice(2).map(Number);
initCfgs(configDocument);
console.log(`figures: ${loadFigures()}`);
const { battles, seconds, cpuSeconds, undecided, stuck, unused, errors } = playRandomBattles(count, { seed });
console.log(`battles: ${battles}, ${Math.round(seconds / battles)} s each, ${undecided} undecided, ${stuck} stuck`);
console.log(`speed: ${Math.round(seconds / cpuSeconds)} simulated seconds a second`);
for (const [table, ids] of Object.entries(unused)) console.log(`never used in ${table}: ${ids.join(' ')}`);
for (const error of errors) console.error(error);
if (errors.length > 0 || stuck > 0) process.exitCode = 1;
