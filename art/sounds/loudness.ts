const { tan, PI, log10, max, min, round } = Math;

type Filter = readonly [b0: number, b1: number, b2: number, a1: number, a2: number];

/** The ear's own filters, after ITU-R BS.1770: the head lifts what is high, and what is very low counts little. */
function ear(rate: number): readonly [Filter, Filter] {
  const lift = 10 ** (3.99984385397 / 20);
  const high = tan((PI * 1681.9744509555319) / rate);
  const root = lift ** 0.499666774155;
  const q1 = 0.7071752369554193;
  const n1 = 1 + high / q1 + high * high;
  const low = tan((PI * 38.13547087613982) / rate);
  const q2 = 0.5003270373253953;
  const n2 = 1 + low / q2 + low * low;
  return [
    [
      (lift + (root * high) / q1 + high * high) / n1,
      (2 * (high * high - lift)) / n1,
      (lift - (root * high) / q1 + high * high) / n1,
      (2 * (high * high - 1)) / n1,
      (1 - high / q1 + high * high) / n1,
    ],
    [1, -2, 1, (2 * (low * low - 1)) / n2, (1 - low / q2 + low * low) / n2],
  ];
}

function filtered(wave: Float32Array, [b0, b1, b2, a1, a2]: Filter): Float32Array {
  const out = new Float32Array(wave.length);
  let x1 = 0;
  let x2 = 0;
  let y1 = 0;
  let y2 = 0;
  for (let i = 0; i < wave.length; i++) {
    const x = wave[i]!;
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    out[i] = y;
  }
  return out;
}

const decibels = (power: number) => -0.691 + 10 * log10(max(power, 1e-12));

/** Mean power of every stretch of 0.4 seconds, as the ear hears it; what is shorter counts as if silence followed. */
function stretches(wave: Float32Array, rate: number): number[] {
  const [head, body] = ear(rate);
  const heard = filtered(filtered(wave, head), body);
  const size = round(rate * 0.4);
  const step = round(size / 4);
  const powers: number[] = [];
  for (let start = 0; start === 0 || start + size <= heard.length; start += step) {
    let sum = 0;
    for (let i = start; i < min(start + size, heard.length); i++) sum += heard[i]! ** 2;
    powers.push(sum / size);
  }
  return powers;
}

const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / max(1, values.length);

/** Loudness of a piece as a whole, in LUFS; its quiet stretches don't count. */
export function loudness(wave: Float32Array, rate: number): number {
  const heard = stretches(wave, rate).filter((power) => decibels(power) > -70);
  const gate = decibels(mean(heard)) - 10;
  return decibels(mean(heard.filter((power) => decibels(power) > gate)));
}

/** Loudness of the loudest moment, in LUFS: what counts in a short sound. */
export const loudest = (wave: Float32Array, rate: number): number => decibels(max(...stretches(wave, rate)));
