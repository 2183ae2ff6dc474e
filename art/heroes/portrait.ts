import { drawBoot, drawCape, drawHand, drawLeg, drawSleeve, drawTorso } from './body';
import { shoulder, upperArm } from './frame';
import { drawHead, type Face, fairSkin } from './head';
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

/** The whole figure, upright; `raised` turns the arm at the right, in degrees, and `held` hangs in its hand. */
export function drawFigure(look: Look, raised = 0, held = ''): string {
  const { face, clothes, cape, legs = '#4a3d5e', boots = '#5d4030', sleeves = clothes.cloth } = look;
  const skin = look.hands ?? face.skin ?? fairSkin;
  const arm = (x: number) => drawSleeve(x, sleeves, clothes.trim) + drawHand(x, 2 * upperArm - shoulder.y, skin);
  const lower = [-17, 17].map((x) => drawLeg(x, legs) + drawBoot(x, boots)).join('');
  return (
    (cape ? drawCape(cape) : '') +
    lower +
    drawTorso(clothes) +
    drawFace(face) +
    arm(-shoulder.x) +
    `<g transform="rotate(${-raised} ${shoulder.x} ${-shoulder.y})">${arm(shoulder.x)}</g>${held}`
  );
}
