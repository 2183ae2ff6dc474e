/*
 * Turns the description of a creature into a finished skeleton. makeBeast lays the declared
 * joints, adds bones and slots of its own around the creature's drawing, and bakes each move
 * through the creature's solve into an animation. It looks up root, weapon and fire by name, so a
 * Beast has to declare them, and must leave the names glow and foot free.
 */
import type { AnimationJson } from '../../src/engine/skeleton/format';
import type { Skeleton } from '../pipeline/recipe';
import { disc, glow, ink, oval, stroke } from '../rig/ink';
import { bake, type Figure, fadeOut, type Joint, type Local, type Loose, type Stance } from '../rig/motion';
import { Rig } from '../rig/Rig';
import { type BeastStance, beastMoves, type Manner, restStance } from './moves';

export interface Beast {
  joints: readonly Joint[];
  loose?: readonly Loose[];
  solve(stance: Stance<BeastStance>): Record<string, Local>;
  manner: Manner;
  /** Puts slots and pictures onto the bones. */
  draw(rig: Rig): void;
  /** What touches when it strikes, around the bone "weapon": right, up, left, down. */
  bite: readonly [right: number, up: number, left: number, down: number];
  /** Half the width of its shadow. */
  shadow?: number;
  light?: string;
  size?: number;
}

/**
 * x and y are measured from the figure's origin with y upwards, not from the parent. Pictures
 * count y downwards, so a bone at height 118 belongs to a drawing at -118.
 */
export const joint = (name: string, parent: string | null, x = 0, y = 0): Joint => ({ name, parent, x, y });

/** A creature with everything that a fighter needs: its moves, and the bones weapon, fire, hit and foot. */
export function makeBeast(path: `spine/hero/${string}`, beast: Beast): Skeleton {
  const rig = new Rig(Math.max(1, beast.size ?? 1));
  for (const { name, parent, x, y } of beast.joints) rig.bone(name, parent, x, y);
  const { x, y } = rig.placeOf('weapon');
  // The glow has a bone of its own at the place of fire, so it can be scaled without scaling fire.
  rig.bone('glow', 'fire', rig.placeOf('fire').x, rig.placeOf('fire').y).bone('foot', 'root');
  const width = beast.shadow ?? 80;
  const shadow = `<g opacity=".27">${oval(0, 0, width, width * 0.2, '#1c1236', 0)}</g>`;
  rig.slot('shadow', 'root').picture('shadow', shadow, { sharpness: 0.4 });
  beast.draw(rig);
  const [right, up, left, down] = beast.bite;
  // For a weapon at 70 60 and a bite of 64, 60, 60, 50 the outline spans x 10 to 134 and y 10 to
  // 120.
  rig.slot('weapon', 'weapon').outline('weapon', [
    [x - left, y - down],
    [x - left, y + up],
    [x + right, y + up],
    [x + right, y - down],
  ]);
  rig.slot('glow', 'glow', null, { blend: 'additive' });
  const at = rig.placeOf('glow');
  rig.picture('glow', glow(at.x, -at.y, 46, beast.light ?? '#fff0b0'), { sharpness: 0.6 });
  const figure: Figure<BeastStance> = {
    rest: restStance,
    joints: beast.joints,
    loose: beast.loose ?? [],
    solve: (stance) => ({ ...beast.solve(stance), glow: { scaleX: stance.glow, scaleY: stance.glow } }),
  };
  const animations: Record<string, AnimationJson> = {};
  for (const [name, move] of Object.entries(beastMoves(beast.manner))) animations[name] = bake(figure, move);
  // Comes after the last slot is made, so that the fade reaches them all.
  fadeOut(animations['die']!, rig.slotNames, 0.85, 1.1);
  return rig.build(path, animations, beast.size ?? 1, 0.08);
}

/** Big round eyes as all figures of the coast have them: the pupils look ahead. */
export function addEyes(rig: Rig, bone: string, eyes: readonly (readonly [x: number, y: number, r: number])[]): void {
  const draw = (one: (x: number, y: number, r: number) => string) => eyes.map(([x, y, r]) => one(x, -y, r)).join('');
  rig.slot('eyes', bone, 'open');
  // The pupil is shifted by 0.34 r: for r 21 it sits about 7 right of the middle.
  rig.picture(
    'eyes',
    draw((x, y, r) => disc(x, y, r, '#ffffff', 5) + disc(x + r * 0.34, y + r * 0.1, r * 0.42, ink, 0)),
    { name: 'open' },
  );
  rig.picture(
    'eyes',
    draw((x, y, r) => stroke(`M${x - r} ${y} Q${x} ${y + r * 0.7} ${x + r} ${y}`, ink, 6)),
    { name: 'shut' },
  );
  rig.picture(
    'eyes',
    draw((x, y, r) =>
      stroke(`M${x - r * 0.7} ${y - r * 0.6} L${x + r * 0.5} ${y} L${x - r * 0.7} ${y + r * 0.6}`, ink, 6),
    ),
    { name: 'hurt' },
  );
}
