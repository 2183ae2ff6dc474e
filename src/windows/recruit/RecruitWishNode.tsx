/*
 * Fills four hero slots from the player's wish list and shows an icon whose picture follows the
 * wish rate. Enabling the node and the list event both run a full redraw, while the rate event
 * redraws the icon alone. The tag event works apart from these: it changes no picture, but
 * compares the new tier with the last one and plays a flash when it has risen. Taps open either
 * the help or the list for one occupation.
 */
import { LivePart } from '../../base/LivePart';
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type Node, prefab, Sprite, tween } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { breathe, grow } from '../../module/motion';
import { OCCUPATIONS, tierOf } from './wishes';

const PULSE_SECONDS = 0.6;

/** The wished heroes beside the box, and how much they are favoured. */
export class RecruitWishNode extends LivePart {
  qualityIcon!: Sprite;
  flash!: Node;
  head1!: Sprite;
  head2!: Sprite;
  head3!: Sprite;
  head4!: Sprite;
  /**
   * Last tag that was not empty. It starts empty, so the first tag is only remembered and never
   * flashes.
   */
  private _qualityTag = '';

  protected override events() {
    return {
      [EventConst.RECRUIT_WISH_LIST_UPDATE]: this.draw,
      [EventConst.RECRUIT_WISH_LIST_UPDATE_QUALITY]: this.updateQuality,
      [EventConst.RECRUIT_WISH_NODE_SET_QUALITY]: this.setQualityTag,
    };
  }

  override onEnable(): void {
    this.flash.active = false;
    this.draw();
    this.pulse();
  }

  private pulse(): void {
    breathe(this.qualityIcon.node, 1.2, PULSE_SECONDS);
  }

  private draw(): void {
    // The wishes are keyed from 1, so slot index 0 reads key 1. Without a list each slot falls
    // back to the plus picture.
    const wishes = GameData.SummonData.summonInfo.wishListHero ?? {};
    [this.head1, this.head2, this.head3, this.head4].forEach((head, i) => {
      const id = wishes[i + 1];
      head.picture = id ? paths.getHeroHead(id) : pictures.plus;
    });
    this.updateQuality();
  }

  private updateQuality(): void {
    // A missing or zero rate hides the icon and leaves its old picture alone.
    const rate = GameData.SummonData.summonInfo.wishListRate;
    this.qualityIcon.node.active = !!rate;
    if (rate) this.qualityIcon.picture = `images/windows/recruit/ui/ui_up${tierOf(rate)}`;
  }

  /** Told before a draw and after it: shows that the heroes are favoured more. */
  private setQualityTag(tier: string): void {
    if (!tier) return;
    // The tier must be strictly higher: an equal or lower one is stored for the next comparison
    // but plays nothing.
    const rises = !!this._qualityTag && tierOf(tier) > tierOf(this._qualityTag);
    this._qualityTag = tier;
    if (!rises) return;
    this.flash.active = true;
    // A finished flash is left at scale 2 and opacity 0, so both are put back before the tween
    // starts.
    this.flash.scale = 0.4;
    this.flash.opacity = 255;
    tween(this.flash)
      .to(0.6, { scale: 2, opacity: 0 }, 'sineOut')
      .call(() => {
        this.flash.active = false;
      })
      .start();
    grow(this.qualityIcon.node, 0.4, { delay: 0.1, onEnd: () => this.pulse() });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.RecruitWishHelpView);
  }

  /**
   * The button passes its occupation as text. Text that gives no number, or gives 0, opens the
   * list at occupation 1.
   */
  onClickChange(occupation: string): void {
    ViewManager._ins.showView(ViewType.RecruitWishListView, { data: { checkOccu: Number(occupation) || 1 } });
  }
}

/**
 * Slots are bound by occupation but filled by position, so a wish's key is also its occupation
 * number. The buttons stand 90 apart: -174, -84, 6 and so on.
 */
export default prefab(
  RecruitWishNode,
  <Sprite picture="images/kit/panel_dark" width={446} height={142}>
    <ComButton width={360} height={40} y={50} onClick="onClickHelp">
      <Heading text="XYD_1" size={22} width={360} height={34} />
    </ComButton>
    {OCCUPATIONS.map((occupation, i) => (
      <ComButton
        x={-174 + i * 90}
        y={-16}
        width={84}
        height={84}
        parameter={String(occupation)}
        onClick="onClickChange"
        with={<Sprite picture="images/commonHead/itemBg_3" />}
      >
        <Sprite bind={`head${occupation}`} width={72} height={72} />
      </ComButton>
    ))}
    <Sprite bindNode="flash" picture="images/kit/rays" width={120} height={120} x={182} y={-16} active={false} />
    <ComButton width={76} height={84} x={182} y={-16} onClick="onClickHelp">
      <Sprite bind="qualityIcon" width={62} height={62} />
    </ComButton>
  </Sprite>,
);
