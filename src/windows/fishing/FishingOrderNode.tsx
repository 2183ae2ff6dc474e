/*
 * Keeps the current orders in sight at the edge of the screen. The owner of the node calls draw(),
 * which hands the orders from GameData to one cell each; a tap on the notes opens
 * FishingOrderView, where orders are handled. The panel and its tab are two nodes that swap places
 * through actOrder, one sliding in while the other slides out.
 */
import { BaseItem } from '../../base/BaseItem';
import { Heading, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import type { FishingData } from '../../data/state';
import { Component, type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { arrive, depart } from '../../module/motion';

type Order = FishingData['smithyOrderInfo']['order'][number];

/** A note at the pier: what is wanted, and how much of it has come. */
export class FishingOrderCell extends BaseItem<Order> {
  back!: Sprite;
  icon!: Sprite;
  less!: Node;
  cntLab!: Label;
  nameLab!: Label;
  got!: Node;
  light!: Node;

  override onData(): void {
    // got tells whether the reward was collected, and count how many of the wanted fish have come
    // in.
    const { uuid, count, got } = this.data;
    const row = DataProxy.getSmithDailyOrderById(uuid);
    // An order without a config row leaves the cell as it was.
    if (!row) return;
    this.back.picture = `images/windows/fishing/ui/main/order_panel_${row.star}`;
    this.icon.picture = paths.getSmithEquipSpr(row.equip);
    // The mark for a collected reward sits where the name and the count are, so it is shown for a
    // collected order and the less node for an open one.
    this.got.active = Number(got) > 0;
    this.less.active = !got;
    this.cntLab.text = `${count}/${row.typeNum}`;
    this.nameLab.text = t(row.name1);
    // Shines while a reward is waiting: 3/3 not yet collected lights up, 2/3 does not, and
    // collecting puts it out.
    this.light.active = !got && count >= row.typeNum;
  }
}
// The cell has no button of its own. The prefab of FishingOrderNode wraps the whole column in a
// single one, so a tap on any note opens the same view.
prefab(
  FishingOrderCell,
  <Sprite bind="back" width={186} height={84}>
    <Sprite bind="icon" width={66} height={66} x={-41} />
    <node bindNode="less">
      <Words bind="nameLab" size={21} width={84} height={30} x={38} y={17} />
      <Words bind="cntLab" font="title" size={26} width={84} height={36} x={38} y={-13} />
    </node>
    <Words
      bindNode="got"
      text="UI_STANDARD_60"
      font="title"
      size={22}
      width={84}
      height={34}
      x={38}
      color={colors.good}
    />
    <node bindNode="light">
      <Skeleton path="spine/windows/fishing/shine" loop="loop" scale={0.8} />
    </node>
  </Sprite>,
);

/**
 * Shared by both movements, so the panel and the tab start and finish together.
 */
const SLIDE_SECONDS = 0.3;
/**
 * Used for the size of the node as well as for the distance of the slide; a wider node therefore
 * also moves further.
 */
const WIDTH = 204;
/** Far enough for frames and shadows to leave the screen, too. */
const AWAY = { x: -WIDTH - 40 };

/** The orders at the edge of the screen; they slide out and leave a tab behind. */
export class FishingOrderNode extends Component {
  ShowNode!: Node;
  HideNode!: Node;
  cells!: BaseContent<Order>;

  /**
   * Reads the orders anew on each call. This component listens to no events, so whoever holds it
   * has to call draw() after the orders have changed.
   */
  draw(): void {
    this.cells.setData(GameData.FishingData.smithyOrderInfo.order);
  }

  onClickBtnOrder(): void {
    ViewManager._ins.showView(ViewType.FishingOrderView);
  }

  /**
   * The two arrow buttons share this handler and differ in their parameter: show brings the panel
   * back, and hide leaves the tab.
   */
  onClickBtnOrderAct(way: string): void {
    this.actOrder(way === 'show');
  }

  /**
   * Also open to callers outside; without an argument it brings the panel in.
   */
  actOrder(show = true): void {
    // One node comes and the other goes. Both use the same offset and the same linear pace, so
    // they move along the same edge.
    const [comes, goes] = show ? [this.ShowNode, this.HideNode] : [this.HideNode, this.ShowNode];
    arrive(comes, AWAY, SLIDE_SECONDS, { ease: 'linear' });
    depart(goes, AWAY, SLIDE_SECONDS, { ease: 'linear' });
  }
}

/**
 * Starts with the panel visible and the tab inactive, which matches the state after
 * actOrder(true).
 */
export default prefab(
  FishingOrderNode,
  <node width={WIDTH} height={340}>
    <node bindNode="ShowNode">
      <ComButton width={186} height={52} y={144} onClick="onClickBtnOrder" with={<Sprite picture="images/kit/pill" />}>
        <Heading text="DIAOYU_47" size={23} width={120} height={36} x={-14} />
      </ComButton>
      <ComButton width={44} height={44} x={70} y={144} parameter="hide" onClick="onClickBtnOrderAct">
        <Heading plain="‹" size={36} />
      </ComButton>
      {/* A tap on a note must not throw the line behind it. */}
      <ComButton width={186} height={270} y={-20} pressScale={1} onClick="onClickBtnOrder">
        <Layout
          direction="column"
          width={186}
          height={270}
          spacing={6}
          with={<BaseContent bind="cells" item={FishingOrderCell} />}
        />
      </ComButton>
    </node>
    <node bindNode="HideNode" active={false}>
      <ComButton
        width={62}
        height={62}
        x={-66}
        y={144}
        parameter="show"
        onClick="onClickBtnOrderAct"
        with={<Sprite picture="images/kit/pill" />}
      >
        <Heading plain="›" size={36} />
      </ComButton>
    </node>
  </node>,
);
