/*
 * Sells the pass and shows how long an owned one still runs. The time left is worked out at each
 * read; `tick` writes it once a second and calls `refreshUI` when the pass has started or run out
 * since the last drawing. `wasActive` holds the state that was drawn last. A purchase also sends
 * events to other parts of the game, whether or not this window is still open.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { dressButton } from '../../common/dressButton';
import { Dialog, Heading, IconButton, Panel, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors, pictures } from '../../common/theme';
import { openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { transResDataToList } from '../../data/rewards';
import { Layout, prefab, RichText, Sprite } from '../../engine';
import { hideTopCoinView, showStarDiamonds } from '../../manager/openers';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { formatTimeOnlyShowDay } from '../../module/tools/time';
import { getPrivilegeDesc } from './privileges';
import { dressPrice, shopBuy } from './ShopCtl';

/** A privilege of the pass. */
export class PlayCardItem extends BaseItem<{ id: number; num: number }> {
  des!: RichText;

  override onData(): void {
    this.des.text = getPrivilegeDesc(this.data.id, this.data.num);
  }
}
prefab(
  PlayCardItem,
  <Panel kind="row" width={276} height={96}>
    <RichText bind="des" fontSize={24} maxWidth={250} align="center" color={colors.ink} />
  </Panel>,
);

/** The pass that spares its owner all videos for a month. */
export class PlayCardView extends BaseView {
  timeLab!: RichText;
  lines!: BaseContent;
  rewards!: BaseContent;
  btn!: ComButton;
  /**
   * Null until the first drawing, and so equal to neither state.
   */
  private wasActive: boolean | null = null;

  override onOpen(): void {
    const { privilegeType, privilegeParameter } = this.row;
    // Types and parameters are paired by index, so the second array has to be at least as long as
    // the first.
    this.lines.setData(privilegeType.map((id, i) => ({ id, num: privilegeParameter[i]! })));
    this.schedule(this.tick, 1);
    // Draws at once, as the schedule is there for the changes that follow.
    this.refreshUI();
    showStarDiamonds(this);
  }

  override onClose(): void {
    hideTopCoinView(this);
    EventCenter.dispatchEvent(EventConst.REFRESH_TOPCOIN);
  }

  private get row() {
    // The window knows one pass, the first row of the table, and needs that row to exist.
    return DataCfg.shopPlayCards[0]!;
  }
  private get left(): number {
    return Countdown.left(openViewTimeType.shopPlayCardTime, GameData.ShopData.playCardRemainTime);
  }

  private tick(): void {
    this.timeLab.text = this.left > 0 ? t('CWK_INFO_7', formatTimeOnlyShowDay(this.left)) : t('CWK_INFO_2');
    // The comparison with 0 comes first, then the one with `wasActive`. When the time goes from 1
    // to 0, false meets true and the window is redrawn with the price back on the button.
    if (this.left > 0 !== this.wasActive) this.refreshUI();
  }

  private refreshUI(): void {
    const isActive = this.left > 0;
    // Has to be set before the call of `tick` below: with the old value there, `tick` would call
    // `refreshUI` again and the two would never end. If the time runs out between the two reads,
    // one more round settles it.
    this.wasActive = isActive;
    const { buyRewardType, buyRewardNum, productIdentifying } = this.row;
    // While the pass runs, its rewards are shown as claimed and the grey button takes the place of
    // the price, so a second pass is not offered.
    this.rewards.setData(
      transResDataToList(buyRewardType, buyRewardNum, true).map((card) => ({ ...card, isClaimed: isActive })),
    );
    if (isActive) dressButton(this.btn, 'grey', t('SC_ZL_INFO_16'), false);
    else dressPrice(this.btn, productIdentifying);
    this.tick();
  }

  onClickBuy(): void {
    // The events go out before the check of `isValid`, because other displays need the news even
    // when this window is gone.
    shopBuy(this.row.productIdentifying, () => {
      EventCenter.dispatchEvent(EventConst.REFRESH_PLAYCARDNODE);
      EventCenter.dispatchEvent(EventConst.REFRESH_VARIETYSHOPITEM);
      if (this.isValid) this.refreshUI();
    });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.PlayCardHelpView);
  }
}

export default prefab(
  PlayCardView,
  <Dialog title="CWK_INFO_1" width={660}>
    <Sprite picture="images/windows/shop/pass" width={600} height={240}>
      <Heading text="CWK_INFO_8" size={46} width={270} height={110} x={-150} y={20} align="left" fit="shrinkWrap" />
      <IconButton picture={pictures.help} onClick="onClickHelp" x={-258} y={-80} width={52} height={52} />
    </Sprite>
    <RichText bind="timeLab" fontSize={25} maxWidth={580} align="center" color={colors.ink} />
    <Words text="CWK_INFO_3" size={24} width={560} height={36} color={colors.inkSoft} />
    <Layout
      direction="row"
      width={600}
      height={100}
      spacing={14}
      with={<BaseContent bind="lines" item={PlayCardItem} />}
    />
    <Words text="CWK_INFO_4" size={24} width={560} height={36} color={colors.inkSoft} />
    <RewardStrip bind="rewards" />
    <TextButton bind="btn" kind="confirm" width={300} onClick="onClickBuy" />
  </Dialog>,
);
