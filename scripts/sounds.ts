/**
 * `npm run sounds [battles]`: how loud the game is. Prints the loudness of each kind of sound and the length of the music,
 * then lets random troops fight at either speed and mixes what is heard of them: how loud that is as a whole, how many
 * sounds begin in a second, how many blows are cut off by later ones, the highest peaks and the share of moments that only
 * the limiter keeps below full scale, and the share of attacks that nothing tells of.
 */
import '../src/engine/headless';
import sounds from '../art/sounds';
import { loudest, loudness } from '../art/sounds/loudness';
import { configDocument } from '../server/content';
import { heroIds } from '../server/content/heroes';
import { BaseHero } from '../src/battle/BaseHero';
import type { BattleManager } from '../src/battle/BattleManager';
import { silentScreen } from '../src/battle/BattleScreen';
import { playBattle } from '../src/battle/randomBattles';
import { BattleSounds } from '../src/battle/view/BattleSounds';
import { initCfgs } from '../src/data/DataCfg';
import { sound } from '../src/engine';
import { loadFigures } from './figures';

const RATE = 44100;
const battles = Number(process.argv[2] ?? 30);
initCfgs(configDocument);
loadFigures();

const waves = new Map<string, Float32Array>();
/**
 * Each wave is made once and kept by its path. One at another rate has each sample written twice,
 * which suits 22,050 Hz: 1000 samples become 2000 and last as long as before. Only the first
 * channel counts.
 */
function waveOf(path: string): Float32Array {
  if (!waves.has(path)) {
    const { channels, rate } = sounds[path as keyof typeof sounds]!();
    const wave = channels[0]!;
    waves.set(path, rate === RATE ? wave : new Float32Array(wave.length * 2).map((_, i) => wave[i >> 1]!));
  }
  return waves.get(path)!;
}

/**
 * The first pattern that fits decides, so the one that fits any path has to stay last. Thanks to
 * it the search below finds a kind for each sound.
 */
const kinds = [
  ['music', /music_/],
  ['great skills', /_skill$/],
  ['blows', /attack\//],
  ['voices', /guide\/zh/],
  ['the rest', /./],
] as const;
const levels = new Map<string, number[]>(kinds.map(([kind]) => [kind, []]));
for (const path of Object.keys(sounds)) {
  const [kind] = kinds.find(([, pattern]) => pattern.test(path))!;
  const measure = kind === 'music' ? loudness : loudest;
  levels.get(kind)!.push(measure(waveOf(path), RATE));
  if (kind === 'music') console.log(`${path}: ${(waveOf(path).length / RATE).toFixed(0)} s`);
}
for (const [kind, values] of levels) {
  const sorted = values.sort((a, b) => a - b).map((value) => value.toFixed(1));
  console.log(`${kind}: ${sorted.length}, ${sorted[0]} to ${sorted.at(-1)} LUFS, median ${median(sorted)}`);
}

/**
 * The time is in seconds of the battle, whatever the speed, while the skipped part is in seconds
 * of the mix.
 */
interface Heard {
  at: number;
  path: string;
  rate: number;
  share: number;
  skip: number;
  /** Of the blows with such a limit. */
  atMost: number;
}
let heard: Heard[] = [];
let cutOff = 0;
let battle: BattleManager;
sound.preload = async () => {};
// Writes the sound down instead of playing it. The battle must be set by then, since its time is
// the stamp.
sound.playEffect = (path, { rate = 1, share = 1, skip = 0, atMost = 0 } = {}) =>
  heard.push({ at: battle.time, path, rate, share, skip, atMost });

/** Attacks that came to their blow or shot, and those of them of which nothing was heard. */
let attacks = 0;
let silent = 0;
/**
 * Fighters whose present attack has been heard. The blow takes them out, so that the next attack
 * starts unheard.
 */
const audible = new Set<BaseHero>();
const { playAttack } = BaseHero.prototype;
BaseHero.prototype.playAttack = function (this: BaseHero, name, onHit, onEnd) {
  // The real callback runs first, so a sound that it sets off still counts for this attack. An
  // attack that never gets to its blow isn't counted.
  const hit = () => {
    onHit();
    attacks++;
    if (!audible.delete(this)) silent++;
  };
  playAttack.call(this, name, hit, onEnd);
};

for (const speed of [1, 2]) {
  const peaks: number[] = [];
  const loud: number[] = [];
  let over = 0;
  let all = 0;
  let began = 0;
  let blows = 0;
  attacks = silent = cutOff = 0;
  // Both speeds run through the same seeds, and so through the same troops.
  for (let seed = 1; seed <= battles; seed++) {
    heard = [];
    const seconds = fight(seed, speed);
    const mix = mixOf(heard, seconds, speed);
    // A minute has 2,646,000 samples, too many to spread into the arguments of one Math.max.
    peaks.push(mix.reduce((most, value) => Math.max(most, Math.abs(value)), 0));
    loud.push(loudness(mix, RATE));
    began += heard.length;
    blows += heard.filter(({ atMost }) => atMost > 0).length;
    over += mix.filter((value) => Math.abs(value) > 0.7).length;
    all += mix.length;
  }
  const percent = (part: number, whole: number, digits = 0) => `${((100 * part) / whole).toFixed(digits)} %`;
  // Samples divided by the rate are seconds as the listener has them: 900 sounds in 13,230,000
  // samples, or 300 s, make 3.0 a second.
  const facts = [
    `${median(loud).toFixed(1)} LUFS, at most ${Math.max(...loud).toFixed(1)}`,
    `${((began * RATE) / all).toFixed(1)} sounds a second, ${percent(cutOff, blows)} of the blows cut off`,
    `peaks ${median(peaks).toFixed(2)}, at most ${Math.max(...peaks).toFixed(2)}, ${percent(over, all, 2)} held down`,
    `${percent(silent, attacks)} of ${attacks} attacks without a sound`,
  ];
  console.log(`${battles} battles at speed ${speed}:\n  ${facts.join('\n  ')}`);
}

/**
 * Sorts a copy by number, also where the values are texts. Of an even count it takes the upper of
 * the middle two: 3 for 1, 2, 3, 4.
 */
function median<T extends number | string>(values: T[]): T {
  return [...values].sort((a, b) => Number(a) - Number(b))[values.length >> 1]!;
}

function fight(seed: number, speed: number): number {
  // Sorting by lot shuffles the heroes the same way for the same seed. The troops take places 0 to
  // 4 and 5 to 9, so no hero fights on both sides.
  const drawn = [...heroIds].sort((a, b) => lotOf(a, seed) - lotOf(b, seed));
  const troop = (from: number) => drawn.slice(from, from + 5).map((heroId) => ({ heroId, stars: 99, quality: 99 }));
  const ears = new BattleSounds();
  ears.pace = speed;
  /** What was heard a moment ago is heard for both. */
  const listen = (fighter: BaseHero, sound: string, tell: () => void) => {
    // Has to come before the search, so that a sound begun by this very call is found among those
    // heard.
    tell();
    const isHeard = ({ at, path }: Heard) => battle.time - at < 0.3 && path.includes(sound);
    // A fighter without a sound name is left out, because an empty name would be found in any
    // path.
    if (sound && heard.slice(-20).some(isHeard)) audible.add(fighter);
  };
  const { seconds } = playBattle([troop(0), troop(5)], {
    seed,
    prepare(started) {
      battle = started;
      const update = battle.update.bind(battle);
      // The sounds step after the battle and by the same time, so they see the fighters as that
      // step left them.
      battle.update = (dt) => {
        update(dt);
        ears.step(dt, battle.allPList);
      };
    },
    screen: {
      ...silentScreen,
      number: (...told) => ears.number(...told),
      sound: (name) => ears.skill(name),
      swing: (fighter) => listen(fighter, 'swing', () => ears.swing(fighter)),
      strike: (fighter) => listen(fighter, fighter.heroInfo.attackSound, () => ears.strike(fighter)),
    },
  });
  return seconds;
}

/**
 * The music loops at its own pace while the battle's times are divided by the speed: 60 s at speed
 * 2 make a mix of 30 s.
 */
function mixOf(events: readonly Heard[], seconds: number, speed: number): Float32Array {
  const music = waveOf('audio/music_fight');
  const mix = new Float32Array(Math.ceil((seconds / speed) * RATE)).map((_, i) => music[i % music.length]!);
  const blows: { from: number; to: number; level: number }[] = [];
  // A later blow can shorten an earlier one, so the ends of all blows are settled before any
  // sample is mixed.
  for (const event of events) {
    if (!event.atMost) continue;
    const from = event.at / speed;
    const to = from + waveOf(event.path).length / RATE / event.rate;
    const sounding = blows.filter((blow) => blow.to > from);
    if (sounding.length >= event.atMost) {
      // The filtered list holds the same objects, so this ends the oldest blow in the full list
      // too. It also leaves the count: at a limit of 3 with 3 sounding, 2 remain and the new level
      // is 1 / √2, about 0.71.
      sounding.shift()!.to = from;
      cutOff++;
    }
    blows.push({ from, to, level: 1 / Math.sqrt(1 + sounding.length / 2) });
  }
  let next = 0;
  for (const event of events) {
    const wave = waveOf(event.path);
    const from = Math.round((event.at / speed) * RATE);
    // Blows were listed in the order of their events, so one index keeps both in step as long as
    // both loops pick them alike.
    const blow = event.atMost ? blows[next++]! : { to: Infinity, level: 1 };
    const cut = Math.round(blow.to * RATE);
    const skipped = event.skip * RATE;
    const length = Math.min(wave.length / event.rate - skipped, mix.length - from, cut - from + 0.05 * RATE);
    for (let i = 0; i < length; i++) {
      // Full until the cut, then down to nothing within 0.05 s, or 2205 samples. Without a cut it
      // stays at 1.
      const fade = Math.min(1, Math.max(0, 1 - (from + i - cut) / (0.05 * RATE)));
      mix[from + i]! += wave[Math.floor((i + skipped) * event.rate)]! * fade * blow.level * event.share;
    }
  }
  return mix;
}

/**
 * Mixes both numbers into 32 bits. The last shift makes the lot unsigned, so subtracting two lots
 * orders them rightly.
 */
function lotOf(id: number, seed: number): number {
  let mixed = Math.imul(id ^ (seed * 0x9e3779b1), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return (mixed ^ (mixed >>> 16)) >>> 0;
}
