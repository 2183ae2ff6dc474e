import { beforeEach, expect, it, vi } from 'vitest';

/** A clip that only remembers what it was told. */
class Clip {
  static made: Clip[] = [];
  private on = new Set<number>();
  private ended: (() => void)[] = [];
  private lastId = 0;
  constructor({ src, onload }: { src: string[]; onload: () => void }) {
    this.file = src[0]!;
    Clip.made.push(this);
    setTimeout(onload);
  }
  file: string;
  play(id = ++this.lastId) {
    this.on.add(id);
    return id;
  }
  pause(id?: number) {
    if (id === undefined) this.on.clear();
    else this.on.delete(id);
  }
  stop = this.pause;
  playing = (id?: number) => (id === undefined ? this.on.size > 0 : this.on.has(id));
  volume() {}
  loop() {}
  once(_: 'end', listener: () => void) {
    this.ended.push(listener);
  }
  end() {
    this.on.clear();
    for (const listener of this.ended.splice(0)) listener();
  }
}
vi.mock('howler', () => ({ Howl: Clip }));

vi.stubGlobal('window', {});
const { assets } = await import('./assets');
const { sound } = await import('./sound');
const { stage } = await import('./Stage');
for (const name of ['tune', 'fanfare', 'blow']) assets.index.audio[name] = name;

const clip = (name: string) => Clip.made.find(({ file }) => file === `art/${name}`)!;
const arrive = () => new Promise((done) => setTimeout(done, 5));

beforeEach(() => sound.stopMusic());

it('keeps the music silent until the last reason for silence has gone', async () => {
  await sound.playMusic('tune');
  expect(clip('tune').playing()).toBe(true);
  sound.pauseMusic();
  stage.setHidden(true);
  stage.setHidden(false);
  expect(clip('tune').playing()).toBe(false);
  sound.resumeMusic();
  expect(clip('tune').playing()).toBe(true);
});

it('does not begin a piece anew that has ended', async () => {
  await sound.playMusic('fanfare', { loop: false });
  clip('fanfare').end();
  stage.setHidden(true);
  stage.setHidden(false);
  expect(clip('fanfare').playing()).toBe(false);
});

it('plays an effect that began in a pause after it', async () => {
  sound.pauseEffects();
  sound.playEffect('blow');
  await arrive();
  expect(clip('blow').playing()).toBe(false);
  sound.resumeEffects();
  expect(clip('blow').playing()).toBe(true);
});
