/*
 * Shows one rune of the player with its quality, lock and attribute lines, and leads on to
 * composing or rinsing. The base window fills the common parts first, then this class overwrites
 * what differs for runes. Lock and quality for the buttons are read from DataProxy, not from the
 * opening data, so the lock event only has to call `updateLockNode` again. The same window serves
 * as a bare preview when `isCompose` is set.
 */
import { setGlyphsQualityLabel } from '../../common/attributes';
import { Dialog, Heading, IconButton, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import type { GlyphItem } from '../../data/rewards';
import { type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { BaseContent } from '../../module/exList/BaseContent';
import { setText } from '../../module/i18n/LocalizedLabel';
import { glyphName, switchGlyphLock, TOP_GLYPH_QUALITY } from './glyphs';
import { glyphAttrs, ItemInfoAttr } from './ItemInfoAttr';
import { ItemHead, type ItemInfoRecord, ItemInfoView } from './ItemInfoView';

export type GlyphInfoRecord = ItemInfoRecord &
  GlyphItem & {
    /** Shown for as long as a finger rests on the rune. */
    isCompose?: boolean;
  };

const PEEK_RISE = 220;

/** One of the player's runes. */
export class ItemInfoGlyphsView extends ItemInfoView<GlyphInfoRecord> {
  /**
   * The dialog's veil, bound through `veilBind`; a preview switches it off.
   */
  blockNode: Node | null = null;
  attrList!: BaseContent;
  qualityBg!: Sprite;
  qualityLab!: Label;
  btnLock!: Sprite;
  lockTip: Label | null = null;
  btnCompose: Node | null = null;
  btnRinse: Node | null = null;

  protected override events() {
    return { [EventConst.UPDATE_GLYPHS_LOCK]: this.updateLockNode };
  }

  /**
   * Looked up anew at each use, so it follows changes of the stored rune; it may be undefined.
   */
  private get glyph() {
    return DataProxy.getGlyphsDataById(this.data.key);
  }

  override onOpen(): void {
    // Must be set before the base `onOpen`, which copies it into the card's data.
    this.data.isHideBg = true;
    super.onOpen();
    const { type, isCompose, quality } = this.data;
    // The base class has just set a title and shown the count, so both are changed only after its
    // call.
    this.titleLab.text = glyphName(type);
    if (this.cntNode) this.cntNode.active = false;
    if (isCompose && this.blockNode) {
      this.blockNode.active = false;
      // A preview also stands higher by `PEEK_RISE`.
      this.node.getChild('effectNode')!.y = PEEK_RISE;
    }
    this.attrList.setData(glyphAttrs(this.glyph?.attrs));
    this.qualityBg.picture = paths.getHeroQualityBg(quality - 1);
    setGlyphsQualityLabel(this.qualityLab, quality);
    this.updateLockNode();
  }

  /**
   * At most one action shows: an unlocked rune offers rinsing at top quality and composing below
   * it. A locked one shows the tip instead, worded by the same distinction. A preview shows
   * neither buttons, tip nor lock. If the rune is not found, it counts as unlocked with quality 0.
   */
  updateLockNode(): void {
    const isLocked = !!this.glyph?.lock;
    const isPeek = !!this.data.isCompose;
    const isTop = (this.glyph?.quality ?? 0) >= TOP_GLYPH_QUALITY;
    this.btnLock.node.active = !isPeek;
    this.btnLock.picture = `images/kit/lock_${isLocked ? 'closed' : 'open'}`;
    if (this.lockTip) {
      this.lockTip.node.active = isLocked && !isPeek;
      setText(this.lockTip, isTop ? 'DW_INFO_39' : 'DW_INFO_38');
    }
    if (this.btnCompose) this.btnCompose.active = !isLocked && !isPeek && !isTop;
    if (this.btnRinse) this.btnRinse.active = !isLocked && !isPeek && isTop;
  }

  onClickBtnLock(): void {
    // A copy of the opening data, from which the callback builds the record with the new lock
    // state for the bag cell `itemID`.
    const data = { ...this.data };
    switchGlyphLock(this, data.key, (lock) => ({ itemID: data.itemID, data: { ...data, lock } }));
  }

  onClickBtnCompose(): void {
    ViewManager._ins.showView(ViewType.GlyphsComposeView);
    this.close();
  }

  onClickBtnRinse(): void {
    // The rune's `key` is the id that the rinse window looks up. No `heroId` goes along, so that
    // window will not announce a hero update.
    ViewManager._ins.showView(ViewType.GlyphsRinseView, { data: { glyphsId: this.data.key } });
    this.close();
  }
}

/** Picture, quality, lock and lines of a rune. */
export const GlyphHead = () => (
  <Layout direction="column" width={540} spacing={18} hug>
    <node width={540} height={190}>
      <ItemHead />
      <Sprite bind="qualityBg" width={130} height={52} x={-190} y={62}>
        <Heading bind="qualityLab" size={24} width={120} height={36} />
      </Sprite>
      <IconButton picture="" width={68} height={68} x={218} y={52} onClick="onClickBtnLock">
        <Sprite bind="btnLock" width={64} height={64} />
      </IconButton>
    </node>
    <Layout direction="column" width={480} spacing={6} hug with={<BaseContent bind="attrList" item={ItemInfoAttr} />} />
  </Layout>
);

export default prefab(
  ItemInfoGlyphsView,
  <Dialog titleBind="titleLab" veilBind="blockNode" width={620} spacing={18}>
    <GlyphHead />
    <Words bind="lockTip" size={22} color={colors.bad} width={540} height={34} />
    <TextButton bindNode="btnCompose" text="DW_INFO_19" onClick="onClickBtnCompose" />
    <TextButton bindNode="btnRinse" text="DW_XL_INFO_1" onClick="onClickBtnRinse" />
  </Dialog>,
);
