import type { Plugin } from 'vite';

/** Systems that nothing uses: the stage finds its touches itself, shows no elements of the page and cuts its own sheets. */
const unusedParts =
  /\/pixi\.js\/lib\/(accessibility|dom|events|spritesheet|scene\/text-(bitmap|html)|scene\/particle-container)\/init\.mjs$/;
/** The other renderers, what draws for them, and readers of files that the game doesn't have. */
const unusedClasses =
  /\/pixi\.js\/lib\/.*\/(WebGPURenderer|CanvasRenderer|CanvasFilterSystem|CanvasGraphicsContextSystem|Canvas(Graphics|NineSliceSprite|TilingSprite)Pipe|VideoSource|load(BitmapFont|SVG|VideoTextures|WebFont))\.mjs$/;

/** The game draws with WebGL alone: what else the renderer's library brings does not come over the line. */
export function leaveOutUnusedPixi(): Plugin {
  return {
    name: 'leave-out-unused-pixi',
    apply: 'build',
    enforce: 'pre',
    transform(code, id) {
      if (unusedParts.test(id)) return 'export {};';
      if (!unusedClasses.test(id)) return null;
      // The library still lists them among its extensions.
      const names = /export \{(.+)\};/.exec(code)![1]!.split(',');
      return names.map((name) => `export class ${name} { static extension = { type: [] }; }`).join('\n');
    },
  };
}
