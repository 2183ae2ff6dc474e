import { BaseView } from '../base/BaseView';
import { EventCenter } from '../base/EventCenter';
import { ScreenFit } from '../common/ScreenFit';
import { SkipButton } from '../common/SkipButton';
import { pictures } from '../common/theme';
import { Const } from '../data/Const';
import { EventConst } from '../data/EventConst';
import {
  type Blueprint,
  type Children,
  type Node,
  realTimers,
  Sprite,
  scenes,
  stage,
  type TimerHandle,
  Widget,
} from '../engine';
import { setClientFlag } from '../manager/clientFlags';
import { SoundManager, SoundType } from '../manager/SoundManager';
import { ViewManager } from '../manager/ViewManager';
import { MAIN_SCENE, ViewType } from '../manager/ViewType';
import { ComButton } from '../module/exBtn/ComButton';
import { ComicPanel } from './ComicPanel';

const PAPER = 0xf4e7cd;
/** The page as it is drawn. */
const PAGE = { width: 740, height: 1520 };
const SKIP_ROW = 66;
const START_SECONDS = 0.3;

interface ComicPictures {
  first: Promise<void>;
  all: Promise<void>;
}

/**
 * A page of the comic that new players see first. Its panels come one after the other and stay; a tap calls the next one
 * at once, the skip button leads into the game.
 */
export abstract class ComicPage extends BaseView {
  protected override playsOn = true;
  page!: Node;
  /** What the skip button leaves free. */
  paper!: Node;
  private panels: ComicPanel[] = [];
  private pictures: ComicPictures | null = null;
  private now = -1;
  private waiting: TimerHandle | null = null;
  /** Whatever is still under way leads nowhere. */
  protected isOver = false;

  /** After the last panel. */
  protected abstract turn(): void;

  /** Asks for the pictures one after the other, so that the first can be seen while the others are on their way. */
  load(): ComicPictures {
    if (!this.pictures) {
      const [first, ...others] = this.page.getComponentsInChildren(ComicPanel);
      const opener = first!.load();
      const rest = async () => {
        await opener.catch(() => undefined);
        // The line belongs to the game once the comic is skipped.
        for (const panel of others) if (!this.isOver && this.isValid) await panel.load().catch(() => undefined);
      };
      this.pictures = { first: opener, all: rest() };
    }
    return this.pictures;
  }

  override onOpen(): void {
    this.panels = this.page.getComponentsInChildren(ComicPanel);
    for (const panel of this.panels) panel.hide();
    this.now = -1;
    this.isOver = false;
    this.fit();
    stage.on('resize', this.fit, this);
    // Before its pictures are there, there is nothing to tell.
    this.load().first.then(
      () => !this.isOver && this.now < 0 && this.wait(START_SECONDS),
      () => undefined,
    );
  }

  override onClose(): void {
    this.isOver = true;
    this.waiting?.cancel();
    stage.offOwner(this);
  }

  private fit(): void {
    const { paper } = this;
    paper.getComponent(Widget)!.align();
    this.page.scale = Math.min(1, paper.width / PAGE.width, paper.height / PAGE.height);
  }

  private wait(seconds: number): void {
    this.waiting?.cancel();
    this.waiting = realTimers.add(() => this.next(), seconds, 1);
  }

  private next(): void {
    if (this.isOver || this.now >= this.panels.length) return;
    const panel = this.panels[++this.now];
    if (!panel) {
      this.turn();
      return;
    }
    const isCurrent = () => !this.isOver && panel === this.panels[this.now];
    panel.enter(() => {
      if (!isCurrent()) return;
      panel.speak();
      this.wait(panel.pause);
    });
  }

  onClickBg() {
    const panel = this.panels[this.now];
    if (!panel || this.isOver) return false;
    panel.finish();
    this.waiting?.cancel();
    this.next();
  }

  onClickSkip(): void {
    // Whoever speaks is cut short.
    SoundManager._ins.playEffect(SoundType.click, true);
    this.leave();
  }

  /** Nothing but the title lies behind the comic. */
  override onBackKey(): void {
    this.onClickSkip();
  }

  /** Into the game, once, whatever the server says of the flag. The page stays until there is something to see. */
  protected leave(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.waiting?.cancel();
    setClientFlag(Const.COMIC_SEEN);
    const close = () => {
      for (const page of [ViewType.Cg1View, ViewType.Cg2View]) ViewManager._ins.destroyView(page);
    };
    const release = ViewManager._ins.awaiting.take();
    scenes
      .open(MAIN_SCENE)
      // The title, which still lies below, offers it again.
      .catch(() => EventCenter.dispatchEvent(EventConst.VERTIFY_SUCCESS))
      .finally(() => {
        release();
        close();
      });
  }
}

export const Page = ({ children }: { children?: Children }): Blueprint => (
  <node left={0} right={0} top={0} bottom={0}>
    <ComButton
      left={0}
      right={0}
      top={0}
      bottom={0}
      pressScale={1}
      isLockRepeat={false}
      onClick="onClickBg"
      color={PAPER}
      with={<Sprite picture={pictures.white} />}
    />
    <node bind="paper" left={0} right={0} top={SKIP_ROW} bottom={0} with={<ScreenFit />}>
      <node bind="page">{children}</node>
    </node>
    <node left={0} right={0} top={0} height={70} with={<ScreenFit />}>
      <SkipButton top={6} />
    </node>
  </node>
);
