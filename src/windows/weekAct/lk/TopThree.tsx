/*
 * Draws up to three leaders of a ranking side by side, each a button that opens the player's info.
 * The list setter numbers the rows by their order, rearranges them and passes them to setData,
 * which feeds the items. TopThreeRow wraps the content in a row layout, so that a window can bind
 * it by name and assign its list.
 */
import { BaseItem } from '../../../base/BaseItem';
import { CommonHead } from '../../../common/CommonHead';
import { Band, Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { PlayInfoType } from '../../../data/GameEnum';
import type { RankRow } from '../../../data/state';
import { type Label, Layout, type Node, prefab, Sprite } from '../../../engine';
import { showPlayerInfoView } from '../../../manager/openers';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { formatNum } from '../../../module/tools/numbers';
import { StaticFunc } from '../../../module/tools/StaticFunc';
import { getMapType } from './LKDigCtl';

const NAME_LENGTH = 10;

/** One of the best three. */
export class LKRankShowItem extends BaseItem<RankRow> {
  frame!: Sprite;
  medal!: Sprite;
  head!: CommonHead;
  nameLab!: Label;
  valueLab!: Label;
  you!: Node;

  /**
   * The frame depends on the current map type and the medal on rk, which the list setter has put
   * into the row. Names are shortened by NAME_LENGTH, and the banner marks the player's own uid.
   */
  override onData(): void {
    const { rk = 0, h, n, s, u } = this.data;
    this.frame.picture = paths.getLKDigRankShowBgIcon(getMapType());
    this.medal.picture = pictures.medal(rk);
    this.head.init({ headIcon: h });
    this.nameLab.text = StaticFunc.ReplaceCharEx(n, NAME_LENGTH, '...');
    this.valueLab.text = formatNum(s);
    this.you.active = u === GameData.PlayerData.uid;
  }

  onClickBtnItem() {
    return showPlayerInfoView(PlayInfoType.Tower, this.data.u);
  }
}
prefab(
  LKRankShowItem,
  <ComButton width={212} height={178} pressScale={0.97} onClick="onClickBtnItem">
    <Sprite bind="frame" width={212} height={178} />
    <CommonHead bind="head" y={26} scale={0.84} />
    <Sprite bind="medal" width={54} height={54} x={-66} y={52} />
    <Heading bind="nameLab" font="text" size={21} width={190} height={30} y={-34} />
    <Heading bind="valueLab" size={24} width={170} height={34} y={-62} color={colors.gold} />
    <Band bindNode="you" text="LK_LDRK_3" size={18} width={84} height={34} x={62} y={66} />
  </ComButton>,
);

/** The best three; the first stands in the middle once all places are taken. */
export class TopThree extends BaseContent<RankRow> {
  override item = LKRankShowItem;

  /** They come in the order of their places, and without numbers. */
  set list(list: readonly RankRow[]) {
    // Places are given before the order changes, so the medals stay right wherever an item stands.
    // The rows are copied and the caller's list is left as it was.
    const placed = list.map((row, i) => ({ ...row, rk: i + 1 }));
    const [first, second, third] = placed;
    // Rows A, B, C are shown as B, A, C with places 2, 1, 3. With only A and B the order stays A,
    // B, and rows after the third are dropped when all three places are filled.
    this.setData(first && second && third ? [second, first, third] : placed);
  }
}

export const TopThreeRow = ({ bind, ...place }: { bind: string; y?: number; top?: number; centerX?: number }) => (
  <Layout direction="row" width={680} height={180} spacing={12} {...place} with={<TopThree bind={bind} />} />
);
