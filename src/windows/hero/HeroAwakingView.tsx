/*
 * Previews a hero's next quality and, on confirmation, asks the server to raise it. Opening the
 * window fills two hero cards, their quality labels, the description, the attribute comparison and
 * the price from the data passed in. Confirming sends the hero's uuid; the follow-up then
 * announces the change, opens the result window with the record from before and after, and closes
 * this one.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { getHeroQualityStr, setHeroQualityLabel } from '../../common/attributes';
import { CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { CommonHero } from '../../common/CommonHero';
import { Dialog, Heading, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import type { Attrs, HeroRecord } from '../../data/state';
import type { HeroRow } from '../../data/tables';
import { type Label, Layout, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { AttributeChange } from './AttributeChange';

interface AwakingData {
  heroData: HeroRecord;
  heroCfg: HeroRow;
  propData: { before: Attrs; after: Attrs };
}

/** What the next quality brings and costs. */
export class HeroAwakingView extends BaseView<AwakingData> {
  now!: CommonHero;
  next!: CommonHero;
  nowLab!: Label;
  nextLab!: Label;
  des!: RichText;
  change!: AttributeChange;
  cost!: CommonCoinNeedItem;

  override onOpen(): void {
    const { heroData, heroCfg, propData } = this.data;
    const quality = heroData.q + 1;
    const { uuid, l, s, q } = heroData;
    // Both cards get fresh objects with the same uuid, level and stars, and only q differs. The
    // preview of the next quality therefore never touches the hero's own record.
    this.now.data = { uuid, l, s, q };
    this.next.data = { uuid, l, s, q: quality };
    setHeroQualityLabel(this.nowLab, heroData.q);
    setHeroQualityLabel(this.nextLab, quality);
    this.des.text = t('UI_HERO_31', `${t(heroCfg.name)}<br/>`, getHeroQualityStr(quality));
    this.change.show(propData.before, propData.after);
    // Costs are looked up by the quality to be reached: a hero at 3 asks for the costs of 4. Only
    // the first resource is shown, and without a cost entry the amount falls back to 0.
    const costs = DataProxy.getHeroQualityCosts(quality);
    this.cost.data = { type: costs?.resourceType[0] ?? '', num: costs?.resourceNum[0] ?? 0 };
  }

  onClickBtnAwaking(): void {
    const { heroData } = this.data;
    // A deep copy taken before the request, so the result window can compare against the old state
    // even if the record is changed in place meanwhile.
    const oldData = structuredClone(heroData);
    act(this, {
      post: ServerMsg.hero_quality,
      body: { h: heroData.uuid },
      then: () => {
        // Read again by uuid, since the record this window was opened with need not be the current
        // one.
        const nowData = DataProxy.getHeroDataById(heroData.uuid)!;
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id: heroData.uuid });
        ViewManager._ins.showView(ViewType.HeroStarUpView, { data: { oldData, nowData, winType: 2 } });
        this.close();
      },
    });
  }
}

export default prefab(
  HeroAwakingView,
  <Dialog title="UI_HERO_30" width={620} spacing={18}>
    <node width={500} height={220}>
      <CommonHero bind="now" x={-140} y={20} />
      <Heading bind="nowLab" size={28} x={-140} y={-88} />
      <Sprite picture="images/kit/arrow_right" width={60} height={50} y={20} />
      <Words text="UI_HERO_32" size={24} color={colors.inkSoft} y={-88} width={120} height={36} />
      <CommonHero bind="next" x={140} y={20} />
      <Heading bind="nextLab" size={28} x={140} y={-88} />
    </node>
    <RichText bind="des" fontSize={24} maxWidth={520} align="center" color={colors.ink} />
    <AttributeChange bind="change" />
    <CommonCoinNeedItem bind="cost" />
    <Layout direction="row" height={92} spacing={28} width={520}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={220} onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" width={220} onClick="onClickBtnAwaking" />
    </Layout>
  </Dialog>,
);
