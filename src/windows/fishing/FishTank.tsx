/*
 * Fills the tank once, on load, with up to five fish from the player's shelves and sets each
 * swimming between the two sides for good. Fish differ in pace, depth and starting place, so that
 * they don't move as one.
 */
import { GameData } from '../../data/GameData';
import { Component, instantiate, prefab, Skeleton, Sprite, tween } from '../../engine';
import { StaticFunc } from '../../module/tools/StaticFunc';

/** As many as have room to turn. */
const MOST = 5;
const REACH = 220;
const SIZE = 0.8;

/** The player's own fish, swimming up and down. */
export class FishTank extends Component {
  onLoad(): void {
    const { shelfEquip } = GameData.FishingData.smithyShelfInfo;
    const fish = Object.values(shelfEquip).flatMap((row) => row.filter(({ id }) => id > 0));
    fish.slice(0, MOST).forEach(({ id }, i) => {
      const swimmer = instantiate(Skeleton);
      swimmer.path = `spine/windows/fishing/fish/${id}`;
      swimmer.play('idle', true);
      const { node } = swimmer;
      const seconds = StaticFunc.randomNum(50, 90) / 10;
      const turn = (way: number) => () => {
        // The sign of scaleX mirrors the fish, and SIZE must stay in the product or a turn would
        // undo its scaling.
        node.scaleX = way * SIZE;
      };
      node.scale = SIZE;
      // Spreads the starts over the width: fish 0 to 4 get 0, 0.4, 0.8, 0.2 and 0.6, which puts
      // them at x -220, -44, 132, -132 and 44.
      const start = ((i * 2) % MOST) / MOST;
      node.setPosition(REACH * (2 * start - 1), 60 - i * 32);
      this.node.addChild(node);
      // The first leg covers what is left of the way to the right, so its time is cut to match:
      // from 0.8 it takes a fifth of `seconds`. After that the full rounds begin with a turn to
      // the left.
      tween(node)
        .to(seconds * (1 - start), { x: REACH }, 'sineOut')
        .forever((round) =>
          round
            .call(turn(-1))
            .to(seconds, { x: -REACH }, 'sineInOut')
            .call(turn(1))
            .to(seconds, { x: REACH }, 'sineInOut'),
        )
        .start();
    });
  }
}
export default prefab(FishTank, <Sprite picture="images/windows/fishing/ui/tank" width={600} height={240} />);
