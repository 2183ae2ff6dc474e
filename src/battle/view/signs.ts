/**
 * Effects that only change what their bearer is worth: their picture flashes up behind the body, and a small sign at the
 * feet stands for them as long as they are to be seen. All others are drawn on the body for their whole time.
 */
export const effectSigns = [
  'might',
  'guard',
  'haste',
  'heal',
  'energy',
  'rage',
  'thorns',
  'bless',
  'beam',
  'mist',
  'dust',
  'weak',
  'crack',
  'slow',
  'drain',
  'poison',
  'bleed',
] as const;
export type EffectSign = (typeof effectSigns)[number];

export const isSign = (effect: string): effect is EffectSign => (effectSigns as readonly string[]).includes(effect);
