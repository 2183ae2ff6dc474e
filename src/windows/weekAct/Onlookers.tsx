import { HeroFigure } from '../../common/HeroFigure';
import { Component, instantiate, prefab, stage } from '../../engine';

const PITCH = 190;
/** Screens from this height on leave them room. */
const TALL = 1560;

/** Heroes who have come to see an event. They stand at the foot of its page where that would be empty. */
export class Onlookers extends Component {
  /** Hero ids. */
  who: readonly number[] = [];
  size = 0.52;

  onLoad(): void {
    if (stage.height < TALL) return;
    this.who.forEach((id, i) => {
      const { node } = instantiate(HeroFigure);
      node.getComponent(HeroFigure)!.heroId = id;
      const x = (i - (this.who.length - 1) / 2) * PITCH;
      node.setPosition(x, 0);
      // They look to the middle.
      node.scaleX = x > 0 ? -this.size : this.size;
      node.scaleY = this.size;
      this.node.addChild(node);
    });
  }
}

export default prefab(Onlookers, <node />);
