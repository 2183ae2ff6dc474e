import type { Sound } from './recipe';

/** 16-bit PCM. */
export function encodeWav({ channels, rate }: Sound): Buffer {
  const count = channels.length;
  const length = channels[0]!.length;
  const file = Buffer.alloc(44 + length * count * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(count, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate * count * 2, 28);
  file.writeUInt16LE(count * 2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(length * count * 2, 40);
  for (let i = 0, at = 44; i < length; i++) {
    for (const channel of channels) {
      file.writeInt16LE(Math.round(Math.min(1, Math.max(-1, channel[i]!)) * 32767), at);
      at += 2;
    }
  }
  return file;
}
