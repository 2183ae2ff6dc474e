/*
 * Runs the page of the wishing pool, where a grand prize is chosen and draws are paid for, one or
 * ten at a time. Nearly everything shown depends on the stored wish, so refresh redraws the page
 * from shared game data on entry and whenever the update event arrives. A draw goes to the server,
 * and its answer opens the result window together with what changed about the level. That window
 * later reports back by events: one refreshes this page, the other starts the countdown shown
 * after the pool has started over.
 */
import { LivePart } from '../../../base/LivePart';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Band, Heading, IconButton, TextButton } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Sprite, stage, TouchStop } from '../../../engine';
import { act } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { arrive, bob, grow } from '../../../module/motion';
import { DrawButton } from '../../recruit/DrawButton';
import { tipText } from '../dEgg/festival';
import { PrizeBubble } from '../PrizeBubble';
import { carnivalDots, chosenPrize, poolLevel, poolPrice, poolTip } from './carnival';

/**
 * Both the first number of the countdown and the count of timer calls that follow it.
 */
const NOTICE_SECONDS = 3;

/**
 * Same as the height of the pool node in the layout below; change both together.
 */
const POOL_HEIGHT = 640;
/**
 * Height kept free for what stands above and below the pool. A stage 1460 high or more leaves the
 * pool at full size, while 1300 gives (1300 - 820) / 640 = 0.75.
 */
const ROOM_AROUND = 820;

/** Of the bubbles, in a bow over the pool. */
const places = [
  { x: -280, y: 60 },
  { x: -208, y: 226 },
  { x: 0, y: 296 },
  { x: 208, y: 226 },
  { x: 280, y: 60 },
];

/** The wishing pool: one prize of the player's choice is certain, and then the pool grows. */
export class SpringWishNode extends LivePart {
  /**
   * Borrowed from the shared dots, so it holds as long as no wish is stored.
   */
  static readonly isDot = carnivalDots.wish;
  levelLab!: Label;
  bubbles!: Node;
  pool!: Node;
  grand!: Node;
  prize!: CommonRewardItem;
  slot!: Node;
  chooseLab!: Label;
  chosen!: Node;
  tip!: RichText;
  once!: DrawButton;
  ten!: DrawButton;
  notice!: Node;
  noticeLab!: Label;

  protected override events() {
    // Refreshing and announcing are separate: after a reset the result window sends the second
    // event when it closes, whereas the first may come while it is still open.
    return { [EventConst.SPRING_WISH_UPDATE_RWD]: this.refresh, [EventConst.SPRING_WISH_RESET]: this.announceReset };
  }

  /** Low screens have a smaller pool, between the title and the buttons. */
  onLoad(): void {
    this.pool.scale = Math.min(1, (stage.height - ROOM_AROUND) / POOL_HEIGHT);
  }

  override onEnable(): void {
    // Leaving the page stops the countdown, so a notice left over from last time would otherwise
    // stay and go on blocking touches.
    this.notice.active = false;
    // Prizes are matched to bubbles by position. With fewer prizes than the five places, the
    // remaining bubbles get undefined and are not animated.
    const prizes = DataProxy.getSpringDrawPoolsShowList();
    this.bubbles.children.forEach((bubble, i) => {
      bubble.requireComponent(PrizeBubble).prize = prizes[i];
      if (!prizes[i]) return;
      grow(bubble, 0.3);
      // Height and delay vary with the index so that neighbours don't move in step: bubbles 0 to 4
      // bob by -10, -12, -14, -10 and -12, and the odd ones start 0.9 later.
      bob(bubble, -10 - (i % 3) * 2, 2, { delay: (i % 2) * 0.9 });
    });
    this.refresh();
    this.rise();
  }

  override onDisable(): void {
    // Ends the countdown of announceReset if the page is left before it has run out.
    this.unscheduleAll();
  }

  /** The grand prize comes up out of the water and floats above it. */
  private rise(): void {
    const { grand } = this;
    grow(grand, 0.3, { delay: 0.1 });
    // Bobbing waits for the end of the arrival because both move the same node; started together
    // they would compete for its position. The growth above shares the delay and duration, so the
    // prize reaches full size as it arrives.
    arrive(grand, { y: -50 }, 0.3, { delay: 0.1, onEnd: () => bob(grand, -14, 1.65) });
  }

  /**
   * A stored wish switches the whole page at once: the prize replaces the plus slot, the draw
   * buttons appear, the choose button changes its text and the tip tells of the draws instead of
   * asking for a choice. Without a wish the draw buttons stay hidden, so no draw can be started
   * from here.
   */
  private refresh(): void {
    const row = chosenPrize();
    this.levelLab.text = poolLevel();
    this.prize.node.active = !!row;
    this.slot.active = !row;
    this.chosen.active = !!row;
    setText(this.chooseLab, row ? 'CRSD_INFO_14' : 'CRSD_INFO_12');
    if (row) this.prize.data = { type: row.rewardType, num: row.rewardNum, canPreview: true };
    this.tip.text = row ? poolTip() : tipText(t('CRSD_INFO_11'));
    // Prices are set even while the buttons are hidden, so they are right as soon as a prize is
    // chosen.
    this.once.show(poolPrice(false));
    this.ten.show(poolPrice(true));
  }

  private draw(isTen: boolean): void {
    // The wish and the level are taken before the request, since the answer is handled when the
    // game data may already describe the next level. The result window needs the wish these
    // rewards were drawn with.
    const wish = chosenPrize();
    const { drawGrade } = GameData.SpringData;
    const { type } = poolPrice(isTen);
    act(this, {
      post: ServerMsg.spring_draw,
      body: { buyType: type, buy10: isTen },
      done: ({ rewards }) => {
        const now = GameData.SpringData.drawGrade;
        // Going from level 3 to 4 gives _isUp true and _isReset false; falling back to 1 gives
        // both true. A draw that stays on level 1 also sets _isReset, so that flag means a reset
        // only together with _isUp.
        const end = { _isUp: now !== drawGrade, _isReset: now === 1 };
        const data = { isNormal: false, isTen, rewards, wishType: wish?.rewardType, wishNum: wish?.rewardNum, ...end };
        ViewManager._ins.showView(ViewType.SpringWishRecruitView, { data });
      },
    });
  }

  onClickOnce(): void {
    this.draw(false);
  }

  onClickTen(): void {
    this.draw(true);
  }

  /**
   * The first call shows 3 at once, and the timer then brings 2, 1 and 0 a second apart.
   * Visibility is tested before the count goes down, so the notice hides on the call that reaches
   * 0.
   */
  private announceReset(): void {
    let left = NOTICE_SECONDS;
    const say = () => {
      this.notice.active = left > 0;
      this.noticeLab.text = `${t('CRSD_INFO_20')} (${left--})`;
    };
    say();
    this.schedule(say, 1, NOTICE_SECONDS);
  }

  /**
   * Serves several buttons, each passing a window's name from the layout. The name must be a key
   * of ViewType exactly as written there, because the cast keeps the compiler from checking it.
   */
  onClickOpen(window: string): void {
    ViewManager._ins.showView(ViewType[window as keyof typeof ViewType]);
  }

  onClickBtnRecord(): void {
    act(this, {
      get: ServerMsg.spring_draw_record,
      // An answer without records opens an empty list. The records are copied first because
      // reverse works in place and would reorder the array of the answer itself.
      then: ({ springDrawRecord = [] }) =>
        ViewManager._ins.showView(ViewType.RecruitRecordView, {
          data: { summonRecord: [...springDrawRecord].reverse(), _title: t('CRSD_INFO_47') },
        }),
    });
  }
}

/**
 * Order matters inside the pool: the grand prize lies between the back and front pictures, so it
 * seems to rise out of the water, and the bubbles come after both. The notice is last and fills
 * the page, so that it covers everything and its touch stop holds back the buttons below.
 */
export default prefab(
  SpringWishNode,
  <node>
    <Band bind="levelLab" size={30} width={420} height={76} top={10} centerX={0} />
    <IconButton picture={pictures.help} right={18} top={8} onClick="onClickOpen" parameter="SpringWishHelpView" />
    <TextButton
      text="UI_SUMMON_34"
      kind="neutral"
      size={22}
      width={130}
      height={64}
      left={16}
      top={12}
      onClick="onClickBtnRecord"
    />
    <TextButton
      text="JJC_INFO_24"
      kind="neutral"
      size={20}
      width={130}
      height={64}
      left={16}
      top={86}
      onClick="onClickOpen"
      parameter="SpringWishRewardView"
    />
    <node bindNode="pool" centerX={0} centerY={70} width={700} height={640}>
      <Rays width={700} height={700} opacity={120} y={10} />
      <Sprite picture="images/windows/weekAct/pool" width={680} height={290} y={-170} />
      <node bindNode="grand" y={-6}>
        <ComButton bindNode="slot" width={220} height={220} onClick="onClickOpen" parameter="SpringWishListView">
          <Sprite picture="images/windows/weekAct/bubble" width={220} height={220} />
          <Sprite picture={pictures.plus} width={96} height={96} />
        </ComButton>
        <CommonRewardItem bind="prize" scale={1.6} />
      </node>
      <Sprite picture="images/windows/weekAct/pool_front" width={680} height={290} y={-170} />
      <node bindNode="bubbles">
        {places.map((place) => (
          <PrizeBubble {...place} />
        ))}
      </node>
    </node>
    <node left={0} right={0} bottom={14} height={300}>
      <TextButton
        labelBind="chooseLab"
        kind="neutral"
        size={26}
        width={240}
        height={76}
        y={106}
        onClick="onClickOpen"
        parameter="SpringWishListView"
      />
      <RichText bind="tip" fontSize={25} maxWidth={720} y={42} color={0xffffff} align="center" />
      <Layout bindNode="chosen" direction="row" width={700} height={130} spacing={30} y={-60}>
        <DrawButton bind="once" kind="quiet" text="CRSD_INFO_16" onDraw="onClickOnce" />
        <DrawButton bind="ten" text="CRSD_INFO_17" onDraw="onClickTen" />
      </Layout>
    </node>
    <node bindNode="notice" left={0} right={0} top={0} bottom={0} active={false} with={<TouchStop />}>
      <Sprite picture={pictures.white} color={0x191036} opacity={200} left={0} right={0} top={0} bottom={0} />
      <Heading bind="noticeLab" size={32} width={620} height={120} fit="shrinkWrap" />
    </node>
  </node>,
);
