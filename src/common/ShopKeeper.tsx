import { Component, Mask, type Node, prefab, Sprite } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { HeroFigure } from './HeroFigure';

/** Low screens are wider than the others. */
const WIDTH = 860;
/** Height of the counter's front, on which a shop may write. */
export const COUNTER = 88;
/** Where a hero's belt is, and the top of the tallest hat. */
const BELT = 100;
const HAT = 400;
/** The shop's name hangs above his head. */
const NAME = 64;
/** There is no room for a dwarf. */
const LEAST = 0.3;

/**
 * Who sells: behind his counter, before his shelves, between a shop's name and its goods. He is as large as the screen has
 * room for him, and shows off when tapped.
 */
export class ShopKeeper extends Component {
  keeper!: HeroFigure;
  nook!: Sprite;
  counter!: Sprite;
  person!: Node;
  view!: Node;

  set heroId(id: number) {
    this.keeper.heroId = id;
  }
  /** Name of the stall in the pictures. */
  set stall(name: string) {
    this.nook.picture = `images/windows/shop/nook_${name}`;
    this.counter.picture = `images/windows/shop/counter_${name}`;
  }

  onLoad(): void {
    this.node.on('resize', this.fit, this);
    this.fit();
  }

  private fit(): void {
    const size = Math.min(1.35, (this.node.height - COUNTER - NAME) / (HAT - BELT));
    this.view.active = size > LEAST;
    this.person.scale = size;
    this.person.y = COUNTER - this.node.height / 2 - BELT * size;
  }

  onClickKeeper(): void {
    this.keeper.gesture();
  }
}

export default prefab(
  ShopKeeper,
  <node width={WIDTH} height={400}>
    <ComButton
      bindNode="view"
      left={0}
      right={0}
      top={0}
      bottom={0}
      pressScale={1}
      onClick="onClickKeeper"
      with={<Mask />}
    >
      <Sprite bind="nook" width={WIDTH} height={600} centerX={0} bottom={COUNTER} />
      <node bindNode="person">
        <HeroFigure bind="keeper" />
      </node>
      <Sprite bind="counter" width={WIDTH} height={196} centerX={0} bottom={-6} />
    </ComButton>
  </node>,
);
