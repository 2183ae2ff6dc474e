/*
 * Shows a card with its benefits, its daily rewards and a single button that buys the card, claims
 * the day's gift or reports that it was claimed. Two flags in GameData.ShopData, welfareBuy and
 * welfareDailyGot, decide which. refreshUI draws the whole page from them and from the first
 * welfare row, and onClickBtn tests them in the same order, so a click does what the button says.
 * Purchase and claim both lead back to refreshUI.
 */
import { BaseItem } from '../../base/BaseItem';
import { dressButton } from '../../common/dressButton';
import { Band, Heading, Panel, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, type Label, Layout, Mask, type Node, prefab, RichText, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import type { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatNum } from '../../module/tools/numbers';
import { Patrol } from './Patrol';
import { getPrivilegeDesc } from './privileges';
import { dressPrice, openWelfareBuyView } from './ShopCtl';

/** A benefit of the card. */
export class WelfareItem extends BaseItem<{ id: number; num: number }> {
  mark!: Sprite;
  des!: RichText;

  /**
   * The purchase is read from ShopData and isn't part of the item's data, so the lock turns into a
   * check mark only when the list is set again. refreshUI does that on each run.
   */
  override onData(): void {
    this.mark.picture = GameData.ShopData.welfareBuy ? pictures.checkMark : pictures.lock;
    this.des.text = getPrivilegeDesc(this.data.id, this.data.num);
  }
}
prefab(
  WelfareItem,
  <Panel kind="row" width={320} height={92}>
    <Sprite bind="mark" width={42} height={42} x={-128} />
    <RichText bind="des" fontSize={23} maxWidth={240} x={26} align="center" color={colors.ink} />
  </Panel>,
);

/** A card that is bought once and then gives something every day. */
export class WelfareView extends Component {
  /**
   * Shown until the card is bought, with the amount from welfarePrestige; afterwards activated
   * takes its place.
   */
  saved!: Node;
  savedLab!: Label;
  activated!: Node;
  desLab!: Label;
  benefits!: BaseContent;
  rewards!: BaseContent;
  btn!: ComButton;

  /**
   * The view listens to no events of its own: refreshUI runs from here and from the two callbacks
   * in onClickBtn.
   */
  onOpen(): void {
    this.refreshUI();
  }

  /**
   * Only the first row of the table is used, and it must exist.
   */
  private get row() {
    return DataCfg.shopWelfares[0]!;
  }

  private refreshUI(): void {
    const { welfareBuy, welfareDailyGot, welfarePrestige } = GameData.ShopData;
    const { row } = this;
    // privilegeType and showParameter are parallel arrays, paired by index, so each type needs a
    // parameter at the same place.
    this.benefits.setData(row.privilegeType.map((id, i) => ({ id, num: row.showParameter[i]! })));
    // Needs both flags, so without the card nothing looks claimed, whatever welfareDailyGot says.
    const isClaimed = !!welfareBuy && !!welfareDailyGot;
    // The day's rewards are claimed together, so each card gets the same mark. Spreading adds it
    // to a copy.
    this.rewards.setData(
      transResDataToList(row.dayRewardType, row.dayRewardNum, true).map((card) => ({ ...card, isClaimed })),
    );
    this.saved.active = !welfareBuy;
    this.savedLab.text = formatNum(welfarePrestige);
    this.activated.active = !!welfareBuy;
    setText(this.desLab, welfareBuy ? 'SC_ZS_INFO_10' : 'SC_ZS_INFO_3');
    if (!welfareBuy) dressPrice(this.btn, row.productIdentifying);
    else dressButton(this.btn, 'primary', t(welfareDailyGot ? 'UI_STANDARD_60' : 'UI_STANDARD_59'));
    // Runs with false as well, which takes the grey away again once welfareDailyGot is cleared.
    setGrey(this.btn.node, isClaimed);
  }

  /**
   * The purchase is tested first: without the card, welfareDailyGot has no say and the click leads
   * to buying.
   */
  onClickBtn(): void {
    const { welfareBuy, welfareDailyGot } = GameData.ShopData;
    // The purchase may finish after the page is gone; isValid then stops the callback before it
    // touches destroyed nodes.
    if (!welfareBuy) openWelfareBuyView(() => this.isValid && this.refreshUI());
    else if (welfareDailyGot) Toast.show(t('UI_STANDARD_60'));
    else act(this, { post: ServerMsg.shop_welfare_reward, reward: true, then: () => this.refreshUI() });
  }
}

/**
 * The scene ends 470 above the bottom, while the panel reaches up to 478 and is drawn later, so
 * the panel covers the lowest 8 of the scene and no gap shows. The mask cuts off what the large
 * pictures have beyond that area.
 */
export default prefab(
  WelfareView,
  <node left={0} right={0} top={0} bottom={0}>
    <node left={0} right={0} top={0} bottom={470} with={<Mask />}>
      <Sprite picture="images/windows/shop/patrol" width={860} height={1078} centerX={0} bottom={0} />
      <node centerX={0} bottom={292}>
        <Patrol />
      </node>
      <Sprite picture="images/windows/shop/loot" width={420} height={190} centerX={0} bottom={84} />
      <Heading text="SC_ZS_INFO_1" size={50} width={640} height={70} centerX={0} top={16} />
      <Sprite bindNode="saved" picture={pictures.pill} width={520} height={60} centerX={0} bottom={18}>
        <Layout direction="row" width={500} height={60} spacing={8}>
          <Heading text="SC_ZS_INFO_2" font="text" size={23} />
          <Sprite picture="images/commonItem/icon_prestige" width={44} height={44} />
          <Heading bind="savedLab" size={32} color={colors.gold} />
          <Heading text="SC_ZS_INFO_9" font="text" size={23} />
        </Layout>
      </Sprite>
      <Band bindNode="activated" text="UI_HERO_29" size={30} width={280} height={78} centerX={0} bottom={10} />
    </node>
    <Panel kind="window" width={710} height={468} centerX={0} bottom={10}>
      <Words bind="desLab" font="title" size={28} width={600} height={40} y={190} />
      <Layout
        direction="row"
        width={670}
        height={96}
        spacing={16}
        y={116}
        with={<BaseContent bind="benefits" item={WelfareItem} />}
      />
      <Words text="SC_ZS_INFO_11" font="title" size={28} width={600} height={40} y={34} />
      <RewardStrip bind="rewards" y={-56} />
      <TextButton bind="btn" width={300} y={-170} onClick="onClickBtn" />
    </Panel>
  </node>,
);
