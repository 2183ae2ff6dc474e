/*
 * Yields one nine-slice, the box behind a comic's caption. Its right and bottom borders are wider,
 * 18 against 14, because the shadow reaches out there.
 */
import type { Recipe } from '../pipeline/recipe';
import { ink } from '../rig/ink';

/** What the panels themselves don't hold: they are skeletons. */
const recipe: Recipe = function* () {
  yield {
    path: 'images/comic/caption',
    width: 60,
    height: 60,
    border: [14, 14, 18, 18],
    svg:
      `<rect x="7" y="7" width="50" height="50" rx="7" fill="${ink}" opacity=".35"/>` +
      `<rect x="2.5" y="2.5" width="50" height="50" rx="7" fill="#fff8e6" stroke="${ink}" stroke-width="5"/>`,
  };
};
export default recipe;
