/*
 * Trades festival coins for rewards on numbered floors, which are unlocked up to the current step.
 * The view joins the configured offers with the player's exchange record, and each floor passes
 * its offers on to the reward cells. Purchases and resets go to the server and are tied to one
 * shared event, on which the view works out all floors again. That event can carry a flag that
 * decides whether the list is set up anew or refreshed in place.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Band, FullScreen, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { DoubleDanExchangesRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';
import { EndsIn } from '../EndsIn';
import { festivalLeft, getStepNow } from './festival';

/**
 * A configured row together with the player's state. Both flags are worked out anew each time
 * `floors` is read.
 */
type Offer = DoubleDanExchangesRow & { isClaimed: boolean; isUnlock: boolean };
interface Floor {
  group: number;
  offers: Offer[];
  /**
   * The same value on every floor, carried along so that a floor can compare itself with the
   * current step without asking for it.
   */
  nowGroup: number;
  isEndGroup: boolean;
}

export class DEggExchangeRwdItem extends BaseItem<Offer> {
  card!: CommonRewardItem;
  btn!: Node;
  priceLab!: Label;
  soldOut!: Node;

  override onData(): void {
    const { rewardType: type, rewardNum: num, price, isClaimed, isUnlock } = this.data;
    this.card.data = { type, num, isClaimed, canPreview: true };
    this.priceLab.text = formatNum(price);
    // The button and the sold-out words stand at the same place, `y` -66, so exactly one of them
    // is active.
    this.btn.active = !isClaimed;
    this.soldOut.active = isClaimed;
    setGrey(this.btn, !isUnlock);
  }

  onClickBtnExchange() {
    // A locked offer still shows its greyed button, so the tap is stopped here before a request
    // goes out. A claimed offer needs no such check, as its button is hidden.
    if (!this.data.isUnlock) return false;
    act(this, {
      post: ServerMsg.double_dan_exchange,
      body: { id: this.data.id },
      reward: true,
      event: EventConst.UPDATE_DEGG_EXCHANGE_VIEW,
    });
  }
}
// The call ties this layout to the class, which the floor's `BaseContent` below then names as its
// `item`.
prefab(
  DEggExchangeRwdItem,
  <node width={170} height={210}>
    <CommonRewardItem bind="card" y={38} />
    <ComButton bindNode="btn" width={160} height={68} y={-66} onClick="onClickBtnExchange">
      <Sprite picture={pictures.button.confirm} width={160} height={68} />
      <Layout direction="row" width={150} height={44} spacing={4} y={3}>
        <Sprite picture={paths.getItemIcon(ResourceType.ExchangeCoin)} width={36} height={36} />
        <Heading bind="priceLab" size={26} />
      </Layout>
    </ComButton>
    <Words bindNode="soldOut" text="ZHD_INFO_7" font="title" size={24} width={160} height={40} y={-66} />
  </node>,
);

/** A floor of the exchange with its offers. */
export class DEggExchangeItem extends BaseItem<Floor> {
  floorLab!: Label;
  lock!: Sprite;
  tip!: Label;
  offers!: BaseContent<Offer>;
  resetBtn!: Node;

  override onData(): void {
    const { group, offers, nowGroup, isEndGroup } = this.data;
    this.floorLab.text = t('UI_FUNCTION_4', group);
    // Floors up to and including the current one are open: with `nowGroup` 2, floors 1 and 2 show
    // the open lock and floor 3 the closed one.
    this.lock.picture = `images/kit/lock_${group <= nowGroup ? 'open' : 'closed'}`;
    // Only the current floor shows the tip, and its text differs when that floor is also the last.
    this.tip.node.active = group === nowGroup;
    setText(this.tip, isEndGroup ? 'activity_dan_info_22' : 'activity_dan_info_21');
    this.offers.setData(offers);
    // Looks at this floor's offers alone, not at those of earlier floors. `every` is true for an
    // empty list, so a last floor without offers would show the button too.
    this.resetBtn.active = isEndGroup && offers.every(({ isClaimed }) => isClaimed);
  }

  onClickBtnReset(): void {
    act(this, {
      post: ServerMsg.double_dan_exchange_reset,
      // The `true` reaches `refresh` as `isNew`, so after a reset the list is set up anew. A
      // purchase names its event without a flag.
      done: () => EventCenter.dispatchEvent(EventConst.UPDATE_DEGG_EXCHANGE_VIEW, true),
    });
  }
}
prefab(
  DEggExchangeItem,
  <Panel kind="card" width={706} height={290}>
    <Band bind="floorLab" size={27} width={250} height={60} x={-216} y={118} />
    <Sprite bind="lock" width={44} height={44} x={-66} y={120} />
    <Words bind="tip" size={20} width={360} height={50} x={156} y={112} color={colors.inkSoft} fit="shrinkWrap" />
    <Layout
      direction="row"
      width={680}
      height={210}
      y={-28}
      spacing={26}
      with={<BaseContent bind="offers" item={DEggExchangeRwdItem} />}
    />
    <TextButton
      bindNode="resetBtn"
      text="activity_dan_info_23"
      width={320}
      height={76}
      size={28}
      y={-140}
      onClick="onClickBtnReset"
    />
  </Panel>,
);

/** Coins of the festival for gifts, floor by floor. */
export class DEggExchangeView extends BaseView {
  coin!: CoinPill;
  clock!: EndsIn;
  list!: BaseList<Floor>;

  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.drawCoin, [EventConst.UPDATE_DEGG_EXCHANGE_VIEW]: this.refresh };
  }

  override onOpen(): void {
    this.clock.count(festivalLeft);
    this.drawCoin();
    this.refresh(true);
    // Steps count from 1 and list indexes from 0, so step 3 scrolls to index 2. This has to come
    // after `refresh(true)`, which gives the list its floors.
    this.list.scrollToIndex(getStepNow() - 1);
  }

  private drawCoin(): void {
    this.coin.data = { type: ResourceType.ExchangeCoin, num: 0 };
  }

  private get floors(): Floor[] {
    // The default covers a player with no exchange record yet, for whom every offer then counts as
    // unclaimed.
    const { exchange = {} } = GameData.DEggData;
    const nowGroup = getStepNow();
    const tiers = Object.entries(DataProxy.getDoubleDanExchangesCfg());
    // `Object.entries` returns whole-number keys in ascending order, so the floors are sorted by
    // number. The scroll index and the end test below also count on groups that run from 1 without
    // gaps.
    return tiers.map(([key, rows]) => {
      const group = Number(key);
      // The record is looked up by floor and then by row id, and `?.` covers a floor where nothing
      // was exchanged. The spread makes new objects, so the flags do not end up in the
      // configuration.
      const offers = rows.map((row) => ({
        ...row,
        isClaimed: !!exchange[group]?.[row.id],
        isUnlock: group <= nowGroup,
      }));
      // With four tiers, the floor numbered 4 is the last one.
      return { group, offers, nowGroup, isEndGroup: group === tiers.length };
    });
  }

  /**
   * Without the flag the existing list is refreshed in place. Both branches read the `floors`
   * getter, so the claimed and unlocked flags are current either way.
   */
  private refresh(isNew?: boolean): void {
    if (isNew) this.list.setDataProvider(this.floors);
    else this.list.refreshItems(this.floors);
  }
}

export default prefab(
  DEggExchangeView,
  <FullScreen title="activity_dan_info_18" background="images/windows/weekAct/festival">
    <CoinPill bind="coin" left={20} top={122} />
    <EndsIn bind="clock" top={124} right={20} />
    <node
      left={22}
      right={22}
      top={186}
      bottom={170}
      with={<BaseList bind="list" item={DEggExchangeItem} spacing={22} top={24} bottom={44} />}
    />
    <Heading text="activity_dan_info_19" font="text" size={22} width={600} height={36} centerX={30} bottom={124} />
  </FullScreen>,
);
