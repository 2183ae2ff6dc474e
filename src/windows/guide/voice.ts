import { Global } from '../../data/Global';
import { assets } from '../../engine';
import { SoundManager } from '../../manager/SoundManager';

/** Reads a line aloud where there is a voice for it; the line before falls silent. Only Chinese has voices. */
export function speak(textKey: string): void {
  const clip = `audio/guide/zh/${textKey}`;
  if (['zh', 'tw'].includes(Global.language) && clip in assets.index.audio) SoundManager._ins.playEffect(clip, true);
}
