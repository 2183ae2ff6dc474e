/** Samples a second of everything here: coins and blades live above what half of it could hold. */
export const rate = 44100;
const full = 2 * Math.PI;
const { sin, cos, exp, min, max, round, floor, tanh, abs } = Math;

/** The same noise in every build. */
export function dice(seed: number): () => number {
  let state = seed * 2654435761;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2147483648 - 1;
  };
}

/** Sound from a formula of seconds. */
export function tone(seconds: number, at: (t: number, i: number) => number): Float32Array {
  const wave = new Float32Array(round(seconds * rate));
  for (let i = 0; i < wave.length; i++) wave[i] = at(i / rate, i);
  return wave;
}

/** Up in `attack` seconds, away with half of it left after `half` seconds. */
const decay = (t: number, attack: number, half: number) => min(1, t / attack) * 2 ** (-max(0, t - attack) / half);
/** What a running mean keeps of itself with each sample to let sound pass up to `pitch`. */
const softness = (pitch: number) => exp((-full * pitch) / rate);
/** Held for `seconds`, soft at both ends. */
const held = (t: number, seconds: number, attack: number, release: number) =>
  max(0, min(1, t / attack, (seconds - t) / release));

// Voices: a pitch in hertz, a length in seconds.

export type Voice = (pitch: number, seconds: number) => Float32Array;

/** A string that is plucked: noise runs round a line as long as the wave and grows softer with each round. */
export const lute: Voice = (pitch, seconds) => {
  const soft = softness(5200);
  // The softening takes its own part of a sample.
  const length = rate / pitch - soft / (1 - soft);
  const size = floor(length);
  const line = new Float32Array(size + 1);
  const noise = dice(round(pitch));
  const touch = softness(2800);
  let last = 0;
  for (let i = 0; i < line.length; i++) line[i] = last = last * touch + noise() * (1 - touch);
  const mean = line.reduce((sum, value) => sum + value, 0) / line.length;
  for (let i = 0; i < line.length; i++) line[i]! -= mean;
  const keep = 0.996 - 1.2 / length;
  const part = length - size;
  let at = 0;
  let before = 0;
  return tone(seconds + 0.25, (t) => {
    const a = line[at]!;
    const b = line[(at + 1) % (size + 1)]!;
    const value = b + (a - b) * part;
    before = before * soft + value * (1 - soft);
    line[at] = before * keep;
    at = (at + 1) % (size + 1);
    return value * 3 * held(t, seconds + 0.25, 0.001, 0.2);
  });
};

const partials =
  (parts: readonly (readonly [ratio: number, level: number, half: number])[], attack = 0.002): Voice =>
  (pitch, seconds) =>
    tone(max(seconds, 0.2) + 0.8, (t) => {
      let sum = 0;
      for (const [ratio, level, half] of parts) {
        if (pitch * ratio < rate * 0.45) sum += sin(full * pitch * ratio * t) * level * decay(t, attack, half);
      }
      // A hand stops the ringing, softly.
      return sum * held(t, max(seconds, 0.2) + 0.8, 0.0005, 0.4);
    });

export const bell = partials([
  [1, 0.5, 0.32],
  [2.003, 0.26, 0.22],
  [3.01, 0.14, 0.12],
  [4.2, 0.1, 0.07],
  [6.3, 0.05, 0.04],
]);
export const musicBox = partials([
  [1, 0.6, 0.2],
  [3.98, 0.16, 0.06],
  [9.2, 0.05, 0.02],
]);
export const marimba = partials([
  [1, 0.75, 0.1],
  [3.95, 0.2, 0.03],
  [9.3, 0.07, 0.012],
]);
export const bass = partials(
  [
    [1, 0.8, 0.32],
    [2, 0.3, 0.16],
    [3, 0.12, 0.08],
  ],
  0.006,
);

/** Breath over an edge, with a tremble that comes late. */
export const flute: Voice = (pitch, seconds) => {
  const noise = dice(round(pitch) + 7);
  const breath = softness(1250);
  let phase = 0;
  let air = 0;
  return tone(seconds + 0.06, (t) => {
    const tremble = 1 + 0.006 * sin(full * 5.2 * t) * min(1, t * 3);
    phase += (full * pitch * tremble) / rate;
    air = air * breath + noise() * (1 - breath) * 1.4;
    const body = sin(phase) + 0.22 * sin(2 * phase) + 0.09 * sin(3 * phase);
    return (body * 0.5 + air * 0.07) * held(t, seconds + 0.06, 0.045, 0.08);
  });
};

interface Player {
  /** How loud a harmonic of this number and pitch is in a full tone. */
  colour: (harmonic: number, pitch: number) => number;
  /** Several play together, each a little off. */
  voices: readonly number[];
  attack: number;
  release: number;
  /** Share by which the pitch trembles, once the tone stands. */
  tremble?: number;
}

const cycleSize = 2048;
/** One wave of a tone, as loud as any other. */
function cycle(pitch: number, colour: Player['colour']): Float32Array {
  const wave = new Float32Array(cycleSize + 1);
  for (let n = 1; n <= 40 && pitch * n < rate * 0.4; n++) {
    const level = colour(n, pitch * n);
    if (level < 0.002) continue;
    // Turned phases keep the harmonics from standing up together.
    for (let i = 0; i <= cycleSize; i++) wave[i]! += level * sin((full * n * i) / cycleSize + n * n);
  }
  const power = wave.reduce((sum, value) => sum + value * value, 0) / cycleSize;
  return wave.map((value) => (value * 0.36) / Math.sqrt(power));
}
const read = (wave: Float32Array, phase: number) => {
  const at = (phase % 1) * cycleSize;
  const i = floor(at);
  return wave[i]! + (wave[i + 1]! - wave[i]!) * (at - i);
};

/** A tone that is held: it begins dark and opens. */
const sustained =
  ({ colour, voices, attack, release, tremble = 0 }: Player): Voice =>
  (pitch, seconds) => {
    const open = cycle(pitch, colour);
    const dark = cycle(pitch, (n, height) => colour(n, height) / n);
    const phases = voices.map((_, i) => i * 0.37);
    const length = seconds + release;
    return tone(length, (t) => {
      const level = held(t, length, attack, release);
      const opening = level * min(1, t / (attack * 2.5));
      let sum = 0;
      for (let i = 0; i < voices.length; i++) {
        const bend = tremble * sin(full * (5.1 + i * 0.35) * t + i) * min(1, max(0, t - 0.12) * 4);
        phases[i]! += (pitch * voices[i]! * (1 + bend)) / rate;
        sum += read(dark, phases[i]!) * (1 - opening) + read(open, phases[i]!) * opening;
      }
      return (sum * level) / Math.sqrt(voices.length);
    });
  };

/** A body that sounds along where its own pitches are: 1 at `pitch`, half as much `width` away. */
const resonance = (at: number, pitch: number, width: number) => 1 / (1 + ((at - pitch) / width) ** 2);
const dull = (at: number, above: number) => 1 / (1 + (at / above) ** 2);

/** A squeeze box: two reeds a side, not quite in tune. */
export const reed = sustained({
  colour: (n, at) => (dull(at, 3800) * (n % 2 ? 1 : 0.6)) / n ** 0.7,
  voices: [0.9985, 1.0015],
  attack: 0.05,
  release: 0.08,
});
export const strings = sustained({
  colour: (n, at) =>
    (dull(at, 5200) * (0.5 + resonance(at, 450, 200) + resonance(at, 1400, 600) + resonance(at, 2700, 900))) /
    n ** 0.85,
  voices: [0.9975, 1, 1.0028],
  attack: 0.14,
  release: 0.22,
  tremble: 0.0035,
});
export const horn = sustained({
  colour: (n, at) => (dull(at, 2300) * (0.5 + resonance(at, 520, 350) + 0.6 * resonance(at, 1500, 600))) / n ** 0.2,
  voices: [0.9992, 1.0008],
  attack: 0.04,
  release: 0.1,
  tremble: 0.0015,
});
export const choir = sustained({
  colour: (n, at) =>
    (0.15 + resonance(at, 620, 130) + 0.6 * resonance(at, 1080, 160) + 0.2 * resonance(at, 2700, 300)) / n ** 0.6,
  voices: [0.9975, 1.0003, 1.0026],
  attack: 0.18,
  release: 0.3,
  tremble: 0.004,
});

// Drums and noises

export const kick = tone(0.28, (t) => sin(full * (48 * t + 5.2 * (1 - exp(-t * 30)))) * decay(t, 0.002, 0.07));
export const tom = (pitch = 110): Float32Array =>
  tone(0.32, (t) => sin(full * (pitch * t + 1.6 * (1 - exp(-t * 24)))) * decay(t, 0.002, 0.075) * 0.8);

/** Noise through a window around `from` hertz that glides to `to`; `narrow` 0 is wide, 1 whistles. */
export function wind(
  seconds: number,
  from: number,
  to: number,
  shape: (share: number) => number,
  narrow = 0.6,
): Float32Array {
  const noise = dice(round(from + to * 3 + seconds * 100));
  let low = 0;
  let band = 0;
  return tone(seconds, (t) => {
    const share = t / seconds;
    const pitch = from * (to / from) ** share;
    const f = 2 * sin((Math.PI * min(pitch, rate * 0.3)) / rate / 2);
    const q = 1.4 * (1 - narrow) + 0.06;
    const value = noise();
    // Twice a sample: at one step the filter would run away with high pitches.
    for (let step = 0; step < 2; step++) {
      band += f * (value - low - q * band);
      low += f * band;
    }
    return band * shape(share) * min(1, t / 0.0015) * (0.7 + narrow * 0.28);
  });
}
const burst = (sharp: number) => (share: number) => exp(-share * sharp);
export const swell = (share: number): number => sin(Math.PI * share) ** 2;

export const shaker = leveled(wind(0.09, 7200, 8200, burst(6), 0.3), 0.5);
export const snare = mixed([
  [wind(0.18, 2600, 3400, burst(6), 0.05), 0, 0.8],
  [tone(0.1, (t) => sin(full * 190 * t) * decay(t, 0.001, 0.02)), 0, 0.5],
]);
/** The sharp edge of a blow. */
export const snap = (pitch: number, seconds = 0.05): Float32Array =>
  leveled(wind(seconds, pitch, pitch * 0.5, burst(6), 0.1), 1);
export const clap = leveled(wind(0.12, 1500, 1300, burst(7), 0.3), 0.7);
export const tick = tone(0.05, (t) => sin(full * 1500 * t) * decay(t, 0.0008, 0.006));

/** Metal that is struck: many pitches that do not fit. */
export const clang = (pitch: number, ring = 0.12): Float32Array =>
  tone(ring * 6, (t) => {
    let sum = 0;
    const parts = [1, 1.47, 2.09, 2.56, 3.39, 4.08, 5.3];
    for (let i = 0; i < parts.length; i++) {
      if (pitch * parts[i]! < rate * 0.45)
        sum += sin(full * pitch * parts[i]! * t + i) * decay(t, 0.001, ring / (1 + i * 0.35));
    }
    return sum * 0.22;
  });
/** A pitch that slides. */
export const slide = (seconds: number, from: number, to: number, shape = swell, edge = 0): Float32Array => {
  let phase = 0;
  return tone(seconds, (t) => {
    const share = t / seconds;
    phase += (full * from * (to / from) ** share) / rate;
    return (sin(phase) + edge * sin(2 * phase) + edge * 0.6 * sin(3 * phase)) * shape(share) * 0.6;
  });
};
/** Something heavy lands. Its overtones and the ground's rustle tell of it where a loudspeaker has no depth. */
export const thud = (pitch = 70, seconds = 0.25): Float32Array =>
  mixed([
    [
      tone(
        seconds,
        (t) => tanh(5 * sin(full * (pitch * t + 2.4 * (1 - exp(-t * 40)))) * decay(t, 0.001, seconds / 5)) * 0.45,
      ),
      0,
      1,
    ],
    [leveled(wind(seconds * 0.7, 1500, 600, burst(6), 0.3), 0.9), 0, 1],
  ]);
export const ending = burst(4);

// Putting together

export type Part = readonly [wave: Float32Array, at: number, level: number];

/** Waves, each from its second on and at its own level. */
export function mixed(parts: readonly Part[], seconds = 0): Float32Array {
  const length = max(round(seconds * rate), ...parts.map(([wave, at]) => round(at * rate) + wave.length));
  const sum = new Float32Array(length);
  for (const [wave, at, level] of parts) {
    const start = round(at * rate);
    for (let i = 0; i < wave.length; i++) sum[start + i]! += wave[i]! * level;
  }
  return sum;
}

/** The same sound with its loudest moment at `peak`. */
export function leveled(wave: Float32Array, peak: number): Float32Array {
  return scaled(wave, peak / (wave.reduce((loudest, value) => max(loudest, abs(value)), 0) || 1));
}

export function scaled(wave: Float32Array, level: number): Float32Array {
  return wave.map((value) => value * level);
}

/** Samples after which walls answer: no two fit together, so that no pitch of the room's own is heard. */
const walls = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617];
const corners = [556, 441, 341, 225];

/** Echoes of a room, `seconds` long. */
export function room(wave: Float32Array, level: number, seconds: number): Float32Array {
  const wet = new Float32Array(wave.length + round(seconds * rate));
  const air = softness(4500);
  for (const delay of walls) {
    const line = new Float32Array(delay);
    const keep = 10 ** ((-3 * delay) / rate / seconds);
    let soft = 0;
    for (let i = 0, at = 0; i < wet.length; i++, at = at + 1 === delay ? 0 : at + 1) {
      const out = line[at]!;
      soft = soft * air + out * (1 - air);
      line[at] = (wave[i] ?? 0) + soft * keep;
      wet[i]! += out * 0.18;
    }
  }
  for (const delay of corners) {
    const line = new Float32Array(delay);
    for (let i = 0, at = 0; i < wet.length; i++, at = at + 1 === delay ? 0 : at + 1) {
      const held = line[at]!;
      const value = wet[i]! + held * 0.5;
      line[at] = value;
      wet[i] = held - value * 0.5;
    }
  }
  return mixed([
    [wave, 0, 1],
    [wet, 0, level],
  ]);
}

/** What rings on after the end sounds over the beginning: the loop has no seam. */
export function looped(wave: Float32Array, seconds: number): Float32Array {
  const length = round(seconds * rate);
  const loop = new Float32Array(length);
  for (let i = 0; i < wave.length; i++) loop[i % length]! += wave[i]!;
  return loop;
}

/** Without the end that nobody hears, and without a click at either end. */
export function trimmed(wave: Float32Array): Float32Array {
  const loudest = peakOf(wave);
  let end = wave.length;
  while (end > 0 && abs(wave[end - 1]!) < loudest * 0.004) end--;
  const fade = min(end, round(0.06 * rate));
  const begin = round(0.0005 * rate);
  return wave.slice(0, end).map((value, i) => value * min(1, i / begin, (end - 1 - i) / fade));
}

const peakOf = (wave: Float32Array) => wave.reduce((most, value) => max(most, abs(value)), 0);

/** Every second sample, without the pitches that those could not hold. The end leads into the beginning. */
export function halved(wave: Float32Array): Float32Array {
  const reach = 31;
  const weights = Array.from({ length: reach * 2 + 1 }, (_, i) => {
    const x = i - reach;
    const sinc = x === 0 ? 0.46 : sin(0.46 * Math.PI * x) / (Math.PI * x);
    return sinc * (0.42 + 0.5 * cos((Math.PI * x) / (reach + 1)) + 0.08 * cos((full * x) / (reach + 1)));
  });
  return new Float32Array(floor(wave.length / 2)).map((_, i) => {
    let sum = 0;
    for (let k = 0; k < weights.length; k++)
      sum += wave[(2 * i + k - reach + wave.length) % wave.length]! * weights[k]!;
    return sum;
  });
}

/** Takes most of the depth away that phones cannot play, so that what they play is as loud as the rest. */
export function lightened(wave: Float32Array): Float32Array {
  const soft = softness(330);
  let low = 0;
  let lower = 0;
  return wave.map((value) => {
    low = low * soft + value * (1 - soft);
    lower = lower * soft + low * (1 - soft);
    return value - 0.8 * lower;
  });
}

/** Rounds off what stands out, so that nothing is above `ceiling`. */
export function rounded(wave: Float32Array, ceiling: number): Float32Array {
  const knee = ceiling * 0.6;
  const rest = ceiling - knee;
  return wave.map((value) => {
    const over = abs(value) - knee;
    return over > 0 ? Math.sign(value) * (knee + rest * tanh(over / rest)) : value;
  });
}
