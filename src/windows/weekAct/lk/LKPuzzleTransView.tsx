/*
 * Asks the player to confirm spending one universal pack on a chosen piece, and then posts the
 * choice. LKPuzzleView opens it from pick() with the piece's number, stars and puzzle. After the
 * answer the piece flies from this window's picture to its slot on the board, and the board leaves
 * its choosing mode.
 */
import { BaseView } from '../../../base/BaseView';
import { CommonCoinNeedItem } from '../../../common/CommonCoinNeedItem';
import { Dialog, TextButton } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { Layout, prefab, RichText, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { LKPuzzleView } from './LKPuzzleView';
import { getPuzzleImage, type PieceStars, Rarity } from './puzzles';

/** Spends a universal pack on the piece that the player has chosen. */
export class LKPuzzleTransView extends BaseView<{ id: number; star: number; timeNum: number }> {
  des!: RichText;
  picture!: Sprite;
  stars!: PieceStars;
  cost!: CommonCoinNeedItem;

  override onOpen(): void {
    const { id, star, timeNum } = this.data;
    this.des.text = `<b>${t('LK_PT_23', id)}</b>`;
    this.picture.picture = getPuzzleImage(timeNum, id);
    this.stars.count = star;
    // The price is fixed at one pack. Whether the player owns one was checked in useBag() before
    // choosing began.
    this.cost.data = { type: ResourceType.AllBag, num: 1 };
  }

  /**
   * Unlike the request for a coloured pack, this one names the piece in fragmentId. Closing the
   * window without it leaves the board in choosing mode, so another piece can be picked.
   */
  onClickUse(): void {
    const { id, timeNum } = this.data;
    act(this, {
      post: ServerMsg.linkage_jigsaw_open,
      body: { jigsawId: timeNum, bagType: ResourceType.AllBag, fragmentId: id },
      then: () => {
        const board = ViewManager._ins.getView(ViewType.LKPuzzleView)?.getComponent(LKPuzzleView);
        // The start of the flight is read before close(), while the picture is still in place.
        // Without a puzzle view there is no flight, and the window just closes.
        board?.actPuzzleAdd(this.picture.node.toWorld({ x: 0, y: 0 }), id);
        this.close();
      },
    });
  }
}

export default prefab(
  LKPuzzleTransView,
  <Dialog title="LK_PT_22" width={600} height={640}>
    <Layout direction="column" width={520} height={80} y={222}>
      <RichText bind="des" fontSize={26} maxWidth={500} align="center" color={colors.ink} />
    </Layout>
    <Sprite picture="images/kit/panel_window" width={236} height={236} y={50} />
    <Sprite bind="picture" width={206} height={206} y={50} />
    <Rarity y={-96} />
    <CommonCoinNeedItem bind="cost" y={-156} />
    <TextButton text="UI_HERO_25" kind="confirm" width={260} y={-234} onClick="onClickUse" />
  </Dialog>,
);
