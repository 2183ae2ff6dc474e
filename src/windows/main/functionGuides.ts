import { GuideEventType } from '../../data/guide';
import { FuncActivity, FuncMain } from '../../data/unlock';
import type { Component } from '../../engine';
import { features } from '../../manager/features';
import { ViewManager } from '../../manager/ViewManager';

/** Function keys are unique across the models. */
const guides: Record<number, GuideEventType> = {
  [FuncActivity.Trials]: GuideEventType.GuideTrials,
  [FuncActivity.Towwer]: GuideEventType.GuideTower,
  [FuncActivity.Abyss]: GuideEventType.GuideAbyss,
  [FuncMain.PVP]: GuideEventType.GuidePvp,
  [FuncMain.ArtifactRecruit]: GuideEventType.GuideArtRecruit,
};

/** Short tutorials of newly opened features, each started when nothing but the hub is on the screen. */
export class FunctionGuides {
  private waiting: GuideEventType[] = [];

  constructor(private readonly hub: Component) {}

  add(funcKey: number): void {
    const guide = guides[funcKey];
    if (guide === undefined) return;
    if (!this.waiting.includes(guide)) this.waiting.push(guide);
    this.resume();
  }

  resume(): void {
    this.stop();
    if (this.waiting.length === 0) return;
    this.hub.schedule(this.check);
    this.check();
  }

  stop(): void {
    this.hub.unschedule(this.check);
  }

  /** One guide a time; the others wait for the next unlock or the next opening of the hub. */
  private check = (): void => {
    if (ViewManager._ins.isHasViewShow() || features.isShowGuide()) return;
    this.stop();
    const next = this.waiting.shift();
    if (next !== undefined) features.showGuide(next, 0);
  };
}
