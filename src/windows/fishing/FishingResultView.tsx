/*
 * Presents one catch and lets the player sell it, deliver it to an order or put it on a shelf.
 * onOpen fills the labels and marks from the data the window was opened with, then animates the
 * catch in before the buttons. Delivering and shelving go through deal, while selling has its own
 * path because it may need a second confirmation and must announce the coins earned. A refresh
 * event from elsewhere also closes the window once no catch is left.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter, type PlainEvent } from '../../base/EventCenter';
import { FestiveTitle } from '../../common/FestiveTitle';
import { CloseHint, Heading, Panel, TextButton, Veil, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import type { FishingData } from '../../data/state';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite, TouchStop } from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { grow, pop } from '../../module/motion';
import { hasCatch } from './autoRules';
import { coinOf, getEquipType, HIGH_QUALITY, inkName, SUNDRIES, showAttrs, showCatch } from './catches';

/**
 * The numbers matter, because onOpen looks for them in buttonType: [0, 2] shows the sell and stock
 * buttons and hides the order one. Reordering the members would swap the buttons.
 */
enum Way {
  Sell,
  Order,
  Stock,
}

/** What came out of the water, and what is to become of it. */
export class FishingResultView extends BaseView<FishingData['smithyForgeEquipInfo']> {
  midNode!: Node;
  bottomNode!: Node;
  typeLab!: Label;
  iconNode!: Sprite;
  frame!: Sprite;
  halo!: Skeleton;
  nameLab!: Label;
  lengthLab!: Label;
  attr1!: Label;
  attr2!: Label;
  attr3!: Label;
  saleBtn!: Node;
  saleLab!: Label;
  saleSpr!: Sprite;
  orderBtn!: Node;
  stokeBtn!: Node;
  newNode!: Node;
  newRecord!: Node;

  protected override events() {
    return { [EventConst.FISHING_FISH_REFRESH]: this.closeWithoutCatch };
  }

  /**
   * A refresh does not by itself mean this catch is settled, so the window stays open while
   * hasCatch still reports one.
   */
  private closeWithoutCatch(): void {
    if (!hasCatch()) this.close();
  }

  override onOpen(): void {
    const { uuid, strength, attrMap, buttonType, firstGot, newRecode } = this.data;
    SoundManager._ins.playEffect(SoundType.fish_result);
    // The row may be missing for an unknown uuid, which is why quality and type fall back to 1 in
    // the lines that use it.
    const row = showCatch(uuid, this.iconNode, this.nameLab, inkName);
    this.frame.picture = paths.getItemInfoBg(row?.equipQuality ?? 1);
    this.typeLab.text = getEquipType(row?.equipType ?? 1);
    // A strength of 3.5 is shown as 3.50. A missing or zero strength leaves the label blank
    // instead of printing a length of zero.
    this.lengthLab.text = strength ? t('DIAOYU_174', strength.toFixed(2)) : '';
    // Both marks need a strength as well as their own flag, so a catch without a length never
    // shows as new or as a record.
    this.newNode.active = !!strength && Number(firstGot) > 0;
    this.newRecord.active = !!strength && Number(newRecode) > 0;
    showAttrs(attrMap, [this.attr1, this.attr2, this.attr3], 'DIAOYU_86');
    this.saleBtn.active = buttonType.includes(Way.Sell);
    this.orderBtn.active = buttonType.includes(Way.Order);
    this.stokeBtn.active = buttonType.includes(Way.Stock);
    this.saleSpr.picture = paths.getItemIcon(coinOf(uuid));
    this.saleLab.text = GameData.FishingData.smithyForgeEquipInfo.price;
    // The animation name is built from the quality, so quality 4 plays 4_loop. The skeleton needs
    // a loop of that form for every quality in use.
    this.halo.play(`${row?.equipQuality ?? 1}_loop`, true);
    // Nothing is decided by a tap that came too soon.
    this.bottomNode.active = false;
    // The buttons wait for pop to report its end, then for another 0.1 seconds, so they follow the
    // catch instead of arriving with it.
    const onEnd = () => grow(this.bottomNode, 0.2, { delay: 0.1 });
    pop(this.midNode, 0.2, { from: 0, over: 1.2, back: 0.1, onEnd });
  }

  /**
   * Shared path for the choices that need no confirmation: post, pass on the events, close, and
   * show a toast if a text key was given.
   */
  private deal(post: PostPath, event: readonly PlainEvent[], text?: TextKey): void {
    act(this, { post, event, then: () => this.close(), done: () => text && Toast.show(t(text)) });
  }

  onClickSale(): void {
    const { uuid } = this.data;
    // The price is taken at the tap and kept by the sell closure, so the coin event still carries
    // this amount if the stored info changes while the player is confirming.
    const { price } = GameData.FishingData.smithyForgeEquipInfo;
    const row = DataProxy.getSmithEquipById(uuid);
    const sell = () => {
      // When a confirmation is shown, sell runs later as its callback, and a refresh may have
      // closed this window in the meantime. Without the check a request would be posted for a
      // window that is gone.
      if (!this.isValid) return;
      act(this, {
        post: ServerMsg.smithy_sale_curr_equip,
        then: () => this.close(),
        done: () => {
          // Tells listeners which coin and how much was earned; the refresh that follows is the
          // same event this window listens to.
          EventCenter.dispatchEvent(EventConst.FISHING_SALE_GOODS, { t: coinOf(uuid), n: price });
          EventCenter.dispatchEvent(EventConst.FISHING_FISH_REFRESH);
        },
      });
    };
    // Only a known row that is not of the SUNDRIES type and reaches HIGH_QUALITY asks first.
    // Sundries of high quality, and a uuid without a row, are sold at once.
    const isValuable = !!row && row.equipType !== SUNDRIES && row.equipQuality >= HIGH_QUALITY;
    if (isValuable) ViewManager._ins.showView(ViewType.FishingHighSaleView, { data: { callback: sell } });
    else sell();
  }

  onClickOrder(): void {
    this.deal(
      ServerMsg.smithy_order_deliver,
      [EventConst.FISHING_FISH_REFRESH, EventConst.FISHING_ORDER_REFRESH],
      'DIAOYU_152',
    );
  }

  onClickStock(): void {
    const { shelfEquip } = GameData.FishingData.smithyShelfInfo;
    const kind = DataProxy.getSmithEquipById(this.data.uuid)?.equipType ?? 1;
    // An id above zero marks a taken place. With ids 12 and 0 there is room and the catch is
    // posted to the shelf; with 12 and 7 FishingInShelfView opens instead. A kind with no places
    // also counts as full, since every is true for an empty list.
    if ((shelfEquip[kind] ?? []).every(({ id }) => id > 0)) {
      ViewManager._ins.showView(ViewType.FishingInShelfView);
      return;
    }
    this.deal(ServerMsg.smithy_place_shelf, [EventConst.FISHING_FISH_REFRESH], 'DIAOYU_148');
  }
}

/**
 * A tilted badge on the picture frame. bindNode has to name a Node field of the view, because
 * onOpen switches the badge on and off through that field.
 */
const Mark = ({ bindNode, text, x }: { bindNode: string; text: TextKey; x: number }) => (
  <Sprite bindNode={bindNode} picture="images/windows/fishing/ui/mark" width={116} height={92} x={x} y={118} angle={12}>
    <Heading text={text} size={20} width={86} height={56} fit="shrinkWrap" />
  </Sprite>
);

/**
 * The bind and bindNode strings match field names of the class, and the onClick strings match its
 * methods, so a rename has to be made in both places. midNode and bottomNode are separate so that
 * they can be animated one after the other.
 */
export default prefab(
  FishingResultView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node bindNode="midNode" y={60}>
      <Skeleton path="spine/windows/fishing/shine" loop="loop" scale={2.4} y={140} />
      <Sprite picture={pictures.dialog} width={600} height={640} with={<TouchStop />}>
        <Sprite bind="frame" width={540} height={270} y={130}>
          <Skeleton bind="halo" path="spine/windows/fishing/halo" />
          <Sprite bind="iconNode" width={230} height={230} />
          <Mark bindNode="newNode" text="TJ_INFO_1" x={-206} />
          <Mark bindNode="newRecord" text="DIAOYU_159" x={206} />
        </Sprite>
        <Heading bind="nameLab" size={36} width={500} height={50} y={-36} />
        <Layout direction="row" width={520} height={40} y={-82} spacing={24}>
          <Words bind="typeLab" size={24} color={colors.inkSoft} />
          <Words bind="lengthLab" size={24} />
        </Layout>
        <Panel kind="inset" width={520} height={160} y={-196}>
          <Layout direction="column" width={480} height={140} spacing={6}>
            {['attr1', 'attr2', 'attr3'].map((line) => (
              <Words bind={line} size={25} width={480} height={38} />
            ))}
          </Layout>
        </Panel>
        <FestiveTitle y={320} />
      </Sprite>
    </node>
    <node bindNode="bottomNode" y={-334}>
      <Layout direction="row" width={720} height={100} spacing={18}>
        <TextButton bindNode="saleBtn" text="DIAOYU_92" kind="quiet" width={216} onClick="onClickSale">
          <Sprite picture={pictures.pill} width={206} height={42} y={-58}>
            <Heading text="DIAOYU_87" font="text" size={22} width={60} height={34} x={-64} />
            <Sprite bind="saleSpr" width={38} height={38} x={-12} />
            <Heading bind="saleLab" font="text" size={24} width={84} height={34} x={52} />
          </Sprite>
        </TextButton>
        <TextButton bindNode="orderBtn" text="DIAOYU_83" kind="confirm" width={216} size={28} onClick="onClickOrder" />
        <TextButton bindNode="stokeBtn" text="DIAOYU_84" width={216} onClick="onClickStock" />
      </Layout>
      <CloseHint y={-128} />
    </node>
  </node>,
);
