/*
 * Shows a hero's rune board: the slots, the lines between them, the set bonuses, and the buttons
 * to fill or empty it. A new hero first lays out the slots for its board, then each refresh works
 * out the set quality and passes it to slots, bonus texts and lines. Slots keep the record they
 * were last shown with, and their clicks, lock state and animations depend on it. Changes go to
 * the server, after which an event announces the hero's new state.
 */
import { EventCenter } from '../../base/EventCenter';
import { getHeroPropNumString, getHeroPropString, getHeroQualityStr } from '../../common/attributes';
import { Heading, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GuideEventType, GuideGlyphsStep } from '../../data/guide';
import { ServerMsg } from '../../data/ServerMsg';
import type { HeroRecord } from '../../data/state';
import type { GlyphsSuitsRow } from '../../data/tables';
import { Component, instantiate, type Label, type Node, prefab, RichText, Skeleton, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { appear, grow, pop } from '../../module/motion';
import { EMBLEM_LINE_PAIRS, EMBLEM_SLOT_POSITIONS, getAutoEquipList, nextUnlock, setQuality } from './emblem';
import { HeroPanel } from './HeroPanel';

interface SlotRecord {
  /** The rune in the slot, or 0. */
  key: number;
  gType: number;
  /**
   * Counted from 1, so the arrays are read at pos - 1.
   */
  pos: number;
  heroId: number;
  heroLevel: number;
  /**
   * The hero level each slot asks for, in slot order.
   */
  levels: readonly number[];
}

/** One of the six places for a rune. */
export class HeroEmblemInfoItem extends Component {
  frame!: Sprite;
  icon!: Sprite;
  typeIcon!: Sprite;
  /** What stirs around a rune, by its kind and quality. */
  aura!: Skeleton;
  invitation!: Skeleton;
  flash!: Skeleton;
  lock!: Node;
  lockIcon!: Node;
  lockLab!: Label;
  private record!: SlotRecord;
  /**
   * Kind and quality joined as in the aura's clip names, for instance 2_4. It is set only when a
   * rune is shown, and actEquip builds its clip names from it.
   */
  private look = '';

  /**
   * Reaching the level exactly is enough. It reads the stored record, so show must have run
   * before.
   */
  get _isUnlock(): boolean {
    return this.record.levels[this.record.pos - 1]! <= this.record.heroLevel;
  }

  /**
   * The set quality colours the frame only where a rune sits; an empty slot keeps frame 0. An id
   * whose rune isn't found is drawn as an empty slot.
   */
  show(record: SlotRecord, qualityAdd: number): void {
    this.record = record;
    const { gType, levels, heroLevel, pos } = record;
    const glyph = record.key ? DataProxy.getGlyphsDataById(record.key) : null;
    // Open and empty: only then does the invitation play and the kind icon stand at full strength.
    // A closed slot shows that icon at 130.
    const isFree = !glyph && this._isUnlock;
    this.frame.picture = `images/windows/hero/ui/emblem_gird_${glyph ? qualityAdd : 0}`;
    this.icon.node.active = !!glyph;
    this.aura.node.active = !!glyph;
    // A closed slot tells, too, what it will take.
    this.typeIcon.node.active = !glyph;
    this.typeIcon.node.opacity = isFree ? 255 : 130;
    this.invitation.node.active = isFree;
    this.typeIcon.picture = `images/windows/hero/ui/emblem_gtype_${gType}`;
    if (isFree) this.invitation.play(`loop_${gType}`, true);
    if (glyph) {
      this.look = `${gType}_${glyph.quality}`;
      this.icon.picture = paths.getItemIcon(glyph.id);
      this.aura.path = `spine/windows/hero/rune_${gType}`;
      this.aura.play(`loop_${this.look}`, true);
    }
    this.lock.active = !this._isUnlock;
    const level = levels[pos - 1]!;
    // Only slots at the next level to be reached name it; those further off show a fainter lock
    // without text. Slots that share that level all name it.
    const isNext = level === nextUnlock(levels, heroLevel);
    this.lockIcon.opacity = isNext ? 255 : 180;
    this.lockLab.text = isNext ? t('DW_INFO_36', level) : '';
  }

  popIn(delay: number): void {
    grow(this.node, 0.2, { delay });
    this.flash.node.active = false;
    // The flash stays hidden until the slot starts to grow, plays once and hides itself again.
    this.scheduleOnce(() => {
      this.flash.node.active = true;
      this.flash.play('show', false, () => {
        this.flash.node.active = false;
      });
    }, delay);
  }

  /** The rune has just been put in. */
  actEquip(): void {
    // After an automatic fill each changed slot is reported, even one that has become empty, and
    // an empty one has nothing to animate. The key comes from the last show, so the slot has to be
    // refreshed before this call.
    if (!this.record.key) return;
    grow(this.icon.node, 0.25, { from: 1.8, ease: 'sineIn' });
    // The entry clip runs once and then hands over to the loop, or the aura would stop after it.
    this.aura.play(`show_${this.look}`, false, () => this.aura.play(`loop_${this.look}`, true));
  }

  onClickBtnItem(): void {
    const { key, gType, pos, heroId } = this.record;
    if (this._isUnlock) {
      ViewManager._ins.showView(ViewType.HeroEmblemSelectView, { data: { key, gType, pos, heroId } });
      return;
    }
    Toast.show(t('DW_INFO_37'));
  }
}
prefab(
  HeroEmblemInfoItem,
  <ComButton width={112} height={112} onClick="onClickBtnItem">
    <Sprite bind="frame" width={112} height={112} />
    <Skeleton bind="invitation" path="spine/windows/hero/rune_slot" />
    <Sprite bind="typeIcon" width={54} height={54} />
    <Sprite bind="icon" width={78} height={78} />
    <Skeleton bind="aura" />
    <Skeleton bind="flash" path="spine/windows/hero/rune_slot" active={false} />
    <node bind="lock">
      <Sprite bindNode="lockIcon" picture={pictures.lock} width={36} height={36} x={32} y={30} />
      <Heading bind="lockLab" font="text" size={20} width={110} height={30} y={-42} />
    </node>
  </ComButton>,
);

/**
 * Keyed by the set quality a tier asks for. A tier without an entry keeps its plain name.
 */
const tierStyles: Record<number, [outline: string, text: string]> = {
  3: ['#864F00', '#EFCC4E'],
  4: ['#732913', '#FF93A7'],
  5: ['#003150', '#59EDFF'],
};
const ACTIVE = 0xfff589;
const ASLEEP = 0x9ca6ab;

function tierText(row: GlyphsSuitsRow, isActive: boolean): string {
  const condition = row.suitCondition[0] ?? 0;
  const name = `[${getHeroQualityStr(condition - 1)}]`;
  const style = tierStyles[condition];
  // The inline colours cover only the bracketed name; the bonuses take the label's own colour. A
  // reached tier with condition 4 gets the outline #732913 and the text #FF93A7, while an
  // unreached one has no tags around its name.
  const title =
    isActive && style ? `<outline color=${style[0]} width=2><color=${style[1]}>${name}</c></outline>` : name;
  const bonuses = [
    ['damage', row.damage],
    ['defense', row.defense],
    ['life', row.life],
    [row.AttributesType, row.AttributesNum],
  ] as const;
  // A bonus of 0 is left out, so a tier lists only what it really adds. The fourth pair brings its
  // attribute's key from the row itself.
  const texts = bonuses
    .filter(([, value]) => value)
    .map(([key, value]) => `${getHeroPropString(key)} + ${getHeroPropNumString(key, value, true)}`);
  return `<b>${title}  ${texts.join('   ')}</b>`;
}

/** From the board's middle to the outer edge of the farthest slots. */
const BOARD_HALF = 270;
/** Upper edge of the panel below, and how far the board may reach over this page's own upper edge. */
const LOWER = 238;
const ABOVE = 20;
const BOARD_RISE = 110;

/** The hero's runes. */
export class HeroEmblemInfoNode extends HeroPanel {
  board!: Node;
  background!: Sprite;
  lines!: Node;
  gird!: Node;
  labQuality0!: RichText;
  labQuality1!: RichText;
  labQuality2!: RichText;
  private _heroData: HeroRecord | null = null;
  private _glyphsSuitsCfg: GlyphsSuitsRow[] = [];
  private _girdItems: HeroEmblemInfoItem[] = [];

  protected override events() {
    return { [EventConst.HERO_EMBLEM_INFO_NODE_EQUIP_ANIM]: this.equipEmblemAnim };
  }

  /** On a low screen the board shrinks, so that nothing covers a slot. */
  onResize(): void {
    const { height } = this.node;
    // The free height is divided by the full board of 540, and the board never grows beyond its
    // own size. A page 650 high gives (650 + 20 - 238) / 540 = 0.8, and from 758 on the scale is
    // 1.
    const scale = Math.min(1, (height + ABOVE - LOWER) / (2 * BOARD_HALF));
    this.board.scale = scale;
    // Measured from the page's middle, so half the height is taken off. At 650 and scale 0.8 the
    // lower edge rests on the panel with y = 238 + 216 - 325 = 129. At 1000 the sum gives only 8,
    // and the usual rise of 110 wins.
    this.board.y = Math.max(BOARD_RISE, LOWER + BOARD_HALF * scale - height / 2);
  }

  /**
   * The same hero is drawn again only with force, so changed runes or levels need it. The slots
   * are laid out anew only for another hero.
   */
  override initView(hero: HeroRecord, force = false): void {
    const isOther = this._heroData?.uuid !== hero.uuid;
    if (!force && !isOther) return;
    this._heroData = hero;
    if (isOther) this.layOut(DataProxy.getGlyphsSuitsCfg(hero.uuid));
    if (this._glyphsSuitsCfg.length > 0) this.updateEmblem();
    features.showGuide(GuideEventType.GuideGlyphs, GuideGlyphsStep.Talk_2);
  }

  private layOut(rows: GlyphsSuitsRow[]): void {
    // Stored even when empty: initView then skips updateEmblem, which relies on a first row.
    this._glyphsSuitsCfg = rows;
    this.gird.active = rows.length > 0;
    if (rows.length === 0) return;
    const board = rows[0]!.glyphsBackgroundType;
    this.background.picture = `images/windows/hero/emblem_bg_${board}`;
    EMBLEM_SLOT_POSITIONS[board]!.forEach(([x, y], i) => {
      // Slots are made once and reused for later heroes, so only their positions change with the
      // board.
      if (!this._girdItems[i]) {
        this._girdItems[i] = instantiate(HeroEmblemInfoItem);
        this.gird.addChild(this._girdItems[i]!.node);
      }
      this._girdItems[i]!.node.setPosition(x, y);
    });
  }

  private updateEmblem(): void {
    const { uuid: heroId, l: heroLevel, g = [] } = this._heroData!;
    const [board] = this._glyphsSuitsCfg;
    const quality = setQuality(g);
    const isReached = ({ suitCondition }: GlyphsSuitsRow) => quality >= (suitCondition[0] ?? 0);
    // Falls to 0 when no tier is reached, which leaves frames plain and draws no lines. With tiers
    // at 3, 4 and 5, a set quality of 2 shows as 0 and one of 4 as 4.
    const shown = this._glyphsSuitsCfg.some(isReached) ? quality : 0;
    this._girdItems.forEach((item, i) => {
      const gType = board!.glyphsType[i] ?? 1;
      // The hero's rune list may be missing or shorter than the board, so absent entries count as
      // empty slots.
      item.show({ key: g[i] ?? 0, gType, pos: i + 1, heroId, heroLevel, levels: board!.heroLevel }, shown);
    });
    // There is room for three tiers; a label without a row is hidden, so no text of an earlier
    // hero remains.
    [this.labQuality0, this.labQuality1, this.labQuality2].forEach((label, i) => {
      const row = this._glyphsSuitsCfg[i];
      label.node.active = !!row;
      if (!row) return;
      label.text = tierText(row, isReached(row));
      label.node.color = isReached(row) ? ACTIVE : ASLEEP;
    });
    this.updateLines(shown, board!.glyphsBackgroundType);
  }

  private updateLines(quality: number, board: number): void {
    const { lines } = this;
    // Lines are rebuilt on each refresh. Clearing comes before the check for 0, so a set that has
    // been broken up loses its old lines.
    lines.destroyAllChildren();
    if (quality === 0) return;
    const places = EMBLEM_SLOT_POSITIONS[board]!;
    // The pairs name slots from 1, hence the - 1 when their places are read.
    for (const [from, to] of EMBLEM_LINE_PAIRS[board]!) {
      const [x1, y1] = places[from - 1]!;
      const [x2, y2] = places[to - 1]!;
      const line = instantiate(EmblemLine);
      line.getComponent(Sprite)!.picture = `images/windows/hero/ui/emblem_line_${quality}`;
      // One sprite is laid across two slots: centred between them, as wide as their distance and
      // turned to their direction. From (0, 0) to (30, 40) it sits at (15, 20), is 50 wide and
      // turned by about 53 degrees.
      line.node.setPosition((x1 + x2) / 2, (y1 + y2) / 2);
      line.node.width = Math.hypot(x2 - x1, y2 - y1);
      line.node.angle = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
      lines.addChild(line.node);
    }
  }

  /** The tutorial points at it. */
  getGirdItemUnlock(): Node | null {
    // The first open slot in board order, whether or not it holds a rune; null if none is open.
    return this._girdItems.find((item) => item._isUnlock)?.node ?? null;
  }

  equipEmblemAnim(slot: number): void {
    // Slots are counted from 1 here too, and a number without a slot is ignored.
    this._girdItems[slot - 1]?.actEquip();
  }

  /** The board settles, the slots jump out of it, and the lines join them; on the way out it comes towards the player. */
  protected override moveParts(isShown: boolean, delay: number): void {
    const board = this.background.node;
    if (!isShown) {
      pop(board, 0.2, { over: 1.5 });
      return;
    }
    grow(board, 0.2, { from: 1.5, ease: 'sineIn', delay });
    appear(board, 0.2, { delay });
    appear(this.lines, 0.3, { delay: delay + 0.3 });
    // Each slot starts 0.05 seconds after the one before: the first 0.1 after the delay, the sixth
    // 0.35.
    for (const [i, item] of this._girdItems.entries()) item.popIn(delay + 0.1 + 0.05 * i);
  }

  onClickBtnAllDown() {
    const { uuid, g = [] } = this._heroData!;
    // With no rune in place no request is sent, and the handler returns false.
    if (!g.some(Boolean)) return false;
    act(this, {
      post: ServerMsg.glyphs_remove_all,
      body: { heroId: uuid },
      then: () => SoundManager._ins.playEffect(SoundType.glyphs_down),
      done: () => EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id: uuid }),
    });
  }

  onClickBtnAutoEquip() {
    const { uuid, g = [] } = this._heroData!;
    const [board] = this._glyphsSuitsCfg;
    // The length is checked as well, because a short or empty list would pass every() although
    // slots are still free.
    if (!board || (g.length === 6 && g.every(Boolean))) return false;
    // Copied before the request, so the runes can be compared afterwards even if the record's own
    // list changes in place.
    const before = [...g];
    act(this, {
      post: ServerMsg.glyphs_auto_mosaic,
      body: { heroId: uuid, uuids: getAutoEquipList(this._heroData!, board) },
      done: () => {
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id: uuid });
        // The page may have gone while the request ran. The event is sent before this check, so
        // others hear of the change anyway; only the sound and the animations are dropped.
        if (!this.isValid) return;
        SoundManager._ins.playEffect(SoundType.glyphs_equip);
        const after = DataProxy.getHeroDataById(uuid)?.g ?? [];
        after.forEach((key, i) => {
          // Only slots whose rune differs are animated. From [5, 0] to [5, 7] that is slot 2, and
          // a place missing from the old list counts as 0.
          if (key !== (before[i] ?? 0)) this.equipEmblemAnim(i + 1);
        });
      },
    });
  }

  onClickBtnProp(): void {
    ViewManager._ins.showView(ViewType.HeroEmblemDetailView, { data: { data: this._heroData! } });
  }
}

/**
 * Holds no state; it gives the line prefab a class to instantiate, and the sprite on the same node
 * carries the picture.
 */
class EmblemLine extends Component {}
prefab(EmblemLine, <node width={100} height={16} with={<Sprite />} />);

/**
 * The three tier labels get their names from the index, matching labQuality0 to labQuality2, and
 * stand at y 36, 0 and -36.
 */
export default prefab(
  HeroEmblemInfoNode,
  <node left={0} right={0} top={0} bottom={0}>
    <node bind="board" centerX={0} width={560} height={560}>
      <Sprite bind="background" width={560} height={560} />
      <node bind="lines" />
      <node bind="gird" />
    </node>
    <TextButton
      text="DW_INFO_3"
      kind="quiet"
      size={22}
      width={124}
      height={84}
      left={8}
      bottom={270}
      onClick="onClickBtnAllDown"
    />
    <TextButton text="DW_INFO_4" size={22} width={124} height={84} right={8} top={-4} onClick="onClickBtnAutoEquip" />
    <node bind="lower" centerX={0} bottom={4} width={720} height={230}>
      <Sprite picture="images/kit/panel_dark" width={700} height={224} />
      <Heading text="DW_INFO_2" size={26} color={colors.gold} y={84} width={300} height={40} />
      <TextButton
        text="UI_HERO_11"
        kind="quiet"
        size={20}
        width={196}
        height={58}
        x={238}
        y={80}
        onClick="onClickBtnProp"
      />
      {[0, 1, 2].map((i) => (
        <RichText bind={`labQuality${i}`} fontSize={19} anchorX={0} x={-334} y={36 - i * 36} />
      ))}
      <Words text="DW_INFO_6" size={20} color={colors.cream} width={660} height={30} y={-88} />
    </node>
  </node>,
);
