import type { Sound } from './recipe';

const bits = 16;
const blockSize = 2048;
/** How many samples before it tell what a sample will be. */
const order = 10;
/** Decibels that the noise of rounding stays below the sound, at every pitch: nobody hears it there. */
const clarity = 21;
/** Samples are never finer than this: more than a phone lets hear. */
const leastWasted = 3;
/** Some decoders (GStreamer's) refuse frames that leave the rate to the file's header. */
const rateCodes: Record<number, number> = { 22050: 6, 44100: 9 };

/**
 * Sound that every browser decodes and loops without a seam. Samples are rounded as coarsely as the sound around them
 * hides, so that it takes a quarter of a WAV's size.
 */
export function encodeFlac({ channels, rate }: Sound): Buffer {
  const length = channels[0]!.length;
  const out = new Bits(length * channels.length + 100);
  out.put(0x664c6143, 32);
  // One block of metadata, the last.
  out.put(0x80, 8).put(34, 24);
  out.put(blockSize, 16).put(blockSize, 16).put(0, 24).put(0, 24);
  out
    .put(rate, 20)
    .put(channels.length - 1, 3)
    .put(15, 5);
  out.put(0, 4).put(length, 32);
  for (let i = 0; i < 4; i++) out.put(0, 32);
  const makers = channels.map((channel) => new Channel(channel));
  for (let start = 0, frame = 0; start < length; start += blockSize, frame++) {
    const size = Math.min(blockSize, length - start);
    const first = out.bytes;
    // Fixed blocks, size told at the end of the header, 16 bits.
    out
      .put(0xfff8, 16)
      .put(0x70 | (rateCodes[rate] ?? 0), 8)
      .put(((channels.length - 1) << 4) | 0b1000, 8);
    putNumber(out, frame);
    out.put(size - 1, 16).put(crc(out.from(first), 8, 0x07), 8);
    for (const channel of makers) channel.put(out, start, size);
    out.align();
    out.put(crc(out.from(first), 16, 0x8005), 16);
  }
  return out.from(0);
}

/** Frame numbers are written as UTF-8 writes characters. */
function putNumber(out: Bits, value: number): void {
  if (value < 0x80) out.put(value, 8);
  else if (value < 0x800) out.put(0xc0 | (value >> 6), 8).put(0x80 | (value & 63), 8);
  else
    out
      .put(0xe0 | (value >> 12), 8)
      .put(0x80 | ((value >> 6) & 63), 8)
      .put(0x80 | (value & 63), 8);
}

class Channel {
  /** What rounding has done to the last samples. */
  private readonly errors = new Float64Array(order);

  constructor(private readonly wave: Float32Array) {}

  /** Guesses each sample from those before it and writes how far off the guess was. */
  put(out: Bits, start: number, size: number): void {
    const wave = Float64Array.from(this.wave.subarray(start, start + size), (value) => value * (2 ** (bits - 1) - 1));
    const guess = predictor(wave);
    const wasted = wastedBits(wave, guess);
    const samples = this.rounded(wave, guess, wasted);

    const largest = Math.max(...guess.map(Math.abs), 1e-9);
    const shift = Math.min(15, Math.max(0, 10 - Math.ceil(Math.log2(largest))));
    const weights = guess.map((weight) => Math.max(-2048, Math.min(2047, Math.round(weight * 2 ** shift))));
    const lead = Math.min(order, size);
    out
      .put(0, 1)
      .put(0b100000 | (lead - 1), 6)
      .put(1, 1)
      .put(1, wasted);
    for (let i = 0; i < lead; i++) out.put(samples[i]!, bits - wasted);
    out.put(11, 4).put(shift, 5);
    for (let k = 0; k < lead; k++) out.put(weights[k]!, 12);
    const off = samples.map((sample, i) => {
      if (i < lead) return 0;
      let sum = 0;
      for (let k = 0; k < lead; k++) sum += weights[k]! * samples[i - 1 - k]!;
      return sample - Math.floor(sum / 2 ** shift);
    });
    putErrors(out, off, lead);
  }

  /** The errors take on the sound's own colour, which covers them. */
  private rounded(wave: Float64Array, guess: readonly number[], wasted: number): Int32Array {
    const { errors } = this;
    const step = 2 ** wasted;
    const most = 2 ** (bits - wasted - 1) - 1;
    const weights = guess.map((weight, k) => weight * 0.9 ** (k + 1));
    return Int32Array.from(wave, (value) => {
      let wanted = value;
      for (let k = 0; k < order; k++) wanted += weights[k]! * errors[k]!;
      const sample = Math.max(-most, Math.min(most, Math.round(wanted / step)));
      errors.copyWithin(1, 0);
      // What was cut off is no error that others should make good.
      errors[0] = Math.abs(sample) === most ? 0 : sample * step - value;
      return sample;
    });
  }
}

/** Weights of the samples before that come nearest to the next one (Levinson and Durbin). */
function predictor(wave: Float64Array): number[] {
  const { length } = wave;
  const faded = wave.map((value, i) => value * Math.sin((Math.PI * (i + 0.5)) / length));
  const likeness = Array.from({ length: order + 1 }, (_, lag) => {
    let sum = 0;
    for (let i = lag; i < length; i++) sum += faded[i]! * faded[i - lag]!;
    return sum;
  });
  let weights: number[] = [];
  let rest = likeness[0]! * 1.00001 + 1;
  for (let k = 1; k <= order; k++) {
    const turn = weights.reduce((sum, weight, i) => sum - weight * likeness[k - 1 - i]!, likeness[k]!) / rest;
    weights = [...weights.map((weight, i) => weight - turn * weights[k - 2 - i]!), turn];
    rest *= 1 - turn * turn;
  }
  return weights;
}

/** As many as the softer stretches of a block allow: before a blow nothing covers the noise. */
function wastedBits(wave: Float64Array, guess: readonly number[]): number {
  const stretch = 128;
  const powers: number[] = [];
  for (let start = order; start + stretch <= wave.length; start += stretch) {
    let sum = 0;
    for (let i = start; i < start + stretch; i++)
      sum += guess.reduce((off, weight, k) => off - weight * wave[i - 1 - k]!, wave[i]!) ** 2;
    powers.push(sum / stretch);
  }
  const soft = powers.sort((a, b) => a - b)[powers.length >> 2] ?? 0;
  const step = Math.sqrt((12 * soft) / 10 ** (clarity / 10));
  return Math.max(leastWasted, Math.min(10, Math.round(Math.log2(step + 1))));
}

function putErrors(out: Bits, errors: Int32Array, lead: number): void {
  // Sixteen stretches a block, each with its own measure of what a usual error is.
  const split = errors.length === blockSize ? 4 : 0;
  out.put(0, 2).put(split, 4);
  const stretch = errors.length >> split;
  for (let start = 0; start < errors.length; start += stretch) {
    const part = errors.subarray(Math.max(start, lead), start + stretch);
    const usual = (cost(part) * 2) / Math.max(1, part.length);
    const low = Math.min(14, Math.max(0, Math.round(Math.log2(usual * 0.7 + 0.5))));
    out.put(low, 4);
    for (const error of part) {
      const folded = error < 0 ? -2 * error - 1 : 2 * error;
      out.zeros(folded >> low);
      out.put(1, 1).put(folded & ((1 << low) - 1), low);
    }
  }
}

const cost = (values: Int32Array): number => values.reduce((sum, value) => sum + Math.abs(value), 0);

function crc(bytes: Uint8Array, width: 8 | 16, polynomial: number): number {
  const top = 1 << (width - 1);
  let value = 0;
  for (const byte of bytes) {
    value ^= byte << (width - 8);
    for (let i = 0; i < 8; i++) value = (value & top ? (value << 1) ^ polynomial : value << 1) & (2 * top - 1);
  }
  return value;
}

class Bits {
  bytes = 0;
  private data: Buffer;
  private hold = 0;
  private held = 0;

  constructor(room: number) {
    this.data = Buffer.alloc(room);
  }

  put(value: number, width: number): this {
    for (let left = width; left > 0; ) {
      const take = Math.min(8 - this.held, left);
      left -= take;
      this.hold = (this.hold << take) | (Math.floor(value / 2 ** left) & ((1 << take) - 1));
      this.held += take;
      if (this.held === 8) this.flush();
    }
    return this;
  }

  zeros(count: number): void {
    for (let left = count; left > 0; left -= 32) this.put(0, Math.min(32, left));
  }

  align(): void {
    if (this.held > 0) this.put(0, 8 - this.held);
  }

  from(start: number): Buffer {
    return this.data.subarray(start, this.bytes);
  }

  private flush(): void {
    if (this.bytes === this.data.length) this.data = Buffer.concat([this.data, Buffer.alloc(this.data.length)]);
    this.data[this.bytes++] = this.hold;
    this.hold = 0;
    this.held = 0;
  }
}
