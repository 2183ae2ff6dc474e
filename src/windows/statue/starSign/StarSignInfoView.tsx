import { BaseView } from '../../../base/BaseView';
import { getHeroPropString } from '../../../common/attributes';
import { Dialog } from '../../../common/kit';
import { DataCfg } from '../../../data/DataCfg';
import type { Attrs } from '../../../data/state';
import { Layout, Mask, prefab, ScrollView } from '../../../engine';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { StatueInfoCell } from '../StatueInfoView';

const CLASSES = 4;

/** Whole numbers as they are, shares as percentages. */
const written = (total: number) => (total >= 1 ? String(Math.floor(total)) : `${Math.floor(100 * total)}%`);

/** Everything that the star signs give: by class, and to all. */
export class StarSignInfoView extends BaseView<Record<string, Attrs>> {
  blocks!: BaseContent;

  override onOpen(): void {
    const order = [...DataCfg.equipsAttrs].sort((a, b) => a.order - b.order);
    const groups = Object.keys(this.data)
      .map(Number)
      .sort((a, b) => a - b);
    this.blocks.setData(
      groups.map((group) => ({
        title: t(group <= CLASSES ? `DX__INFO_${14 + group}` : 'UI_HERO_13'),
        rows: order.flatMap(({ addAttributes: key }) => {
          const total = this.data[group]![key];
          return total ? [{ name: getHeroPropString(key), num: `+${written(total)}` }] : [];
        }),
      })),
    );
  }
}

export default prefab(
  StarSignInfoView,
  <Dialog title="DX_XH_INFO_29" width={660}>
    <ScrollView width={600} height={820} with={<Mask />}>
      <Layout
        name="content"
        direction="column"
        anchorY={1}
        width={600}
        spacing={14}
        hug
        with={<BaseContent bind="blocks" item={StatueInfoCell} />}
      />
    </ScrollView>
  </Dialog>,
);
