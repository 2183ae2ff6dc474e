/*
 * Raises the stars of several heroes in one request, after the player has ticked which of them
 * take part. The opener passes the hero ids; they fix the rows and their order, while _listSelect
 * holds the ticked ones. A tapped row only dispatches its id, and the view changes the selection
 * and hands new records back to the list. Confirming goes through a tip window before the request
 * is posted. A separate tick stores whether the player wants to be reminded of this window.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonHero } from '../../common/CommonHero';
import { CommonItem } from '../../common/CommonItem';
import { CheckLine, Dialog, Gauge, Heading, Panel, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, type ProgressBar, prefab, Sprite, setGrey, type Toggle } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';

interface Candidate {
  heroId: number;
  isCheck: boolean;
}

/** A hero now and at the highest star that his fragments pay for. */
export class HeroStarUpOnceItem extends BaseItem<Candidate> {
  fragment!: CommonItem;
  bar!: ProgressBar;
  countLab!: Label;
  nowHero!: CommonHero;
  nextHero!: CommonHero;
  mark!: Node;

  override onData(): void {
    const { heroId, isCheck } = this.data;
    // Set before the lookup, so the tick is right even when the hero is not found and the rest of
    // the row stays as it was.
    this.mark.active = isCheck;
    const hero = DataProxy.getHeroDataById(heroId);
    if (!hero) return;
    // The target star comes first because the cost is the sum asked from the present star up to
    // that target.
    const target = DataProxy.getHeroStarUpToLv(heroId, hero.s);
    // The resource key is the fragment prefix followed by the hero's id, and serves both the
    // picture and the count.
    const type = `${ResourceType.Fragment}${heroId}`;
    const cost = DataProxy.getHeroStarUpCost(hero.s, target);
    this.nowHero.data = { ...hero };
    // The same hero with s replaced in a copy, so the stored record keeps its present star.
    this.nextHero.data = { ...hero, s: target };
    this.fragment.data = { type, isHideNum: true };
    // The bar is drawn full for every row; the numbers are in the label below it.
    this.bar.progress = 1;
    this.countLab.text = `${formatNum(DataProxy.getResourceCnt(type))}/${formatNum(cost)}`;
  }

  onClickToggleSelect(): void {
    // The row keeps no state of its own: the view answers with a new record carrying the changed
    // isCheck.
    EventCenter.dispatchEvent(EventConst.HERO_STAR_UP_TOGGLE_CHECK, this.data.heroId);
  }
}
prefab(
  HeroStarUpOnceItem,
  <ComButton width={600} height={190} pressScale={1} isLockRepeat={false} onClick="onClickToggleSelect">
    <Panel kind="row" width={600} height={186} />
    <CommonItem bind="fragment" x={-216} y={18} scale={0.8} />
    <Gauge bind="bar" width={130} height={30} x={-216} y={-62} tint={0x7cc8ff}>
      <Heading bind="countLab" font="text" size={19} width={122} height={28} />
    </Gauge>
    <CommonHero bind="nowHero" x={-62} />
    <Sprite picture="images/kit/arrow_right" width={44} height={38} x={34} />
    <CommonHero bind="nextHero" x={130} />
    <Sprite picture={pictures.checkBox} width={56} height={56} x={248} />
    <Sprite bindNode="mark" picture={pictures.checkMark} width={50} height={44} x={252} y={4} />
  </ComButton>,
);

/** Raises several heroes at once, each as far as his fragments reach. */
export class HeroStarUpOnceView extends BaseView<number[]> {
  list!: BaseList<Candidate>;
  button!: Node;
  record!: Toggle;
  /**
   * Ticked hero ids, in the order of ticking; the rows don't follow this order.
   */
  private _listSelect: number[] = [];

  protected override events() {
    return { [EventConst.HERO_STAR_UP_TOGGLE_CHECK]: this.onClickToggleSelect };
  }

  override onOpen(): void {
    // A copy, so every row starts ticked and unticking one leaves the opener's array, from which
    // the rows are built, whole.
    this._listSelect = [...this.data];
    this.list.setDataProvider(this.candidates());
    setGrey(this.button, false);
    // The tick means no reminder, the opposite of starUpTip.
    this.record.isOn = !GameData.PlayerData.starUpTip;
  }

  private candidates(): Candidate[] {
    // Built from the full data, so an unticked hero keeps his row and his place.
    return this.data.map((heroId) => ({ heroId, isCheck: this._listSelect.includes(heroId) }));
  }

  onClickToggleSelect(heroId: number): void {
    const chosen = this._listSelect;
    // A new array each time. From [3, 7], a tap on 3 gives [7], and another tap gives [7, 3].
    this._listSelect = chosen.includes(heroId) ? chosen.filter((id) => id !== heroId) : [...chosen, heroId];
    this.list.refreshItems(this.candidates());
    setGrey(this.button, this._listSelect.length === 0);
  }

  /**
   * The stored flag is the tick reversed. On failure the tick goes back to what it was before the
   * tap, so it matches the flag that was left unchanged.
   */
  onClickToggleRecord(noTip: boolean): void {
    act(this, {
      post: ServerMsg.hero_batch_star_tip,
      body: { noTip },
      keep: () => {
        GameData.PlayerData.starUpTip = !noTip;
      },
      event: EventConst.UPDATE_START_ONCE_SHOW,
      fail: () => {
        this.record.isOn = !noTip;
      },
    });
  }

  onClickBtnStarUp() {
    if (this._listSelect.length === 0) return false;
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        title: t('UI_STANDARD_25'),
        des: t('UI_HERO_43'),
        showCloseBtn: true,
        // The tip window may be confirmed after this view is gone, so isValid is checked at that
        // moment and not when the tip opens.
        callback: () => this.isValid && this.starUp(),
      },
    });
  }

  /**
   * Sends the selection as it stands when the tip is confirmed. Redrawing the heroes is left to
   * the two events, since this view closes on success.
   */
  private starUp(): void {
    act(this, {
      post: ServerMsg.hero_batch_star,
      body: { heroes: this._listSelect },
      event: [EventConst.HERO_VIEW_UPDATE, EventConst.HERO_STAR_UP_EFFECT],
      then: () => {
        Toast.show(t('TIPS_14'));
        this.close();
      },
    });
  }
}

export default prefab(
  HeroStarUpOnceView,
  <Dialog title="UI_HERO_40" width={670} spacing={18}>
    <Words text="UI_HERO_41" size={24} color={colors.inkSoft} width={600} height={40} />
    <BaseList bind="list" item={HeroStarUpOnceItem} spacing={10} width={620} height={680} />
    <CheckLine bind="record" text="DIAOYU_158" width={380} onChange="onClickToggleRecord" />
    <TextButton bindNode="button" text="UI_HERO_42" width={280} onClick="onClickBtnStarUp" />
  </Dialog>,
);
