import {
  type Batch,
  type Batcher,
  type BLEND_MODES,
  type DefaultBatchableMeshElement,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type RenderPipe,
  type Texture,
  type Topology,
  ViewContainer,
} from 'pixi.js';
import type { NodeView } from './NodeView';
import type { Attachment, Rgba } from './skeleton/SkeletonData';
import type { SkeletonPlayer } from './skeleton/SkeletonPlayer';

const pipeName = 'skeleton';
const blends: Record<string, BLEND_MODES> = {
  normal: 'normal',
  additive: 'add',
  multiply: 'multiply',
  screen: 'screen',
};

/**
 * Draws a skeleton as one net of triangles in the renderer's common batch, so that a field of figures costs a few draw
 * calls. The net is only woven when the renderer is about to draw: without a screen there is none.
 */
export class SkeletonView extends ViewContainer {
  override readonly renderPipeId = pipeName;
  batched = true;
  positions = new Float32Array(0);
  uvs = new Float32Array(0);
  indices = new Uint16Array(0);
  /**
   * Neighbouring slots of one colour and blend go together. A slot that the animation colours stays by itself, also while
   * it can't be seen: each new make-up costs a new layout of the whole screen.
   */
  readonly pieces: Piece[] = [];
  pieceCount = 0;
  private player: SkeletonPlayer | null = null;
  private textures: ReadonlyMap<string, Texture> | null = null;
  /** The make-up in the current batch. */
  laidOut = '';
  private woven = -1;
  private points = 0;
  private corners = 0;
  /** What `uvs` and `indices` were written for, in order; they stay while the figure only moves. */
  private readonly worn: Attachment[] = [];
  private wornCount = 0;
  private drawn = 0;
  private lit = 0;

  constructor() {
    super({});
  }

  show(player: SkeletonPlayer | null, textures: ReadonlyMap<string, Texture> | null): void {
    this.player = player;
    this.textures = textures;
    this.woven = -1;
    this.wornCount = 0;
    this.onViewUpdate();
  }

  /** As `glareOf` gives it. */
  set glare(glare: number) {
    if (glare === this.lit) return;
    this.lit = glare;
    this.onViewUpdate();
  }

  get look(): number {
    return this.lit | (this.parent as NodeView).look;
  }

  /** After each frame: asks for a new drawing when the figure moved. */
  refresh(): void {
    if (this.player && this.player.version !== this.woven) this.onViewUpdate();
  }

  /** Weaves the net for the figure as it stands. */
  weave(): void {
    const { player, textures } = this;
    if (player && player.version === this.woven) return;
    this.pieceCount = 0;
    this.points = 0;
    this.corners = 0;
    this.drawn = 0;
    if (!player || !textures) return;
    this.woven = player.version;
    const { slots } = player.data;
    const order = player.drawOrder;
    let piece: Piece | null = null;
    for (let i = 0; i < slots.length; i++) {
      const slot = order ? order[i]! : i;
      const attachment = player.attachment(slot);
      const texture = attachment && textures.get(attachment.picture);
      if (!attachment || !texture) continue;
      const color = player.color(slot);
      const own = attachment.color;
      const alpha = Math.max(0, color[3] * own[3]);
      const fades = player.isColored(slot);
      if (alpha === 0 && !fades) continue;
      const tint = pack(color, own, alpha);
      const blendMode = blends[slots[slot]!.blend]!;
      const joins =
        !fades && piece?.tint === tint && piece.ownBlend === blendMode && piece.texture.source === texture.source;
      if (!piece || !joins) piece = this.nextPiece(texture, tint, blendMode);
      const start = this.points;
      this.add(player, slot, attachment, texture);
      if (alpha === 0) this.shrink(start);
      piece.attributeSize = this.points - piece.attributeOffset;
      piece.indexSize = this.corners - piece.indexOffset;
      if (fades) piece = null;
    }
  }

  private add(player: SkeletonPlayer, slot: number, attachment: Attachment, texture: Texture): void {
    const { uvs, triangles } = attachment;
    const start = this.points * 2;
    this.makeRoom(start + uvs.length, this.corners + triangles.length);
    const { positions } = this;
    player.place(slot, attachment, positions, start);
    for (let i = start + 1; i < start + uvs.length; i += 2) positions[i] = -positions[i]!;
    const place = this.drawn++;
    if (place >= this.wornCount || this.worn[place] !== attachment) {
      this.worn[place] = attachment;
      this.wornCount = this.drawn;
      this.wear(attachment, texture, start);
    }
    this.points += uvs.length / 2;
    this.corners += triangles.length;
  }

  private wear({ uvs, triangles }: Attachment, texture: Texture, start: number): void {
    const { x, y, width, height } = texture.frame;
    const { width: sheetWidth, height: sheetHeight } = texture.source;
    for (let i = 0; i < uvs.length; i += 2) {
      this.uvs[start + i] = (x + uvs[i]! * width) / sheetWidth;
      this.uvs[start + i + 1] = (y + uvs[i + 1]! * height) / sheetHeight;
    }
    for (let i = 0; i < triangles.length; i++) this.indices[this.corners + i] = this.points + triangles[i]!;
  }

  /** Triangles without an area cost the graphics card nothing. */
  private shrink(start: number): void {
    const { positions } = this;
    for (let i = start + 1; i < this.points; i++) {
      positions[i * 2] = positions[start * 2]!;
      positions[i * 2 + 1] = positions[start * 2 + 1]!;
    }
  }

  private makeRoom(numbers: number, corners: number): void {
    if (numbers > this.positions.length) {
      this.positions = grown(this.positions, new Float32Array(numbers * 2));
      this.uvs = grown(this.uvs, new Float32Array(numbers * 2));
    }
    if (corners > this.indices.length) this.indices = grown(this.indices, new Uint16Array(corners * 2));
  }

  private nextPiece(texture: Texture, tint: number, blendMode: BLEND_MODES): Piece {
    const piece = (this.pieces[this.pieceCount] ??= new Piece(this));
    this.pieceCount++;
    piece.texture = texture;
    piece.tint = tint;
    piece.ownBlend = blendMode;
    piece.attributeOffset = this.points;
    piece.indexOffset = this.corners;
    return piece;
  }

  /** What a batch lays out: while this stays, places and colours may change without a new layout. */
  get makeUp(): string {
    let text = '';
    for (let i = 0; i < this.pieceCount; i++) {
      const { attributeSize, indexSize, blendMode, texture } = this.pieces[i]!;
      text += `${attributeSize} ${indexSize} ${blendMode} ${texture.source.uid},`;
    }
    return text;
  }

  protected updateBounds(): void {
    this.weave();
    const bounds = this._bounds;
    bounds.clear();
    if (this.pieceCount === 0) bounds.set(0, 0, 0, 0);
    else bounds.addVertexData(this.positions, 0, this.points * 2);
  }
}

const grown = <T extends Float32Array | Uint16Array>(from: T, to: T): T => {
  to.set(from);
  return to;
};

/** Alpha, blue, green, red, each a byte. */
function pack(a: Rgba, b: Rgba, alpha: number): number {
  const part = (channel: 0 | 1 | 2) => Math.round(a[channel] * b[channel] * 255);
  return ((Math.round(alpha * 255) << 24) | (part(2) << 16) | (part(1) << 8) | part(0)) >>> 0;
}

/** A run of triangles as the batch wants it. */
class Piece implements DefaultBatchableMeshElement {
  readonly batcherName = 'default';
  readonly packAsQuad = false;
  readonly topology: Topology = 'triangle-list';
  roundPixels = 0 as const;
  texture!: Texture;
  tint = 0xffffffff;
  ownBlend: BLEND_MODES = 'normal';
  attributeOffset = 0;
  attributeSize = 0;
  indexOffset = 0;
  indexSize = 0;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher: Batcher = null as unknown as Batcher;
  _batch: Batch = null as unknown as Batch;

  constructor(readonly renderable: SkeletonView) {}

  get positions(): Float32Array {
    return this.renderable.positions;
  }
  get uvs(): Float32Array {
    return this.renderable.uvs;
  }
  get indices(): Uint16Array {
    return this.renderable.indices;
  }
  get transform(): Matrix {
    return this.renderable.groupTransform;
  }
  get blendMode(): BLEND_MODES {
    return this.ownBlend === 'normal' ? this.renderable.groupBlendMode : this.ownBlend;
  }
  /** What comes from above times the piece's own. */
  get color(): number {
    const above = this.renderable.groupColorAlpha;
    const { tint } = this;
    if (tint === 0xffffffff) return above;
    const part = (shift: number) => ((((above >>> shift) & 255) * ((tint >>> shift) & 255)) / 255) << shift;
    return part(24) | part(16) | part(8) | part(0);
  }
}

/** Visible, with everything above it. */
const SHOWN = 0b111;

class SkeletonPipe implements RenderPipe<SkeletonView> {
  static readonly extension = { type: [ExtensionType.WebGLPipes, ExtensionType.WebGPUPipes], name: pipeName } as const;

  constructor(private renderer: Renderer) {}

  /** True asks for a new layout. */
  validateRenderable(view: SkeletonView): boolean {
    // Of what is hidden the renderer hears too.
    if (view.globalDisplayStatus < SHOWN) return false;
    view.weave();
    return view.makeUp !== view.laidOut;
  }

  addRenderable(view: SkeletonView, instructions: InstructionSet): void {
    view.weave();
    view.laidOut = view.makeUp;
    for (let i = 0; i < view.pieceCount; i++) {
      this.renderer.renderPipes.batch.addToBatch(view.pieces[i]!, instructions);
    }
  }

  updateRenderable(view: SkeletonView): void {
    view.weave();
    for (let i = 0; i < view.pieceCount; i++) {
      const piece = view.pieces[i]!;
      piece._batcher.updateElement(piece);
    }
  }

  destroy(): void {
    this.renderer = null as unknown as Renderer;
  }
}

extensions.add(SkeletonPipe);
