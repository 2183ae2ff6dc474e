/**
 * Builds the table of easings from a few accelerating curves. Out is the curve turned round, and
 * InOut joins two half-sized copies at t = 0.5.
 */
export type Easing = (t: number) => number;

const power =
  (n: number): Easing =>
  (t) =>
    t ** n;
const ins = {
  sine: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  quad: power(2),
  cubic: power(3),
  quart: power(4),
  quint: power(5),
  // The formula alone would start at 2 ** -10 instead of 0.
  expo: (t: number) => (t === 0 ? 0 : 2 ** (10 * (t - 1))),
  circ: (t: number) => 1 - Math.sqrt(1 - t * t),
  back: (t: number) => t * t * (2.70158 * t - 1.70158),
} satisfies Record<string, Easing>;

type Shape = keyof typeof ins;
export type EasingName = 'linear' | `${Shape}In` | `${Shape}Out` | `${Shape}InOut`;

export const easings = { linear: (t: number) => t } as Record<EasingName, Easing>;
for (const shape of Object.keys(ins) as Shape[]) {
  const ease = ins[shape];
  easings[`${shape}In`] = ease;
  easings[`${shape}Out`] = (t) => 1 - ease(1 - t);
  // quadInOut gives 0.25 / 2 = 0.125 at 0.25, and 1 - 0.125 = 0.875 at 0.75.
  easings[`${shape}InOut`] = (t) => (t < 0.5 ? ease(t * 2) / 2 : 1 - ease(2 - t * 2) / 2);
}
