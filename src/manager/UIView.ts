/*
 * Builds the node tree that the windows hang in and keeps two separate records: the windows that
 * exist and the types that count as shown. Neither record updates the other, so a caller that
 * removes a window has to change both. A type may be listed as shown while the map has no window
 * for it yet, as happens during loading.
 */
import type { BaseView } from '../base/BaseView';
import { LayerType } from '../base/LayerType';
import { Node, scenes, stage } from '../engine';

/** The seven window layers, the kept windows by type, and the types that are open and visible. */
export class UIView {
  readonly root = new Node('UIView');
  readonly layerMap = {} as Record<LayerType, Node>;
  readonly winMap = new Map<string, BaseView<any>>();
  private shown: string[] = [];
  /** While set, no window can be shown: everything is being torn down. */
  isUnshow = false;

  constructor() {
    scenes.persistent.addChild(this.root);
    for (const name of Object.keys(LayerType) as LayerType[]) {
      this.layerMap[name] = this.root.addChild(new Node(name));
    }
    const fill = () => {
      for (const node of [this.root, ...this.root.children]) node.setSize(stage.width, stage.height);
    };
    fill();
    stage.on('resize', fill, this);
  }

  isShow(type: string): boolean {
    return this.shown.includes(type);
  }

  addShowList(type: string): void {
    if (!this.shown.includes(type)) this.shown.push(type);
  }

  deleteShowList(type: string): void {
    this.shown = this.shown.filter((shown) => shown !== type);
  }

  getView(type: string): Node | null {
    return this.winMap.get(type)?.node ?? null;
  }

  getViewComponent<T extends BaseView>(type: string): T | null {
    return (this.winMap.get(type) as T | undefined) ?? null;
  }

  isHasViewShow(...ignored: string[]): boolean {
    return this.shown.some((type) => !ignored.includes(type));
  }

  /**
   * The order is that of showing: a type that is listed already keeps its old place when it is
   * added again.
   */
  getLastView(): string | null {
    return this.shown.at(-1) ?? null;
  }
}
