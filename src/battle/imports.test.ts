/*
 * Guards the battle simulation's independence from drawing and sound by following its import
 * statements through the source text, without running any of it.
 */
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { expect, it } from 'vitest';

const root = join(import.meta.dirname, '..');

/** Every file that runs when the given one is imported; imports of types vanish. */
function behind(file: string, found = new Set<string>()): Set<string> {
  // Also ends the walk when files import each other in a circle.
  if (found.has(file)) return found;
  found.add(file);
  const source = readFileSync(file, 'utf8').replace(/^(import|export) type [^;]*;/gm, '');
  for (const [, name] of source.matchAll(/^(?:import|export)[^;]*? from '([^']+)';/gm)) {
    const path = join(dirname(file), name!);
    // The bare path comes last, so that a folder resolves to its index file and not to itself.
    const local = ['.ts', '.tsx', '/index.ts', '']
      .map((end) => path + end)
      .find((at) => name![0] === '.' && existsSync(at));
    // Packages are listed by name; local files that are not TypeScript are neither followed nor
    // listed.
    if (local?.match(/\.tsx?$/)) behind(local, found);
    else if (!local) found.add(name!);
  }
  return found;
}

it('keeps the simulation free of everything that needs a screen', () => {
  const files = [...behind(join(root, 'battle/BattleManager.ts'))].map((file) => relative(root, file));
  // An almost empty list would pass the check below without proving anything.
  expect(files.length).toBeGreaterThan(30);
  const drawn = files.filter((file) =>
    /pixi|howler|\.tsx$|^battle\/view|^engine\/(Node|Component|index|browser)/.test(file),
  );
  expect(drawn).toEqual([]);
});
