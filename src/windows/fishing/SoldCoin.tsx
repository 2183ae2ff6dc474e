/*
 * Shows one part of a sale as a short-lived coin: fly builds it, scatters it around a starting
 * point, lets it sink and destroys it, so the caller has nothing to keep or clean up.
 */
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { Component, instantiate, type Label, type Node, prefab, Sprite, tween } from '../../engine';
import { StaticFunc } from '../../module/tools/StaticFunc';

/** A part of a sale's price, falling from the air. */
export class SoldCoin extends Component {
  icon!: Sprite;
  amountLab!: Label;

  static fly(parent: Node, from: { x: number; y: number }, type: string, amount: number, place: number): void {
    const coin = instantiate(SoldCoin);
    const { node } = coin;
    coin.icon.picture = paths.getItemIcon(type);
    coin.amountLab.text = `+${amount}`;
    parent.addChild(node);
    node.setPosition(from.x + StaticFunc.randomNum(-100, 100), from.y + StaticFunc.randomNum(0, 100));
    node.opacity = 0;
    // Place staggers the coins: number 3 waits 0.3 seconds, fades in for 0.2, sinks for 0.5, rests
    // for 0.3 and is gone after 1.3.
    tween(node)
      .delay(0.1 * place)
      .to(0.2, { opacity: 255 })
      .by(0.5, { y: -50 }, 'sineOut')
      .delay(0.3)
      .call(() => node.destroy())
      .start();
  }
}

export default prefab(
  SoldCoin,
  <node width={130} height={50}>
    <Sprite bind="icon" width={46} height={46} x={-40} />
    <Heading bind="amountLab" size={28} width={90} height={40} x={30} align="left" />
  </node>,
);
