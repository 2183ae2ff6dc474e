import type { Sound } from './recipe';

/** Fineness of the samples: more than a phone lets hear, and half the size of the usual 16. */
const bits = 13;
const wasted = 16 - bits;
const blockSize = 4096;
/** Some decoders (GStreamer's) refuse frames that leave the rate to the file's header. */
const rateCodes: Record<number, number> = { 22050: 6, 44100: 9 };

/** Lossless sound that every browser decodes and loops without a seam, in about a third of a WAV's size. */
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
  const samples = channels.map((channel) =>
    Int32Array.from(channel, (value) => Math.round(Math.min(1, Math.max(-1, value)) * (2 ** (bits - 1) - 1))),
  );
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
    for (const channel of samples) putChannel(out, channel.subarray(start, start + size));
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

/** Guesses each sample from those before it and writes how far off the guess was. */
function putChannel(out: Bits, samples: Int32Array): void {
  let best = samples;
  let order = 0;
  let least = cost(samples);
  let errors = samples;
  for (let next = 1; next <= 4 && next < samples.length; next++) {
    const before = errors;
    errors = before.map((value, i) => (i === 0 ? value : value - before[i - 1]!));
    const sum = cost(errors.subarray(next));
    if (sum < least) [best, order, least] = [errors, next, sum];
  }
  out
    .put(0, 1)
    .put(0b001000 | order, 6)
    .put(1, 1)
    .put(1, wasted);
  for (let i = 0; i < order; i++) out.put(samples[i]!, bits);
  // Sixteen stretches a block, each with its own measure of what a usual error is.
  const split = samples.length === blockSize ? 4 : 0;
  out.put(0, 2).put(split, 4);
  const stretch = samples.length >> split;
  for (let start = 0; start < samples.length; start += stretch) {
    const part = best.subarray(Math.max(start, order), start + stretch);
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
