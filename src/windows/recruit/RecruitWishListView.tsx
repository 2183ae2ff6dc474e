/*
 * Lets the player pick one hero for each occupation and saves the picks together. `_selectOccu` is
 * the occupation whose heroes are listed, and `_heroWish` holds the picks so far. A tap on a hero
 * reaches the view as an event; the view notes the pick, renews the list and the places above it,
 * and moves on to the next occupation. The save button appears once no occupation is without a
 * hero.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, Heading, IconButton, Panel, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';
import { setText } from '../../module/i18n/LocalizedLabel';
import { pop } from '../../module/motion';
import { nextOccupation, OCCUPATIONS, type Wishes, wishCandidates } from './wishes';

interface WishRecord {
  heroId: number;
  occu: number;
  isCheck: boolean;
}

export class RecruitWishListItem extends BaseItem<WishRecord> {
  head!: Sprite;
  occuIcon!: Sprite;
  mark!: Node;

  override onData(): void {
    this.head.picture = paths.getHeroHead(this.data.heroId);
    this.occuIcon.picture = paths.getHeroHeadOccuIcon(this.data.occu);
    this.mark.active = this.data.isCheck;
  }

  onClickItem() {
    // The hero already wished for can't be tapped off again; a pick is only ever replaced by
    // another.
    if (this.data.isCheck) return false;
    // The row holds no reference to the view, so the id travels as an event that `onCheckHeroItem`
    // receives.
    EventCenter.dispatchEvent(EventConst.RECRUIT_WISH_LIST_VIEW, this.data.heroId);
  }
}
prefab(
  RecruitWishListItem,
  <ComButton
    width={112}
    height={112}
    isLockRepeat={false}
    onClick="onClickItem"
    with={<Sprite picture="images/commonHead/itemBg_3" />}
  >
    <Sprite bind="head" width={98} height={98} />
    <Sprite bind="occuIcon" width={34} height={34} x={-40} y={40} />
    <Sprite bindNode="mark" picture={pictures.checkMark} width={64} height={56} />
  </ComButton>,
);

const UNCHOSEN = 0xaeccd3;

/** The place of an occupation on the list. */
class WishPlace extends Component {
  head!: Sprite;
  /** Under the class whose heroes are listed. */
  highlight!: Node;
  nameLab!: Label;
  /**
   * Must be set before `onLoad`, which reads it once for the icon and the name; a later change
   * would reach only `onTap` and the view.
   */
  occupation = 1;
  onPick: ((occupation: number) => void) | null = null;

  onLoad(): void {
    // Found by the name given in the layout below, so the two must be renamed together.
    this.node.find('occupation')!.getComponent(Sprite)!.picture = paths.getHeroOccuIcon(this.occupation);
    setText(this.nameLab, textKeys.heroType(this.occupation));
  }

  show(heroId: number | undefined, isChosen: boolean): void {
    // An occupation without a wish shows the picture that belongs to id 0.
    this.head.picture = heroId ? paths.getHeroHeadIcon(heroId) : paths.getHeroHead(0);
    this.highlight.active = isChosen;
    this.nameLab.node.color = isChosen ? colors.white : UNCHOSEN;
  }

  pulse(): void {
    pop(this.node, 0.08, { over: 0.9, back: 0.12 });
  }

  onTap(): void {
    this.onPick?.(this.occupation);
  }
}
prefab(
  WishPlace,
  <ComButton width={140} height={204} isLockRepeat={false} onClick="onTap">
    <Sprite picture={pictures.pill} width={140} height={204} />
    <Sprite bindNode="highlight" picture={pictures.tabOn} width={140} height={204} />
    <Sprite picture="images/hero/heroBg_3" width={124} height={150} y={18} />
    <Sprite bind="head" width={112} height={112} y={22} />
    <Sprite name="occupation" width={40} height={40} x={-40} y={74} />
    <Heading bind="nameLab" size={22} width={124} height={34} y={-78} />
  </ComButton>,
);

/** Chooses the wished heroes, one for each occupation. */
export class RecruitWishListView extends BaseView<{ checkOccu?: number } | undefined> {
  place1!: WishPlace;
  place2!: WishPlace;
  place3!: WishPlace;
  place4!: WishPlace;
  heroList!: BaseList<WishRecord>;
  btnSave!: Node;
  tipBottom!: Node;
  private _heroWish: Wishes = {};
  private _selectOccu = 1;

  protected override events() {
    return { [EventConst.RECRUIT_WISH_LIST_VIEW]: this.onCheckHeroItem };
  }

  override onOpen(): void {
    // Copied, so that picks which are never saved don't alter the stored wishes. A shallow copy is
    // enough, as a pick replaces a whole entry.
    this._heroWish = { ...GameData.SummonData.summonInfo.wishListHero };
    this.select(this.data?.checkOccu ?? 1);
  }

  /**
   * The order matters: occupation 3 is found at index 2, which must be `place3`. The layout binds
   * the places by the same numbers, so another occupation would need its own field and entry here.
   */
  private get places(): WishPlace[] {
    return [this.place1, this.place2, this.place3, this.place4];
  }

  private getHeroList(): WishRecord[] {
    const occu = this._selectOccu;
    // At most the one hero noted for this occupation gets the mark; without a wish no row has it.
    return wishCandidates(occu).map((heroId) => ({ heroId, occu, isCheck: heroId === this._heroWish[occu] }));
  }

  private select(occupation: number): void {
    // Set first, since both the list and the highlight of the places are worked out from it.
    this._selectOccu = occupation;
    this.heroList.setDataProvider(this.getHeroList());
    this.updateHeroHeads();
  }

  private updateHeroHeads(): void {
    for (const place of this.places) {
      place.show(this._heroWish[place.occupation], place.occupation === this._selectOccu);
    }
    // A missing id counts as unchosen, so three picks out of four still show the hint. The button
    // and the hint share one spot, and exactly one of them is active.
    const isFull = OCCUPATIONS.every((occupation) => this._heroWish[occupation]);
    this.btnSave.active = isFull;
    this.tipBottom.active = !isFull;
  }

  private onCheckHeroItem(id: number): void {
    const occupation = this._selectOccu;
    if (this._heroWish[occupation] === id) return;
    this._heroWish[occupation] = id;
    // The same heroes in the same order, only with the mark moved, so the rows are refreshed
    // instead of being given a new list as in `select`.
    this.heroList.refreshItems(this.getHeroList());
    this.updateHeroHeads();
    this.places[occupation - 1]!.pulse();
    const next = nextOccupation(this._heroWish, occupation);
    // The short wait lets the new mark be seen before the list changes to the next occupation. If
    // `nextOccupation` names none, the list stays where it is.
    if (next) this.scheduleOnce(() => this.select(next), 0.2);
  }

  /**
   * A tap on the occupation already listed only makes its place pulse and leaves the list alone.
   */
  onClickBtnOccu(occupation: number): void {
    if (occupation !== this._selectOccu) this.select(occupation);
    this.places[occupation - 1]!.pulse();
  }

  onClickBtnSave(): void {
    // The ids go out in the order of `OCCUPATIONS`, without the occupation beside them, so their
    // position tells which is which. None is missing, because the button is active only when the
    // list is full.
    act(this, {
      post: ServerMsg.summon_wish_list,
      body: { heroes: OCCUPATIONS.map((occupation) => this._heroWish[occupation]) },
      event: EventConst.RECRUIT_WISH_LIST_UPDATE,
      done: () => Toast.show(t('XYD_12')),
      then: () => this.close(),
    });
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.RecruitWishHelpView);
  }
}

export default prefab(
  RecruitWishListView,
  <Dialog title="XYD_1" width={680} spacing={14}>
    <Words text="activity_dan_info_8" size={28} width={600} height={42} />
    <Layout direction="row" width={620} height={208} spacing={12}>
      {OCCUPATIONS.map((occupation) => (
        <WishPlace bind={`place${occupation}`} occupation={occupation} onPick="onClickBtnOccu" />
      ))}
    </Layout>
    <Words text="XYD_8" size={22} color={colors.inkSoft} width={600} height={34} />
    <Panel kind="inset" width={620} height={264}>
      <BaseList
        bind="heroList"
        item={RecruitWishListItem}
        layoutType="GIRD"
        spacingX={8}
        spacingY={10}
        left={12}
        top={12}
        bottom={12}
        width={612}
        height={254}
      />
    </Panel>
    <node width={600} height={92}>
      <TextButton bindNode="btnSave" text="JJC_INFO_46" onClick="onClickBtnSave" />
      <node bind="tipBottom">
        <Words text="XYD_7" size={24} color={colors.bad} width={440} height={40} />
      </node>
      <IconButton picture={pictures.help} x={260} width={68} height={68} onClick="onClickBtnHelp" />
    </node>
  </Dialog>,
);
