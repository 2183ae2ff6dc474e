/*
 * Passes on the default export of the horde effects unchanged.
 */
import make from '../effects/horde';

export default make;
