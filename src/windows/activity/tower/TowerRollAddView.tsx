import { BaseView } from '../../../base/BaseView';
import type { CommonCoinNeedItem } from '../../../common/CommonCoinNeedItem';
import type { CommonItem } from '../../../common/CommonItem';
import { PurchaseLayout } from '../../../common/ResourceAddView';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { ResourceType } from '../../../data/GameEnum';
import { getResourceName } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, prefab } from '../../../engine';
import { act } from '../../../manager/act';
import { hideTopCoinView, showTopCoinView } from '../../../manager/openers';
import { playClickSound } from '../../../manager/SoundManager';
import { t } from '../../../module/i18n/i18n';

/** Challenge scrolls for diamonds, as many as the player likes. */
export class TowerRollAddView extends BaseView {
  card!: CommonItem;
  nameLab!: Label;
  ownedLab!: Label;
  countLab!: Label;
  price!: CommonCoinNeedItem;
  private count = 1;

  override onOpen(): void {
    showTopCoinView(ResourceType.Diamond);
    this.ownedLab.text = t('UI_STANDARD_66', DataProxy.getResourceCnt(ResourceType.TowerRoll));
    this.card.data = { type: ResourceType.TowerRoll };
    this.nameLab.text = getResourceName(ResourceType.TowerRoll);
    this.setBuyCnt(1);
  }

  override onClose(): void {
    hideTopCoinView();
  }

  setBuyCnt(count: number): void {
    this.count = Math.max(1, count);
    this.countLab.text = this.count;
    this.price.data = { type: ResourceType.Diamond, num: DataCfg.constConfig.towerNumDiamond * this.count };
  }

  onClickBtnAdd(): void {
    playClickSound();
    this.setBuyCnt(this.count + 1);
  }

  onClickBtnLess(): void {
    playClickSound();
    this.setBuyCnt(this.count - 1);
  }

  onClickBtnBuy(): void {
    playClickSound();
    act(this, {
      post: ServerMsg.tower_buy_cnt,
      body: { cnt: this.count },
      reward: true,
      then: () => this.close(),
    });
  }
}

export default prefab(TowerRollAddView, <PurchaseLayout title="UI_FUNCTION_10" />);
