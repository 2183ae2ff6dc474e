/*
 * Yields a single picture: a small yellow wedge with an ink outline that points down, for the
 * guide.
 */
import type { Recipe } from '../pipeline/recipe';
import { ink } from '../rig/ink';

const recipe: Recipe = function* () {
  yield {
    path: 'images/windows/guide/next',
    width: 48,
    height: 40,
    svg: `<path d="M7 8 Q24 2 41 8 Q36 24 24 34 Q12 24 7 8Z" fill="#ffc53d" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/>`,
  };
};
export default recipe;
