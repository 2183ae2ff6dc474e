/*
 * Lists attributes in a basic and a special section, each with a note for when it is empty. The
 * rows come from one of two sources: all attribute types worked out for a hero, or just the
 * entries of a given attribute map. Both deliver pairs of a basic flag and a record, so onOpen can
 * split them in the same way and fill the two lists. A tap on a row opens its explanation if the
 * record brings one.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { getAttrName, getHeroPropAttrString, getHeroPropNumString, sortAttr } from '../../common/attributes';
import { hugContent } from '../../common/hugContent';
import { Dialog, Heading, Panel, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import type { Attrs, HeroRecord } from '../../data/state';
import type { HeroRow } from '../../data/tables';
import { type Label, Layout, Mask, type Node, prefab, ScrollView } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { RowText, TextKey } from '../../module/i18n/TextKey';

interface AttributeRecord {
  name: string;
  num: string;
  /** Text key of what the attribute does. */
  desc?: RowText;
}

/** An attribute with its value; a tap explains it. */
export class HeroPropDetailItem extends BaseItem<AttributeRecord> {
  nameLab!: Label;
  numLab!: Label;

  override onData(): void {
    this.nameLab.text = this.data.name;
    this.numLab.text = this.data.num;
  }

  onClickBtnItem() {
    const { name, desc } = this.data;
    // Rows made by collected() have no explanation, so a tap on them opens nothing.
    if (!desc) return false;
    // The tip is a view of its own with another parent, so the row's origin is handed over in
    // world coordinates.
    ViewManager._ins.showView(ViewType.GlyphsAttrPropTipView, {
      data: { pos: this.node.toWorld({ x: 0, y: 0 }), desc: `${name}：${t(desc)}` },
    });
  }
}
prefab(
  HeroPropDetailItem,
  <ComButton width={560} height={50} pressScale={1} isLockRepeat={false} onClick="onClickBtnItem">
    <Panel kind="row" width={560} height={46} />
    <Words bind="nameLab" size={24} x={-262} anchorX={0} align="left" width={350} height={34} />
    <Words bind="numLab" size={24} x={262} anchorX={1} align="right" width={150} height={34} color={colors.good} />
  </ComButton>,
);

interface HeroPropDetailData {
  /**
   * owned() passes this on as the hero whose values are worked out; collected() reads its attrs as
   * a plain map from key to value.
   */
  data: Pick<HeroRecord, 'attrs'> | { attrs: Attrs };
  /**
   * Used by owned() alone, which treats it as a complete row. A caller may therefore leave fields
   * out only together with notShowZero.
   */
  cfg: Partial<HeroRow>;
  /** Only the attributes that are there, some of them for one occupation. */
  notShowZero?: boolean;
  title?: TextKey;
}

const BASIC = 1;
/**
 * Serves as the scroll view's height in the prefab and as the limit given to hugContent, which
 * keeps the two equal.
 */
const MOST = 840;

/** All attributes of a hero, or what a collection adds. */
export class HeroPropDetailView extends BaseView<HeroPropDetailData> {
  titleLab!: Label;
  page!: Node;
  content!: Node;
  basList!: BaseContent;
  spList!: BaseContent;
  baseNull!: Node;
  spNull!: Node;

  onLoad(): void {
    hugContent(this.page, this.content, MOST);
  }

  override onOpen(): void {
    setText(this.titleLab, this.data.title ?? 'UI_HERO_11');
    const rows = this.data.notShowZero ? this.collected() : this.owned();
    // Filtering keeps the order, so each section lists its rows as the source delivered them.
    const basic = rows.filter(([isBasic]) => isBasic).map(([, row]) => row);
    const special = rows.filter(([isBasic]) => !isBasic).map(([, row]) => row);
    this.basList.setData(basic);
    this.spList.setData(special);
    // Set in both directions, so a note from an earlier opening goes away once there are rows.
    this.baseNull.active = basic.length === 0;
    this.spNull.active = special.length === 0;
  }

  private owned(): [boolean, AttributeRecord][] {
    const { data, cfg } = this.data;
    // Every type gives a row, whatever its value, and attributeType picks the section. The other
    // source goes by attributeType1 instead.
    return DataProxy.getHeroEquipeAttrTypes().map((row) => [
      row.attributeType === BASIC,
      {
        name: t(row.describe),
        num: getHeroPropAttrString(row.addAttributes, row.type, data, cfg as HeroRow),
        desc: row.introduce,
      },
    ]);
  }

  private collected(): [boolean, AttributeRecord][] {
    const attrs = this.data.data.attrs as Attrs;
    return sortAttr(Object.keys(attrs)).flatMap((key) => {
      // A key can carry an addition after an underscore. For `damage_2` the row is looked up as
      // `damage`, while getAttrName below still gets the whole key.
      const row = DataProxy.getHeroEquipeAttr(key.split('_')[0]!);
      // For flatMap an empty array means no row at all, so a key without a config row is left out.
      if (!row) return [];
      const num = getHeroPropNumString(row.type, attrs[key]!, true);
      return [[row.attributeType1 === BASIC, { name: getAttrName(key), num }]];
    });
  }
}

/**
 * `list` and `none` are field names of the view, given as text for the bindings. Note and rows
 * share one column that hugs them, so the section grows with its rows.
 */
const Section = ({ title, list, none }: { title: TextKey; list: string; none: string }) => (
  <Layout direction="column" width={580} spacing={8} hug>
    <Heading text={title} size={26} color={colors.gold} />
    <Words bindNode={none} text="DIAOYU_86" size={24} color={colors.inkSoft} />
    <Layout
      direction="column"
      width={570}
      spacing={4}
      hug
      with={<BaseContent bind={list} item={HeroPropDetailItem} />}
    />
  </Layout>
);

/**
 * The content is anchored at its top edge, so it grows downwards when the lists fill, and its
 * beginning stays in place.
 */
export default prefab(
  HeroPropDetailView,
  <Dialog titleBind="titleLab" width={650}>
    <ScrollView bindNode="page" width={600} height={MOST} with={<Mask />}>
      <Layout
        name="content"
        bindNode="content"
        direction="column"
        anchorY={1}
        width={600}
        spacing={20}
        justify="start"
        hug
      >
        <Section title="UI_HERO_12" list="basList" none="baseNull" />
        <Section title="UI_HERO_13" list="spList" none="spNull" />
      </Layout>
    </ScrollView>
  </Dialog>,
);
