/*
 * Lists what the statue adds to the attributes, as titled blocks of name and number rows. On
 * opening, the view turns the table it was handed and the blessings into one list of blocks, and
 * each block's cell then passes its own rows on to an inner list. The frame of the dialog and the
 * base class that fits its height are exported apart from the view, so both can serve another view
 * with the same blocks.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { hugContent } from '../../common/hugContent';
import { Dialog, Words } from '../../common/kit';
import type { StatueData } from '../../data/state';
import { type Label, Layout, Mask, type Node, prefab, ScrollView } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatNum } from '../../module/tools/numbers';
import { HeroPropDetailItem } from '../hero/HeroPropDetailView';
import { getBlessStatue } from './StatueCtl';

interface Block {
  title: string;
  rows: { name: string; num: string }[];
}

export const classTitle = (type: number): string => `【${t(textKeys.statueGroup(type))}】`;

/** What a class of heroes, or all of them, gets. */
export class StatueInfoCell extends BaseItem<Block> {
  titleLab!: Label;
  rows!: BaseContent;
  column!: Layout;

  override onData(): void {
    this.titleLab.text = this.data.title;
    this.rows.setData(this.data.rows);
    // Comes after the title and rows are set, because the height of the column follows from its
    // content.
    this.column.force();
  }
}
prefab(
  StatueInfoCell,
  <Layout bind="column" direction="column" width={590} spacing={8} hug>
    <Words bind="titleLab" font="title" size={27} width={560} height={42} />
    <Layout
      direction="column"
      width={580}
      spacing={4}
      hug
      with={<BaseContent bind="rows" item={HeroPropDetailItem} />}
    />
  </Layout>,
);

/**
 * Used both as the height of the scroll view and as the bound given to hugContent, so the two stay
 * equal.
 */
const MOST = 880;

/** Blocks below each other; the page is as high as they are. */
export class BonusBlocks<Data> extends BaseView<Data> {
  page!: Node;
  blocks!: BaseContent<Block>;

  onLoad(): void {
    hugContent(this.page, this.blocks.node, MOST);
  }
}

export const StatueInfoLayout = ({ title }: { title: TextKey }) => (
  <Dialog title={title} width={660}>
    <ScrollView bindNode="page" width={600} height={MOST} with={<Mask />}>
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
  </Dialog>
);

/** Everything that the statue gives, by class. */
export class StatueInfoView extends BonusBlocks<StatueData['statueAttr']> {
  override onOpen(): void {
    // Classes are keys from 1, attributes are positions from 0 with text keys from 1: i = 2 reads
    // data[type][2] and is named by HERO_ATTRIBUTE_3. A missing class or value counts as 0, so the
    // block keeps its three rows.
    const classes = [1, 2, 3, 4].map((type) => ({
      title: classTitle(type),
      rows: [0, 1, 2].map((i) => ({
        name: t(`HERO_ATTRIBUTE_${i + 1}`),
        num: `+${formatNum(this.data[type]?.[i] ?? 0)}`,
      })),
    }));
    // The numbers arrive as finished percentages such as "5%", so they get a plus sign but no
    // formatNum.
    const blessings = getBlessStatue().map(({ name, num }) => ({ name, num: `+${num}` }));
    // Without a reached blessing the block is left out, rather than shown with a title and no
    // rows.
    const all = blessings.length > 0 ? [{ title: classTitle(5), rows: blessings }] : [];
    this.blocks.setData([...classes, ...all]);
  }
}

export default prefab(StatueInfoView, <StatueInfoLayout title="UI_HERO_30" />);
