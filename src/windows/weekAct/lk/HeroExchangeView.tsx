import { BaseView } from '../../../base/BaseView';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { HeroFigure } from '../../../common/HeroFigure';
import { FullScreen, Heading, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { StarRow } from '../../../common/StarRow';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { Component, type Label, Layout, type Node, prefab, Sprite, tween } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { TimeLabelType } from '../../../module/tools/time';
import { endsIn } from '../EndsIn';
import { getCost, starsOf } from './exchange';

const VANISH_SECONDS = 0.66;
const { DisplaceStone } = ResourceType;

/** A stage with the hero who takes part, or with room for one. */
export class ExchangeStage extends Component {
  glow!: Node;
  plus!: Node;
  hero!: Node;
  figure!: HeroFigure;
  stars!: StarRow;
  occuIcon!: Sprite;
  nameLab!: Label;

  set heroId(heroId: number) {
    this.hero.active = heroId > 0;
    this.glow.active = heroId > 0;
    this.plus.active = !heroId;
    if (!heroId) return;
    const row = DataProxy.getHeroCfgById(heroId)!;
    this.figure.heroId = heroId;
    this.stars.star = starsOf(heroId);
    this.occuIcon.picture = paths.getHeroOccuIcon(row.heroType);
    this.nameLab.text = t(row.name);
  }

  update(dt: number): void {
    this.glow.angle += 24 * dt;
  }
}
prefab(
  ExchangeStage,
  <node>
    <Sprite bindNode="glow" picture="images/kit/rays" width={330} height={330} y={110} opacity={170} />
    <Sprite picture="images/kit/plinth" width={290} height={84} y={-16} />
    <Sprite bindNode="plus" picture={pictures.plus} width={92} height={92} y={90} />
    <node bindNode="hero">
      <HeroFigure bind="figure" />
      <Sprite picture={pictures.pill} width={250} height={52} y={-78}>
        <Sprite bind="occuIcon" width={44} height={44} x={-100} />
        <Heading bind="nameLab" size={25} width={180} height={38} x={20} />
      </Sprite>
      <StarRow bind="stars" y={-122} scale={1.3} />
    </node>
  </node>,
);

/** Two heroes exchange their stars. */
export class HeroExchangeView extends BaseView<{ valid: number }> {
  stones!: CoinPill;
  timeLab!: Label;
  left!: ExchangeStage;
  right!: ExchangeStage;
  arrow!: Node;
  prompt!: Node;
  offer!: Node;
  price!: Node;
  priceLab!: Label;
  private heroes: [left: number, right: number] = [0, 0];
  private isBusy = false;

  protected override events() {
    return { [EventConst.EXCHANGE_HERO_OVER]: this.selHeroEnd };
  }

  override onOpen(): void {
    this.heroes = [0, 0];
    this.isBusy = false;
    this.initUI();
    this.showTime();
    this.schedule(this.tick, 1);
  }

  override onClose(): void {
    this.unscheduleAll();
  }

  private initUI(): void {
    this.stones.data = { type: DisplaceStone, num: 0 };
    this.left.heroId = this.heroes[0];
    this.right.heroId = this.heroes[1];
    this.arrow.scale = 1;
    this.arrow.angle = 0;
    this.drawOffer();
  }

  private get cost(): number {
    const [left, right] = this.heroes;
    return getCost(starsOf(left), starsOf(right));
  }

  private drawOffer(): void {
    const [left, right] = this.heroes;
    const isReady = left > 0 && right > 0;
    this.arrow.active = left > 0 || right > 0;
    this.prompt.active = !isReady;
    this.offer.active = isReady;
    if (!isReady) return;
    const { cost } = this;
    this.price.active = cost > 0;
    this.priceLab.text = formatNum(cost);
    this.priceLab.node.color = DataProxy.getResourceCnt(DisplaceStone) < cost ? 0xff7979 : colors.white;
  }

  private tick(): void {
    this.data.valid = Math.max(0, this.data.valid - 1);
    this.showTime();
  }

  private showTime(): void {
    this.timeLab.text = endsIn(this.data.valid, TimeLabelType.AllTimeNoSecond);
  }

  onClickSide(side: string): void {
    if (this.isBusy) return;
    const isLeft = side === 'left';
    const data = { isLeft, selHeroId: this.heroes[isLeft ? 0 : 1] };
    ViewManager._ins.showView(ViewType.HeroExchangeSelView, { data });
  }

  private selHeroEnd({ heroId, isLeft }: { heroId: number; isLeft: boolean }): void {
    this.heroes[isLeft ? 0 : 1] = heroId;
    this.initUI();
  }

  onClickChange(): void {
    if (this.isBusy) return;
    const [heroId1, heroId2] = this.heroes;
    const refuse = (key: string) => {
      Toast.show(t(key));
    };
    if (starsOf(heroId1) === starsOf(heroId2)) refuse('LK_ZH_10');
    else if (DataProxy.getResourceCnt(DisplaceStone) < this.cost) refuse('LK_ZH_9');
    else {
      const data = { heroId1, heroId2, changeFunc: () => this.exchange() };
      ViewManager._ins.showView(ViewType.HeroExchangeTipView, { data });
    }
  }

  private exchange(): void {
    const [h1, h2] = this.heroes;
    this.isBusy = true;
    act(this, {
      post: ServerMsg.hero_exchange,
      body: { h1, h2 },
      then: () => this.celebrate(),
      fail: () => {
        this.isBusy = false;
      },
    });
  }

  private celebrate(): void {
    const [heroId1, heroId2] = this.heroes;
    for (const { hero } of [this.left, this.right]) {
      tween(hero).to(VANISH_SECONDS, { opacity: 0 }, 'sineIn').start();
    }
    tween(this.arrow)
      .to(VANISH_SECONDS, { angle: 720, scale: 1.5 }, 'sineInOut')
      .call(() => {
        ViewManager._ins.showView(ViewType.HeroExchangeEndView, { data: { heroId1, heroId2 } });
        for (const { hero } of [this.left, this.right]) hero.opacity = 255;
        this.heroes = [0, 0];
        this.isBusy = false;
        this.initUI();
      })
      .start();
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.HeroExchangeHelpView);
  }
}

const Side = ({ side, x }: { side: 'left' | 'right'; x: number }) => (
  <node x={x} y={40}>
    <ExchangeStage bind={side} />
    <ComButton width={300} height={430} y={50} pressScale={1} onClick="onClickSide" parameter={side} />
  </node>
);

export default prefab(
  HeroExchangeView,
  <FullScreen title="LK_ZH_1" background="images/windows/weekAct/hall" onClickHelp="onClickHelp">
    <Sprite picture={pictures.pill} width={440} height={48} left={20} top={124}>
      <Heading bind="timeLab" font="text" size={22} width={410} height={34} />
    </Sprite>
    <CoinPill bind="stones" right={20} top={122} />
    <node centerX={0} centerY={-70} width={10} height={10}>
      <Side side="left" x={-190} />
      <Side side="right" x={190} />
      <Heading text="LK_ZH_4" size={25} width={260} height={38} x={-190} y={-136} />
      <Sprite bindNode="arrow" picture="images/windows/weekAct/ui/lk/exchange" width={104} height={104} y={140} />
    </node>
    <node centerX={0} bottom={150} width={10} height={260}>
      <Heading bindNode="prompt" text="LK_ZH_3" size={29} width={660} height={44} />
      <node bindNode="offer">
        <Words text="LK_ZH_2" size={25} width={680} height={38} y={96} color={colors.white} />
        <ComButton width={320} height={100} onClick="onClickChange" with={<Sprite picture={pictures.button.confirm} />}>
          <Layout direction="row" width={300} height={60} y={4} spacing={12}>
            <Layout bindNode="price" direction="row" height={50} spacing={4} hug>
              <Sprite picture={paths.getItemIcon(DisplaceStone)} width={46} height={46} />
              <Heading bind="priceLab" size={28} />
            </Layout>
            <Heading text="LK_ZH_1" size={32} />
          </Layout>
        </ComButton>
      </node>
    </node>
  </FullScreen>,
);
