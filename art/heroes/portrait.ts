import { drawSleeve, drawTorso } from './body';
import { drawHead, type Face } from './head';
import type { Look } from './looks';

/** The whole head as one drawing: its middle at 0 -264, radius 96, hair and hats around it; looks to the right. */
export function drawFace(face: Face, mood: 'calm' | 'shout' = 'calm'): string {
  const { head, mouth, eyes, brows, hair, hat } = drawHead(face);
  return head + mouth[mood] + eyes.open + brows + hair + hat;
}

/** Head and shoulders, for cards. The shoulders lie at -180, the belt at -106. */
export function drawBust({ face, clothes, sleeves = clothes.cloth }: Look): string {
  return (
    drawTorso(clothes) + drawFace(face) + drawSleeve(-37, sleeves, clothes.trim) + drawSleeve(37, sleeves, clothes.trim)
  );
}
