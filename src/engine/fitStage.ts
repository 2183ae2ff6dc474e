import { stage } from './Stage';

export const DESIGN = { width: 750, height: 1334 };
/** Width by height; wider windows show the stage in their middle. */
export const WIDEST = 0.75;

/** Lays the stage on a screen and returns the size of a stage unit there. */
export function fitStage(width: number, height: number): number {
  const scale = Math.min(width / DESIGN.width, height / DESIGN.height);
  stage.root.view.scale.set(scale);
  stage.root.view.position.set(0, height);
  stage.resize(width / scale, height / scale);
  return scale;
}
