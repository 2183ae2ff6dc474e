import { DataCfg } from '../../../data/DataCfg';

/** Longer gaps come from a hidden page, not from a slow device. */
const LONGEST_FRAME_SECONDS = 1;

/** Tells when a device draws too few pictures a second for an endless battle. */
export class FrameGuard {
  private last = 0;
  private frames = 0;
  private seconds = 0;

  /** Called once a frame with a clock in milliseconds. */
  isTooSlow(now: number): boolean {
    const seconds = (now - this.last) / 1000;
    this.last = now;
    if (seconds > LONGEST_FRAME_SECONDS) return false;
    this.frames++;
    this.seconds += seconds;
    const { darknessFrameTime, darknessFrame } = DataCfg.constConfig;
    if (this.seconds < darknessFrameTime) return false;
    const rate = this.frames / this.seconds;
    this.frames = 0;
    this.seconds = 0;
    return rate <= darknessFrame;
  }
}
