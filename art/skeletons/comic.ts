/*
 * Joins both pages into one new array, first page first.
 */
import { firstPage } from '../comic/first';
import { secondPage } from '../comic/second';

export default () => [...firstPage(), ...secondPage()];
