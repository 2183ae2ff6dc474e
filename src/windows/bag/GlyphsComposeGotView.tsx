/*
 * Shows a single rune in a small dialog, leaving the filling of the title and head to
 * ItemInfoGlyphsView and adding the reward sound once the inherited opening has run. The button
 * closes it through the inherited onClickClose.
 */
import { Dialog, TextButton, Words } from '../../common/kit';
import { prefab } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { GlyphHead, ItemInfoGlyphsView } from './ItemInfoGlyphsView';

/** The rune that a merge has made. */
export class GlyphsComposeGotView extends ItemInfoGlyphsView {
  override onOpen(): void {
    super.onOpen();
    SoundManager._ins.playEffect(SoundType.get_rewards);
  }
}

export default prefab(
  GlyphsComposeGotView,
  <Dialog title="UI_STANDARD_47" width={620}>
    <Words bind="titleLab" font="title" size={32} width={540} height={46} />
    <GlyphHead />
    <TextButton text="UI_STANDARD_1" onClick="onClickClose" />
  </Dialog>,
);
