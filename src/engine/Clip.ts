import { Component } from './Component';
import type { Point } from './Node';

/** Something that hides part of a subtree; what it hides cannot be touched. */
export abstract class Clip extends Component {
  abstract shows(world: Point): boolean;
}
