import { assets } from './engine';

const folders = import.meta.glob<{ default: unknown }>([
  './{windows,common,channel,battle}/**/*.tsx',
  '!./**/*.test.tsx',
]);

/** Every prefab is its own chunk, found by its path: "windows/hero/HeroView". */
export function registerPrefabs(): void {
  assets.registerPrefabs(
    Object.fromEntries(Object.entries(folders).map(([file, load]) => [file.slice(2).replace(/\.tsx$/, ''), load])),
  );
}
