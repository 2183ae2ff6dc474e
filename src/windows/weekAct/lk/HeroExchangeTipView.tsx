/*
 * Asks for a last confirmation before two heroes swap stars, showing each hero's card as it is now
 * and as it would be afterwards. HeroExchangeView passes both ids and the callback that posts the
 * exchange; confirming closes the dialog and runs that callback.
 */
import { BaseView } from '../../../base/BaseView';
import { CommonHero, type HeroCardRecord } from '../../../common/CommonHero';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { DataProxy } from '../../../data/DataProxy';
import { prefab, Sprite } from '../../../engine';
import { starsOf } from './exchange';

/**
 * The default reads the hero's own stars; a caller passes s to preview other stars without
 * touching the hero's data.
 */
export const heroCard = (uuid: number, s = starsOf(uuid)): HeroCardRecord => {
  // A hero without a record, or whose record lacks one of these fields, is shown with 1 in its
  // place.
  const { q = 1, l = 1 } = DataProxy.getHeroDataById(uuid) ?? {};
  return { uuid, q, l, s };
};

/** The two heroes before and after. */
export class HeroExchangeTipView extends BaseView<{ heroId1: number; heroId2: number; changeFunc: () => void }> {
  before1!: CommonHero;
  before2!: CommonHero;
  after1!: CommonHero;
  after2!: CommonHero;

  override onOpen(): void {
    const { heroId1, heroId2 } = this.data;
    this.before1.data = heroCard(heroId1);
    this.before2.data = heroCard(heroId2);
    // Stars alone cross over: with 5 and 3 stars, the first card now shows 3 and the second 5,
    // while each keeps its own q and l.
    this.after1.data = heroCard(heroId1, starsOf(heroId2));
    this.after2.data = heroCard(heroId2, starsOf(heroId1));
  }

  onClickSure(): void {
    this.close();
    this.data.changeFunc();
  }
}

/**
 * The name has to be "before" or "after", because the bindings built from it must match the four
 * card fields.
 */
const Pair = ({ name, y }: { name: string; y: number }) => (
  <Panel kind="inset" width={420} height={200} y={y}>
    <CommonHero bind={`${name}1`} x={-96} />
    <CommonHero bind={`${name}2`} x={96} />
  </Panel>
);

export default prefab(
  HeroExchangeTipView,
  <Dialog title="LK_ZH_11" width={600} height={760}>
    <Pair name="before" y={216} />
    <Sprite picture="images/kit/arrow_right" width={52} height={60} y={84} angle={-90} />
    <Pair name="after" y={-48} />
    <Words text="LK_ZH_12" size={24} width={540} height={60} y={-192} fit="shrinkWrap" />
    <TextButton text="UI_STANDARD_2" kind="neutral" width={220} x={-130} y={-290} onClick="onClickClose" />
    <TextButton text="UI_STANDARD_1" width={220} x={130} y={-290} onClick="onClickSure" />
  </Dialog>,
);
