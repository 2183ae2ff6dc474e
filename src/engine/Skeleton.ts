import type { Texture, TextureSource } from 'pixi.js';
import { assets, type SkeletonAsset } from './assets';
import { glareOf } from './batch';
import { Component } from './Component';
import { LOST_PAUSE } from './Lasting';
import { Node } from './Node';
import { SkeletonView } from './SkeletonView';
import { OWN_LAYER } from './Sprite';
import { stage } from './Stage';
import type { AnimationEvent } from './skeleton/SkeletonData';
import { type BonePlace, SkeletonPlayer } from './skeleton/SkeletonPlayer';

interface Request {
  name: string;
  loop: boolean;
  onComplete: (() => void) | null;
}

/**
 * Shows a figure of the art by path. Everything may be asked of it before its data has arrived: it then starts with
 * what was asked last. Its clock is its own: the game's time scale does not touch it, a pause stops it.
 */
export class Skeleton extends Component {
  timeScale = 1;
  /** Called with false when the last asked data could not be loaded; once, however often it is tried again. */
  onData: ((loaded: boolean) => void) | null = null;
  onEvent: ((name: string, event: AnimationEvent) => void) | null = null;

  private wanted = '';
  private turning: SkeletonPlayer | null = null;
  private textures: ReadonlyMap<string, Texture> | null = null;
  /** The turning player belongs to somebody else, who also moves its clock. */
  private watched = false;
  private request: Request | null = null;
  private isMissing = false;
  private skin: string | null = null;
  private readonly dressed = new Map<string, string>();
  private readonly followers = new Map<string, Node>();
  private view: SkeletonView | null = null;

  get path(): string {
    return this.wanted;
  }
  set path(path: string) {
    if (path === this.wanted && !this.isMissing) return;
    const isTold = path === this.wanted;
    this.wanted = path;
    this.isMissing = false;
    this.take(null);
    if (!path) return;
    assets.skeleton(path).then(
      (asset) => {
        if (path !== this.wanted || (this.node && !this.node.isValid)) return;
        this.take(asset);
        this.onData?.(true);
      },
      (error) => {
        if (path !== this.wanted || (this.node && !this.node.isValid)) return;
        assets.warnOnce(`Skeleton "${path}" did not load: ${error instanceof Error ? error.message : error}`);
        // Whoever waits for an end must not wait for ever, now or later.
        this.isMissing = true;
        this.finish();
        if (!isTold) this.onData?.(false);
        const isLost = this.isMissing && path in assets.index.spine;
        if (isLost && this.node) this.scheduleOnce(() => this.isMissing && (this.path = this.wanted), LOST_PAUSE);
      },
    );
  }

  /** Name of the animation that plays in a loop from the start; for layouts. */
  get loop(): string {
    return this.request?.loop ? this.request.name : '';
  }
  set loop(name: string) {
    this.play(name, true);
  }

  /** Null until the data has arrived. */
  get player(): SkeletonPlayer | null {
    return this.turning;
  }

  /** Names of all animations; none until the data has arrived. */
  get animations(): string[] {
    return [...(this.turning?.data.animations.keys() ?? [])];
  }

  get current(): string | null {
    return this.turning?.current ?? this.request?.name ?? null;
  }

  /**
   * `onComplete` comes once, when this very run ends: never when another one replaces it or while it loops, and at once
   * when the figure has no such animation.
   */
  play(name: string, loop = false, onComplete: (() => void) | null = null): void {
    const request = { name, loop, onComplete };
    this.request = request;
    if (this.turning) this.run(request);
    else if (this.isMissing) this.scheduleOnce(() => this.finish());
  }

  /** Draws a player that somebody else turns, with the pictures of `path`. */
  watch(player: SkeletonPlayer | null): void {
    this.watched = !!player;
    this.turning = player;
    this.show();
  }

  /** How far the figure is lit up, 0 to 1, for the flash of a hit: colours turn white, dark outlines stay. */
  set whiteness(share: number) {
    if (this.view) this.view.glare = glareOf(share);
  }

  setSkin(name: string | null): void {
    this.skin = name;
    this.turning?.setSkin(name);
  }

  /** One slot takes its attachments from another skin; null gives it back to the figure's own. */
  dressSlot(slot: string, skin: string | null): void {
    if (skin === null) this.dressed.delete(slot);
    else this.dressed.set(slot, skin);
    this.turning?.dressSlot(slot, skin);
  }

  /** Place of a bone in this node; null when there is none, or no data yet. */
  bone(name: string): BonePlace | null {
    return this.turning?.bone(name) ?? null;
  }

  /** A node that follows the bone, for things that the figure carries. */
  boneNode(name: string): Node {
    let node = this.followers.get(name);
    if (!node?.isValid) {
      node = this.node.addChild(new Node(name));
      this.followers.set(name, node);
      this.lead(name, node);
    }
    return node;
  }

  onLoad(): void {
    this.view = new SkeletonView();
    this.view.zIndex = OWN_LAYER;
    this.tint(this.node.color);
    this.node.view.addChildAt(this.view, 0);
    this.node.on('color', this.tint, this);
    this.show();
  }

  /** The sheet of its parts; null until it has arrived. */
  get sheet(): TextureSource | null {
    const [part] = this.textures?.values() ?? [];
    return part?.source ?? null;
  }

  onEnable(): void {
    if (this.view) this.view.visible = true;
    if (this.sheet) assets.restore([this.sheet])?.catch(() => this.scheduleOnce(() => this.onEnable(), LOST_PAUSE));
  }

  onDisable(): void {
    // Only a switched-off component hides the figure; an inactive node hides itself.
    if (this.view && !this.enabled) this.view.visible = false;
  }

  onDestroy(): void {
    this.view?.destroy();
    this.view = null;
  }

  update(dt: number): void {
    if (this.watched || !this.turning) return;
    this.turning.timeScale = this.timeScale;
    this.turning.update(dt / stage.timeScale);
  }

  lateUpdate(): void {
    this.view?.refresh();
    for (const [name, node] of this.followers) this.lead(name, node);
  }

  private tint(color: number): void {
    if (this.view) this.view.tint = color;
  }

  private take(asset: SkeletonAsset | null): void {
    this.textures = asset?.textures ?? null;
    if (!this.watched) {
      this.turning = asset ? new SkeletonPlayer(asset.data) : null;
      if (this.turning) this.begin(this.turning);
    }
    this.show();
  }

  private begin(player: SkeletonPlayer): void {
    player.onEvent = (name, event) => this.onEvent?.(name, event);
    if (this.skin !== null) player.setSkin(this.skin);
    for (const [slot, skin] of this.dressed) player.dressSlot(slot, skin);
    if (this.request) this.run(this.request);
  }

  private run(request: Request): void {
    this.turning!.play(request.name, request.loop, () => {
      if (this.request === request) this.finish();
      else request.onComplete?.();
    });
  }

  /** Tells the end of the last request, once. */
  private finish(): void {
    const onComplete = this.request?.onComplete;
    if (this.request) this.request.onComplete = null;
    onComplete?.();
  }

  private show(): void {
    this.view?.show(this.turning, this.textures);
  }

  private lead(name: string, node: Node): void {
    const index = this.turning?.data.boneIndex(name) ?? -1;
    if (index < 0 || !node.isValid) return;
    const { a, b, c, d, x, y } = this.turning!.matrix(index);
    const mirrored = a * d - b * c < 0 ? -1 : 1;
    node.setPosition(x, y);
    node.angle = (Math.atan2(c, a) * 180) / Math.PI;
    node.scaleX = Math.hypot(a, c);
    node.scaleY = Math.hypot(b, d) * mirrored;
  }
}
