import type { HowlerGlobal } from 'howler';

/** Decibels below full scale from which on a crowd of sounds is held down instead of being cut off. */
const CEILING = -3;
const LIMITER = { threshold: CEILING, knee: 0, ratio: 20, attack: 0.001, release: 0.12 };
/** The echo that differs between the ears: seconds after the sound, its share, and the pitch below which there is none. */
const ECHO = { seconds: 0.012, share: 0.2, above: 300 };

let mixed: AudioNode | null = null;

/**
 * Sets the whole mix in a room and ends it in a limiter. The audio context may be another one later, so this is called
 * with every new clip.
 */
export function masterMix({ ctx, masterGain }: HowlerGlobal): void {
  if (!masterGain || masterGain === mixed || !ctx?.createDynamicsCompressor) return;
  mixed = masterGain;
  const limiter = ctx.createDynamicsCompressor();
  for (const [name, value] of Object.entries(LIMITER)) limiter[name as keyof typeof LIMITER].value = value;
  // Such a node makes everything louder by a part of what it may take away.
  const back = ctx.createGain();
  back.gain.value = 10 ** ((CEILING * (1 - 1 / LIMITER.ratio) * 0.6) / 20);
  masterGain.disconnect();
  widened(ctx, masterGain).connect(limiter).connect(back).connect(ctx.destination);
}

/** Clips have one channel. One ear gets the echo upside down, so that a single loudspeaker adds up to none. */
function widened(ctx: AudioContext, source: AudioNode): AudioNode {
  const ears = ctx.createChannelMerger(2);
  const echo = ctx.createDelay();
  echo.delayTime.value = ECHO.seconds;
  const high = ctx.createBiquadFilter();
  high.type = 'highpass';
  high.frequency.value = ECHO.above;
  source.connect(high).connect(echo);
  for (const [ear, share] of [ECHO.share, -ECHO.share].entries()) {
    const part = ctx.createGain();
    part.gain.value = share;
    source.connect(ears, 0, ear);
    echo.connect(part).connect(ears, 0, ear);
  }
  return ears;
}
