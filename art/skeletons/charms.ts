/*
 * Passes on the default export of the effects module unchanged.
 */
import make from '../effects/charms';

export default make;
