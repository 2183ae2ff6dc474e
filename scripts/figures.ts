import { existsSync, readFileSync } from 'node:fs';
import { skeletons } from '../src/battle/skeletons';
import type { ArtIndex, FigureFile } from '../src/engine/assets';
import { SkeletonData } from '../src/engine/skeleton/SkeletonData';

const ART = '.cache/public/art';

/** The figures that the game shows, if they were built: their animations say when blows land. */
export function loadFigures(): number {
  if (!existsSync(`${ART}/index.json`)) return 0;
  const read = (file: string) => JSON.parse(readFileSync(`${ART}/${file}`, 'utf8'));
  const { spine } = read('index.json') as ArtIndex;
  for (const [path, { file, moves }] of Object.entries(spine)) {
    const { skeleton } = (read(file) as FigureFile)[path]!;
    skeletons.put(path, SkeletonData.parse(moves ? { ...skeleton, animations: read(moves) } : skeleton));
  }
  return Object.keys(spine).length;
}
