/*
 * Plays a looping fade on the middle one of three slots that share a texture, and weaves the view
 * after each step. The fading slot has to keep a piece of its own even at alpha 0, so that the
 * make-up stays one and the same.
 */
import { Texture, TextureSource } from 'pixi.js';
import { expect, it } from 'vitest';
import { SkeletonView } from './SkeletonView';
import { SkeletonData } from './skeleton/SkeletonData';
import { SkeletonPlayer } from './skeleton/SkeletonPlayer';

it('keeps its make-up while parts fade in and out', () => {
  const names = ['body', 'glow', 'spark'];
  const slots = names.map((name) => ({ name, bone: 'root', attachment: name }));
  const player = new SkeletonPlayer(
    SkeletonData.parse({
      bones: [{ name: 'root' }],
      slots,
      skins: [
        {
          name: 'default',
          attachments: Object.fromEntries(names.map((name) => [name, { [name]: { width: 4, height: 4 } }])),
        },
      ],
      animations: {
        shine: { slots: { glow: { alpha: [{ value: 1 }, { time: 1, value: 0 }, { time: 2, value: 1 }] } } },
      },
    }),
  );
  const texture = new Texture({ source: new TextureSource({ width: 8, height: 8 }) });
  const view = new SkeletonView();
  view.show(player, new Map(names.map((name) => [name, texture])));
  player.play('shine', true);
  const seen = new Set<string>();
  // The clock reaches 0, 0.5, 1 and 1.5, where alpha is 1, 0.5, 0 and 0.5; 0.5 * 255 = 127.5
  // rounds to 128.
  const opacities = [0, 0.5, 0.5, 0.5].map((step) => {
    player.update(step);
    view.weave();
    seen.add(view.makeUp);
    return view.pieces[1]!.tint >>> 24;
  });
  expect(opacities).toEqual([255, 128, 0, 128]);
  expect(seen.size).toBe(1);
});
