/*
 * Shows the two heroes of an exchange side by side on a veiled screen with rays behind them. The
 * ids come in with the view's data and are turned into cards by heroCard once, on opening.
 */
import { BaseView } from '../../../base/BaseView';
import { CommonHero } from '../../../common/CommonHero';
import { CloseHint, Heading, Veil } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { pictures } from '../../../common/theme';
import { prefab, Sprite } from '../../../engine';
import { heroCard } from './HeroExchangeTipView';

export class HeroExchangeEndView extends BaseView<{ heroId1: number; heroId2: number }> {
  hero1!: CommonHero;
  hero2!: CommonHero;

  override onOpen(): void {
    // The first hero stands on the left at -120 and the second on the right at 120, so swapping
    // the ids swaps the sides.
    this.hero1.data = heroCard(this.data.heroId1);
    this.hero2.data = heroCard(this.data.heroId2);
  }
}

export default prefab(
  HeroExchangeEndView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Rays width={680} height={680} opacity={150} />
      <Sprite picture={pictures.titlePlate} width={440} height={92} y={210}>
        <Heading text="LK_ZH_13" size={38} width={350} height={56} y={4} />
      </Sprite>
      <CommonHero bind="hero1" x={-120} scale={1.25} />
      <CommonHero bind="hero2" x={120} scale={1.25} />
      <CloseHint y={-230} />
    </node>
  </node>,
);
