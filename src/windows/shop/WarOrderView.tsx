/*
 * Draws the shop page that sells two funds, growth and honor, and lets the player claim their
 * reward tiers. What differs between the funds (texts, purchase, tiers, progress, totals) sits in
 * one table, funds, and both the page and its rows look things up there by type. Picking a tab
 * leads to setPage, which fills banner, price and list; a row then works out its own step from
 * GameData.ShopData whenever it draws. A claim goes through act and redraws that row, while two
 * events redraw the dots alone or the rows, buttons and dots together.
 */
import { BaseItem } from '../../base/BaseItem';
import { LivePart } from '../../base/LivePart';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { dressButton } from '../../common/dressButton';
import { Band, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { TabBar } from '../../common/TabBar';
import { type ButtonKind, colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { EWarOrderType, ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import type { FundTier } from '../../data/tables';
import { type Label, Layout, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import type { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { LocalizedLabel, setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatNum } from '../../module/tools/numbers';
import {
  getPrice,
  getWarOrderAllBuyDiamond,
  getWarOrderAllBuyMedal,
  openGrowthBuyView,
  openHonorBuyView,
} from './ShopCtl';
import { isHaveDotGrowth, isHaveDotHonor } from './shopDots';

/**
 * A table row together with the fund it came from, so that one row class can serve both funds. The
 * bound in need is compared with reached from the same fund's state().
 */
interface TierRecord extends FundTier {
  type: EWarOrderType;
  /** What opens the tier: a team level, or victories in the arena. */
  need: number;
}

/**
 * What the page must know about one fund. The data members are functions because player data
 * changes: state() returns a snapshot, so call it again after a claim or purchase instead of
 * keeping the result.
 */
interface Fund {
  /** The name that the server knows. */
  key: string;
  title: TextKey;
  desc: TextKey;
  gate: TextKey;
  buy: () => void;
  hasDot: () => boolean;
  tiers: () => TierRecord[];
  /**
   * reached counts in the same unit as need. free and paid are keyed by tier id, and a truthy
   * entry means that reward was claimed.
   */
  state: () => { reached: number; isBought: boolean; free: Record<string, unknown>; paid: Record<string, unknown> };
  /**
   * Holds one or two entries: setPage reads the first without a check and hides the second icon
   * and amount when there is none.
   */
  totals: () => [type: string, amount: number][];
}

/**
 * The enum value is also the tab's position, because onPick passes its index straight to setPage,
 * and it is the key into DataCfg.shopWarOrders. The three must stay in step.
 */
const funds: Record<EWarOrderType, Fund> = {
  [EWarOrderType.GrowthFund]: {
    key: 'growth',
    title: 'SC_ZL_INFO_2',
    desc: 'SC_ZL_INFO_7',
    gate: 'TJ_INFO_3',
    buy: openGrowthBuyView,
    hasDot: isHaveDotGrowth,
    // Spreading copies each row, so adding type and need leaves the table itself unchanged.
    tiers: () =>
      DataCfg.shopGrowthFunds.map((row) => ({ ...row, type: EWarOrderType.GrowthFund, need: row.protagonistLevel })),
    // A claim map that isn't set becomes an empty object, so looking up a tier id gives undefined,
    // which counts as unclaimed, instead of throwing.
    state() {
      const { roleLevel, growthFundBuy, growthFreeGotInfo, growthGotInfo } = GameData.ShopData;
      return {
        reached: roleLevel,
        isBought: !!growthFundBuy,
        free: growthFreeGotInfo ?? {},
        paid: growthGotInfo ?? {},
      };
    },
    // Adds the first amount of the purchase's own reward to the sum from the tiers: 3000 from the
    // tiers and 500 at purchase would show 3500. Without a shop row the second part counts as 0.
    totals: () => [
      [
        ResourceType.Diamond,
        getWarOrderAllBuyDiamond() + (DataCfg.shopWarOrders[EWarOrderType.GrowthFund]?.buyRewardNum[0] ?? 0),
      ],
    ],
  },
  [EWarOrderType.HonorFund]: {
    key: 'honor',
    title: 'SC_ZL_INFO_3',
    desc: 'SC_ZL_INFO_19',
    gate: 'SC_ZL_INFO_15',
    buy: openHonorBuyView,
    hasDot: isHaveDotHonor,
    tiers: () =>
      DataCfg.shopHonorFunds.map((row) => ({ ...row, type: EWarOrderType.HonorFund, need: row.victorySessions })),
    state() {
      const { arenaAllWinCount, honorFundBuy, honorFreeGotInfo, honorGotInfo } = GameData.ShopData;
      return {
        reached: arenaAllWinCount,
        isBought: !!honorFundBuy,
        free: honorFreeGotInfo ?? {},
        paid: honorGotInfo ?? {},
      };
    },
    // Two entries, so this fund fills both icons of the banner.
    totals: () => ['medal1', 'medal2'].map((medal) => [medal, getWarOrderAllBuyMedal(medal)]),
  },
};

/**
 * A tier moves through these in order. The free reward comes before the paid one, so 'paid' also
 * means that the free one was already taken.
 */
type Step = 'locked' | 'free' | 'paid' | 'claimed';
const looks: Record<Step, [text: TextKey, kind: ButtonKind]> = {
  locked: ['SC_ZL_INFO_10', 'grey'],
  free: ['SC_ZL_INFO_9', 'primary'],
  paid: ['SC_ZL_INFO_8', 'confirm'],
  claimed: ['UI_STANDARD_60', 'grey'],
};

/** A tier of a fund: a free reward, and a better one for those who bought the fund. */
export class WarOrderItem extends BaseItem<TierRecord> {
  gateLab!: Label;
  freeCard!: CommonRewardItem;
  payCard!: CommonRewardItem;
  lock!: Node;
  btn!: ComButton;
  redpoint!: Node;

  /**
   * The bound is written here alone, since a claim changes the step but not the bound; after a
   * claim only refreshUI runs.
   */
  override onData(): void {
    this.gateLab.text = this.data.need;
    this.refreshUI();
  }

  /**
   * Derived at each read and not stored. With need 20, reached 20 is enough; if the free reward is
   * claimed and the paid one isn't, the step is 'paid' whether or not the fund was bought. Callers
   * check isBought themselves.
   */
  private get step(): Step {
    const { reached, free, paid } = funds[this.data.type].state();
    const { id, need } = this.data;
    if (reached < need) return 'locked';
    if (!free[id]) return 'free';
    return paid[id] ? 'claimed' : 'paid';
  }

  private refreshUI(): void {
    const { type, id, freeRewardType, freeRewardNum, payRewardType, payRewardNum } = this.data;
    const { isBought, free, paid } = funds[type].state();
    // Read once, so that button, colour and dot all describe the same moment.
    const { step } = this;
    const [text, kind] = looks[step];
    // Claimed and locked share the grey look, but only locked passes false as the last argument. A
    // claimed tier answers a click with a toast.
    dressButton(this.btn, kind, t(text), step !== 'locked');
    this.gateLab.node.color = step === 'locked' ? colors.inkSoft : colors.good;
    // A dot means something can be taken now. At step 'paid' without the fund, the button leads to
    // the purchase instead, so no dot shows.
    this.redpoint.active = step === 'free' || (step === 'paid' && isBought);
    // Depends on the purchase alone: even a tier out of reach loses its lock once the fund is
    // bought.
    this.lock.active = !isBought;
    // Each card shows only the first type and amount of its reward arrays, and is marked by its
    // own claim map.
    this.freeCard.data = { type: freeRewardType[0]!, num: freeRewardNum[0], canPreview: true, isClaimed: !!free[id] };
    this.payCard.data = { type: payRewardType[0]!, num: payRewardNum[0], canPreview: true, isClaimed: !!paid[id] };
  }

  /**
   * Works from the state at the time of the click, not from what was last drawn. One click claims
   * one reward, so a tier with both due takes two: the first sends free as true, and the redraw
   * then moves the row on to 'paid'.
   */
  onClickClaim(): void {
    const { type, id } = this.data;
    const { step } = this;
    if (step === 'claimed') Toast.show(t('UI_STANDARD_60'));
    else if (step === 'paid' && !funds[type].state().isBought) funds[type].buy();
    else {
      act(this, {
        post: ServerMsg.shop_fund_reward,
        body: { fundType: funds[type].key, id, free: step === 'free' },
        reward: true,
        // The new step is read from ShopData, so the claim must be recorded there before this
        // runs.
        then: () => this.refreshUI(),
      });
    }
  }
}
// The columns at -284, -150 and 18 line up with the three headings above the list in the view's
// prefab; move them together.
prefab(
  WarOrderItem,
  <Panel kind="row" width={706} height={136}>
    <Words bind="gateLab" font="title" size={38} width={110} height={60} x={-284} />
    <CommonRewardItem bind="freeCard" x={-150} scale={0.9} />
    <CommonRewardItem bind="payCard" x={18} scale={0.9} />
    <Sprite bindNode="lock" picture={pictures.lock} width={44} height={44} x={62} y={38} />
    <TextButton bind="btn" width={220} size={27} x={222} scale={0.95} onClick="onClickClaim">
      <RedDot bindNode="redpoint" />
    </TextButton>
  </Panel>,
);

/** The two funds: bought once, paid back tier by tier. */
export class WarOrderView extends LivePart {
  banner!: Sprite;
  titleLab!: Label;
  descLab!: Label;
  totals!: Node;
  amount1!: Label;
  amount2!: Label;
  icon1!: Sprite;
  icon2!: Sprite;
  gateLab!: Label;
  buyBtn!: Node;
  priceLab!: Label;
  activated!: Node;
  toggles!: TabBar;
  list!: BaseList<TierRecord>;
  /**
   * The open fund. Only setPage changes it; refresh, updateButtons and onClickBuy rely on it
   * because they are told no type.
   */
  private fund = EWarOrderType.GrowthFund;

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot, [EventConst.REFRESH_WARORDERUI]: this.refresh };
  }

  /**
   * The names stand in the order of the enum values, since the index picked is used as the fund's
   * type.
   */
  onLoad(): void {
    this.toggles.names = [funds[EWarOrderType.GrowthFund].title, funds[EWarOrderType.HonorFund].title];
    this.toggles.onPick = (index) => this.setPage(index);
  }

  /**
   * Fills the page directly after choosing the tab, so it doesn't depend on choose calling onPick.
   */
  onOpen(fund = EWarOrderType.GrowthFund): void {
    this.toggles.choose(fund);
    this.setPage(fund);
  }

  private setPage(type: EWarOrderType): void {
    // Stored before anything else, because updateButtons below reads it.
    this.fund = type;
    const fund = funds[type];
    setText(this.titleLab, fund.title);
    setText(this.descLab, fund.desc);
    setText(this.gateLab, fund.gate);
    this.banner.picture = `images/windows/shop/banner_${fund.key}`;
    const [first, second] = fund.totals();
    this.icon1.picture = paths.getItemIcon(first![0]);
    this.amount1.text = formatNum(first![1]);
    // Switching from honor to growth would otherwise leave the second medal beside the diamonds.
    this.icon2.node.active = this.amount2.node.active = !!second;
    if (second) {
      this.icon2.picture = paths.getItemIcon(second[0]);
      this.amount2.text = formatNum(second[1]);
    }
    this.priceLab.text = getPrice(DataCfg.shopWarOrders[type]?.productIdentifying ?? '');
    this.list.setDataProvider(fund.tiers());
    this.updateButtons();
    this.updateDot();
  }

  /**
   * Redraws what follows the player's progress and purchase. Banner, texts, totals and price stay
   * as setPage left them.
   */
  private refresh(): void {
    this.list.refreshItems(funds[this.fund].tiers());
    this.updateButtons();
    this.updateDot();
  }

  /**
   * The button and the band share one spot in the banner, so exactly one of them is active.
   */
  private updateButtons(): void {
    const { isBought } = funds[this.fund].state();
    this.buyBtn.active = !isBought;
    this.activated.active = isBought;
  }

  /**
   * Marks both tabs, so that the fund that isn't open can call for attention too.
   */
  private updateDot(): void {
    this.toggles.setDot(EWarOrderType.GrowthFund, isHaveDotGrowth());
    this.toggles.setDot(EWarOrderType.HonorFund, isHaveDotHonor());
  }

  /**
   * Draws nothing itself; the page changes when REFRESH_WARORDERUI reaches refresh.
   */
  onClickBuy(): void {
    funds[this.fund].buy();
  }
}

/**
 * The heights add up from the top: the banner takes 236, the pill runs from 246 to 294, and the
 * list starts at 300. The 84 left below the list is room for the tabs.
 */
export default prefab(
  WarOrderView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite bind="banner" width={710} height={236} top={0} centerX={0}>
      <Heading bind="titleLab" size={44} width={330} height={60} x={-166} y={74} align="left" />
      <RichText
        fontSize={24}
        maxWidth={400}
        anchorX={0}
        x={-331}
        y={22}
        color={colors.white}
        with={<LocalizedLabel textKey="SC_ZL_INFO_6" />}
      />
      <Layout bindNode="totals" direction="row" justify="start" width={420} height={52} spacing={8} x={-121} y={-34}>
        <Heading text="SC_ZL_INFO_20" font="text" size={22} />
        <Sprite bind="icon1" width={44} height={44} />
        <Heading bind="amount1" size={30} color={colors.gold} />
        <Sprite bind="icon2" width={44} height={44} />
        <Heading bind="amount2" size={30} color={colors.gold} />
      </Layout>
      <Heading bind="descLab" font="text" size={20} width={400} height={32} x={-131} y={-84} align="left" />
      <TextButton
        bindNode="buyBtn"
        labelBind="priceLab"
        kind="confirm"
        size={30}
        width={210}
        height={72}
        x={226}
        y={-72}
        onClick="onClickBuy"
      />
      <Band bindNode="activated" text="SC_ZL_INFO_16" size={26} width={230} height={70} x={226} y={-72} />
    </Sprite>
    <Sprite picture={pictures.pill} width={706} height={48} top={246} centerX={0}>
      <Heading bind="gateLab" font="text" size={22} width={120} height={36} x={-284} />
      <Heading text="SC_TH_MS_1" font="text" size={22} width={160} height={36} x={-150} />
      <Heading text="SC_ZL_INFO_5" font="text" size={22} width={170} height={36} x={18} color={colors.gold} />
    </Sprite>
    <node
      left={22}
      right={22}
      top={300}
      bottom={84}
      with={<BaseList bind="list" item={WarOrderItem} spacing={8} top={4} bottom={14} />}
    />
    <TabBar bind="toggles" width={560} bottom={4} centerX={0} />
  </node>,
);
