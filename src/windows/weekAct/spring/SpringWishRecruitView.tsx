/*
 * Shows the rewards of a wishing draw and offers to draw again at the same price. The page passes
 * in the first result with its level flags; for each repeat, again notes the level before the
 * request and take compares it with the level afterwards. Those flags then decide the tip, whether
 * another draw is offered, and what follows on closing: nothing, the choice of a new prize, or the
 * notice that the pool has started over.
 */
import { EventCenter } from '../../../base/EventCenter';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { prefab } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { isItemHero } from '../../../module/tools/items';
import { DrawShow, DrawShowLayout, type ShownDraw } from '../../recruit/DrawShow';
import { dealtCards } from '../../recruit/deal';
import { poolPrice, poolTip } from './carnival';

interface Wishes extends ShownDraw {
  /** The grand prize that was wished for. */
  wishType?: string;
  wishNum?: number;
  /** The pool has grown; from the top it starts over. */
  _isUp: boolean;
  _isReset: boolean;
}

/**
 * Looks at the type alone, so of several rows with the same type but different amounts the first
 * gives the quality. A type outside the pools gives undefined.
 */
const qualityOf = (type: string) =>
  DataCfg.springDrawPools.find(({ rewardType }) => rewardType === type)?.rewardQuality;

/** What the wishing pool has given. */
export class SpringWishRecruitView extends DrawShow<Wishes> {
  /**
   * Level before a repeated draw. It is set only in again, so the comparison in take means
   * something only after that.
   */
  private level = 0;

  protected coins = () => [ResourceType.Diamond, ResourceType.LuckyCoin];
  protected price = () => poolPrice(this.data.isTen);
  protected againText = () => (this.data.isTen ? 'CRSD_INFO_17' : 'CRSD_INFO_16');
  protected override tip = () => (this.data._isUp ? '' : poolTip());
  protected again = () => {
    this.level = GameData.SpringData.drawGrade;
    return {
      post: ServerMsg.spring_draw,
      body: { buyType: this.price().type, buy10: this.data.isTen },
      event: EventConst.SPRING_WISH_UPDATE_RWD,
    };
  };

  protected override take(answer: Parameters<DrawShow['take']>[0]): void {
    super.take(answer);
    const { drawGrade } = GameData.SpringData;
    // Written into the same data the window was opened with, so tip, endRewardShow and
    // onClickClose see the latest draw and not the first one.
    Object.assign(this.data, { _isUp: drawGrade !== this.level, _isReset: drawGrade === 1 });
  }

  protected override opened(): void {
    // Lets the page underneath catch up with the level, wish and remaining draws that the first
    // draw changed.
    EventCenter.dispatchEvent(EventConst.SPRING_WISH_UPDATE_RWD);
  }

  protected override cards() {
    const { wishType, wishNum } = this.data;
    return dealtCards({ ...this.data, isLimit: true }).map((card) => ({
      ...card,
      isBig: card.type === wishType && card.num === wishNum,
      quality: isItemHero(card.type) ? undefined : qualityOf(card.type),
    }));
  }

  /** There is no prize to wish for until one was chosen for the new level. */
  protected override endRewardShow(): void {
    super.endRewardShow();
    // Comes after the base class has finished, so that this decides the button's final state.
    // Hiding it also keeps the wish in the data valid, as repeats go on using the one from the
    // first draw.
    this.btnAgain.node.active = !this.data._isUp;
  }

  override onClickClose(): void {
    // Read before the base class closes the window, so the next step doesn't depend on what
    // closing does to the data.
    const { _isUp, _isReset } = this.data;
    super.onClickClose();
    if (!_isUp) return;
    // _isReset counts only past the check above. From level 3 to 4 the upgrade window opens; from
    // the top back to 1 the page gets the event and counts down its notice.
    if (_isReset) EventCenter.dispatchEvent(EventConst.SPRING_WISH_RESET);
    else ViewManager._ins.showView(ViewType.SpringWishUpgradeView);
  }
}

export default prefab(SpringWishRecruitView, <DrawShowLayout />);
