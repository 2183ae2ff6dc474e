/*
 * Sells the fishing card and hands out its daily gift, with one button for both. The remaining
 * time decides which of the two it does: startClock ticks once a second while the card runs, and
 * each tick redraws the time and the button. When the time is up, the clock stops and the server
 * is asked for the current state. A purchase starts the clock anew. Rewards and benefits come from
 * the first row of the card table and are filled in once, on opening.
 */
import { BaseView } from '../../base/BaseView';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Band, Dialog, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { hideTopCoinView, showStarDiamonds } from '../../manager/openers';
import type { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { getPrice, shopBuy } from '../shop/ShopCtl';

/**
 * Seconds in a day, as the countdown is measured in seconds.
 */
const DAY = 86_400;
/**
 * Rounding hides floating point remainders: 0.29 times 100 is slightly less than 29 and still
 * shows as 29%.
 */
const percent = (share: number) => `${Math.round(100 * share)}%`;

/** A month of better fishing. */
export class FishingCardView extends BaseView {
  eIsBuyNode!: Node;
  eBuyBtn!: ComButton;
  eBtnDot!: Node;
  eBtnLab!: Label;
  eItem1!: CommonRewardItem;
  eItem2!: CommonRewardItem;
  eItem3!: CommonRewardItem;
  eItem4!: CommonRewardItem;
  eItem5!: CommonRewardItem;
  eNum6!: Label;
  eNum7!: Label;
  eNum8!: Label;
  eTime!: Label;

  override onOpen(): void {
    const row = DataCfg.smithyCardsConfig[0]!;
    const now = [this.eItem1, this.eItem2];
    const daily = [this.eItem3, this.eItem4, this.eItem5];
    // The cards are matched to the row by position, so it needs at least two immediate rewards and
    // three daily ones, each with a type and a number.
    now.forEach((card, i) => {
      card.data = { type: row.rewardType[i]!, num: row.rewardNum[i]!, canPreview: true };
    });
    daily.forEach((card, i) => {
      card.data = { type: row.dayRewardType[i]!, num: row.dayRewardNum[i]!, canPreview: true };
    });
    this.eNum6.text = `+${percent(row.benefitToolAddition)}`;
    this.eNum7.text = `+${Math.round(100 * row.benefitToolAddition)}`;
    this.eNum8.text = `+${percent(row.benefitFishingSpeed)}`;
    this.startClock();
    showStarDiamonds(this);
  }

  override onClose(): void {
    hideTopCoinView(this);
  }

  private get left(): number {
    return Countdown.left(openViewTimeType.fishingOpen, GameData.FishingData.spCountDown);
  }

  private startClock(): void {
    // A purchase calls this again while the view is open, and a timer left from before would tick
    // twice a second.
    this.unscheduleAll();
    const wasRunning = this.left > 0;
    this.tick();
    // Without a running card the single tick above is enough: it shows the price and asks the
    // server once, and no timer is set.
    if (wasRunning) this.schedule(() => this.tick(), 1);
  }

  private tick(): void {
    const { left } = this;
    // Days are rounded up, so 86,401 seconds show as 2 and the last second still shows as 1. With
    // no time left the line is empty.
    this.eTime.text = left > 0 ? t('UI_STANDARD_82', t('CWK_INFO_11', Math.ceil(left / DAY))) : '';
    this.updateBtn();
    if (left > 0) return;
    // Stopped before the request is sent, otherwise another one would go out each second after the
    // end.
    this.unscheduleAll();
    act(this, { get: ServerMsg.smithy_show, then: () => this.updateBtn() });
  }

  private updateBtn(): void {
    const runs = this.left > 0;
    // A missing spDot becomes NaN, which is not above 0, so no gift is waiting then.
    const waits = Number(GameData.FishingData.spDot) > 0;
    this.eIsBuyNode.active = runs;
    this.eBtnDot.active = runs && waits;
    // Three states: without a card the button buys and is enabled; with a card and a waiting gift
    // it claims and carries the dot; with a card and no gift it is grey and dead until the next
    // one.
    this.eBuyBtn.interactable = !runs || waits;
    setGrey(this.eBuyBtn.node, runs && !waits);
    const { productIdentifying } = DataCfg.smithyCardsConfig[0]!;
    this.eBtnLab.text = runs ? t(waits ? 'UI_STANDARD_59' : 'UI_STANDARD_60') : getPrice(productIdentifying);
  }

  onClickBtn(): void {
    // The time is read afresh at the click, since the card may have run out after the last tick.
    // updateBtn has disabled the button when there is nothing to claim, so that case isn't checked
    // again.
    if (this.left > 0) {
      act(this, { post: ServerMsg.smithy_package_got, reward: true, then: () => this.updateBtn() });
      return;
    }
    shopBuy(DataCfg.smithyCardsConfig[0]!.productIdentifying, () => {
      // The purchase may finish after the view has been closed, and a destroyed view must not
      // start a timer.
      if (this.isValid) this.startClock();
    });
  }
}

/**
 * `bind` names the field of the view that receives the value label, so it has to match one of
 * eNum6 to eNum8.
 */
const Line = ({ text, bind, y }: { text: TextKey; bind: string; y: number }) => (
  <node y={y}>
    <Words text={text} size={24} width={400} height={38} x={-90} align="left" />
    <Words bind={bind} font="title" size={28} width={130} height={40} x={210} color={colors.good} />
  </node>
);

/**
 * Each string in `items` is the name of a card field in the view. The cards stand 124 apart: three
 * of them at x -46, 78 and 202.
 */
const Cards = ({ items, text, y }: { items: string[]; text: TextKey; y: number }) => (
  <Panel kind="row" width={620} height={132} y={y}>
    <Words text={text} font="title" size={25} width={170} height={60} x={-200} fit="shrinkWrap" />
    {items.map((item, i) => (
      <CommonRewardItem bind={item} scale={0.9} x={-46 + i * 124} />
    ))}
  </Panel>
);

export default prefab(
  FishingCardView,
  <Dialog title="DY_QYK_1" width={680} height={920}>
    <Sprite picture="images/windows/fishing/banner_card" width={620} height={210} y={295}>
      <Heading text="DY_QYK_3" size={38} width={330} height={54} x={-120} y={56} align="left" />
      <Heading text="DY_QYK_2" size={44} width={330} height={60} x={-120} y={2} align="left" color={colors.gold} />
      <Heading text="DY_QYK_4" font="text" size={23} width={330} height={36} x={-120} y={-62} align="left" />
    </Sprite>
    <Cards items={['eItem1', 'eItem2']} text="DY_QYK_5" y={112} />
    <Cards items={['eItem3', 'eItem4', 'eItem5']} text="DY_QYK_6" y={-30} />
    <Panel kind="inset" width={620} height={168} y={-190}>
      <Line text="DY_QYK_7" bind="eNum6" y={52} />
      <Line text="DY_QYK_24" bind="eNum7" y={0} />
      <Line text="DY_QYK_8" bind="eNum8" y={-52} />
    </Panel>
    <Words bind="eTime" size={23} width={260} height={34} x={-180} y={-356} align="left" />
    <Band bindNode="eIsBuyNode" text="UI_HERO_29" size={22} width={190} height={60} x={222} y={-356} />
    <TextButton bind="eBuyBtn" labelBind="eBtnLab" kind="confirm" width={270} y={-356} onClick="onClickBtn">
      <RedDot bindNode="eBtnDot" />
    </TextButton>
  </Dialog>,
);
