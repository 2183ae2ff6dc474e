import { type BaseView, setWindowHands } from '../base/BaseView';
import { LayerType } from '../base/LayerType';
import {
  assets,
  Button,
  instantiate,
  type Node,
  painted,
  realTimers,
  reportError,
  safely,
  shownSheets,
  stage,
  type TimerHandle,
} from '../engine';
import { breathe } from '../engine/breathe';
import { Missing } from '../engine/patiently';
import { ComButton } from '../module/exBtn/ComButton';
import { i18n, t } from '../module/i18n/i18n';
import { cleanAssetsSoon, keepSheetsSmall } from './assetCleaner';
import { Hold } from './Hold';
import { playClickSound } from './SoundManager';
import { Toast } from './Toast';
import { UIView } from './UIView';
import type { WindowPath } from './ViewType';
import type { DataOf, WindowOf } from './windowTypes';

export interface ShowOptions<Path extends WindowPath = WindowPath> {
  layer?: LayerType;
  data?: DataOf<Path>;
  /** No spinner while the window loads. */
  noLoading?: boolean;
  /** Opened, but kept invisible and out of the shown list. */
  hidden?: boolean;
  /** Frees the tap lock when the opening effect ends; on unless told otherwise. */
  unlockAfterEffect?: boolean;
  onShown?: () => void;
  /** The window did not open, whatever the reason: it didn't load, was open already, or nothing may open now. */
  onFail?: () => void;
  onClose?: () => void;
}

/** What stands behind a window's type when it is shown: at least its data, if it needs some. */
export type Opening<Path extends WindowPath> =
  undefined extends DataOf<Path>
    ? [options?: ShowOptions<Path>]
    : [options: ShowOptions<Path> & { data: DataOf<Path> }];

/**
 * A window that is on its way. Of several requests the newest wins, unless the window takes them all in; closing cancels
 * them.
 */
interface Pending {
  options: ShowOptions;
  earlier: ShowOptions[];
  /** Ends the masks. */
  giveBack: () => void;
}

const REVEAL_SECONDS = 0.2;
const SIGN_SECONDS = 0.3;
const FIGHT = 'windows/fight/FightView';
const HUB = 'windows/main/MainView';
/** From login to login above everything: the player's number and, on some hosts, the screen recorder. */
export const alwaysThere: readonly WindowPath[] = ['windows/setting/UserIdView', 'windows/main/RecordTTView'];

function refuse({ options, earlier }: Pending): void {
  for (const { onFail } of [...earlier, options]) safely(onFail);
}

/** What the masks' prefabs offer. */
interface LoadMaskLike {
  node: Node;
  initView(text?: string, showClose?: boolean, onClose?: () => void): void;
  stopView(): void;
}

/** A spinner that keeps all touches from its first moment and shows itself a little later. */
class LoadingMask {
  mask: LoadMaskLike | null = null;
  private reveal: TimerHandle | null = null;
  private wanted: { text?: string; seconds: number; onClose?: () => void } | null = null;

  get isShown(): boolean {
    return this.mask ? this.mask.node.active : !!this.wanted;
  }

  show(text?: string, seconds = REVEAL_SECONDS, onClose?: () => void): void {
    this.wanted = { text, seconds: seconds || REVEAL_SECONDS, onClose };
    const mask = this.mask;
    if (!mask) return;
    mask.node.active = true;
    mask.initView(text, !!onClose, onClose);
    mask.node.opacity = 0;
    this.reveal?.cancel();
    this.reveal = realTimers.add(() => (mask.node.opacity = 255), this.wanted.seconds, 1);
  }

  hide(): void {
    this.wanted = null;
    this.reveal?.cancel();
    if (!this.mask) return;
    this.mask.node.active = false;
    this.mask.stopView();
  }

  /** The mask's prefab has loaded, perhaps after it was wanted. */
  arrive(mask: LoadMaskLike): void {
    this.mask = mask;
    if (this.wanted) this.show(this.wanted.text, this.wanted.seconds, this.wanted.onClose);
    else this.hide();
  }
}

/** Opens, hides and destroys windows by type, and covers the stage while something must not be touched. */
export class ViewManager {
  private static instance: ViewManager | null = null;
  static get _ins(): ViewManager {
    ViewManager.instance ??= new ViewManager();
    return ViewManager.instance;
  }

  readonly uiView = new UIView();
  /** While a jump clears the screen, close steps cannot open other windows. */
  isCloseLock = false;
  private pending = new Map<string, Pending>();
  private layers = new Map<string, LayerType>();
  private loading = new LoadingMask();
  private http = new LoadingMask();
  private loadingHold = new Hold((on) => (on ? this.loading.show() : this.loading.hide()));
  /** The player waits for the server: nothing can be tapped, and after a moment a sign says so. */
  readonly awaiting = new Hold((on) => (on ? this.http.show(undefined, SIGN_SECONDS) : this.http.hide()));
  private blockers: Partial<Record<'click' | 'guide' | 'load', Node>> = {};
  /** Keeps every tap away, for jumps and animations. */
  readonly clickMask = this.blocker('click');
  /** The tutorial's own, below the other masks. */
  readonly guideMask = this.blocker('guide');
  private readonly loadMask = this.blocker('load');
  readonly ready: Promise<void>;

  private constructor() {
    setWindowHands({ close: (view) => this.closeOwn(view), freeHeld: (view) => Hold.releaseOwner(view) });
    Button.onTap = playClickSound;
    this.ready = this.loadMasks().catch(reportError);
    keepSheetsSmall(() => this.uiView.winMap.values());
    i18n.writers.add(() => this.openAllAnew());
  }

  /** What windows have written themselves follows a new language too. */
  private openAllAnew(): void {
    for (const view of this.uiView.winMap.values()) {
      if (view.node.active) this.fill(view, 'openAnew');
    }
  }

  /**
   * Runs a window's opening steps. One that can't be filled would be a blank one that nobody can leave: it closes, and the
   * player hears of it. Only behind the hub lies nothing, so that stays as far as it got.
   */
  private fill(view: BaseView<any>, step: 'openBaseView' | 'openAnew'): boolean {
    try {
      view[step]();
      return true;
    } catch (error) {
      reportError(error);
    }
    if (view.node.parent === this.uiView.layerMap.bottomLayer) {
      view.registerEvent();
      return true;
    }
    // Who hears that a window did not open hears nothing of its closing.
    if (step === 'openBaseView') view.closeEndFunc = null;
    this.closeOwn(view);
    Toast.show(t('ERROR_2'));
    return false;
  }

  private blocker(name: 'click' | 'guide' | 'load'): Hold {
    return new Hold((on) => {
      const node = this.blockers[name];
      if (node) node.active = on;
    });
  }

  private async loadMasks(): Promise<void> {
    const { maskLayer, guideLayer } = this.uiView.layerMap;
    const [loadMask, clickBlock] = await Promise.all([
      assets.prefab('common/LoadMask'),
      assets.prefab('common/ClickBlock'),
    ]);
    const add = (type: typeof loadMask, layer: Node) => {
      const made = instantiate(type);
      made.node.active = false;
      layer.addChild(made.node);
      return made;
    };
    this.loading.arrive(add(loadMask, maskLayer) as unknown as LoadMaskLike);
    this.http.arrive(add(loadMask, maskLayer) as unknown as LoadMaskLike);
    const places = [
      ['click', maskLayer, this.clickMask],
      ['guide', guideLayer, this.guideMask],
      ['load', maskLayer, this.loadMask],
    ] as const;
    for (const [name, layer, hold] of places) {
      const { node } = add(clickBlock, layer);
      this.blockers[name] = node;
      node.active = hold.isOn;
    }
  }

  showView<Path extends WindowPath>(type: Path, ...[options = {}]: Opening<Path>): void {
    const kept = this.uiView.winMap.get(type);
    const mayOpen = !this.uiView.isUnshow && !this.isCloseLock;
    if (!mayOpen || kept?.node.active) {
      if (mayOpen && this.openAgain(kept!, options)) return;
      ComButton.setLock(false);
      safely(options.onFail);
      return;
    }
    if (type === FIGHT) cleanAssetsSoon();
    if (!options.hidden) this.uiView.addShowList(type);
    if (kept && !assets.restore(shownSheets(kept.node))) {
      this.open(type, kept, options);
      return;
    }
    const waiting = this.pending.get(type);
    if (waiting) {
      waiting.earlier.push(waiting.options);
      waiting.options = options;
      return;
    }
    ComButton.keepLock();
    const held = [this.loadMask.take(), ...(options.noLoading ? [] : [this.loadingHold.take()])];
    const giveBack = () => {
      for (const release of held) release();
    };
    const pending: Pending = { options, earlier: [], giveBack };
    this.pending.set(type, pending);
    const fail = (error: unknown) => {
      giveBack();
      console.error(`Window "${type}" could not be loaded: ${error instanceof Error ? error.message : error}`);
      if (this.pending.get(type) !== pending) return;
      this.pending.delete(type);
      this.uiView.deleteShowList(type);
      ComButton.setLock(false);
      // Whoever saw the spinner waits for an answer.
      if (!pending.options.noLoading) {
        // The server has another build by now, whose files only a new page knows by name. A battle is fought out first.
        if (error instanceof Missing && !this.isWanted(FIGHT))
          this.showView('common/CfgUpdateView', { layer: LayerType.updateLayer, data: { isNewBuild: true } });
        else Toast.show(t('ERROR_2'));
      }
      refuse(pending);
    };
    const isWanted = () => this.pending.get(type) === pending;
    const bring = async () => {
      const prefab = await assets.prefab(type);
      if (!isWanted()) return;
      await breathe();
      const view = kept ?? (instantiate(prefab) as BaseView<any>);
      safely(() => view.hangBackdrop?.());
      if (kept || !options.noLoading) await painted(view.node);
      else await breathe();
      if (isWanted()) {
        this.pending.delete(type);
        if (!kept) this.keep(type, view, pending.options);
        this.openAll(type, view, pending);
      } else if (!kept) view.node.destroy();
    };
    bring().catch(fail).finally(giveBack);
  }

  private openAll(type: string, view: BaseView<any>, { options, earlier }: Pending): void {
    if (!view.onOpenAgain) {
      for (const older of earlier) safely(older.onFail);
      this.open(type, view, options);
      return;
    }
    const [first = options, ...more] = [...earlier, options];
    this.open(type, view, first);
    for (const next of more) if (!this.openAgain(view, next)) safely(next.onFail);
  }

  private openAgain(view: BaseView<any>, { data, onShown, onClose }: ShowOptions): boolean {
    if (!view.isValid || !view.onOpenAgain) return false;
    view.onOpenAgain(data);
    const { closeEndFunc } = view;
    view.closeEndFunc = () => {
      safely(closeEndFunc ?? undefined);
      onClose?.();
    };
    ComButton.setLock(false);
    safely(onShown);
    return true;
  }

  private keep(type: string, view: BaseView<any>, { layer = LayerType.windowLayer }: ShowOptions): void {
    const { node } = view;
    node.active = false;
    this.uiView.layerMap[layer].addChild(node);
    // A window whose layout gives no size covers the stage.
    if (node.width === 0) node.setSize(stage.width, stage.height);
    this.layers.set(type, layer);
    this.uiView.winMap.set(type, view);
  }

  private open(type: string, view: BaseView<any>, options: ShowOptions): void {
    this.changeViewOrder(type, options.layer ?? LayerType.windowLayer);
    view.data = options.data;
    view.effectEndFunc = () => {
      if (options.unlockAfterEffect !== false) ComButton.setLock(false);
    };
    view.closeEndFunc = options.onClose ?? null;
    view.node.active = !options.hidden;
    ComButton.keepLock();
    safely(this.fill(view, 'openBaseView') ? options.onShown : options.onFail);
  }

  /** Closes a window and keeps it for the next time. */
  hideView(type: string, unlock = true): void {
    this.cancel(type);
    this.uiView.deleteShowList(type);
    const view = this.uiView.winMap.get(type);
    if (view) {
      this.close(view);
      view.node.active = false;
    }
    if (unlock) ComButton.setLock(false);
  }

  destroyView(type: string, unlock = true, onEnd?: () => void): void {
    this.cancel(type);
    this.uiView.deleteShowList(type);
    if (this.discard(type)) safely(onEnd);
    if (unlock) ComButton.setLock(false);
  }

  /** All but the given ones and the tutorial, the last kept first. */
  destroyAllView(...kept: string[]): void {
    const stays = new Set([...kept, 'windows/guide/GuideNode']);
    for (const type of [...this.pending.keys()]) {
      if (stays.has(type)) continue;
      this.cancel(type);
      this.uiView.deleteShowList(type);
    }
    for (const type of [...this.uiView.winMap.keys()].reverse()) {
      if (stays.has(type)) continue;
      this.uiView.deleteShowList(type);
      this.discard(type);
    }
  }

  private discard(type: string): boolean {
    const view = this.uiView.winMap.get(type);
    if (!view) return false;
    this.uiView.winMap.delete(type);
    this.close(view);
    view.node.destroy();
    if (type === FIGHT) cleanAssetsSoon();
    return true;
  }

  private close(view: BaseView<any>): void {
    view.closeBaseView();
    Hold.releaseOwner(view);
  }

  private cancel(type: string): void {
    const pending = this.pending.get(type);
    if (!pending) return;
    this.pending.delete(type);
    pending.giveBack();
    refuse(pending);
  }

  private closeOwn(view: BaseView<any>): void {
    for (const [type, kept] of this.uiView.winMap) if (kept === view) this.destroyView(type);
  }

  /** Loads and keeps a window without opening it. */
  async preloadView(type: string, layer: LayerType = LayerType.windowLayer): Promise<void> {
    if (this.uiView.winMap.has(type)) return;
    const prefab = await assets.prefab(type);
    // A window that is shown meanwhile makes its own.
    if (!this.uiView.winMap.has(type) && !this.pending.has(type))
      this.keep(type, instantiate(prefab) as BaseView<any>, { layer });
  }

  changeViewOrder(type: string, layer: LayerType): void {
    const node = this.uiView.getView(type);
    if (!node) return;
    if (this.layers.get(type) !== layer) this.uiView.layerMap[layer].addChild(node);
    this.layers.set(type, layer);
    node.siblingIndex = -1;
  }

  /** Open: it can be used. */
  isShow(type: string): boolean {
    return this.isWanted(type) && !this.pending.has(type);
  }

  /** Open, or on its way. */
  isWanted(type: string): boolean {
    return this.uiView.isShow(type);
  }

  getView(type: string): Node | null {
    return this.uiView.getView(type);
  }

  getViewComponent<Path extends WindowPath>(type: Path): WindowOf<Path> | null {
    return this.uiView.getViewComponent(type) as WindowOf<Path> | null;
  }

  getLastView(): string | null {
    return this.uiView.getLastView();
  }

  /** Whether any window but the hub, what always lies above it and the given ones is open. */
  isHasViewShow(...ignored: string[]): boolean {
    return this.uiView.isHasViewShow(HUB, ...alwaysThere, ...ignored);
  }

  /** Something must not be touched just now. */
  get isCovered(): boolean {
    return this.loading.isShown || [this.awaiting, this.clickMask, this.loadMask].some(({ isOn }) => isOn);
  }

  showLoading(text?: string, seconds = REVEAL_SECONDS, onClose?: () => void): void {
    this.loading.show(text, seconds, onClose);
  }

  hideLoading(): void {
    this.loading.hide();
  }

  /** Nothing may cover a notice that the player must answer. */
  hideAllMasks(): void {
    Hold.releaseEverything();
    this.loading.hide();
  }
}
