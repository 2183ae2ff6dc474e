/*
 * Shows the player's own data, switches music and sound effects, and leads to the windows and host
 * functions around the game. What is drawn comes from `GameData.PlayerData`: a request changes
 * that data in its `done` step, and the labels or switches are then drawn from it. Other windows
 * open through `cover`, which hides the host's overlay buttons and counts the open windows until
 * the last one is gone. The overlays exist only between the end of the opening effect and the
 * closing of this window.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonHead } from '../../common/CommonHead';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { isMiniGame } from '../../data/builds';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import { Component, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { type HostProfile, host } from '../../manager/host';
import { SoundManager } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { type Opening, ViewManager } from '../../manager/ViewManager';
import type { WindowPath } from '../../manager/ViewType';
import { ViewType } from '../../manager/ViewType';
import type { DataArgument } from '../../manager/windowTypes';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { HostOverlays } from './hostOverlays';
import { openLegalText } from './legalTexts';
import { type ContactCard, contactCard, contactSupport } from './support';

const PROFILE_SCOPE = 'scope.userInfo';
/**
 * Distance of the knob from the middle of the track. At 25 a knob 48 wide reaches from 1 to 49,
 * inside the track's half width of 52.
 */
const KNOB_OFFSET = 25;

class Switch extends Component {
  track!: Sprite;
  knob!: Node;

  /**
   * Only draws. The state itself stays in `GameData.PlayerData`, so the setter has to be called
   * again whenever that changes.
   */
  set isOn(on: boolean) {
    this.knob.x = on ? KNOB_OFFSET : -KNOB_OFFSET;
    this.track.picture = on ? pictures.button.confirm : pictures.button.grey;
  }
}
prefab(
  Switch,
  <node width={104} height={54}>
    <Sprite bind="track" width={104} height={50} />
    <Sprite bindNode="knob" picture="images/windows/setting/ui/setting/setting_progress_1" width={48} height={48} />
  </node>,
);

/** The player himself, sound, and the ways to everything around the game. */
export class SettingView extends BaseView {
  commonHead!: CommonHead;
  nameLab!: Label;
  idLab!: Label;
  serverLab!: Label;
  toggleMusic!: Switch;
  toggleVoice!: Switch;
  btnEditName!: Node;
  btnEditHead!: Node;
  btnUpdateInfo!: Node;
  btnCustomer!: Node;
  btnCode!: Node;
  btnAccount!: Node;
  btnLogout!: Node;
  /**
   * Null until the opening effect is over and again after closing, which is why the calls
   * elsewhere use `?.`.
   */
  private overlays: HostOverlays | null = null;
  /** Windows over this one. */
  private covers = 0;

  protected override events() {
    return { [EventConst.REFRESH_HEAD]: this.refreshPlayerInfo };
  }

  override onOpen(): void {
    const { uid, zone } = GameData.PlayerData;
    this.refreshPlayerInfo();
    this.idLab.text = `${t('CBL_SZ_INFO_2')}：${uid}`;
    this.serverLab.text = t('CBL_SZ_INFO_3', zone);
    this.changeToggleTip();
    // This button and the one for editing the name share the same place on the panel, so the two
    // conditions must stay opposites.
    this.btnUpdateInfo.active = isMiniGame();
    this.btnEditName.active = this.btnEditHead.active = !isMiniGame();
    this.btnCode.active = !Global.isAudit;
    this.btnAccount.active = !!host.shell;
    // Needs more than a shell: the shell must also have a `logout`, which is optional.
    this.btnLogout.active = !!host.shell?.logout;
  }

  override onEffectComplete(): void {
    const buttons = { profile: this.btnUpdateInfo, contact: this.btnCustomer };
    this.overlays = new HostOverlays(buttons, (profile) => this.userInfoButtonOnTap(profile));
    // A window opened during the effect has already raised `covers`. The overlays then stay away
    // until `restore` brings the count back to 0.
    if (this.covers === 0) this.overlays.show();
  }

  override onClose(): void {
    // Hidden before the reference is dropped. A window that closes after this one finds null in
    // `restore` and shows nothing.
    this.overlays?.hide();
    this.overlays = null;
  }

  private refreshPlayerInfo(): void {
    const { headImg, name } = GameData.PlayerData;
    // The name label lies outside the head, so it is lent to it as a part before `init` fills in
    // the name.
    this.commonHead.parts = { eName: this.nameLab };
    this.commonHead.init({ headIcon: headImg, headName: name });
  }

  private changeToggleTip(): void {
    this.toggleMusic.isOn = !!GameData.PlayerData.isMusic;
    this.toggleVoice.isOn = !!GameData.PlayerData.isSoundEffects;
  }

  private toggle(path: PostPath, field: 'isMusic' | 'isSoundEffects', apply: () => void): void {
    // The wanted state is the opposite of the stored one. With `isMusic` at 1, `open` is false,
    // and the field becomes 0 only in `done`; until then the switch keeps its old look.
    const open = !GameData.PlayerData[field];
    act(this, {
      post: path,
      body: { open },
      done: () => {
        GameData.PlayerData[field] = open ? 1 : 0;
        // Comes after the field is written, because the callbacks read the new value from
        // `GameData.PlayerData`.
        apply();
        // The data and the sound are brought up to date even if this window has gone meanwhile;
        // only the switches need it to be there.
        if (this.isValid) this.changeToggleTip();
      },
    });
  }

  onClickToggleMusic(): void {
    this.toggle(ServerMsg.setting_music, 'isMusic', () => {
      const { isMusic, isSoundEffects } = GameData.PlayerData;
      SoundManager._ins.setMusicConfig(!!isMusic, !!isSoundEffects);
    });
  }
  onClickToggleVoice(): void {
    this.toggle(ServerMsg.setting_sound_effects, 'isSoundEffects', () =>
      SoundManager._ins.setEffectConfig(!!GameData.PlayerData.isSoundEffects),
    );
  }

  onClickBtnChangeHead() {
    // The plus sign is hidden in a mini game, but the head stays a button, so the tap is turned
    // down here.
    if (isMiniGame()) return false;
    this.cover(ViewType.HeadChangeView);
  }
  onClickBtnChangeName(): void {
    this.cover(ViewType.SettingNameView);
  }
  onClickBtnLanguage(): void {
    this.cover(ViewType.SettingLaguageView);
  }

  /** Opens a window over the host's own buttons. */
  private readonly cover = <Path extends WindowPath>(window: Path, ...[data]: DataArgument<Path>): void => {
    // A count rather than a flag, since windows can overlap. With two open, closing one leaves 1
    // and the overlays stay hidden; closing the other gives 0 and shows them.
    this.covers++;
    this.overlays?.hide();
    const restore = () => {
      this.covers--;
      if (this.covers === 0) this.overlays?.show();
    };
    // `restore` is given for failure too. Without it, a window that did not open would leave the
    // count above 0 and the overlays hidden.
    ViewManager._ins.showView(window, ...([{ data, onClose: restore, onFail: restore }] as Opening<Path>));
  };
  onClickBtnCode(): void {
    this.cover(ViewType.SettingCodeView);
  }
  onClickBtnServer(): void {
    // The list of servers is fetched first, and the window opens with the answer as its data.
    act(this, { get: ServerMsg.zone_show, then: (answer) => this.cover(ViewType.SettingServerView, answer) });
  }
  /**
   * An arrow field, like `cover`, because it is handed over as a bare function and must keep its
   * `this`.
   */
  private readonly tell = (card: ContactCard): void => {
    this.cover(ViewType.CommonTipView, card);
  };
  onClickBtnQQ(): void {
    this.tell(contactCard('CBL_SZ_INFO_10', 'CBL_SZ_INFO_25', GameData.EnvConf.qq));
  }
  onClickBtnCustom(): void {
    contactSupport(this.tell);
  }

  onClickUserAgree(): void {
    void openLegalText('agree', this.cover);
  }
  onClickPrivacy(): void {
    void openLegalText('privacy', this.cover);
  }
  onClickBtnAccout(): void {
    host.shell?.showFloatView();
  }
  onClickBtnLogout(): void {
    host.shell?.logout?.();
  }

  /** Takes name and picture over from the host. Where it has a button for that, the tap never comes here. */
  onClickBtnUpdate(): void {
    const { api } = host;
    // The host may answer with the profile itself or with an object that holds it under
    // `userInfo`; both end up as a plain profile.
    const fetchProfile = () =>
      api.getUserInfo?.((info) => this.userInfoButtonOnTap('userInfo' in info ? info.userInfo : info));
    if (Global.isALITOVA) fetchProfile();
    if (!Global.isTTTOVA) return;
    api.getSetting?.(({ authSetting }) => {
      // Three cases: true fetches at once, false means the player has refused and is offered the
      // host's settings, and a missing entry asks for permission now, fetching only on 'ok'.
      const isAllowed = authSetting[PROFILE_SCOPE];
      if (isAllowed) fetchProfile();
      else if (isAllowed === false)
        this.cover(ViewType.CommonTipView, {
          title: t('UI_STANDARD_25'),
          des: t('HOST_TIP_22'),
          btnLab: t('HOST_TIP_23'),
          callback: () => api.openSetting?.(),
        });
      else api.authorize?.(PROFILE_SCOPE, (answer) => answer[PROFILE_SCOPE] === 'ok' && fetchProfile());
    });
  }

  private userInfoButtonOnTap({ nickName, avatarUrl, avatar }: HostProfile): void {
    // Takes `avatarUrl` before `avatar`, and an empty text if there is neither. Only a leading
    // `http:` is replaced, so a picture already on `https:` stays as it is.
    const headImg = (avatarUrl ?? avatar ?? '').replace(/^http:/, 'https:');
    act(this, {
      post: ServerMsg.player_auth,
      body: { name: nickName, headImg },
      done: () => {
        // Must come before the event, since `refreshPlayerInfo` reads name and picture from here.
        Object.assign(GameData.PlayerData, { name: nickName, headImg });
        EventCenter.dispatchEvent(EventConst.REFRESH_HEAD);
        Toast.show(t('HOST_TIP_21'));
      },
    });
  }
}

/**
 * `bindNode` is given only for the buttons that the view switches on and off or hands to the
 * overlays.
 */
const Way = (way: { text: TextKey; onClick: string; bindNode?: string }) => (
  <TextButton {...way} kind="neutral" size={25} width={284} height={76} />
);

/**
 * The whole line takes the tap, words included; the switch inside only shows the state.
 */
const SwitchLine = ({ text, bind, onClick, x }: { text: TextKey; bind: string; onClick: string; x: number }) => (
  <ComButton width={270} height={70} x={x} pressScale={1} onClick={onClick}>
    <Words text={text} font="title" size={28} width={140} height={44} x={-60} />
    <Switch bind={bind} x={74} />
  </ComButton>
);

export default prefab(
  SettingView,
  <Dialog title="UI_SETTING_1" width={680}>
    <Panel width={610} height={176}>
      <ComButton width={120} height={120} x={-220} onClick="onClickBtnChangeHead">
        <CommonHead bind="commonHead" scale={1.15} />
        <Sprite bindNode="btnEditHead" picture="images/kit/button_plus" width={40} height={40} x={46} y={-46} />
      </ComButton>
      <Words bind="nameLab" font="title" size={30} width={250} height={44} x={-10} y={44} align="left" />
      <Words bind="idLab" size={24} color={colors.inkSoft} width={400} height={34} x={65} y={-4} align="left" />
      <Words bind="serverLab" size={24} color={colors.inkSoft} width={400} height={34} x={65} y={-42} align="left" />
      <TextButton
        bindNode="btnEditName"
        text="GUILD_28"
        size={22}
        width={150}
        height={58}
        x={208}
        y={44}
        onClick="onClickBtnChangeName"
      />
      <TextButton
        bindNode="btnUpdateInfo"
        text="HOST_TIP_20"
        size={22}
        width={150}
        height={58}
        x={208}
        y={44}
        onClick="onClickBtnUpdate"
      />
    </Panel>
    <Panel kind="inset" width={610} height={92}>
      <SwitchLine text="CBL_SZ_INFO_5" bind="toggleMusic" onClick="onClickToggleMusic" x={-150} />
      <SwitchLine text="CBL_SZ_INFO_4" bind="toggleVoice" onClick="onClickToggleVoice" x={150} />
    </Panel>
    <Layout direction="grid" width={610} spacing={20} lineSpacing={12} hug>
      <Way text="CBL_SZ_INFO_6" onClick="onClickBtnServer" />
      <Way text="CBL_SZ_INFO_11" onClick="onClickBtnLanguage" />
      <Way text="CBL_SZ_INFO_9" onClick="onClickBtnCustom" bindNode="btnCustomer" />
      <Way text="CBL_SZ_INFO_10" onClick="onClickBtnQQ" />
      <Way text="CBL_SZ_INFO_12" onClick="onClickUserAgree" />
      <Way text="CBL_SZ_INFO_13" onClick="onClickPrivacy" />
      <Way text="setting_account" onClick="onClickBtnAccout" bindNode="btnAccount" />
      <Way text="logout" onClick="onClickBtnLogout" bindNode="btnLogout" />
      <Way text="CBL_SZ_INFO_7" onClick="onClickBtnCode" bindNode="btnCode" />
    </Layout>
  </Dialog>,
);
