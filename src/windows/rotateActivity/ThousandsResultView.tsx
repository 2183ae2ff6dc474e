/*
 * Deals the rewards of a claim as cards on a table. While the cards are being dealt there is a
 * skip button, and afterwards a close button in its place; the table's callback makes that change.
 */
import { BaseView } from '../../base/BaseView';
import { Heading, TextButton } from '../../common/kit';
import { Rays } from '../../common/Rays';
import { ScreenFit } from '../../common/ScreenFit';
import { pictures } from '../../common/theme';
import type { Amounts } from '../../data/state';
import { type Node, prefab, Sprite, TouchStop } from '../../engine';
import { CardTable } from '../recruit/CardTable';
import { dealtCards } from '../recruit/deal';

/** What a claim of the giveaway has brought. */
export class ThousandsResultView extends BaseView<{ rewards: Amounts }> {
  table!: CardTable;
  btnSkip!: Node;
  bottom!: Node;

  override onOpen(): void {
    // Put back at each opening, since the last deal left the two buttons the other way round.
    this.bottom.active = false;
    this.btnSkip.active = true;
    // Missing rewards become an empty set, so dealtCards gets an object in either case.
    this.table.deal(dealtCards({ rewards: this.data.rewards ?? {}, isNormal: true }), () => {
      this.btnSkip.active = false;
      this.bottom.active = true;
    });
  }

  /**
   * Only tells the table to hurry; the buttons change in the callback given to deal.
   */
  onClickBtnSkip(): void {
    this.table.skip();
  }
}

export default prefab(
  ThousandsResultView,
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Sprite picture={pictures.white} color={0x191036} opacity={236} left={0} right={0} top={0} bottom={0} />
    <Rays width={1100} height={1100} opacity={90} />
    <Sprite picture={pictures.titlePlate} width={400} height={84} top={120} centerX={0}>
      <Heading text="thousands_15" size={36} width={320} height={56} y={4} />
    </Sprite>
    <CardTable bind="table" y={30} isHasty />
    <node bindNode="bottom" centerX={0} bottom={90} width={300} height={100} with={<ScreenFit />}>
      <TextButton text="UI_STANDARD_1" width={260} height={100} onClick="onClickClose" />
    </node>
    <TextButton
      bindNode="btnSkip"
      text="thousands_14"
      kind="neutral"
      centerX={0}
      bottom={96}
      onClick="onClickBtnSkip"
    />
  </node>,
);
