/*
 * Rerolls the attribute lines of one rune while the player keeps some of them. Opening reads the
 * rune from DataProxy and builds the rows. A tap on a row's lock goes out as an event with the
 * row's index, and the view decides on it, because it owns the set of locked indexes. That set
 * picks the cost row, the attributes sent to the server and the rows that stay still in the
 * animation. After the reply the lines are read again, and the unlocked rows slide over to them
 * one after another.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { getHeroQualityLabColor } from '../../common/attributes';
import { type CoinRecord, CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { CommonItem } from '../../common/CommonItem';
import { Dialog, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, Mask, type Node, prefab, Skeleton, Sprite, Tween, tween } from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { glyphName } from './glyphs';
import { type AttrRecord, glyphAttrs, ItemInfoAttr } from './ItemInfoAttr';
import { keepLocked } from './rinse';

/**
 * `_isLock` is a copy taken when the rows are built. A later toggle repaints the row only, so
 * `_lockIdx` of the view is what counts.
 */
interface RinseLine extends AttrRecord {
  _isLock: boolean;
}

/**
 * The field is moved by (460 - 580) / 2 = -60 and so covers -290 to 170; the lock button, 108 wide
 * at x 234, covers 180 to 288. Change the widths and that x together.
 */
const LINE_WIDTH = 580;
/** Of the text, beside its lock. */
const FIELD_WIDTH = 460;

/** A line of a rune that the player can keep. */
export class GlyphsRinseLockItem extends BaseItem<RinseLine> {
  slide!: Node;
  propItem!: ItemInfoAttr;
  lockIcon!: Sprite;
  lockLab!: Label;

  override onData(): void {
    this.propItem.data = this.data;
    this.setLock(this.data._isLock);
  }

  setLock(isLocked: boolean): void {
    this.lockIcon.picture = `images/kit/lock_${isLocked ? 'closed' : 'open'}`;
    setText(this.lockLab, isLocked ? 'DW_XL_INFO_3' : 'DW_XL_INFO_2');
  }

  /** The old line slides out, the new one in. */
  actRinse(delay: number, line: RinseLine, onEnd?: () => void): void {
    const { slide } = this;
    // A run cut short could leave the slide out of place, so its tween is stopped and the slide
    // put back before the new one starts.
    Tween.stopOf(slide);
    slide.x = 0;
    tween(slide)
      .delay(delay)
      .to(0.25, { x: FIELD_WIDTH })
      .call(() => {
        // At 460 the slide is wholly outside the mask, which is just as wide, so the jump to the
        // other side and the change of line go unseen.
        slide.x = -FIELD_WIDTH;
        this.data = line;
      })
      .to(0.3, { x: 0 }, 'backOut')
      .call(() => onEnd?.())
      .start();
  }

  onClickToggle(): void {
    EventCenter.dispatchEvent(EventConst.GLYPHS_RINSE_LOCK_PROP, this.itemID);
  }
}
prefab(
  GlyphsRinseLockItem,
  <node width={LINE_WIDTH} height={62}>
    <node width={FIELD_WIDTH} height={60} x={(FIELD_WIDTH - LINE_WIDTH) / 2} with={<Mask />}>
      <node bind="slide" width={FIELD_WIDTH} height={60}>
        <ItemInfoAttr bind="propItem" />
      </node>
    </node>
    <ComButton width={108} height={60} x={234} isLockRepeat={false} onClick="onClickToggle">
      <Sprite bind="lockIcon" width={44} height={44} x={-30} />
      <Words bind="lockLab" size={20} width={64} height={32} x={24} />
    </ComButton>
  </node>,
);

/** Changes the lines of a rune; what is locked stays, and costs more. */
export class GlyphsRinseView extends BaseView<{ glyphsId: number; heroId?: number }> {
  background!: Sprite;
  card!: CommonItem;
  glow!: Skeleton;
  nameLab!: Label;
  list!: BaseContent<RinseLine>;
  costs!: BaseContent<CoinRecord>;
  /**
   * Row indexes in the order in which they were locked, not sorted.
   */
  private _lockIdx: number[] = [];
  /**
   * `originProp` of each row in the order shown; it turns a locked index into what the server is
   * told.
   */
  private _originProps: string[] = [];

  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.updateResource,
      [EventConst.GLYPHS_RINSE_LOCK_PROP]: this.onClickToggleLock,
    };
  }

  override onOpen(): void {
    this._lockIdx = [];
    this._originProps = [];
    // The rune must exist when the window opens, since its fields are read unchecked below.
    const glyph = DataProxy.getGlyphsDataById(this.data.glyphsId)!;
    this.nameLab.text = glyphName(glyph.id);
    this.nameLab.node.color = getHeroQualityLabColor(glyph.quality - 1);
    this.background.picture = paths.getItemInfoBg(glyph.quality);
    this.card.data = { type: glyph.id, isHideNum: true };
    this.list.setData(this.getAttrList());
    this.updateResource();
  }

  private getAttrList(): RinseLine[] {
    const lines = glyphAttrs(DataProxy.getGlyphsDataById(this.data.glyphsId)?.attrs);
    // `keepLocked` needs the order shown before, so `_originProps` may be replaced only after this
    // call. The rest of the view finds a locked line by its old index and therefore relies on it
    // staying there. On opening both arrays are empty.
    const kept = keepLocked(lines, this._originProps, this._lockIdx);
    this._originProps = kept.map(({ originProp }) => originProp);
    return kept.map((line, i) => ({ ...line, _isLock: this._lockIdx.includes(i) }));
  }

  private updateResource(): void {
    // The price depends on how many lines are locked, not on which. Without a row for that number
    // the cost list is empty, and a type without a matching entry in `itemNum` costs 0.
    const row = DataProxy.getGlyphsRecoinParams(this._lockIdx.length);
    this.costs.setData((row?.itemType ?? []).map((type, i) => ({ type, num: row!.itemNum[i] ?? 0 })));
  }

  private row(index: number): GlyphsRinseLockItem | undefined {
    return this.list._items[index] as GlyphsRinseLockItem | undefined;
  }

  private onClickToggleLock(index: number): void {
    const isLocked = this._lockIdx.includes(index);
    // The limit stops locking, never unlocking. With a limit of 2 and [0, 3] locked, a tap on row
    // 1 only shows the toast, while a tap on row 3 leaves [0].
    if (!isLocked && this._lockIdx.length >= DataProxy.getGlyphsRecoinParamsMax()) {
      Toast.show(t('DW_XL_INFO_4'));
      return;
    }
    this._lockIdx = isLocked ? this._lockIdx.filter((other) => other !== index) : [...this._lockIdx, index];
    this.row(index)?.setLock(!isLocked);
    this.updateResource();
  }

  onClickBtnRinse(): void {
    const { glyphsId: uuid, heroId: id } = this.data;
    act(this, {
      post: ServerMsg.glyphs_recoin,
      body: { uuid, lockAttrs: this._lockIdx.map((index) => this._originProps[index]) },
      // `getAttrList` reads from DataProxy, so the new attributes have to be stored there by the
      // time this runs. It also renews `_originProps` for the next request.
      then: () => this.actRinse(this.getAttrList()),
      done: () => {
        // The hero's window is told only if the opener passed a `heroId`; the rune's own info
        // window passes none.
        if (id) EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id });
      },
    });
  }

  private actRinse(lines: RinseLine[]): void {
    SoundManager._ins.playEffect(SoundType.equip_quality_up);
    this.glow.play('show', false, () => this.glow.play('loop', true));
    const changing = lines.map((_, i) => i).filter((i) => !this._lockIdx.includes(i));
    // With every line locked no row would move and give the click mask back, so it must not be
    // taken at all.
    if (changing.length === 0) return;
    // The mask blocks taps until the last changing row has come to rest. With 4 lines and row 1
    // locked, rows 0, 2 and 3 start after 0, 0.1 and 0.2 seconds; all run equally long, so row 3
    // ends last and releases it.
    const release = ViewManager._ins.clickMask.take(this);
    changing.forEach((index, turn) => {
      this.row(index)?.actRinse(0.1 * turn, lines[index]!, turn === changing.length - 1 ? release : undefined);
    });
  }
}

export default prefab(
  GlyphsRinseView,
  <Dialog title="DW_XL_INFO_1" width={660} spacing={16}>
    <Sprite bind="background" width={590} height={196}>
      <Skeleton bind="glow" path="spine/windows/hero/refine" loop="loop" y={24} />
      <CommonItem bind="card" y={24} />
      <Words
        bind="nameLab"
        font="title"
        size={30}
        width={460}
        height={44}
        y={-70}
        outline={{ color: colors.outline, width: 3 }}
      />
    </Sprite>
    <Layout
      direction="column"
      width={590}
      spacing={8}
      hug
      with={[<BaseContent bind="list" item={GlyphsRinseLockItem} />, <Sprite picture={pictures.inset} />]}
      padding={12}
    />
    <Words text="DW_XL_INFO_5" size={22} color={colors.inkSoft} width={560} fit="wrap" />
    <Layout
      direction="row"
      width={560}
      height={52}
      spacing={30}
      with={<BaseContent bind="costs" item={CommonCoinNeedItem} />}
    />
    <TextButton text="DW_XL_INFO_1" onClick="onClickBtnRinse" />
  </Dialog>,
);
