/*
 * Has the player save a troop before the first match and then lets them go on. updateView draws
 * the seats, power and button, both on opening and when the save event arrives. One button serves
 * two purposes: it opens the troop editor until a saved troop with heroes exists, then closes the
 * window and sends the event that the first troop is set.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonHero, type HeroCardRecord } from '../../common/CommonHero';
import { dressButton } from '../../common/dressButton';
import { Dialog, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type Label, Layout, prefab, Sprite } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';
import { troopHeroes } from './season';

/** Before the first match, the player puts a troop together. */
export class ArenaCrossFirstTroopView extends BaseView {
  heroes!: BaseContent<HeroCardRecord | null>;
  powerLab!: Label;
  button!: ComButton;
  /**
   * Set by a save during this view's life and not cleared again here. A troop that was already
   * stored does not set it, so the player has to save once in any case.
   */
  private _isSave = false;
  private isReady = false;

  protected override events() {
    // The event's argument arrives as isSaved. onOpen calls the same method without it, which
    // draws the window but does not count as a save.
    return { [EventConst.ARENA_SAVE_VIEW_TROOP_SAVE]: this.updateView };
  }

  override onOpen(): void {
    this.updateView();
  }

  private updateView(isSaved = false): void {
    if (isSaved) this._isSave = true;
    // The troop can be missing before the first save; then the list is empty and each seat below
    // falls back to hero id 0.
    const seats = GameData.ArenaCrossData.troop?.[1] ?? [];
    this.heroes.setData(
      [0, 1, 2, 3, 4].map((seat) => {
        // Five entries are built whatever the troop holds, so heroes keep their seats and gaps
        // stay visible as null. The list receives a shallow copy of each hero, not the stored
        // record itself.
        const hero = DataProxy.getHeroDataById(seats[seat] ?? 0);
        return hero ? { ...hero } : null;
      }),
    );
    this.powerLab.text = formatNum(troopHeroes().reduce((sum, { power }) => sum + power, 0));
    // A saved troop without anybody in it fights nobody.
    this.isReady = this._isSave && troopHeroes().length > 0;
    // Look and caption follow the same flag that onClickBtn tests, so the button does what it
    // says.
    dressButton(this.button, this.isReady ? 'primary' : 'confirm', t(this.isReady ? 'DY_QYK_12' : 'RANK_INFO_05'));
  }

  onClickBtn(): void {
    if (this.isReady) {
      this.close();
      EventCenter.dispatchEvent(EventConst.ARENA_CROSS_FIRST_TROOP_SET_END);
      return;
    }
    // The literal type is kept with "as const", as a plain property would widen. The stored troop
    // is handed over as it stands, even when there is none yet.
    const data = { battleType: BATTLE_TYPE.ARENA_CROSS as const, defendTroop: GameData.ArenaCrossData.troop };
    ViewManager._ins.showView(ViewType.ArenaSaveView, { data });
  }
}

/**
 * The row of heroes is laid out 730 wide and scaled by 0.84, which comes to about 613 and fits the
 * inset of 650.
 */
export default prefab(
  ArenaCrossFirstTroopView,
  <Dialog title="Rank_Name" width={700} spacing={18}>
    <Words text="RANK_INFO_03" font="title" size={32} width={600} height={46} />
    <Words text="RANK_INFO_04" size={26} color={colors.inkSoft} />
    <Sprite picture={pictures.inset} width={650} height={240}>
      <Words text="UI_FUNCTION_39" size={23} color={colors.inkSoft} y={96} />
      <Layout
        direction="row"
        width={730}
        height={170}
        scale={0.84}
        spacing={8}
        y={-10}
        with={<BaseContent bind="heroes" item={CommonHero} />}
      />
    </Sprite>
    <Layout direction="row" height={50} spacing={8} hug>
      <Sprite picture="images/kit/power" width={46} height={46} />
      <Words bind="powerLab" font="title" size={32} />
    </Layout>
    <TextButton bind="button" kind="confirm" width={280} onClick="onClickBtn" />
  </Dialog>,
);
