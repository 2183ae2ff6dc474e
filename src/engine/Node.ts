import type { Component, ComponentType, ConcreteComponent } from './Component';
import { componentByName } from './classNames';
import { EventTarget, reportError } from './EventTarget';
import { frame } from './frame';
import { NodeView } from './NodeView';
import { forgetTimers } from './Timers';

export interface Point {
  x: number;
  y: number;
}

/** Left, bottom, width and height in units, y up. */
export interface Box extends Point {
  width: number;
  height: number;
}

/**
 * A place in the scene: position, size, look and scripts. y points up, angles turn anticlockwise, opacity is 0 to 255;
 * children are placed from the anchor point.
 */
export class Node extends EventTarget {
  readonly view = new NodeView();
  name: string;
  /** A touched node keeps the touch; without this it hears the touch and lets it pass to what lies below. */
  swallowTouches = true;
  /** Free for layouts and lists: what this node stands for. */
  tag: unknown;
  /**
   * The scale that the node has when nothing moves it, as its layout declares it. Rows and edges place it by this one,
   * whatever pops, turns or breathes meanwhile.
   */
  restScale = 1;

  private _parent: Node | null = null;
  private _children: Node[] = [];
  private components: Component[] = [];
  private _active = true;
  private _covered = false;
  private _hidden = false;
  private _inHierarchy = false;
  private _valid = true;
  private _x = 0;
  private _y = 0;
  private _shiftX = 0;
  private _shiftY = 0;
  private _angle = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _squeeze = 1;
  private _opacity = 255;
  private _grey = false;
  private _color = 0xffffff;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _zIndex = 0;

  constructor(name = 'Node') {
    super();
    this.name = name;
  }

  // Tree

  get parent(): Node | null {
    return this._parent;
  }
  set parent(value: Node | null) {
    if (value) value.addChild(this);
    else this.removeFromParent();
  }

  get children(): readonly Node[] {
    return this._children;
  }

  get siblingIndex(): number {
    return this._parent ? this._parent._children.indexOf(this) : 0;
  }
  set siblingIndex(index: number) {
    const siblings = this._parent?._children;
    if (!siblings) return;
    siblings.splice(siblings.indexOf(this), 1);
    siblings.splice(index < 0 ? siblings.length : Math.min(index, siblings.length), 0, this);
    this._parent!.orderViews();
  }

  /** `keepPlace` leaves the node where it is on the screen. */
  addChild(child: Node, options: { index?: number; keepPlace?: boolean } = {}): Node {
    if (!this._valid || !child._valid) return child;
    if (child === this || child.isAncestorOf(this)) throw new Error(`${child.name} cannot become its own descendant`);
    const place = options.keepPlace ? child.toWorld({ x: 0, y: 0 }) : null;
    const turn = options.keepPlace ? child.worldAngle - this.worldAngle : 0;
    const own = options.keepPlace ? child.worldScale : null;
    if (child._parent !== this) {
      child.detach();
      child._parent = this;
      this._children.push(child);
      this.view.addChild(child.view);
      child.inheritLooks();
    }
    if (options.index !== undefined) child.siblingIndex = options.index;
    if (place) {
      const { x, y } = this.toLocal(place);
      const scale = this.worldScale;
      child.setPosition(x, y);
      child.angle = turn;
      child.scaleX = own!.x / (scale.x || 1);
      child.scaleY = own!.y / (scale.y || 1);
    }
    child.refreshActivity();
    return child;
  }

  removeFromParent(): void {
    this.detach();
    this.refreshActivity();
  }

  private detach(): void {
    const parent = this._parent;
    if (!parent) return;
    parent._children.splice(parent._children.indexOf(this), 1);
    parent.view.removeChild(this.view);
    this._parent = null;
  }

  destroyAllChildren(): void {
    for (const child of [...this._children]) child.destroy();
  }

  isAncestorOf(node: Node): boolean {
    for (let up = node._parent; up; up = up._parent) if (up === this) return true;
    return false;
  }

  /** A direct child by name, or a path such as "panel/title". */
  getChild(path: string): Node | null {
    let node: Node | undefined = this;
    for (const name of path.split('/')) {
      node = node._children.find((child) => child.name === name);
      if (!node) return null;
    }
    return node;
  }

  /** The first node of that name anywhere below. */
  find(name: string): Node | null {
    for (const child of this._children) {
      const found = child.name === name ? child : child.find(name);
      if (found) return found;
    }
    return null;
  }

  // Components

  addComponent<T extends Component>(type: ConcreteComponent<T> | string): T {
    const make = (typeof type === 'string' ? componentByName(type) : type) as ConcreteComponent<T>;
    const component = new make();
    component.node = this;
    this.components.push(component);
    if (this._inHierarchy) this.wake([component]);
    return component;
  }

  /** @internal Puts a component in place without running its steps; the layout's properties come first. */
  attachComponent(component: Component): void {
    component.node = this;
    this.components.push(component);
  }

  getComponent<T extends Component>(type: ComponentType<T> | string): T | null {
    const make = (typeof type === 'string' ? componentByName(type) : type) as ComponentType<T>;
    return (this.components.find((component) => component instanceof make) as T | undefined) ?? null;
  }

  /** Finds or adds. */
  requireComponent<T extends Component>(type: ConcreteComponent<T>): T {
    return this.getComponent<T>(type) ?? this.addComponent(type);
  }

  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    return this.components.filter((component): component is T => component instanceof type);
  }

  getComponentsInChildren<T extends Component>(type: ComponentType<T>, found: T[] = []): T[] {
    for (const component of this.components) if (component instanceof type) found.push(component as T);
    for (const child of this._children) child.getComponentsInChildren(type, found);
    return found;
  }

  removeComponent(component: Component): void {
    const index = this.components.indexOf(component);
    if (index < 0) return;
    this.components.splice(index, 1);
    this.sleep([component]);
    end(component);
  }

  /** @internal */
  componentSwitched(component: Component): void {
    if (!this._inHierarchy) return;
    if (component.enabled) this.wake([component]);
    else this.sleep([component]);
  }

  // Activity

  get isValid(): boolean {
    return this._valid;
  }

  get activeInHierarchy(): boolean {
    return this._inHierarchy;
  }

  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (value === this._active || !this._valid) return;
    this._active = value;
    this.showView();
    this.refreshActivity();
  }

  /** Something that fills the stage lies before the node: it lives on, but is not drawn. */
  get isCovered(): boolean {
    return this._covered;
  }
  set isCovered(value: boolean) {
    if (value === this._covered) return;
    this._covered = value;
    this.showView();
    this.inheritLooks();
  }

  /** Covered, or in something that is. */
  get isHidden(): boolean {
    return this._hidden;
  }

  private showView(): void {
    this.view.visible = this._active && !this._covered;
  }

  /** @internal Only the stage's root has no parent and is active all the same. */
  becomeRoot(): void {
    this._inHierarchy = true;
  }

  private refreshActivity(): void {
    const now = this._active && this._valid && !!this._parent?._inHierarchy;
    if (now === this._inHierarchy) return;
    const changed: Component[] = [];
    this.markActivity(now, changed);
    if (now) this.wake(changed);
    else this.sleep(changed);
  }

  private markActivity(now: boolean, changed: Component[]): void {
    this._inHierarchy = now;
    changed.push(...this.components);
    for (const child of this._children)
      if (child._active && child._inHierarchy !== now) child.markActivity(now, changed);
  }

  /** All `onLoad` of a subtree come before the first `onEnable`. */
  private wake(components: Component[]): void {
    for (const component of components) {
      if (component.stage !== 0 || !component.node._inHierarchy) continue;
      component.stage = 1;
      run(component, 'onLoad');
    }
    for (const component of components) {
      if (component.stage !== 1 || !component.enabled || !component.node._inHierarchy) continue;
      component.stage = 2;
      frame.add(component);
      run(component, 'beforeEnable');
      run(component, 'onEnable');
    }
  }

  private sleep(components: Component[]): void {
    for (const component of components) {
      if (component.stage !== 2) continue;
      component.stage = 1;
      frame.remove(component);
      run(component, 'beforeDisable');
      run(component, 'onDisable');
    }
  }

  /** The node stops at once and is freed at the end of the frame. */
  destroy(): void {
    if (!this._valid) return;
    this.detach();
    this._active = false;
    this.refreshActivity();
    this.invalidate();
    frame.free(this);
  }

  private invalidate(): void {
    this._valid = false;
    forgetTimers(this);
    for (const child of this._children) child.invalidate();
  }

  /** @internal At the end of the frame. */
  release(): void {
    for (const child of this._children) child.release();
    for (const component of this.components) end(component);
    this.clearListeners();
    // With the texts and frames that its components drew on it: the renderer keeps account of each until then.
    this.view.destroy({ children: true });
  }

  // Place and look

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    this._x = value;
    this.view.position.x = value + this._shiftX;
  }

  get y(): number {
    return this._y;
  }
  set y(value: number) {
    this._y = value;
    this.view.position.y = -value - this._shiftY;
  }

  setPosition(x: number, y: number): void {
    this._x = x;
    this._y = y;
    this.view.position.set(x + this._shiftX, -y - this._shiftY);
  }

  /** How far from its place the node is drawn while it comes, goes or floats: neither layouts nor touches notice. */
  get shiftX(): number {
    return this._shiftX;
  }
  set shiftX(value: number) {
    this._shiftX = value;
    this.view.position.x = this._x + value;
  }

  get shiftY(): number {
    return this._shiftY;
  }
  set shiftY(value: number) {
    this._shiftY = value;
    this.view.position.y = -this._y - value;
  }

  get angle(): number {
    return this._angle;
  }
  set angle(value: number) {
    this._angle = value;
    this.view.angle = -value;
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this._scaleX = value;
    this.view.scale.x = value * this._squeeze;
  }

  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this._scaleY = value;
    this.view.scale.y = value * this._squeeze;
  }

  get scale(): number {
    return this._scaleX;
  }
  set scale(value: number) {
    this._scaleX = value;
    this._scaleY = value;
    this.view.scale.set(value * this._squeeze);
  }

  /** A passing change of the drawn size alone, for a finger that presses and for what pops: neither layouts nor touches notice. */
  get squeeze(): number {
    return this._squeeze;
  }
  set squeeze(value: number) {
    this._squeeze = value;
    this.view.scale.set(this._scaleX * value, this._scaleY * value);
  }

  get opacity(): number {
    return this._opacity;
  }
  set opacity(value: number) {
    this._opacity = Math.min(255, Math.max(0, value));
    this.view.alpha = this._opacity / 255;
  }

  /** Drawn in grey, with everything below; buttons keep working. */
  get isGrey(): boolean {
    return this._grey;
  }
  set isGrey(value: boolean) {
    this._grey = value;
    this.inheritLooks();
  }

  private inheritLooks(): void {
    const above = this._parent;
    const grey = this._grey || !!above?.view.isGrey;
    const hidden = this._covered || !!above?._hidden;
    if (grey === this.view.isGrey && hidden === this._hidden) return;
    this.view.isGrey = grey;
    this._hidden = hidden;
    for (const child of this._children) child.inheritLooks();
  }

  /** Tint of this node's own picture and text, 0xrrggbb. */
  get color(): number {
    return this._color;
  }
  set color(value: number) {
    if (value === this._color) return;
    this._color = value;
    this.view.setTint(value);
    this.emit('color', value);
  }

  get width(): number {
    return this._width;
  }
  set width(value: number) {
    this.setSize(value, this._height);
  }

  get height(): number {
    return this._height;
  }
  set height(value: number) {
    this.setSize(this._width, value);
  }

  setSize(width: number, height: number): void {
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    this.boxChanged();
  }

  get anchorX(): number {
    return this._anchorX;
  }
  set anchorX(value: number) {
    this.setAnchor(value, this._anchorY);
  }

  get anchorY(): number {
    return this._anchorY;
  }
  set anchorY(value: number) {
    this.setAnchor(this._anchorX, value);
  }

  setAnchor(x: number, y: number): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this.boxChanged();
  }

  private boxChanged(): void {
    for (const component of this.components) component.onResize?.();
    this.emit('resize');
  }

  /** Drawing order among the siblings: higher lies in front, may be negative or fractional. */
  get zIndex(): number {
    return this._zIndex;
  }
  set zIndex(value: number) {
    if (value === this._zIndex) return;
    // Who walks takes a new one in each frame, and the renderer would go through the whole scene for it.
    if (this._parent?.view.sortableChildren && !this.overtakes(value)) this.view._zIndex = value;
    else this.view.zIndex = value;
    this._zIndex = value;
  }

  /** Whether siblings may come to lie elsewhere before or behind the node. */
  private overtakes(zIndex: number): boolean {
    const low = Math.min(zIndex, this._zIndex);
    const high = Math.max(zIndex, this._zIndex);
    return this._parent!._children.some((node) => node !== this && node._zIndex >= low && node._zIndex <= high);
  }

  private orderViews(): void {
    const own = this.view.children.filter((view) => !(view instanceof NodeView));
    this.view.children.splice(0, this.view.children.length, ...own, ...this._children.map((child) => child.view));
    this.view.layOutAnew();
    if (this.view.sortableChildren) this.view.sortDirty = true;
  }

  /** The children in the order in which they are drawn. */
  get drawnChildren(): readonly Node[] {
    if (!this._children.some((child) => child._zIndex !== 0)) return this._children;
    return [...this._children].sort((a, b) => a._zIndex - b._zIndex);
  }

  // Geometry. World points are stage units from the lower left corner of the root.

  /** The node's box around its anchor, in its own coordinates. */
  get localBox(): Box {
    return {
      x: -this._anchorX * this._width,
      y: -this._anchorY * this._height,
      width: this._width,
      height: this._height,
    };
  }

  toParent(point: Point): Point {
    const x = point.x * this._scaleX;
    const y = point.y * this._scaleY;
    if (this._angle === 0) return { x: x + this._x, y: y + this._y };
    const turn = (this._angle * Math.PI) / 180;
    const cos = Math.cos(turn);
    const sin = Math.sin(turn);
    return { x: x * cos - y * sin + this._x, y: x * sin + y * cos + this._y };
  }

  fromParent(point: Point): Point {
    let x = point.x - this._x;
    let y = point.y - this._y;
    if (this._angle !== 0) {
      const turn = (-this._angle * Math.PI) / 180;
      const cos = Math.cos(turn);
      const sin = Math.sin(turn);
      [x, y] = [x * cos - y * sin, x * sin + y * cos];
    }
    return { x: x / (this._scaleX || 1e-6), y: y / (this._scaleY || 1e-6) };
  }

  toWorld(point: Point): Point {
    let at = point;
    for (let node: Node | null = this; node; node = node._parent) at = node.toParent(at);
    return at;
  }

  toLocal(world: Point): Point {
    return this.fromParent(this._parent ? this._parent.toLocal(world) : world);
  }

  get worldScale(): Point {
    const scale = { x: 1, y: 1 };
    for (let node: Node | null = this; node; node = node._parent) {
      scale.x *= node._scaleX;
      scale.y *= node._scaleY;
    }
    return scale;
  }

  get worldAngle(): number {
    let angle = 0;
    for (let node: Node | null = this; node; node = node._parent) angle += node._angle;
    return angle;
  }

  /** The upright box around the node on the stage. */
  get worldBox(): Box {
    const { x, y, width, height } = this.localBox;
    const corners = [
      this.toWorld({ x, y }),
      this.toWorld({ x: x + width, y }),
      this.toWorld({ x, y: y + height }),
      this.toWorld({ x: x + width, y: y + height }),
    ];
    const left = Math.min(...corners.map((c) => c.x));
    const bottom = Math.min(...corners.map((c) => c.y));
    return {
      x: left,
      y: bottom,
      width: Math.max(...corners.map((c) => c.x)) - left,
      height: Math.max(...corners.map((c) => c.y)) - bottom,
    };
  }

  contains(world: Point): boolean {
    const { x, y } = this.toLocal(world);
    const box = this.localBox;
    return x >= box.x && y >= box.y && x < box.x + box.width && y < box.y + box.height;
  }

  /** @internal One phase of an event on this node alone. */
  dispatch(event: string, capture: boolean, payload: unknown): void {
    this.call(event, capture, [payload]);
  }
}

function run(
  component: Component,
  step: 'onLoad' | 'beforeEnable' | 'onEnable' | 'beforeDisable' | 'onDisable' | 'onDestroy',
): void {
  try {
    component[step]?.();
  } catch (error) {
    reportError(error);
  }
}

function end(component: Component): void {
  if (component.stage !== 0) run(component, 'onDestroy');
  component.stage = 0;
}
