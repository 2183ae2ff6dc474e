import { Node, type Point, Sprite, tween } from '../../../engine';

const SPARKS = 6;
const SPARK_DELAY = 0.03;

/** A star of a shrine that flies, with a tail, from one place to another; both are points of the world. */
export function flyStar(
  parent: Node,
  shrine: number,
  from: Point,
  to: Point,
  seconds: number,
  onEnd: () => void,
): Node {
  const flight = new Node('star');
  parent.addChild(flight);
  const [start, end] = [flight.toLocal(from), flight.toLocal(to)];
  for (let i = 0; i < SPARKS; i++) {
    const spark = new Node('spark');
    spark.addComponent(Sprite).picture = `images/windows/recruit/artifactRecruit/artifactRecruitUI/fx${shrine}`;
    spark.setSize(64 - i * 8, 64 - i * 8);
    spark.setPosition(start.x, start.y);
    spark.opacity = 255 - i * 35;
    flight.addChild(spark);
    tween(spark)
      .delay(i * SPARK_DELAY)
      .to(seconds, { x: end.x, y: end.y }, 'sineIn')
      .call(() => {
        if (i === 0) onEnd();
        if (i === SPARKS - 1) flight.destroy();
      })
      .start();
  }
  return flight;
}
