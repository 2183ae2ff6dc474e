/**
 * Runs in a worker and stands in for the app around a mini-game: its scripts get the host's own object, a canvas and
 * timers, and nothing of what pages have. The page sends touches and typed texts; `heard` keeps what the game asked for.
 */
const kept = {
  fetch: fetch.bind(self),
  createImageBitmap: createImageBitmap.bind(self),
  importScripts: importScripts.bind(self),
  fonts: self.fonts,
  origin: location.origin,
  FontFace,
  WebSocket,
};
/**
 * Read while they still exist: `forget()` deletes these names from the global object before the
 * game starts.
 */
const { OffscreenCanvas, WebGLRenderingContext: Graphics, OffscreenCanvasRenderingContext2D: Pen } = self;
const heard = { sounds: [], keyboards: 0, packages: [], hasEval: true };
const listeners = {};
/**
 * Leads from a `HostImage` to its decoded bitmap, without keeping an image alive that the game has
 * dropped.
 */
const bitmaps = new WeakMap();
const stored = new Map();

/**
 * Makes the registering function for one event name. Listeners add up and are called by `tell` in
 * the order in which they came.
 */
const on = (name) => (listener) => {
  (listeners[name] ??= []).push(listener);
};
/**
 * An event that nobody listens to is dropped quietly.
 */
const tell = (name, event) => {
  for (const listener of listeners[name] ?? []) listener(event);
};
/** The game knows its server by the address that it was built with. */
const here = (address) => address.replace(/^(http|ws)s:\/\/game\.test/, kept.origin.replace(/^http/, '$1'));

/**
 * A plain object and not a picture that a canvas could draw; `putHostsWays` swaps it for its
 * bitmap at the moment of drawing. Setting `src` starts the loading, and the size stays 0 until
 * the bitmap is decoded.
 */
class HostImage {
  width = 0;
  height = 0;
  onload = null;
  onerror = null;
  set src(address) {
    kept
      .fetch(here(address))
      .then(async (answer) => {
        const bitmap = await kept.createImageBitmap(await answer.blob());
        // Stored before `onload` is called, because the game may draw the picture right there.
        bitmaps.set(this, bitmap);
        this.width = bitmap.width;
        this.height = bitmap.height;
        this.onload?.();
      })
      .catch((error) => this.onerror?.(error));
  }
}

/**
 * Makes no sound: `play` notes the source and, unless it loops, reports the end after 300 ms. The
 * listeners are looked up when that time is over, so a sound destroyed before then reports
 * nothing.
 */
class HostAudio {
  src = '';
  loop = false;
  volume = 1;
  playbackRate = 1;
  ended = [];
  play() {
    heard.sounds.push(this.src);
    if (!this.loop) setTimeout(() => this.ended.map((listener) => listener()), 300);
  }
  pause() {}
  stop() {}
  seek() {}
  destroy() {
    this.ended = [];
  }
  onEnded(listener) {
    this.ended.push(listener);
  }
  onError() {}
}

/** Pictures are the host's own; its pens measure the width of a text and nothing else. */
function putHostsWays() {
  // Replaces methods on the prototype, so that contexts made later have them too. Arguments
  // without a bitmap, such as numbers, pass through unchanged.
  const unwrapped = (kind, ...names) => {
    for (const name of names) {
      const draw = kind.prototype[name];
      kind.prototype[name] = function (...values) {
        return draw.apply(
          this,
          values.map((value) => bitmaps.get(value) ?? value),
        );
      };
    }
  };
  unwrapped(Graphics, 'texImage2D', 'texSubImage2D');
  unwrapped(Pen, 'drawImage');
  const { measureText } = Pen.prototype;
  Pen.prototype.measureText = function (text) {
    return { width: measureText.call(this, text).width };
  };
  const { getContext } = OffscreenCanvas.prototype;
  // With `webgl2` refused, the game has to get along with the `webgl` context.
  OffscreenCanvas.prototype.getContext = function (kind, ...rest) {
    return kind === 'webgl2' ? null : getContext.call(this, kind, ...rest);
  };
}

/** What phones lack. */
function forget() {
  const pages =
    'fetch Request Response Headers XMLHttpRequest WebSocket EventSource AbortController AbortSignal URL URLSearchParams ' +
    'TextEncoder TextDecoder Blob File FileReader ImageData ImageBitmap createImageBitmap OffscreenCanvas atob btoa ' +
    'OffscreenCanvasRenderingContext2D WebGLRenderingContext WebGL2RenderingContext FontFace fonts navigator location ' +
    'importScripts structuredClone queueMicrotask performance Event EventTarget CustomEvent MessageEvent indexedDB caches ' +
    'crypto Worker WorkerGlobalScope self addEventListener removeEventListener Intl';
  for (const name of pages.split(' ')) {
    // Many of these names are inherited, `addEventListener` for one from `EventTarget.prototype`,
    // so deleting them on the global object alone would leave them within reach.
    for (let owner = globalThis; owner; owner = Object.getPrototypeOf(owner)) delete owner[name];
  }
}

/**
 * Asked for as soon as the worker starts; the first message waits for it to learn the subpackages.
 */
const description = kept.fetch('/game/game.json').then((answer) => answer.json());

// The first message brings the canvas and the screen's measures and starts the game. This handler
// then gives way to one that passes events on.
globalThis.onmessage = async ({ data: { canvas, screen } }) => {
  const { subpackages } = await description;
  const run = (file) => kept.importScripts(`${kept.origin}/game/${file}`);
  // The game's first `createCanvas` gets the page's visible canvas, later calls get new ones off
  // the screen.
  let first = canvas;
  globalThis.wx = {
    getSystemInfoSync: () => ({
      ...screen,
      model: 'Phone',
      system: 'Android 10',
      language: 'zh_CN',
      SDKVersion: '3.0.0',
    }),
    getSystemInfo: ({ success }) => success(globalThis.wx.getSystemInfoSync()),
    createCanvas() {
      const made = first ?? new OffscreenCanvas(1, 1);
      first = null;
      made.addEventListener = made.removeEventListener = undefined;
      return made;
    },
    createImage: () => new HostImage(),
    createInnerAudioContext: () => new HostAudio(),
    loadFont(path) {
      // Drops all but letters, digits and underscores: 'fonts/main.ttf' becomes 'fontsmainttf'.
      // The name is returned at once, while the font is still loading.
      const name = path.replace(/\W/g, '');
      const face = new kept.FontFace(name, `url(${kept.origin}/game/${path})`);
      kept.fonts.add(face);
      void face.load();
      return name;
    },
    // A missing key gives an empty string, not undefined.
    getStorageSync: (key) => stored.get(key) ?? '',
    setStorageSync: (key, data) => void stored.set(key, data),
    removeStorageSync: (key) => void stored.delete(key),
    // An answer with an error status still goes to `success`, with its `statusCode`; `fail` hears
    // of requests that broke off. A GET must go without a body, or `fetch` rejects it.
    request({ url, method, header, data, success, fail }) {
      kept
        .fetch(here(url), { method, headers: header, body: method === 'GET' ? undefined : data })
        .then(async (answer) => success({ data: await answer.text(), statusCode: answer.status }))
        .catch((error) => fail({ errMsg: String(error) }));
      return { abort() {} };
    },
    // Asks only for the headers and hands the address back as the file's path, which a `HostImage`
    // can load like any other.
    downloadFile({ url, success, fail }) {
      kept
        .fetch(here(url), { method: 'HEAD' })
        .then(({ status }) => success({ tempFilePath: url, statusCode: status }))
        .catch((error) => fail({ errMsg: String(error) }));
    },
    connectSocket({ url }) {
      // `here` keeps the ws or http of the address and takes the rest, including whether it is
      // encrypted, from the worker's origin.
      const socket = new kept.WebSocket(here(url));
      return {
        onOpen: (listener) => (socket.onopen = () => listener({})),
        onMessage: (listener) => (socket.onmessage = ({ data }) => listener({ data })),
        onError: (listener) => (socket.onerror = () => listener({ errMsg: 'broken' })),
        onClose: (listener) => (socket.onclose = ({ code }) => listener({ code })),
        send: ({ data }) => socket.send(data),
        close: () => socket.close(),
      };
    },
    showKeyboard: () => heard.keyboards++,
    hideKeyboard() {},
    onShareAppMessage() {},
    // The name must be among the subpackages of `game.json`. The script runs in a later task, so
    // neither callback comes before this call has returned.
    loadSubpackage({ name, success, fail }) {
      const { root } = subpackages.find((one) => one.name === name);
      heard.packages.push(name);
      setTimeout(() => {
        try {
          run(`${root}game.js`);
          success({});
        } catch (error) {
          fail({ errMsg: String(error) });
        }
      });
    },
    getLaunchOptionsSync: () => ({ scene: 1001, query: {} }),
  };
  // The page must send the names without 'on': a message named 'TouchStart' reaches what was
  // registered with `wx.onTouchStart`.
  for (const name of ['TouchStart', 'TouchMove', 'TouchEnd', 'TouchCancel', 'Show', 'Hide', 'WindowResize']) {
    globalThis.wx[`on${name}`] = on(name);
  }
  for (const name of ['Input', 'Confirm', 'Complete']) globalThis.wx[`onKeyboard${name}`] = on(`Keyboard${name}`);
  // Nothing is cached: each call gives the file a fresh `module` and runs it again.
  globalThis.require = (file) => {
    globalThis.module = { exports: {} };
    run(file);
    return module.exports;
  };
  globalThis.heard = heard;
  globalThis.onmessage = ({ data: { name, event } }) => {
    tell(name, event);
  };
  try {
    // Throws where the page's policy forbids making code from text, and `heard` then tells that
    // this run was held to it.
    new Function('')();
  } catch {
    heard.hasEval = false;
  }
  // The game comes last: `wx` and `require` stand, the drawing methods are replaced and the page's
  // names are deleted before its first line runs. What the host itself still needs, it takes from
  // `kept`.
  putHostsWays();
  forget();
  run('game.js');
};
