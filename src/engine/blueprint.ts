import type { Component, ConcreteComponent } from './Component';
import { registerComponent } from './classNames';
import { Node } from './Node';
import { Widget } from './Widget';

/** What any element of a layout may set on its node. */
export interface NodeProps {
  name?: string;
  /** Field of the layout's class that receives the element's component (or the node of a plain `node`). */
  bind?: string;
  /** Field that receives the element's node instead. */
  bindNode?: string;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  anchorX?: number;
  anchorY?: number;
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  opacity?: number;
  color?: number;
  zIndex?: number;
  active?: boolean;
  swallowTouches?: boolean;
  tag?: unknown;
  /**
   * Distances from the parent's edges and centre: the node follows its parent's size. A component that has such a field
   * itself (a list's margins) takes it; place such a node with `with={<Widget … />}`.
   */
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  centerX?: number;
  centerY?: number;
  /** Elements whose components go onto this same node. */
  with?: Blueprint | readonly (Blueprint | false | null | undefined)[];
  children?: Children;
}
export type Children = Blueprint | readonly Children[] | false | null | undefined;

/** One element of a layout, as the JSX runtime makes it. */
export interface Blueprint {
  type: ConcreteComponent | 'node';
  props: NodeProps & Record<string, unknown>;
}

const nodeKeys = new Set([
  ...['name', 'x', 'y', 'width', 'height', 'anchorX', 'anchorY', 'scale', 'scaleX', 'scaleY', 'angle', 'opacity'],
  ...['color', 'zIndex', 'active', 'swallowTouches', 'tag'],
]);
const widgetKeys = new Set(['left', 'right', 'top', 'bottom', 'centerX', 'centerY']);
const structureKeys = new Set(['bind', 'bindNode', 'with', 'children']);

const layouts = new Map<Function, Blueprint>();

/**
 * Gives a component class its layout and returns the class: it can then be opened as a window, used as a list cell or
 * placed in another layout by its name. The layout's root node carries the component.
 */
export function prefab<C extends ConcreteComponent>(type: C, layout: Blueprint): C {
  layouts.set(type, layout);
  registerComponent(type);
  return type;
}

/** All classes that have a layout, as far as their modules are loaded. */
export const laidOut = (): ConcreteComponent[] => [...layouts.keys()] as ConcreteComponent[];

export const hasLayout = (type: unknown): boolean => typeof type === 'function' && layouts.has(type);

/** Makes a node tree from a prefab class; nothing runs until it is put under an active parent. */
export function instantiate<T extends Component>(type: ConcreteComponent<T>, props: NodeProps = {}): T {
  return build({ type, props: props as Blueprint['props'] }, null).component as T;
}

/** Makes a node tree from a loose layout; `owner` receives its bindings and handlers. */
export function build(blueprint: Blueprint, owner: Component | null): { node: Node; component: Component | null } {
  const { type, props } = blueprint;
  if (type === 'node') {
    const node = new Node();
    fill(node, null, props, owner);
    return { node, component: null };
  }
  const component = new type();
  const layout = layouts.get(type);
  let node: Node;
  if (layout) {
    node = build(withRoot(layout, component), component).node;
    if (layout.props.name === undefined) node.name = type.name;
  } else {
    node = new Node(type.name);
    node.attachComponent(component);
  }
  fill(node, component, props, owner);
  return { node, component };
}

/** The prefab's own component comes first on its root node, so that bindings and steps find it there. */
function withRoot(layout: Blueprint, component: Component): Blueprint {
  return { type: layout.type, props: { ...layout.props, [rootKey]: component } };
}
const rootKey = '$root';

function fill(node: Node, component: Component | null, props: Blueprint['props'], owner: Component | null): void {
  const root = props[rootKey] as Component | undefined;
  if (root) node.attachComponent(root);
  const given = Object.entries(props).filter(
    ([key, value]) => value !== undefined && !structureKeys.has(key) && key !== rootKey,
  );
  if (component) component.assembling = true;
  const isOwn = (key: string) => !nodeKeys.has(key) && !(widgetKeys.has(key) && !(component && key in component));
  // A label that does not know yet how it fits its box would give the box its own size.
  for (const [key, value] of given) {
    if (!isOwn(key)) continue;
    if (!component) throw new Error(`A plain node has no property "${key}"`);
    setProperty(component, key, value, owner);
  }
  let widget: Widget | null = null;
  for (const [key, value] of given) {
    if (isOwn(key)) continue;
    if (nodeKeys.has(key)) {
      (node as any)[key] = value;
      // What pops in from nothing is placed by its full size.
      if (key.startsWith('scale')) node.restScale = Math.abs(value as number) || 1;
    } else {
      if (!widget) {
        widget = node.getComponent(Widget) ?? new Widget();
        if (!widget.node) node.attachComponent(widget);
      }
      (widget as any)[key] = value;
    }
  }
  if (component) {
    component.assembling = false;
    component.onAssembled?.();
  }
  if (props.bind) bind(owner, props.bind, component ?? node);
  if (props.bindNode) bind(owner, props.bindNode, node);
  for (const child of flatten(props.children)) node.addChild(build(child, owner).node);
  for (const extra of flatten(props.with as Children)) attach(node, extra, owner);
}

function attach(node: Node, { type, props }: Blueprint, owner: Component | null): void {
  if (type === 'node') throw new Error('Only components can be put onto a node with "with"');
  const component = new type();
  node.attachComponent(component);
  fill(node, component, props, owner);
}

function setProperty(component: Component, key: string, value: unknown, owner: Component | null): void {
  if (!(key in component)) throw new Error(`${component.constructor.name} has no property "${key}"`);
  (component as any)[key] = typeof value === 'string' && /^on[A-Z]/.test(key) ? handlerOf(owner, value, key) : value;
}

/** A handler named in a layout is a method of the class that the layout belongs to. */
function handlerOf(owner: Component | null, method: string, key: string): unknown {
  const handler = (owner as any)?.[method];
  if (typeof handler !== 'function') {
    throw new Error(`${owner?.constructor.name ?? 'The layout'} has no method "${method}" for ${key}`);
  }
  return (...args: unknown[]) => (owner as any)[method](...args);
}

function bind(owner: Component | null, field: string, value: Component | Node): void {
  if (!owner) throw new Error(`The layout binds "${field}", but it belongs to no class`);
  if (!(field in owner)) throw new Error(`${owner.constructor.name} declares no field "${field}" for its layout`);
  (owner as any)[field] = value;
}

export function flatten(children: Children): Blueprint[] {
  if (!children) return [];
  return Array.isArray(children) ? children.flatMap(flatten) : [children as Blueprint];
}
