/*
 * Shows the game's servers under tabs and moves the player to the one he picks. The view's own
 * state is the index of the chosen tab; both lists are derived from it, the server's answer and
 * `theaterSettings`. A tapped tab does not call the view but dispatches its index, which
 * `checkToggle` stores before refilling both lists. A server row works without the view: it asks
 * for confirmation, posts the choice and logs in again.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, Heading, RowPanel, Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { I18Global } from '../../data/Global';
import type { ZoneEntry, ZoneShowAnswer } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { ask } from '../../manager/act';
import { reLogin } from '../../manager/network/reLogin';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { getToggleList, getZoneList, RECOMMENDED, type ZoneTab } from './zoneChoice';

const NAME_LENGTH = 10;
/**
 * Shared by the top button and the tabs in the list, so a chosen one looks the same in both
 * places.
 */
const tabPicture = (isChosen: boolean) => (isChosen ? pictures.button.primary : pictures.button.neutral);

class SettingServerToggle extends BaseItem<ZoneTab> {
  back!: Sprite;
  label!: Label;

  override onData(): void {
    const { start, end, isCheck } = this.data;
    this.label.text = `${t('CBL_SZ_INFO_18')}：${start}-${end}`;
    this.back.picture = tabPicture(isCheck);
  }

  onClickBtnItem() {
    // The chosen tab sends no event, as its servers are already on show.
    if (this.data.isCheck) return false;
    EventCenter.dispatchEvent(EventConst.SETTING_SERVER_VIEW_CHECK_TOGGLE, this.data.idx);
  }
}
prefab(
  SettingServerToggle,
  <ComButton width={190} height={74} isLockRepeat={false} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <Heading bind="label" size={23} width={168} height={44} y={3} />
  </ComButton>,
);

/** A server, with the player's role on it. */
class SettingServerItem extends BaseItem<ZoneEntry> {
  zoneLab!: Label;
  newMark!: Node;
  currentMark!: Node;
  plate!: PlayerPlate;

  override onData(): void {
    const { zoneId, isNew, uid, teamLevel, headImg, name } = this.data;
    this.zoneLab.text = t('CBL_SZ_INFO_21', zoneId);
    this.newMark.active = !!isNew;
    this.currentMark.active = zoneId === GameData.PlayerData.zone;
    // A server without a `uid` has no role to show. The plate is switched before the early return,
    // so it goes off as well as on when the row gets other data.
    this.plate.node.active = !!uid;
    if (!uid) return;
    const headName = StaticFunc.ReplaceCharEx(name ?? '', NAME_LENGTH, '...');
    // A role without a level is shown with level 1.
    this.plate.init({ headName, lvl: t('UI_HERO_2', teamLevel ?? 1), headIcon: headImg });
  }

  onClickBtnItem(): void {
    const { zoneId } = this.data;
    // The server the player is on gets a toast only: no question, no request.
    if (zoneId === GameData.PlayerData.zone) {
      Toast.show(t('CBL_SZ_INFO_24'));
      return;
    }
    // Runs as the callback of the confirming window, not on the tap itself.
    const move = () =>
      ask({
        post: ServerMsg.zone_choose,
        body: { id: zoneId },
        done: () => {
          // Set before `reLogin` starts, so the flag is already there for whatever reads it during
          // the login.
          I18Global.relogin = true;
          reLogin();
        },
      });
    const data = { title: t('CBL_SZ_INFO_22'), des: t('CBL_SZ_INFO_23', zoneId), callback: move };
    ViewManager._ins.showView(ViewType.CommonTipView, { data });
  }
}
prefab(
  SettingServerItem,
  <ComButton
    width={640}
    height={130}
    pressScale={0.98}
    onClick="onClickBtnItem"
    with={<Sprite picture={pictures.row} />}
  >
    <Words bind="zoneLab" font="title" size={30} width={230} height={44} x={-180} y={20} />
    <Layout direction="row" width={230} height={36} x={-180} y={-24} spacing={10}>
      <Words bindNode="newMark" text="CBL_SZ_INFO_19" size={20} color={colors.bad} />
      <Words bindNode="currentMark" text="CBL_SZ_INFO_20" size={20} color={colors.good} />
    </Layout>
    <PlayerPlate bind="plate" x={124} scale={0.86} />
  </ComButton>,
);

/** The game's servers, and the way to another one. */
export class SettingServerView extends BaseView<ZoneShowAnswer> {
  btnTopBack!: Sprite;
  toggleList!: BaseList<ZoneTab>;
  baseList!: BaseList<ZoneEntry>;
  private _checkIdx = RECOMMENDED;

  protected override events() {
    return { [EventConst.SETTING_SERVER_VIEW_CHECK_TOGGLE]: this.checkToggle };
  }

  override onOpen(): void {
    // Goes back to the recommended servers on opening, whichever tab was chosen before.
    this._checkIdx = RECOMMENDED;
    this.initItemList();
  }

  /**
   * Refills the tabs along with the servers, because `isCheck` is part of each tab's record: a new
   * choice needs new records for the old tab and the new one.
   */
  private initItemList(): void {
    const { theaterSettings } = DataCfg.constConfig;
    this.btnTopBack.picture = tabPicture(this._checkIdx === RECOMMENDED);
    this.toggleList.refreshItems(getToggleList(this.data, theaterSettings, this._checkIdx));
    this.baseList.setDataProvider(getZoneList(this.data, theaterSettings, this._checkIdx));
  }

  /**
   * Reached by the tabs through the event and by the top button directly. With tab 2 on show,
   * index 2 returns false and changes nothing, while index 3 is stored first and then drawn.
   */
  checkToggle(index: number) {
    if (index === this._checkIdx) return false;
    this._checkIdx = index;
    this.initItemList();
  }

  /**
   * This button is not an entry of `toggleList`, so it calls `checkToggle` itself and passes on
   * its result.
   */
  onClickBtnTop() {
    return this.checkToggle(RECOMMENDED);
  }
}

export default prefab(
  SettingServerView,
  <Dialog title="CBL_SZ_INFO_6" width={710} spacing={14}>
    <Layout direction="row" width={664} height={80} spacing={8}>
      <ComButton
        width={200}
        height={74}
        isLockRepeat={false}
        onClick="onClickBtnTop"
        with={<Sprite bind="btnTopBack" />}
      >
        <Heading text="CBL_SZ_INFO_17" size={23} width={178} height={44} y={3} />
      </ComButton>
      <BaseList
        bind="toggleList"
        item={SettingServerToggle}
        layoutType="HORIZONTAL"
        width={456}
        height={80}
        spacing={8}
      />
    </Layout>
    <RowPanel bind="baseList" item={SettingServerItem} />
  </Dialog>,
);
