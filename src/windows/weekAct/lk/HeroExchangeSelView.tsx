/*
 * Lets the player pick a hero for one side of an exchange. A click on a row does not change the
 * row itself: it sends EXCHANGE_HERO, the view stores the id and hands the list new candidates
 * with the mark moved. The confirm button closes the view and reports the choice with
 * EXCHANGE_HERO_OVER, along with the side it was made for.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CommonHero } from '../../../common/CommonHero';
import { HeroFigure } from '../../../common/HeroFigure';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { type Node, prefab, Sprite, setGrey } from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';

/**
 * Made anew for each refresh; the choice itself lives in the view.
 */
interface Candidate {
  heroId: number;
  isChosen: boolean;
}

const isOwned = (heroId: number) => !!DataProxy.getHeroDataById(heroId);

/** A hero who may take part. */
export class HeroExchangeSelItem extends BaseItem<Candidate> {
  card!: CommonHero;
  lock!: Node;
  chosen!: Node;

  override onData(): void {
    const { heroId, isChosen } = this.data;
    const own = DataProxy.getHeroDataById(heroId);
    const quality = DataProxy.getHeroCfgById(heroId)?.quality ?? 1;
    // A hero the player lacks has no quality, level or stars of his own, so the card takes the
    // configured quality, or 1, and is drawn as a fragment.
    this.card.data = own ? { uuid: heroId, q: own.q, l: own.l, s: own.s } : { uuid: heroId, q: quality, isFrag: true };
    setGrey(this.card.node, !own);
    this.lock.active = !own;
    this.chosen.active = isChosen;
  }

  onClickItem() {
    const { heroId, isChosen } = this.data;
    // The chosen hero sends no second event; choosing another is the way to change.
    if (isChosen) return false;
    if (!isOwned(heroId)) Toast.show(t('LK_ZH_15'));
    else EventCenter.dispatchEvent(EventConst.EXCHANGE_HERO, heroId);
  }
}
prefab(
  HeroExchangeSelItem,
  <ComButton width={136} height={168} pressScale={0.96} onClick="onClickItem">
    <CommonHero bind="card" />
    <Sprite bindNode="lock" picture={pictures.lock} width={48} height={56} />
    <Sprite bindNode="chosen" picture={pictures.checkMark} width={72} height={64} />
  </ComButton>,
);

/** Who exchanges his stars? */
export class HeroExchangeSelView extends BaseView<{ isLeft: boolean; selHeroId: number }> {
  figure!: HeroFigure;
  prompt!: Node;
  note!: Node;
  list!: BaseList<Candidate>;
  sureBtn!: Node;
  /**
   * 0 stands for nobody chosen yet.
   */
  private chosen = 0;

  protected override events() {
    return { [EventConst.EXCHANGE_HERO]: this.choose };
  }

  override onOpen(): void {
    const { isLeft, selHeroId } = this.data;
    // Has to come before the candidates are read, as their isChosen is compared with it.
    this.chosen = selHeroId;
    this.note.active = !isLeft;
    this.list.setDataProvider(this.candidates);
    this.draw();
  }

  /** On the right the own heroes come first. */
  private get candidates(): Candidate[] {
    const { isLeft } = this.data;
    const ids = DataProxy.getExchangeHeroList(isLeft ? 1 : 2).map(({ hero }) => hero);
    // The left side keeps the order of the configuration. On the right, owned heroes come first
    // and ids rise within both groups: 30, 10, 20 with 20 owned becomes 20, 10, 30. Sorting in
    // place touches just the array that map has made.
    const inOrder = isLeft ? ids : ids.sort((a, b) => Number(isOwned(b)) - Number(isOwned(a)) || a - b);
    return inOrder.map((heroId) => ({ heroId, isChosen: heroId === this.chosen }));
  }

  private choose(heroId: number): void {
    this.chosen = heroId;
    this.list.refreshItems(this.candidates);
    this.draw();
  }

  private draw(): void {
    this.figure.heroId = this.chosen;
    this.prompt.active = !this.chosen;
    // Grey is a hint for the eye; onClickSure checks for a choice itself and answers with a toast.
    setGrey(this.sureBtn, !this.chosen);
  }

  onClickSure(): void {
    if (!this.chosen) {
      Toast.show(t('LK_ZH_8'));
      return;
    }
    // Read before closing, so that the event does not need the view's data afterwards.
    const { isLeft } = this.data;
    this.close();
    EventCenter.dispatchEvent(EventConst.EXCHANGE_HERO_OVER, { heroId: this.chosen, isLeft });
  }
}

export default prefab(
  HeroExchangeSelView,
  <Dialog title="LK_ZH_5" width={690} spacing={16}>
    <Panel kind="inset" width={640} height={330}>
      <Sprite picture="images/kit/plinth" width={330} height={92} y={-112} />
      <HeroFigure bind="figure" y={-104} scale={0.66} />
      <Words bindNode="prompt" text="LK_ZH_6" size={27} width={500} height={40} color={colors.inkSoft} />
    </Panel>
    <Words bindNode="note" text="LK_ZH_7" size={21} width={630} height={32} color={colors.inkSoft} />
    <BaseList
      bind="list"
      item={HeroExchangeSelItem}
      layoutType="GIRD"
      width={640}
      height={510}
      leastHeight={190}
      spacingX={20}
      spacingY={14}
      left={18}
      top={8}
      bottom={8}
    />
    <TextButton bindNode="sureBtn" text="UI_STANDARD_1" kind="confirm" width={270} onClick="onClickSure" />
  </Dialog>,
);
