/*
 * Shows the new catch below the shelf row for its kind, so that the player can make room and then
 * place it. Both halves read GameData.FishingData.smithyForgeEquipInfo, which must hold the catch
 * while the view is open. A sale on the shelf refreshes the row, and placing the catch is tried on
 * the server once a place is free. Closing by hand slides the window aside first, while a
 * successful placement closes it at once.
 */
import { BaseView } from '../../base/BaseView';
import { Heading, IconButton, Panel, TextButton, TitlePlate, Veil, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, Sprite, TouchStop } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ExBaseList } from '../../module/exList/ExBaseList';
import { t } from '../../module/i18n/i18n';
import { depart } from '../../module/motion';
import { inkName, showAttrs, showCatch } from './catches';
import { FishingShelfItem, SHELF_GAP, type ShelfRecord, shelfHeight, shelfOf } from './FishingShelfItem';

/**
 * How far the window travels along x when it is closed by hand.
 */
const ASIDE = 750;
/** Height of the shelf; a longer row scrolls. */
const MOST = 560;

/** The row for a catch is full: something has to go first. */
export class FishingInShelfView extends BaseView {
  viewNode!: Node;
  panel!: Node;
  list!: ExBaseList<ShelfRecord>;
  icon!: Sprite;
  nameLab!: Label;
  lengthLab!: Label;
  attr1!: Label;
  attr2!: Label;
  attr3!: Label;

  protected override events() {
    // The arrow function reads the row again when the event arrives, so the list gets the shelf as
    // it is after the sale. The panel keeps the height it was given on opening.
    return { [EventConst.FISHING_SALE_SHELF_EQUIP]: () => this.list.refreshItems(this.row) };
  }

  /**
   * Worked out on each access instead of being stored, so it follows both the current catch and
   * the current shelf. If the catch has no config row, kind 0 is looked up.
   */
  private get row(): ShelfRecord[] {
    const { uuid } = GameData.FishingData.smithyForgeEquipInfo;
    return shelfOf(DataProxy.getSmithEquipById(uuid)?.equipType ?? 0);
  }

  override onOpen(): void {
    const { uuid, strength, attrMap } = GameData.FishingData.smithyForgeEquipInfo;
    // A uuid of 0 or less means that there is no catch to place, so the view closes before
    // anything is drawn.
    if (uuid <= 0) {
      this.close();
      return;
    }
    showCatch(uuid, this.icon, this.nameLab, inkName);
    // A length of 12.5 is passed on as 12.50; a missing or zero length leaves the label empty.
    this.lengthLab.text = strength ? t('DIAOYU_85', strength.toFixed(2)) : '';
    showAttrs(attrMap, [this.attr1, this.attr2, this.attr3], 'DIAOYU_86');
    // The panel shrinks to fit a short row and stops at 560 for a long one. The list is anchored
    // to all four sides of the panel, so it follows this height.
    this.panel.height = Math.min(MOST, shelfHeight(this.row.length));
    this.list.setDataProvider(this.row);
  }

  onClickIn(): void {
    // An entry whose id is not above 0 is a free place. If there is none, the request is not sent
    // and the player is told; an empty row counts as full, too.
    if (this.row.every(({ id }) => id > 0)) {
      Toast.show(t('DIAOYU_149'));
      return;
    }
    act(this, {
      post: ServerMsg.smithy_place_shelf,
      // Calls close() and not onClickClose(), so the window goes without the slide.
      then: () => this.close(),
      event: EventConst.FISHING_FISH_REFRESH,
      // The catch now has its place, so the result view that presented it is removed as well.
      done: () => {
        ViewManager._ins.destroyView(ViewType.FishingResultView);
        Toast.show(t('DIAOYU_148'));
      },
    });
  }

  override onClickClose(): void {
    // The click mask is taken for the length of the slide, so that a second tap cannot start it
    // again. It has to be given back in onEnd, or it would stay in place after the view is gone.
    const release = ViewManager._ins.clickMask.take(this);
    const onEnd = () => {
      release();
      this.close();
    };
    // The view may not close before the movement has ended, or the slide would be cut off; that is
    // why close() sits in onEnd.
    depart(this.viewNode, { x: ASIDE }, 0.3, { ease: 'linear', onEnd });
  }
}

export default prefab(
  FishingInShelfView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} />
    <node bindNode="viewNode">
      <Sprite
        picture={pictures.dialog}
        width={690}
        height={800}
        with={[<TouchStop />, <Layout direction="column" spacing={18} paddingTop={64} paddingBottom={40} hug />]}
      >
        <Panel bindNode="panel" kind="inset" width={640} height={MOST}>
          <node
            left={0}
            right={0}
            top={0}
            bottom={0}
            with={
              <ExBaseList bind="list" item={FishingShelfItem} spacing={SHELF_GAP} top={SHELF_GAP} bottom={SHELF_GAP} />
            }
          />
        </Panel>
        <Panel kind="row" width={640} height={220}>
          <Sprite bind="icon" width={160} height={160} x={-220} />
          <Heading bind="nameLab" size={28} width={260} height={40} x={6} y={70} align="left" />
          <Words bind="lengthLab" size={23} width={140} height={34} x={226} y={70} align="right" />
          <Layout direction="column" width={430} height={120} x={92} y={-22} spacing={4} justify="start">
            {['attr1', 'attr2', 'attr3'].map((line) => (
              <Words bind={line} size={23} width={430} height={34} align="left" />
            ))}
          </Layout>
        </Panel>
        <TextButton text="DIAOYU_84" width={280} onClick="onClickIn" />
        <TitlePlate text="DIAOYU_50" width={420} />
        <IconButton picture={pictures.close} onClick="onClickClose" right={-16} top={-16} />
      </Sprite>
    </node>
  </node>,
);
