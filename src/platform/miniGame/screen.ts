/** PixiJS and the stage on the canvas of a mini-game's host. */
import { type Adapter, Container, DOMAdapter, Graphics, type Renderer, WebGLRenderer } from 'pixi.js';
import 'pixi.js/unsafe-eval';
import 'pixi.js/webworker';
import { input, type Point, stage } from '../../engine';
import { setBreath } from '../../engine/breathe';
import { fitStage, WIDEST } from '../../engine/fitStage';
import { app, type HostTouch } from './app';

/** Hosts measure the width of a text alone; letters reach so far above and below their line, in parts of their size. */
const ABOVE = 0.88;
const BELOW = 0.24;

/**
 * Fills in just the heights that the host leaves undefined. At a font of 20px they become 17.6
 * above and 4.8 below the line; a font without a size in px counts as 10.
 */
function completeMeasures(context: CanvasRenderingContext2D): void {
  const measure = context.measureText.bind(context);
  context.measureText = (text) => {
    const size = Number(/([\d.]+)px/.exec(context.font)?.[1] ?? 10);
    const { width, actualBoundingBoxAscent = ABOVE * size, actualBoundingBoxDescent = BELOW * size } = measure(text);
    return { width, actualBoundingBoxAscent, actualBoundingBoxDescent } as TextMetrics;
  };
}

/** Hosts' canvases draw like those of pages, and do nothing else. */
function createCanvas(width?: number, height?: number): HTMLCanvasElement {
  const canvas = app.createCanvas();
  if (width) canvas.width = width;
  if (height) canvas.height = height;
  // The host's own method is taken before `Object.assign` covers it; looked up later, `getContext`
  // would call itself without end.
  const contextOf = canvas.getContext.bind(canvas) as (kind: string, options?: object) => any;
  let flat: CanvasRenderingContext2D | null = null;
  const ignore = () => undefined;
  return Object.assign(canvas, {
    addEventListener: ignore,
    removeEventListener: ignore,
    getContext(kind: string, options?: object) {
      if (kind !== '2d') return contextOf(kind, options);
      // The flat context is kept so that its measuring is wrapped once, not again with each
      // request for it.
      if (!flat) {
        flat = contextOf(kind) as CanvasRenderingContext2D;
        completeMeasures(flat);
      }
      return flat;
    },
  });
}

/** Only the newer of the two kinds can do this; their classes have no names here. */
class OldGraphics {
  /**
   * `instanceof` asks this method instead of the prototype chain, so a context counts as the old
   * kind when it lacks `texStorage2D`.
   */
  static [Symbol.hasInstance](gl: object): boolean {
    return !('texStorage2D' in gl);
  }
}

function useHost(): void {
  DOMAdapter.set({
    createCanvas,
    createImage: () => app.createImage(),
    getCanvasRenderingContext2D: () => class {},
    getWebGLRenderingContext: () => OldGraphics,
    getNavigator: () => navigator,
    getBaseUrl: () => '',
    getFontFaceSet: () => null,
    fetch,
    parseXML: () => {
      throw new Error('XML is not read here');
    },
  } as unknown as Adapter);
}

/** Draws the stage and lets it feel the fingers. */
export async function mountStage(): Promise<Renderer> {
  // The adapter has to be in place before the renderer is made, since PixiJS asks it for canvases
  // and contexts.
  useHost();
  const renderer = new WebGLRenderer();
  const { windowWidth, windowHeight, pixelRatio } = app.getSystemInfoSync();
  // A ratio of 3 is drawn at 2, which spares more than half of the pixels; a missing ratio or 0
  // counts as 1.
  const resolution = Math.min(pixelRatio || 1, 2);
  await renderer.init({
    canvas: createCanvas(),
    skipExtensionImports: true,
    antialias: false,
    resolution,
    width: windowWidth,
    height: windowHeight,
  });

  let scale = 1;
  const shown = new Container();
  const edge = new Graphics();
  shown.addChild(stage.root.view, edge);
  // Fits the stage into a window of any shape. In a window 1000 wide where the height allows 800,
  // the stage takes 800 and `shown.x` becomes 100, with the mask cutting off what reaches into the
  // margins. `scale` and `shown.x` are also what the touches below are reckoned with, so both must
  // change together.
  const resize = (wholeWidth: number, height: number) => {
    const width = Math.min(wholeWidth, height * WIDEST);
    renderer.resize(wholeWidth, height, resolution);
    scale = fitStage(width, height);
    shown.x = (wholeWidth - width) / 2;
    // Nothing shows beside the stage.
    edge.visible = shown.x > 0;
    // The old rectangle is cleared before the new one is drawn, or each resize would add to the
    // mask. A stage as wide as the window goes without one.
    shown.mask = edge.visible ? edge.clear().rect(0, 0, width, height).fill(0) : null;
  };
  // Called by hand once, because the host only reports later changes.
  resize(windowWidth, windowHeight);
  app.onWindowResize?.((size) => resize(size.windowWidth, size.windowHeight));

  const each =
    (tell: (id: number, at: Point) => void) =>
    ({ changedTouches }: { changedTouches: HostTouch[] }) => {
      for (const { identifier, clientX, clientY } of changedTouches) {
        // Undoes the margin and the scale, and turns the height round, as the stage counts it from
        // below. With a stage 1000 high and a scale of 0.5, a touch at 100 from the top lies at
        // 800.
        tell(identifier, { x: (clientX - shown.x) / scale, y: stage.height - clientY / scale });
      }
    };
  app.onTouchStart(each((id, at) => input.begin(id, at)));
  app.onTouchMove(each((id, at) => input.move(id, at)));
  app.onTouchEnd(each((id, at) => input.end(id, at)));
  app.onTouchCancel(each((id) => input.interrupt(id)));
  // The ends of touches may not arrive while the game is hidden, so all fingers are let go here.
  app.onHide(() => {
    stage.setHidden(true);
    input.interruptAll();
  });
  app.onShow(() => stage.setHidden(false));

  setBreath(() => new Promise((done) => setTimeout(done)));
  let last = performance.now();
  const frame = (now: number) => {
    // The next frame is asked for first, so an error in the step or the drawing costs one frame
    // and not the whole loop.
    requestAnimationFrame(frame);
    // The stage is told seconds: 16 ms between two frames become 0.016.
    stage.step((now - last) / 1000);
    last = now;
    renderer.render(shown);
  };
  requestAnimationFrame(frame);
  return renderer;
}
