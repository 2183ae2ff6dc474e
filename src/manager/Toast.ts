/*
 * Shows a message by copying a loaded prefab, filling the copy, placing it on the stage's root and
 * handing it to an animation that destroys its node at the end. The kinds differ in prefab, height
 * and animation, and share no state. `initToasts` must have finished first: until a kind has its
 * prefab, its messages go only to the console.
 */
import { assets, type Component, type ConcreteComponent, instantiate, stage, tween } from '../engine';

const LIFE_MS = 2000;
/** Above the window layers. */
const TOAST_ORDER = 2;

export interface GainRow {
  name: string | number;
  addNum: string | number;
}

/** What a toast's prefab offers. */
interface ToastBody<Content> extends Component {
  fill(content: Content): void;
}

/** Short messages over everything. They take no touch, do not queue, and remove themselves. */
class ToastKind<Content> {
  private prefab: ConcreteComponent<ToastBody<Content>> | null = null;

  constructor(
    private readonly path: string,
    private readonly raise: number,
    private readonly play: (toast: ToastBody<Content>, seconds: number) => void,
  ) {}

  async init(): Promise<void> {
    this.prefab = (await assets.prefab(this.path)) as ConcreteComponent<ToastBody<Content>>;
  }

  show(content: Content, ms = LIFE_MS): void {
    if (!this.prefab) {
      console.warn(`${this.path.split('/').at(-1)} show without prefab, msg : ${JSON.stringify(content)}`);
      return;
    }
    const toast = instantiate(this.prefab);
    const { node } = toast;
    node.zIndex = TOAST_ORDER;
    node.setPosition(stage.width / 2, stage.height / 2 + this.raise);
    toast.fill(content);
    stage.root.addChild(node);
    // Tweens count in seconds, so the default 2000 ms become 2. From here the animation owns the
    // node and must destroy it, as nothing here keeps a reference.
    this.play(toast, ms / 1000);
  }
}

/**
 * The three shares make up the whole time: of 2 s, 0.2 fade in, 1.4 stand and 0.4 fade out.
 */
function fade({ node }: Component, seconds: number): void {
  node.opacity = 0;
  tween(node)
    .to(seconds / 10, { opacity: 255 })
    .delay((7 * seconds) / 10)
    .to(seconds / 5, { opacity: 0 })
    .call(() => node.destroy())
    .start();
}

/**
 * Both goals are worked out from the height at the call, so the toast must be in place before; the
 * second half ends 200 above the start, not above the middle.
 */
function rise({ node }: Component, seconds: number): void {
  const half = seconds / 2;
  tween(node)
    .to(half, { y: node.y + 100, opacity: 200 })
    .to(half, { y: node.y + 200, opacity: 0 })
    .call(() => node.destroy())
    .start();
}

/**
 * The pop's half second comes on top of `seconds`: a toast of 2 s stays 2.5 s.
 */
function popAndRise(toast: Component, seconds: number): void {
  toast.node.scale = 0.1;
  tween(toast.node)
    .to(0.5, { scale: 1 }, 'backOut')
    .call(() => rise(toast, seconds))
    .start();
}

/** One line of text. */
export const Toast = new ToastKind<string>('common/Toast', 0, fade);
/** Rows of names and gains. */
export const Toast2 = new ToastKind<readonly GainRow[]>('common/Toast2', 100, rise);
/** A tip with a time beside it. */
export const Toast3 = new ToastKind<{ tip: string; time: string }>('common/Toast3', 0, fade);
/** One line that pops in and floats away. */
export const Toast4 = new ToastKind<string>('common/Toast', 100, popAndRise);

/**
 * Rejects as soon as one prefab fails, though the other kinds may still get theirs.
 */
export const initToasts = () => Promise.all([Toast, Toast2, Toast3, Toast4].map((toast) => toast.init()));
