/*
 * Shows the daily orders with their progress and lets the player replace one or collect its
 * reward. The view hands the orders from GameData to the items and draws them again on
 * FISHING_ORDER_REFRESH, the event that both item actions pass to act. An item derives its whole
 * state from its order and the config row, so no button state is stored. Replacing costs a refresh
 * ticket and goes through a confirmation view, unless the order is a plain one and the player has
 * turned the question off.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { Dialog, Gauge, Heading, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import type { FishingData } from '../../data/state';
import { type Label, Layout, type Node, type ProgressBar, prefab, RichText, Skeleton, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { showItemInfoView } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { inTurn, pop } from '../../module/motion';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { VarietyToggleKey } from '../setting/variety';
import { getEquipType, inkName } from './catches';

type Order = FishingData['smithyOrderInfo']['order'][number];

/**
 * With this type, row.equip is a kind of fish; otherwise it is the id of a particular fish.
 */
const ANY_OF_A_KIND = 1;
/** Above it, an order is only replaced after a warning. */
const PLAIN_STARS = 3;
/** The numbers stand out on dark ground; here they are on paper. */
const onNote = (text: string) => text.replaceAll('#f5e02d', '#B3541E');

/** An order with everything that can be done about it. */
export class FishingOrderItem extends BaseItem<Order> {
  back!: Sprite;
  icon!: Sprite;
  star!: Layout;
  titleLab!: Label;
  task!: RichText;
  pro!: Label;
  bar!: ProgressBar;
  countLab!: Label;
  refresh!: Node;
  get!: Node;
  geted!: Node;
  effect!: Skeleton;

  override onData(): void {
    const { uuid, count, got } = this.data;
    const row = DataProxy.getSmithDailyOrderById(uuid);
    // Switched both ways, because an item hidden for an order without a config row has to come
    // back when it is given a valid one.
    this.node.active = !!row;
    if (!row) return;
    // More than enough is fine, too: 6 of 5 counts as done.
    const isDone = count >= row.typeNum;
    const wanted =
      row.type === ANY_OF_A_KIND ? getEquipType(row.equip) : t(DataProxy.getSmithEquipById(row.equip)?.name ?? '');
    this.back.picture = `images/windows/fishing/ui/main/order_panel_${row.star}`;
    this.icon.picture = paths.getSmithEquipSpr(row.equip);
    // The prefab holds five stars, and an order with 3 keeps the first three. shine() relies on
    // this, as it picks the stars that are active.
    this.star.node.children.forEach((star, i) => {
      star.active = i < row.star;
    });
    this.titleLab.text = t(row.name);
    inkName(this.titleLab, row.star);
    this.task.text = onNote(t(row.desc, row.typeNum, wanted));
    this.pro.text = `${count}/${row.typeNum}`;
    // The bar stops at full while the label above it shows the real numbers: 7 of 5 fills the bar
    // to 1 and reads 7/5.
    this.bar.progress = Math.min(1, count / row.typeNum);
    this.countLab.text = row.rewardNum;
    // The three nodes share one spot. An open order can be replaced, a finished one can be
    // collected, and a collected one shows just its mark.
    this.refresh.active = !got && !isDone;
    this.get.active = !got && isDone;
    this.geted.active = Number(got) > 0;
    // Ends an effect that may still be showing from the order that was here before.
    this.effect.node.active = false;
  }

  /** A new order: its stars come one by one. */
  shine(): void {
    // The hidden stars are left out, so that they neither pop up nor take a turn in the sequence.
    const stars = this.star.node.children.filter(({ active }) => active);
    inTurn(stars, 0.08, (star, delay) => pop(star, 0.14, { from: 0, over: 1.5, delay }), 0.15);
    this.effect.node.active = true;
    // Played once without a loop; the callback hides the effect again when it is over.
    this.effect.play('show', false, () => {
      this.effect.node.active = false;
    });
  }

  /** Asks first; a good order is never replaced without a word. */
  onClickRefresh(): void {
    // Checked before any question is asked, so that nobody confirms a replacement that cannot be
    // paid for.
    if (DataProxy.getResourceCnt(ResourceType.Refresh) < 1) {
      Toast.show(t('DIAOYU_173'));
      return;
    }
    const { uuid } = this.data;
    // Handed to the confirmation view, which calls it with the player's answer on being asked
    // again. The request goes out from here in either case, so both paths send the same body.
    const callback = (notip: unknown) =>
      act(this, {
        post: ServerMsg.smithy_order_refresh,
        body: { id: uuid, notip: String(notip) },
        event: EventConst.FISHING_ORDER_REFRESH,
        // The new order is celebrated on the item that was tapped.
        then: () => this.shine(),
      });
    // Three ways lead on. An order with 4 or 5 stars opens the stronger warning, even if noTip is
    // set. One with up to 3 stars goes straight to the server when noTip is set, passing the
    // stored value back, and asks through FishingRefreshView otherwise. A missing config row
    // counts as 0 stars.
    const { noTip } = GameData.FishingData.smithyOrderInfo;
    if ((DataProxy.getSmithDailyOrderById(uuid)?.star ?? 0) > PLAIN_STARS) {
      ViewManager._ins.showView(ViewType.FishingRefreshHighView, { data: { callback } });
    } else if (noTip) callback(noTip);
    else ViewManager._ins.showView(ViewType.FishingRefreshView, { data: { callback } });
  }

  /**
   * The button is shown for a finished order that has not been collected; the method itself does
   * not check this again.
   */
  onClickGet(): void {
    act(this, {
      post: ServerMsg.smithy_order_reward,
      body: { id: this.data.uuid },
      reward: true,
      event: EventConst.FISHING_ORDER_REFRESH,
    });
  }

  /**
   * Opens the details of the reward, which is always the Cast resource; the amount comes from the
   * order's config row.
   */
  onClickItem(): void {
    const num = DataProxy.getSmithDailyOrderById(this.data.uuid)?.rewardNum;
    showItemInfoView({ type: ResourceType.Cast, num });
  }
}
prefab(
  FishingOrderItem,
  <Sprite bind="back" width={620} height={232}>
    <Sprite bind="icon" width={130} height={130} x={-226} y={14} />
    <Layout bind="star" direction="row" width={150} height={30} x={-226} y={-76} spacing={-2}>
      {[1, 2, 3, 4, 5].map(() => (
        <Sprite picture="images/hero/star_1" width={28} height={28} />
      ))}
    </Layout>
    <Heading bind="titleLab" size={29} width={280} height={42} x={10} y={80} />
    <RichText bind="task" fontSize={23} maxWidth={290} x={10} y={24} align="center" color={colors.ink} />
    <Gauge bind="bar" width={260} height={30} x={10} y={-34} />
    <Heading bind="pro" font="text" size={21} width={200} height={30} x={10} y={-34} />
    <ComButton width={160} height={50} x={10} y={-80} onClick="onClickItem">
      <Sprite picture="images/commonItem/icon_cast" width={44} height={44} x={-36} />
      <Words bind="countLab" font="title" size={27} width={90} height={38} x={30} align="left" />
    </ComButton>
    <TextButton
      bindNode="refresh"
      text="GUILD_2"
      kind="neutral"
      size={25}
      width={134}
      height={72}
      x={232}
      y={-6}
      onClick="onClickRefresh"
    />
    <TextButton
      bindNode="get"
      text="TASK_INFO_8"
      kind="confirm"
      size={25}
      width={134}
      height={72}
      x={232}
      y={-6}
      onClick="onClickGet"
    />
    <Words
      bindNode="geted"
      text="SC_GZ_INFO_5"
      font="title"
      size={25}
      width={134}
      height={40}
      x={232}
      y={-6}
      color={colors.good}
    />
    <Skeleton bind="effect" path="spine/windows/fishing/shine" active={false} />
  </Sprite>,
);

/** What the town would like to have today. */
export class FishingOrderView extends BaseView {
  orders!: BaseContent<Order>;
  timeLab!: Label;
  money!: CoinPill;

  protected override events() {
    // A purchase in the shop changes just the tickets, so there the orders are not drawn again and
    // a running star effect is not cut short.
    return { [EventConst.VARIETY_SHOP_VIEW_REFRESH]: this.updateMoney, [EventConst.FISHING_ORDER_REFRESH]: this.draw };
  }

  override onOpen(): void {
    this.draw();
    // The time is read again each second. draw() has already shown it once, so the label is not
    // empty during the first second.
    this.schedule(() => this.updateTime(), 1);
  }

  private draw(): void {
    this.orders.setData(GameData.FishingData.smithyOrderInfo.order);
    this.updateMoney();
    this.updateTime();
  }

  private updateMoney(): void {
    // Assigning a new data object makes the pill draw again; the 0 says that no price is to be
    // compared with the stock.
    this.money.data = { type: ResourceType.Refresh, num: 0 };
  }

  private updateTime(): void {
    // The countdown is just read here and has to be lowered elsewhere. Below 0 it is held at 0, so
    // the label stops at zero until new orders come.
    const { countdown } = GameData.FishingData.smithyOrderInfo;
    this.timeLab.text = t('DIAOYU_100', formatTime(Math.max(0, countdown), TimeLabelType.HMS));
  }

  onClickAddTicket() {
    // The first row of the table is the offer. Its position is also what idx 0 tells the shop
    // view, so the two have to stay in step.
    const price = DataCfg.smithyRefreshTicketsConfig[0];
    if (!price) return false;
    ViewManager._ins.showView(ViewType.VarietyShopBuyView, {
      data: {
        coinType: ResourceType.Diamond,
        needCnt: price.diamond,
        idx: 0,
        isFree: false,
        shopType: VarietyToggleKey.FISHING_REFRESH,
        type: ResourceType.Refresh,
        num: price.num,
      },
    });
  }
}

export default prefab(
  FishingOrderView,
  <Dialog title="DIAOYU_44" width={680} height={950}>
    <node width={620} height={60} y={386}>
      <Words bind="timeLab" size={24} width={360} height={36} x={-120} align="left" color={colors.inkSoft} />
      <Layout direction="row" width={230} height={56} x={190} spacing={8} justify="end">
        <CoinPill bind="money" />
        <TextButton plain="+" width={60} height={56} size={34} onClick="onClickAddTicket" />
      </Layout>
    </node>
    <Layout
      direction="column"
      width={620}
      height={740}
      y={-30}
      spacing={12}
      with={<BaseContent bind="orders" item={FishingOrderItem} />}
    />
  </Dialog>,
);
