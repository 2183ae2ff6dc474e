/*
 * Builds two skeletons in memory by handing plain objects to `SkeletonData.parse`, so no file has
 * to be loaded for them. Both share the root, the weapon bone, the slot and the skin, and differ
 * in box size, extra bones and animations. An animation gets its length from two keys on `root`,
 * and an attack or skill also carries one `atk_event` halfway.
 */
import type { AnimationJson } from '../engine/skeleton/format';
import { SkeletonData } from '../engine/skeleton/SkeletonData';

/** An animation that moves nothing, but lasts and has its mark. */
const lasting = (seconds: number, mark?: number): AnimationJson => ({
  bones: { root: { translate: [{ time: 0 }, { time: seconds }] } },
  events: mark === undefined ? [] : [{ time: mark, name: 'atk_event' }],
});

const weapon = (x: number, y: number, width: number, height: number) => ({
  bones: [{ name: 'root' }, { name: 'weapon', parent: 'root' }],
  slots: [{ name: 'weapon', bone: 'weapon', attachment: 'weapon' }],
  skins: [{ name: 'default', attachments: { weapon: { weapon: { x, y, width, height } } } }],
});

/**
 * The x of 210 is half the width of 420, so a box centred there starts at the root and reaches 420
 * forward.
 */
const body = weapon(210, 180, 420, 80);

/** A figure with the bones, the reach and the usual timing of a hero. */
export const standInHero = SkeletonData.parse({
  ...body,
  skeleton: { name: 'standIn' },
  bones: [
    ...body.bones,
    { name: 'fire', parent: 'root', x: 150, y: 180 },
    { name: 'hit', parent: 'root', y: 180 },
    { name: 'foot', parent: 'root' },
  ],
  animations: {
    init: lasting(0.1),
    idle: lasting(1),
    run: lasting(0.8),
    walk: lasting(0.8),
    hurt: lasting(0.3),
    die: lasting(1),
    show: lasting(0.8),
    atk_far: lasting(0.8, 0.4),
    atk_near: lasting(0.7, 0.35),
    skill: lasting(1, 0.5),
    skill1: lasting(1, 0.5),
    skill2: lasting(1, 0.5),
    skill3: lasting(1, 0.5),
  },
});

/** Bullets and effects. */
export const standInEffect = SkeletonData.parse({
  ...weapon(0, 0, 60, 40),
  skeleton: { name: 'standIn' },
  animations: { loop: lasting(1), boom: lasting(0.5) },
});
