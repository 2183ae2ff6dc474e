import { BaseView } from '../../base/BaseView';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { Heading, TextButton } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import type { Amounts } from '../../data/state';
import { Layout, type Node, RichText, Sprite, TouchStop, Tween, tween } from '../../engine';
import { type Act, act } from '../../manager/act';
import { getRewardShow } from '../../manager/openers';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { BaseContent } from '../../module/exList/BaseContent';
import { CardTable } from './CardTable';
import { DrawButton } from './DrawButton';
import { type CardRecord, type Draw, dealtCards } from './deal';
import type { Price } from './price';

export interface ShownDraw extends Draw {
  isTen: boolean;
}
type Answer = Pick<Draw, 'rewards' | 'rewardsOrder'> & Record<string, any>;

/** Base of the windows that show what a draw has brought: the box bursts, the cards fly out and turn one by one. */
export abstract class DrawShow<Data extends ShownDraw = ShownDraw> extends BaseView<Data> {
  topNode!: Node;
  bottomNode!: Node;
  coinContent!: BaseContent;
  kbSpineNormal!: Sprite;
  kbMaskNode!: Node;
  rays!: Node;
  table!: CardTable;
  tipLab!: RichText;
  btnAgain!: DrawButton;
  btnSkip!: Node;

  protected abstract coins(): string[];
  /** Of the same draw again. */
  protected abstract price(): Price;
  protected abstract againText(): string;
  protected abstract again(): Pick<Act, 'post' | 'body' | 'event'>;
  protected cards(): CardRecord[] {
    return dealtCards(this.data);
  }
  /** How far the certain prize is, under the cards. */
  protected tip(): string {
    return '';
  }
  /** The box has burst. */
  protected opened(): void {}
  /** Takes the answer to a further draw in. */
  protected take({ rewards, rewardsOrder }: Answer): void {
    this.data = { ...this.data, rewards: rewards as Amounts, rewardsOrder };
  }

  override onOpen(): void {
    const { isNormal } = this.data;
    this.btnAgain.node.active = !isNormal;
    this.kbSpineNormal.picture = `images/windows/recruit/kb_${isNormal ? 'normal' : 'high'}`;
    this.prepare();
    this.actShow(() => {
      this.opened();
      this.createRwdItems();
    });
  }

  private prepare(): void {
    this.table.clear();
    for (const node of [this.topNode, this.bottomNode, this.btnSkip]) node.active = false;
    this.btnAgain.text = this.againText();
    this.btnAgain.show(this.price());
    this.coinContent.setData(this.coins().map((type) => ({ type, num: 0 })));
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
    const cards = this.cards();
    this.table.node.scale = cards.length === 1 ? 1.8 : 1.12;
    this.table.deal(cards, () => this.endRewardShow());
  }

  protected endRewardShow(): void {
    this.btnSkip.active = false;
    this.topNode.active = true;
    this.bottomNode.active = true;
    this.tipLab.text = this.tip();
  }

  onClickBtnSkip(): void {
    this.table.skip();
  }

  onClickBtnAgain(): void {
    let isDealt = false;
    act(this, {
      ...this.again(),
      then: (answer) => {
        isDealt = true;
        this.take(answer);
        this.prepare();
        this.createRwdItems();
      },
      // What was paid is seen, also when something has closed the window meanwhile.
      done: (answer) => !isDealt && getRewardShow(answer),
    });
  }
}

export const DrawShowLayout = () => (
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Sprite picture={pictures.white} color={0x191036} left={0} right={0} top={0} bottom={0} />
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
      <RichText bind="tipLab" fontSize={26} maxWidth={700} y={134} color={colors.white} align="center" />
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
  </node>
);
