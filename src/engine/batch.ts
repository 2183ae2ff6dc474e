/**
 * Looks that every drawn thing can take in the renderer's common batch, each for the price of a number a corner: colours
 * that differ by corner, grey, and the glare of a hit. A filter would cost a picture of its own for each node and frame.
 */
import { colorBitGl, DefaultBatcher } from 'pixi.js';

/**
 * Sixteen bits of each corner say whether it snaps to whole pixels. Nothing of ours does; the bits above the first one
 * carry the look: grey, then the glare from 0 to 255.
 */
export const GREY = 2;
const GLARE = 4;
export const glareOf = (share: number): number => GLARE * Math.round(255 * Math.min(1, Math.max(0, share)));

/** What the batch draws for: a node's view, or something that hangs on one and looks like it. */
interface Drawn {
  look?: number;
  corners?: readonly number[] | null;
  parent: Drawn | null;
}
interface Element {
  renderable?: Drawn;
  roundPixels: number;
}

/** The renderer stores colours as ABGR, tints come as RGB. */
export function tinted(color: number, tint: number): number {
  if (tint === 0xffffff) return color;
  const red = ((color & 0xff) * ((tint >> 16) & 0xff)) / 255;
  const green = (((color >> 8) & 0xff) * ((tint >> 8) & 0xff)) / 255;
  const blue = (((color >> 16) & 0xff) * (tint & 0xff)) / 255;
  return (color & 0xff000000) | (blue << 16) | (green << 8) | red;
}

function takeLook(element: unknown): Drawn | undefined {
  const { renderable } = element as Element;
  // A large shape brings a batch of its own, which knows nobody.
  if (renderable) (element as Element).roundPixels = renderable.look ?? renderable.parent?.look ?? 0;
  return renderable;
}

const { packAttributes, packQuadAttributes } = DefaultBatcher.prototype;
const CORNER_SIZE = 6;
const COLOR = 4;
DefaultBatcher.prototype.packAttributes = function (element, floats, words, start, texture) {
  takeLook(element);
  packAttributes.call(this, element, floats, words, start, texture);
};
DefaultBatcher.prototype.packQuadAttributes = function (element, floats, words, start, texture) {
  const corners = takeLook(element)?.corners;
  packQuadAttributes.call(this, element, floats, words, start, texture);
  if (!corners) return;
  for (let i = 0; i < corners.length; i++) words[start + COLOR + i * CORNER_SIZE] = tinted(element.color, corners[i]!);
};

// The part of the batch's shader that colours; it is compiled when the first frame is drawn.
colorBitGl.vertex.header += 'out vec2 vLook;';
colorBitGl.vertex.main += `
  float look = floor(aTextureIdAndRound.x / ${GREY}.);
  vLook = vec2(mod(look, 2.), floor(look / 2.) / 255.);`;
Object.assign(colorBitGl, {
  fragment: {
    header: 'in vec2 vLook;',
    // In a glare each colour gains by the brightness of the whole: colours turn white, dark outlines stay.
    end: `
      float gain = dot(finalColor.rgb, vec3(.6, 1.2, .3)) - .16 * finalColor.a;
      finalColor.rgb = mix(finalColor.rgb, .6 * finalColor.rgb + gain, vLook.y);
      finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(1. / 3.))), vLook.x);`,
  },
});
