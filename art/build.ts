/**
 * `npm run art`: makes every picture, skeleton and sound of the game from the recipes into `.cache/public/art`.
 * What did not change since the last build is taken from the cache. A real picture at `art/pictures/<path>.png` takes
 * the place of the made one.
 */
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { ArtIndex, Figure, FigureFile } from '../src/engine/assets';
import type { SkeletonJson } from '../src/engine/skeleton/format';
import { Crew } from './pipeline/crew';
import { sheetFormat, soundFormat } from './pipeline/encode';
import { folders, hashOf, writeOnce, writeWhole } from './pipeline/files';
import { fontFiles } from './pipeline/fonts';
import {
  type Drawing,
  type Entry,
  type Picture,
  type Recipe,
  type Skeleton,
  type Sounds,
  scale,
} from './pipeline/recipe';
import { eventPictures, rowPictures } from './pipeline/rowPictures';
import { unmadePictures } from './pipeline/unmade';
import { bleed, type SheetPlan } from './pipeline/worker';

/**
 * In pixels, per side. It limits a sheet and also a single picture: `pack` stops the build when
 * one is larger.
 */
const largestSheet = 2048;

/** What the hub always shows lies on the hub's own sheet, whoever draws it: a large sheet for one small picture is late. */
const onHub = new Set([
  'images/commonHead/head101',
  'images/commonItem/icon_gold',
  'images/commonItem/icon_diamond',
  'images/windows/main/ui_chat_1',
  'images/windows/main/ui_chat_2',
  'images/windows/main/ui_chat_3',
]);

/**
 * A drawing ready for the worker. Width and height are whole pixels after scaling, not the units
 * of the recipe, and the hash stands for the complete SVG text.
 */
interface Rendered {
  hash: string;
  svg: string;
  width: number;
  height: number;
  scale: number;
}
/**
 * `sheet` counts over the sheets of all groups, so that it can serve as an index into
 * `index.atlases`; the rest is in pixels.
 */
type Spot = { sheet: number; x: number; y: number; width: number; height: number };

const began = Date.now();
const crew = new Crew({ fonts: fontFiles() });
try {
  const entries = await readRecipes();
  const index: ArtIndex = { atlases: [], images: {}, spine: {}, audio: {} };

  // Group name, then hash, then drawing. Equal drawings within a group collapse into one entry and
  // later share one spot, while a drawing used by two groups is packed into both.
  const groups = new Map<string, Map<string, Rendered>>();
  const add = (group: string, drawing: Rendered) => {
    if (!groups.has(group)) groups.set(group, new Map());
    groups.get(group)!.set(drawing.hash, drawing);
    return drawing;
  };
  const placed = entries.map(({ entry, recipe }) => {
    if ('svg' in entry) {
      // The hub list wins over the sheet that an entry asks for, and that wins over the default,
      // one sheet group per recipe file.
      const group = onHub.has(entry.path) ? 'hub' : (entry.sheet ?? recipe);
      return { entry, group, drawing: add(group, prepare(replaced(entry), entry.scale)) };
    }
    // The group becomes part of a file name, hence no slashes: `spine/comic/start_anim_hw1` gets
    // the group `spine-comic-start_anim_hw1`.
    const group = entry.sheet ?? entry.path.replaceAll('/', '-');
    const parts = Object.entries(entry.parts).map(([name, part]) => [name, add(group, prepare(part))] as const);
    return { entry, group, parts };
  });

  const drawings = [...groups.values()].flatMap((group) => [...group.values()]);
  const names = new Map(placed.flatMap((one) => (one.drawing ? [[one.drawing.hash, one.entry.path] as const] : [])));
  // A sheet plan carries only hashes and places, not the drawings themselves, so all rendering is
  // awaited before the first sheet is started.
  await Promise.all(
    drawings.map(({ hash, svg }) => crew.run('render', { hash, svg }, names.get(hash) ?? 'a part of a skeleton')),
  );

  const spots = new Map<string, Map<string, Spot>>();
  const plans: SheetPlan[] = [];
  // `pack` appends to the one list of plans and takes its length as the sheet number. The atlases
  // below must therefore keep the order of the plans.
  for (const [group, members] of groups) spots.set(group, pack(group, [...members.values()], plans));
  index.atlases = plans.map(({ file, scale }) => ({ file, scale }));
  // Not awaited yet: the figures are written while the sheets are being made. The wait comes
  // together with the sounds.
  const sheets = Promise.all(plans.map((plan) => crew.run('sheet', plan, plan.file)));

  const figures = new Map<string, FigureFile>();
  for (const one of placed) {
    // The group is needed as well as the hash, because the same drawing may have a different spot
    // in another group.
    const at = ({ hash }: Rendered) => spots.get(one.group)!.get(hash)!;
    if (one.drawing) {
      const { sheet, x, y, width, height } = at(one.drawing);
      // Borders are given in the recipe's units and must match the pixels of the spot: an edge of
      // 10 at scale 0.5 is stored as 5. Without a border the entry ends after its five numbers.
      const border = (one.entry as Picture).border?.map((edge) => Math.round(edge * one.drawing.scale)) ?? [];
      index.images[one.entry.path] = [sheet, x, y, width, height, ...border];
    } else if (one.parts) {
      const regions = one.parts.map(([name, part]) => {
        const { x, y, width, height } = at(part);
        return [name, [x, y, width, height]];
      });
      const used = new Set(one.parts.map(([, part]) => at(part).sheet));
      // A figure file names a single atlas and its regions hold no sheet number, so parts spread
      // over two sheets could not be found again.
      if (used.size > 1) throw new Error(`${one.entry.path} does not fit on one sheet; give it one of its own`);
      const { file, scale } = index.atlases[[...used][0] ?? 0]!;
      const figure = {
        skeleton: (one.entry as Skeleton).json as SkeletonJson,
        sheet: { atlas: file, scale, regions: Object.fromEntries(regions) },
      };
      if (!figures.has(one.group)) figures.set(one.group, {});
      figures.get(one.group)![one.entry.path] = figure;
    }
  }
  // Fills `index.spine`, which both the written index and the sweep rely on.
  writeFigures(figures, index);

  await Promise.all([sheets, makeSounds(index.audio)]);
  // Written only once the sheets and sounds are done, so a failed build leaves the former index in
  // place. The sweep comes last because it deletes whatever the new index does not name.
  writeWhole(join(folders.output, 'index.json'), JSON.stringify(index));
  sweep(index);
  const count = (record: object) => Object.keys(record).length;
  console.log(
    `art: ${count(index.images)} pictures, ${count(index.spine)} skeletons and ${count(index.audio)} sounds ` +
      `on ${index.atlases.length} sheets in ${((Date.now() - began) / 1000).toFixed(1)} s`,
  );
  const made = [...Object.keys(index.images), ...Object.keys(index.spine)];
  // Row pictures must match a made path exactly, whereas for event pictures it is enough that some
  // made path starts with the name.
  const unmade = [
    ...unmadePictures(made, join(folders.art, '../src')),
    ...new Set(rowPictures().filter((name) => !made.includes(name))),
    ...eventPictures().filter((name) => !made.some((path) => path.startsWith(name))),
  ];
  if (unmade.length > 0) {
    console.warn(`art: no recipe makes\n  ${unmade.join('\n  ')}`);
    // By now everything is written. `--anyway` only keeps the exit code at 0; the warning appears
    // regardless.
    if (!process.argv.includes('--anyway')) process.exitCode = 1;
  }
} finally {
  // In `finally`, so that the crew is dismissed after a failed build too.
  crew.dismiss();
}

async function readRecipes(): Promise<{ entry: Entry; recipe: string }[]> {
  const entries: { entry: Entry; recipe: string }[] = [];
  const owners = new Map<string, string>();
  for (const folder of ['recipes', 'skeletons']) {
    if (!existsSync(join(folders.art, folder))) continue;
    // Sorted, so that the order of entries, and with it the packing, does not hang on how the file
    // system lists a folder.
    for (const file of readdirSync(join(folders.art, folder)).sort()) {
      // The name may hold no further dot, which leaves out files such as `boat.test.ts`.
      if (!/^[\w-]+\.ts$/.test(file)) continue;
      const recipe = file.slice(0, -3);
      const make = (await import(`./${folder}/${file}`)).default as Recipe | undefined;
      if (!make) throw new Error(`art/${folder}/${file} exports no recipe by default`);
      for (const entry of make()) {
        // Paths are keys of the index, so a second entry would silently replace the first. The
        // check spans both folders.
        const owner = owners.get(entry.path);
        if (owner) throw new Error(`"${entry.path}" is made twice, by ${owner} and by ${recipe}`);
        owners.set(entry.path, recipe);
        entries.push({ entry, recipe });
      }
    }
  }
  return entries;
}

/** The real picture, where there is one. */
function replaced(picture: Picture): Drawing {
  const file = join(folders.art, 'pictures', `${picture.path}.png`);
  if (!existsSync(file)) return picture;
  const { width, height } = picture;
  const data = readFileSync(file).toString('base64');
  // The recipe's size is kept whatever the size of the PNG. As the bytes are embedded in the SVG,
  // a changed PNG also changes the hash.
  return { width, height, svg: `<image width="${width}" height="${height}" href="data:image/png;base64,${data}"/>` };
}

function prepare({ svg, width, height }: Drawing, detail = scale): Rendered {
  // Rounding can bend the proportions a little: 101 units at 0.5 become 51 pixels, not 50.5.
  // `preserveAspectRatio="none"` lets the drawing fill that rounded box without an empty edge.
  const pixels = { width: Math.round(width * detail), height: Math.round(height * detail) };
  const whole =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${pixels.width}" height="${pixels.height}" ` +
    `viewBox="0 0 ${width} ${height}" preserveAspectRatio="none">${svg}</svg>`;
  return { hash: hashOf(whole), svg: whole, scale: detail, ...pixels };
}

/** Finds a spot for each drawing of a group, on as many sheets as it takes. */
function pack(group: string, members: Rendered[], plans: SheetPlan[]): Map<string, Spot> {
  // Twice the bleed between pictures and once at the border gives each picture its own margin of
  // `bleed` pixels on every side.
  const packer = new MaxRectsPacker(largestSheet, largestSheet, 2 * bleed, {
    smart: true,
    pot: false,
    square: false,
    border: bleed,
  });
  packer.addArray(members.map(({ hash, width, height }) => ({ width, height, x: 0, y: 0, hash })) as any[]);
  const spots = new Map<string, Spot>();
  for (const bin of packer.bins) {
    const places = (bin.rects as unknown as SheetPlan['places']).map(({ hash, x, y, width, height }) => {
      // The packer does not refuse an oversized rectangle but gives it a bin of its own, so the
      // limit has to be checked here.
      if (width > largestSheet || height > largestSheet) {
        throw new Error(`A picture of ${group} is ${width} x ${height} pixels, more than a sheet holds`);
      }
      // The plan of this bin is pushed only after the loop, so the present length is the index it
      // will get.
      spots.set(hash, { sheet: plans.length, x, y, width, height });
      return { hash, x, y, width, height };
    });
    plans.push({
      file: `${group}.${hashOf(JSON.stringify(places))}.${sheetFormat}`,
      width: bin.width + bleed,
      height: bin.height + bleed,
      scale: members[0]!.scale,
      places,
    });
  }
  return spots;
}

/** One file for the figures of a sheet. Animations by which several sheets' figures move lie in a file of their own. */
function writeFigures(groups: ReadonlyMap<string, FigureFile>, index: ArtIndex): void {
  // From the text of the animations to the groups that use them. Figures of one group with equal
  // moves count once, so their animations stay inline.
  const users = new Map<string, Set<string>>();
  const movesOf = ({ skeleton }: Figure) => JSON.stringify(skeleton.animations);
  for (const [group, figures] of groups) {
    for (const figure of Object.values(figures)) {
      const moves = movesOf(figure);
      users.set(moves, (users.get(moves) ?? new Set()).add(group));
    }
  }
  // A second pass, since whether moves are shared is known only when every group has been counted.
  for (const [group, figures] of groups) {
    const shared: Record<string, string> = {};
    for (const [path, figure] of Object.entries(figures)) {
      const { animations, ...own } = figure.skeleton;
      if (users.get(movesOf(figure))!.size < 2) continue;
      shared[path] = writeJson('moves', animations);
      figures[path] = { ...figure, skeleton: own };
    }
    const file = writeJson(group, figures);
    // For a figure with its own animations `moves` is undefined, and JSON leaves the key out.
    for (const path of Object.keys(figures)) index.spine[path] = { file, moves: shared[path] };
  }
}

function writeJson(name: string, value: unknown): string {
  const text = JSON.stringify(value);
  // The name follows from the content, so two groups that write the same moves arrive at the same
  // file.
  const file = `${name}.${hashOf(text)}.json`;
  writeOnce(join(folders.output, file), () => text);
  return file;
}

/** Sounds are made again when anything in their folder changed, or how they are written. */
async function makeSounds(audio: Record<string, string>): Promise<void> {
  const folder = join(folders.art, 'sounds');
  if (!existsSync(join(folder, 'index.ts'))) return;
  const sources = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(
    (file) => file.endsWith('.ts') && !file.endsWith('.test.ts'),
  );
  // One version for all sounds: a change in any source renames and remakes every one. Sorting
  // keeps the hash independent of the listing order.
  const version = hashOf(...['../pipeline/flac.ts', ...sources.sort()].map((file) => readFileSync(join(folder, file))));
  const module = './sounds/index';
  const sounds = (await import(module)).default as Sounds;
  await Promise.all(
    (Object.keys(sounds) as (keyof Sounds)[]).map((path) => {
      const file = `${path.replaceAll('/', '-')}.${version}.${soundFormat}`;
      // Noted before the check for an existing file, because a sound taken from the cache must
      // also be in the index, or the sweep would delete it.
      audio[path] = file;
      return existsSync(join(folders.output, file)) ? undefined : crew.run('sound', { file, path }, path);
    }),
  );
}

/** Removes what earlier builds left. */
function sweep(index: ArtIndex): void {
  const used = new Set([
    'index.json',
    ...index.atlases.map(({ file }) => file),
    ...Object.values(index.spine).flatMap(({ file, moves }) => [file, moves]),
    ...Object.values(index.audio),
  ]);
  for (const file of readdirSync(folders.output))
    if (!used.has(file)) rmSync(join(folders.output, file), { force: true });
}
