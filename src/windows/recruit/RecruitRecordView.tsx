/*
 * Lists past draws in pages of ten, each row with the kind of draw, its gifts and its time.
 * Opening sets the title and the empty note and shows the first page; the arrows then move
 * `curPage`, and `showPage` cuts the matching records out of the data for the rows. While there is
 * a single page, its height follows the rows through their 'resize' event.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import type { RewardRecord } from '../../common/CommonItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, EmptyNote, TurnButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import type { DrawRecord } from '../../data/records';
import { getResourceName } from '../../data/rewards';
import { type Label, Layout, Mask, type Node, prefab, ScrollView, Sprite, setGrey } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { drawRecordText } from '../../module/i18n/keys';
import { recordCards, recordTime } from './drawRecords';

const PER_PAGE = 10;
const CARD = 120;
const CARD_SCALE = 0.5;
const CARDS_WIDTH = 300;
/** Height of the page: as high as its rows while there is no other. */
const LEAST = 280;
const MOST = 800;

/** A draw: a single gift by its name, several as cards. */
export class RecruitRecordItem extends BaseItem<DrawRecord> {
  lab1!: Label;
  cards!: BaseContent<RewardRecord>;
  lab2!: Label;
  lab3!: Label;

  override onData(): void {
    const { type, rewards, at } = this.data;
    const cards = recordCards(rewards);
    // Counts the cards that `recordCards` returns, not the rewards as recorded. With no card or
    // with several, `only` stays undefined and the name is hidden.
    const [only] = cards.length === 1 ? cards : [];
    this.lab1.text = drawRecordText(type);
    this.cards.setData(cards);
    // The grid is drawn at half scale, so 300 / 0.5 = 600 units of its own width cover 300 of the
    // row. A single card gets 120, which is 60 on the row; with the gap of 10 and the name of 200
    // that makes 270 and still fits.
    this.cards.node.width = only ? CARD : CARDS_WIDTH / CARD_SCALE;
    this.lab2.node.active = !!only;
    if (only) this.lab2.text = `${getResourceName(only.type)} x${only.num}`;
    this.lab3.text = recordTime(at);
  }
}
prefab(
  RecruitRecordItem,
  <Layout
    direction="column"
    width={610}
    paddingTop={14}
    paddingBottom={14}
    hug
    with={<Sprite picture={pictures.row} />}
  >
    <Words bind="lab1" size={21} left={12} centerY={0} width={140} height={62} fit="shrinkWrap" />
    <Layout direction="grid" width={CARDS_WIDTH} spacing={10} hug>
      <Layout
        direction="grid"
        spacing={14}
        lineSpacing={14}
        scale={CARD_SCALE}
        hug
        with={<BaseContent bind="cards" item={CommonRewardItem} />}
      />
      <Words bind="lab2" size={21} width={200} height={62} align="left" fit="shrinkWrap" />
    </Layout>
    <Words
      bind="lab3"
      size={19}
      right={10}
      centerY={0}
      width={130}
      height={62}
      color={colors.inkSoft}
      fit="shrinkWrap"
    />
  </Layout>,
);

/** Past draws, ten to a page. */
export class RecruitRecordView extends BaseView<{ summonRecord?: DrawRecord[]; _title?: string }> {
  titleLab!: Label;
  page!: Node;
  scroll!: ScrollView;
  rows!: BaseContent<DrawRecord>;
  empty!: Node;
  leftBtn!: Node;
  rightBtn!: Node;
  pageNum!: Label;
  private curPage = 0;

  private get records(): DrawRecord[] {
    return this.data.summonRecord ?? [];
  }
  private get lastPage(): number {
    // Counted from 0: 10 records give 0, 11 give 1, and an empty list gives 0 rather than -1.
    return Math.max(0, Math.ceil(this.records.length / PER_PAGE) - 1);
  }

  override onOpen(): void {
    this.titleLab.text = this.data._title ?? t('UI_SUMMON_35');
    this.empty.active = this.records.length === 0;
    this.showPage(0);
    this.measure();
  }

  onLoad(): void {
    this.rows.node.on('resize', this.measure, this);
  }

  private measure(): void {
    // With several pages the height is fixed, so a short last page doesn't move the arrows below.
    // A single page takes the height of its rows: 150 becomes 280, 500 stays, and 900 is cut to
    // 800 and scrolls.
    this.page.height = this.lastPage > 0 ? MOST : Math.min(MOST, Math.max(LEAST, this.rows.node.height));
  }

  /**
   * Expects a page between 0 and `lastPage`. For page 1 of 13 records the slice asks for 10 to 20
   * and yields the last three, the label says 2, and the right arrow turns grey.
   */
  private showPage(page: number): void {
    this.curPage = page;
    this.rows.setData(this.records.slice(page * PER_PAGE, (page + 1) * PER_PAGE));
    this.scroll.scrollToStart();
    this.pageNum.text = page + 1;
    setGrey(this.leftBtn, page === 0);
    setGrey(this.rightBtn, page >= this.lastPage);
  }

  /**
   * `step` arrives as text from the button's `parameter`, so it is converted first: 0 + '1' would
   * be '01' instead of 1. A step beyond either end returns false and changes nothing.
   */
  onClickPage(step: string) {
    const page = this.curPage + Number(step);
    if (page < 0 || page > this.lastPage) return false;
    this.showPage(page);
  }
}

/**
 * `way` decides both the side and the step: -1 puts the arrow at x = -90 and hands '-1' to
 * `onClickPage`.
 */
const Turn = ({ bind, way }: { bind: string; way: -1 | 1 }) => (
  <TurnButton
    bindNode={bind}
    way={way}
    x={90 * way}
    parameter={String(way)}
    isLockRepeat={false}
    onClick="onClickPage"
  />
);

export default prefab(
  RecruitRecordView,
  <Dialog titleBind="titleLab" width={680} spacing={14}>
    <node width={620} height={36}>
      <Words text="UI_SUMMON_37" size={24} color={colors.inkSoft} x={-214} width={150} height={36} />
      <Words text="UI_SUMMON_38" size={24} color={colors.inkSoft} width={220} height={36} />
      <Words text="UI_SUMMON_39" size={24} color={colors.inkSoft} x={214} width={150} height={36} />
    </node>
    <node bindNode="page" width={620} height={MOST}>
      <node left={0} right={0} top={0} bottom={0} with={[<ScrollView bind="scroll" />, <Mask />]}>
        <Layout
          name="content"
          direction="column"
          anchorY={1}
          width={620}
          spacing={6}
          hug
          with={<BaseContent bind="rows" item={RecruitRecordItem} />}
        />
      </node>
      <EmptyNote bindNode="empty" text="UI_SUMMON_42" />
    </node>
    <node width={620} height={80}>
      <Turn bind="leftBtn" way={-1} />
      <Words bind="pageNum" size={28} width={80} height={44} />
      <Turn bind="rightBtn" way={1} />
    </node>
    <Words text="UI_SUMMON_36" size={21} color={colors.inkSoft} width={600} height={32} />
  </Dialog>,
);
