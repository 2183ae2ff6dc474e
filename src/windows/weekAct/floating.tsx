import { CommonRewardItem } from '../../common/CommonRewardItem';
import { type Node, Sprite, Tween, tween } from '../../engine';

const places = [
  { x: -270, y: 40 },
  { x: -200, y: 210 },
  { x: 0, y: 290 },
  { x: 200, y: 210 },
  { x: 270, y: 40 },
];

/** Five bubbles in a bow; the card in each is named "card". */
export const bubbles = places.map((place) => (
  <node {...place} width={130} height={130}>
    <Sprite picture="images/windows/weekAct/bubble" width={136} height={136} />
    <CommonRewardItem name="card" scale={0.9} />
  </node>
));

/** They pop up and drift, each to its own time. */
export function floatAbout(nodes: readonly Node[]): void {
  nodes.forEach((node, i) => {
    const { x, y } = places[i]!;
    const aside = { x: x * 1.02, y: y - 12 - (i % 3) * 3 };
    Tween.stopOf(node);
    node.setPosition(x, y);
    node.scale = 0;
    tween(node)
      .delay(0.05 * i)
      .to(0.3, { scale: 1 }, 'backOut')
      .start();
    tween(node)
      .delay(0.4 * i)
      .forever((drift) => drift.to(2, aside, 'sineInOut').to(2, { x, y }, 'sineInOut'))
      .start();
  });
}
