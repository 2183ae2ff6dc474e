/*
 * Passes on the default export of the effects module unchanged.
 */
import make from '../effects/bullets';

export default make;
