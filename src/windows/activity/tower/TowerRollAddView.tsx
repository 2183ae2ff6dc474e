import { BaseView } from '../../../base/BaseView';
import { CommonCoinNeedItem } from '../../../common/CommonCoinNeedItem';
import { CommonItem } from '../../../common/CommonItem';
import { Dialog, IconButton, Panel, TextButton, Words } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, prefab } from '../../../engine';
import { act } from '../../../manager/act';
import { hideTopCoinView, showTopCoinView } from '../../../manager/openers';
import { playClickSound } from '../../../manager/SoundManager';
import { t } from '../../../module/i18n/i18n';

/** Challenge scrolls for diamonds, as many as the player likes. */
export class TowerRollAddView extends BaseView {
  card!: CommonItem;
  ownedLab!: Label;
  countLab!: Label;
  price!: CommonCoinNeedItem;
  private count = 1;

  override onOpen(): void {
    showTopCoinView(ResourceType.Diamond);
    this.ownedLab.text = t('UI_STANDARD_66', DataProxy.getResourceCnt(ResourceType.TowerRoll));
    this.card.data = { type: ResourceType.TowerRoll };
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

export default prefab(
  TowerRollAddView,
  <Dialog title="UI_FUNCTION_10" width={580} spacing={18}>
    <CommonItem bind="card" />
    <Words bind="ownedLab" size={24} />
    <Layout direction="row" height={72} spacing={20} hug>
      <IconButton picture={pictures.minus} onClick="onClickBtnLess" isLockRepeat={false} />
      <Panel kind="inset" width={200} height={64}>
        <Words bind="countLab" size={32} width={180} height={50} />
      </Panel>
      <IconButton picture={pictures.plus} onClick="onClickBtnAdd" isLockRepeat={false} />
    </Layout>
    <CommonCoinNeedItem bind="price" shows="price" />
    <TextButton text="UI_STANDARD_67" kind="confirm" width={260} onClick="onClickBtnBuy" />
  </Dialog>,
);
