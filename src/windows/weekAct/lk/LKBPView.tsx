/*
 * Shows the round's passport: level, progress, remaining time, the next big reward and the list of
 * levels, with ways to claim, buy and see the tasks. Everything is drawn from the one passport in
 * data; a new one arrives through LK_UPDATE_BP_VIEW and goes through refresh, which redraws list
 * and header together. Buying points runs from a row through buyPoints and payPoints, and refresh
 * then decides through followQuestion whether the open question is reworded or closed.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { flyNumber } from '../../../common/CommonFlyNumber';
import { CommonItem } from '../../../common/CommonItem';
import { FullScreen, Gauge, Heading, RedDot, TextButton } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import type { Passport } from '../../../data/records';
import { getResourceName } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, type ProgressBar, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import type { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { TimeLabelType } from '../../../module/tools/time';
import { endsIn } from '../EndsIn';
import { getLKBPTitle } from './fair';
import { canClaim, isReached, LKBPItem, lackOf, type PassRow } from './LKBPItem';

/** The round's guidebook: levels that tasks fill, with a free and a deluxe reward each. */
export class LKBPView extends BaseView<{ passport: Passport }> {
  banner!: Sprite;
  titleLab!: Label;
  book!: Sprite;
  lvLab!: Label;
  bar!: ProgressBar;
  barLab!: Label;
  remainLab!: Label;
  bigNode!: Node;
  bigCard!: CommonItem;
  bigLab!: Label;
  bigName!: Label;
  btnBuy!: Node;
  btnGot!: ComButton;
  taskDot!: Node;
  coin!: CoinPill;
  list!: BaseList<PassRow>;
  /** The player is being asked whether he buys the missing points. */
  private isAsking = false;

  /**
   * LK_UPDATE_BP_VIEW may come with a passport, as from payPoints, or without one, as from a
   * claimed task; refresh handles both.
   */
  protected override events() {
    return {
      [EventConst.LK_UPDATE_BP_VIEW]: this.refresh,
      [EventConst.EVENTS_RENEWED]: this.refresh,
      [EventConst.LK_UPDATE_BP_VIEW_ADD_SCORE]: this.scoreAdded,
      [EventConst.UPDATE_DOT]: this.updateDot,
      [EventConst.UPDATE_RESOURCE]: this.drawCoin,
    };
  }

  override onOpen(): void {
    const { passport } = this.data;
    if (passport.show) {
      // Cleared on the record itself, so opening the guidebook again with the same passport
      // doesn't bring up the display view a second time.
      passport.show = 0;
      ViewManager._ins.showView(ViewType.LKBPDisplayView);
    }
    const { rows } = this;
    this.list.setDataProvider(rows);
    // Starts one row before the first open one, so that the level before it is in reach too. With
    // levels 1 to 10, pLvl 5 and nothing to claim, firstOpen gives index 4 and the list scrolls to
    // index 3.
    this.list.scrollToIndex(this.firstOpen(rows) - 1);
    this.draw();
    this.schedule(this.tick, 1);
    // The schedule fires only after a second, so the time is written once right away.
    this.showTime();
  }

  override onClose(): void {
    EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_VIEW);
  }

  /**
   * Builds new row objects on each access, each with the current passport. The spread copies the
   * config row, so the shared table isn't changed. Whoever needs the rows more than once in a
   * method should keep them in a local, as onOpen and draw do.
   */
  private get rows(): PassRow[] {
    const { passport } = this.data;
    const rows = DataProxy.getLKBpRewardsByTimeNum(passport.round);
    // The arrow function keeps this bound to the view when a list item calls it.
    const buyPoints = () => this.buyPoints();
    return rows.map((row, i) => ({ ...row, passport, isLast: i === rows.length - 1, buyPoints }));
  }

  /** The first level that waits for something, or that is worked on. */
  private firstOpen(rows: PassRow[]): number {
    // Index 0 is skipped, so a match is at least 1 and the step back in onOpen stays within the
    // list. If no row matches, the last one is taken.
    const index = rows.findIndex((row, i) => i > 0 && (row.level >= this.data.passport.pLvl || canClaim(row)));
    return index < 0 ? rows.length - 1 : index;
  }

  private draw(): void {
    const { pLvl, pProgress, pBuy, round } = this.data.passport;
    const [gained, need] = pProgress;
    const { rows } = this;
    this.banner.picture = `images/windows/weekAct/banner_bp${round}`;
    this.titleLab.text = getLKBPTitle(round);
    this.book.picture = `images/windows/weekAct/ui/lk/icon_bp${round}`;
    this.lvLab.text = pLvl;
    // A need of 0 would mean dividing by zero, so the bar is shown full instead. 30 of 120 gives
    // 0.25.
    this.bar.progress = need ? gained / need : 1;
    this.barLab.text = `${gained}/${need}`;
    this.btnBuy.active = !pBuy;
    // Grey is only the look; onClickBtnBpGot makes the same test again before it sends anything.
    setGrey(this.btnGot.node, !rows.some(canClaim));
    // The nearest marked level still ahead, provided the rows come in rising order of level. When
    // there is none, the whole preview is hidden and its labels keep their old content.
    const big = rows.find((row) => row.identification && !isReached(row) && row.level >= pLvl);
    this.bigNode.active = !!big;
    if (big) {
      const type = big.freeRewardType[0]!;
      this.bigCard.data = { type, num: big.freeRewardNum[0] };
      this.bigLab.text = t('LK_TXMS_INFO_9', big.level);
      this.bigName.text = getResourceName(type);
    }
    this.drawCoin();
    this.updateDot();
  }

  /**
   * With a passport it stores and draws it. Without one it asks the server and comes back here
   * with the answer; until then the list and header are redrawn from the passport at hand.
   */
  private refresh(passport?: Passport): void {
    if (passport) {
      // Compared before data is replaced, since afterwards the old round is gone. followQuestion
      // must come after the replacement, because the question's text is worked out from the new
      // passport.
      const isSame = passport.round === this.data.passport.round;
      this.data = { passport };
      this.followQuestion(isSame);
    } else {
      act(this, { post: ServerMsg.linkage_pass_show, then: (answer) => this.refresh(answer.passport), quiet: true });
    }
    this.list.refreshItems(this.rows);
    this.draw();
  }

  // Points for diamonds

  private get question(): string {
    // Price and points in the text both come from the current lack: with 40 points missing and a
    // cost of 2 diamonds a point, it names 80 diamonds and 40 points.
    const lack = lackOf(this.data.passport);
    return t('LK_TXMS_INFO_8', lack * DataCfg.constConfig.scoreCostDiamond, lack);
  }

  private buyPoints(): void {
    this.isAsking = true;
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: this.question,
        showCloseBtn: true,
        hideGray: true,
        isNotClose: true,
        // Paying leaves isAsking set, so the refresh after the purchase can reword the question
        // for the next level. Only closing it, or followQuestion, ends the asking.
        callback: () => this.payPoints(),
        closeCallBack: () => {
          this.isAsking = false;
        },
      },
    });
  }

  private payPoints(): void {
    // Taken before the request. By the time the number flies, the handler of LK_UPDATE_BP_VIEW has
    // put in the new passport, and lackOf would give the points of the next level instead of those
    // bought.
    const lack = lackOf(this.data.passport);
    act(this, {
      post: ServerMsg.linkage_buy_score,
      then: ({ passport }) => {
        Toast.show(t('UI_STANDARD_71'));
        // The passport goes first, so the bar already shows the new state when the bought points
        // fly from it.
        EventCenter.dispatchEvent(EventConst.LK_UPDATE_BP_VIEW, passport);
        EventCenter.dispatchEvent(EventConst.LK_UPDATE_BP_VIEW_ADD_SCORE, lack);
      },
      // Nobody knows what the next points would be.
      fail: (envelope) => envelope || this.followQuestion(false),
    });
  }

  /** It stays for the next level, until there is none; and it never asks for another round than it names. */
  private followQuestion(isSameRound: boolean): void {
    // CommonTipView is found by its type alone. Without this check a refresh would close or reword
    // a tip that was opened for something else.
    if (!this.isAsking) return;
    const { passport } = this.data;
    // The question stays only for the same round, while passport.buy is set and points are still
    // missing. If 40 were bought and the next level lacks 60, it now asks for 60; with a lack of 0
    // it closes.
    if (isSameRound && passport.buy && lackOf(passport) > 0) {
      ViewManager._ins.getViewComponent(ViewType.CommonTipView)?.updateDes(this.question);
      return;
    }
    this.isAsking = false;
    ViewManager._ins.destroyView(ViewType.CommonTipView);
  }

  private scoreAdded(score: number): void {
    flyNumber(this.bar.node, paths.getItemIcon(ResourceType.PassCheckScore), `+${score}`);
  }

  private drawCoin(): void {
    this.coin.data = { type: ResourceType.Diamond, num: 0, isNeedAdd: true };
  }

  private updateDot(): void {
    // Reads the mark that LKBPTaskItem stores when a claim's answer brings a new one.
    this.taskDot.active = !!GameData.linkageData.taskDot;
  }

  private tick(): void {
    const { passport } = this.data;
    // Counts down on the passport itself and stops at 0, so the time never turns negative. A fresh
    // passport from the server replaces the count.
    if (passport.valid > 0) passport.valid--;
    this.showTime();
  }

  private showTime(): void {
    this.remainLab.text = endsIn(this.data.passport.valid, TimeLabelType.AllTimeNoSecond);
  }

  onClickBtnBpGot() {
    // With nothing to claim it returns false and sends no request.
    if (!this.rows.some(canClaim)) return false;
    // The answer's passport takes the same way as after a purchase, through the event to refresh,
    // so list, button and big reward change together.
    const done = ({ passport }: { passport: Passport }) =>
      EventCenter.dispatchEvent(EventConst.LK_UPDATE_BP_VIEW, passport);
    act(this, { post: ServerMsg.linkage_pass_got_all, reward: true, done });
  }

  onClickBtnBpBuy(): void {
    ViewManager._ins.showView(ViewType.LKBPBuyView, { data: { timeNum: this.data.passport.round } });
  }

  onClickBtnBpTask(): void {
    act(this, {
      post: ServerMsg.linkage_task_show,
      // The task view opens only once the answer is there, because its onOpen reads the task list
      // from data at once.
      then: (data) => ViewManager._ins.showView(ViewType.LKBPTaskView, { data }),
    });
  }
}

export default prefab(
  LKBPView,
  <FullScreen titleBind="titleLab" background="images/windows/shop/background_fair">
    <Sprite bind="banner" width={710} height={250} top={118} centerX={0}>
      <Sprite picture={pictures.pill} width={400} height={44} x={-140} y={92}>
        <Heading bind="remainLab" font="text" size={22} width={370} height={32} />
      </Sprite>
      <CoinPill bind="coin" right={14} top={8} />
      <Sprite bind="book" width={84} height={84} x={-290} y={22}>
        <Heading bind="lvLab" size={34} width={72} height={46} y={-4} color={colors.gold} />
      </Sprite>
      <Gauge bind="bar" width={330} height={34} x={-64} y={22} tint={0xffb42e}>
        <Heading bind="barLab" font="text" size={21} width={260} height={30} />
      </Gauge>
      <node bindNode="bigNode" x={-180} y={-68}>
        <CommonItem bind="bigCard" x={-110} scale={0.66} />
        <Heading
          text="LK_TXMS_INFO_35"
          size={21}
          width={260}
          height={30}
          x={80}
          y={42}
          align="left"
          color={colors.gold}
        />
        <Heading bind="bigLab" size={22} width={260} height={32} x={80} y={14} align="left" />
        <Heading bind="bigName" font="text" size={20} width={260} height={30} x={80} y={-16} align="left" />
      </node>
    </Sprite>
    <node
      left={22}
      right={22}
      top={380}
      bottom={126}
      with={<BaseList bind="list" item={LKBPItem} spacing={0} top={6} bottom={16} />}
    />
    <TextButton
      bindNode="btnBuy"
      text="LK_TXMS_INFO_5"
      kind="confirm"
      width={224}
      size={21}
      right={398}
      bottom={20}
      onClick="onClickBtnBpBuy"
    />
    <TextButton
      text="LK_TXMS_INFO_1"
      kind="neutral"
      size={27}
      width={180}
      right={210}
      bottom={20}
      onClick="onClickBtnBpTask"
    >
      <RedDot bindNode="taskDot" />
    </TextButton>
    <TextButton bind="btnGot" text="CLUB_UI_7" size={27} width={180} right={22} bottom={20} onClick="onClickBtnBpGot" />
  </FullScreen>,
);
