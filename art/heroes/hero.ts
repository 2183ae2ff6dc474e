/*
 * Turns a hero's look into a finished skeleton. Bones are placed first, because weapon, hands and
 * glow are all drawn at positions read back from the rig; then the slots fix what covers what, and
 * dress and arm fill them with pictures. Parts that must bend are meshes, whose pull functions
 * share each point out between bones by its height. Dressing can happen twice, once per form,
 * while bones, weapon and animations are made once and serve both forms. The animations depend
 * only on the weapon's way and are kept in a module-wide cache.
 */
import type { AnimationJson } from '../../src/engine/skeleton/format';
import type { Skeleton } from '../pipeline/recipe';
import { glow, ink, moved, outline, oval, shape } from '../rig/ink';
import { bake, fadeOut } from '../rig/motion';
import { type Pull, Rig, ramp, round } from '../rig/Rig';
import { drawBoot, drawCape, drawHand, drawLeg, drawSleeve, drawTorso } from './body';
import { heroFigure, joints, shoulder } from './frame';
import { drawHead, fairSkin } from './head';
import type { Look } from './looks';
import { movesOf, restOf } from './moves';
import { type Way, type Weapon, weapons } from './weapons';

/**
 * The order of calls matters: bones before anything that asks placeOf, and all slots before
 * slotNames is handed to the animations. The look's second form becomes another skin on the same
 * bones, not another skeleton.
 */
export function makeHero(id: string, look: Look): Skeleton {
  const weapon: Weapon = weapons[look.weapon];
  const rig = new Rig();
  for (const { name, parent, x, y } of joints) rig.bone(name, parent, x, y);
  // The weapon bone comes from joints, so this works only after the loop above. With the grip at x
  // 40 and a weapon 100 long, fire and glow both start at x 140, and arm later reads the glow
  // position from there.
  const grip = rig.placeOf('weapon');
  rig.bone('fire', 'weapon', grip.x + weapon.length, grip.y).bone('glow', 'fire', grip.x + weapon.length, grip.y);

  // From back to front.
  rig
    .slot('shadow', 'root')
    .picture('shadow', `<g opacity=".27">${oval(0, 0, 62, 13, '#1c1236', 0)}</g>`, { sharpness: 0.4 });
  rig.slot('cape', 'chest');
  // The leg marked 2 goes in first and therefore lies behind the other one; each boot follows its
  // thigh so that it covers the end of the leg.
  for (const leg of ['2', '']) rig.slot(`thigh${leg}`, `thigh${leg}`).slot(`boot${leg}`, `boot${leg}`);
  rig.slot('torso', 'chest').slot('head', 'head').slot('mouth', 'head', 'calm').slot('eyes', 'head', 'open');
  rig.slot('brows', 'brows').slot('hair', 'head').slot('hat', 'head').slot('arm2', 'arm2').slot('item', 'hand2');
  // The slot called weapon carries only the touch outline; the visible weapon is in gear. That
  // lets a throw hide gear for a moment without touching the outline.
  rig.slot('string', 'weapon').slot('gear', 'weapon').slot('weapon', 'weapon').slot('arrow', 'nock', null);
  // These come after the gear, so the fingers of both hands lie over the weapon. The near hand
  // hangs on the weapon bone and turns with it.
  rig.slot('hand2', 'hand2').slot('arm', 'arm').slot('hand', 'weapon');
  // Both start with null and appear only while a move names them in its shows. The trail hangs on
  // the root, so the streak stays where it was cut while the weapon swings on.
  rig.slot('trail', 'root', null).slot('glow', 'glow', null, { blend: 'additive' });

  dress(rig, look, 'default');
  if (look.second) {
    rig.plainSkin('skin_1');
    // The spread replaces whole fields: a second face must be complete, while a field left out,
    // such as the cape or the item, carries over from the first form.
    dress(rig, { ...look, ...look.second }, 'skin_2');
  }
  // No skin is passed to arm, since weapon and size are barred from the second form and the
  // weapon's pictures serve both.
  arm(rig, weapon);
  return rig.build(`spine/hero/${id}`, animationsOf(weapon.way, rig.slotNames), look.size ?? 1, 0.08);
}

function dress(rig: Rig, look: Look, skin: string): void {
  const { face, clothes, cape, legs = '#4a3d5e', boots = '#5d4030' } = look;
  // Hands take the first colour given: their own, then the face's skin, then the fair default. A
  // second form with a darker face so gets matching hands without naming them.
  const hands = look.hands ?? face.skin ?? fairSkin;
  const sleeves = look.sleeves ?? clothes.cloth;
  if (cape) rig.cloth('cape', drawCape(cape), capePull, { skin, columns: 2, rows: 7 });
  for (const [leg, x] of [
    ['2', -17],
    ['', 17],
  ] as const) {
    // With the joint at 44 and a softness of 16, the leg follows the thigh alone above 60 and the
    // shin alone below 28.
    rig.cloth(`thigh${leg}`, drawLeg(x, legs), limb(`thigh${leg}`, `shin${leg}`, 44), { skin });
    rig.picture(`boot${leg}`, drawBoot(x, boots), { skin });
  }
  rig.cloth('torso', drawTorso(clothes), torsoPull, { skin, columns: 2, rows: 8 });

  const head = drawHead(face);
  rig.picture('head', head.head, { skin });
  // The keys become picture names, and the shows of the moves call for them by those names, such
  // as calm, shout and hurt. Renaming one means changing both places.
  for (const [name, svg] of Object.entries(head.mouth)) rig.picture('mouth', svg, { skin, name });
  for (const [name, svg] of Object.entries(head.eyes)) rig.picture('eyes', svg, { skin, name });
  rig.picture('brows', head.brows, { skin });
  rig.cloth('hair', head.hair, hairPull, { skin, columns: 3, rows: 8 });
  rig.picture('hat', head.hat, { skin });

  for (const [side, x] of [
    ['2', -37],
    ['', 37],
  ] as const) {
    rig.cloth(`arm${side}`, drawSleeve(x, sleeves, clothes.trim), limb(`arm${side}`, `elbow${side}`, 124), { skin });
    // The height of hand2 serves both sides, as the two hands are drawn level. It is negated
    // because drawings count y downwards and bones count it upwards.
    const { y } = rig.placeOf('hand2');
    rig.picture(`hand${side}`, drawHand(x, -y, hands), { skin });
  }
  // An item borrows only the drawing of a weapon. Its length, string, arrow and way play no part,
  // so the main weapon alone decides how the hero moves.
  if (look.item) {
    const { x, y } = rig.placeOf('hand2');
    rig.picture('item', moved(weapons[look.item].svg, x, -y), { skin });
  }
}

/** Weapon, its outline for touches, and what a blow leaves in the air. */
function arm(rig: Rig, weapon: Weapon): void {
  const { x, y } = rig.placeOf('weapon');
  const { length, half, string } = weapon;
  rig.picture('gear', moved(weapon.svg, x, -y));
  // A box from 10 behind the grip to the weapon's tip. With the grip at (40, 90), length 100 and
  // half 12, it spans x 30 to 140 and y 78 to 102.
  rig.outline('weapon', [
    [x - 10, y - half],
    [x - 10, y + half],
    [x + length, y + half],
    [x + length, y - half],
  ]);
  if (string) {
    const thread = `<path d="M${x - 12} ${-y - string} L${x - 12} ${-y + string}"${outline(3, '#f6f0e0')}/>`;
    // Its middle goes with the hand that draws it.
    rig.cloth(
      'string',
      thread,
      (_x, at) => {
        // The share is 1 at the grip's height and falls evenly to 0 at both ends. With a string of
        // 40, a point 10 above the grip goes 0.75 with the nock and 0.25 with the weapon; max
        // stops points past the ends from getting a negative weight.
        const share = Math.max(0, 1 - Math.abs(at - y) / string);
        return [
          ['weapon', 1 - share],
          ['nock', share],
        ];
      },
      { rows: 8 },
    );
  }
  if (weapon.arrow) rig.picture('arrow', moved(weapon.arrow, x, -y));
  // This is where the crescent reaches furthest forward, its centre plus its radius, so jab and
  // swing have about the same reach; the point of the jab goes 26 further. Change the 48 and 82
  // here and in the crescent call together.
  const far = shoulder.x + 48 + 82 + length;
  rig.picture('trail', crescent(shoulder.x + 48, shoulder.y - 8, 82 + length), { sharpness: 0.6 });
  rig.picture(
    'trail',
    shape(`M70 -138 L${far} -128 L${far + 26} -118 L${far} -108 L70 -98 Q120 -118 70 -138Z`, '#ffffff', 0),
    { name: 'jab', sharpness: 0.6 },
  );
  const tip = rig.placeOf('glow');
  rig.picture('glow', glow(tip.x, -tip.y, 52, weapon.light ?? '#fff0b0'), { sharpness: 0.6 });
}

/** What a swung weapon cuts out of the air, from over the head to the ground in front. */
function crescent(x: number, y: number, r: number): string {
  // Turns degrees into a point on the circle, counted from straight ahead and upwards: 0 gives the
  // front, 90 the top.
  const at = (angle: number) =>
    `${round(x + r * Math.cos((angle * Math.PI) / 180))} ${round(-y - r * Math.sin((angle * Math.PI) / 180))}`;
  // Both arcs join the same two ends and bulge the same way, but the way back has a radius a
  // quarter larger and is flatter, which leaves a moon with pointed ends. For r 100 the outer arc
  // rises about 71 from the chord and the inner about 45, so it is some 26 thick in the middle.
  const d = `M${at(112)} A${r} ${r} 0 0 1 ${at(-34)} A${r * 1.25} ${r * 1.25} 0 0 0 ${at(112)}Z`;
  return `<path d="${d}" fill="#ffffff"/><path d="${d}" fill="none" stroke="${ink}" stroke-width="3" opacity=".25"/>`;
}

/** Bends softly where one bone hands over to the next; `joint` is the height of the hand-over. */
const limb =
  (upper: string, lower: string, joint: number, soft = 16) =>
  (_x: number, y: number): Pull => {
    // The share rises from 0 at joint plus soft to 1 at joint minus soft. For a sleeve with its
    // joint at 124 that means upper bone only from 140 up and lower bone only from 108 down.
    const share = ramp(joint + soft, joint - soft, y);
    return [
      [upper, 1 - share],
      [lower, share],
    ];
  };

function capePull(_x: number, y: number): Pull {
  const second = ramp(150, 104, y);
  const third = ramp(104, 56, y);
  // The three weights add up to 1 at every height, because third only splits what second has
  // already taken. At 104 the cape hangs wholly on cape2, and from 56 down wholly on cape3, so a
  // point is never shared by more than two bones.
  return [
    ['cape1', 1 - second],
    ['cape2', second * (1 - third)],
    ['cape3', second * third],
  ];
}

function torsoPull(_x: number, y: number): Pull {
  const hips = ramp(132, 96, y);
  const skirt = ramp(96, 40, y);
  // Built like the cape: chest alone from 132 up, hips alone at 96, skirt alone from 40 down.
  // Moving one of the ramps apart from the other would let three bones pull at one point.
  return [
    ['chest', 1 - hips],
    ['hips', hips * (1 - skirt)],
    ['skirt', hips * skirt],
  ];
}

function hairPull(_x: number, y: number): Pull {
  // Even the topmost hair keeps a tenth of its weight on the head, so the tuft never swings quite
  // free of it.
  const tuft = ramp(320, 420, y) * 0.9;
  const locks = ramp(250, 150, y);
  // Tuft starts at 320 and locks at 250, so the two never overlap and the head's weight can't drop
  // below 0. Between those heights the hair is fixed to the head.
  return [
    ['head', 1 - tuft - locks],
    ['tuft', tuft],
    ['locks', locks],
  ];
}

/**
 * Lives as long as the module, and its records are handed out without a copy: changing one
 * animation changes it for every hero of that way.
 */
const baked = new Map<Way, Record<string, AnimationJson>>();

/** All heroes with weapons of one kind move alike. */
function animationsOf(way: Way, slots: readonly string[]): Record<string, AnimationJson> {
  let animations = baked.get(way);
  if (!animations) {
    const figure = heroFigure(restOf(way));
    animations = Object.fromEntries(Object.entries(movesOf(way)).map(([name, move]) => [name, bake(figure, move)]));
    // Runs once per way, with the slot names of whichever hero comes first. That is enough because
    // makeHero lays down the same slots whatever the look; a slot added for some heroes only would
    // be missed here. The fade ends at 1.15, the length of die, so the two numbers belong
    // together.
    fadeOut(animations['die']!, slots, 0.9, 1.15);
    baked.set(way, animations);
  }
  return animations;
}
