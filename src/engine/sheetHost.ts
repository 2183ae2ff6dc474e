import { DOMAdapter, ImageSource, type Renderer, type TextureSource } from 'pixi.js';
import type { SheetHost } from './Sheets';

/** A decoded picture. */
type Pixels = (ImageBitmap | { width: number; height: number }) & { close?(): void };

/**
 * Keeps sheets on the graphics card alone: their pixels are handed over as soon as they are decoded, and fetched again,
 * mostly from the browser's own cache, should the card forget them.
 */
export function sheetHost(decode: (file: string) => Promise<Pixels>, renderer: Renderer | null): SheetHost {
  const nothing = DOMAdapter.get().createCanvas(1, 1);
  const handOver = async (file: string, source: TextureSource) => {
    const pixels = await decode(file);
    source.resource = pixels;
    source.update();
    if (!renderer) return;
    renderer.texture.initSource(source);
    source.resource = nothing;
    pixels.close?.();
  };
  return {
    async sheet(file) {
      const source = new ImageSource({ resource: nothing });
      source.autoGarbageCollect = false;
      await handOver(file, source);
      return source;
    },
    refill: handOver,
    letGo: (source) => source.unload(),
  };
}
