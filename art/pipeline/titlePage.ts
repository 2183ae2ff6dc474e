import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import type { HtmlTagDescriptor, Plugin } from 'vite';
import type { ArtIndex } from '../../src/engine/assets';
import { folders, hashOf } from './files.ts';

/** Wide enough to be recognised, small enough to come with the page itself. */
const previews = {
  '--title-background': { path: 'images/login/background', width: 150, quality: 30 },
  '--title-logo': { path: 'images/login/name', width: 240, quality: 35 },
};

const link = (attrs: Record<string, string>): HtmlTagDescriptor => ({
  tag: 'link',
  attrs: { crossorigin: true, ...attrs },
});

/** Puts small pictures of the title screen into the page, and lets the browser fetch its real ones beside the code. */
export function titlePage(): Plugin {
  let index: string | null = null;
  let indexName = 'index.json';
  let isBuild = false;
  return {
    name: 'title-page',
    configResolved: ({ command }) => {
      isBuild = command === 'build';
    },
    buildStart() {
      const file = join(folders.output, 'index.json');
      index = existsSync(file) ? readFileSync(file, 'utf8') : null;
      if (!index || !isBuild) return;
      // Browsers keep what has a digest in its name.
      indexName = `index.${hashOf(index)}.json`;
      this.emitFile({ type: 'asset', fileName: `art/${indexName}`, source: index });
    },
    async transformIndexHtml(_html, { path, bundle }) {
      if (!index || path !== '/index.html') return;
      const { images, atlases } = JSON.parse(index) as ArtIndex;
      const styles = await Promise.all(
        Object.entries(previews).map(async ([name, { path, width, quality }]) => {
          const [atlas, left, top, ...size] = images[path] as [number, number, number, number, number];
          const preview = await sharp(join(folders.output, atlases[atlas]!.file))
            .extract({ left, top, width: size[0]!, height: size[1]! })
            .resize({ width })
            .webp({ quality, alphaQuality: 50, effort: 6 })
            .toBuffer();
          return `${name}:url(data:image/webp;base64,${preview.toString('base64')})`;
        }),
      );
      const first = ['images/login/background', 'images/kit/bar_fill'].flatMap((path) => images[path]?.[0] ?? []);
      const sheets = [...new Set(first.map((atlas) => atlases[atlas]!.file))];
      const built = (name: RegExp) => Object.keys(bundle ?? {}).filter((file) => name.test(file));
      return [
        { tag: 'style', children: `:root{${styles.join(';')}}` },
        ...built(/\/renderer-.*\.js$/).map((href) => link({ rel: 'modulepreload', href })),
        ...built(/\.woff2$/).map((href) => link({ rel: 'preload', as: 'font', href })),
        link({ rel: 'preload', as: 'fetch', href: `art/${indexName}`, id: 'art-index' }),
        // Without the code nobody draws them, and the page shows small ones meanwhile.
        ...sheets.map((file) => link({ rel: 'preload', as: 'fetch', href: `art/${file}`, fetchpriority: 'low' })),
      ];
    },
  };
}
