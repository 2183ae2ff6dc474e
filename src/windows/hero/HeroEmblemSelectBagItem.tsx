/*
 * A selectable rune in a list that reports a tap as an event and, in the merge window, opens its
 * details while a finger rests on it. A touch starts a timer; if it runs out the details open, and
 * the end of the touch closes them without also choosing the rune.
 */
import { EventCenter } from '../../base/EventCenter';
import { CommonItem } from '../../common/CommonItem';
import { EventConst } from '../../data/EventConst';
import type { GlyphItem } from '../../data/rewards';
import { type Node, prefab, Sprite } from '../../engine';
import { showItemInfoView } from '../../manager/openers';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BagItem } from '../bag/BagView';

export interface GlyphChoice extends GlyphItem {
  _isSelect?: boolean;
  /** In the merge window: a finger that rests on it sees what it is. */
  isCompose?: boolean;
}

const PEEK_SECONDS = 0.3;

/** A rune to choose. */
export class HeroEmblemSelectBagItem extends BagItem<GlyphChoice> {
  selectTip!: Node;
  /**
   * True while the details opened by this item are up, so left closes only those.
   */
  private _showInfo = false;

  onEnable(): void {
    this.node.on('touchstart', this.touched, this);
    this.node.on('touchcancel', this.left, this);
  }

  /**
   * A hidden item gets no end of touch, so the timer and open details are ended here.
   */
  onDisable(): void {
    this.node.offOwner(this);
    this.left();
  }

  override onData(): void {
    super.onData();
    this.selectTip.active = !!this.data?._isSelect;
  }

  private touched(): void {
    // Clears whatever an earlier touch left behind before a new timer starts.
    this.left();
    if (this.data?.isCompose) this.scheduleOnce(this.showGlyphsInfo, PEEK_SECONDS);
  }

  private showGlyphsInfo(): void {
    this._showInfo = true;
    showItemInfoView({ ...this.data! }, true);
  }

  private left(): void {
    this.unschedule(this.showGlyphsInfo);
    if (this._showInfo) ViewManager._ins.destroyView(ViewType.ItemInfoGlyphsView);
    this._showInfo = false;
  }

  override onClickBtnItem(): void {
    // Must be read before left, which resets it; otherwise letting go after a look would also
    // select the rune.
    const isPeekOver = this._showInfo;
    this.left();
    if (!this.data || isPeekOver) return;
    const { key: id, type } = this.data;
    EventCenter.dispatchEvent(EventConst.GLYPHS_COMPOSE_VIEW_SELECT, { id, type, itemID: this.itemID });
  }
}

export default prefab(
  HeroEmblemSelectBagItem,
  <ComButton width={120} height={120} isLockRepeat={false} onClick="onClickBtnItem">
    <Sprite bind="empty" picture="images/commonItem/itemBg_null" width={120} height={120} />
    <Sprite bindNode="selectTip" picture="images/kit/glow_frame" width={154} height={154} active={false} />
    <CommonItem bind="card" />
  </ComButton>,
);
