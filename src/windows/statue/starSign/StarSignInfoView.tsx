/*
 * Turns attribute totals, keyed by group number, into one titled block of rows per group. Groups
 * are sorted by number and rows follow the order column of the attribute table, so the layout does
 * not depend on the key order of the data.
 */
import { getAttrName } from '../../../common/attributes';
import { DataCfg } from '../../../data/DataCfg';
import type { Attrs } from '../../../data/state';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { BonusBlocks, classTitle, StatueInfoLayout } from '../StatueInfoView';

const CLASSES = 4;

/** Whole numbers as they are, shares as percentages. */
const written = (total: number) => (total >= 1 ? String(Math.floor(total)) : `${Math.floor(100 * total)}%`);

/** Everything that the star signs give: by class, and to all. */
export class StarSignInfoView extends BonusBlocks<Record<string, Attrs>> {
  override onOpen(): void {
    const order = [...DataCfg.equipsAttrs].sort((a, b) => a.order - b.order);
    const groups = Object.keys(this.data)
      .map(Number)
      .sort((a, b) => a - b);
    this.blocks.setData(
      groups.map((group) => {
        // A missing or zero total gives no row. A group left without rows gets one line with an
        // empty number below.
        const rows = order.flatMap(({ addAttributes: key }) => {
          const total = this.data[group]![key];
          return total ? [{ name: getAttrName(key), num: `+${written(total)}` }] : [];
        });
        return {
          title: group <= CLASSES ? classTitle(group) : t('UI_HERO_13'),
          rows: rows.length > 0 ? rows : [{ name: t('DX_XH_INFO_33'), num: '' }],
        };
      }),
    );
  }
}

export default prefab(StarSignInfoView, <StatueInfoLayout title="DX_XH_INFO_29" />);
