import type { Recipe } from '../pipeline/recipe';

const recipe: Recipe = function* () {
  yield {
    path: 'images/kit/white',
    width: 8,
    height: 8,
    border: [3, 3, 3, 3],
    svg: '<rect width="8" height="8" fill="#fff"/>',
  };
  yield { path: 'images/kit/missing', width: 60, height: 60, svg: '<text x="10" y="40" font-size="30">A!</text>' };
};
export default recipe;
