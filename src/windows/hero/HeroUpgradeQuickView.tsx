/*
 * Puts the present level, the level to be reached and the price before the player and asks him to
 * confirm. It works nothing out itself: levels, costs and the action come in the record of whoever
 * opens the window, and confirming runs that action and then closes.
 */
import { BaseView } from '../../base/BaseView';
import { CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { Dialog, Heading, TextButton, Words } from '../../common/kit';
import { transResObjToList } from '../../data/rewards';
import { type Label, Layout, prefab, Sprite } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';

export interface QuickLevelRecord {
  nowLv: number;
  nextLv: number;
  /**
   * Amounts by resource; null is taken as an empty table.
   */
  costs: Record<string, number> | null;
  callback: () => void;
}

/** Several levels at once: from where to where, and what it costs. */
export class HeroUpgradeQuickView extends BaseView<QuickLevelRecord> {
  nowLab!: Label;
  nextLab!: Label;
  costs!: BaseContent;

  override onOpen(): void {
    this.nowLab.text = t('UI_HERO_2', this.data.nowLv);
    this.nextLab.text = t('UI_HERO_2', this.data.nextLv);
    this.costs.setData(transResObjToList(this.data.costs ?? {}));
  }

  onClickBtnUpgrade(): void {
    // Runs while the window is still open and is not awaited, so the window closes without knowing
    // how the upgrade went.
    this.data.callback();
    this.close();
  }
}

/**
 * The neutral button goes to the inherited onClickClose, which leaves the callback alone.
 */
export default prefab(
  HeroUpgradeQuickView,
  <Dialog title="UI_HERO_39" width={600}>
    <Layout direction="row" width={520} height={70} spacing={24}>
      <Words bind="nowLab" font="title" size={32} />
      <Sprite picture="images/kit/arrow_right" width={48} height={40} />
      <Heading bind="nextLab" size={32} color={0x8dff6a} />
    </Layout>
    <Layout
      direction="row"
      width={520}
      height={56}
      spacing={36}
      with={<BaseContent bind="costs" item={CommonCoinNeedItem} />}
    />
    <Layout direction="row" height={92} spacing={28} width={520}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={220} onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" width={220} onClick="onClickBtnUpgrade" />
    </Layout>
  </Dialog>,
);
