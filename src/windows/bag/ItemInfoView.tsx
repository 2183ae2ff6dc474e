/*
 * Fills the window that describes an item: title, picture, count and description. It is also the
 * base of the windows that compose, exchange or show runes, which call its `onOpen` first and then
 * add their own parts. The layout pieces exported here bind to its fields by name, and a window
 * may leave some out.
 */
import { BaseView } from '../../base/BaseView';
import { CommonItem, type RewardRecord } from '../../common/CommonItem';
import { Dialog, Heading, Panel } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { getResourceName } from '../../data/rewards';
import { type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';
import { isItemArtifact, isItemArtifactFrame, isItemFragment } from '../../module/tools/items';
import { formatNum } from '../../module/tools/numbers';

export interface ItemInfoRecord extends RewardRecord {
  /** Shows `num` in place of what the player owns. */
  _isShowView?: boolean;
  /** Cell of the bag that opened the window. */
  itemID?: number;
}

/**
 * The value of `displayGoods` whose title `starMarkName` puts together.
 */
const STAR_MARK = 4;
/**
 * The value of `boxType` whose description names the number of pieces needed.
 */
const COMPOSED = 2;

/** Constellation, virtue and quality, from the mark's row; without one a key such as "starSign2_1003" tells 2, 1 and 3. */
function kindOfMark(key: string): [constellation: number, virtue: number, quality: number] {
  const row = DataCfg.starMarks[key];
  if (row) return [row.starSignType, row.starSignPosition, row.starSignQuality];
  // "1003" split at "0" gives "1", "" and "3", and the empty middle part is skipped. This holds
  // only while neither virtue nor quality contains a 0 itself. A key of another form yields NaN
  // for constellation and quality.
  const [, constellation, code = ''] = /^starSign(\d+)_(\d+)/.exec(key) ?? [];
  const [virtue, , quality] = code.split('0');
  return [Number(constellation), Number(virtue), Number(quality)];
}

function starMarkName(key: string): string {
  const [constellation, virtue, quality] = kindOfMark(key);
  const { starMarkType, starMarkPosition, starMarkQuality } = textKeys;
  return `${t(starMarkType(constellation))} ${t(starMarkPosition(virtue))}${t(starMarkQuality(quality))}`;
}

/** Whom or what the description speaks of. */
function subjectOf(key: string): string | number | null {
  // The `isItem...` helpers return an id that serves both as the test and as the key for the
  // lookup, so a falsy result moves on to the next case.
  const heroOf = (id: number) => t(DataProxy.getHeroCfgById(id)?.name ?? '');
  if (isItemFragment(key)) return heroOf(isItemFragment(key));
  if (isItemArtifact(key)) return heroOf(isItemArtifact(key));
  // The 1 is appended as text: for 12 the name of "art_121" is taken.
  if (isItemArtifactFrame(key)) return getResourceName(`art_${isItemArtifactFrame(key)}1`);
  if (DataProxy.getGoodCfg(key)?.boxType === COMPOSED) return DataProxy.getComposeGoodsCfg(key)?.itemNeedNum ?? null;
  return null;
}

/** What an item is and how many there are. Windows in which something is done with an item extend it. */
export class ItemInfoView<Data extends ItemInfoRecord = ItemInfoRecord> extends BaseView<Data> {
  titleLab!: Label;
  /**
   * The fields that start as null are optional: `onOpen` checks them, so a layout need not contain
   * them. `titleLab` and `card` must be bound.
   */
  background: Sprite | null = null;
  card!: CommonItem;
  des: RichText | null = null;
  cntNode: Node | null = null;
  cntLab: Label | null = null;

  override onOpen(): void {
    const { type, num, _isShowView, isHideBg } = this.data;
    const goods = DataProxy.getGoodCfg(type);
    // With `_isShowView` but no `num` the amount is undefined and the count is hidden; an amount
    // of 0 is still shown.
    const amount = _isShowView ? num : DataProxy.getResourceCnt(type);
    this.titleLab.text = goods?.displayGoods === STAR_MARK ? starMarkName(type) : getResourceName(type);
    if (this.des) {
      const subject = subjectOf(type);
      // A null subject adds no argument at all, while any other value, even 0, is passed on to the
      // text.
      this.des.text = goods?.description ? t(goods.description, ...(subject === null ? [] : [subject])) : '';
    }
    if (this.cntNode) this.cntNode.active = amount !== undefined;
    if (this.cntLab && amount !== undefined) this.cntLab.text = formatNum(amount);
    this.card.data = { type, isHideNum: true, isHideBg };
    // `frame` counts from 0 and the backgrounds from 1; an item without a goods row gets
    // background 1.
    if (this.background) this.background.picture = paths.getItemInfoBg((goods?.frame ?? 0) + 1);
  }
}

/** The item itself, at the top of every window that shows one. */
export const ItemHead = () => (
  <Sprite bind="background" width={540} height={190}>
    <CommonItem bind="card" scale={1.2} />
    <Sprite bindNode="cntNode" picture={pictures.pill} width={170} height={42} x={170} y={-62}>
      <Heading bind="cntLab" font="text" size={24} width={150} height={34} />
    </Sprite>
  </Sprite>
);

export const ItemDescription = () => (
  <Panel kind="inset" width={540} height={150}>
    <RichText bind="des" fontSize={24} maxWidth={500} align="center" color={colors.ink} />
  </Panel>
);

export default prefab(
  ItemInfoView,
  <Dialog titleBind="titleLab" width={620}>
    <ItemHead />
    <ItemDescription />
  </Dialog>,
);
