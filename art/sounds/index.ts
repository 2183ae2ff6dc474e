import type { Sound, Sounds } from '../pipeline/recipe';
import { babble } from './babble';
import { attacks, effects } from './effects';
import { greatSkills } from './heroes';
import { loudest, loudness } from './loudness';
import { songs } from './music';
import { play } from './song';
import { halved, lightened, rate, rounded, scaled, trimmed } from './synth';

/** How loud each kind of sound is, in LUFS: a piece of music as a whole, the rest at its loudest moment. */
export const levels = {
  music: -18,
  /** Blows come on top of it. */
  fight: -20.5,
  blow: -18,
  skill: -16.5,
  voice: -20,
  small: -19,
  touch: -24,
  swing: -25,
  reward: -15,
  rare: -12,
};

const rare = new Set([
  ...['get_new_hero', 'hero_star_up', 'role_level_up', 'fight_win', 'recruit_high', 'statue_star_up'],
  ...['artRecruit_getArt', 'aCross_upGrade', 'honor_upgrade', 'unlock_function'],
]);
/** What is heard many times in a row, or tells little. */
const small = new Set([
  ...['recruit_card', 'fish_thrown', 'fish_fail', 'glyphs_equip', 'glyphs_down', 'equip_upgrade', 'honor_add'],
  ...['artRecruit_select', 'artRecruit_getNoArt', 'aCross_matching', 'aCross_downStar', 'hero_upgrade'],
  ...['lk_dig_open', 'lk_dig_coin', 'lk_dig_key', 'lk_dig_power'],
]);

const sounds: Sounds = {};
/** Brings a sound to its loudness. What has no high pitches is kept with half the samples. */
function add(
  path: string,
  make: () => Float32Array,
  level: number,
  { isMusic = false, isLow = false, peak = 0.8 } = {},
): void {
  const measure = isMusic ? loudness : loudest;
  sounds[`audio/${path}`] = (): Sound => {
    let wave = make();
    // Rounding off takes a little of the loudness, which the next round gives back.
    for (let round = 0; round < 3; round++)
      wave = rounded(scaled(wave, 10 ** ((level - measure(wave, rate)) / 20)), peak);
    return isMusic || isLow ? { channels: [halved(wave)], rate: rate / 2 } : { channels: [wave], rate };
  };
}

const levelOf = (name: string) => {
  if (name.includes('click')) return levels.touch;
  return rare.has(name) ? levels.rare : small.has(name) ? levels.small : levels.reward;
};
const blowLevel = (name: string) => {
  if (name.endsWith('_skill') || name.startsWith('dark_')) return levels.skill;
  return name.startsWith('swing') ? levels.swing : levels.blow;
};

for (const [name, song] of Object.entries(songs))
  add(name, () => play(song), /fight|boss/.test(name) ? levels.fight : levels.music, { isMusic: true });
for (const [name, make] of Object.entries(effects)) add(name, () => trimmed(lightened(make())), levelOf(name));
for (const [name, make] of Object.entries(attacks))
  add(`attack/${name}`, () => trimmed(lightened(make())), blowLevel(name), { peak: 0.45 });
for (const [name, make] of Object.entries(greatSkills))
  add(`attack/${name}`, () => trimmed(lightened(make())), levels.skill, { peak: 0.6 });

const lines = [
  ...Array.from({ length: 30 }, (_, i) => `GUIDE_TALK_${i + 1}`),
  ...Array.from({ length: 30 }, (_, i) => `GUIDE_TIP_${i + 1}`).filter((line) => line !== 'GUIDE_TIP_8'),
  ...[16, 17, 18, 19].map((n) => `SG_ZM_INFO_${n}`),
];
for (const line of lines) add(`guide/zh/${line}`, () => trimmed(babble(line)), levels.voice, { isLow: true });

export default sounds;
