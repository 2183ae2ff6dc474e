/*
 * Maps row ids to beasts and turns each entry into a skeleton at spine/hero/ followed by its id.
 * Most beasts come from a few builders that take colours, a size and other traits, and 602 to 605
 * pass such a beast through great, which is given a face bone, eyes and a skin colour. The table
 * is exported beside the default function, so the beasts can be reached without building them.
 */
import { type Beast, makeBeast } from '../creatures/beast';
import { mimic, rollingKeg, slime, turret } from '../creatures/blobs';
import { crab } from '../creatures/crab';
import { bird, moth, swarm } from '../creatures/flyers';
import { great } from '../creatures/great';
import { quadruped } from '../creatures/quadrupeds';
import { tidemaw } from '../creatures/tidemaw';
import { cream } from '../draw/paint';
import { put, reeds } from '../draw/scenery';
import type { Skeleton } from '../pipeline/recipe';
import { shape } from '../rig/ink';

/** What the Murk wakes, and what heroes call: by the id of its row. */
export const creatures: Record<string, Beast> = {
  10001: slime('#8d7bd0'),
  10002: crab('#ef6a4a'),
  10003: bird({ back: '#9fb3c8', belly: '#fbfbf6', tip: '#3d4656', beak: '#f7a93a', hat: '#3f6fb0' }),
  10005: moth,
  10006: mimic,
  10007: quadruped({ fur: '#8f9bb5', belly: '#dfe6f0', ears: 'pointed', snout: 50, tail: 90 }),
  10008: crab('#a8a39b', { stony: true, size: 1.12 }),
  601: tidemaw,
  602: great(crab('#b8433c', { stony: true, size: 1.7 }), {
    face: 'stalks',
    eyes: [
      [-8, 176, 21],
      [52, 174, 19],
    ],
    skin: '#8f2f30',
  }),
  603: great(slime('#5f9a4a', 1.9), {
    face: 'head',
    eyes: [
      [6, 96, 21],
      [60, 98, 18],
    ],
    skin: '#3f7238',
    // Adds slots on the bones jelly and mouth, which the slime has to bring along.
    more(rig) {
      rig.slot('reeds', 'jelly').picture('reeds', put(-26, -142, reeds(76, '#4a7a3c', 5)));
      rig.slot('fangs', 'mouth').picture('fangs', shape('M14 -65 L21 -46 L28 -65Z M38 -65 L45 -46 L52 -65Z', cream, 4));
    },
  }),
  604: great(bird({ back: '#4a5a8c', belly: '#cfdcf2', tip: '#232a4a', beak: '#ffd35c', size: 1.4 }), {
    face: 'head',
    eyes: [[60, 226, 17]],
    skin: '#232a4a',
  }),
  605: great(quadruped({ fur: '#dfe3f2', belly: '#ffffff', ears: 'pointed', snout: 54, tail: 110, size: 1.35 }), {
    face: 'head',
    eyes: [
      [38, 208, 17],
      [74, 212, 14],
    ],
    skin: '#aab2d0',
  }),
  // Summoned
  20901: swarm,
  30601: bird({ back: '#8a5a34', belly: '#f4e6cc', tip: '#4a3020', beak: '#f2c14e', size: 0.9 }),
  31001: turret,
  31002: rollingKeg,
  40201: quadruped({ fur: '#8f5d36', belly: '#d9b07c', ears: 'round', snout: 30, tail: 26, size: 0.86 }),
};

/**
 * Keys that are whole numbers are listed in ascending order, whatever their order above: 601 to
 * 605 come first, then 10001 and onwards.
 */
export default (): Skeleton[] => Object.entries(creatures).map(([id, beast]) => makeBeast(`spine/hero/${id}`, beast));
