import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { loadEnv, type Plugin, type Rolldown } from 'vite';
import { fontFiles } from '../art/pipeline/fonts.ts';
import type { Platform } from '../src/base/settings.ts';
import { type MiniGameHost, miniGameHosts } from '../src/platform/miniGame/hosts.ts';
import { lentToOldBrowsers } from './oldBrowsers.ts';

/** The publisher's script for the host; nothing can be loaded from elsewhere. */
const { HOST_SDK: sdk } = process.env;

const layer = fileURLToPath(new URL('../src/platform/miniGame/', import.meta.url));

/** What the layer puts in the place of a page's own. */
const pageless = [
  'AbortController',
  'AbortSignal',
  'TextDecoder',
  'TextEncoder',
  'URL',
  'WebSocket',
  'atob',
  'btoa',
  'fetch',
  'navigator',
  'performance',
  'requestAnimationFrame',
];

/** Of the code that comes by `import()` a player needs this at once; the rest waits in the second package. */
const atOnce =
  /\/(WebGLRenderer\.mjs|i18n\/tables\/zh\.ts|skeleton\/|platform\/|channel\/Cg1View|main\/(MainScene|MainView)|Howl\.ts)/;

/** Folder of the second package. */
const LATER = 'windows/';

const MB = 2 ** 20;
/** The least that any of the hosts allows. */
const limits = { first: 4 * MB, all: 20 * MB };

/** A host wants a picture for a button that lies over one of the game's. */
const emptyPicture = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAAC0lEQVR42mNgAAIAAAUAAen63NgAAAAASUVORK5CYII=',
  'base64',
);

const hostOf = (mode: string) => miniGameHosts[loadEnv(mode, process.cwd()).VITE_PLATFORM as Platform] ?? null;

/** Plugins that a mini-game, which has no page, does without. */
export const forPages = (...plugins: Plugin[]): Plugin[] =>
  plugins.map((plugin) => ({
    ...plugin,
    apply: (_config, { command, mode }) =>
      (plugin.apply === undefined || plugin.apply === command) && (command === 'serve' || !hostOf(mode)),
  }));

/**
 * Builds for the apps that run the game's scripts without a page: `game/` is for the host's tool, `art/` for a server.
 * The hosts load code in packages: one to start with, and one with what is wanted later.
 */
export function miniGame(): Plugin {
  let host = miniGameHosts.WX!;
  return {
    name: 'mini-game',
    apply: (_config, { command, mode }) => command === 'build' && hostOf(mode) !== null,
    enforce: 'pre',
    config(_config, { mode }) {
      host = hostOf(mode)!;
      const platform = loadEnv(mode, process.cwd()).VITE_PLATFORM!;
      return {
        resolve: { alias: [{ find: 'howler', replacement: join(layer, 'Howl.ts') }] },
        build: {
          outDir: `dist/${platform.toLowerCase()}`,
          modulePreload: false,
          rolldownOptions: {
            input: join(layer, 'main.ts'),
            transform: {
              inject: Object.fromEntries(pageless.map((name) => [name, [join(layer, 'pageless.ts'), name]])),
            },
            output: {
              format: 'cjs',
              entryFileNames: '[name].js',
              chunkFileNames: '[name]-[hash].js',
              // Libraries look at the navigator while they load.
              codeSplitting: {
                groups: [
                  { name: 'pageless', test: /miniGame\/(pageless|app|hosts)\.ts|base\/settings\.ts/, priority: 9 },
                ],
              },
            },
          },
        },
      };
    },
    configResolved({ env, logger }) {
      if (!env.VITE_GAME_SERVER) logger.warn('Without VITE_GAME_SERVER a mini-game finds nobody to log in to');
    },
    load: {
      filter: { id: /vite\/preload-helper|miniGame\/artIndex\.ts$/ },
      handler(id) {
        if (id.includes('preload-helper')) return 'export const __vitePreload = (load) => load();';
        const index = readFileSync('.cache/public/art/index.json', 'utf8');
        return `export default JSON.parse(${JSON.stringify(index)});`;
      },
    },
    // After those that look at the code.
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const files = filesOf(
          host,
          Object.values(bundle).filter((file) => file.type === 'chunk'),
        );
        for (const name of Object.keys(bundle)) delete bundle[name];
        let first = 0;
        let all = 0;
        for (const [name, content] of Object.entries(files)) {
          const source = Buffer.from(content);
          this.emitFile({ type: 'asset', fileName: `game/${name}`, source });
          all += source.length;
          if (!name.startsWith(LATER)) first += source.length;
        }
        if (first > limits.first || all > limits.all) {
          this.error(`No host takes so much: ${first} bytes in the first package, ${all} in all`);
        }
      },
    },
  };
}

/** The folder that the host's tool opens. */
function filesOf(host: MiniGameHost, chunks: Rolldown.OutputChunk[]): Record<string, string | Buffer> {
  const first = firstOf(chunks);
  const entry = chunks.find(({ isEntry }) => isEntry)!;
  const parts = (from: Rolldown.OutputChunk[]) =>
    from.map(({ fileName, code }) => `game.parts['./${fileName}']=function(require,exports,module){${code}\n};`);
  const script = (...lines: string[]) => ['(()=>{', ...lines, '})();'].join('\n');
  const [title, text] = fontFiles();
  return {
    'game.json': JSON.stringify(
      { [host.orientation]: 'portrait', [host.packages]: [{ name: 'windows', root: LATER }] },
      null,
      2,
    ),
    'game.js': script(
      // Some hosts keep these names beside the global object.
      `const host=globalThis.${host.object}=${host.object};`,
      'globalThis.requestAnimationFrame=requestAnimationFrame;',
      sdk ? "const sdk=require('./sdk.js');globalThis.quillSdk??=sdk;" : '',
      lentToOldBrowsers(),
      readFileSync(join(layer, 'packages.js'), 'utf8'),
      ...parts(chunks.filter((chunk) => first.has(chunk))),
      `game.require('./${entry.fileName}');`,
    ),
    [`${LATER}game.js`]: script(
      'const game=globalThis.miniGame;',
      ...parts(chunks.filter((chunk) => !first.has(chunk))),
    ),
    ...(sdk && { 'sdk.js': readFileSync(sdk) }),
    'fonts/title.ttf': readFileSync(title!),
    'fonts/text.ttf': readFileSync(text!),
    'image/empty.png': emptyPicture,
  };
}

/** All parts that the first screens run. */
function firstOf(chunks: Rolldown.OutputChunk[]): Set<Rolldown.OutputChunk> {
  const named = new Map(chunks.map((chunk) => [chunk.fileName, chunk]));
  const first = new Set<Rolldown.OutputChunk>();
  const add = (chunk: Rolldown.OutputChunk) => {
    if (first.has(chunk)) return;
    first.add(chunk);
    for (const name of chunk.imports) add(named.get(name)!);
  };
  for (const chunk of chunks) if (chunk.isEntry || chunk.moduleIds.some((id) => atOnce.test(id))) add(chunk);
  return first;
}
