/*
 * Shows one rune as a card with its name, quality, attribute lines and a lock button. Filling the
 * card stores the rune's id, and the lock icon and the button work from that id afterwards. The
 * lock can therefore be redrawn by itself, without filling the rest again.
 */
import { setGlyphsQualityLabel } from '../../common/attributes';
import { CommonItem } from '../../common/CommonItem';
import { Heading, IconButton, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { DataProxy } from '../../data/DataProxy';
import { Component, type Label, Layout, prefab, Sprite } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { glyphName, switchGlyphLock } from '../bag/glyphs';
import { glyphAttrs, ItemInfoAttr } from '../bag/ItemInfoAttr';

/** A rune with its lines. */
export class HeroEmblemSelectNode extends Component {
  nameLab!: Label;
  card!: CommonItem;
  qualityBg!: Sprite;
  qualityLab!: Label;
  attrList!: BaseContent;
  lockIcon!: Sprite;
  /**
   * Stays 0 until a rune has been found.
   */
  private _glyphsId = 0;

  initNode(id: number): void {
    const glyph = DataProxy.getGlyphsDataById(id);
    // An unknown id leaves the card as it was, including the id that the lock button uses.
    if (!glyph) return;
    this._glyphsId = id;
    this.nameLab.text = glyphName(glyph.id);
    this.card.data = { type: glyph.id, isHideNum: true };
    // The background is picked by quality - 1, while the label below takes the quality itself: a
    // rune of quality 4 uses background 3.
    this.qualityBg.picture = paths.getHeroQualityBg(glyph.quality - 1);
    setGlyphsQualityLabel(this.qualityLab, glyph.quality);
    this.attrList.setData(glyphAttrs(glyph.attrs));
    // Comes after the id is stored, because drawLock looks the rune up by it.
    this.drawLock();
  }

  drawLock(): void {
    // The rune is looked up on each call rather than kept, so a changed lock shows as soon as this
    // runs again. Without a rune the lock is drawn open.
    const isLocked = !!DataProxy.getGlyphsDataById(this._glyphsId)?.lock;
    this.lockIcon.picture = `images/kit/lock_${isLocked ? 'closed' : 'open'}`;
  }

  onClickBtnLock(): void {
    switchGlyphLock(this, this._glyphsId);
  }
}

export default prefab(
  HeroEmblemSelectNode,
  <Panel kind="card" width={640} height={330}>
    <CommonItem bind="card" x={-236} y={64} />
    <Sprite bind="qualityBg" width={120} height={50} x={-236} y={-32}>
      <Heading bind="qualityLab" size={22} width={110} height={34} />
    </Sprite>
    <IconButton picture="" width={64} height={64} x={-236} y={-100} onClick="onClickBtnLock">
      <Sprite bind="lockIcon" width={60} height={60} />
    </IconButton>
    <Words bind="nameLab" size={28} width={440} height={42} x={66} y={126} />
    <Layout
      direction="column"
      width={460}
      height={230}
      spacing={5}
      x={66}
      y={-24}
      justify="start"
      with={<BaseContent bind="attrList" item={ItemInfoAttr} />}
    />
  </Panel>,
);
