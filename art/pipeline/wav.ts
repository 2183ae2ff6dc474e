/*
 * Writes a 44-byte header and then 16-bit samples, the channels taking turns within each frame.
 */
import type { Sound } from './recipe';

/** Sound as it is: four times the bytes, and understood everywhere. */
export function encodeWav({ channels, rate }: Sound): Buffer {
  const frame = channels.length * 2;
  const length = channels[0]!.length * frame;
  const out = Buffer.alloc(44 + length);
  out.write('RIFF', 0);
  // RIFF counts what follows this field: the whole file less 8 bytes.
  out.writeUInt32LE(36 + length, 4);
  out.write('WAVEfmt ', 8);
  out.writeUInt32LE(16, 16);
  out.writeUInt16LE(1, 20);
  out.writeUInt16LE(channels.length, 22);
  out.writeUInt32LE(rate, 24);
  out.writeUInt32LE(rate * frame, 28);
  out.writeUInt16LE(frame, 32);
  out.writeUInt16LE(16, 34);
  out.write('data', 36);
  out.writeUInt32LE(length, 40);
  for (const [ear, channel] of channels.entries()) {
    for (const [i, value] of channel.entries()) {
      // Clamping comes first, since writeInt16LE throws beyond its range. In stereo, sample 1 of
      // the second channel lands at 44 + 4 + 2 = 50.
      out.writeInt16LE(Math.round(Math.min(1, Math.max(-1, value)) * 32767), 44 + i * frame + ear * 2);
    }
  }
  return out;
}
