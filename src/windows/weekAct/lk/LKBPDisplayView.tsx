/*
 * Shows a new round's guidebook with its title, banner, book and guest, all chosen by the current
 * round. Opening the window also posts linkage_pass_new, and the answer isn't used here. Nothing
 * is passed in, so the round must already be known when it opens.
 */
import { BaseView } from '../../../base/BaseView';
import { HeroFigure } from '../../../common/HeroFigure';
import { Band, CloseHint, TitlePlate, Veil, Words } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { pictures } from '../../../common/theme';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { breathe } from '../../../module/motion';
import { fairRound, GUESTS, getLKBPTitle, guestHeroes } from './fair';

/** Announces a new round's guidebook, once. */
export class LKBPDisplayView extends BaseView {
  titleLab!: Label;
  banner!: Sprite;
  guest!: HeroFigure;
  book!: Sprite;

  override onOpen(): void {
    const round = fairRound();
    this.titleLab.text = getLKBPTitle(round);
    // Banner and book use the round as it is, with no upper or lower limit, so every round that is
    // announced needs pictures with its number.
    this.banner.picture = `images/windows/weekAct/banner_open${round}`;
    this.book.picture = `images/windows/weekAct/ui/lk/icon_bp${round}`;
    // Rounds count from 1 and the list from 0. A round beyond the last guest shows the last one
    // again, while round 0 looks at index -1, finds nothing and falls back to 0.
    this.guest.heroId = guestHeroes()[Math.min(round, GUESTS) - 1] ?? 0;
    breathe(this.book.node, 1.06, 0.9);
    // Posted on opening and not on closing, so it is sent however the player leaves the window.
    act(this, { post: ServerMsg.linkage_pass_new });
  }
}

export default prefab(
  LKBPDisplayView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Rays width={980} height={980} y={60} opacity={120} />
      <Sprite picture={pictures.dialog} width={660} height={610}>
        <Sprite bind="banner" width={600} height={400} y={64} />
        <HeroFigure bind="guest" x={-90} y={-116} scale={0.86} />
        <Sprite bind="book" width={190} height={190} x={150} y={0} />
        <Band text="LK_TXMS_INFO_34" size={28} width={260} height={76} x={150} y={-108} />
        <Words text="LK_TXMS_INFO_33" font="title" size={29} width={580} height={90} y={-206} fit="shrinkWrap" />
        <TitlePlate bind="titleLab" width={480} top={-38} />
      </Sprite>
      <CloseHint y={-366} />
    </node>
  </node>,
);
