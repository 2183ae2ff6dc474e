/*
 * Shows a tappable line that leads to the play pass, with a text chosen by the window it stands
 * in. The window calls `init` with its place and a callback; both are kept, because the refresh
 * event tells the window and then runs `init` again with them. That second run is what hides the
 * offer once the pass is there.
 */
import { EventCenter } from '../base/EventCenter';
import { DataCfg } from '../data/DataCfg';
import { EventConst } from '../data/EventConst';
import { GameData } from '../data/GameData';
import { GotoType } from '../data/GameEnum';
import { isHaveVIP } from '../data/playPass';
import { FuncMain, FuncModel, isUnlockFunction } from '../data/unlock';
import { Component, prefab, RichText, Sprite } from '../engine';
import { gotoView } from '../manager/jumps';
import { ComButton } from '../module/exBtn/ComButton';
import { t } from '../module/i18n/i18n';
import type { TextKey } from '../module/i18n/TextKey';
import { Heading } from './kit';
import { colors, pictures } from './theme';

/** Where the play pass is offered in place of a video. */
export enum EGoToPlayCardType {
  HeroRecruitView,
  VarietyShopBuyAdView,
  FishingTimeTipView,
  HangUpTipView,
  ArenaCrossAddTicket,
}

/**
 * Typed as a full `Record`, so a new place does not compile until it has a text here.
 */
const offers: Record<EGoToPlayCardType, TextKey> = {
  [EGoToPlayCardType.HeroRecruitView]: 'KGG_INFO_1',
  [EGoToPlayCardType.VarietyShopBuyAdView]: 'KGG_INFO_2',
  [EGoToPlayCardType.FishingTimeTipView]: 'KGG_INFO_2',
  [EGoToPlayCardType.HangUpTipView]: 'KGG_INFO_3',
  [EGoToPlayCardType.ArenaCrossAddTicket]: 'KGG_INFO_1',
};
/** Of the free patrols, which come last among the pass's privileges. */
const patrols = () => DataCfg.shopPlayCards[0]?.privilegeParameter.at(-1) ?? 1;

/** Offers the play pass while the player has none; disappears once he has it. */
export class PlayCardNode extends Component {
  text!: RichText;
  private place = EGoToPlayCardType.HeroRecruitView;
  private onBought: (() => void) | null = null;

  /**
   * Ends the listening; kept from `onLoad` for `onDestroy`.
   */
  private deafen: (() => void) | null = null;

  /** The window wants to know also while there is nothing to offer. */
  onLoad(): void {
    // Bound to loading and destruction and not to enabling and disabling, since `init` may switch
    // the node off while the window still has to hear of a purchase.
    this.deafen = EventCenter.hear({ [EventConst.REFRESH_PLAYCARDNODE]: this.bought }, this);
  }

  onDestroy(): void {
    this.deafen?.();
  }

  init(place: EGoToPlayCardType, onBought: () => void): void {
    this.place = place;
    this.onBought = onBought;
    // Concerns the recruiting window alone: a free draw there leaves no need for the offer.
    // Missing summon data counts as no free draw.
    const isFreeDraw = place === EGoToPlayCardType.HeroRecruitView && !!GameData.SummonData?.summonInfo?.freeDot;
    // The number is passed for each place, whichever text it gets.
    this.text.text = `<b>${t(offers[place], patrols())}</b>`;
    // Shown only if no free draw is waiting, the player has no pass, and the pass is unlocked for
    // him.
    this.node.active = !isFreeDraw && !isHaveVIP() && isUnlockFunction(FuncModel.Main, FuncMain.PlayCard);
  }

  private bought(): void {
    // The window comes first, so what it changes in response is already in place when `init`
    // decides about visibility. Before the first `init` there is no callback, and the event does
    // nothing.
    this.onBought?.();
    if (this.onBought) this.init(this.place, this.onBought);
  }

  onClickGoto(): void {
    gotoView(GotoType.PlayCard, undefined, true);
  }
}

export default prefab(
  PlayCardNode,
  <ComButton width={440} height={62} onClick="onClickGoto" with={<Sprite picture={pictures.row} />}>
    <Sprite picture="images/windows/main/icon_card" width={58} height={58} x={-186} y={2} />
    <RichText bind="text" fontSize={21} maxWidth={270} x={-12} color={colors.ink} align="center" />
    <Sprite picture={pictures.button.confirm} width={84} height={48} x={170} y={1}>
      <Heading text="TASK_INFO_7" size={21} width={70} height={32} y={2} />
    </Sprite>
  </ComButton>,
);
