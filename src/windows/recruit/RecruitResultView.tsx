import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { Heading, TextButton } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { Layout, type Node, prefab, Sprite, TouchStop, Tween, tween } from '../../engine';
import { act } from '../../manager/act';
import { playClickSound, SoundManager, SoundType } from '../../manager/SoundManager';
import { BaseContent } from '../../module/exList/BaseContent';
import { CardTable } from './CardTable';
import { DrawButton } from './DrawButton';
import { type Draw, dealtCards } from './deal';
import { drawPrice } from './price';

export interface RecruitResultData extends Draw {
  isTen: boolean;
  /** Currency of the limited recruitment. */
  useCoin?: string;
}

/** What a draw has brought: the box bursts, the cards fly out and turn one after the other. */
export class RecruitResultView extends BaseView<RecruitResultData> {
  topNode!: Node;
  bottomNode!: Node;
  coinContent!: BaseContent;
  kbSpineNormal!: Sprite;
  kbMaskNode!: Node;
  rays!: Node;
  table!: CardTable;
  btnAgain!: DrawButton;
  btnSkip!: Node;
  private get isLimit(): boolean {
    return this.data.useCoin === ResourceType.LimitRoll;
  }

  override onOpen(): void {
    const { isNormal } = this.data;
    this.btnAgain.node.active = !isNormal;
    this.kbSpineNormal.picture = `images/windows/recruit/kb_${isNormal ? 'normal' : 'high'}`;
    this.prepare();
    this.actShow(() => {
      EventCenter.dispatchEvent(EventConst.RECRUIT_WISH_LIST_UPDATE_QUALITY);
      this.createRwdItems();
    });
  }

  override onClose(): void {
    if (this.data.isNormal) return;
    EventCenter.dispatchEvent(
      EventConst.RECRUIT_WISH_NODE_SET_QUALITY,
      GameData.SummonData?.summonInfo?.wishListRate ?? '',
    );
  }

  private prepare(): void {
    this.table.clear();
    for (const node of [this.topNode, this.bottomNode, this.btnSkip]) node.active = false;
    this.btnAgain.text = this.data.isTen ? 'UI_SUMMON_5' : 'UI_SUMMON_4';
    this.btnAgain.show(drawPrice(this.data.isTen, this.isLimit));
    const coins = [ResourceType.Diamond, this.isLimit ? ResourceType.LimitRoll : ResourceType.RecruitRoll];
    this.coinContent.setData(coins.map((type) => ({ type, num: 0 })));
  }

  /** The box shakes, swells and bursts. */
  private actShow(onEnd: () => void): void {
    const { node } = this.kbSpineNormal;
    SoundManager._ins.playEffect(this.data.isNormal ? SoundType.recruit_normal : SoundType.recruit_high);
    node.active = true;
    node.scale = 0.9;
    tween(node).to(0.8, { scale: 1.25 }, 'sineIn').start();
    const shake = tween(node);
    for (let i = 0; i < 14; i++) {
      const side = i % 2 ? 1 : -1;
      shake.to(0.055, { x: side * (6 + i * 2), y: (i % 3) * 9 - 9, angle: side * (2 + i * 0.6) });
    }
    shake
      .to(0.05, { x: 0, y: 0, angle: 0 })
      .call(() => {
        node.active = false;
        this.flash();
        onEnd();
      })
      .start();
  }

  private flash(): void {
    const { kbMaskNode, rays } = this;
    kbMaskNode.opacity = 255;
    tween(kbMaskNode).delay(0.08).to(0.35, { opacity: 0 }).start();
    Tween.stopOf(rays);
    rays.active = true;
    rays.scale = 0.2;
    tween(rays).to(0.4, { scale: 1 }, 'backOut').start();
    tween(rays)
      .forever((turn) => turn.by(16, { angle: 360 }))
      .start();
  }

  private createRwdItems(): void {
    this.btnSkip.active = this.data.isTen && !this.data.isNormal;
    this.table.deal(dealtCards(this.data), () => this.endRewardShow());
  }

  private endRewardShow(): void {
    this.btnSkip.active = false;
    this.topNode.active = true;
    this.bottomNode.active = true;
  }

  onClickBtnSkip(): void {
    playClickSound();
    this.table.skip();
  }

  onClickBtnAgain(): void {
    playClickSound();
    const { isTen } = this.data;
    const { buyType } = drawPrice(isTen, this.isLimit);
    act(this, {
      post: this.isLimit ? ServerMsg.summon_limit : ServerMsg.summon_senior,
      body: { buyType, buy10: isTen },
      event: this.isLimit
        ? EventConst.REFRESH_LIMITRECRUITVIEW
        : [EventConst.RECRUIT_WISH_LIST_UPDATE_QUALITY, EventConst.RECRUIT_VIEW_UPDATE],
      then: ({ rewards, rewardsOrder }) => {
        this.data = { ...this.data, rewards, rewardsOrder };
        this.prepare();
        this.createRwdItems();
      },
    });
  }

  override onClickClose(): void {
    playClickSound();
    super.onClickClose();
  }
}

export default prefab(
  RecruitResultView,
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Sprite picture={pictures.white} color={0x191036} opacity={236} left={0} right={0} top={0} bottom={0} />
    <Sprite bindNode="rays" picture="images/kit/rays" width={1100} height={1100} opacity={90} active={false} />
    <Sprite bind="kbSpineNormal" width={380} height={356} />
    <CardTable bind="table" y={60} />
    <Sprite bindNode="kbMaskNode" picture={pictures.white} left={0} right={0} top={0} bottom={0} opacity={0} />
    <node bind="topNode" left={20} top={24} width={520} height={56} with={<ScreenFit />}>
      <Layout
        direction="row"
        width={520}
        height={56}
        spacing={14}
        justify="start"
        with={<BaseContent bind="coinContent" item={CoinPill} />}
      />
    </node>
    <node bind="bottomNode" centerX={0} bottom={60} width={700} height={190} with={<ScreenFit />}>
      <Heading text="UI_SUMMON_19" font="text" size={22} color={colors.cream} width={680} height={34} y={86} />
      <Layout direction="row" width={660} height={130} spacing={26} y={-6}>
        <TextButton text="UI_STANDARD_1" width={250} height={100} onClick="onClickClose" />
        <DrawButton bind="btnAgain" onDraw="onClickBtnAgain" />
      </Layout>
    </node>
    <TextButton
      bindNode="btnSkip"
      text="UI_SUMMON_18"
      kind="neutral"
      centerX={0}
      bottom={110}
      onClick="onClickBtnSkip"
    />
  </node>,
);
