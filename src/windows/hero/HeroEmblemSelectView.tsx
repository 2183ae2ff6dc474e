/*
 * Lets the player fill, swap or empty one rune slot of a hero. onOpen branches on key: a filled
 * slot shows the worn rune with its buttons and holds the list back, an empty one slides the list
 * in at once. Picks come in as events through selectItem, which keeps the chosen id and its index
 * in the list together, and updateLock relies on that pair. Putting in and taking out both end in
 * place, which posts the change and announces it by events.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { EmptyNote, Heading, IconButton, Panel, TextButton, Veil, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GuideEventType, GuideGlyphsStep } from '../../data/guide';
import { transGlaphysDataToList, transGlaphysDataToReward } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, TouchStop } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { BaseList } from '../../module/exList/BaseList';
import { textKeys } from '../../module/i18n/keys';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, arrive, depart, grow } from '../../module/motion';
import { TOP_GLYPH_QUALITY } from '../bag/glyphs';
import { type GlyphChoice, HeroEmblemSelectBagItem } from './HeroEmblemSelectBagItem';
import { HeroEmblemSelectNode } from './HeroEmblemSelectNode';

interface SlotData {
  /** The rune in the slot, or 0. */
  key: number;
  gType: number;
  pos: number;
  heroId: number;
}

const SLIDE_SECONDS = 0.2;
const UPPER = 400;
const LOWER = 60;

/** Puts a rune into a slot of a hero, changes it or takes it out. */
export class HeroEmblemSelectView extends BaseView<SlotData> {
  equipNode!: HeroEmblemSelectNode;
  selectNode!: HeroEmblemSelectNode;
  equipButtons!: Node;
  btnRinse!: Node;
  btnEquip!: Node;
  btnEquipLab!: Label;
  listNode!: Node;
  titleLab!: Label;
  chooseTip!: Label;
  swapTip!: Label;
  empty!: Node;
  list!: BaseList<GlyphChoice>;
  /**
   * 0 means that nothing is chosen yet; selectItem and updateLock both test for it.
   */
  private _selectId = 0;
  /**
   * Index of the chosen entry in _baseList. The start value -1 lies outside the array, so the
   * first call of mark finds nothing to clear.
   */
  private _selectItemID = -1;
  /**
   * One index serves both this array and the rows on screen, so entries are replaced in place and
   * not moved or removed.
   */
  private _baseList: GlyphChoice[] = [];

  protected override events() {
    return {
      [EventConst.GLYPHS_COMPOSE_VIEW_SELECT]: this.selectItem,
      [EventConst.UPDATE_GLYPHS_LOCK]: this.updateLock,
    };
  }

  override onOpen(): void {
    const { key, gType } = this.data;
    this._baseList = transGlaphysDataToList({ type: gType, excludeWorn: true });
    this.list.setDataProvider(this._baseList);
    this.empty.active = this._baseList.length === 0;
    setText(this.titleLab, textKeys.runeSlotTitle(gType));
    setText(this.chooseTip, textKeys.runeSlotHint(gType));
    this.selectNode.node.active = false;
    this.equipNode.node.active = !!key;
    this.listNode.active = !key;
    this.equipButtons.active = !!key;
    this.swapTip.node.active = false;
    // The hint needs an empty slot and something to choose from: with no runes the empty note is
    // shown, with a worn one its card.
    this.chooseTip.node.active = !key && this._baseList.length > 0;
    if (key) {
      this.equipNode.initNode(key);
      this.equipNode.node.y = LOWER;
      this.drawRinse();
      grow(this.equipNode.node, 0.5, { from: 0.1 });
    } else this.bringList(() => features.showGuide(GuideEventType.GuideGlyphs, GuideGlyphsStep.Choose_Glyphs));
  }

  /**
   * The opening passes onEnd so that the guide starts after the slide; onClickBtnShowList passes
   * nothing and starts no guide step.
   */
  private bringList(onEnd?: () => void): void {
    arrive(this.listNode, { y: -this.listNode.height }, SLIDE_SECONDS, { onEnd });
  }

  private drawRinse(): void {
    const glyph = DataProxy.getGlyphsDataById(this.data.key);
    // Needs a worn rune of at least the top quality that is not locked, so it is worked out anew
    // when a lock changes.
    this.btnRinse.active = !!glyph && glyph.quality >= TOP_GLYPH_QUALITY && !glyph.lock;
  }

  /** The tutorial points at it. */
  getListItemByIdx(index: number): Node | null {
    return this.list.items[index] ?? null;
  }

  private selectItem({ id, itemID }: { id: number; itemID: number }): void {
    if (id === this._selectId) return;
    // Has to be read before _selectId is overwritten below: showChosen moves the cards in for the
    // first pick, and later picks just redraw the card.
    const isFirst = !this._selectId;
    this.mark(this._selectItemID, false);
    this.mark(itemID, true);
    this._selectId = id;
    this._selectItemID = itemID;
    this.selectNode.initNode(id);
    this.chooseTip.node.active = false;
    this.swapTip.node.active = false;
    setText(this.btnEquipLab, this.data.key ? 'DW_INFO_18' : 'DW_INFO_15');
    if (isFirst) this.showChosen();
  }

  private mark(index: number, isSelect: boolean): void {
    const entry = this._baseList[index];
    if (!entry) return;
    // A copy replaces the entry, so the object first given to the list is not written to, and just
    // this one row is refreshed.
    this._baseList[index] = { ...entry, _isSelect: isSelect };
    this.list.refreshItem(index, this._baseList[index]);
  }

  private showChosen(): void {
    const { node } = this.selectNode;
    const onEnd = () => features.showGuide(GuideEventType.GuideGlyphs, GuideGlyphsStep.Glyphs_Equip);
    node.y = LOWER;
    if (!this.data.key) {
      grow(node, 0.5, { from: 0.1, onEnd });
      return;
    }
    // The worn card is placed at its end height and slides in from an offset: LOWER - UPPER is 60
    // - 400 = -340, and 400 - 340 = 60 is where it stood before.
    this.equipNode.node.y = UPPER;
    arrive(this.equipNode.node, { y: LOWER - UPPER }, SLIDE_SECONDS);
    arrive(node, { y: -node.height }, SLIDE_SECONDS, { onEnd });
    appear(node, SLIDE_SECONDS);
  }

  private updateLock(): void {
    const glyph = this._selectId ? DataProxy.getGlyphsDataById(this._selectId) : null;
    if (glyph) {
      // Built anew from the stored rune to pick up its lock, so _isSelect has to be set again or
      // the row would lose its mark.
      this._baseList[this._selectItemID] = { ...transGlaphysDataToReward(glyph, this._selectId), _isSelect: true };
      this.list.refreshItem(this._selectItemID, this._baseList[this._selectItemID]!);
      this.selectNode.drawLock();
    }
    if (!this.data.key) return;
    this.equipNode.drawLock();
    this.drawRinse();
  }

  onClickBtnSelect(): void {
    SoundManager._ins.playEffect(SoundType.glyphs_equip);
    this.place(this._selectId, true);
  }

  onClickBtnDown(): void {
    SoundManager._ins.playEffect(SoundType.glyphs_down);
    this.place(this.data.key, false);
  }

  /** A rune that is in its slot already is taken out. */
  private place(uuid: number, isPutIn: boolean): void {
    // The body has the same shape both ways: hero, slot and rune. isPutIn is not sent; it only
    // decides whether the equip animation is announced.
    const { heroId, pos } = this.data;
    act(this, {
      post: ServerMsg.glyphs_place,
      body: { heroId, pos, uuid },
      then: () => this.close(),
      done: () => {
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id: heroId });
        if (isPutIn) EventCenter.dispatchEvent(EventConst.HERO_EMBLEM_INFO_NODE_EQUIP_ANIM, pos);
      },
    });
  }

  onClickBtnShowList(): void {
    this.equipButtons.active = false;
    this.swapTip.node.active = this._baseList.length > 0;
    this.bringList();
  }

  onClickBtnRinse(): void {
    const { key: glyphsId, heroId } = this.data;
    ViewManager._ins.showView(ViewType.GlyphsRinseView, { data: { glyphsId, heroId } });
    this.close();
  }

  override onClickClose(): void {
    const { listNode } = this;
    // A visible list slides out first and the window closes when the slide ends; without a list
    // there is nothing to wait for.
    if (listNode.active) depart(listNode, { y: -listNode.height }, SLIDE_SECONDS, { onEnd: () => this.close() });
    else this.close();
  }
}

/**
 * The strings in bind, bindNode and labelBind name fields of the class and those in onClick name
 * its methods, so a rename has to be made in both places. equipButtons lies inside equipNode and
 * moves with that card.
 */
export default prefab(
  HeroEmblemSelectView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <HeroEmblemSelectNode bind="equipNode" y={LOWER}>
      <Panel kind="row" width={150} height={44} x={-236} y={150}>
        <Words text="DW_INFO_16" font="text" size={22} width={130} height={32} />
      </Panel>
      <Layout bindNode="equipButtons" direction="row" width={640} height={92} spacing={18} y={-222}>
        <TextButton text="DW_INFO_17" kind="quiet" width={196} onClick="onClickBtnDown" />
        <TextButton text="DW_INFO_18" width={196} onClick="onClickBtnShowList" />
        <TextButton bindNode="btnRinse" text="DW_XL_INFO_1" kind="quiet" width={196} onClick="onClickBtnRinse" />
      </Layout>
    </HeroEmblemSelectNode>
    <HeroEmblemSelectNode bind="selectNode" y={LOWER} active={false}>
      <TextButton bindNode="btnEquip" labelBind="btnEquipLab" y={-180} onClick="onClickBtnSelect" />
    </HeroEmblemSelectNode>
    <Heading bind="chooseTip" font="text" size={28} width={640} height={48} y={60} />
    <Heading bind="swapTip" text="DW_INFO_30" font="text" size={28} width={640} height={48} y={-180} />
    <Panel bindNode="listNode" kind="window" left={0} right={0} bottom={0} height={470} with={<TouchStop />}>
      <Words bind="titleLab" font="title" size={28} width={460} height={44} y={196} />
      <IconButton picture={pictures.close} right={14} top={10} width={60} height={60} onClick="onClickClose" />
      <BaseList
        bind="list"
        item={HeroEmblemSelectBagItem}
        layoutType="GIRD"
        spacingX={14}
        spacingY={12}
        left={24}
        top={10}
        bottom={20}
        width={710}
        height={370}
        y={-26}
      />
      <EmptyNote bindNode="empty" text="DW_INFO_35" y={-20} />
    </Panel>
  </node>,
);
