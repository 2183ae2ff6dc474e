/*
 * Checks how a skeleton is parsed, posed and played, against one small figure whose places can be
 * worked out by hand. The figure is parsed once, and the pose and clock tests give it players of
 * their own, so clocks, skins and listeners don't carry over. Pose tests bring a player to a
 * moment and read bones, corners, colours or order there; clock tests take steps and collect what
 * the callbacks report. The last test hands altered figures to the parser.
 */
import { describe, expect, it } from 'vitest';
import type { SkeletonJson } from './format';
import { SkeletonData } from './SkeletonData';
import { SkeletonPlayer } from './SkeletonPlayer';

/** An arm of 10 on a body that stands at (5, 0), with a blade at its end. */
const figure: SkeletonJson = {
  skeleton: { name: 'figure' },
  bones: [
    { name: 'root', x: 5 },
    { name: 'arm', parent: 'root', rotation: 90, scaleX: 2 },
    { name: 'hand', parent: 'arm', x: 10 },
    { name: 'upright', parent: 'arm', x: 10, inherit: 'onlyTranslation' },
  ],
  slots: [
    { name: 'blade', bone: 'hand', attachment: 'blade', color: 'ff000080' },
    { name: 'hat', bone: 'root', attachment: 'hat' },
    { name: 'cape', bone: 'root', attachment: 'cape' },
  ],
  skins: [
    {
      name: 'default',
      attachments: {
        blade: { blade: { type: 'boundingbox', vertexCount: 3, vertices: [0, 0, 1, 0, 0, 3] } },
        hat: { hat: { width: 4, height: 2, y: 1 }, cap: { width: 2, height: 2 } },
        cape: {
          cape: {
            type: 'mesh',
            uvs: [0, 0, 1, 0, 1, 1],
            triangles: [0, 1, 2],
            vertices: [1, 0, 1, 1, 1, 1, 2, 0, 0, 1, 2, 0, 4, 0, 0.5, 2, 0, 0, 0.5],
          },
        },
      },
    },
    { name: 'winter', attachments: { hat: { hat: { path: 'fur hat', width: 4, height: 2 } } } },
  ],
  animations: {
    swing: {
      bones: { arm: { rotate: [{ value: 0 }, { time: 1, value: -90, curve: 'stepped' }, { time: 2, value: 0 }] } },
      slots: {
        hat: {
          attachment: [
            { time: 0.5, name: null },
            { time: 1, name: 'cap' },
          ],
          alpha: [{ time: 1, value: 0.25 }],
        },
        blade: { rgba: [{ color: '00000000' }, { time: 1, color: 'ffffffff' }] },
      },
      events: [
        { time: 0.5, name: 'hit' },
        { time: 0.6, name: 'hit', int: 2 },
        { time: 2, name: 'end' },
      ],
      drawOrder: [{ time: 1, offsets: [{ slot: 'cape', offset: -2 }] }],
    },
    ease: { bones: { root: { translate: [{ curve: [0.5, 0, 0.5, 10, 0.5, 0, 1, 0] }, { time: 1, x: 10 }] } } },
    pose: { bones: { arm: { rotate: [{ value: 45 }] } } },
  },
};
const data = SkeletonData.parse(figure);

/**
 * Marks up to `at` pass unheard, since no listener is set yet. Nothing played before, so there is
 * nothing to glide from and the pose is the animation's own.
 */
function playing(name: string, at = 0): SkeletonPlayer {
  const player = new SkeletonPlayer(data);
  player.play(name, false);
  player.update(at);
  return player;
}

/**
 * Sines and cosines leave traces such as 6e-17 where 0 is meant, so numbers at any depth are
 * rounded to four decimals. A negative zero comes out as 0, which toEqual would otherwise tell
 * apart.
 */
const rounded = (value: object) =>
  JSON.parse(JSON.stringify(value, (_, v) => (typeof v === 'number' ? +v.toFixed(4) + 0 : v)));

describe('pose', () => {
  it('places bones through their parents, with turn and scale', () => {
    const player = new SkeletonPlayer(data);
    // The arm points up and doubles lengths along itself, so the hand's 10 becomes 20 above the
    // root at (5, 0).
    expect(rounded(player.bone('hand')!)).toEqual({ x: 5, y: 20, angle: 90 });
    expect(rounded(player.bone('upright')!)).toEqual({ x: 5, y: 20, angle: 0 });
    expect(player.bone('tail')).toBeNull();
    // The hand takes over the arm's axes: x points up at double length, y points left. So (1, 0)
    // lands 2 above the hand and (0, 3) lands 3 to its left.
    expect(rounded(player.slotVertices('blade'))).toEqual([
      { x: 5, y: 20 },
      { x: 5, y: 22 },
      { x: 2, y: 20 },
    ]);
    // A region's corners run clockwise from the lower left.
    expect(rounded(player.slotVertices('hat'))).toEqual([
      { x: 3, y: 0 },
      { x: 3, y: 2 },
      { x: 7, y: 2 },
      { x: 7, y: 0 },
    ]);
  });

  // Each vertex in the cape's list opens with its count of bones. The third reads 2, then bone 0
  // with (4, 0) at weight 0.5, then bone 2 with (0, 0) at weight 0.5.
  it('pulls weighted vertices towards all their bones', () => {
    // The third vertex lies halfway between (9, 0) on the root and the hand at (5, 20).
    expect(rounded(new SkeletonPlayer(data).slotVertices('cape')[2]!)).toEqual({ x: 7, y: 10 });
  });

  it('follows straight, stepped and curved keys', () => {
    // Keys add to the built pose: halfway from 0 to -90 is -45, and 90 - 45 = 45.
    expect(rounded(playing('swing', 0.5).bone('arm')!).angle).toBe(45);
    // The stepped key at 1 holds its -90 until the key at 2, so 1.9 still shows 90 - 90 = 0.
    expect(rounded(playing('swing', 1.9).bone('arm')!).angle).toBe(0);
    // Both control points sit at time 0.5, which makes a slow start and a slow end. A straight
    // line would give 6, 10 and 14 here.
    const eased = [0.1, 0.5, 0.9].map((time) => playing('ease', time).bone('root')!.x);
    expect(eased.map(Math.round)).toEqual([5, 10, 15]);
  });

  it('changes attachments, colours and drawing order on their marks', () => {
    const player = playing('swing');
    const [blade, hat] = [0, 1];
    expect(player.attachment(hat)?.picture).toBe('hat');
    expect(player.drawOrder).toBeNull();
    player.update(0.5);
    expect(player.attachment(hat)).toBeNull();
    // The keyed colour replaces the slot's own ff000080 instead of tinting it.
    expect(player.color(blade)).toEqual([0.5, 0.5, 0.5, 0.5]);
    // The first alpha key lies at 1, and before its first key a track leaves the built value
    // alone.
    expect(player.color(hat)[3]).toBe(1);
    player.update(0.5);
    expect(player.attachment(hat)?.picture).toBe('cap');
    expect(player.color(hat)[3]).toBe(0.25);
    // Offset -2 moves the cape from place 2 to place 0; the other two keep their order behind it
    // in the list.
    expect(player.drawOrder).toEqual([2, 0, 1]);
  });

  it('dresses the figure or one slot from a skin', () => {
    const player = new SkeletonPlayer(data);
    // The unknown skin is refused without taking off the winter one, as the next line shows.
    expect([player.setSkin('winter'), player.setSkin('summer')]).toEqual([true, false]);
    expect(player.attachment(1)?.picture).toBe('fur hat');
    player.setSkin(null);
    expect(player.attachment(1)?.picture).toBe('hat');
    player.dressSlot('hat', 'winter');
    expect(player.attachment(1)?.picture).toBe('fur hat');
    player.dressSlot('hat', null);
    expect(player.attachment(1)?.picture).toBe('hat');
  });

  it('glides from one animation into the next when asked to', () => {
    const player = playing('pose');
    // Must come before play(), which keeps the old moment only if there is time to glide.
    player.blendSeconds = 0.2;
    player.play('swing', false);
    // No time has passed, so the old pose still counts in full: 90 + 45.
    expect(rounded(player.bone('arm')!).angle).toBe(135);
    player.update(0.1);
    // Halfway through the glide both count half. Swing has turned by -9 after 0.1 s, hence 81; the
    // old animation stands still meanwhile.
    expect(player.bone('arm')!.angle).toBeCloseTo((135 + 81) / 2);
    player.update(0.1);
    expect(player.bone('arm')!.angle).toBeCloseTo(72);
  });
});

describe('clock', () => {
  it('passes every event mark in order, at its own moment, however large the step', () => {
    const heard: string[] = [];
    const player = new SkeletonPlayer(data);
    player.onEvent = (name, { int }) => heard.push(`${name}${int} ${player.time}`);
    player.play('swing', true);
    // Two rounds of 2 s and 0.55 s of a third. The mark at 2 lies right on the end and is heard
    // before the clock wraps.
    player.update(4.55);
    expect(heard).toEqual(['hit0 0.5', 'hit2 0.6', 'end0 2', 'hit0 0.5', 'hit2 0.6', 'end0 2', 'hit0 0.5']);
    expect(player.time).toBeCloseTo(0.55);
  });

  it('tells the end once, for the run that ended', () => {
    const ends: string[] = [];
    const player = new SkeletonPlayer(data);
    player.play('swing', false, () => ends.push('replaced'));
    player.update(1);
    player.play('swing', true, () => ends.push('looping'));
    player.update(5);
    player.play('swing', false, () => {
      ends.push('first');
      player.play('ease', false, () => ends.push('second'));
    });
    player.timeScale = 0.5;
    // At half speed this is 1.95 s, just short of the end at 2; the next step reaches 2.05.
    player.update(3.9);
    expect(ends).toEqual([]);
    player.update(0.2);
    // The 0.05 s left over isn't handed to the animation that the callback started.
    expect([ends, player.current, player.time]).toEqual([['first'], 'ease', 0]);
    player.update(2);
    // The first of these steps ends `ease`; the second finds it ended and must not report it
    // again.
    player.update(2);
    expect(ends).toEqual(['first', 'second']);
  });

  it('ends at once what does not exist, and leaves alone what plays', () => {
    const player = playing('swing', 1);
    let ended = false;
    expect(player.play('somersault', false, () => (ended = true))).toBe(false);
    expect([ended, player.current, player.time]).toEqual([true, 'swing', 1]);
  });

  it('hears nothing more of a run that a mark replaced', () => {
    const heard: string[] = [];
    const player = playing('swing');
    player.onEvent = (name) => {
      heard.push(name);
      player.play('pose', true);
    };
    // The mark at 0.5 replaces the run, which drops the rest of the step together with the later
    // marks.
    player.update(10);
    player.update(1);
    expect([heard, player.current]).toEqual([['hit'], 'pose']);
  });
});

it('refuses what it cannot show', () => {
  // Returns a function, so that the parser throws inside expect(). A part given here replaces the
  // figure's whole part of that name.
  const bad = (part: object) => () => SkeletonData.parse({ ...figure, ...part } as SkeletonJson);
  expect(bad({ ik: [{}] })).toThrow('ik');
  expect(bad({ slots: [{ name: 'a', bone: 'tail' }] })).toThrow('no bone "tail"');
  expect(bad({ skins: [{ name: 'default', attachments: { hat: { a: { type: 'path' } } } }] })).toThrow('path');
});
