/*
 * Lists the puzzles as cards and opens the one that is tapped. The cards carry only puzzle
 * numbers; each reads its lock, marks and finished rounds from GameData.lkPuzzleData, so setting
 * the list again is enough to redraw it. One timer in the view ticks every second and passes the
 * tick on to the cards for their countdown. LKPuzzleView sends LK_PUZZLE_VIEW_UPDATE when it is
 * left, which brings this list up to date.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { FullScreen, Heading, Panel, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { TimeLabelType } from '../../../module/tools/time';
import { endsIn } from '../EndsIn';
import { ROUNDS } from './fair';
import { colorBags, getCardImage, getCardName, getRemainLab, Mark, roundsOf } from './puzzles';

/** One of the six puzzles. */
export class LKPuzzleMainCardItem extends BaseItem<number> {
  picture!: Sprite;
  nameLab!: Label;
  countNode!: Node;
  countLab!: Label;
  newMark!: Node;
  rewardMark!: Node;
  lock!: Node;
  remainLab!: Label;
  waiting!: Node;

  /**
   * A card is in one of three states: unlocked, next in line, or further away. The next one is
   * grey but fully opaque and already named; those further away are dimmed to 90 of 255 and get a
   * placeholder name. Both marks need an unlocked puzzle.
   */
  override onData(): void {
    const { newTips = [], rewardTips = [] } = GameData.lkPuzzleData;
    const { isUnlock, isNext } = this;
    this.picture.picture = getCardImage(this.data);
    setGrey(this.picture.node, !isUnlock);
    this.picture.node.opacity = isUnlock || isNext ? 255 : 90;
    this.nameLab.text = isUnlock || isNext ? getCardName(this.data) : t('LK_PT_8');
    this.countNode.active = isUnlock;
    this.countLab.text = roundsOf(this.data).join('/');
    this.newMark.active = isUnlock && newTips.includes(this.data);
    this.rewardMark.active = isUnlock && rewardTips.includes(this.data);
    this.lock.active = !isUnlock;
    this.waiting.active = !isUnlock;
    this.tick();
  }

  /**
   * nextJigsaw is the lowest locked number: with 4, puzzles 1 to 3 are open, 4 is next and 5 is
   * further away. When it is empty or 0, every puzzle is open.
   */
  private get isUnlock(): boolean {
    const { nextJigsaw } = GameData.lkPuzzleData;
    return !nextJigsaw || nextJigsaw > this.data;
  }
  private get isNext(): boolean {
    return GameData.lkPuzzleData.nextJigsaw === this.data;
  }

  /**
   * Called by the view each second and by onData(), so a redrawn card does not wait for the next
   * tick to get its text.
   */
  tick(): void {
    this.remainLab.text = this.isNext ? getRemainLab() : t('LK_PT_38');
  }

  onClickCard(): void {
    // The first number is rounds finished, the second rounds allowed: 2 of 2 is refused, 1 of 2
    // opens. A locked card gets its own message, whatever its rounds are.
    const [done, allowed] = roundsOf(this.data);
    if (!this.isUnlock || done >= allowed) {
      Toast.show(t(this.isUnlock ? 'LK_PT_24' : 'LEADER_RANK_40'));
      return;
    }
    const open = () => ViewManager._ins.showView(ViewType.LKPuzzleView, { data: { timeNum: this.data } });
    // The mark doubles as state: without it there is nothing to report to the server, and the
    // puzzle opens at once.
    if (!this.newMark.active) {
      open();
      return;
    }
    // Hidden before the request, so that another tap does not post the same news again.
    this.newMark.active = false;
    act(this, { post: ServerMsg.linkage_jigsaw_new, body: { jigsawId: this.data }, then: open });
  }
}
// The result is not kept, because the list in the view's layout takes the class itself as its
// item.
prefab(
  LKPuzzleMainCardItem,
  <ComButton width={340} height={316} pressScale={0.97} onClick="onClickCard">
    <Panel kind="card" left={0} right={0} top={0} bottom={0} />
    <Sprite bind="picture" width={312} height={216} y={38} />
    <Sprite bindNode="lock" picture={pictures.lock} width={62} height={72} y={52} />
    <Sprite bindNode="waiting" picture={pictures.pill} width={280} height={46} y={-34}>
      <Heading bind="remainLab" font="text" size={23} width={256} height={34} />
    </Sprite>
    <Words bind="nameLab" font="title" size={25} width={210} height={38} x={-46} y={-112} align="left" />
    <Sprite bindNode="countNode" picture={pictures.pill} width={84} height={40} x={108} y={-112}>
      <Heading bind="countLab" font="text" size={23} width={72} height={34} color={colors.gold} />
    </Sprite>
    <Mark text="TJ_INFO_1" bind="newMark" x={-106} y={134} />
    <Mark text="CLUB_UI_7" bind="rewardMark" x={106} y={134} />
  </ComButton>,
);

/** The puzzles of the fair: a new one with every round. */
export class LKPuzzleMainView extends BaseView {
  bags!: BaseContent<{ type: string; num: number }>;
  endLab!: Label;
  cards!: BaseContent<number>;

  /**
   * Packs are redrawn apart from the cards, since a change of resources does not alter the
   * puzzles.
   */
  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.drawBags,
      [EventConst.LK_PUZZLE_UPDATE_NEXT_UNLOCK]: this.refresh,
      [EventConst.LK_PUZZLE_VIEW_UPDATE]: this.refresh,
    };
  }

  /**
   * The cards have to exist before the first tick(), which walks through the list's items.
   */
  override onOpen(): void {
    this.draw();
    this.drawBags();
    this.tick();
    this.schedule(this.tick, 1);
  }

  /** With `anew`, the server is asked first. */
  private refresh(anew?: boolean): void {
    // LKPuzzleView sends false here, so its changes are redrawn from the data at hand without a
    // request.
    if (anew) act(this, { get: ServerMsg.linkage_jigsaw_show, quiet: true, then: () => this.draw() });
    else this.draw();
  }

  private draw(): void {
    // Puzzles are numbered from 1, and these numbers serve as jigsawId in requests.
    this.cards.setData(Array.from({ length: ROUNDS }, (_, i) => i + 1));
  }

  /**
   * Covers the kinds in colorBags; the puzzle's own list adds the universal pack to them.
   */
  private drawBags(): void {
    this.bags.setData(colorBags.map((type) => ({ type, num: 0 })));
  }

  private tick(): void {
    const { linkage } = GameData.linkageData;
    // The end is shown in the last round only. Missing linkage data counts as not last, which
    // keeps linkage.valid from being read on nothing.
    const isLast = linkage?.round === ROUNDS;
    this.endLab.text = isLast ? endsIn(linkage.valid, TimeLabelType.AllTimeNoSecond) : '';
    for (const card of this.cards._items) (card as LKPuzzleMainCardItem).tick();
  }
}

export default prefab(
  LKPuzzleMainView,
  <FullScreen title="LK_PT_1" background="images/windows/weekAct/hall">
    <Layout
      direction="row"
      top={124}
      right={20}
      width={700}
      height={54}
      spacing={12}
      justify="end"
      with={<BaseContent bind="bags" item={CoinPill} />}
    />
    <Heading bind="endLab" font="text" size={23} left={26} top={134} width={320} height={34} align="left" />
    <node centerX={0} centerY={-20} width={710} height={990}>
      <Layout
        direction="grid"
        width={710}
        height={990}
        spacing={16}
        lineSpacing={14}
        with={<BaseContent bind="cards" item={LKPuzzleMainCardItem} />}
      />
    </node>
  </FullScreen>,
);
