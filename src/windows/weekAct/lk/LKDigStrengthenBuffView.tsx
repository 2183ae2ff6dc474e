/*
 * Confirms one upgrade of a buff: two cards show it now and one star higher, with the price
 * against the coins in hand. Price and star are read from the cave data whenever they are needed,
 * so the click checks the current state and not what was drawn. After the server agrees, the map,
 * the coin count and the animation are told by events, and both altar windows go away.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Dialog, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ELKDigMapValueType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { type BuffRecord, LKDigBuffItem } from './LKDigBuffItem';
import { starOf, starPrice } from './LKDigCtl';

/** One star more: the buff as it is and as it will be. */
export class LKDigStrengthenBuffView extends BaseView<BuffRecord> {
  now!: LKDigBuffItem;
  next!: LKDigBuffItem;
  costLab!: Label;
  haveLab!: Label;

  /**
   * The price belongs to the star the buff has now, the step from it to the next one. Where there
   * is no price it counts as 0.
   */
  private get price(): number {
    return starPrice(starOf(this.data.buffId)) ?? 0;
  }

  override onOpen(): void {
    const { buffId } = this.data;
    const { token } = GameData.lkDigData;
    this.now.data = { buffId };
    // The card on the right is given its star outright: a buff at star 2 is shown there with 3.
    this.next.data = { buffId, star: starOf(buffId) + 1 };
    this.costLab.text = formatNum(this.price);
    this.haveLab.text = `/${formatNum(token)}`;
    // Having exactly the price is enough; the colour warns only below it, the same limit as in
    // `onClickSure`.
    this.costLab.node.color = token < this.price ? colors.bad : colors.ink;
  }

  onClickSure(): void {
    const { buffId, pos } = this.data;
    const { token, hard } = GameData.lkDigData;
    if (token < this.price) {
      Toast.show(t('lk_rogue_strengthen_tips_2'));
      return;
    }
    // Taken before the post, as the answer may already have raised it; the animation event gets
    // the old star.
    const star = starOf(buffId);
    act(this, {
      post: ServerMsg.linkage_explore_enforce_buff,
      body: { pos, diff: hard, bid: buffId },
      then: () => {
        Toast.show(t('lk_rogue_strengthen_tips_1'));
        // `pos` is optional in the record, but whoever opens this view has to give it: the request
        // and this refresh both rely on it.
        EventCenter.dispatchEvent(EventConst.REFRESH_LKDIG_MAPCELL, pos!);
        EventCenter.dispatchEvent(EventConst.REFRESH_LKDIG_NUMVALUE, ELKDigMapValueType.token);
        // Must come before closing, since the animation is handed the node of the right card.
        EventCenter.dispatchEvent(EventConst.LKDIGVIEW_ANISELECTBUFF, { buffId, star, node: this.next.node });
        // The list behind was drawn with the old stars and coins, so it goes as well.
        ViewManager._ins.destroyView(ViewType.LKDigSelectStrengthenBuffView);
        this.close();
      },
    });
  }
}

export default prefab(
  LKDigStrengthenBuffView,
  <Dialog title="lk_rogue_strengthen_title" width={640} height={730}>
    <LKDigBuffItem bind="now" x={-156} y={72} />
    <Sprite picture="images/kit/arrow_right" width={56} height={66} y={72} />
    <LKDigBuffItem bind="next" x={156} y={72} />
    <Layout direction="row" width={400} height={44} y={-182} spacing={6}>
      <Sprite picture={paths.getLKDigCellIcon('coin')} width={40} height={40} />
      <Words bind="costLab" size={29} />
      <Words bind="haveLab" size={29} />
    </Layout>
    <TextButton text="UI_STANDARD_2" kind="neutral" width={230} x={-140} y={-270} onClick="onClickClose" />
    <TextButton text="lk_rogue_strengthen_button_1" width={230} x={140} y={-270} onClick="onClickSure" />
  </Dialog>,
);
