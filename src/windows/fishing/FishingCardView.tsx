import { BaseView } from '../../base/BaseView';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { hideTopCoinView, showTopCoinView } from '../../manager/openers';
import type { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { getPrice, shopBuy } from '../shop/ShopCtl';

const DAY = 86_400;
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
    if (DataProxy.getResourceCnt(ResourceType.StarDiamond)) showTopCoinView(ResourceType.StarDiamond);
  }

  override onClose(): void {
    this.unscheduleAll();
    hideTopCoinView();
  }

  private get left(): number {
    return Countdown.left(openViewTimeType.fishingOpen, GameData.FishingData.spCountDown);
  }

  private startClock(): void {
    this.unscheduleAll();
    const wasRunning = this.left > 0;
    this.tick();
    if (wasRunning) this.schedule(() => this.tick(), 1);
  }

  private tick(): void {
    const { left } = this;
    this.eTime.text = left > 0 ? t('UI_STANDARD_82', t('CWK_INFO_11', Math.ceil(left / DAY))) : '';
    this.updateBtn();
    if (left > 0) return;
    this.unscheduleAll();
    act(this, { get: ServerMsg.smithy_show, then: () => this.updateBtn() });
  }

  private updateBtn(): void {
    const runs = this.left > 0;
    const waits = Number(GameData.FishingData.spDot) > 0;
    this.eIsBuyNode.active = runs;
    this.eBtnDot.active = runs && waits;
    this.eBuyBtn.interactable = !runs || waits;
    setGrey(this.eBuyBtn.node, runs && !waits);
    const { productIdentifying } = DataCfg.smithyCardsConfig[0]!;
    this.eBtnLab.text = runs ? t(waits ? 'UI_STANDARD_59' : 'UI_STANDARD_60') : getPrice(productIdentifying);
  }

  onClickBtn(): void {
    if (this.left > 0) {
      act(this, { post: ServerMsg.smithy_package_got, reward: true, then: () => this.updateBtn() });
      return;
    }
    shopBuy(DataCfg.smithyCardsConfig[0]!.productIdentifying, () => {
      if (this.isValid) this.startClock();
    });
  }
}

const Line = ({ text, bind, y }: { text: TextKey; bind: string; y: number }) => (
  <node y={y}>
    <Words text={text} size={24} width={400} height={38} x={-90} align="left" />
    <Words bind={bind} font="title" size={28} width={130} height={40} x={210} color={colors.good} />
  </node>
);

const Cards = ({ items, text, y }: { items: string[]; text: TextKey; y: number }) => (
  <Panel kind="row" width={600} height={140} y={y}>
    <Words text={text} font="title" size={25} width={170} height={60} x={-200} fit="shrinkWrap" />
    {items.map((item, i) => (
      <CommonRewardItem bind={item} scale={0.9} x={-46 + i * 124} />
    ))}
  </Panel>
);

export default prefab(
  FishingCardView,
  <Dialog title="DY_QYK_1" width={680} height={980}>
    <Sprite picture="images/windows/fishing/help/banner_help_3" width={256} height={124} x={-170} y={370} />
    <Words text="DY_QYK_3" font="title" size={32} width={320} height={46} x={130} y={394} />
    <Heading text="DY_QYK_2" size={40} width={300} height={56} x={130} y={342} color={colors.gold} />
    <Words text="DY_QYK_4" size={24} width={400} height={36} y={280} color={colors.inkSoft} />
    <Cards items={['eItem1', 'eItem2']} text="DY_QYK_5" y={190} />
    <Cards items={['eItem3', 'eItem4', 'eItem5']} text="DY_QYK_6" y={38} />
    <Panel kind="inset" width={600} height={190} y={-140}>
      <Line text="DY_QYK_7" bind="eNum6" y={58} />
      <Line text="DY_QYK_24" bind="eNum7" y={0} />
      <Line text="DY_QYK_8" bind="eNum8" y={-58} />
    </Panel>
    <Words bind="eTime" size={24} width={400} height={36} y={-268} />
    <Sprite bindNode="eIsBuyNode" picture={pictures.ribbon} width={220} height={64} x={210} y={-268} angle={-8}>
      <Heading text="UI_HERO_29" size={24} width={170} height={38} y={3} />
    </Sprite>
    <TextButton bind="eBuyBtn" labelBind="eBtnLab" kind="confirm" width={290} y={-370} onClick="onClickBtn">
      <RedDot bindNode="eBtnDot" />
    </TextButton>
  </Dialog>,
);
