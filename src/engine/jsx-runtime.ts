/** Layouts in TSX: elements are component classes, `node`, or functions that compose them. Nothing runs at render time. */
import type { Blueprint, Children, NodeProps } from './blueprint';
import { Component, type ConcreteComponent } from './Component';

type Composer = (props: any) => Blueprint;

export function jsx(type: ConcreteComponent | Composer | 'node', props: Record<string, unknown>): Blueprint {
  if (type === 'node' || type.prototype instanceof Component) {
    return { type: type as ConcreteComponent | 'node', props: props as Blueprint['props'] };
  }
  return (type as Composer)(props);
}
export const jsxs = jsx;
export const jsxDEV = jsx;
export const Fragment = (props: { children?: Children }): Blueprint => ({ type: 'node', props });

type Handler = (...args: any[]) => void;
/** Fields of a component; a handler may also be the name of a method of the layout's class. */
type Settable<C> = {
  [K in Exclude<keyof C, keyof Component | keyof NodeProps>]?: K extends `on${string}` ? Handler | string | null : C[K];
};

export declare namespace JSX {
  type Element = Blueprint;
  type ElementType = 'node' | ConcreteComponent<any> | Composer;
  interface IntrinsicElements {
    node: NodeProps;
  }
  interface ElementChildrenAttribute {
    children: {};
  }
  type LibraryManagedAttributes<C, P> = C extends new () => infer I
    ? I extends Component
      ? Settable<I> & NodeProps
      : P
    : P;
}
