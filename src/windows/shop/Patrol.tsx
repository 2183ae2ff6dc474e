import { HeroFigure } from '../../common/HeroFigure';
import { HeroAnim } from '../../data/GameEnum';
import { Component, instantiate, prefab, tween } from '../../engine';

const heroes = [105, 104, 108, 103];
const SCALE = 0.62;
/** Units between two of them, and how far they run in a second. */
const GAP = 250;
const SPEED = 130;
const WAY = heroes.length * GAP;

/** Heroes on patrol: they run through the picture from left to right, over and over. */
export class Patrol extends Component {
  onLoad(): void {
    heroes.forEach((id, i) => {
      const hero = instantiate(HeroFigure);
      const { node } = hero;
      hero.heroId = id;
      hero.spine.play(HeroAnim.Run, true);
      node.scale = SCALE;
      this.node.addChild(node);
      const start = i * GAP - WAY / 2;
      node.x = start;
      tween(node)
        .to((WAY / 2 - start) / SPEED, { x: WAY / 2 })
        .forever((round) => round.set({ x: -WAY / 2 }).to(WAY / SPEED, { x: WAY / 2 }))
        .start();
    });
  }
}

export default prefab(Patrol, <node />);
