import { existsSync, readFileSync } from 'node:fs';
import { skeletons } from '../src/battle/skeletons';
import { SkeletonData } from '../src/engine/skeleton/SkeletonData';

const ART = '.cache/public/art';

/** The figures that the game shows, if they were built: their animations say when blows land. */
export function loadFigures(): number {
  if (!existsSync(`${ART}/index.json`)) return 0;
  const index = JSON.parse(readFileSync(`${ART}/index.json`, 'utf8')) as { spine: Record<string, { json: string }> };
  for (const [path, { json }] of Object.entries(index.spine)) {
    skeletons.put(path, SkeletonData.parse(JSON.parse(readFileSync(`${ART}/${json}`, 'utf8'))));
  }
  return Object.keys(index.spine).length;
}
