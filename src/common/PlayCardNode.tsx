import { EventCenter } from '../base/EventCenter';
import { EventConst } from '../data/EventConst';
import { GameData } from '../data/GameData';
import { GotoType } from '../data/GameEnum';
import { isHaveVIP } from '../data/playPass';
import { FuncMain, FuncModel, isUnlockFunction } from '../data/unlock';
import { Component, prefab, Sprite } from '../engine';
import { gotoView } from '../manager/jumps';
import { playClickSound } from '../manager/SoundManager';
import { ComButton } from '../module/exBtn/ComButton';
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

/** Offers the play pass while the player has none; disappears once he has it. */
export class PlayCardNode extends Component {
  private place = EGoToPlayCardType.HeroRecruitView;
  private onBought: (() => void) | null = null;

  onLoad(): void {
    EventCenter.onEvent(EventConst.REFRESH_PLAYCARDNODE, this.bought, this);
  }

  onDestroy(): void {
    EventCenter.offEvent(EventConst.REFRESH_PLAYCARDNODE, this.bought, this);
  }

  init(place: EGoToPlayCardType, onBought: () => void): void {
    this.place = place;
    this.onBought = onBought;
    const isFreeDraw = place === EGoToPlayCardType.HeroRecruitView && !!GameData.SummonData?.summonInfo?.freeDot;
    this.node.active = !isFreeDraw && !isHaveVIP() && isUnlockFunction(FuncModel.Main, FuncMain.PlayCard);
  }

  private bought(): void {
    this.onBought?.();
    if (this.onBought) this.init(this.place, this.onBought);
  }

  onClickGoto(): void {
    playClickSound();
    gotoView(GotoType.PlayCard, undefined, true);
  }
}

export default prefab(
  PlayCardNode,
  <ComButton width={420} height={52} onClick="onClickGoto" with={<Sprite picture={pictures.pill} />}>
    <Heading text="KGG_INFO_1" font="text" size={23} color={colors.gold} width={390} height={36} />
  </ComButton>,
);
