/*
 * Turns a star level into a count and a tier picture, and shows them on a row of five sprites.
 * Setting star decides which sprites are active; actStars and newest work on the active ones, so
 * star must be set first.
 */
import { Component, Layout, Node, prefab, Skeleton, Sprite } from '../engine';
import { grow } from '../module/motion';

const PER_TIER = 5;
const STAR_STEP = 0.05;

/** Stars come in tiers of five: level 7 is two stars of the second tier; level 0 one empty star. */
export const getHeroStarCnt = (star: number): number => (star <= 0 ? 1 : ((star - 1) % PER_TIER) + 1);
/**
 * Levels 1 to 5 give tier 1 and level 6 starts tier 2; level 0 or less uses picture 0.
 */
export const getHeroStarIcon = (star: number): string =>
  `images/hero/star_${star <= 0 ? 0 : Math.floor((star - 1) / PER_TIER) + 1}`;

export class StarRow extends Component {
  star1!: Sprite;
  star2!: Sprite;
  star3!: Sprite;
  star4!: Sprite;
  star5!: Sprite;

  private get sprites(): Sprite[] {
    return [this.star1, this.star2, this.star3, this.star4, this.star5];
  }

  set star(star: number) {
    // Level 12 gives (11 % 5) + 1 = 2 stars, with the picture of tier 3.
    const count = getHeroStarCnt(star);
    const picture = getHeroStarIcon(star);
    for (const [i, sprite] of this.sprites.entries()) {
      sprite.node.active = i < count;
      sprite.picture = picture;
    }
  }

  /** They take their places one after the other. */
  actStars(delay: number): void {
    const shown = this.sprites.filter(({ node }) => node.active);
    shown.forEach(({ node }, i) => {
      // With a delay of 1, the stars start at 1, 1.05, 1.1 and so on, each with its spark at the
      // same moment.
      const at = delay + STAR_STEP * i;
      grow(node, 0.25, { delay: at, ease: 'backOut' });
      this.scheduleOnce(() => {
        const spark = node.addChild(new Node('spark')).addComponent(Skeleton);
        spark.path = 'spine/windows/hero/star';
        // The spark removes itself after playing, or every call would leave more nodes behind.
        spark.play('show', false, () => spark.node.destroy());
      }, at);
    });
  }

  /** The star that the last step brought. */
  get newest(): Node {
    // Any level shows at least one star, so a match exists once star has been set; before that all
    // are inactive and this throws.
    return this.sprites.findLast(({ node }) => node.active)!.node;
  }
}

export default prefab(
  StarRow,
  <Layout direction="row" spacing={-4} width={120} height={28}>
    {[1, 2, 3, 4, 5].map((n) => (
      <Sprite bind={`star${n}`} width={28} height={28} active={false} />
    ))}
  </Layout>,
);
