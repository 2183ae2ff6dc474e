/*
 * Lets the player pick runes of one quality, by hand or automatically, and has the server merge
 * them. The first pick fixes the quality and the needs, and narrows the list; later picks change
 * _selectGlyphsIds, from which both the list marks and the slots are redrawn. Taps in the list and
 * on the slots arrive as events. After a merge the used pictures fly into the box, a new one is
 * revealed, and GlyphsComposeGotView opens.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { Dialog, EmptyNote, Panel, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { Rays } from '../../common/Rays';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ResourceType } from '../../data/GameEnum';
import { transGlaphysDataToList, transGlaphysDataToReward } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, instantiate, Layout, type Node, prefab, Sprite, setGrey, tween } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { type GlyphChoice, HeroEmblemSelectBagItem } from '../hero/HeroEmblemSelectBagItem';
import { type MergeNeeds, mergeNeeds, startOfMerge } from './compose';
import { TOP_GLYPH_QUALITY } from './glyphs';

/**
 * An empty place, a chosen rune, or the potions. The fields tell the last two apart: key marks a
 * rune, needCnt the potions. The itemID is the rune's index in the current list.
 */
type Slot = null | { type: string; key: number; itemID: number } | { type: string; needCnt: number };

/** A place for a rune that is merged, or for the potions. */
export class GlyphsComposeItem extends BaseItem<Slot> {
  icon!: Sprite;
  potions!: CommonCoinNeedItem;

  override onData(): void {
    const slot = this.data;
    this.icon.node.active = !!slot;
    this.icon.picture = slot ? paths.getItemIcon(slot.type) : '';
    const needCnt = slot && 'needCnt' in slot ? slot.needCnt : 0;
    this.potions.node.active = needCnt > 0;
    if (needCnt > 0) this.potions.data = { type: ResourceType.StrongPotion, num: needCnt };
  }

  onClickItem() {
    const slot = this.data;
    // Empty places and the potions have no key, so there is nothing to take back.
    if (!slot || !('key' in slot)) return false;
    EventCenter.dispatchEvent(EventConst.GLYPHS_COMPOSE_VIEW_DOWN, { id: slot.key, itemID: slot.itemID });
  }
}
prefab(
  GlyphsComposeItem,
  <ComButton width={104} height={104} isLockRepeat={false} onClick="onClickItem">
    <Sprite picture="images/commonItem/itemBg_null" width={104} height={104} />
    <Sprite bind="icon" width={84} height={84} />
    {/* In a node of its own, since it is no part of the button: its icon tells what the potions are. */}
    <node y={-70}>
      <CommonCoinNeedItem bind="potions" />
    </node>
  </ComButton>,
);

/** A picture on its way into the box. */
class FlyingIcon extends Component {
  icon!: Sprite;
}
prefab(FlyingIcon, <Sprite bind="icon" width={84} height={84} />);

const FLIGHT_SECONDS = 0.2;
const NONE: MergeNeeds = { glyphs: 0, potions: 0 };

/** Makes several runes of one quality into one of the next. */
export class GlyphsComposeView extends BaseView {
  slots!: BaseContent<Slot>;
  box!: Sprite;
  boxLight!: Node;
  /** Stands where the box will be. */
  hint!: Node;
  effects!: Node;
  list!: BaseList<GlyphChoice>;
  empty!: Node;
  btnCompose!: Node;
  /**
   * In the order of picking, which is also the order of the slots.
   */
  private _selectGlyphsIds: number[] = [];
  /**
   * Zero while nothing is picked.
   */
  private _selectQuality = 0;
  private _composeNeeds = NONE;
  private _bagList: GlyphChoice[] = [];
  /** The box stays until the new rune has come out of it. */
  private isMerging = false;

  protected override events() {
    return {
      [EventConst.GLYPHS_COMPOSE_VIEW_SELECT]: this.selectItem,
      [EventConst.GLYPHS_COMPOSE_VIEW_DOWN]: ({ id }: { id: number }) => this.downItem(id),
      [EventConst.UPDATE_GLYPHS_LOCK]: this.clearAllGlyphs,
    };
  }

  override onOpen(): void {
    this.clearAllGlyphs();
  }

  /**
   * The fields are reset first because buildList filters by them, and the slots come last because
   * they look their runes up in the new list.
   */
  private clearAllGlyphs(): void {
    this._selectGlyphsIds = [];
    this._selectQuality = 0;
    this._composeNeeds = NONE;
    this.buildList();
    this.updateGlyphsItem();
  }

  private buildList(): void {
    // Zero becomes undefined, so without a pick the list isn't narrowed to one quality.
    const quality = this._selectQuality || undefined;
    this._bagList = transGlaphysDataToList(
      { quality, excludeWorn: true, includeLocked: false, excludeHighQuality: true },
      'byQuality',
    ).map((glyph) => ({ ...glyph, isCompose: true, _isSelect: this._selectGlyphsIds.includes(glyph.key) }));
    this.list.setDataProvider(this._bagList);
    this.empty.active = this._bagList.length === 0;
  }

  /**
   * For changes within a quality: the same rows stay in the same order and get new marks, so the
   * indexes held by the slots remain right.
   */
  private redraw(): void {
    this._bagList = this._bagList.map((glyph) => ({ ...glyph, _isSelect: this._selectGlyphsIds.includes(glyph.key) }));
    this.list.refreshItems(this._bagList);
    this.updateGlyphsItem();
  }

  /**
   * The first pick needs a full rebuild, since it settles the quality. After that a tap on a
   * chosen rune takes it back, and a new rune is added while there is room: with 3 needed, a
   * fourth is ignored.
   */
  private selectItem({ id, type }: { id: number; type: string }): void {
    const chosen = this._selectGlyphsIds;
    if (chosen.length === 0) {
      this._composeNeeds = mergeNeeds(type);
      this._selectQuality = DataProxy.getGlyphsTypesCfg(type)?.glyphsQuality ?? 0;
      this._selectGlyphsIds = [id];
      this.buildList();
      this.updateGlyphsItem();
    } else if (chosen.includes(id)) this.downItem(id);
    else if (chosen.length < this._composeNeeds.glyphs) {
      this._selectGlyphsIds = [...chosen, id];
      this.redraw();
    }
  }

  private downItem(id: number): void {
    this._selectGlyphsIds = this._selectGlyphsIds.filter((other) => other !== id);
    // Taking back the last rune also drops the quality, so the list opens up to the other
    // qualities again.
    if (this._selectGlyphsIds.length === 0) this.clearAllGlyphs();
    else this.redraw();
  }

  private get isFull(): boolean {
    const { glyphs } = this._composeNeeds;
    // Without the check for more than 0, an untouched view would count as full, as 0 of 0.
    return glyphs > 0 && this._selectGlyphsIds.length === glyphs;
  }

  private updateGlyphsItem(): void {
    const { glyphs, potions } = this._composeNeeds;
    // Before the first pick the row shows as many places as the largest merge needs. The leading 0
    // keeps an empty table from giving -Infinity.
    const most = Math.max(0, ...DataCfg.glyphsTypes.map(({ glyphsComposeNum }) => glyphsComposeNum));
    // With 3 runes and 2 potions needed and 2 runes picked, the row is two runes, one null and the
    // potions. A place without a pick finds index -1, hence no rune, and becomes null.
    const slots: Slot[] = Array.from({ length: glyphs || most }, (_, i) => {
      const itemID = this._bagList.findIndex(({ key }) => key === this._selectGlyphsIds[i]);
      const glyph = this._bagList[itemID];
      return glyph ? { type: glyph.type, key: glyph.key, itemID } : null;
    });
    // Before a pick, one more empty place stands for the potions; afterwards it appears only if
    // some are needed.
    if (glyphs === 0) slots.push(null);
    else if (potions > 0) slots.push({ type: ResourceType.StrongPotion, needCnt: potions });
    this.slots.setData(slots);
    // During the animation the selection is already cleared, so isMerging alone keeps the box in
    // view. Its picture is left as it was, since it changes only when the slots are full.
    const isBoxSeen = this.isFull || this.isMerging;
    this.box.node.active = isBoxSeen;
    this.boxLight.active = isBoxSeen;
    this.hint.active = !isBoxSeen;
    if (this.isFull) {
      // The box has the quality of the result: runes of quality 2 show box 3, up to the top
      // quality.
      const quality = Math.min(TOP_GLYPH_QUALITY, this._selectQuality + 1);
      this.box.picture = `images/windows/bag/ui/icon_glyphsBox_${quality}`;
    }
    setGrey(this.btnCompose, !this.isFull);
  }

  onClickBtnCompose(): void {
    // Checked here as well as shown by the grey button, which looks at the runes but not at the
    // potions in stock.
    if (!this.isFull || DataProxy.getResourceCnt(ResourceType.StrongPotion) < this._composeNeeds.potions) {
      Toast.show(t('DW_INFO_25'));
      return;
    }
    // Clicks stay masked through the request and the animation. Each way out has to call release:
    // a failure, a new rune that isn't found, and the end of the animation.
    const release = ViewManager._ins.clickMask.take(this);
    // Kept from before the request, because a lock update that arrives meanwhile clears the
    // selection and sets the field to 0.
    const quality = this._selectQuality;
    act(this, {
      post: ServerMsg.glyphs_merge,
      body: { uuids: this._selectGlyphsIds },
      then: ({ newGlyphsUuid }) => {
        const glyph = DataProxy.getGlyphsDataById(newGlyphsUuid);
        if (!glyph) {
          release();
          this.clearAllGlyphs();
          return;
        }
        const data = transGlaphysDataToReward(glyph, newGlyphsUuid);
        // Set before clearAllGlyphs below, which would otherwise hide the box at once.
        this.isMerging = true;
        // Must start before the selection is cleared, because it reads the filled slots to see
        // what flies and from where.
        this.animCompose(quality, data.type, () => {
          this.isMerging = false;
          this.updateGlyphsItem();
          ViewManager._ins.showView(ViewType.GlyphsComposeGotView, { data });
          EventCenter.dispatchEvent(EventConst.BAGVIEW_UPDATE);
          release();
        });
        this.clearAllGlyphs();
      },
      fail: release,
    });
  }

  /** The runes fly into the box; out comes a picture that changes until it is the new one. */
  private animCompose(quality: number, result: string, onEnd: () => void): void {
    // The potions' slot has data too, so their picture flies along with the runes.
    const used = this.slots._items.filter(({ data }) => data);
    // Slots and box have different parents, so both positions go through world space into that of
    // the effects node.
    const target = this.effects.toLocal(this.box.node.toWorld({ x: 0, y: 0 }));
    used.forEach((slot, i) => {
      const flying = instantiate(FlyingIcon);
      flying.icon.picture = paths.getItemIcon(slot.data!.type);
      const { x, y } = this.effects.toLocal(slot.node.toWorld({ x: 0, y: 0 }));
      flying.node.setPosition(x, y);
      this.effects.addChild(flying.node);
      // The last picture isn't destroyed on arrival; it lives on as the one that changes in the
      // box.
      const isLast = i === used.length - 1;
      tween(flying.node)
        .to(FLIGHT_SECONDS, target)
        .call(() => {
          if (isLast) this.animShowBox(flying, quality, result, onEnd);
          else flying.node.destroy();
        })
        .start();
    });
  }

  private animShowBox({ node, icon }: FlyingIcon, quality: number, result: string, onEnd: () => void): void {
    tween(node).to(0.3, { x: 0, y: 0, scale: 1.6 }, 'sineOut').start();
    const kinds = DataCfg.glyphsTypes.filter(({ glyphsQuality }) => glyphsQuality === quality);
    // The result comes last, so the changing stops on it. With 4 kinds there are 5 pictures, and
    // the track takes 0.1 + 5 × 0.1 + 0.2 = 0.8 seconds.
    const pictures = [...kinds.map(({ glyphsId }) => glyphsId), result];
    const track = tween(icon.node).delay(0.1);
    for (const type of pictures) {
      track.delay(0.1).call(() => {
        icon.picture = paths.getItemIcon(type);
      });
    }
    track
      .delay(0.2)
      .call(() => {
        node.destroy();
        onEnd();
      })
      .start();
  }

  onClickBtnAuto(): void {
    const chosen = this._selectGlyphsIds;
    // With some runes picked already, their quality is kept and the free places are filled from
    // the top of the list.
    if (chosen.length === 0) this.autoStart();
    else this.fill(this._bagList);
  }

  private autoStart(): void {
    // An index that points to no rune means there is nothing to start with.
    const start = this._bagList[startOfMerge(this._bagList, DataProxy.getResourceCnt(ResourceType.StrongPotion))];
    if (!start) {
      Toast.show(t('DW_INFO_25'));
      return;
    }
    this.selectItem({ id: start.key, type: start.type });
    // selectItem has just rebuilt _bagList for the chosen quality, so this reads the narrowed
    // list. It is copied first because reverse works in place.
    this.fill([...this._bagList].reverse());
  }

  /**
   * Keeps the earlier picks in front and cuts at the number needed: with 3 needed, 7 picked and 4,
   * 9 and 2 free, the result is 7, 4, 9. If the list is too short, what there is still gets
   * picked, and a toast follows.
   */
  private fill(order: readonly GlyphChoice[]): void {
    const { glyphs } = this._composeNeeds;
    const free = order.map(({ key }) => key).filter((key) => !this._selectGlyphsIds.includes(key));
    this._selectGlyphsIds = [...this._selectGlyphsIds, ...free].slice(0, glyphs);
    this.redraw();
    if (order.length < glyphs) Toast.show(t('DW_INFO_25'));
  }
}

export default prefab(
  GlyphsComposeView,
  <Dialog title="DW_INFO_20" width={710} height={1000}>
    <Panel kind="inset" width={650} height={330} y={284}>
      <Words
        bindNode="hint"
        text="DW_INFO_21"
        size={27}
        color={colors.inkSoft}
        width={500}
        height={80}
        y={66}
        fit="shrinkWrap"
      />
      <Rays bindNode="boxLight" width={230} height={230} y={66} opacity={170} />
      <Sprite bind="box" width={130} height={130} y={66} />
      <Layout
        direction="row"
        width={640}
        height={130}
        spacing={10}
        y={-74}
        with={<BaseContent bind="slots" item={GlyphsComposeItem} />}
      />
    </Panel>
    <Panel kind="inset" width={650} height={420} y={-106}>
      <BaseList
        bind="list"
        item={HeroEmblemSelectBagItem}
        layoutType="GIRD"
        spacingX={6}
        spacingY={8}
        left={10}
        top={12}
        bottom={12}
        width={642}
        height={410}
      />
      <EmptyNote bindNode="empty" text="DW_INFO_35" />
    </Panel>
    <Layout direction="row" width={620} height={92} spacing={30} y={-396}>
      <TextButton text="DW_INFO_23" kind="quiet" width={260} onClick="onClickBtnAuto" />
      <TextButton bindNode="btnCompose" text="DW_INFO_19" width={260} onClick="onClickBtnCompose" />
    </Layout>
    <node bind="effects" />
  </Dialog>,
);
