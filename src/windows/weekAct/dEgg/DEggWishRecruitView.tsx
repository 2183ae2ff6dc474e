/*
 * Shows what a wish has brought and offers to wish again, by filling in the hooks of DrawShow with
 * the festival's coins, prices and request. isTen from the data decides the price, the button's
 * text and the request alike, so another wish has the same size as the last.
 */
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { prefab } from '../../../engine';
import { isItemHero } from '../../../module/tools/items';
import { DrawShow, DrawShowLayout, type ShownDraw } from '../../recruit/DrawShow';
import { dealtCards } from '../../recruit/deal';
import { wishPrice, wishTip } from './festival';

/**
 * The hero wished for when the draw was sent; the cards are marked against this one.
 */
interface Wishes extends ShownDraw {
  wishHero: number;
}

/** What the wishes have brought. */
export class DEggWishRecruitView extends DrawShow<Wishes> {
  protected coins = () => [ResourceType.Diamond, ResourceType.RuneStone];
  protected price = () => wishPrice(this.data.isTen);
  protected againText = () => (this.data.isTen ? 'activity_dan_info_13' : 'activity_dan_info_12');
  protected override tip = wishTip;
  /**
   * The price is asked for anew at each call, because a draw can use up the rune stones and the
   * next one may then cost diamonds.
   */
  protected again = () => ({
    post: ServerMsg.double_dan_draw,
    body: { buyType: this.price().type, buy10: this.data.isTen },
    event: EventConst.UPDATE_DEGG_WISH_RECRUIT_VIEW,
  });

  protected override cards() {
    // A card counts as a grand prize if both type and amount match; the same item in another
    // amount does not.
    const grand = DataProxy.getDoubleDanDrawsBig();
    return dealtCards({ ...this.data, isLimit: true }).map((card) => ({
      ...card,
      isWish: isItemHero(card.type) === this.data.wishHero,
      isBig: grand.some(({ rewardType, rewardNum }) => rewardType === card.type && rewardNum === card.num),
    }));
  }
}

export default prefab(DEggWishRecruitView, <DrawShowLayout />);
