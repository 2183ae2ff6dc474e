/*
 * Lets the player choose two heroes and swap their stars for stones. A tap on a stage opens the
 * picker, whose choice comes back as an EXCHANGE_HERO_OVER event, is stored in the pair of heroes
 * and redraws both stages and the offer. The offer's button checks stars and stones, then opens
 * HeroExchangeTipView, whose callback posts the exchange. Success plays the trails, opens the end
 * window and empties both places. A busy flag blocks the stages and the offer from the request
 * until the animation is over.
 */
import { BaseView } from '../../../base/BaseView';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { HeroFigure } from '../../../common/HeroFigure';
import { Band, FullScreen, Heading, Panel, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { StarRow } from '../../../common/StarRow';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { Component, type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { settle, vanish } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { TimeLabelType } from '../../../module/tools/time';
import { endsIn } from '../EndsIn';
import { getCost, starsOf } from './exchange';

/**
 * Delay before the heroes begin to vanish, counted from the start of the trails; it has to suit
 * the length of their "show" animation.
 */
const VANISH_SECONDS = 0.66;
/**
 * Shared by the shadow and the real figure, so that a chosen hero stands as large as the shadow he
 * replaces.
 */
const SIZE = 0.88;
const { DisplaceStone } = ResourceType;

/** A stage with the hero who takes part, or the shadow of somebody who might. */
export class ExchangeStage extends Component {
  /** Whose shadow it is. */
  shade = 0;
  light!: Skeleton;
  plus!: Node;
  hero!: Node;
  figure!: HeroFigure;
  shadow!: HeroFigure;
  stars!: StarRow;
  occuIcon!: Sprite;
  nameLab!: Label;

  /**
   * Switches the stage between its two looks: 0 shows the plus and the shadow, a positive id shows
   * the hero with name and stars. The shade must be set before this runs, because it is read here
   * and not watched for later changes.
   */
  set heroId(heroId: number) {
    this.hero.active = heroId > 0;
    this.plus.active = !heroId;
    this.shadow.heroId = heroId ? 0 : this.shade;
    this.shadow.isShadow = true;
    this.light.play(heroId ? 'loop_2' : 'loop_1', true);
    // An empty place leaves the old figure, stars and name as they were; they stay unseen because
    // their parent node has just been switched off.
    if (!heroId) return;
    const row = DataProxy.getHeroCfgById(heroId)!;
    this.figure.heroId = heroId;
    this.stars.star = starsOf(heroId);
    this.occuIcon.picture = paths.getHeroOccuIcon(row.heroType);
    this.nameLab.text = t(row.name);
  }
}
prefab(
  ExchangeStage,
  <node>
    <Sprite picture="images/kit/plinth" width={310} height={92} y={-14} />
    <Skeleton bind="light" path="spine/windows/fair/stand" y={-2} />
    <HeroFigure bind="shadow" scale={SIZE} />
    <Sprite bindNode="plus" picture={pictures.plus} width={92} height={92} y={120} />
    <node bindNode="hero">
      <HeroFigure bind="figure" scale={SIZE} />
      <Sprite picture={pictures.pill} width={270} height={54} y={-88}>
        <Sprite bind="occuIcon" width={44} height={44} x={-108} />
        <Heading bind="nameLab" size={25} width={190} height={38} x={20} />
      </Sprite>
      <StarRow bind="stars" y={-136} scale={1.3} />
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
  /** Stars on their way from one to the other. */
  trails!: Skeleton;
  prompt!: Node;
  offer!: Node;
  price!: Node;
  priceLab!: Label;
  /**
   * Ids of the chosen heroes, 0 for an empty place. Code that changes them must call initUI
   * afterwards, since nothing redraws by itself.
   */
  private heroes: [left: number, right: number] = [0, 0];
  private isBusy = false;

  protected override events() {
    return { [EventConst.EXCHANGE_HERO_OVER]: this.selHeroEnd };
  }

  override onOpen(): void {
    this.heroes = [0, 0];
    this.isBusy = false;
    this.initUI();
    // Drawn at once, because the first tick comes a second later and the label would have no text
    // until then.
    this.showTime();
    this.schedule(this.tick, 1);
  }

  private initUI(): void {
    this.stones.data = { type: DisplaceStone, num: 0 };
    this.left.heroId = this.heroes[0];
    this.right.heroId = this.heroes[1];
    this.drawOffer();
  }

  /**
   * Worked out anew at each reading, so it follows the current pair. It is meant for two chosen
   * heroes: drawOffer reads it after its check for readiness, and the button that leads to
   * onClickChange is hidden until then.
   */
  private get cost(): number {
    const [left, right] = this.heroes;
    return getCost(starsOf(left), starsOf(right));
  }

  private drawOffer(): void {
    const [left, right] = this.heroes;
    const isReady = left > 0 && right > 0;
    // One hero is enough for the arrow, while the offer needs both; until then the prompt takes
    // its place.
    this.arrow.active = left > 0 || right > 0;
    this.prompt.active = !isReady;
    this.offer.active = isReady;
    if (!isReady) return;
    const { cost } = this;
    // A free exchange hides the icon and number and leaves just the caption on the button.
    this.price.active = cost > 0;
    this.priceLab.text = formatNum(cost);
    // Red warns that the stones don't suffice: 20 held against a cost of 30 is red, 30 against 30
    // is white. The comparison matches the refusal in onClickChange.
    this.priceLab.node.color = DataProxy.getResourceCnt(DisplaceStone) < cost ? 0xff7979 : colors.white;
  }

  private tick(): void {
    // Stops at 0, so an expired event doesn't count into negative time.
    this.data.valid = Math.max(0, this.data.valid - 1);
    this.showTime();
  }

  private showTime(): void {
    this.timeLab.text = endsIn(this.data.valid, TimeLabelType.AllTimeNoSecond);
  }

  onClickSide(side: string) {
    // Another choice during the request or the animation would change the pair that celebrate is
    // about to read.
    if (this.isBusy) return false;
    const isLeft = side === 'left';
    const data = { isLeft, selHeroId: this.heroes[isLeft ? 0 : 1] };
    ViewManager._ins.showView(ViewType.HeroExchangeSelView, { data });
  }

  private selHeroEnd({ heroId, isLeft }: { heroId: number; isLeft: boolean }): void {
    // The picker hands back the isLeft it was opened with, which tells the place to fill. An id of
    // 0 would empty that place again.
    this.heroes[isLeft ? 0 : 1] = heroId;
    this.initUI();
  }

  onClickChange() {
    if (this.isBusy) return false;
    const [heroId1, heroId2] = this.heroes;
    const refuse = (key: TextKey) => {
      Toast.show(t(key));
    };
    // Equal stars are refused first, since the swap would change nothing; the lack of stones is
    // reported only for a pair that could be swapped.
    if (starsOf(heroId1) === starsOf(heroId2)) refuse('LK_ZH_10');
    else if (DataProxy.getResourceCnt(DisplaceStone) < this.cost) refuse('LK_ZH_9');
    else {
      // Nothing is posted yet. The request waits for the confirmation, which calls back into
      // exchange.
      const data = { heroId1, heroId2, changeFunc: () => this.exchange() };
      ViewManager._ins.showView(ViewType.HeroExchangeTipView, { data });
    }
  }

  private exchange(): void {
    const [h1, h2] = this.heroes;
    // Locked before the request leaves. A failure unlocks at once, whereas a success stays locked
    // until celebrate has finished.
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
    // Kept as locals for the end window, as the pair itself is emptied in the callback below.
    const [heroId1, heroId2] = this.heroes;
    const stages = [this.left.hero, this.right.hero];
    this.isBusy = true;
    this.trails.node.active = true;
    for (const hero of stages) vanish(hero, 0.3, { delay: VANISH_SECONDS });
    // Played once, not looped, so the callback marks the end of the show. It hides the trails,
    // opens the end window, restores the vanished hero nodes and clears the pair; initUI comes
    // last because it draws from that cleared pair.
    this.trails.play('show', false, () => {
      this.trails.node.active = false;
      ViewManager._ins.showView(ViewType.HeroExchangeEndView, { data: { heroId1, heroId2 } });
      stages.forEach(settle);
      this.heroes = [0, 0];
      this.isBusy = false;
      this.initUI();
    });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.HeroExchangeHelpView);
  }
}

/**
 * The side serves twice: as the binding it must match the fields left and right, and as the
 * button's parameter it reaches onClickSide, which compares it with "left".
 */
const Side = ({ side, x, shade }: { side: 'left' | 'right'; x: number; shade: number }) => (
  <node x={x}>
    <ExchangeStage bind={side} shade={shade} />
    <ComButton width={320} height={520} y={110} pressScale={1} onClick="onClickSide" parameter={side} />
  </node>
);

export default prefab(
  HeroExchangeView,
  <FullScreen title="LK_ZH_1" background="images/windows/weekAct/observatory" onClickHelp="onClickHelp">
    <Sprite picture={pictures.pill} width={440} height={48} left={20} top={124}>
      <Heading bind="timeLab" font="text" size={22} width={410} height={34} />
    </Sprite>
    <CoinPill bind="stones" right={20} top={122} />
    <node centerX={0} centerY={-210} width={10} height={10}>
      <Side side="left" x={-186} shade={303} />
      <Side side="right" x={186} shade={301} />
      <Band text="LK_ZH_4" size={23} width={220} height={58} x={-186} y={384} />
      <Sprite bindNode="arrow" picture="images/windows/weekAct/ui/lk/exchange" width={96} height={96} y={268} />
      <Skeleton bind="trails" path="spine/windows/fair/swap" y={170} active={false} />
    </node>
    <Panel kind="dialog" centerX={0} bottom={134} width={690} height={190}>
      <Words bindNode="prompt" text="LK_ZH_3" font="title" size={30} width={620} height={44} />
      <node bindNode="offer">
        <Words text="LK_ZH_2" size={24} width={630} height={36} y={50} color={colors.inkSoft} />
        <ComButton
          width={320}
          height={92}
          y={-28}
          onClick="onClickChange"
          with={<Sprite picture={pictures.button.confirm} />}
        >
          <Layout direction="row" width={300} height={60} y={4} spacing={12}>
            <Layout bindNode="price" direction="row" height={50} spacing={4} hug>
              <Sprite picture={paths.getItemIcon(DisplaceStone)} width={46} height={46} />
              <Heading bind="priceLab" size={28} />
            </Layout>
            <Heading text="LK_ZH_1" size={32} />
          </Layout>
        </ComButton>
      </node>
    </Panel>
  </FullScreen>,
);
