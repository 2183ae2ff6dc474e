/*
 * Shows one attribute as icon, name and value, for heroes and runes alike, and prepares the sorted
 * lines of a rune. `glyphAttrs` marks its lines with `isGlyphs`, and that mark decides whether the
 * texts come from the rune table by `id` or from the hero attributes by `prop`.
 */
import { BaseItem } from '../../base/BaseItem';
import {
  getGlyphsPropNumString,
  getGlyphsPropString,
  getHeroPropNumString,
  getHeroPropString,
} from '../../common/attributes';
import { Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { type AttrItem, transPropAttrByObj } from '../../data/rewards';
import type { Attrs } from '../../data/state';
import { type Label, prefab, Sprite } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';

export interface AttrRecord extends AttrItem {
  isGlyphs?: boolean;
}

/**
 * Lines without a table row go last. Two of them give Infinity - Infinity = NaN, which the `|| 0`
 * in the sort below turns into a tie, so they keep their order.
 */
const sortOf = ({ id = 0 }: AttrRecord) => DataProxy.getGlyphsAttrsCfg(id)?.glyphsAffixSort ?? Infinity;

/** The lines of a rune in their order. */
export const glyphAttrs = (attrs: Attrs | undefined): AttrRecord[] =>
  transPropAttrByObj(attrs, true)
    .map((line) => ({ ...line, isGlyphs: true }))
    .sort((a, b) => sortOf(a) - sortOf(b) || 0);

/** An attribute with its value; a rune's explains itself when tapped. */
export class ItemInfoAttr extends BaseItem<AttrRecord> {
  icon!: Sprite;
  nameLab!: Label;
  numLab!: Label;

  override onData(): void {
    const { prop, attr, id = 0, isGlyphs } = this.data;
    const row = isGlyphs ? DataProxy.getGlyphsAttrsCfg(id) : null;
    // A rune line without a table row is hidden; hero lines always show.
    this.node.active = !isGlyphs || !!row;
    this.icon.picture = row
      ? `images/windows/bag/ui/glyphs_prop_icon_${row.glyphsAffixQuality}`
      : paths.getHeroPropIcon(`prop_${prop}`);
    this.nameLab.text = row ? getGlyphsPropString(id) : getHeroPropString(prop);
    this.numLab.text = row ? `+${getGlyphsPropNumString(id, attr, true)}` : getHeroPropNumString(prop, attr, true);
  }

  /**
   * Returns false when there is nothing to explain. Otherwise the tip gets the line's own position
   * in world coordinates.
   */
  onClickBtnItem() {
    const row = this.data.isGlyphs ? DataProxy.getGlyphsAttrsCfg(this.data.id ?? 0) : null;
    if (!row) return false;
    ViewManager._ins.showView(ViewType.GlyphsAttrPropTipView, {
      data: { pos: this.node.toWorld({ x: 0, y: 0 }), desc: `${t(row.glyphsAffixName)}：${t(row.glyphsAffixDes)}` },
    });
  }
}

/**
 * The name runs from -178 to 62 and the value, anchored at its right end, from 76 to 216, so
 * neither covers the other. The rinse window masks its lines at this same width of 460; a wider
 * line would be cut off there.
 */
export default prefab(
  ItemInfoAttr,
  <ComButton width={460} height={50} pressScale={1} isLockRepeat={false} onClick="onClickBtnItem">
    <Panel kind="row" width={460} height={46} />
    <Sprite bind="icon" width={34} height={34} x={-204} />
    <Words bind="nameLab" size={24} x={-178} anchorX={0} align="left" width={240} height={36} />
    <Words bind="numLab" size={24} x={216} anchorX={1} align="right" width={140} height={36} color={colors.good} />
  </ComButton>,
);
