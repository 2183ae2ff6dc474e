/*
 * Plays the six panels of the comic's first page, and meanwhile prepares the second so that
 * turning to it needs no loading screen. Once this page's own pictures are done, the next view is
 * preloaded and told to fetch its pictures. The turn after the last panel then shows that view, or
 * leads into the game if it can't be opened.
 */
import { prefab } from '../engine';
import { ViewManager } from '../manager/ViewManager';
import { ViewType } from '../manager/ViewType';
import { ComicPage, Page } from './ComicPage';
import { ComicPanel } from './ComicPanel';

const voice = (number: number) => `audio/cg/hw_comic_guide_${number}`;

/** How the Lantern Coast got its name, and how the great lamp went out. */
export class Cg1View extends ComicPage {
  /**
   * The base class has already asked for the pictures; load hands back the same promises, so
   * nothing is fetched twice. A picture that fails does not hold up the next page.
   */
  override onOpen(): void {
    super.onOpen();
    // The next page's pictures arrive while this one is looked at, not before it.
    void this.load().all.then(() => this.bringNext());
  }

  /**
   * Does nothing once the comic was skipped or the page is gone. A failed preload is swallowed
   * here, since turn asks for the view again and has its own way out.
   */
  private async bringNext(): Promise<void> {
    if (!this.isValid || this.isOver) return;
    await ViewManager._ins.preloadView(ViewType.Cg2View).catch(() => undefined);
    ViewManager._ins.getViewComponent(ViewType.Cg2View)?.load();
  }

  /**
   * This page does not close itself: the second one destroys it on opening, so it stays visible
   * until then.
   */
  protected override turn(): void {
    ViewManager._ins.showView(ViewType.Cg2View, { noLoading: true, onFail: () => this.leave() });
  }
}

/**
 * A pause runs from the moment a panel has come in and begins to speak until the next is called.
 */
export default prefab(
  Cg1View,
  <Page>
    <ComicPanel
      picture="start_anim_hw1"
      text="hw_comic_guide_1"
      voice={voice(1)}
      pause={2.966}
      captionX={-346}
      captionY={358}
      captionWidth={440}
      isCaptionBelow
    />
    <ComicPanel
      picture="start_anim_hw2"
      text="hw_comic_guide_2"
      voice={voice(2)}
      pause={2.061}
      captionX={-348}
      captionY={314}
      captionWidth={250}
    />
    <ComicPanel
      picture="start_anim_hw3"
      text="hw_comic_guide_3"
      voice={voice(3)}
      pause={5.443}
      captionX={-40}
      captionY={336}
      captionWidth={392}
    />
    <ComicPanel
      picture="start_anim_hw4"
      text="hw_comic_guide_4"
      voice={voice(4)}
      pause={1.972}
      captionX={-348}
      captionY={-18}
      captionWidth={430}
    />
    <ComicPanel picture="start_anim_hw5" voice={voice(5)} pause={1.334} />
    <ComicPanel
      picture="start_anim_hw6"
      text="hw_comic_guide_6"
      voice={voice(6)}
      pause={4.801}
      captionX={-56}
      captionY={-738}
      captionWidth={404}
      isCaptionBelow
    />
  </Page>,
);
