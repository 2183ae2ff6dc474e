import { mixed, type Part, tone } from './synth';

/** The middle pitches of two bands that make a vowel. */
const vowels = [
  [730, 1250],
  [480, 1900],
  [360, 2300],
  [520, 900],
  [400, 1100],
] as const;

/** The small voice of a lamp spirit: no words, but a tune of speech that belongs to its line. */
export function babble(line: string): Float32Array {
  let state = [...line].reduce((sum, char) => (sum * 31 + char.charCodeAt(0)) % 99991, 7);
  const next = (count: number) => {
    state = (state * 137 + 71) % 99991;
    return state % count;
  };
  const parts: Part[] = [];
  let at = 0;
  const syllables = 5 + next(5);
  for (let i = 0; i < syllables; i++) {
    const [first, second] = vowels[next(vowels.length)]!;
    const seconds = 0.085 + next(4) * 0.016;
    // The voice falls towards the end of a line.
    const pitch = 330 + next(6) * 26 - (i / syllables) * 60;
    const wave = tone(seconds, (t) => {
      const share = t / seconds;
      let sum = 0;
      for (let n = 1; n <= 9; n++) {
        const one = pitch * n;
        const loud = 1 / (1 + ((one - first) / 160) ** 2) + 0.5 / (1 + ((one - second) / 240) ** 2);
        sum += loud * Math.sin(2 * Math.PI * one * t * (1 + 0.03 * Math.sin(Math.PI * share)));
      }
      return sum * Math.sin(Math.PI * share) ** 0.6 * 0.3;
    });
    parts.push([wave, at, 1]);
    at += seconds * 0.94 + (next(5) === 0 ? 0.07 : 0);
  }
  return mixed(parts);
}
