/*
 * Plays the comic's second and last page, with moving skeletons laid over some of the drawn
 * panels. It takes the place of the first page as it opens, and after its last panel goes into the
 * game by the same path as the skip button. The timing and the taps come from the base class.
 */
import { Heading } from '../common/kit';
import { type NodeProps, prefab, Skeleton } from '../engine';
import { ViewManager } from '../manager/ViewManager';
import { ViewType } from '../manager/ViewType';
import { ComicPage, Page } from './ComicPage';
import { ComicPanel } from './ComicPanel';

/**
 * Numbered like the pictures, not like the captions: picture 9 goes with voice 9 but with text 7.
 */
const voice = (number: number) => `audio/cg/hw_comic_guide_${number}`;

/** Who came running, and whom they lacked. */
export class Cg2View extends ComicPage {
  override onOpen(): void {
    // The first page has stayed up until now, so there is no gap between the two.
    ViewManager._ins.destroyView(ViewType.Cg1View);
    super.onOpen();
  }

  /**
   * There is no third page. Leaving works once, so a skip just before this does not open the game
   * twice.
   */
  protected override turn(): void {
    this.leave();
  }
}

/**
 * The place is spread last, so a panel's own scale replaces 0.43. Figures are drawn facing right;
 * a negative scaleX mirrors those on the right of a group so that they face its middle.
 */
const Hero = ({ id, plays, ...place }: NodeProps & { id: number; plays: string }) => (
  <Skeleton path={`spine/hero/${id}`} loop={plays} scale={0.43} {...place} />
);

/**
 * The first two panels have no voice and pauses of 0.01 and 0.1 seconds, so each is followed
 * almost as soon as it is in. The figures are children of their panel, and their coordinates are
 * set to match its picture.
 */
export default prefab(
  Cg2View,
  <Page>
    <ComicPanel picture="start_anim_hw7" pause={0.01} />
    <ComicPanel picture="start_anim_hw8" pause={0.1}>
      <Heading text="hw_comic_guide_12" size={56} x={112} y={712} angle={7} color={0xffe27a} />
    </ComicPanel>
    <ComicPanel
      picture="start_anim_hw9"
      text="hw_comic_guide_7"
      voice={voice(9)}
      pause={3.581}
      captionX={-348}
      captionY={468}
      captionWidth={560}
    >
      <Hero id={102} plays="run" x={-190} y={200} />
      <Hero id={101} plays="run" x={20} y={196} />
    </ComicPanel>
    <ComicPanel
      picture="start_anim_hw10"
      text="hw_comic_guide_8"
      voice={voice(10)}
      pause={4.346}
      captionX={-348}
      captionY={178}
      captionWidth={600}
    >
      <Hero id={105} plays="idle" x={-236} y={-94} />
      <Hero id={108} plays="idle" x={0} y={-94} />
      <Hero id={208} plays="idle" x={236} y={-94} />
    </ComicPanel>
    <ComicPanel
      picture="start_anim_hw11"
      text="hw_comic_guide_9"
      voice={voice(11)}
      pause={1.982}
      captionX={-348}
      captionY={-138}
      captionWidth={250}
    >
      <Hero id={101} plays="idle" x={-222} y={-392} scale={0.48} />
    </ComicPanel>
    <ComicPanel
      picture="start_anim_hw12"
      text="hw_comic_guide_10"
      voice={voice(12)}
      pause={3.865}
      captionX={-84}
      captionY={-404}
      captionWidth={430}
      isCaptionBelow
    />
    <ComicPanel
      picture="start_anim_hw13"
      text="hw_comic_guide_11"
      voice={voice(13)}
      pause={2.556}
      captionX={-190}
      captionY={-450}
      captionWidth={400}
    >
      <Hero id={105} plays="idle" x={-270} y={-690} scale={0.42} />
      <Hero id={102} plays="idle" x={-170} y={-706} scale={0.44} />
      <Hero id={108} plays="idle" x={170} y={-706} scaleX={-0.44} scaleY={0.44} />
      <Hero id={208} plays="idle" x={270} y={-690} scaleX={-0.42} scaleY={0.42} />
      <Hero id={101} plays="idle" x={-70} y={-722} scale={0.46} />
      <Skeleton path="spine/windows/guide/000" loop="loop" x={70} y={-722} scale={0.46} />
    </ComicPanel>
  </Page>,
);
