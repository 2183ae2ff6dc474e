/*
 * Covers missing hero fragments with universal ones and raises the hero's star in the same
 * request. onOpen shows the exchange from the data it was given. The button posts the hero alone,
 * without the amount; after the answer the new record is fetched, an update event goes out, the
 * star window gets both states and this one closes.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { CommonItem } from '../../common/CommonItem';
import { Dialog, TextButton } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import type { HeroRecord } from '../../data/state';
import { Layout, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';

/** Offers to fill up a hero's missing fragments with universal ones, and raises him at once. */
export class HeroFragmentExchangeView extends BaseView<{ heroData: HeroRecord; needFragment: number }> {
  cost!: CommonCoinNeedItem;
  card!: CommonItem;
  des!: RichText;

  override onOpen(): void {
    const { heroData, needFragment } = this.data;
    // Universal fragments are kept by quality, so the hero's initial quality picks the kind;
    // without one, 1 is used.
    const quality = DataProxy.getHeroInitQuality(heroData.uuid) ?? 1;
    // The exchange is one for one: 30 missing fragments cost 30 universal ones, and both sides
    // show the same number.
    this.cost.data = { type: `${ResourceType.ShareDebris}${quality}`, num: needFragment };
    this.card.data = { type: `${ResourceType.Fragment}${heroData.uuid}`, num: needFragment };
    this.des.text = t('UI_HERO_24', needFragment);
  }

  onClickBtnExchange(): void {
    const { heroData } = this.data;
    // Copied before the request, because the answer may be written into this same object;
    // HeroStarUpView is given the old values next to the new.
    const oldData = structuredClone(heroData);
    act(this, {
      post: ServerMsg.hero_star,
      body: { h: heroData.uuid },
      then: () => {
        const nowData = DataProxy.getHeroDataById(heroData.uuid)!;
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE);
        ViewManager._ins.showView(ViewType.HeroStarUpView, { data: { oldData, nowData, winType: 1 } });
        this.close();
      },
    });
  }
}

export default prefab(
  HeroFragmentExchangeView,
  <Dialog title="UI_HERO_23" width={600}>
    <Layout direction="row" width={480} height={130} spacing={30}>
      <CommonCoinNeedItem bind="cost" />
      <Sprite picture="images/kit/arrow_right" width={48} height={40} />
      <CommonItem bind="card" />
    </Layout>
    <RichText bind="des" fontSize={26} maxWidth={500} align="center" color={colors.ink} />
    <TextButton text="UI_STANDARD_12" onClick="onClickBtnExchange" />
  </Dialog>,
);
