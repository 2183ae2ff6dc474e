import { assets } from './assets';
import { instantiate } from './blueprint';
import type { Component } from './Component';
import { Node } from './Node';
import { stage } from './Stage';
import { settled } from './settled';
import { tween } from './Tween';

/** Before the persistent layer. */
const COVER_ORDER = 2;
const FADE_SECONDS = 0.25;

/** Holds a node before everything until what lies behind it is ready to be seen; then it fades and lies where it lay. */
export async function cover(node: Node, ready: Promise<unknown> = settled()): Promise<void> {
  node.zIndex = COVER_ORDER;
  await ready;
  if (!node.isValid) return;
  await new Promise<void>((done) =>
    tween(node)
      .to(FADE_SECONDS, { opacity: 0 })
      .call(() => done())
      .start(),
  );
  node.zIndex = 0;
  node.opacity = 255;
}

/** One scene at a time, below a persistent layer that outlives them. A scene is a prefab, known by its path. */
class Scenes {
  /** Nodes here stay when the scene changes. */
  readonly persistent = new Node('Persistent');
  current: Component | null = null;
  name = '';
  private token = 0;

  constructor() {
    stage.root.addChild(this.persistent);
    this.persistent.zIndex = 1;
    const fill = () => {
      for (const node of [this.persistent, this.current?.node]) {
        node?.setPosition(stage.width / 2, stage.height / 2);
        node?.setSize(stage.width, stage.height);
      }
    };
    fill();
    stage.on('resize', fill, this);
  }

  /** Loads a scene's code ahead. */
  preload(path: string): Promise<unknown> {
    return assets.prefab(path);
  }

  /**
   * Replaces the scene; the last one asked for wins. Returns null when another one was asked for meanwhile. With
   * `isCovered` the old scene stays before everything until the new one's pictures are there.
   */
  async open(path: string, { isCovered = false } = {}): Promise<Component | null> {
    const token = ++this.token;
    const type = await assets.prefab(path);
    if (token !== this.token) return null;
    const before = this.current?.node;
    if (before && isCovered) {
      void cover(before).then(() => before.destroy());
    } else before?.destroy();
    const scene = instantiate(type);
    scene.node.setPosition(stage.width / 2, stage.height / 2);
    scene.node.setSize(stage.width, stage.height);
    this.current = scene;
    this.name = path;
    stage.root.addChild(scene.node);
    return scene;
  }
}

export const scenes = new Scenes();
