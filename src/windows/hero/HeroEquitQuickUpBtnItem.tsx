/*
 * Offers a jump of several equipment levels and carries it out after a confirmation. A tap on the
 * button runs askQuickLevel, whose window gets the costs and a callback; that callback posts the
 * target level, and announce spreads the answer as an event with a sound. HeroEquitView uses the
 * same two functions for its own buttons.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { TextButton } from '../../common/kit';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import type { LevelPreview } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { type Component, type Label, prefab } from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';

export interface QuickTarget {
  /**
   * The level to end at, not the number of steps: from 7 to 10 it is 10.
   */
  level: number;
  position: number;
  heroId: number;
  nowLv: number;
}

/** Asks before several equipment levels are taken at once. */
export function askQuickLevel(
  owner: Component,
  { level, position, heroId, nowLv }: QuickTarget,
  then: () => void,
): void {
  ViewManager._ins.showView(ViewType.HeroUpgradeQuickView, {
    data: {
      nowLv,
      nextLv: level,
      costs: DataProxy.getHeroEquipToLevelCosts(nowLv, level),
      callback: () => {
        // The confirmation can outlive the component that asked; then nothing is posted.
        if (!owner.isValid) return;
        act(owner, {
          post: ServerMsg.hero_equip_quick_level,
          body: { h: heroId, p: position, n: level },
          then,
          done: (answer) => announce(heroId, answer),
        });
      },
    },
  });
}

/** Everybody hears of the new level. */
export function announce(id: number, { now, next, attrs }: Partial<LevelPreview>): void {
  // Fields the answer lacks go out as undefined; HeroEquitView.keepPreview fills in now and attrs.
  EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id, cfgEquipData: { now, next, attrs } });
  SoundManager._ins.playEffect(SoundType.equip_upgrade);
}

/** Leads to one of the next stops. */
export class HeroEquitQuickUpBtnItem extends BaseItem<QuickTarget> {
  label!: Label;

  override onData(): void {
    this.label.text = t('UI_HERO_2', this.data.level);
  }

  onClickBtnUpgradeQuick(): void {
    // The click count belongs to HeroEquitView, which resets it on this event.
    askQuickLevel(this, this.data, () => EventCenter.dispatchEvent(EventConst.HERO_EQUIP_CLICK_UPGRADE_CLEAR_CNT));
  }
}
export default prefab(
  HeroEquitQuickUpBtnItem,
  <TextButton labelBind="label" kind="quiet" size={26} width={176} height={68} onClick="onClickBtnUpgradeQuick" />,
);
