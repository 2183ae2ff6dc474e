/*
 * Lists the heroes that can change places with the one in question and hands the picked id on
 * through events. A tapped card reports its id with HERO_REPLACE_SELECT_HERO; the view stores it
 * in _checkId and builds fresh records, one of them checked. The heroes are gathered and sorted
 * once per opening, and both the occupation filter and the check mark work on that list. The
 * confirm button sends the id on with HERO_REPLACE_SELECT_HERO_VIEW.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonHero, type HeroCardRecord } from '../../common/CommonHero';
import { Dialog, Panel, TextButton } from '../../common/kit';
import { OccupationBar } from '../../common/OccupationBar';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import type { HeroRecord } from '../../data/state';
import { type Node, prefab, setGrey } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';

export class HeroReplaceSelectItem extends BaseItem<HeroCardRecord> {
  card!: CommonHero;

  override onData(): void {
    this.card.data = this.data;
  }

  onClickBtnItem() {
    // The checked card sends nothing, so a second tap leaves the choice standing.
    if (this.data.isCheck) return false;
    EventCenter.dispatchEvent(EventConst.HERO_REPLACE_SELECT_HERO, this.data.uuid);
  }
}
prefab(
  HeroReplaceSelectItem,
  <ComButton width={136} height={168} onClick="onClickBtnItem">
    <CommonHero bind="card" />
  </ComButton>,
);

/** Chooses whom a hero changes places with; keeps the choice while the window behind it is open. */
export class HeroReplaceSelectView extends BaseView<{ heroId: number }> {
  occupations!: OccupationBar;
  list!: BaseList<HeroCardRecord>;
  btnSure!: Node;
  private _heroDatas: HeroRecord[] = [];
  private _checkOccu = 0;
  /**
   * Zero stands for no choice, here and in _checkOccu, where it lets every occupation through.
   */
  private _checkId = 0;

  protected override events() {
    return { [EventConst.HERO_REPLACE_SELECT_HERO]: this.selectHero };
  }

  override onOpen(): void {
    // The filter makes a new array, so the sort leaves the order of the shared GameData list
    // alone. Smaller l comes first, and equal l puts the stronger first: powers 50 and 80 at l 1
    // give 80, 50, then l 2.
    this._heroDatas = (GameData.HeroData.heroes ?? [])
      .filter(({ uuid }) => uuid !== this.data.heroId)
      .sort((a, b) => a.l - b.l || b.power - a.power);
    // The filter from the last time is put back on the bar before the list is built, so the two
    // agree.
    this.occupations.chosen = this._checkOccu;
    this.list.setDataProvider(this.getHeroList());
    setGrey(this.btnSure, !this._checkId);
  }

  private getHeroList(): HeroCardRecord[] {
    // A hero without a config row yields undefined, which equals no occupation, so he shows up
    // only while no filter is set.
    const fits = ({ uuid }: HeroRecord) =>
      !this._checkOccu || DataProxy.getHeroCfgById(uuid)?.heroType === this._checkOccu;
    return this._heroDatas
      .filter(fits)
      .map(({ uuid, q, l, s }) => ({ uuid, q, l, s, isNeedCheck: true, isCheck: uuid === this._checkId }));
  }

  onClickToggleOccu(occupation: number): void {
    this._checkOccu = occupation;
    this.list.setDataProvider(this.getHeroList());
  }

  private selectHero(id: number): void {
    if (id === this._checkId) return;
    this._checkId = id;
    // Length and order are the same as in the list on screen; only the check marks differ.
    this.list.refreshItems(this.getHeroList());
    setGrey(this.btnSure, false);
  }

  onClickBtnSure(): void {
    if (!this._checkId) {
      Toast.show(t('YXTH_6'));
      return;
    }
    EventCenter.dispatchEvent(EventConst.HERO_REPLACE_SELECT_HERO_VIEW, this._checkId);
    ViewManager._ins.hideView(ViewType.HeroReplaceSelectView);
  }

  override onClickClose(): void {
    ViewManager._ins.hideView(ViewType.HeroReplaceSelectView);
  }
}

export default prefab(
  HeroReplaceSelectView,
  <Dialog title="YXTH_4" width={670} spacing={16}>
    <OccupationBar bind="occupations" onPick="onClickToggleOccu" />
    <Panel kind="inset" width={620} height={560}>
      <BaseList
        bind="list"
        item={HeroReplaceSelectItem}
        layoutType="GIRD"
        spacingX={12}
        spacingY={12}
        left={14}
        top={12}
        bottom={12}
        width={612}
        height={548}
      />
    </Panel>
    <TextButton bindNode="btnSure" text="UI_STANDARD_1" onClick="onClickBtnSure" />
  </Dialog>,
);
