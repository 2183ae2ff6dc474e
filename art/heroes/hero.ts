import type { Skeleton } from '../pipeline/recipe';
import { moved, oval } from '../rig/ink';
import { bake } from '../rig/motion';
import { type Pull, Rig } from '../rig/Rig';
import { drawBoot, drawCape, drawHand, drawLeg, drawSleeve, drawTorso } from './body';
import { heroFigure, joints } from './frame';
import { drawHead, fairSkin } from './head';
import { type Look, looks } from './looks';
import { movesOf, stanceOf } from './moves';
import { type Way, type Weapon, weapons } from './weapons';

/** From 0 at `low` to 1 at `high`, soft at both ends. */
function ramp(low: number, high: number, value: number): number {
  const share = Math.min(1, Math.max(0, (value - low) / (high - low)));
  return share * share * (3 - 2 * share);
}

/** Bends softly where one bone hands over to the next; `joint` is the height of the hand-over. */
const limb =
  (upper: string, lower: string, joint: number, soft = 16) =>
  (_x: number, y: number): Pull => {
    const share = ramp(joint + soft, joint - soft, y);
    return [
      [upper, 1 - share],
      [lower, share],
    ];
  };

function capePull(_x: number, y: number): Pull {
  const second = ramp(150, 104, y);
  const third = ramp(104, 56, y);
  return [
    ['cape1', 1 - second],
    ['cape2', second * (1 - third)],
    ['cape3', second * third],
  ];
}

function torsoPull(_x: number, y: number): Pull {
  const hips = ramp(132, 96, y);
  const skirt = ramp(96, 40, y);
  return [
    ['chest', 1 - hips],
    ['hips', hips * (1 - skirt)],
    ['skirt', hips * skirt],
  ];
}

function hairPull(_x: number, y: number): Pull {
  const tuft = ramp(320, 420, y) * 0.9;
  const locks = ramp(250, 150, y);
  return [
    ['head', 1 - tuft - locks],
    ['tuft', tuft],
    ['locks', locks],
  ];
}

const baked = new Map<Way, ReturnType<typeof bakeAll>>();
function bakeAll(way: Way) {
  const figure = heroFigure(stanceOf(way));
  return Object.fromEntries(Object.entries(movesOf(way)).map(([name, move]) => [name, bake(figure, move)]));
}

export function makeHero(id: string, look: Look): Skeleton {
  const { face, clothes, cape, legs = '#4a3d5e', boots = '#5d4030', size = 1 } = look;
  const skin = face.skin ?? fairSkin;
  const weapon: Weapon = weapons[look.weapon];
  const rig = new Rig();
  for (const { name, parent, x, y } of joints) rig.bone(name, parent, x, y);
  const grip = rig.placeOf('weapon');
  const grip2 = rig.placeOf('hand2');
  rig.bone('fire', 'weapon', grip.x + weapon.length, grip.y);

  rig
    .slot('shadow', 'root')
    .picture('shadow', `<g opacity=".26">${oval(0, 0, 62, 13, '#1c1236', 0)}</g>`, { sharpness: 0.5 });
  if (cape) rig.slot('cape', 'chest').cloth('cape', drawCape(cape), capePull, { columns: 2, rows: 7 });
  for (const [leg, boot, x] of [
    ['thigh2', 'boot2', -17],
    ['thigh', 'boot', 17],
  ] as const) {
    rig.slot(leg, leg).cloth(leg, drawLeg(x, legs), limb(leg, leg.replace('thigh', 'shin'), 44));
    rig.slot(boot, boot).picture(boot, drawBoot(x, boots));
  }
  rig.slot('torso', 'chest').cloth('torso', drawTorso(clothes), torsoPull, { columns: 2, rows: 8 });

  const head = drawHead(face);
  rig.slot('head', 'head').picture('head', head.head);
  rig.slot('mouth', 'head', 'calm');
  for (const [name, svg] of Object.entries(head.mouth)) rig.picture('mouth', svg, { name });
  rig.slot('eyes', 'head', 'open');
  for (const [name, svg] of Object.entries(head.eyes)) rig.picture('eyes', svg, { name });
  rig.slot('brows', 'brows').picture('brows', head.brows);
  if (head.hair) rig.slot('hair', 'head').cloth('hair', head.hair, hairPull, { columns: 3, rows: 8 });
  if (head.hat) rig.slot('hat', 'head').picture('hat', head.hat);

  const sleeve = (arm: string, x: number) =>
    rig
      .slot(arm, arm)
      .cloth(arm, drawSleeve(x, clothes.cloth, clothes.trim), limb(arm, arm.replace('arm', 'elbow'), 124));
  sleeve('arm2', -37);
  if (look.item) {
    const held: Weapon = weapons[look.item];
    rig.slot('item', 'hand2').picture('item', moved(held.svg, grip2.x, -grip2.y));
  }
  rig.slot('gear', 'weapon').picture('gear', moved(weapon.svg, grip.x, -grip.y));
  rig.slot('weapon', 'weapon').outline('weapon', [
    [grip.x - 10, grip.y - weapon.half],
    [grip.x - 10, grip.y + weapon.half],
    [grip.x + weapon.length, grip.y + weapon.half],
    [grip.x + weapon.length, grip.y - weapon.half],
  ]);
  rig.slot('hand2', 'hand2').picture('hand2', drawHand(grip2.x, -grip2.y, skin));
  sleeve('arm', 37);
  rig.slot('hand', 'weapon').picture('hand', drawHand(grip.x, -grip.y, skin));

  if (!baked.has(weapon.way)) baked.set(weapon.way, bakeAll(weapon.way));
  return rig.build(`spine/hero/${id}`, baked.get(weapon.way)!, size);
}

export const makeHeroes = (): Skeleton[] => Object.entries(looks).map(([id, look]) => makeHero(id, look));
