/*
 * Passes the default export of the screen effect on unchanged.
 */
import make from '../effects/screen';

export default make;
