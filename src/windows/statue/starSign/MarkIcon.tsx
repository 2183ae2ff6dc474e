/*
 * Draws the background, symbol and colour gradient of one slot, taking the quality from the mark
 * placed in it.
 */
import { paths } from '../../../common/picturePaths';
import { starSignColor } from '../../../data/Const';
import { Component, CornerColors, prefab, Sprite, setGrey } from '../../../engine';
import { kindOf, type Slot } from './StarSignCtl';

/**
 * Drops the leading sign and reads the rest as hexadecimal: "#ff8000" becomes 16744448.
 */
const colorOf = (text: string) => Number.parseInt(text.slice(1), 16);

/** A star mark in the colours of its quality, or the empty place for it. */
export class MarkIcon extends Component {
  back!: Sprite;
  icon!: Sprite;

  init({ type, pos, id }: Slot): void {
    // An empty place has no mark to look up, so it borrows the pictures and colours of quality 1
    // and is greyed below.
    const quality = id ? kindOf(id).starSignQuality : 1;
    this.back.picture = paths.getStarMarkBg(quality);
    this.icon.picture = paths.getStarMarkIcon(type, pos);
    setGrey(this.back.node, !id);
    const shades = this.icon.node.requireComponent(CornerColors);
    const [strong, light] = starSignColor[quality]!;
    shades.topLeft = shades.topRight = colorOf(light);
    shades.bottomLeft = shades.bottomRight = colorOf(strong);
    shades.apply();
  }
}

export default prefab(
  MarkIcon,
  <node width={100} height={100}>
    <Sprite bind="back" width={100} height={100} />
    <Sprite bind="icon" width={86} height={86} />
  </node>,
);
