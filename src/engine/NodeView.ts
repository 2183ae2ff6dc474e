import { Texture, ViewContainer, type ViewContainerOptions } from 'pixi.js';
import { GREY, tinted } from './batch';

/**
 * The drawn side of a node: a container that can carry one picture itself, so that a plain sprite costs one object and
 * not two. The picture's tint stays with the picture; children are not tinted.
 */
export class NodeView extends ViewContainer {
  override renderPipeId = undefined as unknown as string;
  batched = true;
  _texture: Texture = Texture.EMPTY;
  readonly visualBounds = { minX: 0, maxX: 0, minY: 0, maxY: 0 };
  /** From the upper left clockwise, 0xrrggbb. */
  corners: readonly number[] | null = null;
  /** What else the batch does with the picture, and with all that hangs on this view but other nodes. */
  look = 0;
  private pictureTint = 0xffffff;
  private inherited = 0xffffffff;
  private own = 0xffffffff;

  constructor() {
    super({} as ViewContainerOptions);
    this.allowChildren = true;
  }

  /** The box of the picture in node units, y down as PixiJS has it; null texture draws nothing. */
  setPicture(texture: Texture | null, left: number, top: number, width: number, height: number): void {
    const bounds = this.visualBounds;
    bounds.minX = left;
    bounds.minY = top;
    bounds.maxX = left + width;
    bounds.maxY = top + height;
    const shown = !!texture && texture !== Texture.EMPTY;
    if (shown !== !!this.renderPipeId) {
      this.renderPipeId = (shown ? 'sprite' : undefined) as string;
      this.layOutAnew();
    }
    this._texture = texture ?? Texture.EMPTY;
    this.onViewUpdate();
  }

  /** Colour of the own picture, 0xrrggbb. */
  setTint(tint: number): void {
    if (tint === this.pictureTint) return;
    this.pictureTint = tint;
    this.mix();
    this.onViewUpdate();
  }

  /** Colours that the picture takes at its corners, blended between them, besides its tint. */
  setCorners(corners: readonly number[] | null): void {
    this.corners = corners;
    this.onViewUpdate();
  }

  get isGrey(): boolean {
    return this.look === GREY;
  }
  set isGrey(value: boolean) {
    if (value === this.isGrey) return;
    this.look = value ? GREY : 0;
    this.layOutAnew();
  }

  /** Lets the renderer go through the whole scene again before it draws. */
  layOutAnew(): void {
    const group = this.renderGroup || this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  /** A plain node has nothing that the renderer could draw anew; it must not be told of it. */
  override onViewUpdate(): void {
    if (this.renderPipeId) super.onViewUpdate();
  }

  updateBounds(): void {
    const { minX, minY, maxX, maxY } = this.visualBounds;
    this._bounds.minX = minX;
    this._bounds.minY = minY;
    this._bounds.maxX = maxX;
    this._bounds.maxY = maxY;
  }

  /** What the batch reads: the colour and opacity that come from above, times the picture's own tint. */
  get mixedColor(): number {
    return this.own;
  }
  set mixedColor(value: number) {
    this.inherited = value;
    this.mix();
  }

  private mix(): void {
    this.own = tinted(this.inherited, this.pictureTint);
  }
}

Object.defineProperty(
  NodeView.prototype,
  'groupColorAlpha',
  Object.getOwnPropertyDescriptor(NodeView.prototype, 'mixedColor')!,
);
