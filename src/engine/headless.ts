/**
 * Lets PixiJS run without a browser: containers, textures and text measuring work, nothing is drawn.
 * Must be imported before PixiJS makes its first text.
 */
import './headlessNavigator';
import { type Adapter, DOMAdapter } from 'pixi.js';

/** Width of a character in parts of the font size: close enough to lay out windows in tests. */
function advanceOf(char: string): number {
  const code = char.codePointAt(0)!;
  if (code >= 0x2e80) return 1;
  if ("iljI.,:;!|' ".includes(char)) return 0.3;
  if ('mwMW@%'.includes(char)) return 0.85;
  return 0.55;
}

class MeasuringContext {
  font = '10px sans-serif';
  letterSpacing = '0px';
  textBaseline = 'alphabetic';

  measureText(text: string) {
    const size = Number(/(\d+(?:\.\d+)?)px/.exec(this.font)?.[1] ?? 10);
    let width = 0;
    for (const char of text) width += advanceOf(char) * size;
    return {
      width,
      actualBoundingBoxLeft: 0,
      actualBoundingBoxRight: width,
      actualBoundingBoxAscent: size * 0.8,
      actualBoundingBoxDescent: size * 0.2,
    };
  }

  createLinearGradient() {
    return { addColorStop: () => undefined };
  }
}

/** Everything that drawing code may call does nothing. */
const drawNothing: ProxyHandler<MeasuringContext> = {
  get: (target, key) => (key in target ? Reflect.get(target, key) : () => undefined),
};

const createCanvas = (width = 1, height = 1) => ({
  width,
  height,
  style: {},
  getContext: (kind: string) => (kind === '2d' ? new Proxy(new MeasuringContext(), drawNothing) : null),
  addEventListener: () => undefined,
  removeEventListener: () => undefined,
});

export function useHeadlessAdapter(): void {
  DOMAdapter.set({
    createCanvas,
    createImage: () => ({}),
    getCanvasRenderingContext2D: () => MeasuringContext,
    getWebGLRenderingContext: () => class {},
    getNavigator: () => globalThis.navigator,
    getBaseUrl: () => 'http://localhost/',
    getFontFaceSet: () => null,
    fetch: (url: RequestInfo, options?: RequestInit) => fetch(url, options),
    parseXML: () => {
      throw new Error('XML is not read without a browser');
    },
  } as unknown as Adapter);
}

if (typeof document === 'undefined') useHeadlessAdapter();
