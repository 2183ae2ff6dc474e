/*
 * Shows the hero wished for in the lotus, with the grand prizes around it, and sends single or
 * tenfold wishes. showHero switches between two states: without a hero the large button to choose
 * one, with a hero the draw buttons and the prizes. It runs on opening with the hero from
 * GameData, and again when the list view reports a saved choice. A draw opens the result view with
 * the server's rewards; drawCosts keeps prices and tip up to date after that and whenever
 * resources change.
 */
import { BaseView } from '../../../base/BaseView';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { HeroFigure } from '../../../common/HeroFigure';
import { FullScreen, Heading, TextButton } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { instantiate, Layout, type Node, prefab, RichText, Skeleton, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { grow } from '../../../module/motion';
import { DrawButton } from '../../recruit/DrawButton';
import { EndsIn } from '../EndsIn';
import { PrizeBubble } from '../PrizeBubble';
import { festivalLeft, wishPrice, wishTip } from './festival';

/**
 * The lotus skeleton must have a bone for each bubble, from node_0 to node_4.
 */
const BUBBLES = 5;

/** Wishes for the hero of one's dreams. */
export class DEggWishView extends BaseView {
  coin!: CoinPill;
  clock!: EndsIn;
  /** The lotus, open once there is a hero to stand in it; it carries the prizes. */
  lotus!: Skeleton;
  hero!: HeroFigure;
  chosen!: Node;
  empty!: Node;
  private bubbles: PrizeBubble[] = [];
  tip!: RichText;
  once!: DrawButton;
  ten!: DrawButton;

  /**
   * The result view sends the same recruit event when the player wishes again from there, so the
   * costs here follow those draws too.
   */
  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.drawCosts,
      [EventConst.UPDATE_DEGG_WISH_VIEW]: this.showHero,
      [EventConst.UPDATE_DEGG_WISH_RECRUIT_VIEW]: this.drawCosts,
    };
  }

  onLoad(): void {
    // Made once and hung on the bones, so that the bubbles move with the lotus; showHero later
    // changes just the prizes in them.
    this.bubbles = Array.from({ length: BUBBLES }, (_, i) => {
      const bubble = instantiate(PrizeBubble);
      this.lotus.boneNode(`node_${i}`).addChild(bubble.node);
      return bubble;
    });
  }

  override onOpen(): void {
    this.clock.count(festivalLeft);
    // The delay applies to opening; after a new choice the event passes the hero alone and the
    // delay is 0.
    this.showHero(GameData.DEggData.wishHero, 0.15);
  }

  private showHero(heroId: number, delay = 0): void {
    // Without a hero the list is empty, which clears the prize of each bubble. With three prizes,
    // the bubbles at index 3 and 4 get undefined.
    const prizes = heroId ? DataProxy.getDoubleDanDrawsBig() : [];
    this.bubbles.forEach((bubble, i) => {
      bubble.prize = prizes[i];
    });
    // The two halves of the page exclude each other: draw buttons with a hero, the large choose
    // button without.
    this.chosen.active = !!heroId;
    this.empty.active = !heroId;
    this.lotus.play(heroId ? 'loop' : 'loop2', true);
    this.hero.heroId = heroId;
    // The hero starts 0.1 after the given delay: at 0.25 on opening, at 0.1 after a new choice.
    // The empty state starts at the delay itself and grows from 0.6 of its size.
    if (heroId) grow(this.hero.node, 0.2, { delay: delay + 0.1 });
    else grow(this.empty, 0.2, { from: 0.6, delay });
    this.drawCosts();
  }

  /**
   * Redraws what depends on the player's resources and on drawFloor, the number in the tip.
   */
  private drawCosts(): void {
    this.coin.data = { type: ResourceType.RuneStone, num: 0 };
    this.tip.text = wishTip();
    // The two prices are worked out apart and may differ in currency. If ten wishes cost 10 rune
    // stones or 1700 diamonds, a player with 1 stone sees the single wish in stones and the ten in
    // diamonds.
    this.once.show(wishPrice(false));
    this.ten.show(wishPrice(true));
  }

  private draw(isTen: boolean): void {
    // Read before the request goes out, so the result is marked for the hero chosen at that
    // moment, whatever is chosen while the answer is on its way.
    const { wishHero } = GameData.DEggData;
    // From the same function that prices the buttons, so the currency sent is worked out by the
    // same rule as the one shown.
    const { type } = wishPrice(isTen);
    act(this, {
      post: ServerMsg.double_dan_draw,
      body: { buyType: type, buy10: isTen },
      event: EventConst.UPDATE_DEGG_WISH_RECRUIT_VIEW,
      // The result view gets isTen along with the rewards, as it needs the size of the draw to
      // offer the same again.
      done: ({ rewards }) =>
        ViewManager._ins.showView(ViewType.DEggWishRecruitView, {
          data: { isNormal: false, isTen, rewards, wishHero },
        }),
    });
  }

  /**
   * The layout names its handlers as text, so the two draw buttons have a method each and meet in
   * draw.
   */
  onClickOnce(): void {
    this.draw(false);
  }

  onClickTen(): void {
    this.draw(true);
  }

  onClickBtnChoose(): void {
    ViewManager._ins.showView(ViewType.DEggWishListView);
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.DEggWishHelpView);
  }

  onClickBtnRecord(): void {
    act(this, {
      get: ServerMsg.double_dan_draw_record,
      // reverse works in place, so a copy is turned round and the answer keeps its order. An
      // answer without records gives an empty list.
      then: ({ doubleDanDrawRecord = [] }) =>
        ViewManager._ins.showView(ViewType.RecruitRecordView, {
          data: { summonRecord: [...doubleDanDrawRecord].reverse() },
        }),
    });
  }
}

/**
 * The whole empty state is one button, so a tap on the plus sign or on the words leads to the list
 * just as the button in the chosen half does.
 */
export default prefab(
  DEggWishView,
  <FullScreen title="activity_dan_info_7" background="images/windows/weekAct/festival" onClickHelp="onClickBtnHelp">
    <CoinPill bind="coin" left={20} top={126} />
    <TextButton
      text="UI_SUMMON_34"
      kind="neutral"
      size={22}
      width={130}
      height={64}
      right={14}
      top={112}
      onClick="onClickBtnRecord"
    />
    <EndsIn bind="clock" top={192} centerX={0} />
    <node centerX={0} centerY={60} width={700} height={640}>
      <Skeleton bind="lotus" path="spine/windows/dEgg/wish" y={-196} />
      <HeroFigure bind="hero" y={-190} scale={0.98} />
      <ComButton bindNode="empty" width={420} height={480} onClick="onClickBtnChoose">
        <Sprite picture={pictures.plus} width={140} height={140} y={70} />
        <Heading text="activity_dan_info_8" size={28} width={520} height={44} y={-278} />
        <Sprite picture={pictures.button.primary} width={260} height={92} y={-354}>
          <Heading text="activity_dan_info_9" size={32} width={220} height={54} y={4} />
        </Sprite>
      </ComButton>
    </node>
    <node bindNode="chosen" left={0} right={0} bottom={130} height={330}>
      <TextButton
        text="activity_dan_info_10"
        kind="neutral"
        size={26}
        width={230}
        height={76}
        y={122}
        onClick="onClickBtnChoose"
      />
      <RichText bind="tip" fontSize={26} maxWidth={700} y={52} color={0xffffff} align="center" />
      <Layout direction="row" width={700} height={130} spacing={30} y={-50}>
        <DrawButton bind="once" kind="quiet" text="activity_dan_info_12" onDraw="onClickOnce" />
        <DrawButton bind="ten" text="activity_dan_info_13" onDraw="onClickTen" />
      </Layout>
    </node>
  </FullScreen>,
);
