/*
 * Connects the engine's loading of art to a mini-game's host. Pictures come as host images, either
 * cut up by `sheetHost` or wrapped as textures, while JSON goes through `fetchFile`. `useFiles`
 * wants the finished renderer, so the stage is mounted before it runs.
 */
import { ImageSource, type Renderer, Texture } from 'pixi.js';
import { assets } from '../../engine';
import { fetchFile } from '../../engine/fetchFile';
import { patiently } from '../../engine/patiently';
import { sheetHost } from '../../engine/sheetHost';
import { ownFonts } from '../../module/i18n/fonts';
import { addressOf, app, type HostImage } from './app';
import artIndex from './artIndex';

const pictureAt = (address: string): Promise<HostImage> =>
  new Promise((resolve, reject) => {
    // Both handlers are set before the address, so an image that is there at once still finds
    // them.
    const image = app.createImage();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error(`${address} did not arrive`));
    image.src = address;
  });

/** Art lies on a server, its index and the fonts in the game itself. */
export function useFiles(renderer: Renderer): void {
  assets.host = {
    ...sheetHost((file) => patiently(() => pictureAt(addressOf(`art/${file}`))), renderer),
    json: (file) => fetchFile(`art/${file}`, 'json'),
    web: async (address) => new Texture({ source: new ImageSource({ resource: (await pictureAt(address)) as never }) }),
  };
  assets.useIndex(artIndex);
  // A host without `loadFont`, or one that gives no name back, leaves the font that was set
  // before.
  for (const voice of ['title', 'text'] as const)
    ownFonts[voice] = app.loadFont?.(`fonts/${voice}.ttf`) || ownFonts[voice];
}
