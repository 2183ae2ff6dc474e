/*
 * Offers two operations on one hero, switched by tabs: rebirth with a refund, or a swap with
 * another hero. The tab bar itself holds which operation is current, and draw shows the matching
 * half of the window. For a swap the partner comes from HeroReplaceSelectView through
 * HERO_REPLACE_SELECT_HERO_VIEW and is kept in _heroSelectId. The confirm button then either calls
 * rebirth or posts the swap, whose answer leads to refresh events, a report on the power and the
 * closing of this window.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonHero } from '../../common/CommonHero';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { TabBar } from '../../common/TabBar';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, RichText, realTimers, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { getRewardShow } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { RefundRecord } from './HeroResetView';
import { PowerUpNode } from './PowerUpNode';
import { RefundList } from './RefundList';
import { rebirth } from './rebirth';
import { refundOf } from './refund';

/**
 * Index of the first tab; it has to match the order of the names given to the TabBar.
 */
const REBIRTH = 0;
const POWER_EFFECT_DELAY = 0.1;

/** A hero starts anew, or changes places with another. */
export class HeroResetNewView extends BaseView<RefundRecord> {
  title!: Label;
  des!: RichText;
  tabs!: TabBar;
  refund!: RefundList;
  replaceNode!: Node;
  hero!: CommonHero;
  other!: CommonHero;
  /** Stands where nobody has been chosen yet. */
  plus!: Node;
  glyphTip!: Label;
  /**
   * Zero until the selection window reports a hero.
   */
  private _heroSelectId = 0;

  private get _menuToggleIdx(): number {
    return this.tabs.chosen;
  }

  protected override events() {
    return { [EventConst.HERO_REPLACE_SELECT_HERO_VIEW]: this.replaceSelectHero };
  }

  override onOpen(): void {
    this.tabs.choose(REBIRTH);
    // Drawn explicitly, so the first tab appears whether or not the bar reports a choice made in
    // code.
    this.draw(REBIRTH);
  }

  override onClose(): void {
    // The selection window only hides itself, which keeps its filter and choice between visits.
    // Destroying it here ends that, so the next hero does not start with this one's partner.
    ViewManager._ins.destroyView(ViewType.HeroReplaceSelectView);
  }

  onClickToggleMenu(tab: number): void {
    this.draw(tab);
  }

  private draw(tab: number): void {
    const isRebirth = tab === REBIRTH;
    this.refund.node.active = isRebirth;
    this.replaceNode.active = !isRebirth;
    this.glyphTip.node.active = !isRebirth;
    setText(this.title, isRebirth ? 'UI_HERO_35' : 'YXTH_1');
    this.des.text = `<b>${t(isRebirth ? 'UI_HERO_17' : 'YXTH_2')}</b>`;
    if (isRebirth) this.refund.show(refundOf(this.data.rewards, this.data.glyphs));
    else {
      // The card gets a shallow copy, so its record is a different object from the stored one,
      // though nested values are shared.
      this.hero.data = { ...DataProxy.getHeroDataById(this.data.heroId)! };
      this.drawOther();
    }
  }

  private drawOther(): void {
    // With no choice made, or a hero that can't be found, the card is emptied and the plus appears
    // in its place.
    const chosen = DataProxy.getHeroDataById(this._heroSelectId);
    this.plus.active = !chosen;
    this.other.data = chosen ? { ...chosen } : null;
  }

  private replaceSelectHero(id: number): void {
    this._heroSelectId = id;
    this.drawOther();
  }

  onClickBtnHeroSelect(): void {
    // The own id goes along because the selection window leaves that hero out of its list.
    ViewManager._ins.showView(ViewType.HeroReplaceSelectView, { data: { heroId: this.data.heroId } });
  }

  onClickBtnReset(): void {
    if (this._menuToggleIdx === REBIRTH) rebirth(this, this.data, () => this.close());
    else if (this._heroSelectId) this.swap(this._heroSelectId);
    else {
      Toast.show(t('YXTH_6'));
    }
  }

  private swap(chosen: number): void {
    // Read before the request, since the same lookup in the answer's handler gives the power after
    // the swap. From 1200 to 1500 is a gain of 300 and plays the effect; an equal or lower power
    // gets the plain toast.
    const before = DataProxy.getHeroDataById(chosen)?.power ?? 0;
    act(this, {
      post: ServerMsg.hero_swap,
      body: { h1: this.data.heroId, h2: chosen },
      then: (answer) => {
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE);
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_CHECK_HERO, chosen);
        const gain = (DataProxy.getHeroDataById(chosen)?.power ?? 0) - before;
        if (gain > 0) {
          PowerUpNode.show(before, gain);
          // The callback uses nothing but the chosen id and EventCenter, so it does not depend on
          // this window, which closes a few lines below.
          realTimers.add(() => EventCenter.dispatchEvent(EventConst.HERO_REPLACE, chosen), POWER_EFFECT_DELAY, 1);
        } else Toast.show(t('YXTH_7'));
        getRewardShow(answer);
        this.close();
      },
    });
  }
}

/**
 * The partner's card and the plus share one button, so a tap there picks a partner or changes the
 * one already picked.
 */
export default prefab(
  HeroResetNewView,
  <Dialog titleBind="title" width={660}>
    <TabBar bind="tabs" names={['UI_HERO_18', 'YXTH_3']} width={460} onPick="onClickToggleMenu" />
    <Panel kind="inset" width={590} height={220}>
      <RefundList bind="refund" />
      <node bind="replaceNode" active={false}>
        <CommonHero bind="hero" x={-150} />
        <Sprite picture="images/kit/arrow_right" width={64} height={54} />
        <ComButton x={150} width={136} height={168} onClick="onClickBtnHeroSelect">
          <CommonHero bind="other" />
          <Sprite bindNode="plus" picture={pictures.plus} width={56} height={56} />
        </ComButton>
      </node>
    </Panel>
    <RichText bind="des" fontSize={24} maxWidth={560} align="center" color={colors.ink} />
    <Words bind="glyphTip" text="YXTH_5" size={22} color={colors.bad} width={560} height={34} />
    <TextButton text="UI_STANDARD_1" onClick="onClickBtnReset" />
  </Dialog>,
);
