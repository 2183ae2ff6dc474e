/*
 * Gets a texture from `assets` or straight from the caller and puts it into the node's view. Both
 * ways go through `show`, which keeps the texture with its borders, and on to `draw`, which also
 * runs again on resizing, enabling and a new fill. `draw` chooses between the view's own picture,
 * a cut part of it, and an extra child view for what is tiled or stretched. A loaded picture
 * counts only while its path is still the one asked for.
 */
import { NineSliceSprite, Texture, TilingSprite, type ViewContainer } from 'pixi.js';
import { assets, type Borders } from './assets';
import { Component } from './Component';
import { LOST_PAUSE } from './Lasting';

/** Below everything that the node's children draw. */
export const OWN_LAYER = -1e9;

/**
 * Shows a picture by path, or a texture. A nine-slice stretches as soon as its picture has borders; `size` "own" gives
 * the node the picture's size. Of several pictures asked for in a row, only the last one appears.
 */
export class Sprite extends Component {
  /** 'node': the picture fills the node's box. 'own': the node takes the picture's size. */
  size: 'node' | 'own' = 'node';
  /**
   * Changing this draws nothing by itself; it counts from the next `draw`.
   */
  tiled = false;
  /** Called with false when the last asked picture does not exist or could not be loaded. */
  onPicture: ((loaded: boolean) => void) | null = null;
  private path = '';
  /** The picture got lost on the way, and is asked for again. */
  private isLost = false;
  private shown: Texture | null = null;
  private borders: Borders | null = null;
  private extra: ViewContainer | null = null;
  private part = 1;
  private direction: 'right' | 'left' | 'up' | 'down' = 'right';

  get picture(): string {
    return this.path;
  }
  set picture(path: string) {
    if (path === this.path && !this.isLost) return;
    this.path = path;
    this.isLost = false;
    if (!path) {
      this.show(null, null);
      return;
    }
    // With the picture at hand, `onPicture` is called before the assignment returns, otherwise
    // once the loading has ended.
    const ready = assets.pictureNow(path);
    if (ready) this.arrived(path, ready);
    else {
      assets.picture(path).then(
        (texture) => this.arrived(path, texture),
        (error) => {
          if (path !== this.path || (this.node && !this.node.isValid)) return;
          assets.warnOnce(`Picture "${path}" did not load: ${error instanceof Error ? error.message : error}`);
          // Set before the listeners hear of it, so that they can ask for the same path again at
          // once.
          this.isLost = true;
          // Of something else, perhaps.
          this.show(null, null);
          this.onPicture?.(false);
          // A picture asked for in `onPicture` has already reset `isLost`, and then no retry is
          // due. The second check does the same for the time of the pause.
          if (this.isLost && this.node) this.scheduleOnce(() => this.isLost && (this.picture = this.path), LOST_PAUSE);
        },
      );
    }
  }

  get texture(): Texture | null {
    return this.shown;
  }
  set texture(texture: Texture | null) {
    this.path = '';
    this.show(texture, null);
  }

  /** The share of the picture that is drawn, 0 to 1, for gauges. */
  get fillRange(): number {
    return this.part;
  }
  set fillRange(part: number) {
    this.part = Math.min(1, Math.max(0, part));
    this.draw();
  }

  get fillFrom(): 'right' | 'left' | 'up' | 'down' {
    return this.direction;
  }
  set fillFrom(direction) {
    this.direction = direction;
    this.draw();
  }

  onResize(): void {
    this.draw();
  }

  onLoad(): void {
    // The extra view has a tint of its own, so it must be told when the node's colour changes.
    this.node.on('color', this.tintExtra, this);
  }

  onEnable(): void {
    // When restoring fails, the whole of `onEnable` runs again after a pause.
    if (this.shown)
      assets.restore([this.shown.source])?.catch(() => this.scheduleOnce(() => this.onEnable(), LOST_PAUSE));
    this.draw();
  }

  onDisable(): void {
    // Only a switched-off component hides the picture; an inactive node hides itself.
    if (!this.enabled) this.clear();
  }

  onDestroy(): void {
    if (this.node.isValid) this.clear();
  }

  private arrived(path: string, texture: Texture): void {
    if (path !== this.path || (this.node && !this.node.isValid)) return;
    this.show(texture, assets.bordersOf(path));
    // A texture alone is not enough for true: unless the path starts with https, `assets` must
    // know the picture too.
    this.onPicture?.(/^https:/.test(path) || assets.hasPicture(path));
  }

  private show(texture: Texture | null, borders: Borders | null): void {
    this.shown = texture;
    this.borders = borders;
    // Comes before the drawing, which measures the node's box. Without a texture the node keeps
    // the size it had.
    if (texture && this.size === 'own' && this.node) this.node.setSize(texture.width, texture.height);
    this.draw();
    this.node?.emit('picture');
  }

  protected clear(): void {
    this.node.view.setPicture(null, 0, 0, 0, 0);
    this.extra?.destroy();
    this.extra = null;
  }

  protected draw(): void {
    if (!this.node?.isValid) return;
    const texture = this.enabled ? this.shown : null;
    const { x, y, width, height } = this.node.localBox;
    // The node counts y upwards and the view downwards, so the upper edge is negated: y -50 with
    // height 200 gives -150.
    const top = -(y + height);
    // Both of these ways leave `fillRange` aside.
    if (texture && (this.tiled || this.stretches(texture, width, height))) {
      this.drawExtra(texture, x, top, width, height);
      return;
    }
    // An extra view left from an earlier draw would stay on the screen beside the plain picture.
    if (this.extra) this.clear();
    if (!texture || this.part === 1) this.node.view.setPicture(texture, x, top, width, height);
    else this.drawPart(texture, x, top, width, height);
  }

  private stretches(texture: Texture, width: number, height: number): boolean {
    // Up to half a unit of difference passes as the picture's own size: 100 wide in a box of 100.4
    // is drawn plainly, in 101 it stretches.
    return !!this.borders && (Math.abs(width - texture.width) > 0.5 || Math.abs(height - texture.height) > 0.5);
  }

  private drawExtra(texture: Texture, x: number, y: number, width: number, height: number): void {
    const view = this.node.view;
    view.setPicture(null, 0, 0, 0, 0);
    const type = this.tiled ? TilingSprite : NineSliceSprite;
    // The extra view is kept from draw to draw, and made anew only when `tiled` has changed its
    // kind.
    if (!(this.extra instanceof type)) {
      this.extra?.destroy();
      this.extra = this.tiled ? new TilingSprite({ texture }) : new NineSliceSprite({ texture });
      this.extra.zIndex = OWN_LAYER;
      view.addChildAt(this.extra, 0);
    }
    const extra = this.extra as NineSliceSprite | TilingSprite;
    extra.texture = texture;
    if (extra instanceof NineSliceSprite && this.borders) {
      const [left, above, right, below] = this.borders;
      extra.leftWidth = left;
      extra.topHeight = above;
      extra.rightWidth = right;
      extra.bottomHeight = below;
    }
    extra.width = width;
    extra.height = height;
    extra.position.set(x, y);
    this.tintExtra();
  }

  private tintExtra(): void {
    if (this.extra) this.extra.tint = this.node.color;
  }

  private drawPart(texture: Texture, x: number, y: number, width: number, height: number): void {
    const { frame, source, orig } = texture;
    const across = this.direction === 'right' || this.direction === 'left';
    const atEnd = this.direction === 'left' || this.direction === 'up';
    const [w, h] = across ? [frame.width * this.part, frame.height] : [frame.width, frame.height * this.part];
    // A copy, because the texture's own frame must stay whole for the next draw to measure.
    const cut = frame.clone();
    cut.width = Math.max(w, 0.001);
    cut.height = Math.max(h, 0.001);
    // The cut and its place in the box move together. From "left" at 0.25, a frame 200 wide gives
    // a cut of 50 that starts 150 further right; in a box 400 wide it is drawn 100 wide, 300 from
    // the left edge. Across the other axis the difference is 0.
    if (atEnd) {
      cut.x += frame.width - w;
      cut.y += frame.height - h;
    }
    const piece = new Texture({ source, frame: cut, orig: orig.clone() });
    const [partWidth, partHeight] = across ? [width * this.part, height] : [width, height * this.part];
    this.node.view.setPicture(
      this.part > 0 ? piece : null,
      atEnd ? x + width - partWidth : x,
      atEnd ? y + height - partHeight : y,
      partWidth,
      partHeight,
    );
  }
}
