import { looks } from '../heroes/looks';
import { type Way, weapons } from '../heroes/weapons';
import type { Sound, Sounds } from '../pipeline/recipe';
import { babble } from './babble';
import { attacks, effects } from './effects';
import { songs } from './music';
import { play } from './song';
import { bell, mastered, mixed, rate, trimmed } from './synth';

const sounds: Sounds = {};
const add = (path: string, make: () => Float32Array, peak: number) => {
  sounds[`audio/${path}`] = (): Sound => ({ channels: [mastered(make(), peak)], rate });
};

for (const [name, song] of Object.entries(songs)) add(name, () => play(song), 0.62);
for (const [name, make] of Object.entries(effects)) {
  add(name, () => trimmed(make()), name.includes('click') ? 0.4 : 0.66);
}
for (const [name, make] of Object.entries(attacks)) add(`attack/${name}`, () => trimmed(make()), 0.5);

/** A hero shows off with the sound of the own weapon, and a chime. */
const blows: Record<Way, string> = {
  blade: 'sword',
  great: 'axe',
  spear: 'spear',
  hurl: 'spear',
  shield: 'blunt',
  bow: 'bow',
  gun: 'gun',
  throw: 'knife',
  staff: 'staff',
  wand: 'light',
  play: 'lute',
};
for (const [id, { weapon }] of Object.entries(looks)) {
  const blow = attacks[blows[weapons[weapon].way]]!;
  add(
    `attack/battle_${id}_skill`,
    () =>
      trimmed(
        mixed([
          [blow(), 0, 1],
          [bell(784, 0.2), 0.2, 0.2],
          [bell(1175, 0.3), 0.27, 0.2],
        ]),
      ),
    0.55,
  );
}

const lines = [
  ...Array.from({ length: 30 }, (_, i) => `GUIDE_TALK_${i + 1}`),
  ...Array.from({ length: 30 }, (_, i) => `GUIDE_TIP_${i + 1}`).filter((line) => line !== 'GUIDE_TIP_8'),
  ...[16, 17, 18, 19].map((n) => `SG_ZM_INFO_${n}`),
];
for (const line of lines) add(`guide/zh/${line}`, () => babble(line), 0.34);

export default sounds;
