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
import { Layout, type Node, NodePool, prefab, Sprite, TouchStop, Tween, tween } from '../../engine';
import { act } from '../../manager/act';
import { playClickSound, SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { BaseContent } from '../../module/exList/BaseContent';
import { DrawButton } from './DrawButton';
import { type Draw, dealtCards, newHeroOf } from './deal';
import { drawPrice } from './price';
import { RecruitRwdItem } from './RecruitRwdItem';

export interface RecruitResultData extends Draw {
  isTen: boolean;
  /** Currency of the limited recruitment. */
  useCoin?: string;
}

const TURN_EVERY = 0.2;
const PER_LINE = 4;
const PITCH_X = 158;
const PITCH_Y = 214;

/** Lines of at most four; the last one stands in the middle. */
function placeOf(index: number, count: number): { x: number; y: number } {
  const lines = Math.ceil(count / PER_LINE);
  const line = Math.floor(index / PER_LINE);
  const inLine = line < lines - 1 ? PER_LINE : count - line * PER_LINE;
  return {
    x: ((index % PER_LINE) - (inLine - 1) / 2) * PITCH_X,
    y: ((lines - 1) / 2 - line) * PITCH_Y,
  };
}

/** What a draw has brought: the box bursts, the cards fly out and turn one after the other. */
export class RecruitResultView extends BaseView<RecruitResultData> {
  topNode!: Node;
  bottomNode!: Node;
  coinContent!: BaseContent;
  kbSpineNormal!: Sprite;
  kbMaskNode!: Node;
  rays!: Node;
  rwdNode!: Node;
  btnAgain!: DrawButton;
  btnSkip!: Node;
  private poolItems = new NodePool(RecruitRwdItem);
  private _rwdCardItems: RecruitRwdItem[] = [];
  private _idxCardShow = 0;
  private _idxEndCardShow = 0;
  private _animPause = false;
  private _isSkip = false;

  protected override events() {
    return {
      [EventConst.RECRUIT_SHOW_VIEW_ANIM_PAUSE]: () => {
        if (!this._isSkip) this._animPause = true;
      },
      [EventConst.RECRUIT_SHOW_VIEW_ANIM_REPLAY]: this.replay,
    };
  }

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
    this.poolItems.clear();
    if (this.data.isNormal) return;
    EventCenter.dispatchEvent(
      EventConst.RECRUIT_WISH_NODE_SET_QUALITY,
      GameData.SummonData?.summonInfo?.wishListRate ?? '',
    );
  }

  private prepare(): void {
    this._isSkip = false;
    this._animPause = false;
    this._idxCardShow = 0;
    this._idxEndCardShow = 0;
    for (const card of this._rwdCardItems) this.poolItems.give(card);
    this._rwdCardItems = [];
    for (const node of [this.topNode, this.bottomNode, this.btnSkip, this.rwdNode]) node.active = false;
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

  /** The cards fly from the middle to their places. */
  private createRwdItems(): void {
    this.rwdNode.active = true;
    const cards = dealtCards(this.data);
    this._rwdCardItems = cards.map((record, i) => {
      const card = this.poolItems.take();
      card.setSkip(false);
      card.data = record;
      this.rwdNode.addChild(card.node);
      const { x, y } = placeOf(i, cards.length);
      card.node.setPosition(0, 0);
      card.node.scale = 1.2;
      tween(card.node).to(0.2, { x, y }, 'sineOut').to(0.3, { scale: 1 }, 'backOut').start();
      return card;
    });
    this.scheduleOnce(() => {
      this.btnSkip.active = this.data.isTen && !this.data.isNormal && !this._isSkip;
      this.actBackRwds();
    }, 0.5);
  }

  /** Turns the next card; a new hero is presented before the others go on. */
  private actBackRwds(): void {
    const card = this._rwdCardItems[this._idxCardShow];
    if (this._animPause || this._isSkip || !card) return;
    this._idxCardShow++;
    const isLast = this._idxCardShow === this._rwdCardItems.length;
    card.actBack(
      TURN_EVERY,
      () => {
        if (!isLast) this.actBackRwds();
      },
      () => {
        this._idxEndCardShow++;
        this.present(card);
        if (isLast) this.endRewardShow();
      },
    );
  }

  private replay(): void {
    if (!this._animPause) return;
    this._animPause = false;
    this.actBackRwds();
  }

  private present({ data }: RecruitRwdItem): void {
    const hero = newHeroOf(data);
    if (hero) ViewManager._ins.showView(ViewType.NewHeroView, { data: hero });
  }

  private endRewardShow(): void {
    this.btnSkip.active = false;
    this.topNode.active = true;
    this.bottomNode.active = true;
  }

  onClickBtnSkip(): void {
    playClickSound();
    this._isSkip = true;
    for (const card of this._rwdCardItems) card.setSkip(true);
    for (const card of this._rwdCardItems.slice(this._idxEndCardShow)) this.present(card);
    this.endRewardShow();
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
    <node bind="rwdNode" y={60} />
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
