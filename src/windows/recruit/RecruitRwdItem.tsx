/*
 * Shows one gift of a draw as a card and turns it face up with sound, halo and animation. `draw`
 * derives the whole look from the record, `_isSkip` and `isHimself`, so a step changes one of
 * these and draws again. `actBack` runs the turn and swaps the sides while the card has no width;
 * a hero the player has already appears as himself first and then becomes fragments. `resetAct`
 * comes before new data and before a turn, so that nothing of an earlier one runs on.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { CommonItem } from '../../common/CommonItem';
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { QualityHalo, qualityKey } from '../../common/QualityHalo';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { type Node, prefab, Skeleton, Sprite, Tween, tween } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import type { TextKey } from '../../module/i18n/TextKey';
import { pop } from '../../module/motion';
import { isItemHero } from '../../module/tools/items';
import { type CardRecord, newHeroOf } from './deal';

const TURN_SECONDS = 0.14;
/** After that much of the effect the fragments lie where the hero was. */
const CHANGE_SECONDS = 0.5;

/** A card of a draw, face down until it is turned. */
export class RecruitRwdItem extends BaseItem<CardRecord> {
  itemCard!: Node;
  cardBg!: Sprite;
  cardTopNode!: Sprite;
  cardIcon!: Sprite;
  occuIcon!: Sprite;
  cardItem!: CommonItem;
  dotNode!: Node;
  tipHasHero!: Node;
  tipWish!: Node;
  tipBigReward!: Node;
  backNode!: Node;
  halo!: QualityHalo;
  turning!: Skeleton;
  change!: Skeleton;
  private _isSkip = false;
  /**
   * Set by `draw`; the turn reads it afterwards for the halo and for the name of its animation.
   */
  private quality = 1;
  /** A hero whom the player has already comes himself before he turns into fragments. */
  private isHimself = false;

  override onData(): void {
    this.resetAct();
    this.draw();
  }

  private draw(): void {
    const { type, num, isBack, idx, isWish, isBig } = this.data;
    const hero = isItemHero(type);
    // The hero to show as a portrait: a new one, or whichever hero the card holds while
    // `isHimself` is set. Without a portrait a hero becomes his fragments, so 101 is shown as
    // 'fragment_101'; other goods keep their type.
    const whole = this.isHimself ? hero : newHeroOf(this.data);
    const shown = hero && !whole ? `fragment_${hero}` : type;
    // A portrait takes the hero's initial quality and ignores the one in the record. For the rest
    // the record comes before the frame in the configuration, and 1 is used if neither is there.
    const quality =
      (whole ? DataProxy.getHeroInitQuality(hero) : (this.data.quality ?? DataProxy.getGoodCfg(shown)?.frame)) ?? 1;
    // Despite its name, a true `isBack` means that the card lies face up.
    const isUp = isBack || this._isSkip;
    this.node.zIndex = idx;
    this.itemCard.active = isUp;
    this.backNode.active = !isUp;
    this.cardBg.picture = `images/windows/recruit/ui/heroBg_${quality}`;
    this.cardTopNode.picture = `images/windows/recruit/ui/card_top_${quality}`;
    this.cardIcon.node.active = !!whole;
    this.occuIcon.node.active = !!whole;
    this.cardItem.node.active = !whole;
    if (whole) {
      this.cardIcon.picture = paths.getHeroHeadIcon(whole);
      this.occuIcon.picture = paths.getHeroOccuIcon(DataProxy.getHeroCfgById(whole)?.heroType ?? 1);
    } else this.cardItem.data = { type: shown, num, isHideBg: true };
    this.quality = quality;
    // Asks for `hero` and not `whole`, so that fragments of a hero glow as well.
    if (isUp && hero) this.halo.glow(quality);
    else this.halo.node.active = false;
    // One mark is enough.
    this.dotNode.active = isUp && !!newHeroOf(this.data) && !isWish && !isBig;
    this.tipHasHero.active = isUp && !!hero && !whole;
    this.tipWish.active = isUp && !!isWish;
    this.tipBigReward.active = isUp && !!isBig;
  }

  /**
   * Switching the skip on stops a running turn through `onData` and shows the card face up at
   * once. Switching it off redraws nothing.
   */
  setSkip(isSkip: boolean): void {
    this._isSkip = isSkip;
    if (isSkip) this.onData();
  }

  resetAct(): void {
    // Drops a waiting `onShown` as well as a waiting change to fragments. The scale has to be
    // restored too: a turn stopped halfway may have left the width at 0, and the card would stay
    // invisible.
    this.unscheduleAll();
    this.isHimself = false;
    this.change.node.active = false;
    this.turning.node.active = false;
    Tween.stopOf(this.node, 'turn');
    this.node.scaleX = 1;
    this.node.scaleY = 1;
  }

  /** Turns the card face up; `onShown` lets the next one begin, `onDone` comes when it lies still. */
  actBack(delay: number, onShown?: () => void, onDone?: () => void): void {
    this.resetAct();
    // Counted from the call, not from the end of `delay`: with a delay of 0.5 the next card may
    // begin 0.3 seconds before this one moves.
    this.scheduleOnce(() => !this._isSkip && onShown?.(), 0.2);
    const whole = newHeroOf(this.data);
    if (whole) EventCenter.dispatchEvent(EventConst.RECRUIT_SHOW_VIEW_ANIM_PAUSE);
    tween(this.node)
      .delay(delay)
      .call(() => SoundManager._ins.playEffect(whole ? SoundType.recruit_herocard : SoundType.recruit_card))
      .to(TURN_SECONDS, { scaleX: 0, scaleY: 1.12 }, 'sineIn')
      .call(() => {
        // The width is 0 here, so the swap goes unseen. Both flags must be set before `draw`,
        // which reads them; the halo with flares must come after it, because `draw` sets `quality`
        // and lights the plain halo.
        this.data.isBack = true;
        this.isHimself = !!isItemHero(this.data.type);
        this.draw();
        if (this.isHimself) this.halo.glow(this.quality, { flares: true });
        this.turning.node.active = true;
        this.turning.play(`${qualityKey(this.quality)}_cc`, false, () => {
          this.turning.node.active = false;
        });
        pop(this.itemCard, 0.13, { over: 1.2, back: 0.15 });
      })
      .to(TURN_SECONDS, { scaleX: 1.12 }, 'sineOut')
      .to(0.15, { scaleX: 1, scaleY: 1 }, 'backOut')
      .call(() => {
        // Reached 0.14 + 0.14 + 0.15 = 0.43 seconds after the delay. Only a hero who isn't new
        // goes on to change, and `onDone` doesn't wait for that change.
        if (!whole && this.isHimself) this.changeToFragments();
        if (!this._isSkip) onDone?.();
      })
      .tag('turn')
      .start();
  }

  private changeToFragments(): void {
    this.change.node.active = true;
    this.change.play('animation', false, () => {
      this.change.node.active = false;
    });
    SoundManager._ins.playEffect(SoundType.recruit_herocard);
    // Scheduled rather than tied to the end of the effect, so the fragments appear while it may
    // still be playing. `resetAct` cancels it if the card gets other data first.
    this.scheduleOnce(() => {
      this.isHimself = false;
      this.draw();
    }, CHANGE_SECONDS);
  }
}

/**
 * Sits at the lower edge unless `y` says otherwise; the wish mark is given 92 and so stands at the
 * top, clear of the marks below.
 */
const Tip = ({ bind, text, y = -84 }: { bind: string; text: TextKey; y?: number }) => (
  <Sprite bindNode={bind} picture={pictures.pill} width={122} height={38} y={y}>
    <Heading text={text} font="text" size={20} width={112} height={30} />
  </Sprite>
);

export default prefab(
  RecruitRwdItem,
  <node width={130} height={174}>
    <QualityHalo bind="halo" />
    <node bind="itemCard" width={130} height={174}>
      <Sprite bind="cardBg" width={130} height={174} />
      <Sprite bind="cardIcon" width={126} height={126} y={-14} />
      <CommonItem bind="cardItem" scale={1.1} y={-14} />
      <Sprite bind="cardTopNode" width={130} height={41} y={66} />
      <Sprite bind="occuIcon" width={36} height={36} x={-44} y={62} />
      <Tip bind="tipHasHero" text="UI_SUMMON_21" />
      <Tip bind="tipWish" text="activity_dan_info_47" y={92} />
      <Tip bind="tipBigReward" text="activity_dan_info_48" />
      <Sprite bindNode="dotNode" picture="images/kit/badge_new" width={86} height={42} y={-84}>
        <Heading text="TJ_INFO_1" font="text" size={19} width={68} height={28} />
      </Sprite>
    </node>
    <Sprite bindNode="backNode" picture="images/windows/recruit/ui/card_back" width={130} height={174} />
    <Skeleton bind="turning" path="spine/windows/recruit/card" active={false} />
    <Skeleton bind="change" path="spine/windows/recruit/change" active={false} />
  </node>,
);
