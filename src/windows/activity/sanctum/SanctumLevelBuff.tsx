/*
 * Shows one of the day's effects as an icon button, with a badge for the stronger scene types.
 * `init` has to run before a tap, because `onClick` reads the record stored there and opens the
 * description at the point that came with it. Text and badge path come from exported functions, so
 * they can be had without an instance.
 */
import type { SanctumData } from '../../../data/state';
import { Component, type Point, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';

export type SceneBuff = SanctumData['mapInfo']['buffs'][number];

/**
 * Highest scene type without a badge: type 2 gets none, type 3 is the first with one, `buff_3`.
 */
const PLAIN_SCENES = 2;
export const sceneText = ({ des, attrType }: SceneBuff): string => t(des, attrType);
/** Stronger scenes carry a badge. */
export const sceneBadge = ({ sceneType }: SceneBuff): string =>
  sceneType > PLAIN_SCENES ? `images/windows/activity/sanctum/sanctumUI/buff_${sceneType}` : '';

/** One of the day's effects on both sides. */
export class SanctumLevelBuff extends Component {
  icon!: Sprite;
  badge!: Sprite;
  private shown!: { buffInfo: SceneBuff; descPos: Point };

  init(shown: { buffInfo: SceneBuff; descPos: Point }): void {
    this.shown = shown;
    this.icon.picture = `images/windows/activity/sanctum/enterIcon/${shown.buffInfo.icon}`;
    this.badge.picture = sceneBadge(shown.buffInfo);
    this.badge.node.active = !!this.badge.picture;
  }

  onClick(): void {
    const { buffInfo, descPos } = this.shown;
    // The wording is looked up at the tap, not in `init`.
    ViewManager._ins.showView(ViewType.SanctumLevelBuffDesc, { data: { desc: sceneText(buffInfo), descPos } });
  }
}

export default prefab(
  SanctumLevelBuff,
  <ComButton width={80} height={80} onClick="onClick">
    <Sprite bind="icon" width={76} height={76} />
    <Sprite bind="badge" width={34} height={34} x={28} y={-26} />
  </ComButton>,
);
