import { Component, instantiate, type Label, Layout, type Node, prefab, Sprite, tween } from '../engine';
import { Heading } from './kit';

/** An icon with a gain that pops up, floats away and removes itself. */
export class CommonFlyNumber extends Component {
  icon!: Sprite;
  label!: Label;

  rise(units = 100): void {
    const { node } = this;
    tween(node)
      .to(0.1, { scale: 1.2 })
      .to(0.15, { scale: 1 })
      .together(
        (track) => track.by(0.8, { y: units }, 'quintOut'),
        (track) => track.delay(0.2).to(0.6, { opacity: 0 }),
      )
      .call(() => node.destroy())
      .start();
  }
}

export default prefab(
  CommonFlyNumber,
  <Layout direction="row" height={48} spacing={6} hug>
    <Sprite bind="icon" width={44} height={44} />
    <Heading bind="label" size={30} />
  </Layout>,
);

/** Lets a gain float up from the middle of a node. */
export function flyNumber(parent: Node, picture: string, text: string, units = 50): CommonFlyNumber {
  const fly = instantiate(CommonFlyNumber);
  fly.icon.node.active = !!picture;
  fly.icon.picture = picture;
  fly.label.text = text;
  parent.addChild(fly.node);
  fly.rise(units);
  return fly;
}
