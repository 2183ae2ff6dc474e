/*
 * Opens boxes whose content the player picks. Each reward cell reports its type through an event;
 * the view remembers it and rebuilds the list with that cell ticked. The button hands the choice
 * to `funcExchange` of the parent class, after a further question for the boxes in
 * `artifactBoxes`.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { AmountPicker } from '../../common/AmountPicker';
import type { RewardRecord } from '../../common/CommonItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, Panel, TextButton } from '../../common/kit';
import { isAwaited } from '../../data/awaited';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { getResourceName } from '../../data/rewards';
import { prefab } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { isItemArtifact } from '../../module/tools/items';
import { ItemInfoExchangeView } from './ItemInfoExchangeView';
import { ItemHead } from './ItemInfoView';

/** One of the things that a box holds. */
export class ItemInfoRewardItem extends BaseItem<RewardRecord> {
  card!: CommonRewardItem;

  override onData(): void {
    this.card.data = this.data;
  }

  onClickBtnItem() {
    // The ticked cell has `isClaimed` set, so tapping it again sends nothing, and a choice can be
    // changed but not taken back.
    if (this.data.isClaimed) return false;
    EventCenter.dispatchEvent(EventConst.BAG_ITEM_INFO_EXCHANGE_BOX_CHECK, this.data.type);
  }
}
prefab(
  ItemInfoRewardItem,
  <ComButton width={120} height={120} isLockRepeat={false} onClick="onClickBtnItem">
    <CommonRewardItem bind="card" />
  </ComButton>,
);

/** An artifact chosen from these is asked about once more. */
const artifactBoxes: readonly string[] = ['danArtBox', 'lkArtifactBox'];

/** Opens boxes of which the player chooses the content. */
export class ItemInfoExchangeBoxView extends ItemInfoExchangeView {
  list!: BaseList<RewardRecord>;
  /**
   * Type of the ticked thing, falsy while there is none.
   */
  private chosen = '';

  protected override events() {
    return { [EventConst.BAG_ITEM_INFO_EXCHANGE_BOX_CHECK]: this.checkItem };
  }

  override onOpen(): void {
    super.onOpen();
    this.chosen = '';
    this.list.setDataProvider(this.getBoxList(''));
  }

  /**
   * Amounts belong to goods by index, so they are paired before anything is filtered out. With
   * goods a, b, c and amounts 1, 2, 3, dropping b leaves c with 3; filtering first would give it
   * 2. Awaited goods are dropped unless the box sets `filterLinkedHero`.
   */
  private getBoxList(chosen: string): RewardRecord[] {
    const box = DataProxy.getBoxGoodsCfg(this.data.type);
    if (!box) return [];
    // The chosen one is ticked, as what was claimed is elsewhere.
    return box.boxGoods
      .map((type, i) => ({ type, num: box.basicsNum[i] ?? 0, isClaimed: type === chosen }))
      .filter(({ type }) => box.filterLinkedHero || !isAwaited(type));
  }

  private checkItem(type: string): void {
    if (type === this.chosen) return;
    this.chosen = type;
    this.list.refreshItems(this.getBoxList(type));
  }

  override onClickBtnExchange(): void {
    // Kept in a local, so that the confirmed exchange is for the thing the question named,
    // whatever is ticked by then. The amount is read from the picker only when `funcExchange`
    // runs.
    const { chosen } = this;
    if (!chosen) {
      Toast.show(t('UI_STANDARD_46'));
      return;
    }
    if (!artifactBoxes.includes(this.data.type)) {
      this.funcExchange(chosen);
      return;
    }
    // `isItemArtifact` yields the id of the hero the artifact belongs to, not just yes or no.
    const hero = DataProxy.getHeroCfgById(isItemArtifact(chosen));
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: t('activity_dan_info_52', hero ? t(hero.name) : '', getResourceName(chosen)),
        showCloseBtn: true,
        // The answer may come after this window is gone, hence the check of `isValid`.
        callback: () => this.isValid && this.funcExchange(chosen),
      },
    });
  }
}

/**
 * There is no description here, so `des` stays null and the base class skips its text.
 */
export default prefab(
  ItemInfoExchangeBoxView,
  <Dialog titleBind="titleLab" width={640} spacing={16}>
    <ItemHead />
    <Panel kind="inset" width={580} height={300}>
      <BaseList
        bind="list"
        item={ItemInfoRewardItem}
        layoutType="GIRD"
        spacingX={14}
        spacingY={14}
        left={20}
        top={16}
        bottom={16}
        width={570}
        height={290}
      />
    </Panel>
    <AmountPicker bind="picker" showsMax />
    <TextButton labelBind="btnLab" onClick="onClickBtnExchange" />
  </Dialog>,
);
