/**
 * Leads the player through the steps of a guide. A window offers its step when it stands (`showGuide`), the game reports
 * what a step waited for (`nextGuide`); who is not at that step notices nothing. Whatever a step lacks, it gives the game
 * back and the saved progress leads on from the next window that asks.
 */
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { EventConst } from '../../data/EventConst';
import { GuideEventType } from '../../data/guide';
import { reportError } from '../../engine';
import { features } from '../../manager/features';
import { atReLogin } from '../../manager/network/reLogin';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { GuideNode } from './GuideNode';
import {
  getGuideData,
  getGuideStep,
  hasOutgrownFirst,
  isGuideEnd,
  restartOfFirst,
  setGuideEnd,
  setGuideStep,
} from './progress';
import { GuideMapData } from './steps';

interface Shown {
  guide: GuideEventType;
  step: number;
  onEnd?: () => void;
}
// biome-ignore lint/plugin: it ends with the tutorial's window
let shown: Shown | null = null;

const screen = () => ViewManager._ins.getViewComponent(ViewType.GuideNode);

/** Loads the screen of the tutorial ahead. While it is on its way for a step, nothing can be touched. */
function withScreen(use: (screen: GuideNode | null) => void): void {
  const ready = screen();
  if (ready) {
    use(ready);
    return;
  }
  const release = ViewManager._ins.guideMask.take();
  const end = (found: GuideNode | null) => {
    release();
    use(found);
  };
  ViewManager._ins.showView(ViewType.GuideNode, {
    layer: LayerType.guideLayer,
    noLoading: true,
    hidden: true,
    onShown: () => end(screen()),
    onFail: () => end(null),
  });
}

export function showGuide(guide: GuideEventType, step: number, onEnd?: () => void): void {
  if (shown || getGuideStep(guide) !== step) return;
  const record = GuideMapData[guide][step]!;
  if (record.isDone?.()) {
    nextGuide(guide, step);
    onEnd?.();
    return;
  }
  const mine: Shown = { guide, step, onEnd };
  shown = mine;
  withScreen((screen) => {
    if (shown !== mine) return;
    if (screen) screen.present(record, { end: () => nextGuide(guide, step), giveUp: hide });
    else shown = null;
  });
}

/** The step is behind the player, whether it is on the screen or not. */
export function nextGuide(guide: GuideEventType, step: number): void {
  const ended = shown?.guide === guide && shown.step === step ? shown : null;
  if (getGuideStep(guide) !== step) {
    // Meanwhile the guide was closed.
    if (ended) hide();
    return;
  }
  const record = GuideMapData[guide][step]!;
  if (ended) {
    hide();
    if (record.talk) SoundManager._ins.playEffect(SoundType.guide_talk_click);
  }
  setGuideStep(guide, step + 1);
  for (const tell of [record.onEnd, ended?.onEnd]) {
    try {
      tell?.();
    } catch (error) {
      reportError(error);
    }
  }
  if (record.isAutoNext) showGuide(guide, step + 1);
  if (guide === GuideEventType.GuideFirst && isGuideEnd(guide)) EventCenter.dispatchEvent(EventConst.GUIDE_FIRST_OVER);
}

function hide(): void {
  shown = null;
  screen()?.clear();
}

/** When the hub opens. True when there was nothing left but the last words: the tutorial is over. */
function resumeFirstGuide(): boolean {
  const { GuideFirst } = GuideEventType;
  if (isGuideEnd(GuideFirst)) return false;
  if (hasOutgrownFirst()) {
    setGuideEnd(GuideFirst);
    return false;
  }
  const restart = restartOfFirst();
  if (restart === null) {
    setGuideEnd(GuideFirst);
    return true;
  }
  if (restart !== getGuideData(GuideFirst)) setGuideStep(GuideFirst, restart);
  showGuide(GuideFirst, restart);
  return false;
}

/** The guide to the artifacts goes on whenever their windows open; the others are not worth a second beginning. */
function closeBegunGuides(): void {
  const { GuideHeroEquip, GuideTrials, GuideTower, GuideAbyss, GuidePvp, GuideGlyphs } = GuideEventType;
  for (const guide of [GuideHeroEquip, GuideTrials, GuideTower, GuideAbyss, GuidePvp, GuideGlyphs]) {
    if (getGuideData(guide) > 0) setGuideEnd(guide);
  }
}

Object.assign(features, {
  initTutorial: () => withScreen(() => undefined),
  isGuideEnd,
  getGuideStep,
  setGuideStep,
  setGuideEnd,
  setGuideFirstEnd: () => setGuideEnd(GuideEventType.GuideFirst),
  showGuide,
  nextGuide,
  isShowGuide: () => !!shown,
  resumeFirstGuide,
  closeBegunGuides,
});

atReLogin(() => {
  shown = null;
  ViewManager._ins.destroyView(ViewType.GuideNode);
});
