/*
 * Plays the host of a mini-game with stubs and checks that the page-like replacements behave the
 * same on top of it. `start` puts a fake host in place, loads the modules afresh and returns what
 * the test can look into: kept texts, recorded requests, made sounds and a way to push socket
 * messages. The tests then go through requests, sockets and storage on two kinds of host, text and
 * byte conversion, and the life of one sound.
 */
import { expect, it, vi } from 'vitest';

/** Each host gives and takes the same things in its own records. */
const hosts = {
  WXTOVA: {
    object: 'wx',
    answer: (data: string, statusCode: number) => ({ data, statusCode }),
    frame: (data: string) => ({ data }),
    texts: (kept: Map<string, string>) => ({
      getStorageSync: (key: string) => kept.get(key) ?? '',
      setStorageSync: (key: string, data: string) => kept.set(key, data),
      removeStorageSync: (key: string) => kept.delete(key),
    }),
  },
  ALITOVA: {
    object: 'my',
    answer: (data: string, status: number) => ({ data, status }),
    // Here the text of a frame sits one level deeper than in the other host, so the socket has to
    // unwrap it.
    frame: (data: string) => ({ data: { data, isBuffer: false } }),
    texts: (kept: Map<string, string>) => ({
      // A missing key gives a record with null here and an empty string in the other host; storage
      // must turn both into null.
      getStorageSync: ({ key }: { key: string }) => ({ data: kept.get(key) ?? null }),
      setStorageSync: ({ key, data }: { key: string; data: string }) => kept.set(key, data),
      removeStorageSync: ({ key }: { key: string }) => kept.delete(key),
    }),
  },
};

/**
 * The order matters: modules are forgotten, then the settings and the host are stubbed, and only
 * then is `pageless` imported, because it reads the system info while it loads. An import before
 * the stubs would find no host.
 */
async function start(platform: keyof typeof hosts) {
  const { object, answer, frame, texts } = hosts[platform];
  const kept = new Map<string, string>();
  const asked: any[] = [];
  const sounds: any[] = [];
  // Replaced when a socket registers its listener. `push` looks it up at each call, so it reaches
  // a socket made after `start` has returned.
  let hear = (_: unknown) => {};
  vi.resetModules();
  vi.stubEnv('VITE_PLATFORM', platform);
  vi.stubEnv('VITE_GAME_SERVER', 'https://game.example/');
  vi.stubGlobal(object, {
    ...texts(kept),
    getSystemInfoSync: () => ({ model: 'iPhone 12', system: 'iOS 15.1', language: 'zh_CN' }),
    request(options: any) {
      asked.push(options);
      // Neither `success` nor `fail` is called, so only the abort can settle this request. The
      // mark it leaves in `asked` shows that the host was told too.
      if (options.url.endsWith('/never')) return { abort: () => asked.push('aborted') };
      if (options.url.endsWith('/cut')) options.fail({ errMsg: 'cut' });
      else options.success(answer('{"a":1}', options.url.endsWith('/gone') ? 404 : 200));
      return undefined;
    },
    // Answers in a later turn, so the file arrives after the caller has finished setting up.
    downloadFile: ({ success }: any) => setTimeout(() => success({ tempFilePath: 'kept' })),
    createInnerAudioContext() {
      const audio: any = { volume: 1, isOn: false, onError: () => {}, destroy: () => {} };
      audio.play = () => (audio.isOn = true);
      audio.pause = audio.stop = () => (audio.isOn = false);
      audio.onEnded = (listener: () => void) => (audio.end = listener);
      sounds.push(audio);
      return audio;
    },
    connectSocket: () => ({
      onOpen: () => {},
      onMessage: (listener: typeof hear) => (hear = listener),
      onError: () => {},
      onClose: () => {},
    }),
  });
  const page = await import('./pageless');
  return { page, kept, asked, sounds, push: (text: string) => hear(frame(text)) };
}

it.each(['WXTOVA', 'ALITOVA'] as const)('asks, hears and remembers through the host of %s', async (platform) => {
  const { page, kept, asked, push } = await start(platform);
  expect(await (await page.fetch('art/a.json')).json()).toEqual({ a: 1 });
  // The relative address must have been completed with the stubbed game server.
  expect(asked[0]).toMatchObject({ url: 'https://game.example/art/a.json', method: 'GET' });
  // A 404 is still an answer: the promise resolves and just `ok` is false. Only a failed request,
  // as in the next line, rejects.
  expect((await page.fetch('https://x/gone')).ok).toBe(false);
  await expect(page.fetch('https://x/cut')).rejects.toThrow('cut');
  const flight = new page.AbortController();
  const never = page.fetch('https://x/never', { signal: flight.signal });
  flight.abort();
  await expect(never).rejects.toThrow('Aborted');
  expect(asked.at(-1)).toBe('aborted');

  const socket = new page.WebSocket('wss://x');
  const heard = vi.fn();
  socket.onmessage = heard;
  push('hello');
  expect(heard).toHaveBeenCalledWith({ data: 'hello' });

  const { useStorage } = await import('./storage');
  const { storage } = await import('../../engine/storage');
  useStorage();
  storage.set('language', 'zh');
  expect([storage.get('language'), kept.get('language'), storage.get('other')]).toEqual(['zh', 'zh', null]);
  storage.remove('language');
  expect(storage.get('language')).toBeNull();
  expect(page.navigator.userAgent).toMatch(/iphone/i);
});

it('writes and reads texts and bytes as browsers do', async () => {
  const { page } = await start('WXTOVA');
  // The texts have characters of one to four bytes, with the last string at the borders: 7f is the
  // last of one byte, 80 and 7ff the first and last of two, 800 the first of three. The lengths 0
  // to 3 at the start go through each padding of Base64.
  for (const text of ['', 'a', 'ab', 'abc', 'é ß ж', '海风，你好', '🦀 crab', '\u0000\u007f\u0080\u07ff\u0800\uffff']) {
    const bytes = new TextEncoder().encode(text);
    expect([...new page.TextEncoder().encode(text)]).toEqual([...bytes]);
    expect(new page.TextDecoder().decode(bytes)).toBe(text);
    const binary = String.fromCharCode(...bytes);
    expect(page.btoa(binary)).toBe(btoa(binary));
    expect(page.atob(btoa(binary))).toBe(binary);
  }
  // The question mark is not in the Base64 alphabet, and the byte ff occurs nowhere in UTF-8; both
  // must throw instead of giving a wrong text.
  expect(() => page.atob('?')).toThrow();
  expect(() => new page.TextDecoder().decode(Uint8Array.of(0xff))).toThrow();
});

it('fades, pauses and ends the voices of a sound', async () => {
  const { sounds } = await start('WXTOVA');
  const { Howl } = await import('./Howl');
  const { realTimers } = await import('../../engine/Timers');
  const howl = await new Promise<InstanceType<typeof Howl>>((resolve, reject) => {
    const made = new Howl({ src: ['art/blow'], loop: false, onload: () => resolve(made), onloaderror: reject });
  });
  const id = howl.play();
  const [audio] = sounds;
  expect(audio).toMatchObject({ src: 'kept', isOn: true });
  const events: string[] = [];
  const follow = (event: string, name: string) => howl.once(event, () => events.push(name), id);
  follow('fade', 'first fade');
  howl.fade(1, 0.5, 400, id);
  // Two steps of 0.1 s are half of the 400 ms, so the volume is halfway from 1 to 0.5, at 0.75.
  for (let i = 0; i < 2; i++) realTimers.step(0.1);
  expect(audio.volume).toBeCloseTo(0.75);
  howl.fade(0.5, 0, 400, id);
  follow('fade', 'second fade');
  // Five steps make 500 ms, more than the 400 ms of the second fade, so the volume has to rest at
  // exactly 0.
  for (let i = 0; i < 5; i++) realTimers.step(0.1);
  expect([audio.volume, ...events]).toEqual([0, 'first fade', 'second fade']);

  howl.pause(id);
  expect([audio.isOn, howl.playing(id)]).toEqual([false, false]);
  howl.play(id);
  expect([audio.isOn, howl.playing(id)]).toEqual([true, true]);
  follow('end', 'end');
  audio.end();
  // A voice that has ended stays ended: its id neither starts the old audio again nor makes a
  // second one. The stub leaves `isOn` alone when it ends, so it is `Howl` that must stop the
  // audio.
  howl.play(id);
  expect([events.at(-1), audio.isOn, howl.playing(id), sounds.length]).toEqual(['end', false, false, 1]);
});
