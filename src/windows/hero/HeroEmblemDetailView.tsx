/*
 * Adds up the attributes of the runes a hero wears and lists one line for each kind. Opening the
 * window walks the rune ids, sums equal kinds in a map, sorts the sums and turns them into name
 * and number texts for the list.
 */
import { BaseView } from '../../base/BaseView';
import { getGlyphsPropNumString, getGlyphsPropString } from '../../common/attributes';
import { Dialog, EmptyNote } from '../../common/kit';
import { DataProxy } from '../../data/DataProxy';
import { type AttrItem, transPropAttrByObj } from '../../data/rewards';
import type { HeroRecord } from '../../data/state';
import { type Node, prefab } from '../../engine';
import { BaseList } from '../../module/exList/BaseList';
import { HeroPropDetailItem } from './HeroPropDetailView';

const ROW = 54;
const LOWEST = 108;
const HIGHEST = 756;

/**
 * Hero attributes are searched first, then rune energies; a kind found in neither goes to the end.
 */
const orderOf = (kind: string): number =>
  DataProxy.getHeroEquipeAttr(kind)?.order ?? DataProxy.getGlyphsEnergysAttr(kind)?.order ?? Infinity;

/** What a hero's runes add up to. */
export class HeroEmblemDetailView extends BaseView<{ data: Pick<HeroRecord, 'g'> }> {
  list!: BaseList;
  empty!: Node;

  override onOpen(): void {
    const sums = new Map<string, AttrItem>();
    for (const glyph of this.data.data.g ?? []) {
      for (const line of transPropAttrByObj(DataProxy.getGlyphsDataById(glyph)?.attrs, true)) {
        const sum = sums.get(line.prop);
        // The first line of a kind is copied, because later ones are added to it and would
        // otherwise change the object it came from.
        if (sum) sum.attr += line.attr;
        else sums.set(line.prop, { ...line });
      }
    }
    // Two kinds without an order give Infinity minus Infinity, which is NaN; the fallback to 0
    // makes them equal.
    const rows = [...sums.values()]
      .sort((a, b) => orderOf(a.prop) - orderOf(b.prop) || 0)
      .map(({ id = 0, attr }) => ({ name: getGlyphsPropString(id), num: getGlyphsPropNumString(id, attr, true) }));
    // The height follows the rows within limits: 1 row gives 108, 5 give 270 and 20 give 756.
    this.list.node.height = Math.min(HIGHEST, Math.max(LOWEST, rows.length * ROW));
    this.list.setDataProvider(rows);
    this.empty.active = rows.length === 0;
  }
}

export default prefab(
  HeroEmblemDetailView,
  <Dialog title="UI_HERO_11" width={640}>
    <BaseList bind="list" item={HeroPropDetailItem} spacing={6} width={580} height={HIGHEST} />
    <EmptyNote bindNode="empty" text="DW_INFO_31" />
  </Dialog>,
);
