/*
 * Passes on the default export of the effects module unchanged.
 */
import make from '../effects/buffs';

export default make;
