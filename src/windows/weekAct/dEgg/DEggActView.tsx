/*
 * Runs the main page of a festival, with a coin display, a clock, a dragon and a scrolling column
 * of entry buttons. Opening starts the clock, draws the coin and the red dots, and then plays the
 * entrance. After that, resource and dot events redraw only their own part. Most entries carry the
 * name of the window they open, while the trial entry first asks the server for its data. The
 * background music follows the page as it is enabled and disabled.
 */
import { LivePart } from '../../../base/LivePart';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { Heading, RedDot, Scenery } from '../../../common/kit';
import { ScreenFit } from '../../../common/ScreenFit';
import { pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { MusicType, ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { Layout, Mask, type Node, prefab, ScrollView, Skeleton, Sprite, stage } from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager } from '../../../manager/SoundManager';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import type { TextKey } from '../../../module/i18n/TextKey';
import { arrive, grow, inTurn } from '../../../module/motion';
import type { EventPage } from '../../rotateActivity/events';
import { EndsIn } from '../EndsIn';
import { festivalLeft, isSignRed } from './festival';

/** The lunar festival's own page: five ways to celebrate. */
export class DEggActView extends LivePart implements EventPage {
  /**
   * This is the same check that `drawDots` uses for the sign entry, put on the class so that it
   * can be asked without an instance of the page.
   */
  static readonly isSignRed = isSignRed;
  coin!: CoinPill;
  title!: Node;
  clock!: EndsIn;
  dragon!: Node;
  scroll!: ScrollView;
  entries!: Node;
  trialRed!: Node;
  exchangeRed!: Node;
  giftRed!: Node;
  signRed!: Node;

  /**
   * Each event is tied to the one drawing it affects, so neither restarts the clock or replays the
   * entrance.
   */
  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.drawCoin, [EventConst.UPDATE_DOT]: this.drawDots };
  }

  override onEnable(): void {
    SoundManager._ins.changeBGM(MusicType.DEgg);
  }

  /**
   * Goes back to the main music whatever played before the page, so this must stay paired with
   * `onEnable`.
   */
  override onDisable(): void {
    SoundManager._ins.changeBGM(MusicType.Main);
  }

  onOpen(): void {
    // `festivalLeft` is handed over as a function, not as its result, so the clock can ask for the
    // time again as it runs.
    this.clock.count(festivalLeft);
    this.drawCoin();
    this.drawDots();
    this.enter();
  }

  /**
   * Only the dots are brought up to date here; the scroll position, the clock and the entrance are
   * left as they are.
   */
  renew(): void {
    this.drawDots();
  }

  private drawCoin(): void {
    this.coin.data = { type: ResourceType.Diamond, num: 0, isNeedAdd: true };
  }

  private drawDots(): void {
    const { instanceDot, exchangeDot, giftDot } = GameData.DEggData;
    // `!!` turns a missing or zero dot value into `false`, since `active` takes a boolean. The
    // sign dot differs from the other three: it is worked out by `isSignRed` instead of being read
    // from a dot field.
    this.trialRed.active = !!instanceDot;
    this.exchangeRed.active = !!exchangeDot;
    this.giftRed.active = !!giftDot;
    this.signRed.active = isSignRed();
  }

  /** The ways slide in, one after the other, under a dragon that has just arrived. */
  private enter(): void {
    // The list goes back to its start first, so the entries come in from the top even if the page
    // was left scrolled down.
    this.scroll.scrollToStart();
    inTurn(this.entries.children, 0.1, (entry, delay) => arrive(entry, { x: -stage.width }, 0.2, { delay }));
    // The title and the dragon share a delay of 0.1, and the clock waits 0.2, so it follows them.
    grow(this.title, 0.2, { delay: 0.1 });
    grow(this.clock.node, 0.2, { delay: 0.2 });
    grow(this.dragon, 0.3, { delay: 0.1 });
  }

  onClickEntry(window: string): void {
    // The name comes from an entry's `parameter` as a plain string, and the cast hides it from the
    // type check. A misspelt name compiles and gives `undefined` here, so each `parameter` must
    // match a key of `ViewType`.
    ViewManager._ins.showView(ViewType[window as keyof typeof ViewType]);
  }

  onClickBtnTrial(): void {
    // The trial window needs the server's answer as its `data`, so it is opened from `then` and
    // not directly at the tap.
    act(this, {
      get: ServerMsg.double_dan_instance_show,
      then: (data) => ViewManager._ins.showView(ViewType.DEggTrialView, { data }),
    });
  }
}

/**
 * Builds one entry button. `onClick` and `parameter` pass through `tap` to the `ComButton`
 * unchanged, and an entry without `red`, such as the wish one, gets no dot at all.
 */
const Entry = ({
  name,
  text,
  red,
  ...tap
}: {
  /**
   * Completes the picture path: `wish` gives `images/windows/weekAct/festival_wish`.
   */
  name: string;
  text: TextKey;
  /**
   * Must be the name of a `Node` field of the view, such as `trialRed`, because `drawDots`
   * switches the dot through that field.
   */
  red?: string;
  onClick: string;
  parameter?: string;
}) => (
  <ComButton width={690} height={176} pressScale={0.97} {...tap}>
    <Sprite picture={`images/windows/weekAct/festival_${name}`} width={690} height={176} />
    <Heading text={text} size={38} width={330} height={60} x={-150} align="left" />
    {!!red && <RedDot bindNode={red} right={4} top={0} />}
  </ComButton>
);

/**
 * The column is anchored at its top edge, so it grows downwards. Five entries of 176, four gaps of
 * 14 and the paddings of 8 and 20 add up to 964; what does not fit below 380 is reached by
 * scrolling.
 */
export default prefab(
  DEggActView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/weekAct/festival" />
    <node left={0} right={0} top={14} bottom={0} with={<ScreenFit />}>
      <CoinPill bind="coin" right={20} top={0} />
      <Sprite bindNode="title" picture={pictures.titlePlate} width={600} height={96} top={66} centerX={0}>
        <Heading text="activity_dan_name" size={38} width={500} height={62} y={4} />
      </Sprite>
      <Skeleton bindNode="dragon" path="spine/windows/dEgg/dragon" loop="loop" top={236} centerX={0} scale={0.86} />
      <EndsIn bind="clock" top={318} centerX={0} />
      <node left={0} right={0} top={380} bottom={0} with={[<ScrollView bind="scroll" />, <Mask />]}>
        <Layout
          bindNode="entries"
          name="content"
          direction="column"
          anchorY={1}
          width={690}
          spacing={14}
          paddingTop={8}
          paddingBottom={20}
          hug
        >
          <Entry name="wish" text="activity_dan_info_40" onClick="onClickEntry" parameter="DEggWishView" />
          <Entry name="trial" text="activity_dan_info_41" red="trialRed" onClick="onClickBtnTrial" />
          <Entry
            name="exchange"
            text="activity_dan_info_42"
            red="exchangeRed"
            onClick="onClickEntry"
            parameter="DEggExchangeView"
          />
          <Entry
            name="gift"
            text="activity_dan_info_54"
            red="giftRed"
            onClick="onClickEntry"
            parameter="DEggGiftView"
          />
          <Entry
            name="sign"
            text="activity_dan_info_53"
            red="signRed"
            onClick="onClickEntry"
            parameter="DEggSignView"
          />
        </Layout>
      </node>
    </node>
  </node>,
);
