import { isAuditHide } from '../../data/builds';
import { Const } from '../../data/Const';
import { type ERotationBannerType, newestEvent } from '../../data/calendar';
import {
  assets,
  type Component,
  type ConcreteComponent,
  instantiate,
  LOST_PAUSE,
  type Node,
  realTimers,
  tween,
} from '../../engine';
import { pop } from '../../module/motion';

const FRAME = 1 / 60;
/** In the node that holds the banners; its origin lies on the screen's left edge. */
const PLACE = { x: 128, y: 24 };

/** Turns through the banners of the running events; without a type it begins where something waits for the player. */
interface Carousel extends Component {
  initBanner(type?: ERotationBannerType): void;
}
/** Greets the player with one event. It asks to be closed, at once when there is nobody to see it go. */
interface GreetingBanner extends Component {
  initBanner(type: ERotationBannerType, onClose: (atOnce?: boolean) => void, onPicture: () => void): void;
}
/** Shows itself while a season of the cross-server arena is near. */
interface ArenaBanner extends Component {
  initBanner(): void;
}

/** Makes one banner the first time, and hands out the same one from then on. */
class Slot<Banner extends Component> {
  private banner: Promise<Banner | null> | null = null;

  constructor(
    private readonly path: string,
    private readonly holder: Node,
    private readonly place: { x: number; y: number },
    private readonly askAgain?: () => void,
  ) {}

  get isMade(): boolean {
    return !!this.banner;
  }

  /** Nothing once the hub is gone, nor when the code got lost, which is asked for again. */
  async get(onMade?: (banner: Banner) => void): Promise<Banner | null> {
    this.banner ??= this.make(onMade);
    try {
      const banner = await this.banner;
      return banner?.isValid ? banner : null;
    } catch {
      this.banner = null;
      realTimers.add(() => this.holder.isValid && this.askAgain?.(), LOST_PAUSE, 1);
      return null;
    }
  }

  private async make(onMade?: (banner: Banner) => void): Promise<Banner | null> {
    // The events may be no part of this build.
    if (!assets.hasPrefab(this.path)) return null;
    const type = await assets.prefab<ConcreteComponent<Banner>>(this.path);
    if (!this.holder.isValid) return null;
    const banner = instantiate(type);
    banner.node.setPosition(this.place.x, this.place.y);
    this.holder.addChild(banner.node);
    onMade?.(banner);
    return banner;
  }
}

/** The banners of timed events on the hub: a large one greets the player after the login, then the carousel takes over. */
export class EventBanners {
  private readonly greeting: Slot<GreetingBanner>;
  private readonly carousel: Slot<Carousel>;
  private readonly arena: Slot<ArenaBanner>;

  constructor(events: Node, arena: Node) {
    // A greeting that was open has gone with its hub.
    Const.IS_CLOSE_ROTATION_BIG = true;
    this.greeting = new Slot('windows/rotateActivity/RotationBigBanner', events, { x: 750, y: 0 });
    this.carousel = new Slot('windows/rotateActivity/RotationBanner', events, PLACE, () => void this.refresh());
    this.arena = new Slot(
      'windows/arenaCross/MainArenaCrossBanner',
      arena,
      { x: 0, y: 0 },
      () => void this.refreshArena(),
    );
  }

  async greet(): Promise<void> {
    const type = isAuditHide() ? null : newestEvent();
    Const.IS_CLOSE_ROTATION_BIG = false;
    const banner = type === null ? null : await this.greeting.get();
    if (!banner || type === null) {
      Const.IS_CLOSE_ROTATION_BIG = true;
      void this.refresh();
      return;
    }
    const arrive = () =>
      tween(banner.node)
        .to(8 * FRAME, { x: 20 })
        .to(8 * FRAME, { x: 140 })
        .to(8 * FRAME, { x: PLACE.x })
        .start();
    const leave = (atOnce = false) =>
      tween(banner.node)
        .to(atOnce ? 0 : 0.2, { scale: 0 }, 'sineIn')
        .call(() => {
          Const.IS_CLOSE_ROTATION_BIG = true;
          void this.refresh(type, !atOnce);
        })
        .start();
    banner.initBanner(type, leave, arrive);
  }

  /** Whoever comes back finds the banner that he saw last. */
  show(): void {
    if (!this.carousel.isMade) void this.refresh();
  }

  async refresh(type?: ERotationBannerType, popsIn = false): Promise<void> {
    if (!Const.IS_CLOSE_ROTATION_BIG || isAuditHide()) return;
    let isNew = false;
    const banner = await this.carousel.get(({ node }) => {
      isNew = true;
      if (!popsIn) return;
      pop(node, 8 * FRAME, { from: 0, over: 1.2 });
    });
    banner?.initBanner(isNew ? type : undefined);
  }

  async refreshArena(): Promise<void> {
    (await this.arena.get())?.initBanner();
  }
}
