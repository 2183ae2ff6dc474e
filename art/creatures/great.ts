import { shape } from '../rig/ink';
import type { Rig } from '../rig/Rig';
import type { Beast } from './beast';

interface Growth {
  /** The bone that carries the eyes, and where they are. */
  face: string;
  eyes: readonly (readonly [x: number, y: number, r: number])[];
  skin: string;
  /** What else the years have added. */
  more?(rig: Rig): void;
}

/** What its blow touches, from its claws back to its own middle: at this size a lunge goes far over who stands near. */
function wideBite({ joints, bite: [right, up], manner }: Beast): Beast['bite'] {
  const { x, y } = joints.find(({ name }) => name === 'weapon')!;
  return [right, up, x + manner.lunge * 1.15, y];
}

/** A great beast grown out of a small one: with heavy lids that slope down between its eyes. */
export const great = (beast: Beast, { face, eyes, skin, more }: Growth): Beast => ({
  ...beast,
  bite: wideBite(beast),
  draw(rig) {
    beast.draw(rig);
    const lids = eyes.map(([x, y, r], i) => {
      const way = i === 0 ? 1 : -1;
      const [outer, inner] = [x - way * (r + 5), x + way * (r + 5)];
      return shape(`M${outer} ${-y - r * 0.7} L${inner} ${-y - r * 0.02} V${-y - r - 7} H${outer}Z`, skin, 5);
    });
    rig.slot('lids', face).picture('lids', lids.join(''));
    more?.(rig);
  },
});
