/** Puts the stage on a page: canvas, frame loop, fingers, text fields, files. */
import { Application, isWebGLSupported, Assets as PixiAssets, type Renderer, type Texture } from 'pixi.js';
import { type ArtIndex, assets } from './assets';
import { setBreath } from './breathe';
import { setTextInputHost, type TextInputRequest } from './EditBox';
import { fetchFile } from './fetchFile';
import { DESIGN, fitStage, WIDEST } from './fitStage';
import { input } from './Input';
import type { Node, Point } from './Node';
import { stage } from './Stage';
import { sheetHost } from './sheetHost';
import { shownSheets } from './shownSheets';

/** Without it nothing can be drawn. */
export const hasGraphics = (): boolean => isWebGLSupported();

/**
 * The promise resolves once the renderer exists and the stage has its listeners and frame loop.
 * Pictures come separately, through useWebAssets.
 */
export async function mountStage(parent: HTMLElement): Promise<Application> {
  const app = new Application();
  await app.init({
    // Alone: figures and filters are not made for the other renderers.
    preference: ['webgl'],
    backgroundAlpha: 0,
    antialias: false,
    autoDensity: true,
    resolution: Math.min(window.devicePixelRatio || 1, 2),
    width: DESIGN.width,
    height: DESIGN.height,
    eventFeatures: { move: false, globalMove: false, click: false, wheel: false },
  });
  // The stage finds its touches itself.
  app.stage.eventMode = 'none';
  app.stage.addChild(stage.root.view);
  parent.appendChild(app.canvas);
  // Otherwise the browser takes a drag for scrolling or zooming and cancels the pointer.
  app.canvas.style.touchAction = 'none';

  // CSS pixels per stage unit, shared by everything below. An open text field gets it through a
  // function, so that it sees later resizes.
  let scale = 1;
  const resize = () => {
    const height = window.innerHeight;
    // A window of 1600 by 1000 gets a canvas 750 wide, while a phone of 375 by 800 keeps its 375
    // and has a scale of 0.5.
    const width = Math.min(window.innerWidth, height * WIDEST);
    app.renderer.resize(width, height, Math.min(window.devicePixelRatio || 1, 2));
    scale = fitStage(width, height);
  };
  window.addEventListener('resize', resize);
  resize();

  // Stage coordinates count upwards from the bottom edge. At scale 0.5 and stage height 1600, a
  // finger 100 pixels below the canvas top is at y = 1600 - 200 = 1400.
  const pointOf = (event: { clientX: number; clientY: number }): Point => {
    const box = app.canvas.getBoundingClientRect();
    return { x: (event.clientX - box.left) / scale, y: stage.height - (event.clientY - box.top) / scale };
  };
  app.canvas.addEventListener('pointerdown', (event) => {
    // Moves and the release still arrive here when the finger has left the canvas.
    app.canvas.setPointerCapture(event.pointerId);
    input.begin(event.pointerId, pointOf(event), event.timeStamp / 1000);
  });
  app.canvas.addEventListener('pointermove', (event) => input.move(event.pointerId, pointOf(event)));
  app.canvas.addEventListener('pointerup', (event) =>
    input.end(event.pointerId, pointOf(event), event.timeStamp / 1000),
  );
  app.canvas.addEventListener('pointercancel', (event) => input.interrupt(event.pointerId));
  app.canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  // Not passive, because preventDefault does nothing in a passive listener and the page would
  // scroll along.
  app.canvas.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      const below = wheelTarget(stage.root, pointOf(event));
      // Only the size is converted: y stays positive downwards here, unlike in pointOf.
      below?.emit('wheel', { x: event.deltaX / scale, y: event.deltaY / scale });
    },
    { passive: false },
  );
  document.addEventListener('visibilitychange', () => {
    stage.setHidden(document.hidden);
    // A finger lifted while the page is hidden may go unreported.
    if (document.hidden) input.interruptAll();
  });
  app.canvas.addEventListener('webglcontextrestored', () => {
    // The renderer still takes the last of its many textures for bound.
    app.renderer.resetState();
    // The lost context took the uploaded pictures with it, so the sheets are given up before the
    // shown ones are asked for again. Frames go on meanwhile.
    assets.sheets.lose();
    void assets.restore(shownSheets(stage.root));
  });
  // A timer, not a resolved promise: promise callbacks run before the browser gets to draw.
  setBreath(() => new Promise((done) => setTimeout(done)));
  setTextInputHost({ coversField: true, open: (request) => openField(request, app.canvas, () => scale) });

  // elapsedMS is the real time in milliseconds, neither capped nor scaled by the ticker.
  app.ticker.add((ticker) => stage.step(ticker.elapsedMS / 1000));
  return app;
}

/**
 * Searches from the last drawn child back, so the topmost and deepest listener wins. Children are
 * tried even where the parent does not contain the point.
 */
function wheelTarget(node: Node, at: Point): Node | null {
  if (!node.active) return null;
  const children = node.drawnChildren;
  for (let i = children.length - 1; i >= 0; i--) {
    const found = wheelTarget(children[i]!, at);
    if (found) return found;
  }
  return node.has('wheel') && node.contains(at) ? node : null;
}

/** The page's own text control over the field: input methods, selection and the phone's keyboard come with it. */
function openField(request: TextInputRequest, canvas: HTMLCanvasElement, scaleNow: () => number): { close(): void } {
  const field = document.createElement(request.multiline ? 'textarea' : 'input');
  if (request.secret) (field as HTMLInputElement).type = 'password';
  // The phone's keyboard takes half of the page, and the whole stage moves.
  const follow = () => {
    const scale = scaleNow();
    const page = canvas.getBoundingClientRect();
    const { x, y, width, height } = request.box;
    // The box's y is its lower edge: y 100 and height 60 on a stage 1600 high at scale 0.5 give a
    // top of 720 pixels below the canvas top.
    Object.assign(field.style, {
      left: `${page.left + x * scale}px`,
      top: `${page.top + (stage.height - y - height) * scale}px`,
      width: `${width * scale}px`,
      height: `${height * scale}px`,
      fontSize: `${request.fontSize * scale}px`,
      padding: `0 ${16 * scale}px`,
    });
  };
  Object.assign(field.style, {
    position: 'fixed',
    boxSizing: 'border-box',
    border: 'none',
    outline: 'none',
    background: 'transparent',
    color: '#3b2f4a',
    resize: 'none',
  });
  field.value = request.text;
  let composing = false;
  let closed = false;
  const take = () => {
    // An input method's unfinished text must be neither cut nor reported; compositionend calls
    // this again.
    if (composing) return;
    // Split by code points, so the cut does not halve an emoji. A maxLength of 0 means no limit.
    const chars = [...field.value];
    if (request.maxLength > 0 && chars.length > request.maxLength) {
      field.value = chars.slice(0, request.maxLength).join('');
    }
    request.onInput(field.value);
  };
  const close = () => {
    if (closed) return;
    // Set first, since removing a focused field can fire blur and come back here. Clearing
    // composing lets take hand over the last text before onDone.
    closed = true;
    composing = false;
    take();
    stage.offOwner(field);
    field.remove();
    request.onDone();
  };
  field.addEventListener('compositionstart', () => {
    composing = true;
  });
  field.addEventListener('compositionend', () => {
    composing = false;
    take();
  });
  field.addEventListener('input', take);
  field.addEventListener('blur', close);
  field.addEventListener('keydown', (event) => {
    // During composition Enter confirms the input method's choice, and in a textarea it breaks the
    // line.
    if ((event as KeyboardEvent).key === 'Enter' && !request.multiline && !composing) close();
  });
  follow();
  // The field is the owner under which close takes this listener off again.
  stage.on('frame', follow, field);
  document.body.appendChild(field);
  field.focus();
  return { close };
}

/** Reads the art's index and lets pictures, skeletons and sounds come from below `base`. */
export async function useWebAssets(renderer: Renderer | null, base = 'art/'): Promise<void> {
  const read = (file: string) => fetchFile(base + file, 'json');
  assets.host = {
    ...sheetHost(async (file) => createImageBitmap(await fetchFile(base + file, 'blob')), renderer),
    json: read,
    web: (address) => PixiAssets.load<Texture>({ src: address, parser: 'loadTextures' }),
  };
  // The built page names the index of its own art, and has it on the way already.
  const named = document.getElementById('art-index') as HTMLLinkElement | null;
  // The link's href is already a full address, so base is not put before it.
  assets.useIndex((await (named ? fetchFile(named.href, 'json') : read('index.json'))) as ArtIndex);
}
