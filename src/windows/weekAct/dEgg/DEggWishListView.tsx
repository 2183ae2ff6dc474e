/*
 * Lets the player pick the hero to wish for, and sends the choice to the server on saving. A
 * tapped item does not call the view but sends an event with its hero; the view takes it in
 * choose, keeps it in chosen, and redraws the ticks and the large figure from there. Until the
 * save button is pressed the choice lives in this view alone, and reopening starts again from the
 * hero in GameData.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CommonHero } from '../../../common/CommonHero';
import { HeroFigure } from '../../../common/HeroFigure';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { openHeroIllustrateView } from '../../../manager/openers';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { dreamHeroes } from './festival';

/**
 * One entry of the list. isCheck is worked out from the view's chosen hero whenever the rows are
 * built, so the tick is not stored anywhere else.
 */
interface Choice {
  heroId: number;
  isCheck: boolean;
}

export class DEggWishListHeroItem extends BaseItem<Choice> {
  hero!: CommonHero;

  override onData(): void {
    const { heroId, isCheck } = this.data;
    this.hero.data = {
      uuid: heroId,
      q: DataProxy.getHeroInitQuality(heroId) ?? 1,
      isFrag: true,
      isNeedCheck: true,
      isCheck,
    };
  }

  onClickBtnItem() {
    // Tapping the ticked hero sends nothing, so a choice can be changed in the list but not taken
    // back.
    if (this.data.isCheck) return false;
    EventCenter.dispatchEvent(EventConst.CHOOSE_DEGG_WISH_HERO, this.data.heroId);
  }
}
prefab(
  DEggWishListHeroItem,
  <ComButton width={136} height={168} onClick="onClickBtnItem">
    <CommonHero bind="hero" />
  </ComButton>,
);

/** Names the hero whom the wishes are for. */
export class DEggWishListView extends BaseView {
  hero!: HeroFigure;
  plus!: Node;
  tip!: Label;
  list!: BaseList<Choice>;
  /**
   * The hero picked so far; 0 means none yet.
   */
  private chosen = 0;

  protected override events() {
    return { [EventConst.CHOOSE_DEGG_WISH_HERO]: this.choose };
  }

  override onOpen(): void {
    // Has to come first, as both showHero and rows read chosen.
    this.chosen = GameData.DEggData.wishHero;
    this.showHero();
    this.list.setDataProvider(this.rows);
  }

  private get rows(): Choice[] {
    // Builds fresh rows at each read: with hero 12 chosen among 11, 12 and 13, the ticks are
    // false, true, false.
    return dreamHeroes().map((heroId) => ({ heroId, isCheck: heroId === this.chosen }));
  }

  private choose(heroId: number): void {
    // Set before the redraw, or the list would tick the former hero again.
    this.chosen = heroId;
    this.list.refreshItems(this.rows);
    this.showHero();
  }

  private showHero(): void {
    this.hero.heroId = this.chosen;
    // The plus sign stands in for the figure while no hero is chosen, and the tip changes with it.
    this.plus.active = !this.chosen;
    setText(this.tip, this.chosen ? 'activity_dan_info_46' : 'activity_dan_info_8');
  }

  onClickBtnBase() {
    // Without a hero there is no page of the illustrated book to open.
    if (!this.chosen) return false;
    openHeroIllustrateView(this.chosen);
  }

  onClickBtnSave(): void {
    // Taken once at the press, so the server and the event below get the same hero even if another
    // one is tapped while the request is under way.
    const { chosen } = this;
    act(this, {
      post: ServerMsg.double_dan_wish_hero,
      body: { uuid: chosen },
      then: () => this.close(),
      // The wish view listens for this and draws the hero passed along, without looking it up in
      // GameData.
      done: () => EventCenter.dispatchEvent(EventConst.UPDATE_DEGG_WISH_VIEW, chosen),
    });
  }
}

export default prefab(
  DEggWishListView,
  <Dialog title="activity_dan_info_45" width={690} height={1080}>
    <ComButton width={400} height={320} y={300} pressScale={1} onClick="onClickBtnBase">
      <Rays width={360} height={360} opacity={160} />
      <Sprite picture="images/kit/plinth" width={280} height={80} y={-110} />
      <HeroFigure bind="hero" y={-104} scale={0.72} />
      <Sprite bindNode="plus" picture={pictures.plus} width={96} height={96} />
    </ComButton>
    <Words bind="tip" size={24} width={500} height={36} y={124} color={colors.inkSoft} />
    <Panel kind="inset" width={640} height={480} y={-146}>
      <BaseList
        bind="list"
        item={DEggWishListHeroItem}
        layoutType="GIRD"
        width={630}
        height={464}
        spacingX={14}
        spacingY={12}
        left={22}
        top={12}
        bottom={12}
      />
    </Panel>
    <TextButton text="JJC_INFO_46" width={260} y={-452} onClick="onClickBtnSave" />
  </Dialog>,
);
