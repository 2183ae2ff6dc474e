/*
 * Turns short lists of times and values into the JSON of one skeleton animation. `animate` sends
 * each bone's moves through `channels` to timelines and merges what slots show with how they fade;
 * `soft` eases the keys of both.
 */
import type { AnimationJson, BoneTimelinesJson, SlotTimelinesJson, ValueKey } from '../../src/engine/skeleton/format';
import { round } from './Rig';

/** Key values by time, softly joined. */
export type Keys = readonly (readonly [seconds: number, value: number])[];

function soft(keys: Keys): ValueKey[] {
  return keys.map(([time, value], i) => {
    const next = keys[i + 1];
    const length = next ? next[0] - time : 0;
    // Control points at 40% and 60% of the gap keep the value level at both keys: [0, 0] to [1,
    // 10] gives [0.4, 0, 0.6, 10]. The last key gets no curve.
    const curve = next && [time + length * 0.4, value, time + length * 0.6, next[1]].map((n) => round(n, 3));
    return { time, value, ...(curve && { curve }) };
  });
}

type Moves = Partial<Record<'turn' | 'x' | 'y' | 'size' | 'width', Keys>>;
/**
 * `size` and `width` both fill `scalex`; if a bone has both, the one listed later wins.
 */
const channels = {
  turn: ['rotate'],
  x: ['translatex'],
  y: ['translatey'],
  size: ['scalex', 'scaley'],
  width: ['scalex'],
};

export interface Act {
  bones?: Record<string, Moves>;
  /** Opacity of slots. */
  fades?: Record<string, Keys>;
  /** What a slot shows all the time; null for nothing. */
  shows?: Record<string, string | null>;
}

export function animate({ bones = {}, fades = {}, shows = {} }: Act): AnimationJson {
  const slots: Record<string, SlotTimelinesJson> = {};
  for (const [slot, name] of Object.entries(shows)) slots[slot] = { attachment: [{ name }] };
  // Spreads the entry made from `shows`, or the slot would lose its attachment.
  for (const [slot, keys] of Object.entries(fades)) slots[slot] = { ...slots[slot], alpha: soft(keys) };
  return {
    bones: Object.fromEntries(
      Object.entries(bones).map(([bone, moves]) => [
        bone,
        Object.fromEntries(
          Object.entries(moves).flatMap(([kind, keys]) =>
            channels[kind as keyof typeof channels].map((channel) => [channel, soft(keys)]),
          ),
        ) as BoneTimelinesJson,
      ]),
    ),
    slots,
  };
}
