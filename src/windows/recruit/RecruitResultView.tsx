/*
 * Adapts the `DrawShow` window to the recruitment of heroes: the overrides name the currencies on
 * display, the price of another draw, and the message and events that go with it. Two facts in the
 * data steer them, whether the draw used the limited coin and whether it was tenfold.
 */
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Point, prefab } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { isVisiting, visitorId } from '../weekAct/limit/visit';
import { DrawShow, DrawShowLayout, type ShownDraw } from './DrawShow';
import { drawPrice } from './price';

export interface RecruitResultData extends ShownDraw {
  /** Currency of the limited recruitment. */
  useCoin?: string;
}

/** What a recruitment has brought. */
export class RecruitResultView extends DrawShow<RecruitResultData> {
  private get isLimit(): boolean {
    return this.data.useCoin === ResourceType.LimitRoll;
  }

  /**
   * These are functions, not values, so they follow the data that the view holds when they are
   * called.
   */
  protected coins = () => [ResourceType.Diamond, this.isLimit ? ResourceType.LimitRoll : ResourceType.RecruitRoll];
  protected price = () => drawPrice(this.data.isTen, this.isLimit);
  protected againText = () => (this.data.isTen ? 'UI_SUMMON_5' : 'UI_SUMMON_4');
  protected again = () => ({
    post: this.isLimit ? ServerMsg.summon_limit : ServerMsg.summon_senior,
    body: { buyType: drawPrice(this.data.isTen, this.isLimit).buyType, buy10: this.data.isTen },
    event: this.isLimit
      ? EventConst.REFRESH_LIMITRECRUITVIEW
      : [EventConst.RECRUIT_WISH_LIST_UPDATE_QUALITY, EventConst.RECRUIT_VIEW_UPDATE],
  });

  /** For whom the player drew may have left meanwhile. */
  private readonly visitor = visitorId();

  /**
   * Holds back only a limited draw, and only if the visit is no longer the one noted in `visitor`
   * when this view was created.
   */
  override onClickBtnAgain(): void {
    if (!this.isLimit || isVisiting(this.visitor)) super.onClickBtnAgain();
    else {
      Toast.show(t('UI_STANDARD_84'));
    }
  }

  /** The box of the recruit screen bursts where it floats. */
  protected override boxPlace(): Point | null {
    // Null while the recruit screen or its hero page is missing. Otherwise the point (0, `shiftY`)
    // of the box is turned into world coordinates, so it follows the floating.
    const box = ViewManager._ins.getViewComponent(ViewType.RecruitView)?.heroBox;
    return box ? box.toWorld({ x: 0, y: box.shiftY }) : null;
  }

  protected override opened(): void {
    EventCenter.dispatchEvent(EventConst.RECRUIT_WISH_LIST_UPDATE_QUALITY);
  }

  override onClose(): void {
    // A draw marked `isNormal` passes on no wish rate; for the others it is read at the moment of
    // closing.
    if (this.data.isNormal) return;
    EventCenter.dispatchEvent(
      EventConst.RECRUIT_WISH_NODE_SET_QUALITY,
      GameData.SummonData?.summonInfo?.wishListRate ?? '',
    );
  }
}

export default prefab(RecruitResultView, <DrawShowLayout />);
